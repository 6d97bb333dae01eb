using Ostrel.Engine.Space;

namespace Ostrel.Engine.Ui;

/// <summary>All canvases of a stage: fits them to the window, lays them out, draws them, and knows what lies under a point.</summary>
public sealed class CanvasSystem : IFramePart
{
    private readonly Stage _stage;
    private readonly ISurface _surface;
    private readonly List<Canvas> _canvases = [];
    private readonly Atlas _atlas;
    private readonly CanvasPainting _painting;
    private bool _sorted = true;
    private int _count;

    public CanvasSystem(Stage stage, ISurface surface)
    {
        (_stage, _surface) = (stage, surface);
        _atlas = new(surface);
        _painting = new(new(_atlas), stage.Log);
        WindowSize = Vector2.Max(surface.Size, Vector2.One);
        stage.Provide(this);
    }

    /// <summary>The window in pixels, as all canvases were last fitted to it.</summary>
    public Vector2 WindowSize { get; private set; }

    /// <summary>All that are switched on, the lowest first.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            if (!_sorted) Sort();
            return _canvases;
        }
    }

    /// <summary>
    /// The topmost object under a point (pixels from the window's lower left corner) with something on it that takes
    /// input; null when the pointer reaches the world.
    /// </summary>
    public SceneObject? Find(Vector2 point)
    {
        var canvases = Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i] is { TakesInput: true, InWorld: false } canvas && PointerHits.Find(canvas, point) is { } found) return found;
        return null;
    }

    /// <summary>True if nothing lies over the object's middle.</summary>
    public bool IsSeen(SceneObject on) => Find(on.Rect().ToWorld(on.Rect().Size / 2))?.IsWithin(on) == true;

    public void Arrange()
    {
        var size = _surface.Size;
        if (size != WindowSize && size is { X: >= 1, Y: >= 1 })
        {
            WindowSize = size;
            foreach (var canvas in _canvases) canvas.FitWindow();
        }
        _stage.Layouts.Settle();
    }

    public void Draw()
    {
        var all = _atlas.TidyUp();
        SeeSigns();
        if (!_sorted) Sort();
        foreach (var canvas in _canvases)
        {
            var picture = canvas.Picture ??= new(_surface);
            if (canvas.Changed || all)
            {
                canvas.Changed = false;
                picture.Changed();
                _painting.Paint(canvas, picture, WindowSize);
            }
            picture.Draw(WindowSize);
        }
    }

    /// <summary>Finds how the main camera sees the canvases in the world, and which of them is nearer.</summary>
    private void SeeSigns()
    {
        if (!_canvases.Exists(static canvas => canvas.InWorld)) return;
        var camera = _stage.Optional<SpaceSystem>()?.MainCamera;
        var lens = camera?.Lens ?? default;
        foreach (var canvas in _canvases)
        {
            if (!canvas.InWorld) continue;
            var picture = canvas.Picture ??= new(_surface);
            canvas.Changed |= picture.SeenThrough(camera?.Sees(canvas.Object) == true ? lens.Matrix : default);
            var distance = Vector3.Dot(canvas.Transform.Position - lens.Eye, lens.Ahead);
            _sorted &= distance == canvas.Distance;
            canvas.Distance = distance;
        }
    }

    /// <summary>Canvases below an object keep pictures of their own, which have to learn what has changed above them.</summary>
    internal void RedrawBelow(SceneObject on)
    {
        foreach (var canvas in _canvases)
            if (canvas.Object.Parent?.IsWithin(on) == true) canvas.Redraw();
    }

    internal void Add(Canvas canvas)
    {
        _canvases.Add(canvas);
        canvas.Since = ++_count;
        _sorted = false;
    }

    internal void Remove(Canvas canvas)
    {
        _canvases.Remove(canvas);
        canvas.Picture?.Forget();
    }

    internal void OrderChanged() => _sorted = false;

    // Few canvases and mostly in order: a plain insertion keeps equals as they are and makes no garbage.
    private void Sort()
    {
        for (var i = 1; i < _canvases.Count; i++)
        {
            var canvas = _canvases[i];
            var at = i;
            for (; at > 0 && IsAbove(_canvases[at - 1], canvas); at--) _canvases[at] = _canvases[at - 1];
            _canvases[at] = canvas;
        }
        _sorted = true;
    }

    /// <summary>
    /// All that stands in the world lies below what lies over it, the nearest on top. Of equals the one that was switched on last does; but
    /// those in one tree lie as their objects do there: on the canvas that holds them, and below whatever comes later.
    /// </summary>
    private static bool IsAbove(Canvas one, Canvas other)
    {
        if (one.InWorld != other.InWorld) return other.InWorld;
        if (one.Order != other.Order) return one.Order > other.Order;
        if (one.Distance != other.Distance) return one.Distance < other.Distance;
        var (root, otherRoot) = (RootOf(one), RootOf(other));
        return root == otherRoot ? IsLater(one.Object, other.Object) : root.Since > otherRoot.Since;
    }

    private static Canvas RootOf(Canvas canvas)
    {
        while (canvas.Object.Parent is { } parent && Canvas.Of(parent) is { } below) canvas = below;
        return canvas;
    }

    /// <summary>Whether an object comes after another one of its tree, or lies in it.</summary>
    private static bool IsLater(SceneObject one, SceneObject other)
    {
        if (one.IsWithin(other)) return true;
        while (one.Parent is { } parent && !other.IsWithin(parent)) one = parent;
        while (other.Parent is { } parent && parent != one.Parent) other = parent;
        return one.Parent == other.Parent && one.Index > other.Index;
    }
}
