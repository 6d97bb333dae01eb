namespace Ostrel.Engine.Space;

/// <summary>
/// Finds how open each corner of a figure lies to the light: collars, belts and chins get their soft shade from here.
/// The same search finds skin and cloth that lie close under another layer, all around.
/// </summary>
/// <param name="ways">The normal of each corner.</param>
public sealed class Folds(Vector3[] places, Vector3[] ways, int[] triangles)
{
    const float Reach = 0.22f, Touching = 0.016f;

    readonly RayTree _tree = new(Array.ConvertAll(triangles, corner => places[corner]));

    /// <summary>
    /// For each triangle whether it lies under another layer that is nearer than this. Both layers bend with the same bones,
    /// so what is left out could only ever have shown by cutting through.
    /// </summary>
    /// <param name="shown">Corners that never count as hidden.</param>
    public bool[] Hidden(float near, bool[] shown)
    {
        var under = new bool[places.Length];
        InBlocks(places.Length, i => under[i] = !shown[i] && IsUnder(places[i], ways[i], near));
        var hidden = new bool[triangles.Length / 3];
        InBlocks(hidden.Length, face =>
        {
            int a = triangles[face * 3], b = triangles[face * 3 + 1], c = triangles[face * 3 + 2];
            // The middle may look through a gap that no corner sees.
            hidden[face] = under[a] && under[b] && under[c] && IsUnder((places[a] + places[b] + places[c]) / 3, Vector3.Normalize(ways[a] + ways[b] + ways[c]), near);
        });
        return hidden;
    }

    bool IsUnder(Vector3 place, Vector3 way, float near)
    {
        Axes(way, out var side, out var other);
        var from = place + way * 0.0006f;
        if (Nearest(from, way, near) >= near) return false;
        for (int turn = 0; turn < 5; turn++)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau / 5);
            if (Nearest(from, Vector3.Normalize(way + (side * cos + other * sin) * 1.3f), near * 2.2f) >= near * 2.2f) return false;
        }
        return true;
    }

    /// <summary>From 0 in a deep fold to 1 in the open.</summary>
    /// <param name="rays">Few are enough for small figures, if their light is softened.</param>
    /// <param name="hidden">Triangles that are never seen: their corners need no light.</param>
    public float[] Openness(int rays, float strength, bool soften, bool[]? hidden = null)
    {
        var (light, covered, spread, seen) = (new float[places.Length], new bool[places.Length], Spread(rays), new bool[places.Length]);
        for (int corner = 0; corner < triangles.Length; corner++) seen[triangles[corner]] |= hidden?[corner / 3] != true;
        InBlocks(places.Length, i =>
        {
            covered[i] = true;
            if (!seen[i]) return;
            light[i] = Openness(i, spread, strength);
            covered[i] = light[i] < 0.6f && Nearest(places[i] + ways[i] * 0.001f, ways[i], Touching) < Touching;
        });
        Lighten(light, covered);
        if (soften) Soften(light);
        return light;
    }

    float Openness(int i, Vector3[] rays, float strength)
    {
        Axes(ways[i], out var side, out var other);
        var from = places[i] + ways[i] * 0.0035f;
        float shade = 0;
        foreach (var ray in rays)
        {
            float free = 1 - Nearest(from, side * ray.X + ways[i] * ray.Y + other * ray.Z, Reach) / Reach;
            shade += free * free;
        }
        return Math.Clamp(1 - strength * shade / rays.Length, 0.12f, 1);
    }

    /// <summary>
    /// Gives covered corners the light of their open neighbours. A corner right under a belt is black, and its triangles would carry that
    /// stain into the open.
    /// </summary>
    void Lighten(float[] light, bool[] covered)
    {
        var (sum, count) = (new float[light.Length], new int[light.Length]);
        for (int face = 0; face < triangles.Length; face += 3)
            for (int corner = 0; corner < 3; corner++)
                for (int next = 1; next < 3; next++)
                {
                    int here = triangles[face + corner], there = triangles[face + (corner + next) % 3];
                    if (!covered[here] || covered[there]) continue;
                    sum[here] += light[there];
                    count[here]++;
                }
        for (int i = 0; i < light.Length; i++) if (count[i] > 0) light[i] = sum[i] / count[i];
    }

    void Soften(float[] light)
    {
        var (sum, count) = ((float[])light.Clone(), new int[light.Length]);
        for (int face = 0; face < triangles.Length; face += 3)
            for (int corner = 0; corner < 3; corner++)
            {
                int here = triangles[face + corner];
                sum[here] += (light[triangles[face + (corner + 1) % 3]] + light[triangles[face + (corner + 2) % 3]]) * 0.25f;
                count[here]++;
            }
        for (int i = 0; i < light.Length; i++) light[i] = sum[i] / (1 + count[i] * 0.5f);
    }

    static void InBlocks(int count, Action<int> work)
    {
        const int block = 256;
        Parallel.For(0, (count + block - 1) / block, b =>
        {
            for (int i = b * block; i < Math.Min(count, (b + 1) * block); i++) work(i);
        });
    }

    float Nearest(Vector3 from, Vector3 way, float reach) => _tree.Trace(from, way, reach, false, out var hit) ? hit.Distance : reach;

    static void Axes(Vector3 up, out Vector3 side, out Vector3 other)
    {
        side = Vector3.Normalize(Vector3.Cross(up, MathF.Abs(up.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        other = Vector3.Cross(up, side);
    }

    /// <summary>Evenly spread directions over the half sphere, denser toward its top.</summary>
    static Vector3[] Spread(int count) => [.. Enumerable.Range(0, count).Select(i =>
    {
        float height = MathF.Sqrt(1 - (i + 0.5f) / count), girth = MathF.Sqrt(1 - height * height);
        var (sin, cos) = MathF.SinCos(i * 2.39996f);
        return new Vector3(cos * girth, height, sin * girth);
    })];
}
