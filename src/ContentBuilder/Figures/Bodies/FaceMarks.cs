/*
 * Adds the marks that lie on the finished skin, as a further part of Face. Marks() chooses them
 * from the look and the level of detail, and Make() adds the result after its own mirroring, so
 * each kind decides here whether it appears on both sides. Creases and scars are drawn by Line(),
 * which lays a strip over the skull; freckles are flat balls. All of them hang on the head bone.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>What life leaves on a face: creases, scars, freckles. Thin strips half sunk into the skin.</summary>
public sealed partial class Face
{
    private Shape Marks()
    {
        var shape = new Shape(skull.Detail);
        // The scar comes before the check for coarse detail, so it is kept at a distance.
        if (_look.Scar != 0) Scar(shape);
        if (skull.Detail.Coarse) return shape; // from afar the rest would only look like dirt
        if (_look.Age > 0.05f) shape.Add(Creases().WithMirror());
        if (_look.Freckles > 0) FreckleDots(shape);
        return shape;
    }

    /// <summary>
    /// Takes points as (across, height) on the face, runs a curve through them and sets nine places
    /// of it on the skin. The sine narrows the strip to about a fifth of its width at both ends.
    /// </summary>
    private void Line(Shape shape, float width, Paint paint, Bone bone, params Vector2[] way)
    {
        var path = Enumerable.Range(0, 9).Select(i => Through([.. way.Select(p => new Vector3(p, 0))], i / 8f)).Select(p => skull.Face(p.X, p.Y, 0.0005f)).ToArray();
        shape.Add(new Shape(skull.Detail)
            .Tube(path, 12, 6, Vector3.UnitZ, t => width * MathF.Sin((0.06f + 0.88f * t) * MathF.PI), _ => 0.0042f, (_, _) => paint).Skin(bone));
    }

    /// <summary>
    /// Draws one half; Marks() mirrors it. Age widens each line and adds new ones: beside nose and
    /// mouth from the start, below the eyes above 0.3, two on the forehead above 0.45, at the outer
    /// corners of the eyes above 0.6. The forehead lines begin at x = 0.001, so the halves meet.
    /// </summary>
    private Shape Creases()
    {
        var shape = new Shape(skull.Detail);
        float age = _look.Age, gap = _look.EyeGap, wide = _look.MouthWidth;
        var dark = Paint.Of(_look.Skin, Surface.Skin).Toward(_blush * 0.6f, 0.35f).Darker(0.80f);
        Line(shape, 0.0085f * age + 0.002f, dark, Bone.Head, new(0.075f * _look.NoseWidth, 0.320f), new(wide * 0.95f, 0.265f), new(wide * 1.22f, 0.185f));
        if (age > 0.3f) Line(shape, 0.006f * age, dark, Bone.Head, new(gap - 0.07f, 0.372f), new(gap, 0.350f), new(gap + 0.08f, 0.378f));
        if (age > 0.45f)
            for (int i = 0; i < 2; i++) Line(shape, 0.0065f * age, dark, Bone.Head,
                new(0.001f, 0.700f + i * 0.042f), new(0.09f, 0.712f + i * 0.042f), new(0.17f, 0.690f + i * 0.04f));
        if (age > 0.6f)
            for (int i = -1; i <= 1; i += 2) Line(shape, 0.005f * age, dark, Bone.Head, new(gap + 0.115f, 0.455f + i * 0.012f), new(gap + 0.155f, 0.458f + i * 0.040f));
        return shape;
    }

    private void Scar(Shape shape)
    {
        var pale = Paint.Of(_look.Skin, Surface.Skin).Toward(new Vector3(0.95f, 0.72f, 0.66f), 0.65f);
        if (_look.Scar == 2)
        {
            Line(shape, 0.012f, pale, Bone.Head, new(0.14f, 0.34f), new(0.20f, 0.26f), new(0.23f, 0.17f));
            return;
        }
        // The sign chooses the side: 1 keeps positive X, -1 flips it. The scar comes in two
        // pieces, above 0.545 and below 0.365, and leaves the eye free.
        float gap = _look.EyeGap * _look.Scar;
        Line(shape, 0.012f, pale, Bone.Head, new(gap * 0.80f, 0.70f), new(gap * 0.92f, 0.62f), new(gap, 0.545f));
        Line(shape, 0.012f, pale, Bone.Head, new(gap * 1.10f, 0.365f), new(gap * 1.18f, 0.31f), new(gap * 1.3f, 0.24f));
    }

    private void FreckleDots(Shape shape)
    {
        // A fixed seed gives the same freckles on each build. A higher count only adds to those
        // already there, since each one draws three numbers.
        var random = new Random(4);
        var tone = Paint.Of(_look.Skin, Surface.Skin).Toward(new Vector3(0.62f, 0.32f, 0.18f), 0.55f);
        // Cut to a whole number: 0.5 gives 13, and less than 1/26 gives none.
        for (int i = 0; i < (int)(26 * _look.Freckles); i++)
        {
            float x = (random.NextSingle() * 2 - 1) * 0.24f, y = 0.335f + 0.045f * (random.NextSingle() * 2 - 1) + 0.02f * Bump(x, 0, 0.08f);
            var place = skull.Face(x, y, -0.0015f);
            float size = 0.0065f + 0.004f * random.NextSingle();
            shape.Add(new Shape(skull.Detail).Ball(place, new(size, 0, 0), new(0, size, 0), new(0, 0, 0.004f), tone, 6, 4).Skin(Bone.Head));
        }
    }
}
