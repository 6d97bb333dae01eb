namespace Ostrel.Client.Social;

/// <summary>The player who reads the chat.</summary>
/// <param name="IsAlly">Whether a fighter stands on the reader's side; null while there is no fight.</param>
public sealed record ChatReader(int Id, string? Login, Func<int, bool>? IsAlly = null);

/// <summary>One line of the chat, written once when it comes.</summary>
public sealed class ChatContent
{
    private const string
        CHAT_COLOR_MY_LOGIN = "#4EFF00", CHAT_COLOR_OTHER_LOGIN = "#88B8FF", CHAT_COLOR_TIME = "#FFFFFF",
        CHAT_COLOR_ADMIN_MESSAGE = "#FF8884", CHAT_COLOR_GLOBAL_MESSAGE = "#FF922F",
        CHAT_COLOR_COMBAT_ALLY = "#88B8FF", CHAT_COLOR_COMBAT_ENEMY = "#FF8884", TournamentAddress = "TUORNAMENT";

    private static int _linkCounter;

    private readonly ChatReader _reader;
    private readonly List<BaseChatLink> _links = [];

    public ChatContent(ChatResponseMessage message, ChatReader reader)
    {
        (Message, _reader) = (message, reader);
        (Text, Body) = Kind switch
        {
            EChatMessageType.MSG_ADMIN or EChatMessageType.MSG_INFO => Notice(CHAT_COLOR_ADMIN_MESSAGE, isOurs: true),
            EChatMessageType.MSG_GLOBAL => Notice(CHAT_COLOR_GLOBAL_MESSAGE, isOurs: false),
            EChatMessageType.MSG_SYSTEM => Story(),
            EChatMessageType.MSG_TEST or < EChatMessageType.MSG_COMMON or > EChatMessageType.MSG_TROOP => (null, null),
            _ => Talk(),
        };
    }

    public ChatResponseMessage Message { get; }
    public EChatMessageType Kind => (EChatMessageType)Message.Type;

    /// <summary>The whole line with its time, as one text with markup; null for a kind that is not known.</summary>
    public string? Text { get; }

    /// <summary>The same for a list that has the time in a column of its own. Nothing that a player wrote works as markup there.</summary>
    public string? Body { get; }

    /// <summary>In the order in which they stand in the line. No other link of its text counts.</summary>
    public IReadOnlyList<BaseChatLink> Links => _links;

    /// <summary>True for a line that another player has written to the reader.</summary>
    public bool IsForReader => Message.ReceiverId == _reader.Id && Message.SenderId != _reader.Id;

    public bool IsOwn => Message.SenderId == _reader.Id;

    /// <summary>What people have said, letter for letter as they wrote it; null where the world tells something.</summary>
    public string? Written => string.IsNullOrEmpty(Message.Sender) ? null
        : $"{Message.Sender}{(string.IsNullOrEmpty(Message.Receiver) ? "" : $" » {Message.Receiver}")}: {Said}";

    private string Said => Message.Text ?? "";

    private (string, string) Talk()
    {
        var names = Names(isPainted: true);
        return (Smileys.Draw($"<color={CHAT_COLOR_TIME}>[{Message.Time}]</color> {names}{Said}"), Smileys.Draw(names + Markup.Escape(Said)));
    }

    /// <summary>A line in one colour, with its time and without.</summary>
    /// <param name="isOurs">True for the world's own words: only these may have markup.</param>
    private (string, string) Notice(string colour, bool isOurs)
    {
        var (names, safe) = (Names(isPainted: false), isOurs ? Said : Markup.Escape(Said));
        var (opens, closes) = ("", "");
        if (Message.Urls is [{ Url: TournamentAddress }, ..])
        {
            _links.Add(new TournamentChatLink(++_linkCounter));
            (opens, closes) = ($"<link={_linkCounter}><u>", "</u></link>");
        }
        return (Smileys.Draw($"<b><color={colour}>[{Message.Time}] {names}{opens}{Said}{closes}</color></b>"),
            Smileys.Draw($"<b><color={colour}>{names}{opens}{safe}{closes}</color></b>"));
    }

    private (string, string) Story()
    {
        var story = CombatLogText.Read(Said, (id, name) => Name(id, name, isPainted: true,
            colour: _reader.IsAlly is not { } isAlly ? null : isAlly(id) ? CHAT_COLOR_COMBAT_ALLY : CHAT_COLOR_COMBAT_ENEMY));
        return (story, story);
    }

    private string Names(bool isPainted)
    {
        var names = Name(Message.SenderId, Message.Sender, isPainted) + Name(Message.ReceiverId, Message.Receiver, isPainted, " » ");
        return names == "" ? "" : names + ": ";
    }

    private string Name(int? id, string? login, bool isPainted, string before = "", string? colour = null)
    {
        if (string.IsNullOrEmpty(login)) return "";
        var shown = Markup.Escape(login);
        _linkCounter++;
        if (id > 0) _links.Add(new PlayerChatLink(_linkCounter, id.Value, login));
        colour = login == _reader.Login ? CHAT_COLOR_MY_LOGIN : colour ?? CHAT_COLOR_OTHER_LOGIN;
        return $"<link={_linkCounter}><u>{before}{(isPainted ? $"<color={colour}>{shown}</color>" : shown)}</u></link>";
    }
}
