namespace Ostrel.Engine.Space;

public enum CapsuleAxis { X, Y, Z }

/// <summary>A rod with round ends: what a standing or lying figure is to a ray.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Centre { get; set; }

    /// <summary>From tip to tip, round ends included.</summary>
    public float Height { get; set; } = 2;
    public float Radius { get; set; } = 0.5f;
    public CapsuleAxis Axis { get; set; } = CapsuleAxis.Y;

    public override (Vector3 Low, Vector3 High) Bounds
    {
        get
        {
            var reach = Along * HalfRod + new Vector3(Radius);
            return (Centre - reach, Centre + reach);
        }
    }

    private Vector3 Along => Axis switch { CapsuleAxis.X => Vector3.UnitX, CapsuleAxis.Z => Vector3.UnitZ, _ => Vector3.UnitY };
    private float HalfRod => MathF.Max(Height / 2 - Radius, 0);

    protected override float? MeetLocal(Ray ray, float reach)
    {
        var (along, from) = (Along, ray.From - Centre);
        var best = Nearer(MeetBall(from - along * HalfRod, ray.Way), MeetBall(from + along * HalfRod, ray.Way));
        best = Nearer(best, MeetRod(from, ray.Way, along));
        return best <= reach ? best : null;
    }

    private float? MeetBall(Vector3 from, Vector3 way) => Solve(1, Vector3.Dot(from, way), from.LengthSquared() - Radius * Radius);

    /// <summary>The round side between both ends.</summary>
    private float? MeetRod(Vector3 from, Vector3 way, Vector3 along)
    {
        Vector3 flatFrom = from - along * Vector3.Dot(from, along), flatWay = way - along * Vector3.Dot(way, along);
        var at = Solve(flatWay.LengthSquared(), Vector3.Dot(flatFrom, flatWay), flatFrom.LengthSquared() - Radius * Radius);
        return at is { } distance && MathF.Abs(Vector3.Dot(from + way * distance, along)) <= HalfRod ? at : null;
    }

    /// <summary>The first time that a t² + 2 b t + c is zero; 0 when the ray begins inside.</summary>
    private static float? Solve(float a, float b, float c)
    {
        if (c <= 0) return 0;
        var root = b * b - a * c;
        if (root < 0 || b > 0 || a < 1e-9f) return null;
        return (-b - MathF.Sqrt(root)) / a;
    }

    private static float? Nearer(float? a, float? b) => a is null || b < a ? b : a;
}
