namespace Ostrel.Client.World;

/// <summary>Who has a face.</summary>
/// <param name="Figure">His figure is the package "bots/" + figure, and he stands in his place under this name.</param>
public sealed record PersonData(string Face, string Figure);

/// <summary>Everybody to talk to, by the name of his face: "npc_502".</summary>
public sealed class PeopleDatabase() : GenericDatabaseParser<string, PersonData>("people")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<PersonData>()) Database.TryAdd(row.Face, row);
    }
}
