namespace Transport.Messages.Responses.Things.Actions;

/// <summary>
/// What has become of an action with a thing. It goes to the window where the player chose it, and a tab takes its changes
/// only if it is still the one that is shown.
/// </summary>
[ProtoContract]
public sealed class ThingContextActionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int WindowId { get; set; }
    [ProtoMember(4, IsRequired = true)] public int TabId { get; set; }
    [ProtoMember(5, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(6)] public string? ErrorMessage { get; set; }
    [ProtoMember(7)] public List<ChangesInSlotsMessage> ChangesInSlots { get; set; } = [];
    [ProtoMember(8)] public List<ChangesInTabMessage> ChangesInTab { get; set; } = [];
}

/// <summary>Something was put on, or taken off. SlotId is a <see cref="SlotType"/>.</summary>
[ProtoContract]
public sealed class ChangesInSlotsMessage
{
    [ProtoMember(1, IsRequired = true)] public int SlotId { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool IsDressed { get; set; }
    [ProtoMember(3)] public int? InventoryId { get; set; }
    [ProtoMember(4)] public int? ThingId { get; set; }
    [ProtoMember(5)] public int? SubType { get; set; }
    [ProtoMember(6)] public int? Rarity { get; set; }
    [ProtoMember(7)] public string? Skin { get; set; }
    [ProtoMember(8)] public string? Image { get; set; }
    [ProtoMember(9)] public int? Level { get; set; }
}

/// <summary>
/// Id is the one by which the tab knows the thing: in the inventory each piece has its own. CanUseMask is an
/// <see cref="ERequiredUseThingConditions"/>.
/// </summary>
[ProtoContract]
public sealed class ChangesInTabMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(7, IsRequired = true)] public int CanUseMask { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Level { get; set; }
}
