namespace Ostrel.Client.Things;

/// <summary>The person who keeps a house: the ids of both.</summary>
public sealed record Keeper(int Place, int Person);

public sealed class KeepersDatabase() : GenericDatabaseParser<int, Keeper>("keepers")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<Keeper>()) Database.TryAdd(row.Place, row);
    }
}
