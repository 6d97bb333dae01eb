/*
 * Turns a Pose into turns and places of bones, written into the _turn and _place arrays that Rig
 * holds and that Turns and PlaceOf read afterwards. Solve goes from the trunk outward, because
 * each limb starts from what its parents have just been given. Feet get their targets first, so
 * that the hips can sink until both legs reach; arms, cloak, hair and face follow the trunk in its
 * final place. One solver holds one stance at a time, and the next Solve overwrites it.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Puts one body into a stance. Hands and feet are given as places; two-bone
/// reaching finds elbows and knees, so one clip fits a gnome and a troll and no foot slides.
/// </summary>
public sealed class PoseSolver(Body body) : Rig(body.Skeleton)
{
    public void Solve(Pose pose)
    {
        // The height of the thigh at rest turns leg lengths into the body's own measure, for both
        // legs.
        float leg = _rest[Bone.LeftThigh].Y;
        var (left, right) = (FootTarget(pose.LeftFoot, 1, leg), FootTarget(pose.RightFoot, -1, leg));
        Trunk(pose, leg, 0);
        // The leg that lacks more decides: if one needs 0.05 and the other 0.02, the hips go down
        // by 0.05.
        float sink = MathF.Max(Overreach(Bone.LeftThigh, left.Ankle), Overreach(Bone.RightThigh, right.Ankle));
        if (sink > 0 && !pose.Seated) Trunk(pose, leg, sink); // never lift a foot because the hips stand too high
        Leg(Bone.LeftThigh, left, pose.LeftFoot);
        Leg(Bone.RightThigh, right, pose.RightFoot);
        Arm(Bone.LeftShoulder, pose.Left, 1);
        Arm(Bone.RightShoulder, pose.Right, -1);
        // The left arm is solved again only now, as it needs the turn and place of the right hand
        // and its weapon.
        if (pose.BothHands > 0.01f) Arm(Bone.LeftShoulder, pose.Left, 1, pose.BothHands);
        Hanging(pose);
        Features(pose.Face);
    }

    /// <summary>
    /// Shares turns among bones that add up along the chain: a bow of 20 degrees gives spine and
    /// chest 10 each, so the chest stands at 20. The thighs follow here only to get their places;
    /// Leg sets their turns. Each call starts from the rest place, so a second one with a sink does
    /// not add to the first.
    /// </summary>
    private void Trunk(Pose pose, float leg, float sink)
    {
        _turn[(int)Bone.Hips] = Turn(pose.HipsTurn);
        _place[(int)Bone.Hips] = _rest[Bone.Hips] + pose.Hips * leg - new Vector3(0, sink, 0);
        Follow(Bone.Spine, Turn(pose.Spine * 0.5f));
        Follow(Bone.Chest, Turn(pose.Spine * 0.5f));
        Follow(Bone.Neck, Turn(pose.Head * 0.4f));
        Follow(Bone.Head, Turn(pose.Head * 0.6f));
        Follow(Bone.LeftThigh, Matrix4x4.Identity);
        Follow(Bone.RightThigh, Matrix4x4.Identity);
    }

    private void Hanging(Pose pose)
    {
        // Cloak and long hair keep hanging down while the body bows; lying, they follow the back.
        bool lying = MathF.Abs(pose.HipsTurn.X) > 50;
        var heading = lying ? _turn[(int)Bone.Chest] : Matrix4x4.CreateRotationY(pose.HipsTurn.Y * MathF.PI / 180);
        float root = lying ? 0 : pose.Cape, tip = root * 1.15f;
        Follow(Bone.Cape, Matrix4x4.Identity);
        // Replaces the turn that Follow gave, so the cloak keeps the heading of the hips but not
        // their bow. The tip comes after it for the same reason.
        _turn[(int)Bone.Cape] = Turn(new(root, 0, 0)) * heading;
        Follow(Bone.CapeTip, Matrix4x4.Identity);
        _turn[(int)Bone.CapeTip] = Turn(new(tip, 0, 0)) * heading;
        // Hair turns back against the bow: 30 degrees of head and spine together give -12 to the
        // root and -9 to the tip, before the cloak's share is added.
        float upright = lying ? 0 : -(pose.Head.X + pose.Spine.X);
        Follow(Bone.Hair, Turn(new(upright * 0.4f + root * 0.15f, 0, 0)));
        Follow(Bone.HairTip, Turn(new(upright * 0.3f + tip * 0.35f, 0, 0)));
    }

    private void Features(Mien face)
    {
        float up = 0.035f * body.Build.Head * Math.Clamp(face.Lift, -1, 1);
        Follow(Bone.Lids, Turn(new(62 * Math.Clamp(face.Closed, 0, 1), 0, 0)));
        Follow(Bone.Jaw, Turn(new(11 * Math.Clamp(face.Open, 0, 1), 0, 0)));
        for (int side = -1; side <= 1; side += 2)
        {
            var brow = side > 0 ? Bone.LeftBrow : Bone.RightBrow;
            Follow(brow, Turn(new(0, 0, 12 * side * Math.Clamp(face.Frown, -1, 1))));
            // Must come after Follow, which sets the place anew; otherwise the lift would add up
            // from stance to stance.
            _place[(int)brow] += Vector3.TransformNormal(new Vector3(0, 1, 0.28f), _turn[(int)Bone.Head]) * up; // foreheads lean back, brows stay out
        }
    }

    /// <summary>
    /// Bones are found by counting on from the shoulder, so the order of the Bone enum matters.
    /// Side is 1 for left and -1 for right and mirrors x; join is how far the hand goes over to the
    /// right one's grip.
    /// </summary>
    private void Arm(Bone shoulder, HandPose hand, int side, float join = 0)
    {
        Bone upper = shoulder + 1, lower = shoulder + 2, fist = shoulder + 3, weapon = shoulder + 4;
        var chest = _turn[(int)Bone.Chest];
        // The shoulder lifts only for a hand above -0.15: at 0.35 it turns 13 degrees, from 0.85
        // on the full 26.
        float raise = Math.Clamp(hand.Reach.Y + 0.15f, 0, 1) * 26 * MathF.PI / 180;
        Follow(shoulder, Matrix4x4.CreateRotationZ(raise * side));
        Follow(upper, Matrix4x4.Identity);
        float reach = (_rest[lower] - _rest[upper]).Length() + (_rest[fist] - _rest[lower]).Length();
        Vector3 Outward(Vector3 v) => Vector3.TransformNormal(v with { X = v.X * side }, chest);
        var restWay = Vector3.Normalize(_rest[lower] - _rest[upper]);
        var hinge = Vector3.Cross(restWay, Vector3.UnitZ);
        var wrist = _place[(int)upper] + Outward(hand.Reach) * reach;
        if (join > 0)
        {
            // The second hand closes around the same grip, a fist's width nearer to its end.
            float size = body.Scale * body.Build.Hand * 1.08f;
            var along = Vector3.TransformNormal(Vector3.UnitZ, _turn[(int)Bone.RightWeapon]);
            var grip = _place[(int)Bone.RightHand] + Vector3.TransformNormal(body.ArmWay with { X = -body.ArmWay.X }, _turn[(int)Bone.RightHand]) * 0.09f * size;
            var hold = grip - along * 0.105f * size;
            var fingers = Square(hold - _place[(int)upper], along);
            wrist = Vector3.Lerp(wrist, hold - fingers * 0.09f * size, join);
            // Goes back into the chest's frame, since Outward below turns it out again. That fits
            // only side 1, the one that joins.
            hand = hand with { Weapon = Vector3.TransformNormal(along, Matrix4x4.Transpose(chest)) };
        }
        Reach(upper, lower, fist, wrist, Outward(hand.Elbow), restWay, hinge);
        _turn[(int)fist] = _turn[(int)lower];
        if (hand.Weapon.LengthSquared() > 0.05f)
        {
            var way = Vector3.Normalize(Outward(hand.Weapon));
            var fingers = Vector3.TransformNormal(restWay, _turn[(int)lower]);
            // An arm stretched along the weapon would leave the edge free to roll; it shall look down.
            fingers -= Vector3.UnitY * 0.9f * MathF.Pow(MathF.Abs(Vector3.Dot(fingers, way)), 3);
            // Square takes out the part of the fingers that runs along the weapon, as Basis needs
            // two directions at right angles.
            _turn[(int)fist] = Basis(restWay, Vector3.UnitZ, Square(fingers, way), way);
        }
        Follow(weapon, Matrix4x4.Identity);
        Follow(side > 0 ? Bone.LeftFingers : Bone.RightFingers, Turn(new(0, 0, 88 * side * hand.Open)));
    }

    private void Leg(Bone thigh, (Vector3 Ankle, Matrix4x4 Turn, Matrix4x4 Flat) target, FootPose pose)
    {
        Bone shin = thigh + 1, foot = thigh + 2, toe = thigh + 3;
        // Knees point between the way of the hips and that of the foot, with the hips counting a
        // little more.
        var ahead = Vector3.TransformNormal(Vector3.UnitZ, _turn[(int)Bone.Hips]) + Vector3.TransformNormal(Vector3.UnitZ, target.Flat) * 0.8f;
        var restWay = Vector3.Normalize(_rest[shin] - _rest[thigh]);
        Reach(thigh, shin, foot, target.Ankle, ahead, restWay, Vector3.UnitX);
        // Set outright and not through Follow, or the sole would tilt with the shin.
        _turn[(int)foot] = target.Turn;
        Follow(toe, Matrix4x4.Identity);
        if (pose.Heel > 0 && pose.Place.Y < 0.02f) _turn[(int)toe] = target.Flat; // toes stay flat while the heel lifts
    }

    private (Vector3 Ankle, Matrix4x4 Turn, Matrix4x4 Flat) FootTarget(FootPose foot, int side, float leg)
    {
        Vector3 ankle = _rest[side > 0 ? Bone.LeftFoot : Bone.RightFoot], ball = _rest[side > 0 ? Bone.LeftToe : Bone.RightToe];
        // A lifted heel turns about the ball, which raises the ankle. With Heel at 0 both turns
        // are the same and cancel out, so the ankle is just its rest place plus the shift.
        var pivot = foot.Heel > 0 ? ball : new Vector3(ankle.X, 0.01f, ankle.Z - 0.05f);
        var flat = Matrix4x4.CreateRotationY(foot.Out * side * MathF.PI / 180);
        var turn = Matrix4x4.CreateRotationX(foot.Heel * MathF.PI / 180) * flat;
        var shift = new Vector3((foot.Place.X + (body.Build.Stance - 1) * 0.1f) * side, foot.Place.Y, foot.Place.Z) * leg;
        // The turn happens below the ankle; the pivot on the ground keeps its place.
        var ground = ankle + Vector3.TransformNormal(pivot - ankle, flat);
        return (ground + Vector3.TransformNormal(ankle - pivot, turn) + shift, turn, flat);
    }

    /// <summary>
    /// Tells how far the hips must sink for this leg, negative if it has length to spare. With a
    /// length of 1 and the foot 0.6 aside, the thigh may stand 0.8 above the ankle; at 0.9 the
    /// answer is 0.1. If the foot is too far aside for any height, the thigh goes down level with
    /// the ankle.
    /// </summary>
    private float Overreach(Bone thigh, Vector3 ankle)
    {
        // Stays below the 0.997 at which Reach cuts a limb short, so a leg that has sunk this far
        // still meets its target.
        float length = ((_rest[thigh + 1] - _rest[thigh]).Length() + (_rest[thigh + 2] - _rest[thigh + 1]).Length()) * 0.995f;
        var gap = _place[(int)thigh] - ankle;
        float flat = gap.X * gap.X + gap.Z * gap.Z;
        return flat > length * length ? gap.Y : gap.Y - MathF.Sqrt(length * length - flat);
    }
}
