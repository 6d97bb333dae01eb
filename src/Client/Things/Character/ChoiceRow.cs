/*
 * Builds a clickable row with an icon and a label, whose background shows whether it is the chosen
 * one. The owner of the list sets IsSelected on each row, as rows don't know of each other.
 */
namespace Ostrel.Client.Things;

/// <summary>A row of a list in which one is chosen, with a picture at its left.</summary>
internal sealed class ChoiceRow : Component
{
    private const float Height = 66, IconSize = 50;

    private Picture _plate = null!;

    public Button Button { get; private set; } = null!;
    public InteractiveIcon Icon { get; private set; } = null!;
    public Label Label { get; private set; } = null!;

    public bool IsSelected { set => Button.Wear(_plate, value ? new(new(this.Skin()["row-selected"])) : this.Skin().Looks.Row); }

    public static ChoiceRow AddTo(SceneObject on)
    {
        var row = on.Add<ChoiceRow>();
        row._plate = on.Add<Picture>();
        row.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        on.Add<LayoutItem>().PreferredHeight = Height;
        row.Icon = on.Cell();
        // Lets a click on the icon's background reach the button of the row.
        row.Icon.Background.TakesInput = false;
        row.Icon.Rect().At(new(0, 0.5f), new(8, 0), IconSize, IconSize);
        row.Label = on.WriteLong("", on.Skin().Strong, name: "Label");
        row.Label.AlignY = AlignY.Middle;
        row.Label.Rect().Fill(new Edges(IconSize + 22, 4, 10, 4));
        // Gives the row its first look, and has to come after the plate and the button are made,
        // since the setter uses both.
        row.IsSelected = false;
        return row;
    }
}
