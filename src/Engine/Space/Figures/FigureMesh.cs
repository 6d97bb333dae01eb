namespace Ostrel.Engine.Space;

/// <summary>
/// The parts of a figure as one mesh, which is drawn at once. A corner's tint slot counts through all parts: three for
/// each, in their order, after the white slot 0.
/// </summary>
public sealed class FigureMesh
{
    /// <summary>What the shader has room for.</summary>
    public const int MostBones = 64, MostParts = 20;

    /// <summary>Enough for a shadow as tall as a finger.</summary>
    private const int ShadowTriangles = 700;

    private readonly Vector3[] _rest;
    private Task<MeshData>? _shadow;

    public FigureMesh(SkeletonData skeleton, IReadOnlyList<MeshData> parts)
    {
        if (skeleton.Names.Length > MostBones || parts.Count > MostParts)
            throw new ArgumentException($"A figure has at most {MostBones} bones and {MostParts} parts, not {skeleton.Names.Length} and {parts.Count}.");
        _rest = skeleton.Rest;
        var count = parts.Sum(part => part.Vertices.Length);
        if (count > ushort.MaxValue) throw new ArgumentException($"A figure has at most {ushort.MaxValue} corners, not {count}.");
        var boxes = new (Vector3 Low, Vector3 High)[skeleton.Names.Length];
        Array.Fill(boxes, (new(float.MaxValue), new(float.MinValue)));
        var vertices = new MeshVertex[count];
        var triangles = new ushort[parts.Sum(part => part.Triangles.Length)];
        int corner = 0, at = 0;
        for (var i = 0; i < parts.Count; i++)
        {
            foreach (var index in parts[i].Triangles) triangles[at++] = (ushort)(index + corner);
            Append(parts[i], skeleton, i * 3, vertices.AsSpan(corner), boxes);
            corner += parts[i].Vertices.Length;
        }
        Data = new("figure", vertices, triangles) { Bones = skeleton.Names };
        Balls = Array.ConvertAll(boxes, static box => box.Low.X > box.High.X ? default : ((box.Low + box.High) / 2, Vector3.Distance(box.Low, box.High) / 2));
    }

    public MeshData Data { get; }

    /// <summary>What throws its shadow from afar: the same with fewer triangles. It is made beside the game; until then the full mesh does.</summary>
    public MeshData Shadow
    {
        get
        {
            _shadow ??= Task.Run(() => ShadowMesh.Of(Data, _rest, ShadowTriangles));
            return _shadow.IsCompletedSuccessfully ? _shadow.Result : Data;
        }
    }

    /// <summary>A ball around what hangs on each bone, which moves with it: for the room that the figure takes on the screen. Zero where nothing hangs.</summary>
    public (Vector3 Middle, float Radius)[] Balls { get; }

    private void Append(MeshData part, SkeletonData skeleton, int firstTint, Span<MeshVertex> to, (Vector3 Low, Vector3 High)[] boxes)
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
                if ((vertex.Weights >> shift & 255) <= 25) continue;
                var at = vertex.Position - skeleton.Rest[bone];
                boxes[bone] = (Vector3.Min(boxes[bone].Low, at), Vector3.Max(boxes[bone].High, at));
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
