/*
 * Builds the inside of a smithy as one Place holding ground, eye, models, lamps and haze; x runs
 * across the room and z from the back wall towards the viewer. The public Build takes the room
 * from the inner overload and adds two figures, while the inner one accepts another eye and can
 * leave out the finished wares. It creates the Place first, since Room, Hearth, Work and Wares all
 * add their parts to that object. Within them, At opens a local frame on a model until its using
 * scope ends, and shapes drawn meanwhile, also by helpers such as Embers, are placed from it.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Inside the smithy. Two lights tell the story: orange from the hearth, pale blue from the window.</summary>
public static class SmithyScene
{
    internal const float Right = 4.7f;
    /// <summary>
    /// These bounds make a room 9.4 wide and 10.6 deep. Walls, ground and ceiling follow them, but
    /// most furniture is set by plain numbers, so moving a wall leaves the hearth and the anvil
    /// where they were.
    /// </summary>
    const float Left = -4.7f, Back = -3.4f, Front = 7.2f, High = 4.4f;

    public static Place Build()
    {
        var place = Build(new Eye(new(0.55f, 2.45f, 6.3f), new(0.12f, 1.62f, -1), 47), wares: true);
        place.Stand("dobrush", 1.75f, 0.75f, -18, 1.2f);
        place.Stand("innocent", -1.1f, 1.5f, 18, 1.2f);
        return place;
    }

    /// <summary>The same room from anywhere in it.</summary>
    internal static Place Build(Eye eye, bool wares)
    {
        var place = new Place
        {
            Day = Daylight.Indoors,
            Ground = new Ground { From = new(Left, Back), To = new(Right, Front), Height = (_, _) => 0, Paint = Floor, Cell = 0.5f, PaintSize = 1536, LightSize = 400 },
            Eye = eye,
        };
        Room(place);
        Hearth(place);
        // With wares false the bench keeps its crates and candle but loses the stacked bars, pot
        // and hammer, and the model of finished goods is not added at all.
        Work(place, wares);
        if (wares) Wares(place);
        // A faint light from behind the player keeps near things from going black.
        place.Lamps.Add(new Lamp(new(0.8f, 3.4f, 6.4f), new Vector3(0.62f, 0.6f, 0.8f) * 1.5f, 12, true, 0));
        return place;
    }

    static Soil Floor(float x, float z)
    {
        var c = Soils.Cobbles(x, z, 0.68f) * 0.6f * (0.78f + 0.3f * Noise.Cells(x * 5, z * 8, 5).Cell + 0.25f * Noise.Cloudy(x * 2, z * 2, 4, 6));
        // Soot centres on the hearth's front edge: the hearth stands at z -2.35 with a depth of
        // 1.9, and -2.35 + 0.95 = -1.4. The limits run downwards from 3.4 to 0.8, so the stain is
        // strongest close by, and the added noise frays its rim.
        float soot = Noise.Step(3.4f, 0.8f, Vector2.Distance(new(x, z), new(-0.9f, -1.4f)) + Noise.Cloudy(x * 1.5f, z * 1.5f, 3, 3));
        return new(Vector3.Lerp(c, Palette.Iron * 0.6f, soot * 0.6f));
    }

    static void Room(Place place)
    {
        var m = place.Add("room", 2);
        // u counts from the back wall here, so 0 gives z -3.4 and 1 gives 7.2. The left wall is
        // walked from the front, which is why it passes 1 - u: its 0.731 becomes 0.269 and lands
        // on z -0.55, the middle of the opening.
        bool Window(float u, float v)
        {
            float z = Front + (Back - Front) * (1 - u), y = v * High;
            return MathF.Abs(z + 0.55f) < 0.85f && y is > 1.75f and < 3.15f;
        }
        // Inner faces: the surfaces are walked so that "outwards" points into the room.
        m.Stones(Surface.Wall(new(Left, 0, Back), new(Right - Left, 0, 0), High), 0.62f, 0.34f, Palette.Stone, Palette.Joint * 0.7f, 0.08f);
        m.Stones(Surface.Wall(new(Left, 0, Front), new(0, 0, Back - Front), High), 0.6f, 0.34f, Palette.Stone, Palette.Joint * 0.7f, 0.08f, (u, v) => Window(1 - u, v));
        m.TimberWall(Surface.Wall(new(Right, 0, Back), new(0, 0, Front - Back), High), 6, Palette.PlasterWarm * 0.85f, Palette.Timber, false);
        m.Plain(Surface.Wall(new(Right, 0, Front), new(Left - Right, 0, 0), High), Palette.Timber, 1.5f);
        // Ceiling boards on heavy beams.
        var ceiling = new Surface((u, v, o) => new(Left + (Right - Left) * u, High - o, Back + (Front - Back) * v), Right - Left, Right - Left, Front - Back);
        m.Boards(ceiling, 0.45f, Palette.Wood);
        // Beams lie at z -2.9, -1.0, 0.9, 2.8 and 4.7; the chains in Work hang from the one at
        // 0.9.
        for (int i = 0; i < 5; i++) m.Beam(new(Left, High - 0.28f, -2.9f + i * 1.9f),
            new(Right, High - 0.26f, -2.9f + i * 1.9f), 0.32f, 0.36f, Palette.Timber * 1.5f, 0.03f);
        foreach (float x in (float[])[Left + 0.2f, Right - 0.2f])
        {
            m.Beam(new(x, 0, Back + 0.35f), new(x, High, Back + 0.35f), 0.34f, 0.34f, Palette.Timber * 1.5f, 0.03f);
            m.Beam(new(x, High - 1.2f, Back + 0.4f), new(x * 0.78f, High - 0.35f, Back + 0.4f), 0.2f, 0.22f, Palette.Timber * 1.5f, 0.02f);
        }
        WindowFrame(place, m);
    }

    static void WindowFrame(Place place, Model m)
    {
        // Centre and heights repeat the numbers tested by Window in Room. Change them together, or
        // the frame no longer sits round the hole in the stones.
        const float z = -0.55f, low = 1.75f, high = 3.15f;
        var wood = Palette.Timber * 1.6f;
        foreach (float side in (float[])[-0.9f, 0, 0.9f]) m.Beam(new(Left, low, z + side), new(Left, high, z + side), 0.12f, side == 0 ? 0.07f : 0.16f, wood, 0.01f);
        foreach (float y in (float[])[low, (low + high) / 2, high]) m.Beam(new(Left, y, z - 0.95f), new(Left, y, z + 0.95f), 0.2f, y == low ? 0.18f : 0.09f, wood, 0.01f);
        m.Box(new(Left + 0.15f, low - 0.06f, z), new(0.5f, 0.12f, 2.2f), Palette.Wood[0], 0.01f);
        // A bright pane far outside stands for the day; the frame is seen against it.
        var day = place.Add("day outside", 1, airy: true);
        // The quad's own colours are zero, so its brightness comes from Fire, which must be set
        // before the shape is drawn.
        day.Fire = new Vector3(0.55f, 0.74f, 0.92f) * 1.1f;
        day.Quad(new(Left - 0.7f, low - 1, z + 2.5f), new(Left - 0.7f, low - 1, z - 2.5f),
            new(Left - 0.7f, high + 0.2f, z - 2.5f), new(Left - 0.7f, high + 0.2f, z + 2.5f), Vector3.Zero, Vector3.Zero);
        place.Lamps.Add(new Lamp(new(Left + 0.5f, 2.5f, z), new Vector3(0.42f, 0.68f, 1.0f) * 1.3f, 8, true, 0));
        // Dusty light falls along the sun's way.
        for (int i = 0; i < 26; i++)
        {
            // t goes from 0 to 1 over the 26 puffs. The size grows from 1.5 to 2.0 while the last
            // value drops from 0.085 to 0.034, so the shaft widens and fades on its way into the
            // room.
            float t = i / 25f;
            var at = new Vector3(Left + 0.1f, 2.5f, z) - Daylight.Indoors.Sun * (t * 4.1f);
            place.Haze.Add(new Haze(at, 1.5f + t * 0.5f, new Vector3(0.6f, 0.8f, 1.0f), 0.085f * (1 - t * 0.6f)));
        }
        for (int i = 0; i < 60; i++)
        {
            var at = new Vector3(Left + 0.1f, 2.5f, z) - Daylight.Indoors.Sun * m.Between(0.3f, 4) + m.Jitter(0.55f);
            place.Haze.Add(new Haze(at, 0.035f, new Vector3(0.9f, 0.95f, 1.0f), m.Between(0.2f, 0.7f)));
        }
    }

    static void Hearth(Place place)
    {
        var m = place.Add("forge", 3, clickable: true);
        // This frame holds until the method returns, so the rest of Hearth, Embers and Bellows
        // included, counts from the middle of the hearth.
        using var _ = m.At(-0.9f, 0, -2.35f);
        foreach (var side in Surface.Walls(3.1f, 1.9f, 0, 1.0f, 0.04f)) m.Stones(side, 0.44f, 0.25f, Palette.DarkStone, Palette.Joint * 0.6f, 0.07f);
        // Slabs cover the front and both sides. The side ones have their inner faces at x 1.275,
        // and the coal bed in Embers reaches 1.3, so it runs into them without a gap.
        foreach (var (x, z, w, d) in ((float, float, float, float)[])[(0, 0.83f, 3.25f, 0.3f), (-1.45f, 0, 0.35f, 1.9f),
            (1.45f, 0, 0.35f, 1.9f)]) m.Box(new(x, 1.05f, z), new(w, 0.17f, d), Palette.Stone[2], 0.02f);
        // Soot behind the fire lets the flames stand out.
        m.Box(new(0, 1.7f, -0.98f), new(2.6f, 1.5f, 0.12f), Palette.Iron * 0.22f, 0.01f);
        Embers(m);
        // Side cheeks, then a hood that narrows upwards into the chimney.
        foreach (int side in (int[])[-1, 1])
            using (m.At(side * 1.42f, 0, -0.35f))
                foreach (var wall in Surface.Walls(0.42f, 1.15f, 1.1f, 2.35f)) m.Stones(wall, 0.42f, 0.25f, Palette.Stone, Palette.Joint * 0.6f, 0.05f);
        // The lintel at 2.42 closes the front between the cheeks, which end at 2.35, and the hood,
        // which starts at 2.5.
        m.Beam(new(-1.75f, 2.42f, 0.42f), new(1.75f, 2.42f, 0.42f), 0.34f, 0.3f, Palette.Timber * 1.7f, 0.02f);
        using (m.At(0, 0, -0.2f))
            foreach (var wall in Surface.Walls(3.2f, 1.5f, 2.5f, High, 0.62f)) m.Stones(wall, 0.46f, 0.26f, Palette.Stone, Palette.Joint * 0.6f, 0.06f);
        using (m.At(0, 2.95f, 0.55f, 0, 1, 0, -18)) m.Shield(0.62f, Palette.Crimson * 1.2f, Palette.Amber);

        foreach (var (x, y) in ((float, float)[])[(-0.8f, 1.5f), (0, 1.75f), (0.8f, 1.5f)])
            place.Light(m, new(x, y, 0.55f), new Vector3(1, 0.4f, 0.1f) * 1.55f, 10.5f, true, x == 0 ? 0.8f : 0);
        using (m.At(-2.75f, 0, 0.35f)) m.Bellows();
        for (int i = 0; i < 45; i++)
        {
            // h drives a spark's whole path: at 0 it sits at y 1.2, close over the coals; at 1 it
            // is at y 3.4, further forward, spread 1.7 times as wide and about half as strong.
            // Haze is kept in world space, hence ToWorld.
            float h = m.Between(0, 1);
            place.Haze.Add(new Haze(m.ToWorld(new(m.Between(-0.9f, 0.9f) * (1 + h * 0.7f), 1.2f + h * 2.2f, 0.3f + h * m.Between(0.2f, 1.4f))),
                m.Between(0.03f, 0.07f), new Vector3(1, 0.55f, 0.18f), 0.95f - h * 0.5f, 1.6f));
        }
    }

    static void Embers(Model m)
    {
        m.Fire = Palette.Ember * 0.5f;
        m.Quad(new(-1.3f, 1.04f, 0.72f), new(1.3f, 1.04f, 0.72f), new(1.3f, 1.04f, -0.9f), new(-1.3f, 1.04f, -0.9f), Palette.Iron, Palette.Iron);
        for (int i = 0; i < 120; i++)
        {
            // Heat falls from 1 in the middle to 0 in the far corners, with x counted less because
            // the bed is wider than deep. At x 1.2, z 0 the root is 1.07 and heat 0.18. It sets
            // both the glow and the height of a coal, so the heap rises by 0.2 in the middle.
            float x = m.Between(-1.2f, 1.2f), z = m.Between(-0.75f, 0.62f), heat = Math.Clamp(1.25f - MathF.Sqrt(x * x * 0.8f + z * z), 0, 1);
            m.Fire = Vector3.Lerp(Palette.Ember * 0.12f, Vector3.Lerp(Palette.Ember * 1.2f, Palette.WindowLight * 1.5f, heat), heat * m.Between(0.25f, 0.8f));
            m.Lump(new(x, 1.06f + heat * 0.2f + m.Between(0, 0.05f), z), new Vector3(0.13f, 0.1f, 0.12f) * m.Between(0.7f, 1.25f), Palette.Iron * 0.6f, 0.25f, 0);
        }
        // Fire stays in force for later shapes, so the last coal's glow has to be cleared before
        // anything else is drawn.
        m.Fire = default;
        m.Flames(new(0, 1.18f, -0.15f), 0.42f, 1.0f); m.Flames(new(-0.55f, 1.14f, 0), 0.3f, 0.6f); m.Flames(new(0.58f, 1.14f, -0.1f), 0.32f, 0.68f);
        // A bar left in the coals.
        m.Fire = Palette.Ember * 1.1f;
        m.Beam(new(0.55f, 1.3f, 0.2f), new(0.78f, 1.25f, 0.65f), 0.07f, 0.035f, Palette.Iron, 0);
        m.Fire = default;
        // The cold part starts at the very point where the glowing part ends; move both, or the
        // bar breaks in two.
        m.Beam(new(0.78f, 1.25f, 0.65f), new(1.05f, 1.17f, 1.25f), 0.06f, 0.035f, Palette.Steel * 0.4f, 0);
    }

    static void Work(Place place, bool rough)
    {
        var anvil = place.Add("anvil", 4, clickable: true);
        using (anvil.At(0.55f, 0, 1.35f, -14, 1.08f))
        {
            Smithy.Anvil(anvil);
            for (int i = 0; i < 14; i++)
            {
                float a = MathF.Tau * i / 14, b = MathF.Tau * (i + 1) / 14;
                anvil.Beam(new(MathF.Sin(a) * 0.455f, 0.42f, MathF.Cos(a) * 0.455f),
                    new(MathF.Sin(b) * 0.455f, 0.42f, MathF.Cos(b) * 0.455f), 0.03f, 0.09f, Palette.Iron * 1.5f, 0);
            }
            // The blade in work: hot in the middle, cooling towards the tang.
            anvil.Fire = Vector3.Lerp(Palette.Ember, Palette.WindowLight, 0.2f) * 1.2f;
            // Three pieces form one blade along x and overlap by 0.01: -0.36 to 0.26, 0.25 to
            // 0.55, 0.54 to 0.82. Fire changes between them, so the glow falls off in steps.
            anvil.Box(new(-0.05f, 1.175f, 0.03f), new(0.62f, 0.035f, 0.1f), Palette.Iron, 0);
            anvil.Fire = Palette.Hex(0xe04a12) * 0.8f;
            anvil.Box(new(0.4f, 1.175f, 0.03f), new(0.3f, 0.035f, 0.095f), Palette.Iron, 0);
            anvil.Fire = default;
            anvil.Box(new(0.68f, 1.175f, 0.03f), new(0.28f, 0.035f, 0.06f), Palette.Steel * 0.4f, 0);
            using (anvil.At(-0.5f, 0.58f, 0.24f, -12, 1, -17)) anvil.Hammer(0.9f);
            // The light is given in the anvil's frame, so it has to be added before that frame
            // closes.
            place.Light(anvil, new(0, 1.5f, 0.15f), new Vector3(1, 0.42f, 0.1f) * 0.9f, 2.2f, true, 0.75f);
        }
        var m = place.Add("tools", 5);
        m.Barrel(-2.9f, 0, 0.9f, 1.05f, true);
        using (m.At(-3.55f, 0, 2.35f, 70)) m.Grindstone();
        using (m.At(-1.35f, 0, 0.15f))
        {
            for (int i = 0; i < 26; i++) m.Lump(new(m.Between(-0.45f, 0.45f),
                m.Between(0.03f, 0.2f), m.Between(-0.3f, 0.3f)), new(0.12f, 0.1f, 0.11f), Palette.Iron * 0.55f, 0.25f, 0);
        }
        Bench(place, m, rough);
        Rack(m);
        // Things hanging from the beams break up the dark above.
        m.Chain(new(1.5f, 3.95f, 0.9f), 9); m.Beam(new(1.5f, 2.75f, 0.9f), new(1.62f, 2.55f, 0.9f), 0.05f, 0.05f, Palette.Iron, 0);
        m.Chain(new(3.0f, 3.95f, 0.9f), 5);
        using (m.At(3.0f, 3.25f, 0.9f)) m.Lantern(place, default, 1.15f, 3.6f);
    }

    static void Bench(Place place, Model m, bool rough)
    {
        using var _ = m.At(2.95f, 0, -2.45f);
        m.Box(new(0, 0.95f, 0), new(2.9f, 0.15f, 1.1f), Palette.Wood[0] * 1.1f, 0.02f);
        foreach (float x in (float[])[-1.25f, 1.25f]) foreach (float z in (float[])[-0.4f, 0.4f]) m.Beam(new(x, 0, z),
            new(x, 0.9f, z), 0.16f, 0.16f, Palette.Timber * 1.4f);
        m.Box(new(0, 0.3f, 0), new(2.6f, 0.08f, 0.9f), Palette.Wood[1], 0.02f);
        if (rough)
        {
            // i % 3 gives the column and i / 3 the layer. Bars 0 to 2 lie at 1.08 and 3 to 5 on
            // top of them at 1.18; the first four are bronze, so the upper layer mixes one bronze
            // with two steel.
            for (int i = 0; i < 6; i++) m.Box(new(-0.95f + i % 3 * 0.2f, 1.08f + i / 3 * 0.1f, 0.1f),
                new(0.16f, 0.09f, 0.42f), i < 4 ? Palette.Bronze * 1.3f : Palette.Steel, 0.006f, 0.85f);
            m.Box(new(0.85f, 1.12f, 0.35f), new(0.3f, 0.24f, 0.2f), Palette.Iron * 1.5f, 0.01f);
            m.Box(new(0.85f, 1.16f, 0.55f), new(0.3f, 0.3f, 0.1f), Palette.Iron * 1.8f, 0.01f);
            m.Beam(new(0.85f, 1.1f, 0.6f), new(0.85f, 1.1f, 0.85f), 0.05f, 0.05f, Palette.Steel * 0.6f, 0);
            using (m.At(0.1f, 1.08f, 0.2f, 60, 0.9f, 90)) m.Hammer();
            m.Turned(new(0.35f, 1.03f, -0.25f), 8, Palette.RustRoof[1], (0.1f, 0), (0.14f, 0.14f), (0.08f, 0.28f), (0.1f, 0.33f));
        }
        m.Crate(-0.5f, 0.34f, 0, 0.5f, 8); m.Crate(0.5f, 0.34f, 0, 0.5f, -8, Palette.Iron * 1.3f);
        m.Turned(new(1.25f, 1.03f, -0.2f), 7, Palette.Cream, (0.05f, 0), (0.05f, 0.2f));
        m.Flames(new(1.25f, 1.24f, -0.2f), 0.05f, 0.16f);
        place.Light(m, new(1.25f, 1.45f, 0), new Vector3(1, 0.6f, 0.24f) * 1.9f, 4.6f, true, 0.4f);
    }

    /// <summary>Tools on pegs above the bench: a row of dark shapes on a lit wall.</summary>
    static void Rack(Model m)
    {
        using var _ = m.At(2.95f, 0, Back + 0.16f);
        m.Box(new(0, 2.72f, 0.02f), new(3.0f, 0.2f, 0.1f), Palette.Wood[1] * 1.2f, 0.015f);
        for (int i = 0; i < 7; i++)
            using (m.At(-1.25f + i * 0.42f, 2.66f, 0.14f, 0, 1, m.Between(-4, 4)))
                switch (i % 4) { case 0: m.Hammer(1.05f); break; case 1: m.Tongs(1.1f); break; case 2: m.Hammer(0.8f); break; default: m.Tongs(0.9f); break; }
        m.Box(new(0, 3.2f, 0.2f), new(3.0f, 0.09f, 0.45f), Palette.Wood[0], 0.015f);
        // Only an even i reads RustRoof, at 0, 2 and 4, so that palette needs at least five
        // entries.
        for (int i = 0; i < 5; i++) m.Turned(new(-1.2f + i * 0.5f, 3.25f, 0.2f), 8,
            i % 2 == 0 ? Palette.RustRoof[i] : Palette.Teal * 0.8f, (0.1f, 0), (0.15f, 0.14f), (0.09f, 0.26f), (0.11f, 0.31f));
        // These are still in the rack's frame at x 2.95, so -6.6 puts the first horseshoe at
        // -3.65, on the back wall left of the hearth.
        for (int i = 0; i < 3; i++) using (m.At(-6.6f + i * 0.5f, 2.75f - i % 2 * 0.12f, 0.06f, 0, 1, 180)) m.Horseshoe(0.18f);
    }

    static void Wares(Place place)
    {
        var m = place.Add("wares", 6, clickable: true);
        using (m.At(3.35f, 0, -0.45f, -24, 1.08f)) m.ArmourStand(Palette.Crimson);
        // Finished work on the right wall, near the player.
        using (m.At(Right - 0.18f, 0, 0.1f, -90))
        {
            // The frame is turned by -90, so x runs along the wall and z points into the room; 0.2
            // keeps a shield just off the wall.
            using (m.At(0, 2.55f, 0.2f)) m.Shield(0.95f, Palette.Teal, Palette.Cream * 0.8f);
            using (m.At(1.5f, 2.5f, 0.2f)) m.Shield(0.85f, Palette.Crimson * 1.1f, Palette.Crimson * 0.8f);
            m.Beam(new(-0.7f, 0.45f, 0.35f), new(2.3f, 0.45f, 0.35f), 0.12f, 0.12f, Palette.Wood[0]);
            m.Beam(new(-0.7f, 1.2f, 0.3f), new(2.3f, 1.2f, 0.3f), 0.1f, 0.12f, Palette.Wood[0]);
            foreach (float x in (float[])[-0.7f, 2.3f]) m.Beam(new(x, 0, 0.35f), new(x, 1.4f, 0.3f), 0.13f, 0.13f, Palette.Timber * 1.5f);
            for (int i = 0; i < 5; i++) using (m.At(-0.35f + i * 0.55f, 0.12f, 0.45f, 0, 1.12f, m.Between(-3, 3), -5)) Smithy.Sword(m,
                i % 2 == 0 ? Palette.Crimson : Palette.Teal);
        }
        using (m.At(3.2f, 0, 2.75f))
        {
            m.Barrel(0, 0, 0, 1.0f);
            for (int i = 0; i < 4; i++) using (m.At(m.Between(-0.15f, 0.15f), 0.55f, m.Between(-0.15f, 0.15f),
                i * 80, 1, m.Between(-9, 9), m.Between(-9, 9))) Smithy.Sword(m, Palette.Timber);
        }
    }
}
