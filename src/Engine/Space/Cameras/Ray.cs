namespace Ostrel.Engine.Space;

/// <summary>A line from a point into one direction, which has the length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public Vector3 At(float distance) => From + Way * distance;
}
