/*
 * Keeps one number within a range and turns presses, drags and the left and right arrow keys into
 * it. Pointer and keys both end in the setter of Value, which rounds, limits, stores, places the
 * handle and then tells Changed. Show only moves anchors to Share, so it can run at any time
 * without raising Changed.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>A number that is dragged. The handle's middle runs along the slider's own rectangle.</summary>
public sealed class Slider : Control, IDragHandler, IKeyHandler
{
    private float _value, _minimum, _maximum = 1;

    public CanvasTransform? Handle { get; set; }

    /// <summary>Reaches from the left end to the handle.</summary>
    public CanvasTransform? Filling { get; set; }

    /// <summary>Values lie this far apart; 0 lets all be chosen.</summary>
    public float Step { get; set; }

    /// <summary>
    /// Show is called here as well, because the setter of Value returns early when the number stays
    /// the same, though its share of the new range differs.
    /// </summary>
    public float Minimum { get => _minimum; set { _minimum = value; Value = _value; Show(); } }
    public float Maximum { get => _maximum; set { _maximum = value; Value = _value; Show(); } }

    /// <summary>Raised whenever the value changes, also from code.</summary>
    public Action<float>? Changed { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            // Steps count from the minimum, and limiting comes after rounding, so the maximum can
            // be reached off the grid: from 0 to 10 by 4, 10 rounds to 12 and ends as 10.
            if (Step > 0) value = _minimum + MathF.Round((value - _minimum) / Step, MidpointRounding.AwayFromZero) * Step;
            value = Math.Min(Math.Max(value, _minimum), Math.Max(_minimum, _maximum));
            if (_value == value) return;
            _value = value;
            Show();
            Tell(Changed, value);
        }
    }

    private float Share => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        MoveTo(e);
    }

    bool IDragHandler.DragsAtOnce => true;
    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDragEnd(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e) => MoveTo(e);

    bool IKeyHandler.OnKey(InputEvent e)
    {
        var way = e switch { KeyPressed { Key: Key.Left } => -1, KeyPressed { Key: Key.Right } => 1, _ => 0 };
        if (way == 0 || !IsUsable) return false;
        // Without a step a key moves by a twentieth of the range, 0.05 from 0 to 1.
        Value += way * (Step > 0 ? Step : (_maximum - _minimum) / 20);
        return true;
    }

    private void MoveTo(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !IsUsable) return;
        var share = this.Rect().FromWorld(e.At).X / Math.Max(1, this.Rect().Width);
        Value = _minimum + (_maximum - _minimum) * Math.Clamp(share, 0, 1);
    }

    private void Show()
    {
        if (Handle != null) (Handle.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { X = Share }, Handle.AnchorMax with { X = Share });
        if (Filling != null) Filling.AnchorMax = Filling.AnchorMax with { X = Share };
    }
}
