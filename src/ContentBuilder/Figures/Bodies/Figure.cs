using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// A figure as named pieces. Clothes are put on as further pieces and may replace skin that nobody sees;
/// merging gives the one mesh that is drawn.
/// </summary>
public sealed class Figure
{
    public const int TintCount = 1 + 3 * 9;

    private readonly Dictionary<string, Shape> _pieces = [];
    private int _things;

    public IReadOnlyDictionary<string, Shape> Pieces => _pieces;
    public Body Body { get; }
    public Skull Skull { get; }
    public HeadLook Look { get; }
    public Wardrobe Wardrobe { get; }
    public Weapons Weapons { get; }
    public PoseSolver Solver { get; }
    /// <summary>Slot 0 stays white; then three colours for each place where things are worn.</summary>
    public Vector3[] Tints { get; } = [.. Enumerable.Repeat(Vector3.One, TintCount)];
    public Pose Idle { get; set; } = Clips.Stand;

    /// <param name="creature">Something that is no man but stands, moves and dresses like one.</param>
    public Figure(Detail detail, Build build, HeadLook look, Func<Figure, Shape>? creature = null)
    {
        (Body, Look, Skull) = (new Body(build, detail), look, new Skull(look, detail));
        (Wardrobe, Weapons, Solver) = (new Wardrobe(Body, Skull), new Weapons(Body), new PoseSolver(Body));
        if (creature is null) MakeMan(look);
        else _pieces["creature"] = creature(this);
    }

    private void MakeMan(HeadLook look)
    {
        var skin = Paint.Of(look.Skin, Surface.Skin);
        var limbs = new Limbs(Body, skin);
        var face = new Face(Skull);
        PlaceFeatures(face);
        _pieces["head"] = OnHead(face.Make()).Add(limbs.Neck());
        _pieces["hair"] = OnHead(new Hair(Skull).Make()).Move(OutOfBody).Skin(HairBones);
        _pieces["body"] = limbs.Torso();
        _pieces["arms"] = limbs.Arms();
        _pieces["hands"] = limbs.Hands(skin);
        _pieces["legs"] = limbs.Legs();
        _pieces["feets"] = limbs.Feet();
        if (look.Tips is null) return;
        var weathering = new Weathering(Body, look.Tips);
        foreach (string part in new[] { "body", "arms", "hands", "legs", "feets" }) _pieces[part].Repaint(weathering.Paint);
    }

    private void PlaceFeatures(Face face)
    {
        var (bones, head) = (Body.Skeleton, Body.Skeleton[Bone.Head]);
        bones[Bone.Lids] = head + face.EyeCentre with { X = 0 } * Body.Build.Head;
        bones.SetPair(Bone.LeftBrow, head + face.BrowMiddle * Body.Build.Head);
    }

    /// <summary>The face that somebody has when nothing happens.</summary>
    public Figure With(Mien face)
    {
        Idle = Idle with { Face = face };
        // Clips hold turns alone, so brows are raised in the mesh.
        if (_pieces.TryGetValue("head", out var head)) head.Pull(v => Body.Face()
            .BrowLift * face.Lift * (v.Bones.ShareOf(Bone.LeftBrow) + v.Bones.ShareOf(Bone.RightBrow)));
        return this;
    }

    /// <summary>Adds a thing; the named pieces of skin vanish below it.</summary>
    public Figure Wear(Shape thing, params string[] covers)
    {
        _pieces[$"thing {++_things}"] = thing;
        foreach (string part in covers) _pieces.Remove(part);
        return this;
    }

    /// <summary>A thing with colours of its own, which take the three tints of its slot.</summary>
    public Figure Wear(Shape thing, Skins.Slot slot, string colours, params string[] covers)
    {
        int shift = 3 * (int)slot, next = shift + 1;
        foreach (string colour in colours.Split('|')) Tints[next++] = Linear(colour);
        return Wear(thing.Repaint((_, paint) => paint.Tint is > 0 and <= 3 ? paint with { Tint = paint.Tint + shift } : paint), covers);
    }

    /// <summary>Things in the hands are left out of portraits.</summary>
    public Figure Hold(Shape thing)
    {
        _pieces[$"held {++_things}"] = thing;
        return this;
    }

