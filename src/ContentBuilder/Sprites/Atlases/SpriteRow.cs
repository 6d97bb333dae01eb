/*
 * Reads the sprite table into records, turning the size and the reuse words of each row into typed
 * values.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>One line of sprites.tsv: which picture the game asks for, and what it is made of.</summary>
sealed record SpriteRow(string Place, string Atlas, string Name, int Width, int Height, string Drawing, IReadOnlyDictionary<string, string> Reuse)
{
    public const string Table = "content/sprites.tsv";

    public static SpriteRow[] ReadAll() => [.. Sheet.Read(Table).Rows.Select(Parse)];

    private static SpriteRow Parse(SheetRow row)
    {
        var size = row["size"].Split('x');
        // A single length serves as both: "64" has the same first and last part and gives 64 x 64.
        if (!int.TryParse(size[0], out var width) || !int.TryParse(size[^1], out var height))
            throw row.Wrong("size", "a length or width x height");
        // "crop, ground=mage" becomes crop with an empty value and ground with "mage"; a repeated
        // word throws.
        var reuse = row["reuse"].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => pair.ElementAtOrDefault(1) ?? "");
        return new SpriteRow(row.Place, row["atlas"], row["name"], width, height, row["drawing"], reuse);
    }
}
