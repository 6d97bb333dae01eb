/*
 * Builds small landmarks, trees and mountains out of a few simple shapes. Most methods open a
 * frame with m.At, which holds until they return, and describe their shape round its origin; Flag,
 * Cone, Crown and Peak work directly in the caller's frame. House draws its roof through Roof,
 * Windmill starts from Tower, and Ship ends with Flag. Lamp, Sway and Lift are settings on the
 * shared model that affect whatever is added next, so they are set just before the shapes
 * concerned and put back afterwards.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Landmarks for the travel map. Few triangles, large heads: roofs and flags must read at sixty pixels.</summary>
public static class Tiny
{
    public static void House(this Model m, float x, float z, float turn, Vector3[] roof, float size = 1, float y = 0)
    {
        using var _ = m.At(x, y, z, turn, size);
        m.Box(new(0, 0.4f, 0), new(1.5f, 1.3f, 1.05f), Palette.Plaster, 0.02f);
        m.Box(new(0, -0.1f, 0), new(1.6f, 0.6f, 1.15f), Palette.Stone[1], 0.02f);
        m.Roof(1.9f, 1.0f, 0.9f, 1.95f, m.Pick(roof));
        m.Box(new(0.45f, 1.75f, -0.15f), new(0.22f, 0.7f, 0.22f), Palette.Stone[2], 0);
        // Lamp covers the two windows alone. It must be cleared before the door is added, or the
        // door and whatever follows would carry the window light.
        m.Lamp = Palette.WindowLight;
        m.Box(new(-0.4f, 0.55f, 0.53f), new(0.24f, 0.3f, 0.04f), Palette.WindowDark * 0.6f, 0);
        m.Box(new(0.4f, 0.55f, 0.53f), new(0.24f, 0.3f, 0.04f), Palette.WindowDark * 0.6f, 0);
        m.Lamp = default;
        m.Box(new(0, 0.35f, 0.53f), new(0.28f, 0.7f, 0.05f), Palette.Timber, 0);
    }

    static void Roof(this Model m, float length, float half, float low, float high, Vector3 c)
    {
        // Three bands of tone stand for rows of shingles.
        foreach (float turn in (float[])[0, 180])
        {
            // Each pass makes one slope and half of both end walls; the half turn supplies the
            // rest.
            using var _ = m.At(0, 0, 0, turn);
            for (int i = 0; i < 3; i++)
            {
                // Here t runs from the eave at 0 to the ridge at 1. The lower edge of a band is
                // lifted by 0.06 and its upper edge is not, which makes a step between bands. With
                // the house's heights of 0.9 and 1.95, the first band ends at 1.25 and the second
                // starts at 1.31.
                float a = i / 3f, b = (i + 1) / 3f; Vector3 At(float x, float t, float lift) => new(x, low + (high - low) * t + lift, half * (1 - t));
                m.Quad(At(-length / 2, a, 0.06f), At(length / 2, a, 0.06f), At(length / 2, b, 0), At(-length / 2, b, 0), c * 1.2f * m.Uneven(0.05f), c * 0.72f);
            }
            m.Triangle(new(length / 2, low, half), new(length / 2, low, 0), new(length / 2, high, 0),
                Palette.Plaster * 0.8f, Palette.Plaster * 0.8f, Palette.Plaster * 0.8f);
            m.Triangle(new(-length / 2, high, 0), new(-length / 2, low, 0), new(-length / 2, low, half),
                Palette.Plaster * 0.8f, Palette.Plaster * 0.8f, Palette.Plaster * 0.8f);
        }
    }

    /// <summary>
    /// A null roof gives battlements and a null stone gives pale stone; arrays that are passed need
    /// at least three colours. The foot goes down to -1, so the tower still meets ground that falls
    /// away a little.
    /// </summary>
    public static void Tower(this Model m, float x, float z, float radius, float height, Vector3[]? roof, Vector3[]? stone = null, float y = 0)
    {
        using var _ = m.At(x, y, z, m.Between(0, 40));
        var walls = stone ?? Palette.PaleStone;
        m.Turned(default, 10, [walls[0] * 0.9f, walls[1], walls[0], walls[2], walls[2]], 0.01f, (radius * 1.1f, -1),
            (radius, height * 0.5f), (radius * 0.94f, height * 0.86f), (radius * 1.2f, height * 0.9f), (radius * 1.2f, height));
        // The step of 1.257 is a fifth of a full turn in radians, so five blocks go round evenly.
        // The pointed roof takes its height from the radius, 3.3 times it, and not from the
        // tower's height.
        if (roof == null) for (int i = 0; i < 5; i++) m.Box(new(MathF.Sin(i * 1.257f) * radius, height + 0.1f, MathF.Cos(i * 1.257f) * radius),
            new(radius * 0.5f), walls[0], 0);
        else m.Turned(new(0, height, 0), 10, [roof[0], roof[1] * 1.1f, roof[2]], 0.01f, (radius * 1.5f, -0.05f), (radius * 0.7f, radius * 1.5f), (0, radius * 3.3f));
        m.Box(new(0, height * 0.65f, radius * 0.95f), new(radius * 0.3f, radius * 0.6f, 0.1f), Palette.Timber * 0.6f, 0);
    }

    public static void Flag(this Model m, float x, float y, float z, Vector3 cloth, float size = 1)
    {
        m.Beam(new(x, y, z), new(x, y + 1.6f * size, z), 0.07f * size, 0.07f * size, Palette.Timber * 1.4f, 0);
        Vector3 a = new(x, y + 1.6f * size, z), b = new(x, y + 0.9f * size, z), c = new(x + 1.15f * size, y + 1.2f * size, z + 0.15f * size);
        m.Sway = 0.9f;
        // The second triangle has the first two corners swapped and so faces the other way, which
        // makes the cloth visible from both sides.
        m.Triangle(a, b, c, cloth * 1.4f, cloth, cloth * 1.2f);
        m.Triangle(b, a, c, cloth, cloth * 1.4f, cloth * 1.2f);
        m.Sway = 0;
    }

    public static void Tent(this Model m, float x, float z, float turn, Vector3 cloth, float size = 1)
    {
        using var _ = m.At(x, 0, z, turn, size);
        Vector3 f = new(0, 1.35f, 0.9f), b = new(0, 1.25f, -0.9f), fl = new(-0.85f, -0.1f, 1),
            fr = new(0.85f, -0.1f, 1), bl = new(-0.85f, -0.1f, -1), br = new(0.85f, -0.1f, -1);
        m.Quad(fr, br, b, f, cloth * 0.85f, cloth * 1.15f); m.Quad(bl, fl, f, b, cloth * 0.85f, cloth * 1.15f);
        // The two flaps leave a slit 0.24 wide at the foot that closes at the peak. The dark
        // triangle stands 0.05 further back and shows through it as the entrance.
        m.Triangle(fl, new(-0.12f, -0.1f, 1), f, cloth * 0.8f, cloth * 0.8f, cloth); m.Triangle(new(0.12f, -0.1f, 1), fr, f, cloth * 0.8f, cloth * 0.8f, cloth);
        m.Triangle(new(-0.12f, -0.1f, 0.95f), new(0.12f, -0.1f, 0.95f), f - new Vector3(0, 0, 0.05f),
            Palette.Timber * 0.4f, Palette.Timber * 0.4f, Palette.Timber * 0.4f);
    }

    public static void Campfire(this Model m, Place place, float x, float z, float size = 1)
    {
        using var _ = m.At(x, 0, z, 0, size);
        for (int i = 0; i < 6; i++) m.Lump(new(MathF.Sin(i * 1.05f) * 0.4f, 0.03f, MathF.Cos(i * 1.05f) * 0.4f), new(0.14f), Palette.Stone[1], 0.1f, 0);
        m.Flames(default, 0.3f, 0.8f);
        place.Light(m, new(0, 0.6f, 0), new Vector3(1, 0.5f, 0.16f) * 1.2f, 4 * size, true, 0.8f * size);
        // Smoke is kept by the place and not by the model, so its position is turned into world
        // space here and its width is multiplied by size by hand.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0, 0.9f, 0)), new(0.5f, 1.4f, -0.2f), 0.42f * size, 0.5f));
    }

    public static void Cone(this Model m, float size, Vector3 needle)
    {
        m.Lift = 0.15f;
        for (int k = 0; k < 2; k++)
        {
            // The lower tier reaches from 0.12 to 0.74 of size and the upper one from 0.5 to 1.07,
            // so they overlap and no gap shows between them.
            float low = size * (0.12f + k * 0.38f), r = size * (0.3f - k * 0.09f), high = low + size * (0.62f - k * 0.05f);
            const int sides = 6;
            for (int i = 0; i < sides; i++)
            {
                float a = MathF.Tau * i / sides, b = MathF.Tau * (i + 1) / sides;
                Vector3 na = Vector3.Normalize(new(MathF.Sin(a), 0.6f, MathF.Cos(a))), nb = Vector3.Normalize(new(MathF.Sin(b), 0.6f, MathF.Cos(b)));
                m.SoftTriangle(new(MathF.Sin(a) * r, low, MathF.Cos(a) * r), new(MathF.Sin(b) * r, low, MathF.Cos(b) * r),
                    new(0, high, 0), na, nb, na, needle * 0.85f, needle * 0.85f, needle * 1.45f);
            }
        }
        // Lift goes to 0.03 whatever it was before the call, so a caller with another value must
        // set it again.
        m.Lift = 0.03f;
    }

    public static void Crown(this Model m, float size, Vector3 leaf)
    {
        m.Lift = 0.15f;
        m.Lump(new(0, size * 0.5f, 0), new(size * 0.42f, size * 0.4f, size * 0.42f), leaf * 0.85f, 0.1f, 0, true, leaf * 1.35f);
        // Thousands stand on a map: only some are worth a second ball.
        if (m.Dice.Next(5) < 2) m.Lump(new(size * 0.22f, size * 0.36f, size * 0.15f), new(size * 0.28f), leaf * 0.8f, 0.1f, 0, true, leaf * 1.25f);
        m.Lift = 0.03f;
    }

    public static void Windmill(this Model m)
    {
        m.Tower(0, 0, 0.75f, 2.6f, Palette.RustRoof, Palette.PaleStone);
        // Tower's own frame, with its random turn, has ended by now, so the sails face straight
        // along +z. At 1.15 the hub is just clear of the roof's edge, which reaches 0.75 * 1.5 =
        // 1.125.
        using var _ = m.At(0, 2.75f, 1.15f, 0, 1, 22);
        for (int i = 0; i < 4; i++)
            using (m.At(0, 0, 0, 0, 1, i * 90))
            {
                m.Beam(new(0, 0, 0), new(0, 2.1f, 0), 0.08f, 0.08f, Palette.Timber * 1.4f, 0);
                m.Quad(new(0.04f, 0.45f, 0.06f), new(0.72f, 0.45f, 0.1f), new(0.72f, 2.15f, 0.1f), new(0.04f, 2.15f, 0.06f), Palette.Cream * 1.1f, Palette.Cream * 1.1f);
                m.Quad(new(0.72f, 0.45f, 0), new(0.04f, 0.45f, 0), new(0.04f, 2.15f, 0), new(0.72f, 2.15f, 0), Palette.Cream, Palette.Cream * 0.85f);
            }
    }

    /// <summary>A mountain: a star-shaped cone whose ribs run down from a snowy tip.</summary>
    public static void Peak(this Model m, float radius, float height, bool burnt)
    {
        // This must stay even: ribs and hollows alternate by side, and with an odd number two ribs
        // would meet where the ring closes.
        const int sides = 14;
        (float R, float Y)[] rings = [(1.12f, 0), (0.78f, 0.2f), (0.52f, 0.42f), (0.31f, 0.64f), (0.14f, 0.84f), (0, 1)];
        var points = new Vector3[rings.Length, sides];
        // The factors are drawn once and kept, so a rib stays a rib from foot to tip.
        var ribs = Enumerable.Range(0, sides).Select(i => (i % 2 == 0 ? 1.2f : 0.8f) * m.Uneven(0.12f)).ToArray();
        var tip = new Vector2(m.Between(-0.1f, 0.1f), m.Between(-0.1f, 0.1f)) * radius;
        for (int r = 0; r < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                // Each ring is turned by 0.12 of a side against the one below, which twists the
                // ribs slightly. Rings 0 and 5 get no random height: the foot stays level, and the
                // last ring, with radius 0, falls together in a single point. The 5 must follow if
                // rings are added.
                float a = MathF.Tau * (s + r * 0.12f) / sides, out1 = rings[r].R * radius * ribs[s] * m.Uneven(0.06f),
                    y = rings[r].Y * height * (r is 0 or 5 ? 1 : m.Uneven(0.07f));
                // The tip's offset grows with height, so the mountain leans while its foot stays
                // centred.
                points[r, s] = new(MathF.Sin(a) * out1 + tip.X * rings[r].Y, y, MathF.Cos(a) * out1 + tip.Y * rings[r].Y);
            }
        Vector3 rock = burnt ? Palette.Hex(0x5b4c55) : Palette.Hex(0x8f8c8c),
            foot = burnt ? Palette.Hex(0x4f4146) : Palette.Hex(0x7d8563), snow = burnt ? rock * 1.25f : new Vector3(0.86f, 0.89f, 0.95f);
        for (int r = 0; r + 1 < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                int n = (s + 1) % sides;
                // Even sides are the ribs. At ring 3 they reach 3.55 and turn to snow, while the
                // hollows reach 2.85 and stay rock.
                Vector3 At(int ring, int side) => ring + (side % 2 == 0 ? 0.55f : -0.15f) > 3.1f ? snow : ring == 0 ? foot : rock * m.Uneven(0.05f);
                // The default colour means no single colour, and the corners are then coloured one
                // by one. From ring 3 upwards the faces are plain snow, and in the band below that
                // every third one is.
                var whole = r >= 3 || r == 2 && s % 3 == 0 ? snow : default;
                m.Quad(points[r, s], points[r, n], points[r + 1, n], points[r + 1, s], whole == default ? At(r, s) : whole,
                    whole == default ? At(r, n) : whole, whole == default ? At(r + 1, n) : whole, whole == default ? At(r + 1, s) : whole);
            }
    }

    public static void Ship(this Model m, float x, float z, float turn)
    {
        using var _ = m.At(x, 0, z, turn);
        var hull = Palette.Wood[1];
        m.Box(new(0, 0.2f, 0), new(2.4f, 0.55f, 0.85f), hull, 0.02f, 1.18f);
        m.Box(new(-1.1f, 0.6f, 0), new(0.75f, 0.45f, 0.9f), hull * 1.2f, 0.02f, 1.1f);
        m.Beam(new(1.2f, 0.45f, 0), new(2.1f, 0.8f, 0), 0.08f, 0.08f, hull, 0);
        m.Beam(new(0.1f, 0.3f, 0), new(0.1f, 3.0f, 0), 0.1f, 0.1f, Palette.Timber * 1.4f, 0);
        foreach (var (y, w) in ((float, float)[])[(0.8f, 1.0f), (1.75f, 0.8f)])
        {
            Vector3 a = new(0.15f, y, -w), b = new(0.15f, y, w), c = new(0.15f, y + 0.85f, w * 0.85f), d = new(0.15f, y + 0.85f, -w * 0.85f), belly = new(0.35f, 0, 0);
            // The belly moves the lower edge 0.35 towards the bow at +x. The sail is drawn twice
            // in opposite corner order, to be seen from ahead and astern.
            m.Quad(b + belly, a + belly, d, c, Palette.Cream, Palette.Cream); m.Quad(a + belly, b + belly, c, d, Palette.Cream, Palette.Cream * 0.9f);
        }
        m.Flag(0.1f, 2.6f, 0, Palette.Crimson, 0.5f);
    }
}
