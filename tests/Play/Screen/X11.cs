/*
 * Binds the Xlib and XTEST functions that press keys and buttons, move the pointer, lock a
 * keyboard group and translate between keycodes and symbols, all on the display handle that
 * XOpenDisplay gives and XCloseDisplay ends.
 */
using System.Runtime.InteropServices;

namespace Ostrel.Tests.Play.Screen;

/// <summary>The calls that press real keys and buttons: the window can't tell them from a player's.</summary>
internal static partial class X11
{
    /// <summary>
    /// X keycodes lie between 8 and 255, so a search through the keyboard includes both ends.
    /// </summary>
    public const int FirstKey = 8, LastKey = 255;

    /// <summary>
    /// A null name takes the display from the DISPLAY variable; zero comes back when none opens.
    /// </summary>
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] public static partial nint XOpenDisplay(string? name);
    [LibraryImport("libX11.so.6")] public static partial int XCloseDisplay(nint display);
    /// <summary>
    /// Sends the requests Xlib has buffered and waits until the server has handled them.
    /// </summary>
    [LibraryImport("libX11.so.6")] public static partial int XSync(nint display, int discard);
    [LibraryImport("libX11.so.6")] public static partial nuint XkbKeycodeToKeysym(nint display, byte key, int group, int level);
    [LibraryImport("libX11.so.6")] public static partial byte XKeysymToKeycode(nint display, nuint symbol);
    [LibraryImport("libX11.so.6")] public static partial int XkbLockGroup(nint display, uint device, uint group);
    [LibraryImport("libXtst.so.6")] public static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
    [LibraryImport("libXtst.so.6")] public static partial int XTestFakeButtonEvent(nint display, uint button, int pressed, nuint delay);
    [LibraryImport("libXtst.so.6")] public static partial int XTestFakeKeyEvent(nint display, uint key, int pressed, nuint delay);
}
