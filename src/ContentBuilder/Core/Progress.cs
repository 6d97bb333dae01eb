namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Tells how far the build is: a line "done total name" for each package, and the same line as the only one of progress.txt, for a second
/// builder that waits until this one has ended. Until the game can begin, only what it needs for that is counted.
/// </summary>
/// <param name="awaited">The packages that the game needs to begin, and one more for <see cref="Begin"/>.</param>
/// <param name="total">All packages, and one more.</param>
public sealed class Progress(string folder, int awaited, int total, Action<string>? tell)
{
    private const string Name = "progress.txt";

    private readonly string _path = Path.Combine(folder, Name);
    private readonly Lock _lock = new();
    private int _done;
    private bool _hasBegun;

    /// <summary>The last line of the builder that works in this folder; null before its first one.</summary>
    public static string? Read(string folder)
    {
        try { return File.ReadLines(Path.Combine(folder, Name)).FirstOrDefault(); }
        catch (IOException) { return null; }
    }

    /// <summary>Removes what an earlier builder has left.</summary>
    public static void Forget(string folder) => File.Delete(Path.Combine(folder, Name));

    public void Start() => Tell("");

    public void Done(string name)
    {
        lock (_lock)
        {
            _done++;
            Tell(name);
        }
    }

    /// <summary>Called when the game can begin. From now on all packages are counted.</summary>
    public void Begin()
    {
        lock (_lock)
        {
            _hasBegun = true;
            _done++;
            Tell("");
        }
    }

    private void Tell(string name)
    {
        var line = _hasBegun ? $"{_done} {total} {name}" : $"{Math.Min(_done, awaited - 1)} {awaited} {name}";
        tell?.Invoke(line);
        SafeWrite.Lines(_path, [line]);
    }
}
