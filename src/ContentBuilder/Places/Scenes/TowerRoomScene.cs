/*
 * Builds a round tower room in two versions from one plan. Each static entry point creates an
 * instance with a Taste, which holds the figures, colours and view outside, and Make fills a Place
 * from it. The second room is mirrored only when complete, so the methods are written in the first
 * tower's directions. Many parts are placed on Wall by u, the way round, and v, the way up, and
 * they share it out: window about u 0.17, shelves from 0.30 to 0.70, star chart from 0.735.
 * Positive offsets lead into the room, negative ones behind the wall.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Inside the Magic Tower: cold light from the crystal on the books, warm light from the tea table.</summary>
public sealed class TowerRoomScene
{
    const float Radius = 5.1f, High = 5.6f;

    static readonly Surface Wall = Surface.Inside(0, High, Radius);

    /// <summary>What differs between two towers that were built by the same plan and will never agree.</summary>
    sealed record Taste(string Keeper, string Guest, Vector3 Crystal, Vector3 Air, Vector3 Cloth, Vector3 Rug, Vector3[] Outside);

    static readonly Taste First = new("aspen", "willow", Palette.Rune, new(0.42f, 0.8f, 0.95f), Palette.Crimson, Palette.Hex(0x2c3a58),
        [Palette.Hex(0x5a4a78), Palette.Hex(0xf0a890), Palette.Hex(0xa884b4), Palette.Hex(0x5f68b0), Palette.Hex(0x3a4a8a)]);
    // The other tower stands in a lake. The fish look in and have opinions as well.
    static readonly Taste Second = new("rowan", "lindel", new(0.62f, 0.26f, 1.0f), new(0.85f, 0.66f, 1.0f), Palette.Hex(0x2f7a6a), Palette.Hex(0x4a2c58),
        [Palette.Hex(0x123a4a), Palette.Hex(0x1d5a68), Palette.Hex(0x2f8088), Palette.Hex(0x5fb0ae), Palette.Hex(0xa8e0d0)]);
    readonly Taste _taste;

    TowerRoomScene(Taste taste) => _taste = taste;

    public static Place Build() => new TowerRoomScene(First).Make();
    /// <summary>Everything the first tower has, the other way round: out of principle.</summary>
    public static Place BuildSecond() => new TowerRoomScene(Second).Make().Mirrored();

    Place Make()
    {
        // The eye stands at z 6.5, outside the wall's radius of 5.1, and the ground is carried to
        // 6.6 on that side so that there is floor beneath it.
        var place = new Place
        {
            Day = Daylight.Indoors with { SunColour = new Vector3(0.5f, 0.6f, 1.0f) * 1.4f, Sun = Vector3.Normalize(new(-0.75f, 0.5f, -0.3f)),
                Zenith = new Vector3(0.3f, 0.36f, 0.8f), Horizon = new Vector3(0.4f, 0.4f, 0.85f), Glow = 0.6f },
            Ground = new Ground { From = new(-5.4f, -5.4f), To = new(5.4f, 6.6f), Height = (_, _) => 0, Paint = Floor, Cell = 0.5f, PaintSize = 1792, LightSize = 440 },
            Eye = new Eye(new(0.25f, 2.75f, 6.5f), new(0.05f, 1.95f, -1), 47),
        };
        Walls(place);
        Crystal(place);
        SpellBooks(place);
        TeaTable(place);
        StarChart(place);
        Observatory(place);
        place.Lamps.Add(new Lamp(new(0.4f, 3.6f, 6.0f), new Vector3(0.5f, 0.55f, 0.9f) * 1.3f, 11, true, 0));
        place.Stand(_taste.Keeper, 1.75f, 1.0f, -15, 1.2f);
        place.Stand(_taste.Guest, -1.5f, 1.0f, 18, 1.2f);
        return place;
    }

    /// <summary>Boards with a compass rose let into them: the needle on the roof has its foot here.</summary>
    Soil Floor(float x, float z)
    {
        // Both measures start from x 0, z -0.6, the point where Crystal sets its base, so rose and
        // crystal must be moved together. Angle 0 points along +z, towards the viewer.
        float r = MathF.Sqrt(x * x + (z + 0.6f) * (z + 0.6f)), a = MathF.Atan2(x, z + 0.6f);
        float board = MathF.Floor(x / 0.34f), edge = MathF.Abs(x / 0.34f - board - 0.5f), length = z * 0.45f + Noise.Hash((int)board, 3);
        var c = Palette.Wood[(int)(Noise.Hash((int)board, (int)MathF.Floor(length)) * 3.99f)] * (0.62f + 0.25f * Noise.Cloudy(x * 9, z * 1.3f, 3, 5));
        c *= 1 - 0.6f * Noise.Step(0.44f, 0.49f, MathF.Max(edge, 0.5f - 3 * MathF.Min(length - MathF.Floor(length), 1)));
        // Eight points, long and short, light on one side and dark on the other.
        float turn = a / (MathF.PI / 4), point = turn - MathF.Round(turn), reach = MathF.Round(turn) % 2 == 0 ? 2.15f : 1.45f;
        // Positive inside a point of the star. Along its middle a long point ends near r 2.31 and
        // a short one near 1.56; halfway between two, the reach shrinks to an eighth. At r 2
        // straight ahead this gives 2.15 - 1.86 = 0.29, but on the diagonal 1.45 - 1.86, so only
        // long points get that far out.
        float inside = reach * (1 - MathF.Abs(point) * 1.75f) - r * 0.93f;
        var stone = Vector3.Lerp(_taste.Rug, _taste.Rug * 2, Noise.Cells(x * 3, z * 4, 7).Cell) * 0.9f;
        // Order matters: the rug covers the boards, the star covers the rug, and the bronze rings
        // at 2.5 and 2.28 are mixed in last, over both.
        if (r < 2.5f) c = stone;
        if (inside > 0 && r < 2.3f) c = (point > 0 ? Palette.Amber * 0.95f : Palette.Cream * 0.8f) * (0.8f + 0.2f * Noise.Cells(x * 6, z * 8, 9).Cell);
        float ring = MathF.Min(MathF.Abs(r - 2.5f), MathF.Abs(r - 2.28f));
        return new(Vector3.Lerp(Palette.Bronze * 1.1f, c, Noise.Step(0.03f, 0.045f, ring)));
    }

    void Walls(Place place)
    {
        var m = place.Add("room", 2);
        // The frame in ArchedWindow repeats these edges: 0.17 - 0.062 = 0.108 and 0.17 + 0.062 =
        // 0.232, with v 0.25 and 0.72.
        bool Window(float u, float v) => MathF.Abs(u - 0.17f) < 0.062f && v is > 0.25f and < 0.72f;
        m.Stones(Wall, 0.72f, 0.4f, Palette.PaleStone, Palette.Joint * 0.8f, 0.07f, Window);
        for (int i = 0; i <= 12; i++) m.Timber(Wall, i / 12f, 0, i / 12f, 1, 0.24f, Palette.Timber * 1.5f, 0.2f);
        m.Timber(Wall, 0, 0.985f, 1, 0.985f, 0.3f, Palette.Timber * 1.6f, 0.26f);
        // Beams run together under the pointed roof.
        for (int i = 0; i <= 12; i++) m.Beam(Wall.At(i / 12f, 0.97f, 0.1f), new(0, High + 2.4f, 0), 0.2f, 0.26f, Palette.Timber * 1.5f);
        // The beams meet at High + 2.4 and the boards at High + 2.7, so the roof lies above the
        // beams. Its width goes from the full way round down to 0.2, because the surface closes to
        // a point.
        m.Boards(new Surface((u, v, o) => Vector3.Lerp(Wall.At(u, 1, 0), new(0, High + 2.7f, 0), v) - new Vector3(0, o, 0), Wall.Bottom, 0.2f, 5.5f), 0.5f, Palette.Wood);
        ArchedWindow(place, m);
    }

    void ArchedWindow(Place place, Model m)
    {
        var frame = Palette.Timber * 1.8f;
        foreach (float u in (float[])[0.108f, 0.17f, 0.232f]) m.Timber(Wall, u, 0.25f, u, 0.72f, u == 0.17f ? 0.07f : 0.18f, frame, 0.16f);
        foreach (float v in (float[])[0.25f, 0.42f, 0.57f, 0.72f]) m.Timber(Wall, 0.1f, v, 0.24f, v, v is 0.25f or 0.72f ? 0.18f : 0.06f, frame, 0.18f);
        // The last light over the roofs, dark blue above.
        Outside.Bands(place, (u, v) => Wall.At(0.08f + 0.21f * u, 0.2f + 0.6f * v, -0.75f), _taste.Outside);
        // Records compare by value; the two tastes already differ in Keeper, so this holds only
        // for the second tower.
        if (_taste == Second) Fish(place);
        place.Lamps.Add(new Lamp(Wall.At(0.17f, 0.5f, 0.6f), new Vector3(0.5f, 0.42f, 1.0f) * 1.5f, 7, true, 0));
    }

    void Fish(Place place)
    {
        var m = place.Add("fish", 9, twoSided: true, airy: true);
        foreach (var (u, v, size, c) in ((float, float, float, Vector3)[])[(0.145f, 0.5f, 0.24f, Palette.Amber * 1.2f),
            (0.2f, 0.62f, 0.17f, Palette.Crimson * 1.5f), (0.19f, 0.36f, 0.2f, Palette.Hex(0xf0d0a0))])
        {
            // Turns a fish's own units into fractions of the wall, dividing by its width and
            // height separately, or the fish would be stretched. At -0.1 the body swims between
            // the wall and the bands at -0.75.
            Vector3 Spot(float x, float y) => Wall.At(u + x * size / Wall.Bottom, v + y * size / Wall.Height, -0.1f);
            m.Fire = c * 0.75f;
            m.Quad(Spot(-1, 0), Spot(0, -0.55f), Spot(0.8f, 0), Spot(0, 0.55f), default, default);
            m.Triangle(Spot(0.7f, 0), Spot(1.35f, -0.45f), Spot(1.35f, 0.45f), default, default, default);
            m.Fire = default;
            // The eye has neither Fire nor colour, so it stays dark, and it lies 0.01 nearer to
            // the room than the body so that it is not hidden.
            m.Quad(Wall.At(u - 0.65f * size / Wall.Bottom, v + 0.004f, -0.09f),
                Wall.At(u - 0.5f * size / Wall.Bottom, v + 0.004f, -0.09f), Wall.At(u - 0.5f * size / Wall.Bottom, v + 0.012f, -0.09f),
                Wall.At(u - 0.65f * size / Wall.Bottom, v + 0.012f, -0.09f), default, default);
        }
    }

    void Crystal(Place place)
    {
        var m = place.Add("crystal", 3, clickable: true);
        using var _ = m.At(0, 0, -0.6f);
        m.Turned(default, 16, [Palette.DarkStone[0], Palette.DarkStone[2], Palette.PaleStone[0], Palette.PaleStone[1]],
            0.01f, (1.05f, 0), (1.0f, 0.2f), (0.78f, 0.22f), (0.74f, 0.4f));
        foreach (int s in (int[])[0, 120, 240])
            using (m.At(0, 0.4f, 0, s + 30))
            {
                // Three bronze claws hold nothing: the crystal keeps its distance.
                Vector3[] claw = [new(0, 0, 0.55f), new(0, 0.25f, 0.82f), new(0, 0.55f, 0.86f), new(0, 0.82f, 0.68f), new(0, 0.98f, 0.42f)];
                for (int i = 0; i < 4; i++) m.Beam(claw[i], claw[i + 1], 0.13f - i * 0.026f, 0.13f - i * 0.026f, Palette.Bronze * (1.1f + i * 0.15f), 0);
            }
        MagicTower.Crystal(place, m, new(0, 2.25f, 0), 0.78f, 9.5f, _taste.Crystal);
        // Paler than the crystal itself: pure teal would swallow the colours of the books.
        place.Light(m, new(0, 2.6f, 0.9f), _taste.Air * 2.3f, 10, true, 0);
        // The shaft of the needle comes down through the roof and ends in a bronze ring.
        m.Beam(new(0, 3.75f, 0), new(0, High + 2.4f, 0), 0.09f, 0.09f, Palette.Bronze * 1.2f, 0);
        Dial(m);
        for (int i = 0; i < 34; i++)
        {
            float a = m.Between(0, MathF.Tau), r = m.Between(0.5f, 2.4f);
            place.Haze.Add(new Haze(m.ToWorld(new(MathF.Sin(a) * r, m.Between(0.5f, 4.4f), MathF.Cos(a) * r)),
                m.Between(0.03f, 0.07f), Vector3.Lerp(_taste.Crystal, Vector3.One, 0.4f), m.Between(0.3f, 0.9f)));
        }
    }

    /// <summary>The dial on which one can read where the trouble is.</summary>
    void Dial(Model m)
    {
        using var _ = m.At(0, 1.75f, 0, 12, 1, 5);
        Ring(m, default, 1.3f, 0); Ring(m, default, 1.12f, 0);
        for (int i = 0; i < 16; i++)
            using (m.At(0, 0, 0, i * 22.5f))
            {
                // Set on each round and cleared below, so the glow stays on every fourth mark and
                // does not pass to what is drawn next.
                m.Fire = i % 4 == 0 ? _taste.Crystal * 0.9f : default;
                // The marks sit at 1.21, midway between the rings. A long one of 0.34 covers 1.04
                // to 1.38 and crosses both; a short one covers 1.13 to 1.29 and stays between
                // them.
                m.Box(new(0, 0, 1.21f), new(i % 4 == 0 ? 0.1f : 0.04f, 0.05f, i % 4 == 0 ? 0.34f : 0.16f), Palette.Bronze * 1.5f, 0);
                m.Fire = default;
            }
    }

    /// <summary>
    /// Draws in whatever frame the caller has open and adds a fixed turn of 20 and the lean. On the
    /// last piece i + 1 equals 28, a full circle, so the ring closes on its first point.
    /// </summary>
    void Ring(Model m, Vector3 at, float radius, float lean)
    {
        using var _ = m.At(at, 20, 1, lean);
        const int pieces = 28;
        for (int i = 0; i < pieces; i++)
        {
            float a = MathF.Tau * i / pieces, b = MathF.Tau * (i + 1) / pieces;
            m.Beam(new(MathF.Sin(a) * radius, 0, MathF.Cos(a) * radius), new(MathF.Sin(b) * radius, 0, MathF.Cos(b) * radius), 0.05f, 0.07f, Palette.Bronze * 1.5f, 0);
        }
    }

    void SpellBooks(Place place)
    {
        var m = place.Add("spell books", 4, clickable: true);
        m.Shelves(Wall, 0.30f, 0, 0.70f, 0.83f, 9, 0.34f, Palette.Wood[1], Stores.Books, Stores.Books, Stores.Flasks, Stores.Books, Stores.Books);
        m.Ladder(new(2.0f, 0, -3.2f), new(2.3f, 4.5f, -4.35f));
        using (m.At(-1.9f, 0, -2.9f)) foreach (int i in (int[])[0, 1, 2, 3, 4]) using (m.At(m.Between(-0.05f, 0.05f), i * 0.1f, 0,
            m.Between(-25, 25))) m.Box(new(0, 0.05f, 0), new(0.5f, 0.09f, 0.36f), i % 2 == 0 ? Palette.Crimson : Palette.Hex(0x4d5a86), 0.004f);
    }

    void TeaTable(Place place)
    {
        var m = place.Add("tea table", 5, clickable: true);
        // Everything below, armchair included, is placed from the table's foot, so moving this
        // frame moves the whole group.
        using var _ = m.At(3.05f, 0, 0.9f, -24);
        m.Turned(default, 10, Palette.Timber * 1.5f, (0.42f, 0), (0.12f, 0.1f), (0.1f, 0.7f), (0.3f, 0.8f));
        m.Turned(new(0, 0.8f, 0), 18, [Palette.Wood[0], Palette.Wood[0] * 1.1f, Palette.Wood[2]], 0, (0.86f, 0), (0.9f, 0.04f), (0.88f, 0.08f));
        // A round-bellied kettle, cups, and a candle between them.
        m.Turned(new(-0.25f, 0.88f, 0.1f), 14,
            [Palette.Bronze, Palette.Bronze * 1.2f, Palette.Bronze * 1.5f, Palette.Bronze * 1.3f, Palette.Bronze * 1.6f],
            0, (0.13f, 0), (0.2f, 0.09f), (0.19f, 0.2f), (0.1f, 0.29f), (0.02f, 0.36f));
        m.Beam(new(-0.08f, 1.0f, 0.14f), new(0.1f, 1.16f, 0.18f), 0.05f, 0.05f, Palette.Bronze * 1.3f, 0);
        // Each cup has four rings: the last steps inwards and 0.01 below the rim, in brown, and
        // stands for the tea.
        foreach (var (x, z) in ((float, float)[])[(0.35f, 0.3f), (-0.02f, 0.5f), (0.3f, -0.35f)]) m.Turned(new(x, 0.88f, z), 10,
            [Palette.Cream, Palette.Teal * 1.2f, Palette.Cream, Palette.Hex(0x8a4a24)],
            0, (0.06f, 0), (0.085f, 0.06f), (0.095f, 0.11f), (0.07f, 0.1f));
        m.Candle(place, new(0.1f, 0.88f, 0), 0.26f, 1.5f, 6);
        // Smokes take world positions, so the spot just past the spout is converted while the
        // table's frame is still open.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0.12f, 1.2f, 0.18f)), new(0.1f, 0.9f, 0), 0.12f, 0.35f));
        using (m.At(0.55f, 0, -1.25f, 18)) ArmChair(m, _taste.Cloth);
        using (m.At(-1.25f, 0, 0.25f, 78, 0.8f)) m.Turned(default, 12,
            [Palette.Timber, Palette.Timber * 1.4f, Palette.Hex(0x4d5a86), Palette.Hex(0x5d6a96)],
            0, (0.26f, 0), (0.3f, 0.38f), (0.34f, 0.42f), (0.3f, 0.56f));
    }

    void StarChart(Place place)
    {
        var m = place.Add("star chart", 7, clickable: true);
        // Narrow strips, so that the cloth follows the wall.
        for (int i = 0; i < 8; i++) m.Block(Wall, 0.735f + i * 0.01625f, 0.34f, 0.735f + (i + 1) * 0.01625f, 0.74f, 0.15f, Palette.Hex(0x34457c), 0.04f);
        // Eight strips of 0.01625 end at u 0.865, and the rods reach 0.007 past the cloth at
        // either side.
        foreach (float v in (float[])[0.34f, 0.74f]) m.Timber(Wall, 0.728f, v, 0.872f, v, 0.09f, Palette.Bronze * 1.4f, 0.15f);
        m.Chain(new(2.75f, 4.6f, -0.9f), 8); m.Lantern(place, new(2.75f, 3.75f, -0.9f), 1.1f, 5.5f);
        // Three rows of eight, each star nudged at random. ToArray fixes the positions: a lazy
        // sequence would draw new random numbers at each reading, and lines and stars would no
        // longer meet.
        var stars = Enumerable.Range(0, 24)
            .Select(i => new Vector2(0.747f + i % 8 * 0.0146f + m.Between(-0.005f, 0.005f),
            0.42f + i / 8 * 0.12f + m.Between(-0.05f, 0.05f))).ToArray();
        for (int i = 0; i < stars.Length; i++)
        {
            // w is half a star's width as a fraction of the way round; h is rescaled by the wall's
            // proportions so that the diamond is as high as it is wide.
            float w = m.Between(0.02f, 0.05f) / Wall.Bottom, h = w * Wall.Bottom / Wall.Height; var s = stars[i];
            m.Quad(Wall.At(s.X, s.Y - h, 0.16f), Wall.At(s.X + w, s.Y, 0.16f), Wall.At(s.X, s.Y + h, 0.16f),
                Wall.At(s.X - w, s.Y, 0.16f), Palette.Cream * 1.2f, Palette.Amber * 1.2f);
            // Links a star to the one before it: in each row 0 to 3 form one chain, 4 to 6
            // another, and 7 stands alone. Column 0 is left out, so i - 1 stays in range and no
            // line jumps between rows.
            if (i % 8 is 1 or 2 or 3 or 5 or 6) m.Timber(Wall, stars[i - 1].X, stars[i - 1].Y, s.X, s.Y, 0.012f, Palette.Cream * 0.7f, 0.155f);
        }
    }

    void ArmChair(Model m, Vector3 cloth)
    {
        m.Box(new(0, 0.32f, 0), new(0.9f, 0.32f, 0.8f), cloth * 0.9f, 0.01f); m.Box(new(0, 0.54f, 0.05f), new(0.78f, 0.16f, 0.74f), cloth * 1.35f, 0.015f, 0.94f);
        // The back gets its own frame so that it can lean while seat and arms stay level.
        using (m.At(0, 0.45f, -0.38f, 0, 1, 0, -9))
        {
            m.Box(new(0, 0.45f, 0), new(0.92f, 1.05f, 0.2f), cloth, 0.015f, 0.86f);
            m.Box(new(0, 0.48f, 0.1f), new(0.66f, 0.78f, 0.08f), cloth * 1.4f, 0.01f, 0.9f);
        }
        foreach (int s in (int[])[-1, 1])
        {
            m.Box(new(s * 0.47f, 0.55f, 0), new(0.17f, 0.46f, 0.8f), cloth * 1.1f, 0.01f);
            m.Box(new(s * 0.47f, 0.82f, 0.02f), new(0.22f, 0.09f, 0.86f), Palette.Timber * 1.9f, 0.005f);
        }
        foreach (int x in (int[])[-1, 1]) foreach (int z in (int[])[-1, 1]) m.Beam(new(x * 0.4f, 0, z * 0.32f),
            new(x * 0.4f, 0.2f, z * 0.32f), 0.08f, 0.08f, Palette.Timber * 1.5f, 0);
    }

    /// <summary>A spyglass at the window and a globe that has been corrected by hand.</summary>
    void Observatory(Place place)
    {
        var m = place.Add("spyglass", 6, clickable: true);
        using (m.At(-3.35f, 0, -0.2f, -52))
        {
            for (int i = 0; i < 3; i++)
            {
                float a = MathF.Tau * i / 3;
                m.Beam(new(MathF.Sin(a) * 0.5f, 0, MathF.Cos(a) * 0.5f), new(0, 1.35f, 0), 0.07f, 0.07f, Palette.Timber * 1.7f, 0);
            }
            // The tube is built upright from -0.8 to 0.82, so this frame tips it about its middle,
            // just above the tripod's tip.
            using (m.At(0, 1.5f, 0, 0, 1, 0, -64))
                m.Turned(new(0, -0.8f, 0), 12, [Palette.Bronze, Palette.Bronze * 1.5f, Palette.Wood[3], Palette.Wood[3],
                    Palette.Bronze * 1.5f, Palette.Bronze * 1.4f, Palette.Bronze * 1.6f, Palette.WindowDark], 0, (0.06f, 0),
                    (0.08f, 0.1f), (0.09f, 0.14f), (0.1f, 0.7f), (0.13f, 0.74f), (0.14f, 1.5f), (0.17f, 1.54f), (0.15f, 1.62f));
        }
        using (m.At(-2.7f, 0, 2.3f, 30))
        {
            m.Turned(default, 10, Palette.Timber * 1.5f, (0.34f, 0), (0.1f, 0.08f), (0.07f, 0.6f));
            m.Lump(new(0, 1.02f, 0), new(0.4f), Palette.Teal * 0.9f, 0, 2, true, Palette.Teal * 1.3f);
            // The lands lie 0.38 to 0.40 from the globe's centre at y 1.02, so they stand partly
            // out of its surface at 0.4; move them with the globe.
            foreach (var (x, y, z) in ((float, float, float)[])[(0.2f, 1.2f, 0.28f), (-0.22f, 1.02f, 0.32f),
                (0.05f, 0.8f, 0.33f), (0.36f, 0.98f, 0.1f)]) m.Lump(new(x, y, z), new(0.12f, 0.09f, 0.07f), Palette.Amber, 0.3f, 1);
            using (m.At(0, 1.02f, 0, 0, 1, 0, 90)) Ring(m, default, 0.47f, 20);
        }
    }
}
