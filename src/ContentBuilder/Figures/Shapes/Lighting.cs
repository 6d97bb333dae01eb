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
    public static Shape WithoutHidden(this Shape shape, float near)
    {
        bool[] under = Folds(shape).Under(near);
        for (int i = 0; i < under.Length; i++) under[i] &= !shape.Vertices[i].AlwaysShown;
        var rest = new Shape(shape.Detail);
        int[] place = [.. Enumerable.Repeat(-1, under.Length)];
        for (int i = 0; i < shape.Indices.Count; i += 3)
        {
            if (under[shape.Indices[i]] && under[shape.Indices[i + 1]] && under[shape.Indices[i + 2]]) continue;
            for (int c = 0; c < 3; c++)
            {
                int old = shape.Indices[i + c];
                if (place[old] < 0)
                {
                    place[old] = rest.Vertices.Count;
                    rest.Vertices.Add(shape.Vertices[old]);
                }
                rest.Indices.Add(place[old]);
            }
        }
        return rest;
    }

    private static Folds Folds(Shape shape)
    {
        var wrong = shape.Vertices.FindIndex(v => !float.IsFinite(v.Position.LengthSquared() + v.Normal.LengthSquared()));
        if (wrong >= 0) throw new ArgumentException($"Corner {wrong} of this shape has no place.");
        return new([.. shape.Vertices.Select(v => v.Position)], [.. shape.Vertices.Select(v => v.Normal)], [.. shape.Indices]);
    }
}
