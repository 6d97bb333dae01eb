/*
 * Turns a requested pointer shape into a system cursor and makes it the current one. Show passes
 * on only a change of shape, and Apply creates each cursor at its first use and keeps it in
 * _shapes, so later changes only look it up. Dispose destroys what was created, which GameWindow
 * does before it shuts down SDL's video part.
 */
namespace Ostrel.Engine.Window;

/// <summary>How the pointer looks, in the system's own shapes.</summary>
internal sealed unsafe class Pointers : IDisposable
{
    private readonly Dictionary<PointerShape, nint> _shapes = [];
    /// <summary>
    /// Starts as the arrow, so asking for the arrow first creates and sets nothing.
    /// </summary>
    private PointerShape _shown = PointerShape.Arrow;

    public void Show(PointerShape shape)
    {
        if (shape == _shown) return;
        _shown = shape;
        Apply();
    }

    public void Dispose()
    {
        foreach (var shape in _shapes.Values) SDL_DestroyCursor((SDL_Cursor*)shape);
        _shapes.Clear();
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
