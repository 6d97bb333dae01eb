/*
 * Builds a battle scene at the edge of a forest, with a field of 12 by 12 cells on a mossy floor.
 * Build makes the ground from the Height and Paint callbacks, makes the place, and has helpers
 * fill it before it adds shafts of haze. Obstacles works from cell positions and y 0, while the
 * camp and the trees ask the ground for their height. Blocked is shared by the field's test and
 * the obstacles, so what stops a fighter and what is seen there stay in step.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The forest edge: soft moss, hard roots, and three pots that somebody left in a hurry.</summary>
public static class ForestGroundScene
{
    const int Side = 12;

    /// <summary>
    /// Used by index in Obstacles: 0 and 4 are stumps, 1 and 2 lie under one trunk, and 3, 5 and 6
    /// are mossy rocks. Keep 1 and 2 side by side in a row, or the trunk will not cover them.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(2, 3), (8, 2), (9, 2), (5, 5), (9, 8), (3, 9), (6, 0)];

    static readonly Daylight Morning = Daylight.Noon with
    {
        Sun = Vector3.Normalize(new(-0.7f, 0.66f, -0.12f)), SunColour = new Vector3(1.0f, 0.8f, 0.48f) * 2.3f,
        Zenith = new Vector3(0.32f, 0.52f, 0.8f) * 0.8f, Horizon = new Vector3(0.6f, 0.78f, 0.78f) * 0.62f,
            Fog = Palette.Hex(0x9dbba6), FogStart = 34, FogEnd = 84, Glow = 0.35f,
    };

    static float Height(float x, float z)
    {
        // Zero or less inside a flat box of 11.5 by 10, where the height is exactly 0. Beyond it,
        // bumps fade in over 5 units and the land climbs by up to 3.
        float off = MathF.Max(MathF.Abs(x) - 11.5f, MathF.Max(-z - 10, z - 10));
        return off <= 0 ? 0 : (Noise.Cloudy(x * 0.2f, z * 0.2f, 3, 3) - 0.3f) * 2.4f * Noise.Step(0, 5, off) + 3 * Noise.Step(4, 26, off);
    }

    static Soil Paint(float x, float z)
    {
        float dab = Noise.Cells(x * 2.4f, z * 3.8f, 21).Cell, moss = Noise.Cloudy(x * 0.25f, z * 0.3f, 4, 15) + (dab - 0.5f) * 0.07f;
        var floor = Vector3.Lerp(Palette.EarthDark * 0.82f, Palette.Hex(0x8d7a4c), Noise.Cloudy(x * 0.7f, z * 0.7f, 3, 17)) * (0.84f + 0.2f * dab);
        // Old leaves between the moss; a fifth of them has kept its colour.
        var (edge, cell, _) = Noise.Cells(x * 3.6f, z * 4.6f, 25);
        // The cell value both selects a leaf and picks its colour: 0.85 * 97 is 82.45, cut to 82,
        // and 82 % 4 is 2. The palette needs at least four entries for this. The edge test leaves
        // a border of bare floor round each leaf.
        if (cell > 0.8f && edge > 0.16f) floor = Palette.AutumnLeaves[(int)(cell * 97) % 4] * 0.62f;
        var green = Vector3.Lerp(Palette.Hex(0x4f7a3e), Palette.Hex(0x87a04a), Noise.Step(0.35f, 0.65f, Noise.Cloudy(x * 0.16f, z * 0.2f, 3, 19))) * (0.8f + 0.22f * dab);
        // Moss is blended last and hides the leaves fully above 0.47.
        return new(Vector3.Lerp(floor, green, Noise.Step(0.4f, 0.47f, moss)));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-40, -46), To = new(40, 19), Height = Height, Paint = Paint, Cell = 1.3f, Fineness = 2, PaintSize = 3328, LightSize = 960 };
        // The field is told that its height is 0 throughout, which agrees with the ground only
        // within the flat box of Height. A larger field or a smaller box would part the two.
        var place = new Place { Day = Morning, Ground = ground, Eye = HexField.View(Side),
            Field = new HexField(Side, Side, (_, _) => 0, (c, r) => Blocked.Contains((c, r))) };
        Obstacles(place);
        ThreePots(place, ground);
        Trees(place, ground);
        // Five shafts of 26 puffs each. Starting points alternate between z = -12 and -10, and
        // widths run 1.9, 2.6, 3.3 and then start over. The slant roughly follows the sun in
        // Morning.
        for (int b = 0; b < 5; b++)
            for (int i = 0; i < 26; i++)
                place.Haze.Add(new Haze(new Vector3(-10 + b * 5.2f, 0.2f, -12 + b % 2 * 2) + new Vector3(-0.7f, 0.95f, -0.12f) * (i * 0.55f),
                    1.9f + b % 3 * 0.7f, new Vector3(1, 0.9f, 0.58f), 0.034f));
        return place;
    }

    static void Obstacles(Place place)
    {
        var m = place.Add("obstacles", 3);
        Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }
        // The index also gives the turn, 0 and 160 degrees, so the two stumps do not look alike.
        foreach (int i in (int[])[0, 4]) using (m.At(At(i), i * 40)) Stump(m, i == 0 ? 0.72f : 0.6f);
        // A fallen trunk over two cells.
        using (m.At((At(1) + At(2)) / 2 + new Vector3(0, 0.42f, 0), 8, 1, 90))
        {
            var bark = Palette.Wood[3];
            // The profile is 3.24 long and starts at -1.65, which centres the trunk on the middle
            // of its two cells. There is one colour for each profile point, and the paler wood at
            // both ends shows the cuts.
            m.Turned(new(0, -1.65f, 0), 10, [Palette.Wood[2] * 1.5f, bark * 0.9f, bark * 1.1f, bark, Palette.Wood[2] * 1.5f],
                0.03f, (0.4f, 0), (0.47f, 0.03f), (0.44f, 1.6f), (0.42f, 3.2f), (0.36f, 3.24f));
            // The trunk is tipped by 90 degrees, so local x points up here and the moss sits on
            // its upper side.
            m.Foliage(new(0.38f, 0.2f, 0), new(0.12f, 0.8f, 0.3f), [Palette.Leaves[0], Palette.Grass], 60, 0.1f);
        }
        foreach (var (i, s) in ((int, float)[])[(3, 1.0f), (5, 0.85f), (6, 1.05f)]) using (m.At(At(i),
            i * 50))
        {
            m.Lump(new(0, s * 0.3f, 0), new(s * 0.95f, s * 0.75f, s * 0.85f), Palette.Stone[i % 4], 0.17f, 1, above: Palette.GrassDeep * 1.1f);
            m.Lump(new(s * 0.7f, 0.12f, s * 0.5f), new(s * 0.35f), Palette.Stone[1], 0.18f, 1);
        }
        for (int i = 0; i < 26; i++)
        {
            // Even rounds go to the first stump and odd ones to the first trunk cell. The offset
            // in z is at least 0.5, which keeps mushrooms out of the middle of the wood.
            var spot = At(i % 2 == 0 ? 0 : 1) + new Vector3(m.Between(-1.6f, 1.6f), 0, m.Between(0.5f, 1.0f)); float s = m.Between(0.6f, 1.2f);
            m.Turned(spot, 6, Palette.Cream, (0.05f * s, 0), (0.045f * s, 0.16f * s));
            // The cap starts at 0.14 of the scale and the stem ends at 0.16, so the two overlap
            // without a gap.
            m.Turned(spot + new Vector3(0, 0.14f * s, 0), 8, [Palette.Crimson * 1.5f, Palette.Crimson * 1.7f, Palette.Cream],
                0, (0.15f * s, 0), (0.1f * s, 0.08f * s), (0.01f, 0.11f * s));
        }
    }

    static void Stump(Model m, float r)
    {
        m.Turned(default, 12, [Palette.Wood[3] * 0.9f, Palette.Wood[3], Palette.Wood[3] * 1.1f, Palette.Wood[2] * 1.6f],
            0.03f, (r * 1.25f, -0.1f), (r * 0.95f, 0.25f), (r * 0.9f, 0.8f), (r * 0.82f, 0.82f));
        for (int i = 0; i < 6; i++)
        {
            // Six steps of 1.05 radians make 6.3, just about a full circle, so the roots are
            // evenly spread. They start inside the stump and end slightly below ground, which
            // hides both ends.
            float a = i * 1.05f;
            m.Beam(new(MathF.Sin(a) * r * 0.7f, 0.22f, MathF.Cos(a) * r * 0.7f),
                new(MathF.Sin(a) * r * 1.9f, -0.06f, MathF.Cos(a) * r * 1.9f), 0.2f, 0.2f, Palette.Wood[3], 0.03f);
        }
    }

    static void ThreePots(Place place, Ground ground)
    {
        var m = place.Add("three pots", 4);
        // Holds until the method ends, so frame, pots, smoke and tents below share this origin and
        // the scale of 1.35.
        using var _ = m.At(ground.At(5.8f, -12.8f, 0.05f), -8, 1.35f);
        foreach (float x in (float[])[-1.9f, 1.9f])
        {
            m.Beam(new(x - 0.3f, 0, 0.3f), new(x, 1.75f, 0), 0.1f, 0.1f, Palette.Wood[1], 0.01f);
            m.Beam(new(x + 0.3f, 0, -0.3f), new(x, 1.75f, 0), 0.1f, 0.1f, Palette.Wood[1], 0.01f);
        }
        m.Beam(new(-2.3f, 1.66f, 0), new(2.3f, 1.7f, 0), 0.1f, 0.1f, Palette.Wood[0], 0.01f);
        for (int i = 0; i < 3; i++)
        {
            float x = -1.15f + i * 1.15f;
            m.Beam(new(x, 1.65f, 0), new(x, 1.15f, 0), 0.03f, 0.03f, Palette.Iron * 1.5f, 0);
            // The last profile point turns inwards and down from the rim, which makes the surface
            // of the contents, with its own colour.
            m.Turned(new(x, 0.62f, 0), 11, [Palette.Iron, Palette.Iron * 1.5f, Palette.Iron * 1.6f, Palette.Iron * 1.8f, Palette.Hex(0xb0743a)],
                0, (0.2f, 0), (0.36f, 0.16f), (0.34f, 0.4f), (0.38f, 0.46f), (0.3f, 0.44f));
            m.Flames(new(x, 0.02f, 0), 0.22f, 0.62f);
            place.Light(m, new(x, 0.7f, 0.7f), new Vector3(1, 0.5f, 0.17f) * 1.5f, 6, true, i == 1 ? 1.2f : 0);
        }
        // Smoke is given a world position, so the local point is converted while the transform is
        // still in force.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0, 1.3f, 0)), new(0.5f, 1.5f, -0.2f), 0.7f, 0.5f));
        using (m.At(-3.9f, 0, -1.0f, 30, 1.5f)) m.Tent(0, 0, 0, Palette.Hex(0x9a7a4c), 1);
        using (m.At(3.9f, 0, -1.3f, -28, 1.5f)) m.Tent(0, 0, 0, Palette.Hex(0x7d8a58), 1);
    }

    static void Trees(Place place, Ground ground)
    {
        var m = place.Add("trees", 5, twoSided: true);
        // The last number is the kind: 0 green, 1 autumn, 2 fir. Turns come from x, so these trees
        // use no random roll for them.
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-15.5f, -10, 12, 0), (-17.5f, -2, 11, 2), (-15.8f, 6.5f, 9, 0),
            (16.4f, -9.5f, 12, 1), (17.6f, -1, 11, 0), (16.2f, 7.5f, 9, 2),
            (-6.5f, -15.5f, 11, 0), (0.5f, -17, 12, 2), (12.2f, -16, 11, 0), (-11.5f, -16.5f, 12, 2)])
            using (m.At(ground.At(x, z, -0.1f), x * 37)) if (kind == 2) m.Fir(h, 7); else m.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 800);
        for (int i = 0; i < 150; i++)
        {
            float x = m.Between(-33, 33), z = m.Between(-43, -19);
            using var _ = m.At(ground.At(x, z, -0.1f), m.Between(0, 360));
            // One tree in three is broadleaf and one in six of those is autumnal, or about one in
            // eighteen overall.
            if (m.Dice.Next(3) > 0) m.Fir(m.Between(9, 14), 5); else m.Broadleaf(m.Between(8, 12), m.Dice.Next(6) == 0 ? Palette.AutumnLeaves : Palette.Leaves, 150);
        }
        foreach (var (x, z, s) in ((float, float, float)[])[(-13.2f, -6, 1.2f), (-13.6f, 2.5f, 1.0f),
            (13.8f, -5.5f, 1.2f), (13.9f, 3.5f, 1.1f), (-3.5f, -12.6f, 1.0f), (11.0f, -12.6f, 1.0f),
            (-12.2f, 10.6f, 1.3f), (12.4f, 10.8f, 1.3f)]) using (m.At(ground.At(x, z), x * 20)) m.Bush(s, Palette.Leaves);
        for (int i = 0; i < 6200; i++)
        {
            float x = m.Between(-20, 20), z = m.Between(-16, 19), rim = MathF.Max(MathF.Abs(x) / 10.8f, MathF.Abs(z) / 9.6f);
            // Three in four tufts within the 10.8 by 9.6 box are dropped, to keep the field clear.
            if (rim < 1 && m.Dice.Next(4) > 0) continue;
            m.Tuft(ground, x, z, rim < 1 ? m.Between(0.14f, 0.28f) : m.Between(0.3f, 0.75f), m.Dice.Next(16) == 0 ? Palette.Cream * 1.1f : null, Palette.Hex(0x6f9040));
        }
    }
}
