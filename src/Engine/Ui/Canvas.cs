namespace Ostrel.Engine.Ui;

/// <summary>
/// The root of interface objects. Overlay canvases lie over the world, sorted by <see cref="Order"/>. Their unit is
/// 1/1280 of the window's width (or 1/800 of its height when <see cref="FitsHeight"/>); a point of their world is a pixel.
/// A canvas below another one keeps its place there, but is drawn in its own order and redrawn on its own.
/// </summary>
public sealed class Canvas : Component, ITransformWatcher
{
    public const float Width = 1280, Height = 800;

    private int _order;
    private float _scale = 1;
    private bool _fitsHeight;

    /// <summary>Higher ones lie on top; of equals the one that was made last, and below another canvas the one that comes last there.</summary>
    public int Order
    {
        get => _order != 0 || Object.Parent is not { } parent ? _order : Of(parent)?.Order ?? 0;
        set { _order = value; System?.OrderChanged(); }
    }

    public bool FitsHeight { get => Object.Parent is { } parent && Of(parent) is { } below ? below.FitsHeight : _fitsHeight; set { _fitsHeight = value; FitWindow(); } }

    /// <summary>Whether the pointer sees what lies on it.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>True for a canvas in the world. Its owner gives it its place and scale, and it takes no input.</summary>
    public bool InWorld { get; private set; }

    /// <summary>Pixels to a canvas unit.</summary>
    public float Scale { get => Object.Parent is { } parent && Of(parent) is { } below ? below.Scale : _scale; private set => _scale = value; }

    /// <summary>How far in front of the camera it stands in the world.</summary>
    internal float Distance { get; set; }

    /// <summary>Grows with each canvas that is switched on.</summary>
    [field: NotCopied] internal int Since { get; set; }

    [field: NotCopied] internal bool Changed { get; set; } = true;

    [field: NotCopied] internal CanvasPicture? Picture { get; set; }

    private CanvasSystem? System => Stage.Optional<CanvasSystem>();

    /// <summary>The canvas on which an object lies.</summary>
    public static Canvas? Of(SceneObject at) => at.GetAbove<Canvas>();

    /// <summary>Makes a root object with a canvas on it.</summary>
    public static Canvas Create(Stage stage, string name, int order)
    {
        var canvas = stage.CreateFlat(name).Add<Canvas>();
        canvas.Order = order;
        return canvas;
    }

    /// <summary>
    /// Makes a canvas that stands in the world. One unit is one metre until its place is scaled. It can be read by a camera
    /// that is turned as it is.
    /// </summary>
    public static Canvas CreateInWorld(Stage stage, string name)
    {
        var canvas = stage.CreateFlat(name).Add<Canvas>();
        (canvas.InWorld, canvas.TakesInput) = (true, false);
        (canvas.Transform.LocalScale, canvas.Transform.LocalPosition, canvas.Scale) = (Vector3.One, Vector3.Zero, 1);
        canvas.System?.OrderChanged();
        return canvas;
    }

    /// <summary>Has it drawn anew in this frame. Call it after changing what a <see cref="Graphic"/> shows.</summary>
    public void Redraw() => Changed = true;

    protected internal override void OnEnabled()
    {
        System?.Add(this);
        FitWindow();
        Redraw();
    }

    protected internal override void OnDisabled() => System?.Remove(this);

    public void TransformChanged() => Redraw();

    /// <summary>Fills the window.</summary>
    internal void FitWindow()
    {
        if (InWorld || Object.Parent?.Transform is CanvasTransform || System is not { } system) return;
        var window = system.WindowSize;
        Scale = FitsHeight ? window.Y / Height : window.X / Width;
        var rect = this.Rect();
        if (rect.LocalScale.X != Scale) rect.LocalScale = new(Scale, Scale, 1);
        rect.Pivot = new(0.5f);
        rect.AnchoredPosition = window / 2;
        rect.ExtraSize = window / Scale;
    }
}
