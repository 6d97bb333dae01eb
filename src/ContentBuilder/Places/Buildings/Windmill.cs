/*
 * Builds a windmill from the ground up: a tapering stone foot, a railed gallery, a boarded body, a
 * shingled cap and, through Sails, the shaft with its four sails. The parts are fitted by numbers
 * and not by reference, so a change to one radius or height has to be carried to its neighbours.
 * It draws in the caller's frame, with y = 0 as the ground and the door, windows and sails towards
 * positive z.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A mill on a stone foot, with a turning cap and four patched sails. Lean it with the frame it is built in.</summary>
public static class Windmill
{
    public static void Build(Place place, Model m)
    {
        // v runs from bottom to top, so the radius shrinks from 3.7 to 3.2. At y = 0 it is about
        // 3.57, which is why the door stands at 3.62.
        m.Stones(Surface.Round(-1.2f, 3.4f, v => 3.7f - 0.5f * v), 0.95f, 0.5f, Palette.PaleStone, Palette.Joint, 0.11f);
        m.Turned(new(0, 3.3f, 0), 18, [Palette.Timber * 1.5f, Palette.Wood[0], Palette.Wood[2]], 0.01f, (3.3f, 0), (4.2f, 0.12f), (4.2f, 0.3f));
        for (int i = 0; i < 18; i++)
        {
            // The last b is a full turn, so the rail closes on the first post.
            float a = MathF.Tau * i / 18, b = MathF.Tau * (i + 1) / 18; Vector3 At(float t, float y) => new(MathF.Sin(t) * 4.05f, y, MathF.Cos(t) * 4.05f);
            m.Beam(At(a, 3.6f), At(a, 4.5f), 0.12f, 0.12f, Palette.Timber * 1.6f, 0.01f); m.Beam(At(a, 4.45f), At(b, 4.45f), 0.1f, 0.12f, Palette.Wood[0], 0.01f);
        }
        var body = Surface.Round(3.5f, 10.2f, v => 2.85f - 0.85f * v);
        m.Boards(body, 0.42f, Palette.GreyWood); m.Timber(body, 0, 0.985f, 1, 0.985f, 0.3f, Palette.Timber * 1.5f, 0.16f);
        // The power below 1 makes the cap bulge: halfway up the radius is about 1.46, where a
        // straight cone would have 1.28. The 0.05 keeps the tip from shrinking to nothing.
        m.Shingles(Surface.Round(10.0f, 13.0f, v => 2.45f * MathF.Pow(1 - v, 0.8f) + 0.05f, v => new(0, -0.3f * v)), 0.5f, 0.44f, Palette.RustRoof, 0.08f, true);
        m.Door(Surface.Wall(new(-1.2f, 0, 3.62f), new(2.4f, 0, 0), 3), 0.5f, 1.35f, 2.2f, Palette.Teal * 0.8f);
        // The body narrows upwards, so the upper window needs a smaller z to stay just in front of
        // the boards.
        foreach (var (y, z) in ((float, float)[])[(5.6f, 2.65f), (8.0f, 2.32f)]) m.Window(place,
            Surface.Wall(new(-0.8f, y, z), new(1.6f, 0, 0), 1.6f), 0.5f, 0.1f, 0.7f, 0.95f, Palette.Teal, y < 6);
        Sails(m);
    }

    static void Sails(Model m)
    {
        m.Beam(new(0, 10.6f, 0), new(0, 10.8f, 3.6f), 0.4f, 0.4f, Palette.Timber * 1.4f, 0.01f);
        // The sails are drawn inside this tilted frame, so they stand at 24, 114, 204 and 294
        // degrees.
        using var _ = m.At(0, 10.8f, 3.5f, 0, 1, 24);
        m.Lump(default, new(0.42f, 0.42f, 0.3f), Palette.Iron * 1.6f, 0.05f, 1);
        for (int i = 0; i < 4; i++)
            using (m.At(0, 0, 0.05f, 0, 1, i * 90))
            {
                m.Beam(new(0, 0, 0), new(0, 7.4f, 0), 0.22f, 0.2f, Palette.Wood[0], 0.015f);
                for (int k = 0; k < 11; k++) m.Beam(new(-0.25f, 1.3f + k * 0.58f, 0), new(1.65f, 1.3f + k * 0.58f, 0.08f), 0.07f, 0.08f, Palette.Wood[2] * 1.1f, 0.008f);
                m.Beam(new(1.62f, 1.2f, 0.08f), new(1.62f, 7.2f, 0.08f), 0.08f, 0.08f, Palette.Wood[2] * 1.1f, 0.01f);
                // Cloth with patches: whatever the miller's shirts could spare.
                m.Sway = 0.35f;
                for (int k = 0; k < 5; k++) for (int j = 0; j < 2; j++)
                    {
                        // One patch is left out, so the laths show through the second sail.
                        if (i == 1 && k == 3 && j == 1) continue;
                        float x = 0.12f + j * 0.74f, y = 1.5f + k * 1.12f;
                        // The remainders scatter the colours in a fixed pattern: on the first sail
                        // k = 3, j = 0 gives 9 % 7 = 2 and is crimson.
                        var c = (k * 3 + j + i) % 7 == 2 ? Palette.Crimson * 1.25f
                            : (k + j * 2 + i) % 6 == 4 ? Palette.Teal * 1.2f : Palette.Cream * m.Uneven(0.06f);
                        m.Quad(new(x, y, 0.1f), new(x + 0.74f, y, 0.14f), new(x + 0.74f, y + 1.12f, 0.14f), new(x, y + 1.12f, 0.1f), c * 0.92f, c);
                        // The back of the cloth, 0.08 behind the front, with its corners in the
                        // opposite order and a darker colour.
                        m.Quad(new(x + 0.74f, y, 0.06f), new(x, y, 0.02f), new(x, y + 1.12f, 0.02f),
                            new(x + 0.74f, y + 1.12f, 0.06f), c * 0.8f, c * 0.8f);
                    }
                m.Sway = 0;
            }
    }
}
