namespace Ostrel.Server;

/// <summary>Counts how often somebody does something, and says when it is enough for a while.</summary>
/// <param name="most">So often he may do it; then he waits until <paramref name="pause"/> has passed since the last time.</param>
internal sealed class Pace<TKey>(World world, int most, TimeSpan pause, IEqualityComparer<TKey>? comparer = null) where TKey : notnull
{
    private readonly Dictionary<TKey, (int Count, DateTimeOffset Last)> _done = new(comparer);

    public bool Allows(TKey who)
    {
        foreach (var (old, done) in _done)
            if (world.Now - done.Last >= pause) _done.Remove(old);
        return _done.GetValueOrDefault(who).Count < most;
    }

    public void Count(TKey who) => _done[who] = (_done.GetValueOrDefault(who).Count + 1, world.Now);

    public void Forget(TKey who) => _done.Remove(who);
}
