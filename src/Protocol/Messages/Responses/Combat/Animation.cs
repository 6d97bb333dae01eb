namespace Transport.Messages.Responses.Combat;

/// <summary>
/// ANIMATION_RESPONCE: One animation script: whether it ends the battle phase (EndBattlePhase) and its groups.
/// </summary>
[ProtoContract]
public sealed class AnimationResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool EndBattlePhase { get; set; }
    [ProtoMember(2)] public List<AnimationGroupMessage> Groups { get; set; } = [];
}

/// <summary>
/// One group of the script: the kind of action that it shows (ActionType) and its items in playing order.
/// </summary>
[ProtoContract]
public sealed class AnimationGroupMessage
{
    [ProtoMember(1, IsRequired = true)] public int ActionType { get; set; }
    [ProtoMember(2)] public List<AnimationItemMessage> Items { get; set; } = [];
}

/// <summary>
/// One step of the script: its kind (Type, a value of the enumeration AnimationItemType: 1 SOURCE_USER_CHANGE_STANCE, 2
/// CHANGE_INDICATOR, 3 EFFECT, 4 TARGET_USER_CHANGE_STANCE), the user ids of the acting and of the target fighter, the
/// name of the animation, a value such as the change of life (Value), an optional visual effect (VisualEffect, a value of
/// the enumeration EAnimationVisualEffect: 1 CRITICAL_HIT, 2 EVADE, 3 ACTIVATE_DODGE, 4 BLOCK, 5 SHIELD_BLOCK, 6
/// DEFLECT_ARROWS, 7 PARRY, 8 SPELL, 9 DRINK, 10 THROW, 11 ACTIVATE_SKILL, 12 UVOROT, 13 ENCHANTMENT_EFFECT, 14 RESURECT)
/// with its sub-id (VisualEffectSubId), the child items (Items), whether playback passes over the item
/// (IgnoreByPlayAnimation), and the user ids of further targets (AdditionalTargets, taken into account when the list
/// holds at least two ids).
/// </summary>
[ProtoContract]
public sealed class AnimationItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int SourceUserId { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int TargetUserId { get; set; }
    [ProtoMember(4)] public string? Animation { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Value { get; set; }
    [ProtoMember(6)] public int? VisualEffect { get; set; }
    [ProtoMember(7)] public int? VisualEffectSubId { get; set; }
    [ProtoMember(9)] public bool? IgnoreByPlayAnimation { get; set; }
    [ProtoMember(10)] public List<int> AdditionalTargets { get; set; } = [];
    [ProtoMember(8)] public List<AnimationItemMessage> Items { get; set; } = [];
}
