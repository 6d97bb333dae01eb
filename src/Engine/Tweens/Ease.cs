namespace Ostrel.Engine;

/// <summary>How a change is spread over its time: from 0 to 1, for a share of the time from 0 to 1.</summary>
public static class Ease
{
    public static readonly Func<float, float>
        Linear = static t => t,
        In = static t => t * t,
        Out = static t => 1 - (1 - t) * (1 - t),
        InOut = static t => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),

        // Goes a little too far and comes back, as something that springs open.
        Spring = static t => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * (t - 1) * (t - 1);
}
