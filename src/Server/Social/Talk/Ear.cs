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

    /// <summary>The player asks where he is himself.</summary>
    public const string Here = "here";

    /// <summary>In which clan he is: the one of his table, or a player's, who has taken him in.</summary>
    public const string TheirClan = "their_clan", NewClan = "new_clan";

    /// <summary>The player's clan, and who could come into it.</summary>
    private const string OurClan = "our_clan";

    /// <summary>A question about himself that nobody has thought of.</summary>
    public const string Personal = "personal";

    /// <summary>Somebody is looked for who sleeps.</summary>
    public const string InBed = "in_bed";

    /// <summary>Whose the mine is: somebody else's, or the player's own clan's.</summary>
    public const string MineHolder = "mine_holder", OurMine = "our_mine";

    /// <summary>What only somebody else could tell: "does Grom like soup?"</summary>
    private const string Hearsay = "hearsay";

    /// <summary>Something is looked for that isn't there.</summary>
    public const string Nowhere = "signposts";

    /// <summary>A plain question, for which there may be a plain answer.</summary>
    public const string Question = "pm_question";

    public const string Help = "pm_help";

    private const string Wellbeing = "pm_how", Insult = "pm_insult", Fine = "pm_ok", Thanks = "pm_thanks", Goodbye = "pm_bye";

    /// <summary>
    /// Kinds of subjects: one that goes back to what was said before; what is said rather than asked, such as "good fight!"; and what sounds like
    /// "come along" or "you may go" and isn't, such as "do you come here often?"
    /// </summary>
    private const string Vague = "vague", Remark = "remark", NoOrder = "no_order";

    /// <summary>
    /// Whom a subject is about: somebody whose name leads there, or the one who speaks, who then isn't told the way to what he has. Others
    /// are about the one who is "asked", or about nobody.
    /// </summary>
    private const string Named = "named", Teller = "teller";

    private readonly (string Key, Regex Words)[] _occasions = Read(heard), _subjects = Read(subjects);
    private readonly Dictionary<string, string> _kinds = subjects.Rows.ToDictionary(static row => row.Key, static row => row["kind"]);
    private readonly Dictionary<string, string> _whom = subjects.Rows.ToDictionary(static row => row.Key, static row => row["whom"]);
    private readonly Dictionary<string, Regex> _calls = [];

    /// <param name="Occasion">For an answer, as the table of talk calls it.</param>
    /// <param name="About">The subject of it; empty for none that anybody knows.</param>
    public readonly record struct Meaning(string Occasion, string About = "");

    /// <summary>The first row that finds one of its words decides. Whoever asks about something known wants to hear about that.</summary>
    public Meaning Hear(string text)
    {
        var plain = Plain(text);
        var question = Questions().Matches(plain) is [.., { Value: var last }] ? last : plain;
        var asked = FindSubject(question);
        var said = question != plain && Find(_occasions, question) is { } ending and not Question ? ending : null;
        if (asked is null && said is not null) return new(said); // "Thank you for the cup! See you tomorrow?"

        // In "I have been to the smith. And what's at the Fair?" he asks about the Fair, unless that says nothing by itself.
        var subject = OfWhom(question, (asked is null || _kinds[asked] == Vague ? FindSubject(plain) : asked) ?? "");
        var occasion = said ?? Find(_occasions, plain) ?? Nothing;
        if (occasion == Thanks && Says(Goodbye, plain)) occasion = Goodbye; // "Thanks, everybody, and good night!"
        if (subject == OurClan) return new(AskingHow().IsMatch(plain) ? Question : Recruitment, subject);
        return new(subject != "" && MayAsk(occasion, subject, plain) ? Question : occasion, subject);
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

    /// <summary>"What did you dream of?", but not "can you tell me the way?"</summary>
    public static bool IsPersonal(string text) => Plain(text) is var plain && You().IsMatch(plain) && !Request().IsMatch(plain);

    private static string PatternOf(Wording name) => $@"\b(?:{Regex.Escape(name.English)}|{Bent(name)})\b";

    /// <summary>Hardly anybody writes the dots of "ё".</summary>
    public static string Plain(string text) => text.Replace('ё', 'е').Replace('Ё', 'Е');

    /// <summary>In "how old is Veda?" nobody is asked for his own age, and the way to her is no answer either.</summary>
    private string OfWhom(string question, string subject)
    {
        if (subject == "" || _whom[subject] == "" || Speakers().IsMatch(question) || You().IsMatch(question) || !IsQuestion(question)) return subject;
        var named = Array.Find(_subjects, row => _whom[row.Key] == Named && row.Words.IsMatch(question)).Key;
        return named is null ? subject : Facts().IsMatch(question) ? named : Hearsay;
    }

    private bool IsQuestion(string plain) => Says(Question, plain);

    private bool Says(string occasion, string plain) => Array.Find(_occasions, row => row.Key == occasion).Words.IsMatch(plain);

    private bool MayAsk(string occasion, string subject, string plain) => occasion switch
    {
        _ when _kinds[subject] == NoOrder => true,
        Question or Help or Nothing => true,
        Greeting or Fine when _kinds[subject] == Remark => true,
        Invitation or Dismissal => AskingHow().IsMatch(plain), // "how do I call you to my party, and how do I leave it?"
        Insult => !You().IsMatch(plain), // "this stupid wolf" means nobody here
        Wellbeing => false,
        _ => IsQuestion(plain), // "thanks, and where is the mill?"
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
    private static string? Find((string Key, Regex Words)[] rows, string plain) => FindAny(rows, plain, Padding().Replace(plain, ""));

    /// <summary>"Where do you fight?" and "where do beginners fight?" ask the same as "where do I fight?"</summary>
    private string? FindSubject(string plain)
    {
        var bare = Padding().Replace(plain, "");
        var rows = IsQuestion(plain) ? Array.FindAll(_subjects, row => _whom[row.Key] != Teller) : _subjects;
        return FindAny(rows, plain, bare, Anybody().Replace(bare, "i"));
    }

    private static string? FindAny((string Key, Regex Words)[] rows, params string[] ways) => Array.Find(rows, row => ways.Any(row.Words.IsMatch)).Key;

    private static (string, Regex)[] Read(Table table) =>
        [.. table.Rows.Select(row => (row.Key, new Regex(string.Join('|', row.List("words_en").Concat(row.List("words_ru")).Select(Pattern)), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)))];

    /// <summary>Whole words, and signs anywhere. A star stands for any ending. "I won" isn't found in "I won't".</summary>
    private static string Pattern(string word)
    {
        var pattern = Regex.Escape(Plain(word)).Replace(@"\*", @"\w*", StringComparison.Ordinal);
        return (char.IsLetter(word[0]) ? @"\b" : "") + pattern + (char.IsLetter(word[^1]) ? @"\b(?!['’]t\b)" : "");
    }

    [GeneratedRegex(@"(?<=^|[.!?] )[^.!?]+\?")]
    private static partial Regex Questions();

    [GeneratedRegex(@"\b(?:u|you|your|yourself|ты|теб\w+|тобой|тво\w+|вы|вас|вам|вами|ваш\w*|\w{2,}[еи]шь(?:ся)?)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex You();

    [GeneratedRegex(@"\b(?:i|we|let|я|мы|мне|нам|нас)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Speakers();

    /// <summary>What everybody knows of somebody: who he is, where, and what he does there. "And Grom?" asks that, too.</summary>
    [GeneratedRegex(@"^(?:(?:and|а|и) )?\w+\W*$|\b(?:that|this|это|who|where|about|clan|do|sells?|buys?|needs?|wants?|works?|teach(?:es)?|кто|где|куда|про|найти|пройти|попасть|клан\w*|делает|продает|покупает|нуж\w+|хочет|работает|учит)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Facts();

    [GeneratedRegex(@"\b(?:help|know|show|tell|знае\w+|може\w+|подскаж\w*|скаж\w+|покаж\w+)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Request();

    /// <summary>Words without which a question asks the same.</summary>
    [GeneratedRegex(@"\b(?:here|very|actually|exactly|usually|normally|maybe|please|just|really|best|очень|тут|здесь|там|же|вообще|сейчас|сегодня|обычно|можно|мне|нам|лучше|стоит|надо|нужно)\b,? *", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Padding();

    [GeneratedRegex(@"(?<=\b(?:do|can|could|should|shall|must) )(?:you|we|they|one|people|everybody|everyone|beginners|newbies|newcomers)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Anybody();

    [GeneratedRegex(@"^(?:\w+, )?(?:(?:and|so|а|и|ну) )?(?:where|how (?:do|can|to)|где|куда|как (?!насчет|ты|вы))\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex AskingHow();
}
