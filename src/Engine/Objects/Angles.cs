namespace Ostrel.Engine;

/// <summary>Turns as degrees about the three axes, and back.</summary>
public static class Angles
{
    private const float Radians = MathF.PI / 180;

    public static Quaternion FromDegrees(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Radians, degrees.X * Radians, degrees.Z * Radians);

    /// <summary>Each angle lies from 0 (included) to 360.</summary>
    public static Vector3 DegreesOf(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Full(x), Full(y), Full(z));
    }

    /// <summary>The turn that makes an object's forward side look along a way, upright.</summary>
    public static Quaternion Looking(Vector3 way)
    {
        var yaw = MathF.Atan2(way.X, way.Z);
        var pitch = -MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z));
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    private static float Full(float radians)
    {
        var degrees = radians / Radians % 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }
}
