namespace Ostrel.ContentBuilder.Brushes;

/// <summary>
/// Rectangles with cut corners, and metal rims made of eight flat facets, each as bright as it faces the light.
/// This is what ties the flat interface to the low-poly world.
/// </summary>
static class Facets
{
    private static readonly SKPoint Light = new(-0.42f, -0.91f);

    public static SKPath Cut(SKRect r, float cut) => Polygon(Corners(r, cut));

    public static SKPath Polygon(params SKPoint[] points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }

    public static SKPath Diamond(float x, float y, float radius) =>
        Polygon(new(x, y - radius), new(x + radius, y), new(x, y + radius), new(x - radius, y));

    /// <summary>The cut that keeps a rim equally wide when the shape shrinks by <paramref name="inset"/>.</summary>
    public static float InnerCut(float cut, float inset) => MathF.Max(0, cut - inset * 0.586f);

    public static void Rim(this SKCanvas canvas, SKRect r, float cut, float width, Ramp metal)
    {
        var outer = Corners(r, cut);
        var inner = Corners(r.Shrink(width), InnerCut(cut, width));
        using (var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd })
        {
            builder.AddPoly(outer, true);
            builder.AddPoly(inner, true);
            using var ring = builder.Detach();
            canvas.Fill(ring, metal.Mid); // hides the hairlines between smooth-edged facets
        }

        for (var i = 0; i < outer.Length; i++)
        {
            var next = (i + 1) % outer.Length;
            var edge = outer[next] - outer[i];
            if (edge.Length < 0.01f) continue;
            var facing = (edge.Y * Light.X - edge.X * Light.Y) / edge.Length;
            using var facet = Polygon(outer[i], outer[next], inner[next], inner[i]);
            canvas.Fill(facet, metal.At(facing));
        }
    }

    private static SKPoint[] Corners(SKRect r, float cut) =>
    [
        new(r.Left + cut, r.Top), new(r.Right - cut, r.Top), new(r.Right, r.Top + cut), new(r.Right, r.Bottom - cut),
        new(r.Right - cut, r.Bottom), new(r.Left + cut, r.Bottom), new(r.Left, r.Bottom - cut), new(r.Left, r.Top + cut),
    ];
}
