/*
 * Offers a button that opens a message box, and raises OnSkipTutorial only when that is answered
 * with OK. Nothing is skipped here: ending the lessons is up to whoever listens to the event.
 * Build makes the button with an empty label, and OnStarted gives it its text and its click.
 */
namespace Ostrel.Client.World;

/// <summary>The way past the lessons, for those who know them. It asks once more.</summary>
public sealed class SkipTutorial : Component
{
    private const float Width = 200;

    private Label _label = null!;
    private Button _button = null!;

    /// <summary>Raised when the player has confirmed that he skips the lessons.</summary>
    public event Action? OnSkipTutorial;

    public static SkipTutorial Build(SceneObject on)
    {
        var skip = on.Add<SkipTutorial>();
        on.Rect().Size = new(0, on.Skin().RowHeight);
        var area = on.Add("Button").Add<Picture>();
        area.Rect().Middle(Width, on.Skin().RowHeight);
        skip._button = area.Object.Add<Button>();
        area.Object.Add<ButtonClickSound>();
        area.Sprite = on.Skin()["sign"];
        skip._label = area.Object.Write("", on.Skin().Body, AlignX.Middle);
        skip._label.Rect().Fill();
        skip._button.Wear(skip._label, new(new(Letters: on.Skin().Body.In(on.Skin().Soft))) { Hover = new(Letters: on.Skin().Body.In(on.Skin().Gold)) });
        return skip;
    }

    protected override void OnStarted()
    {
        _label.Text = this.Text("tutorial.skip.label");
        _button.Clicked += Ask;
    }

    private void Ask() => Stage.Dialogs().ShowConfirmMessageBox("tutorial.skip.confirm.caption", this.Resolve<AtlasUtils>().GetBigNPCFaces("npc_507"), answer =>
    {
        // Any other answer changes nothing, and the button can be clicked again.
        if (answer == EMessageBoxResult.MB_OK) OnSkipTutorial?.Invoke();
    }, "tutorial.skip.confirm.message");
}
