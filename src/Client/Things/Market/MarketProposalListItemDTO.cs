/*
 * Wraps one offer from the server's answer for the list and the buying box. It reads and writes
 * through to the message, ranks offers by the price of one piece, and passes a wish to buy on to
 * whoever listens to OnBuy.
 */
namespace Ostrel.Client.Things;

/// <summary>What one player asks for a thing. The better offer comes first.</summary>
public sealed class MarketProposalListItemDTO(ProposalsResponceResponseItemMessage message, IGeneralThingInfoDescription thingDescription)
    : IComparable<MarketProposalListItemDTO>, IChangingItem
{
    private const float Equal = 0.00001f;

    public event Action? OnBuy, OnRefresh;

    public int MarketContentId => message.MarketContentId;
    public int SellerId => message.SellerId;
    public string SellerLogin => message.SellerLogin ?? "";
    public int? Wear => message.Wear;
    public IGeneralThingInfoDescription ThingDescription => thingDescription;

    /// <summary>All pieces go together, and <see cref="Price"/> is for all of them; otherwise it is for one.</summary>
    public bool SingleSlot => message.SingleSlot;
    public UserCashMessage? Price => message.Price;

    public int Quantity
    {
        get => message.Quantity;
        // Changes the message itself, then tells listeners, so UnitGold and UnitTalls already
        // follow the new count.
        set
        {
            message.Quantity = value;
            OnRefresh.Tell();
        }
    }

    public float UnitGold => Unit(Price?.Gold);
    public float UnitTalls => Unit(Price?.Talls);

    public void Buy() => OnBuy?.Invoke();

    public int CompareTo(MarketProposalListItemDTO? other)
    {
        if (other is null) return 1;
        // Gold decides first. Only when it differs by no more than the tolerance do talls count,
        // and after them the smaller quantity.
        if (Math.Abs(UnitGold - other.UnitGold) > Equal) return UnitGold.CompareTo(other.UnitGold);
        var talls = UnitTalls.CompareTo(other.UnitTalls);
        return talls != 0 ? talls : Quantity - other.Quantity;
    }

    /// <summary>
    /// A lot of 5 for 10 talls gives 2; a price for one stays as it is. Max avoids dividing by 0.
    /// </summary>
    private float Unit(float? amount) => (amount ?? 0) / (SingleSlot ? Math.Max(1, Quantity) : 1);
}
