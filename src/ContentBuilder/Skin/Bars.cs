/*
 * Draws the skin pieces for progress bars, tabs, the medal and scroll bars. Pieces lists each one
 * with its name, its measures and the method that paints it. A progress bar is made of three
 * layers that have to fit each other: the hollow, a liquid, and the rim over both, and their
 * corners all come from Cut.
 */
namespace Ostrel.ContentBuilder.Skin;

/// <summary>Progress of anything, tabs, and scroll bars.</summary>
static class Bars
{
    /// <summary>
    /// How far the front of a liquid leans, as a share of its height: 6.4 for a liquid 16 high.
    /// </summary>
    private const float Slant = 0.4f;

    /// <summary>
    /// Liquids are lower than their bars, 16 in 20 and 6 in 8, which leaves room for the rim above
    /// and below. The plain state of the thumb has no ending in its name, the other states add
    /// theirs.
    /// </summary>
    public static readonly SkinPiece[] Pieces =
    [
        .. Bar("bar", 20), .. Bar("bar-thin", 8),
        .. Liquids("bar", 16), .. Liquids("bar-thin", 6),
        new("tab", 40, 34, 14, (canvas, r) => Tab(canvas, r, State.Normal)),
        new("tab-hover", 40, 34, 14, (canvas, r) => Tab(canvas, r, State.Hover)),
        new("tab-selected", 40, 38, 14, (canvas, r) => Tab(canvas, r, State.Selected)),
        new("tab-line", 8, 2, 0, (canvas, r) => canvas.DrawRect(r.Shrink(-2, 0), new SKPaint { Color = Style.Bronze.Mid })),
        new("medal", 26, 22, 9, Medal),
        new("scroll", 12, 24, 4, ScrollTrack),
        .. new[] { State.Normal, State.Hover, State.Pressed, State.Disabled }.Select(state =>
            new SkinPiece(state == State.Normal ? "scroll-thumb" : $"scroll-thumb-{state.ToString().ToLowerInvariant()}", 10, 20, 4, (canvas, r) => ScrollThumb(canvas, r, state))),
    ];

    /// <summary>The hollow, and the rim that is laid over its liquid.</summary>
    private static SkinPiece[] Bar(string name, int height)
    {
        // Hollow and rim share this one cut, so their corners lie on each other.
        var cut = Cut(height);
        return
        [
            new(name, 28, height, Margin(height), (canvas, r) =>
            {
                using var shape = Facets.Cut(r, cut);
                canvas.Blur(shape, SKColors.Black.Fade(0.4f), 2, 1);
                canvas.Fill(shape, Style.Night, Style.Well.Mix(Style.PanelTop, 0.35f));
            }),
            new(name + "-rim", 28, height, Margin(height), (canvas, r) => canvas.Rim(r, cut, 1.4f, Style.Bronze.Darker(0.15f))),
        ];
    }

    /// <summary>
    /// A share of the height for thin bars, with a limit for thick ones: 8 high gives 2.88, while
    /// 20 high would give 7.2 and is held at 7.
    /// </summary>
    private static float Cut(float height) => MathF.Min(7, height * 0.36f);
    private static int Margin(int height) => height > 10 ? 10 : 4;

    /// <summary>Each liquid twice: filling the whole bar, and with the slanted shining front of one that is not full.</summary>
    private static SkinPiece[] Liquids(string bar, int height) =>
    [
        .. new[]
        {
            ("red", Style.Crimson), ("blue", Style.Azure), ("green", Style.Leaf), ("amber", Style.Amber), ("teal", Style.Teal), ("fire", Style.Fire),
        }.SelectMany(liquid => new SkinPiece[]
        {
            new($"{bar}-{liquid.Item1}", 28, height, Margin(height), (canvas, r) => Liquid(canvas, r, liquid.Item2, full: true)),
            new($"{bar}-{liquid.Item1}-part", 28, height, Margin(height), (canvas, r) => Liquid(canvas, r, liquid.Item2, full: false)),
        }),
    ];

