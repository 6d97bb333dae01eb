using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Hears when its object is pressed and held. The release still makes a click: a component that wants only one of the two asks
/// <see cref="WasHeld"/>.
/// </summary>
public sealed class LongPress : Component, IPressHandler, IReleaseHandler
{
    [NotCopied] private PointerEvent? _press;
    [NotCopied] private double _since;

    public float Seconds { get; set; } = 0.5f;
    public Action<PointerEvent>? Held { get; set; }

    /// <summary>Whether the present or last press was a long one.</summary>
    public bool WasHeld { get; private set; }

    public void OnPress(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        (_press, _since, WasHeld) = (e, Stage.Time.RealNow, false);
    }

    public void OnRelease(PointerEvent e) => _press = null;

    protected internal override void OnUpdate()
    {
        if (_press is not { } press || Stage.Time.RealNow - _since < Seconds) return;
        var pointer = Stage.Service<PointerSystem>();
        if (Vector2.Distance(pointer.At, press.At) > pointer.Centimetre) return;
        (_press, WasHeld) = (null, true);
        Held?.Invoke(press);
    }

    protected internal override void OnDisabled() => _press = null;
}
