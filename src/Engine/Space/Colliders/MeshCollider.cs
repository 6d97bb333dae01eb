namespace Ostrel.Engine.Space;

/// <summary>Met exactly where its meshes are.</summary>
public sealed class MeshCollider : Collider
{
    private MeshData[] _meshes = [];
    private (Vector3, Vector3) _bounds;
    private Lazy<RayTree>? _tree;

    /// <summary>The box around it counts as well where the pointer meets nothing else: on a map, the ground between the houses of a place.</summary>
    public bool IsRoomy { get; set; }

    public IReadOnlyList<MeshData> Meshes => _meshes;

    public override (Vector3 Low, Vector3 High) Bounds => _bounds;

    public void Take(params MeshData[] meshes)
    {
        _meshes = meshes;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var mesh in meshes)
            foreach (var vertex in mesh.Vertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        _bounds = (low, high);
        _tree = new(() => new([.. meshes.SelectMany(mesh => mesh.Triangles.Select(corner => mesh.Vertices[corner].Position))]));
    }

    protected override float? MeetLocal(Ray ray, float reach) =>
        _tree is not null && BoxCollider.Meet(_bounds, ray, reach) is not null && _tree.Value.Trace(ray.From, ray.Way, reach, false, out var hit) ? hit.Distance : null;
}
