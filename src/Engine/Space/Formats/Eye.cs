namespace Ostrel.Engine.Space;

/// <summary>
/// What a free camera may do. It always looks along -z. The higher it stands, the less it may wander: between the lowest
/// and the highest height both rectangles (x, z) are blended. Angles are degrees below the horizon.
/// </summary>
/// <param name="Scale">Above 1 for models on a table: the camera takes larger steps.</param>
public readonly record struct Roam(float Lowest, float Highest, Vector2 LowFrom, Vector2 LowTo,
    Vector2 HighFrom, Vector2 HighTo, float Flattest, float Steepest, float Scale = 1)
{
    public (Vector2 From, Vector2 To) At(float height)
    {
        float share = Math.Clamp((height - Lowest) / (Highest - Lowest), 0, 1);
        return (Vector2.Lerp(LowFrom, HighFrom, share), Vector2.Lerp(LowTo, HighTo, share));
    }
}

/// <summary>A point of view. With a <see cref="Roam"/> it is only the first of many, and the place is built for all of them.</summary>
/// <param name="FieldOfView">Degrees from the lower to the upper edge of the screen.</param>
public readonly record struct Eye(Vector3 Position, Vector3 Target, float FieldOfView, Roam Roam = default)
{
    const float Rad = MathF.PI / 180;

    public bool Free => Roam.Highest > 0;

    public Vector3 Ahead => Vector3.Normalize(Target - Position);

    /// <summary>Degrees below the horizon.</summary>
    public float Tilt => -MathF.Asin(Ahead.Y) / Rad;

    /// <summary>The same camera elsewhere, looking along -z.</summary>
    public Eye Moved(Vector3 position, float tilt) =>
        this with { Position = position, Target = position + new Vector3(0, -MathF.Sin(tilt * Rad), -MathF.Cos(tilt * Rad)) * 10 };
}
