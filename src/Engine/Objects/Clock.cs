namespace Ostrel.Engine;

/// <summary>The game's time. It moves only when it is turned: by the window once a frame, in tests by hand.</summary>
public sealed class Clock(DateTime start)
{
    private const double LongestWatched = 0.2;

    private readonly DateTime _start = start;

    /// <summary>Seconds since the start. Counted in doubles, so that a long evening does not lose its milliseconds.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds of the present frame, after <see cref="Scale"/>.</summary>
    public float Frame { get; private set; }

    /// <summary>Seconds of the present frame as they are on the wall.</summary>
    public float RealFrame { get; private set; }

    /// <summary>Seconds since the start as they are on the wall.</summary>
    public double RealNow { get; private set; }

    /// <summary>
    /// Seconds that the player has watched. A frame may take longer, because a place comes, but he has seen nothing meanwhile, and what he has
    /// pressed is heard at its end: whether he can have noticed something, or has paused, is counted here.
    /// </summary>
    public double Watched { get; private set; }

    public float Scale { get; set; } = 1;

    /// <summary>Seconds between two fixed steps.</summary>
    public float FixedStep { get; set; } = 0.02f;

    public DateTime Utc => _start.AddSeconds(RealNow);

    internal void Turn(double seconds)
    {
        Watched += Math.Min(seconds, LongestWatched);
        RealFrame = (float)seconds;
        RealNow += seconds;
        Frame = (float)(seconds * Scale);
        Now += seconds * Scale;
    }
}
