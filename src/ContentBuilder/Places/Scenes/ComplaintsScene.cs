/*
 * Builds a night scene around a stone wall with an arched opening, behind which a large figure
 * sits in a furnished room. Build makes the ground and the place, then hands the place to one
 * helper after another, and each adds a model of its own and fills it. Most depths are measured
 * from WallZ, with the viewer on the side of greater z. The helpers share no measurements for the
 * opening: the hole, the arch stones, the sill and the things lying on it fit together only
 * because their coordinates agree.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Complaints Window at night: one candle, one pen, and somebody large who is listening.</summary>
public static class ComplaintsScene
{
    /// <summary>
    /// Smaller z is inside the room, greater z is the street. The rope posts, the step and the
    /// basket have fixed z values and stay behind if this moves.
    /// </summary>
    const float WallZ = -1.6f;

    static readonly Daylight Night = Daylight.Dusk with
    {
        Sun = Vector3.Normalize(new(-0.55f, 0.62f, 0.5f)), SunColour = new Vector3(0.42f, 0.55f, 1.0f) * 0.62f,
        Zenith = new Vector3(0.14f, 0.2f, 0.5f) * 0.5f, Horizon = new Vector3(0.3f, 0.28f, 0.55f) * 0.42f,
        Fog = Palette.Hex(0x4a4668), Ambient = 0.3f, LampBounce = true, Glow = 0.7f, FogStart = 18, FogEnd = 90,
    };

    static Soil Paint(float x, float z)
    {
        var c = Soils.Cobbles(x, z, 0.5f);
        // Moss along the wall; a bare patch where everybody has stood.
        float moss = Noise.Cloudy(x * 0.9f, z * 0.9f, 4, 15) + 0.35f * Noise.Step(1.6f, 0,
            z - WallZ) - 0.5f * Noise.Step(2.2f, 0.8f, Vector2.Distance(new(x, z), new(0, 0.3f)));
        // The moss score becomes colour in the narrow band from 0.62 to 0.68, which gives the
        // patches a firm edge. Above that the grass still covers only 90 percent, so the cobbles
        // show through.
        return new(Vector3.Lerp(c, Palette.GrassDeep * 0.8f, Noise.Step(0.62f, 0.68f, moss) * 0.9f));
    }

    public static Place Build()
    {
        // Height is zero everywhere, so the helpers can stand things at y 0 without asking the
        // ground. The ground runs to z 8, past the eye at z 6.2.
        var ground = new Ground { From = new(-12, -22), To = new(12, 8), Height = (_, _) => 0, Paint = Paint, Cell = 0.6f, PaintSize = 2560, LightSize = 640 };
        var place = new Place { Day = Night, Ground = ground, Sky = new SkyPainter(Night, 3), Eye = new Eye(new(0.5f, 2.15f, 6.2f), new(0.05f, 2.05f, -1), 45) };
        Wall(place);
        Window(place);
        Listener(place);
        Desk(place);
        Queue(place);
        Growth(place, ground);
        return place;
    }

    /// <summary>
    /// True inside the hole, in scene coordinates. The top is a flattened arc: 3.5 high at x 0, but
    /// only about 2.8 at the sides. The divisor 1.57 is just above 1.25 squared (1.5625), so the
    /// root stays real up to the edge; widen the hole and the divisor must grow too.
    /// </summary>
    static bool IsOpen(float x, float y) => MathF.Abs(x) < 1.25f && y > 1.38f && y < 2.75f + 0.75f * MathF.Sqrt(MathF.Max(0, 1 - x * x / 1.57f));

    static void Wall(Place place)
    {
        var m = place.Add("wall", 2);
        // The lambda turns fractions of the wall into scene coordinates and has to repeat the
        // wall's start, width and height. For example, u 0.5 and v 0.5 give x 0 and y 2.5, which
        // is open, while u 0.6 gives x 1.8, which is stone.
        m.Stones(Surface.Wall(new(-9, 0, WallZ), new(18, 0, 0), 5.0f), 0.62f, 0.36f, Palette.Stone, Palette.Joint * 0.8f, 0.08f, (u, v) => IsOpen(-9 + 18 * u, v * 5));
        m.Box(new(0, 5.08f, WallZ - 0.3f), new(18, 0.2f, 1.0f), Palette.PaleStone[1], 0.02f);
        for (int i = 0; i < 14; i++) m.Box(new(-8.4f + i * 1.3f, 5.5f, WallZ - 0.1f), new(0.75f, 0.75f, 0.45f), m.Pick(Palette.Stone), 0.03f);
        // Each block is narrower and shallower than the one below, from 0.95 by 0.9 at the foot to
        // 0.77 by 0.48 at the top. The papers in Queue hang on the right-hand pier and depend on
        // this taper.
        foreach (float x in (float[])[-3.9f, 3.9f])
            for (int i = 0; i < 7; i++) m.Box(new(x, 0.35f + i * 0.62f, WallZ + 0.2f), new(0.95f - i * 0.03f, 0.6f, 0.9f - i * 0.07f), m.Pick(Palette.PaleStone), 0.03f);
        // Arch stones and a deep sill.
        for (int i = 0; i < 11; i++)
        {
            // The half step centres the stones, so the sixth (i is 5) lands exactly at 90 degrees
            // and can be the larger keystone.
            float a = MathF.PI * (i + 0.5f) / 11;
            // The placement ends with each pass of the loop, so the stones do not inherit one
            // another's tilt. The arch is wider than it is high, 1.45 against 0.98, and the factor
            // 1.3 leans the stones to suit; the keystone comes out at a tilt of 0.
            using var _ = m.At(MathF.Cos(a) * 1.45f, 2.72f + MathF.Sin(a) * 0.98f, WallZ + 0.05f,
                0, 1, MathF.Atan2(MathF.Sin(a) * 1.3f, MathF.Cos(a)) * 180 / MathF.PI - 90);
            m.Box(default, new(0.42f, i == 5 ? 0.62f : 0.46f, i == 5 ? 0.55f : 0.42f), m.Pick(Palette.PaleStone), 0.02f, 1.1f);
        }
        foreach (int s in (int[])[-1, 1]) for (int i = 0; i < 3; i++) m.Box(new(s * 1.46f, 1.62f + i * 0.42f, WallZ + 0.05f),
            new(0.42f + i % 2 * 0.12f, 0.4f, 0.42f), m.Pick(Palette.PaleStone), 0.02f);
        // A small roof keeps the rain off the complaints, though not off those who bring them.
        using (m.At(0, 0, WallZ + 0.05f)) m.Shingles(Surface.RoofSide(4.4f, 1.25f, 3.95f, 4.75f, 0.2f, 0.06f), 0.34f, 0.3f, Palette.TealRoof, 0.06f, true);
        foreach (float x in (float[])[-1.95f, 1.95f])
        {
            m.Beam(new(x, 3.3f, WallZ), new(x, 4.0f, WallZ + 1.0f), 0.13f, 0.13f, Palette.Timber * 1.5f);
            m.Beam(new(x, 4.05f, WallZ), new(x, 4.0f, WallZ + 1.2f), 0.14f, 0.14f, Palette.Timber * 1.5f);
        }
    }

    static void Window(Place place)
    {
        var m = place.Add("complaints window", 3, clickable: true);
        // The room behind: dark wood, shelves of paper nobody has asked for again.
        foreach (var wall in (Surface[])[Surface.Wall(new(-2.4f, 0.8f, WallZ - 2.8f), new(4.8f, 0, 0), 3.4f)])
        {
            m.Boards(wall, 0.4f, Palette.Wood);
            m.Shelves(wall, 0.02f, 0.1f, 0.98f, 0.95f, 4, 0.34f, Palette.Wood[1], Stores.Books);
        }
        // A wall drawn towards greater x faces the viewer. By the same rule the left side must run
        // backwards and the right side forwards for both to face into the room.
        foreach (int s in (int[])[-1, 1]) m.Boards(s < 0 ? Surface.Wall(new(-2.2f, 0.8f, WallZ), new(0, 0, -2.8f),
            3.4f) : Surface.Wall(new(2.2f, 0.8f, WallZ - 2.8f), new(0, 0, 2.8f), 3.4f), 0.4f, Palette.Wood);
        m.Box(new(0, 4.15f, WallZ - 1.4f), new(4.6f, 0.1f, 2.9f), Palette.Wood[3], 0.01f);
        m.Box(new(0, 0.75f, WallZ - 1.4f), new(4.6f, 0.1f, 2.9f), Palette.Wood[3], 0.01f);
        // The top of this sill is at 1.3 + 0.085 = 1.385, just above the lower edge of the hole at
        // 1.38. Desk puts its things at 1.39, so the three heights must change together.
        m.Box(new(0, 1.3f, WallZ + 0.15f), new(3.2f, 0.17f, 1.0f), Palette.Wood[2] * 1.15f, 0.015f);
        foreach (float x in (float[])[-1.2f, 1.2f]) m.Beam(new(x, 0.75f, WallZ + 0.05f), new(x, 1.25f, WallZ + 0.5f), 0.15f, 0.15f, Palette.Timber * 1.5f);
        // Two wings, folded back against the wall. The heart was cut in by an optimist.
        foreach (int s in (int[])[-1, 1])
            using (m.At(s * 2.28f, 2.15f, WallZ + 0.28f, s * -14))
            {
                for (int i = 0; i < 4; i++) m.Box(new(-0.45f + i * 0.3f, 0, 0), new(0.28f, 1.6f, 0.07f), Palette.Teal * m.Uneven(0.12f), 0.008f);
                foreach (float y in (float[])[-0.55f, 0.55f]) m.Box(new(0, y, 0.05f), new(1.2f, 0.13f, 0.05f), Palette.Teal * 0.65f, 0.005f);
                using (m.At(0, 0.08f, 0.045f)) foreach (int k in (int[])[-1, 1])
                {
                    // The corners are listed in a different order for each half, so that both run
                    // anticlockwise and face the viewer. Plain mirroring would turn one half away.
                    m.Triangle(new(0, -0.17f, 0),
                        new(k > 0 ? 0.17f : 0, k > 0 ? 0.08f : 0.08f, 0), new(k > 0 ? 0 : -0.17f, 0.08f, 0), Palette.Iron * 0.3f, Palette.Iron * 0.3f,
                        Palette.Iron * 0.3f);
                    m.Lump(new(k * 0.085f, 0.085f, -0.01f), new(0.088f, 0.07f, 0.015f), Palette.Iron * 0.3f, 0, 1);
                }
            }
    }

    /// <summary>Spectacles, patience and two very large hands. The rest is left to the dark.</summary>
    static void Listener(Place place)
    {
        var m = place.Add("listener", 4, clickable: true);
        Vector3 skin = Palette.Hex(0x6f8a62), dark = skin * 0.75f;
        // Everything up to the end of this block is relative to the head, which sits 1.05 behind
        // the wall and is drawn 1.06 times as large. The hands come after it, in scene
        // coordinates, because they must meet the sill.
        using (m.At(0.12f, 2.32f, WallZ - 1.05f, 0, 1.06f))
        {
            m.Lump(new(0, 0, 0), new(0.7f, 0.62f, 0.6f), skin, 0.02f, 2, true, skin * 1.15f);
            m.Lump(new(0, -0.34f, 0.12f), new(0.74f, 0.36f, 0.55f), skin * 0.95f, 0.02f, 2, true);
            m.Lump(new(0, -1.15f, -0.1f), new(1.35f, 0.72f, 0.7f), Palette.Hex(0x5a3f4a), 0.03f, 2, true);
            m.Box(new(0, -0.62f, 0.58f), new(0.34f, 0.2f, 0.08f), Palette.Crimson * 1.3f, 0.01f, 0.5f);
            m.Lump(new(0, -0.08f, 0.62f), new(0.2f, 0.16f, 0.17f), skin * 1.12f, 0.02f, 2, true);
            foreach (int s in (int[])[-1, 1])
            {
                m.Lump(new(s * 0.78f, 0.05f, -0.05f), new(0.2f, 0.13f, 0.07f), skin, 0.02f, 1, true);
                // Fire stays set on the model until it is changed. It is cleared right after the
                // eyeball, or the pupils, brows and spectacles would carry it too.
                m.Fire = new Vector3(0.75f, 0.6f, 0.22f) * 0.5f;
                m.Lump(new(s * 0.27f, 0.12f, 0.5f), new(0.13f, 0.12f, 0.08f), Palette.Cream, 0, 2, true);
                m.Fire = default;
                // The small shift is not multiplied by the side, so both pupils move the same way
                // and the eyes do not cross.
                m.Lump(new(s * 0.27f - 0.01f, 0.1f, 0.575f), new(0.05f, 0.06f, 0.02f), Palette.Iron * 0.2f, 0, 1);
                m.Beam(new(s * 0.1f, 0.33f, 0.6f), new(s * 0.46f, 0.4f, 0.46f), 0.13f, 0.1f, dark * 0.7f, 0.01f);
                Spectacle(m, new(s * 0.27f, 0.1f, 0.62f), 0.2f);
                using (m.At(s * 0.3f, -0.42f, 0.6f)) m.Turned(default, 6, Palette.Cream, (0.05f, 0), (0.035f, 0.1f), (0.005f, 0.18f));
            }
            // The rings are centred at 0.27 with a radius of 0.2, so their inner edges lie at
            // 0.07. Reaching out to 0.08 lets the bridge overlap both.
            m.Beam(new(-0.08f, 0.12f, 0.63f), new(0.08f, 0.12f, 0.63f), 0.025f, 0.025f, Palette.Bronze * 1.6f, 0);
        }
        // Hands that could carry the window away, folded politely on the sill.
        foreach (var (x, turn) in ((float, float)[])[(-0.42f, 9), (0.84f, -9)])
            using (m.At(x, 1.4f, WallZ + 0.12f, turn))
            {
                m.Lump(new(0, 0.1f, 0), new(0.31f, 0.15f, 0.26f), skin, 0.02f, 2, true, skin * 1.15f);
                // Distance from the middle of the hand lowers and draws back the outer fingers.
                // The first one, at -1.5, ends up at x -0.2175, y 0.057 and z 0.225.
                for (int i = 0; i < 4; i++) m.Lump(new((i - 1.5f) * 0.145f, 0.075f - MathF.Abs(i - 1.5f) * 0.012f,
                    0.27f - MathF.Abs(i - 1.5f) * 0.03f), new(0.078f, 0.08f, 0.17f), skin * 1.05f, 0.02f, 2, true, skin * 1.22f);
            }
    }

    /// <summary>
    /// Draws a ring of radius r, upright and facing along z, from 14 straight pieces. Each begins
    /// where the last one ended, and the final angle is a full turn, which closes the ring.
    /// </summary>
    static void Spectacle(Model m, Vector3 at, float r)
    {
        for (int i = 0; i < 14; i++)
        {
            float a = MathF.Tau * i / 14, b = MathF.Tau * (i + 1) / 14;
            m.Beam(at + new Vector3(MathF.Cos(a), MathF.Sin(a), 0) * r, at + new Vector3(MathF.Cos(b), MathF.Sin(b), 0) * r, 0.028f, 0.028f, Palette.Bronze * 1.7f, 0);
        }
    }

    static void Desk(Place place)
    {
        var m = place.Add("pen and paper", 5, clickable: true);
        const float y = 1.39f, z = WallZ + 0.3f;
        m.Candle(place, new(-0.86f, y, z + 0.05f), 0.34f, 2.4f, 9);
        // This light is added to the place directly and has no visible source. It stands just
        // inside the room, in front of the listener's eyes, so that the face is lit from the
        // street side.
        place.Lamps.Add(new Lamp(new(-0.5f, 2.1f, WallZ - 0.25f), new Vector3(1, 0.56f, 0.22f) * 1.9f, 5, true, 0));
        using (m.At(0.1f, y + 0.01f, z + 0.08f, -6))
        {
            m.Box(default, new(0.5f, 0.02f, 0.62f), Palette.Cream * 1.1f, 0);
            // The sixth line of writing breaks off early. Its shift of -0.08 keeps the left
            // margin: both 0 - 0.18 and -0.08 - 0.1 give -0.18.
            for (int i = 0; i < 6; i++) m.Box(new(i == 5 ? -0.08f : 0, 0.012f, -0.22f + i * 0.08f),
                new(i == 5 ? 0.2f : 0.36f, 0.003f, 0.014f), Palette.Timber, 0);
        }
        // The pairs are radius and height from the bottom up, with one colour for each pair. The
        // last pair dips below the rim and takes the dark ink colour, so the pot looks filled.
        m.Turned(new(0.43f, y, z + 0.12f), 9, [Palette.Iron * 1.5f, Palette.Iron * 2, Palette.Iron, Palette.Hex(0x2a2f5a)],
            0, (0.08f, 0), (0.1f, 0.07f), (0.05f, 0.13f), (0.04f, 0.12f));
        m.Beam(new(0.43f, y + 0.1f, z + 0.12f), new(0.66f, y + 0.6f, z + 0.09f), 0.018f, 0.018f, Palette.Cream, 0);
        m.Quad(new(0.5f, y + 0.24f, z + 0.12f), new(0.64f, y + 0.3f, z + 0.12f),
            new(0.74f, y + 0.66f, z + 0.1f), new(0.6f, y + 0.55f, z + 0.1f), Palette.Cream, Palette.Crimson * 1.4f);
        // A bell, for those who feel not heard.
        m.Turned(new(1.32f, y, z + 0.12f), 12, [Palette.Bronze, Palette.Bronze * 1.3f, Palette.Bronze * 1.7f, Palette.Bronze * 1.5f, Palette.Cream],
            0, (0.16f, 0), (0.15f, 0.04f), (0.11f, 0.12f), (0.03f, 0.16f), (0.025f, 0.2f));
    }

    static void Queue(Place place)
    {
        var m = place.Add("queue", 6);
        // Posts are stored in pairs, near and far, first left and then right. The rope loop starts
        // at 0 and 2 and joins each to its successor, so the order matters and no rope crosses the
        // path.
        Vector3[] posts = [new(-1.75f, 0, 0.5f), new(-2.05f, 0, 2.6f), new(1.95f, 0, 0.5f), new(2.35f, 0, 2.5f)];
        foreach (var p in posts)
        {
            m.Turned(p, 10,
                [Palette.Bronze, Palette.Bronze * 1.2f, Palette.Bronze * 1.1f, Palette.Bronze * 1.5f, Palette.Bronze * 1.7f], 0, (0.24f, 0),
                (0.2f, 0.06f), (0.045f, 0.1f), (0.045f, 0.95f), (0.09f, 1.0f));
            m.Lump(p + new Vector3(0, 1.06f, 0), new(0.1f), Palette.Bronze * 1.8f, 0, 1);
        }
        foreach (int k in (int[])[0, 2])
            for (int i = 0; i < 9; i++)
            {
                // The sag is nothing at the posts and greatest halfway, where the rope hangs at
                // 0.93 - 1.3 * 0.25 = 0.605.
                Vector3 At(float t) => Vector3.Lerp(posts[k], posts[k + 1], t) + new Vector3(0, 0.93f - 1.3f * t * (1 - t), 0);
                m.Beam(At(i / 9f), At((i + 1) / 9f), 0.07f, 0.07f, Palette.Crimson * 1.5f, 0);
            }
        // A step for gnomes, and a basket for complaints about the window.
        m.Box(new(0.75f, 0.17f, 0.05f), new(0.95f, 0.32f, 0.5f), Palette.Wood[0], 0.015f);
        m.Box(new(0.75f, 0.42f, -0.25f), new(0.95f, 0.26f, 0.4f), Palette.Wood[2], 0.015f);
        m.Turned(new(-3.0f, 0, -0.2f), 12, [Palette.StrawRoof[1] * 0.8f, Palette.StrawRoof[0], Palette.StrawRoof[2], Palette.StrawRoof[3] * 0.5f],
            0.01f, (0.36f, 0), (0.44f, 0.4f), (0.48f, 0.75f), (0.42f, 0.6f));
        // The balls lie between 0.7 and 0.95, around the basket's rim at 0.75, so it looks
        // overfull.
        for (int i = 0; i < 15; i++) m.Lump(new(-3.0f + m.Between(-0.3f, 0.3f), 0.7f + m.Between(0, 0.25f), -0.2f + m.Between(-0.3f, 0.3f)),
            new(0.12f), Palette.Cream * m.Uneven(0.1f), 0.25f, 0);
        foreach (var (x, z) in ((float, float)[])[(-2.35f, 0.5f), (-3.6f, 0.7f), (-2.7f, 1.1f)]) m.Lump(new(x, 0.1f, z), new(0.11f), Palette.Cream, 0.25f, 0);
        // Papers on the wall: house rules, each with an objection pinned to it.
        for (int i = 0; i < 5; i++) using (m.At(3.68f + i % 2 * 0.43f - i / 4 * 0.2f, 2.75f - i / 2 * 0.52f, WallZ + 0.58f + i / 2 * 0.03f,
            0, 1, m.Between(-7, 7)))
        {
            // The sheets hang in two columns, with the fifth alone and a little to the left. Each
            // lower row stands 0.03 further out, because the front of the pier comes forward by
            // 0.035 with each block towards the ground.
            m.Box(default, new(0.36f, 0.44f, 0.012f), Palette.Cream * m.Uneven(0.1f), 0.004f);
            for (int k = 0; k < 4; k++) m.Box(new(0, 0.12f - k * 0.08f, 0.01f), new(0.24f, 0.016f, 0.003f), Palette.Timber, 0);
        }
    }

    static void Growth(Place place, Ground ground)
    {
        var m = place.Add("ivy", 7, twoSided: true);
        Vector3[] ivy = [Palette.Leaves[2] * 0.9f, Palette.Leaves[0], Palette.Needles[2] * 1.2f];
        for (int i = 0; i < 900; i++)
        {
            // One leaf in three goes to the right, the rest to the left. The power of 0.8 crowds
            // them upwards: a draw of 0.5 gives a height of about 3.0 instead of 2.6. The random
            // spread also widens with height, from 0.32 at the ground to 1.15 at the top.
            float y = 5.2f * MathF.Pow(m.Between(0, 1), 0.8f), side = i % 3 == 0 ? 1 : -1,
                x = side * (5.2f + (Noise.Value(y * 1.5f, side, 4) - 0.5f) * 1.8f
                + m.Between(-0.8f, 0.8f) * (0.4f + y * 0.2f)), s = m.Between(0.08f, 0.15f);
            m.Lift = 0.12f;
            // All three corners share this normal, which leans slightly upwards, so the ivy is
            // shaded as one soft mass and not as separate flakes.
            Vector3 at = new(x, y, WallZ + m.Between(0.12f, 0.26f)), n = new(0, 0.3f, 1); var c = m.Pick(ivy) * m.Between(0.75f, 1.3f);
            m.SoftTriangle(at + new Vector3(-s, s * 0.4f, 0), at + new Vector3(0, -s * 1.2f, 0.05f), at + new Vector3(s, s * 0.4f, 0), n, n, n, c, c * 1.2f, c);
        }
        for (int i = 0; i < 170; i++)
        {
            float x = m.Between(-7, 7), z = i % 2 == 0 ? WallZ + m.Between(0.15f, 0.7f) : m.Between(0, 5);
            // Even passes fill the foot of the wall and odd ones the open ground, each with its
            // own gap in the middle. A draw inside the gap is dropped and not repeated, so fewer
            // than 170 tufts are to be expected.
            if (MathF.Abs(x) > (i % 2 == 0 ? 1.9f : 3.2f)) m.Tuft(ground, x, z, m.Between(0.2f, 0.5f), null, Palette.GrassDeep * 0.9f);
        }
    }
}
