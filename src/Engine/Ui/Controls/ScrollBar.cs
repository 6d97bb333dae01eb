using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>Shows which part of something long is in view, and moves it. Its handle runs within its own rectangle.</summary>
public sealed class ScrollBar : Control, IDragHandler, IResizeHandler
{
    private const float ShortestHandle = 24;
    private float _value, _share = 1;
    [NotCopied] private float _held;

    public CanvasTransform? Handle { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Raised whenever the value changes, also from code.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>0 is the upper or left end, 1 the other.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value) return;
            _value = value;
            PlaceHandle();
            Tell(Changed, value);
        }
    }

    /// <summary>The share that is in view, from 0 to 1: the length of the handle.</summary>
    public float Share
    {
        get => _share;
        set
        {
            if (_share == value) return;
            _share = value;
            PlaceHandle();
        }
    }

    private float Length => Vertical ? this.Rect().Height : this.Rect().Width;
    private float HandleLength => Math.Clamp(_share, Math.Min(1, ShortestHandle / Math.Max(1, Length)), 1);

    void IResizeHandler.OnResized() => PlaceHandle();
    protected internal override void OnCreated() => TakesTab = false;

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        if (e.Button != PointerButton.Left || !IsUsable) return;
        var at = ShareAt(e.At) - _value * (1 - HandleLength);
        // Beside the handle it jumps to the pointer, and is held in its middle.
        _held = at >= 0 && at <= HandleLength ? at : HandleLength / 2;
        MoveTo(e.At);
    }

    bool IDragHandler.DragsAtOnce => true;
    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDragEnd(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsUsable) MoveTo(e.At);
    }

    private void MoveTo(Vector2 pointer)
    {
        if (HandleLength < 1) Value = (ShareAt(pointer) - _held) / (1 - HandleLength);
    }

    private float ShareAt(Vector2 pointer)
    {
        var at = this.Rect().FromWorld(pointer) / Vector2.Max(this.Rect().Size, Vector2.One);
        return Vertical ? 1 - at.Y : at.X;
    }

    private void PlaceHandle()
    {
        if (Handle is null) return;
        var from = _value * (1 - HandleLength);
        var to = from + HandleLength;
        (Handle.AnchorMin, Handle.AnchorMax) = Vertical ? (new Vector2(0, 1 - to), new Vector2(1, 1 - from)) : (new(from, 0), new(to, 1));
    }
}
