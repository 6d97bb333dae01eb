namespace Ostrel.ContentBuilder.Core;

/// <summary>Files appear whole or not at all, so that a stopped build leaves nothing half made.</summary>
public static class SafeWrite
{
    public static void Lines(string path, IEnumerable<string> lines) =>
        Bytes(path, System.Text.Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\n"))));

    public static void Bytes(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = $"{path}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new"; // others may write the same file
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, path, overwrite: true);
    }
}
