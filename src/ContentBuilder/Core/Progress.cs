namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Tells how far the build is: a line "done total name" on the console for each package,
/// and the same line as the only one of progress.txt, for a program that shows a bar meanwhile.
/// </summary>
public sealed class Progress(string folder, int total)
{
    readonly string _path = Path.Combine(folder, "progress.txt");
    readonly Lock _lock = new();
    int _done;

    public void Start() => Tell("");

    public void Done(string name)
    {
        lock (_lock)
        {
            _done++;
            Tell(name);
        }
    }

    void Tell(string name)
    {
        var line = $"{_done} {total} {name}";
        Console.WriteLine(line);
        SafeWrite.Lines(_path, [line]);
    }
}
