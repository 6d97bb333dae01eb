/*
 * Builds a table of named drawings from path strings and simple shapes on a grid of about 64 by
 * 64, once, when the class is first used. Two builders at the end give shapes that recur: a cloud
 * outline taken in different colours, and a pair of grains repeated down a stalk. A few entries
 * borrow from other groups, namely the flame of BeastIcons and the gravel of FindIcons, so those
 * classes must not read this table in their own initializers. Pieces are listed from back to
 * front, with the body first, then its light and shadow, then details on top.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Weather, sky, plants and stones; also the elements of magic.</summary>
static class NatureIcons
{
    /// <summary>
    /// "grapes" turns ten centre points into discs, in rows of 4, 3, 2 and 1. With a radius of 8.5
    /// each disc is 17 wide while neighbours in a row are at most about 14 apart, so they overlap,
    /// and lower rows cover upper ones. In "flower" the five seams start at the centre of the star,
    /// 32, 30, and the disc comes last to hide where they meet. The three long strokes of
    /// "snowflake" cross at 32, 32. "ball lightning" gives its inner disc three colours of its own,
    /// from light to dark, in place of a shared material.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["sun"] = new(Star(Gold, 32, 32, 32, 0.66f, 12), Disc(Glow, 32, 32, 17), Light("M20 30 C20 22 26 18 32 18 C26 21 24 26 23 32 Z")),
        ["moon"] = new(
            Of(Glow, "M40 2 C16 0 2 18 4 36 C6 54 24 66 42 60 C52 56 58 48 60 42 C50 48 36 46 28 36 C20 26 26 10 40 2 Z"),
            Shade("M8 46 C20 62 46 62 60 42 C58 48 52 56 42 60 C28 66 14 58 8 46 Z"), Disc(Gold, 16, 30, 3.5f), Disc(Gold, 24, 48, 4.5f), Star(Glow, 50, 20, 9, 0.36f, 4)),
        ["cloud"] = new(Cloud(Cloth)),
        ["storm"] = new([Cloud(Blue), Shade("M0 34 C20 40 44 40 64 34 V46 H0 Z"), Of(Glow, "M36 28 L16 52 H30 L24 72 L50 44 H36 L44 28 Z")]),
        ["red cloud"] = new([Cloud(Red), Shade("M0 32 C20 42 44 42 64 32 V48 H0 Z"), Pair(Dark, "M12 22 L28 30 L26 36 L16 32 Z")]),
        ["wind"] = new(
            Rod(Blue, "M2 24 H38 C52 24 52 6 40 6 C32 6 32 14 38 15", 6.5f), Rod(Cloth, "M-4 36 H52 C68 36 68 56 54 56 C46 56 46 47 52 46", 6.5f),
            Rod(Blue, "M8 48 H28 C40 48 40 64 30 64 C24 64 24 58 28 57", 6)),
        ["snowflake"] = new(
            Rod(Blue, "M32 0 V64 M4 16 L60 48 M4 48 L60 16", 6),
            Rod(Blue, "M24 6 L32 13 L40 6 M24 58 L32 51 L40 58 M4 26 L14 22 L13 11 M60 38 L50 42 L51 53 M4 38 L14 42 L13 53 M60 26 L50 22 L51 11", 5)),
        ["fire"] = new(BeastIcons.Flame(), Of(Glow, "M33 24 C36 34 46 38 46 48 C46 58 40 62 32 62 C24 62 18 58 18 48 C18 38 30 36 33 24 Z")),
        ["fireball"] = new(
            Of(Fire, "M62 0 C56 8 58 12 62 16 C56 16 54 20 54 26 C58 52 38 66 20 62 C2 56 -2 34 10 22 C22 10 44 16 62 0 Z"),
            Of(Glow, "M44 20 C46 38 36 54 20 54 C8 50 6 34 14 28 C24 20 34 26 44 20 Z"), Disc(Cloth, 21, 41, 8.5f), Disc(Fire, 58, 34, 3.4f), Disc(Fire, 36, 2, 3.4f)),
        ["ball lightning"] = new(
            Rod(Glow, "M32 -4 L28 8 M66 22 L54 26 M58 58 L50 48 M6 58 L14 48 M-2 22 L10 26", 5), Disc(Teal, 32, 32, 22), Disc(new("F2FFFB", "A5EEE2", "4FB5B2"), 32, 32, 14),
            Of(Cloth, "M38 14 L20 34 H31 L26 50 L46 28 H34 Z")),
        ["ice shard"] = new(
            Of(Blue, "M58 -2 L50 36 L28 58 L4 62 L10 38 L28 14 Z"), Light("M58 -2 L28 14 L10 38 L32 30 Z"), Shade("M58 -2 L50 36 L28 58 L32 30 Z"),
            Rod(Cloth, "M2 20 L12 10 M42 62 L56 50", 4.5f)),
        ["wave"] = new(
            Of(Blue, "M-2 62 C-4 22 22 0 44 6 C60 10 64 28 52 34 C54 24 46 18 38 22 C26 30 34 50 66 50 V62 Z"),
            Of(Cloth, "M-2 62 C-4 22 22 0 44 6 C60 10 64 28 52 34 C56 20 40 10 26 18 C12 26 6 44 8 62 Z"), Light("M30 58 C38 60 50 60 60 57 L60 60 H30 Z")),
        ["mountain"] = new(
            Of(Stone, "M-4 60 L20 14 L32 34 L42 20 L68 60 Z"), Shade("M20 14 L32 34 L24 60 H40 L42 20 L68 60 H30 Z"), Of(Cloth, "M20 10 L32 32 L26 30 L20 36 L14 28 L8 34 Z"),
            Of(Cloth, "M42 18 L52 34 L46 32 L42 37 L36 30 Z")),
        ["rocks"] = new([
            Rod(Cloth, "M-6 14 L6 26 M8 2 L18 12 M22 -8 L30 0", 4.5f), .. FindIcons.All["gravel"].Placed(36, 40, 60), Disc(Stone, 4, 44, 6), Disc(Stone, 58, 6, 7), Disc(Stone, 66, 24, 4)]),
        ["leaf"] = new(
            Of(Green, "M4 60 C-2 26 18 2 62 2 C64 44 40 64 12 54 Z"), Shade("M12 54 C30 40 46 24 62 2 C64 44 40 64 12 54 Z"),
            Seam("M8 58 L50 14 M22 44 V26 M34 31 V16 M26 40 H44 M38 27 H54", 2.6f)),
        ["oak leaf"] = new(
            Of(Copper, "M32 66 C30 56 26 54 18 56 C8 58 6 46 14 44 C2 42 4 28 14 30 C6 22 14 12 22 18 C20 6 26 -2 32 -4 C38 -2 44 6 42 18 C50 12 58 22 50 30 C60 28 62 42 50 44 C58 46 56 58 46 56 C38 54 34 56 32 66 Z"),
            Shade("M32 -4 C38 -2 44 6 42 18 C50 12 58 22 50 30 C60 28 62 42 50 44 C58 46 56 58 46 56 C38 54 34 56 32 66 Z"),
            Seam("M32 4 V62 M32 22 L22 18 M32 22 L42 18 M32 36 L18 34 M32 36 L46 34 M32 48 L20 48 M32 48 L44 48", 2.4f)),
        ["tree"] = new(
            Of(Wood, "M26 34 H38 C38 50 42 58 50 64 H14 C22 58 26 50 26 34 Z"), Disc(Green, 16, 28, 15), Disc(Green, 48, 28, 15), Disc(Green, 32, 15, 18),
            Shade("M34 0 C60 0 66 26 58 38 C50 46 38 42 36 30 Z"), Light("M18 12 C20 4 28 0 34 2 C26 4 22 10 22 18 Z"), Disc(Red, 22, 26, 3), Disc(Red, 44, 24, 3),
            Disc(Red, 32, 12, 3)),
        ["sprout"] = new(
            Of(Wood, "M10 42 H54 C52 52 56 58 62 64 H2 C8 58 12 52 10 42 Z"), Oval(Rope, 32, 42, 22, 7), Ring(Wood, 32, 42, 11, 1.8f),
            Rod(Green, "M32 42 C32 30 32 24 32 16", 4.5f), Of(Green, "M31 20 C18 22 8 14 8 0 C22 0 32 6 31 20 Z"), Of(Green, "M33 24 C46 26 56 18 56 4 C42 4 32 10 33 24 Z")),
        ["flower"] = new(Star(Red, 32, 30, 31, 0.66f, 5), Seam("M32 30 L32 6 M32 30 L54 23 M32 30 L46 50 M32 30 L18 50 M32 30 L10 23", 2), Disc(Glow, 32, 30, 9)),
        ["mushroom"] = new(
            Of(Paper, "M22 34 H42 C42 48 46 54 48 62 H16 C18 54 22 48 22 34 Z"), Shade("M34 34 H42 C42 48 46 54 48 62 H36 Z"),
            Of(Red, "M0 36 C2 -8 62 -8 64 36 C48 44 16 44 0 36 Z"), Disc(Cloth, 20, 16, 6), Disc(Cloth, 42, 12, 4.5f), Disc(Cloth, 50, 28, 5), Disc(Cloth, 30, 30, 4)),
        ["wheat"] = new([Rod(Gold, "M32 66 V10", 4), .. Grains(28), .. Grains(39), .. Grains(50), .. Grains(61), Of(Glow, "M32 16 C24 10 26 0 32 -6 C38 0 40 10 32 16 Z")]),
        ["reed"] = new(
            Rod(Green, "M22 66 V18 M42 66 V30", 4), Rod(Wood, "M22 2 V24 M42 14 V36", 9), Of(Green, "M30 66 C28 48 34 40 44 36 L62 34 C50 42 40 50 36 66 Z"),
            Of(Green, "M26 66 C24 52 14 44 2 44 C8 50 16 56 20 66 Z"), Of(Blue, "M-2 62 C12 56 20 66 32 60 C44 66 52 56 66 62 V70 H-2 Z")),
        ["grapes"] = new([
            Rod(Wood, "M34 10 C34 2 38 -2 44 -4", 4.5f), Of(Green, "M32 8 C20 10 12 2 12 -6 C24 -8 32 -2 32 8 Z"),
            .. new[] { (14, 18), (28, 16), (42, 18), (54, 22), (20, 31), (34, 30), (47, 33), (27, 44), (40, 45), (34, 57) }.Select(p => Disc(Plum, p.Item1, p.Item2, 8.5f))]),
        ["bubbles"] = new(
            Disc(Blue, 24, 38, 22), Glint("M10 36 C11 29 16 25 21 24", 3.5f), Disc(Blue, 50, 18, 12), Glint("M43 17 C44 13 46 11 49 11", 3), Disc(Blue, 54, 50, 7)),
        ["spark"] = new(Star(Glow, 32, 32, 33, 0.3f, 4), Star(Cloth, 32, 32, 15, 0.36f, 4), Star(Gold, 56, 8, 9, 0.35f, 4), Star(Gold, 8, 56, 8, 0.35f, 4)),
        ["needle"] = new(
            Of(Bronze, "M16 38 C16 22 48 22 48 38 L42 46 H22 Z"), Of(Teal, "M32 -8 L46 18 L32 70 L18 18 Z"), Light("M32 -8 L18 18 L31 20 Z M18 18 L31 20 L31 62 Z"),
            Shade("M46 18 L32 70 L33 20 Z"), Of(Gold, "M14 34 L32 40 L50 34 V42 L32 50 L14 42 Z")),
        ["planet"] = new(
            Disc(Purple, 32, 32, 20), Mark(Pink, "M10 26 C22 32 42 22 54 28 V34 C42 28 22 38 10 32 Z"), Shade("M38 13 C58 20 56 50 32 52 C46 42 46 24 38 13 Z"),
            Rod(Gold, "M14 40 C-8 54 4 58 26 48 C48 38 74 16 62 10 C58 8 52 10 48 14", 4.5f)),
    };

    /// <summary>
    /// Gives a left and a right grain that share their lower end on the stalk at x 32. The paths
    /// already hold the right x and have that end at y 0, so only y is shifted: Grains(28) runs
    /// from 28 up to tips at 8. The wheat calls it at 28, 39, 50 and 61; steps of 11 for grains 20
    /// tall make each pair overlap the one above by 9, and the lower pair lies on top because it is
    /// spread later.
    /// </summary>
    private static IEnumerable<Piece> Grains(float y) =>
        new[] { Of(Glow, "M32 0 C20 -2 14 -10 14 -20 C26 -18 32 -12 32 0 Z"), Of(Gold, "M32 0 C44 -2 50 -10 50 -20 C38 -18 32 -12 32 0 Z") }
            .Select(piece => piece.Moved(SKMatrix.CreateTranslation(0, y)));

    /// <summary>
    /// One closed outline whose flat base is the closing line from 52, 46 back to 14, 46. It is
    /// fixed in place and only the material varies, so "storm" and "red cloud" fit their shadows to
    /// these numbers: their shading ends at y 46 and 48. If the base moves, those must follow, as
    /// must the lightning, which starts inside the cloud at y 28.
    /// </summary>
    private static Piece Cloud(Ramp material) => Of(material, "M14 46 C-4 46 -6 26 8 22 C8 8 24 2 32 12 C40 2 58 8 56 22 C70 24 70 46 52 46 Z");
}
