/*
 * Draws small landmarks as extension methods on Model, each around the origin of the current frame
 * and independent of the others. Bent shapes such as humps and ribs are made of short straight
 * beams between points on an arc, which a local function computes. Lighthouse and Hamlet also take
 * the Place, because they add a light or smoke to it; the others only add shapes.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Small sights of the travel map, which can't be entered.</summary>
public static class Sights
{
    public static void Lighthouse(this Model m, Place place)
    {
        // Each drum narrows by 0.1, the same amount by which the next one starts smaller, so the
        // five join without a ledge: the first ends at radius 0.85, where the second begins.
        for (int i = 0; i < 5; i++) m.Turned(new(0, i * 1.15f - 0.2f, 0), 12,
            i % 2 == 0 ? Palette.Cream : Palette.Crimson * 1.5f, (0.95f - i * 0.1f, 0), (0.85f - i * 0.1f, 1.15f));
        m.Turned(new(0, 5.5f, 0), 12, Palette.PaleStone[1], (0.75f, 0), (0.75f, 0.2f));
        // Fire stays in force for later shapes, so the roof and the house would glow too if it
        // were not set back to default here.
        m.Fire = new Vector3(1, 0.7f, 0.3f) * 0.9f; m.Turned(new(0, 5.7f, 0), 8, Palette.Amber, (0.38f, 0), (0.38f, 0.7f)); m.Fire = default;
        m.Turned(new(0, 6.4f, 0), 10, [Palette.TealRoof[0], Palette.TealRoof[1] * 1.2f], 0, (0.7f, 0), (0.02f, 0.95f));
        place.Light(m, new(0, 6, 0.9f), new Vector3(1, 0.7f, 0.35f) * 1.6f, 5, true, 2.2f);
        m.House(1.9f, 0.5f, -20, Palette.RustRoof, 0.85f);
    }

    /// <summary>Three humps, a tail and a polite expression.</summary>
    public static void Serpent(this Model m)
    {
        var skin = Palette.Hex(0x3f8f7c); var belly = Palette.Hex(0xd8c98a);
        // A hump reaches 0.95 * high to either side of x, and its ends lie 0.25 below ground.
        // Arch(0, 1.7, 0.85) runs from about -1.6 to 1.6 and peaks at 1.45.
        void Arch(float x, float high, float thick)
        {
            const int parts = 8;
            for (int i = 0; i < parts; i++)
            {
                Vector3 At(int k) { float a = MathF.PI * k / parts; return new(x - MathF.Cos(a) * high * 0.95f, MathF.Sin(a) * high - 0.25f, 0); }
                // Each beam runs 15 percent past its end point, to fill the wedge that would open
                // on the outside of the bend.
                m.Beam(At(i), At(i + 1) + (At(i + 1) - At(i)) * 0.15f, thick, thick, skin * (i % 2 == 0 ? 1 : 1.15f), 0.01f);
                if (i is > 1 and < 6) m.Turned(Vector3.Lerp(At(i), At(i + 1), 0.5f) + new Vector3(0, thick * 0.4f, 0),
                    4, Palette.Amber * 1.2f, (thick * 0.3f, 0), (0.01f, thick * 0.7f));
            }
        }
        Arch(0, 1.7f, 0.85f); Arch(3.1f, 1.25f, 0.7f); Arch(5.5f, 0.8f, 0.5f);
        m.Beam(new(-2.7f, -0.4f, 0), new(-3.1f, 1.8f, 0), 0.8f, 0.8f, skin, 0.02f); m.Beam(new(-3.1f, 1.6f, 0), new(-3.7f, 2.7f, 0.1f), 0.72f, 0.72f, skin * 1.1f, 0.02f);
        m.Lump(new(-4.1f, 2.9f, 0.15f), new(0.85f, 0.5f, 0.55f), skin * 1.2f, 0.04f, 1); m.Lump(new(-4.7f, 2.72f, 0.2f), new(0.45f, 0.26f, 0.42f), belly, 0.03f, 1);
        foreach (int s in (int[])[-1, 1])
        {
            m.Lump(new(-3.95f, 3.25f, 0.15f + s * 0.3f), new(0.17f), Palette.Cream * 1.2f, 0, 1);
            m.Lump(new(-4.06f, 3.27f, 0.2f + s * 0.33f), new(0.09f), Palette.Iron * 0.4f, 0, 0);
        }
    }

    /// <summary>The bones of a giant, half sunk into the ground.</summary>
    public static void Bones(this Model m)
    {
        var bone = Palette.Hex(0xd9cfb4);
        for (int i = 0; i < 7; i++)
        {
            // The ribs are largest at i = 2 and 3, about 1.77, and shrink to 1.23 at the skull and
            // 0.96 at the far end.
            float r = 1.9f - MathF.Abs(i - 2.5f) * 0.27f;
            m.Lump(new(i * 1.05f, 0.2f, 0), new(0.4f, 0.3f, 0.35f), bone, 0.08f, 0);
            foreach (int s in (int[])[-1, 1])
                for (int k = 0; k < 4; k++)
                {
                    Vector3 At(int n)
                    {
                        // Four steps of 0.24 pi end at 0.96 pi, just short of half a circle: the
                        // rib leaves the spine, peaks near n = 2 and comes down again well out to
                        // the side.
                        float a = MathF.PI * 0.24f * n;
                        return new(i * 1.05f + n * 0.06f, MathF.Sin(a) * r * 1.25f + 0.1f, s * (0.25f + (1 - MathF.Cos(a)) * r * 0.62f));
                    }
                    m.Beam(At(k), At(k + 1), 0.24f - k * 0.04f, 0.24f - k * 0.04f, bone * 1.05f, 0.01f);
                }
        }
        m.Lump(new(-1.9f, 0.75f, 0), new(1.25f, 0.75f, 0.85f), bone * 1.1f, 0.06f, 1); m.Box(new(-3.1f, 0.4f, 0), new(1.3f, 0.55f, 0.85f), bone, 0.05f, 0.85f);
        foreach (int s in (int[])[-1, 1])
        {
            m.Lump(new(-2.4f, 0.95f, s * 0.62f), new(0.28f), Palette.Iron * 0.4f, 0, 1);
            m.Turned(new(-1.3f, 1.2f, s * 0.5f), 5, bone, (0.2f, 0), (0.02f, 1.2f));
        }
    }

    public static void Hamlet(this Model m, Place place, int houses)
    {
        for (int i = 0; i < houses; i++)
        {
            // Steps of 2.2 radians, about 126 degrees, scatter the houses round the centre. The
            // fourth comes within 18 degrees of the first, but the alternating radius puts it at
            // 2.2 instead of 1.5.
            float a = i * 2.2f + 0.6f, r = 1.5f + i % 2 * 0.7f;
            m.House(MathF.Sin(a) * r, MathF.Cos(a) * r, m.Between(-35, 35), i % 3 == 0 ? Palette.StrawRoof : Palette.RustRoof, 0.85f);
        }
        // The smoke is kept in the Place, outside the model's frame, so its position needs
        // ToWorld. The hamlet gets one plume, even when houses is 0.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0.3f, 1.9f, 0)), new(0.5f, 1.4f, -0.2f), 0.35f, 0.4f));
    }

    /// <summary>Sheep, seen from above: clouds with somewhere to be.</summary>
    public static void Flock(this Model m, int sheep)
    {
        for (int i = 0; i < sheep; i++)
            using (m.At(m.Between(-3.4f, 3.4f), 0.35f, m.Between(-2, 2), m.Between(0, 360), m.Between(0.9f, 1.25f)))
            {
                m.Lump(default, new(0.5f, 0.34f, 0.36f), Palette.Cream * 1.1f, 0.08f, 1, true, Palette.Cream * 1.25f);
                m.Lump(new(0.52f, 0.1f, 0), new(0.19f, 0.17f, 0.15f), i == 3 ? Palette.Cream : Palette.Timber * 0.7f, 0.05f, 0);
            }
    }

    public static void Toadstools(this Model m)
    {
        foreach (var (x, z, s) in ((float, float, float)[])[(0, 0, 1.5f), (1.3f, 0.6f, 1), (-1.1f, 0.7f, 0.8f), (0.5f, 1.4f, 0.6f)])
        {
            // Sizes and heights grow with s. At 1.5 the stem ends at 1.85, inside a cap that
            // starts at 1.65.
            m.Turned(new(x, -0.1f, z), 8, Palette.Cream, (0.3f * s, 0), (0.22f * s, 1.3f * s));
            m.Turned(new(x, 1.1f * s, z), 12, [Palette.Cream * 0.8f, Palette.Crimson * 1.6f, Palette.Crimson * 1.8f, Palette.Crimson * 1.9f],
                0, (0.3f * s, 0.05f * s), (1.05f * s, 0), (0.8f * s, 0.5f * s), (0.02f, 0.8f * s));
            for (int i = 0; i < 5; i++) m.Lump(new(x + MathF.Sin(i * 1.26f) * 0.72f * s, 1.5f * s, z + MathF.Cos(i * 1.26f) * 0.72f * s),
                new(0.14f * s), Palette.Cream * 1.15f, 0, 0);
        }
    }
}
