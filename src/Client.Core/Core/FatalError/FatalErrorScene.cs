/*
 * Lays out the fatal error scene with empty texts and leaves the choice of words to
 * FatalErrorSceneScript. When that script starts, it works out a panel and passes it to Show,
 * which fills the labels and the button made here. Show must be set by then, or the texts stay
 * empty.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>A quiet place, what happened, what the system says, and one button.</summary>
public static class FatalErrorScene
{
    private const double SecondsToNotice = 1;

    public static void Build(Stage stage)
    {
        var canvas = FirstScreen.Create(stage, "half_price_halt");
        var skin = canvas.Skin();
        var panel = canvas.RightPanel();
        var caption = panel.WriteLong("", skin.Title, name: "ErrorCaption");
        var cause = panel.WriteLong("", skin.Body, name: "ErrorCause");
        var well = panel.Surface("well");
        var room = well.Add<Column>();
        room.Padding = new(12, 10);
        well.Write(stage.Text("initialize_game.fatal_error_scene.details"), skin.Strong.At(13), name: "DetailsCaption");
        var details = well.WriteLong("", skin.Small, name: "DetailErrorInfoText");
        details.ReadsMarkup = false;
        var button = canvas.ForwardButton(name: "FixButton");

        var script = canvas.Add<FatalErrorSceneScript>();
        script.Run(TakeKeysSoon());
        // May run more than once: when the store page can't be opened, the script shows a second
        // panel with its address as details. So the well is switched both ways, hidden for null or
        // empty details.
        script.Show = panel =>
        {
            (caption.Text, cause.Text) = (panel.Caption, panel.Cause);
            button.Caption().Text = panel.ButtonText;
            button.Clicked = panel.ButtonAction;
            details.Text = panel.Details ?? "";
            well.Active = !string.IsNullOrEmpty(panel.Details);
        };

        // The scene comes by itself. A Return that was meant for what was there before doesn't press the button.
        IEnumerator<Wait> TakeKeysSoon()
        {
            // Leaves no control selected, so Return has no target until the second is over.
            stage.Optional<PointerSystem>()?.Keys.Select(null);
            yield return Wait.RealSeconds(SecondsToNotice);
            button.TakeKeyboard();
        }
    }
}
