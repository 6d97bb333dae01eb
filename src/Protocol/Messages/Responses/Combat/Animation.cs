namespace Transport.Messages.Responses.Combat;

/// <summary>What a round of a fight looks like: groups one after another, and in each a tree of steps.</summary>
[ProtoContract]
public sealed class AnimationResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool EndBattlePhase { get; set; }
    [ProtoMember(2)] public List<AnimationGroupMessage> Groups { get; set; } = [];
}

/// <summary>ActionType: 1 spell, 2 right hand, 3 left hand, 4 no hand, 5 riposte, 6 effect of a thing.</summary>
[ProtoContract]
public sealed class AnimationGroupMessage
{
    [ProtoMember(1, IsRequired = true)] public int ActionType { get; set; }
    [ProtoMember(2)] public List<AnimationItemMessage> Items { get; set; } = [];
}

/// <summary>
/// Type: 1 the source changes its stance, 2 an indicator changes by Value, 3 effect, 4 the target changes its stance.
/// VisualEffect: 1 critical hit, 2 evade, 3 dodge, 4 block, 5 shield block, 6 deflected arrows, 7 parry, 8 spell, 9 drink, 10
/// throw, 11 skill, 12 side-step, 13 enchantment, 14 resurrection.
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
