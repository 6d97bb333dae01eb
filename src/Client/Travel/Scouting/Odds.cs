namespace Ostrel.Client.Travel;

/// <summary>How a fight with monsters would go, from what the world knows of both sides.</summary>
/// <param name="Ratio">The hero's strength in terms of theirs; not a number without monsters.</param>
public readonly record struct Odds(double Ratio)
{
    private static readonly double[] Steps = [0.5, 0.7, 0.85, 1.15, 1.3];

    /// <summary>Only monsters can be weighed.</summary>
    public bool AreKnown => !double.IsNaN(Ratio);

    /// <summary>From 1, deadly, to 6, none.</summary>
    public int Danger
    {
        get
        {
            var ratio = Ratio;
            return double.IsNaN(ratio) ? Steps.Length + 1 : 1 + Steps.Count(step => ratio >= step);
        }
    }

    /// <summary>Many together are worse than one after the other.</summary>
    /// <param name="ratingOf">The rating of a race of monsters; 0 for an unknown one.</param>
    public static Odds Against(IEnumerable<RaceInfo> monsters, double rating, Func<int, int> ratingOf)
    {
        var (total, count) = (0.0, 0);
        foreach (var group in monsters) (total, count) = (total + ratingOf(group.Race) * group.Count, count + group.Count);
        return new(rating / (total / count * Math.Sqrt(count)));
    }
}
