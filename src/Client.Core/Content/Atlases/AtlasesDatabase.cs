namespace Ostrel.Client;

/// <summary>Atlases that are one large picture each. The atlas table tells what lies where.</summary>
public enum EAtlasType
{
    THINGS = 1, COMBAT_ICONS_ATLAS, COMBAT_VISUALIZATION_ATLAS, ENCHANTMENT_ICONS_ATLAS, BIG_NPC_FACES_ATLAS, RACE_ROUND_AVATARS_ATLAS,
    RACE_DEFAULT_AVATARS_ATLAS, REWARDS,
}

/// <summary>Where a sprite lies: canvas units from the lower left corner of its atlas.</summary>
/// <param name="AtlasName">What follows the prefix of the kind: "3" for "thing_atlas-3".</param>
public sealed record CustomSpriteInfo(EAtlasType AtlasType, string Image, string AtlasName, int X, int Y, int Width, int Height)
{
    public string AtlasFullName => PrefixOf(AtlasType) + AtlasName;

    private static string PrefixOf(EAtlasType type) => type switch
    {
        EAtlasType.THINGS => "thing_atlas-",
        EAtlasType.COMBAT_ICONS_ATLAS => "combat_icons_atlas-",
        EAtlasType.COMBAT_VISUALIZATION_ATLAS => "combat_visualization_atlas-",
        EAtlasType.ENCHANTMENT_ICONS_ATLAS => "enchantment_icons_atlas-",
        EAtlasType.BIG_NPC_FACES_ATLAS => "big_npc_faces_atlas-",
        EAtlasType.RACE_ROUND_AVATARS_ATLAS => "race_round_avatars-",
        EAtlasType.RACE_DEFAULT_AVATARS_ATLAS => "races_default_avatars-",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}

public sealed class AtlasesDatabase() : GenericDatabaseParser<(EAtlasType Type, string Image), CustomSpriteInfo>("atlases_database")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<CustomSpriteInfo>()) Database.TryAdd((row.AtlasType, row.Image), row);
    }
}
