using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>A button of the pointer from going down to going up, and the objects that are told of it.</summary>
internal sealed class PointerPress(PointerSender sender, PointerPressed by, Vector2 start, SceneObject? hit)
{
    private readonly SceneObject? _toRelease = sender.Nearest<IReleaseHandler>(hit);
    private readonly SceneObject? _clicked = sender.NearestClicked(hit);
    private readonly SceneObject? _dragged = sender.Nearest<IDragHandler>(hit);
    private Vector2 _start = start, _last = start;
    private bool _dragging, _released;

    /// <summary>What the pointer was on when the button went down.</summary>
    public SceneObject? Hit => hit;
    public PointerButton Button => by.Button;
    public bool IsOnInterface => hit is { Transform: CanvasTransform };

    public bool Moves(Vector2 to) => to != _last;

    public void Begin()
    {
        var e = Event(hit);
        sender.Send<IDragHandler>(_dragged, e, static (on, e) => on.OnGrab(e));
        sender.Send<IPressHandler>(sender.Nearest<IPressHandler>(hit), e, static (on, e) => on.OnPress(e));
    }

    public void Move(Vector2 to, SceneObject? over, float threshold)
    {
        if (!Moves(to)) return;
        if (!_dragging && _dragged != null && (Vector2.Distance(to, _start) >= threshold || DragsAtOnce)) StartDrag(over);
        var e = Event(over, to);
        _last = to;
        if (_dragging) sender.Send<IDragHandler>(_dragged, e, static (on, e) => on.OnDrag(e));
    }

    /// <param name="over">What the pointer is on; null when the press was broken off.</param>
    public void End(SceneObject? over)
    {
        var e = Event(over);
        Release(e);
        if (!_dragging && _clicked != null && sender.NearestClicked(over) == _clicked)
            sender.Send<IClickHandler>(_clicked, e, static (on, e) => on.OnClick(e));
        if (_dragging) sender.Send<IDragHandler>(_dragged, e, static (on, e) => on.OnDragEnd(e));
    }

    public PointerEvent Event(SceneObject? over, Vector2? to = null) => new()
    {
        At = to ?? _last, PressedAt = _start, Moved = (to ?? _last) - _last, Button = by.Button, Clicks = by.Clicks,
        Modifiers = sender.Modifiers, Pressed = hit, Over = over, Dragging = _dragging,
    };

    private bool DragsAtOnce => _dragged!.Get<IDragHandler>()!.DragsAtOnce;

    /// <summary>What was pressed to be clicked is let go: the player meant to drag.</summary>
    private void StartDrag(SceneObject? over)
    {
        _dragging = true;
        var e = Event(over);
        if (_toRelease != _dragged) Release(e);
        sender.Send<IDragHandler>(_dragged, e, static (on, e) => on.OnDragStart(e));
    }

    private void Release(PointerEvent e)
    {
        if (_released) return;
        _released = true;
        sender.Send<IReleaseHandler>(_toRelease, e, static (on, e) => on.OnRelease(e));
    }
}
