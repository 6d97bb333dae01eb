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

    public void AddMessage(ChatResponseMessage message, ChatReader reader)
    {
        _content.Add(new(message, reader));
        if (_content.Count > MAX_MSG_COUNT) _content.RemoveAt(0);
        MessageAddedEvent.Tell();
    }

    /// <param name="but">The only line that stays.</param>
    public void Clear(ChatContent? but = null)
    {
        _content.Clear();
        ContentClearedEvent.Tell();
        if (but is null) return;
        _content.Add(but);
        MessageAddedEvent.Tell();
    }
}
