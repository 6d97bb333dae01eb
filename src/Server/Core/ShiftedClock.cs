namespace Ostrel.Server;

/// <summary>A clock that is ahead of another one, or runs faster. With it an hour can be played in minutes, and next week be looked at today.</summary>
public sealed class ShiftedClock(TimeProvider clock, TimeSpan ahead = default, double speed = 1) : TimeProvider
{
    private static readonly TimeSpan ShortestSleep = TimeSpan.FromMinutes(1);

    private readonly DateTimeOffset _start = clock.GetUtcNow() + ahead;
    private readonly long _startStamp = clock.GetTimestamp();
    private TimeSpan _slept;

    public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override DateTimeOffset GetUtcNow() => _start + Passed;
    public override long GetTimestamp() => Passed.Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        clock.CreateTimer(callback, state, Real(dueTime), Real(period));

    /// <summary>While the machine sleeps its counter may stand still, but not its clock: what it has missed is added. A clock that is set back changes nothing.</summary>
    private TimeSpan Passed
    {
        get
        {
            var now = clock.GetUtcNow(); // first: a pause between the two lines must not count twice
            var elapsed = clock.GetElapsedTime(_startStamp);
            var missed = now + ahead - _start - elapsed;
            if (missed > _slept + ShortestSleep) _slept = missed;
            return (elapsed + _slept) * speed;
        }
    }

    private TimeSpan Real(TimeSpan time) => time == Timeout.InfiniteTimeSpan ? time : time / speed;
}
