/*
 * Builds shelving and its contents, along with ladders, candles and torches. Shelves divides a
 * patch of a Surface into bays and rows and calls a Filling for each compartment; Books fills it
 * by walking along the board, while Jars, Flasks, Bottles and Cheeses pass a small builder to Row,
 * which spaces the things and sets a frame for each. Along a Surface, u and v are fractions, so
 * lengths are divided by s.Bottom or s.Height first. Choices draw on the model's shared dice, so
 * an added or removed draw shifts the ones after it.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Fills one board of a shelf, from (u0, v0) to (u1, v1) of the wall it hangs on.</summary>
public delegate void Filling(Model m, Surface wall, float u0, float v0, float u1, float v1);

/// <summary>Shelves and what stands on them. They hang on any surface, so they follow a round wall too.</summary>
public static class Stores
{
    static readonly Vector3[] Bindings = [Palette.Crimson * 0.9f, Palette.Teal * 0.75f, Palette.Hex(0x4d5a86),
        Palette.Hex(0x7a5a34), Palette.Hex(0x6d7040), Palette.Hex(0x8a6a86), Palette.Amber * 0.7f, Palette.Cream * 0.65f];
    static readonly Vector3[] Jams = [Palette.Crimson * 1.6f, Palette.Hex(0xd0602a),
        Palette.Amber * 1.1f, Palette.Hex(0x7a3a78), Palette.Hex(0x8a9a3a), Palette.Hex(0x5a2f50)];
    static readonly Vector3[] Glass = [Palette.Hex(0x3f6a46), Palette.Hex(0x2f5a52), Palette.Hex(0x6a4a2a), Palette.Hex(0x5a2a34)];

    /// <summary>A box that stands out from a surface.</summary>
    public static void Block(this Model m, Surface s, float u0, float v0, float u1, float v1, float depth, Vector3 colour, float from = 0)
    {
        // The corners a to d lie on the front at depth, e to h behind them at from. Five faces
        // follow; the back is left out because it is turned to the wall, so a block standing free
        // would show a hole from behind.
        Vector3 a = s.At(u0, v0, depth), b = s.At(u1, v0, depth), c = s.At(u1, v1, depth), d = s.At(u0, v1, depth);
        Vector3 e = s.At(u0, v0, from), f = s.At(u1, v0, from), g = s.At(u1, v1, from), h = s.At(u0, v1, from), low = colour * 0.82f, high = colour * 1.1f;
        m.Quad(a, b, c, d, low, high);
        m.Quad(d, c, g, h, high * 1.05f, high * 0.9f);
        m.Quad(e, f, b, a, low * 0.7f, low * 0.8f);
        m.Quad(b, f, g, c, low, high * 0.9f);
        m.Quad(e, a, d, h, low, high * 0.9f);
    }

    /// <summary>
    /// Both rows and goods.Length are divided by, so rows must be at least 1 and at least one
    /// filling must be given.
    /// </summary>
    public static void Shelves(this Model m, Surface s, float u0, float v0, float u1, float v1, int rows, float depth, Vector3 wood, params Filling[] goods)
    {
        float board = 0.06f / s.Height, side = 0.07f / s.Bottom, step = (v1 - v0) / rows;
        // Bays are at least 1.1 wide unless the whole shelf is narrower, which still gives one. A
        // width of 3.5 gives 3 bays of about 1.17. Since each bay is flat, this split is also what
        // lets a shelf bend round a curved wall.
        int pieces = Math.Max(1, (int)((u1 - u0) * s.Bottom / 1.1f));
        for (int p = 0; p < pieces; p++)
        {
            float a = u0 + (u1 - u0) * p / pieces, b = u0 + (u1 - u0) * (p + 1) / pieces;
            m.Quad(s.At(a, v0, 0.05f), s.At(b, v0, 0.05f), s.At(b, v1, 0.05f), s.At(a, v1, 0.05f), wood * 0.4f, wood * 0.4f);
            // There is one board more than there are rows. The last is 12% deeper, so it juts out
            // past the uprights, which are 5% deeper than the other boards.
            for (int r = 0; r <= rows; r++) m.Block(s, a, v0 + r * step - board / 2, b,
                v0 + r * step + board / 2, depth * (r == rows ? 1.12f : 1), wood * m.Uneven(0.07f));
            // Adding the bay to the row shifts the order of goods by one from bay to bay, so with
            // two or more fillings neighbours differ. The compartment starts on top of its board
            // and stops half a board's thickness below the next; at the sides it keeps 0.084 from
            // the bay's edge, of which the upright covers 0.035.
            for (int r = 0; r < rows; r++) goods[(r + p) % goods.Length](m, s, a + side * 1.2f, v0 + r * step + board / 2, b - side * 1.2f, v0 + (r + 1) * step - board);
        }
        // Counting up to and including pieces gives neighbouring bays a shared upright and closes
        // both ends.
        for (int p = 0; p <= pieces; p++)
        {
            float at = u0 + (u1 - u0) * p / pieces;
            m.Block(s, at - side / 2, v0, at + side / 2, v1, depth * 1.05f, wood * 1.12f);
        }
    }

    /// <summary>
    /// Walks from u0 to u1, moving u past whatever was just placed, until less than 0.04 is left.
    /// Blocks start at 0.06 because the shelf's back panel lies at 0.05.
    /// </summary>
    public static void Books(Model m, Surface s, float u0, float v0, float u1, float v1)
    {
        float room = (v1 - v0) * s.Height;
        for (float u = u0; u < u1 - 0.04f / s.Bottom;)
        {
            float thick = m.Between(0.05f, 0.11f) / s.Bottom, tall = m.Between(0.68f, 0.95f);
            if (m.Dice.Next(13) == 0)
            {
                // A few lie flat, and one gap in a row is for a flask.
                float wide = MathF.Min(0.34f / s.Bottom, u1 - u), y = v0;
                // Three books at steps of 0.075 make a pile about 0.215 high whatever the height
                // of the compartment, so very low shelves do not suit it. The width is cut to what
                // is left of the board.
                for (int i = 0; i < 3; i++, y += 0.075f / s.Height) m.Block(s, u, y,
                    u + wide * m.Between(0.8f, 1), y + 0.065f / s.Height, 0.26f, m.Pick(Bindings), 0.06f);
                u += wide + 0.01f / s.Bottom;
                continue;
            }
            var c = m.Pick(Bindings);
            // The last book is cut off at u1 so that it does not run into the upright.
            float end = MathF.Min(u + thick, u1), depth = m.Between(0.2f, 0.28f);
            m.Block(s, u, v0, end, v0 + (v1 - v0) * tall, depth, c, 0.06f);
            // Gilt bands on the back of every third book.
            if (m.Dice.Next(3) == 0 && room > 0.3f)
                foreach (float band in (float[])[0.2f, 0.72f])
                {
                    float y = v0 + (v1 - v0) * tall * band;
                    // The band lies 0.004 in front of the spine; at the same depth the two faces
                    // would flicker through each other.
                    m.Quad(s.At(u, y, depth + 0.004f), s.At(end, y, depth + 0.004f), s.At(end, y + 0.025f / s.Height, depth + 0.004f),
                        s.At(u, y + 0.025f / s.Height, depth + 0.004f), Palette.Amber, Palette.Amber);
                }
            u = end + m.Between(0.002f, 0.012f) / s.Bottom;
        }
    }

    public static void Jars(Model m, Surface s, float u0, float v0, float u1, float v1) => Row(m, s, u0, v0, u1, v1, 0.25f, (room, i) =>
    {
        var jam = m.Pick(Jams); float h = room * m.Between(0.62f, 0.78f), r = 0.1f;
        m.Turned(default, 8, [jam * 0.8f, jam, jam * 1.15f, jam * 1.3f], 0, (r * 0.9f, 0), (r, h * 0.1f), (r, h * 0.72f), (r * 0.75f, h * 0.86f));
        var cloth = i % 3 == 0 ? Palette.Crimson : i % 3 == 1 ? Palette.Cream * 0.9f : Palette.Teal;
        // The cloth's frame starts at 0.84 of the jar's height and its rim hangs 0.03 lower, so it
        // covers the jar's top edge at 0.86.
        m.Turned(new(0, h * 0.84f, 0), 8, [cloth * 0.8f, cloth, cloth * 1.1f], 0, (r * 1.05f, -0.03f), (r * 0.85f, 0.015f), (r * 0.8f, 0.05f));
        m.Quad(new(-0.055f, h * 0.25f, r), new(0.055f, h * 0.25f, r), new(0.055f, h * 0.55f, r), new(-0.055f, h * 0.55f, r), Palette.Cream, Palette.Cream);
    });

    public static void Flasks(Model m, Surface s, float u0, float v0, float u1, float v1) => Row(m, s, u0, v0, u1, v1, 0.27f, (room, i) =>
    {
        Vector3[] brews = [Palette.Teal * 1.7f, Palette.Crimson * 1.6f, Palette.Amber * 1.2f, Palette.Hex(0x8b5fb0), Palette.Leaves[3] * 1.3f];
        var c = brews[m.Dice.Next(brews.Length)]; float h = room * m.Between(0.55f, 0.85f), r = m.Between(0.07f, 0.11f);
        // Colours pair with profile points one to one, here six of each, so a new point needs a
        // new colour. The last two form the stopper.
        m.Turned(default, 8, [c * 0.7f, c, c * 1.2f, c * 0.9f, Palette.Wood[2], Palette.Wood[2] * 1.3f], 0, (r * 0.7f, 0),
            (r, h * 0.22f), (r * 0.85f, h * 0.45f), (r * 0.3f, h * 0.62f), (r * 0.3f, h * 0.85f), (r * 0.36f, h));
    });

    /// <summary>Bottles lying down, their necks towards the room.</summary>
    public static void Bottles(Model m, Surface s, float u0, float v0, float u1, float v1) => Row(m, s, u0, v0, u1, v1, 0.17f, (room, i) =>
    {
        // A compartment 0.4 high gives two layers, with centres at 0.08 and 0.235. The tilt of 90
        // lays the bottle's axis along +z, and starting at -0.1 puts its base 0.07 from the wall,
        // just clear of the back panel.
        for (int layer = 0; layer < Math.Max(1, (int)(room / 0.17f)); layer++)
            using (m.At(0, 0.08f + layer * 0.155f, -0.1f, 0, 1, 0, 90))
                m.Turned(default, 6, [m.Pick(Glass), Glass[0] * 1.2f, Glass[0], Palette.Crimson, Palette.Crimson * 1.2f],
                    0, (0.07f, 0), (0.07f, 0.2f), (0.03f, 0.27f), (0.032f, 0.3f), (0.03f, 0.36f));
    });

    public static void Cheeses(Model m, Surface s, float u0, float v0, float u1, float v1) => Row(m, s, u0, v0, u1, v1, 0.52f, (room, i) =>
    {
        // The condition rolls anew before each pass. The first roll cannot prevent the first
        // wheel, the second allows another one time in three, and a third wheel is impossible. A
        // wheel is about 0.16 high, so a step of 0.17 keeps the two apart.
        for (int layer = 0; layer < (m.Dice.Next(3) == 0 ? 2 : 1); layer++) using (m.At(0, layer * 0.17f, 0, m.Between(0, 90))) Cheese(m, 0.21f);
    });

    /// <summary>A waxed wheel; with a wedge missing it shows its pale inside.</summary>
    public static void Cheese(Model m, float r, bool cut = false)
    {
        Vector3 rind = m.Dice.Next(3) == 0 ? Palette.Crimson * 1.2f : Palette.Hex(0xd99a35) * m.Uneven(0.15f), inside = Palette.Hex(0xf2d78a);
        if (!cut)
        {
            m.Turned(default, 14, [rind * 0.8f, rind, rind * 1.05f, rind * 1.15f], 0, (r * 0.94f, 0), (r, r * 0.15f), (r, r * 0.62f), (r * 0.92f, r * 0.76f));
            return;
        }
        const int sides = 12;
        // Ten of twelve slices are built, which leaves a wedge of 60 degrees open. The first and
        // last slices add the pale cut faces that close the wheel on either side of it.
        for (int i = 0; i < sides - 2; i++)
        {
            float a = MathF.Tau * i / sides, b = MathF.Tau * (i + 1) / sides, h = r * 0.74f;
            Vector3 p = new(MathF.Sin(a) * r, 0, MathF.Cos(a) * r), q = new(MathF.Sin(b) * r, 0, MathF.Cos(b) * r), up = new(0, h, 0);
            m.Quad(p, q, q + up, p + up, rind * 0.85f, rind * 1.1f);
            m.Triangle(up, p + up, q + up, rind * 1.2f, rind * 1.1f, rind * 1.1f);
            if (i == 0) m.Quad(default, p, p + up, up, inside * 0.85f, inside);
            if (i == sides - 3) m.Quad(q, default, up, q + up, inside * 0.85f, inside);
        }
    }

    static void Row(Model m, Surface s, float u0, float v0, float u1, float v1, float room, Action<float, int> thing)
    {
        // The count is rounded down, so things stand at least room apart, except that a narrow
        // board still gets one. A width of 1.1 with room 0.25 gives 4, centred at 1/8, 3/8, 5/8
        // and 7/8.
        int count = Math.Max(1, (int)((u1 - u0) * s.Bottom / room));
        for (int i = 0; i < count; i++)
        {
            // A gap still uses up its index, so the others keep their places.
            if (m.Dice.Next(11) == 0) continue;
            float u = u0 + (u1 - u0) * (i + 0.5f) / count;
            // The step from depth 0.17 to 1.17 is the wall's outward direction at this point.
            // Turning local +z to it makes labels and bottle necks face the room on a curved wall
            // too.
            Vector3 at = s.At(u, v0, 0.17f), ahead = s.At(u, v0, 1.17f) - at;
            using var _ = m.At(at, MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI);
            thing((v1 - v0) * s.Height, i);
        }
    }

    public static void Ladder(this Model m, Vector3 foot, Vector3 top, float width = 0.5f)
    {
        // Crossing with the axis along which the ladder leans most gives a sideways direction that
        // is level when the lean is along x or z alone. Foot and top must differ, or there is no
        // direction to normalise. A result tilted too steeply is replaced by plain x below.
        var way = top - foot; var side = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.X) > MathF.Abs(way.Z) ? Vector3.UnitX : Vector3.UnitZ)) * width / 2;
        if (MathF.Abs(side.Y) > 0.2f) side = new(width / 2, 0, 0);
        foreach (int s in (int[])[-1, 1]) m.Beam(foot + side * s, top + side * s, 0.07f, 0.07f, Palette.Wood[0] * 1.1f, 0.005f);
        int rungs = (int)(way.Length() / 0.34f);
        // Rungs skip both ends. A ladder 3 long gives 8 steps and so 7 rungs, 0.375 apart.
        for (int i = 1; i < rungs; i++) m.Beam(foot + way * i / rungs - side, foot + way * i / rungs + side, 0.045f, 0.045f, Palette.Wood[2] * 1.2f, 0.003f);
    }

    /// <summary>A candle in a dish; burns by day as well.</summary>
    public static void Candle(this Model m, Place place, Vector3 at, float height = 0.2f, float strength = 1, float reach = 4.5f)
    {
        m.Turned(at, 8, Palette.Bronze * 1.2f, (0.1f, 0), (0.12f, 0.025f), (0.04f, 0.03f));
        m.Turned(at, 7, Palette.Cream, (0.042f, 0.02f), (0.045f, height * 0.5f), (0.035f, height));
        m.Flames(at + new Vector3(0, height + 0.015f, 0), 0.04f, 0.14f);
        place.Light(m, at + new Vector3(0, height + 0.17f, 0.12f), new Vector3(1, 0.6f, 0.24f) * 1.5f * strength, reach, true, 0.42f);
    }

    /// <summary>An iron torch leaning out from a wall that faces +z.</summary>
    public static void Torch(this Model m, Place place, float strength = 1, float reach = 9, Vector3? colour = null)
    {
        // The parts sit round the origin of the current frame, so the caller must first place that
        // frame on the wall.
        m.Box(new(0, 0, 0.03f), new(0.16f, 0.3f, 0.06f), Palette.Iron * 1.4f, 0);
        m.Beam(new(0, -0.15f, 0.05f), new(0, 0.42f, 0.3f), 0.08f, 0.08f, Palette.Wood[3], 0.004f);
        m.Turned(new(0, 0.38f, 0.3f), 7, Palette.Iron * 1.3f, (0.07f, 0), (0.13f, 0.14f), (0.1f, 0.15f));
        m.Flames(new(0, 0.5f, 0.3f), 0.12f, 0.46f);
        place.Light(m, new(0, 0.85f, 0.5f), (colour ?? new Vector3(1, 0.5f, 0.17f)) * 2.4f * strength, reach, true, 1.0f);
    }
}
