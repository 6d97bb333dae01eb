/*
 * Models a roofed well and a market stall, each around the origin of the model's current frame.
 * Both finish with a lantern, which also needs the Place. The stall takes its cloth and goods
 * colours from the caller, so one method can give stalls that look different.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A roofed well amid striped stalls.</summary>
public static class Market
{
    public static void Well(Place place, Model m)
    {
        m.Stones(Surface.Round(0, 0.95f, _ => 1.15f), 0.55f, 0.32f, Palette.PaleStone, Palette.Joint, 0.08f);
        m.Turned(new(0, 0.9f, 0), 14, [Palette.PaleStone[2], Palette.PaleStone[0], Palette.Joint * 0.5f, Palette.Water * 0.5f],
            0.01f, (1.3f, 0), (1.3f, 0.14f), (0.92f, 0.15f), (0.9f, -0.3f));
        foreach (float x in (float[])[-1.15f, 1.15f]) m.Beam(new(x, 0.6f, 0), new(x, 2.9f, 0), 0.2f, 0.2f, Palette.Timber * 1.3f);
        m.Beam(new(-1.4f, 2.3f, 0), new(1.4f, 2.3f, 0), 0.16f, 0.16f, Palette.Wood[0]);
        m.Beam(new(0, 2.3f, 0), new(0, 1.5f, 0), 0.04f, 0.04f, Palette.Cream * 0.6f, 0);
        // The bucket's rim is at 1.15 + 0.36 = 1.51, just where the rope ends at 1.5; move both
        // together.
        m.Turned(new(0, 1.15f, 0), 8, Palette.Wood[1], (0.2f, 0), (0.25f, 0.36f), (0.18f, 0.34f));
        m.GableRoof(2.5f, 2.2f, 2.85f, 4.1f, Palette.TealRoof, 0.35f, 0.3f, 0.36f, 0.34f, sag: 0.08f);
        m.Lantern(place, new(1.15f, 2.55f, 0.5f), 0.9f, 8);
    }

    public static void Stall(Place place, Model m, Vector3 cloth, Vector3 second, Vector3[] goods)
    {
        foreach (var (x, z) in ((float, float)[])[(-1.5f, 0.9f), (1.5f, 0.9f), (-1.5f, -0.9f), (1.5f, -0.9f)])
            m.Beam(new(x, 0, z), new(x, z > 0 ? 2.25f : 2.75f, z), 0.11f, 0.11f, Palette.Wood[0]);
        m.Awning(new(0, 3.05f, -0.25f), 3.5f, 1.5f, 0.75f, cloth, second, 8);
        // Half a turn about z = -0.5 carries the awning's -0.25 to -0.5 + 0.25 = -0.25, so the two
        // cloths meet along one ridge.
        using (m.At(0, 0, -0.5f, 180)) m.Awning(new(0, 3.05f, -0.25f), 3.5f, 0.95f, 0.5f, cloth, second, 8);
        m.Box(new(0, 0.45f, 0.75f), new(2.9f, 0.85f, 0.7f), Palette.Wood[1], 0.02f);
        m.Box(new(0, 0.92f, 0.75f), new(3.2f, 0.09f, 1.0f), Palette.Wood[2] * 1.1f, 0.015f);
        for (int i = 0; i < 4; i++)
        {
            float x = -1.15f + i * 0.76f;
            m.Box(new(x, 1.03f, 0.8f), new(0.66f, 0.16f, 0.66f), Palette.Wood[3] * 1.2f, 0.01f, 1.1f);
            // Goods lie three to a row, and the last two, k = 6 and 7, are raised by 0.1. The
            // colours repeat if there are fewer than four, but an empty array throws on the
            // remainder by zero.
            for (int k = 0; k < 8; k++) m.Lump(new(x - 0.2f + k % 3 * 0.2f, 1.14f + (k > 5 ? 0.1f : 0), 0.6f + k / 3 * 0.2f),
                new(0.12f), goods[i % goods.Length] * m.Uneven(0.15f), 0.06f, 0);
        }
        m.Lantern(place, new(1.35f, 2.25f, 1.0f), 0.8f, 6);
    }
}
