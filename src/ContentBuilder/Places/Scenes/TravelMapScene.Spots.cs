/*
 * Models the places of the travel map in miniature, one method for each, out of towers, houses,
 * beams and boxes. They work in the frame the model has when they are called, with the place's
 * middle at x 0 and z 0 and its front toward positive z, where the roads in this class let heroes
 * stop. Shapes go into the Model, while the Place is needed for what lights up. The methods do not
 * call one another, but some borrow builders from the town and scale them down.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

// The places that one can travel to, each around its own middle.
public static partial class TravelMapScene
{
    static void Town(Place place, Model m)
    {
        const int sides = 9; const float r = 4.7f;
        for (int i = 0; i < sides; i++)
        {
            // Corners sit half a step off the front, so the last side, from 340 to 380 degrees,
            // lies right across it. That side gets no wall and becomes the way in. Each round sets
            // only the tower at p, since q is the next round's p.
            float a = MathF.Tau * (i + 0.5f) / sides, b = MathF.Tau * (i + 1.5f) / sides;
            Vector3 p = new(MathF.Sin(a) * r, 0.5f, MathF.Cos(a) * r * 0.86f), q = new(MathF.Sin(b) * r, 0.5f, MathF.Cos(b) * r * 0.86f);
            if (i != sides - 1) m.Beam(p, q, 0.4f, 1.5f, Palette.PaleStone[0], 0.01f);
            m.Tower(p.X, p.Z, 0.5f, 1.9f, Palette.RustRoof);
        }
        var dice = m.Dice;
        foreach (var (x, z, t) in ((float, float, float)[])[(-2.3f, 1.3f, 12), (2.2f, 1.5f, -14), (-2.9f, -0.9f, 24), (2.7f, -0.9f, -24), (0.9f, -2.3f, 5), (0, 2.4f, 0)])
            m.House(x, z, t, dice.Next(3) == 0 ? Palette.AmberRoof : Palette.RustRoof, 0.98f);
        m.Tower(-1.2f, -2.3f, 0.72f, 4.2f, Palette.TealRoof);
        // Shares x and z with the tower above and starts over its roof, so the two must be moved
        // together.
        m.Flag(-1.2f, 6.3f, -2.3f, Palette.Crimson, 1.1f);
        MagicTower.Crystal(place, m, new(2.2f, 2.9f, -2.2f), 0.22f, 3);
    }

    static void Harbour(Place place, Model m)
    {
        m.House(-1.9f, -1.2f, 20, Palette.TealRoof, 1.1f); m.House(-0.2f, -2.1f, -15, Palette.SlateRoof, 1.1f);
        m.House(-2.2f, 1.0f, 60, Palette.TealRoof, 1.05f); m.House(1.8f, -2.0f, -30, Palette.RustRoof);
        m.Tower(0.3f, 0.3f, 0.6f, 3.2f, Palette.RustRoof);
        // Lasts to the end of the method, so pier and ships are turned as one, and their positions
        // count along the pier.
        using var _ = m.At(1.4f, -0.35f, 0.8f, -38);
        m.Box(new(2.4f, 0.1f, 0), new(5.4f, 0.18f, 0.8f), Palette.Wood[2], 0.02f);
        // Five pairs of piles from 0.4 to 5.0 along a deck that spans -0.3 to 5.1. At 0.42 they
        // stand just outside its half width of 0.4, and they go down to -0.6, well below it.
        for (int i = 0; i < 5; i++) foreach (float z in (float[])[-0.42f, 0.42f]) m.Beam(new(0.4f + i * 1.15f, -0.6f, z),
            new(0.4f + i * 1.15f, 0.45f, z), 0.14f, 0.14f, Palette.Timber * 1.3f, 0);
        m.Ship(4.6f, 1.7f, 8); m.Ship(8.5f, -2.4f, 40);
    }

    static void Farm(Place place, Model m)
    {
        using (m.At(0.6f, 0, -1.2f, 25, 1.15f)) m.Windmill();
        m.House(-2.0f, 0.6f, 20, Palette.StrawRoof, 1.25f); m.House(2.2f, 1.4f, -35, Palette.StrawRoof, 1.05f);
        // The town's own haystack, shrunk by the last number to fit the map.
        using (m.At(0.2f, 0, 2.0f, 0, 0.42f)) Yard.Haystack(m);
        using (m.At(-0.9f, 0, 2.5f, 0, 0.36f)) Yard.Haystack(m);
    }

    static void HuntersCamp(Place place, Model m)
    {
        m.Tent(-1.6f, -0.5f, 50, Palette.Hex(0x9a7a4c), 1.25f); m.Tent(1.5f, -0.9f, -40, Palette.Hex(0x7d8a58), 1.25f); m.Tent(0, -2.2f, 0, Palette.Hex(0xa88a5c), 1.15f);
        // The fire lies in front of the tents, which keep to negative z, so the camp is open
        // toward the road.
        m.Campfire(place, 0, 0.8f, 1.35f);
        m.Flag(-0.2f, 0, -0.9f, Palette.Teal, 1.7f);
    }

    static void TradersCamp(Place place, Model m)
    {
        m.Tent(-1.7f, -1.1f, 30, Palette.Crimson * 1.2f, 1.45f); m.Tent(1.4f, -1.5f, -20, Palette.Cream * 0.95f, 1.45f); m.Tent(2.3f, 0.9f, -70, Palette.Amber, 1.2f);
        using (m.At(-1.7f, 0, 1.4f, 25, 0.6f)) Yard.HayCart(m);
        m.Campfire(place, 0.3f, 0.9f, 1.25f);
        m.Flag(0, 0, -2.0f, Palette.Amber, 2.0f);
    }

    static void Circle(Place place, Model m)
    {
        for (int i = 0; i < 8; i++)
        {
            float a = MathF.Tau * i / 8; Vector3 at = new(MathF.Sin(a) * 2.1f, 0.9f, MathF.Cos(a) * 1.9f);
            // Heights go 2.5, 2.8, 3.1 in turn around the same middle, so a taller stone also goes
            // deeper into the ground: the bottoms lie at -0.35, -0.5 and -0.65. That leaves room
            // for the random lean.
            using (m.At(at, a * 180 / MathF.PI, 1, m.Between(-7, 7))) m.Box(default, new(0.75f, 2.5f + i % 3 * 0.3f, 0.5f), m.Pick(Palette.PaleStone), 0.07f, 0.8f);
            // Even stones carry a beam to the next one, which makes four separate gates, not a
            // closed ring. Both ends lie at 2.25, whatever the height of the stones.
            if (i % 2 == 0)
            {
                float b = MathF.Tau * (i + 1) / 8;
                m.Beam(at + new Vector3(0, 1.35f, 0), new(MathF.Sin(b) * 2.1f, 2.25f, MathF.Cos(b) * 1.9f),
                    0.55f, 0.36f, m.Pick(Palette.PaleStone), 0.04f);
            }
        }
        MagicTower.Crystal(place, m, new(0, 1.2f, 0), 0.5f, 5);
    }

    static void Castle(Place place, Model m)
    {
        foreach (var (x, z, r, h) in ((float, float, float, float)[])[(-2.9f, 1.7f, 0.8f, 3.2f), (2.9f, 1.7f, 0.8f, 3.2f),
            (-2.9f, -2.2f, 0.8f, 3.6f), (2.9f, -2.2f, 0.8f, 3.6f), (0, -1.1f, 1.25f, 5.6f),
            (-1.3f, -0.4f, 0.65f, 4.4f)]) m.Tower(x, z, r, h, Palette.TealRoof);
        // The walls run between the middles of the four corner towers above, so their ends are
        // hidden inside; move a tower and its two walls must follow.
        foreach (var (a, b) in ((Vector3, Vector3)[])[(new(-2.9f, 0.8f, 1.7f), new(2.9f, 0.8f, 1.7f)),
            (new(-2.9f, 0.8f, -2.2f), new(2.9f, 0.8f, -2.2f)), (new(-2.9f, 0.8f, 1.7f), new(-2.9f, 0.8f, -2.2f)),
            (new(2.9f, 0.8f, 1.7f), new(2.9f, 0.8f, -2.2f))]) m.Beam(a, b, 0.5f, 2.4f, Palette.PaleStone[1], 0.01f);
        // The gatehouse ends at z 2.2, and the door, 0.1 thick around that same z, stands out by
        // 0.05, so the two faces do not coincide.
        m.Box(new(0, 0.9f, 1.85f), new(1.5f, 2.5f, 0.7f), Palette.PaleStone[2], 0.01f); m.Box(new(0, 0.55f, 2.2f), new(0.85f, 1.4f, 0.1f), Palette.Timber * 0.7f, 0);
        m.House(1.4f, 0.3f, 15, Palette.RustRoof, 1.1f);
        m.Flag(0, 9.4f, -1.1f, Palette.Crimson, 1.5f); m.Flag(2.9f, 5.9f, -2.2f, Palette.Amber, 0.9f); m.Flag(-2.9f, 5.9f, -2.2f, Palette.Amber, 0.9f);
    }

    static void LakeTower(Place place, Model m)
    {
        // Needles lends only its length here: each entry is replaced by the same colour.
        m.Tower(0, 0, 1.0f, 4.8f, Palette.Needles.Select(_ => Palette.Hex(0x6a4f96)).ToArray());
        m.Tower(1.15f, 0.3f, 0.5f, 2.7f, Palette.Needles.Select(_ => Palette.Hex(0x6a4f96)).ToArray());
        MagicTower.Crystal(place, m, new(0, 9.0f, 0), 0.42f, 5);
        m.House(-1.7f, 0.9f, 30, Palette.SlateRoof, 0.95f);
    }

    static void Mine(Place place, Model m)
    {
        m.Lump(new(0, 0.7f, -1.8f), new(3.0f, 2.9f, 1.9f), Palette.Stone[1], 0.16f, 1, above: Palette.Grass * 0.8f);
        m.Lump(new(-2.4f, 0.2f, -0.9f), new(1.3f, 1.5f, 1.2f), Palette.DarkStone[0], 0.16f, 1);
        m.Box(new(0, 0.9f, 0.05f), new(1.7f, 2.0f, 0.2f), Palette.Iron * 0.15f, 0);
        foreach (float x in (float[])[-0.95f, 0.95f]) m.Beam(new(x, -0.2f, 0.3f), new(x * 0.9f, 2.0f, 0.3f), 0.32f, 0.32f, Palette.Wood[2] * 1.2f, 0.02f);
        m.Beam(new(-1.35f, 2.05f, 0.3f), new(1.35f, 2.1f, 0.3f), 0.36f, 0.36f, Palette.Wood[2] * 1.3f, 0.02f);
        foreach (float x in (float[])[-0.35f, 0.35f]) m.Beam(new(x, 0.06f, 0.2f), new(x + 0.4f, 0.06f, 3.2f), 0.09f, 0.09f, Palette.Steel * 0.7f, 0);
        // The sleepers shift by 0.055 for each 0.42 forward, about the same slant as the rails,
        // which go 0.4 sideways over 3.0.
        for (int i = 0; i < 7; i++) m.Box(new(i * 0.055f, 0.02f, 0.4f + i * 0.42f), new(1.15f, 0.07f, 0.16f), Palette.Timber * 1.3f, 0.01f);
        // Set on the slanting rails: at z 1.9 their middle is at x 0.23, and their slant is about
        // 7.6 degrees.
        using (m.At(0.25f, 0.2f, 1.9f, 8))
        {
            m.Box(new(0, 0.4f, 0), new(0.85f, 0.6f, 1.05f), Palette.Iron * 1.7f, 0.01f, 1.2f);
            for (int i = 0; i < 6; i++) m.Lump(new(m.Between(-0.3f, 0.3f), 0.75f, m.Between(-0.35f, 0.35f)),
                new(0.23f), i % 2 == 0 ? Palette.Amber * 1.3f : Palette.Stone[0], 0.2f, 0);
        }
        m.House(2.6f, 1.0f, -35, Palette.SlateRoof, 1.05f);
        place.Light(m, new(1.3f, 1.5f, 0.7f), new Vector3(1, 0.55f, 0.2f) * 1.4f, 4, true, 0.6f);
    }

    static void Underground(Place place, Model m)
    {
        // The gate that also stands in the town, built by the same code at 0.56 of its size, so a
        // change there shows here too.
        using var _ = m.At(0, 0, 0, 18, 0.56f);
        UndergroundGate.Build(place, m);
    }

    static void Pass(Place place, Model m)
    {
        m.Tower(-2.0f, 0, 1.1f, 4.4f, Palette.AmberRoof); m.Tower(2.0f, 0, 1.1f, 4.4f, Palette.AmberRoof);
        m.Box(new(0, 2.8f, 0), new(3.2f, 1.4f, 1.0f), Palette.PaleStone[0], 0.02f); m.Box(new(0, 1.1f, -0.1f), new(2.0f, 2.4f, 0.4f), Palette.Timber * 0.8f, 0);
        // One wall to each side, mirrored by s; both climb by 1 and fall back by 1.2 on their way
        // outward.
        foreach (int s in (int[])[-1, 1]) m.Beam(new(s * 2.5f, 1.2f, 0), new(s * 6.5f, 2.2f, -1.2f), 0.8f, 2.6f, Palette.PaleStone[1], 0.02f);
        m.Flag(-2, 7.8f, 0, Palette.Crimson, 1.4f); m.Flag(2, 7.8f, 0, Palette.Crimson, 1.4f);
    }

    /// <summary>Rye in rows, and a scarecrow that is better at it than anybody asked.</summary>
    static void RestlessField(Place place, Model m)
    {
        // The pairs at the end are radius and height, from the foot upward. Stalks start at -0.1,
        // so that uneven ground does not show their feet.
        for (int row = 0; row < 6; row++) for (int i = 0; i < 9; i++) m.Turned(new(-2.4f + i * 0.6f, -0.1f, -1.6f + row * 0.62f),
            5, [Palette.StrawRoof[1], Palette.StrawRoof[2] * 1.2f], 0.04f, (0.2f, 0), (0.07f, m.Between(0.6f, 0.9f)));
        m.Beam(new(0, 0, 0.1f), new(0, 2.6f, 0.1f), 0.16f, 0.16f, Palette.Wood[1], 0);
        m.Beam(new(-0.95f, 1.75f, 0.1f), new(0.95f, 1.85f, 0.1f), 0.2f, 0.2f, Palette.Crimson * 1.2f, 0);
        m.Turned(new(0, 0.95f, 0.1f), 7, [Palette.Crimson, Palette.Crimson * 1.3f], 0.02f, (0.42f, 0), (0.2f, 1.05f));
        m.Lump(new(0, 2.3f, 0.1f), new(0.34f), Palette.Cream * 0.9f, 0.05f, 1);
        // A hat from three rings: a wide brim at the bottom, a narrow crown just above it, then
        // almost a point.
        m.Turned(new(0, 2.45f, 0.1f), 8, [Palette.Timber * 1.5f, Palette.Timber * 1.8f, Palette.Timber * 2],
            0, (0.55f, 0), (0.25f, 0.1f), (0.02f, 0.8f));
    }

    static void TollBridge(Place place, Model m)
    {
        using var _ = m.At(-2.1f, 0, -1.4f);
        m.Tower(0, 0, 0.55f, 1.6f, Palette.AmberRoof);
        m.Beam(new(0.5f, 1.0f, 0.5f), new(3.6f, 1.15f, 1.2f), 0.16f, 0.16f, Palette.Cream, 0);
        // Stripes lie along the bar: for each 0.75 in x it rises by 0.036 and comes forward by
        // 0.17, so a new end for the bar needs new steps here. At 0.2 they are thicker than its
        // 0.16 and cover it.
        for (int i = 0; i < 4; i++) m.Beam(new(0.8f + i * 0.75f, 1.015f + i * 0.036f, 0.57f + i * 0.17f),
            new(1.15f + i * 0.75f, 1.03f + i * 0.036f, 0.65f + i * 0.17f), 0.2f, 0.2f, Palette.Crimson * 1.6f, 0);
    }

    static void RustyWood(Place place, Model m)
    {
        for (int i = 0; i < 11; i++)
        {
            // A turn of 2.4 radians, about 137.5 degrees, keeps the crowns from lining up in
            // spokes, and the radius goes 1.6, 2.2, 2.8 in turn.
            float a = i * 2.4f, r = 1.6f + i % 3 * 0.6f;
            using (m.At(MathF.Sin(a) * r, -0.1f, MathF.Cos(a) * r * 0.8f - 0.4f)) m.Crown(m.Between(1.7f, 2.3f), m.Pick(Palette.AutumnLeaves));
        }
        m.Box(new(-0.3f, 1.1f, 2.7f), new(0.95f, 2.6f, 0.7f), Palette.PaleStone[2] * 1.1f, 0.04f, 0.8f);
        m.Box(new(-0.3f, 1.7f, 3.07f), new(0.5f, 0.5f, 0.05f), Palette.Crimson * 1.4f, 0);
    }

    static void BlackKeep(Place place, Model m)
    {
        var stone = Palette.DarkStone.Select(c => c * 0.55f).ToArray(); var roof = Palette.DarkStone.Select(c => c * new Vector3(0.75f, 0.35f, 0.4f)).ToArray();
        foreach (var (x, z, r, h) in ((float, float, float, float)[])[(0, -0.8f, 1.4f, 7.2f), (-2.2f, 0.5f, 0.9f, 4.8f),
            (2.2f, 0.3f, 0.9f, 5.4f), (-1.1f, 1.7f, 0.6f, 3.2f), (1.3f, 1.8f, 0.6f, 3.2f)]) m.Tower(x, z, r, h, roof, stone);
        m.Box(new(0, 1.2f, 1.2f), new(3.6f, 2.8f, 1.2f), stone[0], 0.03f);
        // Stays set on the model until it is changed, so it goes on just before the door and
        // window and is cleared after them; otherwise the spikes below would get it as well.
        m.Fire = new Vector3(1.1f, 0.16f, 0.1f);
        m.Box(new(0, 0.8f, 1.85f), new(1.0f, 1.7f, 0.1f), Palette.Crimson, 0, 0.6f); m.Box(new(0, 5.0f, 0.55f), new(0.4f, 0.9f, 0.2f), Palette.Crimson, 0);
        m.Fire = default;
        place.Light(m, new(0, 1.5f, 2.7f), new Vector3(1, 0.16f, 0.1f) * 3.2f, 7, true, 1.7f);
        // Spikes start 0.4 below the ground, so that a lean of up to 20 degrees does not lift
        // their foot into sight, and end in a point, with radius 0.
        for (int i = 0; i < 9; i++) using (m.At(m.Between(-5, 5), 0, m.Between(1.5f, 4.5f), 0, 1, m.Between(-20, 20))) m.Turned(default,
            5, stone[1], (0.4f, -0.4f), (0.28f, 0.8f), (0, m.Between(1.4f, 2.6f)));
    }
}
