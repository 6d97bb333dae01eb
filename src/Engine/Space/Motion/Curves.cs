namespace Ostrel.Engine.Space;

public static class Curves
{
    /// <summary>A point between the second and the third, on a smooth curve through all four.</summary>
    public static Vector3 Through(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share)
    {
        var (square, cube) = (share * share, share * share * share);
        return 0.5f * (2 * from + (to - before) * share + (2 * before - 5 * from + 4 * to - after) * square + (3 * from - before - 3 * to + after) * cube);
    }
}
