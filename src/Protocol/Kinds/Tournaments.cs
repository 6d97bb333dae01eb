namespace Ostrel.Protocol;

/// <summary>How the teams of a tournament are made: by a clan, by lot, or by the player who signs one up.</summary>
public enum ETournamentType { SWISS_SYSTEM_CLAN_TEAM = 1, SWISS_SYSTEM_TEAM_RANDOMIZE, SINGLE_ELIMINATION }
