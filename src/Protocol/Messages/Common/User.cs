namespace Transport.Messages.Common.User;

/// <summary>A price or a purse. A currency that is not set is not the same as none of it.</summary>
[ProtoContract]
public sealed class UserCashMessage
{
    [ProtoMember(1)] public float? Talls { get; set; }
    [ProtoMember(2)] public float? Gold { get; set; }
    [ProtoMember(3)] public int? ArtCrystals { get; set; }
    [ProtoMember(4)] public float? Warrior { get; set; }
    [ProtoMember(5)] public int? Trophy { get; set; }
    [ProtoMember(6)] public int? Relicts { get; set; }
}

[ProtoContract]
public sealed class UserIndicatorsMessage
{
    [ProtoMember(1, IsRequired = true)] public int CurrentMana { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MaxMana { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CurrentLife { get; set; }
    [ProtoMember(4, IsRequired = true)] public int MaxLife { get; set; }
    [ProtoMember(5, IsRequired = true)] public int CurrentEnergy { get; set; }
    [ProtoMember(6, IsRequired = true)] public int MaxEnergy { get; set; }
    [ProtoMember(7, IsRequired = true)] public int CurrentCharges { get; set; }
    [ProtoMember(8, IsRequired = true)] public int MaxCharges { get; set; }
}

[ProtoContract]
public sealed class UserMasteryMessage
{
    [ProtoMember(1, IsRequired = true)] public int MasteryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SkillId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int SkillLevel { get; set; }
}

/// <summary>A player in a list. Many rows have no more than the id and the level.</summary>
[ProtoContract]
public sealed class UserRowInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(12)] public int? Race { get; set; }
    [ProtoMember(13)] public int? Gender { get; set; }
    [ProtoMember(4)] public string? ClanIcon { get; set; }
    [ProtoMember(5)] public int? ClanIconCode { get; set; }
    [ProtoMember(6)] public int? ClassId { get; set; }
    [ProtoMember(7)] public string? RightsIcon { get; set; }
    [ProtoMember(8)] public bool? Vip { get; set; }
    [ProtoMember(9)] public bool? Dealer { get; set; }
    [ProtoMember(10)] public bool? IsAway { get; set; }
    [ProtoMember(11)] public int? Rank { get; set; }
    [ProtoMember(14)] public string? Avatar { get; set; }
}

/// <summary>What a character is made of. A value with Md is the change that is shown beside the one without it.</summary>
[ProtoContract]
public sealed class UserStatsMessage
{
    [ProtoMember(1, IsRequired = true)] public int Strength { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Dexterity { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Constitution { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Intelligence { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Wisdom { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Luck { get; set; }
    [ProtoMember(7, IsRequired = true)] public int Reaction { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Armor { get; set; }
    [ProtoMember(9, IsRequired = true)] public int WhiteMagicProtection { get; set; }
    [ProtoMember(10, IsRequired = true)] public int AstralMagicProtection { get; set; }
    [ProtoMember(11, IsRequired = true)] public int BlackMagicProtection { get; set; }
    [ProtoMember(12, IsRequired = true)] public int Rank { get; set; }
    [ProtoMember(13)] public int? MdStrength { get; set; }
    [ProtoMember(14)] public int? MdDexterity { get; set; }
    [ProtoMember(15)] public int? MdConstitution { get; set; }
    [ProtoMember(16)] public int? MdIntelligence { get; set; }
    [ProtoMember(17)] public int? MdWisdom { get; set; }
    [ProtoMember(18)] public int? MdLuck { get; set; }
    [ProtoMember(19)] public int? MdReaction { get; set; }
    [ProtoMember(20)] public int? MdArmor { get; set; }
    [ProtoMember(21)] public int? MdWhiteMagicProtection { get; set; }
    [ProtoMember(22)] public int? MdAstralMagicProtection { get; set; }
    [ProtoMember(23)] public int? MdBlackMagicProtection { get; set; }
}
