namespace Ostrel.Protocol;

/// <summary>How many letters a text may have. The world takes no more, and no field lets the player write what would be refused.</summary>
public static class TextLimits
{
    public const int Line = 300, Letter = 1000, GiftNote = 300, RoleName = 30,
        ShortestHeroName = 4, HeroName = 25, ShortestClanName = 3, ClanName = 20, ShortestArtefactName = 7, ArtefactName = 30;
}
