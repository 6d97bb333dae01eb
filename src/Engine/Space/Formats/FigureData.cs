namespace Ostrel.Engine.Space;

/// <summary>One mesh of a figure.</summary>
/// <param name="Fits">Name of the only body that the mesh is cut for; empty when it fits all.</param>
/// <param name="Fine">For close looks; towns and fights take the parts that are not.</param>
public sealed record FigurePart(MeshData Mesh, MaterialData Material, string Fits = "", bool Fine = false);

/// <summary>What the pointer meets: an upright capsule with its feet on the ground, along z for who goes on four legs.</summary>
public readonly record struct Capsule(float Height, float Radius, bool Lying = false);

/// <summary>A body with its movements, or a thing to put on: meshes that name the bones they hang on, without a skeleton of their own.</summary>
public sealed record FigureData(string Name, FigurePart[] Parts)
{
    public SkeletonData? Skeleton { get; init; }
    public ClipData[] Clips { get; init; } = [];
    public AnimatorData? Animator { get; init; }
    public Capsule Capsule { get; init; }
    public FaceBones? Face { get; init; }
    public HangingBone[] Hanging { get; init; } = [];
    /// <summary>As a share of a man's.</summary>
    public float Size { get; init; } = 1;

    /// <summary>How much larger or smaller things are in the hands of a body of some size. They are made for a man.</summary>
    public static float HeldSize(float size) => MathF.Pow(size, 0.75f);

    /// <summary>The parts for one body, for close looks or for towns and fights.</summary>
    public IEnumerable<FigurePart> For(string body, bool fine) => Parts.Where(part => part.Fine == fine && (part.Fits == "" || part.Fits == body));

    public byte[] ToBytes()
    {
        var to = new ByteWriter();
        to.Put(Name);
        to.PutEach(Parts, part =>
        {
            to.Put(part.Mesh);
            to.Put(part.Material);
            to.Put(part.Fits); to.Put(part.Fine);
        });
        to.PutMaybe(Skeleton, to.Put);
        to.PutEach(Clips, to.Put);
        to.PutMaybe(Animator, to.Put);
        to.Put(Capsule.Height); to.Put(Capsule.Radius); to.Put(Capsule.Lying); to.Put(Size);
        to.PutMaybe(Face, to.Put);
        to.PutEach(Hanging, to.Put);
        return to.ToArray();
    }

    public static FigureData Read(byte[] bytes)
    {
        var from = new ByteReader(bytes);
        var figure = new FigureData(from.TakeText(), from.TakeEach(() => new FigurePart(from.TakeMesh(),
            from.TakeMaterial(), from.TakeText(), from.Take<bool>())))
        {
            Skeleton = from.TakeMaybe(from.TakeSkeleton),
            Clips = from.TakeEach(from.TakeClip),
            Animator = from.TakeMaybe(from.TakeAnimator),
            Capsule = new(from.Take<float>(), from.Take<float>(), from.Take<bool>()),
            Size = from.Take<float>(),
            Face = from.TakeMaybe(from.TakeFace),
            Hanging = from.TakeEach(from.TakeHanging),
        };
        from.ExpectEnd();
        return figure;
    }
}
