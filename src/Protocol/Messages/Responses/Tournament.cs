/*
 * Carries tournaments to the player as protobuf messages: a list with the terms of each one, and a
 * request to confirm a place on a team. Nearly all terms are required and so are written even when
 * 0 or false, which lets a reader take them as they come. The few nullable members need a check
 * first.
 */
namespace Transport.Messages.Responses.Tournament;

/// <summary>Another player has put this one on a team, and waits for an answer.</summary>
[ProtoContract]
public sealed class TournamentConfirmResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TournamentId { get; set; }
    [ProtoMember(2)] public string? RegistratorLogin { get; set; }
    /// <summary>
    /// Always written, while RegistratorLogin may be missing, so the id is the surer way to tell
    /// who asked.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int RegistratorId { get; set; }
}

/// <summary>Type: <see cref="ETournamentType"/>.</summary>
[ProtoContract]
public sealed class TournamentInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Teamsize { get; set; }
    [ProtoMember(5, IsRequired = true)] public float Regprice { get; set; }
    /// <summary>
    /// The three dates are required longs, so one that was never set arrives as 0 and not as null.
    /// </summary>
    [ProtoMember(6, IsRequired = true)] public long Regbdate { get; set; }
    [ProtoMember(7, IsRequired = true)] public long Regedate { get; set; }
    [ProtoMember(8, IsRequired = true)] public long Startdate { get; set; }
    [ProtoMember(9, IsRequired = true)] public int Minlevel { get; set; }
    [ProtoMember(10, IsRequired = true)] public int Maxlevel { get; set; }
    /// <summary>
    /// Usearts and Useenchantments are ints, unlike Summonallowed, so values other than 0 and 1 can
    /// come through.
    /// </summary>
    [ProtoMember(11, IsRequired = true)] public int Usearts { get; set; }
    [ProtoMember(12, IsRequired = true)] public int Useenchantments { get; set; }
    [ProtoMember(13, IsRequired = true)] public int Bonuspercent { get; set; }
    [ProtoMember(14, IsRequired = true)] public int MinTournamentteamCount { get; set; }
    [ProtoMember(15, IsRequired = true)] public int Reserveteamsize { get; set; }
    [ProtoMember(16, IsRequired = true)] public bool Summonallowed { get; set; }
    [ProtoMember(17, IsRequired = true)] public bool Quick { get; set; }
    [ProtoMember(18, IsRequired = true)] public int Category { get; set; }
    [ProtoMember(19, IsRequired = true)] public int MaxTourCount { get; set; }
    [ProtoMember(20, IsRequired = true)] public int State { get; set; }
    [ProtoMember(21, IsRequired = true)] public int TournamentRewardCurrency { get; set; }
    [ProtoMember(22, IsRequired = true)] public int Elite { get; set; }
    /// <summary>
    /// The one number here that can be null, so test it before calculating with it.
    /// </summary>
    [ProtoMember(23)] public int? Ratingkoef { get; set; }
}

[ProtoContract]
public sealed class TournamentListResponseMessage
{
    [ProtoMember(1)] public List<TournamentInfoMessage> Tournaments { get; set; } = [];
    /// <summary>
    /// Has three states: true, false, and null when the message says nothing about it.
    /// </summary>
    [ProtoMember(2)] public bool? CanRegisterForClan { get; set; }
}
