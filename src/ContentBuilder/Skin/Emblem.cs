/*
 * Draws the game's name and the signs made from its parts. Ring and Needle work from a middle and
 * a radius, so the same code serves the large emblem, the icon, the compass and the row of
 * needles. For the name, Draw takes its measures from the capital height of the title face, lays
 * down the letters from shadow to metal, and then sets the ring and its needle before them.
 * WidthAt repeats that layout without painting, to find the size that fits.
 */
using Ostrel.ContentBuilder.Letters;

namespace Ostrel.ContentBuilder.Skin;

/// <summary>The name of the game: its first letter is a bronze ring that holds a crystal spearhead.</summary>
static class Emblem
{
    /// <summary>
    /// The emblem is fitted to its width: letters grow in step with the font size, so one
    /// measurement at size 100 is enough. Were WidthAt(100) 400, a width of 380 would give size 95.
    /// </summary>
    public static readonly SkinPiece[] Pieces =
    [
        new("emblem", 380, 112, 0, (canvas, r) => Draw(canvas, r.Left, r.Top + 88, 100 * r.Width / WidthAt(100))),
        new("icon", 64, 64, 0, (canvas, r) => { Ring(canvas, new(r.MidX, r.MidY), 22); Needle(canvas, new(r.MidX, r.MidY), 20); }),
        new("compass", 64, 64, 0, (canvas, r) => Ring(canvas, new(r.MidX, r.MidY), 32)),
        new("compass-needle", 24, 80, 0, (canvas, r) => Needle(canvas, new(r.MidX, r.MidY), 32 * 0.8f)),
        new("needles", 600, 100, 0, (canvas, r) => Needles(canvas, r, lit: true)),
        new("needles-dull", 600, 100, 0, (canvas, r) => Needles(canvas, r, lit: false)),
    ];

    /// <summary>
    /// Set after Pieces, which works because the lambdas there read it only when they draw. Calling
    /// Draw while the table is built would find null.
    /// </summary>
    private static readonly SKTypeface Title = SKTypeface.FromData(SKData.CreateCopy(TypefaceFiles.All["title"]));

    private static void Draw(SKCanvas canvas, float left, float baseline, float size)
    {
        using var font = new SKFont(Title, size);
        var height = font.Metrics.CapHeight;
        // The ring is 1.32 capital heights across and centred on the letters, so it stands out by
        // 0.16 of that height above and below them.
        var radius = height * 0.66f;
        var middle = new SKPoint(left + radius, baseline - height / 2);
        using var letters = Letters(font, left + radius * 2 + size * 0.07f, baseline);

        canvas.Blur(letters, SKColor.Parse("060A12").Fade(0.85f), size * 0.1f, size * 0.05f);
        // The wider, darker line goes first. Each later layer covers the middle of the one before,
        // which leaves two thin outlines around the metal.
        canvas.Stroke(letters, SKColor.Parse("1A1420"), size * 0.13f, round: true);
        canvas.Stroke(letters, SKColor.Parse("7C4A22"), size * 0.055f, round: true);
        Metal(canvas, letters);
        Ring(canvas, middle, radius);
        Needle(canvas, middle, radius);
    }

    /// <summary>
    /// Gives the right edge of the name when its left edge is 0. The 1.32 is twice the 0.66 in
    /// Draw, and the gap of 0.07 is the same as there: change them together, or the name no longer
    /// fits its piece. Outlines and shadow are not counted.
    /// </summary>
    private static float WidthAt(float size)
    {
        using var font = new SKFont(Title, size);
        using var letters = Letters(font, font.Metrics.CapHeight * 1.32f + size * 0.07f, 0);
        return letters.Bounds.Right;
    }

    private static SKPath Letters(SKFont font, float x, float baseline)
    {
        using var builder = new SKPathBuilder();
        foreach (var letter in "STREL")
        {
            using var path = font.GetTextPath(letter.ToString(), new SKPoint(x, baseline));
            builder.AddPath(path, SKPathAddMode.Append);
            // Letters are measured one by one, so the face's kerning between pairs plays no part;
            // a fixed 3.5% of the size is added instead.
            x += font.MeasureText(letter.ToString()) + font.Size * 0.035f;
        }
        return builder.Detach();
    }

