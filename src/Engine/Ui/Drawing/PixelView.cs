namespace Ostrel.Engine.Ui;

/// <summary>A rectangle with y downwards: of pixels, or of shares of a page.</summary>
internal readonly record struct Box(float Left, float Top, float Right, float Bottom);

/// <summary>
/// How a rectangle's own units become pixels of the window. What stands upright is measured in whole pixels of the window;
/// what is turned or seen at a slant, in flat pixels of its own, which <see cref="Map"/> puts in place.
/// </summary>
internal readonly struct PixelView
{
    private readonly Matrix4x4 _toWindow;
    private readonly Vector2 _corner;

    public float Scale { get; }
    public bool IsStraight { get; }

    /// <summary>Upright and as large as everything else on its canvas: letters are then drawn pixel by pixel.</summary>
    public bool IsSharp { get; }

    /// <summary>False when it lies behind the camera, or is too small to be seen.</summary>
    public bool IsVisible { get; }

    private PixelView(Matrix4x4 toWindow, float scale, bool isStraight, float canvasScale)
    {
        (_toWindow, Scale, IsStraight, IsSharp) = (toWindow, scale, isStraight, isStraight && MathF.Abs(scale - canvasScale) < 0.002f);
        IsVisible = float.IsFinite(scale) && scale > 1e-4f;
        _corner = new(toWindow.M41, toWindow.M42);
    }

    /// <summary>Of a rectangle on an overlay canvas, whose world is the window's pixels with y upwards.</summary>
    public static PixelView Of(CanvasTransform transform, Vector2 window, float canvasScale)
    {
        var m = Matrix4x4.CreateTranslation(new(transform.Corner, 0)) * transform.World;
        (m.M12, m.M22, m.M42) = (-m.M12, -m.M22, window.Y - m.M42);
        var isStraight = MathF.Abs(m.M12) < 1e-4f && MathF.Abs(m.M21) < 1e-4f && m.M11 > 0 && m.M22 < 0 && MathF.Abs(m.M11 + m.M22) < 1e-4f;
        return new(m, new Vector2(m.M11, m.M12).Length(), isStraight, canvasScale);
    }

    /// <summary>Of a rectangle in the world, seen through a camera (from world to the cube of -1 to 1).</summary>
    public static PixelView Of(CanvasTransform transform, Vector2 window, in Matrix4x4 camera)
    {
        var toPixels = new Matrix4x4(window.X / 2, 0, 0, 0, 0, -window.Y / 2, 0, 0, 0, 0, 1, 0, window.X / 2, window.Y / 2, 0, 1);
        var m = Matrix4x4.CreateTranslation(new(transform.Corner, 0)) * transform.World * camera * toPixels;
        var (from, fromDepth) = Project(m, Vector2.Zero);
        var (to, toDepth) = Project(m, Vector2.UnitX);
        return fromDepth <= 0 || toDepth <= 0 ? default : new(m, Vector2.Distance(from, to), false, 0);
    }

    /// <summary>An area of the rectangle in flat pixels.</summary>
    public Box Flat(Area area)
    {
        if (!IsStraight) return new(area.X * Scale, -area.Top * Scale, area.Right * Scale, -area.Y * Scale);
        var (left, right) = Edges(_corner.X + area.X * Scale, _corner.X + area.Right * Scale);
        var (top, bottom) = Edges(_corner.Y - area.Top * Scale, _corner.Y - area.Y * Scale);
        return new(left, top, right, bottom);
    }

    /// <summary>A point of the rectangle in flat pixels and parts of them.</summary>
    public Vector2 Flat(Vector2 at) => (IsStraight ? _corner : default) + new Vector2(at.X, -at.Y) * Scale;

    public float Round(float pixels) => IsStraight ? Whole(pixels) : pixels;

    /// <summary>A point in flat pixels, as a pixel of the window.</summary>
    public Vector2 Map(Vector2 flat) => IsStraight ? flat : Project(_toWindow, new Vector2(flat.X, -flat.Y) / Scale).At;

    public Clip ClipOf(Area area)
    {
        var flat = Flat(area);
        if (IsStraight) return new((int)flat.Left, (int)flat.Top, (int)flat.Right, (int)flat.Bottom);
        var (a, b, c, d) = (Map(new(flat.Left, flat.Top)), Map(new(flat.Right, flat.Top)), Map(new(flat.Left, flat.Bottom)), Map(new(flat.Right, flat.Bottom)));
        var (min, max) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        return new((int)MathF.Floor(min.X), (int)MathF.Floor(min.Y), (int)MathF.Ceiling(max.X), (int)MathF.Ceiling(max.Y));
    }

    // A line thinner than a pixel is still drawn.
    private static (float From, float To) Edges(float from, float to)
    {
        var (a, b) = (Whole(from), Whole(to));
        return (a, a == b && to - from > 0.3f ? a + 1 : b);
    }

    /// <summary>Halves go the same way everywhere, or things of one size would differ by two pixels.</summary>
    private static float Whole(float pixels) => MathF.Floor(pixels + 0.501f);

    private static (Vector2 At, float Depth) Project(in Matrix4x4 m, Vector2 own)
    {
        var at = Vector4.Transform(new Vector4(own, 0, 1), m);
        return (new Vector2(at.X, at.Y) / at.W, at.W);
    }
}
