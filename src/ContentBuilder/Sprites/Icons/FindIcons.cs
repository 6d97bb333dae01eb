/*
 * Holds the drawings for materials, loot and household things in one table, built once and shared
 * by whoever looks a name up. Most entries spell out their pieces as path data on a 64-unit grid;
 * fur, metal bars and flowers come from the helpers Shaggy, Ingot and Flower, whose results are
 * spliced into the lists. The order of pieces carries meaning for IconPainter: solids are painted
 * back to front, and any other piece is clipped to the nearest solid before it. A list must
 * therefore begin with a solid, and a Shade, Light, Mark or Seam must come before the next solid
 * starts.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Materials, loot and small things of the household.</summary>
static class FindIcons
{
    /// <summary>
    /// The pocket takes the key's drawing from GoodsIcons, so building this table needs that one
    /// first. If "key" were renamed there, the lookup would throw inside this static initialiser
    /// and the whole class would fail to load; GoodsIcons must not read this table in return, or
    /// one of the two would still be null. Holes come from winding: the buckle's outer square runs
    /// clockwise and its inner one the other way, which leaves an opening of 24 by 32 units between
    /// bars 10 units wide. The Shade after it keeps to that frame and spares the Hide piece seen
    /// through the opening.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["fur tuft"] = new(
            Of(Stone, Shaggy(26, 30, 24.5f)), Shade("M36 -4 H72 V72 H36 C44 50 44 20 36 -4 Z"), Mark(Cloth, Shaggy(16, 17, 12.5f)),
            Seam("M14 12 L17 18 M24 10 L27 16 M42 10 L40 16 M51 13 L48 19 M12 26 L16 31 M52 28 L48 33 M13 42 L17 46 M52 44 L48 48 M22 53 L25 57 M41 53 L39 57", 2.6f),
            Seam("M27 28 L30 34 M37 28 L35 34 M31 38 L33 43", 2.6f)),
        ["moonwort"] = new(
            Rod(Green, "M32 64 C31 48 33 30 32 8", 4),
            Of(Green, "M30 56 C14 58 4 50 2 38 C12 42 22 40 30 50 Z"), Of(Green, "M34 56 C50 58 60 50 62 38 C52 42 42 40 34 50 Z"),
            Of(Blue, "M30 38 C14 40 6 30 8 18 C14 26 24 24 30 32 Z"), Of(Blue, "M34 38 C50 40 58 30 56 18 C50 26 40 24 34 32 Z"),
            Of(Glow, "M38 -4 C24 -4 20 16 34 20 C22 26 10 14 16 2 C20 -7 32 -9 38 -4 Z")),
        ["buckle"] = new(
            Of(Hide, "M-4 22 H30 V44 H-4 Z"), Of(Gold, "M14 6 H58 V58 H14 Z M24 16 V48 H48 V16 Z"), Shade("M36 6 H58 V58 H36 Z"), Rod(Gold, "M19 32 H56", 6),
            Of(Hide, "M24 24 H30 V40 H24 Z")),
        ["gravel"] = new(
            Of(Stone, "M30 40 L34 24 L48 20 L60 32 L58 50 L40 54 Z"), Shade("M48 20 L60 32 L58 50 L50 46 Z"), Of(Stone, "M4 46 L8 26 L24 18 L38 28 L38 48 L22 56 Z"),
            Light("M8 26 L24 18 L24 30 Z"), Shade("M24 34 L38 28 L38 48 L22 56 Z"),
            Of(Stone, "M22 22 L28 8 L42 8 L46 20 L34 28 Z"), Light("M28 8 L42 8 L34 16 Z"), Of(Stone, "M30 58 L34 46 L46 44 L54 54 L46 62 H36 Z"), Disc(Dark, 14, 36, 2.2f),
            Disc(Dark, 22, 34, 2.2f)),
        ["straw"] = new(
            Of(Glow, "M18 30 L4 8 L12 12 L12 0 L21 8 L24 -6 L32 6 L40 -6 L43 8 L52 0 L52 12 L60 8 L46 30 Z"),
            Seam("M22 28 L16 10 M28 28 L26 6 M36 28 L38 6 M42 28 L48 10", 2.2f),
            Of(Gold, "M18 36 H46 L60 62 L50 60 L46 66 L38 61 L32 67 L26 61 L18 66 L14 60 L4 62 Z"), Seam("M24 40 L18 60 M32 40 V60 M40 40 L46 60", 2.2f),
            Of(Red, "M15 28 H49 V38 H15 Z")),
        ["leather"] = new(
            Of(Hide, "M12 2 C18 10 22 8 25 3 H39 C42 8 46 10 52 2 L62 12 C54 20 52 27 54 34 C56 42 60 46 64 52 L53 63 C47 56 42 56 39 61 L32 55 L25 61 C22 56 17 56 11 63 L0 52 C4 46 8 42 10 34 C12 27 10 20 2 12 Z"),
            Mark(Fur, "M18 16 C26 20 38 20 46 16 C44 26 44 34 48 44 C40 48 24 48 16 44 C20 34 20 26 18 16 Z"),
            Shade("M36 3 H39 C42 8 46 10 52 2 L62 12 C54 20 52 27 54 34 C56 42 60 46 64 52 L53 63 C47 56 42 56 39 61 L32 55 Z"),
            Line(Rope, "M32 22 V42 M28 26 L36 26 M28 32 L36 32 M28 38 L36 38", 2.4f)),
        ["iron bar"] = new([.. Ingot(Iron, 17, 8), .. Ingot(Iron, 0, 34), .. Ingot(Iron, 36, 34)]),
        ["ingots"] = new([.. Ingot(Gold, 17, 8), .. Ingot(Metal, 0, 34), .. Ingot(Gold, 36, 34)]),
        ["fang"] = new(
            Of(Bone, "M10 8 C22 2 38 4 44 12 C52 26 52 46 42 66 C40 50 30 40 20 34 C10 28 6 16 10 8 Z"),
            Shade("M30 6 C40 8 44 12 44 12 C52 26 52 46 42 66 C44 46 40 24 30 6 Z"), Of(Red, "M5 6 C18 -4 40 -2 48 10 L44 20 C34 12 18 10 8 18 Z")),
        ["bandage"] = new(
            Of(Cloth, "M30 46 H62 V60 H26 Z"), Seam("M42 50 V56 M50 50 V56", 2), Disc(Cloth, 28, 32, 26), Shade("M28 6 C62 6 62 58 28 58 C46 48 46 16 28 6 Z"),
            Of(Red, "M22 16 H34 V26 H44 V38 H34 V48 H22 V38 H12 V26 H22 Z")),
        ["spyglass"] = new(
            Of(Bronze, "M22 -10 H42 V16 H22 Z"), Of(Hide, "M24 14 H40 V40 H24 Z"), Of(Bronze, "M26 38 H38 V64 H26 Z"), Shade("M33 -10 H42 V64 H33 Z"),
            Of(Gold, "M19 -12 H45 V-4 H19 Z"), Of(Gold, "M21 12 H43 V18 H21 Z"), Of(Gold, "M23 36 H41 V42 H23 Z"), Of(Gold, "M24 62 H40 V69 H24 Z"),
            Oval(Blue, 32, -12, 11, 4)) { Turn = 48 },
        ["tongs"] = new(
            Rod(Iron, "M18 -4 C8 14 22 22 32 30 C42 38 46 52 46 68", 6.5f), Rod(Iron, "M46 -4 C56 14 42 22 32 30 C22 38 18 52 18 68", 6.5f), Of(Fire, "M20 -14 H44 V0 H20 Z"),
            Light("M20 -14 H44 V-8 H20 Z"), Disc(Bronze, 32, 30, 5)) { Turn = 32 },
        ["bouquet"] = new([
            Rod(Green, "M20 24 L30 46 M32 16 V46 M45 24 L34 46", 3.6f),
            .. Flower(Red, 17, 16), .. Flower(Blue, 47, 16), .. Flower(Glow, 32, 7),
            Of(Paper, "M8 28 C18 34 46 34 56 28 L40 66 H24 Z"), Shade("M36 32 C46 32 56 28 56 28 L40 66 H36 Z"), Of(Red, "M20 49 H44 V56 H20 Z")]),
        ["purse"] = new(
            Of(Hide, "M22 20 C8 30 2 42 6 54 C10 64 54 64 58 54 C62 42 56 30 42 20 Z"), Shade("M38 20 H42 C56 30 62 42 58 54 C54 62 40 63 32 62 C46 50 46 32 38 20 Z"),
            Of(Hide, "M20 20 L12 6 L22 10 L32 3 L42 10 L52 6 L44 20 Z"), Rod(Rope, "M19 21 C28 25 36 25 45 21 M44 21 L54 28", 4.5f), Disc(Gold, 32, 43, 10),
            Star(Bronze, 32, 43, 5, 0.45f, 4)),
        ["sack"] = new(
            Of(Rope, "M20 18 C4 34 2 50 8 58 C16 64 48 64 56 58 C62 50 60 34 44 18 Z"), Shade("M40 18 H44 C60 34 62 50 56 58 C50 62 42 63 34 62 C48 50 48 32 40 18 Z"),
            Mark(Hide, "M32 32 C36 38 43 40 42 47 C41 53 36 55 32 55 C28 55 23 53 22 47 C21 40 28 38 32 32 Z"),
            Of(Rope, "M18 16 C14 8 22 2 28 6 C32 0 38 4 40 6 C48 2 50 10 46 16 Z"), Rod(Hide, "M19 18 H45", 5.5f)),
        ["log"] = new(
            Of(Wood, "M12 14 H54 C62 14 62 36 54 36 H12 Z"), Shade("M12 27 H60 V37 H12 Z"), Oval(Rope, 12, 25, 8, 11), Ring(Wood, 12, 25, 4, 1.6f),
            Of(Wood, "M22 36 H62 C70 36 70 60 62 60 H22 Z"), Shade("M22 50 H70 V61 H22 Z"), Oval(Rope, 22, 48, 9, 12), Ring(Wood, 22, 48, 4.5f, 1.6f),
            Of(Green, "M40 34 C42 24 52 22 58 26 C54 34 48 38 40 34 Z")),
        ["matches"] = new(
            Rod(Rope, "M24 60 L12 16 M34 60 V10 M44 60 L54 16", 5), Oval(Red, 11.5f, 13, 5, 7), Oval(Red, 34, 6, 5, 7), Oval(Red, 54.5f, 13, 5, 7),
            Of(Blue, "M12 36 H56 V64 H12 Z"), Of(Paper, "M18 42 H50 V58 H18 Z"), Of(Fire, "M34 44 C38 50 39 52 37 55 C35 57 32 57 31 55 C29 52 32 49 34 44 Z")),
        ["meat"] = new(
            Rod(Bone, "M40 40 L56 56", 7), Disc(Bone, 54, 61, 5), Disc(Bone, 61, 54, 5),
            Of(Copper, "M4 22 C4 6 24 -2 38 6 C52 14 54 32 46 44 C36 52 18 50 10 42 C4 36 4 28 4 22 Z"),
            Light("M10 22 C12 12 22 7 31 9 C22 12 16 18 15 28 C11 27 10 25 10 22 Z"), Shade("M46 14 C54 26 52 38 46 44 C36 52 24 50 18 47 C36 44 46 32 46 14 Z")),
        ["pie"] = new(
            Of(Gold, "M4 30 C4 8 60 8 60 30 L54 34 H10 Z"), Seam("M22 22 L26 28 M32 19 V26 M42 22 L38 28", 3), Of(Copper, "M8 34 H56 L50 56 H14 Z"),
            Shade("M38 34 H56 L50 56 H36 Z"),
            Of(Gold, "M2 30 C6 24 10 34 14 30 C18 26 22 36 26 31 C30 26 34 36 38 31 C42 26 46 36 50 30 C54 26 58 28 62 30 C62 42 52 42 50 36 C46 42 42 42 38 37 C34 43 30 43 26 37 C22 42 18 42 14 36 C10 41 2 40 2 30 Z"),
            Rod(Cloth, "M24 8 C20 2 28 0 24 -6 M40 8 C36 2 44 0 40 -6", 3.6f)),
        ["cheese"] = new(
            Of(Glow, "M2 38 L42 8 C54 14 60 26 62 38 Z"), Of(Gold, "M2 38 H62 V60 H2 Z"), Shade("M2 38 H62 V43 H2 Z"), Disc(Bronze, 16, 50, 5), Disc(Bronze, 40, 48, 4),
            Disc(Bronze, 52, 54, 3.5f), Oval(Bronze, 38, 26, 6, 4)),
        ["pretzel"] = new(
            Rod(Copper, "M17 50 L41 23 C53 8 68 25 57 43 C46 61 18 61 7 43 C-4 25 11 8 23 23 L47 50", 10),
            Light("M9 24 L13 26 L11 30 Z M48 21 L53 20 L52 25 Z M29 34 L34 34 L32 39 Z M22 54 L27 54 L25 58 Z M40 55 L44 53 L44 57 Z M55 34 L59 33 L58 38 Z M5 38 L9 38 L8 42 Z")),
        ["rope"] = new(
            Rod(Rope, "M46 46 C58 52 60 60 54 66", 7), Ring(Rope, 32, 30, 28, 10),
            Seam("M8 18 L18 22 M14 8 L22 16 M26 2 L28 12 M38 2 L36 12 M50 8 L42 16 M56 18 L46 22 M58 32 L48 32 M6 32 L16 32 M10 44 L20 38 M54 44 L44 38 M22 56 L27 46 M42 56 L37 46", 2.2f),
            Of(Hide, "M24 40 H40 V62 H24 Z")),
        ["plate"] = new(
            Disc(Cloth, 32, 32, 30), Shade("M32 2 C72 2 72 62 32 62 C54 50 54 14 32 2 Z"), Ring(Blue, 32, 32, 23, 3), Disc(Cloth, 32, 32, 17),
            Light("M19 32 C19 24 24 19 31 18 C25 22 22 27 22 34 Z")),
        ["open chest"] = new(
            Of(Wood, "M6 24 C4 -8 60 -8 58 24 Z"), Of(Dark, "M12 24 C12 2 52 2 52 24 Z"), Pair(Bronze, "M6 24 C5 8 12 2 19 0 L21 24 Z"), Disc(Gold, 18, 24, 8),
            Disc(Gold, 46, 24, 8), Disc(Gold, 32, 19, 9.5f), Of(Red, "M38 14 L45 10 L52 15 L45 24 Z"),
            Of(Wood, "M4 26 H60 V58 H4 Z"), Seam("M4 42 H60", 2.4f), Shade("M44 26 H60 V58 H44 Z"), Pair(Bronze, "M9 26 H19 V58 H9 Z"), Of(Bronze, "M2 24 H62 V32 H2 Z"),
            Of(Gold, "M25 28 H39 V46 H25 Z"), Of(Dark, "M30 34 H34 V40 H30 Z")),
        ["anchor"] = new(
            Ring(Iron, 32, 4, 9, 4.6f),
            Of(Iron, "M28 12 H36 V50 C46 48 51 42 52 36 L45 38 L56 22 L65 40 L58 37 C56 54 44 64 32 66 C20 64 8 54 6 37 L-1 40 L8 22 L19 38 L12 36 C13 42 18 48 28 50 Z"),
            Shade("M32 12 H36 V50 C46 48 51 42 52 36 L45 38 L56 22 L65 40 L58 37 C56 54 44 64 32 66 Z"), Of(Bronze, "M14 16 H50 V24 H14 Z")),
        ["ship"] = new(
            Rod(Wood, "M32 -8 V44", 4.5f), Of(Cloth, "M34 -4 C54 2 60 18 56 34 C48 30 42 29 34 30 Z"), Line(Red, "M34 12 C44 12 52 14 59 18", 7),
            Of(Cloth, "M29 2 C18 8 10 20 8 34 C16 30 22 29 29 30 Z"),
            Of(Wood, "M-2 38 H66 C62 54 52 62 40 62 H22 C10 62 2 54 -2 38 Z"), Line(Gold, "M-2 42 H66", 4.5f), Shade("M44 38 H66 C62 54 52 62 40 62 H34 C44 56 46 46 44 38 Z"),
            Of(Red, "M33 -14 L48 -10 L33 -5 Z")),
        ["pocket"] = new([
            .. GoodsIcons.All["key"].Placed(40, 8, 42, 160), Disc(Gold, 18, 20, 10), Star(Bronze, 18, 20, 5, 0.45f, 4), Of(Blue, "M0 24 H64 V50 L32 70 L0 50 Z"),
            Shade("M36 24 H64 V50 L36 68 Z"), Line(Rope, "M6 34 V47 L32 63 L58 47 V34", 2.2f), Of(Blue, "M-3 20 H67 V33 H-3 Z"), Disc(Gold, 32, 26.5f, 3.8f)]),
        ["chair"] = new(
            Rod(Wood, "M14 2 V66 M14 36 H46 M46 40 V66", 7), Of(Red, "M10 30 H52 V40 H10 Z"), Rod(Wood, "M14 10 H14 M14 20 H14", 8), Rod(Wood, "M14 54 H46", 4.5f)),
        ["ladder"] = new(
            Rod(Wood, "M18 2 L10 66 M46 2 L54 66", 7), Rod(Rope, "M18 12 H46 M16 24 H48 M15 36 H49 M13 48 H51 M12 60 H52", 5)),
        ["stairs"] = new(
            Of(Stone, "M2 62 V50 H16 V38 H30 V26 H44 V14 H62 V62 Z"), Light("M2 50 H16 V53 H2 Z M16 38 H30 V41 H16 Z M30 26 H44 V29 H30 Z M44 14 H62 V17 H44 Z"),
            Shade("M16 41 V62 H12 V53 Z M30 29 V62 H26 V41 Z M44 17 V62 H40 V29 Z"), Of(Gold, "M8 30 L26 12 L20 6 H40 V26 L34 20 L16 38 Z")),
        ["weight"] = new(
            Ring(Iron, 32, 12, 12, 6), Of(Iron, "M18 20 H46 L60 62 H4 Z"), Light("M18 20 H27 L18 62 H4 Z"), Shade("M40 20 H46 L60 62 H44 Z"), Of(Gold, "M22 34 H42 V52 H22 Z"),
            Seam("M27 48 V38 L32 43 L37 38 V48", 2.6f)),
        ["spinning top"] = new(
            Rod(Wood, "M32 2 V20", 6), Of(Red, "M4 24 C8 14 56 14 60 24 C58 38 42 48 35 64 H29 C22 48 6 38 4 24 Z"),
            Mark(Gold, "M2 26 C16 34 48 34 62 26 L56 38 C44 43 20 43 8 38 Z"), Shade("M44 16 C56 18 60 24 60 24 C58 38 42 48 35 64 C44 44 48 30 44 16 Z")),

        ["flute"] = new(
            Of(Wood, "M26 -12 H38 V70 H26 Z"), Shade("M33 -12 H38 V70 H33 Z"), Of(Gold, "M24 -14 H40 V-6 H24 Z"), Of(Gold, "M24 62 H40 V70 H24 Z"), Disc(Dark, 31, 14, 2.6f),
            Disc(Dark, 31, 24, 2.6f), Disc(Dark, 31, 34, 2.6f), Disc(Dark, 31, 44, 2.6f)) { Turn = 45 },
        ["gong"] = new(
            Rod(Wood, "M6 66 V4 H58 V66", 6), Rod(Rope, "M20 6 L24 18 M44 6 L40 18", 2.6f), Disc(Gold, 32, 36, 21), Ring(Bronze, 32, 36, 14, 2.6f), Disc(Gold, 32, 36, 6),
            Shade("M32 15 C60 15 60 57 32 57 C46 48 46 24 32 15 Z")),
    };

    /// <summary>A patch of fur: a rounded square whose edge is all hair that hangs down a little.</summary>
    private static string Shaggy(int hairs, float radius, float inner) => "M" + string.Join(" L", Enumerable.Range(0, hairs * 2).Select(i =>
    {
        // SinCos returns the sine first, so x is the sine and y the cosine: angle 0 points up and
        // the points run clockwise. The step is half a hair, pi / hairs, so hairs * 2 points go
        // round exactly once; 26 hairs make 52 points about 6.9 degrees apart. The added 0.06
        // radians, about 3.4 degrees, turn the whole ring, so point 0 lies a little right of the
        // top. x and y are never both zero, which the negative power below needs.
        var (x, y) = MathF.SinCos(i * MathF.PI / hairs + 0.06f);
        // Even points are roots at the inner distance and odd ones are tips at the radius, so the
        // outline goes out and in once per hair. The power term bends the circle into a rounded
        // square: it is 1 on the axes and about 1.15 on the diagonals, where a radius of 30
        // reaches 34.6, or 24.5 units along each axis. An exponent of 2 would leave a plain
        // circle, and a larger one than 3.4 gives sharper corners. Abs is needed because a
        // fractional power of a negative number is NaN.
        var reach = (i % 2 == 1 ? radius : inner) * MathF.Pow(MathF.Pow(MathF.Abs(x), 3.4f) + MathF.Pow(MathF.Abs(y), 3.4f), -1 / 3.4f);
        // y is subtracted because canvas y grows downwards. Tips alone get the extra 4.5, which
        // makes the hair hang: with radius 30 and inner 24.5, a tip at the very top stands at 6.5,
        // one unit above a root at 7.5, but at the bottom it reaches 66.5, ten units below a root
        // at 56.5. The first two points of that patch come out as "33.5 7.5" and "37.5 6.5".
        // Invariant formatting keeps the decimal point; with a decimal comma, 33,5 would read as
        // two coordinates in path data.
        return FormattableString.Invariant($"{32 + x * reach:0.0} {32 - y * reach + (i % 2 == 1 ? 4.5f : 0):0.0}");
    })) + " Z";

    /// <summary>
    /// The bar is drawn once near the origin, 36 units wide and from 2 to 30 in height, then each
    /// piece is shifted by x and y. Light and Shade move with their solid and stay right behind it,
    /// so several bars can be spliced into one list without their shading landing on a neighbour.
    /// The callers pile three: the bar at (17, 8) covers heights 10 to 38 and comes first, so the
    /// two at height 34, which start at 36, overlap its foot by two units. Those two meet at x =
    /// 36.
    /// </summary>
    private static Piece[] Ingot(Ramp metal, float x, float y) =>
    [
        .. new Drawing(Of(metal, "M0 18 L6 2 H30 L36 18 V30 H0 Z"), Light("M6 2 H30 L36 18 H0 Z"), Shade("M28 18 H36 V30 H28 Z")).Pieces.Select(piece => piece.Moved(SKMatrix.CreateTranslation(x, y))),
    ];

    /// <summary>
    /// The star comes first so that the disc lies on top as the flower's heart. The heart is Glow,
    /// except on Glow petals, where it would vanish and Bronze takes its place; in the bouquet this
    /// happens for the flower at (32, 7). Both pieces are solids, so a Shade added after the call
    /// would fall on the small disc and not on the petals.
    /// </summary>
    private static Piece[] Flower(Ramp petals, float x, float y) => [Star(petals, x, y, 13, 0.62f, 6), Disc(petals == Glow ? Bronze : Glow, x, y, 4.6f)];
}
