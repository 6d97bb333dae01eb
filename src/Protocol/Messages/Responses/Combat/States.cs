/*
 * Reports the effects on a fighter in two depths: a short list of groups for the icons, and a
 * longer one with duration and sources for the hint. Both describe an effect by the same three
 * numbers, StateId, StateType and Highlighting, so a hint entry can be matched to its icon.
 */
namespace Transport.Messages.Responses.Combat.States;

/// <summary>The lasting effects on a fighter, as icons.</summary>
[ProtoContract]
public sealed class StateGroupsOnUserResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(2)] public List<StateGroup> Groups { get; set; } = [];
}

/// <summary>StateType is an <see cref="EStateType"/>, Highlighting an <see cref="EHighlightingType"/>.</summary>
[ProtoContract]
public sealed class StateGroup
{
    [ProtoMember(1, IsRequired = true)] public int StateId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int StateType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Highlighting { get; set; }
}

/// <summary>The enchantments on a fighter, for their hint.</summary>
[ProtoContract]
public sealed class UserEnchantmentsResponseMessage
{
    /// <summary>
    /// Plain here but ZigZag in StateGroupsOnUserResponseMessage, so the two ids differ in bytes
    /// though not in meaning.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<UserEnchantmentsResponseItem> Items { get; set; } = [];
}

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
/// One entry for each source, so an effect with several sources keeps their powers apart.
/// </summary>
[ProtoContract]
public sealed class UserEnchantmentsResponseSource
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int SourceUserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Power { get; set; }
}
