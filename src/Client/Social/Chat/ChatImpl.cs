namespace Ostrel.Client.Social;

/// <summary>All that was said to the player, and what he was doing in the chat. It outlives places.</summary>
public interface IChat
{
    /// <summary>What is read in a tab. One in which nobody has spoken is empty.</summary>
    ChatContentHolder GetChatContent(EChatTab tab);

    /// <summary>It opens again in the next place, unless the player has closed it.</summary>
    bool IsOpen { get; set; }

    /// <summary>When it has last closed, on the wall's clock.</summary>
    double ClosedAt { get; set; }

    /// <summary>When he has last said something, by <see cref="Clock.Watched"/>.</summary>
    double SpokeAt { get; set; }

    /// <summary>Whom the player has chosen to speak to; null before he has chosen anybody.</summary>
    EChatMessageType? Readers { get; set; }

    /// <summary>The place changes while he writes, or wants to: in the next one he goes on.</summary>
    bool IsWriting { get; set; }

    /// <summary>To whom he spoke there: what he says in the next place is still for him alone.</summary>
    UserContextMenuData? Recipient { get; set; }

    /// <summary>With whom he has last talked alone: among private messages his words are for him.</summary>
    UserContextMenuData? Companion { get; set; }

    /// <summary>What friends have written last in a tab that hasn't been open since: the chat's button calls for it, in the next place, too.</summary>
    Dictionary<EChatTab, ChatResponseMessage> Unseen { get; }

    /// <summary>The player has chosen a tab himself.</summary>
    void Choose(EChatTab tab, EChatMessageType readers);

    /// <summary>These are those to whom he has chosen to speak. His party is, after a fight, if he spoke to his side there.</summary>
    bool IsStillReadBy(EChatMessageType readers);

    /// <summary>The tab that he has chosen last, of those that he has now: one goes with a fight or a party, and he is back in the one before.</summary>
    EChatTab? Chosen(IReadOnlyList<EChatTab> tabs);

    void Clear();
}

public sealed class ChatImpl : IChat
{
    private readonly Dictionary<EChatTab, ChatContentHolder> _chat = [];
    private readonly List<EChatTab> _chosen = [];

    public bool IsOpen { get; set; }
    public double ClosedAt { get; set; } = double.MinValue;
    public double SpokeAt { get; set; } = double.MinValue;
    public EChatMessageType? Readers { get; set; }
    public bool IsWriting { get; set; }
    public UserContextMenuData? Recipient { get; set; }
    public UserContextMenuData? Companion { get; set; }
    public Dictionary<EChatTab, ChatResponseMessage> Unseen { get; } = [];

    public void Choose(EChatTab tab, EChatMessageType readers)
    {
        Readers = readers;
        _chosen.Remove(tab);
        _chosen.Add(tab);
    }

    /// <summary>Those who stood beside him in a fight go on with him.</summary>
    private bool IsBackWithFriends(IReadOnlyList<EChatTab> tabs) => _chosen is [.., EChatTab.TEAM] && !tabs.Contains(EChatTab.TEAM) && tabs.Contains(EChatTab.TROOP);

    public bool IsStillReadBy(EChatMessageType readers) => readers == Readers || (Readers, readers) == (EChatMessageType.MSG_TEAM, EChatMessageType.MSG_TROOP);

    public EChatTab? Chosen(IReadOnlyList<EChatTab> tabs) => IsBackWithFriends(tabs) ? EChatTab.TROOP : _chosen.FindLastIndex(tabs.Contains) is >= 0 and var last ? _chosen[last] : null;

    public ChatContentHolder GetChatContent(EChatTab tab)
    {
        if (!_chat.TryGetValue(tab, out var holder)) _chat[tab] = holder = new();
        return holder;
    }

    public void Clear()
    {
        foreach (var holder in _chat.Values) holder.Clear();
        _chosen.Clear();
        Unseen.Clear();
        (IsOpen, IsWriting, Readers, Recipient, Companion) = (false, false, null, null, null);
    }
}
