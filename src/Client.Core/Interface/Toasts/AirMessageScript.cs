using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A short notice near the top of the screen, below the panels, or right above the open dialog. It is gone after two seconds, or when a long
/// one can have been read. There is one at most: a new text takes the place of the old one. Clicks go through it.
/// </summary>
public sealed class AirMessageScript : Component
{
    private const float SecondsToLive = 1.9f, SecondsForLetter = 0.05f, Height = 0.78f, FromTop = 3, AboveDialog = 12, Widest = 500, Mark = 16;
    private const float Side = 51, MarkAndGap = Mark + 7;
    private static readonly Vector2 Margin = new(Side + MarkAndGap + Side, 10);

    private SceneObject? _canvasGameObject;
    private Label _childText = null!;
    private Picture _mark = null!;
    private float _age, _readAt;

    internal static AirMessageScript Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<Picture>().Sprite = skin["toast"];
        foreach (var side in (float[])[0, 1])
            on.Show(skin["stone-bronze"], "Stone").Rect().At(new(side, 0.5f), new(side == 0 ? 31 : -31, 0), 10, 10);
        var toast = on.Add<AirMessageScript>();
        toast._mark = on.Show(null, "Mark");
        toast._mark.Rect().At(new(0, 0.5f), new(Side, 0), Mark, Mark);
        toast._childText = on.WriteLong("", skin.Letters("toast"), AlignX.Middle);
        (toast._childText.AlignY, toast._childText.ShrinksToFit, toast._childText.ReadsMarkup) = (AlignY.Middle, false, false);
        return toast;
    }

    internal static void ShowMessage(Stage stage, string? message, string colour, string mark, object?[] messageArgs)
    {
        if (message is null) return;
        var factory = stage.Canvases();
        var canvas = stage.Find(factory.GetDynamicCanvasName(ECanvasType.AirMessage));
        var toast = canvas?.GetInTree<AirMessageScript>();
        if (toast is null)
        {
            toast = stage.Prefabs().Make<AirMessageScript>();
            toast._canvasGameObject = factory.GenerateCanvas(ECanvasType.AirMessage).Object;
            toast.Object.SetParent(toast._canvasGameObject);
        }
        toast._mark.Sprite = toast.Skin().Icon(mark);
        toast.ShowText(stage.Text(message, messageArgs), toast.Skin().Tone(colour));
    }

    protected override void OnStarted() => Run(Live());

    /// <summary>Counts from when the notice can be seen: a loading screen lies above it.</summary>
    private IEnumerator<Wait> Live()
    {
        var preloader = this.Resolve<Preloader>();
        while (preloader.IsShown) yield return Wait.Frame;
        for (; _age < Math.Max(SecondsToLive, _readAt); _age += Stage.Time.Frame) yield return Wait.Frame;
        Object.Destroy();
    }

    protected override void OnDestroyed() => Stage.Canvases().ReleaseCanvas(_canvasGameObject);

    private void ShowText(string text, Colour colour)
    {
        (_childText.Text, _childText.Style) = (text, _childText.Style.In(colour));
        _readAt = _age + text.Length * SecondsForLetter;
        var width = Math.Min(MathF.Ceiling(_childText.OwnSize.X), Widest); // between what stands at both edges
        var size = new Vector2(width, MathF.Ceiling(_childText.HeightAt(width)));
        _childText.Rect().At(new(0.5f), new(MarkAndGap / 2, 0), size.X, size.Y);
        size += Margin;
        this.Rect().At(new(0.5f, 1), new(0, TopFor(size.Y)), size.X, size.Y);
    }

    /// <summary>The answer that is told here often opens or closes a dialog in the same moment.</summary>
    protected override void OnUpdate() => this.Rect().AnchoredPosition = new(0, TopFor(this.Rect().Height));

    /// <summary>Its upper edge, from that of the screen. No dialog's title or first line is covered: they are being read.</summary>
    private float TopFor(float height)
    {
        var (dialogs, screen) = (this.Resolve<ModalDialogList>(), _canvasGameObject!.Rect());
        if (dialogs.IsEmpty()) return (Height - 1) * screen.Height;
        if (dialogs.Top?.Window is not { } window) return -FromTop;
        var top = window.Children.Where(static part => part.ActiveInTree).Append(window).Max(static part => part.Rect().InWindow.Top); // a crown stands above it
        return MathF.Min(-FromTop, screen.FromWorld(new(0, top)).Y + AboveDialog + height - screen.Height);
    }
}

/// <summary>Toasts by the key of their text. A text without a key is shown as it is, so a server may say anything.</summary>
public static class AirMessages
{
    public static void ShowErrorNotification(this Stage stage, string? message, params object?[] messageArgs) =>
        AirMessageScript.ShowMessage(stage, message, "bad", "no", messageArgs);

    public static void ShowInformationNotification(this Stage stage, string? message, params object?[] messageArgs) =>
        AirMessageScript.ShowMessage(stage, message, "gold", "star", messageArgs);

    public static void ShowSuccessNotification(this Stage stage, string? message, params object?[] messageArgs) =>
        AirMessageScript.ShowMessage(stage, message, "good", "yes", messageArgs);
}
