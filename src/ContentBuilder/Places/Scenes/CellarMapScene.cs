/*
 * Builds the walkable overview map of the cellars from two tables: Spots, the rooms, and Ways, the
 * pairs of rooms that are joined. Both feed signed distance fields, negative inside a hollow, and
 * Height and Paint read those fields to carve and colour the ground, so terrain, walls, steps and
 * roads all follow the tables. Build first makes the cached fields, then the ground, then each
 * room with its walls, goods and light, and last the steps, rubble and roads. Room contents are
 * drawn in room units enlarged by Size, while distances, ways and heights are in world units.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>
/// The Royal Cellars from above, as if the rock had been lifted off like a lid. Every room has its own floor, goods and light;
/// stairs and passages between them are the ways one can walk.
/// </summary>
public static partial class CellarMapScene
{
    /// <summary>
    /// Half and Deep are half the width and half the depth in room units; multiply by Size for the
    /// world. A round room takes Half as its radius in ToRoom, and Deep has no say there.
    /// </summary>
    sealed record Spot(string Name, float X, float Z, float Half, float Deep, Action<Place, Model> Furnish, Vector3 Light, bool Round = false);

    static readonly Vector3 Torchlight = new(1, 0.52f, 0.19f), Cold = new(0.25f, 0.85f, 0.85f), Pale = new(0.8f, 0.85f, 0.9f);
    static readonly Vector2 From = new(-60, -56), To = new(60, 42);
    /// <summary>
    /// Wall is used in two scales. Masonry builds it inside the enlarged frame, so it stands 3.0 *
    /// 1.2 = 3.6 high, and Height starts the rock at 3.0 + 0.9 = 3.9, a little above it.
    /// </summary>
    const float Wall = 3.0f, Size = 1.2f, Gallery = 1.7f;

    /// <summary>
    /// Positions in this list are used as indices by Ways, and Paint takes entry 10 for its carpet,
    /// so inserting or reordering rooms means changing both. The names are also the names of the
    /// clickable models and the ends of the roads.
    /// </summary>
    static readonly Spot[] Spots =
    [
        new("cellar_stairs", -0.5f, 11.6f, 3.1f, 3.0f, Stairs, Cold, true), new("post_one", -11.8f, 5.8f, 3.0f, 3.0f, PostOne, Torchlight),
            new("draughty_corridor", 10.2f, 7.2f, 2.7f, 2.5f, Corridor, Pale * 0.6f),
        new("pickle_vault", 20.6f, 2.6f, 3.5f, 3.1f, Pickles, Torchlight),
            new("cheese_hall", -12.4f, -5.4f, 3.7f, 3.2f, CheeseHall, Torchlight), new("mine_door", -23.6f, -2.6f, 2.8f, 2.7f, MineDoor, Torchlight),
        new("jam_archive", 0.0f, -3.9f, 3.5f, 3.2f, JamArchive, Torchlight),
            new("mill_hatch", 21.8f, -9.2f, 2.7f, 2.7f, MillHatch, Pale, true), new("post_two", 10.6f, -9.8f, 3.0f, 2.9f, PostTwo, Torchlight),
        new("wine_gallery", 3.0f, -19.2f, 4.2f, 2.8f, WineGallery, Torchlight), new("door_that_says_no", -12.6f, -19.4f, 3.6f, 3.2f, LastDoor, new(1, 0.3f, 0.2f)),
    ];

    /// <summary>
    /// Indices into Spots. Ten pairs join the eleven rooms without a loop, so there is one route
    /// between any two; (4, 6), for example, leads from cheese_hall to jam_archive.
    /// </summary>
    static readonly (int A, int B)[] Ways = [(0, 1), (0, 2), (1, 4), (2, 3), (3, 7), (4, 5), (4, 6), (6, 8), (8, 9), (9, 10)];

    static readonly Daylight Under = Daylight.Indoors with
    {
        Sun = Vector3.Normalize(new(-0.5f, 0.75f, 0.35f)), SunColour = new Vector3(0.62f, 0.7f, 0.95f) * 0.62f,
            Zenith = new Vector3(0.34f, 0.42f, 0.72f) * 0.5f, Horizon = new Vector3(0.3f, 0.4f, 0.7f) * 0.4f,
        Ambient = 0.25f, Fog = Palette.Hex(0x1f2c3d), FogStart = 46, FogEnd = 96, Glow = 0.5f,
    };

    /// <summary>Below zero inside a room.</summary>
    static float ToRoom(Spot s, float x, float z)
    {
        float dx = MathF.Abs(x - s.X), dz = MathF.Abs(z - s.Z);
        // A rectangle takes the larger of its two overshoots, so the result is below zero only if
        // both are. In pickle_vault, 2 to the side of the middle, that is max(2 - 4.2, 0 - 3.72) =
        // -2.2. Beyond a corner it gives less than the true distance.
        return s.Round ? MathF.Sqrt(dx * dx + dz * dz) - s.Half * Size : MathF.Max(dx - s.Half * Size, dz - s.Deep * Size);
    }

    static Vector2[] Line(int a, int b)
    {
        // side is at right angles to the way. The two inner points are pushed 0.45 to opposite
        // sides, which bends the way into a slight S. The rooms must not share a middle, or d is
        // zero and cannot be normalised.
        Vector2 p = new(Spots[a].X, Spots[a].Z), q = new(Spots[b].X, Spots[b].Z), d = q - p, side = Vector2.Normalize(new(-d.Y, d.X));
        return Noise.Smooth(p, p + d * 0.35f + side * 0.45f, p + d * 0.65f - side * 0.45f, q);
    }

    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below Spots and Ways.
    /// The lines run from middle to middle, and their users drop the parts inside rooms.
    /// </summary>
    static readonly Vector2[][] Lines = [.. Ways.Select(w => Line(w.A, w.B))];

    /// <summary>
    /// Made on first use, since its function goes through all rooms and lines for each point.
    /// Taking 1.15 off the distance to a line makes a passage 2.3 wide.
    /// </summary>
    static Relief? _open;
    /// <summary>Distance to the nearest hollow: room or passage.</summary>
    static Relief Open => _open ??= new(From, To, 0.14f, (x, z) => MathF.Min(Spots.Min(s => ToRoom(s, x, z)), Lines.Min(l => Noise.ToLine(new(x, z), l)) - 1.15f));

    static Relief? _rooms;
    /// <summary>
    /// Rooms without passages. Floor and Paint need it to tell the two kinds of hollow apart.
    /// </summary>
    static Relief Rooms => _rooms ??= new(From, To, 0.2f, (x, z) => Spots.Min(s => ToRoom(s, x, z)));

    /// <summary>Ways run higher than rooms and come down to them in steps; a deep passage would hide behind its own rim.</summary>
    static float Floor(float x, float z) => Gallery * Noise.Step(0.3f, 2.4f, Rooms.At(x, z));

    /// <summary>
    /// ToPool shrinks x by 0.8 before measuring, so a pool is wider than deep: radius 6.5 reaches
    /// about 8.1 along x, before noise frays the shore.
    /// </summary>
    static readonly (float X, float Z, float R)[] Pools = [(27, 12.5f, 6.5f), (-27.5f, -13.5f, 5.5f), (-25, 12.5f, 4.0f)];
    static float ToPool(float x, float z) =>
        Pools.Min(p => Vector2.Distance(new(x * 0.8f, z), new(p.X * 0.8f, p.Z)) - p.R) + (Noise.Cloudy(x * 0.4f, z * 0.4f, 3, 33) - 0.5f) * 4;

    static float Height(float x, float z)
    {
        // Folds the noise into crests: 0.5 gives 1, 0.25 gives 0, and both 0 and 1 give -1.
        float ridge = 1 - MathF.Abs(Noise.Cloudy(x * 0.13f, z * 0.13f, 3, 7) * 2 - 1) * 2;
        // The relief only fades in between 0.3 and 3 from a hollow, which keeps the rims level
        // beside the walls.
        float rock = Wall + 0.9f + (1.1f * ridge + 1.3f * (Noise.Cloudy(x * 0.3f, z * 0.3f, 2, 3) - 0.5f)) * Noise.Step(0.3f, 3, Open.At(x, z));
        rock -= 1.5f * Noise.Step(0.8f, -1.2f, ToPool(x, z));
        float floor = Floor(x, z);
        // Up to 0.05 outside a hollow this is the floor alone, from 0.4 on the rock alone, with a
        // steep bank between. The floor itself is 0 in rooms and climbs to 1.7 in passages,
        // reaching 0.85 at 1.35 from a room.
        return floor + (rock - floor) * Noise.Step(0.05f, 0.4f, Open.At(x, z));
    }

    static Soil Paint(float x, float z)
    {
        float open = Open.At(x, z), dab = Noise.Cells(x * 1.1f, z * 1.5f, 61).Cell, fine = Noise.Cells(x * 3.1f, z * 4.2f, 63).Cell;
        if (open > 0.12f)
        {
            // The rock is dark and quiet; its rim is worn pale, so that rooms read as cut out.
            float pool = ToPool(x, z), crack = Noise.Cells(x * 0.33f, z * 0.42f, 67).Edge;
            // Water starts at -0.2, after Height has begun to sink the rock at 0.8, so the shore
            // already slopes. It returns early and skips cracks, moss and rim.
            if (pool < -0.2f)
            {
                float depth = Noise.Step(-0.2f, -3, pool), stroke = Noise.Cells(x * 0.6f, z * 2.1f, 81).Cell;
                return new(Vector3.Lerp(Palette.Hex(0x4f9a9a), Palette.Hex(0x24506a), depth) * (0.85f + 0.2f * stroke) + Palette.Rune
                    * (0.13f * Noise.Step(-1.6f, -0.2f, pool) + 0.25f * Noise.Step(-0.34f,
                    -0.24f, pool) + 0.1f * Noise.Step(0.9f, 0.97f, stroke)), 0.06f);
            }
            var rock = Vector3.Lerp(Palette.Hex(0x5c5b68), Palette.Hex(0x7b7069),
                Noise.Step(0.3f, 0.7f, Noise.Cloudy(x * 0.18f, z * 0.18f, 4, 65))) * (0.78f + 0.24f * dab + 0.16f * fine);
            rock = Vector3.Lerp(rock * 0.55f, rock, Noise.Step(0.02f, 0.09f, crack));
            rock = Vector3.Lerp(rock, Palette.Hex(0x4f7a62), Noise.Step(0.58f, 0.68f, Noise.Cloudy(x * 0.3f, z * 0.3f, 4, 69)) * 0.55f);
            // The pale rim gives way to rock between 0.4 and 1.1 from the hollow; fine shifts that
            // border so it doesn't run as a clean line.
            return new(Vector3.Lerp(Palette.Hex(0xb5a78f), rock, Noise.Step(0.4f, 1.1f, open + (fine - 0.5f) * 0.2f)));
        }
        // For odd rows below zero the shift is -0.5 instead of 0.5, a whole slab apart, so the
        // bond looks the same on both sides of z = 0.
        float row = MathF.Floor(z / 0.62f), sx = x / 0.78f + row % 2 * 0.5f, fx = sx - MathF.Floor(sx), fz = z / 0.62f - row;
        float joint = MathF.Min(MathF.Min(fx, 1 - fx) * 0.78f, MathF.Min(fz, 1 - fz) * 0.62f);
        // For a hash from 0 to 1, the factor 4.99 keeps the index within 0 to 4, even at 1.
        var c = Vector3.Lerp(Palette.Stone[(int)(Noise.Hash((int)MathF.Floor(sx), (int)row) * 4.99f)], Palette.PaleStone[0], 0.4f) * (0.8f + 0.2f * fine);
        // Above zero here means hollow but outside the rooms, so passages get an earthier floor.
        if (Rooms.At(x, z) > 0) c = Vector3.Lerp(c, Palette.Earth, 0.55f);
        c = Vector3.Lerp(c * 0.45f, c, Noise.Step(0.02f, 0.06f, joint));
        // The carpet before the last door.
        var last = Spots[10];
        // The strip is 2.3 wide with an amber border of 0.2 on each side. Its length stays within
        // the room, which reaches 3.84 from its middle to front and back.
        if (MathF.Abs(x - last.X) < 1.15f && z > last.Z - 3.6f && z < last.Z + 3.7f) c = MathF.Abs(x - last.X) > 0.95f
            ? Palette.Amber : Palette.Crimson * 1.3f * (0.9f + 0.2f * fine);
        return new(c);
    }

    public static Place Build()
    {
        // Makes both cached fields before the ground can ask for heights or colours. ??= takes no
        // lock, so first use from several threads at once could build them more than once.
        _ = Open.At(0, 0) + Rooms.At(0, 0);
        var ground = new Ground { From = From, To = To, Height = Height, Paint = Paint, Cell = 0.45f, Fineness = 1.5f, Rough = 0.4f, PaintSize = 3840, LightSize = 1100 };
        var place = new Place { Day = Under, Ground = ground, Eye = new Eye(new(-0.7f, 41, 29.8f), new(-0.7f, 0, -3.5f), 35,
            new Roam(15, 41, new(-22, -5), new(22, 24), new(-5, 27), new(5, 36), 42, 56, 2)) };
        for (int i = 0; i < Spots.Length; i++)
        {
            var s = Spots[i];
            var m = place.Add(s.Name, 5 + i, clickable: true);
            // Lasts to the end of the pass, so walls, goods and light are all placed in room
            // units. Masonry's Passage repeats this shift and scale by hand and must agree with
            // it.
            using var _ = m.At(s.X, 0, s.Z, 0, Size);
            Masonry(m, s);
            s.Furnish(place, m);
            place.Light(m, new(0, 3.4f, 0.6f), s.Light * 2.1f, 9, true, 0);
        }
        Steps(place);
        Rubble(place, ground);
        Roads(place);
        return place;
    }

    /// <summary>Stone walls at the back and the sides; the front is left out, since one looks over it.</summary>
    static void Masonry(Model m, Spot s)
    {
        // The limit of 1.2 is a little more than the passage's 1.15, so no stone juts into the
        // way.
        bool Passage(Vector3 at) => Lines.Any(l => Noise.ToLine(new(at.X * Size + s.X, at.Z * Size + s.Z), l) < 1.2f);
        Surface[] walls = s.Round ? [Surface.Inside(0, Wall, s.Half, 180, 300)]
            : [Surface.Wall(new(-s.Half, 0, -s.Deep), new(s.Half * 2, 0, 0), Wall),
                Surface.Wall(new(-s.Half, 0, s.Deep), new(0, 0, -s.Deep * 2), Wall),
                Surface.Wall(new(s.Half, 0, -s.Deep), new(0, 0, s.Deep * 2), Wall)];
        foreach (var wall in walls)
        {
            m.Stones(wall, 0.9f, 0.6f, Palette.PaleStone, Palette.Joint, 0.07f, (u, v) => Passage(wall.At(u, v, 0)));
            // Rounds down and stretches the caps to fit: with Bottom at 6.0 there are 6 caps of
            // 1.0, not 6.67 of 0.9. Each fills 96 percent of its share, which leaves a thin joint,
            // and is dropped if its middle lies over a passage.
            int caps = (int)(wall.Bottom / 0.9f);
            for (int i = 0; i < caps; i++) if (!Passage(wall.At((i + 0.5f) / caps, 1, 0))) m.Beam(wall.At((float)i / caps, 1.03f, -0.12f),
                wall.At((i + 0.96f) / caps, 1.03f, -0.12f), 0.5f, 0.28f, m.Pick(Palette.PaleStone) * 1.15f, 0.03f);
        }
    }

    /// <summary>Broad steps lie in every passage and show that it is a way.</summary>
    static void Steps(Place place)
    {
        var m = place.Add("ways", 30);
        foreach (var line in Lines)
        {
            // Carries what is left of the 0.56 spacing over each bend. On a piece 1.0 long, steps
            // fall at 0 and 0.56, gone ends at 1.12, and the next piece starts at 0.12. A piece of
            // length zero places nothing and so never divides by zero.
            float gone = 0;
            for (int i = 0; i + 1 < line.Length; i++)
            {
                float piece = Vector2.Distance(line[i], line[i + 1]);
                for (; gone < piece; gone += 0.56f)
                {
                    var p = Vector2.Lerp(line[i], line[i + 1], gone / piece);
                    if (Spots.Any(s => ToRoom(s, p.X, p.Y) < 0.1f)) continue;
                    var d = line[i + 1] - line[i];
                    using var _ = m.At(p.X, Floor(p.X, p.Y) + 0.08f, p.Y, MathF.Atan2(d.X, d.Y) * 180 / MathF.PI);
                    // Centred 0.08 above the floor and 0.3 thick, the step has its top at 0.23.
                    // That is Tread, which Roads adds so that heroes walk on the steps; change
                    // them together.
                    m.Box(default, new(1.9f, 0.3f, 0.52f), m.Pick(Palette.PaleStone) * 1.3f, 0.03f);
                }
                gone -= piece;
            }
            var middle = line[line.Length / 2];
            place.Lamps.Add(new Lamp(new(middle.X, Gallery + 2.4f, middle.Y), new Vector3(0.55f, 0.85f, 0.85f) * 1.5f, 7, true, 0));
        }
    }

    static void Rubble(Place place, Ground ground)
    {
        var m = place.Add("rubble", 31);
        for (int i = 0; i < 1000; i++)
        {
            float x = m.Between(-54, 54), z = m.Between(-52, 40);
            // Tries that land in or near a hollow or a pool are dropped, so fewer than 1000 lumps
            // may appear.
            if (Open.At(x, z) < 0.9f || ToPool(x, z) < 0.4f) continue;
            float s = m.Between(0.2f, 0.75f);
            // Sunk by 0.1, so that no lump hovers over sloping rock.
            using (m.At(ground.At(x, z, -0.1f))) m.Lump(default, new(s, s * 0.75f, s), m.Pick(Palette.DarkStone) * 0.8f, 0.2f, 0);
        }
        Mushrooms(m, ground);
        // A few crystals in the rock: the cellars are older than the king.
        foreach (var (x, z) in ((float, float)[])[(-20.5f, 8.5f), (16.0f, -2.5f), (-5.5f, -12.0f), (30.0f, -2.0f), (-24.0f, -12.5f), (4.2f, 3.4f),
            (16.0f, -19.0f), (29.5f, 9.5f), (-31.5f, 4.0f), (-33, -22), (28, -24), (-6, -31), (13, -33), (-14, 21), (16, 23), (38, -10), (-40, -6)])
            using (m.At(ground.At(x, z, -0.2f)))
                for (int i = 0; i < 5; i++)
                {
                    m.Fire = Palette.Rune * m.Between(0.25f, 0.6f);
                    using (m.At(m.Between(-0.5f, 0.5f), 0, m.Between(-0.4f, 0.4f), i * 40, 1, m.Between(-25, 25),
                        m.Between(-25, 25))) m.Turned(default, 5, Palette.Teal, (0.16f, 0), (0.2f, 0.8f), (0.01f, m.Between(1.1f, 1.7f)));
                    m.Fire = default;
                    // One lamp serves the whole cluster of five; the glow of the others comes from
                    // Fire.
                    if (i == 0) place.Light(m, new(0, 1.7f, 0.5f), Palette.Rune * 1.1f, 5, true, 1.2f);
                }
    }

    static void Mushrooms(Model m, Ground ground)
    {
        foreach (var (x, z) in ((float, float)[])[(-18.5f, 1.8f), (5.2f, 5.6f), (15.8f, -4.5f), (-5.8f, 1.2f),
            (-20, -9), (-4.5f, -13.5f), (27.5f, 4.5f), (14.2f, 12.8f), (-15.5f, 12.5f), (15.5f, -17.5f),
            (-30, -20), (25, -21), (-3, -29), (18, -30), (-18, 19), (20, 21), (35, -14), (-36, -9), (3, 22)])
            for (int i = 0; i < 7; i++)
                using (m.At(ground.At(x + m.Between(-1.2f, 1.2f), z + m.Between(-0.9f, 0.9f), -0.05f), 0, m.Between(0.7f, 1.6f)))
                {
                    m.Turned(default, 6, Palette.Cream, (0.1f, 0), (0.08f, 0.45f));
                    m.Fire = Palette.Amber * 0.18f;
                    m.Turned(new(0, 0.4f, 0), 9, [Palette.Amber, Palette.Amber * 1.2f, Palette.Crimson * 1.6f], 0, (0.34f, 0), (0.28f, 0.16f), (0.02f, 0.3f));
                    // Only the cap glows. Without this reset the next stem would too, and so would
                    // the crystals that Rubble adds to the same model afterwards.
                    m.Fire = default;
                }
    }
}
