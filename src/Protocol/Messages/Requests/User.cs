namespace Transport.Messages.Requests.User;

/// <summary>
/// REPARTITION_REQUEST: A repartition. The client sends it, once the player has confirmed its price in talls, with Gold
/// false and Race unset.
/// </summary>
[ProtoContract]
public sealed class RepartitionRequestMessage
{
    public RepartitionRequestMessage() { }

    public RepartitionRequestMessage(bool gold) => Gold = gold;

    [ProtoMember(1, IsRequired = true)] public bool Gold { get; set; }
    [ProtoMember(2)] public int? Race { get; set; }
}

/// <summary>
/// SEND_GIFT_REQUEST: A gift: the receiving player's user id, the id of the thing given and the accompanying text.
/// </summary>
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
