using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Turns clicks, keys and the wheel into events for the objects that they are meant for. It takes everything in the order in which it
/// happened, so a click that was shorter than a frame counts, and keys go to the field that was clicked before them.
/// </summary>
public sealed class PointerSystem : IFramePart
{
    /// <summary>Pixels between the presses of a double click. Neighbours in a list are farther apart.</summary>
    private const float SameSpot = 6;

    private readonly Stage _stage;
    private readonly IScreen _screen;
    private readonly PointerSender _sender;
    private readonly PointerHover _hover;
    private readonly List<InputEvent> _events = [];
    private readonly List<PointerPress> _held = [];
    private readonly WeakReference<SceneObject?> _lastClicked = new(null), _lastPressed = new(null);
    private Vector2 _lastPress;
    private PointerEvent _idle = new();
    private PointerShape _shape;
    private bool _seen;

    public PointerSystem(Stage stage, IScreen screen)
    {
        (_stage, _screen) = (stage, screen);
        _sender = new(stage.Log);
        _hover = new(_sender);
        Keys = new(this, _sender, stage);
        stage.Provide(this);
        stage.Provide(screen);
    }

    /// <summary>The selected object, and who else hears keys.</summary>
    public Keyboard Keys { get; }

    /// <summary>Pixels that a pressed pointer travels before it drags.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>Pixels to a centimetre of the screen, or a likely number when the system doesn't know.</summary>
    public float Centimetre => (_screen.Density > 0 ? _screen.Density : 160) / 2.54f;

    /// <summary>Pixels from the lower left corner of the window.</summary>
    public Vector2 At { get; private set; }

    /// <summary>What the pointer is on, in the interface or behind it.</summary>
    public SceneObject? Over { get; private set; }

    /// <summary>What lay under the last press. The pointer may have moved on since, while an answer is still on its way.</summary>
    public SceneObject? LastPressed => _lastPressed.TryGetTarget(out var on) && !on.IsDestroyed ? on : null;

    /// <summary>Where that was.</summary>
    public Vector2 LastPressedAt => _lastPress;

    public bool IsOverInterface => Over is { Transform: CanvasTransform };

    /// <summary>Every press of a button, wherever it lands, before the object under it hears of it.</summary>
    public event Action<PointerEvent>? Pressed;

    /// <summary>A drag that began beside the interface, from its first pixel on.</summary>
    public event Action<PointerEvent>? Panned;

    /// <summary>Raised when the wheel was turned beside the interface.</summary>
    public event Action<PointerEvent>? Pinched;

    /// <summary>Raised when the wheel was turned anywhere, before the object under the pointer hears of it.</summary>
    public event Action<PointerEvent>? Wheeled;

    /// <summary>What the window itself has to say: resized, left, asked to close.</summary>
    public event Action<InputEvent>? Window;

    void IFramePart.TakeInput()
    {
        Keys.Tidy();
        _events.Clear();
        _screen.TakeEvents(_events);
        foreach (var e in _events) Take(e);
        if (_seen) Follow();
    }

    /// <summary>Does to an object what a click in its middle does.</summary>
    public void Click(SceneObject on)
    {
        var middle = on.Transform is CanvasTransform transform ? transform.ToWorld(transform.Size / 2) : At;
        var press = new PointerPress(_sender, new(middle, PointerButton.Left, 1), middle, on);
        press.Begin();
        press.End(on);
        _lastClicked.SetTarget(on);
        _lastPressed.SetTarget(on);
    }

    /// <summary>What a pointer would be on there.</summary>
    public SceneObject? UnderPoint(Vector2 at) =>
        _stage.Optional<CanvasSystem>()?.Find(at) ?? _stage.Optional<IPointerWorld>()?.Under(at);

    private void Take(InputEvent e)
    {
        switch (e)
        {
            case PointerMoved moved:
                MoveTo(moved.At);
                break;
            case PointerPressed pressed:
                MoveTo(pressed.At);
                Press(pressed);
                break;
            case PointerReleased released:
                MoveTo(released.At);
                Release(released.Button);
                break;
            case WheelTurned turned:
                MoveTo(turned.At);
                Turn(turned.Steps);
                break;
            case KeyPressed or KeyReleased or TextTyped or TextComposed:
                Keys.Take(e);
                break;
            default:
                if (e is FocusChanged { Focused: false }) LetGo();
                Tell(Window, e);
                break;
        }
    }

