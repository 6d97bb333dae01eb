namespace Ostrel.Client;

/// <summary>The server's clock, as far as it differs from the device's.</summary>
public sealed class GameTime
{
    private long _difference;

    [Dependency] public Stage Stage { get; init; } = null!;

    public DateTime CurrentServerUTCTime => Stage.Time.Utc.AddMilliseconds(_difference);

    /// <summary>Milliseconds by which the server is ahead.</summary>
    public long GetDifference() => _difference;

    /// <summary>Milliseconds since 1970 by the device's clock.</summary>
    public long CurrentTimeMillis() => (long)(Stage.Time.Utc - DateTime.UnixEpoch).TotalMilliseconds;

    /// <param name="time">Milliseconds since 1970, as the server has just said.</param>
    public void SetServerTime(long time) => _difference = time - CurrentTimeMillis();
}
