using System.Threading.Channels;

namespace Ostrel.Client;

/// <summary>
/// Writes the log to a file, beside the game: logging never waits for the disk. Each line is on its way to the disk when the
/// next one is begun. If the file fails, the rest is dropped.
/// </summary>
public sealed class DebugFileLogger : IDisposable
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    private readonly Channel<Entry> _messagesQueue = Channel.CreateUnbounded<Entry>(new() { SingleReader = true });
    private readonly LogFolder _folder;
    private readonly Log _log;
    private readonly Func<DateTime> _now;
    private readonly Task _writing;

    private readonly record struct Entry(DateTime Date, LogEntry Log, LogPack? Pack = null);

    public DebugFileLogger(string folder, Log log, Func<DateTime> now)
    {
        (_folder, _log, _now) = (new(folder), log, now);
        _writing = Task.Run(Run);
    }

    public void Log(LogEntry entry) => _messagesQueue.Writer.TryWrite(new(_now(), entry));

    /// <summary>Packs everything that was logged before this call.</summary>
    public LogPack PackLogs()
    {
        var pack = new LogPack();
        if (!_messagesQueue.Writer.TryWrite(new(_now(), default, pack))) pack.Finish(null, "There is no log");
        return pack;
    }

    /// <summary>Returns when everything is written, or after two seconds.</summary>
    public void Dispose()
    {
        _messagesQueue.Writer.TryComplete();
        _writing.Wait(LongestWait);
    }

    private async Task Run()
    {
        try
        {
            RotateOldFiles();
            while (await ProcessLogging() is { } pack) Pack(pack);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _messagesQueue.Writer.TryComplete();
            _log.Exception(error, "Writing the log file, which ends here");
            while (_messagesQueue.Reader.TryRead(out var entry)) entry.Pack?.Finish(null, error.Message);
        }
    }

    /// <summary>An old file that can't go is no reason not to write a new one.</summary>
    private void RotateOldFiles()
    {
        try { _folder.RotateOldFiles(); }
        catch (Exception error) { _log.Exception(error, "Throwing away old logs"); }
    }

    /// <summary>Writes one file, until a pack is asked for or the game ends. Gives the pack, or null at the end.</summary>
    private async Task<LogPack?> ProcessLogging()
    {
        var now = _now();
        await using var file = new StreamWriter(_folder.NewFile(now)) { AutoFlush = true };
        await file.WriteAsync(LogText.Header(now));
        var text = new LogText();
        await foreach (var entry in _messagesQueue.Reader.ReadAllAsync())
        {
            if (entry.Pack is not null) return entry.Pack;
            if (text.LogEntryToString(entry.Date, entry.Log) is { } line) await file.WriteAsync(line);
        }
        return null;
    }

    private void Pack(LogPack pack)
    {
        try { pack.Finish(_folder.ProcessLogPacking(_now()), null); }
        catch (Exception error) { pack.Finish(null, error.Message); }
    }
}
