/*
 * Supplies the signs for states, settings and messages, from hearts and stars to locks and arrows,
 * as a table from name to Drawing. Each entry stacks coloured pieces made by the helpers imported
 * from Pieces, and their shapes are SVG path strings on a field roughly 64 units wide, centred
 * near (32, 32), with y growing downwards. The table is filled once, when the static fields of the
 * class are initialised. That run calls Cog for the outline of the gear, the one path here that is
 * computed and not written out.
 */
using static Ostrel.ContentBuilder.Sprites.Pieces;

namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Signs of state and of the program itself.</summary>
static class SignIcons
{
    /// <summary>
    /// Pieces stand from back to front, so later ones hide loose ends: the lock's shackle ends at y
    /// 30, behind a body that starts at y 27. The male and female rings are two circles in one
    /// path. Each arc ends 0.01 beside its start, because an arc that ends exactly where it began
    /// draws nothing, and the inner circle runs the opposite way so that the middle stays open. For
    /// male both circles centre on (25, 39), with radii 20 and 11. A repeated key would silently
    /// replace the earlier drawing.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["heart"] = new(
            Of(Red, "M32 59 C8 41 3 30 4 20 C6 5 25 2 32 17 C39 2 58 5 60 20 C61 30 56 41 32 59 Z"),
            Light("M12 20 C12 14 18 10 23 13 C18 15 16 20 16 26 C13 25 12 23 12 20 Z")),
        ["mana"] = new(Of(Blue, "M32 2 C39 17 53 27 53 41 C53 54 43 61 32 61 C21 61 11 54 11 41 C11 27 25 17 32 2 Z"), Light("M19 42 C19 50 23 54 29 55 C22 57 15 51 15 42 Z")),
        ["energy"] = new(Of(Fire, "M38 2 L10 36 H27 L22 62 L54 25 H36 L46 2 Z"), Light("M38 2 L10 36 H16 L42 2 Z")),
        ["star"] = new(Of(Gold, "M32 2 L41 22 L62 25 L46 39 L51 60 L32 49 L13 60 L18 39 L2 25 L23 22 Z"), Light("M32 2 L23 22 L32 33 Z M2 25 L23 22 L32 33 Z")),
        ["crown"] = new(
            Of(Gold, "M8 52 L3 16 L19 29 L32 7 L45 29 L61 16 L56 52 Z"), Of(Gold, "M7 47 H57 V58 H7 Z"), Disc(Red, 32, 40, 5), Disc(Gold, 32, 7, 4.5f), Disc(Gold, 5, 16, 4),
            Disc(Gold, 59, 16, 4)),
        ["trophy"] = new(
            Rod(Gold, "M14 12 C2 12 4 30 20 32 M50 12 C62 12 60 30 44 32", 4.5f),
            Of(Gold, "M13 5 H51 C51 26 46 38 36 41 V49 H28 V41 C18 38 13 26 13 5 Z"), Shade("M36 5 H51 C51 26 46 38 36 41 Z"), Of(Wood, "M16 48 H48 V60 H16 Z")),
        ["skull"] = new(
            Of(Bone, "M32 4 C50 4 59 16 58 30 C57 38 54 42 48 44 V58 H16 V44 C10 42 7 38 6 30 C5 16 14 4 32 4 Z"),
            Pair(Dark, "M14 26 C18 22 26 24 27 30 C27 37 22 39 17 37 C13 35 12 30 14 26 Z"), Of(Dark, "M32 36 L36 44 H28 Z"),
            Shade("M23 49 H25.5 V58 H23 Z M31 49 H33.5 V58 H31 Z M39 49 H41.5 V58 H39 Z")),
        ["chat"] = new(
            Of(Bone, "M12 7 H52 L60 14 V39 L52 46 H34 L17 60 V46 H12 L4 39 V14 Z"), Disc(Teal, 19, 27, 4.6f), Disc(Teal, 32, 27, 4.6f), Disc(Teal, 45, 27, 4.6f)),
        ["gear"] = new(Of(Metal, Cog()), Disc(Iron, 32, 32, 13), Disc(Dark, 32, 32, 7)),
        ["exit"] = new(
            Of(Wood, "M7 4 H41 V60 H7 Z"), Of(Dark, "M14 11 H34 V60 H14 Z"),
            Of(Green, "M28 25 H43 V15 L62 32 L43 49 V39 H28 Z")),
        ["sound"] = new(
            Of(Metal, "M4 23 H15 L34 8 V56 L15 41 H4 Z"), Shade("M15 30 L34 34 V56 L15 41 Z"), Rod(Teal, "M42 22 C47 28 47 36 42 42", 5),
            Rod(Teal, "M50 13 C61 24 61 40 50 51", 5)),
        ["music"] = new(Of(Teal, "M21 10 L56 3 V17 L28 23 Z"), Rod(Teal, "M24 14 V48 M53 9 V41", 5.5f), Disc(Teal, 17, 49, 10), Disc(Teal, 46, 43, 10)),
        ["dice"] = new(
            Of(Bone, "M32 3 L58 17 L32 31 L6 17 Z"), Of(Bone, "M6 17 L32 31 V61 L6 46 Z"), Of(Paper, "M58 17 L32 31 V61 L58 46 Z"), Shade("M58 17 L32 31 V61 L58 46 Z"),
            Of(Red, "M32 12 C38 12 42 14.5 42 17 C42 20 38 22 32 22 C26 22 22 20 22 17 C22 14.5 26 12 32 12 Z"),
            Disc(Dark, 13, 29, 3.4f), Disc(Dark, 25, 49, 3.4f), Disc(Dark, 39, 40, 3.2f), Disc(Dark, 45, 44, 3.2f), Disc(Dark, 51, 34, 3.2f)),
        ["lock"] = new(
            Rod(Metal, "M18 30 V20 C18 4 46 4 46 20 V30", 7), Of(Gold, "M9 27 H55 V60 H9 Z"), Shade("M32 27 H55 V60 H32 Z"),
            Of(Dark, "M32 35 C38 35 39 42 35 44 L37 53 H27 L29 44 C25 42 26 35 32 35 Z")),
        ["lens"] = new(Rod(Wood, "M43 43 L57 57", 9), Disc(Bronze, 26, 26, 23), Disc(Blue, 26, 26, 15.5f), Light("M14 26 C14 18 20 14 26 14 C20 18 18 22 18 30 Z")),
        ["time"] = new(
            Of(Blue, "M15 10 H49 C49 24 38 26 36 32 C38 38 49 40 49 54 H15 C15 40 26 38 28 32 C26 26 15 24 15 10 Z"),
            Of(Gold, "M22 20 H42 C40 25 35 27 33 31 H31 C29 27 24 25 22 20 Z"), Of(Gold, "M19 53 C20 46 28 42 32 40 C36 42 44 46 45 53 Z"),
            Of(Wood, "M9 3 H55 V12 H9 Z"), Of(Wood, "M9 52 H55 V61 H9 Z")),
        ["bell"] = new(
            Disc(Bronze, 32, 53, 7), Disc(Gold, 32, 8, 5), Of(Gold, "M32 7 C47 7 50 20 50 32 C50 42 54 45 58 50 H6 C10 45 14 42 14 32 C14 20 17 7 32 7 Z"),
            Shade("M38 7 C50 14 49 30 50 40 L58 50 H40 Z")),
        ["yes"] = new(Of(Green, "M4 33 L15 22 L26 33 L49 8 L60 19 L27 56 Z")),
        ["no"] = new(Of(Red, "M17 5 L32 20 L47 5 L59 17 L44 32 L59 47 L47 59 L32 44 L17 59 L5 47 L20 32 L5 17 Z")),
        ["warning"] = new(Of(Gold, "M32 3 L62 57 H2 Z"), Of(Dark, "M28 21 H36 L34.5 40 H29.5 Z"), Disc(Dark, 32, 47.5f, 4)),
        ["marker"] = new(Of(Gold, "M21 2 H43 L39 40 H25 Z"), Light("M21 2 H30 L30 40 H25 Z"), Of(Gold, "M32 45 L41 53.5 L32 62 L23 53.5 Z")),
        ["turn"] = new(Rod(Bronze, "M10 24 C14 42 50 42 54 24", 7), Of(Bronze, "M0 29 L9 11 L22 26 Z")),
        ["male"] = new(Rod(Blue, "M38 26 L54 10", 7), Of(Blue, "M40 4 H60 V24 L53 20 L44 11 Z"), Of(Blue, "M25 19 a20 20 0 1 0 0.01 0 Z M25 28 a11 11 0 1 1 -0.01 0 Z")),
        ["female"] = new(Rod(Red, "M32 40 V60 M22 51 H42", 7), Of(Red, "M32 3 a19 19 0 1 0 0.01 0 Z M32 11.5 a10.5 10.5 0 1 1 -0.01 0 Z")),
    };

    /// <summary>
    /// Returns the outline of a wheel with eight teeth as a closed path around (32, 32). It walks
    /// clockwise from the top and gives each tooth four corners, up from radius 21 to 30, across
    /// the tip and back down to 21, which makes 32 points. It reads no static field, so it can run
    /// while All is still being initialised.
    /// </summary>
    private static string Cog()
    {
        // The points have to stay in walking order, because the path joins them as they stand; a
        // swapped pair would make the outline cross itself.
        var points = new List<string>();
        for (var tooth = 0; tooth < 8; tooth++)
            foreach (var (turn, radius) in new[] { (-0.24f, 21f), (-0.15f, 30f), (0.15f, 30f), (0.24f, 21f) })
            {
                // A tooth owns an eighth of the circle, 45 degrees, and turn is a share of that,
                // widened by 1.15. Tooth 0 with turn -0.24 gives -0.276 of 45, about -12.4
                // degrees, which at radius 21 is the point 27.5 11.5. The widened turn must stay
                // under 0.5 on either side, or neighbouring teeth would overlap. Sine goes to x
                // and cosine is taken off y, so angle 0 points up. The invariant format matters
                // too: a decimal comma would split one number of the path into two.
                var angle = (tooth + turn * 1.15f) * MathF.Tau / 8;
                points.Add(FormattableString.Invariant($"{32 + MathF.Sin(angle) * radius:0.0} {32 - MathF.Cos(angle) * radius:0.0}"));
            }
        // The result starts with M27.5 11.5 L27.9 2.3, and Z draws the last edge, from the foot of
        // tooth 7 back to the foot of tooth 0.
        return "M" + string.Join(" L", points) + " Z";
    }
}
