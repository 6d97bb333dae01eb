/*
 * Narrows one span of distances axis by axis to find where a ray enters a box; Collider.Meet hands
 * it rays in the object's own measures, and MeshCollider tries its bounds here before its
 * triangles.
 */
namespace Ostrel.Engine.Space;

public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    public override (Vector3 Low, Vector3 High) Bounds => (Centre - Size / 2, Centre + Size / 2);

    protected override float? MeetLocal(Ray ray, float reach) => Meet(Bounds, ray, reach);

    /// <summary>Where a ray enters a box; 0 when it begins inside.</summary>
    internal static float? Meet((Vector3 Low, Vector3 High) box, Ray ray, float reach)
    {
        var (enter, leave) = (0f, reach);
        for (var axis = 0; axis < 3; axis++)
        {
            var (from, way) = (ray.From[axis], ray.Way[axis]);
            // Dividing by so small a way could give infinity or NaN.
            if (MathF.Abs(way) < 1e-9f)
            {
                if (from < box.Low[axis] || from > box.High[axis]) return null;
                continue;
            }
            // From -3 with way 1, faces at -1 and 1 give 2 and 4; a negative way swaps them.
            var (a, b) = ((box.Low[axis] - from) / way, (box.High[axis] - from) / way);
            (enter, leave) = (MathF.Max(enter, MathF.Min(a, b)), MathF.Min(leave, MathF.Max(a, b)));
        }
        return enter <= leave ? enter : null;
    }
}
