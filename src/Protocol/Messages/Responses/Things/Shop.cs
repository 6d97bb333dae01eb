/*
 * Describes what shop windows show, as protobuf messages: one for a blacksmith's tab, one for
 * spells, and one for shops, the market and storages. Each names its window and holds a list of
 * entries, and a blacksmith's entry holds a further list with the single pieces of its thing. What
 * is true of the whole kind lies in GeneralThingInfoMessage, while price, quantity and the
 * conditions of use stand beside it.
 */
namespace Transport.Messages.Responses.Things.Shop;

[ProtoContract]
public sealed class BlacksmithContentResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    /// <summary>
    /// ZigZag keeps small negative ids short: -1 goes out as 1, and 1 as 2. Both ends must use it,
    /// or a plain 1 would be read as -1.
    /// </summary>
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<BlacksmithThingItemMessage> Things { get; set; } = [];
}

[ProtoContract]
public sealed class BlacksmithThingItemMessage
{
    [ProtoMember(1)] public GeneralThingInfoMessage? Thing { get; set; }
    /// <summary>
    /// An empty list writes nothing, so a reader can't tell it from a list that was not sent.
    /// </summary>
    [ProtoMember(2)] public List<BlacksmithInventoryItemMessage> Inventories { get; set; } = [];
}

[ProtoContract]
public sealed class BlacksmithInventoryItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CanUse { get; set; }
    [ProtoMember(4)] public UserCashMessage? SellPrice { get; set; }
}

/// <summary>A tab of the shop for spells.</summary>
[ProtoContract]
public sealed class ShopMagicContentResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<ShopMagicContentResponseItem> Items { get; set; } = [];
}

/// <summary>Side is an <see cref="ESpellSide"/>, CanUse an <see cref="ERequiredUseThingConditions"/>.</summary>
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

/// <summary>A tab of a shop, of the market or of a storage.</summary>
[ProtoContract]
public sealed class ShopTabContentResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    /// <summary>
    /// May be missing here, unlike TabNumber in the other two tab messages, so check for null
    /// before comparing it with the tab that is shown.
    /// </summary>
    [ProtoMember(2)] public int? TabId { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool NeedFilterPanel { get; set; }
    [ProtoMember(4)] public List<ShopItemMessage> Items { get; set; } = [];
}

/// <summary>Something on offer. Where the same thing is offered more than once, each offer has an id of its own.</summary>
[ProtoContract]
public sealed class ShopItemMessage
{
    [ProtoMember(1)] public GeneralThingInfoMessage? ThingInfo { get; set; }
    [ProtoMember(2, IsRequired = true)] public int CanUse { get; set; }
    [ProtoMember(3)] public UserCashMessage? Price { get; set; }
    [ProtoMember(4)] public int? Quantity { get; set; }
    /// <summary>
    /// ThingInfo names only the kind of thing, so two offers of the same kind can be told apart by
    /// this id and not by ThingId.
    /// </summary>
    [ProtoMember(5)] public int? ShopItemId { get; set; }
    [ProtoMember(6)] public int? NotificationIcon { get; set; }
}
