namespace Ostrel.ContentBuilder.Kit;

/// <summary>Single solids: boxes, beams, barrels of any profile, boulders. Each is lighter above than below, as a painter would do it.</summary>
public static class Solids
{
    const float Above = 1.1f, Below = 0.78f;

    public static void Box(this Model m, Vector3 centre, Vector3 size, Vector3 colour, float jitter = 0.02f, float taper = 1)
    {
        Span<Vector3> p = stackalloc Vector3[8];
        var h = size / 2;
        for (int i = 0; i < 8; i++)
        {
            bool top = (i & 2) != 0;
            float t = top ? taper : 1;
            p[i] = centre + new Vector3((i & 1) == 0 ? -h.X * t : h.X * t, top ? h.Y : -h.Y, (i & 4) == 0 ? -h.Z * t : h.Z * t) + m.Jitter(jitter);
        }
        Hull(m, p, colour);
    }

    /// <summary>Corners are numbered by bits: 1 is +x, 2 is +y, 4 is +z.</summary>
    static void Hull(Model m, Span<Vector3> p, Vector3 colour)
    {
        Vector3 low = colour * Below, high = colour * Above;
        m.Quad(p[4], p[5], p[7], p[6], low, high);
        m.Quad(p[5], p[1], p[3], p[7], low, high);
        m.Quad(p[1], p[0], p[2], p[3], low, high);
        m.Quad(p[0], p[4], p[6], p[2], low, high);
        m.Quad(p[6], p[7], p[3], p[2], high, high * 0.97f);
        m.Quad(p[0], p[1], p[5], p[4], low, low);
    }

    /// <summary>A squared timber from one point to another, a little crooked.</summary>
    public static void Beam(this Model m, Vector3 from, Vector3 to, float width, float depth, Vector3 colour, float jitter = 0.02f)
    {
        var way = Vector3.Normalize(to - from);
        var side = MathF.Abs(way.Y) > 0.95f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Cross(way, side);
        if (up.Y < 0) { up = -up; side = -side; }
        Span<Vector3> p = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
            p[i] = ((i & 4) == 0 ? from : to) + side * ((i & 1) == 0 ? -width : width) / 2 + up * ((i & 2) == 0 ? -depth : depth) / 2 + m.Jitter(jitter);
        if (Vector3.Dot(Vector3.Cross(side, up), way) < 0)
            for (int i = 0; i < 8; i += 2) (p[i], p[i + 1]) = (p[i + 1], p[i]);
        colour *= m.Uneven(0.08f);
        // Long beams are cut into pieces: light is kept at corners, and their ends often lie inside a wall.
        int pieces = Math.Clamp((int)((to - from).Length() / 1.4f), 1, 12);
        if (pieces == 1) { Hull(m, p, colour); return; }
        Vector3 low = colour * Below, high = colour * Above;
        for (int i = 0; i < pieces; i++)
        {
            Vector3 At(Span<Vector3> ends, int corner, int end) => Vector3.Lerp(ends[corner], ends[corner + 4], (float)end / pieces);
            m.Quad(At(p, 1, i + 1), At(p, 1, i), At(p, 3, i), At(p, 3, i + 1), low, high);
            m.Quad(At(p, 0, i), At(p, 0, i + 1), At(p, 2, i + 1), At(p, 2, i), low, high);
            m.Quad(At(p, 2, i + 1), At(p, 3, i + 1), At(p, 3, i), At(p, 2, i), high, high * 0.97f);
            m.Quad(At(p, 0, i), At(p, 1, i), At(p, 1, i + 1), At(p, 0, i + 1), low, low);
        }
        m.Quad(p[4], p[5], p[7], p[6], low, high);
        m.Quad(p[1], p[0], p[2], p[3], low, high);
    }

    /// <summary>A turned shape: rings of (radius, height) from below to above, closed at the top.</summary>
    public static void Turned(this Model m, Vector3 foot, int sides, Vector3 colour, params (float Radius, float Height)[] rings) =>
        m.Turned(foot, sides, [.. rings.Select(_ => colour)], 0, rings);

