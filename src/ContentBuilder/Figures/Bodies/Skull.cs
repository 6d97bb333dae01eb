using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// The surface of a head in head heights: chin at y 0, crown at y 1, face toward +z. Rings give the
/// mass; soft bumps push out nose, lips and cheeks. Hair, brows and masks ask it where the skin is.
/// </summary>
public sealed class Skull(HeadLook look, Detail detail)
{
    // Place from throat (0) to crown (1): height, lift toward the nape, half width, depth front, depth back.
    private static readonly Profile Rings = new(
        [0.00f, 0.060f, 0.16f, 0.090f, 0.080f, 0.130f],
        [0.06f, 0.010f, 0.26f, 0.175f, 0.270f, 0.190f],
        [0.12f, 0.030f, 0.27f, 0.238f, 0.345f, 0.240f],
        [0.20f, 0.090f, 0.24f, 0.290f, 0.372f, 0.290f],
        [0.32f, 0.200f, 0.16f, 0.326f, 0.382f, 0.350f],
        [0.44f, 0.320f, 0.08f, 0.350f, 0.378f, 0.410f],
        [0.56f, 0.440f, 0.03f, 0.362f, 0.372f, 0.455f],
        [0.68f, 0.580f, 0.00f, 0.366f, 0.376f, 0.478f],
        [0.79f, 0.720f, 0.00f, 0.354f, 0.356f, 0.466f],
        [0.88f, 0.850f, 0.00f, 0.300f, 0.290f, 0.395f],
        [0.95f, 0.950f, 0.00f, 0.190f, 0.180f, 0.250f],
        [1.00f, 1.000f, 0.00f, 0.010f, 0.010f, 0.012f]);

    public HeadLook Look => look;
    public Detail Detail => detail;

    /// <summary>Angle: 0 at the left ear, a quarter turn at the nose.</summary>
    public Vector3 At(float place, float angle) => Sculpt(Ring(place, angle));

    public Vector3 Outward(Vector3 p) => Vector3.Normalize(p - new Vector3(0, 0.52f, -0.04f));

    /// <summary>The skin in front at the given height and distance from the middle.</summary>
    public Vector3 Face(float x, float y, float above = 0)
    {
        float low = 0.06f, high = 1f, angle = MathF.PI / 2;
        for (int i = 0; i < 18; i++)
        {
            float place = (low + high) / 2;
            float reach = Ring(place, 0).X;
            angle = MathF.Acos(Math.Clamp(x / reach, -1, 1));
            if (Ring(place, angle).Y < Stretched(y)) low = place; else high = place;
        }
        return At((low + high) / 2, angle) + new Vector3(0, 0, above);
    }

    /// <summary>The scalp in a direction from the middle of the head. Hair is combed along it.</summary>
    public Vector3 Toward(Vector3 way)
    {
        way = Vector3.Normalize(way);
        float low = 0.05f, high = 1f, flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        var found = Middle;
        for (int i = 0; i < 16; i++)
        {
            float place = (low + high) / 2;
            float depth = Rings.At(place, way.Z > 0 ? 4 : 5), side = Rings.At(place, 3) * look.Width;
            // The angle whose ring point lies under this heading, undoing the squareness of the ring.
            float ratio = MathF.Pow(MathF.Abs(way.X) * depth / (MathF.Abs(way.Z) * side + 1e-5f), 2.25f / 2f);
            found = Ring(place, MathF.Atan2(MathF.Sign(way.Z), MathF.Sign(way.X) * ratio));
            float reach = MathF.Sqrt(found.X * found.X + found.Z * found.Z);
            if ((found.Y - Middle.Y) * flat < way.Y * reach) low = place; else high = place;
        }
        return found;
    }

    public static readonly Vector3 Middle = new(0, 0.52f, 0);

