namespace Ostrel.Client.Combat;

/// <summary>Joins an announced fight.</summary>
public sealed class FightJoinRequest(int announceId) : BaseRequest(FIGHT_JOIN_REQUEST, new SingleIntMessage(announceId));

/// <summary>Announces a fight of all against all.</summary>
/// <param name="timeout">Seconds for a phase.</param>
/// <param name="time">Seconds until it begins.</param>
public sealed class ChaoticAnnounceRequest(int timeout, int time, int fighterCount, bool elite)
    : BaseRequest(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(timeout, time, fighterCount, elite));

/// <summary>Calls for help with a quest.</summary>
public sealed class QuestCombatAnnounceRequest() : BaseRequest(QUEST_COMBAT_ANNOUNCE_REQUEST, new EmptyMessage());

/// <summary>Begins the fight that the player has announced.</summary>
public sealed class StartTeamCombatRequest() : BaseRequest(START_TEAMCOMBAT_REQUEST, new EmptyMessage());
