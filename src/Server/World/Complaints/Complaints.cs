namespace Ostrel.Server;

/// <summary>Complaints about heroes that hang at the window or are on their way.</summary>
[Saved("complaints")]
public sealed class Complaints
{
    public List<Complaint> Hanging { get; init; } = [];

    /// <summary>The heroes who will complain back in the morning, each with the one he complains about.</summary>
    public List<Objection> Answers { get; init; } = [];

    public sealed record Objection(int By, int About);
}

/// <param name="By">The id of the hero who has handed it in.</param>
/// <param name="Hours">How long each injury is felt.</param>
/// <param name="ReadAt">When a local hero reads it out, if no player does before.</param>
public sealed record Complaint(int Id, int By, int About, int Hours, List<int> Parts, DateTimeOffset? ReadAt)
{
    public const int MostHours = 24;
    private const int SilverForHour = 5;

    public int Price => PriceOf(Hours, Parts.Count);

    /// <summary>Players who have lost the argument about it, with the day.</summary>
    public Dictionary<int, DateOnly> Lost { get; init; } = [];

    public static int PriceOf(int hours, int parts) => SilverForHour * hours * parts;
}
