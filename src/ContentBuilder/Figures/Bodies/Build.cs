using Ostrel.Engine.Space;
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Measurements of one race and gender. Lengths in metres, the rest as factors of the common body.</summary>
public sealed record Build
{
    public float Height { get; init; } = 1.8f;
    public float Head { get; init; } = 0.285f;        // chin to crown
    public float Neck { get; init; } = 0.055f;
    public float Legs { get; init; } = 0.585f;        // share of the height below the chin
    public float Shoulders { get; init; } = 0.192f;   // middle to shoulder joint
    public float ChestGirth { get; init; } = 1f;
    public float WaistGirth { get; init; } = 1f;
    public float HipGirth { get; init; } = 1f;
    public float NeckGirth { get; init; } = 1f;
    public float ArmLength { get; init; } = 1f;
    public float ArmGirth { get; init; } = 1f;
    public float ForearmGirth { get; init; } = 1f;
    public float LegGirth { get; init; } = 1f;
    public float Hand { get; init; } = 1f;
    public float Grip { get; init; } = 1f;            // 1: fingers close around a handle; 0: they hold nothing and can stretch
    public float Foot { get; init; } = 1f;
    public float Hunch { get; init; }                 // how far the neck leans forward
    public float Belly { get; init; }
    public float Bust { get; init; }
    public float Stance { get; init; } = 1f;          // distance between the feet
}

/// <summary>
/// The body as a few smooth profiles: torso, arm and leg. Skin, cloth and plate all read the same
/// profiles, so every garment fits every race and nothing pokes through.
/// </summary>
public sealed class Body
{
    // Place from hip joint (0) to neck base (1): half width, depth in front, depth behind, squareness.
    private static readonly Profile Torso = new(
        [-0.17f, 0.030f, 0.035f, 0.040f, 2.0f],
        [-0.12f, 0.105f, 0.080f, 0.095f, 2.1f],
        [0.02f, 0.168f, 0.104f, 0.128f, 2.2f],
        [0.20f, 0.158f, 0.100f, 0.104f, 2.2f],
        [0.40f, 0.130f, 0.093f, 0.083f, 2.2f],
        [0.62f, 0.160f, 0.112f, 0.104f, 2.3f],
        [0.80f, 0.187f, 0.122f, 0.122f, 2.4f],
        [0.91f, 0.180f, 0.102f, 0.118f, 2.4f],
        [0.98f, 0.135f, 0.075f, 0.096f, 2.2f],
        [1.04f, 0.082f, 0.062f, 0.074f, 2.0f],
        [1.12f, 0.062f, 0.058f, 0.062f, 2.0f]);

    // Shoulder (0), elbow (1), wrist (2): half width, half depth.
    private static readonly Profile Arm = new(
        [-0.34f, 0.046f, 0.058f], [-0.12f, 0.058f, 0.066f], [0.12f, 0.063f, 0.069f], [0.45f, 0.052f, 0.056f],
        [0.92f, 0.041f, 0.043f], [1.25f, 0.050f, 0.049f], [1.70f, 0.036f, 0.032f], [2.00f, 0.031f, 0.026f]);

    // Hip (0), knee (1), ankle (2): half width, depth in front, depth behind.
    private static readonly Profile Leg = new(
        [-0.20f, 0.070f, 0.070f, 0.075f], [0.05f, 0.092f, 0.092f, 0.096f], [0.45f, 0.078f, 0.084f, 0.078f],
        [0.92f, 0.057f, 0.062f, 0.056f], [1.08f, 0.054f, 0.058f, 0.058f], [1.35f, 0.060f, 0.050f, 0.078f],
        [1.75f, 0.041f, 0.038f, 0.046f], [2.05f, 0.038f, 0.038f, 0.040f]);

    public Build Build { get; }
    public Detail Detail { get; }
    public Skeleton Skeleton { get; } = new();
    public float Scale { get; }                        // girths grow with the figure
    public float Trunk { get; }                        // hip joint to neck base
    public Vector3 ArmWay { get; } = Vector3.Normalize(new Vector3(0.62f, -0.78f, 0));

    public Body(Build build, Detail detail)
    {
        (Build, Detail) = (build, detail);
        float frame = build.Height - build.Head;
        Scale = frame / 1.515f;
        float hip = frame * build.Legs;
        Trunk = frame - build.Neck - hip;
        PlaceJoints(hip);
    }

