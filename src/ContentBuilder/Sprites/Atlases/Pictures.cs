/*
 * Paints the sprites that are surfaces, frames, lines and lights, each by a function that All
 * holds under the sprite's name. A caller looks up the name and passes a canvas and the box to
 * fill. Entries that differ only in colour, direction or state share one painter through a small
 * lambda, and the static constructor adds one entry for each clan background. The painters work
 * from back to front, and glows or rays that would leave their shape stand between Save with a
 * clip and Restore.
 */
using Ostrel.ContentBuilder.Skin;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Grounds, frames and lights: sprites that are not icons.</summary>
static class Pictures
{
    public static readonly Dictionary<string, Action<SKCanvas, SKRect>> All = new()
    {
        ["inventory niche"] = Niche, ["recipe ground"] = Recipe, ["fight ground"] = Fight, ["parchment tile"] = Parchment,
        ["tab on"] = (canvas, box) => Tab(canvas, box, true), ["tab off"] = (canvas, box) => Tab(canvas, box, false),
        ["portrait border"] = FaceBorder,
        ["good frame"] = (canvas, box) => StateFrame(canvas, box, Style.Leaf, 1),
        ["bad frame"] = (canvas, box) => StateFrame(canvas, box, Style.Crimson, -1),
        ["plain frame"] = (canvas, box) => StateFrame(canvas, box, Style.Steel, 0),
        ["line down"] = (canvas, box) => TreeLine(canvas, box, 0.5f, 0, 0.5f, 1),
        ["line rising"] = (canvas, box) => TreeLine(canvas, box, 0, 1, 1, 0),
        ["line falling"] = (canvas, box) => TreeLine(canvas, box, 0, 0, 1, 1),
        ["sale flag"] = static (canvas, box) => Flag(canvas, box, Style.Crimson), ["best seller"] = static (canvas, box) => Flag(canvas, box, Style.Teal),
        ["evening sky"] = Sky,
        ["evening hills"] = (canvas, box) => Hills(canvas, box, "5B6F86", 0.45f, 2),
        ["evening meadow"] = (canvas, box) => Hills(canvas, box, "34504A", 0.62f, 5),
        ["rays"] = (canvas, box) => canvas.Rays(box.MidX, box.MidY, box.Width / 2, Style.Gold.Fade(0.85f), 16),
        ["light spot"] = (canvas, box) => canvas.Spot(box.MidX, box.MidY, box.Width / 2, Style.Sunlight),
    };

    /// <summary>
    /// Runs after the initialiser of All, so the table is there to be added to. The names count
    /// from 0 in the order of ClanBacks.Paths: a path put in between renames those after it.
    /// </summary>
    static Pictures()
    {
        for (var i = 0; i < ClanBacks.Paths.Length; i++)
        {
            // A fresh variable in each round: the lambda runs later, and if it read i itself, it
            // would find the value after the last round.
            var path = ClanBacks.Paths[i];
            All[$"clan back {i}"] = (canvas, box) => ClanBacks.Paint(canvas, box, path);
        }
    }

