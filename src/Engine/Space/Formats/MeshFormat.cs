namespace Ostrel.Engine.Space;

/// <summary>How a mesh lies in a file: field by field, which packs well, and fields that a mesh doesn't use take no room.</summary>
public static class MeshFormat
{
    public static void Put(this ByteWriter to, MeshData mesh)
    {
        to.Put(mesh.Name);
        to.PutEach(mesh.Bones, to.Put);
        to.Put(mesh.Vertices.Length);
        ReadOnlySpan<MeshVertex> vertices = mesh.Vertices;
        to.PutColumn(vertices, v => v.Position);
        to.PutColumn(vertices, v => v.Normal);
        to.PutColumn(vertices, v => v.Colour);
        to.PutColumn(vertices, v => v.Paint);
        to.PutColumn(vertices, v => v.Surface);
        to.PutColumn(vertices, v => v.Bones);
        to.PutColumn(vertices, v => v.Weights);
        to.PutAll<ushort>(mesh.Triangles);
    }

    public static MeshData TakeMesh(this ByteReader from)
    {
        var (name, bones, count) = (from.TakeText(), from.TakeEach(from.TakeText), from.Take<int>());
        if (count is < 0 or > ushort.MaxValue + 1) throw new InvalidDataException($"The mesh \"{name}\" states {count} corners.");
        var vertices = new MeshVertex[count];
        from.TakeColumn<MeshVertex, Vector3>(vertices, (ref v, value) => v.Position = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Normal = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Colour = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Paint = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Surface = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Bones = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Weights = value);
        var triangles = from.TakeAll<ushort>();
        if (triangles.AsSpan().IndexOfAnyInRange((ushort)Math.Min(count, ushort.MaxValue), ushort.MaxValue) >= 0 && count <= ushort.MaxValue)
            throw new InvalidDataException($"A triangle of \"{name}\" has a corner that isn't there.");
        return new(name, vertices, triangles) { Bones = bones };
    }
}
