namespace Ostrel.Client.Social;

/// <param name="recipientId">The addressee; null for everybody in the channel.</param>
public sealed class ChatRequest(int? recipientId, EChatMessageType type, string text)
    : BaseRequest(CHAT_REQUEST, new ChatRequestMessage(text, (int)type) { RecipientId = recipientId });

/// <summary>Says something to the clan, or to all clans of its alliance.</summary>
public sealed class ClanChatRequest(int? recipientId, bool alliance, string text)
    : BaseRequest(CLAN_CHAT_REQUEST, new ClanChatRequestMessage(text, alliance) { RecipientId = recipientId });
