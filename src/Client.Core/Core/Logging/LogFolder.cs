using System.Formats.Tar;
using System.Globalization;
using System.IO.Compression;

namespace Ostrel.Client;

/// <summary>The folder with the log files: one for each run, and a new one after each pack.</summary>
internal sealed class LogFolder(string path)
{
    private const int MAX_LOG_FILES_COUNT = 10;
    private const string Log = ".log", Pack = ".dat";

    public string NewFile(DateTime now) => NameOf(now, Log);

    /// <summary>Makes room for a new file: the nine newest stay. Packs that were left behind are deleted.</summary>
    public void RotateOldFiles()
    {
        Directory.CreateDirectory(path);
        // Other users of the machine can't read the logs.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        foreach (var old in FilesOf(Log).OrderByDescending(File.GetLastWriteTimeUtc).Skip(MAX_LOG_FILES_COUNT - 1).Concat(FilesOf(Pack))) File.Delete(old);
    }

    public string ProcessLogPacking(DateTime now)
    {
        var pack = NameOf(now, Pack);
        using var zip = new GZipStream(File.Create(pack), CompressionLevel.Optimal);
        using var tar = new TarWriter(zip);
        foreach (var log in FilesOf(Log).Order(StringComparer.Ordinal))
        {
            using var content = File.OpenRead(log);
            // An entry made from the file itself would name the player's account on this machine.
            tar.WriteEntry(new UstarTarEntry(TarEntryType.RegularFile, Path.GetFileName(log)) { DataStream = content, ModificationTime = File.GetLastWriteTimeUtc(log) });
        }
        return pack;
    }

    private string[] FilesOf(string ending) => Directory.GetFiles(path, "*" + ending);

    private string NameOf(DateTime now, string ending)
    {
        var name = Path.Combine(path, now.ToString("yyyy_MM_dd_HH_mm_ss_fff", CultureInfo.InvariantCulture) + ending);
        return File.Exists(name) ? NameOf(now.AddMilliseconds(1), ending) : name;
    }
}
