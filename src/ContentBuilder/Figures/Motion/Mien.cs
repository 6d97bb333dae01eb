namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// What a face does, each from 0 to 1 (Lift and Frown also below 0): eyes closed, mouth open, brows raised,
/// brows drawn together. A negative frown is worry.
/// </summary>
public readonly record struct Mien(float Closed = 0, float Open = 0, float Lift = 0, float Frown = 0)
{
    public static readonly Mien Calm = default, Anger = new(0.22f, 0.25f, -0.5f, 1), Effort = new(0.35f, 0.75f, -0.4f, 1), Pain = new(1, 0.8f, 0.3f, -0.9f),
        Asleep = new(1, 0.12f, 0, -0.2f), Joy = new(0.25f, 0.35f, 0.7f, -0.2f), Wonder = new(0, 0.5f, 1, -0.4f);

    public static Mien Mix(Mien a, Mien b, float t) =>
        new(Curve.Lerp(a.Closed, b.Closed, t), Curve.Lerp(a.Open, b.Open, t), Curve.Lerp(a.Lift, b.Lift, t), Curve.Lerp(a.Frown, b.Frown, t));
}
