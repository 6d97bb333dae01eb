/*
 * Builds the scarecrow figure. Make dresses it from the figure's wardrobe, gives it a pitchfork
 * and sets its idle pose, and it hands Filling to the Figure constructor to supply the geometry
 * under the clothes. Filling models the head around the origin in head-sized units and only then
 * moves it to the head bone, while Limb works straight from skeleton positions. Bundle makes the
 * straw for both, so its lengths are in whichever units the caller uses.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>Two sticks, a sack and yesterday's straw, in the miller's old clothes.</summary>
public static class Scarecrow
{
    private static readonly Paint Sack = Paint.Of("#C2A36C"), Straw = Paint.Of("#DDB650"), Stick = Paint.Of("#7A5A3A"), Thread = Paint.Of("#3E2A1E");
    private static readonly HeadLook Look = new() { Skin = "#C2A36C", Width = 1.02f, NoseLength = 0.02f, LipFull = 0, Hair = "#DDB650" };
    private static readonly Build Frame = new() { Height = 1.95f, Head = 0.31f, Neck = 0.05f, ArmGirth = 0.72f,
        LegGirth = 0.80f, ChestGirth = 0.88f, WaistGirth = 0.95f, Shoulders = 0.21f, ArmLength = 1.08f };

    public static Figure Make(Detail detail)
    {
        var f = new Figure(detail, Frame, Look, Filling);
        var w = f.Wardrobe;
        Paint linen = Paint.Of("#CFBE96"), patch = Paint.Of("#9E4A38");
        f.Wear(w.Shirt(linen, 1.62f)).Wear(w.Trousers(Paint.Of("#7C6848")))
            .Wear(w.Skirt(linen, linen.Darker(0.8f), new(0.30f, 0.34f, 8, 0.06f, 0.22f, 0.25f))).Wear(w.Waistcoat(Paint.Of("#6E5A3C"), Thread, patch))
            .Wear(w.Belt(Straw.Darker(0.7f), Straw.Darker(0.8f), 0.235f, 0.04f)).Wear(w.Scarf(patch, Straw))
                .WearHelmet(w.PointedCap(Paint.Of("#5C5A3A"), Paint.Of("#3E3C28"))).Hold(f.Weapons.Pitchfork().Mirrored());
        f.Idle = Clips.Stand with { HipsTurn = new(0, 4, 4), Spine = new(2, 0, -9), Head = new(6, -6, 12),
            Right = Clips.StaffUpright, Left = new(new(0.80f, -0.22f, 0.10f), new(0.2f, 0.4f, -1), Vector3.Zero) };
        return f;
    }

    private static Shape Filling(Figure f)
    {
        var (body, shape) = (f.Body, new Shape(f.Body.Detail));
        var head = new Shape(f.Body.Detail)
            .Sheet(40, 26, (u, v) => f.Skull.At(v, Face.Crowd(u)) * (1 + 0.015f * MathF.Sin(v * 60) * MathF.Sin(u * 90)),
            (_, v) => Sack.Darker(0.85f + 0.15f * v));
        foreach (int side in new[] { 1, -1 })
        {
            var eye = f.Skull.Face(side * 0.155f, 0.47f, 0.02f);
            float size = side > 0 ? 0.070f : 0.056f; // two buttons from two coats
            // The glowing ball is half as wide but sits 0.016 further forward. Its front reaches
            // 0.016 + 0.016 = 0.032 against 0.022 for the dark button, so it shows with a dark rim
            // around it.
            head.Ball(eye, new(size, 0, 0), new(0, size, 0), new(0, 0, 0.022f), Thread, 12, 6)
                .Ball(eye + new Vector3(0, 0, 0.016f), new(size * 0.5f, 0, 0),
                new(0, size * 0.5f, 0), new(0, 0, 0.016f), Paint.Of("#FFB13C", Surface.Glow), 10, 6);
        }
        // The grin is a parabola: t runs from -1 to 1 in 11 steps, so the height is 0.185 in the
        // middle and 0.270 at the corners.
        head.Tube([.. Enumerable.Range(0, 11).Select(i => (i - 5) / 5f).Select(t => f.Skull.Face(t * 0.22f, 0.185f + 0.085f * t * t, 0.004f))],
            20, 6, Vector3.UnitZ, 0.011f, 0.008f, Thread);
        for (int i = -3; i <= 3; i++)
        {
            // Same parabola as the mouth, with x / 0.22 in place of t. Change both together, or
            // the stitches leave the thread.
            float x = i * 0.062f, y = 0.185f + 0.085f * (x / 0.22f) * (x / 0.22f);
            head.Tube([f.Skull.Face(x, y + 0.035f, 0.006f), f.Skull.Face(x, y - 0.035f, 0.006f)], 1, 5, Vector3.UnitZ, 0.008f, 0.007f, Thread);
        }
        var nose = f.Skull.Face(0, 0.33f, 0.0f);
        head.Tube([nose, nose + new Vector3(0, -0.01f, 0.10f), nose + new Vector3(0.02f, -0.04f, 0.20f)], 6, 8,
            Vector3.UnitY, t => 0.045f * (1 - t) + 0.006f, t => 0.045f * (1 - t) + 0.006f, (_, _) => Paint.Of("#D07A2E"));
        Bundle(head, new(0, 0.04f, 0), new(0, -1, 0), 0.30f, 0.24f, 22);   // straw collar
        foreach (int side in new[] { 1, -1 }) Bundle(head, new(side * 0.34f, 0.62f, -0.02f), Vector3.Normalize(new(side * 0.7f, -1, 0.1f)), 0.10f, 0.34f, 9);
        var place = body.Skeleton[Bone.Head];
        // This has to follow the last part added to head, because anything added later would stay
        // at the origin in head units.
        shape.Add(head.Move(p => place + p * body.Build.Head).Skin(Bone.Head).Shaded(60));
        Limb(shape, body, Bone.LeftArm, Bone.LeftForearm, Bone.LeftHand, body.ArmWay);
        Limb(shape, body, Bone.LeftThigh, Bone.LeftShin, Bone.LeftFoot, -Vector3.UnitY);
        return shape;
    }

    private static void Bundle(Shape shape, Vector3 root, Vector3 way, float wide, float length, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Turning 2.4 radians per straw while the radius grows with a square root spreads the
            // straws evenly over a disc. With 16 straws, share runs from 0.18 to 0.98.
            float turn = i * 2.4f, share = MathF.Sqrt((i + 0.5f) / count);
            // A way parallel to this helper vector would make the cross product zero and the
            // normalized result NaN.
            var side = Vector3.Normalize(Vector3.Cross(way, new Vector3(0.1f, 0.2f, 1)));
            var aside = side * MathF.Cos(turn) * share + Vector3.Cross(side, way) * MathF.Sin(turn) * share;
            float far = length * (0.75f + 0.4f * MathF.Abs(MathF.Sin(i * 5.1f)));
            shape.Tube([root + aside * wide * 0.7f, root + aside * wide * 1.1f + way * far * 0.5f, root + aside * wide * 1.5f + way * far],
                3, 5, Vector3.Cross(way, aside), t => length * 0.085f * (1 - 0.6f * t), t => length * 0.06f * (1 - 0.6f * t),
                (t, _) => Straw.Darker(0.72f + 0.30f * MathF.Abs(MathF.Sin(i * 3.3f)) + 0.1f * t));
        }
    }

    /// <summary>
    /// Takes left bones only, since WithMirror supplies the right side at the end.
    /// </summary>
    private static void Limb(Shape whole, Body body, Bone upper, Bone lower, Bone end, Vector3 way)
    {
        Vector3 a = body.Skeleton[upper], b = body.Skeleton[lower], c = body.Skeleton[end];
        float s = body.Scale;
        var half = new Shape(body.Detail).Add(new Shape(body.Detail).Tube([a, b], 3, 7, Vector3.UnitZ, 0.020f * s, 0.020f * s, Stick).Skin(upper))
            .Add(new Shape(body.Detail).Tube([b, c + way * 0.07f * s], 3, 7, Vector3.UnitZ, 0.018f * s, 0.018f * s, Stick).Skin(lower));
        var straw = new Shape(body.Detail);
        // The bundle starts 0.10 before the end joint and its straws are 0.15 to 0.23 long, so the
        // tips stand 0.05 to 0.13 beyond the joint, times the scale.
        Bundle(straw, c - way * 0.10f * s, way, 0.030f * s, 0.20f * s, 16);
        half.Add(straw.Skin(end));
        whole.Add(half.Shaded(60).WithMirror());
    }
}
