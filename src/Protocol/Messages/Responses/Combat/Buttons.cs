namespace Transport.Messages.Responses.Combat.Buttons;

/// <summary>
/// GET_ACTION_EFFECT_DESCRIPTION_RESPONSE: The effect that a button's action would have on a target, for the dialog that
/// confirms the action: the button's kind (ButtonType) and id, the target fighter's user id (TargetId), the description
/// of the effect, and the target's black, white and astral magic protection where the server gives them. The client
/// applies it only when kind, id and target match the button and target of the open dialog.
/// </summary>
[ProtoContract]
public sealed class GetActionEffectDescriptionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ButtonType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int TargetId { get; set; }
    [ProtoMember(4)] public ActionEffectDescriptionMessage? ActionEffectMessage { get; set; }
    [ProtoMember(5)] public int? TargetBlackMagicProtection { get; set; }
    [ProtoMember(6)] public int? TargetWhiteMagicProtection { get; set; }
    [ProtoMember(7)] public int? TargetAstralMagicProtection { get; set; }
}

/// <summary>REFRESH_SPELLBOOK_RESPONSE: The present values of the spells in the player's spell book.</summary>
[ProtoContract]
public sealed class RefreshSpellbookResponseMessage
{
    [ProtoMember(1)] public List<RefreshSpellbookResponseItem> Items { get; set; } = [];
}

/// <summary>
/// One spell: its id, its probability of success (Probability), its mana cost and whether it may be cast with movement
/// points (CanCastByMovementPoints).
/// </summary>
[ProtoContract]
public sealed class RefreshSpellbookResponseItem
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Probability { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ManaCost { get; set; }
    [ProtoMember(4, IsRequired = true)] public bool CanCastByMovementPoints { get; set; }
}

/// <summary>
/// DODGES_LIST_RESPONSE, ACTIVE_ABILITY_LIST_RESPONSE, QUICK_SLOTS_RESPONSE, REFRESH_USED_THING_PANEL_RESPONSE: The
/// buttons of one kind, new or changed; the kind follows from the response id.
/// </summary>
[ProtoContract]
public sealed class UpdateButtonsResponseMessage
{
    [ProtoMember(1)] public List<UpdateButtonMessage> Buttons { get; set; } = [];
}

/// <summary>
/// One button: its id; RefreshType, a bit mask that says which of the other fields the message brings (2147483647, all
/// bits but the sign, describes the button in full; otherwise bit 0x2 brings Count, bit 0x100 brings Recharge,
/// CanActivate and Turn, bit 0x10 brings Enabled and DisableCause); its phase (Phase); the kind of target (Target, a
/// value of the enumeration ETargetType: 1 TARGET_ANY_PLAYER, 2 TARGET_ENEMY, 3 TARGET_ALLY, 4 TARGET_SOURCE, 5
/// TARGET_ALLY_EXCEPT_SOURCE, 6 TARGET_CELL, 7 TARGET_ANY_PLAYER_CELL, 8 TARGET_ENEMY_CELL, 9 TARGET_ALLY_CELL, 10
/// TARGET_SOURCE_CELL) and the target's required condition (TargetCondition, a value of the enumeration ETargetCondition:
/// 1 CONDITION_ALIVE, 2 CONDITION_DEAD, 3 CONDITION_ALIVE_OR_DEAD); the stamina and expower costs; the number left
/// (Count); the recharge (Recharge); CanActivate; Turn; whether it is enabled and, if not, the reason as a text
/// (DisableCause); the id of its sprite in the combat icon atlas (Tarvo3DcombatIconAtlasId) and the id of its description
/// text (Tarvo3DDescriptionId), each replaced by the button id when unset; its name (Name, used for quick slots, while
/// the other kinds take their names from the localised texts); and the name of its picture (Image).
/// </summary>
[ProtoContract]
public sealed class UpdateButtonMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int RefreshType { get; set; }
    [ProtoMember(3)] public int? Phase { get; set; }
    [ProtoMember(4)] public int? Target { get; set; }
    [ProtoMember(5)] public int? TargetCondition { get; set; }
    [ProtoMember(6)] public int? StaminaCost { get; set; }
    [ProtoMember(7)] public int? ExpowerCost { get; set; }
    [ProtoMember(8)] public int? Count { get; set; }
    [ProtoMember(9)] public int? Recharge { get; set; }
    [ProtoMember(10)] public bool? CanActivate { get; set; }
    [ProtoMember(11)] public int? Turn { get; set; }
    [ProtoMember(12)] public bool? Enabled { get; set; }
    [ProtoMember(13)] public string? DisableCause { get; set; }
    [ProtoMember(14)] public int? Tarvo3DcombatIconAtlasId { get; set; }
    [ProtoMember(15)] public int? Tarvo3DDescriptionId { get; set; }
    [ProtoMember(16)] public string? Name { get; set; }
    [ProtoMember(17)] public string? Image { get; set; }
}

/// <summary>
/// USE_BUTTON_RESPONCE: The server's confirmation that the player used a button: the round number, the button's kind
/// (QuickButtonType) and id, and whether the client now deducts the button's costs from the player's indicators
/// (RefreshIndicators; the client does so only when the round number is the present one).
/// </summary>
[ProtoContract]
public sealed class UseButtonResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2, IsRequired = true)] public int QuickButtonType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(4, IsRequired = true)] public bool RefreshIndicators { get; set; }
}
