namespace Ostrel.Server;

/// <summary>Whether a local hero comes along: into a party, a fight or a clan.</summary>
public sealed class Willingness(World world)
{
    private const int MostLevelsApart = 5, TeaInFive = 5;

    /// <summary>
    /// Why a local hero doesn't join a hero: the occasion for his words, and the level that would do. Null if he comes; a companion always
    /// does.
    /// </summary>
    /// <param name="isFaceToFace">True if the local hero stands before the hero: then he neither sleeps nor drinks tea.</param>
    public (string Occasion, int Level)? ReasonAgainst(Person local, Hero hero, bool isFaceToFace = false)
    {
        var crowd = world.Part<CrowdPart>();
        if (world.Part<TroopsPart>().AreTogether(local.Id, hero.UserId)) return null;
        if (!isFaceToFace && crowd.IsAsleep(local)) return ("asleep", 0);
        if (crowd.IsBusyFor(hero, local)) return ("busy", 0);
        return TooFarApart(local, hero) ?? (!isFaceToFace && world.Dice.Next(TeaInFive) == 0 ? ("tea", 0) : null);
    }

    /// <summary>Null when their levels are near enough to each other.</summary>
    public static (string Occasion, int Level)? TooFarApart(Person local, Hero hero) => (hero.Level - local.Level) switch
    {
        < -MostLevelsApart => ("too_low", local.Level - MostLevelsApart),
        > MostLevelsApart => ("too_high", 0),
        _ => null,
    };
}
