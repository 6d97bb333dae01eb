/*
 * Builds a battle ground on a road: a flat field of hexes in front, rising banks on both sides and
 * a gate where the road leaves through the pass. Road gives the road's centre at each depth, and
 * Height, Paint, Pass, Rocks and Growth all read it, so the cut in the hills, the ruts, the gate
 * and the bare strip bend together. Blocked is shared by the field, which closes those cells, and
 * by Obstacles, which puts something solid on them. Build makes the ground first because the later
 * steps stand their models on it.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A stony road below the pass: wide enough for a cart or for a disagreement.</summary>
public static class RoadGroundScene
{
    /// <summary>
    /// Columns and rows alike, so each entry in Blocked must stay within 0 to 11.
    /// </summary>
    const int Side = 12;

    /// <summary>
    /// The order matters: Obstacles picks entries by index, with boulders on 0, 2 and 4, the
    /// milestone on 1, crate and sack on 3, barrel and crate on 5. A new entry closes a cell but
    /// shows nothing until Obstacles places something there.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(1, 2), (8, 1), (10, 4), (4, 5), (2, 9), (9, 9)];

    static readonly Daylight Afternoon = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.72f, 0.58f, 0.34f)),
        SunColour = new Vector3(1.0f, 0.76f, 0.46f) * 2.0f, Fog = Palette.Hex(0xb6c4d0), FogStart = 38, FogEnd = 120, Glow = 0.3f };

    /// <summary>The middle of the road at a given depth.</summary>
    static float Road(float z) => 2.6f * MathF.Sin(z * 0.13f + 0.6f) - 0.5f;

    static float Height(float x, float z)
    {
        // Measures how far a point lies outside the level area; 0 or less means level. The hex
        // field reports height 0 for its cells, so the ground under them has to stay flat.
        float off = MathF.Max(MathF.Abs(x) - 11.5f, z - 10.5f), road = MathF.Abs(x - Road(z));
        // Behind z -10 the land rises across the whole width, except within 4 units of the road's
        // centre, which cuts the pass.
        if (z < -10) off = MathF.Max(off, MathF.Min(-z - 10, road - 4));
        // The climb at the end belongs to the raised branch alone. At z -22 the banks gain 0.12 *
        // 10 = 1.2 from it while the road stays at 0.
        return off <= 0 ? 0 : 4.5f * Noise.Step(0, 14, off) * (0.4f + Noise.Cloudy(x * 0.14f, z * 0.14f, 4, 3)) + (z < -12 ? 0.12f * (-z - 12) : 0);
    }

    static Soil Paint(float x, float z)
    {
        // Signed distance to the road's edge, negative on the road, whose half width is 3.7 before
        // the noise frays it.
        float ragged = (Noise.Cloudy(x * 0.8f, z * 0.8f, 3, 61) - 0.5f) * 2, off = MathF.Abs(x - Road(z)) - 3.7f + ragged, dab = Noise.Cells(x * 1.8f, z * 2.9f, 21).Cell;
        var grass = Vector3.Lerp(Palette.Hex(0x7d8a52), Palette.Hex(0xa59a5e),
            Noise.Step(0.35f, 0.65f, Noise.Cloudy(x * 0.2f, z * 0.25f, 3, 17))) * (0.78f + 0.24f * dab);
        var (edge, cell, to) = Noise.Cells(x * 1.5f, z * 1.8f, 35);
        // Reuses the cell's value to choose a stone: 0.7 * 37 is 25, and 25 % 5 gives tone 0.
        if (cell > 0.66f && edge > 0.12f) grass = Vector3.Lerp(grass, Palette.Stone[(int)(cell * 37) % 5] * (0.9f - 0.4f * to.Y), 0.8f);
        var road = Vector3.Lerp(Palette.Hex(0xa08a6a), Palette.Hex(0xbda37c), Noise.Cloudy(x * 0.5f, z * 0.5f, 4, 31)) * (0.84f + 0.16f * dab);
        // Two ruts that every cart deepens and none has made.
        foreach (float rut in (float[])[-1.15f, 1.15f]) road *= 1 - 0.24f * Noise.Step(0.42f,
            0.1f, MathF.Abs(x - Road(z) - rut) + (Noise.Cloudy(x, z * 0.4f, 2, 33) - 0.5f) * 0.3f);
        // Blends over a narrow band around the edge, so the ruts, laid into the road colour
        // beforehand, vanish under the grass.
        return new(Vector3.Lerp(road, grass, Noise.Step(-0.25f, 0.2f, off)));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-40, -60), To = new(40, 19), Height = Height, Paint = Paint, Cell = 1.3f, Fineness = 2, PaintSize = 3584, LightSize = 960 };
        var place = new Place { Day = Afternoon, Ground = ground, Sky = new SkyPainter(Afternoon, 33) { Mountains = 9 },
            Eye = HexField.View(Side), Field = new HexField(Side, Side, (_, _) => 0, (c, r) => Blocked.Contains((c, r))) };
        Obstacles(place);
        Pass(place, ground);
        Rocks(place, ground);
        Growth(place, ground);
        return place;
    }

    static void Obstacles(Place place)
    {
        var m = place.Add("obstacles", 3);
        // Turns a cell of Blocked into a point on the ground; the flat spot's Y becomes the depth
        // z.
        Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }
        foreach (var (i, s) in ((int, float)[])[(0, 0.8f), (2, 0.8f), (4, 0.7f)]) using (m.At(At(i), i * 50)) Boulder(m, s);
        using (m.At(At(1), 6, 0.6f)) Milestone(m);
        using (m.At(At(3), -20, 0.8f)) { m.Crate(0, 0, 0, 1.25f, 14); m.Sack(0.75f, 0, 0.5f, 1.1f); }
        // A wheel that went its own way.
        using (m.At(At(5), 30, 0.75f)) { m.Barrel(0, 0, 0, 1.25f); m.Crate(-0.4f, 0, 0.85f, 0.8f, 40, Palette.Amber, 1); }
    }

    static void Boulder(Model m, float s)
    {
        m.Lump(new(0, s * 0.4f, 0), new(s * 0.95f, s * 0.95f, s * 0.85f), m.Pick(Palette.Stone), 0.2f, 1);
        m.Lump(new(s * 0.75f, 0.15f, s * 0.45f), new(s * 0.42f), m.Pick(Palette.Stone), 0.2f, 1);
    }

    /// <summary>It says "Windford 7". Yesterday it said 5.</summary>
    static void Milestone(Model m)
    {
        m.Box(new(0, 0.9f, 0), new(0.95f, 2.0f, 0.6f), Palette.PaleStone[2], 0.05f, 0.86f);
        m.Turned(new(0, 1.85f, 0), 10, [Palette.PaleStone[1], Palette.PaleStone[2], Palette.PaleStone[2]],
            0.02f, (0.46f, 0), (0.36f, 0.22f), (0.05f, 0.34f));
        m.Box(new(0, 1.25f, 0.3f), new(0.6f, 0.62f, 0.05f), Palette.PaleStone[0] * 0.55f, 0.01f);
        // This bar and the slanted stroke after it form the 7. They are centred at z 0.34, in
        // front of the plate's face at 0.325, so the plate does not swallow them.
        m.Beam(new(-0.17f, 1.46f, 0.34f), new(0.17f, 1.46f, 0.34f), 0.05f, 0.08f, Palette.Cream * 1.1f, 0);
        m.Beam(new(0.15f, 1.44f, 0.34f), new(-0.05f, 1.04f, 0.34f), 0.08f, 0.05f, Palette.Cream * 1.1f, 0);
    }

    static void Pass(Place place, Ground ground)
    {
        var m = place.Add("pass gate", 4);
        // About -2.5 here. Gate, walls, sign and braziers are all offset from it, so they move as
        // a group when Road changes.
        float x = Road(-22);
        using (m.At(ground.At(x, -22, -0.3f), 4, 1.1f)) TownGate.Build(place, m);
        TownGate.Wall(m, Height, new(x - 17, -25), new(x - 5.6f, -22.6f)); TownGate.Wall(m, Height, new(x + 5.6f, -22.2f), new(x + 17, -24));
        // "Permits are issued on the other side."
        using (m.At(ground.At(x + 5.4f, -15.2f), -14, 1.3f))
        {
            m.Beam(new(0, 0, 0), new(0, 2.1f, 0), 0.15f, 0.15f, Palette.Wood[1], 0.01f);
            m.Box(new(0, 1.75f, 0.1f), new(1.6f, 0.75f, 0.09f), Palette.Wood[2] * 1.2f, 0.015f);
            for (int i = 0; i < 3; i++) m.Box(new(0, 1.95f - i * 0.18f, 0.16f), new(1.15f - i % 2 * 0.3f, 0.05f, 0.01f), Palette.Timber * 0.7f, 0);
        }
        foreach (int s in (int[])[-1, 1]) using (m.At(ground.At(x + s * 3.9f, -17.4f), 0, 1.2f)) UndergroundGate.Brazier(place, m);
    }

    static void Rocks(Place place, Ground ground)
    {
        var m = place.Add("rocks", 5);
        for (int i = 0; i < 150; i++)
        {
            // Even i go left and odd i right. Starting at 13.2 keeps the rocks' centres outside
            // the level area, which ends at 11.5, and off also makes the farther ones larger.
            float z = m.Between(-34, 12), side = i % 2 * 2 - 1, off = m.Between(0, 1), x = side * (13.2f + off * 15);
            if (z < -14 && MathF.Abs(x - Road(z)) < 9) continue;
            float s = m.Between(0.9f, 2.2f) * (1 + off * 1.1f);
            using (m.At(ground.At(x, z, -0.3f), m.Between(0, 360))) m.Lump(new(0, s * 0.4f, 0), new(s, s * m.Between(0.8f, 1.5f), s),
                m.Pick(Palette.Stone) * 0.95f, 0.2f, 1, above: i % 3 == 0 ? Palette.Hex(0x7d8a52) : null);
        }
        for (int i = 0; i < 26; i++) using (m.At(ground.At(m.Between(-38, 38), m.Between(-58, -36), -1),
            m.Between(0, 360))) m.Peak(m.Between(6, 10), m.Between(9, 16), false);
    }

    static void Growth(Place place, Ground ground)
    {
        var m = place.Add("growth", 6, twoSided: true);
        foreach (var (x, z, h) in ((float, float, float)[])[(-15, -8.5f, 9), (-17.5f, -3, 10), (-16, 4, 8),
            (15.5f, -10, 10), (17.8f, -4, 9), (16.5f, 6, 8), (-10.5f, -15.5f, 9), (12.5f, -17, 10), (-20, -14, 11),
            (21, -13, 11), (-24, -6, 11), (24, 0, 11)]) using (m.At(ground.At(x, z, -0.1f), x * 37)) m.Fir(h, 7);
        for (int i = 0; i < 4200; i++)
        {
            float x = m.Between(-19, 19), z = m.Between(-15, 19);
            // The && binds first: tufts within 4.2 of the road's centre are dropped outright,
            // while inside the rectangle of 10.8 by 9.6 around the hexes two in three are dropped,
            // which keeps the field readable.
            if (MathF.Abs(x - Road(z)) < 4.2f || MathF.Max(MathF.Abs(x) / 10.8f, MathF.Abs(z) / 9.6f) < 1 && m.Dice.Next(3) > 0) continue;
            m.Tuft(ground, x, z, m.Between(0.2f, 0.55f), m.Dice.Next(18) == 0 ? Palette.Hex(0xa58ad8) : null, Palette.Hex(0x93955a));
        }
    }
}
