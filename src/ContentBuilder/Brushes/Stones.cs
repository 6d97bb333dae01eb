/*
 * Draws a gem as four triangles that meet in the middle, each taking its brightness from the
 * material's ramp.
 */
namespace Ostrel.ContentBuilder.Brushes;

static class Stones
{
    /// <summary>A small four-sided gem.</summary>
    public static void Stone(this SKCanvas canvas, float x, float y, float radius, Ramp material)
    {
        SKPoint top = new(x, y - radius), right = new(x + radius, y), bottom = new(x, y + radius), left = new(x - radius, y), middle = new(x, y);
        using var all = Facets.Polygon(top, right, bottom, left);
        // The outline goes first, so that the fills after it cover what falls inside the gem.
        canvas.Stroke(all, Style.Night, 2);
        canvas.Fill(all, material.Mid);
        (SKPoint, SKPoint, float)[] sides = [(left, top, 0.9f), (top, right, 0.25f), (right, bottom, -0.7f), (bottom, left, -0.15f)];
        foreach (var (from, to, brightness) in sides)
        {
            using var side = Facets.Polygon(from, to, middle);
            canvas.Fill(side, material.At(brightness));
        }
    }
}
