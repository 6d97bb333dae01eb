/*
 * Paints two parchment pieces, a roller and a sheet, onto one shared picture and describes each as
 * a sprite cut from it. Make first adds the pieces of the table to a PicturePage, each with room
 * for its shadow, and then has the page arrange them. The places that come back go into one asset
 * per piece, and the page is saved last under the name those assets refer to. Roller and Sheet are
 * reached through the table and draw inside the rectangle without the shadow.
 */
using Ostrel.ContentBuilder.Brushes;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>What the tasks of a day are written on: a sheet that hangs between two rollers, as wide and long as it has to be.</summary>
sealed class ScrollRecipe : IRecipe
{
    private const string Page = "scrolls";
    /// <summary>
    /// Room around a piece for its blurred shadow. It is added twice to the size, taken off again
    /// before drawing and told to the asset as Outside, so all three have to agree: the roller of
    /// 160 by 42 takes 208 by 90 on the page.
    /// </summary>
    private const int Shadow = 24;
    private static readonly float[] Scales = [1, 1.5f, 2, 3];

    /// <summary>Name, size, and what keeps its shape at the sides and at the ends.</summary>
    private static readonly (string Name, int Width, int Height, int Sides, int Ends, Action<SKCanvas, SKRect> Draw)[] Pieces =
    [
        ("roller", 160, 42, 60, 0, Roller), ("sheet", 96, 96, 30, 30, Sheet),
    ];

    public string Name => "scenes/daily_tasks/daily_tasks_scene";
    public string[] Inputs => ["content/skin", .. PicturePage.Sources];

    public void Make(PackageWriter to, Quality quality)
    {
        var page = new PicturePage();
        foreach (var piece in Pieces)
            page.Add(piece.Name, piece.Width + 2 * Shadow, piece.Height + 2 * Shadow, (canvas, place) => piece.Draw(canvas, place.Shrink(Shadow)));
        var places = page.Arrange();
        foreach (var piece in Pieces)
        {
            var place = places[piece.Name];
            to.Add(new Asset(piece.Name, AssetType.Sprite, Page)
            {
                Scales = Scales, Rect = [place.Left, place.Top, place.Width, place.Height],
                Cuts = [piece.Sides, piece.Ends, piece.Sides, piece.Ends], Outside = [Shadow, Shadow, Shadow, Shadow],
            });
        }
        page.Save(to, Page, Scales);
    }

    /// <summary>Rolled paper on a rod of dark wood, with a bronze knob at each end.</summary>
    private static void Roller(SKCanvas canvas, SKRect r)
    {
        const float rod = 16, knob = 13;
        using (var all = Facets.Cut(r.Shrink(6, 3), 8)) canvas.Blur(all, SKColors.Black.Fade(0.55f), 7, 6);
        foreach (int side in (int[])[-1, 1])
        {
            var end = side < 0 ? r.Left : r.Right;
            // The rod reaches 26 inward from its end, and the smaller of the two x values is the
            // left edge of its box: r.Left on the left side, r.Right - 26 on the right.
            using var wood = Facets.Cut(Layout.Box(MathF.Min(end, end - side * 26), r.MidY - rod / 2, 26, rod), 3);
            canvas.Fill(wood, SKColor.Parse("8A5F3A"), SKColor.Parse("4A2E1B"));
            var ball = Layout.Box(end - (side < 0 ? 0 : knob), r.MidY - 13, knob, 26);
            using (var shape = Facets.Cut(ball, 4)) canvas.Fill(shape, Style.Bronze.Mid);
            canvas.Rim(ball, 4, 5, Style.Bronze);
        }
        // Starts 18 in while the rods reach 26, so the paper, painted after them, covers their
        // inner 8 and no gap shows.
        var roll = new SKRect(r.Left + 18, r.Top, r.Right - 18, r.Bottom);
        using var paper = Facets.Cut(roll, 5);
        using (var shader = SKShader.CreateLinearGradient(new(0, roll.Top), new(0, roll.Bottom),
            [Style.PaperBottom.Mix(Style.PaperEdge, 0.15f), Style.Parchment.Light, Style.PaperTop, Style.PaperBottom.Mix(Style.PaperEdge, 0.3f), Style.PaperEdge.Mix(SKColors.Black, 0.15f)],
            [0, 0.28f, 0.5f, 0.8f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader, IsAntialias = true }) canvas.DrawPath(paper, paint);
        // The ends of the roll, where the layers of paper are seen from the side.
        foreach (int side in (int[])[-1, 1])
            for (int layer = 0; layer < 3; layer++)
            {
                // Steps inward from either end by 3, 7 and 11, each line shorter and fainter than
                // the one before: 0.5, 0.36, 0.22.
                var x = (side < 0 ? roll.Left : roll.Right) - side * (3 + layer * 4);
                canvas.Line(x, roll.Top + 3 + layer, x, roll.Bottom - 3 - layer, Style.PaperEdge.Fade(0.5f - layer * 0.14f), 1.2f);
            }
        canvas.Line(roll.Left + 12, roll.Top + 11, roll.Right - 12, roll.Top + 11, SKColors.White.Fade(0.45f), 1.5f);
    }

    /// <summary>Darker where it comes off the rollers.</summary>
    private static void Sheet(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Polygon(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right, r.Bottom), new(r.Left, r.Bottom));
        canvas.Blur(shape, SKColors.Black.Fade(0.55f), 9, 5);
        canvas.Fill(shape, Style.PaperTop);
        canvas.InnerBlur(shape, Style.PaperEdge.Fade(0.6f), 11);
        // Moved in by half the line's width of 1.2, so that the whole stroke stays on the sheet.
        canvas.Line(r.Left + 0.6f, r.Top, r.Left + 0.6f, r.Bottom, Style.Parchment.Light.Fade(0.9f), 1.2f);
        canvas.Line(r.Right - 0.6f, r.Top, r.Right - 0.6f, r.Bottom, Style.PaperEdge.Fade(0.9f), 1.2f);
    }
}