    private void MoveTo(Vector2 fromUpperLeft)
    {
        At = new(fromUpperLeft.X, _screen.Size.Y - fromUpperLeft.Y);
        _seen = true;
    }

    /// <summary>Tells all listeners where the pointer is now. Moves between two other events count as one.</summary>
    private void Follow()
    {
        Over = UnderPoint(At);
        for (var i = 0; i < _held.Count; i++)
        {
            var held = _held[i];
            if (held.Moves(At) && !held.IsOnInterface && held.Button == PointerButton.Left) Tell(Panned, held.Event(Over, At));
            held.Move(At, Over, DragThreshold);
        }
        if (_idle.At != At || _idle.Over != Over) _idle = new() { At = At, PressedAt = At, Over = Over };
        _hover.Update(_idle, _held.Count > 0 ? _held[0] : null);
        if (_held.Count == 0) ShowShape();
    }

    private void ShowShape()
    {
        var shape = _sender.Nearest<IPointerShaper>(Over)?.Get<IPointerShaper>()?.Shape ?? PointerShape.Arrow;
        if (shape == _shape) return;
        _shape = shape;
        _screen.ShowPointer(shape);
    }

    private void Press(PointerPressed by)
    {
        Follow();
        if (IsDoubleClick(by) || IsLeftOver(by)) return;
        _lastPressed.SetTarget(Over);
        _held.RemoveAll(held => held.Button == by.Button);
        var press = new PointerPress(_sender, by, At, Over);
        _held.Add(press);
        Tell(Pressed, press.Event(Over));
        Keys.SelectByPointer(Over);
        press.Begin();
    }

    /// <summary>True if a handler of double clicks has got this one.</summary>
    private bool IsDoubleClick(PointerPressed by)
    {
        if (by.Clicks != 2 || by.Button != PointerButton.Left || !IsSameSpot || !_lastClicked.TryGetTarget(out var first)) return false;
        if (_sender.Nearest<IDoubleClickHandler>(first) is not { } on) return false;
        _sender.Send<IDoubleClickHandler>(on, new PointerPress(_sender, by, At, first).Event(Over), static (on, e) => on.OnDoubleClick(e));
        return true;
    }

    private bool IsSameSpot => Vector2.Distance(At, _lastPress) < SameSpot;

    /// <summary>
    /// The second half of a double click whose first half has opened or closed something right here. It is not meant for what has
    /// come under the pointer since: the house behind a box, the first answer of a talk.
    /// </summary>
    private bool IsLeftOver(PointerPressed by)
    {
        _lastClicked.TryGetTarget(out var first);
        var second = _sender.NearestClicked(Over);
        var isSameSpot = IsSameSpot;
        _lastPress = At;
        if (by.Clicks > 1 && isSameSpot && first != second) return true; // and so is a third one
        _lastClicked.SetTarget(second);
        return false;
    }

    private void Release(PointerButton button)
    {
        Follow();
        var press = _held.Find(held => held.Button == button);
        if (press is null) return;
        _held.Remove(press);
        press.End(Over);
    }

    private void Turn(Vector2 steps)
    {
        Follow();
        var e = new PointerEvent { At = At, PressedAt = At, Wheel = steps, Over = Over, Modifiers = _sender.Modifiers };
        Tell(Wheeled, e);
        var on = _sender.Nearest<IWheelHandler>(Over);
        while (on is not null && !on.Get<IWheelHandler>()!.WantsWheel) on = _sender.Nearest<IWheelHandler>(on.Parent);
        if (on is not null) _sender.Send<IWheelHandler>(on, e, static (on, e) => on.OnWheel(e));
        else if (!IsOverInterface) Tell(Pinched, e);
    }

    /// <summary>Lets go of all that is held, without a click, when the window was left.</summary>
    private void LetGo()
    {
        foreach (var press in _held.ToArray()) press.End(null);
        _held.Clear();
        Keys.LetGo();
    }

    private void Tell<T>(Action<T>? listeners, T e)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(e); }
            catch (Exception error) { _stage.Log.Exception(error, $"Listening to {typeof(T).Name}"); }
    }
}
