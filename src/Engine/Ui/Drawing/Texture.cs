using Ostrel.Engine.Packages;

namespace Ostrel.Engine.Ui;

/// <summary>
/// A picture: RGBA from the top, colours multiplied by their opacity. It reaches the graphics card when first drawn.
/// </summary>
public sealed class Texture : Living
{
    private readonly byte[] _pixels = [];
    private readonly Func<byte[]>? _file;
    private readonly WeakReference<byte[]>?[] _bands = [];

    public Texture(int width, int height, byte[] pixels) => (Width, Height, _pixels) = (width, height, pixels);

    /// <summary>A picture of a package. It stays packed: only what is drawn of it is unpacked, and soon forgotten again.</summary>
    public Texture(Func<byte[]> file)
    {
        _file = file;
        (Width, Height) = PictureFile.SizeOf(file());
        _bands = new WeakReference<byte[]>?[PictureFile.BandsOf(Height)];
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>All pixels. For a part ask for its rows only.</summary>
    public byte[] Pixels => _file is null ? _pixels : PictureFile.Read(_file());

    /// <summary>The page of the surface that is this picture: something is drawn into it, so it has no pixels here.</summary>
    internal int? Page { get; set; }

    /// <summary>Gives back what it takes on the graphics card. Sprites of it leave their places empty.</summary>
    public void Destroy() => IsDestroyed = true;

    /// <summary>The pixels of a row, counted from the top; empty when the picture has none of its own.</summary>
    public ReadOnlySpan<byte> Row(int y)
    {
        var length = Width * 4;
        return _file is not null ? Band(_file, y / PictureFile.BandRows).AsSpan(y % PictureFile.BandRows * length, length)
            : _pixels.Length > 0 ? _pixels.AsSpan(y * length, length) : default;
    }

    private byte[] Band(Func<byte[]> file, int band)
    {
        if (_bands[band] is { } known && known.TryGetTarget(out var rows)) return rows;
        rows = PictureFile.ReadBand(file(), band);
        _bands[band] = new(rows);
        return rows;
    }
}
