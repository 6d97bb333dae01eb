namespace Ostrel.ContentBuilder.Figures;

/// <summary>Sets a face and hair, which are made in head heights, onto the neck of a body.</summary>
public sealed class Head(Body body, Skull skull)
{
    private readonly Vector3 _place = body.Skeleton[Bone.Head];
    private readonly float _size = body.Build.Head;

    /// <summary>The head with its neck. It also puts the bones of lids and brows where this face has them.</summary>
    public Shape Face(Limbs limbs)
    {
        var face = new Face(skull);
        body.Skeleton[Bone.Lids] = _place + face.EyeCentre with { X = 0 } * _size;
        body.Skeleton.SetPair(Bone.LeftBrow, _place + face.BrowMiddle * _size);
        return Set(face.Make()).Add(limbs.Neck());
    }

    public Shape Hair() => Set(new Hair(skull).Make()).Move(OutOfBody).Skin(HairBones);

    /// <summary>Presses hair flat where a helmet sits. What lay over something else still does: strands would show through each other.</summary>
    public Vector3 UnderHelmet(Vector3 p)
    {
        const float Free = 0.022f, Room = 0.034f;
        var way = (p - _place) / _size - Skull.Middle;
        var isBeard = way.Z > 0 && skull.Look.Beard != BeardStyle.None;
        if (way.Y < -0.06f && (isBeard || skull.Look.Style is not (HairStyle.SideTufts or HairStyle.Ridge or HairStyle.Buns))) return p;
        float scalp = (skull.Toward(way) - Skull.Middle).Length(), above = way.Length() - scalp - Free;
        return above <= 0 ? p : _place + (Skull.Middle + Vector3.Normalize(way) * (scalp + Free + Room * (1 - MathF.Exp(-above / Room)))) * _size;
    }

    private Shape Set(Shape shape) => shape.Move(p => _place + p * _size);

    // Beards and braids lie on the chest, not in it.
    private Vector3 OutOfBody(Vector3 p)
    {
        float place = (p.Y - body.Spine(0).Y) / body.Trunk;
        // Behind, collars and cowls have to fit under it.
        bool behind = p.Z < body.TorsoAt(place).Centre.Z;
        if (place < 0.1f || place > (behind ? 1.08f : 1)) return p;
        var section = body.TorsoAt(place, (behind ? 0.066f : 0.042f) * body.Scale);
        var from = p - section.Centre;
        float x = from.X / section.Side, z = from.Z / (from.Z > 0 ? section.FrontDepth : section.BackDepth);
        float inside = MathF.Sqrt(x * x + z * z);
        const float lies = 1.16f, deepest = 0.45f;
        if (inside >= lies || inside < 0.01f) return p;
        // What lies deepest stays nearest to the chest, so strands get flatter but never turn inside out.
        // On top of the shoulders nothing is pushed: there hair may lie as it falls.
        float aim = Curve.Lerp(1, Curve.Lerp(1, lies, Math.Clamp((inside - deepest) / (lies - deepest), 0, 1)) / inside, behind ? Curve.Smooth(1.08f, 1.0f, place) : Curve.Smooth(1.0f, 0.84f, place));
        return p with { X = section.Centre.X + from.X * aim, Z = section.Centre.Z + from.Z * aim };
    }

    // Long hair hangs: behind the back it swings from two bones in a row, in front it lies on the chest.
    private BoneBlend HairBones(Vector3 p)
    {
        var from = (p - _place) / _size;
        if (from.Z > 0.12f && from.Y is < 0.19f and > -0.12f && MathF.Abs(from.X) < 0.30f) return ((BoneBlend)Bone.Head).Mix(Bone.Jaw, 0.7f); // beards
        var loose = ((BoneBlend)Bone.Hair).Mix(Bone.HairTip, Curve.Smooth(0.15f, -0.75f, from.Y));
        var hanging = loose.Mix(Bone.Chest, Curve.Smooth(-0.10f, -0.70f, from.Y) * Curve.Smooth(-0.22f, 0.10f, from.Z) * 0.9f);
        return ((BoneBlend)Bone.Head).Mix(hanging, Curve.Smooth(0.35f, -0.20f, from.Y));
    }
}
