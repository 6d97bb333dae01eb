using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Bakes movements into what the game plays: a turn for each bone, thirty times a second.</summary>
public static class Tracks
{
    public const float FramesPerSecond = 30;

    /// <param name="solve">Puts the rig into the stance of a moment.</param>
    public static ClipData Bake(string name, Rig rig, float length, bool loops, Action<float> solve, params ClipEvent[] events)
    {
        int frames = Math.Max((int)MathF.Round(length * FramesPerSecond), 1);
        var (turns, roots) = (new Quaternion[frames + 1][], new Vector3[frames + 1]);
        for (int i = 0; i <= frames; i++)
        {
            solve(length * i / frames);
            (turns[i], roots[i]) = (rig.Turns(), rig.PlaceOf(Bone.Hips));
            // The shorter way from one frame to the next, or a bone would spin between them.
            for (int bone = 0; i > 0 && bone < turns[i].Length; bone++)
                if (Quaternion.Dot(turns[i][bone], turns[i - 1][bone]) < 0) turns[i][bone] = -turns[i][bone];
        }
        return new(name, frames / length, loops, turns, roots, events);
    }

    /// <summary>Foreheads lean back, so that brows stay out of them when they rise.</summary>
    public static FaceBones Face(this Body body) =>
        new(Skeleton.NameOf(Bone.Lids), Skeleton.NameOf(Bone.Jaw), Skeleton.NameOf(Bone.LeftBrow), Skeleton.NameOf(Bone.RightBrow),
        new Vector3(0, 1, 0.28f) * 0.035f * body.Build.Head);

    /// <summary>A cloak hangs from the shoulders as one piece; hair follows the head and swings less.</summary>
    public static readonly HangingBone[] Hanging =
    [
        new(Skeleton.NameOf(Bone.Cape), Vector2.One, default), new(Skeleton.NameOf(Bone.CapeTip), -Vector2.One, Vector2.One),
        new(Skeleton.NameOf(Bone.Hair), new(0.15f, 0.4f), default), new(Skeleton.NameOf(Bone.HairTip), default, new(0.35f, 0.7f)),
    ];

    public static SkeletonData Data(this Skeleton skeleton, Func<Bone, Bone>? parentOf = null) => new(
        [.. Enum.GetValues<Bone>().Select(Skeleton.NameOf)],
        [.. Enum.GetValues<Bone>().Select(bone => bone == Bone.Hips ? -1 : (int)(parentOf ?? Skeleton.Parent)(bone))],
        [.. skeleton.Rest]);
}
