namespace Ostrel.Engine.Space;

/// <summary>
/// The parts of a figure as one mesh, which is drawn at once. A corner's tint slot counts through all parts: three for
/// each, in their order, after the white slot 0.
/// </summary>
public sealed class FigureMesh
{
    /// <summary>What the shader has room for.</summary>
    public const int MostBones = 64, MostParts = 20;

    /// <summary>How far the mesh reaches out around each bone, for the room that the figure takes on the screen.</summary>
    private readonly float[] _reach;

    public FigureMesh(SkeletonData skeleton, IReadOnlyList<MeshData> parts)
    {
        if (skeleton.Names.Length > MostBones || parts.Count > MostParts)
            throw new ArgumentException($"A figure has at most {MostBones} bones and {MostParts} parts, not {skeleton.Names.Length} and {parts.Count}.");
        var count = parts.Sum(part => part.Vertices.Length);
        if (count > ushort.MaxValue) throw new ArgumentException($"A figure has at most {ushort.MaxValue} corners, not {count}.");
        _reach = new float[skeleton.Names.Length];
        var vertices = new MeshVertex[count];
        var triangles = new ushort[parts.Sum(part => part.Triangles.Length)];
        int corner = 0, at = 0;
        for (var i = 0; i < parts.Count; i++)
        {
            foreach (var index in parts[i].Triangles) triangles[at++] = (ushort)(index + corner);
            Append(parts[i], skeleton, i * 3, vertices.AsSpan(corner));
            corner += parts[i].Vertices.Length;
        }
        Data = new("figure", vertices, triangles) { Bones = skeleton.Names };
    }

    public MeshData Data { get; }

    public ReadOnlySpan<float> Reach => _reach;

    private void Append(MeshData part, SkeletonData skeleton, int firstTint, Span<MeshVertex> to)
    {
        // What the body lacks hangs on its root.
        var bones = part.Bones == skeleton.Names ? null : Array.ConvertAll(part.Bones, name => (uint)Math.Max(Array.IndexOf(skeleton.Names, name), 0));
        for (var i = 0; i < part.Vertices.Length; i++)
        {
            var vertex = part.Vertices[i];
            if ((vertex.Surface & 255) != 0) vertex.Surface += (uint)firstTint;
            if (bones is not null) vertex.Bones = Renumber(vertex, bones);
            for (var shift = 0; shift < 32; shift += 8)
            {
                var bone = vertex.Bones >> shift & 255;
                if ((vertex.Weights >> shift & 255) > 25) _reach[bone] = MathF.Max(_reach[bone], Vector3.Distance(vertex.Position, skeleton.Rest[bone]));
            }
            to[i] = vertex;
        }
    }

    private static uint Renumber(in MeshVertex vertex, uint[] bones)
    {
        var result = 0u;
        for (var shift = 0; shift < 32; shift += 8)
            if ((vertex.Weights >> shift & 255) != 0) result |= bones[vertex.Bones >> shift & 255] << shift;
        return result;
    }
}