    public Figure Hold(Shape thing, Skins.Slot slot, string colours)
    {
        Wear(thing, slot, colours);
        _pieces.Remove($"thing {_things}");
        return Hold(thing);
    }

    public Figure WearHelmet(Shape helmet, Skins.Slot slot, string colours)
    {
        Wear(helmet, slot, colours);
        _pieces.Remove($"thing {_things}");
        return WearHelmet(helmet);
    }

    /// <summary>Presses the hair flat where a helmet sits.</summary>
    public Figure WearHelmet(Shape helmet)
    {
        var head = Body.Skeleton[Bone.Head];
        float size = Body.Build.Head;
        _pieces.GetValueOrDefault("hair")?.Move(p =>
        {
            var way = (p - head) / size - Skull.Middle;
            if (way.Y < -0.06f) return p;
            var scalp = Skull.Toward(way) - Skull.Middle;
            float most = scalp.Length() + 0.035f;
            return way.Length() <= most ? p : head + (Skull.Middle + Vector3.Normalize(way) * most) * size;
        });
        return Wear(helmet);
    }

    public Figure Dye(string first, string second, string third = "#7FE0D0")
    {
        string[] colours = [first, second, third];
        for (int i = 0; i < 3; i++) Tints[i + 1] = Linear(colours[i]);
        return this;
    }

    public static Vector3 Linear(string hex)
    {
        var c = Paint.Hex(hex);
        return new Vector3(MathF.Pow(c.X, 2.2f), MathF.Pow(c.Y, 2.2f), MathF.Pow(c.Z, 2.2f));
    }

    public Shape Merge(bool held = true)
    {
        var whole = new Shape(Body.Detail);
        foreach (var (name, part) in _pieces) if (held || !name.StartsWith("held")) whole.Add(part);
        return whole.WithoutHidden(FigureMerge.Near * Body.Scale).Lit();
    }

    private Shape OnHead(Shape shape)
    {
        var head = Body.Skeleton[Bone.Head];
        return shape.Move(p => head + p * Body.Build.Head);
    }

    // Beards and braids lie on the chest, not in it.
    private Vector3 OutOfBody(Vector3 p)
    {
        float place = (p.Y - Body.Spine(0).Y) / Body.Trunk;
        if (place is < 0.1f or > 1.0f) return p;
        var section = Body.TorsoAt(place, 0.042f * Body.Scale);
        var from = p - section.Centre;
        float x = from.X / section.Side, z = from.Z / (from.Z > 0 ? section.FrontDepth : section.BackDepth);
        float inside = MathF.Sqrt(x * x + z * z);
        const float lies = 1.16f, deepest = 0.45f;
        if (inside >= lies || inside < 0.01f) return p;
        // What lies deepest stays nearest to the chest, so strands get flatter but never turn inside out.
        // On top of the shoulders nothing is pushed: there hair may lie as it falls.
        float aim = Curve.Lerp(1, Curve.Lerp(1, lies, Math.Clamp((inside - deepest) / (lies - deepest), 0, 1)) / inside, Curve.Smooth(1.0f, 0.84f, place));
        return p with { X = section.Centre.X + from.X * aim, Z = section.Centre.Z + from.Z * aim };
    }

    // Long hair hangs: behind the back it swings from two bones in a row, in front it lies on the chest.
    private BoneBlend HairBones(Vector3 p)
    {
        var from = (p - Body.Skeleton[Bone.Head]) / Body.Build.Head;
        if (from.Z > 0.12f && from.Y is < 0.19f and > -0.12f && MathF.Abs(from.X) < 0.30f) return ((BoneBlend)Bone.Head).Mix(Bone.Jaw, 0.7f); // beards
        var loose = ((BoneBlend)Bone.Hair).Mix(Bone.HairTip, Curve.Smooth(0.15f, -0.75f, from.Y));
        var hanging = loose.Mix(Bone.Chest, Curve.Smooth(-0.10f, -0.70f, from.Y) * Curve.Smooth(-0.22f, 0.10f, from.Z) * 0.9f);
        return ((BoneBlend)Bone.Head).Mix(hanging, Curve.Smooth(0.35f, -0.20f, from.Y));
    }
}
