namespace Transport.Messages.Responses.Things.Shop;

/// <summary>
/// SHOP_BLACKSMITH_CONTENT_RESPONSE: The content of one tab of the smithy: the tab number, the window id and the things.
/// The client maps response 360 to this type, but no feature of the client listens for it.
/// </summary>
[ProtoContract]
public sealed class BlacksmithContentResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<BlacksmithThingItemMessage> Things { get; set; } = [];
}

/// <summary>One thing of the smithy: its general description and the player's inventory entries of it.</summary>
[ProtoContract]
public sealed class BlacksmithThingItemMessage
{
    [ProtoMember(1)] public GeneralThingInfoMessage? Thing { get; set; }
    [ProtoMember(2)] public List<BlacksmithInventoryItemMessage> Inventories { get; set; } = [];
}

/// <summary>One inventory entry of a smithy thing: inventory id, quantity, can-use code and sell price.</summary>
[ProtoContract]
public sealed class BlacksmithInventoryItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CanUse { get; set; }
    [ProtoMember(4)] public UserCashMessage? SellPrice { get; set; }
}

/// <summary>
/// MAGIC_CONTENT_RESPONCE: The content of one tab of the magic shop: the tab number, the window id and the spells on
/// offer.
/// </summary>
[ProtoContract]
public sealed class ShopMagicContentResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<ShopMagicContentResponseItem> Items { get; set; } = [];
}

/// <summary>
/// One spell of the magic shop: spell id, mana cost, can-use code, price, rarity, the combat phase and side in which it
/// acts, the description of its effect, and where they apply the class required and the minimal level in that class.
/// </summary>
[ProtoContract]
public sealed class ShopMagicContentResponseItem
{
    [ProtoMember(1, IsRequired = true)] public int SpellId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ManaCost { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CanUse { get; set; }
    [ProtoMember(4)] public UserCashMessage? Price { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Phase { get; set; }
    [ProtoMember(7, IsRequired = true)] public int Side { get; set; }
    [ProtoMember(8)] public ActionEffectDescriptionMessage? ActionEffect { get; set; }
    [ProtoMember(9)] public int? RequiredClass { get; set; }
    [ProtoMember(10)] public int? RequiredMinClassLevel { get; set; }
}

/// <summary>
/// MARKET_CONTENT_RESPONCE, SHOP_GIFT_CONTENT_RESPONSE, SHOP_STORE_CONTENT_RESPONSE, BOX_TAB_RESPONSE,
/// CLAN_TREASURY_RESPONSE: The content of one tab of a trading window: the window id, the tab id where the server names
/// one, whether the window shows its filter panel, and the offers.
/// </summary>
[ProtoContract]
public sealed class ShopTabContentResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(2)] public int? TabId { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool NeedFilterPanel { get; set; }
    [ProtoMember(4)] public List<ShopItemMessage> Items { get; set; } = [];
}

/// <summary>
/// One offer of a tab: the general description of the thing, the can-use code, the price, and where they apply the
/// quantity on offer, the offer's own id (which, when set, identifies the offer in place of the thing id) and a
/// notification-icon value (an icon is shown when it is greater than 0).
/// </summary>
[ProtoContract]
public sealed class ShopItemMessage
{
    [ProtoMember(1)] public GeneralThingInfoMessage? ThingInfo { get; set; }
    [ProtoMember(2, IsRequired = true)] public int CanUse { get; set; }
    [ProtoMember(3)] public UserCashMessage? Price { get; set; }
    [ProtoMember(4)] public int? Quantity { get; set; }
    [ProtoMember(5)] public int? ShopItemId { get; set; }
    [ProtoMember(6)] public int? NotificationIcon { get; set; }
}
