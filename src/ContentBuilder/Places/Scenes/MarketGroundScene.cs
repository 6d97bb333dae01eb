/*
 * Builds the market square as a level hex field with wrecked stalls on it and a town around it.
 * Build makes the ground and the field, then calls Overturned for what stands on the barred cells,
 * Cheeses for loose wheels, and Rim for houses, stalls, trees and grass. Blocked ties the field to
 * the scenery: the field bars those cells, and Overturned finds them by index through At. Paint
 * and Rim both use the rectangle of the square, so its numbers must change together.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The first fight: the Fair a minute after the wolf came for the cheese.</summary>
public static class MarketGroundScene
{
    const int Side = 16;

    static readonly Daylight Morning = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.55f, 0.72f, 0.42f)), FogStart = 50, FogEnd = 190, Glow = 0.3f };

    /// <summary>
    /// Position in this list decides what is built: 0 and 1 share a fallen stall, as do 4 and 5; 7
    /// and 8 have the standing one in front of the back edge; 2 gets barrels, 3 crates and 6 sacks.
    /// Add new cells at the end.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(3, 3), (4, 3), (12, 4), (7, 7), (2, 10), (3, 10), (13, 11), (7, 0), (8, 0)];

    /// <summary>
    /// Exactly 0 while z is above -20 and x within 22 of the middle. The field is given a height of
    /// 0 outright, so this has to stay level beneath it.
    /// </summary>
    static float Height(float x, float z) => 3 * Noise.Step(-20, -40, z) + 2 * Noise.Step(22, 38, MathF.Abs(x));

    static Soil Paint(float x, float z)
    {
        // off is the distance outside the square, negative within it, with ragged added to break
        // up the line. Cobbles turn to trodden earth around 0, and earth to meadow between 3.2 and
        // 3.9.
        float ragged = (Noise.Cloudy(x * 0.9f, z * 0.9f, 3, 61) - 0.5f) * 2.4f, off = MathF.Max(MathF.Abs(x) - 15.5f, MathF.Max(-z - 14, z - 16)) + ragged;
        var c = Vector3.Lerp(Vector3.Lerp(Soils.Cobbles(x, z, 0.8f), Palette.Stone[4], 0.62f) * 0.72f, Soils.Track(x, z), Noise.Step(-0.3f, 0.3f, off));
        c = Vector3.Lerp(c, Soils.Meadow(x, z), Noise.Step(3.2f, 3.9f, off));
        // Flour, straw and one broken jar of beetroot.
        float litter = Noise.Cells(x * 5, z * 3.4f, 13).Cell * Noise.Cloudy(x * 0.5f, z * 0.5f, 3, 15);
        c = Vector3.Lerp(c, Palette.StrawRoof[2] * 1.1f, Noise.Step(0.55f, 0.6f, litter) * 0.45f);
        // A blot of radius 1.5 with a noisy rim. z is stretched by 1.2 before it is compared with
        // -8, so the middle lies at x = -7.4, z = -6.67.
        float spilt = Vector2.Distance(new(x, z * 1.2f), new(-7.4f, -8)) - 1.5f + (Noise.Cloudy(x * 1.7f, z * 1.7f, 3, 21) - 0.5f) * 2;
        return new(Vector3.Lerp(c, Palette.Cream * 1.02f, Noise.Step(0.1f, -0.3f, spilt) * 0.85f));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-46, -50), To = new(46, 24), Height = Height, Paint = Paint, Cell = 1.5f, Fineness = 2, PaintSize = 3584, LightSize = 960 };
        var place = new Place
        {
            Day = Morning, Ground = ground, Sky = new SkyPainter(Morning, 9), Eye = HexField.View(Side),
            Field = new HexField(Side, Side, (_, _) => 0, (c, r) => Blocked.Contains((c, r))),
        };
        Overturned(place);
        Cheeses(place);
        Rim(place, ground);
        return place;
    }

    static Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }

    static void Overturned(Place place)
    {
        var m = place.Add("obstacles", 3);
        Vector3[] fruit = [Palette.Crimson * 1.6f, Palette.Amber * 1.25f, Palette.Hex(0x8fa83c), Palette.Hex(0xd97a30)];
        // Two stalls have sat down: they are too low to hide anybody. The third, behind all cells, has only lost heart.
        using (m.At((At(0) + At(1)) / 2, 5)) Fallen(m, Palette.Teal * 1.1f, fruit);
        using (m.At((At(4) + At(5)) / 2, -6)) Fallen(m, Palette.Crimson * 1.1f, fruit);
        using (m.At((At(7) + At(8)) / 2 + new Vector3(0.1f, 0, -1.25f), 3, 1, 4)) Market.Stall(place, m, Palette.Amber * 1.1f, Palette.Cream, fruit);
        // The second barrel lies on its side, in a frame nested in the first and tipped by 90.
        // Starting it at -0.4 makes it turn about its middle rather than its base.
        using (m.At(At(2), 30)) { m.Barrel(-0.3f, 0, -0.1f, 0.95f); using (m.At(0.35f, 0.35f, 0.35f, 60, 1, 0, 90)) m.Barrel(0, -0.4f, 0, 0.85f); }
        using (m.At(At(3), 8, 0.75f)) { m.Crate(0, 0, 0, 1.4f, 18, Palette.Crimson * 1.5f, 1); m.Crate(0.1f, 0, 0.95f, 0.8f, -30, Palette.Amber, 1); }
        using (m.At(At(6))) { m.Sack(-0.4f, 0, -0.15f, 0.95f); m.Sack(0.4f, 0, -0.2f, 0.9f); using (m.At(0.2f, 0.28f, 0.45f, 70, 1, 0, 84)) m.Sack(0, -0.4f, 0, 0.9f); }
        for (int i = 0; i < 70; i++)
        {
            // Even i falls by cell 0 and odd i by cell 4, in front of the two fallen stalls. As
            // colours go by i % 4, the first stall spills fruit 0 and 2, the second 1 and 3.
            var spot = At(i % 2 == 0 ? 0 : 4) + new Vector3(m.Between(-3.4f, 3.4f), 0.12f, m.Between(0.3f, 3.2f));
            m.Lump(spot, new(0.14f), fruit[i % 4] * m.Uneven(0.15f), 0.04f, 1);
        }
    }

    /// <summary>A stall whose legs have given way: its roof lies on what it sold.</summary>
    static void Fallen(Model m, Vector3 cloth, Vector3[] fruit)
    {
        m.Awning(new(0, 0.85f, -0.15f), 3.2f, 0.95f, 0.5f, cloth, Palette.Cream, 8);
        // The same awning turned half round makes the other slope of the roof, flatter at 0.4
        // against 0.95.
        using (m.At(0, 0, -0.3f, 180)) m.Awning(new(0, 0.85f, -0.15f), 3.2f, 0.4f, 0.55f, cloth, Palette.Cream, 8);
        m.Beam(new(-1.65f, 0.06f, 0.9f), new(0.3f, 0.06f, 1.1f), 0.11f, 0.11f, Palette.Wood[0]);
        m.Beam(new(1.45f, 0.06f, -0.7f), new(1.6f, 0.5f, 0.6f), 0.11f, 0.11f, Palette.Wood[0]);
        for (int i = 0; i < 2; i++) m.Crate(-0.8f + i * 1.5f, 0, 0.85f - i * 0.1f, 0.44f, 12 - i * 30, fruit[i], 1);
    }

    /// <summary>Wheels of cheese that have rolled away, all outside the cells.</summary>
    static void Cheeses(Place place)
    {
        var m = place.Add("cheese", 4);
        // A flat wheel lies at y = 0. One on edge is raised by its radius, so r = 0.5 puts its
        // middle at 0.5 and its rim on the ground; 84 instead of 90 leaves it leaning.
        foreach (var (x, z, turn, r, flat) in ((float, float, float, float, bool)[])[(0.7f, -0.75f, 75, 0.36f, false),
            (2.7f, -12.7f, 60, 0.5f, false), (-3.3f, -12.8f, 110, 0.45f, false), (6.4f, -13.0f, 25, 0.5f, true),
            (-14.4f, 3.6f, 80, 0.5f, false), (14.5f, -3.4f, 10, 0.5f, true), (-14.5f, -7.4f, 40, 0.45f, true)])
            using (m.At(x, flat ? 0 : r, z, turn, 1, 0, flat ? 0 : 84)) Stores.Cheese(m, r, flat && x > 0);
    }

    static void Rim(Place place, Ground ground)
    {
        var m = place.Add("town", 5);
        using (m.At(ground.At(-20, -20), 30)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Teal, 7);
        using (m.At(ground.At(-9, -22), 8)) Shop.Build(place, m);
        using (m.At(ground.At(2, -24), -4)) Cottage.Build(place, m, Palette.SlateRoof, Palette.PlasterWarm, Palette.Crimson, 6.4f, true);
        using (m.At(ground.At(12, -23), -14)) BannerHall.Build(place, m);
        using (m.At(ground.At(23, -19), -32)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Hex(0x6d7f4a), 7);
        Vector3[] fruit = [Palette.Crimson * 1.5f, Palette.Amber * 1.2f, Palette.Leaves[3] * 1.3f, Palette.Hex(0xd8c27a)];
        foreach (var (x, z, turn, cloth) in ((float, float, float, Vector3)[])[(-16.8f, -6, 62, Palette.Teal), (-17.6f, 1.5f, 75, Palette.Amber),
            (17.2f, -6.5f, -64, Palette.Crimson), (17.8f, 1.0f, -78, Palette.Teal),
            (-6.2f, -15.6f, 10, Palette.Crimson), (6.8f, -16, -8, Palette.Teal)])
            using (m.At(ground.At(x, z), turn, 1.15f)) Market.Stall(place, m, cloth * 1.1f, Palette.Cream, fruit);
        // Lamps, barrels, crates and sacks here use y = 0 directly, as Height is 0 at these spots.
        foreach (float x in (float[])[-14.5f, 14.5f]) using (m.At(x, 0, -14)) m.LampPost(place, x < 0 ? 0 : 180);
        m.Barrel(-15.4f, 0, 6.6f, 1.3f); m.Crate(-16.5f, 0, 8.0f, 1.3f, 15, Palette.Amber, 1);
        m.Sack(15.6f, 0, 6.2f, 1.4f); m.Sack(16.4f, 0, 7.4f, 1.4f); m.Barrel(15.8f, 0, 9.0f, 1.3f);
        var trees = place.Add("trees", 6, twoSided: true);
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-14.5f, -24, 8, 0), (18, -26, 8, 1), (-27, -14, 9, 0),
            (28, -13, 9, 2), (-30, -27, 11, 2), (7, -32, 11, 2), (-4, -33, 11, 2), (31, -28, 11, 2), (-22, -34, 12, 2), (21, -36, 12, 2)])
            using (trees.At(ground.At(x, z, -0.1f), x * 23)) if (kind == 2) trees.Fir(h); else trees.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 500);
        for (int i = 0; i < 70; i++)
            using (trees.At(ground.At(trees.Between(-45, 45), trees.Between(-49, -35), -0.1f), trees.Between(0, 360)))
                if (trees.Dice.Next(3) > 0) trees.Fir(trees.Between(7, 11), 4); else trees.Broadleaf(trees.Between(6, 9), Palette.Leaves, 100);
        for (int i = 0; i < 3000; i++)
        {
            float x = trees.Between(-30, 30), z = trees.Between(-24, 24);
            // The same distance as off in Paint, without the ragged part. Asking for more than 3.8
            // keeps tufts about where the meadow begins, so many of the 3000 tries plant nothing.
            if (MathF.Max(MathF.Abs(x) - 15.5f, MathF.Max(-z - 14, z - 16)) > 3.8f) trees.Tuft(ground,
                x, z, trees.Between(0.25f, 0.5f), i % 15 == 0 ? Palette.Cream * 1.1f : null);
        }
    }
}
