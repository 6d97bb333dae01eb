/*
 * Models the gifts as shapes, looked up by name in All and built when their function is called.
 * They stand upright around the y axis, with the foot near height 0 and the front towards positive
 * z. Most of the work is stacking drums, blocks and balls that reach a little into each other, so
 * that no gaps show; the crystal, the cloth and the horseshoe are swept from sections or points.
 */
using Ostrel.ContentBuilder.Figures;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>What comes out of a chest, each about as tall as a hand and standing on its own foot. The names are those of the table of chest things.</summary>
static class Gifts
{
    private static readonly Paint Gold = Paint.Of("#E0AA3E", Figures.Surface.Metal), Cork = Paint.Of("#A87B4C"), Paper = Paint.Of("#F0E2BE"),
        Red = Paint.Of("#B83A34"), String = Paint.Of("#D9C79B");

    /// <summary>
    /// The keys serve twice: the table of chest things is checked against them, and the baked
    /// figures are named after them. The values are functions because the building steps add to a
    /// shape, so each call needs a new one.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Shape>> All = new Dictionary<string, Func<Shape>>
    {
        ["potion1"] = static () => Potion("#D8433C"), ["potion2"] = static () => Potion("#6CB04A"),
        ["jam1"] = Jam, ["crystal1"] = Crystal, ["scroll1"] = Scroll, ["book1"] = Book, ["horseshoe1"] = Horseshoe,
    };

    /// <summary>A round flask with a golden collar.</summary>
    private static Shape Potion(string liquid)
    {
        var glass = Paint.Of(liquid, Figures.Surface.Eye);
        // Heights in a drum count from its own foot. The glass ends at 0.29, inside the lip that
        // begins at 0.285, and the cork begins at 0.30, below the lip's upper edge at 0.315.
        return new Shape(Detail.Near)
            .Drum(default, 20, glass, (0.05f, 0), (0.10f, 0.015f), (0.135f, 0.07f), (0.142f, 0.12f), (0.125f, 0.18f), (0.08f, 0.225f), (0.045f, 0.245f), (0.042f, 0.29f))
            .Drum(new(0, 0.235f, 0), 16, Gold, (0.05f, 0), (0.062f, 0.008f), (0.062f, 0.024f), (0.05f, 0.032f))
            .Drum(new(0, 0.285f, 0), 16, Paint.Of("#F2C9B0", Figures.Surface.Eye), (0.046f, 0), (0.058f, 0.01f), (0.058f, 0.022f), (0.046f, 0.03f))
            .Drum(new(0, 0.30f, 0), 12, Cork, (0.036f, 0), (0.042f, 0.05f), (0.036f, 0.06f))
            .Block(new(0, 0.115f, 0.137f), new(0.13f, 0.085f, 0.012f), Paper, 0.004f, new(-4, 0, 0))
            .Ball(new(0, 0.115f, 0.146f), new(0.026f, 0, 0), new(0, 0.026f, 0), new(0, 0, 0.006f), Red, 8, 4);
    }

    /// <summary>Plum jam under a checked cloth.</summary>
    private static Shape Jam()
    {
        var shape = new Shape(Detail.Near)
            .Drum(default, 20, Paint.Of("#7A2B62", Figures.Surface.Eye), (0.10f, 0), (0.128f, 0.015f), (0.135f, 0.10f), (0.128f, 0.19f), (0.105f, 0.215f), (0.10f, 0.23f))
            .Block(new(0, 0.105f, 0.128f), new(0.15f, 0.10f, 0.014f), Paper, 0.004f)
            .Ball(new(0, 0.105f, 0.138f), new(0.03f, 0, 0), new(0, 0.034f, 0), new(0, 0, 0.008f), Paint.Of("#6A3A86"), 10, 6)
            .Drum(new(0, 0.222f, 0), 20, String, (0.108f, 0), (0.116f, 0.006f), (0.116f, 0.014f), (0.108f, 0.02f));
        // Seven rows by sixteen columns, coloured by whether their sum is even: halfway along and
        // a quarter round is 3 + 4, so paper. The number of columns must stay even, or two equal
        // checks would meet where the circle closes.
        Paint Checked(float along, float angle) => ((int)(along * 7) + (int)(angle / MathF.Tau * 16)) % 2 == 0 ? Red : Paper;
        // The cloth narrows to 0.112 where the string lies at 0.116, so the string shows outside
        // it and seems to tie it. Below that it widens into a frill, left open underneath.
        return shape.Loft([Frill(0.148f, 0.195f), Frill(0.112f, 0.228f), Blocks.Ring(new(0, 0.262f, 0), 0.113f), Blocks.Ring(new(0, 0.28f, 0), 0.08f), Blocks.Ring(new(0, 0.285f, 0), 0.002f)],
            32, Checked, closeStart: false);
    }

