using System.Diagnostics;
using Key = Ostrel.Engine.Input.Key;

namespace Ostrel.Tests.Play.Screen;

/// <summary>A player's hands on mouse and keyboard. Nothing waits for the game: it has to keep up.</summary>
public sealed class Hands : IDisposable
{
    private const uint CoreKeyboard = 0x100;
    public const int English = 0, Russian = 1;

    private readonly nint _display = X11.XOpenDisplay(null);
    private readonly Dictionary<char, (int Layout, byte Key, bool Shift)> _letters = [];

    /// <summary>Where the window's upper left corner lies on the screen.</summary>
    internal Vector2 Origin { get; set; }

    public Hands()
    {
        using (var layouts = Process.Start("setxkbmap", ["-layout", "us,ru"])) layouts.WaitForExit();
        for (var layout = Russian; layout >= English; layout--)
            for (var key = X11.FirstKey; key <= X11.LastKey; key++)
                for (var level = 1; level >= 0; level--)
                    if (Letter(X11.XkbKeycodeToKeysym(_display, (byte)key, layout, level)) is { } letter)
                        _letters[letter] = (layout, (byte)key, level == 1);
    }

    /// <summary>Pixels from the window's upper left corner.</summary>
    public void Move(Vector2 to)
    {
        var at = Origin + to;
        X11.XTestFakeMotionEvent(_display, -1, (int)at.X, (int)at.Y, 0);
        Send();
    }

    public void Press(PointerButton button = PointerButton.Left) => Button((uint)button, true);
    public void Release(PointerButton button = PointerButton.Left) => Button((uint)button, false);

    public void Click(Vector2 at, PointerButton button = PointerButton.Left)
    {
        Move(at);
        Press(button);
        Release(button);
    }

    /// <summary>Notches of the wheel; upwards is positive.</summary>
    public void Turn(int notches)
    {
        for (var i = 0; i < Math.Abs(notches); i++)
        {
            var wheel = notches > 0 ? 4u : 5u;
            Button(wheel, true);
            Button(wheel, false);
        }
    }

    /// <summary>Presses keys together, and lets them go again.</summary>
    public void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys) Push(Code(key), true);
        for (var i = keys.Length - 1; i >= 0; i--) Push(Code(keys[i]), false);
    }

    /// <summary>Types English and Russian, and changes the keyboard's layout as a player would.</summary>
    public void Type(string text)
    {
        var layout = -1;
        foreach (var letter in text)
        {
            var (wanted, key, shift) = _letters[letter];
            if (layout == Russian && letter == ' ') wanted = Russian;
            if (wanted != layout) UseLayout(layout = wanted);
            if (shift) Push(Code(Key.LeftShift), true);
            Push(key, true);
            Push(key, false);
            if (shift) Push(Code(Key.LeftShift), false);
        }
        UseLayout(English);
    }

    public void Dispose() => X11.XCloseDisplay(_display);

    /// <summary>What the keys write from now on, whatever is printed on them.</summary>
    public void UseLayout(int layout)
    {
        X11.XkbLockGroup(_display, CoreKeyboard, (uint)layout);
        Send();
    }

    private void Button(uint button, bool down)
    {
        X11.XTestFakeButtonEvent(_display, button, down ? 1 : 0, 0);
        Send();
    }

    private void Push(byte code, bool down)
    {
        X11.XTestFakeKeyEvent(_display, code, down ? 1 : 0, 0);
        Send();
    }

    private void Send() => X11.XSync(_display, 0);

    private byte Code(Key key) => X11.XKeysymToKeycode(_display, key switch
    {
        >= Key.A and <= Key.Z => (nuint)('a' + (key - Key.A)),
        >= Key.Digit1 and <= Key.Digit9 => (nuint)('1' + (key - Key.Digit1)),
        >= Key.F1 and <= Key.F12 => (nuint)(0xFFBE + (key - Key.F1)),
        Key.Digit0 => '0',
        Key.Space => ' ',
        Key.Backspace => 0xFF08,
        Key.Tab => 0xFF09,
        Key.Enter => 0xFF0D,
        Key.Escape => 0xFF1B,
        Key.Home => 0xFF50,
        Key.Left => 0xFF51,
        Key.Up => 0xFF52,
        Key.Right => 0xFF53,
        Key.Down => 0xFF54,
        Key.PageUp => 0xFF55,
        Key.PageDown => 0xFF56,
        Key.End => 0xFF57,
        Key.Delete => 0xFFFF,
        Key.LeftShift => 0xFFE1,
        Key.LeftControl => 0xFFE3,
        Key.LeftAlt => 0xFFE9,
        _ => throw new ArgumentOutOfRangeException(nameof(key), key, "No test has pressed this key yet: add it here."),
    });

    /// <summary>The letter of an X11 key symbol. Latin ones have their usual numbers, Russian ones those of an old Russian code page.</summary>
    private static char? Letter(nuint symbol) => symbol switch
    {
        >= 32 and < 127 => (char)symbol,
        0x6A3 => 'ё',
        0x6B3 => 'Ё',
        >= 0x6C0 and <= 0x6FF => "юабцдефгхийклмнопярстужвьызшэщчъЮАБЦДЕФГХИЙКЛМНОПЯРСТУЖВЬЫЗШЭЩЧЪ"[(int)symbol - 0x6C0],
        _ => null,
    };
}
