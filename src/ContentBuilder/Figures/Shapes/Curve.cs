namespace Ostrel.ContentBuilder.Figures;

/// <summary>Smooth curves through a few key values: the source of every rounded shape here.</summary>
public static class Curve
{
    public static float Smooth(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    /// <summary>A soft bump of height one around the centre.</summary>
    public static float Bump(float value, float centre, float width)
    {
        float t = (value - centre) / width;
        return MathF.Exp(-t * t);
    }

    /// <summary>Value at t (0..1) on a smooth curve through evenly spaced points.</summary>
    public static Vector3 Through(IReadOnlyList<Vector3> points, float t)
    {
        float place = Math.Clamp(t, 0, 1) * (points.Count - 1);
        int i = Math.Min((int)place, points.Count - 2);
        var before = points[Math.Max(i - 1, 0)];
        var after = points[Math.Min(i + 2, points.Count - 1)];
        return Spline(before, points[i], points[i + 1], after, place - i);
    }

    public static Vector3 Spline(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) + (3 * p1 - p0 - 3 * p2 + p3) * (t * t * t));
}

/// <summary>
/// Key rows of numbers along one axis, read at any place between them. Slopes are limited so that
/// the curve never swings beyond its keys; a limb would get dents otherwise.
/// </summary>
public sealed class Profile(params float[][] keys)
{
    public float At(float place, int column)
    {
        if (place <= keys[0][0]) return keys[0][column];
        if (place >= keys[^1][0]) return keys[^1][column];
        int i = 0;
        while (keys[i + 1][0] < place) i++;
        float width = keys[i + 1][0] - keys[i][0];
        float t = (place - keys[i][0]) / width;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * keys[i][column] + (t3 - 2 * t2 + t) * width * Slope(i, column)
             + (3 * t2 - 2 * t3) * keys[i + 1][column] + (t3 - t2) * width * Slope(i + 1, column);
    }

    private float Slope(int i, int column)
    {
        if (i == 0 || i == keys.Length - 1) return 0;
        float before = (keys[i][column] - keys[i - 1][column]) / (keys[i][0] - keys[i - 1][0]);
        float after = (keys[i + 1][column] - keys[i][column]) / (keys[i + 1][0] - keys[i][0]);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