    private static Section Frill(float radius, float height) => Blocks.Ring(new(0, height, 0), radius);

    /// <summary>Splinters of the same stone that shines above the town.</summary>
    private static Shape Crystal()
    {
        var shape = new Shape(Detail.Near);
        // Lean is applied about z before turn swings the splinter about the upright, so turn
        // decides which way it leans.
        foreach (var (x, z, lean, turn, tall, tone) in ((float, float, float, float, float, string)[])
            [(0, 0, 4, 0, 0.40f, "#3FC6B8"), (0.075f, 0.03f, -20, 30, 0.27f, "#2FA7A6"), (-0.08f, 0.02f, 23, 60, 0.24f, "#5ADACB"), (0.01f, 0.07f, -4, 90, 0.17f, "#2C96A0")])
            Splinter(shape, new(x, 0, z), new(0, turn, lean), tall, Paint.Of(tone, Figures.Surface.Glow));
        // The stone reaches up to 0.05 and hides the feet of the splinters.
        return shape.Drum(new(0, -0.005f, 0), 9, Paint.Of("#6F6B66"), (0.15f, 0), (0.155f, 0.03f), (0.11f, 0.055f));
    }

    private static void Splinter(Shape shape, Vector3 foot, Vector3 turn, float tall, Paint paint)
    {
        var up = Vector3.Transform(Vector3.UnitY, Blocks.Turned(turn));
        var right = Vector3.Transform(Vector3.UnitX, Blocks.Turned(turn));
        Section Cut(float share, float girth) => new(foot + up * (tall * share), right, Vector3.Cross(right, up), girth * tall, girth * tall, girth * tall);
        for (int side = 0; side < 6; side++)
        {
            // Each side has a tone of its own, or what shines would have no edges.
            var (from, to, tone) = (side * MathF.Tau / 6, (side + 1) * MathF.Tau / 6, 0.72f + 0.28f * MathF.Abs(MathF.Cos(side * 1.9f)));
            // For v of 0, 1/3, 2/3 and 1 the share of the height is 0, 0.5, 0.73 and about 1, and
            // the girth 0.13, 0.17, 0.17 and 0.002. That is a narrow foot, a straight shaft and a
            // point. All of it grows with tall, so short splinters are thin too.
            shape.Sheet(1, 3, (u, v) => Cut(v < 0.5f ? v * 1.5f : 0.72f + (v - 0.66f) * 0.84f, v < 0.3f ? 0.13f : v < 0.9f ? 0.17f : 0.002f).At(to + (from - to) * u),
                (_, v) => paint.Darker(tone * (0.8f + 0.25f * v)));
        }
    }

