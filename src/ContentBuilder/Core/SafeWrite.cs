namespace Ostrel.ContentBuilder.Core;

/// <summary>Files appear whole or not at all, so that a stopped build leaves nothing half made.</summary>
public static class SafeWrite
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    public static void Lines(string path, IEnumerable<string> lines) =>
        Bytes(path, System.Text.Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\n"))));

    public static void Bytes(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = $"{path}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new"; // others may write the same file
        File.WriteAllBytes(beside, bytes);
        // Windows replaces no file that another program reads, and most are read for a moment only.
        if (!OperatingSystem.IsWindows() || !SpinWait.SpinUntil(() => TryMove(beside, path), Patience)) File.Move(beside, path, overwrite: true);
    }

    private static bool TryMove(string from, string to)
    {
        try { File.Move(from, to, overwrite: true); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }
}
