/*
 * Builds a moonlit hall with pillars, windows, a throne, a laid table and suits of armour. Build
 * sets the light, floor and eye, then passes the Place to Walls, Throne, Table and Guard, which
 * add their models and some lamps to it, and finally adds one more lamp and two named figures.
 * Hall holds the measurements that walls, beams and window openings share. Moon gives both the
 * direction of the light and the slant of the haze, and Windows lines up the openings with their
 * bars, haze and lamps. Table calls Chair and Cobwebs while its own m.At is in force, so they work
 * in table coordinates.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Castle Back-Soon: the table has been laid for three hundred years, and somebody keeps one candle burning.</summary>
public static class CastleHallScene
{
    static readonly Room Hall = new(-6.8f, 6.8f, -9.2f, 9.2f, 7.6f);
    /// <summary>
    /// Points from the hall towards the light, so beams travel along -Moon, in through the left
    /// wall and down. Unit length lets Walls use its multipliers as plain distances.
    /// </summary>
    static readonly Vector3 Moon = Vector3.Normalize(new(-0.78f, 0.62f, -0.06f));

    public static Place Build()
    {
        var place = new Place
        {
            Day = Daylight.Indoors with { Sun = Moon, SunColour = new Vector3(0.5f, 0.68f, 1.0f) * 3.6f,
                Zenith = new Vector3(0.2f, 0.3f, 0.7f) * 1.4f, Horizon = new Vector3(0.25f, 0.36f, 0.75f) * 1.2f,
                Ambient = 0.02f, Glow = 0.6f, Fog = Palette.Hex(0x1c2438) },
            Ground = Hall.Floor(Floor),
            Eye = new Eye(new(-0.9f, 3.1f, 8.4f), new(0.15f, 2.35f, -2), 47),
        };
        Walls(place);
        Throne(place);
        Table(place);
        Guard(place);
        place.Lamps.Add(new Lamp(new(0, 5.5f, 8), new Vector3(0.5f, 0.62f, 0.95f) * 4.5f, 22, true, 0));
        place.Stand("candlewick", -1.3f, 3.2f, 15, 1.2f);
        place.Stand("dill", -3.1f, 1.6f, 25, 1.2f);
        return place;
    }

    static Soil Floor(float x, float z)
    {
        // Black and white squares under the dust of three centuries; one pair of feet has kept a path clean.
        int a = (int)MathF.Floor(x / 1.05f + 0.5f), b = (int)MathF.Floor(z / 1.05f);
        float fx = x / 1.05f + 0.5f - a, fz = z / 1.05f - b, joint = MathF.Min(MathF.Min(fx, 1 - fx), MathF.Min(fz, 1 - fz));
        // The bit test also works for negative sums, where a remainder could be -1: at x = 0, z =
        // -0.5, a is 0 and b is -1, and -1 & 1 gives 1, a pale square.
        var c = ((a + b) & 1) == 0 ? Palette.Hex(0x4a4d5c) : Palette.Hex(0xa8a49a);
        c *= 0.72f + 0.3f * Noise.Cloudy(x * 1.4f, z * 1.4f, 4, 11);
        // The clean path winds about x = 3.1, between the table and the armour. Within 0.5 of its
        // middle only the noise can bring dust; by 2.2 away a full 0.25 is added, so far less
        // noise is enough.
        float dust = Noise.Step(0.3f, 0.75f, Noise.Cloudy(x * 0.5f, z * 0.5f, 4, 13) + 0.25f * Noise.Step(0.5f, 2.2f, MathF.Abs(x - 3.1f - 0.3f * MathF.Sin(z))));
        c = Vector3.Lerp(c, Palette.Hex(0x8d8a88), dust * 0.45f);
        // Here joint is the distance to the nearest edge as a fraction of a square, from 0 to 0.5,
        // so the lines darken to 0.4 of the colour at the very edge.
        return new(Vector3.Lerp(c * 0.4f, c, Noise.Step(0.01f, 0.035f, joint)));
    }

    static readonly float[] Windows = [-6.4f, -2.2f, 2.0f];

    static bool IsWindow(float u, float v)
    {
        // Turns wall fractions into room coordinates, with u running from front to back and v from
        // the floor up. This must agree with the direction of Hall.LeftWall, or the openings would
        // part from the bars and haze, which use z directly.
        float z = Hall.Front + (Hall.Back - Hall.Front) * u, y = v * Hall.High;
        // The top is a pointed arch: 4.9 at the sides, 4.9 + 1.1 = 6.0 in the middle, and 5.45
        // halfway between. The sill is at 2.0.
        return Windows.Any(w => MathF.Abs(z - w) < 0.85f && y > 2.0f && y < 4.9f + 1.1f * (1 - MathF.Abs(z - w) / 0.85f));
    }

    static void Walls(Place place)
    {
        var m = place.Add("walls", 2);
        m.Stones(Hall.BackWall, 0.95f, 0.52f, Palette.PaleStone, Palette.Joint * 0.8f, 0.06f);
        m.Stones(Hall.LeftWall, 0.8f, 0.5f, Palette.PaleStone, Palette.Joint * 0.8f, 0.06f, IsWindow);
        m.Stones(Hall.RightWall, 0.95f, 0.52f, Palette.PaleStone, Palette.Joint * 0.8f, 0.06f);
        m.Plain(Hall.FrontWall, Palette.Timber, 1.5f);
        m.Boards(Hall.Ceiling, 0.6f, Palette.Wood);
        for (int i = 0; i < 5; i++)
        {
            float z = -8.4f + i * 4.2f;
            m.Beam(new(Hall.Left, Hall.High - 0.3f, z), new(Hall.Right, Hall.High - 0.3f, z), 0.4f, 0.5f, Palette.Timber * 1.6f, 0.03f);
            foreach (int s in (int[])[-1, 1])
            {
                // Six drums of 0.9 stacked from 0.5 end at 5.9, exactly between the base block,
                // which tops out at 0.5, and the capital, which starts at 5.9. A change to any of
                // these heights needs the others changed too.
                for (int k = 0; k < 6; k++) m.Turned(new(s * 6.3f, 0.5f + k * 0.9f, z), 10,
                    [m.Pick(Palette.PaleStone) * 0.85f, m.Pick(Palette.PaleStone), m.Pick(Palette.PaleStone) * 0.85f],
                    0.01f, (0.42f, 0), (0.44f, 0.06f), (0.42f, 0.9f));
                m.Box(new(s * 6.3f, 0.25f, z), new(1.2f, 0.5f, 1.2f), Palette.PaleStone[1], 0.03f);
                m.Box(new(s * 6.3f, 6.1f, z), new(1.15f, 0.4f, 1.15f), Palette.PaleStone[2], 0.02f, 1.15f);
                m.Beam(new(s * 6.2f, 6.2f, z), new(s * 4.2f, 7.2f, z), 0.3f, 0.3f, Palette.Timber * 1.6f, 0.02f);
            }
        }
        foreach (float w in Windows)
        {
            foreach (float y in (float[])[2.0f, 3.0f, 4.0f, 4.9f]) m.Beam(new(Hall.Left, y, w - 0.9f),
                new(Hall.Left, y, w + 0.9f), 0.12f, y < 2.5f ? 0.2f : 0.05f, y < 2.5f ? Palette.PaleStone[0] : Palette.Iron * 1.4f, 0);
            m.Beam(new(Hall.Left, 2.0f, w), new(Hall.Left, 5.9f, w), 0.07f, 0.05f, Palette.Iron * 1.4f, 0);
            // Thirty overlapping puffs form one beam: the last lies 29 * 0.24 = 6.96 along, which
            // is about floor level. The float divisor matters, since whole-number division would
            // give 0 throughout and no fading; 36 rather than 30 keeps the last puff faintly
            // visible.
            for (int i = 0; i < 30; i++) place.Haze.Add(new Haze(new Vector3(Hall.Left, 4.0f, w) - Moon * (i * 0.24f),
                1.9f, new Vector3(0.5f, 0.7f, 1.0f), 0.055f * (1 - i / 36f)));
            for (int i = 0; i < 26; i++) place.Haze.Add(new Haze(new Vector3(Hall.Left, 4.0f, w) - Moon * m.Between(0.3f, 7) + m.Jitter(0.7f),
                0.04f, new Vector3(0.8f, 0.9f, 1.0f), m.Between(0.2f, 0.8f)));
            place.Lamps.Add(new Lamp(new(Hall.Left + 0.8f, 3.8f, w), new Vector3(0.4f, 0.58f, 1.0f) * 1.7f, 9, true, 0));
        }
        // The backdrop hangs 1.0 outside the left wall and runs 2 past the back end, because the
        // eye looks through the windows at a slant: its line past the far edge of the last window
        // meets the backdrop near z = -9.9, beyond the wall's end at -9.2.
        Outside.Bands(place, (u, v) => new(Hall.Left - 1.0f, 1 + 6 * v, Hall.Front - (Hall.Front - Hall.Back + 2) * u),
            Palette.Hex(0x5a78b8), Palette.Hex(0x7a9ad8), Palette.Hex(0x4a62a8));
    }

    /// <summary>Empty, dusted weekly. The crown was only ever borrowed.</summary>
    static void Throne(Place place)
    {
        var m = place.Add("throne", 3, clickable: true);
        using var _ = m.At(0, 0, -7.3f);
        // Each step overlaps the one below by 0.02, with tops at 0.28, 0.54 and 0.80. Shrinking
        // and moving back together leaves the rear edges nearly level and puts the treads in
        // front, at 2.0, 1.35 and 0.7.
        for (int i = 0; i < 3; i++) m.Box(new(0, 0.14f + i * 0.26f, 0.3f - i * 0.3f), new(6.2f - i * 0.9f, 0.28f, 3.4f - i * 0.7f), Palette.PaleStone[i], 0.02f);
        m.Box(new(0, 0.82f, 0.3f), new(1.5f, 0.02f, 2.6f), Palette.Crimson, 0);
        using (m.At(0, 0.78f, -0.5f, 0, 1.25f))
        {
            m.Box(new(0, 0.35f, 0), new(1.25f, 0.5f, 1.0f), Palette.Bronze * 0.9f, 0.01f);
            m.Box(new(0, 0.66f, 0.04f), new(1.0f, 0.16f, 0.86f), Palette.Crimson * 1.3f, 0.01f, 0.95f);
            m.Box(new(0, 1.5f, -0.42f), new(1.3f, 1.9f, 0.16f), Palette.Bronze, 0.01f, 0.86f);
            m.Box(new(0, 1.45f, -0.32f), new(0.95f, 1.5f, 0.08f), Palette.Crimson * 1.3f, 0.008f, 0.88f);
            foreach (int s in (int[])[-1, 1])
            {
                m.Box(new(s * 0.6f, 0.95f, 0.05f), new(0.16f, 0.12f, 0.95f), Palette.Bronze * 1.3f, 0.005f);
                m.Beam(new(s * 0.6f, 0.4f, 0.45f), new(s * 0.6f, 0.95f, 0.45f), 0.12f, 0.12f, Palette.Bronze * 1.2f, 0);
                m.Lump(new(s * 0.58f, 2.52f, -0.42f), new(0.13f), Palette.Amber * 1.3f, 0, 1);
            }
            foreach (var (x, h) in ((float, float)[])[(-0.3f, 0.25f), (0, 0.45f), (0.3f, 0.25f)]) m.Turned(new(x, 2.42f, -0.42f),
                5, Palette.Amber * 1.2f, (0.1f, 0), (0.07f, h * 0.6f), (0.01f, h));
        }
        // The note. It used to hang on the outer door, where it got wet.
        using (m.At(0.12f, 2.85f, -0.78f, 0, 1, -5))
        {
            m.Box(default, new(0.5f, 0.36f, 0.015f), Palette.Cream * 1.15f, 0.003f);
            for (int i = 0; i < 2; i++) m.Box(new(-0.02f, 0.06f - i * 0.12f, 0.012f),
                new(0.34f - i * 0.08f, 0.035f, 0.004f), Palette.Timber * 0.8f, 0);
        }
        foreach (int s in (int[])[-1, 1])
        {
            m.Beam(new(s * 2.3f, 0.3f, -1.2f), new(s * 2.3f, 6.2f, -1.2f), 0.13f, 0.13f, Palette.Bronze, 0);
            using (m.At(s * 2.3f, 6.0f, -1.05f)) m.Banner(default, 1.5f, 3.9f, Palette.Hex(0x3a4a86), Palette.Amber * 1.2f);
        }
        place.Light(m, new(0, 3.6f, 1.8f), new Vector3(0.55f, 0.68f, 1.0f) * 1.5f, 7, true, 0);
    }

    static void Table(Place place)
    {
        var m = place.Add("laid table", 4, clickable: true);
        using var _ = m.At(0.9f, 0, 0.6f, 3);
        m.Box(new(0, 1.0f, 0), new(2.1f, 0.13f, 7.4f), Palette.Wood[0], 0.01f);
        m.Box(new(0, 1.075f, 0), new(1.2f, 0.03f, 7.5f), Palette.Cream * 0.85f, 0.004f);
        m.Box(new(0, 0.86f, 3.74f), new(1.2f, 0.42f, 0.02f), Palette.Cream * 0.75f, 0.004f);
        foreach (int s in (int[])[-1, 1]) foreach (float z in (float[])[-3.2f, 0, 3.2f]) m.Beam(new(s * 0.8f, 0, z),
            new(s * 0.8f, 0.95f, z), 0.18f, 0.18f, Palette.Timber * 1.6f, 0.01f);
        for (int i = 0; i < 5; i++)
            foreach (int s in (int[])[-1, 1])
            {
                float z = 2.9f - i * 1.45f;
                m.Turned(new(s * 0.68f, 1.07f, z), 12, [Palette.Steel * 0.7f, Palette.Steel * 1.05f, Palette.Steel * 0.8f], 0, (0.2f, 0),
                    (0.27f, 0.04f), (0.2f, 0.03f));
                // The last pair turns back inwards and slightly down, and its dark colour makes
                // the cup look hollow. The foot is at 1.09, the top of the cloth, while the plates
                // start at 1.07, nearer the bare wood.
                m.Turned(new(s * 0.36f, 1.09f, z - 0.3f), 9,
                    [Palette.Bronze, Palette.Bronze * 1.3f, Palette.Bronze * 1.5f, Palette.Bronze * 0.4f],
                    0, (0.07f, 0), (0.025f, 0.08f), (0.09f, 0.28f), (0.07f, 0.27f));
                Chair(m, s * 1.55f, z, s > 0 ? -90 : 90);
            }
        // The roast has become a matter of opinion.
        m.Turned(new(0, 1.1f, -0.7f), 14, [Palette.Steel * 0.8f, Palette.Steel * 1.1f, Palette.Steel * 0.8f], 0, (0.4f, 0),
            (0.52f, 0.06f), (0.42f, 0.05f));
        m.Lump(new(0, 1.28f, -0.7f), new(0.36f, 0.2f, 0.26f), Palette.Hex(0x7a6a4a), 0.14f, 1);
        foreach (float z in (float[])[1.0f, -2.5f]) for (int k = -1; k < 2; k++)
        {
            // The middle arm, k = 0, carries the wide foot and stands taller. Its top is 1.09 +
            // 0.46 = 1.55 and the candle below starts at 1.54, so it sits in the holder; the side
            // arms match in the same way at 1.47 and 1.46.
            m.Turned(new(k * 0.2f, 1.09f, z), 8,
                Palette.Bronze * 1.2f, (k == 0 ? 0.14f : 0.03f, 0), (0.025f, 0.05f), (0.025f, k == 0 ? 0.42f : 0.34f), (0.05f, k == 0 ? 0.46f : 0.38f));
            m.Turned(new(k * 0.2f, k == 0 ? 1.54f : 1.46f, z), 6, Palette.Cream, (0.035f, 0), (0.03f, 0.12f + 0.05f * k));
        }
        // Unlike the plain candles above, this one is given the Place as well as a position.
        m.Candle(place, new(0, 1.09f, 2.5f), 0.34f, 3.4f, 8.5f);
        Cobwebs(m);
    }

    static void Chair(Model m, float x, float z, float turn)
    {
        // Released on return, so the caller carries on in table coordinates.
        using var _ = m.At(x, 0, z, turn);
        m.Box(new(0, 0.58f, 0), new(0.72f, 0.1f, 0.66f), Palette.Hex(0x3a4a86) * 1.1f, 0.005f);
        m.Box(new(0, 1.15f, -0.32f), new(0.7f, 1.1f, 0.09f), Palette.Wood[1], 0.005f, 0.9f);
        foreach (int a in (int[])[-1, 1]) foreach (int b in (int[])[-1, 1]) m.Beam(new(a * 0.3f, 0, b * 0.28f),
            new(a * 0.3f, 0.55f, b * 0.28f), 0.08f, 0.08f, Palette.Timber * 1.6f, 0);
    }

    static void Cobwebs(Model m)
    {
        for (int i = 0; i < 7; i++)
        {
            Vector3 a = new(-0.2f, 1.5f, 1.0f), b = new(-0.95f + i * 0.06f, 1.12f, 0.3f + i * 0.22f);
            m.Beam(a, b, 0.006f, 0.006f, Palette.Cream * 0.6f, 0);
            // Ties this thread to the one before at 0.6 of their length, which makes the web's
            // cross strands. The previous end is worked out again with i - 1, so it must keep the
            // same formula as b; thread 0 has no neighbour to tie to.
            if (i > 0) m.Beam(Vector3.Lerp(a, b, 0.6f),
                Vector3.Lerp(a, new(-0.95f + (i - 1) * 0.06f, 1.12f, 0.3f + (i - 1) * 0.22f), 0.6f), 0.005f, 0.005f, Palette.Cream * 0.6f, 0);
        }
    }

    /// <summary>Armour along the walls. Nobody has ever checked whether it is empty.</summary>
    static void Guard(Place place)
    {
        var m = place.Add("guard", 5, clickable: true);
        // These z values are within 0.1 of the pillars at -4.2, 0 and 4.2 in Walls, so each suit
        // stands in front of one.
        foreach (float z in (float[])[-4.3f, -0.1f, 4.1f]) using (m.At(5.0f, 0, z, -78, 1.28f))
        {
            m.Box(new(0, 0.06f, 0), new(0.8f, 0.14f, 0.8f), Palette.PaleStone[1], 0.01f);
            using (m.At(0, 0.12f, 0)) m.ArmourStand(Palette.Hex(0x3a4a86));
            m.Beam(new(0.5f, 0, 0.2f), new(0.5f, 2.6f, 0.2f), 0.05f, 0.05f, Palette.Wood[1], 0);
            m.Turned(new(0.5f, 2.55f, 0.2f), 4, Palette.Steel, (0.07f, 0), (0.09f, 0.08f), (0.005f, 0.42f));
        }
        place.Lamps.Add(new Lamp(new(2.9f, 2.8f, 2.2f), new Vector3(1, 0.66f, 0.34f) * 0.9f, 5, true, 0));
    }
}
