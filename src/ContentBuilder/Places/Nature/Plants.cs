/*
 * Draws trees, bushes, grass and rocks as extension methods on a model, around the origin of its
 * current frame; Tuft instead takes a spot on the ground. Broadleaf and Bush leave their leaves to
 * Foliage, which covers a dark ball with small tiles. Foliage, Fir and Tuft set Lift and Sway on
 * the model and end by setting them to 0.03 and 0, so values a caller had set before are lost.
 * Sizes scale with the height or size passed in, and shapes vary with the model's random numbers.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Trees, bushes and grass. Leaves are small tiles on a hidden ball, lit as if the ball were smooth.</summary>
public static class Plants
{
    public static void Broadleaf(this Model m, float height, Vector3[] leaves, int tiles = 380)
    {
        float trunk = height * 0.42f, r = height * 0.045f;
        var bark = m.Pick(Palette.Wood) * 0.8f;
        // Moves the top clump alone; the trunk stays straight.
        float lean = m.Between(-0.3f, 0.3f);
        m.Turned(default, 7, [bark * 0.8f, bark, bark * 1.1f, bark], 0.03f, (r * 2.1f, -0.3f), (r * 1.25f, height * 0.06f), (r, trunk), (r * 0.5f, trunk * 1.4f));
        m.Beam(new(0, trunk * 0.75f, 0), new(height * 0.16f, trunk * 1.2f, height * 0.05f), r, r, bark);
        m.Beam(new(0, trunk * 0.85f, 0), new(-height * 0.15f, trunk * 1.3f, 0.1f), r, r, bark);
        (Vector3 At, float R)[] clumps =
        [
            (new(lean, height * 0.74f, 0), height * 0.25f),
            (new(height * 0.19f, height * 0.58f, height * 0.06f), height * 0.19f),
            (new(-height * 0.2f, height * 0.6f, height * 0.02f), height * 0.2f),
            (new(0.03f * height, height * 0.56f, height * 0.18f), height * 0.18f),
            (new(-0.03f * height, height * 0.6f, -height * 0.18f), height * 0.18f),
        ];
        // Tiles go by the square of the clump's size, which keeps their density even. With 380,
        // the top clump of 0.25 times the height gets about 190 and the smallest about 98, so
        // tiles is a measure of density and not the total. Leaves stop growing at 0.23, reached at
        // a height of about 6.8.
        foreach (var (at, size) in clumps) m.Foliage(at, new(size, size * 0.85f, size), leaves,
            (int)(tiles * size * size / (height * height * 0.0625f) * 0.5f), MathF.Min(height * 0.034f, 0.23f));
    }

    public static void Foliage(this Model m, Vector3 centre, Vector3 radii, Vector3[] leaves, int tiles, float leaf)
    {
        (m.Lift, m.Sway) = (0.12f, 0.45f);
        // Few tiles mean a tree far away: the ball behind them may be coarse too.
        m.Lump(centre, radii * 0.86f, leaves[0] * 0.55f, 0.06f, tiles < 50 ? 0 : 1, true, leaves[1] * 0.8f);
        m.Lift = 0.25f;
        for (int i = 0; i < tiles; i++)
        {
            // Steps of the golden angle, about 137.5 degrees, spread the tiles without visible
            // rows. y falls from nearly 1 to about -0.75, so the underside shows the bare ball.
            float y = 1 - 1.75f * (i + 0.5f) / tiles, a = i * 2.39996f + m.Between(-0.3f, 0.3f), w = MathF.Sqrt(MathF.Max(0, 1 - y * y));
            var way = new Vector3(MathF.Cos(a) * w, y, MathF.Sin(a) * w);
            Noise.Axes(way, out var side, out var up);
            float size = leaf * m.Between(0.8f, 1.5f), twist = m.Between(-0.9f, 0.9f);
            (side, up) = (side * MathF.Cos(twist) + up * MathF.Sin(twist), up * MathF.Cos(twist) - side * MathF.Sin(twist));
            var at = centre + way * radii * m.Between(0.86f, 1.06f);
            // Before the random part, brightness goes from about 1.1 at the top to 0.79 at the
            // lowest tiles.
            var colour = m.Pick(leaves) * (0.74f + 0.36f * (way.Y * 0.5f + 0.5f) + m.Between(-0.06f, 0.1f));
            // The tip hangs down and stands off the ball. The two triangles share the edge from l
            // to r and run along it in opposite directions, so they face the same way.
            Vector3 tip = at - up * size * 1.2f + way * size * 0.55f, l = at - side * size * 0.75f, r = at + side * size * 0.75f, top = at + up * size * 0.8f;
            var n = Vector3.Normalize(way + Vector3.UnitY * 0.25f);
            m.SoftTriangle(tip, r, l, n, n, n, colour * 1.18f, colour, colour);
            m.SoftTriangle(top, l, r, n, n, n, colour * 0.85f, colour, colour);
        }
        (m.Lift, m.Sway) = (0.03f, 0);
    }

    /// <summary>A fir in hanging skirts of needles.</summary>
    public static void Fir(this Model m, float height, int skirts = 6)
    {
        m.Turned(default, 6, Palette.Wood[3], (height * 0.035f, -0.3f), (height * 0.028f, height * 0.25f));
        for (int k = 0; k < skirts; k++)
        {
            // t stays below 1. With six skirts the lowest starts at 0.14 of the height and the top
            // one at about 0.77, and a skirt reaches high enough to cover the start of the next.
            float t = (float)k / skirts, low = height * (0.14f + 0.76f * t),
                r = height * 0.235f * MathF.Pow(1 - t, 0.85f) + height * 0.03f, high = low + height * 0.27f * (1.1f - t * 0.4f);
            // 14 at the bottom and 9 at the top for six skirts.
            int needles = 9 + (int)((1 - t) * 5);
            // A fresh turn for the skirt keeps its gaps from lining up with those below.
            float turn = m.Between(0, 1);
            for (int i = 0; i < needles; i++)
            {
                // The factor 1.2 makes neighbours overlap, so the trunk doesn't show between them.
                float a = (i + turn) / needles * MathF.Tau, half = MathF.PI / needles * 1.2f,
                    out1 = r * m.Between(0.85f, 1.15f), drop = m.Between(-0.03f, 0.03f) * height;
                Vector3 On(float angle, float radius, float y) => new(MathF.Sin(angle) * radius, y, MathF.Cos(angle) * radius);
                Vector3 top = On(a, r * 0.06f, high), l = On(a - half, out1 * 0.74f, low + height * 0.055f),
                    rr = On(a + half, out1 * 0.74f, low + height * 0.055f), tip = On(a, out1, low + drop);
                // The normal leans out and up and is shared by both triangles, so the fold between
                // them doesn't show in the light.
                var n = Vector3.Normalize(On(a, 1, 0.75f));
                var c = m.Pick(Palette.Needles) * (0.9f + 0.3f * t);
                (m.Lift, m.Sway) = (0.22f, 0.15f + 0.4f * t);
                m.SoftTriangle(top, l, rr, n, n, n, c * 0.72f, c, c);
                m.SoftTriangle(l, tip, rr, n, n, n, c, c * 1.4f, c);
            }
        }
        (m.Lift, m.Sway) = (0.03f, 0);
    }

    public static void Bush(this Model m, float size, Vector3[] leaves)
    {
        m.Foliage(new(0, size * 0.45f, 0), new(size, size * 0.7f, size), leaves, 110, size * 0.13f);
        // A smaller ball to one side breaks the round outline.
        m.Foliage(new(size * 0.8f, size * 0.3f, size * 0.2f), new(size * 0.65f, size * 0.5f, size * 0.65f), leaves, 60, size * 0.12f);
    }

    /// <summary>A few blades with the colour of the soil at the root and of light at the tip, so that they grow out of the painting.</summary>
    public static void Tuft(this Model m, Ground ground, float x, float z, float size, Vector3? flower = null, Vector3? green = null)
    {
        // Taken once at the middle of the tuft, while each blade finds its own height on the
        // ground.
        var root = green ?? ground.Paint(x, z).Colour;
        (m.Lift, m.Sway) = (0.12f, 0.6f);
        // Gives 4 to 6 blades, so the two that may carry a flower are there.
        int blades = 4 + m.Dice.Next(3);
        for (int i = 0; i < blades; i++)
        {
            float a = m.Between(0, MathF.Tau), w = size * 0.09f, h = size * m.Between(0.6f, 1.15f);
            Vector3 at = ground.At(x + m.Between(-0.13f, 0.13f) * size, z + m.Between(-0.1f, 0.1f) * size, -0.03f),
                side = new(MathF.Cos(a) * w, 0, MathF.Sin(a) * w * 0.4f);
            var tip = at + new Vector3(MathF.Cos(a) * h * 0.42f, h, MathF.Sin(a) * h * 0.3f);
            // Blades are lit like flat ground, whichever way they face, and so blend into it.
            var n = Vector3.UnitY;
            m.SoftTriangle(at - side, at + side, tip, n, n, n, root * 0.85f, root * 0.85f, root * 1.35f + new Vector3(0.02f, 0.03f, 0));
            if (flower is { } petal && i < 2) m.Lump(tip, new(size * 0.15f, size * 0.1f, size * 0.15f), petal, 0.1f, 0);
        }
        (m.Lift, m.Sway) = (0.03f, 0);
    }

    public static void Rock(this Model m, float size) =>
        m.Lump(new(0, size * 0.2f, 0), new(size * m.Uneven(0.25f), size * 0.65f, size * m.Uneven(0.25f)), m.Pick(Palette.Stone), 0.17f, 1);
}
