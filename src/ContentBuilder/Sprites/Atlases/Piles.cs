/*
 * Paints a pile of money into a room. Paint picks a row of Heaps by the count, which is a step
 * from 1 to 5 and not a number of coins, and Put turns each place into a box for one drawing.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>More money looks like more: one coin, a few, a heap, a chest, two chests.</summary>
static class Piles
{
    // Middle and size as shares of the room's height, from back to front.
    private static readonly (float X, float Y, float Size)[][] Heaps =
    [
        [(0, 0.02f, 0.72f)],
        [(-0.26f, -0.04f, 0.55f), (0.26f, -0.06f, 0.55f), (0, 0.16f, 0.62f)],
        [(0, -0.24f, 0.46f), (-0.28f, -0.06f, 0.48f), (0.28f, -0.08f, 0.48f), (-0.44f, 0.20f, 0.46f), (0.45f, 0.20f, 0.46f), (0, 0.17f, 0.56f)],
        [(-0.42f, 0.26f, 0.40f), (0.44f, 0.26f, 0.40f), (-0.12f, 0.33f, 0.34f), (0.17f, 0.32f, 0.36f)],
        [(-0.51f, 0.26f, 0.32f), (0.51f, 0.25f, 0.32f), (-0.28f, 0.33f, 0.30f), (0, 0.34f, 0.31f), (0.27f, 0.33f, 0.30f)],
    ];

    public static void Paint(SKCanvas canvas, Drawing coin, SKRect room, int count)
    {
        var chest = IconSet.All["open chest"];
        // Chests go before the coins, so that the coins lie in front.
        if (count == 4) Put(canvas, chest, room, (0, -0.05f, 0.84f));
        if (count == 5) { Put(canvas, chest, room, (-0.33f, -0.15f, 0.62f)); Put(canvas, chest, room, (0.30f, -0.08f, 0.70f)); }
        foreach (var place in Heaps[Math.Clamp(count, 1, Heaps.Length) - 1]) Put(canvas, coin, room, place);
    }

    private static void Put(SKCanvas canvas, Drawing drawing, SKRect room, (float X, float Y, float Size) place)
    {
        // Sideways shares are of the height too. In a room of 200 x 100, (-0.26, -0.04, 0.55)
        // gives a side of 55 around 74, 46, so the pile keeps its shape in any width.
        var side = room.Height * place.Size;
        canvas.Icon(drawing, Layout.Box(room.MidX + place.X * room.Height - side / 2, room.MidY + place.Y * room.Height - side / 2, side, side));
    }
}
