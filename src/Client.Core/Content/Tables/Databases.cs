namespace Ostrel.Client;

/// <summary>How a race or a monster looks and sounds.</summary>
/// <param name="Model">The monster's figure is the package "bots/" + model.</param>
/// <param name="AvatarAtlasSpriteName">The round face.</param>
public sealed record RaceData(
    int Race, int Level, int Rating, string Model, string StrikeSound, string StartAttackSound, string DeathSound, string StepsSound,
    string AvatarAtlasSpriteName);

/// <summary>What a monster may leave behind.</summary>
public sealed record LootData(int ThingId, string Image, int Rarity, int Probability, int Ability, int AbilityLevel, int Race);

/// <summary>The music of a place; without a name there is silence.</summary>
public sealed record LocationInfo(int Id, string? BackgroundSound, float BgSoundVolume);

/// <summary>The sprite of a lasting effect.</summary>
public sealed record IconData(string Id, string Name);

public sealed class RaceDatabase() : GenericDatabaseParser<int, RaceData>("race")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<RaceData>()) Database.TryAdd(row.Race, row);
    }
}

public sealed class LootDatabase() : GenericDatabaseParser<int, IReadOnlyList<LootData>>("loot")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var race in table.Lines<LootData>().GroupBy(row => row.Race)) Database.Add(race.Key, [.. race]);
    }
}

public sealed class LocationsDatabase() : GenericDatabaseParser<int, LocationInfo>("locations")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<LocationInfo>()) Database.TryAdd(row.Id, row);
    }
}

public sealed class IconNamesDatabase() : GenericDatabaseParser<string, string>("icons")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<IconData>()) Database.TryAdd(row.Id, row.Name);
    }
}
