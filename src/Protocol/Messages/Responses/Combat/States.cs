namespace Transport.Messages.Responses.Combat.States;

/// <summary>
/// STATE_GROUPS_ON_USER_RESPONSE: The states that lie on one fighter, shown as icons: the fighter's user id and its
/// states.
/// </summary>
[ProtoContract]
public sealed class StateGroupsOnUserResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(2)] public List<StateGroup> Groups { get; set; } = [];
}

/// <summary>
/// One state: its id, its kind (StateType, a value of the enumeration EStateType: 1 Enchantment, 2 ActiveAbility, 3
/// AbilityEffect, 4 ActiveDodge, 5 DodgeEffect, 6 Aura, 7 UseThingEffect, 8 GlobalEnchantment), which with the id selects
/// its icon, and its frame (Highlighting, a value of the enumeration EHighlightingType: 1 Positive, 2 Negative, 3
/// Neutral).
/// </summary>
[ProtoContract]
public sealed class StateGroup
{
    [ProtoMember(1, IsRequired = true)] public int StateId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int StateType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Highlighting { get; set; }
}

/// <summary>
/// USER_ENCHANTMENT_RESPONCE: The enchantments that lie on one fighter, for its enchantment hint: the fighter's user id
/// and the enchantments.
/// </summary>
[ProtoContract]
public sealed class UserEnchantmentsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<UserEnchantmentsResponseItem> Items { get; set; } = [];
}

/// <summary>One enchantment: its state id, kind and frame as in StateGroup, its duration and its sources.</summary>
[ProtoContract]
public sealed class UserEnchantmentsResponseItem
{
    [ProtoMember(1, IsRequired = true)] public int StateId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int StateType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Highlighting { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Duration { get; set; }
    [ProtoMember(5)] public List<UserEnchantmentsResponseSource> Sources { get; set; } = [];
}

/// <summary>
/// One source of an enchantment: the user id of the fighter from whom it comes (SourceUserId) and its power.
/// </summary>
[ProtoContract]
public sealed class UserEnchantmentsResponseSource
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int SourceUserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Power { get; set; }
}
