namespace Ostrel.Client.Interface;

/// <summary>What a hint explains. Together with an id it names a text, or something that the server describes.</summary>
public enum EHintType
{
    SKILL = 1, SPELL, SIMPLE, CURRENCY, PARAMS, TOPPANEL, ACTION_PARAM, DODGE, THING, COMMON, EXP_BAR, PROFESSIONS, CHEST, GIFT, BUTTONS,
    NAME_DESCRIPTION,
}

/// <summary>How the player asks for a hint: by a click, or by resting the pointer on it where there is one.</summary>
public enum EPlatform { Any, Mobile, Standalone }
