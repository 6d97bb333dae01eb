using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// The life that all dialogs share. A dialog is filled first, then placed on the canvas of its kind, appears, and is destroyed
/// when it closes. Opening one never closes another. Keys are meant for the topmost, and among those of one kind for the newest.
/// </summary>
/// <typeparam name="TParams">What it is filled from.</typeparam>
public abstract class BaseModalDialog<TParams> : Component, IDialog, IKeyHandler
{
    private const double SecondsToSee = 0.4;

    private ECanvasType _canvasType;
    private SceneObject? _canvasGameObject;
    private BackgroundScreenshotMaker? _backgroundScreenshotMaker;
    private bool _needShow, _screenshotInitialized;
    private double _hearsFrom;

    public event Action? OnDialogDestroy;

    public SceneObject SceneObject => Object;

    /// <summary>Where it is shown; null until then.</summary>
    public Canvas? Canvas => _canvasGameObject.OrNull()?.Get<Canvas>();

    /// <summary>The part that appears. Without one it is the first child that is not its ground.</summary>
    public SceneObject? DialogWindow { get; set; }

    public EOpenedBy OpenedBy { get; set; }

    bool IDialog.HearsKeys => Keys?.Hears(this) == true;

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

    /// <summary>It has just been placed and is not seen yet.</summary>
    protected virtual void DoBeforeShowDialogModification(Canvas canvas) { }

    protected virtual void AddCloseDelegateToList() => this.Resolve<ModalDialogList>().Add(Close);
    protected virtual void RemoveCloseDelegateFromList() => this.Resolve<ModalDialogList>().Remove(Close);

    /// <summary>Whether Esc and Return are meant for this dialog while it is the newest.</summary>
    protected virtual bool TakesKeys => true;

    /// <summary>What Esc does.</summary>
    protected virtual void CloseByKey() => Close();

    /// <summary>The button that Return presses, too.</summary>
    protected virtual Button? MainButton => null;

    /// <summary>What Return does, unless a control that the player has reached by keys takes it.</summary>
    protected virtual bool ConfirmByKey()
    {
        if (MainButton is not { IsDestroyed: false, Object.ActiveInTree: true } main) return false;
        main.Click();
        return true;
    }

    /// <summary>
    /// Among these the arrows go up and down. Whoever opens the dialog by keys goes on at the first, and so does Return where it means
    /// nothing else.
    /// </summary>
    protected virtual IEnumerable<SceneObject> Choices => [];

    protected SceneObject? FirstByKeys => Choices.FirstOrDefault();

    /// <summary>It fills its canvas. One that has a size of its own overrides this.</summary>
    protected override void OnStarted() => this.Rect().Fill();

    protected override void OnDestroyed()
    {
        RemoveCloseDelegateFromList();
        Stage.Canvases().ReleaseCanvas(_canvasGameObject);
        Keys?.GiveBack(this);
        OnDialogDestroy.Tell();
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key } || IsCovered) return false;
        if (Stage.Time.RealNow < _hearsFrom) return key is Key.Enter or Key.PadEnter or Key.Escape; // meant for what was there before
        if (key is Key.Enter or Key.PadEnter) return ConfirmByKey() || GoToFirst();
        if (key is Key.Up or Key.Down && GoOn(key == Key.Down ? 1 : -1)) return true;
        if (key is Key.Up or Key.Down or Key.Left or Key.Right) return Keys!.Begin(e, MainButton?.Object);
        if (key != Key.Escape) return false;
        CloseByKey();
        return true;
    }

    private bool GoToFirst()
    {
        if (FirstByKeys is not { } first) return false;
        Keys!.Focus(first);
        return true;
    }

    private bool GoOn(int by)
    {
        if (Keys!.Writing is not null || Choices.ToList() is not { Count: > 0 } choices) return false;
        // Return gives the main answer already: the first arrow goes on from there.
        if (MainButton is { } main && choices.Contains(main.Object) && !choices.Exists(choice => choice == Keys.Selected)) Keys.Select(main.Object);
        Keys.Step(choices, by);
        return true;
    }

    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    /// <summary>It may have come below one that was there before. Whoever writes in it means it all the same.</summary>
    private bool IsCovered => Keys?.Writing is null && Canvas is { } own && Stage.Service<CanvasSystem>().Canvases.Any(canvas =>
        canvas.Order > own.Order && canvas.Object.Children.Any(static child => child is { Active: true, IsEnding: false } && child.Get<IDialog>() is { HearsKeys: true }));

    /// <summary>The player is at something else: he writes, or another window is open.</summary>
    private bool IsBusy => Keys?.Writing is not null || !this.Resolve<ModalDialogList>().IsEmpty();

    private void TakeKeys()
    {
        if (OpenedBy == EOpenedBy.PlayerBefore) _hearsFrom = Stage.Time.RealNow + SecondsToSee;
        var isByKeys = Keys?.Focused is not null;
        Keys?.TakeOver(this, GetDialogWindow() ?? Object, MainButton?.Object);
        if (isByKeys && Keys!.Hears(this) && FirstByKeys is { } first) Keys.Focus(first);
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
        var comesByItself = OpenedBy == EOpenedBy.Others || OpenedBy == EOpenedBy.PlayerBefore && IsBusy;
        AddCloseDelegateToList();
        if (TakesKeys && comesByItself)
        {
            Keys?.ListenWhenEntered(this, GetDialogWindow() ?? Object, MainButton?.Object);
            if (MainButton is { } main) KeyThatLeads.ShowOn(main, this);
        }
        else if (TakesKeys) TakeKeys();
        DoBeforeShowDialogModification(canvas);
        if (!NeedShowAnimation() || GetDialogWindow() is not { } window) return;
        window.Add<CanvasGroupVisibilityChanger>().OnAnimationComplite += OnAnimationComplite;
    }
}
