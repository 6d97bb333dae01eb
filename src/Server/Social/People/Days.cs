namespace Ostrel.Server;

/// <summary>The four parts of a day, by which local heroes live and talk.</summary>
public static class Days
{
    private static readonly (int From, string Name)[] Parts = [(23, "night"), (19, "evening"), (12, "day"), (7, "morning")];

    /// <summary>"morning", "day", "evening" or "night".</summary>
    public static string PartOf(DateTimeOffset time) => Parts.FirstOrDefault(part => time.Hour >= part.From).Name ?? "night";

    /// <summary>When the next part begins.</summary>
    public static DateTimeOffset NextPart(DateTimeOffset time)
    {
        var midnight = time - time.TimeOfDay;
        var next = Parts.Select(part => midnight.AddHours(part.From)).Where(begin => begin > time);
        return next.DefaultIfEmpty(midnight.AddHours(24 + Parts[^1].From)).Min();
    }
}
