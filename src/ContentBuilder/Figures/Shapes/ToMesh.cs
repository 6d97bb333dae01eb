using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

public static class ToMesh
{
    /// <summary>The finished shape as the game keeps it. Its mesh names only the bones that it hangs on.</summary>
    public static MeshData Mesh(this Shape shape, string name)
    {
        if (shape.Vertices.Count > ushort.MaxValue) throw new ArgumentException($"\"{name}\" has {shape.Vertices.Count} corners, more than a mesh can count.");
        var bones = new List<Bone>();
        MeshVertex[] vertices = [.. shape.Vertices.Select(v => Vertex(v, bones))];
        return new(name, vertices, [.. shape.Indices.Select(i => (ushort)i)]) { Bones = [.. bones.Select(Skeleton.NameOf)] };
    }

    private static MeshVertex Vertex(in Vertex v, List<Bone> bones)
    {
        var (numbers, weights) = v.Bones.Packed(bones);
        return new()
        {
            Position = v.Position, Normal = Pack.Way(v.Normal), Colour = Pack.Bytes(new(v.Paint.Color, v.Light)), Bones = numbers, Weights = weights,
            Surface = (uint)v.Paint.Tint | (uint)v.Paint.Surface << 8 | (uint)(v.LeastLight * 255 + 0.5f) << 16 | (v.AlwaysShown ? 1u << 24 : 0),
        };
    }
}
