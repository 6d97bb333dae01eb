using System.Globalization;

namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Remembers beside the packages what each was made from, and how long that took. Several builders may write it at the same
/// time: tests make what they need while others do.
/// </summary>
public sealed class Ledger(string folder)
{
    public sealed record Entry(string Fingerprint, int Milliseconds);

    // Of one program; between two, a package whose line is lost is only made again.
    private static readonly Lock Writing = new();

    private readonly string _path = Path.Combine(folder, "made.txt");
    private Dictionary<string, Entry> _entries = Read(Path.Combine(folder, "made.txt"));

    public Entry? Find(string name) => _entries.GetValueOrDefault(name);

    /// <summary>Written down at once: a build that is stopped goes on from there.</summary>
    public void Note(string name, Entry entry) => Change(entries => entries[name] = entry);

    /// <summary>Forgets packages that no recipe makes any more, and returns their names.</summary>
    public string[] Keep(IEnumerable<string> names)
    {
        string[] old = [.. _entries.Keys.Except(names).Order(StringComparer.Ordinal)];
        if (old.Length > 0)
            Change(entries => { foreach (var name in old) entries.Remove(name); });
        return old;
    }

    private void Change(Action<Dictionary<string, Entry>> change)
    {
        lock (Writing)
        {
            var entries = Read(_path); // others have noted theirs meanwhile
            change(entries);
            SafeWrite.Lines(_path, entries
                .OrderBy(entry => entry.Key, StringComparer.Ordinal)
                .Select(entry => $"{entry.Key}\t{entry.Value.Fingerprint}\t{entry.Value.Milliseconds}"));
            _entries = entries;
        }
    }

    private static Dictionary<string, Entry> Read(string path)
    {
        var entries = new Dictionary<string, Entry>();
        if (!File.Exists(path))
            return entries;
        foreach (var parts in File.ReadAllLines(path).Select(line => line.Split('\t')))
            if (parts.Length == 3 && int.TryParse(parts[2], CultureInfo.InvariantCulture, out var time))
                entries[parts[0]] = new Entry(parts[1], time);
        return entries;
    }
}
