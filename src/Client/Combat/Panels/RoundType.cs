namespace Ostrel.Client.Combat;

/// <summary>What a phase of a fight is for.</summary>
public enum RoundType { UNKNOWN_ROUND, WALK_ROUND, COMBAT_ROUND, CALCULATING_COMBAT }
