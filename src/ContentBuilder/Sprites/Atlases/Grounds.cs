/*
 * Paints the backgrounds on which a sprite's drawing is laid. A caller picks a painter from All by
 * name, hands it the canvas, the box and one word, and draws into the rectangle it returns. Tile,
 * State, Medal, Card and the header look that word up in Fields, so an unknown colour throws
 * there; Option only compares it with "on", and Mark ignores it. Rays is an extension that the
 * header and several pictures use too.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What a drawing stands on. Each paints itself and gives back the room that is left for the drawing.</summary>
static class Grounds
{
    /// <summary>
    /// Holds only delegates, so it does no harm that Fields is filled after it.
    /// </summary>
    public static readonly Dictionary<string, Func<SKCanvas, SKRect, string, SKRect>> All = new()
    {
        ["tile"] = Tile, ["state"] = State, ["medal"] = Medal, ["mark"] = Mark, ["option"] = Option, ["card"] = Card, ["header"] = Headers.Paint,
        ["ground"] = (_, box, _) => box, // only a colour behind a face, which paints it itself
    };

    /// <summary>Colours that say where a skill belongs: to a school of magic, a class, a race, a craft.</summary>
    public static readonly Dictionary<string, Ramp> Fields = new()
    {
        ["white"] = new("F4F7F8", "A3B4C4", "4A5A70"), ["black"] = new("C0506E", "58233F", "1D0B1A"), ["astral"] = new("83E8DE", "23808A", "0B3844"),
        ["move"] = new("FFC680", "B5652C", "4E2314"), ["item"] = new("93A4B9", "48586E", "1D2633"), ["general"] = new("B4BFA8", "66745F", "2A342C"), ["race"] = new("F0CC98", "946A3E", "3E2819"),
        ["ranger"] = new("BCE58E", "4F8A46", "1B3F27"), ["brawler"] = new("FFA58C", "AC3A3B", "4A1420"), ["shieldbearer"] = new("A3D0F8", "3B6FB0", "152E5A"),
        ["vanguard"] = new("D3DBE3", "6C798A", "2A3341"), ["bellringer"] = new("9FE6D8", "2C8478", "0D3B3C"), ["mage"] = new("DABAFC", "7C4EB4", "311957"),
        ["craft"] = new("FAEFD2", "B89E72", "5A462A"), ["red"] = new("FFA58C", "AC3A3B", "4A1420"), ["gold"] = new("FFE6A6", "C48E32", "5C3613"), ["night"] = new("6D7F98", "303D50", "121822"),
    };

    /// <summary>A coloured field in a bronze rim, for everything that can be pressed in a fight or learnt.</summary>
    private static SKRect Tile(SKCanvas canvas, SKRect box, string field)
    {
        // All measures are for a tile 80 wide; in a box of 160 a unit is 2 and everything doubles.
        var unit = box.Width / 80;
        var cut = 9 * unit;
        using (var shape = Facets.Cut(box, cut)) canvas.Fill(shape, Style.Night);
        // Rim and field are each drawn further in, and InnerCut gets the same distance as Shrink,
        // so that the corners fit into one another.
        canvas.Rim(box.Shrink(1.2f * unit), Facets.InnerCut(cut, 1.2f * unit), 3.4f * unit, Style.Bronze);
        Field(canvas, box.Shrink(5.6f * unit), Facets.InnerCut(cut, 5.6f * unit), Fields[field]);
        // An eighth of the width is 10 units, more than the 5.6 of the field, so a strip of colour
        // stays free around the drawing.
        return box.Shrink(box.Width * 0.125f);
    }

    private static SKRect State(SKCanvas canvas, SKRect box, string field)
    {
        Field(canvas, box.Shrink(box.Width * 0.03f), box.Width * 0.1f, Fields[field]);
        return box.Shrink(box.Width * 0.1f);
    }

    /// <summary>
    /// The coloured surface that Tile and State share: a gradient, a glow above the middle and a
    /// dark inner edge. The glow is set wider than half the box, so the clip has to keep it out of
    /// the cut corners.
    /// </summary>
    private static void Field(SKCanvas canvas, SKRect box, float cut, Ramp color)
    {
        using var shape = Facets.Cut(box, cut);
        canvas.Fill(shape, color.At(0.12f), color.At(-0.55f));
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        canvas.Spot(box.MidX, box.Top + box.Height * 0.40f, box.Width * 0.62f, color.Light.Fade(0.62f));
        canvas.Restore();
        canvas.InnerBlur(shape, color.Dark.Mix(SKColors.Black, 0.5f).Fade(0.85f), box.Width * 0.05f, box.Width * 0.02f);
    }

    private static SKRect Medal(SKCanvas canvas, SKRect box, string field)
    {
        var color = Fields[field];
        // Drawings are made in a field of 64 units with its middle at 32, 32. The gold disc of 30
        // lies under the coloured one of 24.5, which leaves a ring of 5.5.
        canvas.Icon(new Drawing(Pieces.Disc(Pieces.Gold, 32, 32, 30), Pieces.Disc(color, 32, 32, 24.5f)), box);
        return box.Shrink(box.Width * 0.205f);
    }

    /// <summary>White with a dark sign: the game multiplies it with green, yellow or red.</summary>
    private static SKRect Mark(SKCanvas canvas, SKRect box, string _)
    {
        // Stays close to white, because multiplying can only darken: F2 keeps about 95 % of the
        // dye, B9 about 73 %.
        var white = new Ramp("FFFFFF", "F2F2F2", "B9B9B9");
        canvas.Icon(new Drawing(Pieces.Star(white, 32, 32, 31, 0.92f, 8), Pieces.Disc(white, 32, 32, 23)), box);
        return box.Shrink(box.Width * 0.24f);
    }

    private static SKRect Option(SKCanvas canvas, SKRect box, string on)
    {
        // Just the exact word "on" means chosen; any other word, also an empty one, gives the
        // plain look.
        var (unit, chosen) = (box.Width / 72, on == "on");
        using var shape = Facets.Cut(box.Shrink(5 * unit), 8 * unit);
        // The glow goes first, so that the fill covers its inside and only the halo in the 5 units
        // of margin remains.
        if (chosen) canvas.Blur(shape, Style.Teal.Light.Fade(0.8f), 4 * unit);
        canvas.Fill(shape, chosen ? Style.Teal.Mid : Style.PanelTop, chosen ? Style.Teal.Dark : Style.PanelBottom);
        canvas.InnerBlur(shape, SKColors.Black.Fade(0.5f), 4 * unit);
        canvas.Rim(box.Shrink(5 * unit), 8 * unit, 2.4f * unit, chosen ? Style.Teal.Brighter(0.4f) : Style.Bronze.Darker(0.2f));
        return box.Shrink(14 * unit);
    }

    /// <summary>A painted card with rays, for the pictures beside a message.</summary>
    private static SKRect Card(SKCanvas canvas, SKRect box, string field)
    {
        // The corner grows with the card, 10 for a width of 120, while the inner blur of 8 and the
        // rim of 3 below keep their size.
        var cut = 10f * box.Width / 120;
        using var shape = Facets.Cut(box, cut);
        var color = Fields[field];
        canvas.Fill(shape, color.At(-0.15f), color.Dark);
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        canvas.Rays(box.MidX, box.MidY * 0.98f, box.Height, color.Light.Fade(0.16f));
        canvas.Spot(box.MidX, box.MidY, box.Height * 0.55f, color.Light.Fade(0.65f));
        // A shadow under the drawing: 0.42 of the width below the middle is the lower edge of the
        // returned square, whose side is 0.84 of the width.
        canvas.Spot(box.MidX, box.MidY + box.Width * 0.42f, box.Width * 0.40f, SKColors.Black.Fade(0.55f), 0.22f);
        canvas.Restore();
        canvas.InnerBlur(shape, SKColors.Black.Fade(0.5f), 8);
        canvas.Rim(box, cut, 3, Style.Bronze);
        return box.Middle(box.Width * 0.84f, box.Width * 0.84f);
    }

    /// <summary>Twelve wedges of light that leave one point.</summary>
    public static void Rays(this SKCanvas canvas, float x, float y, float reach, SKColor color, int count = 12)
    {
        for (var i = 0; i < count; i++)
        {
            // Angles count from straight up, as y takes minus the cosine. A wedge fills 0.44 of
            // its step: with 12 rays a step is 30 degrees, and the first wedge runs from -6.6 to
            // 6.6.
            float from = (i - 0.22f) * MathF.Tau / count, to = (i + 0.22f) * MathF.Tau / count;
            using var wedge = Facets.Polygon(new(x, y), new(x + MathF.Sin(from) * reach, y - MathF.Cos(from) * reach), new(x + MathF.Sin(to) * reach, y - MathF.Cos(to) * reach));
            // The colour is clear at the full reach, so the straight outer edge of the wedge can
            // hardly be seen.
            using var shader = SKShader.CreateRadialGradient(new(x, y), reach, [color, color.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsAntialias = true };
            canvas.DrawPath(wedge, paint);
        }
    }
}
