/*
 * Holds the drawings for vessels and lights, such as flasks, cups, kettles, barrels and candles,
 * in a table from name to Drawing. An entry usually goes from the back of the vessel to its front:
 * handle, body, contents, then shading, bands and labels, all made with the helpers of Pieces. The
 * table is filled once, when the class is initialised. Two entries share one design through
 * Kettle, which is called anew for each of them, while the others write out their pieces in place.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What holds something to drink, to eat or to burn.</summary>
static class VesselIcons
{
    /// <summary>
    /// An open vessel shows its contents as an oval laid over the rim, sized to fit it: the tea
    /// cup's oval has centre 27 and half width 21, so it spans 6 to 48, just like the rim. Handles
    /// begin inside the body, as the mug's does at x 46 where the rim reaches 48, so the body
    /// listed after them hides the joint. The lantern's iron posts come after the glass for the
    /// same reason, covering its edges at 15 and 49. Both candles repeat the same path for the
    /// dish, so change it in both. Flames and steam may rise above y 0.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["vial"] = new(
            Of(Glass, "M24 12 H40 V24 L46 34 V58 C46 64 18 64 18 58 V34 L24 24 Z"), Mark(Red, "M18 38 C26 34 36 42 46 37 V66 H18 Z"), Glint("M24 36 V54", 3.4f),
            Shade("M38 12 H40 V24 L46 34 V64 H38 Z"),
            Of(Wood, "M22 2 H42 V14 H22 Z"), Of(Gold, "M22 20 H42 V26 H22 Z")),
        ["big flask"] = new(
            Of(Glass, "M23 10 H41 V20 C52 24 60 33 60 45 C60 58 50 64 32 64 C14 64 4 58 4 45 C4 33 12 24 23 20 Z"),
            Mark(Red, "M4 36 C16 30 24 40 36 34 C46 30 54 34 60 36 V66 H4 Z"),
            Glint("M12 44 C12 52 17 57 23 59", 3.8f), Light("M40 42 a4 4 0 1 0 0.01 0 Z M47 50 a2.5 2.5 0 1 0 0.01 0 Z"),
            Of(Gold, "M20 19 C28 23 36 23 44 19 V26 C36 30 28 30 20 26 Z"), Of(Wood, "M21 0 H43 V12 H21 Z"),
            Of(Paper, "M22 38 H42 V54 H22 Z"), Mark(Red, "M32 50 C26 46 26 41 29 41 C31 41 32 43 32 43 C32 43 33 41 35 41 C38 41 38 46 32 50 Z")),
        ["bottle"] = new(
            Of(Glass, "M25 8 H39 V22 C48 26 50 30 50 36 V62 H14 V36 C14 30 16 26 25 22 Z"), Mark(Green, "M14 34 H50 V64 H14 Z"), Glint("M20 34 V56", 3.6f),
            Shade("M42 24 C48 26 50 30 50 36 V62 H42 Z"),
            Of(Wood, "M23 -2 H41 V10 H23 Z"), Of(Paper, "M20 40 H44 V54 H20 Z"), Mark(Red, "M32 43 C38 47 37 52 32 52 C27 52 26 47 32 43 Z")),
        ["empty bottle"] = new(
            Of(Glass, "M25 2 H39 V20 C48 24 50 28 50 34 V62 H14 V34 C14 28 16 24 25 20 Z"),
            Mark(new("C8E6E2", "6E9DA4", "3C6470"), "M20 34 C20 28 24 26 30 24 H38 C44 28 44 30 44 36 V57 H20 Z"), Glint("M21 32 V54", 3.6f),
            Shade("M42 24 C48 26 50 30 50 36 V62 H43 Z"),
            Of(Glass, "M22 1 H42 V9 H22 Z")) { Turn = 14 },
        ["tea cup"] = new(
            Rod(Cloth, "M46 36 C62 32 62 50 45 50", 5), Rod(Cloth, "M20 16 C14 8 26 6 20 -2 M34 16 C28 8 40 6 34 -2", 4),
            Of(Blue, "M6 26 H48 V42 C48 54 40 60 27 60 C14 60 6 54 6 42 Z"), Mark(Paper, "M4 38 H50 V44 H4 Z"), Shade("M36 26 H48 V42 C48 54 40 60 30 60 Z"),
            Oval(Wood, 27, 27, 21, 5.5f)),
        ["mug"] = new(
            Rod(Wood, "M46 28 C62 26 62 50 46 50", 7), Of(Wood, "M8 18 H48 L50 62 H6 Z"), Seam("M19 18 L18 62 M28 18 V62 M38 18 L39 62", 2), Shade("M34 18 H48 L50 62 H35 Z"),
            Of(Iron, "M7 27 H49 V33 H7 Z"), Of(Iron, "M6 50 H50 V56 H6 Z"),
            Of(Cloth, "M4 20 C0 8 12 4 16 8 C20 -2 36 -2 38 7 C48 2 56 14 50 21 C44 27 38 20 34 23 C28 28 22 20 16 24 C10 27 5 25 4 20 Z")),
        ["goblet"] = new(
            Of(Gold, "M26 34 H38 V50 C44 52 48 55 49 61 H15 C16 55 20 52 26 50 Z"), Shade("M33 34 H38 V50 C44 52 48 55 49 61 H36 Z"),
            Of(Gold, "M9 6 H55 C57 26 48 40 32 40 C16 40 7 26 9 6 Z"), Shade("M40 6 H55 C57 26 48 40 36 40 Z"), Oval(Red, 32, 8, 22, 6), Disc(Red, 32, 25, 5)),
        ["jam jar"] = new(
            Of(Glass, "M12 22 H52 V54 C52 60 48 62 44 62 H20 C16 62 12 60 12 54 Z"), Mark(Plum, "M12 26 H52 V64 H12 Z"), Glint("M18 32 V54", 3.6f),
            Shade("M42 22 H54 V62 H42 Z"), Of(Paper, "M21 32 H44 V52 H21 Z"),
            Mark(Plum, "M32.5 36 C41 38 39 49 32.5 49 C26 49 24 38 32.5 36 Z"),
            Of(Red, "M32 0 C46 0 54 8 59 22 L50 19 L43 24 L32 19 L21 24 L14 19 L5 22 C10 8 18 0 32 0 Z"),
            Mark(Paper, "M20 4 L26 1 L22 20 L15 18 Z M36 0 L44 3 L48 18 L39 21 Z"), Line(Rope, "M8 16 C22 10 42 10 56 16", 3)),
        ["bowl"] = new(
            Rod(Cloth, "M20 14 C14 7 26 5 20 -3 M34 14 C28 7 40 5 34 -3 M48 14 C42 7 54 5 48 -3", 4),
            Of(Wood, "M3 26 H61 C61 44 52 54 42 58 V62 H22 V58 C12 54 3 44 3 26 Z"), Shade("M44 26 H61 C61 44 52 54 42 58 V62 H34 Z"), Oval(Fire, 32, 27, 28, 7),
            Disc(Green, 22, 26, 3.2f), Disc(Paper, 36, 28, 3.4f), Disc(Green, 46, 26, 2.6f)),
        ["pot"] = new(
            Rod(Iron, "M8 26 C4 -4 60 -4 56 26", 4), Of(Iron, "M6 24 H58 C64 44 54 60 32 60 C10 60 0 44 6 24 Z"), Light("M11 32 C9 42 14 50 20 53 C15 46 14 40 16 32 Z"),
            Shade("M46 24 H58 C64 44 54 60 36 60 Z"),
            Of(Iron, "M3 20 H61 V29 H3 Z"), Disc(Green, 22, 17, 6), Disc(Green, 36, 15, 7.5f), Disc(Green, 46, 18, 4.5f), Rod(Iron, "M18 58 L14 65 M46 58 L50 65", 6)),
        ["kettle"] = Kettle(),
        ["kettle with bow"] = new([
            .. Kettle().Pieces, Pair(Red, "M31 46 C20 34 10 40 12 48 C14 56 24 54 31 48 Z"), Of(Red, "M28 48 L20 64 L27 61 L32 50 L37 61 L44 64 L36 48 Z"),
            Disc(Red, 32, 47, 5)]),
        ["oil can"] = new(
            Rod(Bronze, "M32 22 L58 2", 5), Rod(Bronze, "M12 34 C0 34 0 56 12 56", 5), Of(Copper, "M12 30 C12 18 46 18 46 30 V62 H12 Z"),
            Shade("M34 20 C46 22 46 26 46 30 V62 H34 Z"), Of(Bronze, "M9 54 H49 V63 H9 Z"), Of(Gold, "M60 8 C66 14 66 20 60 20 C54 20 54 14 60 8 Z")),
        ["barrel"] = new(
            Of(Wood, "M14 4 H50 C58 20 58 44 50 60 H14 C6 44 6 20 14 4 Z"), Seam("M24 4 C20 20 20 44 24 60 M40 4 C44 20 44 44 40 60 M32 4 V60", 2.2f),
            Shade("M40 4 H50 C58 20 58 44 50 60 H40 C46 44 46 20 40 4 Z"),
            Of(Iron, "M10 13 H54 L55.5 21 H8.5 Z"), Of(Iron, "M8.5 43 H55.5 L54 51 H10 Z"), Disc(Bronze, 32, 32, 4.5f)),
        ["bucket"] = new(
            Rod(Iron, "M8 22 C8 -6 56 -6 56 22", 4), Of(Wood, "M6 18 H58 L50 62 H14 Z"), Seam("M20 18 L24 62 M32 18 V62 M44 18 L40 62", 2.2f), Shade("M40 18 H58 L50 62 H38 Z"),
            Of(Iron, "M8.5 32 H55.5 L54 40 H10 Z"), Oval(Blue, 32, 19, 26, 6.5f), Light("M14 18 C20 14 30 14 34 16 C26 17 20 19 16 21 Z")),
        ["lantern"] = new(
            Ring(Iron, 32, 2, 8, 3.8f), Of(Iron, "M20 10 H44 L52 20 H12 Z"), Of(Glass, "M15 20 H49 V52 H15 Z"), Mark(Glow, "M15 20 H49 V52 H15 Z"),
            Of(Fire, "M32 24 C36 32 42 36 41 43 C40 49 36 51 32 51 C28 51 24 49 23 43 C22 36 30 32 32 24 Z"),
            Of(Glow, "M32 35 C35 40 37 42 36 46 C35 49 29 49 28 46 C27 42 31 40 32 35 Z"),
            Of(Iron, "M12 20 H18 V52 H12 Z"), Of(Iron, "M46 20 H52 V52 H46 Z"), Of(Iron, "M9 50 H55 V61 H9 Z"), Light("M9 50 H55 V53 H9 Z")),
        ["candle"] = new(
            Of(Bronze, "M4 50 C4 44 60 44 60 50 C60 64 4 64 4 50 Z"), Ring(Bronze, 58, 50, 8, 4),
            Of(Paper, "M21 24 C26 20 38 20 43 24 V52 C38 56 26 56 21 52 Z"),
            Of(Paper, "M20 25 C26 18 38 18 44 25 V34 C42 39 38 36 38 31 C34 30 32 44 27 40 C26 36 28 32 24 31 C20 33 20 28 20 25 Z"), Shade("M36 22 H44 V56 H36 Z"),
            Of(Fire, "M32 -8 C36 0 42 4 41 11 C40 17 36 20 32 20 C28 20 24 17 23 11 C22 4 30 0 32 -8 Z"),
            Of(Glow, "M32 3 C35 8 37 10 36 14 C35 17 29 17 28 14 C27 10 31 8 32 3 Z")),
        ["wet candle"] = new(
            Rod(Stone, "M34 14 C24 6 42 2 32 -8", 4.5f), Of(Bronze, "M4 50 C4 44 60 44 60 50 C60 64 4 64 4 50 Z"),
            Of(Paper, "M20 24 C26 18 38 18 44 24 V52 C38 56 26 56 20 52 Z"), Shade("M36 22 H44 V56 H36 Z"), Rod(Dark, "M32 22 V16", 3.6f),
            Of(Blue, "M14 24 C18 31 22 34 22 39 C22 44 18 47 14 47 C10 47 6 44 6 39 C6 34 10 31 14 24 Z"),
            Of(Blue, "M52 16 C55 21 58 23 58 27 C58 31 55 33 52 33 C49 33 46 31 46 27 C46 23 49 21 52 16 Z")),
        ["horn"] = new(
            Rod(Red, "M20 50 C26 76 54 74 58 44", 3.6f),
            Of(Bone, "M-2 15 C0 46 22 66 44 57 C61 50 68 30 66 4 L57 4 C57 24 50 39 40 39 C32 39 28 28 29 12 Z"), Line(Gold, "M17 60 L34 33", 7),
            Line(Gold, "M56 56 L44 33", 6), Shade("M2 34 C10 50 24 56 40 50 C56 44 62 26 62 4 H66 C68 30 61 50 44 57 C24 65 4 50 2 34 Z"),
            Of(Gold, "M54 -3 H69 V9 H54 Z"), Oval(Gold, 13.5f, 13, 17, 8.5f), Oval(Dark, 13.5f, 12.5f, 11, 4.6f)),
    };

    /// <summary>
    /// Builds the plain kettle afresh at each call. The kettle with bow copies its Pieces and
    /// appends the bow, so a change here shows in both drawings and the bow stays in front. Only
    /// the pieces are carried over: a Turn or Scale set here would tilt or size the plain kettle
    /// and leave the other as it is. It is a method for a reason of order, too: static fields are
    /// initialised from top to bottom, so a field declared below All would still be unset while All
    /// is being filled.
    /// </summary>
    private static Drawing Kettle() => new(
        Rod(Iron, "M14 20 C14 -6 50 -6 50 20", 5), Of(Copper, "M46 36 L56 22 L66 22 L64 28 C60 30 58 44 48 52 Z"),
        Of(Copper, "M10 24 C18 16 46 16 54 24 C60 40 56 56 48 62 H16 C8 56 4 40 10 24 Z"), Light("M12 34 C11 43 14 50 18 54 C22 46 18 38 19 28 C15 29 13 31 12 34 Z"),
        Shade("M44 18 C52 20 54 24 54 24 C60 40 56 56 48 62 H36 C46 50 48 32 44 18 Z"),
        Of(Bronze, "M18 20 C22 10 42 10 46 20 C38 24 26 24 18 20 Z"), Disc(Gold, 32, 9, 4.5f));
}
