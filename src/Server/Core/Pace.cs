namespace Ostrel.Server;

/// <summary>Counts how often something is done, and says when it is enough for a while.</summary>
/// <param name="most">How often it may be done within <paramref name="time"/>, counted from the first time.</param>
internal sealed class Pace<TKey>(World world, int most, TimeSpan time, IEqualityComparer<TKey>? comparer = null) where TKey : notnull
{
    private readonly Dictionary<TKey, (int Count, DateTimeOffset First)> _done = new(comparer);

    public bool Allows(TKey who)
    {
        foreach (var (old, done) in _done)
            if (world.Now - done.First >= time) _done.Remove(old);
        return _done.GetValueOrDefault(who).Count < most;
    }

    public void Count(TKey who) => _done[who] = _done.TryGetValue(who, out var done) ? (done.Count + 1, done.First) : (1, world.Now);

    public void Forget(TKey who) => _done.Remove(who);
}
