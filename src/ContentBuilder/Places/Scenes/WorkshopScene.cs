/*
 * Builds the workshop by taking the whole smithy, seen through another eye and without its wares,
 * and adding one clickable model to it. Crystals, lens, tools and plan are placed in a frame on
 * top of the bench, so their coordinates count from there. The drawers and the stool are added
 * after that frame has closed and use the coordinates of the room.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The quiet corner behind the forge: the smithy seen from the bench, with finer work laid out.</summary>
public static class WorkshopScene
{
    public static Place Build()
    {
        var place = SmithyScene.Build(new Eye(new(2.1f, 2.45f, 1.55f), new(2.95f, 1.5f, -2.5f), 50), wares: false);
        var m = place.Add("fine work", 12, clickable: true);
        // Moving the bench means changing this one point, as everything inside the block follows
        // it.
        using (m.At(2.95f, 1.03f, -2.45f))
        {
            Crystals(place, m);
            Lens(m);
            Tools(m);
            Plan(m);
            place.Light(m, new(0.1f, 1.2f, 1.3f), new Vector3(1, 0.7f, 0.42f) * 1.5f, 5, true, 0);
        }
        Drawers(m);
        // A stool with the shape of its owner.
        m.Turned(new(2.35f, 0, -0.75f), 10, [Palette.Timber, Palette.Timber * 1.7f, Palette.Wood[0], Palette.Wood[0] * 1.2f],
            0, (0.16f, 0), (0.1f, 0.7f), (0.3f, 0.74f), (0.28f, 0.82f));
        return place;
    }

    /// <summary>A cushion with wind crystals, sorted by temper.</summary>
    static void Crystals(Place place, Model m)
    {
        m.Box(new(0.25f, 0.06f, 0.25f), new(0.72f, 0.12f, 0.46f), Palette.Hex(0x6a2f4a), 0.01f, 0.86f);
        // The larger a crystal, the higher its middle, so that all of them rest on the cushion,
        // whose top is at 0.12: size 0.1 sits at 0.26, size 0.06 at 0.208.
        foreach (var (x, z, size, warm) in ((float, float, float, bool)[])[(0.02f, 0.2f, 0.075f, false),
            (0.2f, 0.3f, 0.1f, true), (0.38f, 0.2f, 0.085f, false), (0.5f, 0.32f, 0.06f, true)])
            MagicTower.Crystal(place, m, new(x, 0.13f + size * 1.3f, z), size, 0.9f, warm ? new Vector3(0.55f, 0.25f, 0.95f) : null);
    }

    /// <summary>A large lens on a bronze arm.</summary>
    static void Lens(Model m)
    {
        using var _ = m.At(-0.42f, 0, 0.1f);
        m.Turned(default, 12, Palette.Bronze * 1.3f, (0.15f, 0), (0.12f, 0.03f), (0.03f, 0.05f), (0.03f, 0.62f));
        m.Beam(new(0, 0.6f, 0), new(0.2f, 0.66f, 0.12f), 0.03f, 0.03f, Palette.Bronze * 1.6f, 0);
        // A second frame inside the first, so the glass moves along with its stand. Its middle
        // lies about 0.16 sideways from the end of the arm, close to the ring's radius of 0.17, so
        // the arm meets the rim.
        using var glass = m.At(0.34f, 0.62f, 0.2f, 0, 1, 0, 38);
        for (int i = 0; i < 18; i++)
        {
            // Each piece ends at the angle where the next begins, 20 degrees on, and the last one
            // closes the ring.
            float a = MathF.Tau * i / 18, b = MathF.Tau * (i + 1) / 18;
            m.Beam(new Vector3(MathF.Cos(a), 0, MathF.Sin(a)) * 0.17f,
                new Vector3(MathF.Cos(b), 0, MathF.Sin(b)) * 0.17f, 0.03f, 0.035f, Palette.Bronze * 1.8f, 0);
        }
        // Fire stays set on the model until it is changed. Without the reset after the glass, the
        // tools, plan and drawers built later would carry it too.
        m.Fire = new(0.1f, 0.16f, 0.18f);
        m.Turned(new(0, -0.006f, 0), 18, Palette.WindowDark * 0.6f, (0.16f, 0), (0.15f, 0.01f));
        m.Fire = default;
    }

    /// <summary>Small tools in a row, smallest last.</summary>
    static void Tools(Model m)
    {
        for (int i = 0; i < 6; i++)
        {
            // The handles line up at z = 0.48 and the tools shrink from 0.36 to 0.21. Half of the
            // length is handle, half is steel.
            float x = 0.78f + i * 0.075f, l = 0.36f - i * 0.03f;
            m.Beam(new(x, 0.02f, 0.48f), new(x, 0.02f, 0.48f - l * 0.5f), 0.035f, 0.03f, i % 2 == 0 ? Palette.Wood[2] * 1.3f : Palette.Crimson * 1.2f, 0);
            m.Beam(new(x, 0.02f, 0.48f - l * 0.5f), new(x, 0.02f, 0.48f - l), 0.014f, 0.014f, Palette.Steel, 0);
        }
    }

    /// <summary>The plan of an amulet, held down by the amulet.</summary>
    static void Plan(Model m)
    {
        // Lifted slightly, so that the sheet doesn't lie in the same plane as the bench.
        using var _ = m.At(-0.95f, 0.005f, 0.28f, 12);
        m.Box(default, new(0.62f, 0.012f, 0.44f), Palette.Cream * 1.1f, 0);
        for (int i = 0; i < 14; i++)
        {
            float a = MathF.Tau * i / 14, b = MathF.Tau * (i + 1) / 14;
            m.Beam(new(MathF.Cos(a) * 0.13f, 0.01f, MathF.Sin(a) * 0.13f), new(MathF.Cos(b) * 0.13f, 0.01f, MathF.Sin(b) * 0.13f),
                0.012f, 0.004f, Palette.Hex(0x35508a), 0);
        }
        m.Turned(new(0.2f, 0.01f, 0.08f), 12, [Palette.Amber, Palette.Amber * 1.4f, Palette.Teal * 1.8f, Palette.Teal * 2.2f],
            0, (0.075f, 0), (0.07f, 0.02f), (0.04f, 0.025f), (0.01f, 0.045f));
    }

    /// <summary>Along the right wall: rings, hooks, springs, and one for things without a name.</summary>
    static void Drawers(Model m)
    {
        var cabinet = Surface.Wall(new(SmithyScene.Right, 0, -3.0f), new(0, 0, 2.5f), 3.2f);
        m.Block(cabinet, 0.06f, 0.3f, 0.94f, 0.92f, 0.36f, Palette.Wood[1] * 1.1f);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 4; i++)
            {
                // Shares of the wall, not lengths. The last column ends at 0.916 and the top row
                // at 0.882, just inside the cabinet's 0.94 and 0.92; another row or column needs
                // smaller steps.
                float u = 0.09f + i * 0.212f, v = 0.325f + row * 0.145f;
                // The fronts reach 0.4 out from the wall and the cabinet 0.36, so every drawer
                // stands out a little.
                m.Block(cabinet, u, v, u + 0.19f, v + 0.122f, 0.4f, m.Pick(Palette.Wood) * 1.15f, 0.36f);
                m.Lump(cabinet.At(u + 0.095f, v + 0.06f, 0.42f), new(0.03f), Palette.Bronze * 1.8f, 0, 1);
            }
    }
}
