/*
 * Gives the stance of a four-legged figure as a function of time alone, with nothing kept between
 * calls. Idle, Run and Walk are made of sines: Idle runs on freely, while the other two repeat
 * with their length. The remaining movements name a few fixed poses with their times and let Keys
 * blend between neighbours. Those that return begin and end in Stand, so they join without a jump;
 * Death ends in Lying.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>Movements of wolves, hounds and mounts. Each takes a time in seconds and gives a stance.</summary>
public static class WolfClips
{
    /// <summary>
    /// For Run and Walk this is the time of one stride, for the others the time of the last key.
    /// Duck shares DodgeLength.
    /// </summary>
    public const float RunLength = 0.52f, WalkLength = 1.1f, BiteLength = 0.95f, HitLength = 0.55f, DodgeLength = 0.65f, DeathLength = 1.2f;

    /// <summary>
    /// Must stay above the poses built from it: static fields are set in the order of the text, and
    /// a pose placed higher would copy a Stand that is not set yet. Lunge and Snap depend on each
    /// other's order in the same way.
    /// </summary>
    private static readonly WolfPose Stand = new()
    {
        Neck = new(4, 0, 0), Head = new(2, 0, 0), FrontLeft = new(0, 0, 0.07f), FrontRight = new(0, 0, -0.06f),
            HindLeft = new(0, 0, -0.08f), HindRight = new(0, 0, 0.08f), Open = 0.15f,
    };

    public static WolfPose Idle(float time)
    {
        // Two slow sines multiplied make the glances uneven in size and time, so the head does not
        // sway like a pendulum. The jaw below moves at twice the rate of the breath.
        float breath = MathF.Sin(time * 2.1f), look = MathF.Sin(time * 0.55f) * MathF.Sin(time * 0.23f + 1);
        return Stand with
        {
            Body = new(0, -0.008f + 0.006f * breath, 0), Spine = new(1.2f * breath, 0, 0), Neck = new(4 + 2 * breath, 22 * look, 0), Head = new(2, 14 * look, 6 * look),
            Tail = new(4 * breath, 16 * MathF.Sin(time * 1.7f)), Open = 0.16f + 0.10f * MathF.Max(0, MathF.Sin(time * 4.2f)),
        };
    }

    /// <summary>A gallop: hind legs gather under the body, then it stretches.</summary>
    public static WolfPose Run(float time)
    {
        // The part of the stride that has passed, as an angle: 0.13 s is a quarter of 0.52 s, so a
        // quarter turn.
        float phase = time / RunLength % 1 * MathF.Tau;
        // In the first half turn the paw swings from back to front in the air, highest at a
        // quarter; in the second half it stays at height 0 and moves back.
        static Vector3 Paw(float phase, float reach) => new(-0.03f * MathF.Sign(reach), MathF.Max(0, MathF.Sin(phase)) * 0.20f, -MathF.Cos(phase) * MathF.Abs(reach));
        // Paws differ only by their offset in phase: 0.75 lets the right front paw trail the left
        // by about 0.06 s.
        return new()
        {
            Body = new(0, -0.06f + 0.06f * MathF.Sin(phase + 0.6f), 0), Turn = new(-7 * MathF.Sin(phase + 0.3f), 0, 0), Spine = new(15 * MathF.Cos(phase + 0.5f), 0, 0),
            Neck = new(14 - 8 * MathF.Cos(phase + 0.5f), 0, 0), Head = new(-10, 0, 0), Tail = new(26 + 12 * MathF.Sin(phase), 5 * MathF.Sin(phase)), Open = 0.55f,
            FrontLeft = Paw(phase, 0.34f), FrontRight = Paw(phase - 0.75f, 0.34f), HindLeft = Paw(phase + 2.7f, 0.36f), HindRight = Paw(phase + 2.1f, 0.36f),
        };
    }

    /// <summary>A walk for town streets and riders without haste.</summary>
    public static WolfPose Walk(float time)
    {
        float phase = time / WalkLength % 1 * MathF.Tau;
        // The same step as in Run, but lower and shorter.
        static Vector3 Paw(float phase) => new(0, MathF.Max(0, MathF.Sin(phase)) * 0.085f, -MathF.Cos(phase) * 0.17f);
        // Left and right are half a stride apart, so one paw of each pair is down at any moment.
        // Body and neck use twice the phase, for one bob with each step of a pair.
        return Stand with
        {
            Body = new(0, -0.025f + 0.010f * MathF.Cos(phase * 2), 0), Spine = new(0, 5 * MathF.Sin(phase), 0),
                Neck = new(6 + 3 * MathF.Cos(phase * 2), 0, 0), Tail = new(4, 9 * MathF.Sin(phase)),
            FrontLeft = Paw(phase), FrontRight = Paw(phase + MathF.PI), HindLeft = Paw(phase - 1.5f), HindRight = Paw(phase - 1.5f + MathF.PI),
        };
    }

    private static readonly WolfPose Crouch = Stand with
    {
        Body = new(0, -0.16f, -0.20f), Turn = new(7, 0, 0), Spine = new(-4, 0, 0), Neck = new(14, 0, 0), Head = new(-14, 0, 0), Tail = new(18, 0), Open = 0.35f,
        FrontLeft = new(0.03f, 0, 0.16f), FrontRight = new(-0.03f, 0, 0.08f), HindLeft = new(0.02f, 0, 0.02f), HindRight = new(-0.02f, 0, 0.10f),
    };
    private static readonly WolfPose Lunge = Stand with
    {
        Body = new(0, 0.06f, 0.42f), Turn = new(-17, 0, 0), Spine = new(-10, 0, 0), Neck = new(6, 0, 0), Head = new(10, 0, 12), Tail = new(34, 0), Open = 1.25f,
        FrontLeft = new(0, 0.34f, 0.62f), FrontRight = new(0, 0.26f, 0.52f), HindLeft = new(0.02f, 0, 0), HindRight = new(-0.02f, 0, 0.08f),
    };
    /// <summary>
    /// Takes spine, tail and hind paws from Lunge, so only the front of the body moves as the jaws
    /// shut from 1.25 to 0.
    /// </summary>
    private static readonly WolfPose Snap = Lunge with { Body = new(0, -0.05f, 0.40f), Turn = new(-6, 0, 0),
        Neck = new(18, 8, 0), Head = new(14, 10, -16), Open = 0, FrontLeft = new(0, 0, 0.50f), FrontRight = new(0, 0, 0.42f) };

    /// <summary>
    /// Naming Snap twice holds it from 0.52 to 0.66 s; Hit, Dodge and Duck hold their poses in the
    /// same way.
    /// </summary>
    public static WolfPose Bite(float time) => Keys(time, (0, Stand), (0.26f, Crouch), (0.42f, Lunge), (0.52f, Snap), (0.66f, Snap), (BiteLength, Stand));

    /// <summary>
    /// Shared by Hit, which recovers from it, and Death, which goes on to Buckled: a change here
    /// shows in both.
    /// </summary>
    private static readonly WolfPose Struck = Stand with
    {
        Body = new(-0.08f, -0.12f, -0.16f), Turn = new(4, -8, 10), Spine = new(4, -18, 8),
            Neck = new(-12, -34, 0), Head = new(10, -26, -14), Tail = new(-34, 0), Open = 0.9f,
        FrontLeft = new(0, 0.08f, -0.04f), FrontRight = new(0, 0, -0.14f),
    };

    public static WolfPose Hit(float time) => Keys(time, (0, Stand), (0.10f, Struck), (0.22f, Struck), (HitLength, Stand));

    private static readonly WolfPose Aside = Stand with
    {
        Body = new(0.34f, -0.17f, -0.12f), Turn = new(4, 15, 8), Spine = new(-4, 10, 4), Neck = new(24, -26, 0), Head = new(-14, -10, 8), Tail = new(22, -16), Open = 0.4f,
        FrontLeft = new(0.46f, 0, -0.04f), FrontRight = new(0.34f, 0, 0.08f), HindLeft = new(0.26f, 0, -0.06f), HindRight = new(0.20f, 0, 0.06f),
    };

    /// <summary>A low hop to the side and back, with the eyes on the attacker.</summary>
    public static WolfPose Dodge(float time) => Keys(time, (0, Stand), (0.08f, Hopping(0.45f)), (0.17f, Aside), (0.38f, Aside), (0.50f, Hopping(0.5f)), (DodgeLength, Stand));

    /// <summary>
    /// A moment in flight, part of the way to Aside: at 0.45 the body is 0.153 to the side. The
    /// lift comes after the mix, so its height does not depend on the way; the right hind paw gets
    /// none.
    /// </summary>
    private static WolfPose Hopping(float way)
    {
        var (pose, lift) = (WolfPose.Mix(Stand, Aside, way), new Vector3(0, 0.09f, 0));
        return pose with { FrontLeft = pose.FrontLeft + lift, FrontRight = pose.FrontRight + lift, HindLeft = pose.HindLeft + lift * 0.6f };
    }

    private static readonly WolfPose Low = Stand with
    {
        Body = new(0, -0.22f, -0.14f), Turn = new(5, 0, 0), Spine = new(-3, 0, 0), Neck = new(34, 10, 0), Head = new(8, 12, 10), Tail = new(-30, 0), Open = 0,
        FrontLeft = new(0.05f, 0, 0.12f), FrontRight = new(-0.05f, 0, 0.04f),
    };

    /// <summary>A duck below the blow, in place of a block with a shield.</summary>
    public static WolfPose Duck(float time) => Keys(time, (0, Stand), (0.12f, Low), (0.36f, Low), (DodgeLength, Stand));

    /// <summary>
    /// Carries the fall between the blow and the ground: the body is already at -0.36 and leans by
    /// 22 of the final 78 degrees.
    /// </summary>
    private static readonly WolfPose Buckled = Stand with { Body = new(0.03f, -0.36f, -0.04f), Turn = new(10, 0, -22),
        Spine = new(6, 8, -6), Neck = new(26, 10, 0), Head = new(14, 0, -12), Tail = new(-26, 6), Open = 0.5f,
        FrontLeft = new(0.05f, 0, 0.16f), FrontRight = new(0, 0, -0.14f), HindLeft = new(0.05f, 0, 0.10f) };
    private static readonly WolfPose Lying = new()
    {
        Body = new(0.05f, -0.640f, 0), Turn = new(0, 0, -78), Spine = new(6, 0, -3), Neck = new(8, 4, 0), Head = new(6, 6, 0), Tail = new(-14, 8), Open = 0.35f, Limp = 1,
        FrontLeft = new(0, 0.10f, 0.14f), FrontRight = new(0, 0.05f, 0.02f), HindLeft = new(0, 0.12f, 0.18f), HindRight = new(0, 0.06f, 0.06f),
    };

    public static WolfPose Death(float time) => Keys(time, (0, Stand), (0.12f, Struck), (0.60f, Buckled), (DeathLength, Lying));

    /// <summary>
    /// Needs two keys or more, with times that rise: equal neighbours would divide by zero.
    /// </summary>
    private static WolfPose Keys(float time, params (float Time, WolfPose Pose)[] keys)
    {
        // Stops at the last key at the latest, so a time past the end still has a pair to blend.
        int next = 1;
        while (next < keys.Length - 1 && keys[next].Time < time) next++;
        // Outside the keys the clamp holds the first or last pose, so Death stays in Lying after
        // 1.2 s.
        float t = Math.Clamp((time - keys[next - 1].Time) / (keys[next].Time - keys[next - 1].Time), 0, 1);
        // Eases in and out, so the movement comes to rest at each key: a quarter of the time gives
        // about 0.16 of the way, half gives half. Bite at 0.34 s is thus midway between Crouch and
        // Lunge.
        return WolfPose.Mix(keys[next - 1].Pose, keys[next].Pose, t * t * (3 - 2 * t));
    }
}
