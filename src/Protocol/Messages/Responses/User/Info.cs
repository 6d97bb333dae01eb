/*
 * Holds what a client is told about a player's gifts, profile and rewards. Gifts and rewards
 * travel as a list message that wraps one item per entry, while the profile is a single flat
 * message. Numbers marked required are written even when zero; texts that are null are left out of
 * the body and read back as null.
 */
namespace Transport.Messages.Responses.User.Info;

[ProtoContract]
public sealed class GiftDescription
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    /// <summary>
    /// Travels as plain text, so writer and reader must agree on its format; nothing here parses
    /// it.
    /// </summary>
    [ProtoMember(2)] public string? Date { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5)] public string? Login { get; set; }
    [ProtoMember(6, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(7)] public string? Description { get; set; }
}

/// <summary>
/// The required UserId keeps the body from being empty even when there are no gifts.
/// </summary>
[ProtoContract]
public sealed class GiftListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<GiftDescription> Gifts { get; set; } = [];
}

/// <summary>What all players can read about a player.</summary>
[ProtoContract]
public sealed class Tarvo3DUserInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(4)] public string? Avatar { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Race { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Gender { get; set; }
    [ProtoMember(7, IsRequired = true)] public int ClassId { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Rank { get; set; }
    [ProtoMember(12, IsRequired = true)] public int TournamentRank { get; set; }
    [ProtoMember(13, IsRequired = true)] public int Wins { get; set; }
    [ProtoMember(14)] public string? Karma { get; set; }
    [ProtoMember(15)] public string? ClanName { get; set; }
    /// <summary>
    /// The number in the attribute, not the place in the class, ties a value to its field in the
    /// body. ClanIcon is 9 and ClanIconCode 10 although they stand after 15, so members may be
    /// moved but not renumbered.
    /// </summary>
    [ProtoMember(9)] public string? ClanIcon { get; set; }
    /// <summary>
    /// Null leaves the field out, while 0 is written, so the reader can tell the two apart.
    /// </summary>
    [ProtoMember(10)] public int? ClanIconCode { get; set; }
    [ProtoMember(16)] public int? ClanRelation { get; set; }
    [ProtoMember(17, IsRequired = true)] public int HeadArmor { get; set; }
    [ProtoMember(18, IsRequired = true)] public int LeftHandArmor { get; set; }
    [ProtoMember(19, IsRequired = true)] public int RightHandArmor { get; set; }
    [ProtoMember(20, IsRequired = true)] public int BodyArmor { get; set; }
    [ProtoMember(21, IsRequired = true)] public int LagsArmor { get; set; }
    [ProtoMember(22, IsRequired = true)] public int BlackMagicProtection { get; set; }
    [ProtoMember(23, IsRequired = true)] public int WhiteMagicProtection { get; set; }
    [ProtoMember(24, IsRequired = true)] public int AstralMagicProtection { get; set; }
}

/// <summary>
/// Has no required member, so without rewards it writes no bytes at all, which is the case that
/// PBSerializator.MayBeEmpty tells of.
/// </summary>
[ProtoContract]
public sealed class Tarvo3dUserInfoRewardsResponseMessage
{
    [ProtoMember(1)] public List<Tarvo3dUserInfoRewardsResponseItem> Items { get; set; } = [];
}

[ProtoContract]
public sealed class Tarvo3dUserInfoRewardsResponseItem
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Quantity { get; set; }
    [ProtoMember(6, IsRequired = true)] public int RewardType { get; set; }
}
