/*
 * Holds the drawings for weapons, armour and jewellery in one table, shared by every lookup. Long
 * things such as the sword and the staff are drawn upright, with Turn and Scale set on the
 * Drawing, and IconPainter asks for the posed pieces before it paints. It works out its bright and
 * dark edges on those posed shapes, so the light keeps coming from the upper left whatever the
 * turn. Pieces are listed back to front, because joints are hidden by whatever is painted later.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What a hero wears and wields.</summary>
static class GearIcons
{
    /// <summary>
    /// Joints depend on the order: the sword's blade ends at 43 and its grip starts at 46, and the
    /// guard, listed after both, covers 39 to 48 and closes the gap. Two Shades in a row, as on the
    /// armour, both fall on the same solid, since a Shade never becomes the clip. The ring's
    /// circles are arcs that stop 0.01 short of their start, because an arc that ends where it
    /// began is not drawn. They run in opposite directions, so the inner one, radius 12, is a hole
    /// in the outer one, radius 20.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["sword"] = new(
            Of(Metal, "M32 -3 L39 7 V43 H25 V7 Z"), Shade("M32 -3 L39 7 V43 H32 Z"),
            Of(Hide, "M28 46 H36 V59 H28 Z"),
            Of(Gold, "M15 41 L19 39 H45 L49 41 L46 48 H18 Z"),
            Disc(Gold, 32, 61.5f, 5)) { Turn = 45, Scale = 1.02f },
        ["axe"] = new(
            Rod(Wood, "M32 6 V62", 6),
            Of(Metal, "M35 10 C44 10 50 6 54 0 C62 12 62 28 54 40 C50 34 44 30 35 30 Z"), Shade("M47 3 C53 14 53 27 47 37 L62 46 V-4 Z"),
            Of(Bronze, "M27 8 H38 V32 H27 Z")) { Turn = 32 },
        ["bow"] = new(
            Rod(Bone, "M18 4 L18 60", 2.4f),
            Rod(Wood, "M18 4 C46 12 46 52 18 60", 6.5f),
            Of(Hide, "M35 24 H44 V40 H35 Z"),
            Rod(Wood, "M12 32 H50", 3), Of(Metal, "M48 25 L62 32 L48 39 Z"), Of(Red, "M3 25 H12 L17 32 L12 39 H3 L8 32 Z")) { Turn = -40, Scale = 0.98f },
        ["staff"] = new(
            Rod(Wood, "M32 24 V64", 6),
            Of(Gold, "M18 6 C12 20 20 30 28 32 H36 C44 30 52 20 46 6 C46 16 42 22 37 24 H27 C22 22 18 16 18 6 Z"),
            Of(Purple, "M32 -6 L41 8 L32 23 L23 8 Z"), Light("M32 -6 L23 8 L32 10 Z"), Shade("M41 8 L32 23 V10 Z")) { Turn = 32, Scale = 0.98f },
        ["shield"] = new(
            Of(Bronze, "M32 3 C40 9 50 10 57 9 C58 34 50 52 32 61 C14 52 6 34 7 9 C14 10 24 9 32 3 Z"),
            Of(Blue, "M32 11 C38 15 45 16.5 50 16 C50 34 44 46 32 53 C20 46 14 34 14 16 C19 16.5 26 15 32 11 Z"), Shade("M32 8 H54 V58 H32 Z"),
            Of(Gold, "M32 20 L39 31 L32 43 L25 31 Z")),
        ["helmet"] = new(
            Of(Red, "M29 9 C30 -2 48 -3 57 9 C58 16 56 22 54 26 C52 16 44 12 33 14 Z"),
            Of(Metal, "M9 34 C9 16 19 8 31 8 C43 8 53 16 53 34 L50 54 L37 61 H25 L12 54 Z"), Shade("M31 6 H56 V62 H31 Z"),
            Of(Dark, "M15 32 H47 L45 40 H36 V57 H26 V40 H17 Z"),
            Of(Gold, "M9 26 H53 V32 H9 Z")),
        ["armour"] = new(
            Of(Metal, "M19 8 C24 17 40 17 45 8 L59 14 L55 30 C51 36 52 46 49 58 C40 62 24 62 15 58 C12 46 13 36 9 30 L5 14 Z"), Shade("M32 10 H62 V62 H32 Z"),
            Shade("M14 41 H50 V44 H14 Z"),
            Pair(Gold, "M5 14 L19 8 L22 13 L16 30 L9 30 Z"),
            Of(Gold, "M32 23 L38 30 L32 37 L26 30 Z")),
        ["gloves"] = new(
            Of(Hide, "M44 33 L51 23 C54 18 61 22 59 27 L50 44 L40 48 Z"),
            Of(Hide, "M14 14 C14 8 22 8 22 14 V9 C22 3 30 3 30 9 V8 C30 2 38 2 38 8 V12 C38 7 46 7 46 12 V40 L42 47 H18 L14 40 Z"),
            Shade("M21 12 H23 V27 H21 Z M29 8 H31 V27 H29 Z M37 10 H39 V27 H37 Z"),
            Of(Metal, "M14 26 H46 V35 H14 Z"),
            Of(Metal, "M15 45 H45 L51 61 H9 Z"), Shade("M33 44 H52 V62 H33 Z")),
        ["boots"] = new(
            Of(Hide, "M17 8 H39 V32 C42 38 58 38 59 50 V55 H15 C15 44 18 38 17 8 Z"),
            Of(Dark, "M14 53 H60 V60 H14 Z"),
            Of(Metal, "M40 38 C50 39 59 42 59 53 H44 C44 46 43 42 40 38 Z"),
            Of(Bronze, "M14 4 H42 V15 H14 Z"), Shade("M30 4 H42 V15 H30 Z"),
            Of(Gold, "M16 28 H40 V34 H16 Z")),
        ["ring"] = new(
            Of(Gold, "M32 20 a20 20 0 1 0 0.01 0 Z M32 28.5 a12 12 0 1 1 -0.01 0 Z") ,
            Of(Teal, "M19 13 L25 4 H39 L45 13 L32 28 Z"), Light("M19 13 L25 4 H32 V13 Z"), Shade("M32 13 H45 L32 28 Z")),
        ["amulet"] = new(
            Rod(Gold, "M10 5 C12 24 22 30 32 33 C42 30 52 24 54 5", 4),
            Disc(Gold, 32, 44, 16), Disc(Red, 32, 44, 10), Light("M24 42 L32 35 L34 43 Z")),
        ["cloak"] = new(
            Of(Red, "M20 8 H44 C50 28 56 44 60 58 L50 54 L42 60 L32 55 L22 60 L14 54 L4 58 C8 44 14 28 20 8 Z"),
            Shade("M34 12 H48 L62 60 L50 54 L42 60 Z M22 20 L14 54 L20 58 Z"),
            Of(Paper, "M16 5 C24 12 40 12 48 5 L51 15 C40 22 24 22 13 15 Z"),
            Disc(Gold, 32, 17, 5)),
    };
}
