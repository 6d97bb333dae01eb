/*
 * Furnishes the rooms of the cellar map, one method for each kind of room. Build calls them
 * through Spot.Furnish inside a frame that is centred on the room and enlarged by Size, so the
 * numbers here are room units: y = 0 is the floor, negative z is towards the back wall, and 1 unit
 * becomes 1.2 in the world. Further m.At frames nest within that one and must be closed before the
 * method returns. Tall pieces stand mostly at the back, because the camera looks in over the open
 * front.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

// What stands in the rooms, each around its own middle.
public static partial class CellarMapScene
{
    static void Torches(Place place, Model m, float half, float back)
    {
        // Callers pass the Half and Deep of their own entry in Spots; if a room is resized there,
        // its call must follow, or the torches leave the wall. With 3.0 and 3.0 they hang at x =
        // -2.16 and 2.16, z = -2.9, just in front of the stones.
        foreach (int s in (int[])[-1, 1]) using (m.At(s * half * 0.72f, 1.7f, -back + 0.1f, 0, 1.5f)) m.Torch(place, 0.5f, 7);
    }

    static void Stairs(Place place, Model m)
    {
        // Steps and arch share one frame at 0.62, so they shrink together and keep their fit.
        using (m.At(0, 0, -1.1f, 0, 0.62f))
        {
            for (int i = 0; i < 6; i++) m.Box(new(0, 0.2f + i * 0.42f, 0.6f - i * 0.62f),
                new(4.0f, 0.46f + i * 0.02f, 0.7f), Palette.PaleStone[i % 4] * 1.1f, 0.03f);
            UndergroundGate.Arch(place, m);
        }
    }

    static void PostOne(Place place, Model m)
    {
        Torches(place, m, 3.0f, 3.0f);
        // Eight rings of 0.34 stacked without gaps make a striped post 2.72 high.
        for (int i = 0; i < 8; i++) m.Turned(new(1.1f, i * 0.34f, -0.9f), 10, i % 2 == 0 ? Palette.Crimson * 1.4f : Palette.Cream, (0.2f, 0), (0.2f, 0.34f));
        m.Beam(new(1.0f, 1.6f, -0.8f), new(-1.9f, 1.75f, -0.3f), 0.2f, 0.2f, Palette.Cream, 0);
        // The stripes follow the bar by hand-set steps: over 0.7 in x it rises about 0.035 and
        // comes forward 0.12. They are 0.23 thick against the bar's 0.2, so that they show around
        // it. If the bar's ends change, these steps must too.
        for (int i = 0; i < 4; i++) m.Beam(new(0.6f - i * 0.7f, 1.63f + i * 0.035f, -0.73f + i * 0.12f),
            new(0.25f - i * 0.7f, 1.65f + i * 0.035f, -0.67f + i * 0.12f), 0.23f, 0.23f, Palette.Crimson * 1.5f, 0);
        m.Turned(new(1.6f, 0, 0.9f), 10, [Palette.Wood[1], Palette.Wood[1], Palette.Wood[2] * 1.4f], 0, (0.4f, 0), (0.34f, 0.75f), (0.5f, 0.9f));
    }

    static void Corridor(Place place, Model m)
    {
        for (int i = 0; i < 3; i++)
            for (int k = 0; k < 9; k++)
            {
                // Nine stones to an arch, each at the middle of its share of the half circle. k =
                // 4 gives 90 degrees, the top, where the roll is 0. The arch is 2.2 wide to each
                // side but rises only 1.9.
                float a = MathF.PI * (k + 0.5f) / 9;
                using (m.At(MathF.Cos(a) * 2.2f, 1.2f + MathF.Sin(a) * 1.9f, -1.7f + i * 1.5f, 0, 1, a * 180 / MathF.PI - 90)) m.Box(default,
                    new(0.82f, 0.45f, 0.42f), m.Pick(Palette.Stone) * 1.1f, 0.03f);
            }
        // Smokes belong to the place and know nothing of the model's frame, so the point is
        // converted first. In the room at (10.2, 7.2) it becomes x = 10.92, y = 0.72, z = 7.68.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0.6f, 0.6f, 0.4f)), new(1.2f, 0.25f, 0.3f), 0.8f, 0.18f));
    }

    static void Pickles(Place place, Model m)
    {
        Torches(place, m, 3.5f, 3.1f);
        // The three barrels at y = 1.35 each sit midway between two of the back row, as -1.8 does
        // between -2.5 and -1.1.
        foreach (var (x, y, z) in ((float, float, float)[])[(-2.5f, 0, -2.1f), (-1.1f, 0, -2.1f), (0.3f, 0, -2.2f), (1.7f, 0, -2.1f),
            (-1.8f, 1.35f, -2.1f), (-0.4f, 1.35f, -2.1f), (1.0f, 1.35f, -2.1f),
            (-2.6f, 0, -0.6f), (2.7f, 0, -0.7f), (2.6f, 0, 0.9f)]) m.Barrel(x, y, z, 1.5f);
        using (m.At(-0.7f, 0, 1.1f))
        {
            m.Barrel(0, 0, 0, 1.6f, true);
            // At 1.62 the pickles lie just over the rim of the 1.6 barrel.
            for (int i = 0; i < 7; i++) m.Lump(new(m.Between(-0.3f, 0.3f), 1.62f, m.Between(-0.3f, 0.3f)),
                new(0.22f, 0.1f, 0.1f), Palette.Hex(0x7f9a3c) * 1.2f, 0.05f, 1);
        }
    }

    static void CheeseHall(Place place, Model m)
    {
        Torches(place, m, 3.7f, 3.2f);
        // Each pass sets two cheeses, at 0.7 and 1.55. The boards drawn next have their tops at
        // 0.68 and 1.54, so boards and cheeses must be moved together.
        for (int i = 0; i < 9; i++) using (m.At(-2.9f + i * 0.73f, 0.7f, -2.6f)) { Stores.Cheese(m, 0.36f); using (m.At(0, 0.85f, 0)) Stores.Cheese(m, 0.36f); }
        foreach (float y in (float[])[0.62f, 1.48f]) m.Box(new(0, y, -2.6f), new(6.8f, 0.12f, 0.85f), Palette.Wood[2] * 1.2f, 0.01f);
        using (m.At(-1.2f, 0, 0.4f)) Stores.Cheese(m, 1.0f, true);
        using (m.At(1.6f, 0, 0.7f, 60)) Stores.Cheese(m, 0.8f); using (m.At(1.5f, 0.6f, 0.7f)) Stores.Cheese(m, 0.62f);
    }

    static void MineDoor(Place place, Model m)
    {
        // A dark slab behind the planks, seen through the gaps that their random tilt leaves.
        m.Box(new(0, 1.2f, -2.55f), new(2.3f, 2.5f, 0.15f), Palette.Iron * 0.25f, 0);
        for (int i = 0; i < 4; i++) using (m.At(m.Between(-0.1f, 0.1f), 0.5f + i * 0.6f, -2.35f, 0, 1, m.Between(-13, 13))) m.Box(default,
            new(2.9f, 0.34f, 0.12f), m.Pick(Palette.Wood) * 1.25f, 0.02f);
        foreach (float x in (float[])[-1.35f, 1.35f]) m.Beam(new(x, 0, -2.3f), new(x * 0.94f, 2.7f, -2.3f), 0.36f, 0.36f, Palette.Wood[1] * 1.2f, 0.02f);
        m.Beam(new(-1.7f, 2.75f, -2.3f), new(1.7f, 2.8f, -2.3f), 0.38f, 0.38f, Palette.Wood[2] * 1.2f, 0.02f);
        for (int i = 0; i < 8; i++) m.Lump(new(m.Between(0.8f, 2.1f), 0.2f, m.Between(-0.6f, 1.2f)),
            new(0.42f), i % 3 == 0 ? Palette.Amber * 1.3f : Palette.Stone[1], 0.2f, 0);
        m.Beam(new(-1.6f, 0, 0.9f), new(-0.9f, 1.7f, -0.1f), 0.12f, 0.12f, Palette.Wood[2] * 1.3f, 0);
        m.Beam(new(-1.5f, 1.4f, -0.4f), new(-0.2f, 1.75f, 0.2f), 0.14f, 0.16f, Palette.Steel, 0);
        m.Lantern(place, new(1.9f, 2.5f, -1.6f), 2.0f, 6);
    }

    static void JamArchive(Place place, Model m)
    {
        Torches(place, m, 3.5f, 3.2f);
        Vector3[] jam = [Palette.Crimson * 1.8f, Palette.Amber * 1.2f, Palette.Hex(0x8b4fa0), Palette.Hex(0x9fb23c)];
        // Two shelves, the one behind higher: before them the archivist has his post.
        for (int shelf = 0; shelf < 2; shelf++)
            using (m.At(0, 0, -2.5f + shelf * 1.5f))
                for (int y = 0; y < 3 - shelf; y++)
                {
                    // The back shelf has three boards of nine jars, the front one two boards of
                    // seven, which keeps the back visible over it.
                    m.Box(new(0, 0.55f + y * 0.85f, 0), new(5.0f - shelf * 0.9f, 0.12f, 0.6f), Palette.Wood[2] * 1.2f, 0.01f);
                    int jars = 9 - shelf * 2;
                    for (int i = 0; i < jars; i++)
                    {
                        // Adding y and shelf moves the colours along by one on each board, so
                        // equal jars don't line up in columns.
                        var c = jam[(i + y + shelf) % 4];
                        // Subtracting half of jars - 1 centres the row: nine jars run from -2.16
                        // to 2.16 on a board that ends at 2.5. The division must be by 2f, since
                        // an even count would otherwise be off centre.
                        m.Turned(new((i - (jars - 1) / 2f) * 0.54f, 0.6f + y * 0.85f, 0), 8,
                            [c, c * 1.1f, Palette.Cream, Palette.Cream], 0, (0.2f, 0), (0.21f, 0.42f), (0.22f, 0.44f), (0.18f, 0.56f));
                    }
                }
        m.Ladder(new(2.9f, 0, 1.4f), new(2.9f, 3.4f, -1.2f), 0.7f);
    }

    static void MillHatch(Place place, Model m)
    {
        m.Ladder(new(0, 0, 1.0f), new(0, 4.4f, -1.1f), 0.95f);
        // Fire is set for the bright pane alone and cleared at once, or the beams around it would
        // glow as well.
        m.Fire = new Vector3(1, 0.93f, 0.72f) * 0.85f; m.Box(new(0, 4.55f, -1.5f), new(1.9f, 0.08f, 1.5f), Palette.Cream, 0); m.Fire = default;
        foreach (float x in (float[])[-1.05f, 1.05f]) m.Beam(new(x, 4.6f, -2.4f), new(x, 4.6f, -0.6f), 0.24f, 0.26f, Palette.Wood[0] * 1.2f, 0.01f);
        foreach (float z in (float[])[-2.35f, -0.65f]) m.Beam(new(-1.2f, 4.6f, z), new(1.2f, 4.6f, z), 0.24f, 0.26f, Palette.Wood[0] * 1.2f, 0.01f);
        place.Light(m, new(0, 3.9f, -0.6f), new Vector3(1, 0.92f, 0.7f) * 2.2f, 6, true, 1.4f);
        m.Sack(-1.4f, 0, 0.3f, 1.6f); m.Sack(1.5f, 0, -0.2f, 1.6f); m.Sack(1.2f, 0, 1.0f, 1.5f);
    }

    static void PostTwo(Place place, Model m)
    {
        Torches(place, m, 3.0f, 2.9f);
        for (int i = 0; i < 9; i++)
        {
            // Nine bars from x = -2.0 to 2.0. Their points start at 2.55, inside the bar's top at
            // 2.6, so no gap opens.
            float x = -2.0f + i * 0.5f; m.Beam(new(x, 0, 0.1f), new(x, 2.6f, 0.1f), 0.1f, 0.1f, Palette.Wood[2] * 1.3f, 0);
            m.Turned(new(x, 2.55f, 0.1f), 5, Palette.Steel * 1.1f, (0.13f, 0), (0.15f, 0.15f), (0.01f, 0.62f));
        }
        foreach (float y in (float[])[0.7f, 1.9f]) m.Beam(new(-2.3f, y, 0.1f), new(2.3f, y, 0.1f), 0.14f, 0.14f, Palette.Wood[0], 0.01f);
        // Hung at z = 0.28, in front of the bars and rails at 0.1.
        using (m.At(0, 1.35f, 0.28f, 0, 1.5f)) m.Shield(0.8f, Palette.Hex(0x3f5f96), Palette.Cream * 0.9f);
    }

    static void WineGallery(Place place, Model m)
    {
        Torches(place, m, 4.2f, 2.8f);
        // The casks are turned shapes tipped by 90 degrees, and starting at -0.6 puts the 1.35
        // long profile roughly around the frame's middle. Its last point steps back to 1.34, so
        // the lid sits a little inside the rim.
        for (int i = 0; i < 5; i++)
            using (m.At(-3.2f + i * 1.6f, 0.72f, -2.0f, 0, 1, 0, 90)) m.Turned(new(0, -0.6f, 0), 12,
                [Palette.Wood[1], Palette.Iron * 1.4f, Palette.Wood[0], Palette.Iron * 1.4f, Palette.Wood[1], Palette.Wood[2] * 1.3f],
                0, (0.58f, 0), (0.66f, 0.3f), (0.7f, 0.7f), (0.66f, 1.1f), (0.58f, 1.35f), (0.5f, 1.34f));
        m.Box(new(0.6f, 0.95f, 0.8f), new(2.3f, 0.14f, 1.1f), Palette.Wood[2] * 1.3f, 0.01f);
        foreach (float x in (float[])[-0.3f, 1.5f]) m.Box(new(x, 0.45f, 0.8f), new(0.25f, 0.9f, 0.9f), Palette.Wood[0], 0.01f);
        // The candle's 1.02 is the table top: 0.95 plus half of 0.14.
        m.Box(new(0.3f, 1.05f, 0.8f), new(0.9f, 0.08f, 0.65f), Palette.Cream * 1.1f, 0); m.Candle(place, new(1.3f, 1.02f, 0.6f), 0.5f, 1, 4);
        // Whole-number division makes two rows of three: i = 4 is column 1, row 1, at x = -2.48, z
        // = 1.05.
        for (int i = 0; i < 6; i++) m.Turned(new(-2.9f + i % 3 * 0.42f, 0, 0.6f + i / 3 * 0.45f), 7,
            [Palette.Hex(0x2f6a4a), Palette.Hex(0x3f7a56), Palette.Hex(0x2f6a4a), Palette.Crimson * 1.3f],
            0, (0.15f, 0), (0.16f, 0.5f), (0.05f, 0.72f), (0.05f, 0.95f));
    }

    static void LastDoor(Place place, Model m)
    {
        m.Box(new(0, 1.75f, -3.0f), new(2.5f, 3.5f, 0.3f), Palette.Iron * 1.6f, 0.01f);
        foreach (float y in (float[])[0.6f, 1.75f, 2.9f]) m.Box(new(0, y, -2.82f), new(2.6f, 0.22f, 0.1f), Palette.Bronze * 1.3f, 0);
        // Five columns by three rows. The rows use the same heights as the bands, 0.6, 1.75 and
        // 2.9, and lie in front of them, so the studs sit on the bronze.
        for (int i = 0; i < 15; i++) m.Lump(new(-1.0f + i % 5 * 0.5f, 0.6f + i / 5 * 1.15f, -2.74f), new(0.09f), Palette.Bronze * 1.8f, 0, 0);
        for (int i = 0; i < 9; i++)
        {
            float a = MathF.PI * (i + 0.5f) / 9;
            using (m.At(MathF.Cos(a) * 1.65f, 3.2f + MathF.Sin(a) * 0.95f, -2.9f, 0, 1, a * 180 / MathF.PI - 90)) m.Box(default,
                new(0.6f, 0.55f, 0.7f), m.Pick(Palette.PaleStone), 0.02f);
        }
        foreach (int s in (int[])[-1, 1])
        {
            // At 2.5 room units, 3.0 in the world, the braziers stand clear of the carpet that
            // Paint lays 1.15 to each side.
            using (m.At(s * 2.5f, 0, 0.2f, 0, 0.95f)) UndergroundGate.Brazier(place, m);
            using (m.At(s * 2.4f, 3.0f, -2.8f)) m.Banner(default, 1.0f, 1.7f, Palette.Crimson * 1.4f, Palette.Amber * 1.3f);
        }
    }
}
