/*
 * Builds a skeleton from the same Body and Skull that shape a human figure. Bare scales the build
 * and hands Figure a callback, which creates a BoneWarrior round that figure's body and skull;
 * Make then joins the parts. They take their places from joints, torso sections and the face, so a
 * change to Frame moves them too. Parts drawn here are bound to bones in their own methods, before
 * they are joined. Head parts are drawn in head units and enlarged by OnHead, the others mostly in
 * lengths multiplied by S.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// A guardsman of bones: the human body's own profiles, with ribs laid where the skin would be. He moves with
/// the same clips and wears the same clothes.
/// </summary>
public sealed class BoneWarrior
{
    private static readonly Paint Bone_ = Paint.Of("#CDBF9C", Surface.Skin);
    private static readonly HeadLook Look = new() { Skin = "#CDBF9C", Blush = "#8A6E50", Jaw = 0.86f, Cheeks = 0.022f, NoseLength = 0, LipFull = 0,
        Lips = "#B5A582", Hair = "#3A332C" };
    private static readonly Build Frame = new() { Height = 1.92f, Head = 0.305f, Shoulders = 0.205f, ChestGirth = 1.02f, WaistGirth = 0.74f, HipGirth = 0.82f,
        Neck = 0.06f, Hand = 1.15f, Foot = 1.08f, LegGirth = 0.70f, ArmGirth = 0.72f };

    private readonly Body _body;
    private readonly Weights _weights;
    private readonly Skull _skull;
    private readonly bool _moustache;
    private readonly string _eyes;
    private float S => _body.Scale;

    private BoneWarrior(Body body, Skull skull, bool moustache, string eyes) =>
        (_body, _skull, _weights, _moustache, _eyes) = (body, skull, new Weights(body), moustache, eyes);

    /// <summary>The bare bones. The moustache is painted on, with care.</summary>
    public static Figure Bare(Detail detail, float size = 1, bool moustache = false, string eyes = "#63F0D8")
    {
        // The head follows size by only 60 percent: at size 1.5 the height grows 1.5 times, to
        // 2.88, but the head 1.3 times. Values not named here stay as in Frame.
        var build = Frame with { Height = Frame.Height * size, Head = Frame.Head * (0.4f + 0.6f * size), Shoulders = Frame.Shoulders * size };
        return new Figure(detail, build, Look, f => new BoneWarrior(f.Body, f.Skull, moustache, eyes).Make());
    }

    /// <summary>
    /// Long bones, feet and hand are made for the left side and mirrored here. Skull, cage and
    /// pelvis already contain both sides, so mirroring them again would double them.
    /// </summary>
    private Shape Make() => new Shape(_body.Detail).Add(SkullShape()).Add(Cage()).Add(Pelvis()).Add(LongBones().WithMirror()).Add(Feet().WithMirror())
        .Add(new Hand(_body, Bone_, -0.0028f).Make().WithMirror());

    private Shape OnHead(Shape shape)
    {
        var head = _body.Skeleton[Bone.Head];
        // Skin has to come before Move, because the jaw limits are in head units: the jaw takes
        // over as y drops from 0.190 to 0.182. The upper teeth, centred on 0.207, stay with the
        // head, and the lower, on 0.167, go with the jaw.
        return shape.Skin(p => ((BoneBlend)Bone.Head).Mix(Bone.Jaw, Smooth(0.190f, 0.182f, p.Y) * Smooth(-0.05f, 0.10f, p.Z))).Move(p => head + p * _body.Build.Head);
    }

    /// <summary>
    /// A mask from 0 to 1: full within 70 percent of an ellipse round the eye, gone at 115 percent.
    /// The absolute x serves both eyes, and the z term leaves out the back of the skull.
    /// </summary>
    private static float Socket(Vector3 p) => Smooth(1.15f, 0.70f,
        new Vector2((MathF.Abs(p.X) - 0.150f) / 0.098f, (p.Y - 0.455f) / 0.088f).Length()) * Smooth(0.1f, 0.2f, p.Z);
    /// <summary>
    /// The half-width shrinks from 0.060 at y = 0.27 to 0.008 at 0.42, so the hole narrows upwards.
    /// The added 0.008 also keeps the divisor above zero.
    /// </summary>
    private static float NoseHole(Vector3 p) => Smooth(1.2f, 0.75f,
        new Vector2(p.X / (0.052f * Smooth(0.42f, 0.27f, p.Y) + 0.008f), (p.Y - 0.315f) / 0.062f).Length()) * Smooth(0.1f, 0.2f, p.Z);

    private Shape SkullShape()
    {
        var ivory = Bone_;
        // Repaint comes before Move because both masks test z: once pushed in by up to 0.135,
        // socket points could fail that test and lose their dark paint.
        var shape = new Shape(_body.Detail).Sheet(96, 70, (u, v) => _skull.At(v, Face.Crowd(u)), (_, _) => ivory)
            .Repaint((p, paint) => paint.Toward(new Vector3(0.07f, 0.05f, 0.05f),
                MathF.Max(Socket(p), NoseHole(p))).Darker(1 - 0.25f * Bump(p.Y, 0.27f, 0.05f) * Smooth(0.12f, 0.26f, MathF.Abs(p.X))))
            .Move(p => p with { Z = p.Z - 0.135f * Socket(p) - 0.07f * NoseHole(p), X = p.X * (1 - 0.16f * Bump(p.Y, 0.235f, 0.055f) * Smooth(0.1f, 0.3f, p.Z)) });
        // Two rows of teeth and the gap between them.
        for (int i = 0; i < 10; i++)
            foreach (int row in new[] { 1, -1 })
            {
                float x = (i - 4.5f) * 0.030f;
                var place = _skull.Face(x, 0.187f + row * 0.020f, 0.004f);
                shape.Ball(place, new(0.0145f, 0, 0), new(0, 0.023f, 0), new(0, 0, 0.014f), Paint.Of("#E9DDBE", Surface.Eye), 8, 6);
            }
        shape.Tube([.. Enumerable.Range(0, 9).Select(i => _skull.Face((i - 4) * 0.04f, 0.187f, 0.004f))], 16, 6, Vector3.UnitZ, 0.006f, 0.010f, Paint.Of("#2A1E18"));
        foreach (int side in new[] { 1, -1 })
        {
            // Set 0.085 behind the face, in a socket sunk by 0.135, the ball of radius 0.036
            // floats just clear of the socket's floor.
            var eye = _skull.Face(side * 0.150f, 0.450f, -0.085f);
            shape.Ball(eye, new(0.036f, 0, 0), new(0, 0.036f, 0), new(0, 0, 0.036f), Paint.Of(_eyes, Surface.Glow), 12, 8);
        }
        if (_moustache) shape.Add(PaintedMoustache().WithMirror());
        return OnHead(shape.Shaded(70));
    }

    private Shape PaintedMoustache()
    {
        Vector3[] path = [_skull.Face(0.004f, 0.262f, 0.004f), _skull.Face(0.07f, 0.250f, 0.006f),
            _skull.Face(0.14f, 0.226f, 0.008f), _skull.Face(0.205f, 0.245f, 0.012f), _skull.Face(0.225f, 0.300f, 0.010f)];
        // The sine's angle stays between 0.18 pi and 0.96 pi, so Pow gets no negative base, which
        // would give NaN.
        return new Shape(_body.Detail)
            .Tube(path, 18, 8, Vector3.UnitZ, t => 0.026f * MathF.Pow(MathF.Sin((0.18f + 0.78f * t) * MathF.PI), 0.8f) + 0.002f,
            _ => 0.007f, (_, _) => Paint.Of("#2B201C"));
    }

    private Shape Cage()
    {
        var shape = new Shape(_body.Detail);
        for (int i = 0; i < 17; i++)
        {
            float place = 0.10f + i * 0.062f;
            // The vertebrae run on past the torso, up to place 1.092, while the section they
            // measure their depth from is held at 0.98.
            var section = _body.TorsoAt(MathF.Min(place, 0.98f));
            var middle = _body.Spine(place) - new Vector3(0, 0, section.BackDepth * Lerp(0.55f, 0.25f, Smooth(0.9f, 1.05f, place)));
            shape.Ball(middle, new(0.030f * S, 0, 0), new(0, 0.017f * S, 0), new(0, 0, 0.028f * S), Bone_, 10, 6);
            shape.Tube([middle, middle - new Vector3(0, 0.012f * S, 0.045f * S)], 2, 6, Vector3.UnitX, t => 0.010f * S * (1 - t) + 0.002f,
                t => 0.010f * S * (1 - t) + 0.002f, (_, _) => Bone_);
        }
        for (int rib = 0; rib < 8; rib++)
        {
            float top = 0.93f - rib * 0.062f;
            var half = new Shape(_body.Detail);
            half.Tube([.. Enumerable.Range(0, 12).Select(i => i / 11f).Select(t =>
            {
                // From the spine around the side to the breastbone, sinking on the way.
                float angle = -MathF.PI / 2 + t * (rib < 6 ? 2.85f : 2.2f), place = top - 0.085f * MathF.Sin(t * 2.1f);
                // X and Z come from the torso section, drawn in by 0.010, and Y from the spine.
                // The first six ribs swing 2.85 radians from the back, almost to the front at pi /
                // 2; the last two stop after 2.2, well short of the breastbone.
                return _body.TorsoAt(place, -0.010f * S).At(angle) with { Y = _body.Spine(place).Y };
            })], 22, 7, Vector3.UnitY, _ => 0.0085f * S, _ => 0.0125f * S, (t, _) => Bone_.Darker(0.85f + 0.15f * t));
            shape.Add(half.WithMirror());
        }
        Vector3[] breast = [.. new[] { 0.90f, 0.75f, 0.62f, 0.52f }.Select(place => _body.TorsoAt(place,
            -0.006f * S).At(MathF.PI / 2) with { Y = _body.Spine(place).Y })];
        shape.Tube(breast, 10, 8, Vector3.UnitZ, t => 0.024f * S * (1 - 0.5f * t), _ => 0.010f * S, (_, _) => Bone_);
        var collar = new Shape(_body.Detail).Tube([breast[0] + new Vector3(0.01f, 0.01f, 0), _body.TorsoAt(0.94f, 0).At(0.75f),
            _body.Skeleton[Bone.LeftArm] + new Vector3(-0.02f, 0.02f, 0) * S], 10, 7, Vector3.UnitZ, 0.012f * S, 0.011f * S, Bone_);
        return shape.Add(collar.WithMirror()).Skin(_weights.Torso).Shaded(70);
    }

    private Shape Pelvis()
    {
        var half = new Shape(_body.Detail);
        var hip = _body.Skeleton[Bone.LeftThigh];
        half.Tube([new Vector3(0.01f, hip.Y + 0.05f * S, -0.07f * S), new Vector3(0.10f * S, hip.Y + 0.11f * S, -0.05f * S),
            new Vector3(0.13f * S, hip.Y + 0.08f * S, 0.04f * S), new Vector3(0.005f * S, hip.Y - 0.01f * S, 0.055f * S)], 16, 9, Vector3.UnitY,
            t => (0.010f + 0.042f * Bump(t, 0.42f, 0.28f)) * S, t => 0.006f * S + 0.010f * S * MathF.Sin(t * MathF.PI), (_, _) => Bone_);
        // Mirrored before skinning, since both halves hang on the one Hips bone.
        return half.WithMirror().Skin(Bone.Hips).Shaded(70);
    }

    private Shape LongBones()
    {
        var b = _body.Skeleton;
        var shape = new Shape(_body.Detail);
        Long(shape, b[Bone.LeftArm], b[Bone.LeftForearm], 0.0165f, Bone.LeftArm, default);
        // Two bones share the forearm, set apart in z. Long multiplies girth by S itself but takes
        // shift as it is, hence the S here.
        Long(shape, b[Bone.LeftForearm], b[Bone.LeftHand], 0.0115f, Bone.LeftForearm, new(0, 0, 0.013f * S));
        Long(shape, b[Bone.LeftForearm], b[Bone.LeftHand], 0.0105f, Bone.LeftForearm, new(0, 0, -0.013f * S));
        Long(shape, b[Bone.LeftThigh], b[Bone.LeftShin], 0.0220f, Bone.LeftThigh, default);
        Long(shape, b[Bone.LeftShin], b[Bone.LeftFoot], 0.0170f, Bone.LeftShin, default);
        return shape.Shaded(70);
    }

    // A shaft with a double knob at each end: the shape everybody knows as a bone.
    private void Long(Shape whole, Vector3 from, Vector3 to, float girth, Bone bone, Vector3 shift)
    {
        float size = girth * S;
        float Girth(float t) => size * (0.85f + 0.75f * (Bump(t, 0, 0.11f) + Bump(t, 1, 0.11f)));
        // The middle is shifted 1.4 times as far as the ends, which bows the forearm pair apart;
        // with no shift the bone is straight.
        var part = new Shape(_body.Detail).Tube([from + shift, (from + to) / 2 + shift * 1.4f, to + shift], 18, 9, Vector3.UnitZ, Girth, Girth,
            (t, _) => Bone_.Darker(1 - 0.15f * Bump(t, 0.5f, 0.3f)));
        foreach (var end in new[] { from, to })
            for (int side = -1; side <= 1; side += 2)
                part.Ball(end + shift + new Vector3(side * size * 0.8f, 0, 0), new(size * 1.15f, 0, 0), new(0, size * 1.25f, 0), new(0, 0, size * 1.35f), Bone_, 10, 7);
        whole.Add(part.Skin(bone));
    }

    private Shape Feet()
    {
        var ankle = _body.Skeleton[Bone.LeftFoot];
        var shape = new Shape(_body.Detail).Ball(ankle - new Vector3(0, 0.045f, 0.03f) * S,
            new(0.026f * S, 0, 0), new(0, 0.036f * S, 0), new(0, 0, 0.042f * S), Bone_, 10, 8);
        for (int toe = 0; toe < 5; toe++)
        {
            float across = (toe - 2) * 0.019f * S, reach = 0.185f * S - MathF.Abs(toe - 1) * 0.012f * S;
            // The last point takes its y from zero and not from the ankle, so toe tips stay at
            // 0.012 * S whatever the ankle's height.
            shape.Tube([ankle - new Vector3(-across * 0.4f, 0.025f * S, 0), ankle + new Vector3(across, -0.045f * S, reach * 0.55f),
                new Vector3(ankle.X + across * 1.25f, 0.012f * S, ankle.Z + reach)], 10, 7, Vector3.UnitX,
                t => 0.0115f * S * (1 + 0.3f * MathF.Sin(t * 16)) * (1 - 0.4f * t), t => 0.0115f * S * (1 + 0.3f * MathF.Sin(t * 16)) * (1 - 0.4f * t),
                    (_, _) => Bone_);
        }
        return shape.Skin(_weights.Foot).Shaded(70);
    }
}
