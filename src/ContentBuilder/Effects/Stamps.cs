using Ostrel.ContentBuilder.Sprites;
using static Ostrel.ContentBuilder.Effects.StampShapes;

namespace Ostrel.ContentBuilder.Effects;

/// <summary>
/// The pictures that effects are made of. White and grey ones take the colour of the ink; drawings, which stand on the game's
/// buttons as well, are used with plain ink.
/// </summary>
static class Stamps
{
    public const int Columns = 8, Cell = 128;

    /// <summary>Edges of neighbours must not be seen when the sheet is drawn small.</summary>
    private const int Gap = 4;

    /// <summary>In the order of the sheet.</summary>
    private static readonly (string Name, Action<SKCanvas> Draw)[] All =
    [
        ("soft", canvas => Fade(canvas, 1, 0.62f, 0.27f, 0.07f, 0)), ("core", canvas => Fade(canvas, 1, 1, 0.95f, 0.35f, 0)),
        ("ring", canvas => Fade(canvas, 0, 0, 0.04f, 0.16f, 0.42f, 1, 0.35f, 0)), ("bubble", Bubble), ("spark", Spark), ("shard", Shard),
        ("glint", Glint), ("burst", Burst), ("flake", Flake), ("puff", Puff), ("flame", Flame), ("drop", Drop), ("circle", Circle), ("crack", Crack),
        ("splash", Splash),
        ("swirl", canvas => canvas.Icon(Swirl, Inside)), ("step", canvas => canvas.Stamp(IconSet.All["footprint"], Inside, SKColors.White)),
        ("liquid", Liquid), ("glass", Glass), Sign("heart"), Sign("star"), Sign("cloud"), Sign("anvil"), Sign("pie"), Sign("lips"), Sign("skull"),
        Sign("raven"), Sign("fist", "knock knock"), Sign("question", "who is that"), Sign("query", "open quest"), Sign("shield", "thick skin"), Sign("return"),
        Sign("up", "from the shoulder"), Sign("note", "sour note"), ("cell-line", CellShapes.Line), ("cell", CellShapes.Filled),
    ];

    /// <summary>These fill their cells to the edge, since bands join end to end. They lie apart, or their neighbours would show a line of them.</summary>
    private static readonly (string Name, Action<SKCanvas> Draw, int Cell)[] Full = [("paper", Paper, 40), ("plain", canvas => canvas.Clear(SKColors.White), 45), ("band", Band, 46)];

    private static SKRect Inside => new(5, 5, 59, 59);

    public const int Rows = 6;

    /// <summary>Its number on the sheet; -1 for a picture that doesn't exist.</summary>
    public static int Find(string name) => Array.Find(Full, stamp => stamp.Name == name) is { Name: not null } full ? full.Cell : Array.FindIndex(All, stamp => stamp.Name == name);

    /// <summary>By number; empty where nothing lies.</summary>
    public static string[] Names => [.. Enumerable.Range(0, Columns * Rows).Select(i => i < All.Length ? All[i].Name : Array.Find(Full, stamp => stamp.Cell == i).Name ?? "")];

    public static SKBitmap Paint()
    {
        var sheet = new SKBitmap(new SKImageInfo(Columns * Cell, Rows * Cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        foreach (var (i, stamp) in All.Index()) Paint(canvas, i, Gap, stamp.Draw);
        foreach (var stamp in Full) Paint(canvas, stamp.Cell, 0, stamp.Draw);
        return sheet;
    }

    /// <summary>Each is drawn on a square of 64.</summary>
    private static void Paint(SKCanvas canvas, int cell, int gap, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(cell % Columns * Cell + gap, cell / Columns * Cell + gap);
        canvas.ClipRect(new SKRect(0, 0, Cell - 2 * gap, Cell - 2 * gap));
        canvas.Scale((Cell - 2 * gap) / 64f);
        draw(canvas);
        canvas.Restore();
    }

    private static (string, Action<SKCanvas>) Sign(string name, string? drawing = null) => (name, canvas => canvas.Icon(IconSet.All[drawing ?? name], Inside));
}
