using System.Globalization;

namespace Ostrel.Server;

/// <summary>
/// Delivers what players and local heroes say, to each listener in his own language, and the world's own news. Private lines and news wait
/// for a hero who is away.
/// </summary>
public sealed class ChatPart(World world) : IWorldPart
{
    /// <summary>Stands in news for the time until which they last, in seconds: some read them late.</summary>
    public const string SecondsLeft = "{left}";

    private const int HeraldPrice = 24;

    private readonly Dictionary<EChatMessageType, Func<Player, IEnumerable<Person>>> _channels = [];
    private readonly Dictionary<EUserListType, Func<Hero, IEnumerable<Person>>> _lists = [];

    private CrowdPart Crowd => world.Part<CrowdPart>();

    /// <summary>Raised when a player has said something.</summary>
    public event Action<Speech>? Said;

    /// <param name="Receiver">The person whom the speaker has named; null for none.</param>
    /// <param name="Listeners">All who have heard it, local heroes among them.</param>
    public sealed record Speech(Player Speaker, EChatMessageType Channel, string Text, Person? Receiver, IReadOnlyList<Person> Listeners);

    public void Answer(RequestTable requests)
    {
        _channels[EChatMessageType.MSG_COMMON] = player => Crowd.In(Crowd.PlaceOf(Crowd.Of(player.Hero)));
        _channels[EChatMessageType.MSG_FIND_GROUP] = _ => Crowd.Awake;
        _channels[EChatMessageType.MSG_GLOBAL] = player =>
        {
            player.Hero.Pay(new(Gold: world.Tables["prices"].Find(HeraldPrice)!.Int("gold")));
            return Crowd.Awake;
        };
        requests.On<ChatRequestMessage>(CHAT_REQUEST, (player, line, _) => Hear(player, (EChatMessageType)line.MsgType, line.Message, line.RecipientId));
        requests.On<ClanChatRequestMessage>(CLAN_CHAT_REQUEST, (player, line, _) =>
            Hear(player, line.Alliance ? EChatMessageType.MSG_ALLIANCE : EChatMessageType.MSG_CLAN, line.Message, line.RecipientId));
        requests.On<SingleIntMessage>(TARVO3D_PLAYER_LIST_REQUEST, (player, list, reply) => reply(TARVO3D_PLAYER_LIST_RESPONSE, ListOf(player, (EUserListType)list.Value)));
    }

    /// <summary>Says who belongs to a hero's party, clan or side in a fight: they are listed beside its channel, and hear what is said there.</summary>
    public void Open(EChatMessageType channel, EUserListType list, Func<Hero, IEnumerable<Person>> members)
    {
        List(list, members);
        _channels[channel] = player => members(player.Hero);
    }

    /// <summary>Says who stands in one of the lists beside the chat.</summary>
    public void List(EUserListType list, Func<Hero, IEnumerable<Person>> members) => _lists[list] = members;

    /// <summary>Sends a player one of his lists of people.</summary>
    public void TellList(Player player, EUserListType list) => player.Send(TARVO3D_PLAYER_LIST_RESPONSE, ListOf(player, list));

    /// <summary>Sends the lists that this person is in again, because his level has changed.</summary>
    public void TellListsWith(Person who)
    {
        foreach (var player in world.Players)
            foreach (var (list, members) in _lists)
                if (members(player.Hero).Any(member => member.Id == who.Id)) TellList(player, list);
    }

    /// <summary>Says something to all of them.</summary>
    /// <param name="receiver">The person addressed; null for none. The others hear it, too.</param>
    public void Say(EChatMessageType channel, Person speaker, Wording words, IEnumerable<Person> listeners, Person? receiver = null)
    {
        foreach (var player in listeners.Select(person => person.Hero?.Player).OfType<Player>().ToArray()) Send(player, channel, speaker, words, receiver);
    }

    /// <summary>Says something to one hero alone, as soon as he can hear it.</summary>
    /// <param name="isNews">True for a line that answers nothing. It waits until the hero's fight is over, where he would miss it.</param>
    public void Whisper(Person speaker, Hero to, Wording words, bool isNews = false) => Deliver(to, new(speaker.Id, words, world.Now, IsNews: isNews));

    /// <summary>Tells a hero the world's news. If he is away, on his way or in a fight, he reads them once, afterwards.</summary>
    /// <param name="tab">The tab where they appear, such as that of his clan.</param>
    /// <param name="lasts">Later they aren't worth a word any more; null for what is always good to know.</param>
    /// <param name="leadsTo">What a click on them opens, as clients know it.</param>
    public void Tell(Hero hero, Wording news, EChatMessageType tab = EChatMessageType.MSG_INFO, TimeSpan? lasts = null, string? leadsTo = null) =>
        Deliver(hero, new(From: 0, news, world.Now, tab, world.Now + lasts, leadsTo));

    /// <summary>Tells a player what happens in his fight, with the marks that clients know.</summary>
    public static void TellStory(Player player, string story) =>
        player.Send(CHAT_RESPONCE, new ChatResponseMessage { Type = (int)EChatMessageType.MSG_SYSTEM, Text = story, Time = TimeOf(player.World.LocalNow) });

    /// <summary>Delivers the waiting lines, now that the player sees his place.</summary>
    public void Settled(Player player)
    {
        var waiting = player.Hero.Get<WaitingLines>().Lines;
        WaitingLines.Line[] due = [.. waiting.Where(line => CanRead(player, line))];
        waiting.RemoveAll(due.Contains);
        foreach (var line in due.Where(line => line.Until is null || line.Until > world.Now)) Send(player, line);
    }

    private void Deliver(Hero to, WaitingLines.Line line)
    {
        if (to.Player is { } player && CanRead(player, line)) Send(player, line);
        else to.Get<WaitingLines>().Add(line);
    }

