/*
 * Builds two small scenes around the current frame's origin: a roofed piece of stone wall with a
 * window, and a fenced ring of sand with swords in a mound. The second borrows Smithy.Sword, which
 * models a sword standing on its tip, so each one needs only a frame with its position, scale and
 * tilt.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Two places of the town that are hardly buildings.</summary>
public static class SmallWorks
{
    /// <summary>A piece of wall with a shutter in it, a candle, and a step worn hollow.</summary>
    public static void ComplaintsWindow(Place place, Model m)
    {
        foreach (var wall in Surface.Walls(2.7f, 1.5f, -0.3f, 2.6f, 0.06f)) m.Stones(wall, 0.5f, 0.32f, Palette.PaleStone, Palette.Joint, 0.07f);
        // The eaves height of 2.5 lies below the wall's top at 2.6, so the roof covers the joint.
        m.GableRoof(2.7f, 1.5f, 2.5f, 3.7f, Palette.TealRoof, 0.4f, 0.3f, 0.34f, 0.32f, sag: 0.08f);
        var front = Surface.Wall(new(-1.35f, 0, 0.76f), new(2.7f, 0, 0), 2.6f);
        m.Window(place, front, 0.5f, 0.4f, 1.05f, 1.05f, Palette.Teal, always: true);
        m.Box(new(0, 0.95f, 1.05f), new(1.6f, 0.12f, 0.6f), Palette.Wood[2] * 1.2f, 0.01f);
        m.Box(new(0, 0.1f, 1.4f), new(1.0f, 0.25f, 0.5f), Palette.Stone[1], 0.03f);
    }

    /// <summary>A ring of sand behind a fence. In its middle stand the swords that nobody came back for.</summary>
    public static void Heap(Place _, Model m)
    {
        const int posts = 16; const float r = 3.7f;
        m.Turned(new(0, -0.25f, 0), 18, [Palette.Earth, Palette.Hex(0xd9bd86), Palette.Hex(0xd9bd86)], 0.02f, (r + 0.1f, 0), (r - 0.1f, 0.32f), (r * 0.5f, 0.34f));
        for (int i = 0; i < posts; i++)
        {
            float a = MathF.Tau * i / posts, b = MathF.Tau * (i + 1) / posts;
            Vector3 At(float t, float y) => new(MathF.Sin(t) * r, y, MathF.Cos(t) * r);
            m.Beam(At(a, -0.2f), At(a, 1.15f), 0.19f, 0.19f, m.Pick(Palette.Wood), 0.02f);
            // Skipping i = 0 leaves out the rails between posts 0 and 1, an entrance about 1.44
            // wide. At i = 15, b is a full turn, so the last rails close on post 0.
            if (i > 0) foreach (float y in (float[])[0.5f, 1.0f]) m.Beam(At(a, y), At(b, y), 0.09f, 0.15f, m.Pick(Palette.Wood) * 1.15f, 0.015f);
        }
        for (int i = 0; i < 12; i++) m.Lump(new(m.Between(-0.8f, 0.8f), 0.15f, m.Between(-0.6f, 0.6f)), new(0.4f, 0.25f, 0.35f), Palette.Hex(0xb89a68), 0.2f, 1);
        // A height of 0.25 puts the tips into the mound, so that the tilted swords look stuck in
        // it and not about to fall.
        for (int i = 0; i < 6; i++) using (m.At(m.Between(-0.6f, 0.6f), 0.25f, m.Between(-0.4f, 0.4f), i * 50,
            1.25f, m.Between(-22, 22), m.Between(-16, 16))) Smithy.Sword(m, i % 2 == 0 ? Palette.Teal : Palette.Crimson);
        foreach (int s in (int[])[-1, 1])
        {
            m.Beam(new(s * 1.1f, 0, r + 0.4f), new(s * 1.1f, 4.3f, r + 0.4f), 0.14f, 0.14f, Palette.Timber * 1.6f, 0.01f);
            m.Banner(new(s * 1.1f, 4.1f, r + 0.52f), 1.0f, 1.8f, (s < 0 ? Palette.Teal : Palette.Crimson) * 1.2f, Palette.Amber * 1.3f);
        }
    }
}
