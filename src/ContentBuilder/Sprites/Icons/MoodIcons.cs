/*
 * Builds a table of named faces, each made by passing only eyes, mouth and extras to Face, which
 * lays them over a shared head.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Little faces for the chat: one round head, many moods.</summary>
static class MoodIcons
{
    /// <summary>
    /// Most eyes sit at x 21 and 43, each 11 from the middle of the head at 32. Order matters
    /// within a mood too: in "laugh" the teeth and tongue follow the dark mouth, or it would hide
    /// them.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["laugh"] = Face(Rod(Dark, "M15 27 L20 22 L25 27 M39 27 L44 22 L49 27", 4), Of(Dark, "M14 35 H50 C50 52 42 57 32 57 C22 57 14 52 14 35 Z"), Mark(Cloth, "M14 35 H50 V41 H14 Z"), Mark(Red, "M22 52 C28 46 36 46 42 52 V60 H22 Z")),
        ["cool"] = Face(Of(Dark, "M4 19 H60 V25 L55 36 H38 L34 26 H30 L26 36 H9 L4 25 Z"), Glint("M12 24 L18 32 M42 24 L48 32", 3), Rod(Dark, "M22 47 C30 52 40 50 45 44", 4)),
        ["surprise"] = Face(Disc(Cloth, 20, 24, 7.5f), Disc(Cloth, 44, 24, 7.5f), Disc(Dark, 20, 24, 3.4f), Disc(Dark, 44, 24, 3.4f), Oval(Dark, 32, 46, 8, 10)),
        ["smile"] = Face(Oval(Dark, 21, 25, 4, 6), Oval(Dark, 43, 25, 4, 6), Rod(Dark, "M15 39 C22 52 42 52 49 39", 4.6f)),
        ["wink"] = Face(Oval(Dark, 21, 25, 4, 6), Rod(Dark, "M37 26 C41 21 46 21 50 26", 4.2f), Rod(Dark, "M17 41 C24 51 40 51 47 38", 4.6f)),
        ["sad"] = Face(Oval(Dark, 21, 27, 4, 6), Oval(Dark, 43, 27, 4, 6), Rod(Dark, "M17 51 C24 40 40 40 47 51", 4.6f), Of(Blue, "M50 30 C54 36 56 39 54 43 C52 46 48 46 46 43 C44 39 47 36 50 30 Z")),
        ["gentleman"] = Face(Oval(Dark, 21, 24, 4, 5.5f), Ring(Gold, 43, 24, 10, 3), Oval(Dark, 43, 24, 4, 5.5f), Pair(Wood, "M33 38 C28 33 20 36 16 44 C12 48 8 46 6 42 C8 52 26 54 33 45 Z")),
        ["mumble"] = Face(Oval(Dark, 21, 25, 4, 6), Oval(Dark, 43, 25, 4, 6), Rod(Dark, "M15 45 C20 38 24 52 29 45 C34 38 38 52 43 45 C45 42 47 42 49 44", 4.2f)),
        ["tongue"] = Face(Oval(Dark, 21, 25, 4, 6), Oval(Dark, 43, 25, 4, 6), Of(Red, "M30 42 H47 C48 58 44 63 38 63 C32 63 30 56 30 42 Z"), Rod(Dark, "M15 41 H49", 4.6f)),
    };

    /// <summary>
    /// The head has radius 30 around 32, 32, so features are drawn to that size. Head and shadow
    /// come first and the mood covers both; a change here alters all the faces.
    /// </summary>
    private static Drawing Face(params Piece[] mood) => new([Disc(Glow, 32, 32, 30), Shade("M38 2 C72 8 72 56 32 62 C56 50 54 20 38 2 Z"), .. mood]);
}
