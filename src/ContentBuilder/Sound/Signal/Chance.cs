namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>Repeatable random numbers: the same seed gives the same sound on every run.</summary>
public sealed class Chance(int seed)
{
    private ulong _state = Scramble((ulong)(uint)seed + 0x9E3779B97F4A7C15UL);

    /// <summary>A number from 0 up to, not including, 1.</summary>
    public double Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 7;
        _state ^= _state << 17;
        return (_state >> 11) * (1.0 / (1UL << 53));
    }

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>White noise between -1 and 1.</summary>
    public double Noise() => 2 * Next() - 1;

    /// <summary>Roughly bell-shaped, never beyond two and a half deviations: a player is late, never lost.</summary>
    public double Bell(double deviation)
    {
        var sum = Next() + Next() + Next() + Next() - 2;
        return Math.Clamp(sum * 1.73, -2.5, 2.5) * deviation;
    }

    public T Pick<T>(IReadOnlyList<T> choices) => choices[(int)(Next() * choices.Count)];

    private static ulong Scramble(ulong x)
    {
        x = (x ^ (x >> 30)) * 0xBF58476D1CE4E5B9UL;
        x = (x ^ (x >> 27)) * 0x94D049BB133111EBUL;
        return (x ^ (x >> 31)) | 1;
    }
}
