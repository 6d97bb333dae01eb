/*
 * Builds a town gate out of two towers and an arch block between them, and offers separate
 * stretches of town wall. Build shifts the frame 3.75 to either side for Tower, then calls Middle
 * in the unshifted frame. The towers are 3.3 wide, so their inner faces stand at 2.1 and the arch
 * wall, which ends at 2.2, bites 0.1 into them. Battlement crowns both the towers and the arch.
 * Wall works apart from Build, from two ground points and a height function given by its caller.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Two stout towers, an arch with a raised portcullis between them, crimson banners, and the wall running on.</summary>
public static class TownGate
{
    /// <summary>
    /// Half is both the half width of the opening and the radius of its round top, which begins at
    /// Spring; the crown is at 2.7 + 1.9 = 4.6. The portcullis below has its own numbers and
    /// doesn't follow these.
    /// </summary>
    const float Half = 1.9f, Spring = 2.7f;

    public static void Build(Place place, Model m)
    {
        foreach (int side in (int[])[-1, 1])
            using (m.At(side * 3.75f, 0, 0)) Tower(place, m, side);
        Middle(m);
    }

    static void Tower(Place place, Model m, int side)
    {
        foreach (var wall in Surface.Walls(3.3f, 3.6f, -1.5f, 7.2f, 0.18f)) m.Stones(wall, 0.85f, 0.5f, Palette.Stone, Palette.Joint, 0.1f);
        m.Box(new(0, 7.3f, 0), new(3.5f, 0.3f, 3.8f), Palette.PaleStone[0], 0.03f);
        Battlement(m, 3.5f, 3.8f, 7.4f);
        using (m.At(0, 8.0f, 0))
        {
            foreach (var wall in Surface.Walls(2.5f, 2.7f, -0.7f, 0.9f)) m.TimberWall(wall, 2, Palette.Plaster, braces: false);
            for (int i = 0; i < 4; i++)
                using (m.At(0, 0, 0, i * 90)) m.Shingles(Surface.RoofSide(3.9f, 1.95f, 0.7f, 4.2f, 0.35f, 0, 0.05f), 0.48f, 0.44f, Palette.RustRoof);
            m.Turned(new(0, 4.05f, 0), 6, Palette.Bronze * 1.4f, (0.14f, 0), (0.17f, 0.12f), (0.04f, 0.25f), (0.03f, 1.6f));
            // Sway stays on the model until it is changed, so it is set for the flag alone and put
            // back to 0 before the masonry that follows.
            m.Sway = 0.9f;
            m.Triangle(new(0.03f, 5.6f, 0), new(0.03f, 4.95f, 0), new(1.15f, 5.25f, 0.1f), Palette.Crimson * 1.4f, Palette.Crimson, Palette.Crimson * 1.2f);
            // The same flag with two corners swapped, so that it faces the other way and the cloth
            // has two sides.
            m.Triangle(new(0.03f, 4.95f, 0), new(0.03f, 5.6f, 0), new(1.15f, 5.25f, 0.1f), Palette.Crimson * 1.4f, Palette.Crimson, Palette.Crimson * 1.2f);
            m.Sway = 0;
        }
        var front = Surface.Wall(new(-1.6f, 0, 1.7f), new(3.2f, 0, 0), 7);
        m.Window(place, front, 0.5f, 0.79f, 0.5f, 0.9f);
        m.Banner(new(0, 5.3f, 1.78f), 1.15f, 2.5f, Palette.Crimson, Palette.Amber * 1.3f);
        // Minus side points towards the arch, so both lanterns hang beside the passage.
        m.Lantern(place, new(-side * 1.1f, 2.9f, 2.1f), 1.3f, 10);
        m.Beam(new(-side * 1.1f, 2.95f, 1.7f), new(-side * 1.1f, 2.95f, 2.2f), 0.07f, 0.07f, Palette.Iron, 0);
    }

    public static void Battlement(Model m, float width, float depth, float y)
    {
        foreach (var s in Surface.Walls(width, depth, y, y + 0.8f))
        {
            // A Bottom of 3.5 gives (int)3.68 = 3 teeth; short sides still get two.
            int teeth = Math.Max(2, (int)(s.Bottom / 0.95f));
            for (int i = 0; i < teeth; i++)
            {
                // A tooth fills 0.15 to 0.75 of its slot, leaving 40 percent as the gap.
                Vector3 a = s.At((i + 0.15f) / teeth, 0, -0.15f), b = s.At((i + 0.75f) / teeth, 0, -0.15f);
                m.Beam(a + Vector3.UnitY * 0.36f, b + Vector3.UnitY * 0.36f, 0.35f, 0.75f, m.Pick(Palette.Stone) * 1.06f, 0.025f);
            }
        }
    }

    static void Middle(Model m)
    {
        // Tells which part of the wall is hole. The mapping repeats the size and start of the wall
        // given to Stones below and must change with it: v = 0.5 gives y = 2.5, open at the
        // middle, while v = 0.8 gives y = 4.9, which is above the crown and stays stone.
        bool Open(float u, float v)
        {
            float x = (u - 0.5f) * 4.4f, y = v * 8.0f - 1.5f;
            return y < Spring ? MathF.Abs(x) < Half : x * x + (y - Spring) * (y - Spring) < Half * Half;
        }
        foreach (float turn in (float[])[0, 180])
        {
            using var _ = m.At(0, 0, 0, turn);
            m.Stones(Surface.Wall(new(-2.2f, -1.5f, 1.25f), new(4.4f, 0, 0), 8.0f), 0.4f, 0.4f, Palette.Stone, Palette.Joint, 0.09f, Open);
            const int stones = 11;
            for (int i = 0; i < stones; i++)
            {
                // With an odd count one stone sits at the crown: i = 5 gives 90 degrees and a tilt
                // of 0.
                float a = MathF.PI * (i + 0.5f) / stones;
                using var stone = m.At(MathF.Cos(a) * (Half + 0.12f), Spring + MathF.Sin(a) * (Half + 0.12f), 1.3f, 0, 1, a * 180 / MathF.PI - 90);
                m.Box(default, new(0.55f, 0.72f, 0.35f), m.Pick(Palette.PaleStone), 0.02f, 1.12f);
            }
        }
        // Inside of the arch.
        var vault = new Surface((u, v, o) => { float a = MathF.PI * u; return new(-MathF.Cos(a) * Half, Spring + MathF.Sin(a) * Half, 1.25f - 2.5f * v); }, 6, 6, 2.5f);
        // Running u backwards keeps the curve but reverses the handedness of the patch.
        m.Plain(new Surface((u, v, o) => vault.At(1 - u, v, o), 6, 6, 2.5f), Palette.Stone[1] * 0.8f, 0.8f);
        m.Box(new(0, 6.55f, 0), new(4.6f, 0.3f, 3.2f), Palette.PaleStone[0], 0.03f);
        Battlement(m, 4.2f, 3.0f, 6.65f);
        // The portcullis hangs half raised.
        for (int i = 0; i < 7; i++) m.Beam(new(-1.65f + i * 0.55f, 2.75f + m.Between(-0.03f, 0.03f), 0.5f),
            new(-1.65f + i * 0.55f, 4.5f, 0.5f), 0.1f, 0.1f, Palette.Iron * 1.2f, 0);
        // The upper bars are wider than the arch, which is about 1.28 to each side at 4.1, so
        // their ends vanish behind the stones.
        for (int i = 0; i < 3; i++) m.Beam(new(-1.8f, 3.1f + i * 0.5f, 0.5f), new(1.8f, 3.1f + i * 0.5f, 0.5f), 0.09f, 0.09f, Palette.Iron * 1.3f, 0);
    }

    /// <summary>A stretch of town wall between two spots on the ground.</summary>
    public static void Wall(Model m, Func<float, float, float> height, Vector2 from, Vector2 to)
    {
        // The heights at the two ends alone decide: ends at 0 and 1 give a foot at -0.6 and a
        // level top at 5.4.
        float length = Vector2.Distance(from, to), foot = Math.Min(height(from.X, from.Y), height(to.X, to.Y)) - 0.6f,
            top = Math.Max(height(from.X, from.Y), height(to.X, to.Y)) + 4.4f;
        var middle = (from + to) / 2;
        // Turns the local x axis along the wall. The teeth stand at local z = 0.5, so swapping
        // from and to moves them to the other side.
        float turn = -MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        using var _ = m.At(middle.X, 0, middle.Y, turn);
        foreach (var wall in Surface.Walls(length, 1.5f, foot, top, 0.12f).Where((_, i) => i != 2)) m.Stones(wall,
            0.95f, 0.55f, Palette.Stone, Palette.Joint * 1.2f, 0.08f);
        m.Box(new(0, top + 0.05f, 0), new(length, 0.2f, 1.5f), Palette.PaleStone[1], 0.02f);
        // A length under 1.15 gives no teeth, and the loop with its division is skipped.
        int teeth = (int)(length / 1.15f);
        for (int i = 0; i < teeth; i++) m.Box(new(-length / 2 + (i + 0.5f) * length / teeth, top + 0.5f, 0.5f),
            new(0.68f, 0.8f, 0.4f), m.Pick(Palette.Stone) * 1.05f, 0.03f);
    }
}
