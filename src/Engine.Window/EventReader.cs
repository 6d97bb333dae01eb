using System.Diagnostics;
using System.Globalization;

namespace Ostrel.Engine.Window;

/// <summary>Turns the system's events into the game's. The system keeps them in a row, so none is lost in a long frame.</summary>
internal sealed unsafe class EventReader(SDL_Window* window)
{
    /// <summary>What copies and pastes together with a letter.</summary>
    private static readonly SDL_Keymod Control = SDL_Keymod.SDL_KMOD_CTRL | (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : 0);

    private long _lastTaken = Stopwatch.GetTimestamp();
    private bool _wasLong;

    /// <summary>False while another window has the keyboard.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>True while the window is minimised or covered.</summary>
    public bool IsHidden { get; private set; }

    /// <summary>The system lost what the window showed, since this was last set to false.</summary>
    public bool IsStale { get; set; }

    public void Take(List<InputEvent> events)
    {
        AllowForFrame();
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            Note(e.Type);
            if (Read(e) is { } read) events.Add(read);
        }
    }

    /// <summary>
    /// The system counts the time between two clicks from when the game hears of them. The second one may have waited for a long frame to
    /// end, such as that in which the first has opened a card.
    /// </summary>
    private void AllowForFrame()
    {
        const int shortFrame = 50, quick = 500;
        var frame = (int)Stopwatch.GetElapsedTime(_lastTaken).TotalMilliseconds;
        _lastTaken = Stopwatch.GetTimestamp();
        if (frame > shortFrame) SDL_SetHint(SDL_HINT_MOUSE_DOUBLE_CLICK_TIME, (quick + frame).ToString(CultureInfo.InvariantCulture));
        else if (_wasLong) SDL_ResetHint(SDL_HINT_MOUSE_DOUBLE_CLICK_TIME);
        _wasLong = frame > shortFrame;
    }

    private void Note(SDL_EventType type)
    {
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: HasFocus = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: HasFocus = false; break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN: IsHidden = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: (IsHidden, IsStale) = (false, true); break;
        }
    }

    private InputEvent? Read(in SDL_Event e) => e.Type switch
    {
        SDL_EventType.SDL_EVENT_MOUSE_MOTION => new PointerMoved(Pixels(e.motion.x, e.motion.y)),
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => new PointerPressed(Pixels(e.button.x, e.button.y), (PointerButton)e.button.button, e.button.clicks),
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP => new PointerReleased(Pixels(e.button.x, e.button.y), (PointerButton)e.button.button),
        SDL_EventType.SDL_EVENT_MOUSE_WHEEL => new WheelTurned(Pixels(e.wheel.mouse_x, e.wheel.mouse_y), new(e.wheel.x, e.wheel.y)),
        SDL_EventType.SDL_EVENT_KEY_DOWN => new KeyPressed((Key)e.key.scancode, Letter(e.key.key), Held(e.key.mod), e.key.repeat) { Written = Letter(SDL_GetKeyFromScancode(e.key.scancode, e.key.mod, false)) },
        SDL_EventType.SDL_EVENT_KEY_UP => new KeyReleased((Key)e.key.scancode),
        SDL_EventType.SDL_EVENT_TEXT_INPUT => new TextTyped(e.text.GetText() ?? ""),
        SDL_EventType.SDL_EVENT_TEXT_EDITING => new TextComposed(e.edit.GetText() ?? ""),
        SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED => new WindowResized(new(e.window.data1, e.window.data2)),
        SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED => new FocusChanged(true),
        SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST => new FocusChanged(false),
        SDL_EventType.SDL_EVENT_QUIT => new CloseRequested(),
        _ => null,
    };

    /// <summary>The system counts in points, which on a dense screen are several pixels wide.</summary>
    private Vector2 Pixels(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(window);

    private static char Letter(SDL_Keycode code) => (uint)code <= char.MaxValue ? (char)code : '\0';

    private static Modifiers Held(SDL_Keymod mod) =>
        ((mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? Modifiers.Shift : 0) | ((mod & Control) != 0 ? Modifiers.Control : 0) |
        ((mod & SDL_Keymod.SDL_KMOD_ALT) != 0 ? Modifiers.Alt : 0) | ((mod & SDL_Keymod.SDL_KMOD_GUI) != 0 ? Modifiers.System : 0);
}
