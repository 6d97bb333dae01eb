namespace Ostrel.Client;

/// <summary>
/// Files that are whole at any moment, whenever the power fails: written beside, flushed to the disk, then swapped.
/// </summary>
internal static class SafeFile
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);
    private const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    public static void Write(string path, byte[] bytes) => Write(path, file => file.Write(bytes));

    /// <param name="isPrivate">Only its owner may read it.</param>
    /// <param name="keepOld">The version before stays as <see cref="OldOf"/>.</param>
    public static void Write(string path, Action<Stream> fill, bool isPrivate = false, bool keepOld = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = path + ".new";
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = OnlyOwner;
        try
        {
            using var file = new FileStream(beside, options);
            fill(file);
            file.Flush(flushToDisk: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
        if (keepOld && File.Exists(path)) Move(path, OldOf(path));
        Move(beside, path);
    }

    /// <summary>Windows moves no file that another program reads, and most are read for a moment only.</summary>
    private static void Move(string from, string to)
    {
        if (!OperatingSystem.IsWindows() || !SpinWait.SpinUntil(() => TryMove(from, to), Patience)) File.Move(from, to, overwrite: true);
    }

    private static bool TryMove(string from, string to)
    {
        try { File.Move(from, to, overwrite: true); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }

    public static string OldOf(string path) => path + ".old";
}
