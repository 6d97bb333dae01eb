namespace Transport.Messages.Responses.Payments.Playmarket;

/// <summary>
/// Whether the server has credited what was bought in the phone's store. Only then the store is told that it was used up.
/// </summary>
[ProtoContract]
public sealed class ConsumePurchaseResponseMessage
{
    [ProtoMember(1)] public string? Sku { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Result { get; set; }
}

[ProtoContract]
public sealed class ConsumePurchasesResponseMessage
{
    [ProtoMember(1)] public List<ConsumePurchaseResponseMessage> Items { get; set; } = [];
}
