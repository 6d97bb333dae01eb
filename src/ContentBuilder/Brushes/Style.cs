namespace Ostrel.ContentBuilder.Brushes;

/// <summary>
/// The character of the interface, as content/skin says: materials are lit from the upper left, warm in the light and cool
/// in the shadow; corners are cut, never round. All lengths are canvas units.
/// </summary>
static class Style
{
    private const string Folder = "content/skin";
    private static readonly Dictionary<string, SheetRow> Materials = Rows("materials"), Colours = Rows("colours"), Lengths = Rows("lengths");

    public static readonly Ramp
        Bronze = Material("bronze"), Steel = Material("steel"), Slate = Material("slate"), Amber = Material("amber"), Teal = Material("teal"),
        Crimson = Material("crimson"), Azure = Material("azure"), Fire = Material("fire"), Leaf = Material("leaf"),
        Parchment = Material("parchment"), Sunken = Material("sunken"), Ash = Material("ash");

    public static readonly SKColor
        Night = Colour("night"), Well = Colour("well"), PanelTop = Colour("panel-top"), PanelBottom = Colour("panel-bottom"),
        PaperTop = Colour("paper-top"), PaperBottom = Colour("paper-bottom"), PaperEdge = Colour("paper-edge"),
        Sunlight = Colour("sunlight"), Ivory = Colour("ivory"), Muted = Colour("muted"), Gold = Colour("gold"), Refused = Colour("refused");

    public static readonly float CutCell = Length("cut-cell"), CutButton = Length("cut-button"), CutPanel = Length("cut-panel");

    private static Dictionary<string, SheetRow> Rows(string table) => Sheet.Read($"{Folder}/{table}.tsv").Rows.ToDictionary(row => row["name"]);

    private static Ramp Material(string name) => new(Materials[name]["light"], Materials[name]["middle"], Materials[name]["dark"]);

    private static SKColor Colour(string name) => SKColor.Parse(Colours[name]["colour"]);

    private static float Length(string name) => Lengths[name].Float("value");
}
