using System.Text;
using System.Text.Json;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// An open package. Its things are unpacked when first asked for, and stay the same objects. Disposing it takes away its
/// pictures, also from where they are shown.
/// </summary>
public sealed class AssetBundle : IDisposable
{
    private readonly Package _package;
    private readonly Dictionary<string, object> _loaded = [];
    private SpriteSheet? _sprites;

    private AssetBundle(Package package) => _package = package;

    /// <summary>What stands for the whole package, if anything does.</summary>
    public object? MainAsset => _package.Main is { } main ? LoadAsset<object>(main.Name) : null;

    /// <summary>The package's sprites, and the pictures they are cut from.</summary>
    public SpriteSheet Sprites => _sprites ??= new(_package);

    /// <summary>Reads everything and closes the stream.</summary>
    public static AssetBundle Read(Stream stream)
    {
        using (stream) return new(Package.Read(stream));
    }

    /// <summary>For long: what is a file of its own is read again when needed, instead of staying in memory.</summary>
    private static AssetBundle Keep(Stream stream) => stream is FileStream file ? new(Package.Keep(file)) : Read(stream);

    /// <summary>Null when there is no such package.</summary>
    /// <exception cref="PackageException">The package is damaged, and was thrown away.</exception>
    public static AssetBundle? Open(IAssetBundleReader reader, string assetBundleName, bool forLong = false)
    {
        if (reader.ReadAssetBundle(assetBundleName) is not { } stream) return null;
        try { return forLong ? Keep(stream) : Read(stream); }
        catch (PackageException)
        {
            reader.Drop(assetBundleName);
            throw;
        }
    }

    /// <summary>Null, and a line in the log, when there is no such package or it is damaged.</summary>
    /// <param name="forLong">Keeps packed what isn't in use: for pictures, of which few are needed at a time.</param>
    public static AssetBundle? Load(IAssetBundleReader reader, Log log, string assetBundleName, bool forLong = false)
    {
        try
        {
            if (Open(reader, assetBundleName, forLong) is { } bundle) return bundle;
            log.Warning($"AssetBundle from stream not loaded. AssetBundleName: {assetBundleName}");
        }
        catch (PackageException error) { log.Exception(error, $"Reading {assetBundleName}"); }
        return null;
    }

    /// <summary>The thing of exactly this name; null when there is none, or it is something else.</summary>
    public T? LoadAsset<T>(string name) where T : class
    {
        if (!_loaded.TryGetValue(name, out var thing) && _package.Find(name) is { } asset) _loaded[name] = thing = Unpack(asset);
        return thing as T;
    }

    public void Dispose() => _sprites?.Destroy();

    private object Unpack(Asset asset) => asset.Type switch
    {
        AssetType.Text => Encoding.UTF8.GetString(_package.Bytes(asset)),
        AssetType.Texts => JsonSerializer.Deserialize<ResourceData[]>(_package.Bytes(asset)) ?? [],
        AssetType.Table => new DatabaseAsset(_package.Bytes(asset)),
        AssetType.Sprite => Sprites.Find(asset.Name) ?? throw new PackageException($"\"{asset.Name}\" lies on no picture."),
        AssetType.Sound => SoundFile.Read(asset.Name, _package.Bytes(asset)),
        AssetType.Material => new Material(MaterialData.Read(_package.Bytes(asset))),
        AssetType.Figure => FigureData.Read(_package.Bytes(asset)),
        AssetType.Place => PlaceFormat.Read(_package.Bytes(asset)),
        AssetType.Effect => EffectData.Read(_package.Bytes(asset)),
        AssetType.EffectSheet => EffectSheet.Read(_package.Bytes(asset)),
        _ => _package.Bytes(asset),
    };
}
