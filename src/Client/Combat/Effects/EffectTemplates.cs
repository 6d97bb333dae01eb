using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The effects of a fight, loaded when they are first wanted. A new scene begins without any.</summary>
public sealed class EffectTemplates
{
    private const string Sheet = "sheet";

    /// <summary>What every fight shows sooner or later.</summary>
    private static readonly string[] Common =
    [
        "strike", "critical", "parry", "evasion", "wound", "fallen", "blood_body", "blood_floor", "splinters_body", "arrow", "throw",
        "stun_target", "dizziness_target", "teleport_source",
    ];

    private readonly Dictionary<string, EffectData?> _known = [];

    [Dependency] public AssetLoader Loader { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>The pictures that all effects share; null until they are loaded.</summary>
    public EffectSheet? Pictures { get; private set; }

    public static string BuildAssetBundleName(string effect) => $"magic_effects/{effect}.assetbundle";

    public void PreloadCommon(Action? afterDone = null) => Preload(Common, afterDone);

    /// <summary>Asks for each effect once, and tells when the batch is there.</summary>
    public void Preload(IEnumerable<string> names, Action? afterDone = null)
    {
        string[] wanted = [.. names.Prepend(Sheet).Where(name => _known.TryAdd(name, null))];
        Loader.LoadAssets([.. wanted.Select(name => new AssetData(BuildAssetBundleName(name), EAssetType.CombatAnimationEffect))], EPriority.HIGH, loaded =>
        {
            foreach (var (name, asset) in wanted.Zip(loaded.Assets))
            {
                if (name == Sheet) Pictures = asset.GetMainAsset<EffectSheet>();
                else _known[name] = asset.GetMainAsset<EffectData>();
            }
            afterDone?.Invoke();
        });
    }

    /// <summary>The effect; null, with an error in the log, if it wasn't loaded beforehand. A fight doesn't wait for a picture.</summary>
    public EffectData? Find(string name)
    {
        if (_known.TryGetValue(name, out var effect)) return effect;
        Log.Error($"Effect {name} is not loaded. Whoever shows it has to name it beforehand");
        return null;
    }

    public void Clear()
    {
        _known.Clear();
        Pictures = null;
    }
}
