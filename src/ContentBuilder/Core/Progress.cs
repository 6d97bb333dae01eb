namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Tells how far the build is: a line "done total name" for each package, and the same line as the only one of
/// progress.txt, for a program that shows a bar meanwhile.
/// </summary>
public sealed class Progress(string folder, int total, Action<string>? tell)
{
    private readonly string _path = Path.Combine(folder, "progress.txt");
    private readonly Lock _lock = new();
    private int _done;

    public void Start() => Tell("");

    public void Done(string name)
    {
        lock (_lock)
        {
            _done++;
            Tell(name);
        }
    }

    private void Tell(string name)
    {
        var line = $"{_done} {total} {name}";
        tell?.Invoke(line);
        SafeWrite.Lines(_path, [line]);
    }
}
