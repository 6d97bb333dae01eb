namespace Ostrel.Client;

// What the interface distinguishes and the server never hears of.

public enum EMessageBoxIcon { DEFAULT, PAYMENT }

public enum EDialogHeaderType { WinHeader, LooseHeader, SummonHeader, GoldHeader, LevelUpHeader, Scouting, QuestAwardHeader }

/// <summary>A line between two skills.</summary>
public enum ESkillTreeGapType { Vertical, BottomLeftTopRight, TopLeftBottomRight }

/// <summary>Tabs of the character's own window.</summary>
public enum EUserMenuTabs { Inventory = 1, Stats, Skills, SpellBook, Professions }

/// <summary>Tabs of the window about another player.</summary>
public enum EUserInfoTabs { General = 1, Rewards, Gifts, Friends }

/// <summary>Tabs of the window about a monster.</summary>
public enum EMonsterInfoTabs { General = 1, Loot, Description }

public enum EActionParamIconType
{
    ASTRAL_MAGIC_PROTECTION = 1, WHITE_MAGIC_PROTECTION, BLACK_MAGIC_PROTECTION, STAMINA_COST, EXPOWER_COST, DURATION, MANA_COST,
    PROBABILITY, RECHARGE, STEPS, ACTION_POINTS,
}

public enum ECharacterParamType
{
    STRENGTH = 1, DEXTERITY, CONSTITUTION, INTELLIGENCE, WISDOM, LUCK, REACTION, LEVEL, STAMINA,
    ASTRAL_MAGIC_PROTECTION, WHITE_MAGIC_PROTECTION, BLACK_MAGIC_PROTECTION, ARMOR, RANGE, DAMAGE, EXPERIENCE, RANK,
    CAST_PROBABILITY, EFFECT_DURATION, MANA_COST, SCHOOL_MAGIC_WHITE, SCHOOL_MAGIC_BLACK, SCHOOL_MAGIC_ASTRAL, RECHARGE, MOVE_RANGE,
}
