/*
 * Carries gold prices of an outside store as protobuf data, in a list whose entries tie a button
 * id to a price and a currency code that may be missing.
 */
namespace Transport.Messages.Responses.Payments.Stores.Common;

/// <summary>What gold costs in a store outside the game.</summary>
[ProtoContract]
public sealed class Tarvo3DGetIntegratorsGoldPricesResponseMessage
{
    [ProtoMember(1)] public List<Tarvo3DGetIntegratorsGoldPrice> Prices { get; set; } = [];
}

[ProtoContract]
public sealed class Tarvo3DGetIntegratorsGoldPrice
{
    [ProtoMember(1, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(2)] public string? CurrencyCode { get; set; }
    /// <summary>
    /// A whole number, so 4.99 is sent as 499 and nothing is lost to rounding.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int PriceInCents { get; set; }
}