    /// <summary>The stone niche in which the hero stands between the slots.</summary>
    private static void Niche(SKCanvas canvas, SKRect box)
    {
        using var whole = Facets.Cut(box, Style.CutPanel);
        canvas.Fill(whole, Style.PanelTop, Style.PanelBottom);
        canvas.Grain(whole, 0.16f);
        var inner = box.Shrink(box.Width * 0.10f, box.Height * 0.05f);
        // The arch is drawn in a field of 100 x 100 and then stretched over the inner box: its top
        // at 50, 0 lands on the middle of the upper edge, its feet on the lower corners.
        using var arch = SKPath.ParseSvgPathData("M0 100 V40 C0 13 30 3 50 0 C70 3 100 13 100 40 V100 Z");
        arch.Transform(SKMatrix.CreateScaleTranslation(inner.Width / 100, inner.Height / 100, inner.Left, inner.Top));
        // Three lines on the same path, each narrower than the one before, so that the wider ones
        // stay visible as edges. The wall covers their inner halves afterwards.
        canvas.Stroke(arch, Style.Night, 12);
        canvas.Stroke(arch, Style.Bronze.Mid, 5);
        canvas.Stroke(arch, Style.Bronze.Light.Fade(0.7f), 1.4f);
        canvas.Save();
        canvas.ClipPath(arch, SKClipOperation.Intersect, true);
        Masonry(canvas, inner);
        // The first light only tints the stones, the second lies on them as a warm haze. The floor
        // comes after both, so they do not brighten it.
        canvas.Spot(box.MidX, box.Top + box.Height * 0.40f, box.Width * 0.50f, SKColor.Parse("FFD9A0").Fade(0.62f), 1.25f, SKBlendMode.SoftLight);
        canvas.Spot(box.MidX, box.Top + box.Height * 0.40f, box.Width * 0.40f, SKColor.Parse("F6DCA8").Fade(0.30f), 1.3f);
        Floor(canvas, inner);
        canvas.Restore();
        // After Restore and over everything inside the arch, so wall and floor sink into the same
        // shadow.
        canvas.InnerBlur(arch, SKColors.Black.Fade(0.7f), 14, 4);
        canvas.Rim(box, Style.CutPanel, 2, Style.Bronze.Darker(0.3f));
        foreach (var x in new[] { inner.Left + 10, inner.Right - 10 }) canvas.Stone(x, inner.Top + 12, 9, Style.Bronze);
        canvas.Stone(inner.MidX, inner.Top, 8, Style.Teal);
    }

    /// <summary>Courses of hewn stone, each block a little different, lit from above.</summary>
    private static void Masonry(SKCanvas canvas, SKRect area)
    {
        // A fixed seed gives the same wall on each run. One more or one fewer call to the dice
        // changes the blocks that follow.
        var dice = new Random(5);
        // This dark ground shows between the blocks as the joints.
        canvas.DrawRect(area, new SKPaint { Color = SKColor.Parse("182130") });
        var height = area.Height / 13;
        for (var row = 0; row < 13; row++)
        {
            // Each course starts 10 to 59 pixels outside the area, so that the upright joints do
            // not stand in one line. The clip in Niche cuts off what sticks out on both sides.
            var x = area.Left - dice.Next(10, 60);
            while (x < area.Right)
            {
                var block = Layout.Box(x, area.Top + row * height, dice.Next(48, 82), height).Shrink(1.3f);
                using var shape = Facets.Cut(block, 3);
                // Lower courses are darker: the share of the dark tone is 0 to 0.7 in the first
                // row and 0.264 to 0.964 in the last, so it never passes 1.
                var tone = SKColor.Parse("4A5E70").Mix(SKColor.Parse("2C3A4C"), dice.NextSingle() * 0.7f + row * 0.022f);
                canvas.Fill(shape, tone.Mix(SKColors.White, 0.07f), tone);
                canvas.Line(block.Left + 3, block.Top + 0.8f, block.Right - 3, block.Top + 0.8f, SKColors.White.Fade(0.14f));
                // Goes on from the block's shrunken edge, which leaves the joint. A block is at
                // least 48 wide before shrinking, so x always grows and the loop ends.
                x = block.Right + 2.6f;
            }
        }
    }

