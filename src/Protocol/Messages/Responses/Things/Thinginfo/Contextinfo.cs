namespace Transport.Messages.Responses.Things.Thinginfo.Contextinfo;

/// <summary>
/// CONTEXT_INVENTORY_THING_HINT_RESPONSE, CONTEXT_CLAN_TREASURY_THING_HINT_RESPONSE: What the hint of one inventory entry
/// shows in its context: the inventory id, the mask of permitted uses and the mask of the actions offered; where they
/// apply, the entry's current wear (shown against the thing's durability), whether it is bound, whether it belongs to the
/// clan, the time left until it is removed (in milliseconds), whether the product of a recipe can be used, the parameter
/// changes, the sell price, for a recipe the count of each component that the player holds (one TwoIntMessage per
/// component: thing id in Value1, count in Value2), a personal status (1 or 2; with 2 the hint also shows the interval
/// after which the status is removed), and the clan treasury's prices for taking off a worn thing and for giving a thing.
/// CanUseMask holds the ERequiredUseThingConditions bits of the conditions for use that the player does not meet (0:
/// usable); ActionMask holds one bit per EThingActionButton value, and the hint offers a button for each bit set.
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

/// <summary>
/// CONTEXT_THING_HINT_RESPONSE: The context of a thing that is not an inventory entry (a thing by its id): the thing id,
/// the masks of permitted uses and of actions (as in ContextInventoryThingHintResponseMessage), whether the product of a
/// recipe can be used, and the parameter changes.
/// </summary>
[ProtoContract]
public sealed class ContextThingHintResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int CanUseMask { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ActionMask { get; set; }
    [ProtoMember(4)] public int? PrescriptionResultThingCanUse { get; set; }
    [ProtoMember(5)] public GeneralThingInfoParamsMessage? ParamDeltas { get; set; }
}
