using System.Runtime.InteropServices;

namespace Ostrel.Game;

/// <summary>The terminal that Windows opens for a program that is started by a double click.</summary>
internal static partial class OwnTerminal
{
    /// <summary>Closes it. A terminal in which other programs run, too, stays: the game was started there by a command.</summary>
    public static void Close()
    {
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[1], 1) == 1) FreeConsole();
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint length);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();
}
