using System.Runtime.InteropServices;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Light in the folds of whole figures. Those that change their clothes get theirs in the game, by the same rules.</summary>
public static class Lighting
{
    public static Shape Lit(this Shape shape, float strength = FigureMerge.Shade)
    {
        var light = Folds(shape).Openness(shape.Detail.Coarse ? FigureMerge.FarRays : FigureMerge.NearRays, strength, shape.Detail.Coarse);
        var vertices = CollectionsMarshal.AsSpan(shape.Vertices);
        for (int i = 0; i < light.Length; i++) vertices[i].Light = MathF.Max(light[i], vertices[i].LeastLight);
        return shape;
    }

    /// <summary>Leaves out faces that lie close under another layer.</summary>
    /// <param name="over">What is always worn over the shape, if anything is.</param>
    public static Shape WithoutHidden(this Shape shape, float near, Shape? over = null)
    {
        var all = over == null ? shape : new Shape(shape.Detail).Add(shape).Add(over);
        bool[] hidden = Folds(all).Hidden(near, [.. all.Vertices.Select(v => v.AlwaysShown)]);
        // Triangles that touch a seen one stay: a rim right at the edge of the upper layer would show when the shape is thinned.
        var seen = new bool[all.Vertices.Count];
        for (int corner = 0; corner < all.Indices.Count; corner++) seen[all.Indices[corner]] |= !hidden[corner / 3];
        int face = 0;
        return shape.Only((a, b, c) => !hidden[face++] || seen[a] || seen[b] || seen[c]);
    }

    private static Folds Folds(Shape shape)
    {
        var wrong = shape.Vertices.FindIndex(v => !float.IsFinite(v.Position.LengthSquared() + v.Normal.LengthSquared()));
        if (wrong >= 0) throw new ArgumentException($"Corner {wrong} of this shape has no place.");
        return new([.. shape.Vertices.Select(v => v.Position)], [.. shape.Vertices.Select(v => v.Normal)], [.. shape.Indices]);
    }
}
