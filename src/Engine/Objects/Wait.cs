namespace Ostrel.Engine;

/// <summary>What a routine waits for. Derive from it for waits of your own: it is asked once a frame.</summary>
public abstract class Wait
{
    /// <summary>Waits until the next frame.</summary>
    public static readonly Wait Frame = new Simple();

    /// <summary>Waits until the next fixed step.</summary>
    public static readonly Wait FixedStep = new Simple();

    /// <summary>Waits until this frame has been laid out and drawn.</summary>
    public static readonly Wait EndOfFrame = new Simple();

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(double seconds) => new Timed(seconds, real: false);

    /// <summary>Seconds on the wall, whatever the game's time does.</summary>
    public static Wait RealSeconds(double seconds) => new Timed(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>Waits until another routine has ended, however it ends.</summary>
    public static Wait For(Routine routine) => new Condition(() => !routine.IsRunning);

    public abstract bool IsOver { get; }

    /// <summary>Called when a routine begins to wait.</summary>
    internal virtual void Begin(Clock clock) { }

    private sealed class Simple : Wait { public override bool IsOver => true; }

    private sealed class Condition(Func<bool> condition) : Wait { public override bool IsOver => condition(); }

    private sealed class Timed(double seconds, bool real) : Wait
    {
        private Clock _clock = null!;
        private double _end;

        public override bool IsOver => (real ? _clock.RealNow : _clock.Now) >= _end;

        internal override void Begin(Clock clock)
        {
            _clock = clock;
            _end = (real ? clock.RealNow : clock.Now) + seconds;
        }
    }
}
