using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrel.Engine.Window;

/// <summary>
/// What a key writes is asked in the moment when the system hears of it, and kept with the event: by the time the game listens the layout may
/// be another one.
/// </summary>
internal static unsafe class WrittenLetters
{
    public static void Keep()
    {
        SDL_RemoveEventWatch(&Note, 0); // of the window before
        SDL_AddEventWatch(&Note, 0);
    }

    public static char Of(in SDL_KeyboardEvent key) => (char)key.reserved;

    /// <summary>The character of a key; none for those that write nothing.</summary>
    public static char Letter(SDL_Keycode code) => (uint)code <= char.MaxValue ? (char)code : '\0';

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Note(nint _, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_KEY_DOWN) e->key.reserved = Letter(SDL_GetKeyFromScancode(e->key.scancode, e->key.mod, false));
        return true;
    }
}
