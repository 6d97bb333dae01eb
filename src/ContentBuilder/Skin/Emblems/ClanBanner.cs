/*
 * Paints a clan banner as two pieces of the same size, one below the emblem and one above it. Draw
 * moves the canvas to the corner of the piece, builds the outline of the cloth and hands it to
 * Cloth or Trim, so both follow the same edge and can be laid over each other exactly. The numbers
 * in both are fixed places on a sheet of 200 by 284.
 */
namespace Ostrel.ContentBuilder.Skin;

/// <summary>
/// The banner on which a clan's emblem hangs. The game dyes the cloth and lays the emblem into the braid; folds, fringe and
/// pole lie over both.
/// </summary>
static class ClanBanner
{
    private const float Left = 22, Right = 178, Top = 18, Hem = 222;

    public static readonly SkinPiece[] Pieces =
    [
        new("banner-cloth", 200, 284, 0, (canvas, r) => Draw(canvas, r, Cloth)),
        new("banner-trim", 200, 284, 0, (canvas, r) => Draw(canvas, r, Trim)),
    ];

    private static void Draw(SKCanvas canvas, SKRect r, Action<SKCanvas, SKPath> part)
    {
        canvas.Save();
        canvas.Translate(r.Left, r.Top);
        // Three tails hang from the hem, with tips at 48, 100 and 152; the stones in Trim sit 4
        // below those tips and must move with them.
        using var cloth = SKPath.ParseSvgPathData($"M{Left} {Top} H{Right} V{Hem} L152 252 L126 {Hem} L100 272 L74 {Hem} L48 252 L{Left} {Hem} Z");
        part(canvas, cloth);
        canvas.Restore();
    }

    private static void Cloth(SKCanvas canvas, SKPath cloth)
    {
        canvas.Blur(cloth, SKColors.Black.Fade(0.55f), 6, 5);
        canvas.Fill(cloth, SKColors.White, SKColor.Parse("C4C4CC"));
        canvas.Stroke(cloth, Style.Night, 2);
    }

    private static void Trim(SKCanvas canvas, SKPath cloth)
    {
        canvas.Save();
        // Folds are plain rectangles 300 high, so the clip gives them the shape of the cloth. It
        // is lifted before the braid, stones and pole, which reach past the edge.
        canvas.ClipPath(cloth, SKClipOperation.Intersect, true);
        foreach (var (x, width, dark) in new[] { (34f, 17f, 0.34f), (76, 22, 0.2f), (124, 20, 0.24f), (170, 16, 0.42f) }) Fold(canvas, x, width, SKColors.Black.Fade(dark));
        foreach (var (x, width) in new[] { (54f, 16f), (101, 18), (148, 15) }) Fold(canvas, x, width, SKColor.Parse("FFF3D8").Fade(0.2f));
        using (var above = SKPath.ParseSvgPathData($"M{Left} {Top} H{Right} V{Top + 16} H{Left} Z")) canvas.Fill(above, SKColors.Black.Fade(0.5f), SKColors.Transparent);
        canvas.Restore();
        Braid(canvas, cloth);
        foreach (var (x, y) in new[] { (48f, 256f), (100, 276), (152, 256) }) canvas.Stone(x, y, 6, Style.Bronze);
        Pole(canvas);
    }

    private static void Fold(SKCanvas canvas, float x, float width, SKColor colour)
    {
        // Fades to the same colour at zero opacity, so that the pale folds don't turn grey at
        // their sides.
        using var shader = SKShader.CreateLinearGradient(new(x - width, 0), new(x + width, 0), [colour.WithAlpha(0), colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawRect(SKRect.Create(x - width, 0, width * 2, 300), paint);
    }

    /// <summary>Gold thread around the emblem and along the hem.</summary>
    private static void Braid(SKCanvas canvas, SKPath cloth)
    {
        using var square = SKPath.ParseSvgPathData("M29 37 H171 V179 H29 Z");
        foreach (var thread in new[] { square, cloth })
        {
            // Each narrower line leaves a border of the one before. The square runs 7 inside the
            // cloth's sides, just enough for two threads of 6.5 to lie side by side.
            canvas.Stroke(thread, Style.Night, 6.5f);
            canvas.Stroke(thread, Style.Amber.Dark, 4.5f);
            canvas.Stroke(thread, Style.Amber.Mid, 3);
        }
        using var twist = SKPathEffect.CreateDash([3, 3], 0);
        using var paint = new SKPaint { Color = Style.Gold, IsAntialias = true, IsStroke = true, StrokeWidth = 2.4f, PathEffect = twist };
        canvas.DrawPath(square, paint);
        canvas.DrawPath(cloth, paint);
    }

    private static void Pole(SKCanvas canvas)
    {
        using var pole = SKPath.ParseSvgPathData("M10 9 H190 V19 H10 Z");
        canvas.Blur(pole, SKColors.Black.Fade(0.6f), 3, 4);
        canvas.Stroke(pole, Style.Night, 3);
        canvas.Fill(pole, Style.Bronze.Light, Style.Bronze.Dark);
        foreach (var x in new[] { 40f, 100, 160 })
        {
            // For x = 40 this gives "M35 6 H45 V23 H35 Z", a band that stands out above and below
            // the pole, which spans 9 to 19.
            using var ring = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{x - 5} 6 H{x + 5} V23 H{x - 5} Z"));
            canvas.Stroke(ring, Style.Night, 2.5f);
            canvas.Fill(ring, Style.Amber.Light, Style.Amber.Dark);
        }
        foreach (var x in new[] { 10f, 190 }) canvas.Stone(x, 14, 9, Style.Amber);
    }
}
