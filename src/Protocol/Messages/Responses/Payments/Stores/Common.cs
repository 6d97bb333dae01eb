namespace Transport.Messages.Responses.Payments.Stores.Common;

/// <summary>
/// TARVO3D_GET_INTEGRATORS_GOLD_PRICES_RESPONSE: The prices of the gold packs in an outside store, one entry per payment
/// dialog button.
/// </summary>
[ProtoContract]
public sealed class Tarvo3DGetIntegratorsGoldPricesResponseMessage
{
    [ProtoMember(1)] public List<Tarvo3DGetIntegratorsGoldPrice> Prices { get; set; } = [];
}

/// <summary>
/// One price: the ButtonId of the gold pack, the CurrencyCode of the price and the price in hundredths of that currency
/// (PriceInCents). The client shows it as PriceInCents divided by 100, with two decimals in the device's number format,
/// then a blank and the code.
/// </summary>
[ProtoContract]
public sealed class Tarvo3DGetIntegratorsGoldPrice
{
    [ProtoMember(1, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(2)] public string? CurrencyCode { get; set; }
    [ProtoMember(3, IsRequired = true)] public int PriceInCents { get; set; }
}
