namespace Ostrel.ContentBuilder.Skin;

/// <summary>What holds everything else: windows, wells, paper, plates.</summary>
static class Surfaces
{
    public static readonly SkinPiece[] Pieces =
    [
        new("window", 96, 96, 36, Window),
        new("panel", 40, 40, 14, Panel),
        new("well", 40, 40, 14, Well),
        new("paper", 80, 80, 26, Paper),
        new("card", 80, 80, 26, Card),
        new("plate", 40, 40, 16, (canvas, r) => Plate(canvas, r, Style.CutPanel, 0.88f)),
        new("plate-dense", 40, 40, 16, (canvas, r) => Plate(canvas, r, Style.CutPanel, 1)), // nothing that is written below it can be read through it
        new("sign", 32, 32, 12, (canvas, r) => Plate(canvas, r, Style.CutButton, 0.94f)),
        new("sign-ground", 24, 24, 10, SignGround),
        new("menu", 48, 48, 16, Menu),
        new("menu-arrow", 22, 34, 0, MenuArrow),
        new("hint", 40, 40, 14, Hint),
        new("hint-tip", 18, 10, 0, HintTip),
        new("toast", 56, 36, 18, Toast),
        new("row", 24, 24, 8, (canvas, r) => Strip(canvas, r, 7, Style.Night.Fade(0.32f), Style.Night.Fade(0.32f))),
        new("row-dark", 24, 24, 8, (canvas, r) => Strip(canvas, r, 7, Style.Night.Fade(0.72f), Style.Night.Fade(0.72f))),
        new("row-hover", 24, 24, 8, (canvas, r) => Strip(canvas, r, 5, Style.Slate.Light.Fade(0.75f), Style.Slate.Mid.Fade(0.75f))),
        new("row-selected", 24, 24, 8, RowSelected),
        new("row-paper", 12, 12, 4, (canvas, r) => Strip(canvas, r, 3, SKColors.Black.Fade(0.1f), SKColors.Black.Fade(0.1f))),
    ];

    /// <summary>Slate in a bronze rim with reinforced corners.</summary>
    private static void Window(SKCanvas canvas, SKRect r)
    {
        using (var shape = Facets.Cut(r, Style.CutPanel))
        {
            canvas.Blur(shape, SKColors.Black.Fade(0.6f), 14, 10);
            canvas.Fill(shape, Style.Night);
        }
        using (var slate = Facets.Cut(r.Shrink(4), Facets.InnerCut(Style.CutPanel, 4)))
        {
            canvas.Fill(slate, Style.PanelTop, Style.PanelBottom);
            canvas.InnerBlur(slate, SKColors.Black.Fade(0.55f), 9);
        }
        canvas.Rim(r.Shrink(1.5f), Facets.InnerCut(Style.CutPanel, 1.5f), 2.5f, Style.Bronze);
        CornerPlates(canvas, r.Shrink(1.5f), 5.5f, 30);
    }

    /// <summary>The same rim drawn thicker, but only near the corners, with slanted ends.</summary>
    private static void CornerPlates(SKCanvas canvas, SKRect r, float width, float reach)
    {
        foreach (var (x, y, dx, dy) in new[] { (r.Left, r.Top, 1, 1), (r.Right, r.Top, -1, 1), (r.Right, r.Bottom, -1, -1), (r.Left, r.Bottom, 1, -1) })
        {
            // A triangle over the corner cuts both ends of the plate at 45 degrees.
            using var corner = Facets.Polygon(new(x - dx, y - dy), new(x + reach * dx, y - dy), new(x - dx, y + reach * dy));
            canvas.Save();
            canvas.ClipPath(corner, SKClipOperation.Intersect, true);
            canvas.Rim(r.Shrink(-1), Style.CutPanel, width + 2.5f, new Ramp(Style.Night, Style.Night, Style.Night));
            canvas.Rim(r, Style.CutPanel, width, Style.Bronze);
            canvas.Restore();
        }
    }