    private Vector3 Ring(float place, float angle)
    {
        float side = MathF.Cos(angle), front = MathF.Sin(angle);
        float jaw = Lerp(look.Jaw, 1, Smooth(0.18f, 0.55f, place));
        float depth = front > 0 ? Rings.At(place, 4) : Rings.At(place, 5);
        float square = 2f / 2.25f;
        float x = MathF.Sign(side) * MathF.Pow(MathF.Abs(side), square) * Rings.At(place, 3) * jaw * look.Width;
        float z = MathF.Sign(front) * MathF.Pow(MathF.Abs(front), square) * depth;
        float y = Rings.At(place, 1) + Rings.At(place, 2) * (1 - front) * 0.5f;
        return new Vector3(x, Stretched(y), z);
    }

    // Long faces and high heads: features keep their nominal heights, and these two lead there and back.
    private float Stretched(float y) => y < 0.44f ? 0.44f - (0.44f - y) * look.Length : y > 0.60f ? 0.60f + (y - 0.60f) * look.Dome : y;
    public float Nominal(float y) => y < 0.44f ? 0.44f - (0.44f - y) / look.Length : y > 0.60f ? 0.60f + (y - 0.60f) / look.Dome : y;

    private Vector3 Sculpt(Vector3 p)
    {
        float facing = Smooth(0.05f, 0.22f, p.Z), corner = look.JawCorner * Smooth(-0.16f, 0.02f, p.Z) * Smooth(0.30f, 0.16f, p.Z);
        float x = MathF.Abs(p.X), y = Nominal(p.Y), push = 0;
        p = p with { X = p.X * (1 + corner * 3f * Bump(y, 0.16f, 0.12f)) };
        if (facing <= 0) return p;
        push += look.Chin * Bump(y, 0.05f, 0.09f) * Bump(x, 0, look.ChinWidth) + 0.018f * Bump(y, 0.06f, 0.05f) * Bump(x, 0, 0.08f);
        push += (0.016f + look.Cheeks) * Bump(y, 0.33f, 0.09f) * Bump(x, 0.225f, 0.09f);
        push -= look.Hollow * Bump(y, 0.215f, 0.075f) * Bump(x, 0.215f, 0.075f);
        push -= 0.055f * Bump(y, 0.455f, 0.075f) * Bump(x, look.EyeGap, 0.105f);
        push += (0.014f + look.BrowRidge) * Bump(y, 0.575f, 0.055f) * Bump(x, 0.13f, 0.15f);
        push += Nose(MathF.Abs(p.X - look.NoseBend * Bump(y, 0.40f, 0.075f)), y) + Lips(x, y);
        return p with { Z = p.Z + push * facing, X = p.X * (1 + (look.Cheeks * 1.2f * Bump(y, 0.33f, 0.12f) - look.Hollow * 1.4f * Bump(y, 0.20f, 0.10f)) * facing) };
    }

    private float Nose(float x, float y)
    {
        float length = look.NoseBulb > 0 ? 0.03f : look.NoseLength, width = look.NoseWidth;
        float hook = look.NoseBulb > 0 ? 0 : look.NoseHook * Bump(y, 0.455f, 0.060f);
        y += look.NoseDrop * Smooth(0.50f, 0.34f, y);
        float slope = Smooth(0.56f, 0.34f, y) * Smooth(0.272f, 0.318f, y);
        float ridge = length * (0.28f * Smooth(0.60f, 0.50f, y) * Smooth(0.272f, 0.318f, y) + 0.72f * slope);
        float half = Lerp(0.036f, 0.056f, Smooth(0.48f, 0.33f, y)) * width;
        float wings = 0.38f * length * Bump(x, 0.058f * width, 0.026f * width) * Bump(y, 0.318f, 0.026f);
        return (ridge + hook) * MathF.Exp(-MathF.Pow(x / half, 2.6f)) + wings;
    }

    private float Lips(float x, float y)
    {
        float across = 1 - Smooth(look.MouthWidth * 0.55f, look.MouthWidth * 1.1f, x);
        float full = look.LipFull * 0.034f;
        float muzzle = 0.016f * Bump(y, 0.19f, 0.08f) * Bump(x, 0, 0.15f);
        return muzzle + across * full * (Bump(y, 0.212f, 0.020f) + 1.15f * Bump(y, 0.160f, 0.022f)) - across * 0.010f * Bump(y, 0.187f, 0.010f);
    }
}
