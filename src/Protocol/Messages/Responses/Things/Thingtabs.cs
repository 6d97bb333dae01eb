namespace Transport.Messages.Responses.Things.Thingtabs;

/// <summary>
/// THING_TAB_INVENTORY_RESPONSE, ARTEFACT_LIST_FOR_OPERATION_RESPONSE: The content of one tab: the tab number, the window
/// id and the things.
/// </summary>
[ProtoContract]
public sealed class ThingTabInventoryResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<ThingItemMessage> Things { get; set; } = [];
}

/// <summary>
/// One thing of a tab: thing id, sub-type, picture, rarity, level, the player's inventory entries of it, and its name.
/// </summary>
[ProtoContract]
public sealed class ThingItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(7)] public string? Name { get; set; }
    [ProtoMember(6)] public List<InventoryItemMessage> Inventories { get; set; } = [];
}

/// <summary>One inventory entry: inventory id, quantity and, where the server sends it, the can-use code.</summary>
[ProtoContract]
public sealed class InventoryItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(3)] public int? CanUse { get; set; }
}

/// <summary>THING_TYPE_TABS_RESPONSE: The tabs of one window: the window id and the tab ids.</summary>
[ProtoContract]
public sealed class ThingTypeTabsResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(2)] public List<int> TabIds { get; set; } = [];
}
