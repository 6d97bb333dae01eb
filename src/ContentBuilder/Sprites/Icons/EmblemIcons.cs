/*
 * Builds the drawings for race shields and class signs as one shared table that callers read by
 * name. Race entries go through Shield, which lays a sign over a rim and a coloured field, while
 * class entries list their pieces directly. IconPainter fits the 64-unit grid to a box and draws
 * in list order, so later solids cover earlier ones.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Races have shields. The signs of classes are plain enough for a medal of 28 units.</summary>
static class EmblemIcons
{
    /// <summary>
    /// In a Stamp, Dark solids are erased instead of filled. The orc's face becomes a hole into
    /// which the Fire and Bone pairs are then filled, so they must stay behind it in the list.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["human"] = Shield(Blue, Of(Bone, "M17 41 L14 19 L24 27 L32 14 L40 27 L50 19 L47 41 Z")),
        ["elf"] = Shield(Green, Of(Bone, "M32 11 C46 21 47 35 33 46 V51 H31 V46 C17 35 18 21 32 11 Z"), Shade("M31 18 H33 V50 H31 Z M32 34 L41 26 L42 28 L32 38 Z M32 34 L23 26 L22 28 L32 38 Z")),
        ["gnome"] = Shield(Bronze, Rod(Bone, "M32 24 V49", 5), Of(Bone, "M17 14 H47 V28 H17 Z"), Shade("M40 14 H47 V28 H40 Z")),
        ["orc"] = Shield(Red, Of(Dark, "M16 17 H48 L47 33 L40 45 H24 L17 33 Z"), Pair(Fire, "M20 23 L29 27 L28 30 L21 28 Z"), Pair(Bone, "M18 31 C17 40 21 44 27 45 C24 41 23 37 24 33 Z")),
        ["troll"] = Shield(Stone, Of(Bone, "M10 41 L25 15 L33 28 L39 20 L54 41 Z"), Shade("M25 15 L33 28 L30 41 H26 Z M39 20 L54 41 H42 Z")),
        ["vampire"] = Shield(Purple, Pair(Bone, "M32 24 L29 18 L27 24 C22 16 14 14 9 18 C12 21 13 26 13 31 C17 28 20 29 22 34 C25 31 29 33 32 42 Z")),
        ["ranger sign"] = new(
            Rod(Bone, "M18 2 C58 14 58 50 18 62", 10), Rod(Bone, "M18 2 V62", 4.5f), Rod(Bone, "M-2 32 H54", 6.5f), Of(Bone, "M46 18 L70 32 L46 46 Z")) { Turn = -45 },
        ["brawler sign"] = new(Rod(Bone, "M32 -4 V72", 9), Pair(Bone, "M34 2 C20 8 12 4 4 -6 C-8 12 -8 28 4 46 C12 36 20 32 34 38 Z")),
        ["shieldbearer sign"] = new(
            Of(Bone, "M32 0 C42 6 52 7 61 6 C62 36 52 54 32 66 C12 54 2 36 3 6 C12 7 22 6 32 0 Z"), Of(Dark, "M28 14 H36 V26 H48 V34 H36 V50 H28 V34 H16 V26 H28 Z")),
        ["vanguard sign"] = new(Of(Bone, "M32 -6 L45 8 V38 H19 V8 Z"), Of(Bone, "M4 36 H60 V49 H4 Z"), Of(Bone, "M25 49 H39 V68 H25 Z")),
        ["bellringer sign"] = new(Disc(Bone, 32, 58, 9), Of(Bone, "M32 2 C50 2 52 16 53 30 C54 42 58 46 64 54 H0 C6 46 10 42 11 30 C12 16 14 2 32 2 Z")),
        ["mage sign"] = new(
            Of(Bone, "M34 -6 C38 8 58 20 56 42 C54 56 44 64 32 64 C20 64 10 56 8 42 C6 28 14 22 18 10 C22 14 26 16 28 20 C32 12 34 4 34 -6 Z"),
            Of(Dark, "M33 30 C36 38 43 42 42 50 C41 56 37 58 32 58 C27 58 23 56 22 50 C21 42 30 38 33 30 Z")),
    };

    /// <summary>
    /// The Shade is a plain rectangle over the right half and relies on being clipped to the last
    /// solid before it, the field. Placed after the sign, it would darken the sign's last solid
    /// instead. Solids in the sign are not clipped, so they must be drawn to fit.
    /// </summary>
    private static Drawing Shield(Ramp field, params Piece[] sign) => new(
    [
        Of(Bronze, "M32 1 C41 6 52 7 60 6 C62 34 53 53 32 63 C11 53 2 34 4 6 C12 7 23 6 32 1 Z"),
        Of(field, "M32 7 C40 11 48 12 55 11.5 C56 34 48 48 32 57 C16 48 8 34 9 11.5 C16 12 24 11 32 7 Z"), Shade("M32 4 H60 V60 H32 Z"),
        .. sign,
    ]);
}
