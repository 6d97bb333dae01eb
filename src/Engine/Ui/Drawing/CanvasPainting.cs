/*
 * Fills a picture's quads by walking the objects of one canvas depth first: an object's own
 * graphics come before its children, which therefore lie on top. Opacity and clip are handed down
 * by value, so they reach a branch but not its siblings. The fields hold the canvas for the length
 * of one walk.
 */
namespace Ostrel.Engine.Ui;

/// <summary>Walks a canvas from back to front and has each graphic painted, with the masks and groups above it.</summary>
internal sealed class CanvasPainting(Painter painter, Log log)
{
    private Canvas _canvas = null!;
    private Vector2 _window;
    private Matrix4x4 _camera;

    public void Paint(Canvas canvas, CanvasPicture picture, Vector2 window)
    {
        (_canvas, _window) = (canvas, window);
        picture.Quads.Clear();
        painter.Begin(picture.Quads);
        if (canvas.InWorld)
        {
            // The quads are already cleared, so a canvas that no camera sees shows nothing.
            if (picture.Camera == default || !Matrix4x4.Invert(canvas.Transform.World, out var toCanvas)) return;
            // A canvas is read by a camera that looks the same way; the world's own x points to the left then.
            _camera = toCanvas * Matrix4x4.CreateScale(-1, 1, 1) * canvas.Transform.World * picture.Camera;
        }
        // Starts at the parent, because the walk multiplies in the canvas object's own group: 0.5
        // above and 0.5 on it give 0.25.
        var opacity = 1f;
        for (var above = canvas.Object.Parent; above != null; above = above.Parent)
            if (above.Get<Group>() is { Enabled: true } group) opacity *= group.Opacity;
        Paint(canvas.Object, opacity, new(0, 0, (int)window.X, (int)window.Y));
    }

    private void Paint(SceneObject at, float opacity, Clip clip)
    {
        if (!at.Active || at.IsDestroyed || at.Transform is not CanvasTransform transform) return;
        var view = _canvas.InWorld ? PixelView.Of(transform, _window, _camera) : PixelView.Of(transform, _window, _canvas.Scale);
        if (!view.IsVisible) return;
        var whole = new Area(0, 0, transform.Width, transform.Height);
        // Groups and masks are gathered before anything is painted, so they also affect graphics
        // that stand earlier in the list.
        foreach (var component in at.ComponentList)
        {
            if (!component.Running) continue;
            // Another canvas ends this branch, children included.
            if (component is Canvas && component != _canvas) return;
            if (component is Group group) opacity *= group.Opacity;
            if (component is Mask mask) clip = clip.Meet(view.ClipOf(whole.Grow(mask.Room)));
        }
        if (opacity <= 0 || clip.IsEmpty) return;
        foreach (var component in at.ComponentList)
            if (component is Graphic { Running: true } graphic) Paint(graphic, view, whole, opacity, clip);
        foreach (var child in at.ChildList) Paint(child, opacity, clip);
    }

    private void Paint(Graphic graphic, in PixelView view, Area whole, float opacity, Clip clip)
    {
        painter.Begin(view, whole, opacity, clip);
        // A graphic that throws is logged and the walk goes on; quads it has already added stay.
        try { graphic.Paint(painter); }
        catch (Exception error) { log.Exception(error, $"{graphic.GetType().Name} on \"{graphic.Object}\", painting"); }
    }
}
