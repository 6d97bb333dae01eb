namespace Ostrel.Client;

/// <summary>The places where a player can be. The last four show the same scene with another feature in it.</summary>
public enum ETarvoScene
{
    Boot = 0,
    Launch = 1,
    StaticLocation = 2,
    ChaoticAnnounceLocation = 3,
    ChaoticWait = 4,
    CombatLocation = 5,
    CreateCharacter = 6,
    GlobalMapLocation = 7,
    FatalError = 8,
    QuestAnnounceLocation = 9,
    QuestCombatWait = 10,
    TeamAnnounceLocation = 11,
    ClanList = 12,
    Mine = 13,
    ArtWorkshop = 14,
    Assassinations = 15,
}
