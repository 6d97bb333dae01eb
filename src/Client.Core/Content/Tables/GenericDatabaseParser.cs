namespace Ostrel.Client;

/// <summary>A table of the game's data that the server does not send. The launch scene fills all of them before it connects.</summary>
public interface IDatabaseInitializator
{
    /// <summary>The table's name in the package "database/database.assetbundle".</summary>
    string GetAssetName();

    /// <summary>Fills the table anew. If it is missing, that is logged and the table is empty.</summary>
    void InitializeDatabase(AssetData assetData);
}

public abstract class GenericDatabaseParser<TKey, TValue>(string resource) : IDatabaseInitializator where TKey : notnull where TValue : class
{
    private bool _initialized;

    [Dependency] public Log Log { get; init; } = null!;

    protected Dictionary<TKey, TValue> Database { get; } = [];

    public string GetAssetName() => resource;

    /// <summary>Null when the table has no such row.</summary>
    public TValue? GetData(TKey key)
    {
        if (!_initialized) Log.Error($"Database {resource} is still not initialized, but GetData called");
        return Database.GetValueOrDefault(key);
    }

    public void InitializeDatabase(AssetData assetData)
    {
        Database.Clear();
        _initialized = true;
        try
        {
            if (assetData.LoadAsset<DatabaseAsset>(resource) is { } table) Fill(table);
            else Log.Error($"The table {resource} is missing");
        }
        catch (Exception error) { Log.Exception(error, $"Reading the table {resource}"); }
    }

    protected abstract void Fill(DatabaseAsset table);
}