    /// <summary>A part of a window or sheet, set apart by a thin edge.</summary>
    private static void Panel(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, 10);
        canvas.Fill(shape, Style.PanelTop.Mix(Style.Night, 0.2f), Style.PanelBottom.Mix(Style.Night, 0.2f));
        canvas.Rim(r, 10, 1, Style.Slate);
    }

    /// <summary>A sunken area: lists, pictures, grids of things.</summary>
    private static void Well(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, Style.CutButton);
        canvas.Fill(shape, Style.Well, Style.Well.Mix(Style.PanelTop, 0.32f));
        canvas.InnerBlur(shape, SKColors.Black.Fade(0.75f), 5, 3);
        canvas.Rim(r, Style.CutButton, 1, Style.Sunken);
    }

    /// <summary>Long texts stand on parchment.</summary>
    public static void Paper(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, 6);
        canvas.Blur(shape, SKColors.Black.Fade(0.5f), 5, 3);
        canvas.Fill(shape, Style.PaperTop, Style.PaperBottom);
        canvas.InnerBlur(shape, Style.PaperEdge.Fade(0.55f), 12);
        canvas.Rim(r, 6, 1.2f, Style.Parchment);
    }

    /// <summary>Hints with many parts: parchment in bronze, because the game's colours for gains and losses are made for light ground.</summary>
    private static void Card(SKCanvas canvas, SKRect r)
    {
        const float rim = 5, cut = 12;
        using (var shape = Facets.Cut(r, cut))
        {
            canvas.Blur(shape, SKColors.Black.Fade(0.7f), 14, 8);
            canvas.Fill(shape, Style.Night);
        }
        canvas.Rim(r.Shrink(1), Facets.InnerCut(cut, 1), 3, Style.Bronze);
        using var page = Facets.Cut(r.Shrink(rim), Facets.InnerCut(cut, rim));
        canvas.Fill(page, Style.PaperTop, Style.PaperBottom);
        canvas.InnerBlur(page, Style.PaperEdge.Fade(0.5f), 11);
    }

    /// <summary>See-through, for what floats over the world.</summary>
    private static void Plate(SKCanvas canvas, SKRect r, float cut, float opacity)
    {
        using var shape = Facets.Cut(r, cut);
        canvas.Blur(shape, SKColors.Black.Fade(0.45f), 7, 4);
        canvas.Fill(shape, Style.PanelTop.Mix(Style.Night, 0.25f).Fade(opacity), Style.Night.Mix(Style.PanelBottom, 0.4f).Fade(opacity));
        canvas.Rim(r, cut, 1.5f, Style.Bronze.Darker(0.35f));
    }

    /// <summary>White, for a sign that tells something by its colour: it lies within the rim.</summary>
    private static void SignGround(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, Style.CutButton - 1);
        canvas.Fill(shape, SKColors.White, SKColors.White.Mix(SKColors.Black, 0.3f));
    }

    /// <summary>Open drop-downs and context menus.</summary>
    private static void Menu(SKCanvas canvas, SKRect r)
    {
        const float cut = 8;
        using (var shape = Facets.Cut(r, cut))
        {
            canvas.Blur(shape, SKColors.Black.Fade(0.65f), 10, 6);
            canvas.Fill(shape, Style.PanelTop.Mix(Style.Night, 0.35f), Style.PanelBottom.Mix(Style.Night, 0.35f));
        }
        canvas.Rim(r, cut, 1.8f, Style.Bronze);
    }

    /// <summary>Laid over the menu's right rim; its point touches the row that the menu belongs to.</summary>
    private static void MenuArrow(SKCanvas canvas, SKRect r)
    {
        SKPoint top = new(r.Left, r.Top + 1), point = new(r.Right - 1, r.MidY), bottom = new(r.Left, r.Bottom - 1), middle = new(r.Left + 5, r.MidY);
        using var whole = Facets.Polygon(top, point, bottom);
        canvas.Stroke(whole, Style.Night, 2.5f);
        canvas.Fill(whole, Style.Bronze.Mid);
        foreach (var (from, to, light) in new[] { (top, point, 0.85f), (point, bottom, -0.35f), (bottom, top, 0.3f) })
        {
            using var side = Facets.Polygon(from, to, middle);
            canvas.Fill(side, Style.Bronze.At(light));
        }
    }

    /// <summary>The corner towards the mouse is not cut.</summary>
    private static void Hint(SKCanvas canvas, SKRect r)
    {
        const float cut = 8;
        using var shape = Facets.Polygon(new(r.Left, r.Top), new(r.Right - cut, r.Top), new(r.Right, r.Top + cut), new(r.Right, r.Bottom - cut),
            new(r.Right - cut, r.Bottom), new(r.Left + cut, r.Bottom), new(r.Left, r.Bottom - cut));
        canvas.Blur(shape, SKColors.Black.Fade(0.6f), 6, 4);
        canvas.Fill(shape, HintGround);
        canvas.Stroke(shape, Style.Bronze.Mid, 1.4f);
    }

    private static readonly SKColor HintGround = Style.Night.Mix(Style.PanelTop, 0.35f).Fade(0.97f);

    /// <summary>Hangs below a hint and points to what it explains; it covers the hint's rim by 2.</summary>
    private static void HintTip(SKCanvas canvas, SKRect r)
    {
        using var tip = Facets.Polygon(new(r.Left + 1, r.Top), new(r.Right - 1, r.Top), new(r.MidX, r.Bottom - 1));
        canvas.Fill(tip, HintGround.WithAlpha(255));
        canvas.Line(r.Left + 1, r.Top + 1, r.MidX, r.Bottom - 1, Style.Bronze.Mid, 1.4f);
        canvas.Line(r.Right - 1, r.Top + 1, r.MidX, r.Bottom - 1, Style.Bronze.Mid, 1.4f);
    }

    /// <summary>The cuts are half as high as one line, so a toast of one line ends in two points.</summary>
    private static void Toast(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, 18);
        canvas.Blur(shape, SKColors.Black.Fade(0.7f), 10, 5);
        canvas.Fill(shape, Style.Night.Mix(Style.PanelBottom, 0.3f).Fade(0.96f), Style.Night.Fade(0.96f));
        canvas.Stroke(shape, Style.Bronze.Mid, 1.6f);
    }

    private static void Strip(SKCanvas canvas, SKRect r, float cut, SKColor top, SKColor bottom)
    {
        using var shape = Facets.Cut(r, cut);
        canvas.Fill(shape, top, bottom);
    }

    private static void RowSelected(SKCanvas canvas, SKRect r)
    {
        Strip(canvas, r, 7, Style.Teal.At(-0.45f), Style.Teal.At(-0.45f));
        canvas.Rim(r, 7, 1.5f, Style.Teal.Brighter(0.2f));
    }
}
