using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrel.Engine.Window;

/// <summary>Looks at what X11 tells before the system's events are made of it.</summary>
internal static unsafe class X11Events
{
    private const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    public static void Watch()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetX11EventHook(&IsWanted, 0);
    }

    /// <summary>
    /// X11 tells of each press of a button twice: for the mouse, and for the pointer that it moves. A window manager can hold the second
    /// one back until the first click is over, and a short click becomes a double one. So only the mouse is heard.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint _, nint happened)
    {
        var frame = (Frame*)happened;
        if (frame->Type != GenericEvent || frame->Kind is not (ButtonPress or ButtonRelease) || frame->Press is null) return true;
        return frame->Press->Device == frame->Press->Source;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Frame
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public PressData* Press;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct PressData
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source;
    }
}
