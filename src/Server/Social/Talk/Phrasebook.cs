using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>What a line of talk is about.</summary>
/// <param name="Player">The player whom it is about or for.</param>
/// <param name="About">The subject of a question.</param>
public sealed record Topic(Hero? Player = null, int Thing = 0, int Quest = 0, int Place = 0, int Level = 0, string About = "");

/// <summary>
/// Finds lines for local heroes. Each has lines of his own, then come those for all; none is said twice in an evening, unless an answer is
/// due.
/// </summary>
public sealed partial class Phrasebook(World world)
{
    private const string Anybody = "any", Loud = "grom", Quiet = "tiptoe";

    /// <summary>Each begins when a quest is done; the last one counts.</summary>
    private static readonly (int Quest, string Name)[] Weathers = [(1013, "clear"), (1011, "storm"), (1005, "clouds")];

    private readonly Table _talk = world.Tables["talk"];

    /// <summary>What was said today, the oldest first.</summary>
    [Saved("talk")]
    private sealed class Spoken
    {
        public DateOnly Day { get; set; }
        public List<int> Lines { get; set; } = [];
    }

    /// <summary>The number of lines that begin a talk between two.</summary>
    public IEnumerable<TableRow> Beginnings => _talk.Rows.Where(row => row["occasion"] == "idle");

    /// <summary>How long it takes to write a line: longer for a longer one.</summary>
    public TimeSpan TimeFor(string text) => TimeSpan.FromSeconds(2 + 2 * world.Dice.NextDouble() + text.Length * 0.05);

    public TableRow? After(TableRow line) => _talk.Find(line.Int("next"));

    /// <summary>Chooses a line, which then counts as said. Null if there is none.</summary>
    /// <param name="isDue">True if a player waits for an answer: then a line may be said again.</param>
    public TableRow? Find(Person speaker, string occasion, Topic topic, bool isDue = false)
    {
        TableRow[] fitting = [.. _talk.Rows.Where(row => row["occasion"] == occasion && Fits(row, topic))];
        if (Array.Exists(fitting, row => row["about"] != "")) fitting = [.. fitting.Where(row => row["about"] != "")]; // lines about the subject of a question come first
        var (own, others) = (fitting.Where(row => row["who"] == speaker.Local!.Key).ToArray(), fitting.Where(row => row["who"] == Anybody).ToArray());
        var line = Fresh(own) ?? Fresh(others) ?? (isDue ? own.Concat(others).MinBy(row => Today.IndexOf(row.Id)) : null);
        if (line is not null) Use(line);
        return line;
    }

    public bool IsFresh(TableRow line) => !Today.Contains(line.Id);

    public void Use(TableRow line)
    {
        Today.Remove(line.Id);
        Today.Add(line.Id);
    }

    /// <summary>Whether a line suits the hour, the place and the player whom it is about.</summary>
    public bool Fits(TableRow row, Topic topic)
    {
        var level = topic.Level > 0 ? topic.Level : topic.Player?.Level ?? 0;
        return Has("time", Days.PartOf(world.LocalNow)) && Has("place", $"{topic.Place}") && Has("quest", $"{topic.Quest}") && Has("thing", $"{topic.Thing}") && Has("about", topic.About)
            && level >= row.Int("from") && (row["to"] == "" || level <= row.Int("to")) && Has("weather", WeatherOf(topic.Player));

        bool Has(string column, string value) => row[column] == "" || row.List(column).Contains(value);
    }

    /// <summary>The line as it is said, with names in place of the braces.</summary>
    public Wording Say(Person speaker, TableRow line, Topic topic) => Wording.Of(language =>
    {
        var (text, clans) = (line.Said("says", language), world.Get<Clans>());
        if (topic.Player is { } hero && text.Contains("{errand}", StringComparison.Ordinal))
            text = text.Replace("{errand}", world.Part<QuestsPart>().NextStep(hero).In(language), StringComparison.Ordinal);
        if (text.Contains("{waking}", StringComparison.Ordinal)) text = text.Replace("{waking}", Clock(world.Part<CrowdPart>().WakesAt(speaker)), StringComparison.Ordinal);
        if (line["who"] == Anybody) text = Letters().Replace(text, part => part.Value[0] == '{' ? part.Value : InVoiceOf(speaker.Local!.Key, part.Value));
        return text.Replace("{player}", topic.Player?.Login, StringComparison.Ordinal)
            .Replace("{level}", $"{(topic.Level > 0 ? topic.Level : topic.Player?.Level)}", StringComparison.Ordinal)
            .Replace("{thing}", topic.Thing > 0 ? world.Kinds[topic.Thing].Name(language) : "", StringComparison.Ordinal)
            .Replace("{place}", world.Tables["places"].Find(topic.Place)?.Said("name", language), StringComparison.Ordinal)
            .Replace("{holder}", clans.Find(clans.MineHolder)?.Name.In(language), StringComparison.Ordinal)
            .Replace("{time}", Clock(world.LocalNow), StringComparison.Ordinal);
    });

    private static string Clock(DateTimeOffset time) => time.ToString("H:mm", CultureInfo.InvariantCulture);

    /// <summary>Puts a line in the speaker's own spelling: one local hero writes in capitals, and one in small letters.</summary>
    public static Wording InVoiceOf(Person speaker, Wording words) => Wording.Of(language => InVoiceOf(speaker.Local?.Key, words.In(language)));

    private static string InVoiceOf(string? speaker, string text) => speaker switch
    {
        Loud => text.ToUpperInvariant(),
        Quiet => text.ToLowerInvariant(),
        _ => text,
    };

    private List<int> Today
    {
        get
        {
            var spoken = world.Get<Spoken>();
            if (spoken.Day != world.Today) (spoken.Day, spoken.Lines) = (world.Today, []);
            return spoken.Lines;
        }
    }

    /// <summary>What is said about something certain comes first, the rest by chance.</summary>
    private TableRow? Fresh(IEnumerable<TableRow> lines)
    {
        var fresh = lines.Where(IsFresh).GroupBy(static row => row["quest"] != "" || row["thing"] != "" || row["from"] != "").OrderByDescending(static group => group.Key).FirstOrDefault()?.ToArray();
        return fresh?[fresh[0]["about"] != "" ? 0 : world.Dice.Next(fresh.Length)]; // the plainest answer stands first
    }

    /// <summary>How far the story is in the player's eyes.</summary>
    private static string WeatherOf(Hero? hero)
    {
        var done = hero?.Get<QuestLog>().Done ?? [];
        return Weathers.FirstOrDefault(weather => done.Contains(weather.Quest)).Name ?? "breeze";
    }

    [GeneratedRegex(@"\{\w+\}|[^{]+")]
    private static partial Regex Letters();
}
