namespace Transport.Messages.Responses.User;

[ProtoContract]
public sealed class ChangeVipResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool Vip { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MaxCharge { get; set; }
}

[ProtoContract]
public sealed class SpellbookResponseMessage
{
    [ProtoMember(1)] public List<SpellbookResponseItemMessage> Spells { get; set; } = [];
}

/// <summary>Side is an <see cref="ESpellSide"/>. Target and its condition are those of UpdateButtonMessage.</summary>
[ProtoContract]
public sealed class SpellbookResponseItemMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Side { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Phase { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Target { get; set; }
    [ProtoMember(5, IsRequired = true)] public int TargetCondition { get; set; }
    [ProtoMember(6, IsRequired = true)] public int ManaCost { get; set; }
    [ProtoMember(7, IsRequired = true)] public int Probability { get; set; }
    [ProtoMember(8)] public int? CombatPanelButtonPlace { get; set; }
}

/// <summary>RegenerationTime is how long it takes to fill an empty indicator, in milliseconds.</summary>
[ProtoContract]
public sealed class UpdateUserIndicatorsResponseMessage
{
    [ProtoMember(1)] public UserIndicatorsMessage? Indicators { get; set; }
    [ProtoMember(2, IsRequired = true)] public long RegenerationTime { get; set; }
}

/// <summary>What the player has learnt, and what he could learn next.</summary>
[ProtoContract]
public sealed class UserAvailableMasteryResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int FreeClassSkills { get; set; }
    [ProtoMember(2)] public List<UserMasteryMessage> Masteries { get; set; } = [];
    [ProtoMember(3)] public List<UserMasteryMessage> ClassMasteries { get; set; } = [];
    [ProtoMember(4)] public List<UserMasteryMessage> AvailableClassMasteries { get; set; } = [];
}

/// <summary>The player's hero, and the settings that the server keeps. The first message after entering the world.</summary>
[ProtoContract]
public sealed class UserInfoResponceMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5, IsRequired = true)] public int RaceId { get; set; }
    [ProtoMember(6, IsRequired = true)] public bool MoveByDoubleClick { get; set; }
    [ProtoMember(7, IsRequired = true)] public bool PhaseAutoComplete { get; set; }
    [ProtoMember(8, IsRequired = true)] public bool ShowClanMsg { get; set; }
    [ProtoMember(9, IsRequired = true)] public bool ShowCommonMsg { get; set; }
    [ProtoMember(10, IsRequired = true)] public bool ShowHint { get; set; }
    [ProtoMember(11, IsRequired = true)] public bool ShowInfoMsg { get; set; }
    [ProtoMember(12, IsRequired = true)] public bool ShowPrivateMsg { get; set; }
    [ProtoMember(13, IsRequired = true)] public bool ShowSysMsg { get; set; }
    [ProtoMember(14, IsRequired = true)] public bool Vip { get; set; }
    [ProtoMember(15, IsRequired = true)] public int Gender { get; set; }
    [ProtoMember(16, IsRequired = true)] public int ClassId { get; set; }
    [ProtoMember(17, IsRequired = true)] public bool InClan { get; set; }
    [ProtoMember(18)] public bool? NeedAddLinkToAccounts { get; set; }
    [ProtoMember(19)] public bool? DisableTutorial { get; set; }
}

/// <summary>What a new level brings.</summary>
[ProtoContract]
public sealed class UserLevelUpGetDialogResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(2, IsRequired = true)] public int DialogType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int SelectedClass { get; set; }
    [ProtoMember(4)] public int? DStrength { get; set; }
    [ProtoMember(5)] public int? DDexterity { get; set; }
    [ProtoMember(6)] public int? DConstitution { get; set; }
    [ProtoMember(7)] public int? DIntelligence { get; set; }
    [ProtoMember(8)] public int? DWisdom { get; set; }
    [ProtoMember(9)] public int? DLuck { get; set; }
    [ProtoMember(10)] public int? DReaction { get; set; }
    [ProtoMember(11)] public List<UserMasteryMessage> ForceMasteries { get; set; } = [];
    [ProtoMember(12)] public List<UserMasteryMessage> SelectableMasteries { get; set; } = [];
}

/// <summary>What has changed in the player's panel. Levels come without the rest, too.</summary>
[ProtoContract]
public sealed class UserPanelResponceMessage
{
    [ProtoMember(1)] public string? Login { get; set; }
    [ProtoMember(2)] public string? Avatar { get; set; }
    [ProtoMember(3)] public int? Level { get; set; }
    [ProtoMember(4)] public long? Exp { get; set; }
    [ProtoMember(5)] public long? NextLevelExp { get; set; }
    [ProtoMember(6)] public UserCashMessage? Cash { get; set; }
}

/// <summary>
/// A list of the spell book. Selector: 1 white, 2 black, 3 astral, 4 dodges. Each entry is an id, its rarity and what the player lacks for
/// the spell, or the second id of a dodge.
/// </summary>
[ProtoContract]
public sealed class UserSpellbookDodgesListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Selector { get; set; }
    [ProtoMember(2)] public List<ThreeIntMessage> Items { get; set; } = [];
}
