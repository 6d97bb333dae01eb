/*
 * Builds the gear a wolf can wear as one Shape: a studded collar, a wheel of cheese hung on a
 * cord, a saddle with girth and stirrups. Belongings asks look which of them to make, and each
 * maker measures its points from the body through At(z, grow), so the gear follows the body's
 * outline at a small distance. Collar and cheese share the slanted ring from Neck and move with
 * the neck bone alone, while the saddle is spread over spine and chest.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>What wolves of Ostrel carry: royal collars, other people's cheese, saddles.</summary>
public sealed partial class Wolf
{
    private static readonly Paint Leather = Paint.Of("#6B4429"), Gold = Paint.Of("#C89B48", Surface.Metal);

    /// <summary>
    /// Only what look asks for is added; with none of the three the shape comes back without parts.
    /// </summary>
    private Shape Belongings()
    {
        var shape = new Shape(detail);
        if (look.Collar is not null) shape.Add(Collar(Paint.Of(look.Collar, Surface.Metal)));
        if (look.Cheese) shape.Add(Cheese());
        if (look.Saddle) shape.Add(Saddle());
        return shape;
    }

    // A ring around the neck; the neck leans forward, so the ring does, too.
    private static Vector3 Neck(float turn, float grow)
    {
        float z = 0.72f + 0.09f * MathF.Sin(turn);
        // PI - turn has the same sine as turn, so height and forward shift go together: the top
        // (turn PI/2) lies at Z 0.81, the throat (-PI/2) at 0.63.
        return At(z, grow).At(MathF.PI - turn) with { Z = z };
    }

    private Shape Collar(Paint metal)
    {
        // Points 0 and 32 are a full turn apart and fall on the same spot, which closes the ring.
        var ring = Enumerable.Range(0, 33).Select(i => Neck(i / 32f * MathF.Tau, 0.016f)).ToArray();
        var shape = new Shape(detail).Tube(ring, 40, 8, Vector3.UnitZ, 0.036f, 0.018f, metal);
        for (int i = 0; i < 12; i++)
        {
            // The studs sit 30 degrees apart and farther out than the band (0.034 against 0.016),
            // or they would sink into it.
            var place = Neck(i / 12f * MathF.Tau, 0.034f);
            shape.Ball(place, new(0.014f, 0, 0), new(0, 0.014f, 0), new(0, 0, 0.014f), i % 2 == 0 ? Paint.Of("#8E2F2A", Surface.Eye) : metal, 8, 6);
        }
        var low = Neck(-MathF.PI / 2, 0.036f);
        shape.Ball(low - new Vector3(0, 0.03f, 0), new(0.040f, 0, 0), new(0, 0.046f, 0), new(0, 0, 0.014f), metal, 12, 8);
        return shape.Skin(Bone.Neck).Shaded(60);
    }

    private Shape Cheese()
    {
        var ring = Enumerable.Range(0, 25).Select(i => Neck(i / 24f * MathF.Tau, 0.014f)).ToArray();
        var shape = new Shape(detail).Tube(ring, 30, 5, Vector3.UnitZ, 0.012f, 0.012f, Paint.Of("#D9C79A"));
        var middle = Neck(-MathF.PI / 2, 0.15f) + new Vector3(0, 0, 0.09f);
        Section Cut(float z, float r) => new(middle + new Vector3(0, 0, z), Vector3.UnitX, Vector3.UnitY, r, r, r);
        Paint rind = Paint.Of("#D98A2B"), inside = Paint.Of("#F2CC5A");
        shape.Loft([Cut(-0.050f, 0.135f), Cut(-0.042f, 0.150f), Cut(0.042f, 0.150f), Cut(0.050f, 0.135f)], 22, (t, _) => t is > 0.1f and < 0.9f ? rind : inside);
        // The holes are flat balls on the front face only: they reach 0.054 from the middle, 0.004
        // past the face at 0.050.
        foreach (var (x, y, r) in new[] { (0.05f, 0.04f, 0.026f), (-0.06f, 0.01f, 0.020f), (0.01f, -0.07f, 0.024f), (-0.03f, 0.075f, 0.016f) })
            shape.Ball(middle + new Vector3(x, y, 0.048f), new(r, 0, 0), new(0, r, 0), new(0, 0, 0.006f), Paint.Of("#B8862E"), 10, 6);
        return shape.Skin(Bone.Neck).Shaded(50);
    }

    /// <summary>Where a rider's hips rest, in the rest pose.</summary>
    public Vector3 Seat => new Vector3(0, 1.045f, 0.03f) * look.Size;

    private Shape Saddle()
    {
        Vector3 Cloth(float u, float v, float grow)
        {
            // 1.62 is slightly more than a quarter turn (1.57), so the cloth hangs down just past
            // the widest part of either side.
            float z = Lerp(0.34f, -0.32f, u), angle = MathF.PI / 2 + (v * 2 - 1) * 1.62f;
            return At(z, 0.075f + grow).At(angle);
        }
        Paint red = Paint.Of("#8E3A34"), seat = Leather.Darker(1.1f);
        var shape = new Shape(detail).Sheet(14, 18, (u, v) => Cloth(u, v, 0), (u, v) => v is < 0.08f or > 0.92f || u is < 0.08f or > 0.92f ? Paint.Of("#C89B48") : red);
        shape.Sheet(14, 14, (u, v) =>
        {
            // Before Bump weighs it across the seat, the rise is 0.07 at the front and back ends,
            // about 0.012 at u = 0.75 and 0 in the middle.
            float z = Lerp(0.24f, -0.24f, u), angle = MathF.PI / 2 + (v * 2 - 1) * 1.02f, rise = 0.07f * MathF.Pow(MathF.Abs(u * 2 - 1), 2.5f) * Bump(v, 0.5f, 0.34f);
            return At(z, 0.100f).At(angle) + new Vector3(0, rise, 0);
        }, (u, v) => seat.Darker(0.85f + 0.15f * Bump(v, 0.5f, 0.3f)));
        shape.Tube([At(0.25f, 0.1f).At(MathF.PI / 2) + new Vector3(0, 0.05f, 0), At(0.27f, 0.1f).At(MathF.PI / 2) + new Vector3(0, 0.14f, 0.02f)],
            4, 10, Vector3.UnitZ, t => 0.034f + 0.014f * t, t => 0.030f + 0.012f * t, (_, _) => Gold);
        var girth = Enumerable.Range(0, 25).Select(i => At(0.10f, 0.055f).At(i / 24f * MathF.Tau)).ToArray();
        shape.Tube(girth, 30, 6, Vector3.UnitZ, 0.026f, 0.008f, Leather.Darker(0.7f));
        foreach (int side in new[] { 1, -1 })
        {
            var top = At(0.06f, 0.085f).At(side > 0 ? 0.55f : MathF.PI - 0.55f);
            var low = top with { Y = 0.585f, X = top.X * 1.12f };
            shape.Tube([top, low], 2, 6, Vector3.UnitX, 0.012f, 0.005f, Leather.Darker(0.7f));
            // The four points make a U, open at the top where the strap ends (Y 0.585), with the
            // tread 0.07 lower.
            shape.Tube([low + new Vector3(0, 0, 0.045f), low - new Vector3(0, 0.07f, -0.045f),
                low - new Vector3(0, 0.07f, 0.045f), low - new Vector3(0, 0, 0.045f)], 8, 6, Vector3.UnitX, 0.007f, 0.007f, Gold);
        }
        return shape.Skin(p => ((BoneBlend)Bone.Spine).Mix(Bone.Chest, Smooth(0.02f, 0.36f, p.Z))).Shaded(55);
    }
}
