/*
 * Turns the pointer events of one object into two callbacks. A click that stayed near its press
 * calls NotifyEvent; a press held long enough calls LongTapEvent from the frame update, while the
 * finger is still down.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>Makes a thing of the world answer: to a tap, and to a long press.</summary>
public sealed class ColliderNotifyObject : Component, IPressHandler, IReleaseHandler, IClickHandler, IPointerShaper
{
    private Vector2 _startPosition;
    private double _startTime;
    private bool _pointerDown, _longTapTriggered;

    public Action? NotifyEvent { get; set; }

    /// <summary>The release still makes a tap.</summary>
    public Action? LongTapEvent { get; set; }

    public PointerShape Shape => PointerShape.Hand;

    private PointerSystem Pointer => Stage.Service<PointerSystem>();

    public void OnPress(PointerEvent e)
    {
        if (e.Touches == 0) return;
        (_startPosition, _startTime, _pointerDown, _longTapTriggered) = (e.At, Stage.Time.RealNow, true, false);
    }

    public void OnRelease(PointerEvent e) => _pointerDown = false;

    public void OnClick(PointerEvent e)
    {
        // This measures the straight distance, the long press the larger axis: 0.8 cm both across
        // and down is about 1.13 cm, too far for a tap but not for a long press.
        if (e.Touches == 0 || Vector2.Distance(e.At, e.PressedAt) > Pointer.Centimetre) return;
        this.Resolve<AudioManager>().PlayUISound("ButtonClickSound");
        NotifyEvent?.Invoke();
    }

    protected override void OnLateUpdate()
    {
        if (!_pointerDown || _longTapTriggered || Stage.Time.RealNow - _startTime < SystemConsts.HINT_LONG_TAP_DELAY) return;
        var moved = Vector2.Abs(Pointer.At - _startPosition);
        if (MathF.Max(moved.X, moved.Y) > Pointer.Centimetre) return;
        // Set before the call, so one press tells it once.
        _longTapTriggered = true;
        LongTapEvent?.Invoke();
    }
}
