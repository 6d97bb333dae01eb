namespace Transport.Messages.Responses.User;

/// <summary>CHANGE_VIP_RESPONSE: A change of VIP status: the new status and the new maximal charge.</summary>
[ProtoContract]
public sealed class ChangeVipResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool Vip { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MaxCharge { get; set; }
}

/// <summary>SPELLBOOK_RESPONCE: The player's spell book.</summary>
[ProtoContract]
public sealed class SpellbookResponseMessage
{
    [ProtoMember(1)] public List<SpellbookResponseItemMessage> Spells { get; set; } = [];
}

/// <summary>
/// One spell: id, side, phase, target, target condition, mana cost, probability and, where it has one, the place of its
/// button on the combat panel.
/// </summary>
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

/// <summary>UPDATE_USER_INDICATORS_RESPONSE: The player's indicators and the regeneration time.</summary>
[ProtoContract]
public sealed class UpdateUserIndicatorsResponseMessage
{
    [ProtoMember(1)] public UserIndicatorsMessage? Indicators { get; set; }
    [ProtoMember(2, IsRequired = true)] public long RegenerationTime { get; set; }
}

/// <summary>
/// USER_MASTERY_RESPONCE: The player's masteries for the skills panel: the number of free class skills, the general
/// masteries, the class masteries and the class masteries still available.
/// </summary>
[ProtoContract]
public sealed class UserAvailableMasteryResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int FreeClassSkills { get; set; }
    [ProtoMember(2)] public List<UserMasteryMessage> Masteries { get; set; } = [];
    [ProtoMember(3)] public List<UserMasteryMessage> ClassMasteries { get; set; } = [];
    [ProtoMember(4)] public List<UserMasteryMessage> AvailableClassMasteries { get; set; } = [];
}

/// <summary>
/// USER_INFO_RESPONCE: The player's identity and preferences, sent after login: user id, login, level, picture, race id,
/// the preferences (move by double click, automatic completion of a combat phase, showing of clan, common, information,
/// private and system chat messages, showing of hints), VIP status, gender, class id, clan membership, and where the
/// server sends them whether to offer linking the account and whether the tutorial is switched off.
/// </summary>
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

/// <summary>
/// USER_LEVEL_UP_GET_DIALOG_RESPONSE: The content of the level-up dialog: the new level, the dialog type, the class
/// selected, the attribute increases where they apply (strength, dexterity, constitution, intelligence, wisdom, luck,
/// reaction), the masteries granted and the masteries to choose from.
/// </summary>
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

/// <summary>
/// USER_PANEL_RESPONSE: The player's panel: login, avatar, where the server sends them level, experience and experience
/// of the next level, and money.
/// </summary>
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
/// USER_SPELLBOOK_DODGES_LIST_RESPONSE: One list of the character menu's spell book: Selector names the list (1 white, 2
/// black, 3 astral school of spells, 4 dodges) and each ThreeIntMessage is one entry: id in Value1, rarity in Value2, and
/// in Value3 the sub-id for dodges or the can-use code for spells.
/// </summary>
[ProtoContract]
public sealed class UserSpellbookDodgesListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Selector { get; set; }
    [ProtoMember(2)] public List<ThreeIntMessage> Items { get; set; } = [];
}
