/*
 * Converts between DateTime and whole seconds since 1970; a null timestamp stays null.
 */
namespace Ostrel.Client;

/// <summary>The server counts time in seconds since 1970.</summary>
public static class DateTimeUtils
{
    /// <summary>
    /// The subtraction ignores Kind, so the caller must pass UTC; fractions of a second are cut.
    /// </summary>
    public static int ConvertDateTimeToUnixTimestamp(DateTime utc) => (int)(utc - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime ConvertUnixTimestampToDateTime(int timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp);

    public static DateTime? ConvertUnixTimestampToDateTime(int? timestamp) => timestamp is { } known ? ConvertUnixTimestampToDateTime(known) : null;
}