    /// <summary>Bright upper third, dark foot.</summary>
    private static void Liquid(SKCanvas canvas, SKRect r, Ramp color, bool full)
    {
        var slant = full ? 0 : r.Height * Slant;
        canvas.Save();
        // The liquid is clipped to the inside of the bar. Adding 4 gets from the liquid's height
        // of 16 back to the bar's 20 and so to the same cut. For a part-filled bar the clip runs
        // 20 further to the right, so that its cut corners don't bite into the slanted front.
        using (var hollow = Facets.Cut(full ? r : r with { Right = r.Right + 20 }, Facets.InnerCut(Cut(r.Height + 4), 2)))
            canvas.ClipPath(hollow, SKClipOperation.Intersect, true);
        using var body = Facets.Polygon(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right - slant, r.Bottom), new(r.Left, r.Bottom));
        canvas.Fill(body, color.At(0.12f), color.At(-0.45f));
        var third = r.Top + r.Height * 0.36f;
        // The shine ends at 0.36 of the height, so its edge moves in by the same share of the
        // slant and stays on the front of the body. At a height of 16 that is 2.3 of 6.4.
        using var shine = Facets.Polygon(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right - slant * 0.36f, third), new(r.Left, third));
        canvas.Fill(shine, color.Light.Fade(0.75f), color.Light.Fade(0.3f));
        // Thin bars get this line at full strength, as a faint one would be lost on them.
        if (!full) canvas.Line(r.Right - 1, r.Top, r.Right - 1 - slant, r.Bottom, color.Light.Mix(SKColors.White, 0.4f).Fade(r.Height > 10 ? 0.45f : 1), 2);
        canvas.Restore();
    }

    /// <summary>Open below, where it meets the line under all tabs.</summary>
    private static void Tab(SKCanvas canvas, SKRect r, State state)
    {
        var chosen = state == State.Selected;
        // Runs from the bottom left over the top to the bottom right. The order matters, because
        // the rim follows the same points and has to leave out the bottom.
        SKPoint[] edge = [new(r.Left, r.Bottom), new(r.Left, r.Top + 8), new(r.Left + 8, r.Top), new(r.Right - 8, r.Top), new(r.Right, r.Top + 8), new(r.Right, r.Bottom)];
        using var shape = Facets.Polygon(edge);
        canvas.Fill(shape, Style.Slate.At(chosen ? 0.55f : state == State.Hover ? 0.2f : -0.4f), Style.Slate.At(chosen ? -0.05f : -0.75f));
        using var builder = new SKPathBuilder();
        // False leaves the line open, so no rim is drawn along the foot of the tab.
        builder.AddPoly(edge, false);
        using var rim = builder.Detach();
        canvas.Stroke(rim, chosen ? Style.Bronze.Light : Style.Bronze.At(state == State.Hover ? 0 : -0.55f), 1.4f);
        if (chosen) canvas.Line(r.Left + 10, r.Top + 2.2f, r.Right - 10, r.Top + 2.2f, Style.Gold, 2.4f);
    }

    /// <summary>A number on the rim of a portrait.</summary>
    private static void Medal(SKCanvas canvas, SKRect r)
    {
        // The cut of 7 is repeated for the rim below, and both must change together.
        using var shape = Facets.Cut(r, 7);
        canvas.Fill(shape, Style.Night);
        canvas.Rim(r, 7, 1.8f, Style.Bronze);
    }

    private static void ScrollTrack(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, 3);
        canvas.Fill(shape, Style.Night.Fade(0.85f));
    }

    private static void ScrollThumb(SKCanvas canvas, SKRect r, State state)
    {
        // The normal state falls to the last case, a darker bronze, so that hovering visibly
        // brightens it.
        var metal = state switch { State.Hover => Style.Bronze.Brighter(0.3f), State.Pressed => Style.Teal, State.Disabled => Style.Ash, _ => Style.Bronze.Darker(0.2f) };
        using var shape = Facets.Cut(r, 3);
        canvas.Fill(shape, metal.At(0.1f), metal.At(-0.25f));
        canvas.Rim(r, 3, 1.3f, metal);
    }
}
