/*
 * Draws the single pictures that Stamps lays out on its sheet. Stamps moves, clips and scales the
 * canvas before each call, so the methods here draw in units of 0 to 64 with the middle at (32,
 * 32) and must keep to that square. Many use white and grey, to be tinted by an ink; Burst, Crack,
 * Paper and Glass bring colours of their own. Within a method the order of drawing matters, since
 * later shapes cover earlier ones. Irregular outlines take their variation from Dice.Roll, called
 * with numbers built from the loop index.
 */
using Ostrel.ContentBuilder.Sprites;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Effects;

/// <summary>Light, smoke, splinters and marks, each on a square of 64.</summary>
static class StampShapes
{
    /// <summary>
    /// An open line that winds outwards from near the middle. It is a Drawing and not a method
    /// because Stamps hands it to canvas.Icon, as it does with the icons of IconSet.
    /// </summary>
    public static readonly Drawing Swirl = new(Pieces.Rod(Pieces.Purple, "M34 33 C30 28 38 24 42 31 C46 41 34 48 26 43 C14 36 18 18 32 15 C48 12 58 26 56 40", 7));

    /// <summary>Strengths from the middle to the edge.</summary>
    public static void Fade(SKCanvas canvas, params float[] strengths)
    {
        // Without positions the strengths are spread evenly over the radius: five of them lie at
        // 0, 7.75, 15.5, 23.25 and 31. In the eight of "ring" the 1 is the sixth, so the ring is
        // brightest at 5/7 of 31, about 22 from the middle.
        using var shader = SKShader.CreateRadialGradient(new(32, 32), 31, [.. strengths.Select(strength => SKColors.White.Fade(strength))], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        // The circle has no smoothed edge, so the last strength should be 0; otherwise a hard,
        // stepped rim shows at 31.
        canvas.DrawCircle(32, 32, 31, paint);
    }

    public static void Bubble(SKCanvas canvas)
    {
        // The jump to 0.9 at three quarters of the radius makes the skin of the bubble; the inside
        // stays nearly clear.
        Fade(canvas, 0.12f, 0.14f, 0.25f, 0.9f, 0);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(230), IsAntialias = true };
        canvas.DrawCircle(24, 22, 5, paint);
    }

