/*
 * Builds the smithy in three parts: a closed house, an open forge and the yard. House and Forge
 * each shift the model's frame for as long as they run, and LeanRoof and Hearth shift it again
 * inside Forge, so their numbers are relative to the forge; Yard measures from the smithy's own
 * origin. Hearth changes Model.Fire, which stays set for later shapes, and must leave it at
 * default. Anvil and Sword stand at the origin of whatever frame their caller opens.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Known by its fire: an open forge under a lean roof, a heavy chimney and an anvil in front.</summary>
public static class Smithy
{
    public static void Build(Place place, Model m)
    {
        House(place, m);
        Forge(place, m);
        Yard(place, m);
    }

    static void House(Place place, Model m)
    {
        using var _ = m.At(-2.3f, 0, -0.4f);
        var walls = Surface.Walls(5, 5.4f, -0.6f, 3.1f, 0.1f);
        foreach (var wall in walls) m.Stones(wall, 0.75f, 0.42f, Palette.Stone, Palette.Joint, 0.1f);
        // The gables close the two ends of the ridge, which runs along x. Their width is therefore
        // the house's depth, 5.4, and 2.55 is half its length plus 0.05.
        m.GableWall(5.4f, 2.55f, 3.0f, 3.2f, Palette.PlasterWarm, 90);
        m.GableWall(5.4f, 2.55f, 3.0f, 3.2f, Palette.PlasterWarm, -90);
        m.GableRoof(5.0f, 5.4f, 3.05f, 6.3f, Palette.SlateRoof, 0.8f, 0.5f);
        var front = Surface.Wall(new(-2.45f, 0, 2.72f), new(4.9f, 0, 0), 3);
        m.Door(front, 0.3f, 1.25f, 2.15f, Palette.RustRoof[0] * 0.8f);
        m.Window(place, front, 0.74f, 0.42f, 1.05f, 1.0f, Palette.RustRoof[1] * 0.8f);
        // A dormer breaks the large roof.
        m.Box(new(-0.5f, 4.35f, 1.75f), new(1.25f, 1.3f, 1.7f), Palette.PlasterWarm, 0.01f);
        m.Window(place, Surface.Wall(new(-1.1f, 4.0f, 2.6f), new(1.2f, 0, 0), 1.1f), 0.5f, 0.16f, 0.55f, 0.6f);
        // The quarter turn runs the dormer's ridge along z, out of the main roof. Its eaves at
        // 4.95 lie just below the top of the box at 5.0.
        using (m.At(-0.5f, 0, 1.65f, 90)) m.GableRoof(1.75f, 1.3f, 4.95f, 5.8f, Palette.SlateRoof, 0.25f, 0.22f, 0.34f, 0.32f, sag: 0);
        using (m.At(1.9f, 2.95f, 2.75f, -90)) m.Sign(new(0, 0.05f, 0), Emblem, Palette.Iron * 1.6f);
    }

    static void Emblem(Model m)
    {
        // Three overlapping boxes form foot, waist and top, repeated on both faces of the sign.
        foreach (float z in (float[])[0.1f, -0.1f])
        {
            m.Box(new(0, -0.17f, z), new(0.55f, 0.16f, 0.05f), Palette.Amber * 1.2f, 0);
            m.Box(new(0, -0.02f, z), new(0.2f, 0.2f, 0.05f), Palette.Amber * 1.2f, 0);
            m.Box(new(0.03f, 0.12f, z), new(0.72f, 0.15f, 0.05f), Palette.Amber * 1.4f, 0);
        }
    }

    static void Forge(Place place, Model m)
    {
        using var _ = m.At(2.7f, 0, -0.5f);
        // Back and side walls; the front stays open so that the fire can be seen from the square.
        m.Stones(Surface.Wall(new(-0.3f, -0.5f, -2.3f), new(3.3f, 0, 0), 3.6f), 0.7f, 0.4f, Palette.DarkStone, Palette.Joint);
        m.Stones(Surface.Wall(new(3.0f, -0.5f, -0.4f), new(0, 0, -2.1f), 3.6f), 0.7f, 0.4f, Palette.DarkStone, Palette.Joint);
        m.Box(new(1.3f, 0.04f, 0), new(4.4f, 0.16f, 5.0f), Palette.DarkStone[0], 0.03f);
        // Three corners get a post; at the fourth stands the back wall, which starts at x = -0.3.
        foreach (var (x, z) in ((float, float)[])[(-0.3f, 2.3f), (3.0f, 2.3f), (3.0f, -0.2f)])
        {
            m.Beam(new(x, 0, z), new(x, 2.75f, z), 0.26f, 0.26f, Palette.Timber * 1.3f);
            m.Box(new(x, 0.15f, z), new(0.5f, 0.4f, 0.5f), Palette.Stone[0], 0.04f);
        }
        m.Beam(new(-0.6f, 2.75f, 2.3f), new(3.4f, 2.78f, 2.3f), 0.26f, 0.3f, Palette.Timber * 1.4f);
        m.Beam(new(0.3f, 2.7f, 2.3f), new(-0.3f, 2.0f, 2.3f), 0.14f, 0.14f, Palette.Timber * 1.2f);
        m.Beam(new(2.4f, 2.7f, 2.3f), new(3.0f, 2.0f, 2.3f), 0.14f, 0.14f, Palette.Timber * 1.2f);
        LeanRoof(m);
        Hearth(place, m);
    }

    static void LeanRoof(Model m)
    {
        using var _ = m.At(1.35f, 0, -2.4f);
        // The roof falls from 4.5 at the back to 2.75 at the front. Its run of 5.4 from z = -2.4
        // ends at 3.0, so the eaves stand 0.7 beyond the front beam at 2.3.
        var roof = Surface.RoofSide(4.5f, 5.4f, 2.75f, 4.5f, 0.2f, 0.14f);
        m.Shingles(roof, 0.48f, 0.44f, Palette.RustRoof);
        for (int i = 0; i < 8; i++) m.Beam(roof.At(0.03f + i * 0.134f, 0.02f, -0.12f), roof.At(0.03f + i * 0.134f, 0.5f, -0.12f), 0.12f, 0.16f, Palette.Timber * 1.3f);
    }

    static void Hearth(Place place, Model m)
    {
        using var _ = m.At(1.5f, 0, -1.35f);
        foreach (var side in Surface.Walls(2.3f, 1.6f, 0, 0.95f, 0.03f)) m.Stones(side, 0.5f, 0.32f, Palette.DarkStone, Palette.Joint, 0.08f);
        m.Fire = Palette.Ember * 1.6f;
        m.Quad(new(-1.05f, 0.93f, 0.72f), new(1.05f, 0.93f, 0.72f), new(1.05f, 0.93f, -0.72f), new(-1.05f, 0.93f, -0.72f), Palette.Ember, Palette.Ember);
        for (int i = 0; i < 26; i++)
        {
            // Fire must be set before the Lump it belongs to; drawing it anew for each coal keeps
            // the bed from glowing evenly.
            m.Fire = Vector3.Lerp(Palette.Ember, Palette.WindowLight, m.Between(0, 1)) * m.Between(0.3f, 2.2f);
            m.Lump(new(m.Between(-0.85f, 0.85f), 1.0f, m.Between(-0.5f, 0.6f)), new(0.17f, 0.13f, 0.16f), Palette.Iron, 0.2f, 0);
        }
        for (int i = 0; i < 7; i++)
        {
            float x = m.Between(-0.6f, 0.6f), z = m.Between(-0.3f, 0.4f), h = m.Between(0.4f, 0.95f);
            // Clears the glow left by the last coal before the flames are drawn.
            m.Fire = default;
            m.Flames(new(x, 1.0f, z), 0.16f, h);
        }
        // The hood, the chimney and all that the yard adds later must not glow.
        m.Fire = default;
        // The hood gathers the smoke and grows into the chimney that gives the smithy its outline.
        foreach (var side in Surface.Walls(2.2f, 1.5f, 2.1f, 3.4f, 0.35f)) m.Stones(side, 0.5f, 0.32f, Palette.Stone, Palette.Joint, 0.06f);
        // The chimney starts 0.2 below the hood's top at 3.4, so that no gap shows between them.
        m.Chimney(place, new(0, 3.2f, -0.1f), 1.45f, 4.1f, Palette.Stone, 1.15f);
        // The light hangs between the coals and the hood, and 0.5 toward the open front, so that
        // the stones of the hearth don't enclose it.
        place.Light(m, new(0, 1.7f, 0.5f), new Vector3(1, 0.42f, 0.12f) * 4.6f, 8.5f, true, 1.7f);
    }

    static void Yard(Place place, Model m)
    {
        using (m.At(3.3f, 0.05f, 3.6f, 20)) Anvil(m);
        m.Barrel(0.95f, 0.0f, 2.9f, 1.05f, true);
        m.Barrel(-5.3f, 0, 2.3f);
        m.Barrel(-5.35f, 0, 1.3f, 0.9f);
        using (m.At(6.3f, 0, 1.8f, -70)) WeaponRack(m);
        m.Crate(6.1f, 0, -1.2f, 1.05f, 12);
        using (m.At(-0.1f, 2.85f, 2.95f)) m.Lantern(place, default, 1.1f);
    }

    public static void Anvil(Model m)
    {
        m.Turned(default, 14, [Palette.Wood[1], Palette.Wood[0], Palette.Wood[2] * 1.3f], 0.02f, (0.5f, 0), (0.44f, 0.3f), (0.43f, 0.62f));
        var steel = new Vector3(0.14f, 0.17f, 0.23f);
        m.Box(new(0, 0.7f, 0), new(0.62f, 0.16f, 0.44f), steel, 0.01f, 0.8f);
        m.Box(new(0, 0.86f, 0), new(0.34f, 0.22f, 0.28f), steel, 0.01f);
        m.Box(new(0.05f, 1.03f, 0), new(0.85f, 0.16f, 0.36f), steel * 1.2f, 0.006f);
        m.Box(new(0.05f, 1.13f, 0), new(0.88f, 0.05f, 0.39f), steel * 2.4f, 0.004f);
        // Turned builds upward, so the frame is tipped by 90 degrees to lay the horn on its side.
        // It starts at x = -0.37, at the end of the body, which spans -0.375 to 0.475.
        using var _ = m.At(-0.37f, 1.07f, 0, 0, 1, 90);
        m.Turned(default, 8, steel * 1.5f, (0.13f, 0), (0.1f, 0.16f), (0.01f, 0.38f));
    }

    static void WeaponRack(Model m)
    {
        m.Beam(new(-0.9f, 0, 0), new(-0.9f, 1.3f, 0), 0.12f, 0.12f, Palette.Timber * 1.3f);
        m.Beam(new(0.9f, 0, 0), new(0.9f, 1.3f, 0), 0.12f, 0.12f, Palette.Timber * 1.3f);
        m.Beam(new(-1.0f, 1.15f, 0), new(1.0f, 1.15f, 0), 0.1f, 0.12f, Palette.Wood[0]);
        m.Beam(new(-1.0f, 0.35f, 0), new(1.0f, 0.35f, 0), 0.1f, 0.12f, Palette.Wood[0]);
        // The swords stand 0.12 off the rails' centre line with a fixed tilt of -6; the varying
        // tilt of up to 4 degrees keeps the row from looking ruled.
        for (int i = 0; i < 4; i++)
            using (m.At(-0.65f + i * 0.43f, 0.2f, 0.12f, 0, 1, m.Between(-4, 4), -6)) Sword(m, i == 2 ? Palette.Teal : Palette.Crimson);
    }

    /// <summary>Point down, grip up, standing on its tip.</summary>
    public static void Sword(Model m, Vector3 grip)
    {
        // Two facets with a ridge between: one light, one dark, and it reads as a blade.
        Vector3 tip = new(0, 0, 0), ridgeLow = new(0, 0.14f, 0.022f), ridge = new(0, 1.18f, 0.03f), steel = Palette.Steel * 0.8f;
        // Half a turn repeats the two facets on the other side, which closes the blade along its
        // edges.
        foreach (int back in (int[])[0, 180])
        {
            using var side = m.At(0, 0, 0, back);
            // Corners run anticlockwise as seen from outside, in the triangles too; keep that
            // order, or a face would point inward.
            m.Quad(new(-0.055f, 0.14f, 0), ridgeLow, ridge, new(-0.07f, 1.18f, 0), steel * 0.55f, steel * 0.7f);
            m.Quad(ridgeLow, new(0.055f, 0.14f, 0), new(0.07f, 1.18f, 0), ridge, steel * 1.05f, steel * 1.2f);
            m.Triangle(tip, ridgeLow, new(-0.055f, 0.14f, 0), steel, steel * 0.6f, steel * 0.6f);
            m.Triangle(tip, new(0.055f, 0.14f, 0), ridgeLow, steel, steel, steel);
        }
        // The guard spans 1.165 to 1.235 and so hides the open end of the blade at 1.18.
        m.Box(new(0, 1.2f, 0), new(0.42f, 0.07f, 0.08f), Palette.Bronze * 1.2f, 0);
        m.Box(new(0, 1.37f, 0), new(0.07f, 0.28f, 0.07f), grip, 0);
        m.Lump(new(0, 1.55f, 0), new(0.07f), Palette.Bronze * 1.3f, 0, 0);
    }
}
