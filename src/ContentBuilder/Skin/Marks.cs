/*
 * Draws the small pictures of the skin: stones, ornaments, arrows, soft lights and the mouse
 * pointer. Nothing is painted when the list is built; SkinRecipe runs each drawing later, first on
 * a trial surface to measure its reach and then for the shared page. A drawing gets a canvas and
 * the box of its control, must place itself by that box alone, and has to leave the canvas state
 * as it found it.
 */
namespace Ostrel.ContentBuilder.Skin;

/// <summary>Small signs, the pointer, lights. White ones are there to be tinted.</summary>
static class Marks
{
    /// <summary>
    /// The plain line is painted 2 units past both ends and the white square 2 units past all
    /// sides; RoomAround finds this overhang and counts it as room.
    /// </summary>
    public static readonly SkinPiece[] Pieces =
    [
        .. new[]
        {
            ("bronze", Style.Bronze), ("teal", Style.Teal), ("amber", Style.Amber), ("steel", Style.Steel), ("ivory", Style.Parchment), ("ash", Style.Ash), ("crimson", Style.Crimson),
        }.Select(stone => new SkinPiece($"stone-{stone.Item1}", 14, 14, 0, (canvas, r) => canvas.Stone(r.MidX, r.MidY, 6, stone.Item2))),
        new("ornament", 16, 16, 0, Ornament), new("ornament-line", 200, 2, 0, OrnamentLine),
        Chevron("chevron-down", 0), Chevron("chevron-left", 90), Chevron("chevron-up", 180), Chevron("chevron-right", 270),
        new("cross", 16, 16, 0, Cross),
        new("line", 8, 2, 0, (canvas, r) => canvas.DrawRect(r.Shrink(-2, 0), new SKPaint { Color = SKColors.White })),
        new("white", 4, 4, 1, (canvas, r) => canvas.DrawRect(r.Shrink(-2), new SKPaint { Color = SKColors.White })),
        new("grain", Grain.Size, Grain.Size, 0, Grain.Draw),
        new("glow", 64, 64, 0, (canvas, r) => canvas.Spot(r.MidX, r.MidY, 32, SKColors.White)),
        new("veil", 4, 64, 0, Veil),
        new("edges", 128, 72, 0, Edges),
        new("pointer", 18, 26, 0, Pointer),
    ];

    /// <summary>The stone in the middle of a thin line.</summary>
    private static void Ornament(SKCanvas canvas, SKRect r)
    {
        // The socket goes first, so that it shows as a border around the smaller stone.
        using var socket = Facets.Diamond(r.MidX, r.MidY, 8);
        canvas.Fill(socket, Style.PanelTop);
        canvas.Stone(r.MidX, r.MidY, 5.5f, Style.Bronze);
    }

    /// <summary>Fades to both sides; made to be stretched.</summary>
    private static void OrnamentLine(SKCanvas canvas, SKRect r)
    {
        // Bronze without alpha, not transparent black, so the ends fade out without turning grey.
        var clear = Style.Bronze.Mid.WithAlpha(0);
        using var shader = SKShader.CreateLinearGradient(new(r.Left, 0), new(r.Right, 0), [clear, Style.Bronze.Light, clear], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawRect(Layout.Box(r.Left, r.MidY - 0.75f, r.Width, 1.5f), paint);
    }

    /// <summary>
    /// The arrow is drawn pointing down and turned clockwise around the middle of its box: 90 makes
    /// it point left, 180 up, 270 right.
    /// </summary>
    private static SkinPiece Chevron(string name, float turn) => new(name, 16, 16, 0, (canvas, r) =>
    {
        using var arrow = Open(new(r.MidX - 6, r.MidY - 2.7f), new(r.MidX, r.MidY + 2.8f), new(r.MidX + 6, r.MidY - 2.7f));
        // Without Save and Restore the turn would stay on the canvas for whatever is drawn next.
        canvas.Save();
        canvas.RotateDegrees(turn, r.MidX, r.MidY);
        canvas.Stroke(arrow, SKColors.White, 2.6f, round: true);
        canvas.Restore();
    });

    private static void Cross(SKCanvas canvas, SKRect r)
    {
        // Heights run downwards, so 1 gives the stroke that falls to the right and -1 the one that
        // rises.
        foreach (var way in new[] { 1, -1 })
        {
            using var stroke = Open(new(r.MidX - 6, r.MidY - 6 * way), new(r.MidX + 6, r.MidY + 6 * way));
            canvas.Stroke(stroke, SKColors.White, 2.6f);
        }
    }

    /// <summary>
    /// Leaves the ends unjoined, otherwise the chevron would become a triangle. The path belongs to
    /// the caller, who must dispose of it.
    /// </summary>
    private static SKPath Open(params SKPoint[] points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, false);
        return builder.Detach();
    }

    /// <summary>Fades from the lower edge upwards: tinted with dusk it is the ground for letters over the world.</summary>
    private static void Veil(SKCanvas canvas, SKRect r)
    {
        var white = SKColors.White;
        // The stops count from the lower edge: at 0.6 of the height, 38.4 of 64 units, the white
        // is still at 0.89, and it loses the rest above that.
        using var shader = SKShader.CreateLinearGradient(new(0, r.Bottom), new(0, r.Top), [white, white.Fade(0.89f), white.Fade(0)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(r.Shrink(-2, 0), paint);
    }

    /// <summary>Stretched over the whole screen and tinted with dusk, it keeps the eye in the middle.</summary>
    private static void Edges(SKCanvas canvas, SKRect r)
    {
        var white = SKColors.White;
        // Clear up to 0.55 of the radius, 44 units. The middles of the upper and lower edge are 34
        // and 38 away and stay clear; the lower corners, about 74 away, get some 84 percent.
        using var shader = SKShader.CreateRadialGradient(new(r.MidX, r.MidY - 2), 80, [white.Fade(0), white.Fade(0), white], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(r, paint);
    }

    private static void Pointer(SKCanvas canvas, SKRect r)
    {
        var (x, y) = (r.Left, r.Top);
        // The tip lies exactly on the upper left corner of the box, so outline and shadow reach
        // out of it.
        using var arrow = Facets.Polygon(new(x, y), new(x + 17, y + 14), new(x + 9.5f, y + 15), new(x + 14, y + 24), new(x + 10, y + 26), new(x + 5.5f, y + 17), new(x, y + 22));
        canvas.Blur(arrow, SKColors.Black.Fade(0.5f), 2, 2);
        canvas.Stroke(arrow, Style.Night, 3, round: true);
        canvas.Fill(arrow, Style.Ivory, Style.Bronze.Light);
    }
}
