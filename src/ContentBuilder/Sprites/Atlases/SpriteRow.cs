namespace Ostrel.ContentBuilder.Sprites;

/// <summary>One line of sprites.tsv: which picture the game asks for, and what it is made of.</summary>
sealed record SpriteRow(string Atlas, string Name, int Width, int Height, string Drawing, IReadOnlyDictionary<string, string> Reuse)
{
    public static SpriteRow[] Read(string path) =>
        [.. File.ReadLines(path).Skip(1).Where(line => line.Length > 0).Select(line => Parse(line.Split('\t')))];

    static SpriteRow Parse(string[] cells)
    {
        var size = cells[2].Split('x');
        var words = cells.ElementAtOrDefault(4) ?? "";
        var reuse = words.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => pair.ElementAtOrDefault(1) ?? "");
        return new SpriteRow(cells[0], cells[1], int.Parse(size[0]), int.Parse(size[^1]), cells[3], reuse);
    }
}
