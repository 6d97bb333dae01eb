namespace Ostrel.Client.Social;

public sealed class TournamentListRequest() : BaseRequest(TARVO3D_TOURNAMENT_LIST_REQUEST);

/// <summary>Signs the player up alone.</summary>
public sealed class TournamentRegistrationRequest(int tournamentId) : BaseRequest(TARVO3D_TOURNAMENT_REGISTRATION_REQUEST, new SingleIntMessage(tournamentId));

/// <summary>Signs up a team, by the logins of its members.</summary>
public sealed class TeamTournamentRegistrationRequest(int tournamentId, List<string> main, List<string> reserve)
    : BaseRequest(TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST, new TournamentTeamRegistrationRequestMessage(tournamentId) { Main = main, Reserve = reserve });
