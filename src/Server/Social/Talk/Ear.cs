using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>Understands a little of what players write: a greeting, a question, thanks, a goodbye, an invitation.</summary>
public sealed class Ear(Table heard)
{
    /// <summary>What he hasn't understood.</summary>
    public const string Nothing = "pm_other";

    public const string Greeting = "pm_greeting";

    /// <summary>He has been asked to come along.</summary>
    public const string Invitation = "pm_invite";

    private readonly (string Occasion, Regex Words)[] _rows =
        [.. heard.Rows.Select(row => (row.Key, new Regex(string.Join('|', row.List("words_en").Concat(row.List("words_ru")).Select(Pattern)), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)))];

    /// <summary>The occasion for an answer. The first row that finds one of its words decides.</summary>
    public string OccasionOf(string text)
    {
        var plain = Plain(text);
        return _rows.FirstOrDefault(row => row.Words.IsMatch(plain)).Occasion ?? Nothing;
    }

    /// <summary>Somebody is called by his name, which Russian bends at its end.</summary>
    public static bool Names(string text, Wording name) => Calls(text, Regex.Escape(name.English)) || Calls(text, Regex.Escape(Plain(name.Russian)[..^1]) + @"\w{1,2}");

    private static bool Calls(string text, string name) => Regex.IsMatch(Plain(text), $@"\b{name}\b", RegexOptions.CultureInvariant);

    /// <summary>Hardly anybody writes the dots of "ё".</summary>
    public static string Plain(string text) => text.Replace('ё', 'е').Replace('Ё', 'Е');

    /// <summary>Whole words, and signs anywhere. A star stands for any ending.</summary>
    private static string Pattern(string word)
    {
        var pattern = Regex.Escape(Plain(word)).Replace(@"\*", @"\w*", StringComparison.Ordinal);
        return (char.IsLetter(word[0]) ? @"\b" : "") + pattern + (char.IsLetter(word[^1]) ? @"\b" : "");
    }
}
