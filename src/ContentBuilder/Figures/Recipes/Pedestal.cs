/*
 * Builds a round, stepped platform and stores it as a single figure asset, which the package also
 * names as its main one. Two stone lofts form the body, three rings of slabs lie on top, and a
 * bronze band fills the space between the outer two rings. The helper for sections takes shares of
 * the radius and height, so the two constants scale the body.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>A low round platform of stone slabs with a bronze inlay: a place for one figure to be looked at. Its top is 14 cm high.</summary>
public static class Pedestal
{
    private const float Radius = 0.70f, Height = 0.14f;
    private static readonly Paint Stone = Paint.Of("#6E6A60"), Bronze = Paint.Of("#B0823E", Surface.Metal);

    public static void Make(PackageWriter to, Quality _)
    {
        to.Main = "pedestal";
        to.Add("pedestal", AssetType.Figure, new FigureData("pedestal", [new(Shape().Mesh("pedestal"), MaterialData.Plain, Fine: true)]).ToBytes());
    }

    private static Shape Shape()
    {
        var shape = new Shape(Detail.Near);
        shape.Loft([Ring(1.16f, 0), Ring(1.16f, 0.42f), Ring(1.14f, 0.50f), Ring(1.0f, 0.50f)], 64, Stone.Darker(0.78f), false, false);
        shape.Loft([Ring(1.0f, 0.5f), Ring(1.0f, 0.90f), Ring(0.975f, 1), Ring(0.01f, 0.995f)], 64, Stone.Darker(0.70f), false, false);
        (float Inner, float Outer, int Slabs)[] rings = [(0.02f, 0.30f, 6), (0.31f, 0.62f, 12), (0.70f, 0.965f, 18)];
        for (int ring = 0; ring < rings.Length; ring++)
            for (int slab = 0; slab < rings[ring].Slabs; slab++) Slab(shape, rings[ring].Inner, rings[ring].Outer, rings[ring].Slabs, slab, ring);
        // Half an oval, sampled every 30 degrees from its outer foot to its inner one; that order
        // makes the band face upward. Dividing by Height cancels the product in Ring, so the crown
        // lies 0.010 above the top, over slabs at 0.006.
        Section[] inlay = [.. Enumerable.Range(0, 7).Select(i => i * MathF.PI / 6)
            .Select(a => Ring(0.66f + 0.028f * MathF.Cos(a), 1 + (0.002f + 0.008f * MathF.Sin(a)) / Height))];
        // Shaded has to come before Lit, which reads the normals.
        return shape.Loft(inlay, 64, Bronze, false, false).Skin(Bone.Hips).Shaded(35).Lit(0.7f);
    }

    private static Section Ring(float share, float height) =>
        new(new(0, height * Height, 0), Vector3.UnitX, Vector3.UnitZ, Radius * share, Radius * share, Radius * share);

    /// <summary>No two slabs have quite the same tone.</summary>
    private static void Slab(Shape shape, float inner, float outer, int slabs, int slab, int ring)
    {
        // The gap is an angle, so dividing by outer gives each ring the same joint at its rim: 0.7
        // * 0.008 = 0.0056 from each slab.
        float wide = MathF.Tau / slabs, start = slab * wide + ring * 0.2f, gap = 0.008f / outer, tone = 0.86f + 0.22f * MathF.Abs(MathF.Sin(ring * 12.7f + slab * 78.2f));
        shape.Sheet(4, 2, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(start + wide - gap - (wide - 2 * gap) * u);
            float r = Radius * (inner + (outer - inner) * v);
            return new(cos * r, Height + 0.006f, sin * r);
        }, (_, _) => Stone.Darker(tone));
    }
}
