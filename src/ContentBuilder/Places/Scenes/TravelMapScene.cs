/*
 * Shapes, paints and furnishes the ground of the travel map. Everything starts from the places,
 * the ways between them, the river and the sea line: Raw turns these into a height, Land keeps the
 * heights on a grid, and Paint colours the ground from that grid. Build first fills the two shared
 * grids, then sets up each place at its spot, and then adds peaks, trees, bridges and sights,
 * which ask the same grids where they may stand. The static tables depend on each other from top
 * to bottom, and Mountains must run before Woods because it fills the list of peaks that Woods
 * avoids.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>
/// The land from above, as a model on a table: fifteen places far larger than life, joined by ways. It is two screens wide.
/// Each region has its own colour, so that a player knows where he is without reading, and small sights reward those who look around.
/// </summary>
public static partial class TravelMapScene
{
    /// <summary>
    /// Name does three jobs: it is the key of the place in the world's table, the name of its
    /// model, and what Raw looks at to choose the height of the ground. Renaming a spot means
    /// changing all three.
    /// </summary>
    sealed record Spot(string Name, float X, float Z, float Radius, Action<Place, Model> Build, float Turn = 0);

    static readonly Vector2 From = new(-138, -140), To = new(138, 62);

    /// <summary>Places were laid out for one screen; this draws them apart.</summary>
    const float Wide = 1.25f;

    /// <summary>
    /// The order counts. Ways names places by their index here, and Build hands out seeds in this
    /// order, so a new place belongs at the end.
    /// </summary>
    static readonly Spot[] Spots = Apart(
    [
        new("windford_gate", -3.5f, 13, 5.2f, Town), new("quay_road", 25.5f, 12, 3.6f, Harbour), new("mill_road", -28, 18, 3.8f, Farm),
        new("three_pots", -38, -2, 3.2f, HuntersCamp), new("stone_council", -15, -9, 3.2f, Circle), new("halt_road", 15.5f, -6, 3.4f, TradersCamp),
        new("castle_road", 41, -15, 4.6f, Castle), new("lake_road", -5.5f, -30, 2.8f, LakeTower), new("mine_road", -31, -33, 3.2f, Mine),
        new("back_stairs", -54, -21, 3.2f, Underground), new("permit_pass", 13, -46, 3.8f, Pass), new("black_chancery", 49, -41, 4.6f, BlackKeep),
        new("restless_field", -38.5f, 15.5f, 2.2f, RestlessField), new("toll_bridge", 9.4f, 2.6f, 1.2f, TollBridge), new("rusty_wood", 30.5f, -8.2f, 1.8f, RustyWood),
    ]);

    /// <summary>
    /// Moves the centres apart but leaves the radius alone: windford_gate goes from (-3.5, 13) to
    /// (-4.375, 16.25) and keeps its 5.2.
    /// </summary>
    static Spot[] Apart(Spot[] spots) => [.. spots.Select(s => s with { X = s.X * Wide, Z = s.Z * Wide })];

    /// <summary>
    /// Two indices into Spots and a bow, whose sign chooses the side to which the way swings first.
    /// Static fields are filled in the order of the text, so this must stay below Spots and above
    /// Reaches.
    /// </summary>
    static readonly Vector2[][] Ways =
    [
        Way(0, 1, 2), Way(0, 2, -2), Way(0, 4, 2), Way(0, 13, -1), Way(13, 5, -1), Way(5, 14, 1), Way(14, 6, 1), Way(2, 12, 1), Way(2, 3, 2),
            Way(3, 4, -2), Way(3, 9, 3), Way(4, 8, 2), Way(5, 7, -3), Way(4, 7, -1),
            Way(7, 10, 3), Way(6, 11, -4), Way(8, 9, 3), Way(5, 1, 1.5f), Way(6, 10, 4),
    ];

    /// <summary>
    /// The points are written in the narrow layout and widened after smoothing, so that the river
    /// keeps its place among the spots.
    /// </summary>
    static readonly Vector2[] River = Noise.Smooth(new(-14, -72), new(-6, -52), new(3, -38), new(3.5f, -26), new(-2.5f, -17),
        new(6.5f, -9), new(2.5f, 0), new(11.5f, 7), new(9.5f, 16), new(19, 20), new(21, 29), new(36, 36)).Select(p => p * Wide).ToArray();
    /// <summary>
    /// Lake is widened here, but Mill and Burnt are already in final coordinates. Mill is the
    /// centre of mill_road, (-28, 18) times 1.25, and has to be moved by hand along with it.
    /// </summary>
    static readonly Vector2 Lake = new Vector2(3, -32) * Wide, Mill = new(-35, 22.5f), Burnt = new(64, -54);

    /// <summary>Islands in the sea, each with its radius.</summary>
    static readonly Vector3[] Islands = [new(67, 27, 5), new(88, 4, 6), new(93, -29, 4.5f), new(58, 50, 4)];

    // Made on first use: worked out in a static field, its threads would wait for this very class for ever.
    static Relief? _land;
    /// <summary>
    /// Raw is costly, so everything but the grid itself asks Land for heights.
    /// </summary>
    static Relief Land => _land ??= new(From, To, 0.42f, Raw);

    static readonly Daylight Day = Daylight.Noon with
    {
        Sun = Vector3.Normalize(new(-0.66f, 0.6f, 0.34f)), FogStart = 100, FogEnd = 172, Fog = Palette.Hex(0xc6d8dc), Glow = 0.25f,
    };

    /// <summary>A winding line between two places.</summary>
    static Vector2[] Way(int a, int b, float bow)
    {
        // The line swings out by the full bow at 30% of the way, back across by half of it at 55%,
        // and out again by 0.4 of it at 80%. A bow of 2 gives 2, -1 and 0.8. The two places must
        // not share a centre, or the side has no direction.
        Vector2 p = new(Spots[a].X, Spots[a].Z), q = new(Spots[b].X, Spots[b].Z), d = q - p, side = Vector2.Normalize(new(-d.Y, d.X));
        return Noise.Smooth(p, p + d * 0.3f + side * bow, p + d * 0.55f - side * bow * 0.5f, p + d * 0.8f + side * bow * 0.4f, q);
    }

    static Relief? _toWay;
    /// <summary>
    /// Distance to the nearest way, read from a grid that is filled once from ToWays. Raw, Paint,
    /// Mountains and Woods ask for it at a great many points.
    /// </summary>
    static float ToWay(Vector2 p) => (_toWay ??= new(From, To, 0.4f, (x, z) => ToWays(new(x, z)))).At(p.X, p.Y);

    /// <summary>Each way with the circle around it, to skip those that are far off.</summary>
    static readonly (Vector2[] Way, Vector2 Middle,
        float Reach)[] Reaches = [.. Ways.Select(w => (w, (w[0] + w[^1]) / 2, w.Max(p => Vector2.Distance(p, (w[0] + w[^1]) / 2))))];

    /// <summary>
    /// No point of a way is nearer than the distance to its circle. With the middle 30 away and a
    /// reach of 10, the way is at least 20 off, so it is skipped once another was found at 12.
    /// </summary>
    static float ToWays(Vector2 p)
    {
        float best = float.MaxValue;
        foreach (var (way, middle, reach) in Reaches) if (Vector2.Distance(p, middle) - reach < best) best = MathF.Min(best, Noise.ToLine(p, way));
        return best;
    }

    /// <summary>
    /// Below zero on land, above zero at sea. The two factors form a vector of nearly length 1, so
    /// the value is roughly the distance from the coast: about -37 at the origin, before the noise
    /// bends the line.
    /// </summary>
    static float Sea(float x, float z) => 0.78f * x + 0.62f * z - 37 + (Noise.Cloudy(x * 0.07f, z * 0.07f, 4, 5) - 0.5f) * 17;

    /// <summary>Where the mountains are: along the back and the left rim.</summary>
    static float High(float x, float z) => Noise.Step(-38, -78, z + (Noise.Value(x * 0.05f, 2, 9) - 0.5f) * 22) + 0.85f * Noise.Step(-74, -104, x);

    /// <summary>
    /// The order of the steps decides what wins: islands rise after the sea has sunk the land,
    /// places are levelled after the mountains, and river and lake are cut last, so that water
    /// still runs through levelled ground.
    /// </summary>
    static float Raw(float x, float z)
    {
        var p = new Vector2(x, z);
        float h = 1.3f + Noise.Cloudy(x * 0.06f, z * 0.06f, 4, 1) * 2.6f;
        float way = ToWay(p);
        float ridge = 1 - MathF.Abs(Noise.Cloudy(x * 0.042f + 3, z * 0.05f, 5, 21) * 2 - 1) * 2.1f, crag = Noise.Cloudy(x * 0.19f, z * 0.19f, 4, 27) - 0.4f;
        // The inner floor keeps a negative ridge from eating up the crags, the outer one lets
        // mountains raise the land but not dig into it. The last factor flattens them towards the
        // ways, so that roads run through valleys.
        h += MathF.Max(0, MathF.Max(0, ridge) * 5 + crag * 4 + 1.5f) * MathF.Min(1.15f, High(x, z)) * Noise.Step(0.8f, 9, way);
        // Gentle banks: the land sinks towards river and sea.
        float shore = MathF.Min(Noise.ToLine(p, River) - 1.2f, -Sea(x, z) * 1.1f);
        // A ceiling, not a slope: ten units from the shore the land may reach 0.55 + 4.2 = 4.75,
        // and lower land stays as it is.
        if (shore > 0) h = MathF.Min(h, 0.55f + shore * 0.42f);
        h = h + (-2.2f - h) * Noise.Step(-2.5f, 4, Sea(x, z));
        // An island is level at 1.5 out to half its radius and then falls by 0.55 a unit. With
        // radius 6 it meets the water near 3 + 2.7 = 5.7, before the noise. Taking the larger
        // height leaves the sea bed around it alone.
        foreach (var island in Islands) h = MathF.Max(h,
            1.5f - 0.55f * MathF.Max(0,
            Vector2.Distance(p, new(island.X, island.Y)) - island.Z * 0.5f + (Noise.Cloudy(x * 0.3f, z * 0.3f, 3, 35) - 0.5f) * 4));
        foreach (var s in Spots)
        {
            // Level up to 0.95 of the radius, then blended into the land up to 2.3 times the
            // radius: for castle_road 4.37 and 10.58. The harbour's levelling fades out towards
            // the sea, or it would fill its own basin.
            float d = Vector2.Distance(p, new(s.X, s.Z));
            float ground = s.Name switch { "castle_road" => 4.6f, "black_chancery" => 4.5f, "quay_road" => 0.7f, "permit_pass" => 3.2f, "mine_road" => 2.6f, _ => 1.7f };
            if (d < s.Radius * 2.3f) h += (ground - h) * Noise.Step(s.Radius * 2.3f, s.Radius * 0.95f, d)
                * (s.Name == "quay_road" ? Noise.Step(2, -1.5f, Sea(x, z) - 1.5f) : 1);
        }
        // Distance to the nearer water's edge, negative inside. The river widens towards the
        // front, from 0.75 to either side at z = -10 to 1.55 at z = 30. Squeezing x by 0.8 makes
        // the lake an oval, about 7.5 by 6 from its middle.
        float water = MathF.Min(Noise.ToLine(p, River) - 0.75f - 0.02f * MathF.Max(0, z + 10),
            Vector2.Distance(p * new Vector2(0.8f, 1), Lake * new Vector2(0.8f, 1)) - 6 + (Noise.Cloudy(x * 0.3f, z * 0.3f, 3, 33) - 0.5f) * 3);
        // Ground already deeper than -0.9 is left alone, otherwise the river would lift the sea
        // bed at its mouth.
        return h < -0.9f ? h : h + (-0.9f - h) * Noise.Step(1.1f, -0.35f, water);
    }

    /// <summary>
    /// Colours are laid over each other like coats of paint: grass, burnt land, fields, rock, snow,
    /// sand, and the ways on top. Moving a coat changes what it hides.
    /// </summary>
    static Soil Paint(float x, float z)
    {
        float h = Land.At(x, z);
        // Land still holds depths below zero here, though the ground that is built stops at zero.
        // Water needs them for its colour.
        if (h < 0.05f) return Water(x, z, h);
        var p = new Vector2(x, z);
        var slope = Land.Slope(x, z); float steep = slope.Length();
        float dab = Noise.Cells(x * 1.1f, z * 1.7f, 61).Cell, fine = Noise.Cells(x * 3.4f, z * 4.6f, 63).Cell, patch = Noise.Cloudy(x * 0.09f, z * 0.09f, 3, 65);
        var c = Vector3.Lerp(Palette.GrassDeep, Palette.Grass, Noise.Step(0.35f, 0.6f, patch));
        c = Vector3.Lerp(c, Palette.GrassDry, Noise.Step(0.5f, 0.72f, Noise.Cloudy(x * 0.16f, z * 0.16f, 3, 67)) * 0.8f);
        c = Vector3.Lerp(c, Palette.Hex(0xb79a55), Noise.Step(20, 50, x + z * 0.4f) * 0.45f);
        // The land around the black keep is burnt.
        c = Vector3.Lerp(c, Palette.Hex(0x5d4a4c), Noise.Step(36, 15, Vector2.Distance(p, Burnt) + (patch - 0.5f) * 16));
        c = Fields(c, x, z);
        var rock = Vector3.Lerp(Palette.Stone[0], Palette.DarkStone[0], Noise.Cloudy(x * 0.4f + slope.X, h * 0.9f, 3, 69));
        // Rock needs both a steep slope and some height, so river banks below 1.6 keep their
        // grass. Height also counts a little as steepness.
        c = Vector3.Lerp(c, rock, Noise.Step(0.62f, 0.95f, steep + (dab - 0.5f) * 0.2f + h * 0.03f) * Noise.Step(1.6f, 3.2f, h));
        // Steep slopes hold less snow: height 10 with a slope of 1 counts as 8.9.
        c = Vector3.Lerp(c, new Vector3(0.86f, 0.9f, 0.97f), Noise.Step(8.4f, 10.0f, h + (dab - 0.5f) * 1.2f - steep * 1.1f));
        c = Vector3.Lerp(c, Palette.Hex(0xd9c48f), Noise.Step(0.75f, 0.3f, h) * 0.85f);
        float way = ToWay(p) + (Noise.Cloudy(x * 1.8f, z * 1.8f, 2, 71) - 0.5f) * 0.35f;
        // Trodden ground around a place is treated as part of the way, so roads run into it
        // without a seam.
        foreach (var s in Spots) way = MathF.Min(way, Vector2.Distance(p, new(s.X, s.Z)) - s.Radius * 0.78f + (Noise.Cloudy(x * 0.9f, z * 0.9f, 3, 73) - 0.5f) * 1.6f);
        // The dark band reaches further out than the light one laid over it next. What remains
        // visible of it is a border along the road.
        c *= 1 - 0.28f * Noise.Step(0.95f, 0.45f, way);
        c = Vector3.Lerp(c, Palette.Hex(0xdcbf8b) * (0.9f + 0.2f * fine), Noise.Step(0.48f, 0.3f, way));
        return new(c * (0.84f + 0.17f * dab + 0.17f * fine));
    }

    static Vector3 Fields(Vector3 c, float x, float z)
    {
        // Ploughed strips around the mill.
        float d = Vector2.Distance(new(x, z), Mill);
        if (d is < 4.4f or > 12.5f) return c;
        // The factors 0.8 and 0.6 turn the grid of fields without stretching it. Strip and plot
        // are the cell's numbers, and their hash gives the whole cell one crop.
        int strip = (int)MathF.Floor((x * 0.8f + z * 0.6f) / 2.3f), plot = (int)MathF.Floor((z * 0.8f - x * 0.6f) / 4.1f);
        Vector3[] crops = [Palette.Hex(0xd7b04f), Palette.Hex(0x98a64a), Palette.Hex(0xa57f4e), Palette.Hex(0xc9a045)];
        // The factor 3.99 instead of 4 keeps a hash of 1 inside the four crops.
        var crop = crops[(int)(Noise.Hash(strip, plot, 3) * 3.99f)] * (0.88f + 0.2f * MathF.Abs(MathF.Sin((x * 0.8f + z * 0.6f) * 6)));
        return Vector3.Lerp(c, crop, 0.85f * Noise.Step(12.5f, 11.8f, d + (Noise.Value(x * 0.4f, z * 0.4f, 3) - 0.5f) * 3));
    }

    static Soil Water(float x, float z, float h)
    {
        float depth = Noise.Step(0, -2.1f, h), wave = Noise.Cells(x * 0.5f, z * 1.5f, 81).Cell, fine = Noise.Cells(x * 1.3f, z * 3.6f, 83).Cell;
        var c = Vector3.Lerp(Palette.Hex(0x6fb3a8), Palette.Hex(0x2c6f86), depth) * (0.9f + 0.13f * wave + 0.1f * fine);
        // Taking the sine of the height makes the rings follow lines of equal depth, like waves
        // running along the shore.
        float ring = MathF.Abs(MathF.Sin(h * 9 + Noise.Cloudy(x * 0.5f, z * 0.5f, 2, 85) * 3)),
            foam = Noise.Step(-0.2f, -0.02f, h) * 0.8f + Noise.Step(0.93f, 1, ring)
            * Noise.Step(-1.1f, -0.2f, h) * 0.35f + Noise.Step(0.95f, 1, fine) * 0.25f;
        return new(Vector3.Lerp(c, Palette.Cream, foam * 0.7f), 0.05f);
    }

    public static Place Build()
    {
        // Both grids are made here, before anything else asks for them. ToWay comes first because
        // the threads that fill Land read it through Raw, and each of them would otherwise find it
        // missing.
        _ = ToWay(default) + Land.At(0, 0);
        var ground = new Ground { From = From, To = To, Height = (x, z) => MathF.Max(0, Land.At(x, z)),
            Paint = Paint, Cell = 1.3f, Fineness = 1.3f, Rough = 0.3f, PaintSize = 3712, LightSize = 900 };
        var place = new Place { Day = Day, Ground = ground, Eye = new Eye(new(-3, 47, 61), new(-3, 0, 6.5f), 40.5f,
            new Roam(22, 50, new(-64, -33), new(64, 52), new(-44, 1), new(44, 67), 40, 50, 3)) };
        int seed = 3;
        foreach (var s in Spots)
        {
            var m = place.Add(s.Name, seed++, clickable: true);
            // The floor of 0.55 keeps a place above water where its middle lies low. The frame
            // ends with each turn of the loop, so the next place doesn't inherit it.
            using var _ = m.At(new Vector3(s.X, MathF.Max(0.55f, Land.At(s.X, s.Z)), s.Z), s.Turn, 1.15f);
            s.Build(place, m);
        }
        Mountains(place);
        Woods(place, ground);
        Bridges(place);
        Curiosities(place);
        Roads(place);
        return place;
    }

    /// <summary>
    /// Middle and size of each peak as (x, z, size): Y holds the z of the map, and Z the size.
    /// </summary>
    static readonly List<Vector3> Peaks = [];

    /// <summary>Single sharp peaks, largest at the back. A smooth height field gives only white blankets.</summary>
    static void Mountains(Place place)
    {
        var m = place.Add("mountains", 80);
        Peaks.Clear();
        // Throws darts: a random point is dropped as soon as one rule forbids it. The limit on
        // tries ends the search when there is no room for 150 peaks.
        for (int i = 0; i < 7000 && Peaks.Count < 150; i++)
        {
            float x = m.Between(-136, 136), z = m.Between(-137, -15), high = High(x, z);
            if (high < 0.22f || Sea(x, z) > -6) continue;
            // Between about 2.8 at the foot of the range and 10.1 where it is highest.
            float size = (2.6f + 5.2f * MathF.Min(1, high)) * m.Between(0.75f, 1.3f);
            var p = new Vector2(x, z);
            if (ToWay(p) < size * 0.85f + 1 || Noise.ToLine(p, River) < size * 0.8f + 1.5f) continue;
            if (Spots.Any(s => Vector2.Distance(p, new(s.X, s.Z)) < s.Radius + size * 0.9f)) continue;
            // Nothing tall may stand before a place.
            if (Spots.Any(s => MathF.Abs(s.X - x) < s.Radius + size * 0.7f && z > s.Z && z - s.Z < size * 2.2f + 2)) continue;
            // Less than the sum of both sizes, so that neighbours grow together into a range:
            // sizes 6 and 4 may stand 6.2 apart.
            if (Peaks.Any(q => Vector2.Distance(p, new(q.X, q.Y)) < (q.Z + size) * 0.62f)) continue;
            Peaks.Add(new(x, z, size));
            // Sunk by 0.9, so that no gap shows under the downhill side.
            using var _ = m.At(x, Land.At(x, z) - 0.9f, z, m.Between(0, 360));
            m.Peak(size, size * m.Between(1.25f, 1.75f), Vector2.Distance(p, Burnt) < 29);
        }
    }

    static void Woods(Place place, Ground ground)
    {
        var m = place.Add("woods", 90);
        // The second limit caps the size of the model. It is checked before a tree is planted, so
        // the last one may go slightly over.
        for (int i = 0; i < 29000 && m.Triangles.Count < 3 * 100000; i++)
        {
            float x = m.Between(-135, 135), z = m.Between(-115, 60), h = Land.At(x, z);
            if (h is < 0.6f or > 8.2f || Land.Slope(x, z).Length() > 0.85f) continue;
            float thick = Noise.Cloudy(x * 0.075f, z * 0.075f, 3, 95) + 0.16f * Noise.Step(-25, -52, x) - 0.02f;
            // Outside the thick woods one try in 26 still passes, which leaves single trees in the
            // open.
            if (thick < 0.54f && m.Dice.Next(26) > 0) continue;
            var p = new Vector2(x, z);
            if (ToWay(p) < 1.15f || Spots.Any(s => Vector2.Distance(p, new(s.X, s.Z)) < s.Radius * 1.08f)
                || Vector2.Distance(p, Mill) < 12 || Hamlets.Any(h => Vector2.Distance(p, new(h.X, h.Y)) < 3.6f)) continue;
            bool burnt = Vector2.Distance(p, Burnt) < 25;
            if (burnt && m.Dice.Next(3) > 0) continue;
            if (Peaks.Any(q => Vector2.Distance(p, new(q.X, q.Y)) < q.Z * 1.02f)) continue;
            using var _ = m.At(ground.At(x, z, -0.1f), m.Between(0, 360));
            // Firs grow high up, on the left and at the back. The random shift of up to 12 mixes
            // both kinds along the border instead of drawing a line.
            bool fir = h > 3.6f || x + m.Between(-12, 12) < -20 || z < -43;
            if (burnt) m.Cone(m.Between(1.2f, 1.9f), Palette.Hex(0x4d4246));
            else if (fir) m.Cone(m.Between(1.5f, 2.5f), m.Pick(Palette.Needles) * 1.1f);
            else m.Crown(m.Between(1.25f, 1.9f), x + m.Between(-10, 10) > 21 ? m.Pick(Palette.AutumnLeaves) : m.Pick(Palette.Leaves));
        }
    }

    /// <summary>Where a few houses stand, and how many.</summary>
    static readonly Vector3[] Hamlets = [new(12, 33.5f, 4), new(-62, 37, 5), new(-8, -24, 3), new(34, -36, 4), new(24, 6, 3), new(-88, 12, 4)];

    static void Curiosities(Place place)
    {
        var m = place.Add("sights", 92);
        // Sets a sight on the ground, or on the water's surface where the ground lies below it.
        Model.Frame On(float x, float z, float turn = 0, float size = 1) => m.At(x, MathF.Max(0, Land.At(x, z)), z, turn, size);
        // This stands on the first of the Islands and the treasure below on the second. Their
        // coordinates are repeated here and must move together.
        using (On(67, 27)) m.Lighthouse(place);
        using (On(76, -14, 14)) m.Serpent();
        using (On(53, -70, -20, 1.2f)) m.Bones();
        using (On(-59, 2, 0, 1.1f)) m.Toadstools();
        foreach (var at in Hamlets) using (On(at.X, at.Y)) m.Hamlet(place, (int)at.Z);
        using (On(-15, 31)) m.Flock(11);
        using (On(29, -22)) m.Flock(7);
        using (On(-27, -25)) m.Flock(6);
        // Treasure island: everybody knows where it is. That is what is wrong with it.
        using (On(88, 4))
        {
            m.Beam(new(-0.9f, 0.12f, -0.9f), new(0.9f, 0.12f, 0.9f), 0.4f, 0.12f, Palette.Crimson * 1.6f, 0);
            m.Beam(new(-0.9f, 0.12f, 0.9f), new(0.9f, 0.12f, -0.9f), 0.4f, 0.12f, Palette.Crimson * 1.6f, 0);
            m.Tent(2.2f, -1.2f, -30, Palette.Cream, 0.9f);
        }
        foreach (var (x, z, turn) in ((float, float, float)[])[(80, 17, 25), (60, 41, -60), (98, -12, 70)]) using (m.At(x, 0, z)) m.Ship(0, 0, turn);
    }

    static void Bridges(Place place)
    {
        var m = place.Add("bridges", 91);
        foreach (var way in Ways)
            for (int i = 0; i + 1 < way.Length; i++)
            {
                var middle = (way[i] + way[i + 1]) / 2;
                // Land at 0.45 or lower under the middle of a piece counts as wet and gets a
                // plank. Each plank is 0.35 longer at both ends, so that neighbours overlap and
                // the outer ones reach the bank.
                if (Land.At(middle.X, middle.Y) > 0.45f) continue;
                var d = Vector2.Normalize(way[i + 1] - way[i]) * 0.35f;
                m.Beam(new(way[i].X - d.X, 0.55f, way[i].Y - d.Y), new(way[i + 1].X + d.X, 0.55f, way[i + 1].Y + d.Y), 1.25f, 0.2f, Palette.Wood[2] * 1.25f, 0.01f);
            }
    }
}
