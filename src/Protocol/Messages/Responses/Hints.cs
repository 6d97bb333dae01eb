namespace Transport.Messages.Responses.Hints;

/// <summary>
/// CONTEXT_QUICK_BUTTON_HINT_RESPONSE: The hint window of a quick button. HintType is an EHintType value (2 a spell, 8 a
/// dodge); Id is the spell's id and, for a dodge, SubId is the dodge's id (the names, descriptions and icons are looked
/// up by them); Phase tells in which phase the action can be used (1 the move phase, 2 the combat phase, 3 any phase);
/// CanUseMask is a bit mask of requirements that the player does not meet and ActionsMask a bit mask of the actions
/// offered in the window; ActionEffectMessage describes the effect; Side is a spell's school of magic (1 white, 2 black,
/// 3 astral); AddRank the rank that it adds, Probability its chance of success in percent, Manacost, Staminacost and
/// Expowercost its costs, Recharge its recharge; CanCastByMovementPoints tells that the spell can be cast with movement
/// points; RequiredClass and RequiredMinClassLevel name the class and the lowest level within that class that it
/// requires; CombatPanelButtonPlace is the button's place on the combat panel, where a place of 0 means that the button
/// is not shown there.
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

/// <summary>
/// DYNAMIC_HINT_LIST_RESPONSE: Several dynamic hints at once, such as the skill details shown in the skills panel of the
/// character menu.
/// </summary>
[ProtoContract]
public sealed class DynamicHintListResponseMessage
{
    [ProtoMember(1)] public List<DynamicHintResponseMessage> Hints { get; set; } = [];
}

/// <summary>
/// DYNAMIC_HINT_RESPONSE: One dynamic hint. Request repeats the request that it answers (its hint type, the id of the
/// skill or action, and its sub-id, which for a skill is the mastery level); Manacost, Staminacost and Expowercost are
/// the costs, Recharge the recharge, ActionEffectMessage the effect description and Level the mastery level that the hint
/// describes.
/// </summary>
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
