using Ostrel.Engine;

namespace Ostrel.Tests;

/// <summary>What a program logs during a test. An error that the test has not expected is to fail it.</summary>
public sealed class TestLog
{
    private readonly List<string> _errors = [];

    public TestLog() => Log.Written += Note;

    public Log Log { get; } = new();
    public List<string> Lines { get; } = [];

    /// <summary>With their stacks, without those that were expected.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>Takes note of an error that belongs to the test.</summary>
    public string ExpectError(string part)
    {
        string[] found = [.. _errors.Where(error => error.Contains(part, StringComparison.Ordinal))];
        if (found.Length != 1) throw new InvalidOperationException($"{found.Length} errors say \"{part}\".\n{this}");
        _errors.Remove(found[0]);
        return found[0];
    }

    /// <summary>Takes note of all errors so far, for a test that makes many.</summary>
    public string[] ExpectErrors()
    {
        string[] all = [.. _errors];
        _errors.Clear();
        return all;
    }

    /// <summary>At the end of a test. It tells the errors in full, where an assertion about the list would cut them short.</summary>
    public void ExpectNoMoreErrors()
    {
        if (_errors.Count == 0) return;
        var ownLines = _errors.SelectMany(error => error.Split('\n')).Where(line => !line.StartsWith("   at ", StringComparison.Ordinal) || line.Contains(" Ostrel.", StringComparison.Ordinal));
        throw new InvalidOperationException($"The test has not expected this:\n{string.Join('\n', ownLines)}");
    }

    public override string ToString() => string.Join('\n', Lines);

    private void Note(LogEntry entry)
    {
        lock (Lines)
        {
            Lines.Add($"{entry.Kind}: {entry.Message}");
            if (entry.Kind is LogKind.Error or LogKind.Exception) _errors.Add($"{entry.Message}\n{entry.Stack}");
        }
    }
}
