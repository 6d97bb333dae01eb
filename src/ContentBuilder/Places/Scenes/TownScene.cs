/*
 * Builds the starting town as a Place. Build is the entry: it fills the distance maps to road and
 * stream, hands Height and Paint to Ground as callbacks, then adds buildings, stalls, walls,
 * plants and people. The tables Sites, Roads, Stream and Cottages are shared by these steps, so
 * moving a site moves its levelled ground, its yard and the gap in the plants with it. Positions
 * are x and z, with z growing toward the eye, and a Vector2 holds z in its Y.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The starting town: a square on a slope, so that the buildings behind look over those in front.</summary>
public static class TownScene
{
    /// <param name="Name">By which the location map and the first steps look the building up.</param>
    /// <param name="Key">Of its caption; empty for what is only looked at.</param>
    readonly record struct Site(string Name, string Key, float X, float Z, float Radius, float Turn, Action<Place, Model> Build, float Raise = 0);

    static readonly Vector2 From = new(-44, -58), To = new(44, 22);

    /// <summary>
    /// Order counts: where two levelled areas overlap in Height the later entry has the last word,
    /// and each model's seed in Build follows from its position here.
    /// </summary>
    static readonly Site[] Sites =
    [
        new("blacksmith", "smithy", -12.5f, 1.0f, 6.5f, 20, Smithy.Build),
        new("shop", "shop", 11.6f, 0.5f, 5.2f, -24, Shop.Build),
        new("magic_tower", "magic_tower", -5.5f, -17f, 4.5f, 8, MagicTower.Build),
        new("storehouse", "storehouse", 24.5f, -13f, 6.5f, -30, Storehouse.Build, 0.8f),
        new("undergroundGate_l", "cellar_stairs", -21.5f, -15f, 6.5f, 24, UndergroundGate.Build, 2.6f),
        new("town_gate", "ostrel", 5.2f, -24.5f, 5.5f, -5, TownGate.Build),
        new("hall_of_banners", "hall_of_banners", 15.8f, -18.2f, 5.2f, -16, BannerHall.Build, 0.9f),
        new("complaints_window", "complaints_window", -3.1f, 6.7f, 1.6f, 8, SmallWorks.ComplaintsWindow),
        new("heap", "heap", 25.6f, -2.4f, 4.6f, -34, SmallWorks.Heap, 0.5f),
        new("well", "", -0.4f, -1.5f, 2.5f, 18, Market.Well),
    ];

    /// <summary>Townsfolk by their keys in the table of people, and two free spots for heroes who wait here.</summary>
    static readonly (string Who, float X, float Z, float Heading)[] People =
    [
        ("tuppence", 8.4f, 5.6f, -25), ("veda", -4.2f, -10.4f, 20), ("iskra", 4.6f, -14.5f, 5), ("ribb", -16.6f, -8.6f, 15), ("dobrush", -8.6f, 5.0f, 25),
        ("hummock", 21.5f, -5.7f, -25), ("alda", 0.6f, 4.8f, 60), ("pip", 2.5f, 5.2f, -50), ("grom", 2.0f, -4.6f, 15),
        ("page", 3.0f, -12.2f, 20), ("tiptoe", 6.4f, -10.6f, -15), ("periwinkle", 5.0f, 7.0f, 0), ("", -1.2f, 1.6f, 0), ("", 3.6f, 0.6f, -10),
    ];

    /// <summary>
    /// The first must stay the main road: ToRoads makes it wider than the rest, and Paint lays
    /// cobbles along it.
    /// </summary>
    static readonly Vector2[][] Roads =
    [
        Noise.Smooth(new(4.5f, 30), new(3.2f, 18), new(1.8f, 11), new(0.5f, 4), new(1.5f, -6), new(5, -14), new(5.2f, -24), new(7, -40), new(20, -60)),
        Noise.Smooth(new(0, 0), new(-5, 3), new(-9, 5.5f), new(-16, 7)),
        Noise.Smooth(new(0, 0), new(5, 2.5f), new(10, 4.5f), new(17, 6)),
        Noise.Smooth(new(1.5f, -6), new(-2, -9), new(-5, -12)),
        Noise.Smooth(new(-2, -9), new(-9, -8.0f), new(-15, -7.5f), new(-19, -9.5f)),
        Noise.Smooth(new(3, -9), new(9, -9.5f), new(15, -8), new(21, -7.5f)),
    ];

    /// <summary>
    /// Middle line of the water. The points must go from left to right, because StreamAt takes the
    /// first piece whose right end is not below x.
    /// </summary>
    static readonly Vector2[] Stream = Noise.Smooth(new(-42, 4), new(-27, 8.6f),
        new(-14, 11.4f), new(-4, 10.9f), new(6, 12.1f), new(16, 10.4f), new(28, 11.8f), new(44, 8));
    const float StreamWidth = 1.75f;

    /// <summary>
    /// Height of the bare land. It is kept apart from Height so that a site can ask for the land at
    /// its own middle without running into the levelling again.
    /// </summary>
    static float Slope(float x, float z)
    {
        float h = 5.2f * Noise.Step(0, -27, z);
        // Beyond the wall and at the sides the land rises into hills.
        h += 7 * Noise.Step(22, 52, MathF.Abs(x)) * Noise.Step(14, -20, z) + 2.5f * Noise.Step(-30, -60, z);
        // Bumps grow with the distance from the town: the sum is 0 at the square, so there are
        // none, and it reaches the full 30 at x 30, or at z -48 on the middle line.
        h += (Noise.Cloudy(x * 0.07f, z * 0.07f, 3, 3) - 0.5f) * 2.4f * Noise.Step(12, 30, MathF.Abs(x) + MathF.Max(0, -z - 18));
        return h;
    }

    /// <summary>
    /// Takes the bare slope, levels a pad for each site, then cuts the stream bed. The bed comes
    /// last, so that a pad near the bank cannot fill it up again.
    /// </summary>
    static float Height(float x, float z)
    {
        float h = Slope(x, z);
        foreach (var site in Sites)
        {
            float d = Vector2.Distance(new(x, z), new(site.X, site.Z));
            // A raised pad gets a longer ramp. The cellar stairs, with Radius 6.5 and Raise 2.6,
            // reach 3 + 4.16 = 7.16 farther and shape the land out to 13.66 from their middle.
            float reach = 3 + site.Raise * 1.6f;
            // Within Radius the weight is 1 and h becomes the site's own height; from there it
            // fades to 0 at the end of the ramp. The test stops just where the weight reaches 0,
            // so it leaves no step in the ground.
            if (d < site.Radius + reach) h += (Slope(site.X, site.Z) + site.Raise - h) * Noise.Step(site.Radius + reach, site.Radius, d);
        }
        float water = ToStream(new(x, z));
        return h - 1.05f * Noise.Step(StreamWidth + 1.0f, StreamWidth - 0.5f, water);
    }

    // Made on first use: in a static field, its threads would wait for this very class for ever.
    static Relief? _toRoad, _toStream;
    static float ToRoad(Vector2 p) => (_toRoad ??= new(From, To, 0.3f, (x, z) => ToRoads(new(x, z)))).At(p.X, p.Y);
    /// <summary>
    /// Unlike ToRoad, which is below 0 on the road, this counts from the middle line, so callers
    /// compare it with StreamWidth.
    /// </summary>
    static float ToStream(Vector2 p) => (_toStream ??= new(From, To, 0.3f, (x, z) => Noise.ToLine(new(x, z), Stream))).At(p.X, p.Y);

    static float ToRoads(Vector2 p)
    {
        float best = float.MaxValue;
        // Half the road's width comes off before the comparison: 1.5 from the middle of the main
        // road gives -0.25, but 1.5 from a side road gives 0.25.
        for (int i = 0; i < Roads.Length; i++) best = MathF.Min(best, Noise.ToLine(p, Roads[i]) - (i == 0 ? 1.75f : 1.25f));
        return best;
    }

    /// <summary>
    /// Lays the colours in layers: meadow, trodden edge, earth, cobbles, then the shade and bank of
    /// the stream. Each goes over the one before, so their order decides what shows where they
    /// meet.
    /// </summary>
    static Soil Paint(float x, float z)
    {
        var p = new Vector2(x, z);
        float ragged = (Noise.Cloudy(x * 1.1f, z * 1.1f, 3, 61) - 0.5f) * 1.6f, water = ToStream(p);
        if (water < StreamWidth - 0.25f + ragged * 0.25f) return Soils.Stream(water, x, StreamWidth);
        var c = Soils.Meadow(x, z);
        float yard = float.MaxValue;
        foreach (var site in Sites) yard = MathF.Min(yard, Vector2.Distance(p, new(site.X, site.Z)) - site.Radius * 0.86f);
        float earth = MathF.Min(ToRoad(p), yard + 0.5f) + ragged;
        // Darker grass along the way's edge, as if trodden and grown back.
        c *= 1 - 0.22f * Noise.Step(0.9f, 0.1f, earth);
        c = Vector3.Lerp(c, Soils.Track(x, z), Noise.Step(0.12f, -0.12f, earth));
        // Squeezing x by 0.86 makes the square an oval, 7.2 / 0.86 = 8.4 to each side but 7.2 to
        // front and back, before the ragged edge.
        float square = Vector2.Distance(p * new Vector2(0.86f, 1), new(0, -0.6f)) - 7.2f + ragged * 0.9f;
        // Cobbles also follow the main road to 1.25 from its middle, which leaves a strip of earth
        // inside its 1.75. In front of z 8 they narrow: at z 18 the limit is down to 0.25.
        square = MathF.Min(square, Noise.ToLine(p, Roads[0]) - 1.25f + ragged * 0.6f + 0.1f * MathF.Max(0, z - 8));
        if (square < 0.2f) c = Vector3.Lerp(c, Soils.Cobbles(x, z), Noise.Step(0.2f, -0.15f, square));
        float shade = Noise.Step(StreamWidth + 1.6f, StreamWidth + 0.2f, water), bank = Noise.Step(StreamWidth + 0.28f, StreamWidth - 0.05f, water + ragged * 0.3f);
        return new(Vector3.Lerp(c * (1 - 0.3f * shade), Palette.EarthDark * 0.62f, bank * 0.9f));
    }

    public static Place Build(Daylight day)
    {
        // Makes both maps before Height and Paint are handed out. The ??= takes no lock, so
        // several threads asking first could each build their own.
        _ = ToRoad(default) + ToStream(default);
        var ground = new Ground { From = From, To = To, Height = Height, Paint = Paint, Cell = 0.95f, PaintSize = 3072, LightSize = 900 };
        var place = new Place
        {
            Day = day, Ground = ground, Sky = new SkyPainter(day),
            Eye = new Eye(new(1.0f, 14.2f, 41), new(0.3f, 7.45f, -2), 37.4f),
        };
        int seed = 10;
        foreach (var site in Sites)
        {
            // Seeds run on from 10, and Stalls takes 30, so twenty sites fit before two models
            // share one. A site without a key, such as the well, cannot be clicked and gets no
            // caption.
            var m = place.Add(site.Name, seed++, clickable: site.Key != "");
            using (m.At(ground.At(site.X, site.Z), site.Turn)) site.Build(place, m);
            if (m.Clickable) place.Captioned(m, site.Key);
        }
        Stalls(place, ground);
        Dwellings(place, ground);
        Surroundings(place, ground);
        Woods(place, ground);
        Meadows(place, ground);
        foreach (var (who, x, z, heading) in People) place.Stand(who, x, z, heading, 1.5f);
        return place;
    }

    static void Stalls(Place place, Ground ground)
    {
        var m = place.Add("fair", 30, clickable: true);
        Vector3[] fruit = [Palette.Crimson * 1.5f, Palette.Amber * 1.2f, Palette.Leaves[3] * 1.3f, Palette.Hex(0xd8c27a)],
            fish = [Palette.Steel, Palette.Teal * 1.3f, Palette.Cream];
        using (m.At(ground.At(-5.6f, -3.6f), 38)) Market.Stall(place, m, Palette.Teal * 1.1f, Palette.Cream, fruit);
        using (m.At(ground.At(5.2f, -4.2f), -32)) Market.Stall(place, m, Palette.Amber * 1.1f, Palette.Cream, fruit);
        using (m.At(ground.At(4.9f, 3.6f), -64)) Market.Stall(place, m, Palette.Crimson * 1.1f, Palette.Cream, fish);
        place.Captioned(m, m.Name);
        using (m.At(ground.At(-3.9f, 2.7f)))
        {
            m.Crate(0, 0, 0, 0.9f, 20, Palette.Amber);
            m.Crate(0.95f, 0, 0.3f, 0.8f, -12, Palette.Crimson * 1.3f); m.Sack(-0.8f, 0, 0.4f, 0.9f); m.Barrel(0.3f, 0, -0.95f, 0.9f);
        }
    }

    /// <summary>
    /// Not part of Sites, so no ground is levelled for them; Free keeps a fixed 4 around each
    /// middle.
    /// </summary>
    static readonly (float X, float Z, float Turn)[] Cottages = [(-13.5f, -19.5f, 16), (-29, -4, 50)];

    static void Dwellings(Place place, Ground ground)
    {
        var m = place.Add("cottages", 35);
        (Vector3[] Roof, Vector3 Plaster, Vector3 Paint)[] looks =
            [(Palette.RustRoof, Palette.Plaster, Palette.Teal), (Palette.SlateRoof, Palette.PlasterWarm, Palette.Crimson),
                (Palette.RustRoof, Palette.Plaster, Palette.Hex(0x6d7f4a)), (Palette.StrawRoof, Palette.PlasterWarm, Palette.Teal)];
        // Looks go to cottages by index, so there must be at least as many looks as cottages.
        for (int i = 0; i < Cottages.Length; i++)
            using (m.At(ground.At(Cottages[i].X, Cottages[i].Z), Cottages[i].Turn)) Cottage.Build(place, m, looks[i].Roof, looks[i].Plaster, looks[i].Paint, 6.2f);
    }

    static void Surroundings(Place place, Ground ground)
    {
        var m = place.Add("surroundings", 40);
        // The four stretches leave x 0.2 to 10.3 open for the town gate at 5.2. Woods keeps their
        // line free by numbers of its own, so both must be changed together.
        TownGate.Wall(m, Height, new(10.3f, -24.6f), new(22, -27));
        TownGate.Wall(m, Height, new(22, -27), new(35, -25));
        TownGate.Wall(m, Height, new(-13, -26), new(0.2f, -24.3f));
        TownGate.Wall(m, Height, new(-27, -25), new(-13, -26));
        Bridge(m);
        using (m.At(ground.At(18.2f, 1.8f), 28)) Yard.HayCart(m);
        using (m.At(ground.At(-18.8f, -5.2f), 10)) Yard.Woodpile(m);
        using (m.At(ground.At(19.0f, -7.0f), 0)) Yard.Haystack(m);
        foreach (var (x, z, turn) in ((float, float, float)[])[(-5.2f, 7.7f, 0), (6.9f, 7.5f, 180), (-8.5f, -7.2f, 20), (8.8f, -8.0f, 160), (1.2f, -15, 180)])
            using (m.At(ground.At(x, z))) m.LampPost(place, turn);
        m.Fence(Height, new(-21, 6.9f), new(-12, 8.8f)); m.Fence(Height, new(-12, 8.8f), new(-4.0f, 8.6f));
        m.Fence(Height, new(7, 8.9f), new(13, 7.7f)); m.Fence(Height, new(13, 7.7f), new(21, 8.3f));
        using (m.At(new Vector3(9.9f, ground.Height(9.9f, 11.3f) + 0.1f, 11.3f), -14)) Yard.RowingBoat(m);
        for (int i = 0; i < 46; i++)
        {
            float t = m.Between(-26, 26), z = StreamAt(t) + (m.Dice.Next(2) == 0 ? -1 : 1) * m.Between(1.5f, 2.5f);
            if (ToRoad(new(t, z)) < 0.8f) continue;
            using (m.At(ground.At(t, z, -0.05f))) m.Rock(m.Between(0.22f, 0.62f));
        }
    }

    /// <summary>
    /// Goes along the straight piece between two points: from (0, 10) to (2, 12), x 0.5 gives 10 +
    /// 2 * 0.5 / 2 = 10.5. Past the last point its z is kept; before the first, the first piece is
    /// carried on.
    /// </summary>
    static float StreamAt(float x)
    {
        for (int i = 0; i + 1 < Stream.Length; i++)
            if (x <= Stream[i + 1].X) return Stream[i].Y + (Stream[i + 1].Y - Stream[i].Y) * (x - Stream[i].X) / (Stream[i + 1].X - Stream[i].X);
        return Stream[^1].Y;
    }

    /// <summary>A low stone arch that carries the road over the stream.</summary>
    static void Bridge(Model m)
    {
        using var _ = m.At(2.15f, 0, 11.5f, 8);
        const float half = 3.1f, width = 3.6f;
        float Rise(float t) => 0.95f * (1 - t * t);
        const int slabs = 13;
        for (int i = 0; i < slabs; i++)
        {
            // t is taken at the middle of each slab, from -0.923 to 0.923. The tilt follows the
            // steepness of Rise there: level at the crown, about 29.5 degrees at the outermost
            // slabs.
            float t = (i + 0.5f) / slabs * 2 - 1, slope = MathF.Atan(2 * 0.95f * t / half) * 180 / MathF.PI;
            using var slab = m.At(0, Rise(t) - 0.05f, t * half, 0, 1, 0, slope);
            for (int k = 0; k < 4; k++) m.Box(new(-width / 2 + (k + 0.5f) * width / 4, 0, 0),
                new(width / 4 - 0.04f, 0.3f, half * 2 / slabs - 0.03f), m.Pick(Palette.Stone) * 1.05f, 0.025f);
            foreach (float x in (float[])[-width / 2 - 0.1f, width / 2 + 0.1f])
            {
                m.Box(new(x, 0.3f, 0), new(0.42f, 0.62f, half * 2 / slabs - 0.02f), m.Pick(Palette.Stone), 0.03f);
                m.Box(new(x, 0.68f, 0), new(0.52f, 0.15f, half * 2 / slabs), m.Pick(Palette.PaleStone), 0.025f);
            }
        }
        foreach (float x in (float[])[-width / 2 - 0.1f, width / 2 + 0.1f])
            foreach (float z in (float[])[-half, half])
            {
                m.Box(new(x, 0.45f, z), new(0.68f, 1.3f, 0.68f), Palette.Stone[2], 0.03f);
                m.Box(new(x, 1.15f, z), new(0.8f, 0.18f, 0.8f), Palette.PaleStone[2], 0.02f, 0.8f);
            }
    }

    /// <summary>
    /// Tells whether a plant may stand here with that much room around it. Walls, fences and other
    /// plants are not looked at, so Woods tests for the wall itself.
    /// </summary>
    static bool Free(float x, float z, float room)
    {
        var p = new Vector2(x, z);
        if (ToRoad(p) < room || ToStream(p) < StreamWidth + room * 0.5f) return false;
        if (Vector2.Distance(p, new(0, -0.6f)) < 8.5f) return false;
        foreach (var site in Sites) if (Vector2.Distance(p, new(site.X, site.Z)) < site.Radius * 0.85f + room) return false;
        foreach (var c in Cottages) if (Vector2.Distance(p, new(c.X, c.Z)) < 4 + room) return false;
        return true;
    }

    static void Woods(Place place, Ground ground)
    {
        var m = place.Add("trees", 50, twoSided: true);
        // These frame the picture and are placed by hand.
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])
            [(-23f, 6.0f, 7.4f, 0), (-25.5f, 1, 8.5f, 2), (23.5f, 4.5f, 6.8f, 1), (20.5f, -22, 9.5f, 2),
                (-10.8f, -13.5f, 5.6f, 0), (10.2f, -19.8f, 5.8f, 0), (33, -9, 10, 2), (8.4f, -12.4f, 4.4f, 1), (-0.6f, -20.2f, 5.6f, 0)])
            using (m.At(ground.At(x, z), m.Between(0, 360)))
                if (kind == 2) m.Fir(h); else m.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves);
        // 500 counts tries, not trees. The second limit is looked at before a tree is added, so
        // the last one may go over it.
        for (int i = 0; i < 500 && m.Triangles.Count < 3 * 60000; i++)
        {
            float x = m.Between(-42, 42), z = m.Between(-56, 4);
            // The && binds first: up to 31 to each side trees stand only behind z -29, while
            // farther out they may come forward to z 4. The last test frees z -28.5 to -23.5 for
            // the wall, which runs on to x 35.
            if (MathF.Abs(x) < 31 && z > -29 || !Free(x, z, 2.2f) || MathF.Abs(z + 26) < 2.5f) continue;
            using var _ = m.At(ground.At(x, z), m.Between(0, 360));
            // Three in four are firs; of the rest one in four wears autumn colours, so about one
            // tree in sixteen.
            if (m.Dice.Next(4) > 0) m.Fir(m.Between(6.5f, 11), 5); else m.Broadleaf(m.Between(6, 8.5f), m.Dice.Next(4) == 0 ? Palette.AutumnLeaves : Palette.Leaves, 160);
        }
        foreach (var (x, z, s) in ((float, float, float)[])[(-17.6f, 6.8f, 0.8f), (-7.3f, 6.8f, 0.6f),
            (7.6f, 6.7f, 0.65f), (17.2f, 6.6f, 0.85f), (-9.5f, -14.5f, 0.9f), (-1.6f, -13.8f, 0.7f),
            (10.5f, -7.8f, 0.8f), (17.4f, -5.5f, 0.9f), (-16.6f, -5.4f, 0.9f), (0.6f, -23, 0.8f), (10.6f, -22.6f, 0.9f)])
            using (m.At(ground.At(x, z), m.Between(0, 360))) m.Bush(s, Palette.Leaves);
    }

    /// <summary>Reeds with brown heads in clumps along the water.</summary>
    static void Reeds(Model m, Ground ground)
    {
        foreach (float clump in (float[])[-23, -19.5f, -13.2f, -8.4f, -5.6f, 6.2f, 13.6f, 17.2f, 22.5f])
            for (int i = 0; i < 9; i++)
            {
                // The minus puts the reeds on the bank away from the eye, 1.31 to 1.84 from the
                // middle line, about where water meets land.
                float x = clump + m.Between(-0.9f, 0.9f), z = StreamAt(x) - StreamWidth * m.Between(0.75f, 1.05f);
                m.Tuft(ground, x, z, m.Between(0.9f, 1.35f), green: Palette.GrassDeep * m.Between(0.75f, 1.1f));
                if (i % 2 > 0) continue;
                Vector3 foot = ground.At(x, z), top = foot + new Vector3(m.Between(-0.1f, 0.1f), m.Between(1.0f, 1.4f), 0);
                m.Beam(foot, top, 0.035f, 0.035f, Palette.Grass * 0.9f, 0);
                m.Beam(top - new Vector3(0, 0.25f, 0), top, 0.1f, 0.1f, Palette.Timber * 1.3f, 0);
            }
    }

    static void Meadows(Place place, Ground ground)
    {
        var m = place.Add("grass", 60, twoSided: true);
        Reeds(m, ground);
        Vector3[] petals = [Palette.Cream * 1.1f, Palette.Amber * 1.3f, Palette.Crimson * 1.5f, Palette.Hex(0x9a86d0)];
        for (int i = 0; i < 9000; i++)
        {
            // The power draws grass toward the front: a draw of 0.5 gives z -0.1, where an even
            // spread would give -2.
            float z = 17 - 38 * MathF.Pow(m.Between(0, 1), 1.15f), x = m.Between(-26, 26);
            // The noise leaves whole patches bare, so far fewer than 9000 tufts may grow.
            if (!Free(x, z, 0.25f) || Noise.Cloudy(x * 0.3f, z * 0.3f, 2, 71) < 0.42f) continue;
            m.Tuft(ground, x, z, m.Between(0.3f, 0.62f), m.Dice.Next(9) == 0 ? petals[m.Dice.Next(4)] : null);
        }
    }
}
