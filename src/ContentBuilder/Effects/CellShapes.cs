namespace Ostrel.ContentBuilder.Effects;

/// <summary>Cells of the fighting ground: six corners, one of them upwards, that reach to the edge of a square of 64.</summary>
static class CellShapes
{
    /// <summary>Only a thin line.</summary>
    public static void Line(SKCanvas canvas)
    {
        using var edge = Hexagon(0.935f);
        canvas.Stroke(edge, SKColors.White, 1.9f, round: true);
    }

    /// <summary>A bright rim that fades inwards over a thin wash.</summary>
    public static void Filled(SKCanvas canvas)
    {
        using var all = Hexagon(0.93f);
        canvas.Fill(all, SKColors.White.Fade(0.34f));
        canvas.InnerBlur(all, SKColors.White.Fade(0.55f), 5);
        using var edge = Hexagon(0.9f);
        canvas.Stroke(edge, SKColors.White, 2.8f, round: true);
    }

    private static SKPath Hexagon(float share) => Facets.Polygon([.. Enumerable.Range(0, 6).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 + MathF.PI / 6);
        return new SKPoint(32 + cos * 32 * share, 32 + sin * 32 * share);
    })]);
}
