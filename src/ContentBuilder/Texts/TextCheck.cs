/*
 * Checks the finished wording as a whole and the written rows one by one, and gathers the faults
 * for the caller to throw. Run first indexes all keys, because the checks of numbered texts and of
 * plural forms ask that index.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrel.ContentBuilder.Texts;

/// <summary>No key stands twice, both languages say something and take the same arguments, and every text fits its control.</summary>
static partial class TextCheck
{
    public static void Run(IReadOnlyList<Wording> all, IEnumerable<SheetRow> written, Sheet numbered, Faults faults)
    {
        // Keeps the first place of each key, so that a second one can point to it.
        var places = new Dictionary<string, string>();
        foreach (var wording in all)
            if (!places.TryAdd(wording.Key, wording.Place))
                faults.Add(wording.Place, $"{wording.Key} is already in {places[wording.Key]}");
        foreach (var row in written)
            CheckRow(row, faults);
        // A "#" in the key stands for each number in turn: "a.#" with "1-3" needs a.1, a.2 and
        // a.3.
        foreach (var row in numbered.Rows)
            foreach (var number in Numbers(row))
                faults.Expect(places.ContainsKey(row["key"].Replace("#", number)), row.Place, $"nobody has written {row["key"].Replace("#", number)}");
        // One form calls for all three: "coin._1" alone gives faults for "coin._2" and "coin._3",
        // both at the place of the first "coin._" key.
        foreach (var noun in places.Keys.Select(key => PluralForm().Match(key)).Where(match => match.Success).Select(match => match.Groups[1].Value).Distinct().ToArray())
            foreach (var form in new[] { "._1", "._2", "._3" })
                faults.Expect(places.ContainsKey(noun + form), places.First(place => place.Key.StartsWith(noun + "._", StringComparison.Ordinal)).Value, $"{noun} lacks the form {form}");
    }

    private static void CheckRow(SheetRow row, Faults faults)
    {
        var key = row["key"];
        var limit = Limit().Match(row["note"]);
        foreach (var language in Language.All)
        {
            var text = row[language.Column];
            // Trim() also takes no-break spaces, so a text of nothing else counts as empty. The
            // next check strips only plain blanks and lets a no-break space stand at either end.
            faults.Expect(text.Trim() != "", row.Place, $"{key} has no {language.Column} text");
            faults.Expect(text == text.Trim(' '), row.Place, $"{key}: {language.Column} begins or ends with a blank");
            faults.Expect(!Argument().Replace(text, "").AsSpan().ContainsAny('{', '}'), row.Place, $"{key}: {language.Column} has a stray brace");
            // The limit is read only if the note has one. Letters are counted as written in the
            // sheet, with arguments such as {0} at their written length.
            faults.Expect(!limit.Success || text.Length <= int.Parse(limit.Groups[1].Value, CultureInfo.InvariantCulture), row.Place,
                $"{key}: {language.Column} has {text.Length} letters, {limit.Groups[1].Value} fit");
        }
        // Sorted, so word order is free: "{0} of {1}" and "{1}: {0}" both give "{0}{1}". An
        // argument used twice in one language must be used twice in the other.
        faults.Expect(Language.All.Select(language => string.Concat(Argument().Matches(row[language.Column]).Select(match => match.Value).Order(StringComparer.Ordinal))).Distinct().Count() == 1,
            row.Place, $"{key}: the languages have different arguments");
    }

    /// <summary>"1-3, 7" as 1, 2, 3, 7.</summary>
    private static IEnumerable<string> Numbers(SheetRow row)
    {
        foreach (var part in row["numbers"].Split(", "))
        {
            // A single number is both first and last, so "7" is a range of one.
            var ends = part.Split('-');
            if (!int.TryParse(ends[0], out var first) || !int.TryParse(ends[^1], out var last))
                throw row.Wrong("numbers", "numbers and ranges");
            for (var number = first; number <= last; number++)
                yield return number.ToString(CultureInfo.InvariantCulture);
        }
    }

    [GeneratedRegex(@"\{\d+[^{}]*\}")]
    private static partial Regex Argument();

    [GeneratedRegex(@"\bmax (\d+)")]
    private static partial Regex Limit();

    [GeneratedRegex(@"(.+)\._[123]$")]
    private static partial Regex PluralForm();
}
