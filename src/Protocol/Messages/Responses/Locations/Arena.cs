/*
 * Describes one fight in the arena's list, and by Type whether to show it or, matched by Id, to
 * take it away.
 */
namespace Transport.Messages.Responses.Locations.Arena;

/// <summary>A fight that waits for fighters, when Type is 1. With any other type it is gone.</summary>
[ProtoContract]
public sealed class FightAnnounce
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxCount { get; set; }
    [ProtoMember(4)] public int? LeaderId { get; set; }
    [ProtoMember(5)] public string? LeaderLogin { get; set; }
    [ProtoMember(6)] public string? LeaderAvatar { get; set; }
    /// <summary>
    /// Number 7 is not used, so the levels begin at 8. Being required, they are written even when
    /// the fight is gone, so read Type first.
    /// </summary>
    [ProtoMember(8, IsRequired = true)] public int MinLevel { get; set; }
    [ProtoMember(9, IsRequired = true)] public int MaxLevel { get; set; }
    [ProtoMember(10, IsRequired = true)] public int Timeout { get; set; }
    [ProtoMember(11, IsRequired = true)] public int RoundTimeout { get; set; }
    [ProtoMember(12, IsRequired = true)] public int ClaimType { get; set; }
}
