namespace Transport.Messages.Requests.User;

/// <summary>Gives back all spent points. The price is in talls, so Gold stays false.</summary>
[ProtoContract]
public sealed class RepartitionRequestMessage
{
    public RepartitionRequestMessage() { }

    public RepartitionRequestMessage(bool gold) => Gold = gold;

    [ProtoMember(1, IsRequired = true)] public bool Gold { get; set; }
    [ProtoMember(2)] public int? Race { get; set; }
}

[ProtoContract]
public sealed class SendGiftRequestMessage
{
    public SendGiftRequestMessage() { }

    public SendGiftRequestMessage(int userId, int thingId, string? text)
    {
        UserId = userId;
        ThingId = thingId;
        Text = text;
    }

    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3)] public string? Text { get; set; }
}
