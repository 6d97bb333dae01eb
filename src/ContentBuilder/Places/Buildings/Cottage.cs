/*
 * Builds a small house in the model's present frame: stone footing, timbered walls, two gables and
 * a roof, then door, windows and chimney on the side that serves as front. The windows and the
 * chimney also hand their light and smoke to the place.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A plain dwelling that can't be entered: a town needs more roofs than doors to click.</summary>
public static class Cottage
{
    public static void Build(Place place, Model m, Vector3[] roof, Vector3 plaster, Vector3 shutters, float length = 6, bool gableFront = false)
    {
        // Stays in force to the end of the method, so the lights and smoke turn with the house.
        using var _ = m.At(0, 0, 0, gableFront ? 90 : 0);
        const float depth = 4.8f;
        foreach (var wall in Surface.Walls(length, depth, -1.2f, 0.7f)) m.Stones(wall, 0.75f, 0.42f, Palette.Stone, Palette.Joint, 0.13f);
        var walls = Surface.Walls(length, depth, 0.7f, 3.0f);
        foreach (var wall in walls) m.TimberWall(wall, 4, plaster);
        m.GableWall(depth, length / 2 + 0.03f, 2.95f, 3.0f, plaster, 90);
        m.GableWall(depth, length / 2 + 0.03f, 2.95f, 3.0f, plaster, -90);
        m.GableRoof(length, depth, 2.95f, 5.9f, roof, 0.75f, 0.6f, 0.48f, 0.44f, sag: 0.28f);
        // With gableFront the end wall at -x becomes the front, running along z so that it still
        // faces outwards.
        var front = gableFront ? Surface.Wall(new(-length / 2 - 0.05f, 0, -depth / 2), new(0, 0, depth), 3)
            : Surface.Wall(new(-length / 2, 0, depth / 2 + 0.05f), new(length, 0, 0), 3);
        m.Door(front, 0.5f, 1.1f, 2.1f, shutters * 0.8f);
        // Places are shares of the front. On a gable 4.8 wide the shutters end at 0.96 + 0.79 =
        // 1.75 and the door begins at 1.85, so there is hardly room for wider ones.
        m.Window(place, front, 0.2f, 0.4f, 0.85f, 0.95f, shutters, true);
        m.Window(place, front, 0.8f, 0.4f, 0.85f, 0.95f, shutters, true);
        m.Chimney(place, new(length * 0.27f, 4.2f, -0.7f), 0.8f, 2.5f, Palette.Stone, 0.55f);
    }
}