    /// <summary>A round stone to stand on, with a lit edge.</summary>
    private static void Floor(SKCanvas canvas, SKRect inner)
    {
        // The third value is half the width of the stone, as Oval takes half measures: the stone
        // covers 84 % of the niche.
        var (x, y, wide) = (inner.MidX, inner.Bottom - inner.Width * 0.16f, inner.Width * 0.42f);
        // The same oval 12 lower; what the top leaves uncovered looks like the thickness of the
        // stone.
        using var side = Oval(x, y + 12, wide, wide * 0.26f);
        using var top = Oval(x, y, wide, wide * 0.26f);
        // The floor begins a little above the stone's middle and ends at the lower edge. With an
        // inner width of 200, y is 32 above the bottom, wide is 84, and the floor is about 42
        // high.
        canvas.DrawRect(inner.Left, y - wide * 0.12f, inner.Width, inner.Bottom - y + wide * 0.12f, new SKPaint { Color = SKColor.Parse("1C2533") });
        canvas.Line(inner.Left, y - wide * 0.12f, inner.Right, y - wide * 0.12f, SKColor.Parse("0C1119"), 3);
        canvas.Blur(side, SKColors.Black.Fade(0.6f), 10, 8);
        canvas.Fill(side, SKColor.Parse("3A4556"), SKColor.Parse("1B2230"));
        canvas.Fill(top, SKColor.Parse("8C97A2"), SKColor.Parse("5B6675"));
        canvas.Stroke(top, SKColor.Parse("C9CDC8").Fade(0.6f), 1.5f);
        using var ring = Oval(x, y, wide * 0.78f, wide * 0.2f);
        canvas.Stroke(ring, Style.Bronze.Mid.Fade(0.8f), 2);
    }

