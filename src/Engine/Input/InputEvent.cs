namespace Ostrel.Engine.Input;

/// <summary>One thing that the player or the system did. Places are pixels from the window's upper left corner.</summary>
public abstract record InputEvent;

public sealed record PointerMoved(Vector2 At) : InputEvent;
/// <summary>Clicks counts quick presses on one spot: 2 is a double click.</summary>
public sealed record PointerPressed(Vector2 At, PointerButton Button, int Clicks) : InputEvent;
public sealed record PointerReleased(Vector2 At, PointerButton Button) : InputEvent;
public sealed record WheelTurned(Vector2 At, Vector2 Steps) : InputEvent;
/// <summary>Letter is for shortcuts: the Latin one on any keyboard, so Control with 'c' copies on a Russian one too.</summary>
public sealed record KeyPressed(Key Key, char Letter, Modifiers Modifiers, bool Repeated) : InputEvent
{
    /// <summary>What it would write in a field, in the player's own alphabet.</summary>
    public char Written { get; init; }
}
public sealed record KeyReleased(Key Key) : InputEvent;
public sealed record TextTyped(string Text) : InputEvent;
/// <summary>Unfinished text of an input method, to show underlined at the caret. Empty when it is done.</summary>
public sealed record TextComposed(string Text) : InputEvent;
public sealed record WindowResized(Vector2 Size) : InputEvent;
public sealed record FocusChanged(bool Focused) : InputEvent;
public sealed record CloseRequested : InputEvent;

public enum PointerButton { Left = 1, Middle, Right, Back, Forward }

[Flags]
public enum Modifiers { None, Shift = 1, Control = 2, Alt = 4, System = 8 }
