namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Tells how far the build is: a line "done total name" for each package, and the same line as the only one of
/// progress.txt, for a program that shows a bar meanwhile. Until the game can begin, only what it waits for is counted.
/// </summary>
public sealed class Progress(string folder, int awaited, int total, Action<string>? tell)
{
    private readonly string _path = Path.Combine(folder, "progress.txt");
    private readonly Lock _lock = new();
    private int _done;
    private bool _hasBegun;

    public void Start() => Tell("");

    public void Done(string name)
    {
        lock (_lock)
        {
            _done++;
            Tell(name);
        }
    }

    /// <summary>The game has all that it waited for.</summary>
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