    /// <summary>Cast gold: the sky above the horizon, the ground below it, and a bright upper edge.</summary>
    private static void Metal(SKCanvas canvas, SKPath letters)
    {
        var bounds = letters.Bounds;
        SKColor[] colors = [SKColor.Parse("FFF6D2"), SKColor.Parse("FFD98A"), SKColor.Parse("F2B04A"), SKColor.Parse("C97A2C"), SKColor.Parse("F0B860")];
        // The horizon is the quick fall from 0.42 to the darkest tone at 0.6; below it the metal
        // brightens again.
        using var shader = SKShader.CreateLinearGradient(new(0, bounds.Top), new(0, bounds.Bottom), colors, [0, 0.42f, 0.53f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(letters, paint);

        // Cutting a slightly lowered copy out of the letters leaves a sliver along their upper
        // edges, which is filled with white. Save and Restore keep both clips from reaching the
        // ring that is drawn next.
        using var lower = letters.Translated(0, bounds.Height * 0.028f);
        canvas.Save();
        canvas.ClipPath(letters, SKClipOperation.Intersect, true);
        canvas.ClipPath(lower, SKClipOperation.Difference, true);
        canvas.Fill(letters, SKColors.White.Fade(0.75f));
        canvas.Restore();
    }

    /// <summary>
    /// Tells how far something has got: the game cuts the bright row off and the dull one shows. Each needle fills less than
    /// half of its tenth, so that a cut never hits one.
    /// </summary>
    private static void Needles(SKCanvas canvas, SKRect r, bool lit)
    {
        // At radius 34 the needle reaches 51.7 up and 45.6 down; the shift of 2 brings it to the
        // middle of a height of 100, from about 0.3 to 97.6.
        foreach (var place in r.Columns(10, 0)) Needle(canvas, new(place.MidX, r.MidY + 2), 34, lit);
    }

    private static void Ring(SKCanvas canvas, SKPoint middle, float radius)
    {
        const int sides = 16;
        SKPoint At(int side, float distance)
        {
            // Angles run clockwise from the top. The half step puts a flat side there, not a
            // corner.
            var angle = (side + 0.5f) * MathF.Tau / sides;
            return new(middle.X + MathF.Sin(angle) * distance, middle.Y - MathF.Cos(angle) * distance);
        }

        using var disc = Facets.Polygon([.. Enumerable.Range(0, sides).Select(side => At(side, radius))]);
        canvas.Blur(disc, SKColor.Parse("060A12").Fade(0.8f), radius * 0.2f, radius * 0.1f);
        canvas.Stroke(disc, SKColor.Parse("1A1420"), radius * 0.16f, round: true);
        canvas.Fill(disc, SKColor.Parse("16303F"), SKColor.Parse("0E1926"));
        canvas.Spot(middle.X, middle.Y, radius * 0.8f, Style.Teal.Light.Fade(0.6f));
        // Two bands of facets meet in a ridge: the outer one faces out, the inner one faces in.
        foreach (var (outer, inner, sign) in new[] { (1f, 0.85f, 1f), (0.85f, 0.7f, -1f) })
            for (var side = 0; side < sides; side++)
            {
                var angle = (side + 1) * MathF.Tau / sides;
                // Compares the middle of the facet with light from the upper left. The top facet
                // (side 15) gives 0.87 in the outer band and -0.87 in the inner one, so the two
                // take opposite ends of the ramp.
                var facing = sign * (MathF.Sin(angle) * -0.5f + MathF.Cos(angle) * 0.87f);
                using var facet = Facets.Polygon(At(side, radius * outer), At(side + 1, radius * outer), At(side + 1, radius * inner), At(side, radius * inner));
                var color = new Ramp("FFEBB0", "D08C3C", "6B3A1C").At(facing * 0.9f);
                canvas.Fill(facet, color);
                // A thin line in the facet's own colour closes the gaps that would show between
                // neighbours.
                canvas.Stroke(facet, color, 0.7f);
            }
    }

    private static void Needle(SKCanvas canvas, SKPoint middle, float radius, bool lit = true)
    {
        SKPoint At(float x, float y) => new(middle.X + x * radius, middle.Y + y * radius);
        // Shares of the radius, with y pointing down. The ridge lies inside the outline, and the
        // four triangles that meet in it cover the whole needle.
        SKPoint tip = At(0, -1.52f), right = At(0.34f, -0.12f), foot = At(0, 1.34f), left = At(-0.34f, -0.12f), ridge = At(0, -0.02f);
        using var whole = Facets.Polygon(tip, right, foot, left);
        if (lit) canvas.Blur(whole, Style.Teal.Light.Fade(0.7f), radius * 0.16f);
        canvas.Stroke(whole, SKColor.Parse("10202C"), radius * 0.14f, round: true);
        (SKPoint, SKPoint, string, string)[] facets =
            [(tip, left, "D6FFF4", "5B6A80"), (tip, right, "5FC9BE", "3C495C"), (left, foot, "3FA9A4", "334053"), (right, foot, "17606A", "202A39")];
        foreach (var (from, to, bright, dull) in facets)
        {
            using var facet = Facets.Polygon(from, to, ridge);
            var color = SKColor.Parse(lit ? bright : dull);
            canvas.Fill(facet, color);
            canvas.Stroke(facet, color, 0.6f);
        }
    }
}
