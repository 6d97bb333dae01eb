using System.Diagnostics;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Things on the graphics card, found by the data they were made from. One that wasn't drawn for a while is thrown away; it comes back by
/// itself when it is drawn again.
/// </summary>
internal sealed class Store<TData, T>(Func<TData, T> make) : IDisposable where TData : class where T : IDisposable
{
    private readonly Dictionary<TData, Entry> _things = new(ReferenceEqualityComparer.Instance);
    private readonly List<TData> _old = [];
    private long _now = Stopwatch.GetTimestamp();

    public T Get(TData data)
    {
        if (!_things.TryGetValue(data, out var entry)) _things[data] = entry = new(make(data));
        entry.LastUsed = _now;
        return entry.Thing;
    }

    /// <summary>Called once a frame: throws away what wasn't drawn for a while.</summary>
    public void Tidy()
    {
        _now = Stopwatch.GetTimestamp();
        foreach (var (data, entry) in _things)
            if (Stopwatch.GetElapsedTime(entry.LastUsed, _now) > Tools.Unused) _old.Add(data);
        foreach (var data in _old)
            if (_things.Remove(data, out var entry)) entry.Thing.Dispose();
        _old.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in _things.Values) entry.Thing.Dispose();
        _things.Clear();
    }

    private sealed class Entry(T thing)
    {
        public T Thing => thing;
        public long LastUsed { get; set; }
    }
}
