/*
 * Merges the separate icon groups into one read-only lookup, built once.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>All drawings by name.</summary>
static class IconSet
{
    /// <summary>
    /// ToDictionary throws on a repeated key, so a name must be unique across all groups, not just
    /// its own.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Drawing> All = new[]
        {
            GearIcons.All, WeaponIcons.All, ClothesIcons.All, JewelIcons.All, VesselIcons.All, GoodsIcons.All, FindIcons.All, BeastIcons.All, NatureIcons.All, MagicIcons.All,
            TownIcons.All, BuildingIcons.All, SignIcons.All, InterfaceIcons.All, MoodIcons.All, EmblemIcons.All,
        }
        .SelectMany(group => group).ToDictionary(pair => pair.Key, pair => pair.Value);
}
