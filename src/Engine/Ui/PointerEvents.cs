using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What the pointer does, as components hear it. An event goes to the nearest object upwards that handles its kind, and
/// there to all components that do. Places are pixels from the lower left corner of the window, as on overlay canvases.
/// The left mouse button counts as one touch, the wheel as a pinch.
/// </summary>
public sealed class PointerEvent
{
    public Vector2 At { get; internal set; }
    public Vector2 PressedAt { get; internal set; }
    /// <summary>Since the last event of this drag.</summary>
    public Vector2 Moved { get; internal set; }
    /// <summary>Notches of the wheel, upwards positive.</summary>
    public Vector2 Wheel { get; internal set; }
    public PointerButton Button { get; internal set; }
    public int Touches { get; internal set; }
    public int Clicks { get; internal set; }
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Over { get; internal set; }
    public bool Dragging { get; internal set; }
}

public interface IPressHandler { void OnPress(PointerEvent e); }
public interface IReleaseHandler { void OnRelease(PointerEvent e); }
/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IClickHandler { void OnClick(PointerEvent e); }
public interface IHoverHandler { void OnEnter(PointerEvent e); void OnLeave(PointerEvent e); }
public interface IDragHandler { void OnDragStart(PointerEvent e); void OnDrag(PointerEvent e); void OnDragEnd(PointerEvent e); }
public interface IWheelHandler { void OnWheel(PointerEvent e); }
/// <summary>It became, or is no longer, the object that keys go to.</summary>
public interface ISelectHandler { void OnSelect(); void OnDeselect(); }
/// <summary>Return or keypad Enter while it is selected.</summary>
public interface ISubmitHandler { void OnSubmit(); }
/// <summary>Keys and letters while it is selected. True: nobody else needs to see it.</summary>
public interface IKeyHandler { bool OnKey(InputEvent e); }
