namespace Ostrel.Client.Things;

/// <summary>What the master would make of the points that are left.</summary>
public static class ArtAdvice
{
    /// <summary>
    /// What to raise next by one: what the hero's class lives on, evenly, and with what is left over protections. A single point is never
    /// left, unless armour takes it. Null when nothing can be bought.
    /// </summary>
    public static ArtQuality? Next(ArtefactInfoResponseMessage info, ERPGClass rpgClass)
    {
        var takesOne = ArtQuality.Armor.Any(quality => HasRoom(quality, info));
        return new[] { FavouritesOf(rpgClass), ArtQuality.Protection, ArtQuality.Params, ArtQuality.Armor }.Select(Lowest).FirstOrDefault(static quality => quality is not null);

        ArtQuality? Lowest(IEnumerable<ArtQuality> of) => of
            .Where(quality => HasRoom(quality, info) && (info.PointsCount - quality.Cost) is >= 0 and var left && (left != 1 || takesOne))
            .MinBy(quality => quality.Get(info) ?? 0);
    }

    /// <summary>What to lower by one when the player has left a point that nothing takes.</summary>
    public static ArtQuality? ToGiveBack(ArtefactInfoResponseMessage info) =>
        ArtQuality.Protection.Concat(ArtQuality.Params).FirstOrDefault(quality => quality.Get(info) > 0);

    private static bool HasRoom(ArtQuality quality, ArtefactInfoResponseMessage info) => (quality.Get(info) ?? 0) < quality.Most(info);

    /// <summary>The most important one first.</summary>
    private static IEnumerable<ArtQuality> FavouritesOf(ERPGClass rpgClass)
    {
        string[] names = rpgClass switch
        {
            ERPGClass.RANGER => ["Dexterity", "Constitution", "Reaction"],
            ERPGClass.PRIEST => ["Wisdom", "Constitution", "Intelligence"],
            ERPGClass.MAGE => ["Intelligence", "Constitution", "Wisdom"],
            _ => ["Strength", "Constitution"],
        };
        return names.Select(static name => ArtQuality.Params.First(quality => quality.Name == name));
    }
}
