/*
 * Builds a table of named drawings, each a list of pieces laid from back to front on a grid of
 * about 64 by 64. Nearly all shapes are written out in place as path strings or as circles, rings
 * and stars given by centre and size; the entries for things worn on a chain go through Necklace,
 * which puts the chain behind them. The table is filled once, when the class is first used. It
 * reads no other icon group, so other groups can take drawings from it in their own initializers
 * without causing a cycle here.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Rings, necklaces, earrings and relics.</summary>
static class JewelIcons
{
    /// <summary>
    /// Some entries rest on numbers that must change together. "seal" and "done seal" begin with
    /// the same five pieces and differ only in the last one, so a new wax shape belongs in both.
    /// The red circle in "royal button" is two half arcs, from x 9 to 55 and back, because an arc
    /// that ends where it starts draws nothing. The nail holes in "horseshoe" and the seams in
    /// "valour" are mirrored by hand: each right x is 64 minus the left one, so 11 pairs with 53
    /// and 2 with 62. "pearl" and "wind crystal" bring their own three colours, light to dark.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["whistle amulet"] = Necklace(Hide,
            Of(Metal, "M14 36 H54 V45 H44 C45 56 38 63 29 63 C19 63 13 56 13 47 Z"), Of(Dark, "M36 36 H44 V42 H36 Z"), Shade("M13 50 C16 58 34 60 44 46 V64 H13 Z"),
            Disc(Dark, 28, 50, 4)),
        ["tooth necklace"] = Necklace(Hide,
            Of(Bone, "M14 30 C12 42 14 50 19 56 C23 49 25 42 24 33 Z"), Of(Bone, "M50 30 C52 42 50 50 45 56 C41 49 39 42 40 33 Z"),
            Of(Bone, "M25 34 C24 48 27 58 32 66 C37 58 40 48 39 34 Z"), Shade("M33 34 H39 C40 48 37 58 32 66 Z"), Rod(Red, "M15 31 C26 37 38 37 49 31", 5)),
        ["pearl"] = Necklace(Metal,
            Of(Metal, "M22 38 C26 30 38 30 42 38 L38 44 H26 Z"), Disc(new("FFFFFF", "D9E4F0", "8E9DC4"), 32, 51, 13), Light("M24 46 C26 41 31 39 35 41 C30 43 27 46 26 51 Z"),
            Mark(Pink, "M40 52 C39 58 35 61 31 61 C36 58 38 55 40 52 Z")),
        ["shard necklace"] = Necklace(Gold,
            Of(Gold, "M22 30 H42 L38 40 H26 Z"), Of(Teal, "M25 37 L39 34 L43 47 L32 70 L22 50 Z"), Light("M25 37 L32 36 L30 52 L22 50 Z"),
            Shade("M39 34 L43 47 L32 70 L34 50 Z")),
        ["plain ring"] = new(Ring(Copper, 32, 34, 26, 9.5f), Shade("M32 8 C70 8 70 62 32 62 C52 50 52 20 32 8 Z"), Glint("M14 26 C17 20 21 17 25 15", 3)),
        ["heart ring"] = new(Ring(Gold, 32, 42, 20, 7.5f),
            Of(Red, "M32 30 C20 20 16 15 17 9 C18 1 28 0 32 8 C36 0 46 1 47 9 C48 15 44 20 32 30 Z"), Light("M21 10 C21 6 25 5 27 7 C24 8 23 11 23 14 Z"),
            Of(Gold, "M24 24 L32 31 L40 24 L38 34 H26 Z")),
        ["two rings"] = new(
            Ring(Gold, 24, 26, 20, 6.5f), Ring(Metal, 40, 40, 20, 6.5f), Of(Gold, "M34 39 L43 30 L39 25 L30 34 Z"), Disc(Blue, 24, 7, 5.5f), Disc(Red, 56, 51, 5.5f)),
        ["wide ring"] = new(
            Of(Iron, "M6 20 C6 4 58 4 58 20 V44 C58 60 6 60 6 44 Z"), Of(Dark, "M13 21 C13 10 51 10 51 21 C51 31 13 31 13 21 Z"),
            Mark(Bronze, "M13 21 C13 10 51 10 51 21 C44 15 20 15 13 21 Z"),
            Pair(Gold, "M12 35 L18 38 L16 45 L10 42 Z"), Of(Red, "M25 38 L32 33 L39 38 L37 49 L32 54 L27 49 Z"), Light("M25 38 L32 33 L32 40 Z"),
            Shade("M60 20 V60 H44 V30 Z")),
        ["earring"] = new(
            Rod(Gold, "M26 20 C18 12 24 0 34 2 C44 4 44 16 34 20", 4.5f), Of(Gold, "M22 18 H42 L38 27 H26 Z"),
            Of(Purple, "M32 24 C38 36 46 42 46 51 C46 60 39 65 32 65 C25 65 18 60 18 51 C18 42 26 36 32 24 Z"),
            Light("M24 50 C24 45 28 41 30 37 C29 44 27 50 28 57 C25 56 24 53 24 50 Z"), Shade("M40 42 C46 48 48 60 32 65 C42 58 42 50 40 42 Z")),
        ["horseshoe"] = new(
            Of(Metal, "M32 2 C52 2 61 18 58 36 C57 46 54 54 50 62 L37 56 C42 48 44 40 44 32 C44 22 40 16 32 16 C24 16 20 22 20 32 C20 40 22 48 27 56 L14 62 C10 54 7 46 6 36 C3 18 12 2 32 2 Z"),
            Shade("M32 2 C52 2 61 18 58 36 C57 46 54 54 50 62 L44 59 C52 44 54 20 32 8 Z"),
            Mark(Dark, "M11 28 L16 27 L17 32 L12 33 Z M13 42 L18 40 L20 45 L15 47 Z M18 14 L22 11 L25 15 L21 18 Z M53 28 L48 27 L47 32 L52 33 Z M51 42 L46 40 L44 45 L49 47 Z M46 14 L42 11 L39 15 L43 18 Z")),
        ["button"] = new(
            Disc(Bone, 32, 32, 29), Shade("M32 3 C70 3 70 61 32 61 C52 50 52 14 32 3 Z"), Ring(Bone, 32, 32, 23, 4), Disc(Dark, 25, 25, 3.6f), Disc(Dark, 39, 25, 3.6f),
            Disc(Dark, 25, 39, 3.6f), Disc(Dark, 39, 39, 3.6f), Rod(Red, "M25 25 L39 39", 3)),
        ["royal button"] = new(Disc(Gold, 32, 32, 29), Ring(Bronze, 32, 32, 24, 3.5f), Mark(Red, "M9 32 a23 23 0 1 1 46 0 a23 23 0 1 1 -46 0 Z"),
            Of(Gold, "M17 43 L13 23 L24 31 L32 17 L40 31 L51 23 L47 43 Z"), Disc(Gold, 32, 16, 3.5f)),
        ["silent bell"] = new(
            Ring(Iron, 32, 5, 7, 4), Of(Bronze, "M32 8 C48 8 50 20 51 32 C52 44 56 48 62 54 H2 C8 48 12 44 13 32 C14 20 16 8 32 8 Z"),
            Shade("M40 10 C50 14 50 22 51 32 C52 44 56 48 62 54 H44 C48 40 46 20 40 10 Z"),
            Line(Gold, "M14 34 H50", 3.6f), Of(Dark, "M2 54 C8 46 56 46 62 54 C56 62 8 62 2 54 Z"), Seam("M24 14 L21 20 L26 24 L22 30", 2)),
        ["medal"] = new(
            Of(Red, "M12 -4 H28 L38 26 L26 30 Z"), Of(Blue, "M52 -4 H36 L26 26 L38 30 Z"),
            Star(Gold, 32, 44, 23, 0.86f, 12), Disc(Gold, 32, 44, 14), Star(Bronze, 32, 44, 9.5f)),
        ["seal"] = new(
            Of(Red, "M22 40 L14 66 L24 61 L31 68 L34 44 Z"), Of(Red, "M42 40 L50 66 L40 61 L33 68 L30 44 Z"), Shade("M42 40 L50 66 L40 61 L33 68 Z"),
            Star(Red, 32, 28, 28, 0.86f, 11), Ring(Red, 32, 28, 18, 3), Of(Gold, "M22 36 L19 21 L27 27 L32 17 L37 27 L45 21 L42 36 Z")),
        ["done seal"] = new(
            Of(Red, "M22 40 L14 66 L24 61 L31 68 L34 44 Z"), Of(Red, "M42 40 L50 66 L40 61 L33 68 L30 44 Z"), Shade("M42 40 L50 66 L40 61 L33 68 Z"),
            Star(Red, 32, 28, 28, 0.86f, 11), Ring(Red, 32, 28, 18, 3), Of(Gold, "M18 29 L23 24 L29 30 L41 17 L46 22 L29 40 Z")),
        ["great seal"] = new(
            Of(Wood, "M24 4 C24 -6 40 -6 40 4 C40 12 37 16 37 24 H27 C27 16 24 12 24 4 Z"), Shade("M34 -4 C44 -4 40 12 37 24 H33 Z"),
            Of(Gold, "M22 22 H42 L48 38 H16 Z"), Of(Gold, "M8 36 H56 V50 H8 Z"), Shade("M36 36 H56 V50 H36 Z"),
            Of(Red, "M5 49 H59 C64 58 54 64 46 60 C40 66 24 66 18 60 C10 64 0 58 5 49 Z"), Disc(Teal, 32, 43, 4.5f)),
        ["valour"] = new([
            Pair(Metal, "M30 20 C14 18 0 10 -6 -2 C-8 14 -2 24 6 28 C2 30 0 30 -2 30 C4 40 14 44 26 44 Z"), Seam("M2 12 L24 26 M6 26 L24 34 M62 12 L40 26 M58 26 L40 34", 2.2f),
            Star(Red, 32, 32, 25, 0.55f), Star(Gold, 32, 32, 14)]),
        ["wind crystal"] = new(
            Of(new("E4FAFF", "7CC8E8", "2B6A9A"), "M14 4 H50 L66 24 L32 64 L-2 24 Z"), Light("M14 4 L20 22 L-2 24 Z M14 4 H32 L20 22 Z M-2 24 L20 22 L32 64 Z"),
            Shade("M50 4 L66 24 L44 22 Z M44 22 L66 24 L32 64 Z"), Seam("M-2 23 H66 M20 22 L32 62 L44 22 L32 5 L20 22", 1.6f),
            Rod(Cloth, "M4 44 H30 C42 44 42 30 33 30 C28 30 27 36 31 37", 5.5f), Rod(Cloth, "M16 55 H44 C56 55 56 42 48 42", 5.5f)),
        ["great bell"] = new(
            Rod(Wood, "M0 2 H64", 8), Of(Bronze, "M32 4 C52 4 52 20 53 32 C54 44 58 48 64 56 H0 C6 48 10 44 11 32 C12 20 12 4 32 4 Z"),
            Shade("M42 6 C52 10 52 22 53 32 C54 44 58 48 64 56 H46 C50 40 48 20 42 6 Z"), Line(Gold, "M10 40 H54", 5), Star(Gold, 32, 24, 8), Disc(Iron, 32, 62, 7)),
        ["monocle"] = new(Rod(Gold, "M50 40 C60 50 56 60 46 64", 3), Ring(Gold, 30, 28, 26, 7), Disc(Glass, 30, 28, 18), Glint("M18 28 C18 22 22 18 27 17", 3.5f)),
        ["mirror"] = new(
            Rod(Bronze, "M32 44 V66", 8), Of(Bronze, "M32 -2 C52 -2 56 14 56 24 C56 38 46 48 32 48 C18 48 8 38 8 24 C8 14 12 -2 32 -2 Z"),
            Oval(Blue, 32, 23, 17, 18), Light("M18 28 L34 6 L40 8 L21 34 Z M26 37 L46 14 L48 19 L31 40 Z"), Disc(Gold, 32, 48, 4.5f)),
    };

    /// <summary>
    /// Hangs things on a chain that runs from 8, 2 down to its lowest point at 32, 34 and up again
    /// to 56, 2. The chain is the first piece, so whatever is passed in covers it, and the top of a
    /// pendant can hide the place where it is attached. The things keep their own coordinates and
    /// are not moved, so a pendant has to be drawn to meet the curve: near y 34 in the middle, but
    /// higher at the sides, where the chain passes about 15.5, 25.5 and 48.5, 25.5. With no things
    /// given, the result is the bare chain.
    /// </summary>
    private static Drawing Necklace(Ramp chain, params Piece[] things) => new([Rod(chain, "M8 2 C8 22 20 34 32 34 C44 34 56 22 56 2", 4.2f), .. things]);
}
