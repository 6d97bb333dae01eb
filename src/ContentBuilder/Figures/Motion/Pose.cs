namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Where a hand is, seen from its shoulder: x away from the body, y up, z ahead, in arm lengths.
/// Elbow hints where the elbow points. Weapon is the way a held thing points; zero leaves the hand loose.
/// </summary>
public readonly record struct HandPose(Vector3 Reach, Vector3 Elbow, Vector3 Weapon)
{
    /// <summary>0: a fist around a grip, 1: an open hand.</summary>
    public float Open { get; init; }

    public static HandPose Mix(HandPose a, HandPose b, float t) =>
        new(Vector3.Lerp(a.Reach, b.Reach, t), Vector3.Lerp(a.Elbow, b.Elbow, t), Vector3.Lerp(a.Weapon, b.Weapon, t)) { Open = Curve.Lerp(a.Open, b.Open, t) };
}

/// <summary>A foot on the ground: x outward, y lifted, z ahead of its resting place, in leg lengths; turns in degrees.</summary>
public readonly record struct FootPose(Vector3 Place, float Out = 0, float Heel = 0)
{
    public static FootPose Mix(FootPose a, FootPose b, float t) =>
        new(Vector3.Lerp(a.Place, b.Place, t), Curve.Lerp(a.Out, b.Out, t), Curve.Lerp(a.Heel, b.Heel, t));
}

/// <summary>
/// A whole stance in measures that fit every race. Turns are degrees: x bows forward, y turns left, z leans right.
/// </summary>
public sealed record Pose
{
    public Vector3 Hips { get; init; }      // shift in leg lengths
    public Vector3 HipsTurn { get; init; }
    public Vector3 Spine { get; init; }
    public Vector3 Head { get; init; }
    public float Cape { get; init; } = 6;
    public Mien Face { get; init; }
    public float BothHands { get; init; }   // 1: the left hand holds the right one's weapon, too
    public bool Seated { get; init; }       // a saddle carries the hips, feet hang
    public HandPose Left { get; init; } = new(new(0.16f, -0.93f, 0.10f), new(0.5f, 0, -1), Vector3.Zero);
    public HandPose Right { get; init; } = new(new(0.16f, -0.93f, 0.10f), new(0.5f, 0, -1), Vector3.Zero);
    public FootPose LeftFoot { get; init; } = new(Vector3.Zero, 12);
    public FootPose RightFoot { get; init; } = new(Vector3.Zero, 12);

    public static Pose Mix(Pose a, Pose b, float t) => new()
    {
        Hips = Vector3.Lerp(a.Hips, b.Hips, t), HipsTurn = Vector3.Lerp(a.HipsTurn, b.HipsTurn, t),
        Spine = Vector3.Lerp(a.Spine, b.Spine, t), Head = Vector3.Lerp(a.Head, b.Head, t), Cape = Curve.Lerp(a.Cape, b.Cape, t),
        Face = Mien.Mix(a.Face, b.Face, t), BothHands = Curve.Lerp(a.BothHands, b.BothHands, t), Seated = b.Seated,
        Left = HandPose.Mix(a.Left, b.Left, t), Right = HandPose.Mix(a.Right, b.Right, t),
        LeftFoot = FootPose.Mix(a.LeftFoot, b.LeftFoot, t), RightFoot = FootPose.Mix(a.RightFoot, b.RightFoot, t),
    };

    /// <summary>The same stance with left and right exchanged: the second half of every step.</summary>
    public Pose Mirrored() => this with
    {
        Hips = Hips with { X = -Hips.X }, HipsTurn = Flip(HipsTurn), Spine = Flip(Spine), Head = Flip(Head),
        Left = Right, Right = Left, LeftFoot = RightFoot, RightFoot = LeftFoot,
    };

    private static Vector3 Flip(Vector3 turn) => new(turn.X, -turn.Y, -turn.Z);
}
