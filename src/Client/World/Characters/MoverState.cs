/*
 * Tells walking, turning, waiting and idling apart; an unset value is Walk.
 */
namespace Ostrel.Client.World;

public enum MoverState { Walk, RotateLeft, RotateRight, WaitWalk, Idle }
