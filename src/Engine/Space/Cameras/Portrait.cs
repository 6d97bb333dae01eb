using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>
/// A window of the interface with living figures: a hero in character creation, a monster in its description. It fills its canvas object, on
/// clear ground. Whatever is put below <see cref="Stand"/> is seen there and nowhere else.
/// </summary>
public sealed class Portrait : Component
{
    private const float Distance = 9, Above = 0.75f, Apart = 50;

    private static int _count;

    private CameraPicture? _picture;
    private SceneObject? _stand;

    /// <summary>Where a figure's feet belong; it looks at the player.</summary>
    public SceneObject Stand => _stand ??= MakeStand();

    /// <summary>The lowest and highest point above the stand that is seen, in metres: a whole man unless told otherwise.</summary>
    public (float Low, float High) Span { get; set; } = (-0.1f, 2.1f);

    /// <summary>A studio's without one.</summary>
    public FigureLight? Light { get => Camera.Light; set => Camera.Light = value; }

    private Camera Camera => Stand.GetInTree<Camera>(alsoInactive: true)!;

    /// <summary>Where a point of the stand is seen, as shares of the picture's width and height from the lower left corner.</summary>
    public Vector2 OnPicture(Vector3 place)
    {
        var pixel = Camera.ToScreen(Stand.Transform.Position + place);
        return new Vector2(pixel.X, pixel.Y) / Camera.Size;
    }

    protected internal override void OnCreated()
    {
        // A canvas of its own: the picture changes in every frame, and nothing else shall be drawn anew for it.
        Object.Need<Canvas>();
        Object.Need<Picture>().TakesInput = false;
    }

    protected internal override void OnEnabled() => Stand.Active = true;
    protected internal override void OnDisabled() => Stand.Active = false;

    protected internal override void OnLateUpdate()
    {
        Stand.SetLayerInTree(Space.Camera.PortraitLayer);
        FitPicture();
        Look();
    }

    protected internal override void OnDestroyed()
    {
        _stand?.Destroy();
        _picture?.Dispose();
    }

    private void FitPicture()
    {
        var scale = Canvas.Of(Object)!.Scale;
        var size = Vector2.Max(Vector2.One, new(MathF.Round(this.Rect().Width * scale), MathF.Round(this.Rect().Height * scale)));
        if (_picture?.Size == size) return;
        _picture?.Dispose();
        _picture = new(Stage.Service<ISurface>(), (int)size.X, (int)size.Y, scale);
        Object.Get<Picture>()!.Sprite = _picture.Sprite;
        Camera.Picture = _picture;
    }

    private void Look()
    {
        var (middle, half) = ((Span.Low + Span.High) / 2, (Span.High - Span.Low) / 2);
        var (camera, at) = (Camera, Stand.Transform.Position + new Vector3(0, middle, 0));
        camera.Transform.Position = at + new Vector3(0, Above * half, Distance);
        camera.Transform.LookAt(at);
        camera.FieldOfView = 2 * MathF.Atan(half / Distance) * 180 / MathF.PI;
    }

    /// <summary>Far below the world and far from each other, so that no light or shadow passes between them.</summary>
    private SceneObject MakeStand()
    {
        var stand = Stage.Create("Portrait");
        stand.Transform.Position = new(Apart * (_count++ % 100), -1000, 0);
        var camera = stand.Add("Camera").Add<Camera>();
        (camera.IsMain, camera.Layers, camera.Near, camera.Far) = (false, 1u << Space.Camera.PortraitLayer, 1, 60);
        return stand;
    }
}
