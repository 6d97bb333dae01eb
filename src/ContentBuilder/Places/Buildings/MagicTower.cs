/*
 * Stacks the tower from the ground up in one Model and passes its windows and lights to the Place.
 * Build raises a bending shaft, then opens a frame shifted to where the bend ends, so that
 * UpperRoom and Hat stay centred on the shaft's top; the turret, door, steps and posts are
 * measured from the unshifted origin. Heights are handed down: the room starts at 8.4 and the hat
 * at 11.9. Crystal serves both the posts and the hat's tip.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The tallest thing in town: a slightly bent tower with a wide upper room, a teal hat and a floating crystal.</summary>
public static class MagicTower
{
    static readonly Vector3 Violet = Palette.Hex(0xb98cff);

    public static void Build(Place place, Model m)
    {
        const float top = 8.4f;
        // The axis swings out to 0.55 near v = 0.6 and returns to about 0.28 at v = 1, so the
        // shaft bows instead of merely leaning.
        Vector2 Bend(float v) => new(0.55f * MathF.Sin(v * 2.6f), 0);
        float Shaft(float v) => 3.0f - 1.15f * MathF.Pow(v, 0.55f);
        var shaft = Surface.Round(-0.8f, top, Shaft, Bend);
        m.Stones(shaft, 1.0f, 0.55f, Palette.PaleStone, Palette.PaleJoint, 0.08f);
        m.Stones(Surface.Round(-0.8f, 1.0f, v => 3.35f - 0.25f * v), 0.95f, 0.5f, Palette.DarkStone, Palette.Joint, 0.14f);
        var bend = Bend(1);
        using (m.At(bend.X, 0, 0))
        {
            UpperRoom(place, m, top);
            Hat(place, m, top + 3.5f);
        }
        var front = Surface.Wall(new(-2, 0, 3.05f), new(4, 0, 0), 4);
        m.Door(front, 0.5f, 1.35f, 2.4f, Palette.Hex(0x5a4a80));
        // Each step lies 0.14 lower and 0.42 further out than the last; at 0.3 high and 0.5 deep
        // they overlap and leave no gap. Palette.Stone needs at least four colours here.
        for (int i = 0; i < 4; i++) m.Box(new(0, 0.32f - i * 0.14f, 3.6f + i * 0.42f), new(2.2f + i * 0.25f, 0.3f, 0.5f), Palette.Stone[i], 0.04f);
        foreach (var (angle, v) in ((float, float)[])[(12, 0.36f), (-28, 0.55f), (30, 0.68f)])
        {
            // The same angle gives the place on the shaft and the turn of the window. Adding 1
            // before the remainder keeps u between 0 and 1: -28 degrees becomes 0.922, where %
            // alone would leave it negative.
            var at = shaft.At((angle / 360f + 1) % 1, v, 0);
            using var _ = m.At(new Vector3(at.X, at.Y, at.Z), angle);
            m.Window(place, Surface.Wall(new(-1, 0, 0.02f), new(2, 0, 0), 2), 0.5f, 0, 0.6f, 1.15f, light: Violet);
        }
        Turret(place, m);
        foreach (float x in (float[])[-1.7f, 1.7f])
        {
            m.Turned(new(x, 0, 4.2f), 6, [Palette.DarkStone[0], Palette.DarkStone[2], Palette.DarkStone[1]], 0.02f, (0.36f, 0), (0.25f, 0.5f), (0.3f, 1.15f));
            Crystal(place, m, new(x, 1.55f, 4.2f), 0.34f, 4.5f);
        }
    }

    static void UpperRoom(Place place, Model m, float from)
    {
        // Corbels carry the wider room.
        for (int i = 0; i < 14; i++)
        {
            float a = MathF.Tau * i / 14;
            var out1 = new Vector3(MathF.Sin(a), 0, MathF.Cos(a));
            m.Beam(out1 * 1.7f + Vector3.UnitY * (from - 1.0f), out1 * 2.6f + Vector3.UnitY * (from + 0.05f), 0.26f, 0.34f, Palette.Timber * 1.5f);
        }
        var room = Surface.Round(from, from + 3.2f, v => 2.75f + 0.12f * v);
        m.Plain(room, Palette.Plaster * 0.95f, 0.8f, 0.2f, 0.02f);
        for (int i = 0; i < 12; i++)
        {
            // Posts stand half a bay off, so bay i is centred on i / 12 of the turn. Windows take
            // the even bays, at i * 30 degrees, and braces the odd ones; changing one count or
            // offset alone would run timbers across the glass.
            m.Timber(room, (i + 0.5f) / 12, 0, (i + 0.5f) / 12, 1, 0.18f, Palette.Timber);
            if (i % 2 == 0) continue;
            m.Timber(room, (i - 0.5f) / 12, 0.04f, (i + 0.5f) / 12, 0.4f, 0.12f, Palette.Timber);
        }
        m.Timber(room, 0, 0.02f, 1, 0.02f, 0.3f, Palette.Timber * 1.2f, 0.2f);
        m.Timber(room, 0, 0.97f, 1, 0.97f, 0.24f, Palette.Timber * 1.2f, 0.18f);
        for (int i = 0; i < 12; i += 2)
        {
            using var _ = m.At(0, from, 0, i * 30);
            m.Window(place, Surface.Wall(new(-1, 0, 2.8f), new(2, 0, 0), 3.2f), 0.5f, 0.38f, 0.75f, 1.25f, light: Violet, always: i == 0);
        }
    }

    static void Hat(Place place, Model m, float from)
    {
        // The profile curves in and the tip hangs over, like a wizard's hat.
        const float height = 6.1f;
        float Radius(float v) => 3.75f * MathF.Pow(1 - v, 1.35f) + 0.1f;
        // Cubing keeps the lean out of the lower hat: 0.16 at half height, 1.25 at the top. The
        // tip below repeats that 1.25 and has to follow it.
        Vector2 Lean(float v) => new(1.25f * v * v * v, 0);
        m.Shingles(Surface.Round(from - 0.55f, from + height, Radius, Lean), 0.56f, 0.5f, Palette.TealRoof, 0.09f, true);
        m.Turned(new(0, from - 0.4f, 0), 16, Palette.Timber * 0.8f, (2.7f, 0), (3.5f, -0.1f));
        var tip = new Vector3(1.25f, from + height, 0);
        m.Turned(tip - Vector3.UnitY * 0.2f, 6, Palette.Bronze * 1.3f, (0.16f, 0), (0.2f, 0.12f), (0.05f, 0.25f), (0.05f, 0.7f));
        // The finial ends 0.5 above the tip, while the crystal's lower point is at 1.45 - 0.6 *
        // 1.3 = 0.67; that gap makes it float.
        Crystal(place, m, tip + new Vector3(0, 1.45f, 0), 0.6f, 7);
        // A small dormer breaks the cone.
        using var _ = m.At(0, from + 0.7f, 0, 18);
        m.Box(new(0, 0.5f, 2.0f), new(1.0f, 1.3f, 1.5f), Palette.Plaster);
        m.Window(place, Surface.Wall(new(-0.5f, 0, 2.78f), new(1, 0, 0), 1.3f), 0.5f, 0.15f, 0.5f, 0.75f, light: Violet);
        using (m.At(0, 0, 1.9f, 90)) m.GableRoof(1.5f, 1.0f, 1.1f, 1.95f, Palette.TealRoof, 0.22f, 0.2f, 0.3f, 0.3f, sag: 0);
    }

    public static void Crystal(Place place, Model m, Vector3 at, float size, float reach, Vector3? colour = null)
    {
        var rune = colour ?? Palette.Rune;
        // The count taken here lets the loop below recolour only the corners that Turned appends,
        // not the rest of the model.
        int first = m.Corners.Count;
        m.Turned(at - Vector3.UnitY * size * 1.3f, 6, [rune * 0.3f, rune * 0.45f, rune * 0.55f, Palette.Cream],
            0, (0.01f, 0), (size * 0.55f, size), (size * 0.5f, size * 1.5f), (0.005f, size * 2.7f));
        // Each facet has its own brightness, or the crystal would be a flat lozenge.
        for (int i = first; i < m.Corners.Count; i++)
        {
            var corner = m.Corners[i];
            // A facet facing straight along +z gets 0.62 + 0.3 * sin(1.2) = 0.90 and is then
            // blended 0.30 of the way to the whitened rune. With unit normals the value stays
            // above 0.1, so no facet goes black.
            float facet = 0.62f + 0.3f * MathF.Sin(MathF.Atan2(corner.Normal.X, corner.Normal.Z) * 3 + 1.2f) + 0.2f * corner.Normal.Y;
            m.Corners[i] = corner with { Fire = Vector3.Lerp(rune * 0.8f, Vector3.Lerp(rune, Vector3.One, 0.7f), MathF.Max(0, facet - 0.6f)) * facet };
        }
        place.Light(m, at, rune * 1.9f, reach, true, size * 2.6f);
    }

    /// <summary>A little stair turret leaning on the shaft, for a livelier outline.</summary>
    static void Turret(Place place, Model m)
    {
        // The turret's centre is about 2.45 from the tower's axis, inside the shaft's foot radius
        // of 3.0, so the two walls run into each other.
        using var _ = m.At(2.35f, 0, 0.7f);
        m.Stones(Surface.Round(-0.6f, 6.3f, v => 1.25f - 0.1f * v), 0.8f, 0.55f, Palette.PaleStone, Palette.PaleJoint, 0.07f);
        m.Shingles(Surface.Round(6.0f, 9.2f, v => 1.75f * MathF.Pow(1 - v, 1.2f) + 0.04f, v => new(-0.2f * v, 0)), 0.46f, 0.42f, Palette.TealRoof, 0.08f, true);
        m.Turned(new(-0.2f, 9.1f, 0), 6, Palette.Bronze * 1.4f, (0.1f, 0), (0.12f, 0.1f), (0.01f, 0.7f));
        using var window = m.At(0, 4.1f, 0, 15);
        m.Window(place, Surface.Wall(new(-0.6f, 0, 1.2f), new(1.2f, 0, 0), 1.6f), 0.5f, 0.1f, 0.45f, 0.9f, light: Violet);
    }
}
