/*
 * Builds two displays at the lower right of a canvas, a plate with a turning compass and a panel
 * with a progress bar, and returns the function that fills both. That function keeps hold of the
 * built pieces, so each new state overwrites them and nothing is built again.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What the updater does, in the place where the way forward will be.</summary>
public static class UpdatePanel
{
    private const float BarHeight = 20, LineHeight = 22;

    /// <summary>Gives what shows a state: <c>updater.Changed += UpdatePanel.Build(canvas)</c>.</summary>
    public static Action<UpdateState> Build(SceneObject canvas)
    {
        var (checks, loadingText) = Checks(canvas);
        var panel = canvas.RightPanel(aboveKey: false, name: "AutoUpdateSystemControls");
        var caption = panel.Write("", canvas.Skin().Heading, name: "UpdateCaptionLabel");
        var bar = panel.Bar(Liquid.Teal, name: "BarIndicator");
        bar.Object.Add<LayoutItem>().PreferredHeight = BarHeight;
        var numbers = panel.Add("Numbers");
        // Both labels fill this one row, the amount from the left and the percentage at the right,
        // so the row needs a height of its own.
        numbers.Add<LayoutItem>().PreferredHeight = LineHeight;
        var amount = numbers.Write("", canvas.Skin().Body.In(canvas.Skin().Soft), name: "ProgressLabelText");
        amount.Rect().Fill();
        var percent = numbers.Write("", canvas.Skin().Strong, AlignX.Right, "ProgressPercentText");
        percent.Rect().Fill();

        // Sets texts, bar and visibility from a default state before the first change arrives.
        Show(new());
        return Show;

        void Show(UpdateState state)
        {
            // Plate and panel are switched independently, one by its text, the other by its flag.
            checks.Active = state.LoadingText != "";
            panel.Active = state.IsUpdating;
            (loadingText.Text, caption.Text, amount.Text, percent.Text) = (state.LoadingText, state.Caption, state.Amount, $"{state.Percent} %");
            // 45 percent gives 0.45; the float divisor keeps the fraction.
            bar.Value = state.Percent / 100f;
        }
    }

    /// <summary>As high as the button that will come: there is nothing to press yet.</summary>
    private static (SceneObject Plate, Label Text) Checks(SceneObject canvas)
    {
        const float compass = 32, left = 18;
        var plate = canvas.Surface("plate", "ConnectControls");
        plate.Rect().LowerRight(canvas.Skin().Margin, canvas.Skin().Margin, FirstScreen.Column, canvas.Skin().BigButtonHeight);
        Compass.Build(plate, compass).Rect().At(new(0, 0.5f), new(left, 0), compass, compass);
        var text = plate.Write("", canvas.Skin().Strong, name: "LoadingText");
        // The compass ends at 18 + 32 = 50, and the words start one space after it.
        text.Rect().Fill(new Edges(left + compass + canvas.Skin().Space, 0, canvas.Skin().Space, 0));
        return (plate, text);
    }
}
