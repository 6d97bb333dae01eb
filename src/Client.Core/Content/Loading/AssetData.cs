namespace Ostrel.Client;

public enum EAssetType { SceneObject, Character, BodyPart, Asset, Horse, CombatAnimationEffect, GlobalMap }

/// <summary>One package to load, and what came out of it. Features derive from it to keep data of their own with a request.</summary>
public class AssetData
{
    public const string BONE_NAMES_ASSET = "assets/bonenames.asset", RENDERER_OBJECT_PREFAB_ASSET = "assets/rendererobject.prefab";
    private static readonly string[] BodyPartAssets = [BONE_NAMES_ASSET, RENDERER_OBJECT_PREFAB_ASSET];

    private readonly IReadOnlyList<string> _subAssets;
    private Dictionary<string, object> _assetBundleData = [];
    private object? _mainAsset;

    /// <param name="assetName">The package: "sounds/combat.assetbundle".</param>
    /// <param name="subAssets">Names of things in it that are wanted besides its main one.</param>
    public AssetData(string assetName, EAssetType assetType, params IReadOnlyList<string> subAssets)
    {
        (AssetName, AssetType) = (assetName, assetType);
        _subAssets = subAssets.Count == 0 && assetType == EAssetType.BodyPart ? BodyPartAssets : subAssets;
    }

    public string AssetName { get; }
    public EAssetType AssetType { get; }

    /// <summary>True if there is no main asset, or the package did not load.</summary>
    public bool IsEmptyMainAsset => _mainAsset is null;

    public T? GetMainAsset<T>() where T : class => _mainAsset as T;

    /// <summary>One of the wanted things; null when the package has none of this name and type.</summary>
    public T? LoadAsset<T>(string name) where T : class => _assetBundleData.GetValueOrDefault(name) as T;

    /// <summary>Body parts name the colours of one package after a "#".</summary>
    internal string PackageName => AssetType == EAssetType.BodyPart ? AssetName.Replace("#", "", StringComparison.Ordinal) : AssetName;

    /// <summary>Takes what is wanted out of the package. Runs beside the game.</summary>
    internal void Take(AssetBundle bundle)
    {
        var taken = new Dictionary<string, object>();
        foreach (var name in _subAssets)
            if (bundle.LoadAsset<object>(name) is { } asset) taken[name] = asset;
        (_assetBundleData, _mainAsset) = (taken, bundle.MainAsset);
    }
}
