namespace Ostrel.Client.Things;

/// <summary>Who keeps the houses of a place, both by their ids.</summary>
public sealed record Keeper(int Place, int Person);

public sealed class KeepersDatabase() : GenericDatabaseParser<int, Keeper>("keepers")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<Keeper>()) Database.TryAdd(row.Place, row);
    }
}
