using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Large pieces that several buildings share: timber-framed floors and gable roofs.</summary>
public static class Frames
{
    /// <summary>
    /// A gable roof, ridge along x. It must be too large for its walls: wide eaves and a steep pitch
    /// carry the whole storybook look.
    /// </summary>
    public static void GableRoof(this Model m, float length, float depth, float eave, float ridge, Vector3[] colours, float over = 0.65f,
        float gableOver = 0.55f, float shingle = 0.46f, float row = 0.42f, bool pointed = false, float flare = 0.32f, float sag = 0.22f)
    {
        float run = depth / 2 + over, slope = (ridge - eave) / (depth / 2), low = eave - over * slope * 0.55f;
        for (int side = 0; side < 2; side++)
        {
            using var _ = m.At(0, 0, 0, side * 180);
            var s = Surface.RoofSide(length + gableOver * 2, run, low, ridge, flare, sag);
            m.Shingles(s, shingle, row, colours, pointed: pointed);
            // Barge boards follow the bend of the roof at both gables.
            const int pieces = 4;
            for (int i = 0; i < pieces; i++)
                foreach (float u in (float[])[0.004f, 0.996f])
                    m.Beam(s.At(u, (float)i / pieces, -0.1f), s.At(u, (i + 1f) / pieces, -0.1f), 0.13f, 0.3f, Palette.Timber * 1.25f, 0.01f);
            m.Plain(new Surface((u, v, o) => s.At(1 - u, v, -0.12f), s.Bottom, s.Top, s.Height), Palette.Timber * 0.7f, 1.5f);
        }
        var top = Surface.RoofSide(length + gableOver * 2, run, low, ridge, flare, sag);
        int caps = (int)(length / 0.6f);
        for (int i = 0; i < caps; i++)
            m.Beam(top.At((float)i / caps, 1, 0.02f), top.At((i + 1.08f) / caps, 1, 0.05f), 0.3f, 0.17f, m.Pick(colours) * 1.08f, 0.025f);
    }

    /// <summary>Plaster between dark timbers: posts, rails and slanting braces on one wall.</summary>
    public static void TimberWall(this Model m, Surface s, int bays, Vector3 plaster, Vector3? timber = null, bool braces = true)
    {
        var wood = timber ?? Palette.Timber;
        m.Plain(s, plaster, 0.65f, dirt: 0.25f, uneven: 0.02f);
        for (int i = 0; i < bays; i++)
        {
            if (!braces || i % 2 == 1 && bays > 2) continue;
            float a = (float)i / bays, b = (i + 1f) / bays;
            if (i < bays / 2f) m.Timber(s, a, 0.05f, b, 0.95f, 0.15f, wood); else m.Timber(s, b, 0.05f, a, 0.95f, 0.15f, wood);
        }
        for (int i = 1; i < bays; i++) m.Timber(s, (float)i / bays, 0, (float)i / bays, 1, 0.17f, wood, 0.13f);
        m.Timber(s, 0.1f / s.Bottom, 0, 0.1f / s.Bottom, 1, 0.25f, wood, 0.16f);
        m.Timber(s, 1 - 0.1f / s.Bottom, 0, 1 - 0.1f / s.Bottom, 1, 0.25f, wood, 0.16f);
        m.Timber(s, 0, 0.03f, 1, 0.03f, 0.24f, wood * 1.1f, 0.19f);
        m.Timber(s, 0, 0.97f, 1, 0.97f, 0.2f, wood * 1.1f, 0.19f);
    }

    /// <summary>The wall under a gable: plaster or boards, a king post and two rafters' ties.</summary>
    public static void GableWall(this Model m, float width, float z, float from, float height, Vector3 plaster, float turn = 0)
    {
        using var _ = m.At(0, 0, 0, turn);
        var s = Surface.Gable(new(-width / 2, from, z), new(width, 0, 0), height);
        m.Plain(s, plaster, 0.7f, uneven: 0.015f);
        m.Timber(s, 0, 0.02f, 1, 0.02f, 0.22f, Palette.Timber * 1.1f, 0.17f);
        m.Timber(s, 0.5f, 0, 0.5f, 0.9f, 0.17f, Palette.Timber, 0.13f);
        m.Timber(s, 0.05f, 0.42f, 0.95f, 0.42f, 0.16f, Palette.Timber, 0.14f);
        m.Beam(new(-width * 0.36f, from + 0.05f, z + 0.06f), new(-width * 0.12f, from + height * 0.42f, z + 0.06f), 0.12f, 0.15f, Palette.Timber);
        m.Beam(new(width * 0.36f, from + 0.05f, z + 0.06f), new(width * 0.12f, from + height * 0.42f, z + 0.06f), 0.12f, 0.15f, Palette.Timber);
    }
}
