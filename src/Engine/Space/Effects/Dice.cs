namespace Ostrel.Engine.Space;

/// <summary>Numbers that look like chance and are the same whenever they are asked for.</summary>
public static class Dice
{
    /// <summary>From 0 to 1.</summary>
    public static float Roll(int seed)
    {
        var x = (uint)seed * 2654435761u;
        x = (x ^ x >> 15) * 2246822519u;
        x = (x ^ x >> 13) * 3266489917u;
        return ((x ^ x >> 16) >> 8) / 16777216f;
    }

    /// <summary>Any direction, one long.</summary>
    public static Vector3 Way(int seed)
    {
        var y = Roll(seed) * 2 - 1;
        var flat = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(Roll(seed + 5711) * MathF.Tau);
        return new(cos * flat, y, sin * flat);
    }
}
