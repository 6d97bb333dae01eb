namespace Ostrel.Client.Entry;

/// <summary>How long ago a hero was played, as people say it.</summary>
public static class LastPlayed
{
    /// <param name="lastEnterTime">Milliseconds since 1970; 0 if it isn't known.</param>
    /// <returns>The key of a text, and a colour of the skin.</returns>
    public static (string Text, string Colour) Of(long lastEnterTime, DateTime now)
    {
        const double day = 24 * 60 * 60 * 1000;
        var days = ((now - DateTime.UnixEpoch).TotalMilliseconds - lastEnterTime) / day; // no date: any number may come
        return days switch
        {
            < 1 => ("character.lastplayed.today", "played-lately"),
            < 2 => ("character.lastplayed.yesterday", "played-lately"),
            < 8 => ("character.lastplayed.recently", "played-before"),
            < 15 => ("character.lastplayed.week", "played-before"),
            _ => ("character.lastplayed.longago", "played-long-ago"),
        };
    }
}
