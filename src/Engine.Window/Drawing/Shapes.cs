namespace Ostrel.Engine.Window.Drawing;

/// <summary>Shapes that more than one painter draws.</summary>
internal static class Shapes
{
    /// <summary>The most quads that are drawn with one call.</summary>
    public const int QuadsAtOnce = 170;

    /// <summary>The triangles for <see cref="Mesh{T}.DrawQuads"/>.</summary>
    public static ushort[] Quads { get; } = TrianglesOf(QuadsAtOnce);

    /// <summary>Covers everything that is drawn into.</summary>
    public static Mesh<Vector2> Everything(GL gl)
    {
        var mesh = new Mesh<Vector2>(gl, VertexInput.Floats(2));
        mesh.SetVertices([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]);
        mesh.SetTriangles(TrianglesOf(1));
        return mesh;
    }

    /// <summary>Two triangles for each quad, whose corners come in a round.</summary>
    public static ushort[] TrianglesOf(int quads)
    {
        var corners = new ushort[quads * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        return corners;
    }
}
