/*
 * Builds the inside of a large wooden storehouse lit by the sun through a door in its left wall.
 * Build makes the Place with its own daylight, then hands it to one method after another, and
 * these add models, lamps and haze to it. The Hall bounds, the ridge and the Sun direction are
 * shared: walls and beams are measured from them, and Door lays its shaft of dust along the same
 * Sun that lights the room. The door is cut in Walls through IsDoor and framed in Door, so the two
 * have to agree.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Hummock's Storehouse from inside. The sun comes through the great door and lies on everything that was ever left here.</summary>
public static class StoreroomScene
{
    /// <summary>
    /// Left, right, back, front and height, so 12.4 wide and 13.2 deep. Walls and Rafters also
    /// spell out 6.2 and 13.2 as plain numbers, which have to follow any change here.
    /// </summary>
    static readonly Room Hall = new(-6.2f, 6.2f, -5.6f, 7.6f, 4.8f);
    const float Ridge = 8.9f;
    /// <summary>
    /// The vector points at the sun, beyond the left wall; light therefore travels along -Sun, to
    /// the right and down.
    /// </summary>
    static readonly Vector3 Sun = Vector3.Normalize(new(-0.83f, 0.5f, 0.18f));

    public static Place Build()
    {
        // The with expression makes a changed copy, so Daylight.Indoors keeps its own values for
        // other scenes.
        var place = new Place
        {
            Day = Daylight.Indoors with { Sun = Sun, SunColour = new Vector3(1.0f, 0.8f, 0.5f) * 6.5f,
                Zenith = new Vector3(0.4f, 0.55f, 0.9f) * 1.9f, Horizon = new Vector3(0.85f, 0.85f, 0.8f) * 2.2f, Ambient = 0.02f, Glow = 0.5f },
            Ground = Hall.Floor(Floor),
            Eye = new Eye(new(0.6f, 2.75f, 7.4f), new(-0.05f, 2.05f, -1), 48),
        };
        Walls(place);
        Rafters(place);
        Door(place);
        Shelves(place);
        Counter(place);
        Goods(place);
        place.Lamps.Add(new Lamp(new(1.5f, 3.6f, 7.2f), new Vector3(0.86f, 0.72f, 0.6f) * 4.2f, 17, true, 0));
        place.Stand("hummock", 0.9f, 2.2f, -12, 1.1f);
        return place;
    }

    static Soil Floor(float x, float z)
    {
        // Boards run along x and are 0.42 deep: z 1 gives 2.38, so board 2 with an edge of 0.12,
        // where 0 is the middle and 0.5 the seam. along cuts each row into lengths of about 3.3,
        // and the hash shifts the cuts so that joints are staggered from row to row.
        float board = MathF.Floor(z / 0.42f), edge = MathF.Abs(z / 0.42f - board - 0.5f), along = x * 0.3f + Noise.Hash((int)board, 5);
        var c = Palette.GreyWood[(int)(Noise.Hash((int)board, (int)MathF.Floor(along)) * 3.99f)] * (0.55f + 0.3f * Noise.Cloudy(x * 1.2f, z * 8, 3, 5));
        // The larger of two terms wins, so either a long seam or a fresh cut darkens the wood.
        // Just after a cut the second term is 0.5, and it falls below 0.45 within about 0.05 of
        // floor.
        c *= 1 - 0.65f * Noise.Step(0.45f, 0.49f, MathF.Max(edge, 0.5f - 3.3f * (along - MathF.Floor(along))));
        // Straw where the sacks are dragged.
        float straw = Noise.Cells(x * 9, z * 3.2f, 13).Cell * Noise.Cloudy(x * 0.6f, z * 0.6f, 3, 15);
        return new(Vector3.Lerp(c, Palette.StrawRoof[2] * 1.1f, Noise.Step(0.46f, 0.52f, straw) * 0.8f));
    }

    /// <summary>
    /// u 0 is the front end of the left wall, so the door's middle lies at u 9.2 / 13.2 = 0.70. Its
    /// centre, half width and height return as constants in Door.
    /// </summary>
    static bool IsDoor(float u, float v) => MathF.Abs(ZOf(u) + 1.6f) < 1.75f && v * Hall.High < 3.55f;
    static float ZOf(float u) => Hall.Front + (Hall.Back - Hall.Front) * u;

    static void Walls(Place place)
    {
        var m = place.Add("walls", 2);
        m.Boards(Hall.BackWall, 0.42f, Palette.Wood);
        // The loft opening spans heights of about 5.46 to 6.69; Door hangs a sky behind it, from
        // 4.8 up to 7.8.
        m.Boards(Surface.Gable(new(Hall.Left, Hall.High, Hall.Back), new(Hall.Right - Hall.Left, 0, 0), Ridge - Hall.High),
            0.42f, Palette.Wood, open: (u, v) => v is > 0.16f and < 0.46f && MathF.Abs(u - 0.5f) < 0.075f);
        m.Boards(Hall.LeftWall, 0.42f, Palette.Wood, open: IsDoor);
        m.Boards(Hall.RightWall, 0.42f, Palette.Wood);
        m.Plain(Hall.FrontWall, Palette.Timber, 1.5f);
        foreach (int s in (int[])[-1, 1])
        {
            // Both halves of the roof from below.
            Vector3 eave = new(s * 6.2f, Hall.High, 0);
            // v climbs from eave to ridge, and the offset moves inwards and down. u runs front to
            // back on the left and back to front on the right, which keeps the boards facing the
            // room on both halves.
            var roof = new Surface((u, v, o) => new(eave.X * (1 - v) - s * o * 0.5f, eave.Y + (Ridge - eave.Y) * v - o * 0.8f,
                s < 0 ? Hall.Front + (Hall.Back - Hall.Front) * u : Hall.Back + (Hall.Front - Hall.Back) * u), 13.2f, 13.2f, 7.3f);
            m.Boards(roof, 0.5f, Palette.GreyWood);
        }
    }

    /// <summary>Four trusses march into the depth: the eye counts them and knows how large the house is.</summary>
    static void Rafters(Place place)
    {
        var m = place.Add("beams", 3);
        var wood = Palette.Timber * 1.75f;
        for (int i = 0; i < 4; i++)
        {
            float z = -5.2f + i * 2.7f;
            m.Beam(new(-6.2f, Hall.High + 0.05f, z), new(6.2f, Hall.High + 0.08f, z), 0.34f, 0.4f, wood, 0.03f);
            m.Beam(new(0, Hall.High, z), new(0, Ridge, z), 0.28f, 0.28f, wood, 0.02f);
            foreach (int s in (int[])[-1, 1])
            {
                m.Beam(new(s * 6.2f, Hall.High, z), new(0, Ridge - 0.15f, z), 0.28f, 0.34f, wood, 0.03f);
                m.Beam(new(s * 0.15f, Hall.High + 0.5f, z), new(s * 2.9f, Hall.High + 2.0f, z), 0.2f, 0.22f, wood, 0.02f);
                m.Beam(new(s * 6.0f, 0, z), new(s * 6.0f, Hall.High, z), 0.34f, 0.34f, wood, 0.03f);
                m.Beam(new(s * 6.0f, Hall.High - 1.3f, z), new(s * 4.7f, Hall.High - 0.05f, z), 0.2f, 0.22f, wood, 0.02f);
            }
        }
        // A hoist with a crate that has been waiting for a decision.
        m.Turned(new(-0.05f, Hall.High - 0.5f, -0.2f), 10, Palette.Iron * 1.6f, (0.1f, 0), (0.16f, 0.1f), (0.1f, 0.2f));
        // The ropes at -0.13 and 0.07 lie evenly about x -0.03, the line on which crate and sling
        // are centred; all must move together.
        foreach (float x in (float[])[-0.13f, 0.07f]) m.Beam(new(x, Hall.High - 0.4f, -0.2f), new(x, 3.2f, -0.2f), 0.035f, 0.035f, Palette.Cream * 0.7f, 0);
        m.Crate(-0.03f, 2.4f, -0.2f, 1.0f, 28);
        foreach (int s in (int[])[-1, 1]) m.Beam(new(s * 0.4f - 0.03f, 3.2f, -0.2f), new(-0.03f, 3.45f, -0.2f), 0.03f, 0.03f, Palette.Cream * 0.7f, 0);
    }

    static void Door(Place place)
    {
        var m = place.Add("great door", 4, clickable: true);
        const float z = -1.6f, half = 1.75f, top = 3.55f;
        foreach (float side in (float[])[-half, half]) m.Beam(new(Hall.Left + 0.05f, 0, z + side),
            new(Hall.Left + 0.05f, top, z + side), 0.3f, 0.3f, Palette.Timber * 1.9f, 0.02f);
        m.Beam(new(Hall.Left + 0.05f, top + 0.1f, z - half - 0.3f), new(Hall.Left + 0.05f, top + 0.1f, z + half + 0.3f), 0.34f, 0.34f, Palette.Timber * 1.9f, 0.02f);
        // One wing stands open into the house, red as from outside.
        using (m.At(Hall.Left + 0.2f, 0, z - half + 0.1f, 16))
        {
            // The frame's origin is the hinge, so its turn of 16 swings the whole wing. Four
            // planks 0.38 wide at steps of 0.4 leave gaps of 0.02.
            for (int i = 0; i < 4; i++) m.Box(new(0.24f + i * 0.4f, 1.72f, 0), new(0.38f, 3.3f, 0.08f), Palette.Hex(0x8d4738) * m.Uneven(0.12f), 0.008f);
            foreach (float y in (float[])[0.3f, 1.75f, 3.1f]) m.Box(new(0.85f, y, 0.06f), new(1.6f, 0.17f, 0.07f), Palette.Cream * 0.65f, 0.005f);
            m.Beam(new(0.15f, 0.4f, 0.07f), new(1.55f, 1.65f, 0.07f), 0.06f, 0.15f, Palette.Cream * 0.62f, 0.004f);
        }
        Outside.Bands(place, (u, v) => new(Hall.Left - 1.2f, -0.1f + 5.2f * v, z + 4 - 8 * u), Palette.Hex(0xb0a878),
            Palette.Hex(0x9fb070), Palette.Hex(0xd8e0b8), Palette.Hex(0xfff4d8), Palette.Hex(0xf4f4e8));
        Outside.Bands(place, (u, v) => new(-2 + 4 * u, Hall.High + 3 * v, Hall.Back - 0.6f), Palette.Hex(0xd8e4e0), Palette.Hex(0xa8cce0));
        place.Lamps.Add(new Lamp(new(Hall.Left + 0.9f, 2.4f, z), new Vector3(1.0f, 0.86f, 0.62f) * 3.4f, 13, true, 0));
        for (int i = 0; i < 34; i++)
        {
            float t = i / 33f;
            place.Haze.Add(new Haze(new Vector3(Hall.Left, 2.3f, z) - Sun * (t * 5.2f), 2.5f - t * 0.5f, new Vector3(1, 0.84f, 0.55f), 0.062f * (1 - t * 0.7f)));
        }
        for (int i = 0; i < 80; i++)
            place.Haze.Add(new Haze(new Vector3(Hall.Left, 2.3f, z) - Sun * m.Between(0.3f, 5) + m.Jitter(1.1f),
                m.Between(0.025f, 0.05f), new Vector3(1, 0.93f, 0.75f), m.Between(0.2f, 0.75f)));
    }

    static void Shelves(Place place)
    {
        var m = place.Add("shelves", 5, clickable: true);
        // The two cases leave u 0.40 to 0.62 free, about x -1.2 to 1.5, where Goods stands the
        // armour.
        m.Shelves(Hall.BackWall, 0.045f, 0.01f, 0.40f, 0.88f, 5, 0.42f, Palette.Wood[0], Stores.Jars, Stores.Books, Stores.Cheeses, Stores.Flasks);
        m.Shelves(Hall.BackWall, 0.62f, 0.01f, 0.955f, 0.88f, 5, 0.42f, Palette.Wood[0], Stores.Cheeses, Stores.Jars, Stores.Bottles, Stores.Jars);
        m.Ladder(new(2.1f, 0, -4.1f), new(2.2f, 3.9f, -5.1f));
        foreach (float x in (float[])[-3.4f, 3.6f]) { m.Chain(new(x, 4.7f, -3.6f), 6); m.Lantern(place, new(x, 3.95f, -3.6f), 1.2f, 6.5f); }
    }

    /// <summary>Scales, a ledger and a lantern: the desk at which a hundred years are written down.</summary>
    static void Counter(Place place)
    {
        var m = place.Add("counter", 6, clickable: true);
        using var _ = m.At(1.35f, 0, -1.7f, -7);
        for (int i = 0; i < 6; i++) m.Box(new(-1.28f + i * 0.51f, 0.5f, 0.36f), new(0.48f, 0.92f, 0.08f), m.Pick(Palette.Wood), 0.008f);
        m.Box(new(0, 0.5f, 0), new(3.0f, 0.95f, 0.7f), Palette.Wood[3], 0.01f); m.Box(new(0, 1.02f, 0.02f), new(3.3f, 0.11f, 0.98f), Palette.Wood[2] * 1.25f, 0.01f);
        using (m.At(0.15f, 1.08f, 0.1f, 6))
        {
            foreach (int s in (int[])[-1, 1]) using (m.At(s * 0.2f, 0.04f, 0, 0, 1, s * 7)) m.Box(default, new(0.4f, 0.05f, 0.52f), Palette.Cream, 0.004f);
            m.Box(new(0, 0.01f, 0), new(0.86f, 0.03f, 0.56f), Palette.Crimson, 0.003f);
        }
        using (m.At(-0.95f, 1.08f, 0.05f))
        {
            m.Turned(default, 10, Palette.Bronze * 1.3f, (0.16f, 0), (0.05f, 0.05f), (0.035f, 0.62f), (0.06f, 0.66f));
            // Opened after the stand is drawn, so the stand keeps upright while beam, strings,
            // pans and the lump tilt as one. It closes at the end of this block, before the outer
            // frame.
            using var tip = m.At(0, 0.6f, 0, 12, 1, -9);
            m.Beam(new(-0.42f, 0, 0), new(0.42f, 0, 0), 0.04f, 0.05f, Palette.Bronze * 1.6f, 0);
            foreach (int s in (int[])[-1, 1])
            {
                foreach (int k in (int[])[-1, 1]) m.Beam(new(s * 0.42f, 0, 0), new(s * 0.42f + k * 0.14f, -0.34f, 0), 0.012f, 0.012f, Palette.Bronze, 0);
                m.Turned(new(s * 0.42f, -0.4f, 0), 12, [Palette.Bronze, Palette.Bronze * 1.5f, Palette.Bronze], 0, (0.05f, 0), (0.18f, 0.06f), (0.15f, 0.055f));
            }
            m.Lump(new(0.42f, -0.32f, 0), new(0.09f), Palette.Crimson * 1.5f, 0.1f, 1);
        }
        using (m.At(1.2f, 1.62f, 0)) m.Lantern(place, default, 1.25f, 5);
        m.Turned(new(1.2f, 1.08f, 0), 8, Palette.Iron, (0.16f, 0), (0.16f, 0.03f));
        m.Turned(new(0.78f, 1.08f, 0.3f), 8, Palette.Cream, (0.06f, 0), (0.08f, 0.1f), (0.075f, 0.11f));
    }

    static void Goods(Place place)
    {
        var m = place.Add("goods", 7, clickable: true);
        // Entries with y above 0 rest on others in the list: the barrel at x -4.3, z -4.3 sits
        // midway between those at -4.8, -4.2 and -3.8, -4.4. Moving a lower one leaves the upper
        // one in the air.
        foreach (var (x, y, z, s) in ((float, float, float, float)[])[(4.9f, 0, -3.3f, 1.2f), (5.3f, 0, -2.1f, 1.2f),
            (4.2f, 0, -2.5f, 1.1f), (4.85f, 1.16f, -2.7f, 1.1f), (5.2f, 0, 2.9f, 1.25f), (4.3f, 0, 3.7f, 1.1f),
            (-4.8f, 0, -4.2f, 1.15f), (-3.8f, 0, -4.4f, 1.15f), (-4.3f, 1.1f, -4.3f, 1.1f)]) m.Barrel(x, y, z, s);
        // Null leaves the colour to Crate; only stacked crates, those with y above 0, are passed
        // amber.
        foreach (var (x, y, z, s, t) in ((float, float, float, float, float)[])[(4.7f, 0, 0.2f, 1.35f, 8),
            (5.2f, 0, 1.4f, 1.2f, -12), (4.85f, 1.08f, 0.5f, 1.1f, 22), (-4.7f, 0, 2.2f, 1.35f, -14),
            (-4.6f, 1.08f, 2.3f, 1.0f, 18), (-2.35f, 0, -3.9f, 1.2f, 7)]) m.Crate(x, y, z, s, t, y > 0 ? Palette.Amber : null);
        foreach (var (x, y, z) in ((float, float, float)[])[(-3.3f, 0, 1.5f), (-2.75f, 0, 2.0f), (-3.2f, 0, 2.5f),
            (-3.05f, 0.62f, 1.95f), (3.5f, 0, 1.9f), (3.2f, 0, 2.6f), (3.5f, 0.6f, 2.3f)]) m.Sack(x, y, z, 1.15f);
        // What people really leave: an oar, a rolled carpet, a stuffed owl, a suit of armour.
        using (m.At(0.45f, 0, -4.5f, -8, 1.1f)) m.ArmourStand(Palette.Teal);
        // Six colours go with six (radius, height) pairs, read from the floor up; keep the two
        // lists equally long.
        using (m.At(-1.35f, 0, -4.75f, 0, 1, 6)) m.Turned(default, 10, [Palette.Crimson, Palette.Crimson * 1.2f, Palette.Amber, Palette.Crimson,
            Palette.Crimson * 1.2f, Palette.Cream * 0.8f], 0, (0.17f, 0),
            (0.17f, 0.3f), (0.175f, 0.36f), (0.175f, 0.42f), (0.17f, 1.9f), (0.1f, 1.91f));
        m.Beam(new(-0.55f, 0, -4.9f), new(-0.8f, 3.1f, -5.3f), 0.07f, 0.07f, Palette.Wood[2] * 1.3f, 0);
        // The blade reaches from 2.9 to 3.7 and so overlaps the shaft, which ends at 3.1.
        m.Box(new(-0.83f, 3.3f, -5.32f), new(0.26f, 0.8f, 0.05f), Palette.Teal * 1.1f, 0);
    }
}
