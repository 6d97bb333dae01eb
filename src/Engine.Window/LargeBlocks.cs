using System.Runtime.InteropServices;

namespace Ostrel.Engine.Window;

/// <summary>
/// Where the processor draws, pictures lie in its memory. Linux keeps the room of large ones that are gone and fills it with
/// small things, until nothing large fits any more: a game would grow with each change of place.
/// </summary>
internal static partial class LargeBlocks
{
    private const int LeastOfItsOwn = -3, MostInReserve = -1, Megabyte = 1 << 20;

    /// <summary>
    /// Returns large blocks to the system as soon as they are free. Small ones keep some room in reserve: the driver takes and frees a few
    /// megabytes for each frame, which would make frames late if they came from the system each time.
    /// </summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(LeastOfItsOwn, 2 * Megabyte);
            _ = SetOption(MostInReserve, 16 * Megabyte);
        }
        catch (EntryPointNotFoundException) { } // a system with another C library, which has other habits
    }

    /// <summary>Gives back what lies free between small things, too. That takes a moment: it is for loading screens.</summary>
    public static void Tidy()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = Trim(0); }
        catch (EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint remains);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int which, int value);
}
