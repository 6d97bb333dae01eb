/*
 * Builds a market square with five stalls, seen from beneath an awning, by day or by evening. Both
 * public entry points run the same private Build and differ only in the daylight they pass. Stall
 * raises the frame, the cloth and three stepped shelves, then calls the goods method it was given
 * while its own placement is still in force, so goods are laid out in the stall's coordinates.
 * Step tells most of them where the shelves are. The square is level, and the town behind it takes
 * its height from the ground.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Fair as a visitor sees it: from under one awning, with a stall for every kind of want.</summary>
public static class FairScene
{
    static readonly Daylight Morning = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.55f, 0.72f, 0.42f)),
        FogStart = 26, FogEnd = 150, Glow = 0.32f, LampStrength = 0.25f };
    static readonly Daylight Evening = Daylight.Dusk with { Sun = Vector3.Normalize(new(-0.7f, 0.4f, 0.42f)), FogStart = 26, FogEnd = 150 };

    /// <summary>
    /// Level as far as z -12 and 14 to either side, which covers all the stalls; they are placed at
    /// y 0. Beyond that the ground climbs by up to 3.2 at the back and 2 at the sides.
    /// </summary>
    static float Height(float x, float z) => 3.2f * Noise.Step(-12, -34, z) + 2 * Noise.Step(14, 28, MathF.Abs(x));

    static Soil Paint(float x, float z)
    {
        // Distance from the edge of an oval, negative inside, with noise to fray it. Scaling x by
        // 0.85 and z by 0.8 stretches the radius of 9.5 to about 11.2 across and 11.9 in depth.
        float ragged = (Noise.Cloudy(x * 0.9f, z * 0.9f, 3, 61) - 0.5f) * 2.4f, off = Vector2.Distance(new(x * 0.85f, z * 0.8f), new(0, 1)) - 9.5f + ragged;
        var c = Vector3.Lerp(Soils.Cobbles(x, z, 0.58f), Soils.Track(x, z), Noise.Step(-0.3f, 0.3f, off));
        c = Vector3.Lerp(c, Soils.Meadow(x, z), Noise.Step(3.2f, 3.9f, off));
        // Straw and cabbage leaves, as after any good morning.
        float litter = Noise.Cells(x * 7, z * 4.2f, 13).Cell * Noise.Cloudy(x * 0.7f, z * 0.7f, 3, 15);
        c = Vector3.Lerp(c, Palette.StrawRoof[2] * 1.15f, Noise.Step(0.5f, 0.54f, litter) * 0.75f);
        // The tracks are mixed in last, so that straw does not cover them.
        return new(Vector3.Lerp(c, Palette.EarthDark * 0.5f, Paw(x, z) * 0.9f));
    }

    /// <summary>A wolf has been here. The tracks lead from the cheese to the street.</summary>
    static float Paw(float x, float z)
    {
        // Returns the strongest mark at this point, 0 where there is none. Taking the maximum
        // keeps overlapping pad and toes from adding up beyond a full print.
        float mark = 0;
        for (int i = 0; i < 9; i++)
        {
            // Odd prints are set 0.24 to the side, for left and right feet. The trail starts at
            // (0.9, -1.9), goes on to (1.34, -1.04) and ends at (2.5, 4.98).
            var at = new Vector2(0.9f + i * 0.2f + i % 2 * 0.24f, -1.9f + i * 0.86f);
            var d = new Vector2(x, z) - at;
            // Skips prints further off than about 0.35. The outer toes reach 0.2 + 0.065 = 0.265
            // from the middle, so nothing is cut off; larger paws would need a larger limit.
            if (d.LengthSquared() > 0.12f) continue;
            mark = MathF.Max(mark, Noise.Step(0.13f, 0.1f, new Vector2(d.X, d.Y * 1.2f).Length()));
            // The four toes lie evenly about the middle, at -0.15, -0.05, 0.05 and 0.15, with the
            // inner two a little further forward.
            for (int toe = -1; toe <= 2; toe++) mark = MathF.Max(mark,
                Noise.Step(0.065f, 0.045f, Vector2.Distance(d, new(toe * 0.1f - 0.05f, 0.2f - MathF.Abs(toe - 0.5f) * 0.045f))));
        }
        return mark;
    }

    public static Place Build() => Build(Morning);

    /// <summary>Trade goes on by lantern light.</summary>
    public static Place BuildEvening() => Build(Evening);

    static Place Build(Daylight day)
    {
        // The ground ends at z 9.4, straight below the eye. An eye that is moved well back or
        // turned round needs more of it.
        var ground = new Ground { From = new(-30, -46), To = new(30, 9.4f), Height = Height, Paint = Paint, Cell = 0.8f, PaintSize = 3072, LightSize = 900 };
        var place = new Place { Day = day, Ground = ground, Sky = new SkyPainter(day, 9), Eye = new Eye(new(0.2f, 3.2f, 9.4f), new(0, 1.95f, 0), 49) };
        // The side stalls are turned towards the middle: positive angles on the left, negative on
        // the right. Cheese gets a width of 4.4 because its rows reach about 2 to either side,
        // more than the default of 3.6 can hold.
        Stall(place, "cheese stall", new(-0.3f, 0, -4.6f), 0, Palette.Crimson, Cheese, 4.4f);
        Stall(place, "fruit stall", new(-4.75f, 0, 2.5f), 58, Palette.Teal, Fruit);
        Stall(place, "pot stall", new(4.85f, 0, 2.6f), -57, Palette.Amber, Pots);
        Stall(place, "potion stall", new(-5.4f, 0, -2.5f), 36, Palette.Hex(0x6a4f96), Potions);
        Stall(place, "cloth stall", new(5.3f, 0, -2.6f), -34, Palette.Teal, Cloth);
        OwnAwning(place);
        Bunting(place);
        Litter(place);
        OwnLamps(place);
        Town(place, ground);
        place.Stand("selvin", -1.2f, 2.5f, 15, 1.2f);
        place.Stand("neleya", 1.6f, 2.0f, -25, 1.2f);
        place.Stand("whisper", 0.25f, 0.5f, -8, 1.2f);
        return place;
    }

    static void Stall(Place place, string name, Vector3 at, float turn, Vector3 cloth, Action<Model> goods, float width = 3.6f)
    {
        // The number passed here is the length of the name, so renaming a stall changes it, and
        // two stalls can share one: "cheese stall" and "potion stall" both give 12.
        var m = place.Add(name, name.Length, clickable: true);
        // This placement holds until the method returns, so the frame, the goods and the lantern
        // all turn with the stall.
        using var _ = m.At(at, turn);
        foreach (int s in (int[])[-1, 1])
        {
            // The front posts are 0.9 shorter than the back ones, to follow the awning as it
            // slopes down towards the customer.
            m.Beam(new(s * width * 0.47f, 0, 0.85f), new(s * width * 0.47f, 2.85f, 0.85f), 0.13f, 0.13f, Palette.Wood[0] * 1.1f, 0.01f);
            m.Beam(new(s * width * 0.47f, 0, -0.95f), new(s * width * 0.47f, 3.75f, -0.95f), 0.13f, 0.13f, Palette.Wood[0] * 1.1f, 0.01f);
        }
        m.Awning(new(0, 3.85f, -1.05f), width + 0.3f, 2.35f, 1.15f, cloth * 1.15f, Palette.Cream, 9);
        m.Boards(Surface.Wall(new(-width * 0.46f, 0, -0.9f), new(width * 0.92f, 0, 0), 2.2f), 0.3f, Palette.Wood);
        for (int i = 0; i < 8; i++) m.Box(new(-width * 0.4f + i * width * 0.114f, 0.5f, 0.75f), new(width * 0.11f, 0.9f, 0.07f), m.Pick(Palette.Wood), 0.008f);
        // Three steps show the wares to those who are still deciding.
        for (int i = 0; i < 3; i++) m.Box(new(0, 0.93f + i * 0.26f, 0.52f - i * 0.42f), new(width * 0.96f, 0.09f, 0.5f), Palette.Wood[2] * (1.25f - i * 0.08f), 0.008f);
        goods(m);
        using (m.At(width * 0.4f, 2.25f, 0.95f)) m.Lantern(place, default, 0.95f, 4.5f);
    }

    /// <summary>
    /// A point on top of a shelf, in stall coordinates; step 2 gives y 1.5 and z -0.34. The rise of
    /// 0.26 and the setback of 0.42 repeat those of the shelves in Stall, so change both together
    /// or the goods will float or sink.
    /// </summary>
    static Vector3 Step(int step, float x) => new(x, 0.98f + step * 0.26f, 0.5f - step * 0.42f);

    static void Cheese(Model m)
    {
        // Each higher shelf holds one wheel fewer and starts 0.24 further in, so the wheels sit
        // over the gaps below: 8, 7 and 6.
        for (int step = 0; step < 3; step++)
            for (int i = 0; i < 8 - step; i++)
                using (m.At(Step(step, -1.75f + i * 0.5f + step * 0.24f), m.Between(0, 360)))
                {
                    Stores.Cheese(m, m.Between(0.19f, 0.24f), m.Dice.Next(3) == 0);
                    if (step == 2 && i % 2 == 0) using (m.At(0, 0.18f, 0, 40)) Stores.Cheese(m, 0.19f);
                }
        using (m.At(-1.0f, 2.1f, -0.55f)) for (int i = 0; i < 5; i++) using (m.At(i * 0.5f, 0, 0))
        {
            m.Beam(new(0, 0.6f, 0), new(0, 0.25f, 0), 0.02f, 0.02f, Palette.Cream * 0.6f, 0);
            m.Lump(new(0, 0.1f, 0), new(0.11f, 0.18f, 0.11f), Palette.Hex(0xe8c878), 0.04f, 1);
        }
    }

    static void Fruit(Model m)
    {
        Vector3[] kinds = [Palette.Crimson * 1.7f, Palette.Amber * 1.25f, Palette.Hex(0x8fa83c), Palette.Hex(0x6a3f78), Palette.Hex(0xd97a30), Palette.Hex(0xc9c060)];
        for (int step = 0; step < 3; step++)
            for (int box = 0; box < 4; box++)
                using (m.At(Step(step, -1.26f + box * 0.84f)))
                {
                    // Moving on by two for each shelf keeps a fruit from standing above itself.
                    // The shelves show kinds 0 to 3, then 2 to 5, then 4, 5, 0 and 1.
                    var c = kinds[(box + step * 2) % 6];
                    m.Box(new(0, 0.09f, 0), new(0.78f, 0.2f, 0.44f), Palette.Wood[3] * 1.3f, 0.006f, 1.05f);
                    // Fourteen fruits make rows of 5, 5 and 4. The last four, from i 10 on, form
                    // the front row and are raised by 0.09, so the box looks heaped.
                    for (int i = 0; i < 14; i++) m.Lump(new(-0.29f + i % 5 * 0.145f, 0.2f + (i > 9 ? 0.09f : 0), -0.13f + i / 5 * 0.13f),
                        new Vector3(0.09f) * m.Uneven(0.12f), c * m.Uneven(0.18f), 0.03f, 1);
                }
    }

    static void Pots(Model m)
    {
        Vector3[] glaze = [Palette.RustRoof[1], Palette.Teal * 1.3f, Palette.Cream, Palette.Bronze * 1.3f, Palette.Hex(0x4d5a86), Palette.RustRoof[3]];
        for (int step = 0; step < 3; step++)
            for (int i = 0; i < 7; i++)
            {
                // Every point of the profile is a share of r or h, so pots of all sizes keep one
                // shape. The last point dips just inside the mouth and takes the darkest colour.
                float r = m.Between(0.13f, 0.19f), h = m.Between(0.26f, 0.46f); var c = glaze[m.Dice.Next(6)];
                m.Turned(Step(step, -1.5f + i * 0.5f), 12, [c * 0.75f, c, c * 1.15f, c * 0.85f, c * 1.2f, c * 0.4f], 0,
                    (r * 0.6f, 0), (r, h * 0.35f), (r * 0.9f, h * 0.62f), (r * 0.55f, h * 0.85f), (r * 0.7f, h), (r * 0.5f, h * 0.97f));
            }
        for (int i = 0; i < 5; i++) using (m.At(-1.2f + i * 0.6f, 2.35f, 0.72f, 0, 1, 0, 8))
        {
            m.Beam(new(0, 0.2f, 0), new(0, -0.1f, 0), 0.03f, 0.02f, Palette.Iron, 0);
            using (m.At(0, -0.28f, 0, 0, 1, 0, 90)) m.Turned(default, 14,
                [Palette.Bronze, Palette.Bronze * 1.6f, Palette.Bronze * 0.9f], 0, (0.12f, 0), (0.18f, 0.06f), (0.15f, 0.055f));
        }
    }

    static void Potions(Model m)
    {
        var wall = Surface.Wall(new(-1.6f, 1.55f, -0.7f), new(3.2f, 0, 0), 1.3f);
        m.Shelves(wall, 0, 0, 1, 0.95f, 2, 0.3f, Palette.Wood[1], Stores.Flasks);
        // Only the two lower shelves are filled here. The heights and the setback repeat those in
        // Step by hand and must follow it.
        for (int step = 0; step < 2; step++) Stores.Flasks(m, Surface.Wall(new(-1.6f, 0.98f + step * 0.26f, 0.33f - step * 0.42f), new(3.2f, 0, 0), 1), 0, 0, 1, 0.42f);
    }

    static void Cloth(Model m)
    {
        Vector3[] dyes = [Palette.Crimson * 1.3f, Palette.Teal * 1.2f, Palette.Amber, Palette.Hex(0x5d6a96), Palette.Cream, Palette.Hex(0x7d8a4a)];
        // A tilt of 90 degrees lays each bolt with its end towards the customer. Raising it by
        // 0.11, a little less than its radius, rests it on the shelf, and -0.2 centres its length
        // of about 0.4.
        for (int step = 0; step < 3; step++)
            for (int i = 0; i < 6; i++)
                using (m.At(Step(step, -1.4f + i * 0.55f) + new Vector3(0, 0.11f, -0.2f), 0, 1, 0, 90)) m.Turned(default, 9,
                    [dyes[(i + step) % 6], dyes[(i + step) % 6] * 1.1f, dyes[(i + step) % 6] * 0.7f],
                    0.004f, (0.12f, 0), (0.125f, 0.4f), (0.04f, 0.41f));
        // The trim is taken three dyes further on, so it never matches its own cloth: 0 with 3, 1
        // with 4, 2 with 5, 3 with 0.
        for (int i = 0; i < 4; i++) using (m.At(-1.2f + i * 0.8f, 2.5f, -0.72f)) m.Banner(default, 0.6f, 0.75f, dyes[i], dyes[(i + 3) % 6]);
    }

    /// <summary>The cloth over the player's own head frames the picture.</summary>
    static void OwnAwning(Place place)
    {
        var m = place.Add("awning", 20, twoSided: true);
        // The half turn makes the cloth slope away from the viewer. It runs from z 9.8, behind the
        // eye at 9.4, to about z 5, where the two poles below meet it.
        using (m.At(0, 0, 7.6f, 180)) m.Awning(new(0, 5.3f, -2.2f), 13, 4.8f, 0.45f, Palette.Crimson * 1.25f, Palette.Cream, 17);
        foreach (float x in (float[])[-3.9f, 4.1f]) m.Beam(new(x, 0, 5.3f), new(x, 4.9f, 5.3f), 0.16f, 0.16f, Palette.Wood[0] * 1.15f, 0.015f);
    }

    /// <summary>Lamps outside the picture, which light faces from the front.</summary>
    static void OwnLamps(Place place)
    {
        var m = place.Add("own lamps", 23);
        // The x values are those of the awning poles and should move with them.
        foreach (float x in (float[])[-3.9f, 4.1f]) m.Lantern(place, new(x, 3.4f, 5.0f), 1.3f, 7);
    }

    static void Bunting(Place place)
    {
        var m = place.Add("bunting", 21, twoSided: true);
        Vector3[] colours = [Palette.Crimson * 1.4f, Palette.Cream, Palette.Teal * 1.4f, Palette.Amber * 1.15f];
        // The first two ropes meet at the middle pole, and the third ends at the right one. The
        // poles are listed separately below, each 0.2 higher than its rope, so a moved rope end
        // needs its pole moved as well.
        foreach (var (a, b) in ((Vector3, Vector3)[])[(new(-7.6f, 5.6f, -4), new(0.2f, 6.3f, -7.5f)),
            (new(0.2f, 6.3f, -7.5f), new(7.8f, 5.5f, -4)), (new(-8, 5.0f, 1.5f), new(7.8f, 5.5f, -4))])
        {
            const int flags = 17;
            // The rope sags by 3.4 * 0.25 = 0.85 halfway and not at all at its ends.
            Vector3 At(float t) => Vector3.Lerp(a, b, t) - new Vector3(0, 3.4f * t * (1 - t), 0);
            for (int i = 0; i < flags; i++)
            {
                Vector3 p = At((float)i / flags), q = At((i + 1f) / flags), tip = Vector3.Lerp(p, q, 0.5f) - new Vector3(0, 0.52f, 0);
                m.Beam(p, q, 0.025f, 0.025f, Palette.Cream * 0.7f, 0);
                var c = colours[i % 4];
                // Sway is model state. It is switched on for the flag alone and set back to 0, or
                // the next piece of rope and the poles would take it on too.
                m.Sway = 0.8f; m.Triangle(Vector3.Lerp(p, q, 0.08f), tip, Vector3.Lerp(p, q, 0.92f), c, c * 0.85f, c); m.Sway = 0;
            }
        }
        foreach (var (x, z, h) in ((float, float, float)[])[(-7.6f, -4, 5.8f), (0.2f, -7.5f, 6.5f), (7.8f, -4, 5.7f)]) m.Beam(new(x, 0, z),
            new(x, h, z), 0.15f, 0.15f, Palette.Wood[0], 0.02f);
    }

    static void Litter(Place place)
    {
        var m = place.Add("baskets", 22);
        m.Crate(-2.7f, 0, 4.3f, 0.85f, 24, Palette.Crimson * 1.5f, 1); m.Crate(-3.5f, 0, 5.2f, 0.85f, -8, Palette.Hex(0x8fa83c), 1);
        m.Barrel(3.0f, 0, 4.6f, 0.95f); m.Sack(2.4f, 0, -2.9f); m.Sack(-3.1f, 0, -3.9f); m.Sack(-2.6f, 0, -3.6f, 0.8f);
        m.Barrel(3.1f, 0, -4.6f, 1.0f); m.Crate(2.5f, 0, -4.2f, 0.8f, 12, Palette.Amber, 1);
        // One wheel got away, with a bite in it.
        using (m.At(1.75f, 0.27f, 1.5f, 35, 1, 0, 78)) Stores.Cheese(m, 0.3f, true);
        foreach (var (x, z) in ((float, float)[])[(-1.9f, 3.6f), (-1.5f, 4.5f), (-2.2f, 2.7f)]) m.Lump(new(x, 0.08f, z), new(0.09f), Palette.Crimson * 1.6f, 0.03f, 1);
    }

    static void Town(Place place, Ground ground)
    {
        var m = place.Add("town", 30);
        // Each building draws around its own origin, so its placement has to be open while it
        // builds. Asking the ground for the height matters further back, where the land rises.
        using (m.At(ground.At(-11.5f, -11), 30)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Teal, 6.4f);
        using (m.At(ground.At(11.8f, -12), -24)) Shop.Build(place, m);
        using (m.At(ground.At(2.8f, -16.5f), -6)) Cottage.Build(place, m, Palette.SlateRoof, Palette.PlasterWarm, Palette.Crimson, 6.2f, true);
        using (m.At(ground.At(-4.8f, -36), 8, 0.6f)) MagicTower.Build(place, m);
        using (m.At(ground.At(18, -24), -20)) Cottage.Build(place, m, Palette.RustRoof, Palette.Plaster, Palette.Teal);
        var trees = place.Add("trees", 31, twoSided: true);
        // The last number chooses the tree: 2 is a fir, 0 a green broadleaf, 1 an autumn one. The
        // turn comes from x, so neighbours differ and the view stays the same on every build.
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-6.3f, -13.5f, 6.2f, 0), (7.2f, -14.5f, 5.6f, 1), (-17, -15, 8, 0),
            (17.5f, -9, 7, 0), (-14, -24, 10, 2), (9.5f, -28, 11, 2), (-22, -22, 10, 2),
            (22, -20, 9, 0), (-9.5f, -29, 11, 2), (14, -33, 11, 2), (3, -33, 10, 2)])
            using (trees.At(ground.At(x, z, -0.1f), x * 40)) if (kind == 2) trees.Fir(h); else trees.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 500);
    }
}
