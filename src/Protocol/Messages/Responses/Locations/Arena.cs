namespace Transport.Messages.Responses.Locations.Arena;

/// <summary>
/// UPDATE_FIGHT_ANONCE: One announced fight in a list of fights that players can join. Id identifies the announcement;
/// Type 1 adds or updates it in the list, and any other value removes the announcement with that Id. MaxCount is the
/// number of fighters, LeaderId, LeaderLogin and LeaderAvatar describe the player who announced it, MinLevel and MaxLevel
/// bound the levels admitted, Timeout is the number of seconds left until the fight starts, RoundTimeout the time allowed
/// for each turn of the fight, and ClaimType the kind of fight as an EClaimType value.
/// </summary>
[ProtoContract]
public sealed class FightAnnounce
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxCount { get; set; }
    [ProtoMember(4)] public int? LeaderId { get; set; }
    [ProtoMember(5)] public string? LeaderLogin { get; set; }
    [ProtoMember(6)] public string? LeaderAvatar { get; set; }
    [ProtoMember(8, IsRequired = true)] public int MinLevel { get; set; }
    [ProtoMember(9, IsRequired = true)] public int MaxLevel { get; set; }
    [ProtoMember(10, IsRequired = true)] public int Timeout { get; set; }
    [ProtoMember(11, IsRequired = true)] public int RoundTimeout { get; set; }
    [ProtoMember(12, IsRequired = true)] public int ClaimType { get; set; }
}
