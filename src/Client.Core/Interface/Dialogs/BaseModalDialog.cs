using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// The life that all dialogs share. A dialog is filled first, then placed on the canvas of its kind, appears, and is destroyed
/// when it closes. Opening one never closes another. Keys are meant for the topmost, and among those of one kind for the newest.
/// </summary>
/// <typeparam name="TParams">What it is filled from.</typeparam>
public abstract partial class BaseModalDialog<TParams> : Component, IDialog
{
    private ECanvasType _canvasType;
    private SceneObject? _canvasGameObject;
    private BackgroundScreenshotMaker? _backgroundScreenshotMaker;
    private bool _needShow, _screenshotInitialized;

    public event Action? OnDialogDestroy;

    public SceneObject SceneObject => Object;
    SceneObject? IDialog.Window => GetDialogWindow();

    /// <summary>Where it is shown; null until then.</summary>
    public Canvas? Canvas => _canvasGameObject.OrNull()?.Get<Canvas>();

    /// <summary>The part that appears. Without one it is the first child that is not its ground.</summary>
    public SceneObject? DialogWindow { get; set; }

    public EOpenedBy OpenedBy { get; set; }

    /// <summary>Fills the dialog and shows it above all others of its kind.</summary>
    public void ShowDialog(TParams initializeParams, ECanvasType canvasType)
    {
        InitializeDialogWithoutShow(initializeParams);
        Show(canvasType);
    }

    public void InitializeDialogWithoutShow(TParams initializeParams)
    {
        _backgroundScreenshotMaker = IsNeedBackgroundScreenshotMaker() ? GetBackgroundScreenshotMaker() : null;
        if (_backgroundScreenshotMaker is null) OnScreenshotInitialized();
        else _backgroundScreenshotMaker.OnScreenshotInitialized += OnScreenshotInitialized;
        InitializeDialog(initializeParams);
    }

    /// <summary>Shows a dialog that was filled before, as soon as all that it waits for is ready.</summary>
    public void Show(ECanvasType canvasType)
    {
        (_needShow, _canvasType) = (true, canvasType);
        InternalShowDialog();
    }

    public virtual void Close()
    {
        if (Object.IsDestroyed || Object.IsEnding) return;
        Object.Active = false; // it would be drawn once more, behind the next dialog
        Object.Destroy();
        if (_backgroundScreenshotMaker is null) return;
        _backgroundScreenshotMaker.GiveBack();
        ReleaseBackgroundScreenshotMaker(_backgroundScreenshotMaker);
    }

    /// <summary>Fills the dialog. It has no canvas yet.</summary>
    protected abstract void InitializeDialog(TParams dialogParams);

    /// <summary>Whether the world behind it is to be a blurred still: for windows that take most of the screen.</summary>
    protected virtual bool IsNeedBackgroundScreenshotMaker() => false;

    /// <summary>Gives what takes that still. By default it stands on the dialog itself and goes with it.</summary>
    protected virtual BackgroundScreenshotMaker? GetBackgroundScreenshotMaker() => BackgroundScreenshotMaker.AddTo(Object);
    protected virtual void ReleaseBackgroundScreenshotMaker(BackgroundScreenshotMaker backgroundScreenshotMaker) { }

    protected virtual bool NeedShowAnimation() => true;
    protected virtual void OnAnimationComplite() { }
    protected virtual SceneObject? GetDialogWindow() =>
        DialogWindow ?? Object.Children.FirstOrDefault(static child => child.Get<DialogGround>() is null);
    protected virtual SceneObject GetDialogParent(Canvas canvas) => canvas.Object;

    /// <summary>Called when the dialog has been placed, but can't be seen yet.</summary>
    protected virtual void DoBeforeShowDialogModification(Canvas canvas) { }

    private ModalDialogList Windows => this.Resolve<ModalDialogList>();

    protected virtual void AddCloseDelegateToList() => Windows.Add(Close);
    protected virtual void RemoveCloseDelegateFromList() => Windows.Remove(Close);

    /// <summary>Fills the canvas. A dialog with a size of its own overrides this.</summary>
    protected override void OnStarted() => this.Rect().Fill();

    protected override void OnDestroyed()
    {
        Windows.Leave(this);
        RemoveCloseDelegateFromList();
        Stage.Canvases().ReleaseCanvas(_canvasGameObject);
        Keys?.GiveBack(this);
        OnDialogDestroy.Tell();
    }

    private void OnScreenshotInitialized()
    {
        _screenshotInitialized = true;
        InternalShowDialog();
    }

    private void InternalShowDialog()
    {
        if (!_screenshotInitialized || !_needShow || Object.IsEnding) return;
        _needShow = false; // one that is filled anew is there already
        var canvas = Stage.Canvases().GenerateCanvas(_canvasType);
        _canvasGameObject = canvas.Object;
        Object.SetParent(GetDialogParent(canvas));
        if (Object.Index > 0) Object.Need<Canvas>(); // what it covers may have some of its own
        Windows.Enter(this);
        AddCloseDelegateToList();
        TakeKeys();
        DoBeforeShowDialogModification(canvas);
        if (!NeedShowAnimation() || GetDialogWindow() is not { } window) return;
        window.Add<CanvasGroupVisibilityChanger>().OnAnimationComplite += OnAnimationComplite;
    }
}
