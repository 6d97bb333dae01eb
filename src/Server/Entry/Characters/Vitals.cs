namespace Ostrel.Server;

/// <summary>Life, mana and energy as they were at some moment. Since then they have grown by themselves.</summary>
public sealed class Vitals
{
    public float Life { get; set; }
    public float Mana { get; set; }
    public float Energy { get; set; }

    /// <summary>A new hero's is long ago: everything has grown to the full.</summary>
    public DateTimeOffset At { get; set; }

    /// <summary>Brings them up to the present moment.</summary>
    /// <param name="most">What they can be at most.</param>
    /// <param name="time">From nothing to all.</param>
    public void Regenerate((int Life, int Mana, int Energy) most, TimeSpan time, DateTimeOffset now)
    {
        var share = (float)Math.Clamp((now - At) / time, 0, 1);
        (Life, Mana, Energy) = (Grown(Life, most.Life), Grown(Mana, most.Mana), Grown(Energy, most.Energy));
        At = now;

        float Grown(float value, int max) => MathF.Min(max, value + max * share);
    }
}
