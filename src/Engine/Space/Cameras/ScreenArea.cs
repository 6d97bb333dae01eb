namespace Ostrel.Engine.Space;

/// <summary>A part of the screen in pixels from the lower left corner.</summary>
public readonly record struct ScreenArea(Vector2 Min, Vector2 Max)
{
    public static readonly ScreenArea Nothing = new(new(float.MaxValue), new(float.MinValue));

    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public ScreenArea With(ScreenArea other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public ScreenArea Within(Vector2 size) => new(Vector2.Max(Min, Vector2.Zero), Vector2.Min(Max, size));
}
