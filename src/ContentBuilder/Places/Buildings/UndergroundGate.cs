/*
 * Builds a rock with a glowing stone arch in front of it and a burning brazier on either side.
 * Build draws Crag and Arch in the caller's frame, then moves the frame for each Brazier. Arch and
 * Brazier are public and can be used without the rock. Glow is passed through m.Fire, which
 * colours what is drawn until it is cleared, so the order of drawing matters in Arch and Rune.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A carved arch in a crag, with runes and cold light from below.</summary>
public static class UndergroundGate
{
    public static void Build(Place place, Model m)
    {
        Crag(m);
        Arch(place, m);
        foreach (float x in (float[])[-3.2f, 3.2f]) using (m.At(x, 0, 3.4f)) Brazier(place, m);
    }

    static void Crag(Model m)
    {
        // Lumps centred above 0.3 get moss; the two small stones at y = 0.1 stay bare.
        var moss = Palette.Grass * 0.85f;
        foreach (var (x, y, z, w, h, d) in ((float, float, float, float, float, float)[])
            [(-3.7f, 1.5f, -0.6f, 2.3f, 3.3f, 2.4f), (3.8f, 1.3f, -0.5f, 2.2f, 3.0f, 2.3f), (0, 3.3f, -3.2f, 4.6f, 3.9f, 3.2f), (-2.9f, 4.3f, -2.6f, 2.4f, 2.6f, 2.2f),
             (2.6f, 4.7f, -2.9f, 2.2f, 2.8f, 2.0f), (0.2f, 5.6f, -2.4f, 2.5f, 1.7f, 1.8f), (-5.9f, 0.6f, -1.6f, 1.9f, 2.0f, 2.0f),
                 (5.8f, 0.5f, -1.5f, 1.7f, 1.7f, 1.9f), (-5.0f, 0.1f, 1.5f, 1.0f, 0.8f, 0.9f), (5.1f, 0.1f, 1.3f, 0.9f, 0.7f, 0.8f)])
            m.Lump(new(x, y, z), new(w, h, d), m.Pick(Palette.Stone) * 0.9f, 0.2f, 1, above: y > 0.3f ? moss : null);
    }

    public static void Arch(Place place, Model m)
    {
        // The jambs, ring stones, steps and dark backdrop are placed from these three numbers. The
        // backdrop lies at z - 0.35, inside the depth of the jambs, which reach 0.55 to either
        // side of z.
        const float z = 1.35f, half = 1.75f, spring = 2.3f;
        // The way down: dark, with a cold glow from the depth.
        m.Fire = Palette.Rune * 0.2f;
        for (int i = 0; i < 10; i++)
        {
            // Ten slices of 18 degrees make the round top. The corners run counter-clockwise seen
            // from the front, like those of the quad below.
            float a0 = MathF.PI * i / 10, a1 = MathF.PI * (i + 1) / 10;
            m.Triangle(new(0, 1.2f, z - 0.35f), new(MathF.Cos(a0) * half, spring + MathF.Sin(a0) * half, z - 0.35f),
                new(MathF.Cos(a1) * half, spring + MathF.Sin(a1) * half, z - 0.35f), Palette.Iron, Palette.Iron * 0.3f, Palette.Iron * 0.3f);
        }
        m.Fire = Palette.Rune * 0.34f;
        m.Quad(new(-half, 0, z - 0.35f), new(half, 0, z - 0.35f), new(half, spring, z - 0.35f), new(-half, spring, z - 0.35f), Palette.Teal * 0.5f, Palette.Iron * 0.4f);
        m.Fire = default;
        // Each step lies 0.17 lower and 0.45 further out than the last; being 0.55 deep, they
        // overlap by 0.1.
        for (int i = 0; i < 4; i++)
            m.Box(new(0, 0.55f - i * 0.17f, z + 0.1f + i * 0.45f), new(3.6f + i * 0.35f, 0.3f, 0.55f), m.Pick(Palette.Stone), 0.04f);

        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
            {
                var at = new Vector3(side * (half + 0.42f), 0.3f + i * 0.62f, z);
                m.Box(at, new(0.95f + i % 2 * 0.14f, 0.6f, 1.1f), m.Pick(Palette.PaleStone), 0.04f);
                // The face of the block is at 0.55, so the rune floats 0.03 in front of it.
                if (i is 1 or 3) Rune(m, at + new Vector3(0, 0, 0.58f), 0.17f);
            }
        const int stones = 9;
        for (int i = 0; i < stones; i++)
        {
            float a = MathF.PI * (i + 0.5f) / stones;
            using var _ = m.At(MathF.Cos(a) * (half + 0.45f), spring + 0.1f + MathF.Sin(a) * (half + 0.45f), z, 0, 1, a * 180 / MathF.PI - 90);
            // Integer division makes this stone 4 of 0 to 8, which stands at 90 degrees with no
            // tilt. It is taller and deeper, so its rune needs the larger offset of 0.74.
            bool key = i == stones / 2;
            m.Box(new(0, key ? 0.12f : 0, 0), new(0.74f, key ? 1.25f : 0.95f, key ? 1.4f : 1.15f), m.Pick(Palette.PaleStone) * (key ? 1.1f : 1), 0.03f, 1.12f);
            if (i % 2 == 0) Rune(m, new(0, 0, key ? 0.74f : 0.6f), key ? 0.26f : 0.16f);
        }
        place.Light(m, new(0, 1.6f, z + 0.7f), Palette.Rune * 2.6f, 8, true, 2.5f);
    }

    static void Rune(Model m, Vector3 at, float size)
    {
        // Leaves Fire cleared instead of restoring the value it found, so a caller that wants a
        // glow afterwards has to set it again.
        m.Fire = Palette.Rune * 0.9f;
        m.Quad(at + new Vector3(0, -size, 0), at + new Vector3(size * 0.6f, 0, 0),
            at + new Vector3(0, size, 0), at + new Vector3(-size * 0.6f, 0, 0), Palette.Teal, Palette.Teal);
        m.Fire = default;
    }

    public static void Brazier(Place place, Model m)
    {
        for (int i = 0; i < 3; i++)
        {
            float a = MathF.Tau * i / 3;
            m.Beam(new(MathF.Sin(a) * 0.5f, 0, MathF.Cos(a) * 0.5f), new(MathF.Sin(a) * 0.16f, 1.3f, MathF.Cos(a) * 0.16f), 0.08f, 0.08f, Palette.Iron, 0);
        }
        // Pairs are radius and height. The last one turns inward and a little down, which gives
        // the bowl a lip; the flames start at 1.5, below the rim at 1.6.
        m.Turned(new(0, 1.15f, 0), 9, Palette.Iron * 1.2f, (0.2f, 0), (0.5f, 0.35f), (0.55f, 0.45f), (0.42f, 0.42f));
        m.Flames(new(0, 1.5f, 0), 0.34f, 1.0f);
        place.Light(m, new(0, 2.1f, 0.1f), new Vector3(1, 0.5f, 0.16f) * 2.8f, 8, true, 1.3f);
    }
}
