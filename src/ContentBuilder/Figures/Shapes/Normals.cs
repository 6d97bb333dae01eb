/*
 * Computes normals from the faces of a shape. Shaded gathers the face normals and the faces around
 * each vertex, then writes a new shape in which a vertex is doubled wherever its corners need
 * different normals. Only faces that share a vertex index are blended, so vertices that merely lie
 * at one place keep a seam. Leaning changes the given shape itself and has to follow Shaded, which
 * would replace its work.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>Soft normals that keep an edge where two faces meet at a sharp angle.</summary>
public static class Normals
{
    public static Shape Shaded(this Shape shape, float creaseDegrees = 50)
    {
        // Angles are compared by cosine: at 50 degrees the limit is about 0.64, so faces 30
        // degrees apart (0.87) blend and those at a right angle (0) keep their edge.
        float limit = MathF.Cos(creaseDegrees * MathF.PI / 180);
        var faces = FaceNormals(shape);
        var around = FacesAround(shape);
        var result = new Shape(shape.Detail);
        var known = new Dictionary<(int, Vector3), int>();
        for (int corner = 0; corner < shape.Indices.Count; corner++)
        {
            int vertex = shape.Indices[corner];
            // The tiny upward part makes a face without area point straight up, where Normalize
            // alone would yield NaN.
            var own = Vector3.Normalize(faces[corner / 3] + new Vector3(0, 1e-12f, 0));
            var sum = Vector3.Zero;
            foreach (int face in around[vertex])
                if (Vector3.Dot(Vector3.Normalize(faces[face] + new Vector3(0, 1e-12f, 0)), own) >= limit) sum += faces[face];
            var normal = sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : own;
            // Corners of one vertex share a result when their normals agree after rounding; the
            // first normal met is kept.
            var key = (vertex, new Vector3(MathF.Round(normal.X, 2), MathF.Round(normal.Y, 2), MathF.Round(normal.Z, 2)));
            if (!known.TryGetValue(key, out int index))
            {
                known[key] = index = result.Vertices.Count;
                result.Vertices.Add(shape.Vertices[vertex] with { Normal = normal });
            }
            result.Indices.Add(index);
        }
        return result;
    }

    /// <summary>Turns all normals toward a common direction, so that many small pieces are lit as one soft mass.</summary>
    public static Shape Leaning(this Shape shape, Func<Vector3, Vector3> toward, float share)
    {
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(shape.Vertices))
            vertex.Normal = Vector3.Normalize(Vector3.Lerp(vertex.Normal, toward(vertex.Position), share) + new Vector3(0, 1e-6f, 0));
        return shape;
    }

    private static Vector3[] FaceNormals(Shape shape)
    {
        var faces = new Vector3[shape.Indices.Count / 3];
        for (int i = 0; i < faces.Length; i++)
        {
            var a = shape.Vertices[shape.Indices[i * 3]].Position;
            var b = shape.Vertices[shape.Indices[i * 3 + 1]].Position;
            var c = shape.Vertices[shape.Indices[i * 3 + 2]].Position;
            // Left unnormalised: the length is twice the area, so large faces weigh more in the
            // sum that Shaded makes.
            faces[i] = Vector3.Cross(b - a, c - a);
        }
        return faces;
    }

    private static List<int>[] FacesAround(Shape shape)
    {
        var around = new List<int>[shape.Vertices.Count];
        for (int i = 0; i < around.Length; i++) around[i] = new List<int>(6);
        for (int corner = 0; corner < shape.Indices.Count; corner++) around[shape.Indices[corner]].Add(corner / 3);
        return around;
    }
}
