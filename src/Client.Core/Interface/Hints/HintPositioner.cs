using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Keeps a hint beside the point that it belongs to, and inside the window, whatever size its text gives it.</summary>
public sealed class HintPositioner : Component, IResizeHandler
{
    private const float Away = 20, Margin = 2, Gap = 6;

    private Vector2? _position;
    private SceneObject? _keepsFree;

    /// <summary>A point of the window. Until there is one, the hint can't be seen.</summary>
    public Vector2? Position { get => _position; set { _position = value; Arrange(); } }

    /// <summary>What is not to be covered: the hint hangs below it, or stands above it at the lower end of the window.</summary>
    public SceneObject? KeepsFree { get => _keepsFree; set { _keepsFree = value; Arrange(); } }

    void IResizeHandler.OnResized() => Arrange();

    private void Arrange()
    {
        if (_position is not { } at || Canvas.Of(Object) is not { } canvas || this.Rect().Height <= 0) return;
        this.Rect().Pivot = new(0, 1);
        var size = this.Rect().Size * canvas.Scale;
        var place = PlaceFor(at, size, Stage.Service<CanvasSystem>().WindowSize, canvas.Scale);
        if (KeepsFree.IsAlive()) place.Y = Beyond(KeepsFree.Rect(), size.Y, Gap * canvas.Scale);
        this.Rect().Position = new(place, 0);
    }

    private static float Beyond(CanvasTransform thing, float height, float gap)
    {
        var (bottom, top) = (thing.ToWorld(Vector2.Zero).Y, thing.ToWorld(thing.Size).Y);
        return bottom >= height + gap ? bottom - gap : top + gap + height;
    }

    /// <summary>Where the upper left corner of a hint belongs. All lengths but the scale are pixels, y upwards.</summary>
    public static Vector2 PlaceFor(Vector2 at, Vector2 size, Vector2 window, float scale)
    {
        var away = Away * scale;
        return new(at.X + size.X + away <= window.X ? at.X + away : window.X - size.X - away, Math.Max(at.Y, size.Y + Margin * scale));
    }
}
