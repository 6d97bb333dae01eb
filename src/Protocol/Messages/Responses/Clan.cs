namespace Transport.Messages.Responses.Clan;

/// <summary>An attack that was declared between the player's clan and another one.</summary>
[ProtoContract]
public sealed class ClanAttackMessage
{
    [ProtoMember(1)] public string? ClanName { get; set; }
    [ProtoMember(2)] public int? IconCode { get; set; }
    [ProtoMember(3)] public string? Icon { get; set; }
    [ProtoMember(4)] public string? Date { get; set; }
}

[ProtoContract]
public sealed class ClanAttackListResponseMessage
{
    [ProtoMember(1)] public List<ClanAttackMessage> Attacks { get; set; } = [];
}

[ProtoContract]
public sealed class ClanCashMessage
{
    [ProtoMember(1, IsRequired = true)] public float ClanTalls { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ClanCrystals { get; set; }
}

/// <summary>A clan in the list of all clans. The rating also decides its title.</summary>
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

[ProtoContract]
public sealed class ClanListResponseMessage
{
    [ProtoMember(1)] public List<ClanMessage> Clans { get; set; } = [];
}

[ProtoContract]
public sealed class ClanMember
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(4)] public int? ClassId { get; set; }
    [ProtoMember(5)] public string? Post { get; set; }
}

[ProtoContract]
public sealed class ClanMembersResponseMessage
{
    [ProtoMember(1)] public List<ClanMember> Members { get; set; } = [];
    [ProtoMember(2)] public string? ClanName { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ClanId { get; set; }
}

/// <summary>An office in a clan, with what its holder may do.</summary>
[ProtoContract]
public sealed class ClanPost
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Prestige { get; set; }
    [ProtoMember(4)] public List<int> Rights { get; set; } = [];
}

/// <summary>The client sends it, too: with the posts whose rights were changed.</summary>
[ProtoContract]
public sealed class ClanPostsResponseMessage
{
    [ProtoMember(1)] public List<ClanPost> Posts { get; set; } = [];
}

/// <summary>
/// How two clans get on. IsConfirmed is more than its name says: 2 and 4 are the headings above the own and the others'
/// agreements. Id belongs to the agreement, and accepts or ends it.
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

[ProtoContract]
public sealed class ClanRelationsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ClanId { get; set; }
    [ProtoMember(2)] public string? ClanName { get; set; }
    [ProtoMember(3)] public List<ClanRelation> Relations { get; set; } = [];
}

/// <summary>What the player may do in his clan. Without a clan ClanId is unset.</summary>
[ProtoContract]
public sealed class ClanRightsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool IsLeader { get; set; }
    [ProtoMember(2)] public int? ClanId { get; set; }
    [ProtoMember(3)] public List<int> Rights { get; set; } = [];
}
