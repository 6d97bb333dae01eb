/*
 * Holds the drawings for blades, hafted weapons, wands, shields and arrows, in a table from name
 * to Drawing that is filled once, when the class is initialised. Long weapons are drawn upright,
 * point or head at the top and grip below, and the Turn set after the pieces tilts the finished
 * drawing. This keeps the coordinates simple, since a guard, blade and pommel can share the middle
 * line x 32. The shields and the barrel lid set no Turn and stay upright. The helpers and colours
 * come from Pieces.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Weapons and shields beside the plain ones of <see cref="GearIcons"/>.</summary>
static class WeaponIcons
{
    /// <summary>
    /// Coordinates may leave the field of 64: the great hammer runs from y -20 to 86. A blade's
    /// Shade retraces its right half, so the two change together; the long sword's blade spans x 24
    /// to 40 and its shade 32 to 40, with the same tip at y -20. Pair is given one side only. The
    /// double axe writes its left blade, and the shade for the right one has each x taken from 64,
    /// so 20 becomes 44 and -4 becomes 68. Hide grips are listed after the wooden haft and drawn
    /// wider, 8 against 6.5 or 7, to cover it.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["dagger"] = new(
            Of(Metal, "M25 38 V10 C27 2 32 -3 40 -6 C42 10 40 26 39 38 Z"), Shade("M33 38 V0 L42 -8 V38 Z"),
            Of(Gold, "M18 36 H46 V43 H18 Z"), Of(Hide, "M27 43 H37 V57 H27 Z"), Seam("M27 48 H37 M27 53 H37", 1.6f), Disc(Gold, 32, 61, 5.5f)) { Turn = 45 },
        ["curved dagger"] = new(
            Of(Metal, "M25 38 C21 20 26 4 46 -6 C40 8 41 24 39 38 Z"), Shade("M33 38 C31 20 34 4 46 -6 C40 8 41 24 39 38 Z"),
            Of(Gold, "M16 32 C24 38 40 38 48 32 L46 43 H18 Z"), Rod(Hide, "M32 46 C32 52 34 57 38 61", 8), Disc(Gold, 40, 63, 5)) { Turn = 45 },
        ["knuckleduster"] = new(
            Rod(Metal, "M17 30 V48 M47 30 V48", 7), Rod(Hide, "M12 48 C22 56 42 56 52 48", 11), Seam("M22 47 V59 M32 48 V61 M42 47 V59", 2),
            Ring(Metal, 9, 27, 10, 6), Ring(Metal, 55, 27, 10, 6), Ring(Metal, 24.5f, 22, 10, 6), Ring(Metal, 39.5f, 22, 10, 6)) { Turn = -12 },
        ["throwing knife"] = new(
            Of(Metal, "M32 -8 C44 6 44 22 37 35 H27 C20 22 20 6 32 -8 Z"), Shade("M32 -8 C44 6 44 22 37 35 H32 Z"),
            Of(Hide, "M28 34 H36 V51 H28 Z"), Seam("M28 39 H36 M28 45 H36", 1.8f), Ring(Metal, 32, 58, 8, 4.4f)) { Turn = 45 },
        ["spear"] = new(
            Rod(Wood, "M32 10 V76", 5.4f),
            Rod(Red, "M27 22 L23 34 M37 22 L41 34", 4.5f),
            Of(Metal, "M32 -16 C42 -4 43 6 36 18 H28 C21 6 22 -4 32 -16 Z"), Shade("M32 -16 C42 -4 43 6 36 18 H32 Z"), Rod(Gold, "M27 21 H37", 5.4f)) { Turn = 45 },
        ["long sword"] = new(
            Of(Metal, "M32 -20 L40 -9 V34 H24 V-9 Z"), Shade("M32 -20 L40 -9 V34 H32 Z"), Seam("M32 -6 V30", 2.4f),
            Of(Gold, "M10 26 C18 34 46 34 54 26 L52 39 H12 Z"), Of(Hide, "M28 39 H36 V64 H28 Z"), Seam("M28 45 H36 M28 51 H36 M28 57 H36", 1.6f),
            Disc(Gold, 32, 68, 6)) { Turn = 45 },
        ["falchion"] = new(
            Of(Metal, "M26 39 L24 14 C24 2 34 -6 50 -10 C53 8 49 26 40 39 Z"), Shade("M33 39 C38 22 42 6 50 -10 C53 8 49 26 40 39 Z"),
            Of(Gold, "M17 37 H47 V44 H17 Z"), Of(Hide, "M28 44 H37 V58 H28 Z"), Disc(Gold, 32.5f, 62, 5.5f)) { Turn = 45 },
        ["hammer"] = new(
            Rod(Wood, "M32 16 V66", 7), Rod(Hide, "M32 50 V64", 8),
            Of(Metal, "M8 -6 H20 V-2 H44 V-6 H56 V26 H44 V22 H20 V26 H8 Z"), Shade("M8 11 H56 V26 H44 V22 H20 V26 H8 Z"),
            Of(Gold, "M26 -3 H38 V23 H26 Z")) { Turn = 38 },
        ["great hammer"] = new(
            Rod(Wood, "M32 18 V86", 6.5f), Rod(Hide, "M32 56 V74", 8),
            Of(Metal, "M2 -20 H17 V-14 H47 V-20 H62 V24 H47 V18 H17 V24 H2 Z"), Shade("M2 6 H62 V24 H47 V18 H17 V24 H2 Z"),
            Of(Gold, "M17 -17 H23 V21 H17 Z"), Of(Gold, "M41 -17 H47 V21 H41 Z")) { Turn = 38 },
        ["clapper"] = new(
            Rod(Iron, "M32 22 V78", 6.5f), Rod(Hide, "M32 58 V74", 8),
            Of(Bronze, "M24 18 H40 L38 32 H26 Z"),
            Disc(Bronze, 32, 3, 20), Shade("M32 -17 C58 -17 58 23 32 23 C44 14 44 -8 32 -17 Z"), Line(Gold, "M10 3 C20 11 44 11 54 3", 5),
            Light("M18 -6 C20 -12 26 -14 31 -13 C26 -10 22 -6 21 -1 Z")) { Turn = 38 },
        ["wand"] = new(
            Rod(Wood, "M32 18 V72", 6), Rod(Gold, "M32 62 V68", 7.5f), Of(Gold, "M22 4 C22 14 26 19 29 22 H35 C38 19 42 14 42 4 C40 10 37 13 32 13 C27 13 24 10 22 4 Z"),
            Of(Teal, "M32 -16 L41 -2 L37 12 H27 L23 -2 Z"), Light("M32 -16 L23 -2 L31 -1 Z"), Shade("M41 -2 L37 12 H32 L33 -1 Z")) { Turn = 42 },
        ["spoon wand"] = new(
            Rod(Wood, "M32 20 V74", 6), Rod(Teal, "M32 34 V40", 7.5f),
            Of(Wood, "M32 -18 C45 -18 47 -2 45 8 C43 18 37 24 32 26 C27 24 21 18 19 8 C17 -2 19 -18 32 -18 Z"),
            Shade("M32 -11 C40 -11 41 0 39 7 C38 13 35 17 32 18 C29 17 26 13 25 7 C23 0 24 -11 32 -11 Z"),
            Star(Glow, 48, -14, 8, 0.35f, 4)) { Turn = 42 },
        ["quill"] = new(
            Of(Paper, "M31 56 C12 42 12 4 44 -14 C56 6 52 40 35 56 Z"), Shade("M38 -4 C44 12 42 36 33 56 L36 56 C52 40 56 6 44 -14 Z"),
            Seam("M17 24 L28 30 M16 36 L28 42 M50 14 L38 24 M48 30 L36 38", 2.4f), Rod(Bone, "M40 0 C38 20 34 40 30 68", 2.6f),
            Of(Gold, "M27 64 L34 65 L28 76 Z")) { Turn = 20 },
        ["double axe"] = new(
            Rod(Wood, "M32 2 V74", 6.5f), Rod(Hide, "M32 56 V70", 8),
            Pair(Metal, "M32 6 C20 8 12 4 6 -4 C-4 10 -4 28 6 42 C12 34 20 30 32 32 Z"), Shade("M32 6 C44 8 52 4 58 -4 C68 10 68 28 58 42 C52 34 44 30 32 32 Z"),
            Of(Bronze, "M26 1 H38 V37 H26 Z")) { Turn = 30 },
        ["anchor axe"] = new(
            Rod(Wood, "M32 12 V74", 6.5f), Ring(Iron, 32, 1, 8.5f, 4.6f),
            Of(Metal, "M34 14 C46 14 52 8 58 0 C66 14 66 32 56 46 C52 38 44 34 34 34 Z"), Shade("M50 8 C57 18 57 30 50 40 L58 48 L68 0 Z"),
            Of(Metal, "M30 16 C18 16 10 22 6 34 L14 32 C16 36 16 38 16 40 C22 34 26 32 30 32 Z"), Of(Bronze, "M26 11 H38 V37 H26 Z")) { Turn = 26 },
        ["barrel lid"] = new(
            Disc(Iron, 32, 32, 30), Disc(Wood, 32, 32, 24), Seam("M20 8 V56 M32 8 V56 M44 8 V56", 2.6f), Shade("M32 8 H58 V58 H32 Z"),
            Of(Bronze, "M6 27 H58 V37 H6 Z"), Disc(Gold, 32, 32, 9), Light("M26 30 C26 26 30 24 33 24 C30 26 29 29 29 32 Z")),
        ["gate leaf"] = new(
            Of(Wood, "M11 6 C24 1 40 1 53 6 V58 C40 63 24 63 11 58 Z"), Seam("M21.5 2 V62 M32 2 V62 M42.5 2 V62", 2.4f), Shade("M32 0 H54 V64 H32 Z"),
            Of(Iron, "M8 12 H56 V21 H8 Z"), Of(Iron, "M8 43 H56 V52 H8 Z"),
            Disc(Gold, 16, 16.5f, 3), Disc(Gold, 48, 16.5f, 3), Disc(Gold, 16, 47.5f, 3), Disc(Gold, 48, 47.5f, 3), Ring(Gold, 32, 32, 8, 4)),
        ["town shield"] = new(
            Of(Bronze, "M5 6 H59 V30 C59 46 46 56 32 62 C18 56 5 46 5 30 Z"),
            Of(Teal, "M11 12 H53 V30 C53 42 43 50 32 55 C21 50 11 42 11 30 Z"), Mark(Paper, "M32 8 H58 V32 H32 Z M6 32 H32 V60 H6 Z"), Shade("M32 8 H60 V60 H32 Z"),
            Of(Gold, "M32 20 L42 32 L32 44 L22 32 Z")),
        ["arrow"] = new(
            Rod(Wood, "M32 4 V60", 4.5f), Of(Metal, "M32 -12 L42 8 L32 4 L22 8 Z"), Shade("M32 -12 L42 8 L32 4 Z"),
            Of(Red, "M32 46 L22 54 V70 L32 62 L42 70 V54 Z"), Seam("M32 46 V62", 2)) { Turn = 45 },
        ["arrowhead"] = new(
            Rod(Wood, "M32 44 V66", 8), Of(Metal, "M32 -6 L54 46 L32 36 L10 46 Z"), Shade("M32 -6 L54 46 L32 36 Z"), Rod(Rope, "M26 43 H38 M26 50 H38", 5)) { Turn = 30 },
        ["quiver"] = new(
            Rod(Wood, "M22 22 L17 4 M32 22 V0 M42 22 L47 4", 3.6f),
            Of(Red, "M10 -6 L22 -4 L20 10 L10 8 Z"), Of(Paper, "M26 -10 H38 V5 H26 Z"), Of(Teal, "M54 -6 L42 -4 L44 10 L54 8 Z"),
            Of(Hide, "M14 20 H50 L44 64 C38 68 26 68 20 64 Z"), Shade("M34 20 H50 L44 64 L34 67 Z"), Of(Gold, "M12 17 H52 V26 H12 Z"),
            Line(Gold, "M18 50 H46", 4)) { Turn = 14 },
        ["broadsword"] = new(
            Of(Metal, "M32 -12 C44 0 44 20 39 38 H25 C20 20 20 0 32 -12 Z"), Shade("M32 -12 C44 0 44 20 39 38 H32 Z"), Seam("M32 2 V34", 2.4f),
            Of(Gold, "M12 42 C14 34 26 36 32 36 C38 36 50 34 52 42 C46 46 40 44 32 44 C24 44 18 46 12 42 Z"), Of(Blue, "M32 32 L38 40 L32 48 L26 40 Z"),
            Of(Hide, "M28 46 H36 V60 H28 Z"), Disc(Gold, 32, 63, 5.5f)) { Turn = 45 },
        ["crystal sword"] = new(
            Of(Blue, "M32 -18 L42 -2 L38 6 L44 20 L39 38 H25 L20 20 L26 6 L22 -2 Z"), Light("M32 -18 L22 -2 L26 6 L20 20 L25 38 H30 Z"),
            Shade("M42 -2 L38 6 L44 20 L39 38 H35 Z"),
            Of(Metal, "M10 30 L24 36 H40 L54 30 L50 44 H14 Z"), Of(Cloth, "M32 32 L38 40 L32 48 L26 40 Z"), Of(Blue, "M28 45 H36 V60 H28 Z"),
            Of(Cloth, "M32 58 L39 65 L32 72 L25 65 Z")) { Turn = 45 },
        ["dawn sword"] = new(
            Of(Glow, "M32 -22 L40 -10 V32 H24 V-10 Z"), Shade("M32 -22 L40 -10 V32 H32 Z"), Seam("M32 -6 V26", 2.4f), Of(Red, "M28 40 H36 V64 H28 Z"),
            Seam("M28 47 H36 M28 53 H36", 1.6f), Disc(Gold, 32, 68, 6),
            Of(Gold, "M8 26 C16 32 48 32 56 26 L52 42 H12 Z"), Star(Gold, 32, 35, 15, 0.62f, 12), Disc(Red, 32, 35, 6.5f)) { Turn = 45 },
        ["crook"] = new(
            Rod(Wood, "M30 76 V14 C30 -12 62 -12 58 10 C56 20 45 18 45 9", 7), Rod(Rope, "M26 30 L34 34 M26 37 L34 41", 4), Rod(Red, "M34 32 C42 32 44 38 42 46", 3),
            Of(Gold, "M36 44 C36 38 48 38 48 44 L51 54 H33 Z"), Disc(Gold, 42, 56, 3)) { Turn = 24 },
        ["club"] = new(
            Of(Wood, "M28 70 L22 6 C22 -8 44 -8 44 6 L37 70 Z"), Shade("M34 70 L36 -4 C44 -4 44 0 44 6 L37 70 Z"),
            Pair(Metal, "M24 4 L14 -1 L23 12 Z"), Pair(Metal, "M24 20 L15 16 L25 28 Z"), Rod(Hide, "M30 54 L35 54 M30 61 L35 61", 6)) { Turn = 40 },
    };
}