    private void PlaceJoints(float hip)
    {
        var s = Skeleton;
        s[Bone.Hips] = Spine(0.08f);
        s[Bone.Spine] = Spine(0.32f);
        s[Bone.Chest] = Spine(0.60f);
        s[Bone.Neck] = Spine(1.0f);
        s[Bone.Head] = Spine(1.0f) + new Vector3(0, Build.Neck, Build.Neck * 0.25f + Build.Hunch * 0.35f);
        s[Bone.Hair] = s[Bone.Head] + new Vector3(0, Build.Head * 0.5f, -Build.Head * 0.45f);
        s[Bone.HairTip] = s[Bone.Head] + new Vector3(0, -Build.Head * 0.15f, -Build.Head * 0.45f);
        s[Bone.Cape] = Spine(0.86f) - new Vector3(0, 0, 0.13f * Scale);
        s[Bone.CapeTip] = new Vector3(0, hip * 0.78f, s[Bone.Cape].Z - 0.10f * Scale);
        // The figure moves these to the eyes and brows of its own face.
        s[Bone.Lids] = s[Bone.Head] + new Vector3(0, 0.455f, 0.30f) * Build.Head;
        s[Bone.Jaw] = s[Bone.Head] + new Vector3(0, 0.27f, 0.02f) * Build.Head;
        s.SetPair(Bone.LeftBrow, s[Bone.Head] + new Vector3(0.15f, 0.61f, 0.36f) * Build.Head);

        float upper = 0.275f * Scale * Build.ArmLength, lower = 0.245f * Scale * Build.ArmLength;
        var shoulder = Spine(0.90f) + new Vector3(Build.Shoulders, 0, -0.005f);
        s.SetPair(Bone.LeftShoulder, Spine(0.94f) + new Vector3(0.04f * Scale, 0, 0));
        s.SetPair(Bone.LeftArm, shoulder);
        s.SetPair(Bone.LeftForearm, shoulder + ArmWay * upper);
        s.SetPair(Bone.LeftHand, shoulder + ArmWay * (upper + lower));
        // Right in the grip: a held thing needs no other place than this bone's.
        s.SetPair(Bone.LeftWeapon, s[Bone.LeftHand] + (ArmWay * 0.092f + Vector3.Cross(ArmWay, Vector3.UnitZ) * 0.027f) * Scale * Build.Hand * 1.08f);
        s.SetPair(Bone.LeftFingers, s[Bone.LeftHand] + (ArmWay * 0.112f + Vector3.Cross(ArmWay, Vector3.UnitZ) * 0.010f) * Scale * Build.Hand * 1.08f);

        float ankle = 0.085f * Scale * Build.Foot;
        float apart = 0.088f * Scale * (0.6f + 0.4f * Build.HipGirth);
        s.SetPair(Bone.LeftThigh, new Vector3(apart, hip, 0));
        s.SetPair(Bone.LeftShin, new Vector3(apart * 1.04f, ankle + (hip - ankle) * 0.49f, 0.008f));
        s.SetPair(Bone.LeftFoot, new Vector3(apart * 1.06f, ankle, -0.012f));
        s.SetPair(Bone.LeftToe, new Vector3(apart * 1.08f, 0.02f * Scale, 0.115f * Scale * Build.Foot));
    }

    /// <summary>What the pointer meets. A little room around the shoulders makes small people easier to click.</summary>
    public Capsule Capsule => new(Build.Height - Build.Hunch * 0.4f, Build.Shoulders * 1.2f + 0.08f);

    /// <summary>Middle of the trunk at a place between hip joint (0) and neck base (1).</summary>
    public Vector3 Spine(float place)
    {
        float frame = Build.Height - Build.Head;
        float lean = MathF.Max(place, 0);
        float sway = 0.012f * MathF.Sin(place * MathF.PI * 1.6f);
        return new Vector3(0, frame * Build.Legs + Trunk * place, sway + Build.Hunch * lean * lean);
    }

