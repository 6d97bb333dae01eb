using System.Runtime.InteropServices;

namespace Ostrel.Engine.Window;

/// <summary>The game's window with its OpenGL 3.3 context. All of it belongs to the thread that opened it.</summary>
public sealed unsafe class GameWindow : IScreen, IDisposable
{
    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly EventReader _reader;
    private readonly Pointers _pointers = new();
    private volatile bool _comesForward;

    /// <summary>Opens it in the middle of the screen. The size is in pixels of an ordinary screen; a dense one gets more of them.</summary>
    /// <exception cref="NoWindowException">This machine has no screen, or can't draw on it.</exception>
    public GameWindow(string title, int width = 1280, int height = 720)
    {
        LargeBlocks.GiveBack();
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // the click that brings the window forward counts
        SDL_SetHint(SDL_HINT_MOUSE_DOUBLE_CLICK_RADIUS, "6"u8);
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8); // Windows would only let the task bar blink
        if (OperatingSystem.IsLinux() && !IsSet("WAYLAND_DISPLAY") && IsSet("DISPLAY")) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8); // looking for Wayland would cost time and a complaint
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), "There is no screen to open a window on");
        X11Events.Watch();
        AskForOpenGl();
        var (points, limit) = MainScreen();
        _window = SDL_CreateWindow(title, (int)Math.Min(width * points, limit.X), (int)Math.Min(height * points, limit.Y),
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        Check(_window != null, "The window does not open");
        SDL_SetWindowMinimumSize(_window, 640, 360);
        _context = SDL_GL_CreateContext(_window);
        Check(_context != null, "This machine's graphics driver does not offer OpenGL 3.3");
        SDL_GL_SetSwapInterval(1); // whole pictures only, no tearing
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        _reader = new EventReader(_window);
    }

    public GL Gl { get; }

    public Vector2 Size
    {
        get { int width, height; SDL_GetWindowSizeInPixels(_window, &width, &height); return new(width, height); }
    }

    public Vector2 Room
    {
        get
        {
            SDL_Rect usable;
            return SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &usable) ? new Vector2(usable.w, usable.h) * SDL_GetWindowPixelDensity(_window) : Size;
        }
    }

    /// <summary>Where its upper left corner is on the screen.</summary>
    public Vector2 Position
    {
        get { int x, y; SDL_GetWindowPosition(_window, &x, &y); return new(x, y); }
    }

    /// <summary>Systems tell by how much they enlarge texts and controls, measured against 96 pixels to an inch.</summary>
    public float Density => SDL_GetWindowDisplayScale(_window) * 96;

    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    public bool FullScreen
    {
        get => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(_window, value);
    }

    /// <summary>The languages that the player's system is set to, the preferred one first: "ru", "en".</summary>
    public static IReadOnlyList<string> Languages
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            var languages = Enumerable.Range(0, count).Select(i => Marshal.PtrToStringUTF8((nint)locales[i]->language)!).ToArray();
            SDL_free((nint)locales);
            return languages;
        }
    }

    /// <summary>True once the game was asked to end.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>False while another window has the keyboard.</summary>
    public bool HasFocus => _reader.HasFocus;

    /// <summary>Minimised, or wholly behind others.</summary>
    public bool IsHidden => _reader.IsHidden;

    public void Close() => IsClosing = true;

    /// <summary>Shows itself above all other windows, also when it was minimised. Any thread may ask for it.</summary>
    public void ComeForward() => _comesForward = true;

    public void Resize(Vector2 pixels)
    {
        var points = pixels / SDL_GetWindowPixelDensity(_window);
        SDL_SetWindowSize(_window, (int)points.X, (int)points.Y);
        // A larger window would reach over the edge of its monitor.
        var middle = SDL_WINDOWPOS_CENTERED_DISPLAY(SDL_GetDisplayForWindow(_window));
        SDL_SetWindowPosition(_window, middle, middle);
    }

    /// <summary>A square picture for the title bar and the task list: RGBA, multiplied by opacity.</summary>
    public void SetIcon(ReadOnlySpan<byte> pixels, int size)
    {
        var surface = Surface(pixels, size);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    public void ShowPointer(PointerShape shape) => _pointers.Show(shape);

    public string LabelOf(Key key)
    {
        // A key event would answer in Latin for a Russian key, which is right for shortcuts and wrong for what is printed there.
        var name = SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, key_event: false)) ?? "";
        return name.Length == 1 ? name.ToUpperInvariant() : name;
    }

    public void EditText(Vector2 caret, float lineHeight)
    {
        var at = caret / SDL_GetWindowPixelDensity(_window);
        var area = new SDL_Rect { x = (int)at.X, y = (int)at.Y, w = 1, h = (int)lineHeight };
        SDL_SetTextInputArea(_window, &area, 0);
        if (!SDL_TextInputActive(_window)) SDL_StartTextInput(_window); // to start anew would forget half-typed letters
    }

    public void EndText() => SDL_StopTextInput(_window);

    public bool GivesText { get; private set; }

    public void TakeEvents(List<InputEvent> events)
    {
        GivesText = SDL_TextInputActive(_window);
        var first = events.Count;
        _reader.Take(events);
        for (var i = first; i < events.Count; i++) IsClosing |= events[i] is CloseRequested;
    }

    /// <summary>Shows a page in the system's browser, if there is one.</summary>
    public bool OpenAddress(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    /// <summary>The graphics card and its driver, for the log.</summary>
    public string DescribeGraphics() => $"{Gl.GetStringS(StringName.Renderer)}, OpenGL {Gl.GetStringS(StringName.Version)}, {SDL_GetCurrentVideoDriver()}";

    /// <summary>Tells the player why there is no game, in a box of the system's own. Works without a window.</summary>
    public static void ShowError(string title, string message) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    internal void Hide() => SDL_HideWindow(_window);

    /// <summary>Lets the system tell what happened, the window's new size above all. It waits for <see cref="TakeEvents"/>.</summary>
    internal void Listen()
    {
        SDL_PumpEvents();
        if (!_comesForward) return;
        _comesForward = false;
        if (SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    /// <summary>Sleeps until something happens, at most for the given time.</summary>
    internal void SleepUntilEvent(TimeSpan atMost) => SDL_WaitEventTimeout(null, (int)atMost.TotalMilliseconds);

    /// <summary>Whether the system forgot what the window showed, so that it has to be shown again.</summary>
    internal bool TakeStale()
    {
        var stale = _reader.IsStale;
        _reader.IsStale = false;
        return stale;
    }

    internal void Swap() => SDL_GL_SwapWindow(_window);

    public void Dispose()
    {
        _pointers.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>The system wants colours that are not multiplied by their opacity.</summary>
    private static SDL_Surface* Surface(ReadOnlySpan<byte> pixels, int size)
    {
        var surface = SDL_CreateSurface(size, size, SDL_PIXELFORMAT_RGBA32);
        for (var y = 0; y < size; y++)
        {
            var row = new Span<byte>((byte*)surface->pixels + y * surface->pitch, size * 4);
            pixels.Slice(y * size * 4, size * 4).CopyTo(row);
            for (var x = 0; x < row.Length; x += 4)
                for (var i = x; i < x + 3 && row[x + 3] > 0; i++) row[i] = (byte)Math.Min(row[i] * 255 / row[x + 3], 255);
        }
        return surface;
    }

    private static void AskForOpenGl()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG); // for macOS
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // the surface brings its own
    }

    /// <summary>Points that make one pixel of an ordinary screen, and how many there is room for.</summary>
    private static (float Points, Vector2 Limit) MainScreen()
    {
        var screen = SDL_GetPrimaryDisplay();
        SDL_Rect usable;
        var limit = SDL_GetDisplayUsableBounds(screen, &usable) ? new Vector2(usable.w, usable.h) : new(float.MaxValue);
        return (Math.Max(SDL_GetDisplayContentScale(screen), 1), limit);
    }

    private static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };

    private static void Check(bool well, string message)
    {
        if (!well) throw new NoWindowException($"{message}: {SDL_GetError()}");
    }
}

/// <summary>Says why the window can't open.</summary>
public sealed class NoWindowException(string message) : Exception(message);
