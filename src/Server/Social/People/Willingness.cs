namespace Ostrel.Server;

/// <summary>Whether a local hero comes along: into a party, a fight or a clan.</summary>
public sealed class Willingness(World world)
{
    private const int MostLevelsApart = 5, TeaInFive = 5;

    /// <summary>Whether their levels are near enough to each other.</summary>
    public static bool Suit(Person local, Hero hero) => Math.Abs(hero.Level - local.Level) <= MostLevelsApart;

    /// <summary>Null when he comes; otherwise the occasion for his words, and the level that would do.</summary>
    /// <param name="least">The lowest level that is taken there; 0 for any.</param>
    /// <param name="isFaceToFace">Whoever stands before the hero has his tea behind him and doesn't sleep, whatever the hour is: he may have asked for company himself.</param>
    public (string Occasion, int Level)? ReasonAgainst(Person local, Hero hero, int least = 0, bool isFaceToFace = false)
    {
        var crowd = world.Part<CrowdPart>();
        if (!isFaceToFace && crowd.IsAsleep(local)) return ("asleep", 0);
        if (crowd.IsBusyFor(hero, local) && world.Part<TroopsPart>().Of(local.Id)?.Has(hero.UserId) != true) return ("busy", 0);
        return TooFar(local, hero, least) ?? (!isFaceToFace && world.Dice.Next(TeaInFive) == 0 ? ("tea", 0) : null);
    }

    /// <summary>Their levels are too far apart.</summary>
    public static (string Occasion, int Level)? TooFar(Person local, Hero hero, int least = 0)
    {
        var from = Math.Max(least, local.Level - MostLevelsApart);
        return hero.Level < from ? ("too_low", from) : hero.Level > local.Level + MostLevelsApart ? ("too_high", 0) : null;
    }
}
