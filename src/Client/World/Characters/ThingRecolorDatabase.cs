namespace Ostrel.Client.World;

/// <summary>The three colours of a thing; the same model is sold in many.</summary>
public sealed record ThingRecolorRow(int Id, Vector3 Color1, Vector3 Color2, Vector3 Color3)
{
    /// <summary>Colours as they are written: "#8C7F72". What is no colour is black.</summary>
    public ThingRecolorRow(int id, string? color1, string? color2, string? color3) : this(id, Read(color1), Read(color2), Read(color3)) { }

    private static Vector3 Read(string? text) => Colour.TryParse(text, out var colour) ? colour.Linear : Vector3.Zero;
}

/// <summary>The colours of things by the thing's id.</summary>
public sealed class ThingRecolorDatabase() : GenericDatabaseParser<int, ThingRecolorRow>("thing_recolor")
{
    private sealed record Row(int Id, string? Color1, string? Color2, string? Color3);

    /// <summary>Marks a skin of an artist, whose colours follow from the number behind it.</summary>
    private const char ArtMark = '#';

    private static readonly (string Part, ThingRecolorRow Colors)[] ArtColors =
    [
        ("44", new(0, "#8C7F72", "#FFA93B", "#FF9700")),
        ("45", new(0, "#FFA93B", "#FFFFFF", "#FFD18F")),
        ("46", new(0, "#D4933F", "#8C7F72", "#FFFFFF")),
        ("47", new(0, "#FFA93B", "#8C7258", "#C8AA89")),
        ("48", new(0, "#FFBA58", "#6A5D50", "#D19C5E")),
        ("49", new(0, "#FFA93B", "#6C655D", "#C5A076")),
    ];

    /// <summary>The colours of something that is worn; null when it keeps those of its model.</summary>
    /// <param name="partName">The package of the part.</param>
    public ThingRecolorRow? GetColors(string partName, int thingId) =>
        partName.IndexOf(ArtMark) > 0 ? GetArtColor(partName) : thingId == 0 ? null : GetData(thingId);

    public static ThingRecolorRow GetArtColor(string partName) =>
        ArtColors.FirstOrDefault(art => partName.Contains(art.Part, StringComparison.Ordinal), ArtColors[0]).Colors;

    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<Row>()) Database.TryAdd(row.Id, new(row.Id, row.Color1, row.Color2, row.Color3));
    }
}
