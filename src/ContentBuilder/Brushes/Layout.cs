/*
 * Plain arithmetic on rectangles, where each method returns new ones and leaves its input
 * unchanged.
 */
namespace Ostrel.ContentBuilder.Brushes;

/// <summary>Cutting rectangles into smaller ones: enough layout for a picture.</summary>
static class Layout
{
    public static SKRect Box(float x, float y, float width, float height) => SKRect.Create(x, y, width, height);

    /// <summary>
    /// A negative amount makes the rectangle grow, which InnerBlur uses.
    /// </summary>
    public static SKRect Shrink(this SKRect r, float by) => r.Shrink(by, by);

    public static SKRect Shrink(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right - x, r.Bottom - y);

    public static SKRect Move(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right + x, r.Bottom + y);

    public static SKRect[] Columns(this SKRect r, int count, float gap)
    {
        // Gaps lie only between columns: a width of 100 with 3 columns and a gap of 5 gives (100 -
        // 10) / 3 = 30, starting at 0, 35 and 70.
        var width = (r.Width - gap * (count - 1)) / count;
        return [.. Enumerable.Range(0, count).Select(i => Box(r.Left + i * (width + gap), r.Top, width, r.Height))];
    }

    public static SKRect Middle(this SKRect r, float width, float height) => Box(r.MidX - width / 2, r.MidY - height / 2, width, height);
}
