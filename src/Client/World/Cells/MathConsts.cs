namespace Ostrel.Client.World;

/// <summary>The measures of a cell.</summary>
public static class MathConsts
{
    public const float Sqrt3 = 1.7320508f;

    /// <summary>From its middle to each corner, in metres.</summary>
    public const float HEX_SIZE = 0.8f;
}
