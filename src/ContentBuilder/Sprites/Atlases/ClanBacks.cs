/*
 * Holds the back shapes of clan emblems as SVG path texts on a square of 40 by 40, and paints one
 * of them into a box. Some paths are written out; Disc, Star, Rays, Checks and Dots build the
 * others when the class is first used. Paint parses the path at each call and stretches it to the
 * box.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>
/// The back layer of a clan's emblem on its square of 40. Only the shape counts: the player chooses the colour.
/// Places 2, 3 and 7 are rims, because the emblems of the first clans use them so.
/// </summary>
static class ClanBacks
{
    /// <summary>
    /// Places count from 0. A hole is an inner outline that runs against the outer one, so turning
    /// either round would fill the rim.
    /// </summary>
    public static readonly string[] Paths =
    [
        Disc(17),
        "M20 1 C26 4 32 5 38 4 C38 22 33 34 20 39 C7 34 2 22 2 4 C8 5 14 4 20 1 Z",
        "M0 0 H40 V40 H0 Z M4.500 4.500 V35.500 H35.500 V4.500 Z",
        Disc(19.5f) + Disc(15.5f, true),
        "M20 0 L40 20 L20 40 L0 20 Z",
        "M0 0 H40 V20 H0 Z",
        "M11 0 H29 V40 H11 Z",
        "M10 0 H30 L40 10 V30 L30 40 H10 L0 30 V10 Z M11.700 4 L4 11.700 V28.300 L11.700 36 H28.300 L36 28.300 V11.700 L28.300 4 Z",
        "M0 11 H40 V29 H0 Z",
        "M0 0 H13 L40 27 V40 H27 L0 13 Z",
        "M14 0 H26 V14 H40 V26 H26 V40 H14 V26 H0 V14 H14 Z",
        "M0 0 H9 L20 11 L31 0 H40 V9 L29 20 L40 31 V40 H31 L20 29 L9 40 H0 V31 L11 20 L0 9 Z",
        "M20 6 L40 26 V40 L20 20 L0 40 V26 Z",
        "M0 0 L20 20 L40 0 V14 L20 34 L0 14 Z",
        "M0 0 H20 V20 H0 Z M20 20 H40 V40 H20 Z",
        "M0 0 H20 V40 H0 Z",
        "M20 2 L40 40 H0 Z",
        Rays(12),
        Checks(),
        "M0 24 C5 18 10 18 15 24 C20 30 25 30 30 24 C33 20 37 19 40 20 V40 H0 Z",
        "M0 0 H40 V16 H34 V10 H27 V16 H20 V10 H13 V16 H6 V10 H0 Z",
        "M20 0 L38 10 V30 L20 40 L2 30 V10 Z M20 4.600 L6 12.300 V27.700 L20 35.400 L34 27.700 V12.300 Z",
        Star(8, 20, 0.74f),
        "M0 0 H8 V40 H0 Z M16 0 H24 V40 H16 Z M32 0 H40 V40 H32 Z",
        "M0 0 H40 V8 H0 Z M0 16 H40 V24 H0 Z M0 32 H40 V40 H0 Z",
        "M0 0 H14 L0 14 Z M26 0 H40 V14 Z M40 26 V40 H26 Z M14 40 H0 V26 Z",
        "M20 0 L40 20 L20 40 L0 20 Z M20 6 L6 20 L20 34 L34 20 Z",
        "M20 1 C26 4 32 5 38 4 C38 22 33 34 20 39 C7 34 2 22 2 4 C8 5 14 4 20 1 Z M20 5.500 C15 8 10 9 6 8.700 C6.500 22 10.500 30.500 20 34.600 C29.500 30.500 33.500 22 34 8.700 C30 9 25 8 20 5.500 Z",
        "M0 40 V16 C3 24 7 24 8 12 C12 20 15 18 17 4 C21 14 24 18 27 8 C29 18 33 20 35 14 C36 20 38 22 40 18 V40 Z",
        Star(14, 20, 0.88f) + Disc(13.5f, true),
        Dots(),
    ];

    /// <summary>
    /// Moves before it scales, so that the box's corner is not scaled too. A box that isn't square
    /// stretches the shape.
    /// </summary>
    public static void Paint(SKCanvas canvas, SKRect box, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / 40, box.Height / 40);
        canvas.Fill(shape, SKColors.White);
        canvas.Restore();
    }

    /// <summary>
    /// Two half circles, because an arc that ends where it starts draws nothing. A hole sweeps the
    /// other way. The space at the end lets paths be joined.
    /// </summary>
    private static string Disc(float radius, bool hole = false, float x = 20, float y = 20)
    {
        var sweep = hole ? 0 : 1;
        return FormattableString.Invariant($"M{x - radius} {y} a{radius} {radius} 0 1 {sweep} {radius * 2} 0 a{radius} {radius} 0 1 {sweep} {-radius * 2} 0 Z ");
    }

    /// <summary>
    /// Corners alternate between the full and the inner radius: 8 points give 16 corners, 22.5
    /// degrees apart.
    /// </summary>
    private static string Star(int points, float radius, float inner) => "M" + string.Join(" L", Enumerable.Range(0, points * 2).Select(i => At(i * MathF.PI / points, i % 2 == 0 ? radius : radius * inner))) + " Z ";

    /// <summary>
    /// Each ray fills half its share: 15 of 30 degrees for 12 rays. The reach of 29 goes past the
    /// square's corners, which lie 28.3 from the middle.
    /// </summary>
    private static string Rays(int count) => string.Concat(Enumerable.Range(0, count).Select(i => $"M20 20 L{At((i - 0.25f) * MathF.Tau / count, 29)} L{At((i + 0.25f) * MathF.Tau / count, 29)} Z "));

    private static string Checks() => string.Concat(from row in Enumerable.Range(0, 5) from column in Enumerable.Range(0, 5) where (row + column) % 2 == 0 select $"M{column * 8} {row * 8} h8 v8 h-8 Z ");

    /// <summary>
    /// Six discs along each side. Those that overlap at the corners turn the same way, so they
    /// merge and leave no hole.
    /// </summary>
    private static string Dots() => string.Concat(from i in Enumerable.Range(0, 6) from edge in new[] { (i * 7 + 2.5f, 2.8f), (i * 7 + 2.5f, 37.2f), (2.8f, i * 7 + 2.5f), (37.2f, i * 7 + 2.5f) } select Disc(2.1f, false, edge.Item1, edge.Item2));

    /// <summary>
    /// Angle 0 points up and grows clockwise: a quarter turn at reach 20 gives "40.00 20.00". The
    /// invariant format keeps decimal commas out of the path.
    /// </summary>
    private static string At(float angle, float reach) => FormattableString.Invariant($"{20 + MathF.Sin(angle) * reach:0.00} {20 - MathF.Cos(angle) * reach:0.00}");
}
