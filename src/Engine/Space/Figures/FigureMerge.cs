namespace Ostrel.Engine.Space;

/// <summary>
/// Puts clothes on a body: joins the parts by the names of their bones, leaves out what lies hidden under another layer,
/// and works out the light in the folds, which depends on everything that is worn. Each part stays a mesh of its own,
/// with its own material, so that a thing can be recoloured without merging again.
/// </summary>
public static class FigureMerge
{
    /// <summary>How many rays look around from each corner: of a figure that fills the screen, and of one in a town or fight.</summary>
    public const int NearRays = 28, FarRays = 12;
    /// <summary>How dark folds are.</summary>
    public const float Shade = 1.15f;
    /// <summary>A layer closer than this hides what is under it, on a man of usual size.</summary>
    public const float Near = 0.045f;

    /// <summary>The parts, all counting the skeleton's own bones. The work is done on several threads; call it from any.</summary>
    /// <param name="size">Of the body, as a share of a man's.</param>
    public static FigurePart[] Merge(SkeletonData skeleton, IReadOnlyList<FigurePart> parts, float size = 1)
    {
        var starts = new int[parts.Count + 1];
        for (int i = 0; i < parts.Count; i++) starts[i + 1] = starts[i] + parts[i].Mesh.Vertices.Length;
        var vertices = new MeshVertex[starts[^1]];
        int[] triangles = [.. parts.SelectMany((part, i) => part.Mesh.Triangles.Select(corner => starts[i] + corner))];
        for (int i = 0; i < parts.Count; i++) Join(parts[i].Mesh, skeleton, vertices.AsSpan(starts[i]));

        var folds = new Folds(Array.ConvertAll(vertices, v => v.Position), Array.ConvertAll(vertices, v => v.Way), triangles);
        bool[] hidden = folds.Hidden(Near * size, Array.ConvertAll(vertices, v => v.Surface >> 24 > 0));
        bool fine = parts.Any(part => part.Fine);
        float[] open = folds.Openness(fine ? NearRays : FarRays, Shade, !fine, hidden);
        for (int i = 0; i < vertices.Length; i++)
            vertices[i].Colour = vertices[i].Colour & 0xffffff | Math.Max((uint)(open[i] * 255 + 0.5f), vertices[i].Surface >> 16 & 255) << 24;
        int face = 0;
        return [.. parts.Select((part, i) =>
        {
            var faces = hidden.AsSpan(face, part.Mesh.Triangles.Length / 3);
            face += faces.Length;
            return part with { Mesh = Rest(part.Mesh, vertices.AsSpan(starts[i]), faces, skeleton) };
        })];
    }

    /// <summary>Copies the corners and lets them count the skeleton's bones. What the body lacks hangs on its root.</summary>
    static void Join(MeshData mesh, SkeletonData skeleton, Span<MeshVertex> to)
    {
        uint[] bones = Array.ConvertAll(mesh.Bones, name => (uint)Math.Max(Array.IndexOf(skeleton.Names, name), 0));
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            to[i] = mesh.Vertices[i];
            to[i].Bones = 0;
            for (int shift = 0; shift < 32; shift += 8) to[i].Bones |= bones[mesh.Vertices[i].Bones >> shift & 255] << shift;
        }
    }

    static MeshData Rest(MeshData mesh, Span<MeshVertex> vertices, Span<bool> hidden, SkeletonData skeleton)
    {
        var (kept, triangles) = (new List<MeshVertex>(mesh.Vertices.Length), new List<ushort>(mesh.Triangles.Length));
        var place = new int[mesh.Vertices.Length];
        Array.Fill(place, -1);
        for (int face = 0; face < mesh.Triangles.Length; face += 3)
        {
            if (hidden[face / 3]) continue;
            foreach (ushort corner in mesh.Triangles.AsSpan(face, 3))
            {
                if (place[corner] < 0) { place[corner] = kept.Count; kept.Add(vertices[corner]); }
                triangles.Add((ushort)place[corner]);
            }
        }
        return new(mesh.Name, [.. kept], [.. triangles]) { Bones = skeleton.Names };
    }
}
