/*
 * Blends bones for points of the rest pose. Torso is the base: Arm, Skirt and Cape fall back on it
 * near the trunk so that their seams bend with the body, and Foot extends Leg in the same way.
 * Each blend starts from one bone or blend and mixes others in over Smooth ramps, so the order of
 * the steps matters. Arm, Leg and Foot use the left limb's bones, while Torso and Skirt choose the
 * side by x.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Bone weights as functions of the place in the rest pose. Skin and the cloth above it ask the same
/// function, so they bend alike.
/// </summary>
public sealed class Weights(Body body)
{
    private readonly Skeleton _bones = body.Skeleton;

    public BoneBlend Torso(Vector3 p)
    {
        float place = (p.Y - body.Spine(0).Y) / body.Trunk;
        BoneBlend blend = Bone.Hips;
        blend = blend.Mix(Bone.Spine, Smooth(0.16f, 0.40f, place));
        blend = blend.Mix(Bone.Chest, Smooth(0.42f, 0.68f, place));
        blend = blend.Mix(Bone.Neck, Smooth(0.97f, 1.10f, place));
        // The sideways ramps below are all zero at x 0, so changing sides there leaves no seam.
        var side = p.X > 0;
        float outward = MathF.Abs(p.X) / body.Build.Shoulders;
        // Zero up to 0.62 of the trunk, full from 0.90 to 0.98 and zero again at 1.06, so neither
        // waist nor head is dragged along by an arm.
        float high = Smooth(0.62f, 0.90f, place) * (1 - Smooth(0.98f, 1.06f, place));
        blend = blend.Mix(side ? Bone.LeftShoulder : Bone.RightShoulder, Smooth(0.35f, 0.85f, outward) * high * 0.75f);
        blend = blend.Mix(side ? Bone.LeftArm : Bone.RightArm, Smooth(0.80f, 1.20f, outward) * high * 0.45f);
        float low = 1 - Smooth(-0.16f, 0.06f, place);
        return blend.Mix(side ? Bone.LeftThigh : Bone.RightThigh, low * Smooth(0.02f, 0.08f, MathF.Abs(p.X)) * 0.5f);
    }

    /// <summary>For the left arm; mirroring makes the right one.</summary>
    public BoneBlend Arm(Vector3 p)
    {
        float upper = Along(p, Bone.LeftArm, Bone.LeftForearm), lower = Along(p, Bone.LeftForearm, Bone.LeftHand);
        // The switch at 0.2 does not show, because the following mix has already given everything
        // to the arm bone at 0.14.
        var blend = upper < 0.2f ? Torso(p) : Bone.LeftArm;
        blend = blend.Mix(Bone.LeftArm, Smooth(-0.20f, 0.14f, upper));
        blend = blend.Mix(Bone.LeftForearm, Smooth(0.82f, 1.18f, upper));
        return blend.Mix(Bone.LeftHand, Smooth(0.90f, 1.06f, lower));
    }

    public BoneBlend Leg(Vector3 p)
    {
        float knee = _bones[Bone.LeftShin].Y, hip = _bones[Bone.LeftThigh].Y, ankle = _bones[Bone.LeftFoot].Y;
        BoneBlend blend = Bone.LeftThigh;
        blend = blend.Mix(Bone.Hips, Smooth(hip - 0.02f * body.Scale, hip + 0.09f * body.Scale, p.Y));
        blend = blend.Mix(Bone.LeftShin, 1 - Smooth(knee - 0.05f * body.Scale, knee + 0.05f * body.Scale, p.Y));
        return blend.Mix(Bone.LeftFoot, 1 - Smooth(ankle - 0.01f, ankle + 0.05f * body.Scale, p.Y));
    }

    public BoneBlend Foot(Vector3 p)
    {
        var toe = _bones[Bone.LeftToe];
        // Skin above the ankle joint can reach as far forward as the toe, so the height test keeps
        // it on the Leg blend.
        return Leg(p).Mix(Bone.LeftToe, Smooth(toe.Z - 0.02f, toe.Z + 0.02f, p.Z) * (p.Y < _bones[Bone.LeftFoot].Y ? 1 : 0));
    }

    /// <summary>Skirts and robes: the hips lead, the thighs push from inside, further down the shins.</summary>
    public BoneBlend Skirt(Vector3 p)
    {
        float hip = _bones[Bone.LeftThigh].Y, knee = _bones[Bone.LeftShin].Y;
        if (p.Y > hip) return Torso(p);
        float down = Smooth(hip + 0.04f * body.Scale, hip - 0.10f * body.Scale, p.Y);
        float left = Smooth(-0.075f * body.Scale, 0.075f * body.Scale, p.X);
        BoneBlend legs = ((BoneBlend)Bone.RightThigh).Mix(Bone.LeftThigh, left);
        BoneBlend shins = ((BoneBlend)Bone.RightShin).Mix(Bone.LeftShin, left);
        legs = legs.Mix(shins, (1 - Smooth(knee - 0.25f * body.Scale, knee, p.Y)) * 0.6f);
        // Below the hip the trunk's part is read at one height just above it, so it does not
        // change further down. It keeps at least 5 percent, as the legs get at most 0.95.
        return Torso(p with { Y = hip + 0.02f }).Mix(legs, down * 0.95f);
    }

    /// <summary>The collar lies on the shoulders, the rest hangs from two bones in a row.</summary>
    public BoneBlend Cape(Vector3 p)
    {
        float place = (p.Y - body.Spine(0).Y) / body.Trunk;
        float low = _bones[Bone.CapeTip].Y;
        // The torso is mixed in last, so from 0.97 of the trunk upward it replaces both cape bones
        // and the collar cannot swing.
        return ((BoneBlend)Bone.Cape).Mix(Bone.CapeTip, Smooth(low + 0.30f * body.Scale, low - 0.22f * body.Scale, p.Y)).Mix(Torso(p), Smooth(0.70f, 0.97f, place));
    }

    /// <summary>
    /// Gives 0 at the first joint, 1 at the second, and values below 0 or above 1 beyond them. The
    /// joints must not coincide, since their squared distance is the divisor.
    /// </summary>
    private float Along(Vector3 p, Bone from, Bone to)
    {
        var way = _bones[to] - _bones[from];
        return Vector3.Dot(p - _bones[from], way) / way.LengthSquared();
    }
}
