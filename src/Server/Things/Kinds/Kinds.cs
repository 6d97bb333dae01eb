namespace Ostrel.Server;

/// <summary>Artefacts, of each of which there is one: kinds that players have made.</summary>
[Saved("artefacts")]
public sealed class Artefacts
{
    public Dictionary<int, ThingKind> Kinds { get; init; } = [];
}

/// <summary>Knows every kind of thing: those of the table, and artefacts.</summary>
public sealed class Kinds(World world)
{
    private Dictionary<int, ThingKind>? _written;

    /// <summary>Those of the table, in its order.</summary>
    public IReadOnlyCollection<ThingKind> Written => (_written ??= world.Tables["things"].Rows.ToDictionary(row => row.Id, ThingKind.Read)).Values;

    /// <summary>Fails when there is no such thing.</summary>
    public ThingKind this[int thing] => Find(thing) ?? throw new ArgumentException($"There is no thing {thing}");

    public ThingKind? Find(int thing) =>
        Written.Count > 0 && _written!.TryGetValue(thing, out var kind) ? kind : world.Get<Artefacts>().Kinds.GetValueOrDefault(thing);
}
