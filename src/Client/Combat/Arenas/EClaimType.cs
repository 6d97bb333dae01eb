namespace Ostrel.Client.Combat;

/// <summary>What kind of fight was announced.</summary>
public enum EClaimType { GlbalMap = 1, Duel, Altar, Dozen, Chaotic, Festival, Spades, Mercenary, Team, Tournament, Witches, Hashing, EliteChaotic }

public static class EClaimTypeExtension
{
    /// <summary>The medal that hangs on its announcement; more fighters make it more precious.</summary>
    public static string GetImage(this EClaimType type, int maxCount) => type switch
    {
        EClaimType.Dozen => "dozen_blades",
        EClaimType.Festival => "festival_of_druids",
        EClaimType.Spades => "four_of_spades",
        EClaimType.Hashing => "meatgrinder",
        EClaimType.EliteChaotic => "chaoticPlatinum",
        EClaimType.Chaotic when maxCount == 8 => "chaoticSilver",
        EClaimType.Chaotic when maxCount == 10 => "chaoticGold",
        _ => "chaoticBronze",
    };
}
