namespace Ostrel.Engine.Window;

/// <summary>How the pointer looks: the system's own shapes, until the game brings pictures.</summary>
internal sealed unsafe class Pointers : IDisposable
{
    private readonly Dictionary<PointerShape, nint> _shapes = [];
    private PointerShape _shown = PointerShape.Arrow;

    public void Show(PointerShape shape)
    {
        if (shape == _shown) return;
        _shown = shape;
        Apply();
    }

    public void Set(PointerShape shape, ReadOnlySpan<byte> pixels, int width, int height, Vector2 tip)
    {
        var surface = Surface(pixels, width, height);
        var made = (nint)SDL_CreateColorCursor(surface, (int)tip.X, (int)tip.Y);
        SDL_DestroySurface(surface);
        if (made == 0) return; // some systems have no coloured pointers; theirs stays
        var before = _shapes.GetValueOrDefault(shape);
        _shapes[shape] = made;
        if (shape == _shown) Apply();
        if (before != 0) SDL_DestroyCursor((SDL_Cursor*)before);
    }

    public void Dispose()
    {
        foreach (var shape in _shapes.Values) SDL_DestroyCursor((SDL_Cursor*)shape);
        _shapes.Clear();
    }

    /// <summary>The system wants colours that are not multiplied by their opacity.</summary>
    public static SDL_Surface* Surface(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var surface = SDL_CreateSurface(width, height, SDL_PIXELFORMAT_RGBA32);
        for (var y = 0; y < height; y++)
        {
            var row = new Span<byte>((byte*)surface->pixels + y * surface->pitch, width * 4);
            pixels.Slice(y * width * 4, width * 4).CopyTo(row);
            for (var x = 0; x < row.Length; x += 4)
                for (var i = x; i < x + 3 && row[x + 3] > 0; i++) row[i] = (byte)Math.Min(row[i] * 255 / row[x + 3], 255);
        }
        return surface;
    }

    private void Apply()
    {
        if (!_shapes.TryGetValue(_shown, out var shape)) _shapes[_shown] = shape = (nint)SDL_CreateSystemCursor(SystemShape(_shown));
        SDL_SetCursor((SDL_Cursor*)shape);
    }

    private static SDL_SystemCursor SystemShape(PointerShape shape) => shape switch
    {
        PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
        PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
        PointerShape.Wait => SDL_SystemCursor.SDL_SYSTEM_CURSOR_WAIT,
        PointerShape.Move => SDL_SystemCursor.SDL_SYSTEM_CURSOR_MOVE,
        PointerShape.Forbidden => SDL_SystemCursor.SDL_SYSTEM_CURSOR_NOT_ALLOWED,
        _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
    };
}
