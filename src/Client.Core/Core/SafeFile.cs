namespace Ostrel.Client;

/// <summary>
/// Files that are whole at any moment, whenever the power fails: written beside, flushed to the disk, then swapped.
/// </summary>
internal static class SafeFile
{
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
        if (keepOld && File.Exists(path)) File.Move(path, OldOf(path), overwrite: true);
        File.Move(beside, path, overwrite: true);
    }

    public static string OldOf(string path) => path + ".old";
}
