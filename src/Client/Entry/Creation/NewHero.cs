namespace Ostrel.Client.Entry;

/// <summary>What the player has chosen.</summary>
public sealed record NewHero(EGender Gender, ERaces Race, ERPGClass RpgClass, string Login);

/// <summary>What a race can become, and what it is born with.</summary>
/// <param name="StartAbility">The id of a skill.</param>
/// <param name="Classes">The first is the one that suits the race best.</param>
public sealed record RaceChoice(ERaces Race, int StartAbility, params ERPGClass[] Classes)
{
    /// <summary>In the order in which they are offered.</summary>
    public static readonly RaceChoice[] RACES =
    [
        new(ERaces.RACE_HUMAN, 14, ERPGClass.MAGE, ERPGClass.SHIELD_MASTER, ERPGClass.RANGER, ERPGClass.PRIEST),
        new(ERaces.RACE_ELF, 16, ERPGClass.RANGER, ERPGClass.MAGE, ERPGClass.JUGGERNAUT, ERPGClass.PRIEST),
        new(ERaces.RACE_DWARF, 19, ERPGClass.SHIELD_MASTER, ERPGClass.MAGE, ERPGClass.JUGGERNAUT, ERPGClass.PRIEST),
        new(ERaces.RACE_ORK, 18, ERPGClass.BARBARIAN, ERPGClass.JUGGERNAUT, ERPGClass.RANGER, ERPGClass.PRIEST),
        new(ERaces.RACE_VAMPIRE, 4, ERPGClass.PRIEST, ERPGClass.RANGER, ERPGClass.MAGE, ERPGClass.BARBARIAN),
        new(ERaces.RACE_TROLL, 5, ERPGClass.JUGGERNAUT, ERPGClass.BARBARIAN, ERPGClass.SHIELD_MASTER, ERPGClass.PRIEST),
    ];

    public static RaceChoice Of(ERaces race) => Array.Find(RACES, choice => choice.Race == race)!;
}