    /// <summary>Bright along the middle, soft to both sides. It fills its whole width, since ribbons join end to end.</summary>
    public static void Band(SKCanvas canvas)
    {
        // Seven strengths over 60 units lie 10 apart, with the full one at y = 32.
        SKColor[] across = [.. new[] { 0, 0.12f, 0.5f, 1, 0.5f, 0.12f, 0 }.Select(strength => SKColors.White.Fade(strength))];
        using var shader = SKShader.CreateLinearGradient(new(0, 2), new(0, 62), across, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        // Nothing changes along x, so the left and right ends match when joined. Above 2 and below
        // 62 the clamp repeats strength 0.
        canvas.DrawRect(0, 0, 64, 64, paint);
    }

    /// <summary>
    /// With shade 255 the right half is as white as the left, so no ridge shows; Shard's 150 makes
    /// one.
    /// </summary>
    public static void Spark(SKCanvas canvas) => Faceted(canvas, 255, (32, 2), (38, 26), (32, 62), (26, 26));
    public static void Shard(SKCanvas canvas) => Faceted(canvas, 150, (32, 2), (41, 22), (34, 62), (30, 62), (23, 22));

    /// <summary>A cut stone seen from the side: its left half in the light, the right half in the shade.</summary>
    private static void Faceted(SKCanvas canvas, byte shade, params (float X, float Y)[] corners)
    {
        using var all = Facets.Polygon([.. corners.Select(corner => new SKPoint(corner.X, corner.Y))]);
        canvas.Fill(all, SKColors.White);
        canvas.Save();
        // The ridge is fixed at x = 32, so the corners have to be laid out around that line. Save
        // and Restore keep this clip from cutting whatever is drawn next.
        canvas.ClipRect(new SKRect(32, 0, 64, 64));
        canvas.Fill(all, new SKColor(shade, shade, shade));
        canvas.Restore();
    }

    public static void Glint(SKCanvas canvas)
    {
        canvas.Spot(32, 32, 16, SKColors.White.Fade(0.7f));
        // The control points lie close to the middle and pull the sides inwards, which leaves four
        // thin arms.
        using var star = SKPath.ParseSvgPathData("M32 1 C33 26 38 31 63 32 C38 33 33 38 32 63 C31 38 26 33 1 32 C26 31 31 26 32 1 Z");
        canvas.Fill(star, SKColors.White);
    }

    /// <summary>The jagged star of a blow, in its own colours.</summary>
    public static void Burst(SKCanvas canvas)
    {
        // From large to small: each star covers the middle of the one before and leaves its rim
        // visible. In the other order only the dark one would remain.
        foreach (var (size, colour) in new[] { (1f, "8E2A14"), (0.93f, "FF6A1F"), (0.68f, "FFC23D"), (0.42f, "FFFBE8") })
        {
            using var star = Facets.Polygon([.. Enumerable.Range(0, 26).Select(i =>
            {
                // Even corners are tips, odd ones notches at 12. A roll of 0.5 puts a tip at 24,
                // or about 16.3 at size 0.68. The rolls depend on i and not on size.
                var far = (i % 2 == 0 ? 17 + 14 * Dice.Roll(i * 3 + 1) : 12) * size;
                // Corners are about 0.24 radians apart. A roll of 0 turns one back by 0.06, a
                // quarter of that, so neighbours don't change places.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26 + (Dice.Roll(i + 40) - 0.5f) * 0.12f);
                return new SKPoint(32 + cos * far, 32 + sin * far);
            })]);
            canvas.Fill(star, SKColor.Parse(colour));
        }
    }

    public static void Flake(SKCanvas canvas)
    {
        SKPoint[] rim = [new(20, 6), new(46, 4), new(60, 26), new(52, 54), new(24, 60), new(5, 36)];
        // One tone for each side of the rim, so both arrays need the same length.
        byte[] tones = [255, 215, 150, 110, 165, 235];
        using var all = Facets.Polygon(rim);
        // Drawn before the sides, which then cover the inner half of this line and leave a dark
        // border outside.
        canvas.Stroke(all, new SKColor(40, 42, 54), 3, round: true);
        for (var i = 0; i < rim.Length; i++)
        {
            // Each side is a triangle from two neighbouring corners to a shared ridge point, a
            // little off the middle. The remainder closes the fan: side 5 runs from corner 5 back
            // to corner 0.
            using var side = Facets.Polygon(rim[i], rim[(i + 1) % rim.Length], new(30, 28));
            canvas.Fill(side, new SKColor(tones[i], tones[i], tones[i]));
        }
    }

    /// <summary>A painted cloud: three tones, lit from the upper left.</summary>
    public static void Puff(SKCanvas canvas)
    {
        (float X, float Y, float Radius)[] heaps = [(24, 26, 14), (40, 24, 12), (46, 38, 12), (32, 42, 15), (18, 38, 11)];
        // A whole layer is finished before the next, so the heaps melt into one cloud; with the
        // loops swapped each heap would be a ball of its own. In the last layer the first heap
        // moves to (20.6, 22.6) and shrinks from 14 to 9. "less" has to stay below the smallest
        // radius, 11.
        foreach (var (shift, tone, less) in new[] { (0f, (byte)150, 0f), (-1.6f, (byte)205, 2.2f), (-3.4f, (byte)250, 5f) })
            foreach (var (x, y, radius) in heaps)
            {
                // The blur grows with each layer, from 0.55 to about 1.4: the outline stays crisp
                // while the lights run softly into the darker tone.
                using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.55f * (1 + less * 0.3f));
                using var paint = new SKPaint { Color = new SKColor(tone, tone, tone), IsAntialias = true, MaskFilter = soft };
                canvas.DrawCircle(x + shift, y + shift, radius - less, paint);
            }
    }

