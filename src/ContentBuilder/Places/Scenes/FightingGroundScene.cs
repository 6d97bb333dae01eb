/*
 * Builds a battle scene: a flat paved court with ruins, woods and slanting light around a field of
 * 14 by 14 cells. Build hands Height and Paint to the ground as callbacks, gives the same Height
 * to the field, then lets helpers add models and haze to the one place. The ground must exist
 * first, because ruins and trees ask it for the height they stand on. Blocked ties play to looks:
 * the field tests cells against it, and the obstacles are set on the same cells by index.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The court of a ruin in the woods. The floor is kept calm and middling dark, so that cells and fighters stand out.</summary>
public static class FightingGroundScene
{
    const int Side = 14;

    /// <summary>
    /// The order matters, because Obstacles picks entries by index: 0 and 3 become columns, 1 and 2
    /// share one wall, 4 is rocks and 5 a stump. An entry added at the end would block its cell
    /// with nothing drawn there.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(3, 3), (6, 8), (7, 8), (9, 4), (11, 10), (5, 1)];

    static readonly Daylight Late = Daylight.Noon with
    {
        Sun = Vector3.Normalize(new(-0.72f, 0.62f, -0.3f)), SunColour = new Vector3(1.0f, 0.74f, 0.42f) * 2.4f,
        Zenith = new Vector3(0.3f, 0.48f, 0.85f) * 0.75f, Horizon = new Vector3(0.6f, 0.75f, 0.85f) * 0.6f,
        Fog = Palette.Hex(0x9fb9a8), FogStart = 42, FogEnd = 105, Glow = 0.35f,
    };

    static float Height(float x, float z)
    {
        // How far the point lies outside the flat court, which spans 13.5 to either side in x and
        // 12 in z. At x = 15.5, z = 0 this is 2; inside it is zero or less, and the height is then
        // exactly 0, which Obstacles relies on when it puts pieces at y 0.
        float off = MathF.Max(MathF.Abs(x) - 13.5f, MathF.Max(-z - 12, z - 12));
        // Bumps fade in over the first 6 units outside, and a steady rise of up to 2.2 follows
        // from 4 to 22, so there is no step at the court's edge.
        return off <= 0 ? 0 : (Noise.Cloudy(x * 0.2f, z * 0.2f, 3, 3) - 0.25f) * 2.2f * Noise.Step(0, 6, off) + 2.2f * Noise.Step(4, 22, off);
    }

    static Soil Paint(float x, float z)
    {
        var grass = Soils.Meadow(x, z) * 0.86f;
        // Square slabs of the old court, sunken under moss towards the rim.
        float row = MathF.Floor(z / 1.3f), sx = x / 1.7f + (row % 2 == 0 ? 0 : 0.5f), fx = sx - MathF.Floor(sx), fz = z / 1.3f - row;
        // Distance to the nearest slab edge in world units, with noise to make the edge uneven. At
        // x = 1, z = 1.5 the row is 1, so the slab is shifted by half; fx is about 0.088 and fz
        // 0.154, which gives 0.15 and 0.2, and the smaller one counts.
        float joint = MathF.Min(MathF.Min(fx, 1 - fx) * 1.7f, MathF.Min(fz, 1 - fz) * 1.3f) + (Noise.Cloudy(x * 3, z * 3, 3, 9) - 0.5f) * 0.07f;
        // One number per slab, so that its whole face shares a tone. It goes negative left of or
        // behind the centre, and the cast to uint below then wraps round, which still gives a
        // steady input for the hash.
        int slab = (int)MathF.Floor(sx) * 71 + (int)row * 13;
        float tone = Noise.Hash((uint)slab + 900);
        var stone = Vector3.Lerp(Palette.Stone[3], Palette.PaleStone[3], 0.3f + 0.4f * tone)
            * (0.74f + 0.14f * Noise.Cloudy(x * 1.7f, z * 1.7f, 4, 11)) * (0.93f + 0.14f * Noise.Cells(x * 3, z * 4.5f, 13).Cell);
        float dab = Noise.Cells(x * 2.3f, z * 3.6f, 21).Cell - 0.5f;
        var between = Vector3.Lerp(stone * 0.5f, Palette.GrassDeep * 0.55f, Noise.Step(0.5f, 0.62f, Noise.Cloudy(x * 0.6f, z * 0.6f, 3, 23)));
        // Below 0.015 from an edge the joint colour shows alone, and above 0.055 the stone does.
        var c = Vector3.Lerp(between, stone, Noise.Step(0.015f, 0.055f, joint));
        // The first noise term has the same arguments as the test for tufts in Woods, so that
        // blades grow where the moss is painted. Change both together. The rim terms add up to 0.3
        // for each axis, which makes the corners greenest.
        float moss = Noise.Cloudy(x * 0.33f, z * 0.33f, 4, 15) + 0.3f * Noise.Step(8, 14, MathF.Abs(x)) + 0.3f * Noise.Step(7, 12, MathF.Abs(z)) + dab * 0.13f;
        var earth = Vector3.Lerp(Palette.EarthDark, Palette.Earth, Noise.Cloudy(x * 0.8f, z * 0.8f, 3, 17)) * 0.85f;
        earth = Vector3.Lerp(earth, Palette.GrassDeep * 0.9f, 0.45f);
        // Earth comes in between 0.57 and 0.6 and covers at most 85 percent, so slabs still show
        // through. Grass starts later, at 0.655, and must be blended last to lie over the earth.
        c = Vector3.Lerp(c, earth * (0.9f + 0.2f * Noise.Cells(x * 2.5f, z * 4, 19).Cell), Noise.Step(0.57f, 0.6f, moss) * 0.85f);
        return new(Vector3.Lerp(c, grass, Noise.Step(0.655f, 0.69f, moss)));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-44, -50), To = new(44, 22), Height = Height, Paint = Paint, Cell = 1.3f, Fineness = 2, PaintSize = 3328, LightSize = 960 };
        var place = new Place
        {
            Day = Late, Ground = ground, Sky = new SkyPainter(Late), Eye = HexField.View(Side),
            Field = new HexField(Side, Side, Height, (c, r) => Blocked.Contains((c, r))),
        };
        Ruins(place, ground);
        Obstacles(place);
        Woods(place, ground);
        Beams(place);
        return place;
    }

    /// <summary>A spot around the field; the scenery was measured for a smaller one.</summary>
    static Vector3 Out(Ground ground, float x, float z, float above = 0) => ground.At(x * 1.25f, z < 0 ? z * 1.55f : z * 1.4f, above);

    /// <summary>
    /// Stands on the origin of the transform in force, so callers wrap it in m.At to place, turn
    /// and scale it.
    /// </summary>
    public static void Column(Model m, float height, bool head)
    {
        m.Box(new(0, 0.2f, 0), new(1.35f, 0.45f, 1.35f), Palette.PaleStone[1], 0.04f);
        var tones = Enumerable.Range(0, 9).Select(_ => m.Pick(Palette.PaleStone)).ToArray();
        // Whole drums only, and at least one: a height of 5.6 gives six drums, or 5.4 of shaft.
        // Base and head come on top of that.
        int drums = Math.Max(1, (int)(height / 0.9f));
        // Drums are spaced by 0.9, the same as the height of their profile, so each starts where
        // the last one ends. Change the two together.
        for (int i = 0; i < drums; i++)
            m.Turned(new(m.Between(-0.03f, 0.03f), 0.4f + i * 0.9f, m.Between(-0.03f, 0.03f)), 12,
                [tones[i % 9] * 0.8f, tones[i % 9], tones[i % 9], tones[i % 9] * 0.8f],
                i == drums - 1 && !head ? 0.06f : 0.012f, (0.47f, 0), (0.52f, 0.05f), (0.51f, 0.83f), (0.46f, 0.9f));
        if (head) m.Box(new(0, 0.5f + drums * 0.9f, 0), new(1.35f, 0.32f, 1.35f), Palette.PaleStone[2], 0.03f, 1.1f);
    }

    static void Ruins(Place place, Ground ground)
    {
        // Random calls on a model are drawn in order, so one inserted early changes the look of
        // what comes after it. Positions that go through Out are spread: (-11.2, -6.6) lands at x
        // = -14, z = -10.23.
        var m = place.Add("ruins", 4);
        foreach (var (x, z, h, head) in ((float, float, float, bool)[])[(-9.4f, -8.2f, 5.6f, true), (-6.0f, -8.6f, 5.6f, true),
            (-2.6f, -8.8f, 3.0f, false), (6.1f, -8.6f, 5.6f, true),
            (9.6f, -8.2f, 4.0f, false), (-12.6f, -4.6f, 2.2f, false), (12.8f, -4.4f, 5.6f, true)])
            using (m.At(Out(ground, x, z, -0.05f), m.Between(0, 90))) Column(m, h, head);
        // The lintel lies across the first two columns of the list above. Its ends and its height
        // of about 6.55 are fixed numbers, so they must follow if those columns are moved or
        // resized.
        m.Beam(Out(ground, -10.2f, -8.2f, 6.55f), Out(ground, -5.2f, -8.7f, 6.6f), 1.2f, 0.65f, Palette.PaleStone[0], 0.05f);
        using (m.At(Out(ground, 1.8f, -9.6f), 0)) Shrine(place, m);
        // What is left of the walls.
        bool Broken(float u, float v) => v > 0.45f + 0.5f * MathF.Sin(u * 5 + 1) * MathF.Sin(u * 13);
        // These are plain world positions, not spread by Out. The wall runs from x = -24 to -7 and
        // the next one starts at 6.5, which leaves a gap for the shrine. Broken drops stones above
        // a wavy line; at u = 0 the sines cancel it to 0.45 of the height.
        m.Stones(Surface.Wall(new(-24, -0.4f, -17.2f), new(17, 0, 0), 4.6f), 0.9f, 0.5f, Palette.Stone, Palette.Joint, 0.12f, Broken);
        // Passing 1 - u mirrors the broken outline, so the two walls crumble towards the gap in
        // matching fashion.
        m.Stones(Surface.Wall(new(6.5f, -0.4f, -17.4f), new(18, 0, 0), 4.8f), 0.9f, 0.5f, Palette.Stone, Palette.Joint, 0.12f, (u, v) => Broken(1 - u, v));
        // A fallen column on the right.
        for (int i = 0; i < 4; i++)
            using (m.At(14.8f + i * 0.75f, 0.42f + (i == 3 ? -0.1f : 0), 2.2f + i * 0.75f, 45 + (i == 3 ? 20 : 0), 1, 0, 90))
                m.Turned(new(0, -0.48f, 0), 12, m.Pick(Palette.PaleStone), (0.46f, 0), (0.51f, 0.05f), (0.5f, 0.88f), (0.44f, 0.95f));
        foreach (var (x, z) in ((float, float)[])[(-11.2f, -6.6f), (11.2f, -6.6f), (-11.6f, 5.6f),
            (11.6f, 5.8f)]) using (m.At(Out(ground, x, z), 0, 1.1f)) UndergroundGate.Brazier(place, m);
        foreach (var (x, z, cloth) in ((float, float, Vector3)[])[(-12.6f, 0.6f, Palette.Teal), (12.9f, -1.2f, Palette.Crimson)])
        {
            m.Beam(Out(ground, x, z, -0.2f), Out(ground, x, z, 4.5f), 0.13f, 0.13f, Palette.Timber * 1.4f);
            using (m.At(Out(ground, x, z, 4.3f), x < 0 ? 22 : -22)) m.Banner(new(0, 0, 0.12f), 1.3f, 2.5f, cloth * 1.15f, Palette.Amber * 1.3f);
        }
    }

    static void Shrine(Place place, Model m)
    {
        // Steps rise by 0.28 but are 0.32 thick, so they overlap and leave no slit.
        for (int i = 0; i < 3; i++) m.Box(new(0, 0.15f + i * 0.28f, -0.2f - i * 0.1f), new(4.4f - i * 0.7f, 0.32f, 2.6f - i * 0.6f), m.Pick(Palette.PaleStone), 0.04f);
        foreach (int s in (int[])[-1, 1]) m.Box(new(s * 1.35f, 2.2f, -0.4f), new(0.7f, 3.2f, 0.8f), m.Pick(Palette.PaleStone), 0.05f, 0.92f);
        for (int i = 0; i < 7; i++)
        {
            // The middle angle of one of seven equal wedges in a half circle. For i = 3 it is 90
            // degrees: the stone sits on top at y = 5.05 and is turned by 90 - 90 = 0. The radius
            // of 1.35 matches the pillars' distance from the centre.
            float a = MathF.PI * (i + 0.5f) / 7;
            // Disposed at the end of each round, so the turns do not add up from stone to stone.
            using var _ = m.At(MathF.Cos(a) * 1.35f, 3.7f + MathF.Sin(a) * 1.35f, -0.4f, 0, 1, a * 180 / MathF.PI - 90);
            m.Box(default, new(0.62f, 0.72f, 0.85f), m.Pick(Palette.PaleStone), 0.03f, 1.15f);
        }
        MagicTower.Crystal(place, m, new(0, 2.6f, -0.3f), 0.62f, 9);
    }

    /// <summary>Slanting light between the trunks behind the court.</summary>
    static void Beams(Place place)
    {
        // Each shaft is 24 overlapping puffs, 0.42 apart in height, that lean to the same side as
        // the sun in Late. If the sun moves, the slant has to follow.
        foreach (var (x, z, wide) in ((float, float, float)[])[(-8.5f, -9.5f, 1.7f), (-4.2f, -10.5f, 1.1f), (4.2f, -10.2f, 1.5f), (8.2f, -9.6f, 1.0f)])
            for (int i = 0; i < 24; i++)
                place.Haze.Add(new Haze(new Vector3(x * 1.3f, 0.2f, z * 1.5f) + new Vector3(-0.5f, 1, -0.1f) * (i * 0.42f),
                    wide * (1.5f + i * 0.02f), new Vector3(1, 0.86f, 0.56f), 0.036f));
    }

    static void Obstacles(Place place)
    {
        var m = place.Add("obstacles", 6);
        // Spot gives a flat position whose Y is the world's z.
        Vector3 At((int Column, int Row) cell) { var p = HexField.Spot(cell.Column, cell.Row, Side, Side); return new(p.X, 0, p.Y); }
        using (m.At(At(Blocked[0]), 20, 0.7f))
        {
            Column(m, 0.9f, false);
            // Nested transforms multiply, so this loose drum ends up at 0.7 * 0.8 = 0.56 of full
            // size. Its profile starts and ends at radius 0.01 to close both faces.
            using (m.At(0.9f, 0.42f, 0.75f, 65, 0.8f, 0, 90)) m.Turned(new(0, -0.5f, 0), 12, m.Pick(Palette.PaleStone),
                (0.01f, 0), (0.5f, 0.01f), (0.52f, 0.1f), (0.5f, 0.95f), (0.01f, 0.96f));
        }
        using (m.At(At(Blocked[3]), 50, 0.75f)) Column(m, 1.0f, false);
        // Centred between two cells, which therefore have to stay neighbours in one row. The upper
        // course has three stones to the lower one's four and is shifted by 0.39, half the
        // spacing, so the joints do not line up.
        using (m.At(Vector3.Lerp(At(Blocked[1]), At(Blocked[2]), 0.5f), 8))
        {
            // A stretch of low wall across two cells: a higher one would hide who stands behind it.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 4 - row % 2; i++) m.Box(new(-1.15f + i * 0.78f + row % 2 * 0.39f, 0.2f + row * 0.38f, 0),
                    new(0.75f, 0.37f, 0.75f), m.Pick(Palette.PaleStone), 0.04f);
        }
        using (m.At(At(Blocked[4]), 40)) { m.Rock(0.95f); using (m.At(0.5f, 0, 0.45f)) m.Rock(0.45f); }
        using (m.At(At(Blocked[5]), 10))
        {
            m.Turned(new(0, -0.1f, 0), 11,
                [Palette.Wood[3], Palette.Wood[3] * 1.1f, Palette.Wood[2] * 1.5f], 0.03f, (0.75f, 0), (0.52f, 0.35f), (0.47f, 0.85f));
        }
    }

    static void Woods(Place place, Ground ground)
    {
        var m = place.Add("trees", 8, twoSided: true);
        foreach (var (x, z, h, fir) in ((float, float, float, bool)[])[(-14.5f, -9, 9.5f, false), (-18, -3.5f, 9, false), (15.5f, -9.5f, 9, false),
            (18.5f, -4, 10, true), (-8.5f, -13.5f, 10, true), (-3, -14.2f, 9, false),
            (4.6f, -14.5f, 10, false), (10, -13.8f, 11, true), (-21, 1.5f, 9, true)])
            using (m.At(Out(ground, x, z, -0.1f), m.Between(0, 360), 1.1f)) if (fir) m.Fir(h, 7);
            else m.Broadleaf(h, x > 12 ? Palette.AutumnLeaves : Palette.Leaves, 900);
        // Background trees stand at world positions behind the walls. Two in three are firs, and
        // they get lower detail numbers than the near trees: 5 against 7, and 130 against 900.
        for (int i = 0; i < 120; i++)
        {
            float x = m.Between(-37, 37), z = m.Between(-47, -24);
            using var _ = m.At(ground.At(x, z, -0.1f), m.Between(0, 360));
            if (m.Dice.Next(3) > 0) m.Fir(m.Between(8, 12), 5); else m.Broadleaf(m.Between(7, 10), Palette.Leaves, 130);
        }
        foreach (var (x, z, s) in ((float, float, float)[])[(-13.2f, 4.2f, 1.1f), (-13.8f, -2.2f, 0.9f), (14.6f, 3.8f, 1.1f),
            (14.2f, -7.0f, 1.0f), (-4.4f, -9.8f, 0.8f), (4.3f, -10.2f, 0.9f), (-10.3f, 8.6f, 1.2f), (10.6f, 8.8f, 1.2f), (-8.0f, -9.9f, 0.7f)])
            using (m.At(Out(ground, x, z), m.Between(0, 360), 1.2f)) m.Bush(s, Palette.Leaves);
        var grass = place.Add("grass", 9, twoSided: true);
        for (int i = 0; i < 9000; i++)
        {
            // A rim below 1 means inside the court, as a box of 12.6 by 11. At (6.3, 5.5) it is
            // 0.5.
            float x = grass.Between(-24, 24), z = grass.Between(-20, 22), rim = MathF.Max(MathF.Abs(x) / 12.6f, MathF.Abs(z) / 11);
            if (z < -13 && i % 2 == 0) continue;
            // Inside the court a tuft needs mossy ground and then a one in three chance; outside
            // it is always kept at this test.
            if (rim < 1 && (Noise.Cloudy(x * 0.33f, z * 0.33f, 4, 15) < 0.62f || grass.Dice.Next(3) > 0)) continue;
            // Short blades inside keep the cells readable. The tint repeats the meadow factor of
            // 0.86 from Paint, so tufts blend into the ground.
            grass.Tuft(ground, x, z, rim < 1 ? grass.Between(0.14f, 0.26f) : grass.Between(0.25f, 0.6f),
                grass.Dice.Next(14) == 0 ? Palette.Cream * 1.1f : null, Soils.Meadow(x, z) * 0.86f);
        }
    }
}
