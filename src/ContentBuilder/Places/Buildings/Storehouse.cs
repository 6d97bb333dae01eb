/*
 * Builds a barn into a Model, its front towards +z. Build fixes the measures and raises the shell,
 * then hands the front wall to GreatDoor and the z of that front to Hoist and Goods, so these
 * follow when the depth changes. The Place is passed along for the hoist's lantern. Points on a
 * Surface are given as fractions of the wall, other positions as lengths in the model's current
 * frame.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Known by its width: a broad barn with great double doors, a hoist with a hanging crate, and piled goods.</summary>
public static class Storehouse
{
    public static void Build(Place place, Model m)
    {
        const float width = 7.6f, depth = 8f, eave = 3.9f, ridge = 8.0f;
        foreach (var wall in Surface.Walls(width, depth, -0.8f, 0.9f)) m.Stones(wall, 0.8f, 0.45f, Palette.Stone, Palette.Joint, 0.15f);
        foreach (var wall in Surface.Walls(width - 0.1f, depth - 0.1f, 0.9f, eave)) m.Boards(wall, 0.36f, Palette.Wood);
        foreach (float turn in (float[])[0, 180])
        {
            // The turned frame ends with the loop body, so one gable described at +depth / 2
            // serves the front and, turned by 180, the back.
            using var side = m.At(0, 0, 0, turn);
            var gable = Surface.Gable(new(-width / 2, eave, depth / 2), new(width, 0, 0), ridge - eave);
            m.Boards(gable, 0.38f, Palette.Wood);
            m.Timber(gable, 0, 0.02f, 1, 0.02f, 0.3f, Palette.Timber * 1.2f, 0.2f);
        }
        // The quarter turn runs the ridge from front to back, which is why depth and width change
        // places.
        using (m.At(0, 0, 0, 90)) m.GableRoof(depth, width, eave, ridge, Palette.StrawRoof, 0.95f, 0.9f, 0.52f, 0.5f, sag: 0.35f);

        var front = Surface.Wall(new(-width / 2, 0, depth / 2 + 0.05f), new(width, 0, 0), eave);
        m.Timber(front, 0.02f, 0, 0.02f, 1, 0.32f, Palette.Timber * 1.2f, 0.2f);
        m.Timber(front, 0.98f, 0, 0.98f, 1, 0.32f, Palette.Timber * 1.2f, 0.2f);
        GreatDoor(m, front, 0.34f, 0.5f);
        GreatDoor(m, front, 0.5f, 0.66f);
        m.Timber(front, 0.3f, 0.84f, 0.7f, 0.84f, 0.3f, Palette.Timber * 1.4f, 0.35f);
        Hoist(place, m, depth / 2, ridge);
        Goods(m, depth / 2);
    }

    static void GreatDoor(Model m, Surface s, float from, float to)
    {
        const float top = 0.8f;
        var paint = Palette.Hex(0x7d3f33);
        for (int i = 0; i < 4; i++)
        {
            // Four planks share a leaf, and 0.94 leaves a gap of 6% of the pitch after each. From
            // 0.34 to 0.5 the pitch is 0.04, so the first plank ends at 0.3776.
            float a = from + (to - from) * i / 4, b = from + (to - from) * (i + 0.94f) / 4; var c = paint * m.Uneven(0.14f);
            m.Quad(s.At(a, 0, 0.14f), s.At(b, 0, 0.14f), s.At(b, top, 0.14f), s.At(a, top, 0.14f), c * 0.8f, c * 1.15f);
        }
        var wood = Palette.Cream * 0.62f;
        m.Timber(s, from, 0.05f, to, top * 0.95f, 0.15f, wood, 0.2f);
        m.Timber(s, to, 0.05f, from, top * 0.95f, 0.15f, wood, 0.2f);
        m.Timber(s, from, 0.04f, to, 0.04f, 0.17f, wood, 0.22f);
        m.Timber(s, from, top * 0.97f, to, top * 0.97f, 0.17f, wood, 0.22f);
        m.Timber(s, from + 0.01f, 0, from + 0.01f, top, 0.17f, wood, 0.22f);
        m.Timber(s, to - 0.01f, 0, to - 0.01f, top, 0.17f, wood, 0.22f);
    }

    static void Hoist(Place place, Model m, float z, float ridge)
    {
        var loft = Surface.Wall(new(-1, 4.5f, z + 0.08f), new(2, 0, 0), 2);
        m.Door(loft, 0.5f, 1.2f, 1.5f, Palette.Hex(0x7d3f33));
        m.Beam(new(0, ridge - 0.95f, z - 0.5f), new(0, ridge - 0.85f, z + 2.3f), 0.26f, 0.3f, Palette.Timber * 1.5f);
        m.Beam(new(0, ridge - 2.0f, z + 0.1f), new(0, ridge - 1.0f, z + 1.3f), 0.15f, 0.15f, Palette.Timber * 1.3f);
        m.Beam(new(0, ridge - 1, z + 2.1f), new(0, 4.15f, z + 2.1f), 0.055f, 0.055f, Palette.Cream * 0.6f, 0);
        m.Crate(0, 3.2f, z + 2.1f, 1.05f, 24);
        // The lantern gets a default position, so this frame decides where it hangs. It lasts to
        // the end of the method and would move anything added below.
        using var _ = m.At(-2.45f, 3.75f, z + 0.45f);
        m.Lantern(place, default, 1.15f);
    }

    static void Goods(Model m, float z)
    {
        // The third crate rests on the first, at 0.96. The doors span x from about -1.2 to 1.2, so
        // goods are placed outside that.
        m.Crate(-3.0f, 0, z + 1.0f, 1.2f, 8); m.Crate(-3.9f, 0, z + 1.5f, 1.0f, -20); m.Crate(-3.2f, 0.96f, z + 1.0f, 0.85f, 30);
        m.Sack(2.6f, 0, z + 0.9f, 1.1f); m.Sack(3.3f, 0, z + 1.1f, 1.1f); m.Sack(2.95f, 0.6f, z + 0.95f, 1f); m.Sack(3.6f, 0, z + 0.5f);
        m.Barrel(4.6f, 0, z - 0.6f, 1.15f); m.Barrel(4.7f, 0, z - 1.6f, 1.15f); m.Barrel(-1.9f, 0, z + 1.4f, 0.95f);
    }
}
