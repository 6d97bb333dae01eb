/*
 * Paints the header that Grounds offers under "header", and returns the room for the sign on its
 * medallion. Paint moves the origin to the middle of the box and scales it, so that Ribbon and the
 * layers after it work in fixed units. They go from back to front: light, ribbon, rays, laurels,
 * medallion.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What crowns the dialog after a fight or a quest: a medallion with laurels on a long ribbon.</summary>
static class Headers
{
    public static SKRect Paint(SKCanvas canvas, SKRect box, string field)
    {
        var color = Grounds.Fields[field];
        // The height is 140 units, and the width is not looked at. The ribbon reaches 208 to each
        // side, so the box should be about three times as wide as high.
        var (x, y, unit) = (box.MidX, box.MidY, box.Height / 140);
        canvas.Spot(x, y, box.Width * 0.5f, color.Light.Fade(0.40f), 0.33f);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(unit);
        Ribbon(canvas, color);
        canvas.Rays(0, -4, 70, Style.Gold.Fade(0.55f), 16); // they end before the picture does
        canvas.Icon(IconSet.All["laurel branches"], Layout.Box(-72, -73, 144, 144));
        canvas.Icon(new Drawing(Pieces.Star(Pieces.Gold, 32, 32, 32, 0.88f, 16), Pieces.Disc(Pieces.Bronze, 32, 32, 26), Pieces.Disc(color, 32, 32, 22.5f)), Layout.Box(-50, -54, 100, 100));
        canvas.Restore();
        // The scale is gone after Restore, so units are multiplied by hand. The medallion's middle
        // is at -4, hence the move; its coloured disc is about 70 units wide.
        return box.Middle(56 * unit, 56 * unit).Move(0, -4 * unit);
    }

    private static void Ribbon(SKCanvas canvas, Ramp color)
    {
        foreach (var side in new[] { -1, 1 })
        {
            using var tail = Facets.Polygon(new(side * 130, 14), new(side * 204, 8), new(side * 184, 32), new(side * 208, 58), new(side * 130, 50));
            using var fold = Facets.Polygon(new(side * 130, 42), new(side * 152, 40), new(side * 130, 52));
            // Each half starts 2 units beyond the middle, so that no gap opens between them.
            using var band = Facets.Polygon(new(side * -2, 4), new(side * 152, -4), new(side * 152, 40), new(side * -2, 46));
            Piece(canvas, tail, color.Darker(0.45f));
            Piece(canvas, fold, color.Darker(0.9f));
            Piece(canvas, band, color.Darker(0.12f));
            canvas.Line(0, 9.5f, side * 149, 2, Style.Gold.Fade(0.85f), 2.4f);
            canvas.Line(0, 40.5f, side * 149, 34.5f, Style.Gold.Fade(0.85f), 2.4f);
        }
    }

    private static void Piece(SKCanvas canvas, SKPath path, Ramp color)
    {
        // The fill covers the inner half of this line, so 2.5 units of outline stay visible.
        canvas.Stroke(path, SKColor.Parse("171722"), 5, round: true);
        canvas.Fill(path, color.At(0.25f), color.At(-0.35f));
    }
}
