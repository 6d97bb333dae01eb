namespace Ostrel.Client.World;

/// <summary>Heroes whom everybody knows. They keep a figure of their own, whatever they wear.</summary>
public sealed class KnownHeroes() : GenericDatabaseParser<string, string>("people")
{
    private sealed record Row(string Figure);

    /// <summary>The package of whoever has this portrait; null for all who look like their race.</summary>
    public string? FigureOf(string? avatar) => avatar is null ? null : Database.GetValueOrDefault(avatar);

    protected override void Fill(DatabaseAsset table)
    {
        foreach (var row in table.Lines<Row>()) Database.TryAdd(row.Figure, $"bots/{row.Figure}.assetbundle");
    }
}
