namespace Transport.Messages.Responses.Things.Thinginfo.Contextinfo;

/// <summary>
/// What can be done with a thing that the player has, and what has become of it. CanUseMask is an
/// <see cref="ERequiredUseThingConditions"/>, ActionMask an <see cref="EThingActionButton"/>. RemoveTime is in milliseconds.
/// Components of a recipe are the ids of things, and how many of them the player has.
/// </summary>
[ProtoContract]
public sealed class ContextInventoryThingHintResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int CanUseMask { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ActionMask { get; set; }
    [ProtoMember(4)] public int? Wear { get; set; }
    [ProtoMember(5)] public bool? Bound { get; set; }
    [ProtoMember(6)] public bool? ClanThing { get; set; }
    [ProtoMember(7)] public long? RemoveTime { get; set; }
    [ProtoMember(8)] public int? PrescriptionResultThingCanUse { get; set; }
    [ProtoMember(9)] public GeneralThingInfoParamsMessage? ParamDeltas { get; set; }
    [ProtoMember(10)] public UserCashMessage? SellPrice { get; set; }
    [ProtoMember(11)] public List<TwoIntMessage> ComponentsCount { get; set; } = [];
    [ProtoMember(12)] public int? PersonalStatus { get; set; }
    [ProtoMember(13)] public long? PersonalStatusRemoveIntervalInSeconds { get; set; }
    [ProtoMember(14)] public int? ClanTreasuryTakeOffWornPrice { get; set; }
    [ProtoMember(15)] public UserCashMessage? ClantreasuryGivePrice { get; set; }
}

/// <summary>What can be done with a thing that the player does not have.</summary>
[ProtoContract]
public sealed class ContextThingHintResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int CanUseMask { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ActionMask { get; set; }
    [ProtoMember(4)] public int? PrescriptionResultThingCanUse { get; set; }
    [ProtoMember(5)] public GeneralThingInfoParamsMessage? ParamDeltas { get; set; }
}
