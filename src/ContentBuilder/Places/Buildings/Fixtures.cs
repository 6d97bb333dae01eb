/*
 * Adds ready-made parts to a Model in whatever frame it has at the moment. Doors and windows are
 * laid on a Surface, with u and v as shares of its width and height and the last number as the
 * distance out from it; the other things take a spot and mostly open a frame of their own, which
 * ends with the method. Fire, Lamp and Sway are set on the model and colour or move what is added
 * next, so each method puts them back to zero. Windows, lanterns and chimneys also leave lights or
 * smoke with the Place, converted through the model's present frame.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Doors, windows, signs and the small things that stand about. They make a building lived in.</summary>
public static class Fixtures
{
    /// <summary>A framed window with glass that glows from dusk on. (u, v) is the middle of its lower edge.</summary>
    public static void Window(this Model m, Place place, Surface s, float u, float v, float width,
        float height, Vector3? shutters = null, bool flowers = false, Vector3? light = null, bool always = false)
    {
        // Turns metres into shares of the surface, with w as half the width: a window 0.85 by 0.95
        // on a wall 6 by 3 gives w = 0.071 and h = 0.317. The width is asked for at v because a
        // surface may narrow towards the top.
        float w = width / 2 / s.WidthAt(v), h = height / s.Height, frame = 0.13f;
        var glow = light ?? Palette.WindowLight;
        // By day the glass mirrors a little sky; without it windows are black holes.
        var sky = new Vector3(0.1f, 0.155f, 0.2f);
        m.Fire = always ? glow * 0.75f : sky;
        // The sky is taken off so that Fire and Lamp together come to the tinted glow alone. A
        // window that is always lit has its whole light in Fire and needs no Lamp.
        m.Lamp = always ? default : glow * new Vector3(1, 0.82f, 0.6f) - sky;
        m.Quad(s.At(u - w, v, 0.11f), s.At(u + w, v, 0.11f), s.At(u + w, v + h, 0.11f), s.At(u - w, v + h, 0.11f), Palette.WindowDark * 0.1f, Palette.WindowDark * 0.45f);
        // Must come before the frame is added, or the timbers would glow as well.
        m.Fire = m.Lamp = default;
        var wood = Palette.Timber * 1.15f;
        m.Timber(s, u, v, u, v + h, 0.06f, wood, 0.16f);
        m.Timber(s, u - w, v + h * 0.55f, u + w, v + h * 0.55f, 0.06f, wood, 0.16f);
        m.Timber(s, u - w, v, u - w, v + h, frame, wood, 0.22f);
        m.Timber(s, u + w, v, u + w, v + h, frame, wood, 0.22f);
        m.Timber(s, u - w * 1.25f, v + h, u + w * 1.25f, v + h, frame * 1.15f, wood * 1.1f, 0.26f);
        m.Timber(s, u - w * 1.3f, v, u + w * 1.3f, v, frame * 1.1f, wood * 1.15f, 0.32f);
        if (shutters is { } paint)
            foreach (int side in (int[])[-1, 1])
            {
                // On the left side outer is smaller than inner. Sorting them keeps the corners in
                // the same turning order, so both shutters face outwards.
                float inner = u + side * w * 1.16f, outer = u + side * w * 1.85f, left = Math.Min(inner, outer), right = Math.Max(inner, outer);
                m.Quad(s.At(left, v, 0.17f), s.At(right, v, 0.17f), s.At(right, v + h, 0.17f), s.At(left, v + h, 0.17f), paint * 0.85f, paint * 1.1f);
                m.Timber(s, left, v + h * 0.2f, right, v + h * 0.2f, 0.08f, paint * 0.7f, 0.21f);
                m.Timber(s, left, v + h * 0.8f, right, v + h * 0.8f, 0.08f, paint * 0.7f, 0.21f);
            }
        if (flowers)
        {
            // Dividing by the height makes the box hang 0.14 metres below the sill on a surface of
            // any height.
            m.Timber(s, u - w * 1.2f, v - 0.14f / s.Height, u + w * 1.2f, v - 0.14f / s.Height, 0.2f, Palette.Wood[0], 0.45f);
            for (int i = 0; i < 7; i++)
            {
                // Seven plants spread from -1.1 w to 1.1 w. Numbers 1 and 4 are leaves, 0, 2 and 6
                // crimson, 3 and 5 amber.
                var at = s.At(u - w * 1.1f + w * 2.2f * i / 6, v + 0.03f, 0.33f);
                m.Lump(at, new(0.13f, 0.12f, 0.13f), i % 3 == 1 ? Palette.Leaves[1] : i % 2 == 0 ? Palette.Crimson * 1.5f : Palette.Amber * 1.2f, 0.2f, 0);
            }
        }
        // The light stands 0.9 in front of the glass to reach the street, and has no halo, since
        // the pane itself is seen glowing.
        place.Light(m, s.At(u, v + h * 0.5f, 0.9f), glow * 1.1f, 5.5f, always, 0);
    }

    /// <summary>A plank door under a heavy lintel, with iron bands and a step.</summary>
    public static void Door(this Model m, Surface s, float u, float width, float height, Vector3 paint)
    {
        // A door stands on the ground, so its share is taken from the bottom width of the surface.
        float w = width / 2 / s.Bottom, h = height / s.Height;
        int boards = 5;
        for (int i = 0; i < boards; i++)
        {
            // Each board fills 93% of its step and leaves a dark gap: a door 1.1 wide has steps of
            // 0.22 and gaps of about 0.015.
            float a = u - w + 2 * w * i / boards, b = u - w + 2 * w * (i + 0.93f) / boards;
            var c = paint * m.Uneven(0.14f);
            m.Quad(s.At(a, 0, 0.12f), s.At(b, 0, 0.12f), s.At(b, h, 0.12f), s.At(a, h, 0.12f), c * 0.8f, c * 1.1f);
        }
        // The bands start at the left post and stop short of the right one, where the knob sits.
        m.Timber(s, u - w, h * 0.2f, u + w * 0.7f, h * 0.2f, 0.1f, Palette.Iron, 0.17f);
        m.Timber(s, u - w, h * 0.78f, u + w * 0.7f, h * 0.78f, 0.1f, Palette.Iron, 0.17f);
        m.Timber(s, u - w, 0, u - w, h, 0.2f, Palette.Timber * 1.2f, 0.28f);
        m.Timber(s, u + w, 0, u + w, h, 0.2f, Palette.Timber * 1.2f, 0.28f);
        m.Timber(s, u - w * 1.35f, h, u + w * 1.35f, h, 0.26f, Palette.Timber * 1.3f, 0.34f);
        m.Lump(s.At(u + w * 0.65f, h * 0.48f, 0.2f), new(0.07f), Palette.Bronze * 1.4f, 0, 0);
        m.Box(s.At(u, 0, 0.55f) + new Vector3(0, 0.03f, 0), new(width * 1.5f, 0.26f, 1.0f), Palette.Stone[2], 0.04f);
    }

    /// <summary>An iron lantern hanging from a spot.</summary>
    public static void Lantern(this Model m, Place place, Vector3 at, float size = 1, float reach = 9)
    {
        // The spot is where the lantern hangs, so its parts lie mostly below it. Four sides make
        // the body square.
        m.Turned(at + new Vector3(0, -0.42f, 0) * size, 4, Palette.Iron, (0.17f * size, 0), (0.17f * size, 0.05f * size));
        // Set for the glass alone; the iron cap after it must not shine.
        m.Lamp = Palette.WindowLight * 1.5f;
        m.Turned(at + new Vector3(0, -0.37f, 0) * size, 4, Palette.Amber * 1.3f, (0.11f * size, 0), (0.15f * size, 0.27f * size));
        m.Lamp = default;
        m.Turned(at + new Vector3(0, -0.1f, 0) * size, 4, Palette.Iron * 1.3f, (0.22f * size, 0), (0.05f * size, 0.14f * size), (0.03f * size, 0.2f * size));
        // Sits within the glass, which spans -0.37 to -0.1. Size changes the halo but not the
        // reach, which the caller chooses separately.
        place.Light(m, at + new Vector3(0, -0.25f, 0) * size, new Vector3(1, 0.56f, 0.2f) * 3.4f, reach * 1.15f, false, 0.95f * size);
    }

    /// <summary>
    /// Stands at the origin of the model's present frame, so the caller moves the frame first. The
    /// arm reaches towards +x, and turn swings it, with lantern and light, around the post.
    /// </summary>
    public static void LampPost(this Model m, Place place, float turn = 0)
    {
        using var _ = m.At(0, 0, 0, turn);
        m.Box(new(0, 0.15f, 0), new(0.5f, 0.4f, 0.5f), Palette.Stone[1], 0.05f, 0.8f);
        m.Beam(new(0, 0.2f, 0), new(0.05f, 3.1f, 0), 0.17f, 0.17f, Palette.Timber * 1.3f, 0.025f);
        m.Beam(new(-0.15f, 2.95f, 0), new(0.75f, 3.02f, 0), 0.12f, 0.12f, Palette.Timber * 1.4f);
        m.Beam(new(0.05f, 2.4f, 0), new(0.45f, 2.95f, 0), 0.09f, 0.09f, Palette.Timber * 1.2f);
        m.Lantern(place, new(0.62f, 2.92f, 0), 1.15f, 10);
    }

    /// <summary>
    /// The spot is the middle of the base. A random turn and a slight change of size keep barrels
    /// in a row from looking alike.
    /// </summary>
    public static void Barrel(this Model m, float x, float y, float z, float size = 1, bool open = false)
    {
        using var _ = m.At(x, y, z, m.Between(0, 90), size * m.Uneven(0.08f));
        var wood = m.Pick(Palette.Wood);
        // Each colour covers the band above its ring, so the two irons fall on the narrow bands at
        // 0.16 to 0.24 and 0.76 to 0.84. The seventh closes the top: water in an open barrel,
        // otherwise a lid.
        m.Turned(default, 14, [wood * 0.85f, Palette.Iron, wood, wood * 1.05f, Palette.Iron, wood, open ? Palette.Water : wood * 1.15f], 0.008f,
            (0.33f, 0), (0.385f, 0.16f), (0.4f, 0.24f), (0.43f, 0.5f), (0.4f, 0.76f), (0.385f, 0.84f), (0.34f, 1.0f));
    }

    /// <summary>
    /// Without goods the crate stays shut. With them, nine lumps lie in three rows just above the
    /// top at 0.8: number 5 lands at x = 0.25, z = 0. The value of round goes on to Lump and also
    /// picks how rough the lumps are.
    /// </summary>
    public static void Crate(this Model m, float x, float y, float z, float size = 1, float turn = 0, Vector3? goods = null, int round = 0)
    {
        using var _ = m.At(x, y, z, turn, size);
        var wood = m.Pick(Palette.Wood);
        m.Box(new(0, 0.4f, 0), new(0.8f, 0.8f, 0.8f), wood * 0.75f, 0.01f);
        foreach (float side in (float[])[-0.41f, 0.41f])
            foreach (float h in (float[])[0.07f, 0.73f])
            {
                m.Beam(new(-0.42f, h, side), new(0.42f, h, side), 0.05f, 0.13f, wood * 1.2f, 0.008f);
                m.Beam(new(side, h, -0.42f), new(side, h, 0.42f), 0.05f, 0.13f, wood * 1.2f, 0.008f);
            }
        m.Beam(new(-0.36f, 0.1f, 0.42f), new(0.36f, 0.7f, 0.42f), 0.05f, 0.11f, wood * 1.15f, 0.008f);
        if (goods is not { } colour) return;
        for (int i = 0; i < 9; i++)
            m.Lump(new(-0.25f + i % 3 * 0.25f, 0.84f, -0.25f + i / 3 * 0.25f), new(0.14f), colour * m.Uneven(0.2f), round > 0 ? 0.03f : 0.08f, round);
    }

    /// <summary>
    /// Leans up to 8 degrees and turns at random. The crimson band, from 0.71 to 0.76, is the cord
    /// around the neck.
    /// </summary>
    public static void Sack(this Model m, float x, float y, float z, float size = 1)
    {
        using var _ = m.At(x, y, z, m.Between(0, 180), size, m.Between(-8, 8));
        var cloth = Palette.Hex(0xc2a877) * m.Uneven(0.12f);
        m.Turned(default, 10, [cloth * 0.85f, cloth * 0.95f, cloth * 1.05f, cloth * 1.1f, Palette.Crimson * 1.2f, cloth * 0.85f, cloth * 1.2f],
            0.022f, (0.26f, 0), (0.36f, 0.13f), (0.36f, 0.34f), (0.27f, 0.58f), (0.1f, 0.71f), (0.1f, 0.76f), (0.17f, 0.9f));
    }

    /// <summary>A striped cloth roof; the front edge hangs down in scallops.</summary>
    public static void Awning(this Model m, Vector3 back, float width, float run, float drop, Vector3 first, Vector3 second, int stripes = 9)
    {
        for (int i = 0; i < stripes; i++)
        {
            // Neighbouring stripes work out their shared edge from the same formula, so no gap
            // opens. An odd count gives both ends the first colour.
            float x0 = -width / 2 + width * i / stripes, x1 = -width / 2 + width * (i + 1) / stripes, middle = (x0 + x1) / 2;
            var c = i % 2 == 0 ? first : second;
            // t runs from 0 at the wall to 1 at the front edge. The sine adds a sag of 0.16 in the
            // middle, which is why the cloth is drawn in two halves that meet at t = 0.5.
            Vector3 At(float x, float t) => back + new Vector3(x, -drop * t - 0.16f * MathF.Sin(t * MathF.PI), run * t);
            m.Quad(At(x0, 0.5f), At(x1, 0.5f), At(x1, 0), At(x0, 0), c * 1.0f, c * 0.88f);
            m.Quad(At(x0, 1), At(x1, 1), At(x1, 0.5f), At(x0, 0.5f), c * 1.1f, c * 1.0f);
            // Only the hanging edge moves in the wind; the stretched cloth above it stays still.
            m.Sway = 0.6f;
            Vector3 a = At(x0, 1), b = At(x1, 1), hang = new(0, -0.24f, 0.03f);
            m.Quad(a + hang, b + hang, b, a, c * 0.85f, c);
            m.Triangle(a + hang, new Vector3(middle, a.Y - 0.42f, a.Z + 0.03f), b + hang, c * 0.85f, c * 0.8f, c * 0.85f);
            m.Sway = 0;
            // The underside, seen from the street. It lets some sun through.
            m.Quad(At(x0, 0), At(x1, 0), At(x1, 0.5f), At(x0, 0.5f), c * 0.8f, c * 0.8f);
            // The corners go round the other way than on the upper side, so this face looks down.
            m.Quad(At(x0, 0.5f), At(x1, 0.5f), At(x1, 1), At(x0, 1), c * 0.8f, c * 0.8f);
        }
    }

    /// <summary>A board on an iron arm, reaching towards +x, with a painted emblem on both sides.</summary>
    public static void Sign(this Model m, Vector3 at, Action<Model> emblem, Vector3 board)
    {
        using var _ = m.At(at);
        m.Beam(new(0, 0, 0), new(1.25f, 0.02f, 0), 0.07f, 0.07f, Palette.Iron, 0.005f);
        m.Beam(new(0, -0.45f, 0), new(0.55f, 0, 0), 0.05f, 0.05f, Palette.Iron, 0.005f);
        m.Beam(new(0.35f, 0, 0), new(0.35f, -0.2f, 0), 0.03f, 0.03f, Palette.Iron, 0);
        m.Beam(new(1.05f, 0, 0), new(1.05f, -0.2f, 0), 0.03f, 0.03f, Palette.Iron, 0);
        // Moves the frame to the middle of the board. Its top edge, at -0.68 + 0.475, meets the
        // ends of the two hangers at -0.2.
        using var board2 = m.At(0.7f, -0.68f, 0);
        m.Box(default, new(1.05f, 0.95f, 0.09f), Palette.Timber * 1.2f, 0.015f);
        m.Box(default, new(0.9f, 0.8f, 0.13f), board, 0.01f);
        // Runs in the board's frame, so the emblem is drawn around the origin. The painted board
        // is 0.13 thick, so its marks must lie beyond 0.065 to either side to be seen.
        emblem(m);
    }

    /// <summary>
    /// Follows the ground by asking for its height at every post; between posts the rails run
    /// straight. The Y of both ends means z.
    /// </summary>
    public static void Fence(this Model m, Func<float, float, float> height, Vector2 from, Vector2 to)
    {
        float length = Vector2.Distance(from, to);
        // A fence of 10 metres gets 7 posts, 1.67 apart. At least two are needed, or posts - 1
        // below would divide by zero.
        int posts = Math.Max(2, (int)(length / 1.5f) + 1);
        Vector3 At(float t, float h) { var p = Vector2.Lerp(from, to, t); return new(p.X, height(p.X, p.Y) + h, p.Y); }
        for (int i = 0; i < posts; i++)
        {
            float t = i / (posts - 1f);
            m.Beam(At(t, -0.2f), At(t, m.Between(0.95f, 1.2f)), 0.14f, 0.14f, m.Pick(Palette.GreyWood), 0.03f);
            // The last post has no neighbour to carry rails to.
            if (i == posts - 1) break;
            float n = (i + 1) / (posts - 1f);
            m.Beam(At(t, 0.42f + m.Between(-0.06f, 0.06f)), At(n, 0.42f + m.Between(-0.06f, 0.06f)), 0.07f, 0.12f, m.Pick(Palette.GreyWood), 0.02f);
            m.Beam(At(t, 0.8f + m.Between(-0.06f, 0.06f)), At(n, 0.8f + m.Between(-0.06f, 0.06f)), 0.07f, 0.12f, m.Pick(Palette.GreyWood), 0.02f);
        }
    }

    /// <summary>A long cloth hanging from a spot, ending in two tails.</summary>
    public static void Banner(this Model m, Vector3 top, float width, float length, Vector3 cloth, Vector3 mark)
    {
        using var _ = m.At(top);
        m.Beam(new(-width * 0.6f, 0, 0), new(width * 0.6f, 0, 0), 0.07f, 0.07f, Palette.Bronze, 0);
        const int pieces = 4;
        for (int i = 0; i < pieces; i++)
        {
            // Grows from 0.25 at the pole to 1 at the bottom, so the cloth swings more the lower
            // it hangs.
            m.Sway = 0.25f * (i + 1);
            // Lower and upper edge use the same formula one step apart, so each piece begins where
            // the one above it ends.
            float y0 = -length * (i + 1) / pieces, y1 = -length * i / pieces, z0 = 0.07f * MathF.Sin((i + 1) * 1.4f) + 0.05f, z1 = 0.07f * MathF.Sin(i * 1.4f) + 0.05f;
            m.Quad(new(-width / 2, y0, z0), new(width / 2, y0, z0), new(width / 2, y1, z1),
                new(-width / 2, y1, z1), cloth * (1.1f - 0.1f * i), cloth * (1.15f - 0.1f * i));
        }
        // Sway is still 1 from the last piece, so the tails move with the lower end of the cloth.
        m.Triangle(new(-width / 2, -length, 0), new(-width / 4, -length - width * 0.45f, 0), new(0, -length, 0), cloth * 0.8f, cloth * 0.7f, cloth * 0.8f);
        m.Triangle(new(0, -length, 0), new(width / 4, -length - width * 0.45f, 0), new(width / 2, -length, 0), cloth * 0.8f, cloth * 0.7f, cloth * 0.8f);
        // The mark is centred on the second piece and takes its sway. At 0.15 it lies in front of
        // the cloth, whose waves reach 0.12 at most.
        m.Sway = 0.5f;
        float r = width * 0.26f, y = -length * 0.45f;
        m.Quad(new(0, y - r, 0.15f), new(r, y, 0.15f), new(0, y + r, 0.15f), new(-r, y, 0.15f), mark, mark * 1.2f);
        m.Sway = 0;
    }

    /// <summary>A stone chimney with a corbelled head and a clay pot.</summary>
    public static void Chimney(this Model m, Place place, Vector3 foot, float width, float height, Vector3[] stones, float smoke = 0.8f)
    {
        // The foot is given in the frame of the building. The new frame must last until Smoking
        // has been called, since that converts the spot through it.
        using var _ = m.At(foot);
        foreach (var side in Surface.Walls(width, width, 0, height, width * 0.07f)) m.Stones(side, 0.42f, 0.3f, stones, Palette.Joint, 0.06f);
        m.Box(new(0, height + 0.05f, 0), new(width * 1.12f, 0.2f, width * 1.12f), stones[0] * 1.1f, 0.03f);
        m.Box(new(0, height + 0.2f, 0), new(width * 0.85f, 0.16f, width * 0.85f), stones[1], 0.03f);
        m.Turned(new(0, height + 0.25f, 0), 8, Palette.RustRoof[0], (width * 0.27f, 0), (width * 0.22f, 0.4f), (width * 0.25f, 0.46f));
        // Starts just above the pot, whose rim ends at height + 0.71.
        place.Smoking(m, new(0, height + 0.8f, 0), smoke);
    }
}
