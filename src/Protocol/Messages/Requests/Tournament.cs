namespace Transport.Messages.Requests.Tournament;

/// <summary>The players are named by their logins.</summary>
[ProtoContract]
public sealed class TournamentTeamRegistrationRequestMessage
{
    public TournamentTeamRegistrationRequestMessage() { }

    public TournamentTeamRegistrationRequestMessage(int tournamentId) => TournamentId = tournamentId;

    [ProtoMember(1, IsRequired = true)] public int TournamentId { get; set; }
    [ProtoMember(2)] public List<string> Main { get; set; } = [];
    [ProtoMember(3)] public List<string> Reserve { get; set; } = [];
}
