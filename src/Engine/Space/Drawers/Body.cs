namespace Ostrel.Engine.Space;

/// <summary>Something that can be seen in a place and may move: a figure, or a thing that doesn't bend.</summary>
public abstract class Body : Component
{
    /// <summary>A movement on the screen, in pixels, that is too small to be seen.</summary>
    private const float Unseen = 0.25f;

    /// <summary>Pixels to a metre from which on a body is near: a man is then 200 tall.</summary>
    private const float NearScale = 110;

    /// <summary>The same for real shadows: fighters throw them, townsfolk don't.</summary>
    public const float ShadowScale = 45;

    [NotCopied] private readonly Vector2[] _seen = new Vector2[FigureMesh.MostBones], _shown = new Vector2[FigureMesh.MostBones];

    /// <summary>Light of the pointer on whatever is pointed at; black for all others.</summary>
    public Vector3 Touch { get; set; }

    /// <summary>A colour laid over the whole body, and how much of it: white for a blow, grey for stone.</summary>
    public Vector4 Mood
    {
        get;
        set
        {
            HasMoved |= field != value;
            field = value;
        }
    }

    /// <summary>The room that it takes on the picture that is being drawn; empty when it is off the picture.</summary>
    [field: NotCopied] public ScreenArea Area { get; private set; } = ScreenArea.Nothing;

    /// <summary>How tall it was on the screen when it was last drawn; 0 when it was off the screen.</summary>
    public float PixelsTall => Area.IsEmpty ? 0 : Area.Max.Y - Area.Min.Y;

    /// <summary>A ball in the world around all of the body.</summary>
    [field: NotCopied] public Vector3 Middle { get; private set; }
    [field: NotCopied] public float Radius { get; private set; }

    /// <summary>True if the body is so large on the screen that its own shadow can be seen; below that a <see cref="SoftShadow"/> does.</summary>
    [field: NotCopied] public bool ThrowsShadow { get; private set; }

    /// <summary>True if the body is so large on the screen that its face can be seen: it gets brush strokes, and shadows fall on it.</summary>
    [field: NotCopied] public bool IsNear { get; private set; }

    /// <summary>Whether it would look different now from when <see cref="WasShown"/> was called.</summary>
    [field: NotCopied] public bool HasMoved { get; private set; } = true;

    public abstract MeshData? Shape { get; }

    /// <summary>What throws its shadow.</summary>
    public virtual MeshData? ShadowShape => Shape;

    /// <summary>Three rows for each bone: where it brings what lies around it in the rest pose.</summary>
    public abstract int CopyBones(Span<Vector4> rows);

    /// <summary>White, then three colours for each layer.</summary>
    public abstract int CopyTints(Span<Vector3> tints);

    /// <summary>The outermost body that carries this one: the hero for his sword, the mount for its rider. Itself if nothing carries it.</summary>
    public Body Bearer
    {
        get
        {
            var bearer = this;
            for (var at = Object; at is not null; at = at.Parent)
                if (at.Get<Body>() is { } above) bearer = above;
            return bearer;
        }
    }

    /// <summary>For the drawing side, once it has drawn the body.</summary>
    public void WasShown()
    {
        _seen.CopyTo(_shown, 0);
        HasMoved = false;
    }

    /// <summary>Has the body drawn anew, because it looks different now, though it may not have moved.</summary>
    internal void Redraw() => HasMoved = true;

    /// <summary>Finds where the body is on a picture.</summary>
    internal void Measure(in Lens lens)
    {
        Span<Ball> balls = stackalloc Ball[FigureMesh.MostBones];
        var count = CopyBalls(balls);
        Area = ScreenArea.Nothing;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = 0; i < count; i++)
        {
            (low, high) = (Vector3.Min(low, balls[i].At - new Vector3(balls[i].Radius)), Vector3.Max(high, balls[i].At + new Vector3(balls[i].Radius)));
            var seen = lens.ToScreen(balls[i].At);
            if (seen.Z <= 0) continue;
            var (middle, reach) = (new Vector2(seen.X, seen.Y), new Vector2(balls[i].Radius * lens.PixelsPerMetre(balls[i].At)));
            Area = Area.With(new(middle - reach, middle + reach));
            var tip = lens.ToScreen(balls[i].Tip);
            _seen[i] = new(tip.X, tip.Y);
            HasMoved |= Vector2.Distance(_seen[i], _shown[i]) > Unseen;
        }
        Area = Area.Within(lens.Size);
        (Middle, Radius) = ((low + high) / 2, Vector3.Distance(low, high) / 2);
        var scale = Area.IsEmpty ? 0 : lens.PixelsPerMetre(Middle);
        (ThrowsShadow, IsNear) = (scale > ShadowScale, scale > NearScale);
    }

    /// <summary>Balls that hold all of the body, at most <see cref="FigureMesh.MostBones"/>.</summary>
    private protected abstract int CopyBalls(Span<Ball> balls);

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Bodies.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Bodies.Remove(this);

    private protected static void CopyRows(in Matrix4x4 m, Span<Vector4> rows) =>
        (rows[0], rows[1], rows[2]) = (new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43));

    /// <param name="Tip">A point of its surface that turns with it.</param>
    private protected readonly record struct Ball(Vector3 At, float Radius, Vector3 Tip);
}
