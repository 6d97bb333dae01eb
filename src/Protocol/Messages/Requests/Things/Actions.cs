namespace Transport.Messages.Requests.Things.Actions;

/// <summary>
/// CONTEXT_ACTION_REQUEST: Runs one of the actions that a thing's hint offers: the thing's id, the action's button, the
/// window it was chosen in (zigzag), the tab, and optionally the quantity, the price (a UserCashMessage with Talls and
/// Gold set), the SingleLot flag and an additional integer. The client sends either the first four fields with or without
/// a quantity, or those together with the price, the SingleLot flag and the additional integer.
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
