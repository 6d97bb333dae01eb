using Ostrel.Engine.Packages;
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Opens an atlas when something from it is first wanted, and keeps it until the scene ends. One that can't be opened is
/// missing until then.
/// </summary>
public sealed class SpriteManager
{
    private readonly Dictionary<string, AssetBundle?> _loadedAtlases = [];
    private readonly Dictionary<CustomSpriteInfo, Sprite?> _cut = [];

    [Dependency] public IAssetBundleReader Reader { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>A sprite that lies ready in its atlas; null when there is none of this name.</summary>
    public Sprite? GetSpriteByName(string atlasAssetBundleName, string? spriteName) =>
        string.IsNullOrEmpty(spriteName) ? null : Open(atlasAssetBundleName)?.Sprites.Find(spriteName);

    /// <summary>A sprite that the atlas table describes.</summary>
    public Sprite? GetSpriteByName(CustomSpriteInfo info)
    {
        if (_cut.TryGetValue(info, out var known)) return known;
        return _cut[info] = Open(info.AtlasFullName) is { } atlas ? Cut(atlas.Sprites, info) : null;
    }

    /// <summary>Closes all atlases. What still shows a sprite of theirs shows nothing then.</summary>
    public void Clear()
    {
        foreach (var atlas in _loadedAtlases.Values) atlas?.Dispose();
        _loadedAtlases.Clear();
        _cut.Clear();
    }

    private AssetBundle? Open(string name)
    {
        if (!_loadedAtlases.TryGetValue(name, out var atlas))
            _loadedAtlases[name] = atlas = AssetBundle.Load(Reader, Log, $"atlases/{name}.assetbundle", forLong: true);
        return atlas;
    }

    private Sprite? Cut(SpriteSheet sheet, CustomSpriteInfo info)
    {
        var atlas = info.AtlasFullName;
        if (sheet.SizeOf(atlas) is not { } size) return null;
        // The table counts from the lower edge of the picture, the sheet from the upper one.
        try { return sheet.Cut(info.Image, atlas, info.X, (int)size.Y - info.Y - info.Height, info.Width, info.Height); }
        catch (PackageException error)
        {
            Log.Exception(error, $"Error create sprite {info.Image} from atlas {atlas} by CustomSpriteInfo:{info}");
            return null;
        }
    }
}
