/*
 * Turns one row of the effects table into an EffectPart. Read checks the kind, picture, inks and
 * times first and builds a part from them, then folds the words of the "look" column over it, each
 * changing one or two fields through the Words table. A cell that can't be understood ends in an
 * exception made by row.Wrong, which is given the column and what was expected there.
 */
using System.Globalization;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Effects;

/// <summary>Reads a line of the table: one part of an effect.</summary>
static class EffectRow
{
    public const string Table = "content/effects.tsv";
    /// <summary>
    /// Turns the degrees of "turn" and "span" into radians: turn=90 is stored as about 1.571.
    /// "turns" writes the same field as "turn" but without this factor.
    /// </summary>
    private const float Degrees = MathF.PI / 180;

    /// <summary>
    /// Returns a changed copy made with "with"; the part passed in stays as it was, so the result
    /// has to be carried on.
    /// </summary>
    private delegate EffectPart Setting(EffectPart part, float[] numbers);

    /// <summary>What stands in the column "look", as word=number or word=number,number.</summary>
    private static readonly Dictionary<string, Setting> Words = new()
    {
        ["size"] = (part, n) => part with { Size = Span(n) }, ["tall"] = (part, n) => part with { Tall = n[0] },
        ["x"] = (part, n) => part with { Offset = part.Offset with { X = n[0] } }, ["up"] = (part, n) => part with { Offset = part.Offset with { Y = n[0] } },
        ["way"] = (part, n) => part with { Way = new(n[0], n[1], n[2]) }, ["rise"] = (part, n) => part with { Rise = n[0] },
        ["far"] = (part, n) => part with { Far = Span(n) }, ["rim"] = (part, n) => part with { Far = new(n[0], -1) },
        ["n"] = (part, n) => part with { Count = (int)n[0] },
        ["seed"] = (part, n) => part with { Seed = (int)n[0] },
        ["near"] = (part, n) => part with { Near = n[0] }, ["soft"] = (part, n) => part with { Soft = n[0] }, ["within"] = (part, n) => part with { Within = n[0] },
        ["turn"] = (part, n) => part with { Turn = n[0] * Degrees },
        ["turns"] = (part, n) => part with { Turn = n[0] }, ["span"] = (part, n) => part with { Repeat = n[0] * Degrees },
        ["spin"] = (part, n) => part with { Spin = n[0] }, ["whirl"] = (part, n) => part with { Whirl = n[0] }, ["sway"] = (part, n) => part with { Sway = Span(n) },
        ["life"] = (part, n) => part with { Life = n[0] }, ["speed"] = (part, n) => part with { Speed = n[0] }, ["weight"] = (part, n) => part with { Weight = n[0] },
        ["streak"] = (part, n) => part with { Streak = n[0] }, ["repeat"] = (part, n) => part with { Repeat = n[0] }, ["lamp"] = (part, n) => part with { Lamp = n[0] },
        ["dies"] = (part, _) => part with { Soft = -1 }, ["fast"] = (part, _) => part with { Pace = EffectPace.Out }, ["late"] = (part, _) => part with { Pace = EffectPace.In },
        ["dyed"] = (part, _) => part with { Dyed = 1 }, ["chest"] = (part, _) => part with { At = EffectAnchor.Chest }, ["head"] = (part, _) => part with { At = EffectAnchor.Head },
        ["top"] = (part, _) => part with { At = EffectAnchor.Top },
    };

    public static EffectPart Read(SheetRow row)
    {
        if (!Enum.TryParse<EffectKind>(row["part"], ignoreCase: true, out var kind))
            throw row.Wrong("part", "one of " + string.Join(", ", Enum.GetNames<EffectKind>()).ToLowerInvariant());
        // An empty cell gives number 0, which is the picture "soft", the first on the sheet. Find
        // answers -1 for an unknown name.
        var picture = row["picture"] == "" ? 0 : Stamps.Find(row["picture"]);
        if (picture < 0) throw row.Wrong("picture", "a picture of the sheet");
        // "gold>ember*0.5" starts as gold and ends as ember at half strength. A single ink is both
        // first and last.
        Ink[] inks = [.. row["ink"].Split('>').Select(ink => Inks.Find(ink) ?? throw row.Wrong("ink", "a colour"))];
        var time = Numbers(row, "time", row["time"]);
        // "0.2>0.8" sets From and To; "0.2" alone leaves To at 0, which EffectRecipe reads as a
        // part without an end unless it is a burst.
        var part = new EffectPart { Kind = kind, Picture = picture, First = inks[0], Last = inks[^1], From = time[0], To = time.Length > 1 ? time[1] : 0 };
        // Words apply from left to right, so a later one wins where two write the same field, as
        // "far" and "rim" or "soft" and "dies" do. "x" and "up" share Offset but keep each other's
        // half.
        return row["look"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Aggregate(part, (so, word) => Set(row, so, word));
    }

    private static EffectPart Set(SheetRow row, EffectPart part, string word)
    {
        // "size=0.4,1" splits into "size" and "0.4,1". A word without "=", such as "fast", is its
        // own name and has no numbers.
        var (name, value) = word.Split('=') is [var first, var second] ? (first, second) : (word, "");
        if (!Words.TryGetValue(name, out var setting)) throw row.Wrong("look", $"words that are known (\"{name}\" is not)");
        // The settings index their numbers unchecked: "way=1,2" fails at n[2], and the catch turns
        // that into an error about the row.
        try { return setting(part, Numbers(row, "look", value)); }
        catch (IndexOutOfRangeException) { throw row.Wrong("look", $"enough numbers for \"{name}\""); }
    }

    /// <summary>
    /// Comma and "&gt;" separate alike, and the decimal mark is a point whatever the machine's
    /// culture. Empty text gives no numbers rather than an error, which words like "fast" depend
    /// on.
    /// </summary>
    private static float[] Numbers(SheetRow row, string column, string text) => text == "" ? []
        : Array.ConvertAll(text.Split(',', '>'), number => float.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : throw row.Wrong(column, "numbers"));

    /// <summary>
    /// One number fills both ends: size=0.5 gives (0.5, 0.5), size=0.2,0.9 gives (0.2, 0.9).
    /// </summary>
    private static Vector2 Span(float[] numbers) => new(numbers[0], numbers[^1]);
}
