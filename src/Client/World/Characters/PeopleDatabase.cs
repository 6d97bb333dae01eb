namespace Ostrel.Client.World;

/// <param name="Figure">Names the package "bots/" + figure, the object in the town, and the portrait of a local hero.</param>
public sealed record PersonData(string Face, string Figure);

/// <summary>The people with a face and figure of their own, by the name of the face: "npc_502".</summary>
public sealed class PeopleDatabase() : GenericDatabaseParser<string, PersonData>("people")
{
    /// <summary>The package of the hero with this portrait; null for a hero who looks like his race.</summary>
    public string? FigureOf(string? portrait) => Database.Values.Any(person => person.Figure == portrait) ? $"bots/{portrait}.assetbundle" : null;

    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<PersonData>()) Database.TryAdd(row.Face, row);
    }
}
