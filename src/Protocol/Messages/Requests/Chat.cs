namespace Transport.Messages.Requests.Chat;

/// <summary>
/// CHAT_REQUEST: A chat message: its text, its kind (MsgType) and, when it goes to one player, that player's user id.
/// </summary>
[ProtoContract]
public sealed class ChatRequestMessage
{
    public ChatRequestMessage() { }

    public ChatRequestMessage(string? message, int msgType)
    {
        Message = message;
        MsgType = msgType;
    }

    [ProtoMember(1)] public string? Message { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MsgType { get; set; }
    [ProtoMember(3)] public int? RecipientId { get; set; }
}

/// <summary>
/// CLAN_CHAT_REQUEST: A message to the clan's chat, or to the alliance's when Alliance is true, and optionally the user
/// id of the one player it goes to.
/// </summary>
[ProtoContract]
public sealed class ClanChatRequestMessage
{
    public ClanChatRequestMessage() { }

    public ClanChatRequestMessage(string? message, bool alliance)
    {
        Message = message;
        Alliance = alliance;
    }

    [ProtoMember(1)] public string? Message { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Alliance { get; set; }
    [ProtoMember(3)] public int? RecipientId { get; set; }
}
