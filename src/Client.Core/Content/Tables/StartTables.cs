namespace Ostrel.Client;

/// <summary>
/// The tables that the first screen fills before it connects. Features add theirs while they register:
/// <code>container.RegisterSingleton&lt;LootDatabase&gt;().Resolve&lt;StartTables&gt;().Add&lt;LootDatabase&gt;();</code>
/// </summary>
public sealed class StartTables
{
    private readonly List<Func<IDatabaseInitializator>> _all = [];

    [Dependency] public Container Container { get; init; } = null!;

    public IEnumerable<IDatabaseInitializator> All => _all.Select(resolve => resolve());

    /// <summary>What has to be loaded before they can be filled.</summary>
    public AssetData Package => new("database/database.assetbundle", EAssetType.Asset, [.. All.Select(table => table.GetAssetName())]);

    public StartTables Add<T>() where T : class, IDatabaseInitializator
    {
        _all.Add(() => Container.Resolve<T>());
        return this;
    }
}
