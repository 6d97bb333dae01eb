/*
 * Maps the name of a building or tool to a Drawing, a list of pieces layered from back to front
 * through the helpers of Pieces. Shade and Seam pieces rely on that order, because they are laid
 * on the solid piece before them; moving a solid piece without its overlays puts them on the wrong
 * shape. The whole table is built once, when the static field is initialised. That step also reads
 * the tables of VesselIcons and FindIcons for the goods in the storehouse, so those must not read
 * this table while they are being built: All is still null until its initialiser ends.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Buildings of a clan's castle, and the tools that raise them.</summary>
static class BuildingIcons
{
    /// <summary>
    /// Coordinates may leave the 0 to 64 square, since Posed fits the solid pieces: the wall spans
    /// 60 by 48, so it is scaled by 57.5 / 60, about 0.96, and its middle (32, 38) moves to (32,
    /// 32). The mill turns one rod, sail and seam about the hub (32, 26) by 28, 118, 208 and 298
    /// degrees; SelectMany keeps each seam right after its sail, and the gold disc comes last to
    /// cover the joints. Placed(25, 52, 20) shrinks the barrel's square to x 15 to 35, y 42 to 62.
    /// Tools are drawn upright and leaned by Turn before fitting. A repeated key would silently
    /// replace the earlier entry.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["tent"] = new(
            Rod(Wood, "M32 -4 V8", 3.5f), Of(Red, "M33 -6 L48 -1 L33 5 Z"), Of(Paper, "M32 6 L64 60 H0 Z"), Mark(Teal, "M32 0 L48 62 H36 Z M32 0 L16 62 H28 Z"),
            Shade("M32 6 L64 60 H34 Z"), Of(Dark, "M32 26 L42 60 H22 Z")),
        ["house"] = new(
            Of(Wood, "M44 2 H54 V22 H44 Z"), Of(Paper, "M10 28 H54 V62 H10 Z"), Seam("M10 44 H54 M22 28 V62 M42 28 V62 M10 62 L22 44 M54 62 L42 44", 3),
            Shade("M34 28 H54 V62 H34 Z"), Of(Fire, "M26 34 H38 V42 H26 Z"), Of(Wood, "M26 48 H38 V62 H26 Z"), Of(Red, "M32 0 L64 30 L56 36 L32 14 L8 36 L0 30 Z")),
        ["hall"] = new(
            Of(Stone, "M4 34 H60 V62 H4 Z"), Shade("M40 34 H60 V62 H40 Z"), Of(Dark, "M24 62 V48 C24 38 40 38 40 48 V62 Z"), Of(Fire, "M9 42 H18 V52 H9 Z"),
            Of(Fire, "M46 42 H55 V52 H46 Z"), Of(Blue, "M12 10 H52 L64 36 H0 Z"), Seam("M14 16 H50 M9 25 H55", 2.4f), Of(Blue, "M32 -4 L46 18 H18 Z"), Disc(Gold, 32, 10, 4)),
        ["wall"] = new(
            Of(Stone, "M2 14 H12 V21 H20 V14 H30 V21 H38 V14 H48 V21 H54 V14 H62 V62 H2 Z"),
            Seam("M2 32 H62 M2 42 H62 M2 52 H62 M18 32 V42 M38 32 V42 M10 42 V52 M28 42 V52 M48 42 V52 M18 52 V62 M38 52 V62 M22 22 V32 M46 22 V32", 2.2f),
            Shade("M46 14 H62 V62 H46 Z")),
        ["gate"] = new(
            Of(Stone, "M0 8 H6 V14 H12 V8 H20 V62 H0 Z"), Of(Stone, "M44 8 H52 V14 H58 V8 H64 V62 H44 Z"), Shade("M54 10 H64 V62 H54 Z"), Of(Stone, "M16 18 H48 V62 H16 Z"),
            Of(Wood, "M21 62 V40 C21 26 43 26 43 40 V62 Z"), Seam("M32 28 V62 M26 32 V62 M38 32 V62", 2), Of(Red, "M26 2 H38 V20 L32 15 L26 20 Z")),
        ["mill"] = new([
            Of(Paper, "M22 26 H42 L48 62 H16 Z"), Shade("M34 26 H42 L48 62 H36 Z"), Of(Wood, "M26 50 H38 V62 H26 Z"), Of(Red, "M32 8 L48 28 H16 Z"),
            .. Enumerable.Range(0, 4).SelectMany(i => new[] { Rod(Wood, "M32 26 V-4", 3.4f), Of(Cloth, "M34 18 H45 V-6 H34 Z"), Seam("M34 10 H45 M34 2 H45", 2) }.Select(p => p.Moved(SKMatrix.CreateRotationDegrees(i * 90 + 28, 32, 26)))),
            Disc(Gold, 32, 26, 4.5f)]),
        ["well"] = new(
            Rod(Wood, "M12 24 V48 M52 24 V48", 6), Rod(Wood, "M10 30 H54", 4.5f), Rod(Rope, "M32 30 V42", 3), Of(Stone, "M6 46 H58 V62 H6 Z"),
            Seam("M6 54 H58 M20 46 V54 M42 46 V54 M32 54 V62 M12 54 V62 M52 54 V62", 2.2f), Shade("M42 46 H58 V62 H42 Z"), Of(Red, "M32 0 L62 24 H2 Z"),
            Seam("M22 8 L14 24 M42 8 L50 24 M32 2 V24", 2.2f)),
        ["altar"] = new(
            Of(Stone, "M6 50 H58 V62 H6 Z"), Of(Stone, "M14 32 H50 V50 H14 Z"), Shade("M36 32 H50 V50 H36 Z"), Of(Stone, "M8 26 H56 V34 H8 Z"),
            Star(Glow, 32, 42, 6.5f, 0.36f, 4), Of(Teal, "M32 -8 C34 4 46 6 44 16 C43 23 38 27 32 27 C26 27 21 23 20 16 C19 8 28 6 32 -8 Z"),
            Of(Cloth, "M32 8 C34 13 38 14 37 19 C36 23 28 23 27 19 C26 14 31 13 32 8 Z")),
        ["dark altar"] = new(
            Of(Black, "M6 50 H58 V62 H6 Z"), Of(Black, "M14 32 H50 V50 H14 Z"), Shade("M36 32 H50 V50 H36 Z"), Of(Black, "M8 26 H56 V34 H8 Z"),
            Seam("M22 26 L27 34 L20 41 L29 50 L24 62 M27 34 L38 42", 3),
            Of(Red, "M32 -12 C38 -4 40 2 39 7 C43 5 45 1 45 -4 C54 10 50 27 32 27 C14 27 10 10 19 -4 C19 1 21 5 25 7 C24 2 26 -4 32 -12 Z"),
            Of(Dark, "M32 6 C34 12 41 14 40 20 C39 25 25 25 24 20 C23 14 30 12 32 6 Z")),
        ["storehouse"] = new([
            Of(Wood, "M4 28 H60 V62 H4 Z"), Seam("M4 38 H60 M4 50 H60", 2.2f), Shade("M42 28 H60 V62 H42 Z"), Of(Dark, "M18 36 H46 V62 H18 Z"),
            .. VesselIcons.All["barrel"].Placed(25, 52, 20), .. FindIcons.All["sack"].Placed(40, 52, 20), Of(Green, "M32 2 L66 30 H-2 Z"), Shade("M32 2 L66 30 H34 Z")]),
        ["crane"] = new(
            Rod(Wood, "M16 64 V0 L58 12 M16 22 L38 6 M4 64 H30", 6), Rod(Rope, "M54 12 V34", 3), Of(Stone, "M40 34 H66 V52 H40 Z"), Light("M40 34 H66 V38 H40 Z"),
            Seam("M53 34 V52", 2)),
        ["door"] = new(
            Of(Stone, "M8 62 V26 C8 -6 56 -6 56 26 V62 Z"), Of(Wood, "M15 62 V28 C15 4 49 4 49 28 V62 Z"), Seam("M26 8 V62 M38 8 V62", 2.4f),
            Shade("M34 8 C44 10 49 16 49 28 V62 H34 Z"), Of(Iron, "M15 26 H36 V32 H15 Z"), Of(Iron, "M15 48 H36 V54 H15 Z"), Ring(Gold, 42, 40, 5.5f, 3)),
        ["no entry"] = new(Rod(Wood, "M32 40 V68", 6), Disc(Red, 32, 26, 28), Ring(Cloth, 32, 26, 28, 4), Of(Cloth, "M13 20 H51 V32 H13 Z")),
        ["signpost"] = new(
            Rod(Wood, "M32 -2 V66", 7), Of(Rope, "M14 4 H54 L64 12 L54 20 H14 Z"), Of(Rope, "M50 26 H10 L0 34 L10 42 H50 Z"), Seam("M22 12 H46 M18 34 H42", 2.6f)),
        ["roof"] = new([
            Rod(Blue, "M2 -6 L-4 6 M16 -12 L10 0 M50 -10 L44 2 M66 -4 L60 8", 4), Of(Paper, "M12 40 H52 V64 H12 Z"), Shade("M38 40 H52 V64 H38 Z"),
            Of(Fire, "M24 46 H40 V58 H24 Z"), Seam("M32 46 V58 M24 52 H40", 2), Of(Red, "M32 2 L68 40 L60 48 H4 L-4 40 Z"),
            Seam("M23 20 H41 M13 30 H51 M4 40 H60 M26 20 V30 M38 20 V30 M18 30 V40 M32 30 V40 M46 30 V40", 2.4f), Shade("M32 2 L68 40 L60 48 H36 Z")]),
        ["trowel"] = new(
            Of(Wood, "M27 38 H37 V64 C37 68 27 68 27 64 Z"), Rod(Iron, "M32 30 V40", 5), Of(Metal, "M32 -14 L52 18 L36 32 H28 L12 18 Z"),
            Shade("M32 -14 L52 18 L36 32 H32 Z")) { Turn = 42 },
        ["saw"] = new(
            Of(Metal, "M-6 26 H48 V44 L44 38 L40 44 L36 38 L32 44 L28 38 L24 44 L20 38 L16 44 L12 38 L8 44 L4 38 L0 42 Z"), Shade("M-6 34 H48 V44 H-6 Z"),
            Of(Wood, "M44 20 C54 14 68 20 68 32 C68 46 54 52 44 46 Z M52 28 C50 34 52 40 56 40 C62 38 62 28 52 28 Z")) { Turn = -38 },
        ["shovel"] = new(
            Rod(Wood, "M32 -14 V36", 6), Rod(Wood, "M23 -14 H41", 6.5f), Of(Metal, "M17 30 H47 V48 C47 58 40 66 32 72 C24 66 17 58 17 48 Z"),
            Shade("M32 30 H47 V48 C47 58 40 66 32 72 Z")) { Turn = 40 },
    };
}