    /// <summary>A rolled letter with a ribbon and a seal.</summary>
    private static Shape Scroll()
    {
        var lean = new Vector3(0, 0, 18);
        var shape = new Shape(Detail.Near).Drum(default, 18, Paper, (0.052f, 0), (0.06f, 0.004f), (0.06f, 0.376f), (0.052f, 0.38f));
        // The dark cores stand out 0.003 beyond both ends of the roll, or the paper would cover
        // them.
        foreach (float y in (float[])[0, 0.372f]) shape.Drum(new(0, y, 0), 14, Paper.Darker(0.72f), (0.04f, -0.003f), (0.04f, 0.011f));
        // The loose edge of the paper, raised to 0.064 over a roll of 0.06 and still under the
        // ribbon at 0.066.
        shape.Block(new(0.012f, 0.19f, 0.058f), new(0.05f, 0.374f, 0.012f), Paper.Darker(0.93f), 0.004f);
        shape.Drum(new(0, 0.165f, 0), 18, Red, (0.061f, 0), (0.066f, 0.004f), (0.066f, 0.046f), (0.061f, 0.05f));
        foreach (int side in (int[])[-1, 1]) shape.Block(new(side * 0.03f, 0.125f, 0.068f), new(0.036f, 0.10f, 0.008f), Red.Darker(0.9f), 0.003f, new(0, 0, side * 22));
        shape.Ball(new(0, 0.19f, 0.070f), new(0.036f, 0, 0), new(0, 0.036f, 0), new(0, 0, 0.014f), Red.Darker(1.15f), 10, 6);
        // The letter is built upright and leaned last, as one piece, about its middle at 0.19. New
        // parts therefore belong above this line, in upright measures.
        return shape.Move(p => Vector3.Transform(p - new Vector3(0, 0.19f, 0), Blocks.Turned(lean)) + new Vector3(0, 0.19f, 0));
    }

    /// <summary>A thick one, with a clasp.</summary>
    private static Shape Book()
    {
        var cover = Paint.Of("#7E4CB4"); // as on its card
        var shape = new Shape(Detail.Near)
            .Block(new(0, 0.17f, 0), new(0.235f, 0.305f, 0.066f), Paper, 0.004f)
            .Block(new(-0.126f, 0.17f, 0), new(0.018f, 0.335f, 0.096f), cover.Darker(0.85f), 0.007f)
            .Block(new(0.128f, 0.17f, 0), new(0.012f, 0.05f, 0.092f), Gold, 0.003f)
            .Ball(new(0, 0.18f, 0.049f), new(0.045f, 0, 0), new(0, 0.045f, 0), new(0, 0, 0.008f), Gold, 12, 4);
        foreach (int side in (int[])[-1, 1])
        {
            // The covers stand 0.015 beyond the pages above and below, and start just outside them
            // at 0.034 from the middle.
            shape.Block(new(0, 0.17f, side * 0.041f), new(0.262f, 0.335f, 0.014f), cover, 0.006f);
            // The fittings sit at the corners away from the spine, 0.004 proud of the cover.
            foreach (float y in (float[])[0.028f, 0.312f]) shape.Block(new(0.106f, y, side * 0.044f), new(0.05f, 0.05f, 0.016f), Gold, 0.004f);
        }
        return shape;
    }

    /// <summary>For luck, and for whatever has no shape of its own.</summary>
    private static Shape Horseshoe()
    {
        const int nails = 3;
        Vector3 At(float t)
        {
            // The angle runs from -2.5 to 2.5 radians. The middle of the iron, at t = 0.5, is
            // therefore lowest, at height 0.01, and the ends stand at 0.307 with the opening
            // upwards.
            float angle = (t - 0.5f) * 5.0f;
            return new(0.135f * MathF.Sin(angle), 0.175f - 0.165f * MathF.Cos(angle), 0);
        }
        var iron = Paint.Of("#C3CAD2", Figures.Surface.Metal);
        // Thirteen points make twelve steps, so i / 12f runs from 0 to exactly 1. The iron is
        // 0.040 wide in the middle and thins to 0.028 at both ends.
        var shape = new Shape(Detail.Near).Tube([.. Enumerable.Range(0, 13).Select(i => At(i / 12f))], 30, 10, Vector3.UnitZ, t => 0.040f - 0.012f * MathF.Abs(t * 2 - 1), _ => 0.022f, (_, _) => iron, 3.2f);
        foreach (int side in (int[])[-1, 1])
            for (int nail = 0; nail < nails; nail++) shape.Ball(At(0.5f + side * (0.12f + nail * 0.12f)) + new Vector3(0, 0, 0.022f), new(0.011f, 0, 0), new(0, 0.011f, 0), new(0, 0, 0.006f), Gold, 6, 4);
        return shape;
    }
}
