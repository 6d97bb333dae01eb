/*
 * Maps the name of a garment or piece of armour to a Drawing, built once when the static field is
 * initialised. Most entries list their pieces directly from back to front, with Shade, Seam, Line
 * and Mark pieces following the solid piece they lie on. The belts go through Belt, which lays
 * down a hide strap for the back, darkens it, draws the front strap over it in the given material,
 * and then adds the caller's things in the order given. The bracers start from the fist of
 * BeastIcons, so that table must be readable before this one is complete and must not depend on it
 * in turn.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What heroes wear, beside the plain steel of <see cref="GearIcons"/>. Recoloured through the materials.</summary>
static class ClothesIcons
{
    /// <summary>
    /// Pair draws the left half and joins it with its mirror, x becoming 64 - x, as one piece, so
    /// the cuirass shoulders need one path. The wings and horns are mirrored by hand (14 against
    /// 50), so a change to one side must be copied to the other. The cloth glove and the gauntlet
    /// likewise repeat the same hand outline. The fist's square lands on x 10 to 54, y -14 to 30,
    /// and the cuff from y 21 is drawn later to hide its lower edge. In Belt, the shade precedes
    /// the front strap, which therefore stays bright; that strap spans x -1 to 65, ends included.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["hood"] = new(
            Of(Green, "M33 2 C54 4 60 22 57 40 C56 50 60 56 63 62 H1 C4 56 8 50 7 40 C4 22 14 8 33 2 Z"),
            Shade("M33 2 C54 4 60 22 57 40 C56 50 60 56 63 62 H46 C52 40 50 14 33 2 Z"),
            Of(Dark, "M32 17 C46 18 48 32 46 42 C44 50 38 54 32 56 C26 54 20 50 18 42 C16 32 18 18 32 17 Z"),
            Pair(Paper, "M32 12 C14 13 11 30 13 42 C15 52 24 58 32 62 V56 C26 54 20 50 18 42 C16 32 18 18 32 17 Z"), Disc(Gold, 32, 59, 5)),
        ["fur cap"] = new(
            Of(Fur, "M8 26 L2 54 C8 60 16 58 19 52 L20 30 Z"), Of(Fur, "M56 26 L62 54 C56 60 48 58 45 52 L44 30 Z"),
            Of(Hide, "M10 28 C10 4 54 4 54 28 Z"), Seam("M32 10 V28", 2.4f), Shade("M32 8 C54 8 54 20 54 28 H38 Z"),
            Of(Fur, "M5 22 L12 25 L19 21 L26 25 L32 21 L38 25 L45 21 L52 25 L59 22 L58 42 L50 38 L43 43 L37 38 L32 43 L27 38 L21 43 L14 38 L6 42 Z")),
        ["bell cap"] = new(
            Of(Cloth, "M32 12 C48 12 48 30 50 40 C52 48 56 50 60 54 H4 C8 50 12 48 14 40 C16 30 16 12 32 12 Z"),
            Shade("M36 12 C48 14 48 30 50 40 C52 48 56 50 60 54 H42 C44 36 42 20 36 12 Z"),
            Line(Gold, "M32 14 V52", 5), Of(Gold, "M2 49 H62 V58 H2 Z"), Disc(Gold, 32, 8, 6)),
        ["wizard hat"] = new(
            Of(Blue, "M2 50 C14 42 50 42 62 50 C54 62 10 62 2 50 Z"),
            Of(Blue, "M11 48 C18 30 22 14 36 4 C44 -2 54 2 58 12 C50 10 46 14 48 22 C50 32 52 40 54 48 C44 54 20 54 11 48 Z"),
            Shade("M38 14 C42 26 42 40 40 53 L54 48 C50 34 46 18 54 11 L46 4 Z"),
            Of(Gold, "M13 41 C24 47 42 47 52 41 L54 49 C42 55 22 55 11 49 Z"), Star(Glow, 33, 26, 8)),
        ["pupil hat"] = new(
            Of(Blue, "M8 52 C18 45 46 45 56 52 C48 60 16 60 8 52 Z"),
            Of(Blue, "M13 50 C16 32 18 16 30 9 C42 2 56 8 59 24 C53 18 46 18 46 26 C48 34 50 42 51 50 C44 55 20 55 13 50 Z"),
            Shade("M34 8 C46 4 56 10 59 24 C53 18 46 18 46 26 C48 34 50 42 51 50 L40 53 C42 40 42 22 34 8 Z"),
            Of(Gold, "M13 43 C24 48 41 48 50 43 L51 50 C42 55 22 55 12 50 Z"), Disc(Gold, 59, 26, 5)),
        ["winged helmet"] = new(
            Of(Gold, "M14 34 C4 30 0 16 2 0 C8 6 14 8 20 10 L22 30 Z"), Seam("M4 12 L17 20 M7 22 L17 27", 2), Of(Gold, "M50 34 C60 30 64 16 62 0 C56 6 50 8 44 10 L42 30 Z"),
            Seam("M60 12 L47 20 M57 22 L47 27", 2),
            Of(Metal, "M10 34 C10 14 20 5 32 5 C44 5 54 14 54 34 L51 54 L39 62 H25 L13 54 Z"), Shade("M32 4 H56 V62 H32 Z"),
            Of(Dark, "M15 31 H49 L47 40 H37 V56 H27 V40 H17 Z"), Of(Gold, "M28 3 H36 V30 H28 Z"), Of(Gold, "M9 25 H55 V32 H9 Z")),
        ["horned helmet"] = new(
            Of(Bone, "M15 28 C2 28 -6 16 -4 -2 C2 10 10 14 20 14 Z"), Of(Bone, "M49 28 C62 28 70 16 68 -2 C62 10 54 14 44 14 Z"),
            Shade("M49 28 C62 28 70 16 68 -2 C66 14 56 22 46 24 Z"),
            Of(Metal, "M11 36 C11 16 21 7 32 7 C43 7 53 16 53 36 L50 54 L41 62 L36 48 H28 L23 62 L14 54 Z"), Shade("M32 4 H56 V62 H32 Z"),
            Pair(Dark, "M16 35 L28 39 V45 L18 43 Z"), Of(Gold, "M28 5 H36 V46 L32 52 L28 46 Z"), Of(Gold, "M10 25 H54 V32 H10 Z")),
        ["jerkin"] = new(
            Of(Paper, "M17 9 L4 20 L10 36 L18 32 Z M47 9 L60 20 L54 36 L46 32 Z"),
            Of(Green, "M20 4 C24 12 40 12 44 4 L52 10 L48 30 L51 60 H13 L16 30 L12 10 Z"), Shade("M32 9 L44 4 L52 10 L48 30 L51 60 H32 Z"),
            Line(Rope, "M28 16 L36 21 M36 16 L28 21 M28 25 L36 30 M36 25 L28 30", 2.4f), Of(Hide, "M13 39 H51 V47 H13 Z"), Of(Gold, "M27 37 H37 V49 H27 Z")),
        ["fur coat"] = new(
            Of(Hide, "M14 12 L2 30 L10 44 L18 36 Z M50 12 L62 30 L54 44 L46 36 Z"),
            Of(Hide, "M18 8 H46 L52 60 H12 Z"), Shade("M32 8 H46 L52 60 H32 Z"),
            Of(Fur, "M9 53 L16 50 L22 54 L28 50 L32 54 L36 50 L42 54 L48 50 L55 53 V63 H9 Z"), Line(Fur, "M32 20 V56", 6),
            Of(Fur, "M10 18 L12 7 L22 2 L32 8 L42 2 L52 7 L54 18 L46 17 L42 24 L34 20 L32 27 L30 20 L22 24 L18 17 Z"), Of(Wood, "M14 36 H50 V43 H14 Z"),
            Disc(Gold, 32, 39.5f, 5)),
        ["robe"] = new(
            Of(Cloth, "M22 5 H42 L62 34 L52 42 L45 32 L52 62 H12 L19 32 L12 42 L2 34 Z"), Shade("M34 5 H42 L62 34 L52 42 L45 32 L52 62 H36 Z"),
            Seam("M24 46 L21 62 M40 46 L43 62", 2.2f), Line(Gold, "M26 5 L32 16 L38 5 M32 16 V62", 4.4f), Of(Blue, "M18 33 H46 V41 H18 Z"), Of(Gold, "M28 31 H36 V43 H28 Z")),
        ["mantle"] = new(
            Of(Blue, "M20 14 H44 L56 62 H8 Z"), Seam("M22 34 L18 62 M42 34 L46 62", 2.2f), Line(Gold, "M8 58 H56", 5), Shade("M36 14 H44 L56 62 H38 Z"),
            Of(Blue, "M24 8 H40 C54 14 60 26 60 38 L46 34 L32 40 L18 34 L4 38 C4 26 10 14 24 8 Z"), Star(Glow, 17, 25, 4.5f), Star(Glow, 47, 25, 4.5f),
            Of(Gold, "M19 4 C26 11 38 11 45 4 L47 14 C38 21 26 21 17 14 Z"), Disc(Teal, 32, 19, 6)),
        ["cuirass"] = new(
            Of(Metal, "M18 30 L14 58 C24 64 40 64 50 58 L46 30 Z"), Seam("M25 44 L23 62 M39 44 L41 62", 2.2f), Line(Gold, "M14 57 C24 63 40 63 50 57", 4.5f),
            Of(Metal, "M19 9 C25 17 39 17 45 9 L52 14 L49 36 C42 42 22 42 15 36 L12 14 Z"), Shade("M32 14 L45 9 L52 14 L49 36 L32 41 Z"),
            Of(Gold, "M32 17 L36 25 L45 24 L38 31 L32 38 L26 31 L19 24 L28 25 Z"),
            Pair(Metal, "M17 6 C6 6 0 14 1 27 C7 24 13 24 18 26 Z"), Pair(Gold, "M1 27 C7 23 13 23 18 25 V31 C13 29 7 29 2 32 Z")),
        ["mitten"] = new(
            Of(Hide, "M40 38 L49 24 C54 18 62 24 59 31 L48 50 Z"), Of(Hide, "M9 20 C9 0 43 0 43 20 V46 H9 Z"), Shade("M28 5 C43 6 43 14 43 20 V46 H32 Z"),
            Of(Fur, "M4 44 L11 41 L18 45 L25 41 L32 45 L39 41 L47 44 L49 60 L41 57 L34 62 L27 57 L20 62 L12 57 L3 60 Z")),
        ["cloth glove"] = new(
            Of(Cloth, "M43 34 L50 23 C54 17 62 21 59 28 L50 44 L40 48 Z"),
            Of(Cloth, "M13 14 C13 8 21 8 21 14 V9 C21 3 29 3 29 9 V8 C29 2 37 2 37 8 V12 C37 7 45 7 45 12 V46 H13 Z"), Seam("M21 13 V27 M29 10 V27 M37 11 V27", 2),
            Of(Blue, "M15 43 H43 L52 61 H6 Z"), Shade("M32 43 H43 L52 61 H34 Z"), Star(Glow, 29, 52, 6.5f, 0.42f, 4)),
        ["gauntlet"] = new(
            Of(Metal, "M43 34 L50 23 C54 17 62 21 59 28 L50 44 L40 48 Z"), Seam("M46 30 L54 35", 2),
            Of(Metal, "M13 14 C13 8 21 8 21 14 V9 C21 3 29 3 29 9 V8 C29 2 37 2 37 8 V12 C37 7 45 7 45 12 V46 H13 Z"), Seam("M21 13 V29 M29 10 V29 M37 11 V29 M13 20 H45", 2),
            Shade("M32 2 H46 V46 H32 Z"),
            Of(Gold, "M12 29 H46 V36 H12 Z"), Of(Metal, "M14 43 H44 L54 62 H4 Z"), Shade("M32 43 H44 L54 62 H34 Z"), Line(Gold, "M4 60 H54", 4.5f)),
        ["bracers"] = new([
            .. BeastIcons.All["fist"].Placed(32, 8, 44),
            Of(Hide, "M15 24 H49 L57 58 H7 Z"), Shade("M37 24 H49 L57 58 H40 Z"), Line(Rope, "M24 36 L40 44 M40 36 L24 44 M23 46 L41 52 M41 46 L23 52", 3.2f),
            Of(Metal, "M13 21 H51 L53 32 H11 Z"), Disc(Gold, 32, 26.5f, 3.6f), Of(Metal, "M5 53 H59 L61 64 H3 Z"), Disc(Gold, 32, 58.5f, 3.6f)]),
        ["kneepads"] = new(
            Rod(Hide, "M-4 16 C12 22 52 22 68 16", 7), Rod(Hide, "M2 54 C16 50 48 50 62 54", 7),
            Of(Metal, "M16 38 H48 L44 64 C38 69 26 69 20 64 Z"), Shade("M34 38 H48 L44 64 C42 66 38 67 34 67 Z"), Seam("M32 44 V62", 2.4f),
            Of(Metal, "M32 -4 C52 -4 60 10 56 24 C54 36 46 43 32 43 C18 43 10 36 8 24 C4 10 12 -4 32 -4 Z"),
            Shade("M38 -3 C52 -2 60 10 56 24 C54 36 46 43 34 43 C48 32 48 8 38 -3 Z"), Light("M14 16 C14 8 21 3 29 2 C22 6 19 12 19 20 Z"),
            Of(Gold, "M13 33 C22 41 42 41 51 33 L54 39 C42 49 22 49 10 39 Z"), Disc(Gold, 32, 19, 6.5f)),
        ["shoes"] = new(
            Of(Cloth, "M6 22 C14 18 22 18 28 22 C32 34 52 32 60 44 V52 H6 C2 42 2 32 6 22 Z"), Shade("M28 50 C30 40 48 40 60 46 V54 H28 Z"),
            Of(Blue, "M5 21 C14 16 22 16 29 21 L31 29 C22 25 12 25 4 30 Z"), Of(Hide, "M4 49 H61 V56 H4 Z"), Of(Gold, "M35 30 L45 33 L43 41 L33 38 Z")),
        ["slippers"] = new(
            Of(Blue, "M4 24 C12 18 24 18 30 24 C34 36 48 34 54 26 C56 20 50 14 46 18 C44 8 60 8 62 20 C66 36 56 52 42 54 H6 C2 44 1 34 4 24 Z"),
            Shade("M6 54 H42 C56 52 66 36 62 20 C58 34 46 46 8 44 Z"),
            Of(Cloth, "M3 23 C12 16 24 16 31 23 L33 31 C22 26 12 27 2 32 Z"), Disc(Gold, 47, 18, 5), Star(Glow, 24, 42, 6)),
        ["fur boots"] = new(
            Of(Hide, "M15 14 H39 V34 C42 40 58 40 59 52 V56 H13 C13 44 16 38 15 14 Z"), Shade("M30 14 H39 V34 C42 40 58 40 59 52 V56 H36 Z"), Of(Wood, "M11 53 H60 V60 H11 Z"),
            Rod(Rope, "M14 32 L41 38 M14 40 L41 33", 3),
            Of(Fur, "M9 6 L16 9 L22 4 L28 9 L34 4 L40 9 L46 6 L45 22 L38 18 L32 24 L26 18 L20 24 L14 18 L9 22 Z")),
        ["steel boots"] = new(
            Of(Metal, "M17 6 H40 V32 C44 38 60 40 60 54 H14 C14 44 18 38 17 6 Z"), Seam("M40 34 L34 44 M47 38 L43 54 M17 22 H40", 2.2f),
            Shade("M30 6 H40 V32 C44 38 60 40 60 54 H38 Z"),
            Of(Gold, "M46 40 C56 42 61 46 61 54 H44 C42 48 43 44 46 40 Z"), Of(Metal, "M15 16 C24 10 36 10 42 16 L38 33 H19 Z"), Disc(Gold, 28.5f, 23, 4),
            Of(Gold, "M13 1 H44 V11 H13 Z"), Of(Dark, "M12 52 H61 V60 H12 Z")),
        ["belt"] = Belt(Hide, Of(Gold, "M20 34 H44 V56 H20 Z"), Of(Dark, "M26 40 H38 V50 H26 Z"), Rod(Gold, "M32 38 V52", 3.4f)),
        ["rope belt"] = Belt(Rope, Rod(Rope, "M30 46 C26 54 26 58 24 64 M35 46 C39 54 40 56 42 62", 5), Disc(Rope, 32, 45, 8), Seam("M27 42 C32 47 35 48 39 47 M26 47 C30 50 32 51 35 51", 2)),
        ["pocket belt"] = Belt(Hide, Of(Wood, "M6 36 L20 42 L18 60 L4 52 Z"), Of(Wood, "M58 36 L44 42 L46 60 L60 52 Z"), Of(Wood, "M21 42 H43 V62 H21 Z"), Of(Hide, "M20 40 H44 L42 51 H22 Z"), Disc(Gold, 32, 50, 3.5f)),
        ["champion belt"] = Belt(Red, Of(Gold, "M32 26 L52 34 V54 L32 64 L12 54 V34 Z"), Shade("M32 26 L52 34 V54 L32 64 Z"), Star(Red, 32, 45, 10), Disc(Gold, 6, 36, 5), Disc(Gold, 58, 36, 5)),
        ["socks"] = new(
            Of(Blue, "M30 2 H50 V30 C52 36 62 40 62 48 C62 57 52 58 46 56 L32 48 C28 44 30 38 30 30 Z"), Mark(Paper, "M28 8 H52 V14 H28 Z"),
            Shade("M44 2 H52 V30 C52 36 62 40 62 48 C56 44 44 40 44 30 Z"),
            Of(Red, "M6 6 H27 V36 C29 42 40 46 40 54 C40 63 30 64 24 62 L9 54 C5 50 6 44 6 36 Z"), Mark(Paper, "M4 12 H30 V18 H4 Z M4 23 H30 V29 H4 Z"),
            Of(Paper, "M4 2 H29 V10 H4 Z")),
        ["shirt"] = new(
            Of(Cloth, "M20 6 L44 6 L62 20 L53 35 L47 31 V60 H17 V31 L11 35 L2 20 Z"), Shade("M34 6 H44 L62 20 L53 35 L47 31 V60 H34 Z"),
            Of(Flesh, "M24 6 H40 L32 36 Z"), Seam("M32 36 V60", 2.2f), Disc(Gold, 32, 44, 2.6f), Disc(Gold, 32, 52, 2.6f)),
        ["pauldron"] = new(
            Of(Metal, "M8 44 C10 52 18 60 28 62 L56 48 C58 40 56 36 54 32 Z"), Of(Metal, "M4 34 C6 42 12 50 20 54 L58 36 C60 28 58 22 54 18 Z"),
            Of(Metal, "M2 30 C2 12 20 0 40 4 C56 8 60 20 58 28 C44 30 24 38 12 46 C6 42 2 36 2 30 Z"), Light("M10 24 C14 14 24 8 34 9 C24 13 18 20 16 28 Z"),
            Disc(Gold, 36, 19, 6)),
    };

    /// <summary>A belt lies as a loop: its back, its front, and what is on it.</summary>
    private static Drawing Belt(Ramp material, params Piece[] things) => new(
    [
        Rod(Hide, "M6 30 C14 16 50 16 58 30", 9), Shade("M0 0 H64 V34 H0 Z"),
        Rod(material, "M5 32 C12 52 52 52 59 32", 12), .. things,
    ]);
}
