/*
 * Builds drawings of animals, hands, feet and faces from coloured pieces, and keeps them by name
 * in All. Each piece is a shape in a field of 64 units, which tips and ears may overstep. Pieces
 * are listed from back to front, so their order is part of the picture. Figures that serve more
 * than one entry, or take several steps, come from the methods below the table. Some entries also
 * spread the pieces of another drawing into their own list, after Placed has given them a new
 * position and size.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Animals, hands, feet and faces.</summary>
static class BeastIcons
{
    /// <summary>
    /// Filled once, when the class is first used. It reads "boots" from GearIcons and "weight" from
    /// FindIcons, so these must exist under those names: a missing one throws and leaves the class
    /// unusable. Those tables must not read this one while they are being filled, or they would
    /// meet it while it is still null. A name written twice raises no error, the later drawing
    /// simply replaces the earlier. Where Pair is used, only the outline on the left side is
    /// written down.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["wolf"] = Wolf(Stone),
        ["saddled wolf"] = new([.. Wolf(Stone).Pieces, Of(Red, "M6 52 C20 62 44 62 58 52 L60 62 C44 72 20 72 4 62 Z"), Disc(Gold, 32, 65, 6)]),
        ["paw"] = new(
            Of(Hide, "M32 28 C46 28 56 42 54 52 C52 62 40 58 32 58 C24 58 12 62 10 52 C8 42 18 28 32 28 Z"),
            Of(Pink, "M32 40 C39 40 43 46 42 50 C41 54 36 52 32 52 C28 52 23 54 22 50 C21 46 25 40 32 40 Z"),
            Oval(Hide, 7, 28, 7, 9), Oval(Hide, 22, 14, 7.5f, 10), Oval(Hide, 42, 14, 7.5f, 10), Oval(Hide, 57, 28, 7, 9),
            Rod(Bone, "M20 3 L19 -3 M44 3 L45 -3 M3 19 L0 14 M61 19 L64 14", 4)),
        ["cat"] = new(
            Of(Black, "M8 40 L6 4 L22 16 C28 13 36 13 42 16 L58 4 L56 40 C54 56 44 62 32 62 C20 62 10 56 8 40 Z"),
            Shade("M38 14 L42 16 L58 4 L56 40 C54 56 44 62 34 62 C50 52 48 26 38 14 Z"),
            Pair(Pink, "M11 12 L18 18 L12 24 Z"), Pair(Glow, "M14 34 C18 28 26 30 28 38 C22 42 16 40 14 34 Z"), Pair(Dark, "M21 32 L23.5 35 L21 39 L19 35 Z"),
            Of(Pink, "M28 44 H36 L32 49 Z"), Rod(Cloth, "M2 44 L16 46 M62 44 L48 46", 1.8f)),
        ["owl"] = new(
            Of(Wood, "M8 30 C4 16 6 6 8 0 C16 6 24 8 32 8 C40 8 48 6 56 0 C58 6 60 16 56 30 C60 52 46 64 32 64 C18 64 4 52 8 30 Z"),
            Of(Paper, "M20 38 C26 34 38 34 44 38 C46 52 40 62 32 62 C24 62 18 52 20 38 Z"), Seam("M26 44 L28 48 M36 44 L38 48 M31 50 L33 54", 2),
            Disc(Paper, 20, 24, 12), Disc(Paper, 44, 24, 12), Disc(Gold, 21, 24, 7.5f), Disc(Gold, 43, 24, 7.5f), Disc(Dark, 22, 24, 4), Disc(Dark, 42, 24, 4),
            Of(Fire, "M27 28 H37 L32 40 Z")),
        ["raven"] = new(
            Of(Black, "M2 22 C10 4 28 2 36 14 C48 18 60 32 62 52 L50 46 L50 58 L38 50 C20 54 8 44 10 28 Z"),
            Shade("M36 14 C48 18 60 32 62 52 L50 46 L50 58 L38 50 C46 40 44 24 36 14 Z"), Seam("M28 30 C36 32 44 38 48 46 M24 38 C30 40 36 44 38 50", 2.2f),
            Of(Iron, "M-8 24 C-2 14 8 14 14 20 L10 29 Z"), Disc(Glow, 20, 17, 3.6f), Disc(Dark, 20, 17, 1.8f), Rod(Iron, "M24 50 L22 62 L16 64 M34 50 L34 62 L28 64", 3)),
        ["fish"] = new(
            Of(Blue, "M46 32 L64 14 L60 32 L64 50 Z"), Of(Blue, "M26 16 L34 4 L44 18 Z"), Of(Metal, "M0 34 C8 16 32 10 52 32 C32 56 8 52 0 34 Z"),
            Mark(Blue, "M0 30 C8 12 34 8 54 32 C34 22 14 26 0 32 Z"), Seam("M18 20 C23 28 23 38 18 48 M30 28 C33 32 33 36 30 40 M38 28 C41 32 41 36 38 40", 2.2f),
            Disc(Dark, 10, 30, 3)) { Turn = -14 },
        ["bear"] = new(
            Disc(Hide, 11, 14, 10), Disc(Hide, 53, 14, 10), Disc(Wood, 11, 14, 5), Disc(Wood, 53, 14, 5),
            Of(Hide, "M32 6 C54 6 62 22 60 36 C58 52 46 62 32 62 C18 62 6 52 4 36 C2 22 10 6 32 6 Z"), Shade("M38 7 C56 9 62 22 60 36 C58 52 46 62 34 62 C54 48 52 22 38 7 Z"),
            Oval(Fur, 32, 44, 15, 13), Of(Dark, "M24 36 H40 L32 45 Z"), Seam("M32 44 V50 M26 53 C29 55 35 55 38 53", 2.6f), Disc(Dark, 19, 28, 3.6f), Disc(Dark, 45, 28, 3.6f)),
        ["frog"] = new(
            Disc(Green, 16, 14, 12), Disc(Green, 48, 14, 12), Of(Green, "M32 14 C54 14 64 30 62 42 C58 58 46 60 32 60 C18 60 6 58 2 42 C0 30 10 14 32 14 Z"),
            Disc(Glow, 16, 13, 7.5f), Disc(Glow, 48, 13, 7.5f), Disc(Dark, 17, 13, 3.8f), Disc(Dark, 47, 13, 3.8f),
            Rod(Dark, "M12 40 C22 48 42 48 52 40", 3), Disc(Pink, 10, 46, 3.5f), Disc(Pink, 54, 46, 3.5f)),
        ["bat"] = new(
            Pair(Plum, "M33 20 L26 8 L24 20 C18 10 6 8 -6 14 C2 22 4 30 4 42 C10 34 16 34 20 42 C24 36 30 38 33 54 Z"),
            Shade("M32 16 L38 8 L40 20 C46 10 58 8 70 14 C62 22 60 30 60 42 C54 34 48 34 44 42 C40 36 34 38 32 54 Z"), Disc(Glow, 28, 24, 2.4f), Disc(Glow, 36, 24, 2.4f)),

        ["stone face"] = new(
            Of(Stone, "M10 20 L18 4 L36 -2 L52 6 L60 24 L56 48 L44 62 H20 L8 50 L4 34 Z"), Light("M10 20 L18 4 L36 -2 L28 14 Z"),
            Shade("M52 6 L60 24 L56 48 L44 62 H36 L50 36 Z"), Seam("M28 14 L22 6 M50 36 L58 30 M20 60 L24 52", 2.2f),
            Of(Green, "M8 50 L14 46 L22 54 L32 48 L42 54 L50 46 L56 48 L48 62 L38 72 L32 66 L26 73 L17 62 Z"), Pair(Dark, "M14 26 L28 30 V38 L16 36 Z"),
            Disc(Teal, 22, 33, 3.4f), Disc(Teal, 42, 33, 3.4f), Of(Stone, "M28 32 H36 L40 46 H24 Z")),
        ["scarecrow"] = new(
            Of(Glow, "M8 50 L-6 44 L4 56 L-4 62 L10 62 L8 72 L20 62 L32 74 L44 62 L56 72 L54 62 L68 62 L60 56 L70 44 L56 50 Z"),
            Of(Rope, "M10 26 H54 C58 50 46 62 32 62 C18 62 6 50 10 26 Z"), Shade("M40 26 H54 C58 50 46 62 34 62 C46 50 46 38 40 26 Z"),
            Disc(Dark, 22, 36, 4.5f), Rod(Dark, "M38 32 L46 40 M46 32 L38 40", 3), Rod(Dark, "M18 50 C26 56 38 56 46 50 M24 49 V55 M32 51 V57 M40 49 V55", 2.6f),
            Of(Copper, "M32 36 L37 45 H27 Z"),
            Of(Hide, "M-4 26 C10 18 54 18 68 26 C56 34 8 34 -4 26 Z"), Of(Hide, "M14 24 L34 -14 L42 -8 L50 24 C40 28 24 28 14 24 Z"),
            Line(Red, "M14 21 C24 26 40 26 50 21", 5)),
        ["mask"] = new(
            Rod(Red, "M58 28 L74 22 M58 32 L72 40", 5),
            Of(Black, "M2 18 C12 8 24 14 32 18 C40 14 52 8 62 18 C64 36 54 46 46 46 C38 46 36 38 32 38 C28 38 26 46 18 46 C10 46 0 36 2 18 Z"),
            Pair(Cloth, "M12 24 C18 20 26 24 28 31 C22 35 14 33 12 24 Z"), Line(Gold, "M4 20 C12 11 24 16 32 20 C40 16 52 11 60 20", 2.6f)),
        ["ram"] = new(
            Of(Fur, "M18 14 C24 4 40 4 46 14 L44 40 L38 62 H26 L20 40 Z"), Shade("M36 7 C42 8 46 14 46 14 L44 40 L38 62 H33 Z"), Pair(Dark, "M21 27 L28 30 L26 35 L22 33 Z"),
            Of(Pink, "M27 51 H37 L34 58 H30 Z"),
            Rod(Bone, "M24 12 C4 2 -10 20 -2 36 C6 48 20 42 16 32 C14 27 8 28 8 32", 9), Rod(Bone, "M40 12 C60 2 74 20 66 36 C58 48 44 42 48 32 C50 27 56 28 56 32", 9),
            Of(Cloth, "M20 12 C20 2 28 6 30 2 C34 -2 38 4 40 4 C46 4 46 12 42 14 C38 20 34 14 32 18 C28 20 20 18 20 12 Z")),
        ["elephant"] = new(
            Of(Stone, "M16 8 C-8 -6 -14 30 2 44 C10 50 16 44 18 36 Z"), Mark(Pink, "M12 12 C-4 4 -8 28 4 38 C10 40 12 36 14 30 Z"),
            Of(Stone, "M48 8 C72 -6 78 30 62 44 C54 50 48 44 46 36 Z"), Mark(Pink, "M52 12 C68 4 72 28 60 38 C54 40 52 36 50 30 Z"),
            Of(Stone, "M32 0 C48 0 54 12 52 26 C50 36 44 40 42 46 C42 58 44 62 50 60 L54 68 C40 76 30 66 30 52 C28 42 14 38 12 26 C10 12 16 0 32 0 Z"),
            Seam("M31 44 L42 44 M31 51 L42 51 M33 58 L43 57", 2.2f),
            Shade("M40 2 C50 6 54 14 52 26 C50 36 44 40 42 46 C42 58 44 62 50 60 L54 68 C44 72 38 66 38 56 C38 40 48 30 40 2 Z"),
            Disc(Dark, 22, 22, 3.2f), Disc(Dark, 42, 22, 3.2f), Of(Bone, "M18 36 C14 46 18 52 24 54 C22 48 24 44 26 41 Z")),
        ["snail"] = new(
            Rod(Rope, "M50 30 L46 14 M58 30 L62 14", 3.6f), Disc(Dark, 46, 13, 3.2f), Disc(Dark, 62, 13, 3.2f),
            Of(Rope, "M-6 58 C6 50 30 52 44 50 C42 38 46 28 54 28 C64 28 66 40 62 48 C58 58 46 62 34 62 H-2 Z"), Shade("M0 62 C30 60 56 56 64 42 C64 56 46 62 34 62 Z"),
            Disc(Red, 23, 32, 22), Line(Gold, "M23 32 C28 26 34 34 26 39 C16 43 10 30 18 22 C30 13 42 28 36 42 C30 52 10 52 4 38", 4.6f),
            Shade("M30 11 C50 16 50 50 24 54 C40 44 40 22 30 11 Z")),
        ["fist"] = Fist(Flesh),
        ["burning fist"] = new([Flame(), .. Fist(Flesh).Placed(32, 42, 46)]),
        ["palm"] = Palm(),
        ["pointing hand"] = new(
            Of(Blue, "M-8 22 H12 V54 H-8 Z"), Of(Paper, "M6 20 H16 V56 H6 Z"),
            Of(Flesh, "M14 22 L28 14 C36 10 40 16 38 20 L58 20 C66 20 66 30 58 30 L42 30 C46 34 46 38 42 40 C44 44 42 48 38 48 C38 54 34 56 30 56 L14 54 Z"),
            Seam("M26 30 H42 M28 40 H41 M28 48 H37", 2.4f)),
        ["handshake"] = new(
            Of(Blue, "M-6 14 L10 10 L14 38 L-2 42 Z"), Of(Red, "M70 14 L54 10 L50 38 L66 42 Z"),
            Of(Flesh, "M12 14 L30 12 L52 30 C56 36 50 42 45 38 C46 44 40 48 36 44 C36 50 28 52 25 46 C20 48 16 44 18 40 L12 36 Z"),
            Of(Copper, "M52 14 L36 10 L22 22 C20 28 26 32 32 28 L38 26 L50 36 Z"), Seam("M34 36 L43 42 M28 40 L35 46", 2.2f)),
        ["footprint"] = new([.. Foot(18, 38, -8, false), .. Foot(46, 20, 8, true)]),
        ["running boot"] = new([Rod(Cloth, "M-6 18 H10 M-12 32 H6 M-6 46 H2", 4.5f), .. GearIcons.All["boots"].Placed(38, 32, 54, 12)]),
        ["winged boot"] = new([
            Of(Cloth, "M18 30 C4 30 -8 20 -10 2 C0 8 8 8 14 14 C16 20 20 24 24 26 Z"), Seam("M-4 12 L12 20 M2 20 L14 25", 2), .. GearIcons.All["boots"].Placed(36, 34, 56)]),
        ["eye"] = new(
            Of(Cloth, "M-2 34 C10 12 54 12 66 34 C54 54 10 54 -2 34 Z"), Disc(Teal, 32, 33, 15), Disc(Dark, 32, 33, 7.5f), Disc(Cloth, 27, 27, 3.4f),
            Rod(Dark, "M-2 32 C10 10 54 10 66 32", 4.5f), Rod(Dark, "M12 12 L8 4 M32 7 V-2 M52 12 L56 4", 4)),
        ["ear"] = new(
            Of(Flesh, "M32 0 C52 0 58 18 52 32 C48 42 42 44 42 54 C42 66 22 68 20 56 C18 48 16 40 12 30 C6 12 16 0 32 0 Z"),
            Seam("M20 24 C18 8 44 6 44 22 C44 32 34 32 34 42", 4), Rod(Gold, "M62 14 C68 22 68 32 62 40 M-2 14 C-8 22 -8 32 -2 40", 4.5f)),
        ["lips"] = new(
            Of(Red, "M2 30 C12 18 22 10 32 18 C42 10 52 18 62 30 C52 46 44 54 32 54 C20 54 12 46 2 30 Z"), Seam("M4 30 C20 36 44 36 60 30", 3),
            Of(Flesh, "M26 -6 C26 -12 38 -12 38 -6 V62 H26 Z"), Mark(Pink, "M28 -10 H36 V0 H28 Z"), Seam("M26 20 H38 M26 38 H38", 2)),
        ["heavy head"] = new([
            Of(Flesh, "M30 20 C50 20 56 34 54 44 L61 53 L52 56 V67 H22 L20 59 C6 52 6 20 30 20 Z"),
            Shade("M38 21 C52 24 56 34 54 44 L61 53 L52 56 V67 H40 C48 50 46 32 38 21 Z"), Disc(Dark, 45, 44, 3.2f), Rod(Dark, "M39 37 L49 40", 3),
            Rod(Dark, "M44 58 H51", 2.6f), .. FindIcons.All["weight"].Placed(29, 10, 42)]),
        ["clear head"] = new(
            Rod(Glow, "M30 -16 V-8 M2 -4 L8 2 M58 -4 L52 2 M-8 22 H0 M60 22 H68", 5),
            Of(Flesh, "M30 4 C50 4 56 18 54 30 L62 42 L53 45 V54 C50 60 44 58 42 58 V66 H18 V54 C0 44 2 4 30 4 Z"),
            Mark(Glow, "M30 10 C46 10 48 30 36 34 C26 38 10 34 12 24 C14 14 20 10 30 10 Z"), Star(Cloth, 28, 23, 9, 0.35f, 4)),
        ["lungs"] = new(
            Rod(Cloth, "M32 -4 V18 L22 28 M32 18 L42 28", 6), Pair(Pink, "M26 18 C14 10 0 32 2 56 C4 64 18 60 28 52 Z"),
            Shade("M38 18 C50 10 64 32 62 56 C60 64 46 60 36 52 Z"), Seam("M18 30 L12 42 M46 30 L52 42", 2.4f)),
        ["strong arm"] = new(
            Of(Flesh, "M6 62 C-2 40 4 24 14 16 L18 2 C26 -6 38 0 36 10 C34 18 28 20 24 20 C24 26 26 30 28 32 C36 20 54 22 60 36 C66 52 54 66 36 66 Z"),
            Seam("M28 32 C26 38 26 42 28 46 M18 6 L28 12", 2.4f), Shade("M44 25 C56 28 60 36 60 36 C66 52 54 66 36 66 H20 C46 60 54 44 44 25 Z"),
            Rod(Red, "M8 44 C14 50 20 54 22 62", 5)),
        ["scarred face"] = new(
            Of(Green, "M32 2 C52 2 58 18 56 34 C54 52 44 62 32 62 C20 62 10 52 8 34 C6 18 12 2 32 2 Z"),
            Shade("M38 3 C54 6 58 18 56 34 C54 52 44 62 34 62 C50 46 50 20 38 3 Z"), Pair(Dark, "M14 26 L28 30 V35 L17 34 Z"), Rod(Dark, "M20 50 C28 46 36 46 44 50", 3),
            Pair(Bone, "M20 50 L22 41 L26 48 Z"), Rod(Red, "M40 14 L50 46 M38 26 L50 24 M42 38 L53 36", 2.8f)),
    };

    /// <summary>
    /// The head from the front; the ramp colours only the fur, while eyes, muzzle and nose keep
    /// their own colours. The shade repeats the right-hand points of the outline, from 62, -4 to
    /// 40, 64, so a change to that side has to be made in both paths. The halves of the muzzle end
    /// at 33, one unit past the middle, so that no gap opens between them. "saddled wolf" lays a
    /// red band and a gold disc over these pieces from about y = 52 down, so a new shape of the
    /// chin or neck shows there too.
    /// </summary>
    private static Drawing Wolf(Ramp fur) => new(
        Of(fur, "M10 30 L2 -4 L22 12 H42 L62 -4 L54 30 L62 44 L50 48 L40 64 H24 L14 48 L2 44 Z"), Shade("M36 12 H42 L62 -4 L54 30 L62 44 L50 48 L40 64 H34 Z"),
        Pair(Dark, "M8 6 L18 14 L13 22 Z"),
        Pair(Paper, "M14 40 L28 34 H33 V62 H26 L18 48 Z"), Pair(Glow, "M15 26 L28 32 L26 36 L18 34 Z"), Of(Dark, "M25 48 H39 L36 56 H28 Z"));

    /// <summary>
    /// The whole hand is one outline, and the seams alone part the fingers. They stand at x = 27,
    /// 36 and 45, just where the outline goes from one finger to the next, so a finger that is
    /// moved needs its seam moved as well. The shade comes last and therefore darkens the seam at
    /// 45 too; on the right it follows the outline from 54, 40 to 46, 62. The highest fingertip
    /// reaches above the field, to about y = -2.
    /// </summary>
    private static Drawing Palm() => new(
        Of(Flesh, "M12 28 L2 18 C-2 10 8 6 12 12 L18 20 V8 C18 0 27 0 27 8 V4 C27 -4 36 -4 36 4 V6 C36 0 45 0 45 8 V14 C46 8 54 10 54 16 V40 C54 54 46 62 34 62 C22 62 16 50 12 28 Z"),
        Seam("M27 6 V28 M36 4 V28 M45 10 V30", 2.2f),
        Shade("M40 4 C45 4 45 8 45 14 C54 10 54 16 54 40 C54 54 46 62 36 62 C48 50 46 30 40 4 Z"));

    /// <summary>
    /// Built from the wrist up: cuff, fingers, seams, shade, and last the thumb, which has to lie
    /// across all of them. The hand reaches to about y = 48 and the cuff starts at 46, so they
    /// overlap and no gap shows. The seams at x = 18, 33 and 48 begin where two knuckles meet in
    /// the outline. The ramp colours fingers and thumb but not the cuff. "fist" uses the drawing as
    /// it is, while "burning fist" takes it smaller and lower, so that the flames stand out above
    /// it.
    /// </summary>
    private static Drawing Fist(Ramp skin) => new(
        Of(Hide, "M14 46 H50 L52 66 H12 Z"), Shade("M34 46 H50 L52 66 H36 Z"),
        Of(skin, "M6 18 C4 8 16 4 18 10 C20 2 32 2 33 9 C35 2 47 2 48 10 C52 6 62 10 60 20 L56 42 C52 50 14 50 10 42 Z"),
        Seam("M18 10 V26 M33 9 V26 M48 10 V26", 2.4f), Shade("M40 4 C48 4 48 10 48 10 C52 6 62 10 60 20 L56 42 C52 50 40 50 34 49 C50 40 50 20 40 4 Z"),
        Of(skin, "M6 28 C16 22 34 24 40 30 C42 36 38 40 32 38 C26 38 22 40 20 44 C10 46 6 38 6 28 Z"));

    /// <summary>
    /// One piece and not a drawing, so that it can be put straight into a list of pieces. In
    /// "burning fist" it is the first one and so burns behind the hand. Its three tips are at 14,
    /// 6, at 32, -8 and at 46, -4, and its foot ends at 66, so it fills the field and a little
    /// more. Being internal, it can also be used by other classes of the program.
    /// </summary>
    internal static Piece Flame() => Of(Fire, "M32 -8 C36 4 44 4 46 -4 C56 8 62 24 60 40 C58 58 46 66 32 66 C18 66 6 58 4 40 C2 28 10 18 14 6 C18 14 24 12 32 -8 Z");

    /// <summary>
    /// One bare footprint, given back as pieces so that the table can spread two of them into a
    /// single drawing. "footprint" calls it for 18, 38 with a turn of -8 and for 46, 20 with a turn
    /// of 8: the prints stand 28 apart sideways and 18 in height, and lean in opposite directions,
    /// like two steps of a walk.
    /// </summary>
    private static Piece[] Foot(float x, float y, float turn, bool right)
    {
        // The sole comes first, then five toes from left to right. The largest is at x = 14 and
        // the smallest at 48, and their heights follow an arc with its top at y = 3, above the
        // ball of the foot.
        var foot = new Drawing(
            Of(Rope, "M30 16 C42 14 48 24 44 36 C42 44 44 52 40 60 C36 68 24 68 22 58 C20 48 18 44 16 34 C14 24 20 17 30 16 Z"),
            Oval(Rope, 14, 14, 5, 6.5f), Oval(Rope, 22, 6, 4.5f, 6), Oval(Rope, 31, 3, 4.5f, 6), Oval(Rope, 40, 5, 4.2f, 5.5f), Oval(Rope, 48, 11, 4, 5));
        // Both prints get the same size of 46, so a change here keeps them alike. Position, turn
        // and the flag are passed on as they came; the flag is what sets the second foot apart
        // from the first.
        return foot.Placed(x, y, 46, turn, right);
    }
}
