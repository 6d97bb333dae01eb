using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Puts a blurred still of the world behind a large window, and switches off what the window covers: the scene's camera, its
/// lights and all other canvases. They come back with the end of the maker.
/// </summary>
public sealed class BackgroundScreenshotMaker : Component
{
    private const string SceneCanvas = "Canvas", LightTag = "SceneLight";

    private readonly List<SceneObject> _hidden = [];
    private SharedStill? _still;

    /// <summary>Raised when the window may be shown now.</summary>
    public event Action? OnScreenshotInitialized;

    public DialogGround? ScreenshotHolderRawImage { get; set; }

    private ModalDialogList Dialogs => this.Resolve<ModalDialogList>();

    /// <summary>Gives a dialog its ground.</summary>
    public static BackgroundScreenshotMaker AddTo(SceneObject dialog)
    {
        var maker = dialog.Add<BackgroundScreenshotMaker>();
        maker.ScreenshotHolderRawImage = DialogGround.AddTo(dialog, isEmpty: true);
        return maker;
    }

    /// <summary>Hides something that appeared while a large window is open, until that window is gone.</summary>
    public static void AddCanvasOrCanvasGroupToDisable(SceneObject canvasOrCanvasGroup) =>
        canvasOrCanvasGroup.Stage.Resolve<ModalDialogList>().Maker.OrNull()?.Hide(canvasOrCanvasGroup);

    protected override void OnStarted()
    {
        if (ScreenshotHolderRawImage is null)
        {
            Stage.Log.Error("BackgroundScreenshotMaker is not configured: ScreenshotHolderRawImage is null");
            return;
        }
        var main = Dialogs.Maker.OrNull();
        Dialogs.Maker = main ?? this;
        HideCanvases();
        // A second window over the first one: the world has not moved since.
        if (main?._still is { } known) Show(known.Use());
        else Run(TakeScene());
    }

    protected override void OnDestroyed()
    {
        _still?.Release();
        GiveBack();
    }

    /// <summary>The window closes. What it has hidden is seen in this very frame already, or there would be nothing to see.</summary>
    internal void GiveBack()
    {
        foreach (var thing in _hidden)
            if (thing.IsAlive()) thing.Active = true;
        _hidden.Clear();
        if (Dialogs.Maker == this) Dialogs.Maker = null;
    }

    /// <summary>Takes a picture of the world without anything over it.</summary>
    private IEnumerator<Wait> TakeScene()
    {
        yield return Wait.EndOfFrame;
        var still = DialogGround.Take(Stage);
        while (Stage.FindByTag(LightTag) is { } light) Hide(light);
        if (Stage.Optional<SpaceSystem>()?.MainCamera is { } camera) Hide(camera.Object);
        Show(new SharedStill(still));
    }

    private void Show(SharedStill still)
    {
        _still = still;
        ScreenshotHolderRawImage!.Show(still.Sprite);
        OnScreenshotInitialized?.Invoke();
    }

    private void HideCanvases()
    {
        ContextMenu.CloseContextMenu(Stage); // or it would be there again afterwards
        if (Dialogs.Maker == this && Stage.Find(SceneCanvas) is { } canvas) Hide(canvas);
        foreach (var root in Stage.Roots.ToArray())
            if (root.Active && (root.Get<Canvas>() is not null || root.Get<Group>() is not null) && !HasBlockScreen(root) && !HasCursor(root)) Hide(root);
    }

    /// <summary>The block screen stays: <see cref="BlockScreen.Close"/> looks for it by name, and hidden objects aren't found.</summary>
    private static bool HasBlockScreen(SceneObject canvas) => canvas.Children.Any(static child => child.Get<BlockScreen>() is not null);

    /// <summary>True if the player is writing in this canvas, as in the chat: it isn't hidden.</summary>
    private static bool HasCursor(SceneObject canvas) => canvas.Stage.Optional<PointerSystem>()?.Keys.Writing?.Object.IsWithin(canvas) == true;

    private void Hide(SceneObject thing)
    {
        thing.Active = false;
        _hidden.Add(thing);
    }
}

/// <summary>The still of several windows that lie over each other. It goes with the last of them.</summary>
internal sealed class SharedStill(Still? still)
{
    private int _users = 1;

    public Sprite? Sprite => still?.Sprite;

    public SharedStill Use()
    {
        _users++;
        return this;
    }

    public void Release()
    {
        if (--_users == 0) still?.Dispose();
    }
}
