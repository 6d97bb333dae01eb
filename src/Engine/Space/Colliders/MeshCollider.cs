namespace Ostrel.Engine.Space;

/// <summary>Met exactly where its meshes are.</summary>
public sealed class MeshCollider : Collider
{
    private (Vector3, Vector3) _bounds;
    private Lazy<RayTree>? _tree;

    /// <summary>The box around it counts as well where the pointer meets nothing else: on a map, the ground between the houses of a place.</summary>
    public bool CatchesWholeBox { get; set; }

    public override (Vector3 Low, Vector3 High) Bounds => _bounds;

    /// <summary>Keeps only where their corners are: the rest of a place's meshes belongs to the graphics card.</summary>
    public void Take(params MeshData[] meshes)
    {
        var shapes = Array.ConvertAll(meshes, mesh => (mesh.Triangles, Corners: Array.ConvertAll(mesh.Vertices, vertex => vertex.Position)));
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (_, corners) in shapes)
            foreach (var corner in corners) (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
        _bounds = (low, high);
        _tree = new(() => new([.. shapes.SelectMany(shape => shape.Triangles.Select(corner => shape.Corners[corner]))]));
    }

    protected override float? MeetLocal(Ray ray, float reach) =>
        _tree is not null && BoxCollider.Meet(_bounds, ray, reach) is not null && _tree.Value.Trace(ray.From, ray.Way, reach, false, out var hit) ? hit.Distance : null;
}
