namespace Ostrel.Engine.Ui;

/// <summary>
/// A picture: RGBA from the top, colours multiplied by their opacity. It reaches the graphics card when first drawn.
/// </summary>
public sealed class Texture : Living
{
    private readonly Func<byte[]>? _unpack;
    private readonly WeakReference<byte[]> _unpacked = new([]);
    private readonly byte[]? _pixels;

    public Texture(int width, int height, byte[] pixels) => (Width, Height, _pixels) = (width, height, pixels);

    /// <summary>
    /// A picture that is unpacked when something of it is first drawn: of its sizes most screens need only one. The pixels
    /// are not kept longer than there is room for them.
    /// </summary>
    public Texture(int width, int height, Func<byte[]> unpack) => (Width, Height, _unpack) = (width, height, unpack);

    public int Width { get; }
    public int Height { get; }

    public byte[] Pixels
    {
        get
        {
            if (_pixels != null) return _pixels;
            if (_unpacked.TryGetTarget(out var pixels) && pixels.Length > 0) return pixels;
            _unpacked.SetTarget(pixels = _unpack!());
            return pixels;
        }
    }

    /// <summary>The page of the surface that is this picture: something is drawn into it, so it has no pixels here.</summary>
    internal int? Page { get; set; }

    /// <summary>Gives back what it takes on the graphics card. Sprites of it leave their places empty.</summary>
    public void Destroy() => IsDestroyed = true;
}
