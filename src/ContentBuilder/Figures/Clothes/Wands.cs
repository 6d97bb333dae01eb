namespace Ostrel.ContentBuilder.Figures;

// Wands are known by their outline, even from the other end of a fighting ground.
public sealed partial class Weapons
{
    public Shape Wand(float size = 1, Trio? colours = null)
    {
        var (wood, stone, gold) = colours ?? Trio.Magic;
        var wand = new Shape(body.Detail).Tube([new(0, -0.09f, 0), new(0.004f, 0.10f, 0), new(-0.006f, 0.28f, 0), new(0, 0.40f, 0)],
            14, 8, Vector3.UnitZ, t => 0.0165f * (1 - 0.45f * t), t => 0.0165f * (1 - 0.45f * t), (_, _) => wood);
        Ring(wand, 0.075f, 0.016f, 0.024f, gold);
        Ring(wand, -0.085f, 0.016f, 0.022f, gold);
        Ring(wand, 0.395f, 0.014f, 0.018f, gold);
        wand.Ball(new(0, 0.44f, 0), new(0.026f, 0, 0), new(0, 0.040f, 0), new(0, 0, 0.026f), stone, 8, 6);
        return InLeftHand(wand, size);
    }

    /// <summary>A wooden spoon with glowing tea in it.</summary>
    public Shape Spoon(float size = 1, Trio? colours = null)
    {
        var (wood, tea, band) = colours ?? Trio.Magic;
        var spoon = new Shape(body.Detail).Tube([new(0, -0.11f, 0), new(0.004f, 0.10f, 0), new(-0.004f, 0.28f, 0), new(0, 0.40f, 0)],
            14, 8, Vector3.UnitZ, t => 0.0175f * (1 - 0.35f * t), t => 0.0165f * (1 - 0.35f * t), (_, _) => wood);
        Ring(spoon, 0.10f, 0.018f, 0.023f, band);
        spoon.Ball(new(0, 0.47f, 0), new(0.066f, 0, 0), new(0, 0.094f, 0), new(0, 0, 0.022f), wood.Darker(0.9f), 14, 10);
        spoon.Ball(new(0, 0.475f, 0), new(0.046f, 0, 0), new(0, 0.070f, 0), new(0, 0, 0.027f), tea, 10, 8);
        return InLeftHand(spoon, size);
    }

    /// <summary>A goose's finest feather with a golden nib; the ink glows.</summary>
    public Shape Quill(float size = 1, Trio? colours = null)
    {
        var (vane, ink, gold) = colours ?? Trio.Magic;
        Vector3[] spine = [new(0, -0.10f, 0), new(0.004f, 0.10f, 0), new(-0.010f, 0.30f, 0), new(-0.045f, 0.50f, 0), new(-0.100f, 0.66f, 0)];
        // Broad near the hand and pointed at the end, with barbs along its edges; thick enough to be seen from every side.
        static float Wide(float t) => 0.074f * Curve.Smooth(-0.05f, 0.22f, t) * MathF.Pow(1 - t, 0.55f) * (1 - 0.26f * (t * 5 % 1)) + 0.002f;
        var quill = new Shape(body.Detail).Tube([.. Enumerable.Range(0, 9).Select(i => Curve.Through(spine, 0.30f + 0.70f * i / 8))], 30, 8, Vector3.UnitZ,
            Wide, t => 0.020f * MathF.Pow(1 - t, 0.6f) + 0.002f, (t, angle) =>
                t > 0.66f ? ink with { Surface = Surface.Cloth } : MathF.Abs(MathF.Sin(angle)) > 0.9f ? vane.Darker(0.62f) : vane, 1.3f);
        quill.Tube(spine[..3], 10, 7, Vector3.UnitZ, 0.0125f, 0.0125f, vane.Darker(0.70f));
        Ring(quill, 0.085f, 0.016f, 0.021f, gold);
        quill.Loft([Cut(-0.19f, 0.001f, 0.001f, 2), Cut(-0.145f, 0.013f, 0.009f, 2), Cut(-0.09f, 0.016f, 0.016f, 2)], 8, gold);
        quill.Ball(new(0, -0.195f, 0), new(0.017f, 0, 0), new(0, 0.024f, 0), new(0, 0, 0.017f), ink, 8, 6);
        return InLeftHand(quill, size);
    }
}
