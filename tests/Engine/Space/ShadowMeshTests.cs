/*
 * Checks the simplified mesh that FigureMesh makes for shadows, using a ball whose true volume is
 * known. The test waits until the shadow differs from the full mesh, then checks its size, volume
 * and closed surface. Ball builds the input from At, with no vertex shared between triangles.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public sealed class ShadowMeshTests
{
    /// <summary>
    /// 40 by 50 squares make 4000 triangles and 12000 vertices, which still fit the ushort indices.
    /// </summary>
    private const int Rings = 40, Sides = 50;

    [Fact]
    public void The_shadow_of_a_round_figure_stays_round_and_whole()
    {
        var figure = new FigureMesh(new(["root"], [-1], [Vector3.Zero]), [Ball()]);
        // Shadow gives the full mesh until the simpler one is ready, so the test has to wait for
        // the change.
        Assert.True(SpinWait.SpinUntil(() => figure.Shadow != figure.Data, TimeSpan.FromSeconds(30)));

        var (corners, places) = (figure.Shadow.Triangles, figure.Shadow.Vertices);
        Assert.InRange(corners.Length / 3, 100, figure.Data.Triangles.Length / 3 / 4);
        // Adds up signed pyramids from the origin to each face; a face wound the wrong way would
        // take volume away.
        var volume = corners.Chunk(3).Sum(face => Vector3.Dot(places[face[0]].Position, Vector3.Cross(places[face[1]].Position, places[face[2]].Position)) / 6);
        Assert.InRange(volume, 0.93f * 4 / 3 * MathF.PI, 4f / 3 * MathF.PI);
        // Edges keep their direction. In a closed surface the neighbour runs along the same edge
        // the other way.
        var edges = corners.Chunk(3).SelectMany(face => new[] { (face[0], face[1]), (face[1], face[2]), (face[2], face[0]) }).ToHashSet();
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges)); // no hole lets the sun through
    }

    /// <summary>Each face has corners of its own, as where two colours meet.</summary>
    private static MeshData Ball()
    {
        var vertices = new List<MeshVertex>();
        for (var ring = 0; ring < Rings; ring++)
            for (var side = 0; side < Sides; side++)
            {
                MeshVertex a = At(ring, side), b = At(ring, side + 1), c = At(ring + 1, side + 1), d = At(ring + 1, side);
                vertices.AddRange([a, b, c, a, c, d]);
            }
        return new("ball", [.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]) { Bones = ["root"] };
    }

    private static MeshVertex At(int ring, int side)
    {
        var (high, wide) = MathF.SinCos((ring / (float)Rings - 0.5f) * MathF.PI);
        // Single precision leaves a tiny width at the poles, which would keep their points from
        // meeting exactly.
        if (ring is 0 or Rings) wide = 0;
        // The remainder makes the last side end exactly where the first began, so the seam is
        // closed.
        var (sin, cos) = MathF.SinCos(side % Sides * MathF.Tau / Sides);
        return new() { Position = new(cos * wide, high, -sin * wide), Weights = 255 };
    }
}
