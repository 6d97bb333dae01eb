using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What lies behind a dialog: the screen from which it was opened, blurred and dark. Nothing below it can be touched.</summary>
public sealed class DialogGround : Component, IClickHandler
{
    private const float Blur = 7, Darkness = 0.5f, Edges = 0.5f, SecondsToAppear = 0.15f;

    private Still? _still;

    public Picture Picture { get; private set; } = null!;

    /// <summary>Raised when the player has clicked beside the dialog.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Leave it to others to say what is shown, with <see cref="Show"/>.</summary>
    public bool IsEmpty { get; set; }

    public static DialogGround AddTo(SceneObject dialog, bool isEmpty = false)
    {
        var ground = dialog.Add("Ground");
        ground.Rect().Fill();
        ground.Index = 0;
        var made = ground.Add<DialogGround>();
        (made.IsEmpty, made.Picture) = (isEmpty, ground.Add<Picture>());
        (made.Picture.Colour, made.Picture.FillsInShape) = (Colour.Clear, true); // the window may get another shape meanwhile
        ground.Shade("edges", Edges).Fill();
        return made;
    }

    /// <summary>Takes what the window shows: the last frame, or at the end of a frame this one.</summary>
    public static Still? Take(Stage stage) =>
        stage.Optional<ISurface>() is { } surface ? Still.Take(stage, Blur * surface.Size.X / Canvas.Width) : null;

    public void Show(Sprite? still)
    {
        Picture.Sprite = still;
        Picture.Colour = Colour.White.Mix(this.Skin().Tone("dimmed"), still is null ? 1 : Darkness);
    }

    void IClickHandler.OnClick(PointerEvent e) => Clicked?.Invoke();

    protected override void OnStarted()
    {
        if (IsEmpty) return;
        Object.Need<Group>().Opacity = 0;
        this.Resolve<HintManager>().RestsOn = null; // the words beside the pointer belong to what is covered now
        this.Resolve<Preloader>().Vanish();
        Run(Appear());
    }

    /// <summary>At the end of this frame a dialog that has just closed is gone, and the one that opens can't be seen yet.</summary>
    private IEnumerator<Wait> Appear()
    {
        yield return Wait.EndOfFrame;
        _still = Take(Stage);
        Show(_still?.Sprite);
        Object.FadeTo(1, SecondsToAppear);
    }

    protected override void OnDestroyed() => _still?.Dispose();
}
