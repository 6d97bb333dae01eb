namespace Ostrel.Client;

/// <summary>
/// The tables that the first screen fills before it connects. Features add theirs while they register:
/// <code>container.RegisterSingleton&lt;LootDatabase&gt;().Resolve&lt;StartTables&gt;().Add&lt;LootDatabase&gt;();</code>
/// </summary>
public sealed class StartTables : INotes
{
    private readonly List<Func<IDatabaseInitializator>> _noted = [];

    [Dependency] public Container Container { get; init; } = null!;

    public IReadOnlyList<IDatabaseInitializator> All => field ??= [.. Resolve()];

    /// <summary>What has to be loaded before they can be filled.</summary>
    public AssetData Package => new("database/database.assetbundle", EAssetType.Asset, [.. All.Select(table => table.GetAssetName())]);

    public StartTables Add<T>() where T : class, IDatabaseInitializator
    {
        _noted.Add(() => Container.Resolve<T>());
        return this;
    }

    /// <summary>A table that can't be made is missing alone.</summary>
    private IEnumerable<IDatabaseInitializator> Resolve()
    {
        foreach (var resolve in _noted)
        {
            IDatabaseInitializator? table = null;
            try { table = resolve(); }
            catch (Exception error) { Container.Stage.Log.Exception(error, "Making a table"); }
            if (table is not null) yield return table;
        }
    }
}
