namespace Ostrel.Client.Things;

/// <summary>What the chests of the day show of a thing, by its id. Things that it doesn't know look like a horseshoe.</summary>
public sealed class ChestThingDatabase() : GenericDatabaseParser<int, string>("chest_things")
{
    private sealed record Row(int Id, string Name);

    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<Row>())
            if (!Database.TryAdd(row.Id, row.Name)) Log.Warning($"The table chest_things has two rows for the thing {row.Id}");
    }
}
