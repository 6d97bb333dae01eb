/*
 * Builds a square yard for a hex field, with a town behind it. Build creates the ground, the field
 * and the view, and then three helpers add the obstacles, the surroundings and the town. The
 * Blocked list ties play to picture: the field reads it to close cells, and the obstacles are
 * drawn on those same cells. The yard lies on the level part of the ground, so things in it stand
 * at y 0, while the town asks the ground for its height.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Sergeant Ribb's drill yard: raked sand under the town wall, straw men in rank and file.</summary>
public static class DrillGroundScene
{
    const int Side = 12;

    /// <summary>
    /// The order counts, because Obstacles picks cells by index: 0 and 1 hold the fallen straw men,
    /// 2 and 3 share the low wall, 4 and 5 hold barrels. A new cell is closed at once but shows
    /// nothing until it is drawn there.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(3, 3), (8, 3), (5, 6), (6, 6), (2, 9), (9, 9)];

    static readonly Daylight Noon = Daylight.Noon with { FogStart = 45, FogEnd = 160, Glow = 0.3f };

    /// <summary>
    /// Level as far as z -24 and 20 to either side, which must cover the yard because its field has
    /// height 0. At x 34 and z -44 both slopes are complete and add up to 4.4.
    /// </summary>
    static float Height(float x, float z) => 2.4f * Noise.Step(-24, -44, z) + 2 * Noise.Step(20, 34, MathF.Abs(x));

    static Soil Paint(float x, float z)
    {
        // A signed distance to the yard's edge, negative inside, with noise to fray it. Without
        // the noise the centre gives -11.6, which is sand; x 14 on the middle line gives 1.6,
        // where track starts turning into meadow.
        float ragged = (Noise.Cloudy(x * 0.8f, z * 0.8f, 3, 61) - 0.5f) * 1.6f, off = MathF.Max(MathF.Abs(x) - 12.4f, MathF.Max(-z - 11.6f, z - 11.6f)) + ragged * 0.5f;
        // Rake lines follow the edge; footprints do not.
        float line = MathF.Sin(MathF.Max(MathF.Abs(x), MathF.Abs(z)) * 5.5f), trodden = Noise.Cloudy(x * 0.35f, z * 0.4f, 4, 31);
        // Rake lines fade as the trodden value rises from 0.4 to 0.62. They form nested squares
        // about 1.14 apart, since the sine repeats every 2 pi / 5.5.
        var sand = Vector3.Lerp(Palette.Hex(0xc2a473), Palette.Hex(0xa98b60), trodden)
            * (0.9f + 0.05f * line * Noise.Step(0.62f, 0.4f, trodden) + 0.12f * Noise.Cells(x * 2.2f, z * 3.3f, 21).Cell);
        var c = Vector3.Lerp(sand, Soils.Track(x, z) * 0.95f, Noise.Step(-0.2f, 0.3f, off));
        return new(Vector3.Lerp(c, Soils.Meadow(x, z), Noise.Step(1.6f, 2.2f, off)));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-42, -48), To = new(42, 19), Height = Height, Paint = Paint, Cell = 1.4f, Fineness = 2, PaintSize = 3328, LightSize = 900 };
        var place = new Place { Day = Noon, Ground = ground, Sky = new SkyPainter(Noon, 14),
            Eye = HexField.View(Side), Field = new HexField(Side, Side, (_, _) => 0, (c, r) => Blocked.Contains((c, r))) };
        Obstacles(place);
        Edge(place);
        Town(place, ground);
        return place;
    }

    /// <summary>
    /// The middle of a blocked cell at ground level. The field's flat Y becomes the scene's z.
    /// </summary>
    static Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }

    static void Obstacles(Place place)
    {
        // The straw men are set one unit to the side and tipped by 88 degrees back across the
        // cell, so the body lies over its middle. In the low wall the upper row has one stone
        // fewer and is shifted by 0.39, half the spacing, to cover the joints.
        var m = place.Add("obstacles", 3);
        // Two who were hit harder than was asked for. Whoever still stands does so behind the yard, where he hides nobody.
        foreach (int i in (int[])[0, 1]) using (m.At(At(i) + new Vector3(i == 0 ? -1 : 1, 0.33f, 0.15f), i * 24 - 12, 1.1f, i == 0 ? -88 : 88)) Yard.StrawMan(m);
        // A low wall to jump over. Most walk round it.
        using (m.At((At(2) + At(3)) / 2, 4)) for (int row = 0; row < 2; row++) for (int i = 0; i < 4
            - row % 2; i++) m.Box(new(-1.15f + i * 0.78f + row % 2 * 0.39f, 0.2f + row * 0.36f, 0),
            new(0.75f, 0.35f, 0.7f), m.Pick(Palette.PaleStone), 0.03f);
        foreach (int i in (int[])[4, 5]) using (m.At(At(i), i * 30, 0.75f)) { m.Barrel(0, 0, 0, 1.25f, i == 4); m.Barrel(0.75f, 0, 0.3f, 1.1f); }
    }

    static void Edge(Place place)
    {
        var m = place.Add("yard", 4);
        for (int i = 0; i < 6; i++) using (m.At(-10 + i * 2.2f, 0, -13.4f, m.Between(-12, 12), 1.25f)) Yard.StrawMan(m);
        foreach (int i in (int[])[0, 1, 2]) using (m.At(5.2f + i * 3.0f, 0, -13.6f, -6, 1.25f)) Target(m);
        foreach (int s in (int[])[-1, 1])
        {
            m.Fence((_, _) => 0, new(s * 13.4f, -11), new(s * 13.4f, 10));
            using (m.At(s * 13.2f, 0, -13.2f, -s * 20))
            {
                m.Beam(new(0, 0, 0), new(0, 6.0f, 0), 0.17f, 0.17f, Palette.Timber * 1.6f, 0.01f); m.Lump(new(0, 6.1f, 0), new(0.17f), Palette.Bronze * 1.7f, 0, 1);
                m.Banner(new(0, 5.7f, 0.16f), 1.7f, 3.1f, s < 0 ? Palette.Teal * 1.15f : Palette.Crimson * 1.15f, Palette.Amber * 1.3f);
            }
            // The racks stand outside the fence at 13.4. Multiplying the turn by the side makes
            // both rows face into the yard.
            using (m.At(s * 14.8f, 0, -3, s * -78, 1.25f)) Rack(m);
            using (m.At(s * 14.8f, 0, 2.6f, s * -82, 1.25f)) Rack(m);
        }
        m.Barrel(-14.6f, 0, 6.2f, 1.4f, true); m.Crate(14.9f, 0, 6.5f, 1.4f, 14); m.Sack(-14.4f, 0, 8.0f, 1.4f);
    }

    static void Target(Model m)
    {
        foreach (int s in (int[])[-1, 1]) m.Beam(new(s * 0.6f, 0, 0.35f), new(s * 0.15f, 1.9f, -0.05f), 0.1f, 0.1f, Palette.Wood[1], 0.01f);
        m.Beam(new(0, 0, -0.9f), new(0, 1.8f, -0.1f), 0.1f, 0.1f, Palette.Wood[1], 0.01f);
        // A tilt of 78 degrees, not 90, leaves the disc leaning back by 12. Past the rim the
        // profile rises only 0.001 or less at a time, so the face is nearly flat; radii close
        // together, such as 0.4 and 0.39, make a sharp change of colour.
        using (m.At(0, 1.2f, 0.12f, 0, 1, 0, 78))
            m.Turned(new(0, -0.1f, 0), 20, [Palette.StrawRoof[2], Palette.StrawRoof[2] * 1.1f, Palette.Cream,
                Palette.Crimson * 1.5f, Palette.Crimson * 1.5f, Palette.Cream, Palette.Cream, Palette.Crimson * 1.5f], 0, (0.78f, 0),
                (0.8f, 0.18f), (0.74f, 0.2f), (0.58f, 0.201f), (0.4f, 0.202f), (0.39f, 0.202f), (0.22f, 0.203f), (0.2f, 0.204f));
        for (int i = 0; i < 3; i++) m.Beam(new(-0.2f + i * 0.23f, 1.3f - i * 0.17f, 0.3f),
            new(-0.15f + i * 0.23f, 1.45f - i * 0.17f, 1.0f), 0.025f, 0.025f, Palette.Wood[2] * 1.3f, 0);
    }

    static void Rack(Model m)
    {
        foreach (float x in (float[])[-1.1f, 1.1f]) m.Beam(new(x, 0, 0), new(x, 1.4f, 0), 0.13f, 0.13f, Palette.Timber * 1.5f, 0.01f);
        foreach (float y in (float[])[0.4f, 1.2f]) m.Beam(new(-1.2f, y, 0), new(1.2f, y, 0), 0.1f, 0.12f, Palette.Wood[0], 0.01f);
        // The swords start 0.14 in front of the rails and lean back by 6 degrees, which brings
        // them to the upper rail.
        for (int i = 0; i < 4; i++) using (m.At(-0.8f + i * 0.52f, 0.15f, 0.14f, 0, 1.1f, m.Between(-4, 4), -6)) Smithy.Sword(m,
            i % 2 == 0 ? Palette.Crimson : Palette.Teal);
    }

    static void Town(Place place, Ground ground)
    {
        var m = place.Add("town", 5);
        // The two runs stop at 5.3 on either side and leave the gap that the gate fills.
        TownGate.Wall(m, Height, new(-34, -20), new(-5.3f, -21.6f)); TownGate.Wall(m, Height, new(5.3f, -21.6f), new(34, -20));
        using (m.At(ground.At(0, -21.8f), 0, 1.0f)) TownGate.Build(place, m);
        using (m.At(ground.At(-21, -31), 16)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Teal, 7);
        using (m.At(ground.At(-11, -33), -5)) Shop.Build(place, m); using (m.At(ground.At(12, -33), 9)) BannerHall.Build(place, m);
        using (m.At(ground.At(22, -31), -14)) Cottage.Build(place, m, Palette.SlateRoof, Palette.PlasterWarm, Palette.Crimson, 7);
        var trees = place.Add("trees", 6, twoSided: true);
        // The last number chooses the tree: 2 is a fir, 0 a green broadleaf, 1 an autumn one.
        // Trunks are sunk by 0.1 so that none hovers on a slope, and the turn comes from x, so
        // trees differ without a random draw.
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-20, -9, 9, 0), (-21, 1, 8, 1), (20.5f, -8, 9, 0), (21.5f, 2, 9, 2),
            (-19, -16.5f, 8, 2), (18.5f, -16.5f, 8, 0), (-28, -36, 12, 2), (0, -38, 12, 2),
            (30, -37, 12, 2)]) using (trees.At(ground.At(x, z, -0.1f), x * 23)) if (kind == 2) trees.Fir(h);
            else trees.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 600);
        for (int i = 0; i < 3200; i++)
        {
            float x = trees.Between(-24, 24), z = trees.Between(-19, 19);
            // Grass grows beside the yard, in front of it and behind it, but a strip 6 wide stays
            // bare towards the gate: (5, -17) gets a tuft and (0, -17) does not. Rejected draws
            // are not repeated. About one tuft in 14 is given the cream colour.
            if (MathF.Abs(x) > 15 || z > 14.2f || z < -15.6f && MathF.Abs(x) > 3) trees.Tuft(ground, x, z,
                trees.Between(0.25f, 0.55f), trees.Dice.Next(14) == 0 ? Palette.Cream * 1.1f : null, Soils.Meadow(x, z));
        }
    }
}
