namespace Ostrel.Client.Social;

/// <summary>All that was said to the player, and what he was doing in the chat. It outlives places.</summary>
public interface IChat
{
    /// <summary>What is read in a tab. One in which nobody has spoken is empty.</summary>
    ChatContentHolder GetChatContent(EChatTab tab);

    /// <summary>The tab of the open chat, which opens again in the next place; null when the player has closed it.</summary>
    EChatTab? OpenTab { get; set; }

    /// <summary>The place has changed in the middle of a sentence, and he writes on.</summary>
    bool IsWriting { get; set; }

    /// <summary>To whom he spoke there: what he says in the next place is still for him alone.</summary>
    UserContextMenuData? Recipient { get; set; }

    void Clear();
}

public sealed class ChatImpl : IChat
{
    private readonly Dictionary<EChatTab, ChatContentHolder> _chat = [];

    public EChatTab? OpenTab { get; set; }
    public bool IsWriting { get; set; }
    public UserContextMenuData? Recipient { get; set; }

    public ChatContentHolder GetChatContent(EChatTab tab)
    {
        if (!_chat.TryGetValue(tab, out var holder)) _chat[tab] = holder = new();
        return holder;
    }

    public void Clear()
    {
        foreach (var holder in _chat.Values) holder.Clear();
        (OpenTab, IsWriting, Recipient) = (null, false, null);
    }
}