    public static void Turned(this Model m, Vector3 foot, int sides, Vector3[] colours, float jitter, params (float Radius, float Height)[] rings)
    {
        var points = new Vector3[rings.Length, sides];
        for (int r = 0; r < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                float angle = MathF.Tau * s / sides;
                points[r, s] = foot + new Vector3(MathF.Sin(angle) * rings[r].Radius, rings[r].Height, MathF.Cos(angle) * rings[r].Radius) + m.Jitter(jitter);
            }
        for (int r = 0; r + 1 < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                int n = (s + 1) % sides;
                m.Quad(points[r, s], points[r, n], points[r + 1, n], points[r + 1, s], colours[r] * 0.9f, colours[r] * 1.05f);
            }
        int last = rings.Length - 1;
        if (rings[last].Radius < 0.01f) return;
        var centre = foot + Vector3.UnitY * rings[last].Height;
        for (int s = 0; s < sides; s++)
            m.Triangle(centre, points[last, s], points[last, (s + 1) % sides], colours[last], colours[last] * 1.06f, colours[last] * 1.06f);
    }

    static readonly (Vector3[] Points, int[] Faces)[] Spheres = [Sphere(0), Sphere(1), Sphere(2)];

    /// <summary>A boulder or other lump: a coarse sphere, pushed about and flattened.</summary>
    public static void Lump(this Model m, Vector3 centre, Vector3 radii, Vector3 colour, float rough = 0.18f, int detail = 1, bool soft = false, Vector3? above = null)
    {
        var (points, faces) = Spheres[detail];
        var moved = new Vector3[points.Length];
        for (int i = 0; i < points.Length; i++) moved[i] = centre + points[i] * radii * m.Uneven(rough);
        var high = soft && above is { } sunny ? sunny : colour * 1.15f;
        Vector3 Tint(int i) => Vector3.Lerp(colour * Below, high, Math.Clamp(points[i].Y * 0.6f + 0.5f, 0, 1));
        for (int f = 0; f < faces.Length; f += 3)
        {
            int a = faces[f], b = faces[f + 1], c = faces[f + 2];
            if (soft) m.SoftTriangle(moved[a], moved[b], moved[c], points[a], points[b], points[c], Tint(a), Tint(b), Tint(c));
            else if (above is { } moss && Vector3.Normalize(Vector3.Cross(moved[b] - moved[a], moved[c] - moved[a])).Y > m.Between(0.62f, 0.8f))
            {
                var c2 = moss * m.Uneven(0.1f);
                m.Triangle(moved[a], moved[b], moved[c], c2, c2, c2);
            }
            else m.Triangle(moved[a], moved[b], moved[c], Tint(a), Tint(b), Tint(c));
        }
    }

    static (Vector3[], int[]) Sphere(int detail)
    {
        float t = (1 + MathF.Sqrt(5)) / 2;
        var points = new List<Vector3>
        {
            new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0), new(0, -1, t), new(0, 1, t),
            new(0, -1, -t), new(0, 1, -t), new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1),
        };
        for (int i = 0; i < points.Count; i++) points[i] = Vector3.Normalize(points[i]);
        int[] faces =
        [
            0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
            3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
        ];
        for (; detail > 0; detail--)
        {
            var halves = new Dictionary<(int, int), int>();
            int Half(int a, int b)
            {
                var key = (Math.Min(a, b), Math.Max(a, b));
                if (halves.TryGetValue(key, out int found)) return found;
                points.Add(Vector3.Normalize(points[a] + points[b]));
                return halves[key] = points.Count - 1;
            }
            var finer = new List<int>();
            for (int f = 0; f < faces.Length; f += 3)
            {
                int a = faces[f], b = faces[f + 1], c = faces[f + 2], ab = Half(a, b), bc = Half(b, c), ca = Half(c, a);
                finer.AddRange([a, ab, ca, b, bc, ab, c, ca, bc, ab, bc, ca]);
            }
            faces = [.. finer];
        }
        return ([.. points], faces);
    }
}
