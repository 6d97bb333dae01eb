namespace Transport.Messages.Requests.Chat;

/// <summary>A line of the chat. Without a recipient the whole channel gets it.</summary>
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
