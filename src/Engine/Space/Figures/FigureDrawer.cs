namespace Ostrel.Engine.Space;

/// <summary>Something that a figure has on, or its bare skin: changing the material recolours it at once.</summary>
public sealed record Layer(MeshData Mesh, Material Material);

/// <summary>
/// Shows a figure: one mesh, joined from its layers by the names of their bones, that bends with the <see cref="Bones"/>
/// of the same object.
/// </summary>
public sealed class FigureDrawer : Body
{
    private Layer[] _layers = [];
    private FigureMesh? _mesh;

    /// <summary>In the order in which they were put on.</summary>
    public IReadOnlyList<Layer> Layers => _layers;

    public override MeshData? Shape => _mesh?.Data;

    public override MeshData? ShadowShape => IsNear ? Shape : _mesh?.Shadow;

    /// <summary>Shows these layers from now on. Parts that were merged (<see cref="FigureMerge"/>) have light in their folds.</summary>
    public void Dress(IEnumerable<FigurePart> parts) => Dress([.. parts.Select(part => new Layer(part.Mesh, new(part.Material)))]);

    public void Dress(params Layer[] layers)
    {
        var skeleton = Object.Get<Bones>()?.Data ?? throw new InvalidOperationException($"\"{Object}\" has no bones to hang anything on.");
        _mesh = new(skeleton, Array.ConvertAll(layers, layer => layer.Mesh));
        _layers = layers;
    }

    public override int CopyBones(Span<Vector4> rows)
    {
        if (Object.Get<Bones>() is not { Data: { } data } bones) return 0;
        for (var i = 0; i < bones.All.Length; i++) CopyRows(Matrix4x4.CreateTranslation(-data.Rest[i]) * bones.All[i].Transform.World, rows[(i * 3)..]);
        return bones.All.Length * 3;
    }

    public override int CopyTints(Span<Vector3> tints)
    {
        tints[0] = Vector3.One;
        for (var i = 0; i < _layers.Length; i++) _layers[i].Material.CopyTints(tints[(i * 3 + 1)..]);
        return _layers.Length * 3 + 1;
    }

    private protected override int CopyBalls(Span<Ball> balls)
    {
        if (_mesh is null || Object.Get<Bones>() is not { } bones) return 0;
        var (count, size) = (0, Transform.Scale.Y);
        for (var i = 0; i < Math.Min(_mesh.Balls.Length, bones.All.Length); i++)
        {
            var (transform, (middle, radius)) = (bones.All[i].Transform, _mesh.Balls[i]);
            if (radius > 0) balls[count++] = new(transform.ToWorld(middle), radius * size, transform.ToWorld(middle + new Vector3(radius * 0.577f)));
        }
        return count;
    }
}
