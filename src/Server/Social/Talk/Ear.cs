using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>
/// Understands a little of what players write: the occasion (a greeting, thanks, an invitation), and the subject of a question. In both
/// tables the first row that fits decides.
/// </summary>
public sealed partial class Ear(Table heard, Table subjects)
{
    /// <summary>Occasions, as the tables "heard" and "talk" call them. The first is for what no row fits.</summary>
    public const string Nothing = "pm_other", Greeting = "pm_greeting", Question = "pm_question", Help = "pm_help",
        Invitation = "pm_invite", Dismissal = "pm_dismiss", Recruitment = "pm_recruit";

    /// <summary>Subjects whose answer depends on the moment.</summary>
    public const string Same = "same", Whereabouts = "whereabouts", Here = "here", InBed = "in_bed", Nowhere = "signposts",
        TheirClan = "their_clan", NewClan = "new_clan", MineHolder = "mine_holder", OurMine = "our_mine";

    private const string OurClan = "our_clan", NoOrder = "no_order";

    private readonly (TableRow Row, Regex Words)[] _occasions = Read(heard), _subjects = Read(subjects);

    /// <param name="Occasion">As the table "talk" calls it.</param>
    /// <param name="About">The subject; empty for one that no row knows.</param>
    public readonly record struct Meaning(string Occasion, string About = "");

    /// <summary>Of several sentences the last question says on which occasion they were written.</summary>
    public Meaning Hear(string text)
    {
        var plain = Plain(text);
        var question = Questions().Matches(plain) is [.., { Value: var last }] ? last : plain;
        var (subject, occasion) = (Find(_subjects, plain), (Find(_occasions, question) ?? Find(_occasions, plain))?.Key ?? Nothing);
        if (subject is null) return new(occasion);
        if (subject.Key == OurClan) return new(Recruitment, OurClan);
        return new(occasion is Question or Help or Nothing || subject["kind"] == NoOrder ? Question : occasion, subject.Key);
    }

    /// <summary>The same for a listener whose own name may stand in the text. The name alone is a greeting.</summary>
    public Meaning Hear(string text, Wording self) =>
        Regex.Replace(Plain(text), PatternOf(self), "", Loosely) is var rest && (rest.Any(char.IsLetterOrDigit) || !Mentions(text, self)) ? Hear(rest) : new(Greeting);

    /// <summary>True if the text calls a person: it has the name with a capital, or begins with it.</summary>
    public static bool IsCalled(Wording name, string text) => NameIn(text, name) is not null || Regex.IsMatch(Plain(text), "^" + PatternOf(name), Loosely);

    /// <summary>True if the text has the name, in whatever letters.</summary>
    public static bool Mentions(string text, Wording name) => Regex.IsMatch(Plain(text), PatternOf(name), Loosely);

    /// <summary>The name as it stands in the text, with a capital: "Версту" for "Верста". Null when it isn't there.</summary>
    public static string? NameIn(string text, Wording name) =>
        Regex.Match(Plain(text), PatternOf(name), RegexOptions.CultureInvariant) is { Success: true } found ? found.Value : null;

    /// <summary>The text without the dots of "ё", which are rarely written.</summary>
    public static string Plain(string text) => text.Replace('ё', 'е').Replace('Ё', 'Е');

    private const RegexOptions Loosely = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant;

    /// <summary>Russian names change at their end.</summary>
    private static string PatternOf(Wording name)
    {
        var russian = Regex.Escape(Plain(name.Russian));
        return $@"\b(?:{Regex.Escape(name.English)}|{("аяйь".Contains(russian[^1]) ? russian[..^1] + @"\w{1,2}" : russian + "(?:а|у|ом|е)?")})\b";
    }

    private static TableRow? Find((TableRow Row, Regex Words)[] rows, string plain) => Array.Find(rows, row => row.Words.IsMatch(plain)).Row;

    private static (TableRow, Regex)[] Read(Table table) =>
        [.. table.Rows.Select(static row => (row, new Regex(string.Join('|', row.List("words_en").Concat(row.List("words_ru")).Select(Pattern)), Loosely)))];

    /// <summary>Whole words, and signs anywhere. A star stands for any ending. "I won" isn't found in "I won't".</summary>
    private static string Pattern(string word)
    {
        var pattern = Regex.Escape(Plain(word)).Replace(@"\*", @"\w*", StringComparison.Ordinal);
        return (char.IsLetter(word[0]) ? @"\b" : "") + pattern + (char.IsLetter(word[^1]) ? @"\b(?!['’]t\b)" : "");
    }

    [GeneratedRegex(@"(?<=^|[.!?] )[^.!?]+\?")]
    private static partial Regex Questions();
}
