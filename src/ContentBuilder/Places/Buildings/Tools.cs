/*
 * Builds smithy gear from beams, boxes, lumps and turned profiles. The shapes are laid out round
 * the origin of the model's current frame, so a caller sets that frame first; Chain takes its
 * starting point as an argument. ArmourStand, Bellows and Grindstone stand on y = 0, whereas
 * hammer and tongs reach down from near the origin. ArmourStand tops itself with Helmet, and
 * otherwise the methods do not depend on one another. Inner frames are closed before a method
 * returns.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>What hangs, lies and leans in a smithy. Everything hanging is built downwards from its peg.</summary>
public static class Tools
{
    static readonly Vector3 Dark = Palette.Steel * 0.45f, Bright = Palette.Steel * 0.95f;

    public static void Hammer(this Model m, float size = 1)
    {
        m.Beam(new(0, 0.05f, 0), new(0, -0.62f * size, 0), 0.055f * size, 0.055f * size, Palette.Wood[2] * 1.2f, 0.004f);
        m.Box(new(0, 0.05f * size, 0), new Vector3(0.34f, 0.15f, 0.15f) * size, Dark, 0.006f);
        // The bright face is centred on the +x end of the head, at half its length of 0.34, and is
        // slightly larger so that it stands out round it.
        m.Box(new(0.17f * size, 0.05f * size, 0), new Vector3(0.06f, 0.18f, 0.18f) * size, Bright, 0.004f);
    }

    public static void Tongs(this Model m, float size = 1)
    {
        // The two halves mirror each other. A handle starts at 0.1 on its own side and has crossed
        // to 0.02 on the other by y = -0.2; from there the jaw bulges to 0.08 and closes again to
        // 0.015. The thicknesses do not follow size.
        foreach (int side in (int[])[-1, 1])
        {
            m.Beam(new(side * 0.1f * size, -0.75f * size, 0), new(-side * 0.02f * size, -0.2f * size, 0), 0.035f, 0.035f, Dark, 0.003f);
            m.Beam(new(-side * 0.02f * size, -0.2f * size, 0), new(-side * 0.08f * size, -0.08f * size, 0), 0.04f, 0.05f, Dark, 0.003f);
            m.Beam(new(-side * 0.08f * size, -0.08f * size, 0), new(-side * 0.015f * size, 0.05f * size, 0), 0.04f, 0.05f, Dark * 1.3f, 0.003f);
        }
    }

    public static void Horseshoe(this Model m, float size = 0.17f)
    {
        for (int i = 0; i < 8; i++)
        {
            // A segment spans 0.6 but the next begins after 0.57, so the joints overlap. The eight
            // run from -0.7 to 3.89 radians, which leaves an opening of about 97 degrees at the
            // bottom.
            float a = -0.7f + i * 0.57f, b = a + 0.6f;
            m.Beam(new(MathF.Cos(a) * size, MathF.Sin(a) * size, 0), new(MathF.Cos(b) * size, MathF.Sin(b) * size, 0), 0.04f, 0.05f, Dark * 1.5f, 0);
        }
    }

    /// <summary>A heater shield facing +z, halved in two colours, with a bronze rim and boss.</summary>
    public static void Shield(this Model m, float size, Vector3 left, Vector3 right)
    {
        Vector2[] rim = [new(0, 0.62f), new(0.5f, 0.55f), new(0.5f, 0.05f), new(0.36f, -0.35f),
            new(0, -0.75f), new(-0.36f, -0.35f), new(-0.5f, 0.05f), new(-0.5f, 0.55f)];
        var middle = new Vector3(0, 0, 0.16f) * size;
        for (int i = 0; i < rim.Length; i++)
        {
            // The rim is listed clockwise as seen from the front. Taking the next point before the
            // current one turns the triangles anticlockwise, so that they face +z.
            Vector2 a = rim[(i + 1) % rim.Length], b = rim[i];
            Vector3 p = new Vector3(a, 0.03f) * size, q = new Vector3(b, 0.03f) * size;
            // The first four edges run from the top down the +x side to the point at the bottom,
            // so they take the right colour. The list of points must keep that order for the
            // halves to meet in the middle.
            var c = i < 4 ? right : left;
            m.Triangle(middle, p, q, c * 1.15f, c, c);
            m.Beam(p, q, 0.06f * size, 0.08f * size, Palette.Bronze * 1.2f, 0);
        }
        m.Lump(middle, new Vector3(0.13f, 0.13f, 0.08f) * size, Palette.Bronze * 1.6f, 0, 1);
    }

    /// <summary>Breastplate, shoulders and a plumed helmet on a wooden stand: finished work, to be wished for.</summary>
    public static void ArmourStand(this Model m, Vector3 cloth)
    {
        Vector3 steel = Palette.Steel * 0.62f, gold = Palette.Bronze * 1.25f;
        m.Beam(new(0, 0, 0), new(0, 1.0f, 0), 0.09f, 0.09f, Palette.Timber * 1.5f, 0);
        m.Beam(new(-0.3f, 0.04f, 0), new(0.3f, 0.04f, 0), 0.09f, 0.08f, Palette.Timber * 1.5f, 0);
        m.Beam(new(0, 0.04f, -0.3f), new(0, 0.04f, 0.3f), 0.09f, 0.08f, Palette.Timber * 1.5f, 0);
        // Eight colours match eight profile points. The first two are cloth, so a skirt shows
        // below the steel; cloth colours nothing else on the stand.
        m.Turned(default, 14, [cloth * 0.7f, cloth, steel * 0.8f, steel, steel * 1.1f, steel * 1.15f, gold, steel * 0.6f], 0,
            (0.3f, 0.62f), (0.27f, 0.88f), (0.235f, 0.95f), (0.22f, 1.08f), (0.3f, 1.3f), (0.3f, 1.44f), (0.17f, 1.57f), (0.12f, 1.6f));
        for (int i = 0; i < 8; i++)
        {
            float a = MathF.Tau * (i + 0.5f) / 8;
            // The turn by a points local +z outwards, so the plate and its gold edge can be
            // described once. The tilt of 12 degrees swings the lower edge out, following the
            // skirt, which widens from 0.27 to 0.3 on its way down.
            using var _ = m.At(MathF.Sin(a) * 0.285f, 0.84f, MathF.Cos(a) * 0.285f, a * 180 / MathF.PI, 1, 0, -12);
            m.Box(default, new(0.2f, 0.27f, 0.035f), steel * 0.95f, 0.003f);
            m.Box(new(0, -0.12f, 0.004f), new(0.21f, 0.04f, 0.045f), gold, 0);
        }
        m.Beam(new(0, 1.02f, 0.232f), new(0, 1.46f, 0.29f), 0.035f, 0.03f, gold, 0);
        foreach (int s in (int[])[-1, 1])
        {
            m.Lump(new(s * 0.35f, 1.45f, 0), new(0.165f, 0.13f, 0.17f), steel * 1.05f, 0, 2, true);
            m.Lump(new(s * 0.39f, 1.33f, 0), new(0.13f, 0.1f, 0.14f), steel * 0.85f, 0, 1, true);
        }
        // Helmet is built upwards from its own rim at y = 0, so the frame alone raises it onto the
        // neck, whose top is at 1.6.
        using (m.At(0, 1.66f, 0)) m.Helmet(Palette.Crimson);
    }

    /// <summary>A round helmet with a slit to look through and a plume to be seen by.</summary>
    public static void Helmet(this Model m, Vector3 plume)
    {
        Vector3 steel = Palette.Steel * 0.62f, gold = Palette.Bronze * 1.25f;
        m.Turned(default, 14, [steel * 0.8f, steel, steel * 1.1f, steel * 1.2f], 0, (0.145f, 0), (0.165f, 0.15f), (0.135f, 0.28f), (0.02f, 0.36f));
        m.Box(new(0, 0.17f, 0.15f), new(0.18f, 0.035f, 0.035f), Palette.Iron * 0.2f, 0);
        m.Beam(new(0, 0.02f, 0.165f), new(0, 0.34f, 0.13f), 0.03f, 0.03f, gold, 0);
        // The tufts run from front to back while the sine lifts the middle ones by up to 0.07,
        // giving a crest that arches and grows darker towards the back.
        for (int i = 0; i < 6; i++) m.Lump(new(0, 0.39f + 0.07f * MathF.Sin(i * 0.6f), 0.1f - i * 0.075f), new(0.045f, 0.1f, 0.07f), plume * (1.7f - i * 0.12f), 0.1f, 1);
    }

    /// <summary>Leather folds between two boards, with a lever to pump it.</summary>
    public static void Bellows(this Model m)
    {
        m.Beam(new(-0.55f, 0, -0.4f), new(-0.55f, 0.75f, -0.4f), 0.12f, 0.12f, Palette.Timber * 1.4f);
        m.Beam(new(-0.55f, 0, 0.4f), new(-0.55f, 0.75f, 0.4f), 0.12f, 0.12f, Palette.Timber * 1.4f);
        m.Beam(new(0.4f, 0, 0), new(0.4f, 0.75f, 0), 0.12f, 0.12f, Palette.Timber * 1.4f);
        var leather = Palette.Hex(0x6f3f2a);
        for (int i = 0; i < 5; i++)
        {
            float t = i / 5f;
            // The folds take turns in colour and shape, which makes the creases. As t stops at
            // 0.8, the highest fold is at 1.266 and stays below the upper board at 1.42.
            m.Box(new(-0.1f, 0.85f + t * 0.52f, 0), new(1.25f - t * 0.05f, 0.07f, 0.95f), i % 2 == 0 ? leather * 1.4f : leather * 0.7f, 0.01f, i % 2 == 0 ? 0.9f : 1.1f);
        }
        using (m.At(-0.1f, 1.42f, 0, 0, 1, 6)) m.Box(default, new(1.45f, 0.08f, 1.08f), Palette.Wood[0], 0.01f);
        m.Box(new(-0.1f, 0.78f, 0), new(1.45f, 0.08f, 1.08f), Palette.Wood[1], 0.01f);
        m.Beam(new(0.6f, 0.95f, 0), new(1.2f, 0.95f, 0), 0.14f, 0.14f, Palette.Iron * 1.3f, 0);
        m.Beam(new(-0.7f, 1.5f, 0), new(-1.0f, 2.35f, 0.3f), 0.06f, 0.06f, Palette.Wood[2], 0);
    }

    public static void Grindstone(this Model m)
    {
        foreach (float z in (float[])[-0.28f, 0.28f])
        {
            m.Beam(new(-0.5f, 0, z), new(-0.08f, 0.85f, z), 0.1f, 0.1f, Palette.Wood[0]);
            m.Beam(new(0.5f, 0, z), new(0.08f, 0.85f, z), 0.1f, 0.1f, Palette.Wood[0]);
        }
        // The tilt of 90 lays the wheel's axis along z. Starting at -0.11 with a thickness of
        // about 0.22 centres it between the two trestles at -0.28 and 0.28, and its radius of 0.52
        // keeps it 0.33 above the ground.
        using (m.At(0, 0.85f, -0.11f, 0, 1, 0, 90)) m.Turned(default, 18, Palette.PaleStone[1], (0.5f, 0), (0.52f, 0.05f), (0.52f, 0.17f), (0.5f, 0.22f), (0.1f, 0.23f));
        m.Beam(new(0, 0.85f, -0.4f), new(0, 0.85f, 0.55f), 0.06f, 0.06f, Palette.Iron * 1.4f, 0);
        m.Beam(new(0, 0.85f, 0.55f), new(0.22f, 0.7f, 0.55f), 0.05f, 0.05f, Palette.Iron * 1.4f, 0);
    }

    public static void Chain(this Model m, Vector3 from, int links, float size = 0.09f)
    {
        // A link is 1.7 sizes long but the next hangs 1.5 lower, so they overlap by 0.2: at size
        // 0.09 that is 0.153 long, 0.135 apart. Odd links are turned a quarter by swapping width
        // and depth. Zero links add nothing.
        for (int i = 0; i < links; i++)
            m.Box(from - Vector3.UnitY * (i * size * 1.5f), i % 2 == 0 ? new(size, size * 1.7f, size * 0.35f) : new(size * 0.35f, size * 1.7f, size), Dark, 0);
    }
}
