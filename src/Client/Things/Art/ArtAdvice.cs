namespace Ostrel.Client.Things;

/// <summary>What the master would make of the points that are left.</summary>
public static class ArtAdvice
{
    /// <summary>
    /// What to raise next by one: first what the player has begun, else what his class lives on, then anything, evenly. Armour comes last:
    /// it is cheap enough to take whatever is left over. Null when nothing more can be bought.
    /// </summary>
    public static ArtQuality? Next(ArtefactInfoResponseMessage info, ERPGClass rpgClass)
    {
        ArtQuality[] all = [.. ArtQuality.Params, .. ArtQuality.Protection];
        var begun = all.Where(quality => quality.Get(info) > 0).ToArray();
        return Lowest(info, begun.Length > 0 ? begun : FavouritesOf(rpgClass)) ?? Lowest(info, all) ?? Lowest(info, ArtQuality.Armor);
    }

    private static ArtQuality? Lowest(ArtefactInfoResponseMessage info, IEnumerable<ArtQuality> of) =>
        of.Where(quality => quality.Cost <= info.PointsCount && (quality.Get(info) ?? 0) < quality.Most(info)).MinBy(quality => quality.Get(info) ?? 0);

    private static IEnumerable<ArtQuality> FavouritesOf(ERPGClass rpgClass)
    {
        string[] names = rpgClass switch
        {
            ERPGClass.RANGER => ["Dexterity", "Constitution", "Reaction"],
            ERPGClass.PRIEST => ["Wisdom", "Constitution", "Intelligence"],
            ERPGClass.MAGE => ["Intelligence", "Wisdom", "Constitution"],
            _ => ["Strength", "Constitution"],
        };
        return ArtQuality.Params.Where(quality => names.Contains(quality.Name));
    }
}
