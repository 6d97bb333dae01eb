namespace Ostrel.Client.Entry;

/// <summary>How long ago a hero was played, as people say it.</summary>
public static class LastPlayed
{
    /// <param name="lastEnterTime">Milliseconds since 1970; 0 when nobody knows.</param>
    /// <returns>The key of a text, and a colour of the skin.</returns>
    public static (string Text, string Colour) Of(long lastEnterTime, DateTime now) => (now - DateTime.UnixEpoch.AddMilliseconds(lastEnterTime)).Days switch
    {
        <= 0 => ("character.lastplayed.today", "played-lately"),
        1 => ("character.lastplayed.yesterday", "played-lately"),
        <= 7 => ("character.lastplayed.recently", "played-before"),
        <= 14 => ("character.lastplayed.week", "played-before"),
        _ => ("character.lastplayed.longago", "played-long-ago"),
    };
}
