using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>Lets the player turn the figure in this window by dragging.</summary>
public sealed class Turntable : Component, IDragHandler
{
    private const float DegreesPerUnit = 0.5f;

    /// <summary>Told by how many degrees.</summary>
    public Action<float>? Turned { get; set; }

    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDragEnd(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e) => Turned?.Invoke(e.Moved.X / Canvas.Of(Object)!.Scale * DegreesPerUnit);
}
