namespace Ostrel.Engine.Input;

/// <summary>
/// A key by its place, named after the US keyboard and numbered by the USB standard: <see cref="W"/> lies above S
/// everywhere. <see cref="IScreen.LabelOf"/> tells what is printed on it.
/// </summary>
public enum Key : ushort
{
    None,
    A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, Digit0,
    Enter, Escape, Backspace, Tab, Space, Minus, Equal, LeftBracket, RightBracket, Backslash,
    Semicolon = 51, Quote, Backquote, Comma, Period, Slash, CapsLock,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, PrintScreen, ScrollLock, Pause,
    Insert, Home, PageUp, Delete, End, PageDown, Right, Left, Down, Up,
    PadDivide = 84, PadMultiply, PadMinus, PadPlus, PadEnter, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, Pad0, PadPeriod,
    LeftControl = 224, LeftShift, LeftAlt, LeftSystem, RightControl, RightShift, RightAlt, RightSystem,
}
