namespace Transport.Messages.Responses.Clan;

/// <summary>One declared attack: the other clan's name and emblem and the date as a ready-made text.</summary>
[ProtoContract]
public sealed class ClanAttackMessage
{
    [ProtoMember(1)] public string? ClanName { get; set; }
    [ProtoMember(2)] public int? IconCode { get; set; }
    [ProtoMember(3)] public string? Icon { get; set; }
    [ProtoMember(4)] public string? Date { get; set; }
}

/// <summary>CLAN_ATTACK_LIST_RESPONCE: The attacks declared between the player's clan and other clans.</summary>
[ProtoContract]
public sealed class ClanAttackListResponseMessage
{
    [ProtoMember(1)] public List<ClanAttackMessage> Attacks { get; set; } = [];
}

/// <summary>
/// CLAN_TREASURY_INFO_RESPONSE: The content of the clan treasury: its amount of talls as a single-precision number
/// (ClanTalls) and its crystals.
/// </summary>
[ProtoContract]
public sealed class ClanCashMessage
{
    [ProtoMember(1, IsRequired = true)] public float ClanTalls { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ClanCrystals { get; set; }
}

/// <summary>
/// One clan of the list: its id and name, its leader's user row, its rating (which also selects the clan's title), its
/// emblem, its number of members (PlayerCount) and the name of its rank (RankName).
/// </summary>
[ProtoContract]
public sealed class ClanMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public UserRowInfoMessage? Leader { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rating { get; set; }
    [ProtoMember(5)] public int? IconCode { get; set; }
    [ProtoMember(6)] public string? Icon { get; set; }
    [ProtoMember(7, IsRequired = true)] public int PlayerCount { get; set; }
    [ProtoMember(8)] public string? RankName { get; set; }
}

/// <summary>CLAN_LIST_RESPONCE: The list of clans.</summary>
[ProtoContract]
public sealed class ClanListResponseMessage
{
    [ProtoMember(1)] public List<ClanMessage> Clans { get; set; } = [];
}

/// <summary>
/// One member of a clan: user id, name (Login), level, class id and the name of the member's post (Post).
/// </summary>
[ProtoContract]
public sealed class ClanMember
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(4)] public int? ClassId { get; set; }
    [ProtoMember(5)] public string? Post { get; set; }
}

/// <summary>CLAN_MEMBERS_RESPONCE: The members of one clan with the clan's name and id.</summary>
[ProtoContract]
public sealed class ClanMembersResponseMessage
{
    [ProtoMember(1)] public List<ClanMember> Members { get; set; } = [];
    [ProtoMember(2)] public string? ClanName { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ClanId { get; set; }
}

/// <summary>
/// One post of a clan: its id and name, its prestige value (Prestige) and the codes of the rights that it holds (Rights).
/// </summary>
[ProtoContract]
public sealed class ClanPost
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Prestige { get; set; }
    [ProtoMember(4)] public List<int> Rights { get; set; } = [];
}

/// <summary>CHANGE_POST_RIGHTS_REQUEST, CLAN_POSTS_RESPONCE, CREATE_CLAN_POST_RESPONCE: A list of clan posts.</summary>
[ProtoContract]
public sealed class ClanPostsResponseMessage
{
    [ProtoMember(1)] public List<ClanPost> Posts { get; set; } = [];
}

/// <summary>
/// One row of the relations: the kind of relation (RelationId, which also selects its localised name), the other clan's
/// id, emblem and name, the state code of the row (IsConfirmed; the values 2 and 4 make the row the heading of the clan's
/// own and of the other clans' agreements) and the id of the agreement (Id), which the requests that accept or delete an
/// agreement send back. Id is field 7 although the class declares it first.
/// </summary>
[ProtoContract]
public sealed class ClanRelation
{
    [ProtoMember(7)] public int? Id { get; set; }
    [ProtoMember(1, IsRequired = true)] public int RelationId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ClanId { get; set; }
    [ProtoMember(3)] public int? IconCode { get; set; }
    [ProtoMember(4)] public string? Icon { get; set; }
    [ProtoMember(5)] public string? ClanName { get; set; }
    [ProtoMember(6, IsRequired = true)] public int IsConfirmed { get; set; }
}

/// <summary>CLAN_RELATIONS_RESPONCE: The relations of one clan with other clans, with that clan's id and name.</summary>
[ProtoContract]
public sealed class ClanRelationsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ClanId { get; set; }
    [ProtoMember(2)] public string? ClanName { get; set; }
    [ProtoMember(3)] public List<ClanRelation> Relations { get; set; } = [];
}

/// <summary>
/// CLAN_RIGHTS_RESPONCE: The player's standing in a clan: whether the player leads it, the id of the player's clan (unset
/// when the player belongs to none) and the codes of the player's rights in it.
/// </summary>
[ProtoContract]
public sealed class ClanRightsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool IsLeader { get; set; }
    [ProtoMember(2)] public int? ClanId { get; set; }
    [ProtoMember(3)] public List<int> Rights { get; set; } = [];
}
