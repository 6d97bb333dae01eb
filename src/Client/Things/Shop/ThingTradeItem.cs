namespace Ostrel.Client.Things;

/// <summary>Something on offer: in a shop, on the market, in a storage.</summary>
public interface IThingTradeItem : ITabContentItem, IThingFilterItem
{
    /// <summary>The mask of what the hero lacks; 0 when he lacks nothing.</summary>
    new int CanUse { get; set; }

    /// <summary>By which its hint and the requests about it know it.</summary>
    int Id { get; }
    UserCashMessage? Price { get; }
    IGeneralThingInfoDescription? ThingInfo { get; }

    /// <summary>How much more or less it gives than what the hero wears in its place; null while nobody has compared them.</summary>
    GeneralThingInfoParamsMessage? Comparison { get; }
    bool ShowNotificationIcon { get; }

    /// <summary>The hero has one already, but doesn't wear it.</summary>
    bool IsInBag => false;

    int? IThingFilterItem.Level => ThingInfo?.Level;
    int? IThingFilterItem.PreferableClassMask => ThingInfo?.PreferableClassMask;
    string? IThingFilterItem.Name => ThingInfo?.Name;
}

public sealed class ShopTradeItemDto : AbstractTabContentItem, IThingTradeItem, IEquatable<ShopTradeItemDto>
{
    private const int Unlimited = -1;

    private ShopTradeItemDto(int id) => Id = id;

    public ShopTradeItemDto(ShopItemMessage message) : this(message.ShopItemId ?? message.ThingInfo?.ThingId ?? 0)
    {
        ThingInfo = message.ThingInfo is { } thing ? new GeneralThingInfoDescription(thing) : null;
        (Price, CanUse, Quantity) = (message.Price, message.CanUse, message.Quantity ?? Unlimited);
        ShowNotificationIcon = message.NotificationIcon > 0;
    }

    public int Id { get; }
    public UserCashMessage? Price { get; }
    public IGeneralThingInfoDescription? ThingInfo { get; set; }
    public GeneralThingInfoParamsMessage? Comparison { get; set; }
    public bool ShowNotificationIcon { get; }
    public bool IsInBag { get; set; }
    private int Level => ThingInfo?.Level ?? 0;
    private bool IsWorn => ThingInfo is { } thing && ThingsHelper.CanThingBeWorn(thing.ThingSubType);
    public override int CanUse { get; set; }

    /// <summary>-1 where there is no end to it.</summary>
    public override int Quantity { get; set; }

    /// <summary>Finds the row of the same id, which has changed. It has nothing to show itself.</summary>
    public static ShopTradeItemDto CreateUpdateMock(ChangesInTabMessage change) => new(change.Id) { CanUse = change.CanUseMask, Quantity = change.Quantity };

    /// <summary>
    /// A page of a shop: first what the hero can wear, the best of it on top, then what he may grow into. All else stays as the server
    /// ordered it: a hand that knows the place of a potion buys the same one at the next level, too.
    /// </summary>
    public static List<IThingTradeItem> ListOf(IEnumerable<ShopItemMessage> items) =>
        [.. items.Select(static item => new ShopTradeItemDto(item)).OrderBy(static item => !item.IsWorn ? 0 : item.CanUse == 0 ? -item.Level : 1 + item.Level)];

    public bool Equals(ShopTradeItemDto? other) => other?.Id == Id;
    public override bool Equals(object? obj) => Equals(obj as ShopTradeItemDto);
    public override int GetHashCode() => Id;
}
