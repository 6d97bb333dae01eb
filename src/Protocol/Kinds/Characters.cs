namespace Ostrel.Protocol;

// What the plain numbers of messages mean. Monsters have races of their own, from 14 on.

public enum ERaces : byte { RACE_ORK = 8, RACE_TROLL, RACE_VAMPIRE, RACE_DWARF, RACE_ELF, RACE_HUMAN }

public enum EGender : byte { MALE = 1, FEMALE }

public enum ERPGClass : byte { RANGER = 1, BARBARIAN, SHIELD_MASTER, JUGGERNAUT, PRIEST, MAGE }

/// <summary>A profession; 7 is not given.</summary>
public enum EAbility
{
    Demonology = 1, Inquisition, Hunter, Scout, Robber, MasterOfSurvival,
    Alchemy = 8, Tanning, Blacksmith, Alcoholic, Adventurer, Killer, Bodyguard,
    CultOfCreation, CultOfLife, CultOfAir, CultOfFire, CultOfDestruction, CultOfDeath, CultOfEarth, CultOfWater,
    Mason, Carpenter, Digger,
}

/// <summary>A way of signing in.</summary>
public enum ESocialNetwork
{
    VKONTAKTE = 2, EMAIL_ACCOUNT = 3, DIRECT_LOGIN = 4, FACEBOOK = 5, ANONYMOUS = 7, GOOGLE = 10,
    IOS_GAME_CENTER = 11, ANDROID_DEVICE = 12, IOS_DEVICE = 13, STEAM = 14, UNKNOWN = 999,
}
