namespace Transport.Messages.Responses.Things.Actions;

/// <summary>
/// THING_CONTEXT_ACTION_RESPONSE: The result of an action that the player chose on a thing (from its hint, in a shop, the
/// inventory, the market, the clan treasury, the spell book or the global map's quick slots). Id, ButtonId, WindowId and
/// TabId are those of the thing action request that it answers: the thing, the action, the window in which it was chosen
/// and the tab. A window that receives a result for another WindowId ignores it (the global map's quick slots use the
/// window id -104), and a tab applies ChangesInTab only when TabId is the tab it shows. When Success is false the client
/// shows ErrorMessage as an error notice and changes nothing; when it is true the changes are applied: ChangesInSlots to
/// the slots of the character, ChangesInTab to the things listed in the tab.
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

/// <summary>
/// The new state of one slot of the character. SlotId names the slot (an ESlots value). When IsDressed is true the slot
/// now holds the thing described by InventoryId, ThingId, SubType, Rarity, Skin, Image and Level; when it is false the
/// slot is emptied and the thing with that InventoryId is no longer worn.
/// </summary>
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
/// The new state of one thing in a tab: Id is the entry's id in the tab (the inventory id in an inventory tab), ThingId
/// the kind of thing, then its SubType, the name of its picture (Image), Rarity, Quantity, the mask of requirements that
/// the player does not meet (CanUseMask) and Level.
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
