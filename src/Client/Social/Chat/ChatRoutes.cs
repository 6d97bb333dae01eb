namespace Ostrel.Client.Social;

/// <summary>How a message is sent, and the tab where the player will find it. What is meant for clans has a request of its own.</summary>
public readonly record struct ChatRoute(EChatMessageType Type, EChatTab Tab)
{
    public bool IsForClans => Type is EChatMessageType.MSG_CLAN or EChatMessageType.MSG_ALLIANCE;
}

/// <summary>Where messages belong: those that come, and those that the player writes.</summary>
public static class ChatRoutes
{
    /// <summary>The tab in which a line is read. What nobody knows is read by everybody.</summary>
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

    /// <summary>
    /// Whether the player has to hear of a line even if the chat is closed: it is for him alone, for his party or for his side in a fight, the world
    /// itself has news, or somebody has paid for everybody to read it.
    /// </summary>
    /// <param name="isCompanion">Who has written it travels with the player: he is heard among the clan's talk, too.</param>
    public static bool Calls(ChatResponseMessage message, int? reader, bool isCompanion) => (EChatMessageType)message.Type switch
    {
        EChatMessageType.MSG_PRIVATE => message.ReceiverId == reader && message.SenderId != reader,
        EChatMessageType.MSG_GLOBAL or EChatMessageType.MSG_TROOP or EChatMessageType.MSG_TEAM => message.SenderId != reader,
        EChatMessageType.MSG_INFO => string.IsNullOrEmpty(message.Sender),
        EChatMessageType.MSG_CLAN => string.IsNullOrEmpty(message.Sender) || isCompanion && message.SenderId != reader,
        _ => false,
    };

    /// <summary>Whether a line waits in its tab until the player has been there, in the next place, too: somebody has written to him, his party or his clan.</summary>
    public static bool Waits(ChatResponseMessage message, int? reader) => message.SenderId != reader && (EChatMessageType)message.Type switch
    {
        EChatMessageType.MSG_PRIVATE or EChatMessageType.MSG_TROOP => true,
        EChatMessageType.MSG_CLAN => !string.IsNullOrEmpty(message.Sender),
        _ => false,
    };

    /// <param name="tab">Where the player wrote it.</param>
    /// <param name="speaksToTeam">There is a fight, and whoever the message is for stands on the player's side.</param>
    public static ChatRoute Of(EChatTab tab, bool isPrivate, bool speaksToTeam) => tab switch
    {
        _ when isPrivate || tab == EChatTab.PRIVATE => new(EChatMessageType.MSG_PRIVATE, EChatTab.PRIVATE),
        EChatTab.COMBAT when speaksToTeam => new(EChatMessageType.MSG_TEAM, EChatTab.TEAM),
        EChatTab.CLAN => new(EChatMessageType.MSG_CLAN, tab),
        EChatTab.ALIANCE => new(EChatMessageType.MSG_ALLIANCE, tab),
        EChatTab.TEAM => new(EChatMessageType.MSG_TEAM, tab),
        EChatTab.FIND_GROUP => new(EChatMessageType.MSG_FIND_GROUP, tab),
        EChatTab.TROOP => new(EChatMessageType.MSG_TROOP, tab),
        _ => new(EChatMessageType.MSG_COMMON, EChatTab.GENERAL),
    };
}
