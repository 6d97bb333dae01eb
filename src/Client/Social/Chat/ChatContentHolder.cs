namespace Ostrel.Client.Social;

/// <summary>The lines of one tab, the oldest first.</summary>
public sealed class ChatContentHolder
{
    private const int MAX_MSG_COUNT = 150;

    private readonly List<ChatContent> _content = [];

    public event Action? MessageAddedEvent, ContentClearedEvent;

    public IReadOnlyList<ChatContent> Content => _content;

    /// <summary>Where the player was reading: 0 is the newest line.</summary>
    public float CurrentScrollPosition { get; set; }

    public void AddMessage(ChatResponseMessage message, ChatReader reader) => Add(new(message, reader));

    public void Add(ChatContent line)
    {
        _content.Add(line);
        if (_content.Count > MAX_MSG_COUNT) _content.RemoveAt(0);
        MessageAddedEvent.Tell();
    }

    /// <param name="but">The only line that stays.</param>
    public void Clear(ChatContent? but = null)
    {
        _content.Clear();
        ContentClearedEvent.Tell();
        if (but is not null) Add(but);
    }
}
