namespace Transport.Messages.Responses.User.Info;

/// <summary>
/// One gift: id, date as text, thing id, picture, the giver's login and user id, and the description (the gift's hint
/// shows the description signed with this login and date).
/// </summary>
[ProtoContract]
public sealed class GiftDescription
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Date { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5)] public string? Login { get; set; }
    [ProtoMember(6, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(7)] public string? Description { get; set; }
}

/// <summary>GIFT_LIST_RESPONCE: The gifts that a player received: the player's user id and the gifts.</summary>
[ProtoContract]
public sealed class GiftListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<GiftDescription> Gifts { get; set; } = [];
}

/// <summary>
/// TARVO3D_USER_INFO_RESPONSE: The general information of a player: user id, login, level, avatar, race, gender, class
/// id, rank, the clan's icon (picture name, and icon code where it has one), the tournament rank, the number of wins, the
/// karma text, the clan name, where it applies the relation of that clan to the viewer's, the armour of head, left hand,
/// right hand, body and legs, and the black, white and astral magic protection.
/// </summary>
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
    [ProtoMember(9)] public string? ClanIcon { get; set; }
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

/// <summary>TARVO3D_REWARDS_RESPONSE: The rewards of a player.</summary>
[ProtoContract]
public sealed class Tarvo3dUserInfoRewardsResponseMessage
{
    [ProtoMember(1)] public List<Tarvo3dUserInfoRewardsResponseItem> Items { get; set; } = [];
}

/// <summary>One reward: id, name, description, picture, quantity and reward type.</summary>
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
