using Ostrel.Engine.Packages;

namespace Ostrel.Engine.Ui;

/// <summary>The sprites of one package. It doesn't need the package's stream once it is made.</summary>
public sealed class SpriteSheet
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.Ordinal);
    private readonly Dictionary<string, (Texture Texture, float Scale)[]> _pictures = new(StringComparer.Ordinal);
    private readonly List<Living> _made = [];

    public SpriteSheet(Package package)
    {
        foreach (var asset in package.Assets.Where(asset => asset.Scales is { Length: > 0 } scales && scales.All(scale => scale > 0)))
        {
            if (!_pictures.ContainsKey(asset.File))
                _pictures[asset.File] = [.. asset.Scales!.Select(scale => (new Texture(() => package.Bytes(asset, scale)), scale))];
            if (asset is { Type: AssetType.Sprite, Rect: [var x, var y, var width, var height] })
                _sprites[asset.Name] = Cut(asset.Name, asset.File, x, y, width, height, EdgesOf(asset.Cuts), EdgesOf(asset.Outside));
        }
    }

    public IReadOnlyDictionary<string, Sprite> Sprites => _sprites;

    /// <summary>The sprite of exactly this name, or none.</summary>
    public Sprite? Find(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>The size of a whole picture of the package in canvas units, or none when it has no such picture.</summary>
    public Vector2? SizeOf(string picture) =>
        _pictures.TryGetValue(picture, out var parts) ? new Vector2(parts[0].Texture.Width, parts[0].Texture.Height) / parts[0].Scale : null;

    /// <summary>A new sprite from a part of a picture, in canvas units from its upper left. The part must lie within the picture.</summary>
    public Sprite Cut(string name, string picture, int x, int y, int width, int height, Edges cuts = default, Edges outside = default)
    {
        var whole = SizeOf(picture) ?? throw new PackageException($"There is no picture \"{picture}\".");
        if (x < 0 || y < 0 || width <= 0 || height <= 0 || x > whole.X - width || y > whole.Y - height)
            throw new PackageException($"\"{name}\" lies outside of \"{picture}\".");
        var sprite = new Sprite(name, [.. _pictures[picture].Select(part => PartOf(part.Texture, part.Scale, x, y, width, height))]) { Cuts = cuts, Outside = outside };
        _made.Add(sprite);
        return sprite;
    }

    /// <summary>Gives back the pictures. Sprites of theirs that are still shown leave their places empty.</summary>
    public void Destroy()
    {
        foreach (var sprite in _made) sprite.IsDestroyed = true;
        foreach (var (texture, _) in _pictures.Values.SelectMany(pictures => pictures)) texture.IsDestroyed = true;
    }

    private static SpritePart PartOf(Texture texture, float scale, int x, int y, int width, int height) =>
        new(texture, (int)(x * scale), (int)(y * scale), (int)(width * scale), (int)(height * scale), scale);

    private static Edges EdgesOf(int[]? sides) => sides is [var left, var top, var right, var bottom] ? new Edges(left, top, right, bottom) : default;
}
