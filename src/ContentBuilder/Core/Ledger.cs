using System.Collections.Concurrent;
using System.Globalization;

namespace Ostrel.ContentBuilder.Core;

/// <summary>Remembers beside the packages what each was made from, and how long that took.</summary>
public sealed class Ledger
{
    public sealed record Entry(string Fingerprint, int Milliseconds);

    private readonly string _path;
    private readonly Lock _saving = new();
    private readonly ConcurrentDictionary<string, Entry> _entries = new();

    public Ledger(string folder)
    {
        _path = Path.Combine(folder, "made.txt");
        if (!File.Exists(_path))
            return;
        foreach (var parts in File.ReadLines(_path).Select(line => line.Split('\t')))
            if (parts.Length == 3 && int.TryParse(parts[2], CultureInfo.InvariantCulture, out var time))
                _entries[parts[0]] = new Entry(parts[1], time);
    }

    public Entry? Find(string name) => _entries.GetValueOrDefault(name);

    /// <summary>Written down at once: a build that is stopped goes on from there.</summary>
    public void Note(string name, Entry entry)
    {
        _entries[name] = entry;
        Save();
    }

    /// <summary>Forgets packages that no recipe makes any more, and returns their names.</summary>
    public string[] Keep(IEnumerable<string> names)
    {
        string[] old = [.. _entries.Keys.Except(names).Order(StringComparer.Ordinal)];
        foreach (var name in old)
            _entries.TryRemove(name, out _);
        if (old.Length > 0)
            Save();
        return old;
    }

    private void Save()
    {
        lock (_saving)
            SafeWrite.Lines(_path, _entries.ToArray() // at one moment: others go on noting
                .OrderBy(entry => entry.Key, StringComparer.Ordinal)
                .Select(entry => $"{entry.Key}\t{entry.Value.Fingerprint}\t{entry.Value.Milliseconds}"));
    }
}
