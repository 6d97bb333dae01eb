/*
 * Builds plate armour and helmets as Shape meshes. Body pieces mostly take their sections from the
 * body's torso and leg functions, pushed outward by amounts scaled with S, and are then skinned so
 * that they follow the pose. The helmet is laid out by directions on the skull, in head heights
 * and without S, and goes through OnHead at the end. Parts that come in pairs are built for one
 * side and doubled by WithMirror, while parts on the middle line stay out of the mirrored shape.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Plate and helmets.</summary>
public sealed partial class Wardrobe
{
    public Shape Breastplate(Paint plate, Paint trim)
    {
        var shell = Over(body.TorsoAt, 0.27f, 0.955f, 20, place => (0.022f + 0.014f * Bump(place, 0.70f, 0.18f)) * S, (_, _) => plate, 40);
        // A keel in front turns the light, so the plate reads as metal.
        float front = body.Spine(0.6f).Z;
        // The push is 0.020 S on the middle line and about 0.007 S at 0.035 S beside it. It is
        // zero up to 0.30 and from 0.90 of the trunk, so the plate's edges stay where the trim
        // bands at 0.295 and 0.955 meet them.
        shell.Move(p => p.Z < front + 0.03f * S ? p : p with { Z = p.Z + 0.020f * S * MathF.Exp(-MathF.Abs(p.X) / (0.035f * S)) * Smooth(0.30f, 0.42f,
            (p.Y - body.Spine(0).Y) / body.Trunk) * Smooth(0.90f, 0.74f, (p.Y - body.Spine(0).Y) / body.Trunk) });
        var shape = shell.Skin(_weights.Torso).Shaded(32);
        shape.Add(Band(body.TorsoAt, 0.955f, 0.035f, 0.027f, trim, 36).Skin(_weights.Torso).Shaded(50));
        shape.Add(ChestLines(trim).Skin(_weights.Torso).Shaded(50));
        shape.Add(Band(body.TorsoAt, 0.295f, 0.045f, 0.031f, trim, 36).Skin(_weights.Torso).Shaded(50));
        return shape;
    }

    // Two inlaid lines sweep from the arms to a small diamond: a quiet ornament that follows the form.
    private Shape ChestLines(Paint trim)
    {
        // Repeats the plate's swell and keel from Breastplate, 0.002 S further out, so the trim
        // lies just above the metal. Change both together, or the lines sink in or float. Degrees
        // count from straight ahead.
        Vector3 On(float degrees, float place) => body.TorsoAt(place, (0.024f + 0.014f * Bump(place, 0.70f, 0.18f)) * S).At((90 - degrees) * MathF.PI / 180)
            + new Vector3(0, 0, 0.020f * S * MathF.Exp(-MathF.Abs(degrees) / 11f));
        // The points run from 56 degrees at 0.84 of the trunk to 4 degrees at 0.56. Squaring t
        // keeps the line high at first: halfway round, at 30 degrees, it has come down only to
        // 0.77.
        var line = new Shape(body.Detail).Tube([.. Enumerable.Range(0, 12).Select(i => i / 11f).Select(t => On(Lerp(56, 4, t), Lerp(0.84f, 0.56f, t * t)))], 24, 6,
            Vector3.UnitZ, 0.0052f * S, 0.0042f * S, trim);
        // Mirrored before the diamond is added, because that sits on the middle line and would be
        // doubled in place.
        line.WithMirror();
        var heart = On(0, 0.555f) + new Vector3(0, 0, 0.002f * S);
        return line.Ball(heart, new(0.019f * S, 0, 0), new(0, 0.030f * S, 0), new(0, 0, 0.009f * S), trim, 4, 4);
    }

    /// <summary>Three overlapping domes per shoulder.</summary>
    public Shape Pauldrons(Paint plate, Paint trim, float size = 1f)
    {
        var shoulder = body.Skeleton[Bone.LeftArm];
        var along = body.ArmWay;
        var up = Vector3.Normalize(new Vector3(0.72f, 0.70f, 0));
        var shape = new Shape(body.Detail);
        // The plates follow the arm's thickness only in part: an ArmGirth of 1.55 gives 0.42 +
        // 0.58 * 1.55 = 1.32 and one of 0.70 gives 0.83, before the common factors.
        float girth = S * size * (0.42f + 0.58f * body.Build.ArmGirth) * 1.04f;
        for (int layer = 2; layer >= 0; layer--)
        {
            // Layer 0 is the top plate with radius 0.112. Layer 2 has 0.094 and lies 0.100 further
            // down the arm, so each dome tucks under the one above it.
            float radius = (0.112f - layer * 0.009f) * girth;
            var centre = shoulder + along * (layer * 0.050f - 0.012f) * girth + up * (0.012f - layer * 0.006f) * girth;
            Vector3 Dome(float u, float v, float grow)
            {
                // The top dome starts at -1.55 and nearly closes at its inner end. The lower two
                // start at -0.5, since the plate above covers what they leave open.
                float turn = (u * 2 - 1) * 1.75f, slope = Lerp(layer == 0 ? -1.55f : -0.5f, 0.75f, v);
                var outward = up * MathF.Cos(turn) * 0.88f + Vector3.UnitZ * MathF.Sin(turn);
                return centre + outward * (radius + grow) * MathF.Cos(slope * 0.85f) + along * radius * 0.85f * MathF.Sin(slope);
            }
            shape.Sheet(18, 9, (u, v) => Dome(1 - u, v, 0), (_, _) => plate);
            var rim = Enumerable.Range(0, 13).Select(i => Dome(i / 12f, 1, 0.002f * girth)).ToArray();
            shape.Tube(rim, 24, 6, along, 0.008f * girth, 0.007f * girth, trim);
            if (layer > 0) continue;
            var ridge = Enumerable.Range(0, 9).Select(i => Dome(0.5f, 0.12f + i * 0.11f, 0.003f * girth)).ToArray();
            shape.Tube(ridge, 18, 8, up, t => 0.016f * girth * MathF.Sin((0.12f + 0.80f * t) * MathF.PI), _ => 0.009f * girth, (_, _) => trim);
        }
        // The arm's share grows from 0.20 at the shoulder to 0.75 at 0.12 S down the arm, so the
        // plates rise with the arm but do not follow it wholly.
        return shape.Skin(p => ((BoneBlend)Bone.LeftShoulder).Mix(Bone.LeftArm,
            0.20f + 0.55f * Smooth(-0.02f * S, 0.12f * S, Vector3.Dot(p - shoulder, along)))).Shaded(55).WithMirror();
    }

    public Shape Tassets(Paint plate, Paint trim)
    {
        var shape = new Shape(body.Detail);
        float hip = body.Spine(0).Y;
        foreach (float middle in new[] { 38f, 78f })
            for (int row = 0; row < 2; row++)
            {
                Vector3 Place(float u, float v)
                {
                    // Each plate reaches 21 degrees to both sides, 17 to 59 and 57 to 99, so
                    // neighbours overlap by 2. The upper row ends 0.010 S above the hip and the
                    // lower one starts at 0.030 S, which closes the gap between rows.
                    float angle = (90 - middle + (u * 2 - 1) * 21) * MathF.PI / 180, y = hip + (0.115f - row * 0.085f - v * 0.105f) * S;
                    // Below the hips the section is held at 0.02 of the trunk and only its Y is
                    // replaced afterwards. The offset grows downward so that the lower row lies
                    // outside: where it starts it stands off 0.060 S, the upper row there 0.058 S.
                    var section = body.TorsoAt(MathF.Max((y - hip) / body.Trunk, 0.02f), (0.034f - row * 0.004f + 0.030f * (row + v)) * S);
                    return section.At(angle) with { Y = y - 0.014f * S * (1 - MathF.Pow(u * 2 - 1, 2)) * v };
                }
                shape.Sheet(8, 4, (u, v) => Place(1 - u, v), (_, v) => plate.Darker(0.70f + 0.25f * v));
                shape.Tube([.. Enumerable.Range(0, 7).Select(i => Place(i / 6f, 1))], 12, 6, Vector3.UnitY, 0.006f * S, 0.006f * S, trim);
            }
        return shape.Skin(_weights.Skirt).Shaded(50).WithMirror();
    }

    public Shape Kneecaps(Paint plate, Paint trim)
    {
        var knee = body.Skeleton[Bone.LeftShin];
        float girth = S * body.Build.LegGirth;
        var centre = knee + new Vector3(0, 0.012f * S, 0.030f * girth);
        var cap = new Shape(body.Detail).Ball(centre, new(0.062f * girth, 0, 0), new(0, 0.074f * S, 0), new(0, 0, 0.058f * girth), plate, 16, 10);
        cap.Ball(centre + new Vector3(0, 0, 0.050f * girth), new(0.020f * girth, 0, 0), new(0, 0.028f * S, 0), new(0, 0, 0.016f * girth), trim, 10, 6);
        var straps = Band(body.LegAt, 1.0f, 0.07f, 0.020f, DarkLeather, 18);
        // One fixed blend for all points keeps cap and strap from deforming as the knee bends,
        // since they have no gradient of weights across them.
        return cap.Add(straps).Skin(p => ((BoneBlend)Bone.LeftThigh).Mix(Bone.LeftShin, 0.5f)).Shaded(50).WithMirror();
    }

    public Shape Greaves(Paint plate, Paint trim)
    {
        var shin = Over(body.LegAt, 1.14f, 1.86f, 8, 0.041f, plate, 20);
        float front = body.Skeleton[Bone.LeftShin].X;
        // The ridge is centred on the shin's own x, because the leg stands beside the middle line,
        // and the test on Z leaves the calf alone. Unlike the breastplate's keel it runs the full
        // height, ends included.
        shin.Move(p => p.Z < 0 ? p : p with { Z = p.Z + 0.016f * S * MathF.Exp(-MathF.Abs(p.X - front) / (0.02f * S)) });
        var shape = shin.Skin(_weights.Leg).Shaded(32);
        shape.Add(Band(body.LegAt, 1.15f, 0.06f, 0.047f, trim, 20).Skin(_weights.Leg).Shaded(50)).Add(Band(body.LegAt, 1.85f, 0.06f, 0.046f, trim,
            20).Skin(_weights.Leg).Shaded(50));
        return shape.WithMirror();
    }

    public enum Crest { None, Plume, Horns, Wings }

    public Shape Helmet(Paint plate, Paint trim, Paint accent, Crest crest)
    {
        const float thick = 0.062f;
        // Brim height by direction: above the brows, down behind the ears.
        float Brim(float turn) => 0.36f - 0.62f * Smooth(0.55f, 1.25f, MathF.Abs(turn)) - 0.22f * Smooth(1.6f, 2.8f, MathF.Abs(turn));
        // Turn 0 looks straight ahead and positive turns go toward +x, while height is an angle
        // above or below the middle of the head. Toward finds the skin that way, and grow lifts
        // the point off it.
        Vector3 At(float turn, float height, float grow)
        {
            var way = Vector3.Normalize(new Vector3(MathF.Sin(turn) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(turn) * MathF.Cos(height)));
            return skull.Toward(way) + way * grow;
        }
        var shape = new Shape(body.Detail).Sheet(48, 14, (u, v) =>
        {
            float turn = (1 - u * 2) * MathF.PI;
            // The lower edge sits at 0.36 in front, -0.26 at the sides and -0.48 at the back. The
            // upper one stops 0.01 short of straight up, so that the last row does not shrink to a
            // single point, and the ridge runs over the small opening.
            return At(turn, Lerp(Brim(turn), MathF.PI / 2 - 0.01f, v), thick + 0.03f * v * v);
        }, (_, v) => plate.Darker(0.92f + 0.08f * v));
        // Going from -pi to pi puts the first and the last point on the same spot at the back,
        // which closes the loop.
        var rim = Enumerable.Range(0, 41).Select(i => (i / 20f - 1) * MathF.PI).Select(turn => At(turn, Brim(turn), thick + 0.004f)).ToArray();
        shape.Tube(rim, 80, 6, Vector3.UnitY, 0.018f, 0.026f, trim);
        // Runs from 0.38 above the brow over the crown at about 1.57 to 3.3, a little below level
        // at the back. Plume counts on these 13 points, as its height curve divides the index by
        // 12.
        Vector3[] ridge = [.. Enumerable.Range(0, 13).Select(i => Lerp(0.38f, 3.3f,
            i / 12f)).Select(a =>
            {
                var way = new Vector3(0, MathF.Sin(a), MathF.Cos(a));
                return skull.Toward(way + new Vector3(0.0001f, 0, 0)) + way * (thick + 0.030f);
            })];
        shape.Tube(ridge, 24, 8, Vector3.UnitX, 0.022f, 0.030f, trim);
        Vector3[] guard = [At(0, 0.38f, thick + 0.01f), At(0, 0.16f, thick + 0.02f), skull.Face(0, 0.47f, 0.040f), skull.Face(0, 0.415f, 0.030f)];
        shape.Tube(guard, 10, 8, Vector3.UnitZ, t => 0.036f - 0.012f * t, _ => 0.014f, (_, _) => trim);
        shape.Add(new Shape(body.Detail).Sheet(6, 8, (u, v) =>
        {
            // The front edge moves back from 0.88 to 1.03 on its way down, which leaves the mouth
            // free, and the lower edge drops from -0.68 in front to -0.78 behind.
            float turn = Lerp(0.88f + 0.15f * v * v, 1.45f, u), height = Lerp(0.02f, -0.68f - 0.10f * u, v);
            return At(turn, height, thick - 0.012f * v);
        }, (_, _) => plate).WithMirror());
        if (crest == Crest.Plume) Plume(shape, ridge, accent);
        if (crest == Crest.Horns) shape.Add(Horn().WithMirror());
        if (crest == Crest.Wings) shape.Add(Wing(trim).WithMirror());
        return OnHead(shape.Shaded(45));
    }

    private static void Plume(Shape shape, Vector3[] ridge, Paint accent)
    {
        // Each tuft leans along the step from the point before it, so the loop cannot begin at 0;
        // beginning at 2 also keeps the brow clear. Tufts are tallest, 0.32, at index 6 and fall
        // to 0.20 at the last.
        for (int i = 2; i < ridge.Length; i++)
        {
            var outward = Vector3.Normalize(ridge[i] - Skull.Middle);
            var back = Vector3.Normalize(ridge[i] - ridge[i - 1]);
            float tall = 0.20f + 0.12f * MathF.Sin(i / 12f * MathF.PI);
            shape.Tube([ridge[i], ridge[i] + outward * tall * 0.6f + back * 0.05f, ridge[i] + outward * tall + back * 0.20f], 6, 8, Vector3.UnitX,
                t => 0.075f * (1 - t * t * 0.9f), t => 0.034f * (1 - t * t * 0.8f), (t, _) => accent.Darker(0.70f + 0.30f * t));
        }
    }

    private Shape Horn()
    {
        var root = skull.Toward(new Vector3(0.9f, 0.42f, 0.1f)) + new Vector3(0.04f, 0.02f, 0);
        var bone = Paint.Of("#D9C9A4", Surface.Eye);
        // The sine makes about eight shallow rings of 5 percent along the horn. The added 0.004
        // keeps the tip from shrinking to zero width.
        return new Shape(body.Detail).Tube([root, root + new Vector3(0.20f, 0.02f, 0.02f), root + new Vector3(0.33f, 0.20f, 0.06f),
            root + new Vector3(0.30f, 0.44f, 0.13f)], 14, 10, Vector3.UnitZ,
            t => 0.090f * (1 - t) * (1 + 0.05f * MathF.Sin(t * 50)) + 0.004f, t => 0.090f * (1 - t) * (1 + 0.05f * MathF.Sin(t * 50)) + 0.004f,
                (t, _) => bone.Darker(0.55f + 0.5f * t));
    }

    private Shape Wing(Paint metal)
    {
        var root = skull.Toward(new Vector3(0.95f, 0.20f, 0.15f)) + new Vector3(0.07f, 0, 0);
        var shape = new Shape(body.Detail);
        for (int i = 0; i < 4; i++)
        {
            // Each further feather ends 0.10 lower and 0.075 further back, from 0.46 up for the
            // first to 0.16 for the last, so the four spread like a fan.
            var tip = root + new Vector3(0.05f + 0.02f * i, 0.46f - i * 0.10f, -0.20f - i * 0.075f);
            shape.Tube([root + new Vector3(0, -0.03f * i, -0.02f * i), Vector3.Lerp(root, tip, 0.5f) + new Vector3(0.04f, 0, 0.03f), tip], 8, 6, Vector3.UnitX,
                t => 0.050f * MathF.Sin((t * 0.85f + 0.12f) * MathF.PI), _ => 0.012f, (_, _) => metal.Darker(1 - i * 0.06f));
        }
        return shape;
    }
}
