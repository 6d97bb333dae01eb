/*
 * Builds an outdoor place from named models on painted ground. Build makes the Ground and Place
 * first, then hands the Place to one helper after another, each adding its own models, and fills
 * in the standing positions last. Stands is shared: Standing lays the stones there, Surroundings
 * keeps grass off them, and Build lifts copies to the stone tops. Much of the near scenery is set
 * at plain y = 0, so it relies on Height being flat there. Shapes drawn inside a using of m.At are
 * placed relative to that point.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Bench by the Heap: eight standing places, four a side, and the ring behind the fence.</summary>
public static class BenchScene
{
    static readonly Daylight Late = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.62f, 0.55f, 0.42f)),
        SunColour = new Vector3(1.0f, 0.78f, 0.48f) * 2.0f, FogStart = 30, FogEnd = 150, Fog = Palette.Hex(0xc2d0cc), Glow = 0.33f };

    /// <summary>How thick the stones are on which fighters stand.</summary>
    public const float StoneHeight = 0.116f;

    /// <summary>Where fighters stand: the first four under the teal banner, the others under the crimson one.</summary>
    public static readonly Vector3[] Stands = [.. Enumerable.Range(0, 8)
        .Select(i =>
        {
            // The two halves mirror each other: i = 0 to 3 gives t from -3.95 to -0.95, and i = 4
            // to 7 gives 0.95 to 3.95. The teams are thus 1.9 steps apart in the middle,
            // neighbours one step.
            float t = i < 4 ? i - 3.95f : i - 3.05f;
            // The square term bends the row into an arc, and the remainder shifts every second
            // fighter by 0.75, counted from the outer ends so both sides match. For i = 3, x is
            // -1.35 and z is 1.9 + 0.06 + 0.75 = 2.71.
            return new Vector3(t * 1.42f, 0, 1.9f + 0.07f * t * t + (i < 4 ? i : 7 - i) % 2 * 0.75f);
        })];

    /// <summary>
    /// Both slopes begin outside the bench and ring, at z = -17 and |x| = 15. Moving them inwards
    /// would bury things set at y = 0; the trees and houses ask ground.At instead.
    /// </summary>
    static float Height(float x, float z) => 2.6f * Noise.Step(-17, -34, z) + 1.6f * Noise.Step(15, 26, MathF.Abs(x));

    static Soil Paint(float x, float z)
    {
        var p = new Vector2(x, z); float ragged = (Noise.Cloudy(x * 0.9f, z * 0.9f, 3, 61) - 0.5f) * 1.8f;
        var c = Soils.Meadow(x, z);
        // Negative means trodden. Min joins two shapes: an oval round (0, 2.9) reaching 1.5 in z
        // and 1.5 / 0.32 = 4.7 in x, and a path 1.3 to either side of x = 0 that narrows past z =
        // 9 and closes at 10.3. The noise then frays their common edge.
        float trodden = MathF.Min(Vector2.Distance(p * new Vector2(0.32f, 1), new(0, 2.9f)) - 1.5f, MathF.Abs(x) - 1.3f + MathF.Max(0, z - 9)) + ragged * 0.6f;
        c = Vector3.Lerp(c, Soils.Track(x, z), Noise.Step(0.25f, -0.15f, trodden) * 0.92f);
        // Sand in the ring, raked every morning for no good reason.
        float ring = new Vector2(x * 0.62f, z + 9.5f).Length() - 4.8f;
        var sand = Palette.Hex(0xd9bd86) * (0.86f + 0.12f * MathF.Sin((z + 0.25f * MathF.Sin(x * 0.7f)) * 7) + 0.1f * Noise.Cells(x * 3, z * 5, 7).Cell);
        // Sand goes on last, so it covers the path where that crosses the ring. Its oval reaches
        // 4.8 / 0.62 = 7.7 in x and 4.8 in z, just inside the fence radii of 8.2 and 5.1 in Ring.
        c = Vector3.Lerp(c, sand, Noise.Step(0.25f, -0.1f, ring + ragged * 0.2f));
        return new(c);
    }

    /// <summary>The bench itself late in the day; its sisters stand in another light.</summary>
    public static Place Build() => Build(Late);

    public static Place Build(Daylight day)
    {
        var ground = new Ground { From = new(-34, -48), To = new(34, 11.5f), Height = Height, Paint = Paint, Cell = 0.9f, PaintSize = 3584, LightSize = 960 };
        var place = new Place { Day = day, Ground = ground, Sky = new SkyPainter(day, 21), Eye = new Eye(new(0, 4.5f, 11.6f), new(0, 1.75f, -1), 47) };
        Bench(place);
        Standing(place);
        Banners(place);
        Ring(place);
        NoticeBoard(place);
        Gear(place);
        Surroundings(place, ground);
        // Only the copy made by "with" is raised to the stone top; the shared array stays at y =
        // 0, where Standing needs it as the foot of each stone.
        foreach (var stand in Stands) place.Stands.Add(new("", stand with { Y = StoneHeight }, Heading: 0, Size: 1.1f));
        return place;
    }

    static void Bench(Place place)
    {
        var m = place.Add("bench", 2, clickable: true);
        foreach (int s in (int[])[-1, 1])
            using (m.At(s * 4.0f, 0, -0.6f, -s * 7))
            {
                for (int i = 0; i < 2; i++) m.Beam(new(-2.7f, 0.55f, -0.12f + i * 0.3f),
                    new(2.7f, 0.56f, -0.12f + i * 0.3f), 0.27f, 0.11f, Palette.Wood[i] * 1.1f, 0.012f);
                foreach (float x in (float[])[-2.2f, 0, 2.2f]) m.Box(new(x, 0.25f, 0.05f), new(0.3f, 0.5f, 0.45f), m.Pick(Palette.Stone), 0.03f);
                // What fighters leave behind: a helmet, a boot, half a loaf.
                using (m.At(s * 1.5f, 0.62f, 0, s * 35, 1.35f)) m.Helmet(s < 0 ? Palette.Teal : Palette.Crimson);
                using (m.At(-s * 1.9f, 0.66f, 0.5f, 0, 1, 0, -18)) m.Shield(0.85f, s < 0 ? Palette.Teal : Palette.Crimson, Palette.Cream * 0.85f);
                m.Lump(new(-s * 0.6f, 0.7f, 0), new(0.2f, 0.1f, 0.12f), Palette.Hex(0xc98f4a), 0.08f, 1);
            }
    }

    /// <summary>A flat stone with a painted ring for each fighter.</summary>
    static void Standing(Place place)
    {
        for (int i = 0; i < Stands.Length; i++)
        {
            var m = place.Add($"place {i + 1}", 40 + i, clickable: true);
            Vector3 stone = m.Pick(Palette.PaleStone) * 0.8f, paint = (i < 4 ? Palette.Teal : Palette.Crimson) * 1.15f;
            // The pairs are radius and height, from the outside in, with one colour for each. The
            // profile starts 0.05 below ground so no gap shows, and the paint lies between radius
            // 0.6 and 0.47. The last height must stay StoneHeight, because Build stands the
            // fighters on it.
            m.Turned(Stands[i], 18, [stone * 0.7f, stone, stone, paint, paint, stone * 1.05f, stone], 0.008f,
                (0.74f, -0.05f), (0.72f, 0.08f), (0.69f, 0.11f), (0.6f, 0.112f), (0.47f, 0.114f), (0.46f, 0.114f), (0.2f, StoneHeight));
        }
    }

    static void Banners(Place place)
    {
        var m = place.Add("banners", 3);
        foreach (int s in (int[])[-1, 1])
            using (m.At(s * 2.75f, 0, -3.3f, -s * 6))
            {
                var cloth = s < 0 ? Palette.Teal * 1.15f : Palette.Crimson * 1.15f;
                m.Box(new(0, 0.2f, 0), new(0.7f, 0.4f, 0.7f), Palette.Stone[2], 0.04f, 0.8f);
                m.Beam(new(0, 0.2f, 0), new(0, 5.2f, 0), 0.14f, 0.14f, Palette.Timber * 1.6f, 0.01f); m.Lump(new(0, 5.3f, 0), new(0.15f), Palette.Bronze * 1.7f, 0, 1);
                m.Banner(new(0, 4.9f, 0.14f), 1.35f, 2.5f, cloth, Palette.Amber * 1.3f);
            }
    }

    /// <summary>The Heap itself: sand, a fence to lean on, and seats for those who know better.</summary>
    static void Ring(Place place)
    {
        var m = place.Add("the heap", 4, clickable: true);
        const int posts = 26;
        for (int i = 0; i < posts; i++)
        {
            float a = MathF.Tau * i / posts, b = MathF.Tau * (i + 1) / posts;
            Vector3 At(float t, float y) => new(MathF.Sin(t) * 8.2f, y, -9.5f + MathF.Cos(t) * 5.1f);
            // The gate stands open towards the bench.
            if (i == 0) continue;
            m.Beam(At(a, 0), At(a, 1.25f), 0.2f, 0.2f, m.Pick(Palette.Wood), 0.02f);
            // Rails from the last post would run to post 0, which is left out. Together the two
            // skips open a gate from post 25 to post 1, about 2 * 8.2 * sin(13.8 degrees) = 3.9
            // wide, on the bench side because angle 0 points to positive z.
            if (i == posts - 1) continue;
            foreach (float y in (float[])[0.5f, 1.05f]) m.Beam(At(a, y), At(b, y), 0.09f, 0.16f, m.Pick(Palette.Wood) * 1.1f, 0.015f);
        }
        foreach (int s in (int[])[-1, 1])
            for (int row = 0; row < 3; row++)
                using (m.At(s * 3.6f, 0, -15.2f - row * 0.9f, -s * 9))
                {
                    m.Box(new(0, 0.55f + row * 0.6f, 0), new(6.6f, 0.14f, 0.6f), Palette.Wood[row] * 1.1f, 0.01f);
                    // Centre and height grow together so the foot stays on the ground: in row 2
                    // the centre is 0.85 and the height 1.7, which ends just inside the plank,
                    // whose underside is at 1.68.
                    m.Box(new(0, 0.25f + row * 0.3f, -0.1f), new(6.4f, 0.5f + row * 0.6f, 0.3f), Palette.Wood[3] * 0.8f, 0.01f);
                }
        using (m.At(0, 0, -16.6f))
        {
            foreach (int s in (int[])[-1, 1]) m.Beam(new(s * 7.6f, 0, 0), new(s * 7.6f, 5.2f, 0), 0.2f, 0.2f, Palette.Timber * 1.6f, 0.02f);
            m.Awning(new(0, 5.4f, -1.6f), 15.6f, 2.8f, 0.7f, Palette.Crimson * 1.2f, Palette.Cream, 21);
        }
        // Lost weapons stick in the middle: they gave the place its name.
        for (int i = 0; i < 24; i++) m.Lump(new(m.Between(-1.3f, 1.3f), 0.12f + m.Between(0, 0.3f), -9.5f + m.Between(-0.8f, 0.8f)),
            new(0.45f, 0.25f, 0.4f), Palette.Hex(0xb89a68), 0.2f, 1);
        for (int i = 0; i < 9; i++) using (m.At(m.Between(-1.1f, 1.1f), 0.35f, -9.4f + m.Between(-0.5f, 0.6f), i * 47,
            1.15f, m.Between(-24, 24), m.Between(-16, 16))) Smithy.Sword(m, i % 2 == 0 ? Palette.Teal : Palette.Crimson);
        using (m.At(1.2f, 0.75f, -8.6f, 15, 1, 14)) m.Shield(0.95f, Palette.Teal, Palette.Cream);
    }

    static void NoticeBoard(Place place)
    {
        var m = place.Add("notice board", 5, clickable: true);
        using var _ = m.At(9.6f, 0, -2.6f, -22, 1.25f);
        foreach (float x in (float[])[-1.05f, 1.05f]) m.Beam(new(x, 0, 0), new(x, 2.7f, 0), 0.17f, 0.17f, Palette.Wood[0], 0.015f);
        m.Box(new(0, 1.65f, 0), new(2.1f, 1.35f, 0.1f), Palette.Wood[2] * 1.15f, 0.01f);
        using (m.At(0, 0, 0)) m.GableRoof(2.4f, 0.7f, 2.55f, 3.1f, Palette.TealRoof, 0.2f, 0.15f, 0.3f, 0.28f, sag: 0.04f);
        // Remainder and whole-number division fill rows of four: sheets 0 to 3 hang at 1.98,
        // sheets 4 to 6 at 1.38. Depth 0.07 keeps them in front of the board's face at 0.05.
        for (int i = 0; i < 7; i++) using (m.At(-0.68f + i % 4 * 0.45f, 1.98f - i / 4 * 0.6f, 0.07f, 0, 1,
            m.Between(-8, 8)))
        {
            m.Box(default, new(0.36f, 0.46f, 0.012f), Palette.Cream * m.Uneven(0.1f), 0.004f);
            for (int k = 0; k < 4; k++) m.Box(new(0, 0.12f - k * 0.08f, 0.01f), new(0.24f, 0.018f, 0.003f), Palette.Timber, 0);
        }
    }

    static void Gear(Place place)
    {
        var m = place.Add("straw men", 6, clickable: true);
        foreach (var (x, z, turn) in ((float, float, float)[])[(-8.9f, -1.9f, 30), (-11.4f, -3.4f, 18), (-9.9f, -5.4f, 10)])
            using (m.At(x, 0, z, turn, 1.15f))
            {
                Yard.StrawMan(m);
                // Of the three turns only the first, 30, passes, so one straw man has a sword
                // stuck in it.
                if (turn > 20) using (m.At(0.12f, 1.25f, 0.1f, 40, 0.8f, 75)) Smithy.Sword(m, Palette.Teal);
            }
        m.Barrel(7.6f, 0, -0.9f, 1.2f, true); m.Barrel(-7.5f, 0, -0.3f, 1.15f); m.Crate(7.9f, 0, 0.5f, 1.0f, 20);
    }

    static void Surroundings(Place place, Ground ground)
    {
        var m = place.Add("town", 7);
        TownGate.Wall(m, Height, new(-34, -27), new(-3, -29)); TownGate.Wall(m, Height, new(-3, -29), new(32, -27));
        using (m.At(ground.At(-12, -42, 0), 6, 0.62f)) MagicTower.Build(place, m);
        using (m.At(ground.At(15, -23), -20)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Teal);
        using (m.At(ground.At(-19, -21), 24)) Cottage.Build(place, m, Palette.SlateRoof, Palette.PlasterWarm, Palette.Crimson);
        var trees = place.Add("trees", 8, twoSided: true);
        // The last number picks the tree: 0 is broadleaf in green, 1 broadleaf in autumn colours,
        // 2 a fir. Rooting them at -0.1 hides the foot of the trunk on sloping ground, and x * 31
        // varies the heading without a random draw.
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-14.5f, -6, 7.6f, 0), (15.5f, -5.5f, 7.2f, 1), (-17, -13, 9, 2),
            (19, -12, 9, 2), (22, -20, 9, 0), (-25, -19, 10, 2), (9.2f, -24, 6, 0),
            (-8.5f, -24.5f, 6.5f, 1), (4, -36, 10, 2), (21, -35, 11, 2), (-24, -36, 11, 2)])
            using (trees.At(ground.At(x, z, -0.1f), x * 31)) if (kind == 2) trees.Fir(h); else trees.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 600);
        foreach (var (x, z, s) in ((float, float, float)[])[(-13.2f, -3.4f, 0.9f), (13.0f, -2.2f, 0.9f),
            (12.6f, 4.8f, 0.7f)]) using (trees.At(ground.At(x, z))) trees.Bush(s, Palette.Leaves);
        var grass = place.Add("grass", 9, twoSided: true);
        for (int i = 0; i < 5200; i++)
        {
            float x = grass.Between(-18, 18), z = 10 - 16 * grass.Between(0, 1);
            // A rejected spot is not drawn again, so fewer than 5200 tufts grow. The limits repeat
            // shapes from elsewhere with some margin, and must follow them: 1.6 for the path's
            // 1.3, 0.95 for the stone's 0.74, 2.0 for the oval's 1.5, and 5.3 for the fence, which
            // lies at about 5.1 in this measure.
            if (MathF.Abs(x) < 1.6f || Stands.Any(p => Vector2.Distance(new(x, z), new(p.X, p.Z)) < 0.95f)
                || Vector2.Distance(new(x * 0.32f, z), new(0, 2.9f)) < 2.0f || new Vector2(x * 0.62f, z + 9.5f).Length() < 5.3f) continue;
            grass.Tuft(ground, x, z, grass.Between(0.22f, 0.5f), grass.Dice.Next(13) == 0 ? Palette.Cream * 1.1f : null, Soils.Meadow(x, z));
        }
    }
}
