/*
 * Tints a body's paint by position: the further out along the arm or down the leg, the nearer to
 * the tips colour.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>Wild folk darken toward hands and feet, with blotches on the way.</summary>
public sealed class Weathering(Body body, string tips)
{
    /// <summary>
    /// Written with the namespace because the method Paint below hides the type of that name inside
    /// this class.
    /// </summary>
    private readonly Vector3 _dark = Figures.Paint.Hex(tips);

    public Paint Paint(Vector3 p, Paint paint)
    {
        float shoulder = body.Skeleton[Bone.LeftArm].X, hand = body.Skeleton[Bone.LeftHand].X;
        float arm = Curve.Smooth(shoulder * 1.1f, hand, MathF.Abs(p.X)), leg = Curve.Smooth(body.Spine(0).Y, 0, p.Y);
        float blotch = 0.16f * MathF.Max(0, MathF.Sin(p.X * 31 + p.Y * 17) * MathF.Sin(p.Y * 37 - p.Z * 23));
        // The larger of arm and leg counts, not their sum, so the share stays at or below 0.75 +
        // 0.16 = 0.91.
        return paint.Toward(_dark, 0.75f * MathF.Max(arm, leg) + blotch);
    }
}
