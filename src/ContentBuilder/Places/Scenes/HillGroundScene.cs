/*
 * Builds a hilltop battlefield: a flat hex field ringed by standing stones, with wind-blown grass
 * around it and woods on lower land behind. Build gives Height to both the ground and the field,
 * then calls Council, Obstacles, Ribbons and Growth, and Growth goes on to BentTree and Woods.
 * Blocked is shared by the field, which bars those cells, and by Obstacles, which puts something
 * on each. Member carves the big stones and two of the obstacles. Fire, Sway and Lift are settings
 * on a model that last until changed, so the methods that set them put them back.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Stone Council: a hilltop in the wind. The members have been listening for a thousand years and look it.</summary>
public static class HillGroundScene
{
    const int Side = 14;

    /// <summary>
    /// The order matters: Obstacles picks its cells by index, 0 to 4. Swapping two entries swaps
    /// their scenery, and a cell added at the end is barred but stays bare.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(2, 3), (5, 4), (9, 2), (7, 8), (10, 9)];

    static readonly Daylight Windy = Daylight.Noon with
    {
        Sun = Vector3.Normalize(new(-0.66f, 0.52f, 0.32f)), SunColour = new Vector3(1.0f, 0.82f, 0.55f) * 1.95f,
        Fog = Palette.Hex(0xb4ccd4), FogStart = 30, FogEnd = 190, Glow = 0.3f,
    };

    /// <summary>A flat top that falls away behind, so that the far land lies deep below.</summary>
    static float Height(float x, float z)
    {
        // off is zero or less on the flat top, for z from -13.5 to 12.5 and x to about 15.7 either
        // way. There the height is exactly 0, since the terms below start farther out, and
        // Obstacles relies on that by placing things at y = 0.
        float off = MathF.Max(MathF.Abs(x) * 0.86f - 13.5f, MathF.Max(-z - 13.5f, z - 12.5f));
        float top = off <= 0 ? 0 : 0.5f * Noise.Step(0, 3, off) * (Noise.Cloudy(x * 0.25f, z * 0.25f, 3, 3) * 2 - 0.7f);
        // Behind the top the land drops 5.5 between z = -16 and -29, then climbs by 15 from about
        // z = -38 to -84 to make a far ridge. The sides sink by 2 once x is past 21.
        return top - 5.5f * Noise.Step(3, 16, -z - 13) + 15 * Noise.Step(38, 84, -z + 3 * MathF.Sin(x * 0.11f)) + 3
            * Noise.Step(14, 36, -z - 13) * (Noise.Cloudy(x * 0.05f, z * 0.05f, 3, 45) - 0.5f) - 2 * Noise.Step(8, 30, MathF.Abs(x) - 13);
    }

    static Soil Paint(float x, float z)
    {
        var c = Soils.Meadow(x, z);
        // Wind combs the grass in long bright strokes; shadows of clouds wander over it.
        float comb = Noise.Cells(x * 0.55f - z * 0.2f, z * 2.4f + x * 0.3f, 31).Cell, cloud = Noise.Step(0.5f, 0.62f, Noise.Cloudy(x * 0.055f + 3, z * 0.07f, 3, 33));
        c = Vector3.Lerp(c, Palette.GrassDry * 1.15f, Noise.Step(0.62f, 0.95f, comb) * 0.5f);
        // The extra 0.14 makes bare earth likelier near the middle: whole within 2.5 of the
        // centre, gone by 11.25, with z counted 1.2 times.
        float worn = Noise.Step(0.6f, 0.68f, Noise.Cloudy(x * 0.28f, z * 0.4f, 4, 35) + 0.14f * Noise.Step(9, 2, new Vector2(x, z * 1.2f).Length() * 0.8f));
        c = Vector3.Lerp(c, Soils.Track(x, z) * 0.92f, worn * 0.75f);
        // A ring of flat stones marks the floor of the house.
        float ring = MathF.Abs(new Vector2(x * 0.84f, z).Length() - 11.6f), part = MathF.Atan2(z, x * 0.84f) * 12;
        // part counts the angle in twelfths of a radian, about 75 to the full circle. A stone
        // fills 0.42 to each side of a whole number, which leaves a gap of 0.16. Adding 99 keeps
        // the hash input above zero, as part goes down to -38.
        if (ring < 0.34f && MathF.Abs(part - MathF.Round(part)) < 0.42f) c = Palette.PaleStone[(int)(Noise.Hash((int)MathF.Round(part) + 99, 3)
            * 3.99f)] * (0.72f + 0.2f * Noise.Cells(x * 3, z * 4, 37).Cell);
        return new(c * (1 - 0.3f * cloud));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-66, -92), To = new(66, 23), Height = Height,
            Paint = Paint, Cell = 1.4f, Fineness = 2.4f, PaintSize = 4096, LightSize = 1100 };
        var place = new Place
        {
            Day = Windy, Ground = ground, Sky = new SkyPainter(Windy, 12) { Mountains = 5.2f, Hills = 1.5f, Mist = 0.08f },
                Eye = new Eye(new(0, 12, 27.8f), new(0, 3.2f, -3.5f), 40,
                HexField.View(Side).Roam with { Highest = 15, Flattest = 15.5f, Steepest = 36 }),
            Field = new HexField(Side, Side, Height, (c, r) => Blocked.Contains((c, r))),
        };
        Council(place, ground);
        Obstacles(place);
        Ribbons(place, ground);
        Growth(place, ground);
        return place;
    }

    /// <summary>A spot around the field; the scenery was measured for a smaller one.</summary>
    static Vector3 Out(Ground ground, float x, float z, float above) => ground.At(x * 1.27f, z * 1.36f, above);

    static void Council(Place place, Ground ground)
    {
        var m = place.Add("standing stones", 3);
        (float X, float Z, float High, float Wide, bool Face)[] members =
            [(-11.8f, -5.6f, 3.9f, 1.5f, true), (-8.4f, -8.4f, 4.7f, 1.6f, false), (-4.5f, -9.6f, 3.9f, 1.9f, true),
                (0, -10.2f, 6.0f, 2.3f, true), (4.6f, -9.7f, 4.3f, 1.6f, false), (8.4f, -8.5f, 4.9f, 1.7f, true),
                (12.0f, -5.4f, 3.6f, 1.8f, false), (-14.2f, -1.2f, 3.0f, 1.3f, false), (14.4f, -0.9f, 3.2f, 1.4f, true)];
        // The turn points each front at (0, 9), on the near side of the field: a stone at x = 0
        // gets 0 degrees, the one at (-11.8, -5.6) about 39. Feet are sunk by 0.3 so that the
        // random tilt doesn't lift an edge clear of the grass.
        foreach (var (x, z, high, wide, face) in members)
            using (m.At(Out(ground, x, z, -0.3f), MathF.Atan2(-x, 9 - z) * 180 / MathF.PI, 1, m.Between(-6, 6), m.Between(-3, 5))) Member(m, high, wide, face);
        // Two have agreed on something, and carry it between them.
        m.Beam(Out(ground, 4.3f, -9.7f, 4.25f), Out(ground, 8.7f, -8.5f, 4.85f), 1.2f, 0.6f, Palette.PaleStone[2], 0.06f);
        place.Light(m, ground.At(0, -6.8f, 2.2f), Palette.Rune * 0.7f, 7, true, 0);
    }

    static readonly Vector3[] Moss = [Palette.GrassDeep, Palette.Leaves[0], Palette.Leaves[3], Palette.Grass * 0.9f];

    /// <summary>
    /// Stacks rings of points into a stone that stands on its frame's origin with its front to +z.
    /// Without a face it gets three runes and ends early. A beard needs a width above 1.7, so the
    /// councillor of exactly 1.7 has none.
    /// </summary>
    static void Member(Model m, float high, float wide, bool face)
    {
        var stone = m.Pick(Palette.PaleStone) * 0.95f; float deep = wide * 0.55f;
        const int rings = 6, sides = 8;
        var points = new Vector3[rings, sides];
        for (int r = 0; r < rings; r++)
            for (int s = 0; s < sides; s++)
            {
                // The half step in the angle turns a flat side, not a corner, to the front, where
                // face and runes go. Rings narrow from 1.08 to 0.78, and the last is cut by a
                // further 0.66 to round off the top.
                float t = r / (rings - 1f), a = MathF.Tau * (s + 0.5f) / sides, grow = (1.08f - 0.3f * t) * (r == rings - 1 ? 0.66f : 1);
                points[r, s] = new Vector3(MathF.Sin(a) * wide * 0.6f * grow, t * high, MathF.Cos(a) * deep * 0.75f * grow) + m.Jitter(0.07f);
            }
        for (int r = 0; r + 1 < rings; r++) for (int s = 0; s < sides; s++)
        {
            // n wraps the last side back to the first. The jitter was fixed in points beforehand,
            // so neighbouring quads share their corners and no cracks open. Nothing closes the top
            // ring; the moss lies over it.
            int n = (s + 1) % sides; var c = stone * m.Uneven(0.07f);
            m.Quad(points[r, s], points[r, n], points[r + 1, n], points[r + 1, s], c * (0.82f + 0.04f * r), c * (0.9f + 0.04f * r));
        }
        // Moss for hair, and for those long in office a beard.
        m.Foliage(new(0, high * 0.985f, 0), new(wide * 0.46f, 0.2f, deep * 0.6f), Moss, (int)(70 * wide), 0.13f);
        if (!face) { foreach (float y in (float[])[0.45f, 0.6f, 0.75f]) Rune(m, new(0, high * y, deep * 0.74f - 0.12f * y), 0.17f); return; }
        // At eye height the stone's flat front lies about 0.6 * deep from its axis, so 0.62 puts
        // the features just on the surface. Their sizes follow f, the width, rather than the
        // height.
        float front = deep * 0.62f, eyes = high * 0.7f, f = wide * 0.75f;
        m.Box(new(0, eyes + 0.26f * f, front + 0.06f), new(f * 1.12f, 0.24f * f, 0.42f), stone * 1.02f, 0.03f);
        m.Box(new(0, eyes - 0.2f * f, front + 0.16f), new(f * 0.26f, 0.72f * f, 0.42f), stone * 1.08f, 0.03f, 0.6f);
        foreach (int s in (int[])[-1, 1])
        {
            m.Box(new(s * f * 0.31f, eyes, front + 0.03f), new(f * 0.36f, 0.26f * f, 0.14f), stone * 0.3f, 0.01f);
            m.Fire = Palette.Rune * 0.7f; m.Box(new(s * f * 0.3f, eyes - 0.02f, front + 0.09f), new(f * 0.24f, 0.13f * f, 0.08f), Palette.Teal, 0.005f); m.Fire = default;
        }
        m.Box(new(0, eyes - 0.78f * f, front + 0.09f), new(f * 0.5f, 0.1f * f, 0.16f), stone * 0.32f, 0.02f);
        // A beard comes with long service.
        if (wide > 1.7f) for (int i = 0; i < 3; i++) m.Foliage(new(0, eyes - (1.06f + i * 0.3f) * f, front + 0.03f - i * 0.03f),
            new(f * (0.5f - i * 0.13f), 0.27f * f, 0.2f), Moss, 70 - i * 15, 0.13f);
    }

    /// <summary>
    /// Ends by setting Fire to default, not to its former value, so a caller that wants its own
    /// glow has to set it again afterwards.
    /// </summary>
    static void Rune(Model m, Vector3 at, float size)
    {
        m.Fire = Palette.Rune * 0.55f;
        m.Beam(at - new Vector3(0, size, 0), at + new Vector3(0, size, 0), 0.06f, 0.06f, Palette.Teal, 0);
        m.Beam(at, at + new Vector3(size * 0.8f, size * 0.8f, 0), 0.06f, 0.06f, Palette.Teal, 0);
        m.Beam(at, at + new Vector3(-size * 0.8f, size * 0.4f, 0), 0.06f, 0.06f, Palette.Teal, 0);
        m.Fire = default;
    }

    static void Obstacles(Place place)
    {
        var m = place.Add("obstacles", 4);
        // Spot gives a point on the plane, whose Y becomes z here; y is 0 because the hilltop is
        // level.
        Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }
        using (m.At(At(0), 30)) Member(m, 1.1f, 1.1f, false);
        using (m.At(At(1), 15, 0.85f)) m.Lump(new(0, 0.35f, 0), new(0.95f, 0.75f, 0.8f), Palette.Stone[2], 0.16f, 1, above: Palette.Grass * 0.9f);
        using (m.At(At(2), -20, 0.85f))
        {
            m.Lump(new(0, 0.3f, 0), new(0.85f, 0.65f, 0.8f), Palette.Stone[0], 0.16f, 1, above: Palette.Grass * 0.9f);
            m.Lump(new(0.5f, 0.1f, 0.45f), new(0.32f), Palette.Stone[3], 0.18f, 1);
        }
        // A member who lay down during a speech.
        using (m.At(At(3) + new Vector3(-0.85f, 0.4f, 0), 96, 1, 0, 88)) Member(m, 1.8f, 0.85f, true);
        using (m.At(At(4))) for (int i = 0; i < 6; i++) m.Lump(new(m.Between(-0.06f, 0.06f), 0.16f + i * 0.25f, 0),
            new(0.62f - i * 0.09f, 0.17f, 0.55f - i * 0.08f), m.Pick(Palette.Stone), 0.1f, 1);
    }

    /// <summary>Wishes tied between the stones. The wind reads them.</summary>
    static void Ribbons(Place place, Ground ground)
    {
        var m = place.Add("ribbons", 5, twoSided: true);
        Vector3[] dyes = [Palette.Crimson * 1.5f, Palette.Amber * 1.2f, Palette.Cream, Palette.Teal * 1.4f];
        foreach (var (a, b) in ((Vector3, Vector3)[])[(Out(ground, -8.4f, -8.0f, 4.1f), Out(ground, -4.5f, -9.0f, 3.4f)),
            (Out(ground, -4.5f, -9.0f, 3.4f), Out(ground, -0.8f, -9.6f, 5.2f)),
            (Out(ground, 8.4f, -7.9f, 3.8f), Out(ground, 12.0f, -5.0f, 3.0f)), (Out(ground, -11.8f, -5.2f, 3.3f), Out(ground, -8.4f, -8.0f, 4.1f))])
            for (int i = 0; i < 11; i++)
            {
                // The rope hangs by 2.2 * t * (1 - t): nothing at the ends, 0.55 in the middle.
                Vector3 At(float t) => Vector3.Lerp(a, b, t) - new Vector3(0, 2.2f * t * (1 - t), 0);
                Vector3 p = At(i / 11f), q = At((i + 1) / 11f); m.Beam(p, q, 0.035f, 0.035f, Palette.Cream * 0.7f, 0);
                if (i is 0 or 10) continue;
                // All blow the same way: up and to the right.
                float l = m.Between(0.6f, 1.0f); var c = dyes[i % 4];
                Vector3 half = new Vector3(0.62f, -0.32f, 0.15f) * l, end = new Vector3(1.15f, -0.35f, 0.05f) * l, down = new(0, -0.17f, 0);
                // Sway is on for the cloth alone and off again before the next piece of rope. The
                // two quads share the edge at half, and the free end tapers to 0.6.
                m.Sway = 1; m.Quad(p + down, p + half + down, p + half, p, c * 0.9f, c * 1.1f);
                m.Quad(p + half + down, p + end + down * 0.6f, p + end, p + half, c, c * 1.2f); m.Sway = 0;
            }
    }

    static void Growth(Place place, Ground ground)
    {
        var m = place.Add("grass", 9, twoSided: true);
        for (int i = 0; i < 12500; i++)
        {
            float x = m.Between(-25, 25), z = m.Between(-18, 22.5f), rim = MathF.Max(MathF.Abs(x) / 12.8f, MathF.Abs(z) / 11.2f);
            // && binds before ||, so there are two separate reasons to skip: inside the field two
            // tries in three, and behind z = -14 each even i. Blades inside are also kept under
            // 0.3 in size, against up to 0.95 outside, so the cells stay readable.
            if (rim < 1 && m.Dice.Next(3) > 0 || z < -14 && i % 2 == 0) continue;
            Blade(m, ground, x, z, rim < 1 ? m.Between(0.16f, 0.3f) : m.Between(0.4f, 0.95f));
        }
        for (int i = 0; i < 160; i++)
        {
            float x = m.Between(-22, 22), z = m.Between(-16, 21);
            if (MathF.Max(MathF.Abs(x) / 12.8f, MathF.Abs(z) / 11.5f) > 1) m.Tuft(ground, x, z, m.Between(0.5f, 0.8f),
                i % 3 == 0 ? Palette.Hex(0xa58ad8) : i % 3 == 1 ? Palette.Cream * 1.1f : Palette.Amber * 1.3f);
        }
        BentTree(place, ground);
        Woods(place, ground);
        // Petals and seeds in the air.
        for (int i = 0; i < 60; i++) place.Haze.Add(new Haze(new(m.Between(-15, 15), m.Between(0.6f, 6), m.Between(-9, 7)),
            m.Between(0.06f, 0.12f), new Vector3(1, 0.97f, 0.85f), m.Between(0.35f, 0.9f)));
    }

    /// <summary>A few blades that all lean with the wind.</summary>
    static void Blade(Model m, Ground ground, float x, float z, float size)
    {
        // Soils.Meadow is also where Paint starts, so a blade takes up the colour of the grass
        // under it.
        var root = Soils.Meadow(x, z); (m.Lift, m.Sway) = (0.12f, 1);
        for (int i = 0; i < 4; i++)
        {
            float w = size * 0.075f, h = size * m.Between(0.6f, 1.1f), lean = h * m.Between(0.55f, 0.95f);
            // The foot goes 0.03 into the ground. Normals that point straight up light the blades
            // like level ground instead of by their own slant.
            Vector3 at = ground.At(x + m.Between(-0.14f, 0.14f), z + m.Between(-0.1f, 0.1f), -0.03f), side = new(w, 0, w * 0.4f), n = Vector3.UnitY;
            m.SoftTriangle(at - side, at + side, at + new Vector3(lean, h * 0.8f, lean * 0.12f),
                n, n, n, root * 0.8f, root * 0.85f, root * 1.45f + new Vector3(0.04f, 0.045f, 0.005f));
        }
        (m.Lift, m.Sway) = (0.03f, 0);
    }

    /// <summary>The land behind the hill lies lower: one looks down on the tops of its trees.</summary>
    static void Woods(Place place, Ground ground)
    {
        var m = place.Add("woods", 11, twoSided: true);
        // Ends at 2600 tries or once the list holds 135000 entries, whichever comes first. The
        // check comes before a tree is built, so the last one may run past the limit.
        for (int i = 0; i < 2600 && m.Triangles.Count < 3 * 45000; i++)
        {
            float x = m.Between(-64, 64), z = m.Between(-90, -28);
            if (Noise.Cloudy(x * 0.09f, z * 0.12f, 3, 41) < 0.47f) continue;
            // Declared inside the loop, so the frame is released after each tree and the next
            // starts from scene coordinates again.
            using var _ = m.At(ground.At(x, z, -0.2f), m.Between(0, 360));
            if (m.Dice.Next(3) > 0) m.Fir(m.Between(3.2f, 5.2f), 3);
            else m.Broadleaf(m.Between(3, 4.4f), m.Dice.Next(5) == 0 ? Palette.AutumnLeaves : Palette.Leaves, 40);
        }
    }

    /// <summary>One tree has stayed up here. It has given in to the wind in everything but leaving.</summary>
    static void BentTree(Place place, Ground ground)
    {
        var m = place.Add("bent tree", 10, twoSided: true);
        using var _ = m.At(Out(ground, -15.4f, -7.6f, -0.2f));
        Vector3[] trunk = [default, new(0.25f, 1.6f, 0), new(1.0f, 3.0f, 0.1f), new(2.3f, 4.0f, 0.2f), new(3.8f, 4.5f, 0.2f)];
        // Each length runs 5% past its joint, so the bends show no gap, while the thickness falls
        // from 0.62 to 0.26.
        for (int i = 0; i < 4; i++) m.Beam(trunk[i], trunk[i + 1] + (trunk[i + 1] - trunk[i]) * 0.05f,
            0.62f - i * 0.12f, 0.62f - i * 0.12f, Palette.Wood[3] * 0.95f, 0.04f);
        m.Beam(trunk[2], new(2.4f, 2.9f, 1.0f), 0.22f, 0.22f, Palette.Wood[3], 0.02f);
        foreach (var (x, y, z, r) in ((float, float, float, float)[])[(2.6f, 4.7f, 0.1f, 1.15f), (4.2f, 5.0f, 0.3f, 1.25f),
            (5.7f, 4.9f, 0.1f, 0.95f), (3.2f, 3.4f, 1.1f, 0.8f)]) m.Foliage(new(x, y, z),
            new(r * 1.35f, r * 0.62f, r), Palette.Leaves, (int)(190 * r), 0.2f);
    }
}
