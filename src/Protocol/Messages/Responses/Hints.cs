namespace Transport.Messages.Responses.Hints;

/// <summary>
/// All about a spell or a dodge. Phase: 1 for moving, 2 for fighting, 3 for both. Side is an <see cref="ESpellSide"/>,
/// CanUseMask an <see cref="ERequiredUseThingConditions"/>, ActionsMask an <see cref="EThingActionButton"/>.
/// CombatPanelButtonPlace 0 is no place.
/// </summary>
[ProtoContract]
public sealed class ContextQuickButtonHintResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int HintType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Phase { get; set; }
    [ProtoMember(4, IsRequired = true)] public int CanUseMask { get; set; }
    [ProtoMember(5, IsRequired = true)] public int ActionsMask { get; set; }
    [ProtoMember(6)] public ActionEffectDescriptionMessage? ActionEffectMessage { get; set; }
    [ProtoMember(7)] public int? SubId { get; set; }
    [ProtoMember(8)] public int? Side { get; set; }
    [ProtoMember(9)] public int? AddRank { get; set; }
    [ProtoMember(10)] public int? Probability { get; set; }
    [ProtoMember(11)] public int? Manacost { get; set; }
    [ProtoMember(12)] public int? Staminacost { get; set; }
    [ProtoMember(13)] public int? Expowercost { get; set; }
    [ProtoMember(14)] public int? Recharge { get; set; }
    [ProtoMember(15)] public bool? CanCastByMovementPoints { get; set; }
    [ProtoMember(16)] public int? RequiredClass { get; set; }
    [ProtoMember(17)] public int? RequiredMinClassLevel { get; set; }
    [ProtoMember(18)] public int? CombatPanelButtonPlace { get; set; }
}

[ProtoContract]
public sealed class DynamicHintListResponseMessage
{
    [ProtoMember(1)] public List<DynamicHintResponseMessage> Hints { get; set; } = [];
}

/// <summary>Request is the question. For a skill its SubId is the level that the hint describes.</summary>
[ProtoContract]
public sealed class DynamicHintResponseMessage
{
    [ProtoMember(1)] public DynamicHintRequestMessage? Request { get; set; }
    [ProtoMember(2)] public int? Manacost { get; set; }
    [ProtoMember(3)] public int? Staminacost { get; set; }
    [ProtoMember(4)] public int? Expowercost { get; set; }
    [ProtoMember(5)] public int? Recharge { get; set; }
    [ProtoMember(7)] public int? Level { get; set; }
    [ProtoMember(6)] public ActionEffectDescriptionMessage? ActionEffectMessage { get; set; }
}
