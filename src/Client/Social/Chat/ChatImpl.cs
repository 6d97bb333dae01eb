namespace Ostrel.Client.Social;

/// <summary>All that was said to the player, and what the chat takes along from place to place.</summary>
public interface IChat
{
    /// <summary>The lines of a tab; empty before the first one.</summary>
    ChatContentHolder GetChatContent(EChatTab tab);

    /// <summary>The chat opens again in the next place, unless the player has closed it.</summary>
    bool IsOpen { get; set; }

    /// <summary>True if the cursor was in the chat's line when the place changed, and comes back with it.</summary>
    bool IsWriting { get; set; }

    /// <summary>The tab of the last message for which the button of the closed chat pulses; 0 while it is quiet.</summary>
    EChatTab Calling { get; set; }

    void Clear();
}

public sealed class ChatImpl : IChat
{
    private readonly Dictionary<EChatTab, ChatContentHolder> _chat = [];

    public bool IsOpen { get; set; }
    public bool IsWriting { get; set; }
    public EChatTab Calling { get; set; }

    public ChatContentHolder GetChatContent(EChatTab tab)
    {
        if (!_chat.TryGetValue(tab, out var holder)) _chat[tab] = holder = new();
        return holder;
    }

    public void Clear()
    {
        foreach (var holder in _chat.Values) holder.Clear();
        (IsOpen, IsWriting, Calling) = (false, false, 0);
    }
}
