/*
 * Lists the things that the player has, as protobuf messages. One message names the tabs of a
 * window, another fills a tab, and both carry the WindowId that ties them together. Within a tab,
 * things are grouped by kind, and each kind lists its pieces.
 */
namespace Transport.Messages.Responses.Things.Thingtabs;

/// <summary>A tab of things that the player has.</summary>
[ProtoContract]
public sealed class ThingTabInventoryResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(3)] public List<ThingItemMessage> Things { get; set; } = [];
}

/// <summary>A kind of thing, with each piece of it that the player has.</summary>
[ProtoContract]
public sealed class ThingItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(7)] public string? Name { get; set; }
    /// <summary>
    /// Has number 6 though it stands after 7. The number and not the place decides how a field is
    /// read, so members may be moved but not renumbered.
    /// </summary>
    [ProtoMember(6)] public List<InventoryItemMessage> Inventories { get; set; } = [];
}

[ProtoContract]
public sealed class InventoryItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Quantity { get; set; }
    /// <summary>
    /// Null means that nothing was said about use, which is not the same as a 0.
    /// </summary>
    [ProtoMember(3)] public int? CanUse { get; set; }
}

/// <summary>TabIds are <see cref="EThingTabType"/>.</summary>
[ProtoContract]
public sealed class ThingTypeTabsResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(2)] public List<int> TabIds { get; set; } = [];
}
