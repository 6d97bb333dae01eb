/*
 * Turns log entries into text for one file, counting messages by their hash to shorten or drop
 * repeats. The file logger makes a new instance for each file, so numbers start again at 1 and
 * links point within the same file. Calls change the counts without a lock, so they must come one
 * at a time.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Client;

/// <summary>
/// Writes the lines of one log file. From its second time on a text is only pointed to, and after the tenth it is left out.
/// </summary>
internal sealed class LogText
{
    private const int MAX_REPEAT_MESSAGE_COUNTER = 10;

    private readonly Dictionary<UInt128, (long Line, int Counter)> _statistics = [];
    private long _messageCounter;

    public static string Header(DateTime now) => string.Create(CultureInfo.InvariantCulture, $"LOG DATE : {now:dd.MM.yyyy}\n\n");

    /// <summary>Null for what has been said often enough.</summary>
    public string? LogEntryToString(DateTime date, LogEntry entry)
    {
        // Dropped entries take a number too, so gaps in the file show where repeats were left out.
        var number = ++_messageCounter;
        var (first, times) = Count(entry.Message, number);
        if (times > MAX_REPEAT_MESSAGE_COUNTER) return null;
        var isError = entry.Kind is LogKind.Error or LogKind.Assert or LogKind.Exception;
        var line = new StringBuilder(isError ? "\n" : "").Append(CultureInfo.InvariantCulture, $"{date:HH:mm:ss} [{number}] {NameOf(entry.Kind)} ");
        // A text first seen as entry 5 and again as entry 9 gives "[9] INFO Link [5]. Counter: 2".
        // A repeated error comes without its stack.
        if (times > 1) line.Append(CultureInfo.InvariantCulture, $"Link [{first}]. Counter: {times}");
        else
        {
            line.Append(entry.Message);
            if (isError && entry.Stack.Length > 0) line.Append("\nStack trace:\n").Append(entry.Stack.TrimEnd());
        }
        return line.Append(isError ? "\n\n" : "\n").ToString();
    }

    private (long Line, int Counter) Count(string message, long number)
    {
        // Empty messages aren't counted, so they are never linked or dropped.
        if (message.Length == 0) return (number, 1);
        // An MD5 hash has 16 bytes, which fill the key exactly, so long texts needn't be kept in
        // memory.
        var key = BinaryPrimitives.ReadUInt128LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(message)));
        var seen = _statistics.TryGetValue(key, out var known) ? (known.Line, known.Counter + 1) : (number, 1);
        return _statistics[key] = seen;
    }

    private static string NameOf(LogKind kind) => kind switch
    {
        LogKind.Error => "ERROR",
        LogKind.Assert => "ASSERT",
        LogKind.Warning => "WARN",
        LogKind.Info => "INFO",
        LogKind.Exception => "EXCEPTION",
        _ => "UNKNOWN",
    };
}
