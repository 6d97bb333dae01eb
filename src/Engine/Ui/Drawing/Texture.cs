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

/// <summary>Four distances from the edges of a rectangle.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}

/// <summary>A rectangle of a texture in pixels from the upper left, and how many of its pixels make a canvas unit.</summary>
public readonly record struct SpritePart(Texture Texture, int X, int Y, int Width, int Height, float Scale);

/// <summary>
/// A small picture for canvases, kept at one or several scales; the one that fits the screen is drawn. Cuts are the
/// margins that never stretch. Outside is room for shadow and glow that reaches over the rectangle it fills.
/// All lengths are canvas units.
/// </summary>
public sealed class Sprite(string name, params SpritePart[] parts) : Living
{
    public string Name { get; } = name;
    public IReadOnlyList<SpritePart> Parts { get; } = parts;
    public Edges Cuts { get; init; }
    public Edges Outside { get; init; }

    /// <summary>A whole texture as a sprite.</summary>
    public static Sprite Of(Texture texture, float pixelsPerUnit = 1) => new("", new SpritePart(texture, 0, 0, texture.Width, texture.Height, pixelsPerUnit));

    /// <summary>Its own size without what lies outside.</summary>
    public Vector2 Size => new(Parts[0].Width / Parts[0].Scale - Outside.Width, Parts[0].Height / Parts[0].Scale - Outside.Height);

    /// <summary>The smallest part that is fine enough for so many pixels to a unit, else the finest.</summary>
    public SpritePart At(float pixelsPerUnit)
    {
        var best = Parts[0];
        foreach (var part in Parts)
            if (best.Scale < pixelsPerUnit - 0.01f ? part.Scale > best.Scale : part.Scale >= pixelsPerUnit - 0.01f && part.Scale < best.Scale) best = part;
        return best;
    }
}
