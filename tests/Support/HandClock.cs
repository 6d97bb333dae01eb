/*
 * Holds one instant, which UTC time and timestamps both read and Pass moves.
 */
namespace Ostrel.Tests;

/// <summary>Time that passes when a test says so.</summary>
public sealed class HandClock : TimeProvider
{
    private DateTimeOffset _now = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    /// <summary>
    /// Has to fit GetTimestamp, which counts in ticks.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override DateTimeOffset GetUtcNow() => _now;
    public override long GetTimestamp() => _now.Ticks;

    public void Pass(TimeSpan time) => _now += time;
}
