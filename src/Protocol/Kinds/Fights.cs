namespace Ostrel.Protocol;

public enum EQuickButtonType { DODGE = 1, SPELL, SKILL, QUICK_SLOT }

public enum ESpellSide { SPELL_SCHOOL_WHITE = 1, SPELL_SCHOOL_BLACK, SPELL_SCHOOL_ASTRAL }

/// <summary>What a lasting effect comes from.</summary>
public enum EStateType { Enchantment = 1, ActiveAbility, AbilityEffect, ActiveDodge, DodgeEffect, Aura, UseThingEffect, GlobalEnchantment }

/// <summary>Whether a lasting effect helps or harms.</summary>
public enum EHighlightingType { Positive = 1, Negative, Neutral }
