/*
 * Builds three stone creatures of different sizes. Each public factory pairs its own Build with a
 * callback that makes a fresh StoneFolk around the finished body and runs Small, Post or Elder.
 * Those methods place stones by skeleton positions and add them to the one _shape, which they
 * return. Stones and moss draw from one seeded _random, so the order of calls is part of the look:
 * a stone added early changes the dents of those after it.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Stones that got up. A few boulders hang on the bones of a broad man without touching; the gaps are
/// what makes them move like stone.
/// </summary>
public sealed class StoneFolk
{
    private static readonly Vector3 Grey = Paint.Hex("#8E8878"), Dark = Paint.Hex("#5E5C56"), Moss = Paint.Hex("#6E8A3C");
    private static readonly Paint Eye = Paint.Of("#58E8D8", Surface.Glow);
    private readonly Body _body;
    private readonly Random _random;
    private readonly Shape _shape;
    /// <summary>
    /// Offsets and radii in this class are written for scale 1 and multiplied by S, so that a
    /// figure keeps its proportions at another height.
    /// </summary>
    private float S => _body.Scale;

    /// <summary>
    /// The builder holds one growing shape and one running random sequence, so it serves a single
    /// figure. The fixed seeds in the factories make the result repeatable.
    /// </summary>
    private StoneFolk(Body body, int seed) => (_body, _random, _shape) = (body, new Random(seed), new Shape(body.Detail));

    /// <summary>Waist-high: one belly boulder and four small ones.</summary>
    public static Figure Cobble(Detail detail) =>
        new(detail, new Build { Height = 1.28f, Head = 0.22f, Shoulders = 0.30f, ArmLength = 1.15f, Stance = 2.0f, Legs = 0.27f },
        new HeadLook(), f => new StoneFolk(f.Body, 4).Small())
    {
        Idle = Standing with { Spine = new(4, 0, 0) },
    };

    /// <summary>A carved post for a body. It still says how far it is, and is still wrong.</summary>
    public static Figure Milestone(Detail detail) =>
        new(detail, new Build { Height = 2.0f, Head = 0.30f, Shoulders = 0.34f, ArmLength = 1.18f, ArmGirth = 1.2f, Stance = 1.9f, Legs = 0.36f },
        new HeadLook(), f => new StoneFolk(f.Body, 9).Post())
    {
        Idle = Standing,
    };

    /// <summary>Twice as wide as a man, with a beard of moss and an opinion.</summary>
    public static Figure Councillor(Detail detail) =>
        new(detail, new Build { Height = 2.35f, Head = 0.42f, Shoulders = 0.52f, ArmLength = 1.25f, Stance = 2.8f, Legs = 0.40f, Hunch = 0.12f },
        new HeadLook(), f => new StoneFolk(f.Body, 2).Elder())
    {
        Idle = Standing,
    };

    /// <summary>
    /// The hands differ a little in reach and depth, 0.22 against 0.14 forward, so the stance is
    /// not a mirror image.
    /// </summary>
    private static readonly Pose Standing = Clips.Stand with
    {
        Hips = new(0, -0.03f, 0), Left = new(new(0.34f, -0.84f, 0.22f), new(0.9f, 0, -0.6f), Vector3.Zero),
            Right = new(new(0.36f, -0.82f, 0.14f), new(0.9f, 0, -0.6f), Vector3.Zero),
    };

    /// <summary>A boulder with flat faces, paler on its edges, mossy where rain falls.</summary>
    private void Rock(Vector3 middle, Vector3 size, Bone bone, float moss = 0.5f)
    {
        // Three draws per stone shift the sine waves below, which gives stones of equal size
        // different dents and stains.
        var seed = new Vector3(_random.NextSingle(), _random.NextSingle(), _random.NextSingle()) * 20;
        var rock = new Shape(_body.Detail).Ball(middle, Vector3.UnitX * size.X, Vector3.UnitY * size.Y, Vector3.UnitZ * size.Z, new Paint(Grey, 0, Surface.Cloth), 11, 8);
        rock.Move(p =>
        {
            // Dividing by size, which holds the three radii, gives a position on a unit ball, so
            // dents stay in proportion on long and flat stones. No radius may be zero.
            var way = (p - middle) / size;
            // The two terms add up to at most 0.18 either way, so the surface lies between 0.77
            // and 1.13 of its squared-off radius.
            float dent = MathF.Sin(way.X * 3.1f + seed.X) * MathF.Sin(way.Y * 3.7f + seed.Y) * 0.10f + MathF.Sin(way.Z * 4.3f + way.X * 2 + seed.Z) * 0.08f;
            // Squared a little, so that it looks broken off and not blown up.
            var square = new Vector3(MathF.Sign(way.X) * MathF.Pow(MathF.Abs(way.X), 0.8f),
                MathF.Sign(way.Y) * MathF.Pow(MathF.Abs(way.Y), 0.8f), MathF.Sign(way.Z) * MathF.Pow(MathF.Abs(way.Z), 0.8f));
            // The power turns a coordinate of 0.5 into about 0.57 but leaves 0 and 1 alone, which
            // pushes the sides out toward a box. Abs and Sign are needed because a negative number
            // to a fractional power is NaN.
            return middle + square * (0.95f + dent) * size;
        });
        rock.Repaint((p, paint) =>
        {
            var way = (p - middle) / size;
            float patch = 0.5f + 0.5f * MathF.Sin(p.X * 9 / S + seed.X) * MathF.Sin(p.Z * 8 / S + seed.Y);
            // Dark gathers on the underside and Moss on top, both broken up by patch. With patch
            // at 0 the moss value at the very top is 1 - 0.2 = 0.8, near full cover; halfway up,
            // even patch at 1 gives only 0.15, below the 0.35 where moss begins.
            return paint.Toward(Dark, Smooth(0.2f, -0.9f, way.Y) * 0.55f + 0.25f * patch).Toward(Moss, moss * Smooth(0.35f, 0.85f, way.Y + 0.35f * patch - 0.2f));
        });
        // One bone carries the whole stone, so it moves rigidly and never stretches across a
        // joint.
        _shape.Add(rock.Skin(bone).Shaded(16));
    }

    /// <summary>
    /// The arguments are radii at scale 1. An arm of 0 leaves out the shin stones as well as the
    /// arm stones, so that only fists and feet remain.
    /// </summary>
    private void Limbs(float arm, float fist, float foot)
    {
        var b = _body.Skeleton;
        // The right side is built anew from mirrored bones instead of copied, so its stones draw
        // their own dents and differ from the left ones.
        foreach (int side in new[] { 0, 1 })
        {
            Bone At(Bone left) => side == 0 ? left : Skeleton.Mirror(left);
            Vector3 elbow = b[At(Bone.LeftForearm)], hand = b[At(Bone.LeftHand)],
                shoulder = b[At(Bone.LeftArm)], ankle = b[At(Bone.LeftFoot)], knee = b[At(Bone.LeftShin)];
            if (arm > 0)
            {
                Rock(Vector3.Lerp(shoulder, elbow, 0.45f), new Vector3(0.9f, 1.1f, 0.95f) * arm * S, At(Bone.LeftArm));
                Rock(Vector3.Lerp(elbow, hand, 0.35f), new Vector3(0.85f, 1f, 0.9f) * arm * 0.85f * S, At(Bone.LeftForearm), 0.2f);
            }
            // The fist hangs past the hand joint by 22% of the forearm, on the line from elbow to
            // hand.
            Rock(hand + (hand - elbow) * 0.22f, new Vector3(1f, 1.05f, 1.1f) * fist * S, At(Bone.LeftHand), 0.15f);
            if (arm > 0) Rock(Vector3.Lerp(knee, ankle, 0.2f) + new Vector3(0, 0.02f * S, 0), new Vector3(0.9f, 0.95f, 0.9f) * foot * 0.82f * S, At(Bone.LeftShin), 0.1f);
            // Placed by height above y = 0 and not by the ankle. The centre is at 0.62 of foot and
            // the vertical radius is 0.72, so before denting the stone dips 0.10 of foot below
            // that level.
            Rock(new Vector3(ankle.X, foot * 0.62f * S, ankle.Z + 0.05f * S), new Vector3(1, 0.72f, 1.3f) * foot * S, At(Bone.LeftFoot), 0.1f);
        }
    }

    /// <summary>
    /// Sets a glowing ball in front of a wider dark one. In units of size the dark ball reaches 0.3
    /// forward of place and the glow 0.6, so the dark one remains as a socket around it.
    /// </summary>
    private void Eyes(Vector3 middle, float apart, float size, Bone bone)
    {
        foreach (int side in new[] { 1, -1 })
        {
            var place = middle + new Vector3(side * apart, 0, 0);
            _shape.Add(new Shape(_body.Detail).Ball(place - new Vector3(0, 0, size * 0.4f),
                new(size * 1.7f, 0, 0), new(0, size * 1.25f, 0), new(0, 0, size * 0.7f), Paint.Of("#26241F"), 10, 7)
                .Ball(place, new(size, 0, 0), new(0, size * 0.72f, 0), new(0, 0, size * 0.6f), Eye, 10, 7).Skin(bone).Shaded(80));
        }
    }

    private void Brow(Vector3 middle, float wide, float tall, Bone bone) => Rock(middle, new(wide, tall, tall * 1.2f), bone, 0.8f);

    private Shape Small()
    {
        var chest = _body.Spine(0.30f);
        var size = new Vector3(0.40f, 0.42f, 0.36f) * S;
        Rock(chest, size, Bone.Chest, 0.6f);
        Limbs(0, 0.155f, 0.165f);
        Eyes(chest + new Vector3(0, 0.10f * S, size.Z * 1.00f), 0.125f * S, 0.050f * S, Bone.Chest);
        Brow(chest + new Vector3(0, 0.19f * S, size.Z * 0.95f), 0.24f * S, 0.045f * S, Bone.Chest);
        return _shape;
    }

    private Shape Post()
    {
        var foot = _body.Spine(-0.10f);
        float tall = _body.Spine(1).Y + 0.34f * S - foot.Y;
        // A cross-section at share t of the post's height. The half width narrows from 0.285 to
        // 0.25 toward the top, and grow is added to width and depths alike.
        Section Cut(float t, float grow) => new(foot + new Vector3(0, tall * t, 0.02f * MathF.Sin(t * 5)), Vector3.UnitX,
            Vector3.UnitZ, (0.285f - 0.035f * t + grow) * S, (0.185f - 0.02f * t + grow) * S, (0.185f - 0.02f * t + grow) * S, 5);
        // The two lists are read by the same index and must stay equally long. Steps crowd
        // together near the ends, where shrink changes fast and rounds the edges.
        float[] steps = [0, 0.02f, 0.14f, 0.30f, 0.46f, 0.62f, 0.78f, 0.88f, 0.95f, 0.99f, 1.0f],
            shrink = [-0.06f, 0, 0.01f, 0, 0.006f, -0.004f, 0, -0.012f, -0.06f, -0.13f, -0.19f];
        var post = new Shape(_body.Detail).Loft([.. steps.Select((t, i) => Cut(t, shrink[i]))], 20, new Paint(Grey, 0, Surface.Cloth))
            .Move(p => p + new Vector3(MathF.Sin(p.Y * 21) * 0.008f, 0, MathF.Sin(p.Y * 17 + p.X * 20) * 0.010f) * S);
        post.Repaint((p, paint) => paint.Toward(Dark, 0.45f * Smooth(0.6f, 0, (p.Y - foot.Y) / tall) + 0.12f * MathF.Sin(p.X * 31 + p.Y * 13))
            .Toward(Moss, Smooth(0.80f, 1.0f, (p.Y - foot.Y) / tall + 0.10f * MathF.Sin(p.X * 14 / S)) * 0.95f));
        // Below 0.1 of the height the post follows the hips, above 0.6 the chest, and in between
        // it bends.
        _shape.Add(post.Skin(p => ((BoneBlend)Bone.Hips).Mix(Bone.Chest, Smooth(0.1f, 0.6f, (p.Y - foot.Y) / tall))).Shaded(30));
        // The carving: a crooked seven and an arrow that points the wrong way.
        Vector3 Front(float x, float t) => Cut(t, 0.004f).Centre + new Vector3(x * S, 0, Cut(t, 0.004f).FrontDepth);
        // Draws one carved line through points from Front, which takes x at scale 1 and a share of
        // the height, and puts the point just proud of the post's front face.
        void Stroke(params Vector3[] way) =>
            _shape.Add(new Shape(_body.Detail)
            .Tube(way, 6, 6, Vector3.UnitZ, 0.017f * S, 0.007f * S, Paint.Of("#4A463E")).Skin(Bone.Spine).Shaded(60));
        Stroke(Front(-0.07f, 0.50f), Front(0.07f, 0.505f));
        Stroke(Front(0.07f, 0.505f), Front(0.02f, 0.42f), Front(-0.01f, 0.35f));
        Stroke(Front(-0.13f, 0.25f), Front(0.13f, 0.245f));
        Stroke(Front(-0.07f, 0.285f), Front(-0.13f, 0.25f), Front(-0.08f, 0.215f));
        Eyes(Front(0, 0.745f) + new Vector3(0, 0, 0.004f), 0.095f * S, 0.036f * S, Bone.Chest);
        Brow(Front(0, 0.805f), 0.20f * S, 0.034f * S, Bone.Chest);
        Limbs(0.115f, 0.145f, 0.165f);
        return _shape;
    }

    private Shape Elder()
    {
        Vector3 chest = _body.Spine(0.72f), hips = _body.Spine(0.16f), head = _body.Skeleton[Bone.Head] + new Vector3(0, 0.16f, 0.10f) * S;
        Rock(chest, new Vector3(0.50f, 0.32f, 0.34f) * S, Bone.Chest, 0.9f);
        Rock(hips, new Vector3(0.36f, 0.24f, 0.28f) * S, Bone.Hips, 0.2f);
        // The position comes from the arm joint but the stone is bound to the shoulder bone, so
        // swinging the arm does not swing the stone.
        foreach (int side in new[] { 1, -1 }) Rock(_body.Skeleton[side > 0 ? Bone.LeftArm : Bone.RightArm] + new Vector3(0, 0.10f * S, 0),
            new Vector3(0.20f, 0.17f, 0.21f) * S, side > 0 ? Bone.LeftShoulder : Bone.RightShoulder, 1);
        Rock(head, new Vector3(0.185f, 0.20f, 0.18f) * S, Bone.Head, 1);
        Rock(head + new Vector3(0, -0.05f, 0.20f) * S, new Vector3(0.050f, 0.075f, 0.060f) * S, Bone.Head, 0);
        Eyes(head + new Vector3(0, 0.03f, 0.175f) * S, 0.082f * S, 0.034f * S, Bone.Head);
        Brow(head + new Vector3(0, 0.092f, 0.165f) * S, 0.17f * S, 0.036f * S, Bone.Head);
        Limbs(0.165f, 0.205f, 0.215f);
        // Comes last, so changes to the number of strands leave the stones' random draws as they
        // were.
        MossBeard(head);
        return _shape;
    }

    private void MossBeard(Vector3 head)
    {
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9; i++)
            {
                // Strands are longest in the middle: in the first row 0.34 at across = 0 and 0.14
                // at either edge. Each further row is 0.05 shorter.
                float across = (i - 4) / 4f, fall = (0.34f - 0.20f * across * across - row * 0.05f) * S;
                var root = head + new Vector3(across * 0.150f, -0.095f - row * 0.015f + 0.05f * across * across, 0.165f - 0.08f * across * across + row * 0.012f) * S;
                var tone = new Paint(Moss, 0, Surface.Cloth).Darker(0.70f + 0.45f * _random.NextSingle());
                // With 1 - t * t a strand still has three quarters of its thickness at half
                // length, and the added 0.003 keeps the tip from shrinking to nothing.
                _shape.Add(new Shape(_body.Detail)
                    .Tube([root, root + new Vector3(across * 0.03f * S, -fall * 0.5f, 0.05f * S),
                    root + new Vector3(across * 0.01f * S, -fall, 0.025f * S)], 5, 6, Vector3.UnitZ,
                    t => 0.034f * S * (1 - t * t) + 0.003f, t => 0.024f * S * (1 - t * t) + 0.003f, (t, _) => tone.Darker(0.8f + 0.3f * t)).Skin(Bone.Head).Shaded(70));
            }
    }
}
