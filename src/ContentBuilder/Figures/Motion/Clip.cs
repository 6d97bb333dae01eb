namespace Ostrel.ContentBuilder.Figures;

/// <summary>How the body travels toward a key: soft both ways, a sudden strike, or a fall.</summary>
public enum Ease { Soft, Strike, Fall }

public readonly record struct Keyframe(float Time, Pose Pose, Ease Ease = Ease.Soft);

/// <summary>A movement as a few stances and the way between them.</summary>
public sealed class Clip(bool loops, params Keyframe[] keys)
{
    public float Length => keys[^1].Time;
    public bool Loops => loops;

    /// <summary>The same on the other side: what the right hand did, the left one does.</summary>
    public Clip Mirrored() => new(loops, [.. keys.Select(key => key with { Pose = key.Pose.Mirrored() })]);

    /// <summary>The same, but beginning and ending in another stance.</summary>
    public Clip From(Pose stance) => new(loops, [keys[0] with { Pose = stance }, .. keys[1..^1], keys[^1] with { Pose = stance }]);

    public Pose At(float time)
    {
        time = loops ? time % Length : Math.Clamp(time, 0, Length);
        int next = 1;
        while (next < keys.Length - 1 && keys[next].Time < time) next++;
        float t = Math.Clamp((time - keys[next - 1].Time) / (keys[next].Time - keys[next - 1].Time), 0, 1);
        return Pose.Mix(keys[next - 1].Pose, keys[next].Pose, keys[next].Ease switch
        {
            Ease.Strike => 1 - MathF.Pow(1 - t, 3), // fast at once, then it settles
            Ease.Fall => t * t,                     // slow first, then the weight takes over
            _ => t * t * (3 - 2 * t),
        });
    }
}
