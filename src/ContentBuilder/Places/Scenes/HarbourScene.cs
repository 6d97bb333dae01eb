/*
 * Builds the harbour view as one Place: Build makes the ground, sky and eye, then hands the place
 * to methods that each add their own named models. Height and Paint go to the Ground as functions,
 * and both measure from Shore, so land, quay and sea share one waterline. Houses is read twice, by
 * Rows to build and by Green to keep grass off the plots. Walls repeats the terrace levels as
 * plain numbers, so a change to Height must be carried there by hand. A using around m.At holds a
 * local frame for what is built inside it.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Herring Quay: white and blue houses on steps above the sea, and a pier that smells of its purpose.</summary>
public static class HarbourScene
{
    static readonly Vector2 From = new(-46, -56), To = new(46, 26);

    static readonly Daylight Sea = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.6f, 0.72f, 0.46f)), Fog = Palette.Hex(0xbfd9e2), FogStart = 45, FogEnd = 260 };

    /// <summary>
    /// Look is an index into the looks table in Rows, so it must stay between 0 and 2. The three
    /// rows stand on the level parts of Height, at z near -3, between -9 and -16, and below -19; a
    /// house set between -6 and -9 would sit on a ramp.
    /// </summary>
    static readonly (float X, float Z, float Turn, int Look, bool Gable)[] Houses =
    [
        (-17.5f, -2.5f, 18, 0, false), (-8.8f, -3.4f, 8, 1, true), (-0.6f, -3.2f, -2, 2, false), (8.2f, -3.0f, -8, 0, true), (16.4f, -2.6f, -14, 1, false),
        (-22.5f, -12, 22, 1, true), (-12.8f, -12.6f, 10, 2, false), (-3.6f, -12.8f, 2, 0, true),
            (5.4f, -13, -4, 1, false), (14.6f, -12.4f, -12, 2, true), (24.5f, -10.5f, -28, 0, false),
        (-17.5f, -22, 12, 0, false), (-7.5f, -22.5f, 4, 1, false), (2, -23, 0, 2, true), (11, -22.4f, -8, 0, false), (21, -21.5f, -18, 1, true),
    ];

    /// <summary>
    /// The z of the waterline at x: about 7.2 at x = 0. Past 22 to either side it moves out by 0.35
    /// per unit, so the land closes round the bay.
    /// </summary>
    static float Shore(float x) => 6.2f + 1.2f * MathF.Sin(x * 0.11f + 1) + 0.35f * MathF.Max(0, MathF.Abs(x) - 22);

    /// <summary>Three terraces, one for each row of houses.</summary>
    static float Height(float x, float z)
    {
        // The steps add up: 0.8 by the sea, 4.2 once z is below -9, 7.8 once it is below -19.
        // Behind that the land climbs 6 more, and the far sides up to 4 more.
        float h = 0.8f + 3.4f * Noise.Step(-6.0f, -9.0f, z) + 3.6f * Noise.Step(-16.0f, -19.0f, z)
            + 6 * Noise.Step(-28, -48, z) + 4 * Noise.Step(24, 44, MathF.Abs(x)) * Noise.Step(4, -12, z);
        // Pulls whatever height came before down to -0.9 within a short stretch at the waterline.
        // The sea is this same ground, level there and painted as water.
        return h + (-0.9f - h) * Noise.Step(-0.15f, 0.5f, z - Shore(x));
    }

    /// <summary>
    /// The tests run from the sea inland and the first that fits returns. Without the water test in
    /// front, a point at sea would pass as quay.
    /// </summary>
    static Soil Paint(float x, float z)
    {
        float off = z - Shore(x), ragged = (Noise.Cloudy(x * 0.9f, z * 0.9f, 3, 61) - 0.5f) * 1.6f;
        if (off > 0.1f) return Water(x, z, off);
        if (off > -3.6f) return new(Soils.Cobbles(x, z, 0.7f) * (off > -0.35f ? 0.72f : 0.97f));
        var c = Soils.Meadow(x, z) * new Vector3(0.98f, 1, 1.02f);
        // Lanes in front of every row, and steps between them.
        float lane = MathF.Min(MathF.Abs(z - 0.9f) - 1.4f, MathF.Min(MathF.Abs(z + 9.3f) - 0.9f, MathF.Abs(z + 19.2f) - 0.9f));
        // lane is a signed distance, negative inside, and Min joins the lanes into one shape. This
        // path leans with z, from x = 3.9 at z = 0 to 2.9 at z = -20. Past z = -26 the added term
        // narrows it, and by -26.9 its half-width of 0.9 is used up.
        lane = MathF.Min(lane, MathF.Abs(x - 3.9f - 0.05f * z) - 0.9f + MathF.Max(0, -z - 26)) + ragged * 0.35f;
        return new(Vector3.Lerp(c, Soils.Cobbles(x, z, 0.55f), Noise.Step(0.15f, -0.15f, lane)));
    }

    static Soil Water(float x, float z, float off)
    {
        float depth = Noise.Step(0, 9, off), bend = Noise.Value(x * 0.3f, z * 0.4f, 3) * 1.5f,
            wave = Noise.Cells(x * 0.32f, z * 1.25f + bend, 81).Cell, fine = Noise.Cells(x * 0.9f, z * 3 + bend, 83).Cell;
        var c = Vector3.Lerp(Palette.Hex(0x62aaa8), Palette.Hex(0x2b6f8c), depth) * (0.84f + 0.18f * wave + 0.12f * fine);
        // A line along the shore, gone by 0.7 out, plus crests where fine or wave comes near 1.
        // The parts can add up to 1.5, hence the cap at 1 below.
        float foam = Noise.Step(0.7f, 0.15f, off + (Noise.Cloudy(x * 1.3f, z, 3, 85) - 0.5f))
            * 0.85f + Noise.Step(0.9f, 0.98f, fine) * 0.35f + Noise.Step(0.94f, 1, wave) * 0.3f;
        return new(Vector3.Lerp(c, Palette.Cream, MathF.Min(1, foam) * 0.75f), 0.1f);
    }

    /// <summary>
    /// The ground comes first because Rows and Green set things down with ground.At. Walls, Pier,
    /// Lighthouse and Boats use fixed heights and won't follow a change to Height.
    /// </summary>
    public static Place Build()
    {
        var ground = new Ground { From = From, To = To, Height = Height, Paint = Paint, Cell = 0.8f, PaintSize = 3584, LightSize = 960 };
        var place = new Place { Day = Sea, Ground = ground, Sky = new SkyPainter(Sea, 41) { Mountains = 5 },
            Eye = new Eye(new(0.5f, 13.2f, 40), new(0.3f, 6.4f, -2), 38) };
        Rows(place, ground);
        Walls(place);
        Pier(place);
        Lighthouse(place);
        Boats(place);
        Green(place, ground);
        place.Stand("brina", 1.5f, 5.4f, -10, 1.5f);
        place.Stand("doggerel", -3.2f, 5.4f, 10, 1.5f);
        return place;
    }

    static void Rows(Place place, Ground ground)
    {
        var m = place.Add("houses", 3);
        Vector3 white = Palette.Hex(0xece6d8), blue = Palette.Hex(0x8fb4c8), sea = Palette.Hex(0x2f6a94);
        (Vector3[] Roof, Vector3 Plaster, Vector3 Paint)[] looks = [(Palette.TealRoof, white, sea), (Palette.SlateRoof, blue, white * 0.9f),
            ([.. Palette.SlateRoof.Select(c => c * new Vector3(0.7f, 1.05f, 1.5f))], white, Palette.Crimson)];
        foreach (var (x, z, turn, look, gable) in Houses)
            using (m.At(ground.At(x, z), turn)) Cottage.Build(place, m, looks[look].Roof, looks[look].Plaster, looks[look].Paint, 6.0f + look * 0.35f, gable);
        foreach (var (x, turn) in ((float, float)[])[(-13.2f, 0), (3.4f, 180), (12.8f, 0)]) using (m.At(ground.At(x, 3.4f))) m.LampPost(place, turn);
        var stall = place.Add("fish market", 4, clickable: true);
        Vector3[] fish = [Palette.Steel * 1.1f, Palette.Teal * 1.4f, Palette.Hex(0xd98a7a), Palette.Cream];
        using (stall.At(ground.At(-8.6f, 3.6f), 8, 1.12f)) Market.Stall(place, stall, Palette.Hex(0x3f78a8), Palette.Cream, fish);
        using (stall.At(ground.At(8.6f, 3.7f), -10, 1.12f)) Market.Stall(place, stall, Palette.Teal * 1.1f, Palette.Cream, fish);
        // i % 3 is the column and the whole-number i / 3 the row, so seven barrels stand 3, 3 and
        // 1. Barrel 5 lands at x = -11.9, z = 5.1.
        for (int i = 0; i < 7; i++) stall.Barrel(-13.8f + i % 3 * 0.95f, 0.8f, 4.3f + i / 3 * 0.8f, 0.95f, i % 2 == 0);
    }

    static void Walls(Place place)
    {
        var m = place.Add("terraces", 5);
        // The quay's edge: large stones, rings and tyres of rope.
        for (int i = 0; i < 44; i++)
        {
            // Leaves a gap for the pier, which is centred on x = 1.8: the stones at 0.5, 1.75 and
            // 3.0 drop out.
            float x = -27 + i * 1.25f; if (MathF.Abs(x - 1.8f) < 1.9f) continue;
            m.Box(new(x, 0.45f, Shore(x) + 0.1f), new(1.22f, 1.35f, 0.75f), m.Pick(Palette.PaleStone), 0.04f);
        }
        // Each high equals the terrace behind the wall in Height, and each low lies 0.2 under the
        // terrace in front, so no slit opens at the foot. The break from x = 2.6 to 5.4 lets the
        // stairs through.
        foreach (var (z, low, high) in ((float, float, float)[])[(-7.3f, 0.6f, 4.2f), (-17.3f, 4.0f, 7.8f)])
            foreach (var (a, b) in ((float, float)[])[(-34, 2.6f), (5.4f, 34)])
            {
                m.Stones(Surface.Wall(new(a, low, z), new(b - a, 0, 0), high - low), 0.9f, 0.5f, Palette.PaleStone, Palette.Joint, 0.1f);
                for (int i = 0; i < (int)((b - a) / 1.3f); i++) m.Box(new(a + 0.65f + i * 1.3f, high + 0.06f, z - 0.2f),
                    new(1.26f, 0.22f, 0.7f), m.Pick(Palette.PaleStone) * 1.06f, 0.02f);
            }
        // Nine steps a flight, each 0.41 up and 0.4 back. The first climbs from 0.9 to 4.18, the
        // second from 4.3 to 7.58, joining the levels 0.8, 4.2 and 7.8.
        for (int flight = 0; flight < 2; flight++) for (int i = 0; i < 9; i++) m.Box(new(4.0f, (flight == 0 ? 0.9f : 4.3f) + i * 0.41f,
            (flight == 0 ? -5.6f : -15.6f) - i * 0.4f), new(2.6f, 0.42f, 0.46f), m.Pick(Palette.Stone) * 1.05f, 0.02f);
    }

    static void Pier(Place place)
    {
        var m = place.Add("pier", 6, clickable: true);
        for (int i = 0; i < 34; i++) m.Box(new(1.8f + m.Between(-0.05f, 0.05f), 0.95f, 5.6f + i * 0.48f),
            new(3.1f, 0.12f, 0.44f), m.Pick(Palette.GreyWood) * 1.08f, 0.015f);
        foreach (int s in (int[])[-1, 1]) for (int i = 0; i < 7; i++)
        {
            float z = 7.4f + i * 2.3f;
            m.Beam(new(1.8f + s * 1.6f, -1.6f, z), new(1.8f + s * 1.6f, i % 2 == 0 ? 2.1f : 1.4f, z), 0.28f, 0.28f, Palette.Wood[3], 0.02f);
            if (i % 2 == 0) m.Turned(new(1.8f + s * 1.6f, 1.4f, z), 8, Palette.Cream * 0.75f, (0.22f, 0), (0.24f, 0.1f), (0.21f, 0.3f));
        }
        m.Crate(0.9f, 1.0f, 12.4f, 0.95f, 14, Palette.Steel * 1.1f); m.Barrel(2.7f, 1.0f, 10.2f, 1.0f);
        m.Crate(2.75f, 1.0f, 15.6f, 0.9f, -10); m.Barrel(0.9f, 1.0f, 17.4f, 0.9f, true);
        // Herring on a line, drying and thinking.
        foreach (float x in (float[])[-19.6f, -15.4f]) m.Beam(new(x, 0.8f, 3.9f), new(x, 3.3f, 3.9f), 0.15f, 0.15f, Palette.Wood[1], 0.01f);
        foreach (float y in (float[])[2.2f, 3.1f])
        {
            m.Beam(new(-19.7f, y, 3.9f), new(-15.3f, y, 3.9f), 0.06f, 0.06f, Palette.Wood[0], 0);
            for (int i = 0; i < 13; i++)
            {
                float x = -19.3f + i * 0.31f;
                m.Lump(new(x, y - 0.3f, 3.95f), new(0.07f, 0.24f, 0.05f), Palette.Steel * m.Between(0.8f, 1.3f), 0.08f, 1);
            }
        }
    }

    static void Lighthouse(Place place)
    {
        var m = place.Add("lighthouse", 7, clickable: true);
        for (int i = 0; i < 16; i++)
        {
            float a = i * 2.4f, r = 2.4f + i % 4 * 0.8f;
            m.Lump(new(17.6f + MathF.Sin(a) * r, -0.1f, 10.4f + MathF.Cos(a) * r * 0.8f), new(1.7f, 1.3f, 1.5f), m.Pick(Palette.Stone), 0.2f, 1);
        }
        // Without a block, this frame holds until the method ends. The rocks are given in scene
        // coordinates, so they have to come before it.
        using var _ = m.At(17.6f, 0.7f, 10.4f, -14, 0.92f);
        // The radius depends on i + v, so each band ends as wide as the next begins: both give
        // 1.93 at the first seam. The lambda reads the loop's shared i, so a surface kept until
        // after the loop would be shaped with i = 5.
        for (int i = 0; i < 5; i++) m.Plain(Surface.Round(i * 1.9f, (i + 1) * 1.9f, v => 2.1f - (i + v) * 0.17f),
            i % 2 == 0 ? Palette.Hex(0xf0e8d8) : Palette.Crimson * 1.35f, 0.8f, uneven: 0.02f);
        m.Turned(new(0, 9.4f, 0), 14, [Palette.Timber * 1.5f, Palette.Wood[0], Palette.Wood[0]], 0, (1.3f, 0), (1.85f, 0.3f), (1.85f, 0.45f));
        for (int i = 0; i < 12; i++)
        {
            float a = MathF.Tau * i / 12, b = MathF.Tau * (i + 1) / 12;
            m.Beam(new(MathF.Sin(a) * 1.75f, 9.8f, MathF.Cos(a) * 1.75f), new(MathF.Sin(a) * 1.75f, 10.6f, MathF.Cos(a) * 1.75f),
                0.07f, 0.07f, Palette.Iron * 1.5f, 0);
            m.Beam(new(MathF.Sin(a) * 1.75f, 10.6f, MathF.Cos(a) * 1.75f),
                new(MathF.Sin(b) * 1.75f, 10.6f, MathF.Cos(b) * 1.75f), 0.07f, 0.07f, Palette.Iron * 1.5f, 0);
        }
        // Fire stays set on the model until changed. It goes back to default at once, or the roof
        // and door would glow as well.
        m.Fire = Palette.WindowLight * 0.8f; m.Turned(new(0, 9.85f, 0), 10, Palette.Amber, (0.85f, 0), (0.85f, 1.4f)); m.Fire = default;
        m.Shingles(Surface.Round(11.1f, 13.3f, v => 1.45f * (1 - v) + 0.04f), 0.42f, 0.4f, Palette.TealRoof, 0.06f, true);
        m.Door(Surface.Wall(new(-1, 0, 2.12f), new(2, 0, 0), 3), 0.5f, 1.0f, 1.9f, Palette.Hex(0x2f6a94));
        place.Light(m, new(0, 10.6f, 1.4f), Palette.WindowLight * 1.4f, 8, true, 2.4f);
    }

    static void Boats(Place place)
    {
        var m = place.Add("boats", 8, clickable: true);
        using (m.At(6.9f, -0.45f, 13.2f, 76, 1.5f)) Yard.RowingBoat(m);
        using (m.At(-3.6f, -0.45f, 17.0f, -62, 1.5f)) Yard.RowingBoat(m);
        // The hull reaches 0.5 below its own origin, so at y = -0.5 its bottom lies at -1.0, just
        // under the sea's -0.9.
        using (m.At(-11.8f, -0.5f, 13.4f, 10)) FishingBoat(m);
        // Gulls. They were here first and mention it.
        var gulls = place.Add("gulls", 9, twoSided: true);
        gulls.Sway = 0.8f;
        foreach (var (x, y, z, s) in ((float, float, float, float)[])[(-6, 12.5f, 4, 1), (-3.2f, 13.6f, 2, 0.8f),
            (10, 12.2f, 6, 1.1f), (13.5f, 14.4f, 0, 0.8f), (-16, 11.5f, 8, 1.1f), (19.5f, 15.5f, 4, 0.9f)])
            foreach (int side in (int[])[-1, 1])
            {
                // A wing is two triangles that meet at 0.55 * s, and side mirrors it. Mirroring
                // reverses the corner order, so the model has to be two-sided.
                gulls.Triangle(new(x, y, z), new(x + side * s * 0.55f, y + 0.28f * s, z - 0.1f),
                    new(x + side * 0.05f, y - 0.04f, z + 0.28f * s), Palette.Cream * 1.2f, Palette.Cream * 1.2f, Palette.Cream);
                gulls.Triangle(new(x + side * s * 0.55f, y + 0.28f * s, z - 0.1f), new(x + side * s * 1.1f, y + 0.08f * s, z),
                    new(x + side * s * 0.4f, y + 0.1f * s, z + 0.2f), Palette.Cream * 1.2f, Palette.Steel * 0.5f, Palette.Cream);
            }
    }

    /// <summary>A round-bellied boat with a cabin and a patched sail.</summary>
    static void FishingBoat(Model m)
    {
        var blue = Palette.Hex(0x2f6a94);
        Hull(m, blue);
        m.Box(new(-4.2f, 0.95f, 0), new(0.14f, 1.1f, 2.2f), Palette.Cream * 0.8f, 0.01f);
        m.Box(new(-2.5f, 1.5f, 0), new(1.7f, 1.5f, 1.7f), Palette.Hex(0xece6d8), 0.015f); m.Box(new(-2.5f, 2.32f, 0), new(2.1f, 0.16f, 2.1f), blue * 1.1f, 0.01f);
        foreach (float x in (float[])[-2.9f, -2.1f]) m.Box(new(x, 1.65f, 0.87f), new(0.45f, 0.5f, 0.04f), Palette.WindowDark * 0.7f, 0);
        m.Beam(new(0.5f, 0.5f, 0), new(0.6f, 7.6f, 0), 0.24f, 0.24f, Palette.Wood[1], 0.01f);
        m.Beam(new(0.5f, 2.1f, 0), new(4.0f, 2.3f, 0.3f), 0.14f, 0.14f, Palette.Wood[0], 0.01f);
        Sail(m);
        foreach (float x in (float[])[-4.1f, 4.4f]) m.Beam(new(0.6f, 7.4f, 0), new(x, 1.7f, 0), 0.035f, 0.035f, Palette.Timber, 0);
        m.Flag(0.6f, 7.4f, 0, blue * 1.3f, 0.9f);
        m.Barrel(1.7f, 0.75f, -0.5f, 0.8f, true); m.Crate(2.5f, 0.75f, 0.1f, 0.75f, 20, Palette.Steel * 1.1f);
    }

    /// <summary>
    /// A rib holds x, half the width and the height of the rim. Neighbouring ribs make a section,
    /// so six give five, and the last, only 0.05 wide, draws the sides together at the bow.
    /// </summary>
    static void Hull(Model m, Vector3 blue)
    {
        (float X, float W, float Y)[] ribs = [(-4.2f, 1.15f, 1.5f), (-2.8f, 1.5f, 1.25f),
            (-0.8f, 1.7f, 1.1f), (1.2f, 1.55f, 1.15f), (3.0f, 0.95f, 1.45f), (4.5f, 0.05f, 2.0f)];
        for (int i = 0; i + 1 < ribs.Length; i++)
        {
            var (a, b) = (ribs[i], ribs[i + 1]);
            foreach (int s in (int[])[-1, 1])
            {
                Vector3 p = new(a.X, a.Y, a.W * s), q = new(b.X, b.Y, b.W * s), p1 = new(a.X, 0.55f, a.W * s * 0.94f),
                    q1 = new(b.X, 0.6f, b.W * s * 0.94f), p2 = new(a.X * 0.94f, -0.5f, a.W * s * 0.6f), q2 = new(b.X * 0.94f, -0.5f, b.W * s * 0.6f);
                // Mirroring by s turns the corner order round, so the other branch swaps it back:
                // this model isn't two-sided.
                if (s > 0) { m.Quad(p1, q1, q, p, Palette.Cream * 0.85f, Palette.Cream); m.Quad(p2, q2, q1, p1, blue * 0.8f, blue * 1.2f); }
                else
                {
                    m.Quad(q1, p1, p, q, Palette.Cream * 0.85f, Palette.Cream); m.Quad(q2, p2, p1, q1, blue * 0.8f, blue * 1.2f);
                    // One quad spans the whole deck, so it belongs in just one of the two passes.
                    // The inner face after it is built for the side at negative z, whose inside is
                    // turned to the eye at z = 40.
                    m.Quad(new(a.X, 0.75f, -a.W), new(a.X, 0.75f, a.W), new(b.X, 0.75f, b.W), new(b.X, 0.75f, -b.W), Palette.Wood[2],
                        Palette.Wood[2]);
                    m.Quad(new(a.X, 0.5f, a.W * s * 0.93f), new(b.X, 0.5f, b.W * s * 0.93f), q, p, Palette.Wood[1], Palette.Wood[0]);
                }
                m.Beam(p, q, 0.16f, 0.16f, Palette.Wood[0] * 1.15f, 0.01f); m.Beam(p1, q1, 0.09f, 0.1f, Palette.Crimson * 1.3f, 0);
            }
        }
    }

    /// <summary>In strips that follow its belly.</summary>
    static void Sail(Model m)
    {
        m.Sway = 0.45f;
        const int strips = 6;
        Vector3 At(float along, float up)
        {
            // The width shrinks with height until, at up = 1, each along gives the same point
            // (0.72, 7.35, 0), and the top quads close to triangles. The sine makes the belly:
            // none at the mast, most near along = 0.6.
            float w = 1 - up;
            return new(0.72f + 3.1f * along * w, 2.45f + 4.9f * up, 0.3f * along * w + 0.75f * MathF.Sin(along * 2.6f) * w * (0.4f + up));
        }
        for (int i = 0; i < strips; i++) for (int k = 0; k < 4; k++)
        {
            float a = k / 4f, b = (k + 1) / 4f, u0 = (float)i / strips, u1 = (i + 1f) / strips;
            // This yields two patches: i = 1, k = 2 gives 5, and i = 4, k = 1 gives 13, which
            // leaves 5. The other pieces are coloured by strip.
            var c = (i * 3 + k) % 8 == 5 ? Palette.Amber * 1.1f : i % 2 == 0 ? Palette.Crimson * 1.3f : Palette.Cream;
            m.Quad(At(a, u0), At(b, u0), At(b, u1), At(a, u1), c * 0.95f, c); m.Quad(At(b, u0), At(a, u0), At(a, u1), At(b, u1), c * 0.8f, c * 0.8f);
        }
        m.Sway = 0;
    }

    static void Green(Place place, Ground ground)
    {
        var m = place.Add("trees", 10, twoSided: true);
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-28, -5, 6.5f, 0), (28.5f, -3.5f, 6, 0), (-17.8f, -11.5f, 4.4f, 0),
            (9.9f, -11.2f, 4.2f, 1), (19.6f, -10.2f, 4.6f, 0), (-29, -16, 8, 2), (30, -17, 8, 2), (-12.4f, -21.2f, 4.4f, 0),
            (15.9f, -21, 4.6f, 0)]) using (m.At(ground.At(x, z), x * 17)) if (kind == 2) m.Fir(h);
            else m.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 400);
        for (int i = 0; i < 90; i++)
        {
            float x = m.Between(-42, 42), z = m.Between(-54, -31);
            using (m.At(ground.At(x, z), m.Between(0, 360))) m.Fir(m.Between(6, 10), 5);
        }
        for (int i = 0; i < 2600; i++)
        {
            float x = m.Between(-30, 30), z = m.Between(-24, 1.5f);
            // 2600 counts tries, not tufts: those on a lane or within 4 of a house are dropped.
            // For the three lanes along the rows the margin is their half-width in Paint plus 0.5,
            // so 1.4 becomes 1.9. Move a lane there and it must move here.
            if (MathF.Abs(z - 0.9f) > 1.9f && MathF.Abs(z + 9.3f) > 1.4f && MathF.Abs(z + 19.2f) > 1.4f
                && MathF.Abs(x - 3.9f) > 1.6f && !Houses.Any(h => Vector2.Distance(new(x, z), new(h.X, h.Z)) < 4)) m.Tuft(ground,
                x, z, m.Between(0.25f, 0.5f), m.Dice.Next(7) == 0 ? Palette.Hex(0x8a9ad8) : null);
        }
    }
}
