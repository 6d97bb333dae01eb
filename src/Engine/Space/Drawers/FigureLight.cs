namespace Ostrel.Engine.Space;

/// <summary>
/// The light on something that moves: one sun, the sky above and the ground below. Colours are linear.
/// </summary>
/// <param name="Way">Toward the sun.</param>
/// <param name="Rim">A thin light along edges, which parts a figure from what lies behind it.</param>
public readonly record struct FigureLight(Vector3 Way, Vector3 Sun, Vector3 Sky, Vector3 Ground, Vector3 Rim)
{
    /// <summary>A warm sun from the front left: for character creation and portraits.</summary>
    public static readonly FigureLight Studio = new(
        Vector3.Normalize(new(-0.55f, 0.80f, 0.75f)), new(1.55f, 1.20f, 0.84f), new(0.36f, 0.47f, 0.66f), new(0.34f, 0.26f, 0.19f), new(1.0f, 1.25f, 1.5f));

    /// <summary>How much of the light falls from one side, from 0 to 1: that much a shadow can take away.</summary>
    public float SunShare => Math.Clamp(1.2f * Strength(Sun) / (Strength(Sun) + Strength(Sky) + 0.001f), 0, 1);

    /// <summary>
    /// What the place itself sends there, so that a figure stands in the same sun and shade as the walls around it. The grid
    /// knows light from four sides: what they have in common is sky, and where they differ there is a sun or a lamp.
    /// </summary>
    public static FigureLight In(PlaceData place, Vector3 at)
    {
        var (front, left, right, top) = place.Light.At(at);
        var common = Vector3.Min(Vector3.Min(left, right), Vector3.Min(front, top));
        Vector3 toRight = right - common, toLeft = left - common, toFront = front - common, toTop = Vector3.Max(top - common * 1.25f, Vector3.Zero);
        var way = new Vector3(Strength(toRight) - Strength(toLeft), Strength(toTop) + 0.02f, Strength(toFront) + 0.01f);
        // Each side sees the sun at a slant; together they tell its full strength.
        var sun = Root(toRight * toRight + toLeft * toLeft + toFront * toFront + toTop * toTop);
        return new(Vector3.Normalize(way), sun * place.Mood.Exposure, common * 1.2f * place.Mood.Exposure, common * 0.75f * place.Mood.Exposure,
            (common + sun * 0.25f) * place.Mood.Exposure);
    }

    private static float Strength(Vector3 light) => Vector3.Dot(light, new(0.3f, 0.6f, 0.1f));
    private static Vector3 Root(Vector3 v) => Vector3.SquareRoot(v);
}
