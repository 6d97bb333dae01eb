/*
 * Holds the drawings for a town's buildings, its trade and the things people do there, each a
 * stack of coloured pieces under a name. It is data only: the table is filled once, when the class
 * is initialised, and readers look a drawing up by name or walk through them all. The helpers and
 * the named colours come unqualified from Pieces, while the camp fire mixes its own Ramp from
 * three hex colours. The field is readonly but the dictionary is not, so a change made at run time
 * would reach every reader.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Places of the town and what one does there.</summary>
static class TownIcons
{
    /// <summary>
    /// Shapes that touch repeat each other's corners, so edit them together. The map's three panels
    /// meet at x 22, from y 6 to 52, and at x 42, from y 12 to 58; moving a fold in one panel alone
    /// opens a gap. The shop's red stripes end at 14, 25.5, 38.5 and 50, just where the scallops of
    /// the paper awning meet. Order counts as well: the camp's logs come last to lie across the
    /// foot of the flame, and the chest's lock follows the band it sits on. The pickaxe is drawn
    /// upright and tilted by Turn.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["bag"] = new(
            Rod(Hide, "M20 22 C18 2 46 2 44 22", 5.5f),
            Of(Hide, "M10 22 H54 L59 56 C50 61 14 61 5 56 Z"), Shade("M36 22 H54 L59 56 L40 60 Z"),
            Of(Wood, "M9 18 H55 L53 37 C42 44 22 44 11 37 Z"),
            Of(Gold, "M26 34 H38 V48 H26 Z"), Shade("M30 39 H34 V44 H30 Z")),
        ["anvil"] = new(
            Of(Iron, "M3 22 H14 V18 H60 V28 C48 29 42 34 43 42 L52 49 V58 H14 V49 L23 42 C24 35 18 32 14 32 C8 32 4 28 3 22 Z"), Light("M14 18 H60 V22 H14 Z"),
            Rod(Wood, "M34 10 L56 4", 5), Of(Bronze, "M24 4 L36 1 L39 13 L27 16 Z")),
        ["tower"] = new(
            Of(Stone, "M20 26 H44 L47 60 H17 Z"), Shade("M34 26 H44 L47 60 H34 Z"),
            Of(Stone, "M15 24 H49 V33 H15 Z"),
            Of(Purple, "M32 1 L51 25 H13 Z"), Shade("M32 1 L51 25 H33 Z"),
            Of(Fire, "M27 40 C27 34 37 34 37 40 V49 H27 Z")),
        ["shop"] = new(
            Of(Wood, "M9 26 H55 V59 H9 Z"), Of(Fire, "M15 34 H34 V48 H15 Z"), Of(Dark, "M39 34 H50 V59 H39 Z"),
            Of(Paper, "M9 6 H55 L61 26 C61 33 51 33 50 27 C49 33 40 33 38.5 27 C37 33 27 33 25.5 27 C24 33 15 33 14 27 C13 33 3 33 3 26 Z"),
            Of(Red, "M9 6 H20.5 L14 27 C13 33 3 33 3 26 Z"), Of(Red, "M32 6 H43 L50 27 C49 33 40 33 38.5 27 Z"), Of(Red, "M25 6 H32 L38.5 27 C37 33 27 33 25.5 27 Z")),
        ["market"] = new(
            Rod(Bronze, "M32 8 V56 M20 58 H44", 5.5f), Rod(Bronze, "M9 17 L55 13", 5),
            Rod(Metal, "M11 18 L4 38 M11 18 L19 38 M53 14 L45 34 M53 14 L60 34", 2.2f),
            Of(Gold, "M1 37 H22 C21 48 2 48 1 37 Z"), Of(Gold, "M42 33 H63 C62 44 43 44 42 33 Z"),
            Disc(Red, 32, 9, 5)),
        ["chest"] = new(
            Of(Wood, "M6 28 H58 V58 H6 Z"), Shade("M6 41 H58 V43.5 H6 Z"),
            Of(Wood, "M6 28 C6 4 58 4 58 28 Z"), Shade("M40 8 H60 V30 H44 Z"),
            Pair(Bronze, "M11 13 C13 10 16 9 19 9 V58 H11 Z"),
            Of(Bronze, "M4 25 H60 V32 H4 Z"),
            Of(Gold, "M25 22 H39 V41 H25 Z"), Shade("M30 28 H34 V36 H30 Z")),
        ["mail"] = new(
            Of(Paper, "M4 13 H60 V53 H4 Z"), Shade("M4 53 L26 32 H38 L60 53 Z"),
            Of(Paper, "M4 13 H60 L32 39 Z"), Disc(Red, 32, 35, 8)),
        ["map"] = new(
            Of(Paper, "M4 12 L22 6 V52 L4 58 Z"), Of(Green, "M22 6 L42 12 V58 L22 52 Z"), Of(Paper, "M42 12 L60 6 V52 L42 58 Z"),
            Rod(Red, "M46 24 L55 33 M55 24 L46 33", 4), Rod(Bone, "M11 44 L12 44 M20 38 L21 38 M29 38 L30 38 M37 33 L38 33", 3.6f)),
        ["quest"] = new(
            Of(Paper, "M10 4 H54 V54 L47 60 L39 54 L32 60 L25 54 L17 60 L10 54 Z"),
            Of(Red, "M26 11 H38 L36 34 H28 Z"), Disc(Red, 32, 43, 5.5f)),
        ["banner"] = new(
            Rod(Wood, "M14 4 V62", 5.5f), Disc(Gold, 14, 5, 5),
            Of(Red, "M15 10 H58 L50 27 L58 45 H15 Z"), Shade("M15 30 H58 V45 H15 Z"),
            Of(Gold, "M32 16 L41 27 L32 39 L23 27 Z")),
        ["friends"] = new(
            Of(Teal, "M26 59 C26 40 33 36 43 36 C54 36 61 42 61 59 Z"), Disc(Bone, 43, 22, 11.5f),
            Of(Fire, "M3 60 C3 43 10 38 21 38 C32 38 39 43 39 60 Z"), Disc(Bone, 21, 25, 12)),
        ["fight"] = new(
            Rod(Metal, "M10 7 L45 45", 7.5f), Rod(Gold, "M33 52 L52 34", 5.5f), Rod(Hide, "M47 47 L55 56", 6),
            Rod(Metal, "M54 7 L19 45", 7.5f), Rod(Gold, "M31 52 L12 34", 5.5f), Rod(Hide, "M17 47 L9 56", 6)),
        ["camp"] = new(
            Of(Fire, "M32 3 C38 14 50 20 48 36 C47 46 40 50 32 50 C24 50 17 46 16 36 C16 28 22 26 24 18 C28 20 30 14 32 3 Z"),
            Of(new Ramp("FFFBD8", "FFD95E", "F09A30"), "M33 24 C36 30 41 33 40 40 C39 46 36 48 32 48 C28 48 25 46 24 40 C24 34 31 32 33 24 Z"),
            Rod(Wood, "M10 58 L54 46", 7), Rod(Wood, "M54 58 L10 46", 7)),
        ["pickaxe"] = new(
            Rod(Wood, "M32 10 V64", 6.5f),
            Of(Metal, "M32 2 C46 2 58 10 64 24 C54 17 44 15 32 15 C20 15 10 17 0 24 C6 10 18 2 32 2 Z"), Of(Bronze, "M25 1 H39 V18 H25 Z")) { Turn = 38, Scale = 0.94f },
        ["castle"] = new(
            Of(Stone, "M4 20 H10 V25 H14 V20 H20 V34 H44 V20 H50 V25 H54 V20 H60 V59 H4 Z"), Shade("M44 20 H60 V59 H44 Z"),
            Of(Stone, "M21 14 H26 V19 H30 V14 H34 V19 H38 V14 H43 V36 H21 Z"),
            Of(Dark, "M24 59 V48 C24 38 40 38 40 48 V59 Z"), Rod(Wood, "M32 14 V2", 2.6f), Of(Red, "M33 1 L47 5 L33 10 Z")),
    };
}
