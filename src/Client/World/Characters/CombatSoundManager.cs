using Ostrel.Engine.Sound;

namespace Ostrel.Client.World;

/// <summary>The sounds of fights and of those who fight. They are read when the first one is asked for.</summary>
public sealed class CombatSoundManager
{
    private const string Package = "sounds/combat.assetbundle";

    private AssetBundle? _assetbundle;

    [Dependency] public IAssetBundleReader Reader { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>Null when there is no such sound.</summary>
    public SoundClip? GetData(string name)
    {
        _assetbundle ??= AssetBundle.Load(Reader, Log, Package);
        if (_assetbundle is null) Log.Error($"Error loading {Package}");
        return _assetbundle?.LoadAsset<SoundClip>($"assets/assetbundlesources/sounds/combat/{name}.mp3");
    }

    /// <summary>Frees the sounds. They are read again when one is asked for.</summary>
    public void Clear()
    {
        _assetbundle?.Dispose();
        _assetbundle = null;
    }
}
