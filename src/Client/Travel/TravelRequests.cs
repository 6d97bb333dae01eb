namespace Ostrel.Client.Travel;

/// <summary>Sets out for a place of the travel map.</summary>
public sealed class BeginMoveRequest(int target) : BaseRequest(BEGIN_MOVE_REQUEST, new SingleIntMessage(target));

/// <summary>Does what can be done where the hero stands: enters the place, or looks who guards it.</summary>
public sealed class GlobalMapActionRequest() : BaseRequest(GLOBALMAP_ACTION_REQUEST);

/// <summary>Attacks the monsters or the player found by scouting.</summary>
public sealed class GlobalMapCombatRequest() : BaseRequest(GLOBALMAP_COMBAT_REQUEST);

/// <summary>Asks what the hero rides. Without a mount there is no answer.</summary>
public sealed class GlobalMapTransportRequest() : BaseRequest(GLOBAL_MAP_TRANSPORT_REQUEST);

/// <summary>Chooses a pace, from -2 to 2.</summary>
public sealed class ChangeMoveModeRequest(int newMode) : BaseRequest(CHANGE_MOVE_MODE_REQUEST, new SingleIntMessage(newMode));

