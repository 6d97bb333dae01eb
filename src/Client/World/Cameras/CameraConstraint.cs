using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// What a free camera may do. Places are built to be looked at along -z; here z counts into the picture instead, so that a larger
/// one is farther away. Angles are degrees below the horizon.
/// </summary>
public sealed record CameraConstraint(Vector3 CameraPos, Vector3 CameraRotation, float MinAngle, float MaxAngle)
{
    /// <summary>The room at the greatest height, and by its y all heights that there are.</summary>
    public Vector3 MinPos { get; init; }
    public Vector3 MaxPos { get; init; }

    /// <summary>The room at the lowest height. In between both are blended.</summary>
    public Vector3 LowerMinPos { get; init; }
    public Vector3 LowerMaxPos { get; init; }

    /// <summary>Above 1 for models on a table, over which the camera takes larger steps.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>As the place itself says; null when its view is fixed.</summary>
    public static CameraConstraint? Of(Eye eye)
    {
        if (!eye.Free) return null;
        var roam = eye.Roam;
        return new(Flip(eye.Position), new(eye.Tilt, 0, 0), roam.Flattest, roam.Steepest)
        {
            MinPos = new(roam.HighFrom.X, roam.Lowest, -roam.HighTo.Y), MaxPos = new(roam.HighTo.X, roam.Highest, -roam.HighFrom.Y),
            LowerMinPos = new(roam.LowFrom.X, roam.Lowest, -roam.LowTo.Y), LowerMaxPos = new(roam.LowTo.X, roam.Highest, -roam.LowFrom.Y),
            Scale = roam.Scale,
        };
    }

    /// <summary>From the world's coordinates to these, and back.</summary>
    public static Vector3 Flip(Vector3 position) => position with { Z = -position.Z };

    /// <summary>Where a camera may be at some height.</summary>
    public (Vector3 Low, Vector3 High) At(float height)
    {
        var heights = MaxPos.Y - MinPos.Y;
        var share = heights > 0 ? Math.Clamp((height - MinPos.Y) / heights, 0, 1) : 0;
        return (Vector3.Lerp(LowerMinPos, MinPos, share), Vector3.Lerp(LowerMaxPos, MaxPos, share));
    }
}
