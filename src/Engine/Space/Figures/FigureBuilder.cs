namespace Ostrel.Engine.Space;

/// <summary>Makes the objects of a figure.</summary>
public static class FigureBuilder
{
    /// <summary>
    /// A figure that stands, moves and can be pointed at: its bones are objects below it. Clips and states come with the data. What has no
    /// skeleton is a thing that never bends. A body without parts is bare bones until <see
    /// cref="FigureDrawer.Dress(IEnumerable{FigurePart})"/> is called.
    /// </summary>
    /// <param name="fine">For close looks; towns and fights do without.</param>
    public static SceneObject Build(Stage stage, FigureData data, SceneObject? parent = null, bool fine = false)
    {
        var root = stage.Create(data.Name, parent);
        if (data.Skeleton is null) return Still(root, data.For(data.Name, fine));
        root.Add<Bones>().Grow(data.Skeleton);
        var drawer = root.Add<FigureDrawer>();
        var parts = data.For(data.Name, fine).ToLookup(part => part.Mesh.Bones.Length == 1);
        if (parts[false].Any()) drawer.Dress(parts[false]);
        foreach (var held in parts[true]) Hang(root, held);
        var animator = root.Add<Animator>();
        (animator.Clips, animator.Data) = (data.Clips, data.Animator);
        if (data.Face is { } face) root.Add<LivingFace>().Data = face;
        if (data.Hanging.Length > 0) root.Add<Swaying>().Data = data.Hanging;
        AddCapsule(root, data.Capsule);
        return root;
    }

    /// <summary>Something that never bends: a pedestal, a chest.</summary>
    private static SceneObject Still(SceneObject root, IEnumerable<FigurePart> parts)
    {
        foreach (var part in parts)
        {
            var drawer = root.Add<MeshDrawer>();
            (drawer.Mesh, drawer.Material) = (part.Mesh, new(part.Material));
        }
        return root;
    }

    /// <summary>Puts something into a figure's hand: an object of its own, which can be hidden or thrown.</summary>
    /// <param name="size">Of the figure, as a share of a man's.</param>
    public static SceneObject[] Hold(SceneObject figure, FigureData thing, float size = 1, bool fine = false) =>
        [.. thing.For(thing.Name, fine).Select(part =>
        {
            var held = Hang(figure, part, thing.Skeleton?.Rest[0]);
            held.Transform.LocalScale = new(FigureData.HeldSize(size));
            return held;
        })];

    /// <summary>A part that hangs on one bone alone.</summary>
    /// <param name="rest">Where that bone lies in the part's own measures.</param>
    private static SceneObject Hang(SceneObject figure, FigurePart part, Vector3? rest = null)
    {
        var bones = figure.Get<Bones>()!;
        var bone = bones[part.Mesh.Bones[0]] ?? bones.All[0];
        var from = rest ?? bones.Data!.Rest[bones.All.IndexOf(bone)];
        var held = bone.Add(part.Mesh.Name);
        var drawer = held.Add<MeshDrawer>();
        drawer.Mesh = part.Mesh with { Bones = [], Vertices = Array.ConvertAll(part.Mesh.Vertices, vertex => vertex with { Position = vertex.Position - from }) };
        drawer.Material = new(part.Material);
        return held;
    }

    private static void AddCapsule(SceneObject to, Capsule capsule)
    {
        if (capsule.Height <= 0) return;
        var collider = to.Add<CapsuleCollider>();
        (collider.Height, collider.Radius) = (capsule.Height, capsule.Radius);
        (collider.Axis, collider.Centre) = capsule.Lying ? (CapsuleAxis.Z, new Vector3(0, capsule.Radius * 2, 0)) : (CapsuleAxis.Y, new Vector3(0, capsule.Height / 2, 0));
    }
}
