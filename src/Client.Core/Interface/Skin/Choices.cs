/*
 * Builds check boxes, radio buttons and switches as toggles under a given object. The three public
 * methods differ in piece name and width and share Choice, which makes both marks and the caption;
 * Switch then puts a knob into each mark. Sprites and looks come from the stage's Skin.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What is switched on and off, each with its words to the right. The words can be clicked, too.</summary>
public static class Choices
{
    public static Toggle CheckBox(this SceneObject on, string text, string name = "CheckBox") => on.Choice(text, "check", 24, name);

    /// <summary>A choice of which only one can be on; give all of them one <see cref="ToggleGroup"/>.</summary>
    public static Toggle Radio(this SceneObject on, string text, string name = "Radio") => on.Choice(text, "radio", 24, name);

    public static Toggle Switch(this SceneObject on, string text, string name = "Switch")
    {
        var toggle = on.Choice(text, "switch", 48, name);
        foreach (var (side, mark) in new[] { (0, toggle.OffMark), (1, toggle.OnMark) })
        {
            var knob = mark!.Show(on.Skin()["switch-knob"], "Knob");
            // Each mark has its own knob: side 0 ties it to the left end, shifted 3 right, side 1
            // to the right end, shifted 3 left.
            knob.Rect().At(new(side, 0.5f), new(side == 0 ? 3 : -3, 0), 20, 20);
            toggle.Wear(knob, on.Skin().Looks.Choice("switch-knob"));
        }
        return toggle;
    }

    private static Toggle Choice(this SceneObject on, string text, string piece, float width, string name)
    {
        var looks = on.Skin().Looks;
        var area = on.Add(name).Add<Picture>();
        // Unseen, but it catches the pointer for the marks, which let it through.
        area.Colour = Colour.Clear;
        var toggle = area.Object.Add<Toggle>();
        area.Object.Add<ButtonClickSound>();
        toggle.OffMark = Mark("Off", piece);
        // For "check" this is "check-on", whose look also needs "check-on-hover",
        // "check-on-pressed" and "check-on-disabled"; the skin throws if a piece is missing.
        toggle.OnMark = Mark("On", $"{piece}-on");
        var caption = area.Object.Write(text, on.Skin().Body, name: "Caption");
        caption.Rect().Fill(new Edges(width + 10, 0, 0, 0));
        toggle.Wear(caption, looks.Caption);
        return toggle;

        SceneObject Mark(string state, string shown)
        {
            var mark = area.Object.Show(on.Skin()[shown], state);
            mark.Rect().At(new(0, 0.5f), Vector2.Zero, width, 24);
            toggle.Wear(mark, looks.Choice(shown));
            return mark.Object;
        }
    }
}
