namespace Ostrel.Engine.Ui;

/// <summary>A square that is uncovered clockwise from the top, as triangles around its middle.</summary>
internal static class RingFill
{
    /// <summary>Shares of a turn between which the square's rim is straight. Returns how many there are.</summary>
    public static int Stops(float share, Span<float> stops)
    {
        share = Math.Clamp(share, 0, 1);
        if (share == 0) return 0;
        var count = 0;
        stops[count++] = 0;
        for (var corner = 0.125f; corner < share; corner += 0.25f) stops[count++] = corner;
        stops[count++] = share;
        return count;
    }

    /// <summary>Where the rim is after this share of a turn, from 0 to 1 with y downwards.</summary>
    public static Vector2 Point(float share)
    {
        var (x, y) = MathF.SinCos(share * MathF.Tau);
        return new Vector2(x, -y) / Math.Max(MathF.Abs(x), MathF.Abs(y)) / 2 + new Vector2(0.5f);
    }
}
