/*
 * Builds a table of named vector drawings once, while the static fields of the class are set up.
 * An entry either lists pieces made from path strings, on a grid of about 64 by 64 with y growing
 * downwards, or takes finished drawings from other icon groups, positions them with Placed and
 * spreads their pieces into a new list. The private builders below the table supply shapes that
 * are shared or repeated. Pieces are listed from back to front, so their order within an entry
 * decides what covers what.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Arrows, marks, measures and medals of the interface itself.</summary>
static class InterfaceIcons
{
    /// <summary>
    /// Static fields are set in the order they are written, so these must stay above All, which
    /// indexes them while it is being built. Reading them sets up the other icon classes first; if
    /// one of those read InterfaceIcons.All in its own initializers, the cycle would leave one side
    /// with a null table.
    /// </summary>
    private static readonly Dictionary<string, Drawing> Gear = GearIcons.All, Signs = SignIcons.All, Towns = TownIcons.All, Beasts = BeastIcons.All;

    /// <summary>
    /// Kept as a field because the drawing is used twice, under its own name and as the sign beside
    /// a friend. It must stay above All, or both uses would see null. The arms are 22 wide and
    /// reach from 3 to 61, which centres the cross on 32, 32.
    /// </summary>
    private static readonly Drawing Plus = new(Of(Green, "M21 3 H43 V21 H61 V43 H43 V61 H21 V43 H3 V21 H21 Z"));
    private static readonly Drawing Minus = new(Of(Red, "M3 20 H61 V44 H3 Z"));
    /// <summary>
    /// The dot ends at y 23.5 (17 plus 6.5) and the stem starts at 28, which leaves a gap of 4.5
    /// between them.
    /// </summary>
    private static readonly Drawing Info = new(Disc(Blue, 32, 32, 30), Of(Cloth, "M25 28 H39 V52 H25 Z"), Disc(Cloth, 32, 17, 6.5f));

    /// <summary>
    /// A key written twice here does not fail: the later entry silently replaces the earlier one.
    /// Entries that spread other pieces need the inner square brackets, since the spread works only
    /// in a collection expression. Shade follows the body it darkens and usually retraces its right
    /// part, so a changed outline needs the same change there; in "up" both share the tip at 32, 2.
    /// In "wreath" the petals turn by 30 degrees each and i % 3 picks the colour, giving red,
    /// green, glow, red and so on, four of each.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["up"] = new(Of(Green, "M32 2 L62 34 H45 V62 H19 V34 H2 Z"), Shade("M32 2 L62 34 H45 V62 H32 Z")),
        ["down"] = new(Of(Red, "M32 62 L62 30 H45 V2 H19 V30 H2 Z"), Shade("M32 62 L62 30 H45 V2 H32 Z")),
        ["left"] = new(Of(Bronze, "M42 2 L56 14 L36 32 L56 50 L42 62 L10 32 Z"), Shade("M10 32 H36 L56 50 L42 62 Z")),
        ["right"] = new(Of(Bronze, "M22 2 L8 14 L28 32 L8 50 L22 62 L54 32 Z"), Shade("M54 32 H28 L8 50 L22 62 Z")),
        ["back"] = new(Of(Gold, "M26 4 V20 C50 20 62 34 60 60 C52 46 44 42 26 42 V58 L0 31 Z"), Shade("M0 31 H26 C50 32 58 42 60 60 C52 46 44 42 26 42 V58 Z")),
        ["plus"] = Plus,
        ["minus"] = Minus,
        ["info"] = Info,
        ["question"] = new(Disc(Purple, 32, 32, 30), Rod(Cloth, "M21 25 C21 11 43 11 43 24 C43 33 32 32 32 40", 8), Disc(Cloth, 32, 51, 5)),
        ["new quest"] = new(Of(Gold, "M18 0 H46 L41 40 H23 Z"), Light("M18 0 H30 V40 H23 Z"), Disc(Gold, 32, 54, 10)),
        ["open quest"] = new(Rod(Metal, "M14 20 C14 -4 50 -4 50 18 C50 32 32 30 32 42", 11), Disc(Metal, 32, 60, 7.5f)),
        ["unknown"] = new(Of(Stone, "M8 2 H56 L62 8 V56 L56 62 H8 L2 56 V8 Z"), Rod(Gold, "M20 25 C20 9 44 9 44 24 C44 34 32 32 32 41", 8), Disc(Gold, 32, 53, 5)),
        ["recharge"] = new(Rod(Teal, "M54 40 C46 62 12 58 9 34 C7 10 34 0 48 14", 9), Of(Teal, "M56 -2 L58 26 L32 20 Z")),
        ["clock"] = new(
            Disc(Bronze, 32, 32, 30), Disc(Paper, 32, 32, 23), Seam("M32 12 V16 M32 48 V52 M12 32 H16 M48 32 H52", 3), Rod(Dark, "M32 32 V18 M32 32 L42 38", 4.5f),
            Disc(Red, 32, 32, 4)),
        ["clover"] = new([
            Rod(Green, "M34 36 C36 50 42 58 50 62", 5), .. Around(4, 32, 30, Of(Green, "M32 30 C16 20 11 8 16 1 C22 -5 30 -2 32 5 C34 -2 42 -5 48 1 C53 8 48 20 32 30 Z"))]),
        ["feather"] = new(
            Of(Teal, "M6 60 C-2 44 2 26 14 12 L17 21 C24 9 38 0 62 -2 C64 14 60 26 52 35 L42 35 L47 41 C37 51 24 55 13 55 Z"),
            Shade("M13 55 C26 40 42 20 62 -2 C64 14 60 26 52 35 L42 35 L47 41 C37 51 24 55 13 55 Z"), Seam("M36 26 L38 14 M44 17 L56 18 M28 35 L42 35 M24 40 L22 26", 2.4f),
            Rod(Paper, "M0 68 C14 44 34 20 54 6", 3.2f)),
        ["steps"] = new([Hex(Green, 14, 48), Hex(Green, 50, 48), .. Gear["boots"].Placed(34, 24, 58)]),
        ["experience"] = new(
            Of(Blue, "M-2 12 C10 6 24 8 32 14 C40 8 54 6 66 12 V54 C54 48 40 50 32 56 C24 50 10 48 -2 54 Z"), Of(Paper, "M4 8 C14 4 26 6 32 12 V50 C26 44 14 42 4 46 Z"),
            Of(Paper, "M60 8 C50 4 38 6 32 12 V50 C38 44 50 42 60 46 Z"), Shade("M32 12 C36 8 40 7 44 6 V44 C40 44 36 46 32 50 Z"), Star(Gold, 32, 26, 17)),
        ["open book"] = new(
            Of(Hide, "M-2 14 C10 8 24 10 32 16 C40 10 54 8 66 14 V58 C54 52 40 54 32 60 C24 54 10 52 -2 58 Z"), Of(Paper, "M4 10 C14 6 26 8 32 14 V54 C26 48 14 46 4 50 Z"),
            Of(Paper, "M60 10 C50 6 38 8 32 14 V54 C38 48 50 46 60 50 Z"),
            Seam("M10 20 C16 18 20 19 26 22 M10 29 C16 27 20 28 26 31 M10 38 C16 36 20 37 26 40 M54 20 C48 18 44 19 38 22 M54 29 C48 27 44 28 38 31", 2.4f),
            Of(Red, "M42 4 H50 V30 L46 26 L42 30 Z")),
        ["level"] = new(Of(Gold, "M32 -2 L62 20 V34 L32 14 L2 34 V20 Z"), Of(Gold, "M32 22 L62 44 V58 L32 38 L2 58 V44 Z"), Shade("M32 -2 L62 20 V34 L32 14 Z")),
        ["rank"] = new([.. Towns["fight"].Placed(32, 38, 60), .. Signs["star"].Placed(32, 10, 34)]),
        ["laurels"] = Laurels(Gold, Signs["star"].Placed(32, 30, 34)),
        ["premium"] = Laurels(Gold, Signs["heart"].Placed(32, 30, 32)),
        ["dealer"] = new([Of(Teal, "M28 2 H60 V34 L30 64 L-2 32 Z"), Shade("M60 2 V34 L30 64 L14 48 Z"), Disc(Dark, 48, 14, 4.5f), .. GoodsIcons.All["gold"].Placed(26, 34, 26)]),
        ["laurel branches"] = new([.. Branches(Gold)]),
        ["halo"] = new([Rod(Glow, "M12 2 C12 -7 52 -7 52 2 C52 11 12 11 12 2 Z", 5), .. Towns["market"].Placed(32, 40, 52)]),
        ["clan rating"] = new([.. Towns["banner"].Placed(28, 34, 58), .. Signs["star"].Placed(48, 48, 32)]),
        ["medallion"] = new([Star(Gold, 32, 32, 32, 0.8f, 12), Disc(Gold, 32, 32, 24), Disc(Red, 32, 32, 19), .. Towns["fight"].Placed(32, 32, 34)]),
        ["cup"] = new([.. Signs["trophy"].Placed(32, 30, 60), .. Signs["star"].Placed(32, 19, 20)]),
        ["twelve blades"] = new([.. Around(12, 32, 32, Of(Metal, "M32 -2 L37 8 L35 26 H29 L27 8 Z")), Disc(Red, 32, 32, 12), Star(Gold, 32, 32, 8)]),
        ["wreath"] = new([
            .. Enumerable.Range(0, 12).Select(i => Of(i % 3 == 0 ? Red : i % 3 == 1 ? Green : Glow, "M32 -2 C42 4 42 14 32 19 C22 14 22 4 32 -2 Z").Moved(SKMatrix.CreateRotationDegrees(i * 30, 32, 32))),
            Of(Red, "M32 52 L14 46 V66 Z"), Of(Red, "M32 52 L50 46 V66 Z"), Disc(Gold, 32, 55, 6)]),
        ["playing card"] = new([
            Of(Red, "M-2 10 L36 -2 L50 48 L12 60 Z"), Of(Paper, "M16 4 H58 V64 H16 Z"), .. Spade(27, 18), .. Spade(47, 18), .. Spade(27, 48), .. Spade(47, 48)]),
        ["grinder"] = new([
            .. Gear["sword"].Placed(30, 2, 44, 135), Rod(Iron, "M46 42 H60 V58", 5.5f), Rod(Wood, "M60 56 V68", 8), Of(Iron, "M20 52 H36 L40 70 H16 Z"),
            Of(Metal, "M6 12 H52 L42 30 H16 Z"), Shade("M34 12 H52 L42 30 H34 Z"), Of(Metal, "M8 28 H48 V56 H8 Z"), Shade("M8 44 H48 V56 H8 Z"),
            Of(Iron, "M-4 26 H10 V58 H-4 Z"), Rod(Red, "M-8 34 H-14 M-8 42 H-18 M-8 50 H-14", 5), Disc(Gold, 30, 42, 6)]),
        ["players"] = new([.. Bust(Stone, 12, 26, 1), .. Bust(Stone, 52, 26, 1), .. Bust(Teal, 32, 34, 1)]),
        ["add friend"] = Friend(Plus),
        ["remove friend"] = Friend(Minus),
        ["accept friend"] = Friend(Signs["yes"]),
        ["hero"] = Friend(Info),
        ["ignore"] = new([.. Beasts["ear"].Placed(32, 32, 60), Rod(Red, "M4 60 L60 4", 9)]),
        ["party"] = new([Rod(Wood, "M32 -2 V62", 5), Of(Teal, "M32 0 H62 L54 12 L62 24 H32 Z"), .. Bust(Bronze, 10, 43, 0.8f), .. Bust(Bronze, 32, 43, 0.8f), .. Bust(Bronze, 54, 43, 0.8f)]),
        ["end talk"] = new([.. Signs["chat"].Placed(30, 28, 60), .. Signs["no"].Placed(46, 46, 34)]),
        ["crowd talk"] = new([.. Signs["chat"].Placed(26, 24, 52), .. Signs["chat"].Placed(48, 46, 34, 0, true)]),
        ["secret talk"] = new([.. Signs["chat"].Placed(32, 28, 60), .. Signs["lock"].Placed(48, 46, 32)]),
        ["clan talk"] = new([.. Towns["banner"].Placed(28, 30, 60), .. Signs["chat"].Placed(48, 48, 32)]),
        ["alliance talk"] = new([.. Beasts["handshake"].Placed(30, 26, 60), .. Signs["chat"].Placed(48, 50, 30)]),
        ["fight log"] = new([.. GoodsIcons.All["scroll"].Placed(28, 32, 60), .. Towns["fight"].Placed(44, 42, 38)]),
        ["search party"] = new([.. Towns["friends"].Placed(28, 28, 54), .. Signs["lens"].Placed(46, 46, 36)]),
        ["party talk"] = new([.. Signs["chat"].Placed(30, 26, 58), .. Towns["friends"].Placed(46, 48, 36)]),
        ["scout"] = new([.. Beasts["footprint"].Placed(26, 28, 50), .. Signs["lens"].Placed(42, 42, 46)]),
        ["shares"] = new([
            Disc(Paper, 30, 34, 28), Mark(Teal, "M30 34 V4 H62 V50 Z"), Mark(Red, "M30 34 L56 50 L30 66 H14 Z"), Seam("M30 34 V6 M30 34 L55 48 M30 34 L16 58", 3),
            .. GoodsIcons.All["crystal"].Placed(48, 16, 32)]),
        ["magnet"] = new(
            Of(Red, "M4 4 H22 V34 C22 48 42 48 42 34 V4 H60 V34 C60 70 4 70 4 34 Z"), Mark(Metal, "M0 0 H64 V16 H0 Z"),
            Shade("M42 4 H60 V34 C60 52 46 61 32 61 C42 54 42 44 42 34 Z")),
    };

    /// <summary>The same piece several times around a point.</summary>
    private static IEnumerable<Piece> Around(int count, float x, float y, Piece piece) =>
        Enumerable.Range(0, count).Select(i => piece.Moved(SKMatrix.CreateRotationDegrees(i * 360f / count, x, y)));

    /// <summary>
    /// Invariant formatting is needed because a culture with a decimal comma would write 30,5,
    /// which a path reads as two numbers. The hexagon stands on a point, and 16.5 is close to 19
    /// times half the root of 3, so its sides are nearly equal. For 14, 48 the path is M14 29 L30.5
    /// 38.5 V57.5 L14 67 L-2.5 57.5 V38.5 Z.
    /// </summary>
    private static Piece Hex(Ramp material, float x, float y) => Of(material, FormattableString.Invariant($"M{x} {y - 19} L{x + 16.5f} {y - 9.5f} V{y + 9.5f} L{x} {y + 19} L{x - 16.5f} {y + 9.5f} V{y - 9.5f} Z"));

    /// <summary>
    /// The outline is drawn around 0, 0 and then moved, so x and y are its centre: at 27, 18 it
    /// covers y 9 to 27. One piece is returned as a sequence so that callers can spread it.
    /// </summary>
    private static IEnumerable<Piece> Spade(float x, float y) =>
        [Of(Dark, "M0 -9 C4 -3 8 -1 7 3 C6 6 2 5 1 4 L3 9 H-3 L-1 4 C-2 5 -6 6 -7 3 C-8 -1 -4 -3 0 -9 Z").Moved(SKMatrix.CreateTranslation(x, y))];

    /// <summary>Head and shoulders of anybody.</summary>
    private static IEnumerable<Piece> Bust(Ramp coat, float x, float y, float size) =>
        new[] { Of(coat, "M-17 30 C-17 12 -10 7 0 7 C10 7 17 12 17 30 Z"), Disc(Bone, 0, -6, 10.5f) }
            .Select(piece => piece.Moved(SKMatrix.CreateScale(size, size).PostConcat(SKMatrix.CreateTranslation(x, y))));

    /// <summary>Two branches that rise from a ribbon and hold something between them.</summary>
    private static Drawing Laurels(Ramp metal, Piece[] middle) => new(
    [
        .. Branches(metal), .. middle, Of(Red, "M32 58 L14 52 L18 68 Z"), Of(Red, "M32 58 L50 52 L46 68 Z"), Disc(Gold, 32, 59, 5),
    ]);

    /// <summary>
    /// Gives 24 leaves: two sides, six stops at 16, 40, 64, 88, 112 and 136 degrees, and two leaves
    /// at each stop. The last stop is well short of 180, which is the top, so the branches stay
    /// open above. The left side comes first, each side from the bottom up, so higher leaves cover
    /// lower ones.
    /// </summary>
    private static IEnumerable<Piece> Branches(Ramp metal) =>
        from side in new[] { -1, 1 } from i in Enumerable.Range(0, 6) from lean in new[] { -34, 20 } select Leaf(metal, side, 16 + i * 24, lean);

    /// <summary>
    /// Places one leaf on an ellipse around 32, 30. The angle counts from straight down, so 0 is
    /// the bottom and 90 the far side; side is -1 for left and 1 for right. With a lean of 0 the
    /// leaf would point along the branch; -34 tips it inwards and 20 outwards, and side mirrors
    /// both.
    /// </summary>
    private static Piece Leaf(Ramp metal, int side, float around, float lean)
    {
        // MathF works in radians, while the rotation below takes degrees and so uses around
        // unconverted.
        var angle = around * MathF.PI / 180;
        // The leaf must be turned before it is shifted, because the rotation is about 0, 0; the
        // other order would swing it off the branch. For side 1, around 16 and lean 20 it turns by
        // 94 degrees and lands at about 39.4, 56.9; side -1 gives -94 and 24.6, 56.9.
        return Of(metal, "M0 5 C-6 -1 -5 -10 0 -15 C5 -10 6 -1 0 5 Z").Moved(SKMatrix.CreateRotationDegrees(side * (90 - around + lean))
            .PostConcat(SKMatrix.CreateTranslation(32 + side * MathF.Sin(angle) * 27, 30 + MathF.Cos(angle) * 28)));
    }

    /// <summary>
    /// The figure is centred on x 26 rather than 32, which leaves room at the lower right for the
    /// sign. The sign comes last so that it covers the shoulder.
    /// </summary>
    private static Drawing Friend(Drawing sign) => new([Of(Teal, "M0 62 C0 42 10 36 26 36 C42 36 52 42 52 62 Z"), Disc(Bone, 26, 20, 15), .. sign.Placed(50, 48, 28)]);
}
