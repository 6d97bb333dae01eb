namespace Transport.Messages.Responses.Things.Market;

/// <summary>
/// For how much a thing may be offered on the market. A greatest price of 0 gold means that it is sold for talls only.
/// </summary>
[ProtoContract]
public sealed class MarketPriceRestrictionMessage
{
    [ProtoMember(1, IsRequired = true)] public int MaxQuantity { get; set; }
    [ProtoMember(2)] public UserCashMessage? MinPrice { get; set; }
    [ProtoMember(3)] public UserCashMessage? CurrentPrice { get; set; }
    [ProtoMember(4)] public UserCashMessage? MaxPrice { get; set; }
}

/// <summary>The offers of one thing on the market, with their sellers.</summary>
[ProtoContract]
public sealed class ProposalsResponceResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3)] public List<ProposalsResponceResponseItemMessage> Items { get; set; } = [];
}

/// <summary>With SingleSlot all pieces are sold together, and the price is for all of them.</summary>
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
