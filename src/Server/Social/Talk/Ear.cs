using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>
/// Understands a little of what players write: a greeting, thanks, a goodbye, an invitation, and what a question is about.
/// </summary>
public sealed partial class Ear(Table heard, Table subjects)
{
    /// <summary>What he hasn't understood.</summary>
    public const string Nothing = "pm_other";

    public const string Greeting = "pm_greeting";

    /// <summary>He has been asked to come along.</summary>
    public const string Invitation = "pm_invite";

    /// <summary>He has been asked into the player's clan.</summary>
    public const string Recruitment = "pm_recruit";

    /// <summary>He may leave the party.</summary>
    public const string Dismissal = "pm_dismiss";

    /// <summary>The subject of a question that goes on about the last one: "and how do I get there?"</summary>
    public const string Same = "same";

    /// <summary>Somebody else is looked for.</summary>
    public const string Whereabouts = "whereabouts";

    /// <summary>In which clan he is: the one of his table, or a player's, who has taken him in.</summary>
    public const string TheirClan = "their_clan", NewClan = "new_clan";

    /// <summary>The player's clan, and who could come into it.</summary>
    private const string OurClan = "our_clan";

    /// <summary>Whoever wants to fight other heroes invites nobody to his party.</summary>
    private const string Duels = "duels";

    /// <summary>Somebody is looked for who sleeps.</summary>
    public const string InBed = "in_bed";

    /// <summary>Whose the mine is: somebody else's, or the player's own clan's.</summary>
    public const string MineHolder = "mine_holder", OurMine = "our_mine";

    /// <summary>Something is looked for that isn't there.</summary>
    public const string Nowhere = "signposts";

    /// <summary>A plain question, for which there may be a plain answer.</summary>
    public const string Question = "pm_question";

    public const string Help = "pm_help";

    private const string Wellbeing = "pm_how", Insult = "pm_insult";

    /// <summary>Subjects of questions that go back to what was said before.</summary>
    private static readonly string[] Vague = [Same, Whereabouts, "which_way", "shop", "confused", "really", "why", "no"];

    private readonly (string Key, Regex Words)[] _occasions = Read(heard), _subjects = Read(subjects);
    private readonly Dictionary<string, Regex> _calls = [];

    /// <param name="Occasion">For an answer, as the table of talk calls it.</param>
    /// <param name="About">The subject of it; empty for none that anybody knows.</param>
    public readonly record struct Meaning(string Occasion, string About = "");

    /// <summary>The first row that finds one of its words decides. Whoever asks about something known wants to hear about that.</summary>
    public Meaning Hear(string text)
    {
        var plain = Plain(text);
        var question = LastQuestion().Match(plain) is { Success: true, Value: var last } ? last : plain;
        var asked = Find(_subjects, question);
        if (asked is null && Find(_occasions, question) == Help) return new(Help); // "Thank you, friends! Where to now?"

        // In "I have been to the smith. And what's at the Fair?" he asks about the Fair, unless that says nothing by itself.
        var subject = (asked is null || Vague.Contains(asked) ? Find(_subjects, plain) : asked) ?? "";
        var occasion = Find(_occasions, plain) ?? Nothing;
        if (subject == OurClan) return new(AskingHow().IsMatch(plain) ? Question : Recruitment, subject);
        return new(subject != "" && (subject == Duels || MayAsk(occasion, plain)) ? Question : occasion, subject);
    }

    /// <summary>What somebody hears who is named himself: "where is Pip?" asks Pip where he is, and "Pip?" calls him.</summary>
    public Meaning Hear(string text, Wording self)
    {
        var rest = CallOf(self).Replace(Plain(text), name => !name.Result("$'").Any(char.IsLetter) && name.Index > 0 ? name.Value[0] < 'А' ? "you" : "ты" : "");
        return rest.Any(char.IsLetter) || rest == text ? Hear(rest) : new(Greeting);
    }

