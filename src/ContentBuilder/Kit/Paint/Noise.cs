/*
 * Computes repeatable noise from coordinates, along with a few helpers for shapes and lines. Hash
 * turns whole numbers into a fraction; Value blends the hashes of four grid corners, Cloudy sums
 * turned and shrunken layers of Value, and Cells scatters one point in each grid square. No state
 * is kept, so the same input gives the same result in any order and on any thread. The scalar and
 * vector forms of Hash must stay in step, because Cells mixes both.
 */
using System.Runtime.Intrinsics;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>Random numbers that belong to spots. Whole paintings are made of them, so the processor works out four or eight at once.</summary>
public static class Noise
{
    public static float Hash(uint n)
    {
        n ^= n >> 16; n *= 0x7feb352d; n ^= n >> 15; n *= 0x846ca68b; n ^= n >> 16;
        // The upper 24 bits fit a float exactly, so the result is at least 0 and stays below 1.
        return (n >> 8) / 16777216f;
    }

    public static float Hash(int x, int y, uint salt = 0) => Hash((uint)x * 73856093u ^ (uint)y * 19349663u ^ salt * 83492791u);

    static Vector128<float> Hash(Vector128<uint> n)
    {
        n ^= n >>> 16; n *= 0x7feb352d; n ^= n >>> 15; n *= 0x846ca68b; n ^= n >>> 16;
        // After the shift the sign bit is clear, so reading the lanes as signed changes nothing,
        // and the results equal those of the scalar Hash.
        return Vector128.ConvertToSingle((n >>> 8).AsInt32()) * (1 / 16777216f);
    }

    static Vector256<float> Hash(Vector256<uint> n)
    {
        n ^= n >>> 16; n *= 0x7feb352d; n ^= n >>> 15; n *= 0x846ca68b; n ^= n >>> 16;
        return Vector256.ConvertToSingle((n >>> 8).AsInt32()) * (1 / 16777216f);
    }

    public static float Value(float x, float y, uint salt = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx); fy = fy * fy * (3 - 2 * fy);
        // Adding the factor once more equals multiplying ix + 1 by it, even when the uint wraps
        // round. These factors must match those in Hash(x, y), or Value and Hash would disagree
        // about a spot.
        uint x0 = (uint)ix * 73856093u, x1 = x0 + 73856093u, y0 = (uint)iy * 19349663u, y1 = y0 + 19349663u;
        var corners = Hash(Vector128.Create(x0 ^ y0, x1 ^ y0, x0 ^ y1, x1 ^ y1) ^ Vector128.Create(salt * 83492791u));
        float a = corners[0], b = corners[1], c = corners[2], d = corners[3];
        return a + (b - a) * fx + (c - a + (a - b - c + d) * fx) * fy;
    }

    /// <summary>Several sizes of noise laid over each other; about 0 to 1, half on average.</summary>
    public static float Cloudy(float x, float y, int layers = 4, uint salt = 0)
    {
        float sum = 0, weight = 0.5f, total = 0;
        for (int i = 0; i < layers; i++)
        {
            sum += Value(x, y, salt + (uint)i) * weight; total += weight;
            // Turns the coordinates by about 36 degrees and scales them by about 2, so each layer
            // is finer and its grid doesn't line up with the last. At least one layer is needed,
            // as the sum is divided by the total weight.
            weight *= 0.5f; (x, y) = (x * 1.63f + y * 1.18f, y * 1.63f - x * 1.18f);
        }
        return sum / total;
    }

    /// <summary>Cells like cobbles or dabs of a brush: distance to the joint, a number for the cell, and the way to its middle.</summary>
    public static (float Edge, float Cell, Vector2 ToMiddle) Cells(float x, float y, uint salt = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        // Eight of nine neighbours side by side, row by row; the ninth by itself.
        Vector256<int> cx = Vector256.Create(ix) + Vector256.Create(-1, 0, 1, -1, 0, 1, -1, 0), cy = Vector256.Create(iy) + Vector256.Create(-1, -1, -1, 0, 0, 0, 1, 1);
        var place = cx.AsUInt32() * 73856093u ^ cy.AsUInt32() * 19349663u;
        // Each point lies between 0.15 and 0.85 of its square, which keeps neighbouring points
        // apart. tx and ty are measured from the spot asked for.
        var tx = Vector256.ConvertToSingle(cx) + Vector256.Create(0.15f) + Hash(place ^ Vector256.Create(salt * 83492791u)) * 0.7f - Vector256.Create(x);
        var ty = Vector256.ConvertToSingle(cy) + Vector256.Create(0.15f) + Hash(place ^ Vector256.Create((salt + 1) * 83492791u)) * 0.7f - Vector256.Create(y);
        var away = tx * tx + ty * ty;
        var middle = new Vector2(ix + 1 + 0.15f + 0.7f * Hash(ix + 1, iy + 1, salt) - x, iy + 1 + 0.15f + 0.7f * Hash(ix + 1, iy + 1, salt + 1) - y);
        // The search starts with the ninth neighbour as the nearest, hence number 8.
        float first = middle.LengthSquared(), second = 9; int nearest = 8;
        for (int i = 0; i < 8; i++)
        {
            float d = away[i];
            if (d < first) (first, second, nearest) = (d, first, i);
            else if (d < second) second = d;
        }
        if (nearest < 8) middle = new(tx[nearest], ty[nearest]);
        // Turns the lane back into its square: 5 gives column +1, row 0, and 8 gives +1, +1. With
        // this, salts from salt to salt + 2 are in use.
        float cell = Hash(ix + nearest % 3 - 1, iy + nearest / 3 - 1, salt + 2);
        return (MathF.Sqrt(second) - MathF.Sqrt(first), cell, middle);
    }

    public static float Step(float from, float to, float x)
    {
        // The limits must differ but may be swapped to get a falling curve: Step(1, 0, 0.25) gives
        // about 0.84.
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    public static void Axes(Vector3 normal, out Vector3 side, out Vector3 up)
    {
        // Crossing with Y would shrink to nothing for a normal that is nearly upright, so X takes
        // over there. The normal must have length 1, or up won't; +Z gives side +X and up +Y.
        side = Vector3.Normalize(Vector3.Cross(MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, normal));
        up = Vector3.Cross(normal, side);
    }

    public static float ToLine(Vector2 p, ReadOnlySpan<Vector2> line)
    {
        float best = float.MaxValue;
        for (int i = 0; i + 1 < line.Length; i++)
        {
            Vector2 a = line[i], d = line[i + 1] - a;
            // The clamp holds the nearest point between the two ends. Neighbouring points of the
            // line must not coincide, since their distance is the divisor.
            float t = Math.Clamp(Vector2.Dot(p - a, d) / d.LengthSquared(), 0, 1);
            best = MathF.Min(best, Vector2.DistanceSquared(p, a + d * t));
        }
        return MathF.Sqrt(best);
    }

    /// <summary>Rounds the corners of a hand-given line.</summary>
    public static Vector2[] Smooth(params Vector2[] line)
    {
        // Each pass cuts every inner corner at a quarter and three quarters of its edges, keeps
        // both ends and doubles the count: 3 points become 24. The line needs at least one point.
        for (int pass = 0; pass < 3; pass++)
        {
            var finer = new List<Vector2> { line[0] };
            for (int i = 0; i + 1 < line.Length; i++)
            {
                finer.Add(Vector2.Lerp(line[i], line[i + 1], 0.25f));
                finer.Add(Vector2.Lerp(line[i], line[i + 1], 0.75f));
            }
            finer.Add(line[^1]);
            line = [.. finer];
        }
        return line;
    }
}