    /// <summary>True if the player would see this line now. On the way to a place and in a fight only private answers are seen.</summary>
    private static bool CanRead(Player player, WaitingLines.Line line) =>
        line.Tab == EChatMessageType.MSG_PRIVATE && !line.IsNews || PlacesPart.SeesPlace(player) && !FightsPart.IsFighting(player.Hero);

    private void Send(Player to, WaitingLines.Line line)
    {
        if (line.From == 0) to.Send(CHAT_RESPONCE, new ChatResponseMessage
        {
            Type = (int)line.Tab, Text = line.Words.In(to.Language).Replace(SecondsLeft, SecondsUntil(line.Until), StringComparison.Ordinal), Time = TimeOf(world.LocalNow), Urls = line.LeadsTo is { } there ? [new() { Url = there }] : [],
        });
        else if (Crowd.Find(line.From) is { } speaker) Send(to, line.Tab, speaker, line.Words, Crowd.Of(to.Hero), line.At);
    }

    private PlayerListResponseMessage ListOf(Player player, EUserListType list) => new()
    {
        Type = (int)list, UserInfo = [.. (_lists.GetValueOrDefault(list)?.Invoke(player.Hero) ?? []).Select(person => Crowd.RowOf(person, player.Language))],
    };

    /// <summary>Local heroes have a name in each language: who reads one that he doesn't know learns behind the line who is meant.</summary>
    private Wording Explain(string text, string writtenIn)
    {
        var names = Crowd.Locals.Select(local => (Written: Ear.NameIn(text, local.Name), local.Name)).Where(static name => name.Written is not null).ToArray();
        return Wording.Of(language =>
        {
            string[] others = language == writtenIn ? [] : [.. names.Where(name => name.Written != name.Name.In(language)).Select(name => $"{name.Written} = {name.Name.In(language)}")];
            return others.Length == 0 ? text : $"{text} ({string.Join(", ", others)})";
        });
    }

    private void Hear(Player player, EChatMessageType channel, string? message, int? recipientId)
    {
        var text = string.Concat((message ?? "").Where(static letter => !char.IsControl(letter))).Trim();
        if (text == "") return;
        if (text.Length > TextLimits.Line) throw new Refusal("text_too_long", ("count", TextLimits.Line));
        var (speaker, receiver) = (Crowd.Of(player.Hero), recipientId is { } id ? Crowd.Need(id) : null);
        if (channel == EChatMessageType.MSG_TEAM && !FightsPart.SideOf(player.Hero).Any())
        {
            HearLate(player, text);
            return;
        }
        IReadOnlyList<Person> listeners = [];
        var words = Explain(text, player.Language);
        if (channel == EChatMessageType.MSG_PRIVATE)
        {
            if (receiver is null) throw new Refusal("name_unknown");
            Send(player, channel, speaker, words, receiver);
            if (receiver.Hero is { } other && other != player.Hero)
            {
                if (other.Player is null && !other.Get<WaitingLines>().Lines.Exists(line => line.From == speaker.Id)) Tell(player.Hero, world.Words("chat_away", ("hero", other.Login)));
                Whisper(speaker, other, words);
            }
        }
        else if (_channels.TryGetValue(channel, out var whoHears)) Say(channel, speaker, words, listeners = [.. whoHears(player)], receiver);
        else return;
        Said?.Invoke(new(player, channel, text, receiver, listeners));
    }

    /// <summary>
    /// Delivers a line to the player's side that came after the end of the fight: to his party, and to each of the others who fought beside
    /// him.
    /// </summary>
    private void HearLate(Player player, string text)
    {
        int[] party = [.. _channels[EChatMessageType.MSG_TROOP](player).Select(static member => member.Id)];
        if (party.Length > 0) Hear(player, EChatMessageType.MSG_TROOP, text, null);
        foreach (var friend in FightsPart.LastFriendsOf(player.Hero).Except(party).ToArray()) Hear(player, EChatMessageType.MSG_PRIVATE, text, friend);
    }

    private void Send(Player to, EChatMessageType channel, Person speaker, Wording words, Person? receiver, DateTimeOffset? at = null) => to.Send(CHAT_RESPONCE, new ChatResponseMessage
    {
        Type = (int)channel, Text = words.In(to.Language), Time = TimeOf(at?.ToOffset(world.LocalNow.Offset) ?? world.LocalNow),
        SenderId = speaker.Id, Sender = speaker.Name.In(to.Language), ReceiverId = receiver?.Id, Receiver = receiver?.Name.In(to.Language),
    });

    /// <summary>The seconds until then, rounded to fives.</summary>
    private string SecondsUntil(DateTimeOffset? time)
    {
        const int step = 5;
        return $"{Math.Max(1, Math.Round(((time ?? world.Now) - world.Now).TotalSeconds / step)) * step}";
    }

    private static string TimeOf(DateTimeOffset time) => time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
}

/// <summary>What a hero has to hear as soon as he can.</summary>
[Saved("waiting lines")]
public sealed class WaitingLines
{
    private const int Most = 100;

    public List<Line> Lines { get; init; } = [];

    /// <summary>Adds a line. When there are too many, the oldest goes.</summary>
    public void Add(Line line)
    {
        Lines.Add(line);
        if (Lines.Count > Most) Lines.RemoveAt(0);
    }

    /// <param name="From">0 for the world itself.</param>
    /// <param name="Until">After this moment the line is dropped; null for never.</param>
    public sealed record Line(int From, Wording Words, DateTimeOffset At, EChatMessageType Tab = EChatMessageType.MSG_PRIVATE, DateTimeOffset? Until = null, string? LeadsTo = null, bool IsNews = false);
}
