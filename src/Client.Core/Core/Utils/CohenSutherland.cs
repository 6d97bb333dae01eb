namespace Ostrel.Client;

/// <param name="IntersectionPoint">The first point, moved to the rectangle's edge if it lay outside.</param>
/// <param name="Angle">Degrees from the second point to the first: 0 is right, 90 up.</param>
public readonly record struct CohenResult(Vector2 IntersectionPoint, float Angle);

/// <summary>Cuts a line to a rectangle.</summary>
public static class CohenSutherland
{
    [Flags]
    private enum Outside { None, Left = 1, Right = 2, Bottom = 4, Top = 8 }

    /// <summary>Null when the line does not touch the rectangle.</summary>
    public static CohenResult? CohenSutherlandLineClip(Vector2 min, Vector2 max, Vector2 p0, Vector2 p1)
    {
        var angle = AngleOf(p0 - p1);
        // The ends and the codes are worked out with the same numbers, so that a point moved to an edge lies on it.
        for (var (first, second) = (CodeOf(p0), CodeOf(p1)); (first | second) != Outside.None; (first, second) = (CodeOf(p0), CodeOf(p1)))
        {
            if ((first & second) != Outside.None) return null;
            if (first != Outside.None) p0 = Cross(first);
            else p1 = Cross(second);
        }
        return new(p0, angle);

        Outside CodeOf(Vector2 p) =>
            (p.X < min.X ? Outside.Left : p.X > max.X ? Outside.Right : Outside.None) |
            (p.Y < min.Y ? Outside.Bottom : p.Y > max.Y ? Outside.Top : Outside.None);

        Vector2 Cross(Outside code)
        {
            var along = p1 - p0;
            if (code.HasFlag(Outside.Top)) return new(p0.X + along.X * (max.Y - p0.Y) / along.Y, max.Y);
            if (code.HasFlag(Outside.Bottom)) return new(p0.X + along.X * (min.Y - p0.Y) / along.Y, min.Y);
            if (code.HasFlag(Outside.Right)) return new(max.X, p0.Y + along.Y * (max.X - p0.X) / along.X);
            return new(min.X, p0.Y + along.Y * (min.X - p0.X) / along.X);
        }
    }

    private static float AngleOf(Vector2 direction) =>
        direction == Vector2.Zero ? 90 : (MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI + 360) % 360;
}
