namespace Ostrel.Engine.Ui;

/// <summary>A corner of a flat picture: pixels from the upper left, place on the page from 0 to 1, tint 0xAABBGGRR multiplied by its own opacity.</summary>
public readonly record struct Vertex2D(Vector2 Place, Vector2 Paint, uint Tint);

/// <summary>Pixels from the upper left; nothing is drawn outside.</summary>
public readonly record struct Clip(int Left, int Top, int Right, int Bottom)
{
    public static readonly Clip None = new(int.MinValue, int.MinValue, int.MaxValue, int.MaxValue);

    public bool IsEmpty => Right <= Left || Bottom <= Top;

    public Clip Meet(Clip other) =>
        new(Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));
}

/// <summary>
/// Where canvases are drawn. All colours are multiplied by their opacity. Pages are textures; what is drawn into a page
/// can be laid down like any other picture, its first row on top.
/// </summary>
public interface ISurface
{
    /// <summary>The window in pixels.</summary>
    Vector2 Size { get; }

    /// <summary>A clear page. It can be written to, and drawn into.</summary>
    int AddPage(int width, int height);
    void RemovePage(int page);

    /// <summary>Copies a picture to a part of a page: RGBA, row by row from the top.</summary>
    void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    /// <summary>Four vertices for each quad, clockwise from the upper left.</summary>
    void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip);

    /// <summary>Everything drawn from now on goes to this page, cleared first, or to the window again with null.</summary>
    void DrawInto(int? page);

    /// <summary>What the window shows at this moment as a page, softened by a blur of so many pixels.</summary>
    int TakeStill(float blur);

    /// <summary>Pixels of the window as RGBA from the top, for pictures of tests.</summary>
    byte[] Read(out int width, out int height);
}
