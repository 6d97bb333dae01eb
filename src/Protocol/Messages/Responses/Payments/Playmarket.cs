namespace Transport.Messages.Responses.Payments.Playmarket;

/// <summary>
/// STORE_CONSUME_PURCHASE_RESPONSE: The server's verdict on a purchase that the client forwarded from the phone store:
/// the product's Sku and Result; when Result is true the client consumes the purchase in the store.
/// </summary>
[ProtoContract]
public sealed class ConsumePurchaseResponseMessage
{
    [ProtoMember(1)] public string? Sku { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Result { get; set; }
}

/// <summary>PLAY_MARKET_CONSUME_PURCHASES_RESPONSE: Several such verdicts at once.</summary>
[ProtoContract]
public sealed class ConsumePurchasesResponseMessage
{
    [ProtoMember(1)] public List<ConsumePurchaseResponseMessage> Items { get; set; } = [];
}
