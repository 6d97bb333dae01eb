namespace Ostrel.Client.Social;

/// <summary>What a clan may call itself: its title grows with its rating. Without any rating there is none.</summary>
public static class ClanTitles
{
    private static readonly int[] Bounds = [0, 350, 650, 950, 1050, 1200, 1350, 1650, 1800, 1950, 2100];

    private static readonly RangeComparator<string> Titles = MakeTitles();

    /// <summary>The key of the title.</summary>
    public static string? KeyOf(int rating) => Titles.GetResult(rating);

    /// <summary>The rating from which the next title is due; null for those who have the highest.</summary>
    public static int? NextAfter(int rating) => Array.Find(Bounds, bound => bound >= rating) is var bound && bound >= rating ? bound + 1 : null;

    /// <summary>How much of the way from one title to the next is done, from 0 to 1.</summary>
    public static float WayDone(int rating)
    {
        if (NextAfter(rating) is not { } next) return 1;
        var from = Array.FindLast(Bounds, bound => bound < rating);
        return Math.Clamp((rating - from) / (float)(next - from), 0, 1);
    }

    internal static string Of(Stage stage, int rating) => KeyOf(rating) is { } key ? stage.Text(key) : "";

    private static RangeComparator<string> MakeTitles()
    {
        var titles = new RangeComparator<string>();
        for (var i = 0; i < Bounds.Length; i++) titles.Add(Bounds[i], i + 1 < Bounds.Length ? Bounds[i + 1] : double.MaxValue, $"clan.title.{i + 1}");
        return titles;
    }
}
