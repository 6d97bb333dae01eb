using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Keeps a hint beside the point that it belongs to, and inside the window, whatever size its text gives it.</summary>
public sealed class HintPositioner : Component, IResizeHandler
{
    private const float Away = 20, Margin = 2;

    private Vector2? _position;

    /// <summary>A point of the window. Until there is one, the hint can't be seen.</summary>
    public Vector2? Position { get => _position; set { _position = value; Arrange(); } }

    void IResizeHandler.OnResized() => Arrange();

    private void Arrange()
    {
        if (_position is not { } at || Canvas.Of(Object) is not { } canvas || this.Rect().Height <= 0) return;
        this.Rect().Pivot = new(0, 1);
        var place = PlaceFor(at, this.Rect().Size * canvas.Scale, Stage.Service<CanvasSystem>().WindowSize, canvas.Scale);
        this.Rect().Position = new(place, 0);
    }

    /// <summary>Where the upper left corner of a hint belongs. All lengths but the scale are pixels, y upwards.</summary>
    public static Vector2 PlaceFor(Vector2 at, Vector2 size, Vector2 window, float scale)
    {
        var away = Away * scale;
        return new(at.X + size.X + away <= window.X ? at.X + away : window.X - size.X - away, Math.Max(at.Y, size.Y + Margin * scale));
    }
}
