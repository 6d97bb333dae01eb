namespace Ostrel.Engine.Ui;

/// <summary>Where something lies in the window, in pixels from its lower left corner.</summary>
internal readonly record struct Bounds(Vector2 Low, Vector2 High)
{
    public static Bounds Of(SceneObject on) => new(on.Rect().ToWorld(Vector2.Zero), on.Rect().ToWorld(on.Rect().Size));

    /// <summary>How far it is to another one in a direction; null when that lies elsewhere. To the sides one stays in the line.</summary>
    public float? WayTo(Bounds other, Vector2 way)
    {
        var (apart, along) = (Vector2.Max(other.Low - High, Low - other.High), Vector2.Abs(way));
        var across = Vector2.One - along;
        if (Vector2.Dot(other.Low + other.High - Low - High, way) <= 0 || Vector2.Dot(apart, along) < -Vector2.Dot(High - Low, along) / 2) return null;
        var aside = Math.Max(0, Vector2.Dot(apart, across));
        if (way.Y == 0 && aside > 0) return null;
        return Vector2.Dot(apart, along) + 2 * aside + Vector2.Dot(Vector2.Abs(other.Low - Low), across) / 100;
    }
}

/// <summary>The order in which an eye follows what stands side by side and below one another.</summary>
internal static class Reading
{
    /// <summary>Cuts into lines wherever a gap goes through everything, and else into columns. Each part is read in the same way.</summary>
    public static List<T> Order<T>(List<(T What, Bounds At)> all)
    {
        if (all.Count < 2) return [.. all.Select(static one => one.What)];
        var parts = Cut(all, static at => (-at.High.Y, -at.Low.Y));
        if (parts.Count == 1) parts = Cut(all, static at => (at.Low.X, at.High.X));
        return parts.Count > 1 ? [.. parts.SelectMany(Order)] : [.. all.OrderByDescending(static one => one.At.High.Y).Select(static one => one.What)];
    }

    /// <summary>What overlaps by less than half is apart.</summary>
    private static List<List<(T What, Bounds At)>> Cut<T>(List<(T What, Bounds At)> all, Func<Bounds, (float From, float To)> reach)
    {
        var parts = new List<List<(T, Bounds)>>();
        var (end, length) = (float.MinValue, 0f);
        foreach (var one in all.OrderBy(one => reach(one.At).From))
        {
            var (from, to) = reach(one.At);
            if (parts.Count == 0 || end - from <= Math.Min(length, to - from) / 2) parts.Add([]);
            parts[^1].Add(one);
            if (to > end) (end, length) = (to, to - from);
        }
        return parts;
    }
}
