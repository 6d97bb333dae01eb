using System.Diagnostics;

namespace Ostrel.Engine;

public enum LogKind { Error, Assert, Warning, Info, Exception }

public readonly record struct LogEntry(LogKind Kind, string Message, string Stack);

/// <summary>What the program has to say about itself. <see cref="Written"/> is raised on the thread that logs.</summary>
public sealed class Log
{
    public event Action<LogEntry>? Written;

    public void Info(string message) => Write(LogKind.Info, message, "");
    public void Warning(string message) => Write(LogKind.Warning, message, "");
    public void Error(string message) => Write(LogKind.Error, message, new StackTrace(1, true).ToString());

    /// <summary>An error that was caught; <paramref name="during"/> says what could not be finished because of it.</summary>
    public void Exception(Exception error, string during) =>
        Write(LogKind.Exception, $"{during}: {Describe(error)}", StackOf(error));

    private static string Describe(Exception error) =>
        $"{error.GetType().Name}: {error.Message}{(error.InnerException is { } cause ? $"\nbecause of {Describe(cause)}" : "")}";

    /// <summary>Begins where it all began.</summary>
    private static string StackOf(Exception error) =>
        error.InnerException is { } cause ? $"{StackOf(cause)}\n{error.StackTrace}".Trim('\n') : error.StackTrace ?? "";

    private void Write(LogKind kind, string message, string stack) => Written?.Invoke(new(kind, message, stack));
}