    public Section TorsoAt(float place, float grow = 0)
    {
        float girth = Scale * Torso.Girth(place, Build);
        float belly = Build.Belly * Bump(place, 0.30f, 0.28f);
        float bust = Build.Bust * Bump(place, 0.72f, 0.12f);
        // Wide shoulders need a wide chest below them, and only there.
        float shoulder = (Build.Shoulders / 0.192f / Scale - 1) * Smooth(0.45f, 0.85f, place) * (1 - Smooth(0.97f, 1.06f, place));
        // Toward the neck the rings tip forward: a collar lies lower in front than behind.
        var ahead = new Vector3(0, -0.55f * Smooth(0.84f, 1.02f, place), 1);
        return new Section(Spine(place), Vector3.UnitX, ahead,
            Torso.At(place, 1) * girth * (1 + shoulder * 0.8f) + belly * 0.6f + grow,
            Torso.At(place, 2) * girth + belly + bust + grow,
            Torso.At(place, 3) * girth + grow, Torso.At(place, 4));
    }

    public Section ArmAt(float place, float grow = 0)
    {
        var s = Skeleton;
        var (centre, along) = place < 0.18f ? ShoulderBend(place)
            : place < 1 ? (Vector3.Lerp(s[Bone.LeftArm], s[Bone.LeftForearm], place), ArmWay)
            : (Vector3.Lerp(s[Bone.LeftForearm], s[Bone.LeftHand], place - 1), ArmWay);
        float girth = Scale * Lerp(Build.ArmGirth, Build.ForearmGirth * Build.ArmGirth, Smooth(0.7f, 1.2f, place));
        var right = Vector3.Cross(along, Vector3.UnitZ);
        float depth = Arm.At(place, 2) * girth + grow;
        return new Section(centre, right, Vector3.UnitZ, Arm.At(place, 1) * girth + grow, depth, depth);
    }

    // The arm grows out of the collarbone and bends down at the joint; a straight arm would leave a ball there.
    private (Vector3 Centre, Vector3 Along) ShoulderBend(float place)
    {
        Vector3 joint = Skeleton[Bone.LeftArm], outward = Vector3.Normalize(new Vector3(0.97f, -0.16f, 0));
        float upper = (Skeleton[Bone.LeftForearm] - joint).Length(), t = Math.Clamp((place + 0.18f) / 0.36f, 0, 1);
        var start = joint - outward * 0.18f * upper;
        var end = joint + ArmWay * 0.18f * upper;
        var along = Vector3.Normalize(Vector3.Lerp(outward, ArmWay, t));
        if (place < -0.18f) return (start + outward * (place + 0.18f) * upper, outward);
        return (start * (1 - t) * (1 - t) + joint * (2 * t * (1 - t)) + end * (t * t), along);
    }

    public Section LegAt(float place, float grow = 0)
    {
        var s = Skeleton;
        var (from, to) = place < 1 ? (s[Bone.LeftThigh], s[Bone.LeftShin]) : (s[Bone.LeftShin], s[Bone.LeftFoot]);
        var centre = from + (to - from) * (place < 1 ? place : place - 1);
        float girth = Scale * Build.LegGirth;
        return new Section(centre, -Vector3.UnitX, Vector3.UnitZ,
            Leg.At(place, 1) * girth + grow, Leg.At(place, 2) * girth + grow, Leg.At(place, 3) * girth + grow);
    }

    public List<Section> TorsoRun(float from, float to, int steps, Func<float, float> grow) => Run(from, to, steps, place => TorsoAt(place, grow(place)));
    public List<Section> ArmRun(float from, float to, int steps, Func<float, float> grow) => Run(from, to, steps, place => ArmAt(place, grow(place)));
    public List<Section> LegRun(float from, float to, int steps, Func<float, float> grow) => Run(from, to, steps, place => LegAt(place, grow(place)));

    private List<Section> Run(float from, float to, int steps, Func<float, Section> at) =>
        [.. Enumerable.Range(0, (steps = Detail.Fewer(steps, 3)) + 1).Select(i => at(Lerp(from, to, i / (float)steps)))];
}

file static class TorsoGirth
{
    public static float Girth(this Profile _, float place, Build build) =>
        Lerp(Lerp(Lerp(build.HipGirth, build.WaistGirth, Smooth(0.05f, 0.38f, place)),
            build.ChestGirth, Smooth(0.45f, 0.75f, place)), build.NeckGirth, Smooth(0.93f, 1.04f, place));
}
