using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What the pointer does, as components hear it. An event goes to the nearest object upwards that handles its kind, and
/// there to all components that do. Places are pixels from the lower left corner of the window, as on overlay canvases.
/// The left mouse button counts as one touch, the wheel as a pinch.
/// </summary>
public sealed class PointerEvent
{
    public Vector2 At { get; internal init; }
    public Vector2 PressedAt { get; internal init; }
    /// <summary>Since the last event of this drag.</summary>
    public Vector2 Moved { get; internal init; }
    /// <summary>Notches of the wheel, upwards positive.</summary>
    public Vector2 Wheel { get; internal init; }
    public PointerButton Button { get; internal init; }
    public Modifiers Modifiers { get; internal init; }
    public int Touches => Button == PointerButton.Left ? 1 : 0;
    /// <summary>2 for the second click of a double click.</summary>
    public int Clicks { get; internal init; }
    /// <summary>What lay under the pointer when the button went down.</summary>
    public SceneObject? Pressed { get; internal init; }
    /// <summary>What lies under it now: after a drag, what the dragged thing was dropped on.</summary>
    public SceneObject? Over { get; internal init; }
    public bool Dragging { get; internal init; }
}

public interface IPressHandler { void OnPress(PointerEvent e); }

/// <summary>Goes to where the button was pressed, wherever the pointer is by now; earlier if a drag begins.</summary>
public interface IReleaseHandler { void OnRelease(PointerEvent e); }

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IClickHandler
{
    /// <summary>False while a click would do nothing here: it then goes to the next handler above, such as the row around a picture.</summary>
    bool WantsClick => true;
    void OnClick(PointerEvent e);
}

/// <summary>
/// The second press of a double click, also when the first click has opened something above the object. Without this handler it
/// is a click like any other, if the object still lies under the pointer.
/// </summary>
public interface IDoubleClickHandler { void OnDoubleClick(PointerEvent e); }

/// <summary>
/// The pointer came over the object or one below it, or left them all. Unlike other events it goes to all objects upwards:
/// a row stays lit while the pointer is on its button. While a button is held, only what was pressed hears of it.
/// </summary>
public interface IHoverHandler { void OnEnter(PointerEvent e); void OnLeave(PointerEvent e); }

public interface IDragHandler
{
    /// <summary>Whether the first pixel counts, as on a slider. Otherwise a drag begins after <see cref="PointerSystem.DragThreshold"/>.</summary>
    bool DragsAtOnce => false;

    /// <summary>The button went down where a drag would begin: what still moves stops under the pointer.</summary>
    void OnGrab(PointerEvent e) { }
    void OnDragStart(PointerEvent e);
    void OnDrag(PointerEvent e);
    void OnDragEnd(PointerEvent e);
}

public interface IWheelHandler
{
    /// <summary>False while there is nothing to turn: the wheel then goes to the next handler above.</summary>
    bool WantsWheel => true;
    void OnWheel(PointerEvent e);
}

/// <summary>Decides how the pointer looks over its object and all below it.</summary>
public interface IPointerShaper { PointerShape Shape { get; } }

/// <summary>Called when the object becomes the one that keys go to, and when it is no longer.</summary>
public interface ISelectHandler { void OnSelect(); void OnDeselect(); }

/// <summary>Return or keypad Enter while it is selected; true when that meant something. Without this handler the object is clicked.</summary>
public interface ISubmitHandler { bool OnSubmit(); }

/// <summary>Keys and letters while it is selected, or while it listens (<see cref="Keyboard.Listen"/>). True: the key is taken, and no other component hears it.</summary>
public interface IKeyHandler { bool OnKey(InputEvent e); }

/// <summary>The world behind the canvases, as far as the pointer needs it. Provide it as a service of the stage.</summary>
public interface IPointerWorld
{
    /// <summary>The nearest object that can be touched at this point of the window (pixels from the lower left corner).</summary>
    SceneObject? Under(Vector2 at);
}