    public static void Flame(SKCanvas canvas) =>
        Tongue(canvas, "M32 3 C36 16 52 26 52 43 C52 55 43 61 32 61 C21 61 12 55 12 43 C12 33 18 30 20 20 C25 23 27 27 27 31 C31 25 33 14 32 3 Z");
    public static void Drop(SKCanvas canvas) => Tongue(canvas, "M32 4 C37 20 51 30 51 44 C51 55 42 61 32 61 C22 61 13 55 13 44 C13 30 27 20 32 4 Z");

    /// <summary>Darker toward its rim, with a white heart.</summary>
    private static void Tongue(SKCanvas canvas, string outline)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        // The heart lies low, in the wide part of the outline. The tips of Flame and Drop are over
        // 40 away, beyond the radius of 34, so the clamp keeps them at the darkest grey.
        using var shader = SKShader.CreateRadialGradient(new(31, 45), 34, [SKColors.White, new SKColor(235, 235, 235), new SKColor(150, 150, 150)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A ring with marks, for the ground under those who use their skill.</summary>
    public static void Circle(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2);
        using var mist = new SKPaint { Color = SKColors.White.Fade(0.4f), IsStroke = true, StrokeWidth = 5, IsAntialias = true, MaskFilter = soft };
        using var wide = new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = 2.2f, IsAntialias = true };
        using var thin = new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = 0.9f, IsAntialias = true };
        // The blurred ring comes first and shows as a glow on both sides of the sharp one above
        // it.
        canvas.DrawCircle(32, 32, 27, mist);
        canvas.DrawCircle(32, 32, 28, wide);
        canvas.DrawCircle(32, 32, 21, thin);
        // Made once at the top of the ring; the loop turns the canvas instead of working out new
        // corners.
        using var mark = Facets.Diamond(32, 7.5f, 3.4f);
        for (var i = 0; i < 12; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 30, 32, 32);
            // Marks 0, 3, 6 and 9 are diamonds, a quarter turn apart. The other eight are strokes
            // from 26.5 to 22 from the middle, between the rings at 28 and 21.
            if (i % 3 == 0) canvas.Fill(mark, SKColors.White);
            else canvas.DrawLine(32, 5.5f, 32, 10, thin);
            canvas.Restore();
        }
    }

    public static void Crack(SKCanvas canvas)
    {
        canvas.Spot(32, 32, 24, new SKColor(20, 16, 22).Fade(0.55f));
        for (var i = 0; i < 9; i++)
        {
            // Nine steps of 0.7 radians come to 6.3, about one full turn, so the cracks spread all
            // round. With rolls of 0.5 a crack is 24 long and has no bend.
            float turn = i * 0.7f + Dice.Roll(i) * 0.4f, length = 18 + 12 * Dice.Roll(i + 50), bend = (Dice.Roll(i + 90) - 0.5f) * 0.7f;
            // A point by distance from the middle and by angle, in radians, away from the crack's
            // own direction.
            SKPoint At(float far, float aside) => new(32 + MathF.Cos(turn + aside) * far, 32 + MathF.Sin(turn + aside) * far);
            // A sliver with a broad root, a narrow waist and a pointed end. At half of a length of
            // 24 the waist is 0.15 radians wide, about 1.8 units. The tip takes just 0.4 of the
            // bend, which gives the crack its kink.
            using var path = Facets.Polygon(At(2, -1), At(length * 0.5f, bend - 0.06f), At(length, bend * 0.4f), At(length * 0.5f, bend + 0.09f), At(2, 1));
            canvas.Fill(path, new SKColor(22, 17, 24).Fade(0.85f));
        }
    }

    public static void Splash(SKCanvas canvas)
    {
        // Body, arms and drops share this shader, which is fixed to the canvas, so the light falls
        // across the splash as a whole and not on each drop anew.
        using var shader = SKShader.CreateRadialGradient(new(28, 28), 32, [SKColors.White, new SKColor(170, 170, 170)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(32, 32, 13, paint);
        for (var i = 0; i < 13; i++)
        {
            float far = 15 + 11 * Dice.Roll(i + 7), size = 2 + 3.4f * Dice.Roll(i + 70);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 13);
            using var arm = new SKPaint { Shader = shader, IsStroke = true, StrokeWidth = size * 1.3f, StrokeCap = SKStrokeCap.Round, IsAntialias = true };
            // With rolls of 0.5 the arm ends at 14.35, outside the body's 13, and its round cap
            // reaches about 16.8, where the drop at 20.5 with radius 3.7 begins.
            canvas.DrawLine(32, 32, 32 + cos * far * 0.7f, 32 + sin * far * 0.7f, arm);
            canvas.DrawCircle(32 + cos * far, 32 + sin * far, size, paint);
        }
    }

    /// <summary>A form to fill in, endless: written lines between two edges, and a red seal.</summary>
    public static void Paper(SKCanvas canvas)
    {
        using var edge = new SKPaint { Color = SKColor.Parse("6E5233") };
        canvas.DrawRect(0, 8, 64, 48, edge);
        using var sheet = SKShader.CreateLinearGradient(new(0, 10), new(0, 54), [SKColor.Parse("FFF7E2"), SKColor.Parse("F0DDB4")], SKShaderTileMode.Clamp);
        using var paper = new SKPaint { Shader = sheet };
        // Leaves 2.5 units of the brown edge above and below. Both rectangles run from 0 to 64
        // with no edge at the sides, so that pieces can join end to end.
        canvas.DrawRect(0, 10.5f, 64, 43, paper);
        // The three middle lines stop at 38 or before, which leaves room for the seal that starts
        // at 41.
        foreach (var (y, to) in new[] { (19f, 60f), (26f, 36f), (33f, 38f), (40f, 34f), (47f, 60f) }) canvas.Line(4, y, to, y, SKColor.Parse("6B5A55"), 2);
        canvas.Icon(IconSet.All["no"], new SKRect(41, 24, 59, 42));
    }

    /// <summary>
    /// Its flat top, from 25 to 39 at y = 26, meets the neck drawn in Glass. Liquid has an outline
    /// of its own that ends at 59, inside this one's 61, so a new belly needs a new liquid.
    /// </summary>
    private const string Belly = "M25 26 C12 32 8 40 10 48 C12 58 22 61 32 61 C42 61 52 58 54 48 C56 40 52 32 39 26 Z";

    /// <summary>What a flask holds. It lies behind the glass.</summary>
    public static void Liquid(SKCanvas canvas)
    {
        using var path = SKPath.ParseSvgPathData("M14 37 C24 33 40 41 50 37 C54 46 52 58 32 59 C12 58 10 46 14 37 Z");
        canvas.Fill(path, SKColors.White, new SKColor(190, 190, 190));
    }

    public static void Glass(SKCanvas canvas)
    {
        using var belly = SKPath.ParseSvgPathData(Belly);
        using var neck = SKPath.ParseSvgPathData("M25 27 L25 12 L39 12 L39 27 Z");
        using var cork = SKPath.ParseSvgPathData("M26 4 L38 4 L37 13 L27 13 Z");
        // Thin enough for the liquid behind to show through. The cork is left out here because it
        // gets a solid colour below.
        foreach (var part in new[] { belly, neck }) canvas.Fill(part, new SKColor(220, 240, 255).Fade(0.42f));
        foreach (var part in new[] { belly, neck, cork }) canvas.Stroke(part, new SKColor(28, 27, 51), 3.4f, round: true);
        // Filled after its outline, so the colour covers the inner half of that line; belly and
        // neck keep theirs at full width.
        canvas.Fill(cork, SKColor.Parse("C08A50"));
        canvas.Spot(21, 42, 6, SKColors.White.Fade(0.9f), 1.6f);
    }
}
