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

    /// <summary>Whether the server wants the player to notice it.</summary>
    bool ShowNotificationIcon { get; }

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
    public bool ShowNotificationIcon { get; }
    public override int CanUse { get; set; }

    /// <summary>-1 where there is no end to it.</summary>
    public override int Quantity { get; set; }

    /// <summary>Finds the row of the same id, which has changed. It has nothing to show itself.</summary>
    public static ShopTradeItemDto CreateUpdateMock(ChangesInTabMessage change) => new(change.Id) { CanUse = change.CanUseMask, Quantity = change.Quantity };

    public bool Equals(ShopTradeItemDto? other) => other?.Id == Id;
    public override bool Equals(object? obj) => Equals(obj as ShopTradeItemDto);
    public override int GetHashCode() => Id;
}
