namespace Ostrel.Engine.Space;

/// <summary>The last places of something that flies, with their times.</summary>
internal sealed class WayBack
{
    private const int Most = 32;

    private readonly (Vector3 At, float Time)[] _places = new (Vector3, float)[Most];
    private int _count;

    public int Count => Math.Min(_count, Most);

    public void Add(Vector3 at, float time)
    {
        if (_count > 0 && this[0].At == at) return;
        _places[_count++ % Most] = (at, time);
    }

    /// <summary>The newest is number 0.</summary>
    public (Vector3 At, float Time) this[int back] => _places[(_count - 1 - back + Most) % Most];
}
