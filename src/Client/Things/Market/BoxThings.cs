/*
 * Builds the head that boxes about a thing have in common: a fixed icon, with name and question in
 * a column that takes the remaining width.
 */
namespace Ostrel.Client.Things;

internal static class BoxThings
{
    /// <summary>The thing that a box asks about, and its question beside it.</summary>
    public static (InteractiveIcon Icon, Label Name, Label Question) ThingHead(this SceneObject inside)
    {
        const float cell = 70;
        var skin = inside.Skin();
        var row = inside.Add("Thing").Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (14, AlignY.Middle, false);
        var icon = row.Object.Cell("ThingIcon");
        icon.Object.Fix(cell);
        var words = row.Object.Add("Words");
        words.Add<Column>();
        words.Add<LayoutItem>().ShareOfWidth = 1;
        // Both labels start empty; the caller fills them, and the icon, through the returned
        // tuple.
        return (icon, words.Write("", skin.Heading, name: "ThingName"), words.WriteLong("", skin.Body.In(skin.Soft), name: "ContentText"));
    }
}
