using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// Lets the player move the camera of its object: a drag slides it over the ground, the wheel brings it closer and tilts it about
/// the point that it looks at. It stays within its <see cref="CameraConstraint"/>, and does not move without one.
/// </summary>
public sealed class CameraControl : Component
{
    private const float CAMERA_MOVE_STEP = 0.02f, PinchStep = 30, TiltStep = 10 * 0.02f * 3, NotchScale = 0.1f, Reach = 1000, CentimetresToPan = 0.5f;

    private readonly List<Hit> _hits = [];
    private CameraConstraint? _constraint;
    private float _angleStep;
    private Vector2? _pansFrom; // where the press began that moves the camera

    /// <summary>After the player has moved the camera.</summary>
    public event Action? CameraPositionChangedEvent;

    /// <summary>After a tilt was tried.</summary>
    public event Action? CameraRotationChangedEvent;

    /// <summary>Off: the player moves nothing; code still may.</summary>
    public bool Active { get; set; } = true;

    private Vector3 Position { get => CameraConstraint.Flip(Transform.Position); set => Transform.Position = CameraConstraint.Flip(value); }

    public void SetConstraint(CameraConstraint? constraint)
    {
        if (constraint is null)
        {
            Stage.Log.Error("Constraint is null");
            return;
        }
        _constraint = constraint;
        Position = constraint.CameraPos;
        Transform.Degrees = constraint.CameraRotation with { Y = 180 - constraint.CameraRotation.Y };
        _angleStep = (constraint.MaxAngle - constraint.MinAngle) / 2;
    }

    /// <summary>Goes to a point, or as near as the camera may.</summary>
    public void SetCameraPosition(float x, float y, float z)
    {
        if (_constraint is null) return;
        var (low, high) = _constraint.At(y);
        Position = Vector3.Min(Vector3.Max(new(x, y, z), low), high);
    }

    protected override void OnEnabled()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer) return;
        pointer.Panned += OnPanned;
        pointer.Pinched += OnPinched;
    }

    protected override void OnDisabled()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer) return;
        pointer.Panned -= OnPanned;
        pointer.Pinched -= OnPinched;
    }

    private void OnPanned(PointerEvent e)
    {
        var pointer = Stage.Service<PointerSystem>();
        if (_pansFrom != e.PressedAt && Vector2.Distance(e.At, e.PressedAt) < pointer.Centimetre * CentimetresToPan) return;
        _pansFrom = e.PressedAt;
        if (!pointer.IsOverInterface) Pan(e.Moved);
    }

    private void OnPinched(PointerEvent e) => Pinch(e.Wheel.Y * NotchScale);

    /// <summary>The ground follows the pointer by so many pixels.</summary>
    public void Pan(Vector2 pixels)
    {
        if (!Active || _constraint is null) return;
        var proposed = Position - new Vector3(pixels.X, 0, pixels.Y) * CAMERA_MOVE_STEP * _constraint.Scale;
        if (!MayPan(proposed)) return;
        Position = proposed;
        CameraPositionChangedEvent.Tell();
    }

    /// <param name="scale">How much larger everything is to become: 0.1 for a notch of the wheel.</param>
    public void Pinch(float scale)
    {
        if (!Active || _constraint is null || float.IsNaN(scale)) return;
        var proposed = Position + CameraConstraint.Flip(Transform.Forward) * scale * PinchStep * _constraint.Scale;
        var (low, high) = _constraint.At(proposed.Y);
        if (!IsAllowed(proposed.Y, Position.Y, low.Y, high.Y)) return;
        if (proposed.Y >= low.Y && proposed.Y <= high.Y) proposed = Vector3.Min(Vector3.Max(proposed, low), high);
        Position = proposed;
        Tilt(scale * _angleStep);
        CameraPositionChangedEvent.Tell();
    }

    private bool MayPan(Vector3 to)
    {
        var (low, high) = _constraint!.At(to.Y);
        if (to.Y < low.Y || to.Y > high.Y) return IsAllowed(to.Y, Position.Y, low.Y, high.Y);
        return IsAllowed(to.X, Position.X, low.X, high.X) && IsAllowed(to.Z, Position.Z, low.Z, high.Z);
    }

    /// <summary>A camera outside its room may only come back.</summary>
    private static bool IsAllowed(float to, float from, float low, float high) => to < low ? from < to : to <= high || from > to;

    /// <summary>The closer the camera, the flatter it looks; the point of the floor before it stays in the middle.</summary>
    private void Tilt(float degrees)
    {
        if (MathF.Abs(degrees) < 0.00001f || FindFloorHit() is not { } floor) return;
        var (position, turn) = (Transform.Position, Transform.Turn);
        var by = Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * TiltStep * MathF.PI / 180);
        Transform.Turn = by * turn;
        Transform.Position = floor + Vector3.Transform(position - floor, by);
        if (!FitAfterTilt()) (Transform.Position, Transform.Turn) = (position, turn);
        CameraRotationChangedEvent.Tell();
    }

    /// <summary>Slides along the line of sight back into the room. False when there is no room for this tilt.</summary>
    private bool FitAfterTilt()
    {
        var (angle, at) = (Transform.Degrees.X, Position);
        if (angle < _constraint!.MinAngle || angle > _constraint.MaxAngle) return false;
        var (min, max, slope) = (_constraint.MinPos, _constraint.MaxPos, MathF.Tan(angle * MathF.PI / 180));
        if (at.Z < min.Z) at = at with { Y = at.Y - (min.Z - at.Z) * slope, Z = min.Z };
        else if (at.Y > max.Y)
        {
            at = at with { Y = max.Y, Z = at.Z + (slope > 0 ? (at.Y - max.Y) / slope : 0) };
            if (at.Z > max.Z) return false;
        }
        Position = at;
        return at.Y >= min.Y;
    }

    private Vector3? FindFloorHit()
    {
        SpaceSystem.Of(Stage).Rays.All(new(Transform.Position, Transform.Forward), _hits, Reach);
        foreach (var hit in _hits)
            if (hit.Object.Name.Contains("floor", StringComparison.Ordinal)) return hit.Point;
        return null;
    }
}

public static class CameraShaker
{
    /// <summary>Lets the player's view tremble for half a second.</summary>
    public static void Shake(Stage stage) => stage.Create("Tremor").Add<Tremble>();
}
