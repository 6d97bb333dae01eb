namespace Transport.Messages.Requests.Tournament;

/// <summary>
/// TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST: Registers a clan's team for a tournament: the tournament's id and the
/// names of the main and of the reserve members.
/// </summary>
[ProtoContract]
public sealed class TournamentTeamRegistrationRequestMessage
{
    public TournamentTeamRegistrationRequestMessage() { }

    public TournamentTeamRegistrationRequestMessage(int tournamentId) => TournamentId = tournamentId;

    [ProtoMember(1, IsRequired = true)] public int TournamentId { get; set; }
    [ProtoMember(2)] public List<string> Main { get; set; } = [];
    [ProtoMember(3)] public List<string> Reserve { get; set; } = [];
}
