namespace Transport.Messages.Requests.Things.Actions;

/// <summary>
/// Does one thing of what a hint offers. ButtonId is an <see cref="EThingActionButton"/>, WindowId an
/// <see cref="EThingContextWindow"/>. Selling on the market takes price and lot, too.
/// </summary>
[ProtoContract]
public sealed class ThingContextActionRequestMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(4, IsRequired = true)] public int TabId { get; set; }
    [ProtoMember(5)] public int? Quantity { get; set; }
    [ProtoMember(6)] public UserCashMessage? Cash { get; set; }
    [ProtoMember(7)] public bool? SingleLot { get; set; }
    [ProtoMember(8)] public int? AdditionalInt { get; set; }
}
