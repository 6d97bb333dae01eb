/*
 * Tests the log files on disk: their text, how many are kept, and how they are packed for sending.
 * Start ties a DebugFileLogger to the shared log, so whatever is written to _log ends up in a file
 * in the test's own folder. The clock is fixed at _now, which makes file names and times
 * predictable; names differ only in their last three digits.
 */
using System.Formats.Tar;
using System.IO.Compression;
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

public sealed class LogFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-log-").FullName;
    private readonly Log _log = new();
    private DateTime _now = new(2026, 5, 6, 7, 8, 9);

    private DebugFileLogger Start()
    {
        var logger = new DebugFileLogger(_folder, _log, () => _now);
        _log.Written += logger.Log;
        return logger;
    }

    [Fact]
    public void A_person_can_read_the_log()
    {
        // The logger is disposed before the file is read, so that all lines have been written.
        using (Start())
        {
            for (var i = 0; i < 12; i++) _log.Warning("Again");
            _log.Info("");
            _log.Info("");
            // Thrown and caught rather than just created, because only a thrown exception has a
            // stack trace.
            try { throw new InvalidOperationException("Too late", new TimeoutException("The oven sleeps")); }
            catch (InvalidOperationException error) { _log.Exception(error, "Cooking"); }
        }
        var text = File.ReadAllText(Assert.Single(Directory.GetFiles(_folder, "2026_05_06_07_08_09_*.log")));
        // Of twelve equal warnings the first is written in full and numbers 2 to 10 as links to
        // it. Numbers 11 and 12 leave no line but still count, so the next is [13]. Empty lines
        // aren't folded.
        var again = string.Concat(Enumerable.Range(2, 9).Select(i => $"07:08:09 [{i}] WARN Link [1]. Counter: {i}\n"));
        Assert.StartsWith($"LOG DATE : 06.05.2026\n\n07:08:09 [1] WARN Again\n{again}07:08:09 [13] INFO \n07:08:09 [14] INFO \n", text);
        Assert.Contains("\n\n07:08:09 [15] EXCEPTION Cooking: InvalidOperationException: Too late\nbecause of TimeoutException: The oven sleeps\nStack trace:\n   at ", text);
    }

    [Fact]
    public void Nine_old_logs_stay_and_packs_go()
    {
        for (var i = 0; i < 12; i++)
        {
            File.WriteAllText(Path.Combine(_folder, $"{i:00}.log"), "");
            // Age goes by the time of the last write, here 1 to 12 January. The nine newest, 03 to
            // 11, stay beside the new file.
            File.SetLastWriteTimeUtc(Path.Combine(_folder, $"{i:00}.log"), new DateTime(2026, 1, 1 + i, 0, 0, 0, DateTimeKind.Utc));
        }
        File.WriteAllText(Path.Combine(_folder, "old.dat"), "");
        Start().Dispose();
        Assert.Equal([.. Enumerable.Range(3, 9).Select(i => $"{i:00}.log"), "2026_05_06_07_08_09_000.log"], Names());
    }

    [Fact]
    public void A_pack_holds_all_logs_up_to_the_request_and_a_new_file_begins()
    {
        using var logger = Start();
        _log.Info("First");
        Assert.Equal(["2026_05_06_07_08_09_000.log: First"], Unpack(logger.PackLogs()));
        _log.Info("First");
        // The second pack holds the earlier file too. Its new file shows "First" in full, so the
        // folding of repeats starts afresh with each file.
        Assert.Equal(["2026_05_06_07_08_09_000.log: First", "2026_05_06_07_08_09_001.log: First"], Unpack(logger.PackLogs()));
    }

    [Fact]
    public void Without_a_file_nobody_waits_for_a_pack()
    {
        // A plain file stands where the folder should be, so no log can be opened there. The pack
        // must then end with an error instead of leaving its caller waiting.
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        using var logger = new DebugFileLogger(Path.Combine(_folder, "file"), _log, () => _now);
        var pack = logger.PackLogs();
        Assert.True(SpinWait.SpinUntil(() => pack.IsOver, 5000));
        Assert.NotNull(pack.Error);
        Assert.True(logger.PackLogs().IsOver);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string[] Names() => [.. Directory.GetFiles(_folder).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal)];

    private static string[] Unpack(LogPack pack)
    {
        Assert.True(SpinWait.SpinUntil(() => pack.IsOver, 5000));
        using var tar = new TarReader(new GZipStream(File.OpenRead(pack.FileName!), CompressionMode.Decompress));
        var files = new List<string>();
        while (tar.GetNextEntry() is PosixTarEntry entry)
        {
            Assert.Equal("", entry.UserName);
            // Keeps only the last word of a file, enough to tell "First" from a folded line, which
            // would end in its counter.
            files.Add($"{entry.Name}: {new StreamReader(entry.DataStream!).ReadToEnd().TrimEnd().Split(' ')[^1]}");
        }
        return [.. files];
    }
}
