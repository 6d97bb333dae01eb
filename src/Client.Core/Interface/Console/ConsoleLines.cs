/*
 * Turns log entries into numbered, timestamped lines and keeps the latest in a queue. Log, Clear
 * and ToArray share one lock, so one thread can write while another copies. A reader compares
 * Version with the one it saw last to learn whether a new copy is needed.
 */
using System.Globalization;

namespace Ostrel.Client.Interface;

/// <summary>The newest thousand lines of the log, as the console shows them. Any thread may log.</summary>
internal sealed class ConsoleLines(Func<DateTime> utc)
{
    public const int MAX_LINE_COUNT = 1000;
    private const string INDENT = "  ";

    private readonly Lock _lock = new();
    private readonly Queue<(LogKind Kind, string Text)> _messages = new();
    private int _counter;

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public (LogKind Kind, string Text)[] ToArray()
    {
        lock (_lock) return [.. _messages];
    }

    public void Clear()
    {
        lock (_lock)
        {
            _messages.Clear();
            _counter = 0;
            Version++;
        }
    }

    public void Log(LogEntry entry)
    {
        lock (_lock)
        {
            // Info is numbered on its own first line; other kinds get a numbered banner, with
            // their text indented below.
            if (entry.Kind == LogKind.Info) AddNumbered(entry.Kind, entry.Message);
            else
            {
                AddNumbered(entry.Kind, $"  ********** {entry.Kind} ***********");
                AddLines(entry);
            }
            while (_messages.Count > MAX_LINE_COUNT) _messages.Dequeue();
            Version++;
        }
    }

    private void AddLines(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Assert or LogKind.Exception))
        {
            Add(entry.Kind, INDENT + INDENT, entry.Message);
            return;
        }
        Add(entry.Kind, INDENT, $"  Condition: {entry.Message}");
        Add(entry.Kind, INDENT, "  Built-in stackTrace:");
        Add(entry.Kind, INDENT + "    ", entry.Stack.Length == 0 ? "empty string" : entry.Stack);
    }

    private void AddNumbered(LogKind kind, string text) =>
        Add(kind, string.Create(CultureInfo.InvariantCulture, $"{++_counter} {utc():yyyy-MM-dd HH:mm:ss.fff} UTC: "), text);

    private void Add(LogKind kind, string before, string text)
    {
        // One entry may fill several lines, and each counts towards the limit. An empty text still
        // gives one line, as splitting it yields one empty part.
        foreach (var line in text.TrimEnd().Split('\n')) _messages.Enqueue((kind, before + line));
    }
}
