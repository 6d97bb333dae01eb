/*
 * Describes a four-legged stance and turns it into joint places and turns. Solve works outwards:
 * hips first, then spine, chest, neck, head and tail, and the legs last, because Aim, Front and
 * Hind read the finished chest and hips. Each leg gets a target for its paw and is bent by Reach
 * to meet it. The arrays _turn and _place are overwritten by each Solve, so results must be read
 * before the next one.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// A stance on four legs. Feet are shifts from their resting places in metres: left front, right front, left hind,
/// right hind. Turns are degrees: x bows down, y turns left, z leans right.
/// </summary>
public sealed record WolfPose
{
    public Vector3 Body { get; init; }
    public Vector3 Turn { get; init; }
    public Vector3 Spine { get; init; }     // from the hips to the chest
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    public Vector2 Tail { get; init; }      // up, aside
    public float Open { get; init; } = 0.25f;
    public float Limp { get; init; }        // 1: legs go with the body instead of standing
    public Vector3 FrontLeft { get; init; }
    public Vector3 FrontRight { get; init; }
    public Vector3 HindLeft { get; init; }
    public Vector3 HindRight { get; init; }

    /// <summary>
    /// Blends part by part: t = 0 gives a, t = 1 gives b. A property added to the pose must be
    /// added here too, or mixed poses fall back to its default.
    /// </summary>
    public static WolfPose Mix(WolfPose a, WolfPose b, float t) => new()
    {
        Body = Vector3.Lerp(a.Body, b.Body, t), Turn = Vector3.Lerp(a.Turn, b.Turn, t), Spine = Vector3.Lerp(a.Spine, b.Spine, t), Neck = Vector3.Lerp(a.Neck, b.Neck, t),
        Head = Vector3.Lerp(a.Head, b.Head, t), Tail = Vector2.Lerp(a.Tail, b.Tail, t), Open = Curve.Lerp(a.Open, b.Open, t), Limp = Curve.Lerp(a.Limp, b.Limp, t),
        FrontLeft = Vector3.Lerp(a.FrontLeft, b.FrontLeft, t), FrontRight = Vector3.Lerp(a.FrontRight, b.FrontRight, t),
        HindLeft = Vector3.Lerp(a.HindLeft, b.HindLeft, t), HindRight = Vector3.Lerp(a.HindRight, b.HindRight, t),
    };
}

/// <summary>Puts a wolf into a stance; paws stay where they are put.</summary>
public sealed class WolfSolver(float size = 1) : Rig(Joints(size))
{
    private static Skeleton Joints(float size)
    {
        var s = new Skeleton();
        s[Bone.Hips] = new(0, 0.80f, -0.45f);
        s[Bone.Spine] = new(0, 0.80f, -0.15f);
        s[Bone.Chest] = new(0, 0.79f, 0.20f);
        s[Bone.Neck] = new(0, 0.83f, 0.58f);
        s[Bone.Head] = new(0, 0.91f, 0.84f);
        s[Bone.Jaw] = new(0, 0.862f, 0.90f);
        s[Bone.Hair] = new(0, 0.83f, -0.64f);
        s[Bone.HairTip] = new(0.04f, 0.70f, -0.90f);
        s.SetPair(Bone.LeftShoulder, new(0.10f, 0.78f, 0.40f));
        s.SetPair(Bone.LeftArm, new(0.14f, 0.76f, 0.44f));
        s.SetPair(Bone.LeftForearm, new(0.168f, 0.53f, 0.375f));
        s.SetPair(Bone.LeftHand, new(0.165f, 0.12f, 0.44f));
        s.SetPair(Bone.LeftThigh, new(0.10f, 0.75f, -0.48f));
        s.SetPair(Bone.LeftShin, new(0.150f, 0.54f, -0.385f));
        s.SetPair(Bone.LeftFoot, new(0.150f, 0.31f, -0.61f));
        s.SetPair(Bone.LeftToe, new(0.150f, 0.07f, -0.55f));
        // The numbers above are metres at size 1 and are scaled here once. Shifts in a pose are
        // also for size 1, so Solve multiplies them by size before use.
        for (int i = 0; i < Skeleton.Count; i++) s.Rest[i] *= size;
        return s;
    }

    /// <summary>
    /// The hair bones serve as the tail, so Hair hangs from the hips. Solve names the same parent
    /// when it places the bone, and the two must agree.
    /// </summary>
    public override Bone ParentOf(Bone bone) => bone == Bone.Hair ? Bone.Hips : base.ParentOf(bone);

    public void Solve(WolfPose pose)
    {
        _turn[(int)Bone.Hips] = Turn(pose.Turn);
        _place[(int)Bone.Hips] = _rest[Bone.Hips] + pose.Body * size;
        // The bend is split into halves over spine and chest, so that the back curves instead of
        // breaking at one joint.
        Follow(Bone.Spine, Turn(pose.Spine * 0.5f));
        Follow(Bone.Chest, Turn(pose.Spine * 0.5f));
        Follow(Bone.Neck, Turn(pose.Neck));
        Follow(Bone.Head, Turn(pose.Head));
        // Open = 1 turns the jaw by nothing, the default 0.25 closes it by 18 degrees and 0 by the
        // full 24.
        Follow(Bone.Jaw, Turn(new(24 * (pose.Open - 1), 0, 0))); // modelled wide open
        Follow(Bone.Hair, Bone.Hips, Turn(new(pose.Tail.X, pose.Tail.Y, 0)));
        Follow(Bone.HairTip, Turn(new(pose.Tail.X * 0.6f, pose.Tail.Y * 1.2f, 0)));
        Front(Bone.LeftShoulder, pose.FrontLeft * size, pose.Limp);
        Front(Bone.RightShoulder, pose.FrontRight * size, pose.Limp);
        Hind(Bone.LeftThigh, pose.HindLeft * size, pose.Limp);
        Hind(Bone.RightThigh, pose.HindRight * size, pose.Limp);
    }

    // Standing legs aim at the ground; limp ones at the same spot seen from the body.
    private Vector3 Aim(Bone end, Bone body, Vector3 shift, float limp)
    {
        var stands = _rest[end] + shift;
        // The paw's rest offset from the body joint is turned with that joint, so a limp leg rolls
        // over with a falling body.
        var hangs = _place[(int)body] + Vector3.TransformNormal(_rest[end] + shift - _rest[body], _turn[(int)body]);
        return Vector3.Lerp(stands, hangs, limp);
    }

    private void Front(Bone shoulder, Vector3 shift, float limp)
    {
        // Relies on the four bones of a leg having consecutive values, on the left and on the
        // right; Hind does the same from the thigh.
        Bone upper = shoulder + 1, lower = shoulder + 2, paw = shoulder + 3;
        Follow(shoulder, Matrix4x4.Identity);
        Follow(upper, Matrix4x4.Identity);
        var back = Vector3.TransformNormal(-Vector3.UnitZ, _turn[(int)Bone.Chest]);
        Reach(upper, lower, paw, Aim(paw, Bone.Chest, shift, limp), back, Vector3.Normalize(_rest[lower] - _rest[upper]), -Vector3.UnitX);
        // A lifted paw hangs, a standing one lies flat.
        float hang = Math.Clamp(shift.Y / size * 260, 0, 70);
        // Dividing by size gives the same angle for small and large wolves: a lift of 0.1 hangs
        // the paw by 26 degrees. Up to a limp of 0.5 the paw keeps to the ground's axes, above it
        // the chest's turn is added at once, not blended.
        _turn[(int)paw] = Turn(new(hang, 0, 0)) * (limp > 0.5f ? _turn[(int)Bone.Chest] : Matrix4x4.Identity);
    }

    private void Hind(Bone thigh, Vector3 shift, float limp)
    {
        Bone shin = thigh + 1, hock = thigh + 2, paw = thigh + 3;
        Follow(thigh, Matrix4x4.Identity);
        // The foot tips forward when the leg stretches back.
        float tip = Math.Clamp(-shift.Z / size * 75 + shift.Y / size * 120, -25, 70) * (1 - limp);
        var foot = Turn(new(tip, 0, 0)) * (limp > 0.5f ? _turn[(int)Bone.Hips] : Matrix4x4.Identity);
        // Reach ends at the hock, not at the paw. The target is therefore the paw's spot plus the
        // hock's rest offset, tipped like the foot, so that the paw placed from the hock lands
        // where Aim wants it. A shift of -0.2 on z, for instance, tips a standing foot by 15
        // degrees.
        var ankle = Aim(paw, Bone.Hips, shift, limp) + Vector3.TransformNormal(_rest[hock] - _rest[paw], foot);
        var ahead = Vector3.TransformNormal(Vector3.UnitZ, _turn[(int)Bone.Hips]);
        Reach(thigh, shin, hock, ankle, ahead, Vector3.Normalize(_rest[shin] - _rest[thigh]), Vector3.UnitX);
        _turn[(int)hock] = foot;
        Follow(paw, Matrix4x4.Identity);
        // Below a lift of 2 cm the paw drops the foot's tip and lies flat; its place stays as
        // Follow set it.
        if (limp < 0.5f && shift.Y < 0.02f * size) _turn[(int)paw] = Matrix4x4.Identity;
    }
}
