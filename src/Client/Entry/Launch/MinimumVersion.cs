using System.Globalization;

namespace Ostrel.Client.Entry;

/// <summary>
/// The list of the oldest clients that the servers accept: "ANDROID=2.3.14", a line for each platform. With a list that
/// can't be read every client counts as new enough.
/// </summary>
public static class MinimumVersion
{
    private const string Platform = "ANDROID";

    public static bool ValidateClientVersion(string fileContent, int version)
    {
        var lines = fileContent.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        foreach (var line in lines.Where(line => line.StartsWith(Platform, StringComparison.OrdinalIgnoreCase)))
            if (line.Split('=', StringSplitOptions.RemoveEmptyEntries) is [_, var minimum]) return !TryRead(minimum, out var least) || version >= least;
        return true;
    }

    private static bool TryRead(string text, out int version)
    {
        version = 0;
        if (text.Split('.', StringSplitOptions.RemoveEmptyEntries) is not [var first, var second, var third, ..]) return false;
        if (!Read(first, out var major) || !Read(second, out var minor) || !Read(third, out var build)) return false;
        version = major * 10000 + minor * 100 + build;
        return true;

        static bool Read(string part, out int number) => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }
}