    /// <summary>
    /// Width and height are measured from the middle to the edge, so the oval is twice as large.
    /// The caller has to dispose of the path.
    /// </summary>
    private static SKPath Oval(float x, float y, float width, float height)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(new SKRect(x - width, y - height, x + width, y + height), SKPathDirection.Clockwise);
        return builder.Detach();
    }

    private static void Recipe(SKCanvas canvas, SKRect box)
    {
        Surfaces.Paper(canvas, box.Shrink(4));
        var ink = Style.PaperEdge.Fade(0.16f);
        // The signs are sized by the height but spaced by the width, so this needs a wide box: at
        // 300 x 100 they are 94, 74 and 74 large and their middles 102 apart.
        canvas.Stamp(IconSet.All["gear"], box.Middle(box.Height * 0.94f, box.Height * 0.94f).Move(-box.Width * 0.34f, 0), ink);
        canvas.Stamp(IconSet.All["anvil"], box.Middle(box.Height * 0.74f, box.Height * 0.74f), ink);
        canvas.Stamp(IconSet.All["potion"], box.Middle(box.Height * 0.74f, box.Height * 0.74f).Move(box.Width * 0.34f, 0), ink);
    }

    private static void Fight(SKCanvas canvas, SKRect box)
    {
        using var shape = Facets.Cut(box, Style.CutPanel);
        canvas.Fill(shape, SKColor.Parse("5B3A3A"), SKColor.Parse("1C1822"));
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        // The rays reach 0.7 of the width from the middle, past the sides, so they need the clip.
        canvas.Rays(box.MidX, box.MidY, box.Width * 0.7f, SKColor.Parse("F0A860").Fade(0.22f), 18);
        canvas.Spot(box.MidX, box.MidY, box.Width * 0.5f, SKColor.Parse("F0A860").Fade(0.45f), 0.7f);
        canvas.Restore();
        // Stamped before the grain and the inner shadow, so that both also lie over the daggers
        // and they look like part of the ground.
        canvas.Stamp(IconSet.All["crossed daggers"], box.Middle(box.Height * 0.86f, box.Height * 0.86f), SKColor.Parse("1A1018").Fade(0.36f));
        canvas.Grain(shape, 0.12f);
        canvas.InnerBlur(shape, SKColors.Black.Fade(0.7f), 18);
        canvas.Rim(box, Style.CutPanel, 2, Style.Bronze.Darker(0.2f));
    }

    /// <summary>Repeats without a seam: the noise is told the size of the tile.</summary>
    private static void Parchment(SKCanvas canvas, SKRect box)
    {
        canvas.DrawRect(box, new SKPaint { Color = Style.PaperTop.Mix(Style.PaperBottom, 0.45f) });
        // Two layers: large soft patches about 64 pixels across, then finer and weaker ones of
        // about 11. The higher frequency downwards makes them wider than high.
        foreach (var (frequency, strength) in new[] { (0.0156f, 0.30f), (0.09f, 0.14f) })
        {
            // The size is cut to whole pixels, so the box needs whole measures for the pattern to
            // meet at its edges.
            using var noise = SKShader.CreatePerlinNoiseFractalNoise(frequency, frequency * 1.5f, 4, 3, new SKSizeI((int)box.Width, (int)box.Height));
            // Every channel is made from red alone, which gives grey, as 2.2 times the value minus
            // 0.6. So 0.5 stays 0.5, while anything below about 0.27 turns black and above 0.73
            // white. The last row sets the opacity to the strength, whatever the noise holds
            // there.
            using var grey = SKColorFilter.CreateColorMatrix([2.2f, 0, 0, 0, -0.6f, 2.2f, 0, 0, 0, -0.6f, 2.2f, 0, 0, 0, -0.6f, 0, 0, 0, 0, strength]);
            using var paint = new SKPaint { Shader = noise, ColorFilter = grey, BlendMode = SKBlendMode.Overlay };
            canvas.DrawRect(box, paint);
        }
    }

    /// <summary>Tabs stand on the lower edge; only the chosen one is open to the panel below.</summary>
    private static void Tab(SKCanvas canvas, SKRect box, bool on)
    {
        // The shape runs 14 below the box, and the clip cuts that part off with its lower rim and
        // corners. The chosen tab starts 4 higher than the others and its colour runs towards
        // PanelTop, so that it joins the panel.
        var r = new SKRect(box.Left + 2, box.Top + (on ? 2 : 6), box.Right - 2, box.Bottom + 14);
        using var shape = Facets.Cut(r, Style.CutButton);
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Fill(shape, on ? Style.Slate.At(0.25f) : Style.Slate.At(-0.45f), on ? Style.PanelTop : Style.Slate.At(-0.8f));
        if (on) canvas.Spot(r.MidX, r.Top, r.Width * 0.5f, Style.Gold.Fade(0.30f), 0.5f);
        canvas.Rim(r, Style.CutButton, on ? 2.4f : 1.4f, on ? Style.Bronze : Style.Bronze.Darker(0.45f));
        canvas.Restore();
    }

    private static void FaceBorder(SKCanvas canvas, SKRect box)
    {
        var cut = box.Width * 0.12f;
        // A wide dark rim under a narrower bronze one gives the border dark edges. Three equal
        // tones make it an even colour. Nothing fills the middle, so what lies below shows
        // through.
        canvas.Rim(box.Shrink(1), cut, box.Width * 0.085f, new Ramp(Style.Night, Style.Night, Style.Night));
        canvas.Rim(box.Shrink(2), cut - 0.6f, box.Width * 0.055f, Style.Bronze.Brighter(0.15f));
        foreach (var (x, y) in new[] { (box.MidX, box.Top + 4.5f), (box.MidX, box.Bottom - 4.5f) }) canvas.Stone(x, y, box.Width * 0.055f, Style.Amber);
    }

    /// <summary>Good and bad differ by the arrow as well as by the colour.</summary>
    private static void StateFrame(SKCanvas canvas, SKRect box, Ramp color, int arrow)
    {
        // The sign of the arrow is its direction: 1 points up, -1 down, 0 leaves it out.
        var cut = box.Width * 0.12f;
        canvas.Rim(box, cut, box.Width * 0.10f, new Ramp(Style.Night, Style.Night, Style.Night));
        canvas.Rim(box.Shrink(box.Width * 0.015f), cut, box.Width * 0.065f, color);
        if (arrow == 0) return;
        var (x, y, size) = (box.Right - box.Width * 0.18f, box.Bottom - box.Width * 0.17f, box.Width * 0.16f);
        // As y grows downwards, a positive arrow has its base below and its tip above. In a frame
        // 100 wide the size is 16: base 12 below y, tip 13.6 above. With -1 both change sides.
        using var triangle = Facets.Polygon(new(x - size, y + size * 0.75f * arrow), new(x + size, y + size * 0.75f * arrow), new(x, y - size * 0.85f * arrow));
        canvas.Stroke(triangle, Style.Night, box.Width * 0.08f, round: true);
        canvas.Fill(triangle, color.Light, color.Mid);
    }

    /// <summary>A bronze chain between two skills.</summary>
    private static void TreeLine(SKCanvas canvas, SKRect box, float x0, float y0, float x1, float y1)
    {
        // The ends come as shares of the box: 0, 1 to 1, 0 runs from the lower left to the upper
        // right corner. They lie right on the edge, so that lines in adjoining boxes can meet.
        SKPoint from = new(box.Left + x0 * box.Width, box.Top + y0 * box.Height), to = new(box.Left + x1 * box.Width, box.Top + y1 * box.Height);
        canvas.Line(from.X, from.Y, to.X, to.Y, Style.Night, 8);
        canvas.Line(from.X, from.Y, to.X, to.Y, Style.Bronze.Mid, 4.5f);
        // Moved a little up and left, so that the chain seems lit from there.
        canvas.Line(from.X - 0.8f, from.Y - 0.8f, to.X - 0.8f, to.Y - 0.8f, Style.Bronze.Light.Fade(0.8f), 1.4f);
        canvas.Stone((from.X + to.X) / 2, (from.Y + to.Y) / 2, 7, Style.Amber);
    }

    private static void Flag(SKCanvas canvas, SKRect box, Ramp cloth)
    {
        // The margin leaves room for the outline, of which 2.5 stands outside the cloth.
        var r = box.Shrink(3);
        // The middle of the right edge is pulled in by 0.4 of the height: a flag 40 high gets a
        // notch 16 deep.
        using var flag = Facets.Polygon(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right - r.Height * 0.4f, r.MidY), new(r.Right, r.Bottom), new(r.Left, r.Bottom));
        canvas.Stroke(flag, SKColor.Parse("171722"), 5, round: true);
        canvas.Fill(flag, cloth.At(0.35f), cloth.At(-0.35f));
        canvas.Save();
        canvas.ClipPath(flag, SKClipOperation.Intersect, true);
        // Both gold lines span the whole box; the clip ends them at the notch.
        canvas.Line(box.Left, box.Top + 7, box.Right, box.Top + 7, Style.Gold, 1.8f);
        canvas.Line(box.Left, box.Bottom - 7, box.Right, box.Bottom - 7, Style.Gold, 1.8f);
        canvas.Restore();
    }

    private static void Sky(SKCanvas canvas, SKRect box)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom),
            [SKColor.Parse("35507A"), SKColor.Parse("C98E86"), SKColor.Parse("F6D9A4")], [0, 0.62f, 1], SKShaderTileMode.Clamp);
        // Dithering keeps the slow change of colour from showing as bands.
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(box, paint);
        canvas.Spot(box.MidX, box.Bottom, box.Width * 0.5f, SKColor.Parse("FFF0C4").Fade(0.8f), 0.7f);
        canvas.Rays(box.MidX, box.Bottom, box.Width * 0.7f, SKColor.Parse("FFE9B8").Fade(0.25f), 26);
    }

    private static void Hills(SKCanvas canvas, SKRect box, string color, float height, int waves)
    {
        // Gives the ridge as a share of the height from the top, so a larger value is a lower
        // hill. It stays within 0.15 of the given height: 0.62 gives 0.47 to 0.77. The number of
        // waves also shifts both curves, so that two rows of hills do not run alike; 2 makes about
        // one swell across the box, 5 about two and a half.
        float Ridge(int i) => height + 0.12f * MathF.Sin(i * 0.08f * waves + waves) + 0.03f * MathF.Sin(i * 0.33f + waves * 3);
        // There are 41 points for 40 steps, so that the ridge reaches both edges. The two lower
        // corners then close the shape.
        var points = Enumerable.Range(0, 41).Select(i => new SKPoint(box.Left + box.Width * i / 40, box.Top + box.Height * Ridge(i)));
        using var hill = Facets.Polygon([.. points, new(box.Right, box.Bottom), new(box.Left, box.Bottom)]);
        var tone = SKColor.Parse(color);
        canvas.Fill(hill, tone.Mix(SKColor.Parse("F0C8A0"), 0.28f), tone);
    }
}
