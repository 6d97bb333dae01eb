/*
 * Builds the skin meshes of a body from its measures and skeleton. Trunk, neck, arms, legs and
 * feet are lofted through cross sections, then skinned through one shared set of weights, while
 * hands are left to Hand, which bends tubes around a grip. Paired limbs are modelled on the left
 * and mirrored at the end. Torso detail depends on Where, which turns a point into shares of the
 * trunk, so the same numbers fit bodies of different size.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>The bare body: torso, arms, legs, hands, feet. Each is its own mesh, skinned to the shared bones.</summary>
public sealed class Limbs(Body body, Paint skin)
{
    private readonly Weights _weights = new(body);

    /// <summary>
    /// Muscle runs before Anatomy, so the shading is painted on the surface as already pushed out.
    /// The loft ends at 1.06, above the neck's foot at 0.95, so the two overlap.
    /// </summary>
    public Shape Torso() => new Shape(body.Detail)
        .Loft(body.TorsoRun(-0.17f, 1.06f, 40, _ => 0), 44, skin).Move(Muscle).Repaint(Anatomy).Skin(_weights.Torso).Shaded(80);

    /// <summary>
    /// Place is the height as a share of the trunk, across is 0 on the midline and 1 at the flank
    /// on either side, and front is 0 from the centre backward, reaching 1 at 0.6 of the front
    /// depth.
    /// </summary>
    private (float Place, float Across, float Front) Where(Vector3 p)
    {
        float place = (p.Y - body.Spine(0).Y) / body.Trunk;
        var section = body.TorsoAt(place);
        return (place, MathF.Abs(p.X) / section.Side, Curve.Smooth(0, 0.6f, (p.Z - section.Centre.Z) / section.FrontDepth));
    }

    // Chest, a groove down the middle and a hint of ribs: bare skin needs something for the light to catch.
    private Vector3 Muscle(Vector3 p)
    {
        var (place, across, front) = Where(p);
        // Full between 0.68 and 0.78 of the trunk and fading out beyond, strongest 0.40 of the way
        // to the flank.
        float chest = 0.020f * Bump(across, 0.40f, 0.30f) * Smooth(0.58f, 0.68f, place) * Smooth(0.92f, 0.78f, place);
        float groove = -0.010f * Bump(across, 0, 0.10f) * Smooth(0.16f, 0.30f, place) * Smooth(0.90f, 0.80f, place);
        // One wave of the sine takes 2π / 46, about 0.137 of the trunk, so fewer than three
        // ripples fit between the fades.
        float belly = 0.005f * MathF.Sin(place * 46) * Bump(across, 0.20f, 0.16f) * Smooth(0.22f, 0.32f, place) * Smooth(0.60f, 0.54f, place);
        // Only Z moves, and front keeps the back untouched. A bust above 0 cuts the relief to 30%,
        // the chest from 0.020 to 0.006.
        return p with { Z = p.Z + (chest + groove + belly) * front * body.Scale * (body.Build.Bust > 0 ? 0.3f : 1) };
    }

    private Paint Anatomy(Vector3 p, Paint paint)
    {
        var (place, across, front) = Where(p);
        paint = paint.Toward(Vector3.One, 0.13f * front * Bump(across, 0, 0.55f) * Smooth(0.85f, 0.45f, place));
        // The shadow under the chest climbs outward: its middle lies at 0.615 on the midline and
        // at 0.636 where across is 0.42.
        paint = paint.Darker(1 - 0.20f * front * Bump(place, 0.615f + 0.05f * across, 0.030f) * Bump(across, 0.42f, 0.28f));
        return paint.Darker(1 - 0.45f * front * Bump(place, 0.285f, 0.014f) * Bump(across, 0, 0.05f));
    }

    public Shape Neck()
    {
        var bones = body.Skeleton;
        float girth = body.Scale * body.Build.NeckGirth;
        var top = bones[Bone.Head] + new Vector3(0, body.Build.Head * 0.30f, -body.Build.Head * 0.08f);
        var foot = body.Spine(0.95f);
        var sections = Enumerable.Range(0, 9).Select(i => i / 8f).Select(t => new Section(
            Vector3.Lerp(foot, top, t), Vector3.UnitX, Vector3.UnitZ,
            girth * Lerp(0.086f, 0.057f, Smooth(0, 0.55f, t)), girth * Lerp(0.070f, 0.055f, Smooth(0, 0.6f, t)),
                girth * Lerp(0.084f, 0.059f, Smooth(0, 0.55f, t)))).ToList();
        // The foot keeps the torso's weights and the head takes over from the neck bone upward, so
        // the neck bends with both instead of tearing away from either.
        return new Shape(body.Detail).Loft(sections, 18, skin).Skin(p => _weights.Torso(p).Mix(Bone.Head, Smooth(bones[Bone.Neck].Y, top.Y - 0.02f, p.Y))).Shaded(80);
    }

    public Shape Arms() => new Shape(body.Detail)
        .Loft(body.ArmRun(-0.30f, 2.02f, 26, _ => 0), 16, skin).Skin(_weights.Arm).Shaded(80).WithMirror();

    public Shape Legs() => new Shape(body.Detail)
        .Loft(body.LegRun(-0.20f, 2.05f, 26, _ => 0), 18, skin).Skin(_weights.Leg).Shaded(80).WithMirror();

    public Shape Hands(Paint paint, float grow = 0) => new Hand(body, paint, grow).Make().WithMirror();

    public Shape Feet()
    {
        var ankle = body.Skeleton[Bone.LeftFoot];
        float s = body.Scale * body.Build.Foot;
        var toes = new Shape(body.Detail);
        for (int toe = 0; toe < 4; toe++)
        {
            // The big toe is 0.021, the others 0.0145, 0.0135 and 0.0125. The squared term below
            // sets them back along a curve, 0.196 to 0.1645 from the ankle.
            float size = (toe == 0 ? 0.021f : 0.0155f - toe * 0.001f) * s;
            var place = new Vector3(ankle.X + (-0.026f + toe * 0.021f) * s, size * 0.92f, ankle.Z + (0.196f - toe * toe * 0.0035f) * s);
            toes.Ball(place, new(size, 0, 0), new(0, size, 0), new(0, 0, size * 1.7f), skin, 9, 7);
            toes.Ball(place + new Vector3(0, size * 0.55f, size * 1.1f), new(size * 0.55f, 0, 0), new(0, size * 0.35f, 0), new(0, 0, size * 0.5f),
                skin.Darker(0.6f), 7, 5);
        }
        // Foot returns the left one only, so mirroring waits until the toes are added; other
        // callers must mirror too.
        return Foot(skin, 0, 1).Add(toes.Skin(Bone.LeftToe).Shaded(70)).WithMirror();
    }

    /// <summary>Heel to toe; boots use the same form, a little larger.</summary>
    public Shape Foot(Paint paint, float grow, float round)
    {
        var ankle = body.Skeleton[Bone.LeftFoot];
        float s = body.Scale * body.Build.Foot;
        var form = new Profile( // from heel to toe: half width, height, shift outward
            [-0.078f, 0.006f, 0.030f, 0.000f], [-0.070f, 0.024f, 0.050f, 0.000f], [-0.055f, 0.034f, 0.070f, 0.000f], [-0.010f, 0.036f, 0.098f, 0.000f],
                [0.045f, 0.040f, 0.075f, 0.002f],
            [0.110f, 0.049f, 0.050f, 0.005f], [0.160f, 0.044f, 0.038f, 0.004f], [0.185f, 0.030f, 0.028f, 0.001f], [0.200f, 0.006f, 0.018f, 0.000f]);
        int steps = body.Detail.Fewer(22, 9);
        var sections = Enumerable.Range(0, steps + 1).Select(i => Lerp(-0.078f, 0.200f, i / (float)steps)).Select(z =>
        {
            float stretch = 1 + grow * 4 * MathF.Sign(z);
            // The centre sits 0.016 above the ground and the section reaches 0.016 down, which
            // keeps the sole at Y = 0 whatever grow and round are.
            var centre = new Vector3(ankle.X + form.At(z, 3) * s, 0.016f * s, ankle.Z + z * s * stretch);
            // Minus X, with Y up, gives a run toward +Z the same handedness as the neck's X and Z
            // axes give its upward run.
            return new Section(centre, -Vector3.UnitX, Vector3.UnitY, form.At(z, 1) * s + grow, (form.At(z, 2) - 0.016f) * s * round + grow, 0.016f * s, 2.5f);
        }).ToList();
        return new Shape(body.Detail).Loft(sections, 18, paint).Skin(_weights.Foot).Shaded(65);
    }
}

/// <summary>A hand closed around a grip along the thumb side. The outer joints of the fingers open together.</summary>
public sealed class Hand(Body body, Paint paint, float grow)
{
    private readonly Vector3 _wrist = body.Skeleton[Bone.LeftHand];
    private readonly Vector3 _along = body.ArmWay;
    /// <summary>
    /// For an arm hanging straight down this is -X, toward the body. An arm along Z would make it
    /// zero and flatten the hand.
    /// </summary>
    private readonly Vector3 _palm = Vector3.Cross(body.ArmWay, Vector3.UnitZ);
    private readonly float _size = body.Scale * body.Build.Hand * 1.08f;

    public Shape Make()
    {
        var shape = new Shape(body.Detail);
        Vector3[] palm = [At(-0.012f, 0, 0), At(0.025f, 0.002f, 0.001f), At(0.058f, 0.002f, 0), At(0.088f, 0.001f, 0.002f)];
        shape.Tube(palm, 8, 14, _palm, t => Girth(0.029f + 0.014f * Smooth(0, 0.7f, t)), t => Girth(0.022f - 0.003f * t), (_, _) => paint, 2.4f);
        var fingers = new Shape(body.Detail);
        for (int finger = 0; finger < 4; finger++) Finger(fingers, finger);
        // Weights follow the depth out of the palm: up to 0.004 a point stays with the hand, from
        // 0.020 it belongs to the finger bone.
        fingers.Skin(p => ((BoneBlend)Bone.LeftHand).Mix(Bone.LeftFingers, Smooth(0.004f, 0.020f, Vector3.Dot(p - _wrist, _palm) / _size)));
        Vector3[] thumb = [At(0.018f, 0.026f, 0.006f), At(0.046f, 0.044f, 0.022f), At(0.071f, 0.040f, 0.040f), At(0.086f, 0.022f, 0.050f)];
        shape.Tube(thumb, 9, 9, _along, t => Girth(0.0155f * (1 - 0.35f * t * t)), t => Girth(0.0150f * (1 - 0.35f * t * t)), (_, _) => paint);
        // Fingers are added after the palm and thumb get their single bone, or that call would
        // overwrite their blend.
        return shape.Skin(Bone.LeftHand).Shaded(70).Add(fingers.Shaded(70));
    }

    private void Finger(Shape shape, int finger)
    {
        // Fingers lie at 0.0305, 0.010, -0.0105 and -0.031, counted from the thumb side; the
        // middle two are longest.
        float across = 0.0305f - finger * 0.0205f, reach = finger is 1 or 2 ? 1.08f : finger == 3 ? 0.84f : 1f;
        // Grip 1 gives the closed place and 0 the free one; narrow below 1 draws the tips
        // together.
        Vector3 Joint(Vector2 closed, Vector2 free, float narrow)
        {
            var place = Vector2.Lerp(free, closed, body.Build.Grip);
            return At(0.074f + place.X, across * narrow, place.Y);
        }
        // The first two points ignore the grip. Closed, the first finger runs out to 0.120 and
        // curls back to 0.080, close to the tip of the thumb.
        Vector3[] path =
        [
            At(0.074f, across, 0.002f), At(0.074f + 0.034f * reach, across, 0.006f),
            Joint(new(0.046f * reach, 0.028f), new(0.045f * reach, 0.030f * reach), 1),
            Joint(new(0.030f * reach, 0.048f), new(0.042f * reach, 0.054f * reach), 0.95f), Joint(new(0.006f, 0.050f), new(0.032f * reach, 0.074f * reach), 0.92f),
        ];
        shape.Tube(path, 11, 8, Vector3.UnitZ, t => Girth(0.0130f * (1 - 0.18f * t)), t => Girth(0.0118f * (1 - 0.18f * t)), (_, _) => paint);
    }

    /// <summary>
    /// Grow is added after scaling, so it thickens a small hand by as much as a large one.
    /// </summary>
    private float Girth(float size) => size * _size + grow;

    // Along the fingers, toward the thumb, out of the palm.
    private Vector3 At(float along, float thumb, float palm) =>
        _wrist + (_along * along + Vector3.UnitZ * thumb + _palm * palm) * _size;
}
