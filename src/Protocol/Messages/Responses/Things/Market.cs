namespace Transport.Messages.Responses.Things.Market;

/// <summary>
/// GET_MARKET_PRICE_RESTRICTION_RESPONSE: The limits for putting a thing on the market, used by the confirmation dialog.
/// MaxQuantity is the most pieces that can be offered at once (above 1 the dialog asks for a quantity and offers to sell
/// them together in one offer); MinPrice, CurrentPrice and MaxPrice give, per currency, the lowest price, the proposed
/// price and the highest price; a price in talls is always asked for, a price in gold only when the highest gold price is
/// not 0.
/// </summary>
[ProtoContract]
public sealed class MarketPriceRestrictionMessage
{
    [ProtoMember(1, IsRequired = true)] public int MaxQuantity { get; set; }
    [ProtoMember(2)] public UserCashMessage? MinPrice { get; set; }
    [ProtoMember(3)] public UserCashMessage? CurrentPrice { get; set; }
    [ProtoMember(4)] public UserCashMessage? MaxPrice { get; set; }
}

/// <summary>PROPOSALS_RESPONCE: The market's offers of one kind of thing (ThingId).</summary>
[ProtoContract]
public sealed class ProposalsResponceResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3)] public List<ProposalsResponceResponseItemMessage> Items { get; set; } = [];
}

/// <summary>
/// One offer: the offer's MarketContentId, the seller (SellerId, SellerLogin), the Quantity offered, the Price,
/// SingleSlot (true when the pieces are sold together in one offer, so that Price is for the whole quantity; otherwise
/// Price is for one piece) and, when set, the thing's Wear.
/// </summary>
[ProtoContract]
public sealed class ProposalsResponceResponseItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int MarketContentId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SellerId { get; set; }
    [ProtoMember(3)] public string? SellerLogin { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(5)] public UserCashMessage? Price { get; set; }
    [ProtoMember(6, IsRequired = true)] public bool SingleSlot { get; set; }
    [ProtoMember(7)] public int? Wear { get; set; }
}
