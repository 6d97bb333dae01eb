namespace Transport.Messages.Responses.Combat.Buttons;

/// <summary>Repeats the question, since the player may have gone on to another button or target.</summary>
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

/// <summary>What has changed in the spells of a fighter.</summary>
[ProtoContract]
public sealed class RefreshSpellbookResponseMessage
{
    [ProtoMember(1)] public List<RefreshSpellbookResponseItem> Items { get; set; } = [];
}

[ProtoContract]
public sealed class RefreshSpellbookResponseItem
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Probability { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ManaCost { get; set; }
    [ProtoMember(4, IsRequired = true)] public bool CanCastByMovementPoints { get; set; }
}

/// <summary>Buttons of a fighter, new or changed. The response's id says of which kind.</summary>
[ProtoContract]
public sealed class UpdateButtonsResponseMessage
{
    [ProtoMember(1)] public List<UpdateButtonMessage> Buttons { get; set; } = [];
}

/// <summary>
/// RefreshType says what the message brings: all of it (int.MaxValue), or Count (0x2), Enabled with its cause (0x10), or the
/// recharge with CanActivate and Turn (0x100). Target: 1 any player, 2 enemy, 3 ally, 4 oneself, 5 ally except oneself, and 6
/// to 10 a cell: any, with any player, an enemy, an ally, oneself. TargetCondition: 1 alive, 2 dead, 3 either. Without ids of
/// their own, picture and description go by the button's id.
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
/// The player has used a button. RefreshIndicators: its costs are to be taken off now, if the round is still the same.
/// </summary>
[ProtoContract]
public sealed class UseButtonResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2, IsRequired = true)] public int QuickButtonType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(4, IsRequired = true)] public bool RefreshIndicators { get; set; }
}
