/*
 * Draws loose props for a yard: a hay cart, a rowing boat, a haystack, a straw dummy and a pile of
 * logs. Each public method stands alone and draws around the origin of the model's current frame,
 * so the caller places it by setting a frame first. Wheel is the helper of HayCart, and Hay holds
 * the shades that the cart and the haystack share.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Larger things that fill empty corners of a town.</summary>
public static class Yard
{
    /// <summary>
    /// Haystack reads entries 0 to 2 by number, so the list must keep at least three.
    /// </summary>
    static readonly Vector3[] Hay = [Palette.Hex(0xd0ac52), Palette.Hex(0xc09a44), Palette.Hex(0xdcbc66)];

    public static void HayCart(Model m)
    {
        m.Box(new(0, 0.85f, 0), new(2.8f, 0.14f, 1.5f), Palette.Wood[0], 0.02f);
        foreach (float z in (float[])[-0.76f, 0.76f])
        {
            for (int i = 0; i < 3; i++) m.Beam(new(-1.4f, 1.0f + i * 0.22f, z), new(1.4f, 1.0f + i * 0.22f, z * 1.08f), 0.06f, 0.15f, m.Pick(Palette.Wood));
            foreach (float x in (float[])[-1.3f, 0, 1.3f]) m.Beam(new(x, 0.85f, z * 1.04f), new(x, 1.65f, z * 1.1f), 0.09f, 0.09f, Palette.Timber * 1.3f);
            // The centre height equals the radius, so the rim rests on y = 0.
            foreach (float x in (float[])[-0.85f, 0.9f]) Wheel(m, new(x, 0.55f, z * 1.25f), 0.55f);
        }
        m.Beam(new(1.4f, 0.8f, 0.3f), new(3.1f, 0.35f, 0.3f), 0.09f, 0.09f, Palette.Timber * 1.4f);
        m.Beam(new(1.4f, 0.8f, -0.3f), new(3.1f, 0.35f, -0.3f), 0.09f, 0.09f, Palette.Timber * 1.4f);
        // Three rows of three, with the middle row 0.25 higher to heap the load: i = 4 lands at
        // (0, 1.7, 0).
        for (int i = 0; i < 9; i++) m.Lump(new(-1.0f + i % 3 * 1.0f, 1.35f + (i / 3 == 1 ? 0.35f : 0.1f), -0.45f + i / 3 * 0.45f),
            new(0.62f, 0.42f, 0.45f), m.Pick(Hay), 0.2f, 1);
    }

    static void Wheel(Model m, Vector3 at, float r)
    {
        // Counts the pieces of the rim; spokes are drawn at even i, so there are five.
        const int spokes = 10;
        for (int i = 0; i < spokes; i++)
        {
            // The 1.05 makes a rim piece run 5 percent past its slot, which closes the joints on
            // the outside.
            float a = MathF.Tau * i / spokes, b = MathF.Tau * (i + 1.05f) / spokes;
            Vector3 p = at + new Vector3(MathF.Cos(a), MathF.Sin(a), 0) * r, q = at + new Vector3(MathF.Cos(b), MathF.Sin(b), 0) * r;
            m.Beam(p, q, 0.1f, 0.11f, Palette.Timber * 1.5f, 0);
            if (i % 2 == 0) m.Beam(at, p, 0.05f, 0.06f, Palette.Wood[2], 0);
        }
        m.Lump(at, new(0.11f), Palette.Iron * 1.3f, 0, 0);
    }

    public static void RowingBoat(Model m)
    {
        (float X, float W)[] ribs = [(-1.5f, 0.42f), (-0.8f, 0.62f), (0.1f, 0.66f), (0.9f, 0.48f), (1.65f, 0.04f)];
        // A rib is a place along the boat and half its width there, and s mirrors the planks. Five
        // ribs give four pieces to a side.
        for (int i = 0; i + 1 < ribs.Length; i++)
        {
            var (a, b) = (ribs[i], ribs[i + 1]);
            // Piece 3 is the last and lifts the bow by 0.18, where the width has shrunk to 0.04.
            // The number is tied to the length of the list, so another rib would need another
            // number here.
            float rise = i == 3 ? 0.18f : 0;
            foreach (int s in (int[])[-1, 1])
            {
                m.Beam(new(a.X, 0.42f, a.W * s), new(b.X, 0.42f + rise, b.W * s), 0.07f, 0.14f, Palette.Wood[2] * 1.2f, 0.005f);
                m.Beam(new(a.X, 0.22f, a.W * s * 0.92f), new(b.X, 0.22f + rise * 0.6f, b.W * s * 0.92f), 0.06f, 0.24f, Palette.Teal * 0.9f, 0.005f);
            }
        }
        m.Box(new(0, 0.08f, 0), new(2.6f, 0.08f, 0.9f), Palette.Wood[3] * 0.8f, 0.01f);
        m.Box(new(-1.5f, 0.25f, 0), new(0.08f, 0.42f, 0.85f), Palette.Wood[1], 0.005f);
        foreach (float x in (float[])[-0.75f, 0.35f]) m.Box(new(x, 0.36f, 0), new(0.3f, 0.06f, 1.15f), Palette.Wood[0], 0.005f);
        m.Beam(new(-0.9f, 0.5f, 0.25f), new(1.2f, 0.52f, -0.2f), 0.05f, 0.05f, Palette.Wood[2] * 1.3f, 0);
    }

    public static void Haystack(Model m)
    {
        // Five colours go with five profile points, given as radius and height.
        m.Turned(default, 12, [Hay[1], Hay[0], Hay[2], Hay[0], Hay[2]], 0.07f, (1.35f, -0.2f), (1.5f, 0.6f), (1.25f, 1.4f), (0.65f, 2.1f), (0.08f, 2.6f));
        m.Beam(new(0, 2.2f, 0), new(0.1f, 3.1f, 0), 0.08f, 0.08f, Palette.Timber * 1.4f);
        m.Beam(new(1.1f, 0, 0.9f), new(0.6f, 1.9f, 0.75f), 0.06f, 0.06f, Palette.Wood[2]);
    }

    /// <summary>A straw dummy on a post, for practice with the sword.</summary>
    public static void StrawMan(Model m)
    {
        var straw = Palette.StrawRoof[2] * 1.1f;
        m.Beam(new(0, 0, 0), new(0, 1.2f, 0), 0.12f, 0.12f, Palette.Wood[1], 0); m.Beam(new(-0.75f, 1.42f, 0), new(0.75f, 1.46f, 0), 0.14f, 0.14f, straw, 0.02f);
        // The third colour, crimson, falls on the narrower third point and reads as a belt at
        // about 1.17.
        m.Turned(new(0, 0.75f, 0), 9, [straw * 0.8f, straw, Palette.Crimson, straw * 1.1f, straw],
            0.02f, (0.2f, 0), (0.3f, 0.25f), (0.27f, 0.42f), (0.3f, 0.68f), (0.12f, 0.88f));
        m.Lump(new(0, 1.85f, 0), new(0.22f, 0.25f, 0.22f), Palette.Hex(0xd8c090), 0.05f, 1);
        foreach (int s in (int[])[-1, 1]) m.Beam(new(s * 0.08f - 0.03f, 1.9f, 0.21f), new(s * 0.08f + 0.03f, 1.84f, 0.21f), 0.03f, 0.03f, Palette.Iron, 0);
    }

    public static void Woodpile(Model m)
    {
        // Rows hold 7, 6, 5 and 4 logs. A row is shifted by 0.17, half the spacing, so its logs
        // lie in the hollows below. The last 90 tips the upright log onto its side, and starting
        // at -0.65 centres its length of 1.3.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 7 - row; i++)
                using (m.At(-1.0f + i * 0.34f + row * 0.17f, 0.16f + row * 0.29f, 0, 0, 1, 0, 90))
                    m.Turned(new(0, -0.65f, 0), 7, [Palette.Wood[3], Palette.Wood[3], Palette.Wood[2] * 1.6f], 0.01f, (0.16f, 0), (0.17f, 0.6f), (0.16f, 1.3f));
    }
}
