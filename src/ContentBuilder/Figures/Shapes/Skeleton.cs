namespace Ostrel.ContentBuilder.Figures;

public enum Bone
{
    Hips, Spine, Chest, Neck, Head, Hair, Cape,
    LeftShoulder, LeftArm, LeftForearm, LeftHand, LeftWeapon,
    RightShoulder, RightArm, RightForearm, RightHand, RightWeapon,
    LeftThigh, LeftShin, LeftFoot, LeftToe,
    RightThigh, RightShin, RightFoot, RightToe,
    // What swings and what the face moves with. They are set by code, never by clips of others.
    HairTip, CapeTip, Lids, Jaw, LeftBrow, RightBrow, LeftFingers, RightFingers,
}

/// <summary>
/// The one skeleton that all figures share. Bones stand unrotated in the rest pose, so a bone's
/// rest matrix is only a shift; races differ in where the joints lie, never in names or order.
/// </summary>
public sealed class Skeleton
{
    public const int Count = 33;

    private static readonly Bone[] Parents =
    [
        Bone.Hips, Bone.Hips, Bone.Spine, Bone.Chest, Bone.Neck, Bone.Head, Bone.Chest,
        Bone.Chest, Bone.LeftShoulder, Bone.LeftArm, Bone.LeftForearm, Bone.LeftHand,
        Bone.Chest, Bone.RightShoulder, Bone.RightArm, Bone.RightForearm, Bone.RightHand,
        Bone.Hips, Bone.LeftThigh, Bone.LeftShin, Bone.LeftFoot,
        Bone.Hips, Bone.RightThigh, Bone.RightShin, Bone.RightFoot,
        Bone.Hair, Bone.Cape, Bone.Head, Bone.Head, Bone.Head, Bone.Head, Bone.LeftHand, Bone.RightHand,
    ];
    private static readonly Bone[] Twins = [.. Enum.GetValues<Bone>().Select(FindTwin)];

    public Vector3[] Rest { get; } = new Vector3[Count];
    public Vector3 this[Bone bone] { get => Rest[(int)bone]; set => Rest[(int)bone] = value; }

    public static Bone Parent(Bone bone) => Parents[(int)bone];

    /// <summary>The name under which files and other programs know the bone.</summary>
    public static string NameOf(Bone bone) => bone switch
    {
        Bone.LeftWeapon => "Female_LeftHand_weapon",
        Bone.RightWeapon => "Female_RightHand_weapon",
        _ => $"Female_{bone}_Anim",
    };

    /// <summary>Left bone to right bone and back; middle bones stay.</summary>
    public static Bone Mirror(Bone bone) => Twins[(int)bone];

    private static Bone FindTwin(Bone bone)
    {
        string name = bone.ToString();
        if (name.StartsWith("Left")) return Enum.Parse<Bone>("Right" + name[4..]);
        if (name.StartsWith("Right")) return Enum.Parse<Bone>("Left" + name[5..]);
        return bone;
    }

    /// <summary>Sets a left joint and its mirrored right twin.</summary>
    public void SetPair(Bone left, Vector3 position)
    {
        this[left] = position;
        this[Mirror(left)] = position with { X = -position.X };
    }
}
