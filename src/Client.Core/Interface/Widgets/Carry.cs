using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A cell whose thing can be dragged to another part of the window. In a list that scrolls, dragging up or down scrolls it.</summary>
public sealed class Carry : Component, IDragHandler
{
    private Picture? _carried;
    private IDragHandler? _scrolled;

    /// <summary>Gives what happens when the thing is dropped on an object: its cell has been clicked by then. Null where it doesn't belong.</summary>
    public Func<SceneObject, Action?>? Goal { get; set; }

    private ScrollArea? List => Object.GetAbove<ScrollArea>();

    void IDragHandler.OnGrab(PointerEvent e) => ((IDragHandler?)List)?.OnGrab(e);

    void IDragHandler.OnDragStart(PointerEvent e)
    {
        var (icon, way) = (Object.Get<InteractiveIcon>()!.IconImage, Vector2.Abs(e.At - e.PressedAt));
        var scrolls = List is { Room.Y: > 0 } && way.Y > way.X;
        if (scrolls || icon.Sprite is null) (_scrolled = List)?.OnDragStart(e);
        else if (e.Button == PointerButton.Left)
        {
            _carried = Canvas.Of(Object)!.Object.Show(icon.Sprite, "Carried");
            _carried.KeepsShape = true;
            _carried.Rect().Size = icon.Rect().Size;
            Follow(e);
        }
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        _scrolled?.OnDrag(e);
        Follow(e);
    }

    void IDragHandler.OnDragEnd(PointerEvent e)
    {
        _scrolled?.OnDragEnd(e);
        _scrolled = null;
        if (!PutDown() || e.Over is not { } over || Goal?.Invoke(over) is not { } act) return;
        Stage.Service<PointerSystem>().Click(Object);
        act();
    }

    protected override void OnDisabled() => PutDown();

    private void Follow(PointerEvent e) => _carried?.Rect().Position = new(e.At, 0);

    private bool PutDown()
    {
        var wasCarried = _carried.IsAlive();
        if (wasCarried) _carried!.Object.Destroy();
        _carried = null;
        return wasCarried;
    }
}
