/*
 * Presents a rigid mesh as a body with one bone, the object's world matrix; setting the mesh
 * measures its box once, and Body.Measure places the corners of that box on the picture.
 */
namespace Ostrel.Engine.Space;

/// <summary>Shows a mesh that doesn't bend, where its object stands.</summary>
public sealed class MeshDrawer : Body
{
    private MeshData? _mesh;
    private Vector3 _low, _high;

    public MeshData? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            (_low, _high) = (new(float.MaxValue), new(float.MinValue));
            foreach (var vertex in value?.Vertices ?? []) (_low, _high) = (Vector3.Min(_low, vertex.Position), Vector3.Max(_high, vertex.Position));
        }
    }

    public Material Material { get; set; } = new();

    public override MeshData? Shape => _mesh;

    public override int CopyBones(Span<Vector4> rows)
    {
        CopyRows(Transform.World, rows);
        return 3;
    }

    public override int CopyTints(Span<Vector3> tints)
    {
        tints[0] = Vector3.One;
        Material.CopyTints(tints[1..]);
        return 4;
    }

    private protected override int CopyBalls(Span<Ball> balls)
    {
        if (_mesh is null) return 0;
        for (var i = 0; i < 8; i++)
        {
            // The bits of i choose the sides: 5 takes high X, low Y and high Z.
            var corner = Transform.ToWorld(new(i % 2 == 0 ? _low.X : _high.X, i / 2 % 2 == 0 ? _low.Y : _high.Y, i < 4 ? _low.Z : _high.Z));
            // Points without radius are enough, as the corners span the box; each is its own tip,
            // so turning counts as movement.
            balls[i] = new(corner, 0, corner);
        }
        return 8;
    }
}
