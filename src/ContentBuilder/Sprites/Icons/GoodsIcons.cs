/*
 * Holds the drawings for coins, scrolls, flasks and other goods in one table that is built once
 * and read by name. Potion and elixir share the Flask method; the other entries list their own
 * pieces, back to front, for IconPainter. FindIcons also reads the "key" entry to draw its pocket,
 * so a change to that name or shape is felt there too.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>What lies in bags, purses and chests.</summary>
static class GoodsIcons
{
    /// <summary>
    /// Coin rims are Shades made of two outlines that run in opposite directions, so just the band
    /// between them darkens. On the gold coin the circles have radii 21 and 17.5 around (32, 32),
    /// which gives a band of 3.5 units. If both ran the same way, the whole inner face would be
    /// shaded.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["potion"] = Flask(Red),
        ["elixir"] = Flask(Blue),
        ["scroll"] = new(
            Of(Paper, "M13 12 H51 V52 H13 Z"),
            Shade("M19 23 H45 V26 H19 Z M19 30 H45 V33 H19 Z M19 37 H36 V40 H19 Z"),
            Of(Paper, "M10 5 H54 C60 5 60 16 54 16 H10 C4 16 4 5 10 5 Z"),
            Of(Paper, "M10 48 H54 C60 48 60 59 54 59 H10 C4 59 4 48 10 48 Z"),
            Disc(Red, 42, 46, 8)),
        ["plain scroll"] = new(
            Of(Paper, "M13 12 H51 V52 H13 Z"),
            Shade("M19 21 H45 V24 H19 Z M19 28 H45 V31 H19 Z M19 35 H45 V38 H19 Z"),
            Of(Paper, "M10 5 H54 C60 5 60 16 54 16 H10 C4 16 4 5 10 5 Z"),
            Of(Paper, "M10 48 H54 C60 48 60 59 54 59 H10 C4 59 4 48 10 48 Z")),
        ["gold"] = new(Disc(Gold, 32, 32, 27), Shade("M32 11 a21 21 0 1 0 0.01 0 Z M32 14.5 a17.5 17.5 0 1 1 -0.01 0 Z"),
            Of(Gold, "M32 16 L44 32 L32 48 L20 32 Z"), Light("M32 16 L20 32 H32 Z")),
        // Eight-sided, so that the two coins differ in shape as well as in colour.
        ["silver"] = new(
            Of(Metal, "M21 6 H43 L58 21 V43 L43 58 H21 L6 43 V21 Z"),
            Shade("M24 12 H40 L52 24 V40 L40 52 H24 L12 40 V24 Z M25.5 15.5 L15.5 25.5 V38.5 L25.5 48.5 H38.5 L48.5 38.5 V25.5 L38.5 15.5 Z"),
            Of(Metal, "M38 19 C28 21 28 43 38 45 C24 50 18 40 18 32 C18 24 24 14 38 19 Z")),
        ["crystal"] = new(
            Of(Teal, "M14 26 L22 20 L28 56 H18 L8 38 Z"), Shade("M20 30 L28 56 H18 Z"),
            Of(Teal, "M52 24 L57 36 L46 56 H36 L44 20 Z"), Shade("M52 24 L57 36 L46 56 H44 Z"),
            Of(Teal, "M32 2 L44 17 L40 59 H24 L20 17 Z"), Light("M32 2 L20 17 L28 20 Z M20 17 L28 20 L28 59 H24 Z"), Shade("M44 17 L37 20 L36 59 H40 Z")),
        ["ore"] = new(
            Of(Stone, "M6 44 L14 22 L32 10 L50 18 L59 40 L48 56 H16 Z"), Light("M14 22 L32 10 L30 28 Z"), Shade("M36 56 L42 36 L59 40 L48 56 Z"),
            Of(Gold, "M20 34 L28 30 L32 38 L24 44 Z"), Of(Gold, "M38 24 L46 26 L44 33 L37 32 Z"), Of(Gold, "M35 44 L42 42 L44 50 L37 51 Z")),
        ["herb"] = new(
            Rod(Green, "M32 61 C32 46 32 34 32 24", 4),
            Of(Green, "M31 34 C14 34 6 24 6 12 C20 12 31 18 31 34 Z"), Of(Green, "M33 42 C50 42 58 32 58 20 C44 20 33 26 33 42 Z"),
            Of(Red, "M32 4 C38 10 38 18 32 25 C26 18 26 10 32 4 Z")),
        ["bread"] = new(
            Of(Wood, "M6 40 C2 24 20 12 38 10 C54 8 62 20 58 32 C54 46 40 54 24 54 C12 54 8 48 6 40 Z"),
            Light("M20 20 L26 17 L36 34 L30 38 Z M34 14 L40 13 L49 27 L43 31 Z M10 30 L14 25 L23 41 L17 45 Z")),
        ["key"] = new(
            Rod(Gold, "M32 30 V60 M32 57 H43 M32 47 H41", 6.5f),
            Of(Gold, "M32 2 a15 15 0 1 0 0.01 0 Z M32 10 a7 7 0 1 1 -0.01 0 Z")) { Turn = 35, Scale = 1 },
        ["gift"] = new(
            Of(Red, "M9 28 H55 V59 H9 Z"), Shade("M32 28 H55 V59 H32 Z"), Of(Red, "M5 18 H59 V31 H5 Z"),
            Of(Gold, "M26 18 H38 V59 H26 Z"),
            Pair(Gold, "M31 18 C12 20 8 8 16 5 C24 3 30 10 31 18 Z")),
        ["book"] = new(
            Of(Paper, "M12 50 H56 V59 H14 Z"),
            Of(Purple, "M10 8 C10 5 12 4 14 4 H54 V51 H16 C12 51 10 54 10 56 Z"), Shade("M10 4 H19 V51 H10 Z"),
            Of(Gold, "M36 14 L41 24 L51 27 L41 30 L36 41 L31 30 L21 27 L31 24 Z")),
    };

    /// <summary>
    /// Only the liquid's colour varies, so in a Stamp, which ignores materials other than Dark,
    /// both flasks look the same. The Light comes after the liquid and is clipped to it; moved
    /// before it, the glint and the two bubbles would be painted over. The liquid is a solid and is
    /// not clipped, so its path has to stay inside the glass by itself. The cork is last, and
    /// covers the neck from 10 to 13.
    /// </summary>
    private static Drawing Flask(Ramp liquid) => new(
        Of(new Ramp("E6F3F6", "90ABB9", "4F6577"), "M25 10 H39 V23 C50 27 56 35 56 43 C56 54 47 61 32 61 C17 61 8 54 8 43 C8 35 14 27 25 23 Z"),
        Of(liquid, "M12 39 C20 34 26 42 34 38 C42 34 48 38 52 38 C55 50 46 57 32 57 C18 57 9 50 12 39 Z"),
        Light("M18 44 C18 49 21 52 25 54 L22 55 C16 52 14 48 15 43 Z M36 46 a3.5 3.5 0 1 0 0.01 0 Z M43 42 a2 2 0 1 0 0.01 0 Z"),
        Of(Wood, "M23 2 H41 V13 H23 Z"));
}