    /// <summary>
    /// Somebody is called by his name, which Russian bends at its end. Many a name is a word, too: in small letters it counts only where
    /// one calls people, not in "the next page".
    /// </summary>
    public bool IsCalled(Wording name, string text) => CallOf(name).IsMatch(Plain(text));

    /// <summary>Somebody is spoken of, in whatever letters.</summary>
    public static bool Mentions(string text, Wording name) =>
        Regex.IsMatch(Plain(text), PatternOf(name), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>The name as it stands in the text, with a capital: "Версту" for "Верста". Null when it doesn't.</summary>
    public static string? NameIn(string text, Wording name) =>
        Regex.Match(Plain(text), PatternOf(name), RegexOptions.CultureInvariant) is { Success: true } found ? found.Value : null;

    private static string PatternOf(Wording name) => $@"\b(?:{Regex.Escape(name.English)}|{Bent(name)})\b";

    /// <summary>Hardly anybody writes the dots of "ё".</summary>
    public static string Plain(string text) => text.Replace('ё', 'е').Replace('Ё', 'Е');

    private bool MayAsk(string occasion, string plain) => occasion switch
    {
        Question or Help or Nothing => true,
        Invitation or Dismissal => AskingHow().IsMatch(plain), // "how do I call you to my party, and how do I leave it?"
        Insult or Wellbeing => false,
        _ => Array.Find(_occasions, row => row.Key == Question).Words.IsMatch(plain), // "thanks, and where is the mill?"
    };

    private Regex CallOf(Wording name)
    {
        if (_calls.TryGetValue(name.English, out var known)) return known;
        const string noCall = @"(?<!\b(?:the|a|an|my|next|this|о|в|на|при|и) )";
        var names = $"(?:{Regex.Escape(name.English)}|{Regex.Escape(Plain(name.Russian))})";
        return _calls[name.English] = new(
            $@"\b(?:{Regex.Escape(name.English)}|{Bent(name)})\b|(?i:(?<=^(?:\w\w+,? )?){names}\b|{noCall}\b{names}(?=,|\W*$))", RegexOptions.CultureInvariant);
    }

    private static string Bent(Wording name) =>
        Regex.Escape(Plain(name.Russian)) is var russian && "аяйь".Contains(russian[^1]) ? russian[..^1] + @"\w{1,2}" : russian + "(?:а|у|ом|е)?";

    /// <summary>In "where can I actually fight here" somebody asks where he can fight.</summary>
    private static string? Find((string Key, Regex Words)[] rows, string plain)
    {
        var bare = Padding().Replace(plain, "");
        return Array.Find(rows, row => row.Words.IsMatch(plain) || row.Words.IsMatch(bare)).Key;
    }

    private static (string, Regex)[] Read(Table table) =>
        [.. table.Rows.Select(row => (row.Key, new Regex(string.Join('|', row.List("words_en").Concat(row.List("words_ru")).Select(Pattern)), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)))];

    /// <summary>Whole words, and signs anywhere. A star stands for any ending.</summary>
    private static string Pattern(string word)
    {
        var pattern = Regex.Escape(Plain(word)).Replace(@"\*", @"\w*", StringComparison.Ordinal);
        return (char.IsLetter(word[0]) ? @"\b" : "") + pattern + (char.IsLetter(word[^1]) ? @"\b" : "");
    }

    [GeneratedRegex(@"(?<=[.!?] )[^.!?]*\?\W*$")]
    private static partial Regex LastQuestion();

    /// <summary>Words without which a question asks the same.</summary>
    [GeneratedRegex(@"\b(?:here|actually|exactly|usually|normally|maybe|please|just|really|best|тут|здесь|там|же|вообще|сейчас|сегодня|обычно|можно|мне|нам|лучше|стоит|надо|нужно)\b,? *", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Padding();

    [GeneratedRegex(@"^(?:\w+, )?(?:(?:and|so|а|и|ну) )?(?:where|how (?:do|can|to)|где|куда|как (?!насчет|ты|вы))\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex AskingHow();
}
