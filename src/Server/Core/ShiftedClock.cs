namespace Ostrel.Server;

/// <summary>A clock that is ahead of another one, or runs faster. With it an hour can be played in minutes, and next week be looked at today.</summary>
public sealed class ShiftedClock(TimeProvider clock, TimeSpan ahead = default, double speed = 1) : TimeProvider
{
    private readonly DateTimeOffset _start = clock.GetUtcNow() + ahead;
    private readonly long _startStamp = clock.GetTimestamp();

    public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override DateTimeOffset GetUtcNow() => _start + Passed;
    public override long GetTimestamp() => Passed.Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        clock.CreateTimer(callback, state, Real(dueTime), Real(period));

    private TimeSpan Passed => clock.GetElapsedTime(_startStamp) * speed;

    private TimeSpan Real(TimeSpan time) => time == Timeout.InfiniteTimeSpan ? time : time / speed;
}
