namespace Ostrel.Client.Combat;

/// <summary>
/// Where the buttons of a fan stand: on rings around the button that opened it, within a sector. Each ring takes as many as its
/// arc has room for, and the first stands in its middle.
/// </summary>
/// <param name="Half">Half the width of a button.</param>
/// <param name="Radius">How much farther out the first ring lies than it has to.</param>
public readonly record struct SectorLayout(float Half, float Radius, float Spacing = 10, float SectorDegrees = 160, float TurnDegrees = 90)
{
    /// <summary>The middles of so many buttons, inner rings first and each ring from left to right.</summary>
    public IReadOnlyList<Vector2> Places(int count)
    {
        List<Vector2> places = [];
        for (var ring = 2 * Half + Radius + Spacing; places.Count < count; ring += 2 * Half + Spacing)
            places.AddRange(OnRing(ring, count - places.Count).OrderBy(static place => place.X));
        return places;
    }

    private IEnumerable<Vector2> OnRing(float ring, int left)
    {
        var arc = 2 * ring * MathF.Acos(1 - Half * Half / (2 * ring * ring)) + Spacing;
        var count = Math.Min(left, (int)(MathF.PI * ring * SectorDegrees / 180 / arc));
        var (between, first) = (arc / ring, TurnDegrees * MathF.PI / 180 - (count - 1) * arc / ring / 2);
        return Enumerable.Range(0, count).Select(i => ring * new Vector2(MathF.Cos(first + i * between), MathF.Sin(first + i * between)));
    }
}
