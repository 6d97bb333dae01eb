using Ostrel.ContentBuilder.Figures;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>What a joiner and a mason leave behind: boards, beams and stones with all their edges cut.</summary>
static class Blocks
{
    private const float MostCut = 0.42f;

    /// <param name="turn">Degrees about x, y and z.</param>
    public static Shape Block(this Shape shape, Vector3 centre, Vector3 size, Paint paint, float cut = 0.01f, Vector3 turn = default)
    {
        var half = size / 2;
        var box = new CutBox(centre, half, MathF.Min(cut, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * MostCut), Turned(turn));
        for (int axis = 0; axis < 3; axis++)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                shape.Face(centre, paint, box.At(axis, Corner(axis, side, -1, -1)), box.At(axis, Corner(axis, side, 1, -1)),
                    box.At(axis, Corner(axis, side, 1, 1)), box.At(axis, Corner(axis, side, -1, 1)));
                foreach (var other in (ReadOnlySpan<float>)[-1, 1])
                {
                    // The cut edge along this axis, between the faces of the other two.
                    Vector3 low = Corner(axis, -1, side, other), high = Corner(axis, 1, side, other);
                    var (a, b) = ((axis + 1) % 3, (axis + 2) % 3);
                    shape.Face(centre, paint, box.At(a, low), box.At(a, high), box.At(b, high), box.At(b, low));
                    if (axis > 0) continue;
                    foreach (var corner in (ReadOnlySpan<Vector3>)[low, high]) shape.Face(centre, paint, box.At(0, corner), box.At(1, corner), box.At(2, corner));
                }
            }
        return shape;
    }

    /// <summary>A round or many-sided solid that stands upright: rings of radius and height from below to above.</summary>
    public static Shape Drum(this Shape shape, Vector3 foot, int sides, Paint paint, params (float Radius, float Height)[] rings) =>
        shape.Loft([.. rings.Select(ring => Ring(foot + new Vector3(0, ring.Height, 0), ring.Radius))], sides, paint);

    /// <summary>A coin that lies about in any way.</summary>
    public static Shape Coin(this Shape shape, Vector3 at, float radius, Vector3 turn, Paint paint)
    {
        const float thick = 0.18f;
        var (up, right) = (Vector3.Transform(Vector3.UnitY, Turned(turn)), Vector3.Transform(Vector3.UnitX, Turned(turn)));
        var front = Vector3.Cross(right, up);
        Section Side(float height, float share) => new(at + up * (height * thick * radius), right, front, radius * share, radius * share, radius * share);
        return shape.Loft([Side(-1, 0.9f), Side(-0.6f, 1), Side(0.6f, 1), Side(1, 0.9f)], 10, paint);
    }

    public static Section Ring(Vector3 centre, float radius) => new(centre, Vector3.UnitX, Vector3.UnitZ, radius, radius, radius);

    public static Quaternion Turned(Vector3 degrees)
    {
        const float radians = MathF.PI / 180;
        return Quaternion.CreateFromYawPitchRoll(degrees.Y * radians, degrees.X * radians, degrees.Z * radians);
    }

    /// <summary>A flat face with corners of its own, which looks away from the middle of its solid.</summary>
    private static void Face(this Shape shape, Vector3 middle, Paint paint, params ReadOnlySpan<Vector3> corners)
    {
        var first = shape.Vertices.Count;
        var outward = Vector3.Dot(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]), corners[0] - middle) > 0;
        foreach (var corner in corners) shape.Vertices.Add(new Vertex { Position = corner, Paint = paint, Light = 1 });
        for (int i = 2; i < corners.Length; i++) shape.Indices.AddRange(outward ? [first, first + i - 1, first + i] : [first, first + i, first + i - 1]);
    }

    private static Vector3 Corner(int along, float side, float first, float second)
    {
        var corner = new Vector3(side);
        (corner[(along + 1) % 3], corner[(along + 2) % 3]) = (first, second);
        return corner;
    }

    private readonly record struct CutBox(Vector3 Centre, Vector3 Half, float Cut, Quaternion Turn)
    {
        /// <summary>Where a cut corner touches the face across an axis.</summary>
        public Vector3 At(int face, Vector3 corner)
        {
            var point = corner * (Half - new Vector3(Cut));
            point[face] = corner[face] * Half[face];
            return Centre + Vector3.Transform(point, Turn);
        }
    }
}
