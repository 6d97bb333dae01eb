namespace Ostrel.Client.Things;

/// <summary>What a store outside of the game asks for one of the packs of gold.</summary>
/// <param name="ButtonId">Which pack, from 1.</param>
/// <param name="Sku">The store's own name for it; payment pages have none.</param>
/// <param name="PriceValue">As the player reads it: "1,299.00 RUB".</param>
public sealed record StorePriceInfo(int ButtonId, string? Sku, string PriceValue, string CurrencyCode)
{
    /// <summary>Only for statistics.</summary>
    public int? PriceInUsdCentsForAnalytics { get; set; }

    public override string ToString() => $"ButtonId: {ButtonId}, Sku: {Sku}, CurrencyCode: {CurrencyCode}, PriceValue: {PriceValue}";
}
