/*
 * Writes and reads a mesh as columns, one vertex field after another, so Put and TakeMesh must
 * name the fields in the same order. Positions go through PutPlaces and TakePlaces, which use
 * 16-bit grid offsets per axis if the mesh is small enough and full vectors otherwise; a flag in
 * front tells which. A column with a single value shrinks to that value in PutColumn. TakeMesh
 * checks the corner count before it makes the array, and the triangles once they are read.
 */
namespace Ostrel.Engine.Space;

/// <summary>How a mesh lies in a file: field by field, which packs well, and fields that a mesh doesn't use take no room.</summary>
public static class MeshFormat
{
    /// <summary>Corners of small meshes lie on a grid of this many steps a metre. It is the same for all, so that their seams stay closed.</summary>
    const float Steps = 8192;

    public static void Put(this ByteWriter to, MeshData mesh)
    {
        to.Put(mesh.Name);
        to.PutEach(mesh.Bones, to.Put);
        to.Put(mesh.Vertices.Length);
        ReadOnlySpan<MeshVertex> vertices = mesh.Vertices;
        PutPlaces(to, vertices);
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
        // Triangles name corners by ushort, so 65536 corners, numbered 0 to 65535, are the most
        // that can be reached.
        if (count is < 0 or > ushort.MaxValue + 1) throw new InvalidDataException($"The mesh \"{name}\" states {count} corners.");
        var vertices = new MeshVertex[count];
        TakePlaces(from, vertices);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Normal = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Colour = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Paint = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Surface = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Bones = value);
        from.TakeColumn<MeshVertex, uint>(vertices, (ref v, value) => v.Weights = value);
        var triangles = from.TakeAll<ushort>();
        // With 100 corners this looks for any number from 100 to 65535. With 65536 corners every
        // ushort is valid, yet the search would still find 65535, hence the second condition.
        if (triangles.AsSpan().IndexOfAnyInRange((ushort)Math.Min(count, ushort.MaxValue), ushort.MaxValue) >= 0 && count <= ushort.MaxValue)
            throw new InvalidDataException($"A triangle of \"{name}\" has a corner that isn't there.");
        return new(name, vertices, triangles) { Bones = bones };
    }

    static void PutPlaces(ByteWriter to, ReadOnlySpan<MeshVertex> vertices)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in vertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        low = Rounded(low * Steps);
        // The offsets must fit a ushort, which allows just under 8 metres along each axis. An
        // empty mesh has no real bounds and takes the other branch, so low is not put.
        bool small = vertices.Length > 0 && Vector3.Max(high * Steps - low, Vector3.Zero) is var room && MathF.Max(room.X, MathF.Max(room.Y, room.Z)) < ushort.MaxValue;
        to.Put(small);
        if (!small) { to.PutColumn(vertices, v => v.Position); return; }
        to.Put(low);
        // Positions are rounded on the common grid before low is taken off, so a corner shared by
        // two small meshes comes back the same whatever their lows. For instance 1.5 is step
        // 12288; with a low of 12000 it is kept as 288, and (12000 + 288) / 8192 gives 1.5 again.
        for (int axis = 0; axis < 3; axis++) to.PutColumn(vertices, v => (ushort)Math.Clamp(MathF.Round(v.Position[axis] * Steps) - low[axis], 0, ushort.MaxValue));
    }

    static void TakePlaces(ByteReader from, Span<MeshVertex> vertices)
    {
        if (!from.Take<bool>()) { from.TakeColumn<MeshVertex, Vector3>(vertices, (ref v, value) => v.Position = value); return; }
        var low = from.Take<Vector3>();
        for (int axis = 0; axis < 3; axis++) from.TakeColumn<MeshVertex, ushort>(vertices, (ref v, value) => v.Position[axis] = (low[axis] + value) / Steps);
    }

    /// <summary>
    /// Rounds down, not to the nearest step, so that no corner lies below low and offsets don't
    /// turn negative.
    /// </summary>
    static Vector3 Rounded(Vector3 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y), MathF.Floor(v.Z));
}
