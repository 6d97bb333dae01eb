/*
 * Raises the shop around the origin, from its stone base to the ridge, with the street at +z.
 * Build stacks two storeys, the upper one 0.4 wider on each side, and closes them with gables and
 * a roof. Door and windows then go on separate surfaces slightly in front of the walls, so that
 * they don't share a plane with the plaster. Counter dresses the ground before the front wall, and
 * Emblem is handed to Sign as a method.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Known by its crimson awning and the gable that leans over the street.</summary>
public static class Shop
{
    public static void Build(Place place, Model m)
    {
        const float width = 6.0f, depth = 6.4f;
        foreach (var wall in Surface.Walls(width, depth, -0.6f, 0.5f)) m.Stones(wall, 0.7f, 0.4f, Palette.Stone, Palette.Joint, 0.14f);
        foreach (var wall in Surface.Walls(width, depth, 0.5f, 3.1f)) m.TimberWall(wall, 4, Palette.Plaster, braces: false);
        // Each floor stands out over the one below.
        foreach (var wall in Surface.Walls(width + 0.8f, depth + 0.8f, 3.2f, 5.7f)) m.TimberWall(wall, 4, Palette.Plaster);
        // The joists run from z = 3.2, the lower wall's face, to 3.8, past the upper wall at 3.6,
        // and cover the gap between the heights 3.1 and 3.2.
        for (int i = 0; i < 8; i++) m.Box(new(-3.1f + i * 0.886f, 3.1f, depth / 2 + 0.3f), new(0.22f, 0.24f, 0.6f), Palette.Timber * 1.4f);
        m.GableWall(width + 0.8f, depth / 2 + 0.38f, 5.65f, 3.6f, Palette.Plaster);
        m.GableWall(width + 0.8f, depth / 2 + 0.38f, 5.65f, 3.6f, Palette.Plaster, 180);
        // GableRoof lays its ridge along x, so a quarter turn points the gable at the street, and
        // the shop's depth goes in as the roof's length.
        using (m.At(0, 0, 0, 90)) m.GableRoof(depth + 0.8f, width + 0.8f, 5.6f, 9.4f, Palette.AmberRoof, 0.7f, 0.7f, pointed: false);

        var front = Surface.Wall(new(-width / 2, 0, depth / 2 + 0.05f), new(width, 0, 0), 3);
        m.Door(front, 0.78f, 1.2f, 2.2f, Palette.Teal * 0.8f);
        m.Window(place, front, 0.34f, 0.36f, 2.3f, 1.25f);
        // Here -3.4 and 6.8 are the upper storey's half and full width, width + 0.8, written out;
        // they must follow if width changes.
        var upper = Surface.Wall(new(-3.4f, 3.2f, depth / 2 + 0.44f), new(6.8f, 0, 0), 2.5f);
        m.Window(place, upper, 0.26f, 0.32f, 0.95f, 1.15f, Palette.Teal * 0.9f, true);
        m.Window(place, upper, 0.74f, 0.32f, 0.95f, 1.15f, Palette.Teal * 0.9f, true);
        var attic = Surface.Wall(new(-1.5f, 6.1f, depth / 2 + 0.46f), new(3, 0, 0), 2);
        m.Window(place, attic, 0.5f, 0.12f, 0.8f, 0.9f);
        foreach (int side in (int[])[1, 3])
        {
            // These walls are not drawn. They are 0.05 larger than the timbered ones and only
            // carry the windows, 0.025 outside the plaster.
            var wall = Surface.Walls(width + 0.85f, depth + 0.85f, 3.2f, 5.7f)[side];
            m.Window(place, wall, 0.3f, 0.32f, 0.9f, 1.1f, Palette.Teal * 0.9f);
            m.Window(place, wall, 0.7f, 0.32f, 0.9f, 1.1f, Palette.Teal * 0.9f);
        }
        m.Awning(new(-0.95f, 2.95f, depth / 2 + 0.1f), 3.9f, 1.7f, 0.6f, Palette.Crimson, Palette.Cream);
        Counter(place, m, depth / 2);
        m.Sign(new(3.15f, 3.0f, depth / 2 + 0.75f), Emblem, Palette.Teal * 0.7f);
        m.Chimney(place, new(1.7f, 6.2f, -1.6f), 0.95f, 3.2f, Palette.Stone, 0.6f);
    }

    static void Counter(Place place, Model m, float z)
    {
        // The posts end at 2.35, the awning's 2.95 less its 0.6, and stand 1.8 to either side of
        // its centre at x = -0.95.
        m.Beam(new(-2.75f, 0, z + 1.7f), new(-2.75f, 2.35f, z + 1.7f), 0.1f, 0.1f, Palette.Timber * 1.4f);
        m.Beam(new(0.85f, 0, z + 1.7f), new(0.85f, 2.35f, z + 1.7f), 0.1f, 0.1f, Palette.Timber * 1.4f);
        m.Box(new(-1, 0.5f, z + 1.05f), new(3.2f, 0.9f, 0.7f), Palette.Wood[1], 0.02f);
        m.Box(new(-1, 1.0f, z + 1.05f), new(3.5f, 0.1f, 0.95f), Palette.Wood[2] * 1.1f, 0.02f);
        Vector3[] glass = [Palette.Teal * 1.5f, Palette.Crimson * 1.5f, Palette.Amber * 1.2f, Palette.Hex(0x8b5fb0)];
        for (int i = 0; i < 9; i++)
            m.Turned(new(-2.4f + i * 0.35f, 1.05f, z + 1.05f + m.Between(-0.2f, 0.2f)), 6, glass[i % 4], (0.11f, 0), (0.13f, 0.16f), (0.045f, 0.26f), (0.05f, 0.38f));
        m.Crate(-3.4f, 0, z + 1.2f, 0.9f, 15, Palette.Crimson * 1.4f);
        m.Barrel(3.3f, 0, z + 0.9f, 0.95f);
        m.Sack(2.95f, 0, z + 1.65f, 0.8f);
        m.Lantern(place, new(0.85f, 2.5f, z + 1.9f), 1.0f);
    }

    static void Emblem(Model m)
    {
        // One copy for each face, so that the sign can be read from both directions.
        foreach (float z in (float[])[0.09f, -0.09f])
            using (m.At(0, -0.05f, z)) m.Lump(default, new(0.27f, 0.27f, 0.05f), Palette.Amber * 1.5f, 0, 1);
    }
}
