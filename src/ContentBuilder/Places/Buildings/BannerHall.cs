/*
 * Assembles the hall in the model's present frame, with its front towards +z: stone walls, two
 * gables, a roof, then door, banners, finial, flag and chimney. The chimney also leaves its smoke
 * with the place.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Known by its cloths: a tall stone gable over the roofs, with one long banner for each clan.</summary>
public static class BannerHall
{
    public static void Build(Place place, Model m)
    {
        const float width = 6.6f, depth = 7.5f, eave = 4.6f, ridge = 9.6f;
        foreach (var wall in Surface.Walls(width, depth, -1, eave, 0.08f)) m.Stones(wall, 0.8f, 0.46f, Palette.PaleStone, Palette.Joint, 0.1f);
        // One gable is drawn at the front and again after half a turn for the back. It starts 0.1
        // below the eave to overlap the wall, and so peaks at 9.5, just under the ridge.
        foreach (float turn in (float[])[0, 180])
            using (m.At(0, 0, 0, turn)) m.Stones(Surface.Gable(new(-width / 2, eave - 0.1f, depth / 2), new(width, 0, 0), ridge - eave),
                0.75f, 0.44f, Palette.PaleStone, Palette.Joint, 0.08f);
        // GableRoof lays its ridge along its first measure, so depth comes first and a quarter
        // turn brings the ridge from front to back.
        using (m.At(0, 0, 0, 90)) m.GableRoof(depth, width, eave, ridge, Palette.SlateRoof, 0.7f, 0.7f, sag: 0.2f);
        m.Door(Surface.Wall(new(-width / 2, 0, depth / 2 + 0.05f), new(width, 0, 0), 4), 0.5f, 1.7f, 2.7f, Palette.Crimson * 0.8f);
        // Each banner is 2.5 long plus tails of about 0.5, so the middle one ends near 4.6, clear
        // of the door's 2.7.
        foreach (var (x, y, cloth, mark) in ((float, float, Vector3, Vector3)[])[(-1.75f, 6.1f, Palette.Hex(0x2c4f9a), Palette.Amber * 1.3f),
            (0, 7.6f, Palette.Crimson * 1.2f, Palette.Cream), (1.75f, 6.1f, Palette.Hex(0x77803c), Palette.Crimson * 1.6f)])
            m.Banner(new(x, y, depth / 2 + 0.25f), 1.15f, 2.5f, cloth, mark);
        m.Turned(new(0, ridge - 0.3f, depth / 2 + 0.5f), 6, Palette.Bronze * 1.5f, (0.16f, 0), (0.2f, 0.15f), (0.05f, 0.3f), (0.04f, 2.0f));
        m.Flag(0, ridge + 0.6f, depth / 2 + 0.5f, Palette.Amber * 1.2f, 1.1f);
        m.Chimney(place, new(1.9f, 6.0f, -1.6f), 0.95f, 3.4f, Palette.Stone, 0.6f);
    }
}
