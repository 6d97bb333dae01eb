using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>Bodies, clothes and weapons by their packages, as long as a scene lasts. Each is read once, however many ask for it.</summary>
public sealed class CharacterPackages
{
    private readonly Dictionary<string, (AssetData Data, AssetLoadResults Batch)> _characterAssets = [];

    [Dependency] public AssetLoader Loader { get; init; } = null!;

    /// <summary>Begins to read what is neither here nor on its way. What could not be read before is tried again.</summary>
    public void Load(IEnumerable<string> names, EPriority priority)
    {
        AssetData[] missing = [.. names.Distinct().Where(IsMissing).Select(name => new AssetData(name, EAssetType.BodyPart))];
        if (missing.Length == 0) return;
        var batch = Loader.LoadAssets(missing, priority, null);
        foreach (var data in missing) _characterAssets[data.AssetName] = (data, batch);
    }

    /// <summary>All of them are here, or will never be.</summary>
    public bool AreSettled(IEnumerable<string> names) => names.All(name => !_characterAssets.TryGetValue(name, out var known) || known.Batch.IsOver);

    /// <summary>Null for what could not be read.</summary>
    public FigureData? Find(string name) => _characterAssets.GetValueOrDefault(name).Data?.GetMainAsset<FigureData>();

    public void Clear() => _characterAssets.Clear();

    private bool IsMissing(string name) => !_characterAssets.TryGetValue(name, out var known) || known.Batch.IsOver && known.Data.IsEmptyMainAsset;
}
