namespace Ostrel.Client.Combat;

// The numbers are those of the server's scripts. Its requests for blows count hands differently.

public enum ActionType { SPELL = 1, RIGHTHANDKICK, LEFTHANDKICK, WITHOUTHANDLE, RIPOSTE, THINGEFFECT }

public enum AnimationItemType { SOURCE_USER_CHANGE_STANCE = 1, CHANGE_INDICATOR, EFFECT, TARGET_USER_CHANGE_STANCE }

public enum EAnimationVisualEffect
{
    CRITICAL_HIT = 1, EVADE, ACTIVATE_DODGE, BLOCK, SHIELD_BLOCK, DEFLECT_ARROWS, PARRY, SPELL, DRINK, THROW, ACTIVATE_SKILL, UVOROT, ENCHANTMENT_EFFECT, RESURECT,
}
