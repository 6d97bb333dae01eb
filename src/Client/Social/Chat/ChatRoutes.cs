namespace Ostrel.Client.Social;

/// <summary>How a message is sent, and the tab where the player will find it. What is meant for clans has a request of its own.</summary>
public readonly record struct ChatRoute(EChatMessageType Type, EChatTab Tab)
{
    public bool IsForClans => Type is EChatMessageType.MSG_CLAN or EChatMessageType.MSG_ALLIANCE;
}

/// <summary>Where messages belong: those that come, and those that the player writes.</summary>
public static class ChatRoutes
{
    /// <summary>The tab in which a line is shown. Unknown types go to the general tab.</summary>
    public static EChatTab GetMessageTab(int messageType) => (EChatMessageType)messageType switch
    {
        EChatMessageType.MSG_PRIVATE => EChatTab.PRIVATE,
        EChatMessageType.MSG_SYSTEM => EChatTab.COMBAT,
        EChatMessageType.MSG_CLAN => EChatTab.CLAN,
        EChatMessageType.MSG_ALLIANCE => EChatTab.ALIANCE,
        EChatMessageType.MSG_TEAM => EChatTab.TEAM,
        EChatMessageType.MSG_FIND_GROUP => EChatTab.FIND_GROUP,
        EChatMessageType.MSG_TROOP => EChatTab.TROOP,
        _ => EChatTab.GENERAL,
    };

    /// <summary>Whether a line is meant for this reader, alone or with his party: the chat's button and the line's tab pulse for it.</summary>
    public static bool IsForReader(ChatResponseMessage message, int? reader) =>
        (EChatMessageType)message.Type is EChatMessageType.MSG_PRIVATE or EChatMessageType.MSG_TROOP || message.ReceiverId is { } receiver && receiver == reader;

    /// <summary>Whether the world itself has news.</summary>
    public static bool IsNews(ChatResponseMessage message) => (EChatMessageType)message.Type switch
    {
        EChatMessageType.MSG_INFO => true,
        EChatMessageType.MSG_CLAN => string.IsNullOrEmpty(message.Sender),
        _ => false,
    };

    /// <param name="tab">Where the player wrote it.</param>
    /// <param name="isPrivate">Only the addressee may read it.</param>
    /// <param name="recipientId">The addressee; null without one.</param>
    /// <param name="isAlly">Whether a fighter stands on the player's side; null while there is no fight.</param>
    public static ChatRoute Of(EChatTab tab, bool isPrivate, int? recipientId, Func<int, bool>? isAlly) => tab switch
    {
        _ when isPrivate || tab == EChatTab.PRIVATE && recipientId is not null => new(EChatMessageType.MSG_PRIVATE, EChatTab.PRIVATE),
        EChatTab.COMBAT when isAlly is not null && (recipientId is not { } to || isAlly(to)) => new(EChatMessageType.MSG_TEAM, EChatTab.TEAM),
        EChatTab.CLAN => new(EChatMessageType.MSG_CLAN, tab),
        EChatTab.ALIANCE => new(EChatMessageType.MSG_ALLIANCE, tab),
        EChatTab.TEAM => new(EChatMessageType.MSG_TEAM, tab),
        EChatTab.FIND_GROUP => new(EChatMessageType.MSG_FIND_GROUP, tab),
        EChatTab.TROOP => new(EChatMessageType.MSG_TROOP, tab),
        _ => new(EChatMessageType.MSG_COMMON, EChatTab.GENERAL),
    };
}
