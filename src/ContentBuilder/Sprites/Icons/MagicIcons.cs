/*
 * Builds a table of named drawings, many of them put together from drawings of other icon groups
 * with a few strokes added. The source tables are fetched into short-named fields first; an entry
 * then looks up a drawing by name, positions it with Placed and spreads the resulting pieces among
 * its own. The remaining entries are drawn from path strings on a grid of about 64 by 64. Pieces
 * go from back to front, so what is listed after a spread lies over the borrowed drawing and what
 * is listed before it lies behind. The table is filled once, on first use of the class.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What happens in a fight: spells, moves and lasting effects.</summary>
static class MagicIcons
{
    /// <summary>
    /// These have to stand above All, since static fields are set from top to bottom and All
    /// indexes them at once. A name that is missing from its table throws during that setup, which
    /// makes the whole class unusable and not just the one icon, so renaming a drawing such as
    /// "fist", "arrow" or "heart" in its own group means changing it here too. None of the five
    /// classes may read MagicIcons.All in its own initializers, or one side of the cycle would find
    /// a null table. Flame is called on BeastIcons by its full name because Beasts holds only the
    /// dictionary, not the class.
    /// </summary>
    private static readonly Dictionary<string, Drawing> Gear = GearIcons.All, Weapons = WeaponIcons.All, Signs = SignIcons.All, Towns = TownIcons.All, Beasts = BeastIcons.All;

    /// <summary>
    /// "healing heart" spreads the pieces of the heart as they are, without Placed, so its cross,
    /// centred on 32, 32 with arms from 18 to 46, depends on the heart's own coordinates. In
    /// "pierced plate" the five cracks, the hole and the arrow share the point 32, 32; in "target"
    /// the rings and the arrow tip share 30, 34. Move such a point everywhere or nowhere. "thick
    /// skin" and "magic shield" repeat one shield outline. In "crossed daggers" the 0 merely fills
    /// the fourth argument so that the fifth can be set. Paths may leave the grid: the drops in
    /// "sour note" reach y 79.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["sharp word"] = new(
            Of(Cloth, "M2 6 H54 V36 H30 L16 50 V36 H2 Z"), Of(Teal, "M64 8 L72 14 L38 44 L22 54 L30 38 Z"), Light("M64 8 L68 11 L34 41 L22 54 L30 38 Z"),
            Rod(Dark, "M12 16 H40 M12 25 H28", 3.6f)),
        ["stone coat"] = new(
            Of(Stone, "M18 8 L2 26 L8 44 L16 40 L12 64 H52 L48 40 L56 44 L62 26 L46 8 C40 15 24 15 18 8 Z"), Shade("M36 13 L46 8 L62 26 L56 44 L48 40 L52 64 H36 Z"),
            Seam("M18 30 L30 36 L46 28 M30 36 L26 52 L14 54 M26 52 L40 56 L50 50 M30 14 L32 26 L30 36", 2.8f), Of(Green, "M10 20 L18 8 L26 13 L20 22 Z")),
        ["sour note"] = new(
            Of(Green, "M22 8 L58 -2 V13 L30 21 Z"), Rod(Green, "M25 12 V50 M55 4 V42", 6), Oval(Green, 16, 51, 12, 9), Oval(Green, 46, 44, 12, 9),
            Of(Green, "M14 62 C18 69 20 72 19 75 C17 79 11 79 9 75 C8 72 10 69 14 62 Z"), Of(Green, "M46 56 C49 62 51 64 50 67 C48 70 44 70 42 67 C41 64 43 62 46 56 Z")),
        ["borrowed breath"] = new([.. Beasts["lungs"].Placed(26, 36, 50), Rod(Red, "M40 30 C56 30 64 20 58 8 C54 2 46 2 44 8", 5.5f), Of(Red, "M36 10 L46 -2 L54 12 Z")]),
        ["umbrella"] = new(
            Rod(Wood, "M32 10 V56 C32 66 46 66 46 56", 5), Of(Blue, "M0 36 C0 -8 64 -8 64 36 C60 30 52 30 48 36 C44 30 36 30 32 36 C28 30 20 30 16 36 C12 30 4 30 0 36 Z"),
            Mark(Cloth, "M32 0 C22 8 16 22 16 38 C22 28 28 30 32 38 C36 30 42 28 48 38 C48 22 42 8 32 0 Z"),
            Shade("M38 3 C60 8 64 24 64 36 C60 30 52 30 48 36 C48 22 44 10 38 3 Z"), Disc(Gold, 32, 1, 4)),
        ["bad mood"] = new(
            Of(Red, "M6 40 C2 28 10 22 8 10 C16 12 18 18 20 20 C22 10 30 6 30 -6 C40 2 40 12 44 18 C48 14 52 10 54 4 C62 14 58 28 60 38 C60 56 46 64 33 64 C20 64 8 56 6 40 Z"),
            Shade("M42 16 C48 14 52 10 54 4 C62 14 58 28 60 38 C60 56 46 64 33 64 C52 52 52 30 42 16 Z"), Pair(Dark, "M13 28 L29 37 L27 44 L16 40 Z"),
            Rod(Dark, "M22 55 C28 49 36 49 42 55", 4)),
        ["knock knock"] = new([
            Of(Wood, "M30 -4 H66 V68 H30 Z"), Seam("M42 -4 V68 M54 -4 V68", 2.4f), Of(Iron, "M30 4 H66 V11 H30 Z"), Of(Iron, "M30 53 H66 V60 H30 Z"),
            .. Beasts["fist"].Placed(20, 32, 46, 90), Rod(Glow, "M32 6 L26 -4 M46 2 L48 -10 M32 58 L26 68", 4.5f)]),
        ["elsewhere"] = new(
            Rod(Cloth, "M12 62 C12 54 12 50 13 46 M18 34 C20 30 24 28 28 27 M6 18 C6 12 9 7 13 5 M26 5 C30 7 33 12 33 17", 4.5f),
            Of(Teal, "M28 60 C28 42 36 36 46 36 C56 36 64 42 64 60 Z"), Disc(Bone, 46, 21, 12), Of(Gold, "M-4 42 H10 V34 L24 46 L10 58 V50 H-4 Z")),
        ["from the shoulder"] = new([Of(Glow, "M-2 56 C-6 20 20 -8 56 -4 C30 0 12 22 14 52 Z"), .. Beasts["fist"].Placed(40, 36, 50, 24)]),
        ["who is that"] = new([.. Beasts["pointing hand"].Placed(26, 48, 60), Rod(Glow, "M30 6 C30 -14 60 -12 57 6 C55 16 45 16 45 25", 8), Disc(Glow, 45, 37, 5)]),
        ["thick skin"] = new(
            Of(Stone, "M32 0 C42 6 52 7 60 6 C62 36 52 54 32 64 C12 54 2 36 4 6 C12 7 22 6 32 0 Z"),
            Seam("M32 0 V64 M4 22 C16 28 26 18 32 22 C38 28 50 18 60 22 M6 40 C16 46 26 36 32 40 C38 46 48 36 58 40", 2.8f),
            Shade("M32 0 C42 6 52 7 60 6 C62 36 52 54 32 64 Z"), Disc(Bone, 18, 13, 2.6f), Disc(Bone, 44, 32, 2.6f), Disc(Bone, 22, 50, 2.6f)),
        ["return"] = new([.. Towns["mail"].Placed(30, 40, 50), Rod(Red, "M8 16 C18 -4 48 -4 56 14", 6.5f), Of(Red, "M46 12 L66 8 L58 28 Z")]),
        ["target"] = new(
            Disc(Cloth, 30, 34, 29), Ring(Red, 30, 34, 29, 7), Ring(Red, 30, 34, 16, 6), Disc(Red, 30, 34, 4.5f), Rod(Wood, "M30 34 L54 10", 4),
            Of(Teal, "M50 14 L52 4 L62 -6 L60 4 L70 2 L60 12 Z")),
        ["red tape"] = new(
            Disc(Flesh, 32, 8, 14), Disc(Dark, 27, 7, 2.4f), Disc(Dark, 37, 7, 2.4f), Rod(Dark, "M28 15 C30 13 34 13 36 15", 2.2f), Of(Blue, "M14 24 C22 18 42 18 50 24 L48 68 H16 Z"),
            Rod(Red, "M10 30 C22 40 42 40 54 28 M10 43 C22 53 42 53 54 41 M12 56 C22 66 42 66 52 54", 7), Of(Paper, "M46 32 L66 28 L69 52 L49 56 Z"),
            Seam("M51 38 L62 36 M52 44 L60 42.5", 2.4f), Disc(Red, 61, 50, 5)),
        ["pierced plate"] = new([
            Of(Iron, "M4 12 L32 2 L60 12 V44 L32 62 L4 44 Z"), Of(Metal, "M10 16 L32 8 L54 16 V41 L32 55 L10 41 Z"), Shade("M32 8 L54 16 V41 L32 55 Z"),
            Seam("M32 32 L20 22 M32 32 L46 26 M32 32 L42 44 M32 32 L22 42 M32 32 L32 18", 2.6f), Disc(Dark, 32, 32, 5), .. Weapons["arrow"].Placed(32, 32, 82, 180)]),
        ["dizzy"] = new(
            Of(Flesh, "M3 44 C3 16 61 16 61 44 C61 64 48 72 32 72 C16 72 3 64 3 44 Z"), Shade("M38 23 C54 25 61 34 61 44 C61 64 48 72 34 72 C52 60 52 36 38 23 Z"),
            Rod(Dark, "M14 38 L25 48 M25 38 L14 48 M39 38 L50 48 M50 38 L39 48", 4), Rod(Dark, "M22 60 C28 54 36 66 43 58", 3.6f),
            Star(Glow, 6, 14, 11), Star(Glow, 32, 4, 13), Star(Glow, 58, 14, 11)),
        ["crossed daggers"] = new([.. Weapons["dagger"].Placed(34, 32, 62, 0, true), .. Weapons["dagger"].Placed(30, 32, 62)]),
        ["crossed axes"] = new([.. Gear["axe"].Placed(20, 32, 62, 0, true), .. Gear["axe"].Placed(44, 32, 62)]),
        ["two arrows"] = new([.. Weapons["arrow"].Placed(24, 24, 52), .. Weapons["arrow"].Placed(42, 42, 52)]),
        ["flaming heart"] = new([BeastIcons.Flame(), .. Signs["heart"].Placed(32, 40, 40)]),
        ["thorny shield"] = new([.. Gear["shield"].Placed(30, 34, 56), Rod(Glow, "M38 32 L52 16", 5.5f), Of(Glow, "M44 6 L64 2 L60 22 Z")]),
        ["magic shield"] = new(
            Of(Bronze, "M32 0 C42 6 52 7 60 6 C62 36 52 54 32 64 C12 54 2 36 4 6 C12 7 22 6 32 0 Z"),
            Of(Purple, "M32 7 C40 12 48 13 54 12.5 C55 36 46 49 32 57 C18 49 9 36 10 12.5 C16 13 24 12 32 7 Z"), Shade("M32 4 H60 V60 H32 Z"),
            Star(Glow, 32, 30, 17, 0.36f, 4)),
        ["healing heart"] = new([.. Signs["heart"].Pieces, Of(Cloth, "M27 18 H37 V27 H46 V37 H37 V46 H27 V37 H18 V27 H27 Z")]),
        ["blade and heart"] = new([.. Gear["sword"].Placed(32, 32, 70), .. Signs["heart"].Placed(32, 32, 36)]),
        ["raised shield"] = new([.. Gear["shield"].Placed(24, 38, 48), Of(Green, "M52 -2 L68 18 H58 V40 H46 V18 H36 Z")]),
        ["slash"] = new(Of(Cloth, "M2 58 C6 22 34 0 64 4 C40 14 22 32 14 62 Z"), Of(Red, "M14 64 C22 38 42 20 66 16 C50 28 38 42 30 66 Z")),
        ["claws"] = new(
            Of(Red, "M10 -2 C18 16 20 38 8 62 C6 44 4 22 10 -2 Z"), Of(Red, "M32 -6 C42 16 42 42 28 68 C26 46 24 20 32 -6 Z"),
            Of(Red, "M54 -2 C62 18 62 38 50 62 C46 44 46 20 54 -2 Z")),
        ["full stop"] = new([Oval(Dark, 32, 64, 22, 10), Glint("M18 61 C21 58 26 57 31 57", 2.8f), .. Gear["sword"].Placed(32, 20, 84, 135)]),

        ["swap"] = new([
            Rod(Gold, "M6 40 C2 12 30 -4 50 10", 6.5f), Of(Gold, "M42 16 L60 18 L56 -2 Z"), Rod(Gold, "M58 24 C62 52 34 68 14 54", 6.5f), Of(Gold, "M22 48 L4 46 L8 66 Z"),
            .. Gear["helmet"].Placed(32, 32, 40)]),
        ["teleport"] = new(Ring(Teal, 32, 32, 32, 7), Disc(Blue, 32, 32, 22), Rod(Cloth, "M32 32 C38 28 42 36 34 40 C24 44 16 32 24 24 C34 14 50 24 48 38", 4.5f)),
        ["aura"] = new(Disc(Blue, 32, 32, 31), Ring(Glow, 32, 32, 31, 4), Ring(Glow, 32, 32, 20, 3.5f), Star(Glow, 32, 32, 13, 0.36f, 4)),
    };
}
