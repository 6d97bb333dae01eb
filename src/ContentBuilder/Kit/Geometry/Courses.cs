namespace Ostrel.ContentBuilder.Kit;

/// <summary>Tells whether the spot (u, v) of a surface is left open, for doors and arches.</summary>
public delegate bool Opening(float u, float v);

/// <summary>Stones, shingles, boards, plaster and timbers laid over a surface.</summary>
public static class Courses
{
    /// <summary>Courses of cushion-shaped stones before a dark joint. The bevel catches light and gives each stone its own edge.</summary>
    public static void Stones(this Model m, Surface s, float stone, float course, Vector3[] colours, Vector3 joint, float depth = 0.09f, Opening? open = null)
    {
        m.Plain(s, joint, open == null ? Math.Max(stone, 0.8f) : 0.2f, open: open);
        int rows = Math.Max(1, (int)MathF.Round(s.Height / course));
        for (int row = 0; row < rows; row++)
        {
            float v0 = (float)row / rows, v1 = (row + 1f) / rows, width = s.WidthAt((v0 + v1) / 2);
            float gapV = 0.018f / s.Height;
            for (float x = row % 2 * -stone * 0.5f; x < width - 0.02f;)
            {
                float next = x + stone * m.Between(0.65f, 1.4f);
                if (width - next < stone * 0.35f) next = width;
                float u0 = Math.Max(0, x) / width + 0.018f / width, u1 = Math.Min(next, width) / width - 0.018f / width;
                x = next;
                if (u1 - u0 < 0.04f / width || open?.Invoke((u0 + u1) / 2, (v0 + v1) / 2) == true) continue;
                m.Cushion(s, u0, u1, v0 + gapV, v1 - gapV, depth * m.Between(0.6f, 1.35f), m.Pick(colours));
            }
        }
    }

    static void Cushion(this Model m, Surface s, float u0, float u1, float v0, float v1, float depth, Vector3 colour)
    {
        float bu = Math.Min(0.06f / Math.Max(0.1f, s.WidthAt(v0)), (u1 - u0) * 0.25f), bv = Math.Min(0.05f / s.Height, (v1 - v0) * 0.25f);
        Vector3 a = s.At(u0, v0, 0), b = s.At(u1, v0, 0), c = s.At(u1, v1, 0), d = s.At(u0, v1, 0);
        float Wobble() => depth * m.Uneven(0.25f);
        Vector3 e = s.At(u0 + bu, v0 + bv, Wobble()), f = s.At(u1 - bu, v0 + bv, Wobble()), g = s.At(u1 - bu, v1 - bv, Wobble()), h = s.At(u0 + bu, v1 - bv, Wobble());
        Vector3 dark = colour * 0.72f, low = colour * 0.94f, high = colour * 1.08f;
        m.Quad(e, f, g, h, low, high);
        m.Quad(a, b, f, e, dark, low * 0.8f);
        m.Quad(h, g, c, d, high * 1.12f, colour);
        m.Quad(b, c, g, f, dark, colour, high, low);
        m.Quad(d, a, e, h, colour, dark, low, high);
    }

    /// <summary>Uneven shingles in overlapping rows. The lower edge is worn light, the upper end lies dark under the next row.</summary>
    public static void Shingles(this Model m, Surface s, float shingle, float row, Vector3[] colours, float thick = 0.08f, bool pointed = false, float ragged = 0.16f)
    {
        m.Plain(s, colours[0] * 0.35f, 1.4f);
        int rows = Math.Max(2, (int)MathF.Round(s.Height / row));
        for (int r = 0; r < rows; r++)
        {
            float v = (float)r / rows, step = 1f / rows, width = s.WidthAt(v);
            int count = Math.Max(3, (int)MathF.Round(width / shingle));
            float offset = r % 2 * 0.5f;
            for (int i = 0; i < count + (r % 2); i++)
            {
                float u0 = Math.Clamp((i - offset + m.Between(-0.07f, 0.07f)) / count, 0, 1), u1 = Math.Clamp((i + 1 - offset + m.Between(-0.1f, 0.03f)) / count, 0, 1);
                if (u1 - u0 < 0.2f / count) continue;
                float v0 = Math.Max(r == 0 ? -0.3f * step : 0, v + m.Between(-ragged, ragged) * step),
                    v1 = Math.Min(1, v + step * 1.25f), t = thick * m.Between(0.75f, 1.5f);
                var colour = m.Pick(colours);
                Vector3 worn = colour * 1.16f, dark = colour * 0.66f;
                float skew = m.Between(-0.1f, 0.1f) * step;
                if (!pointed)
                {
                    Vector3 a = s.At(u0, v0 - skew, t), b = s.At(u1, v0 + skew, t);
                    m.Quad(a, b, s.At(u1, v1, 0.02f), s.At(u0, v1, 0.02f), worn, dark);
                    m.Quad(s.At(u0, v0 - skew, -0.03f), s.At(u1, v0 + skew, -0.03f), b, a, dark * 0.8f, colour * 0.9f);
                }
                else
                {
                    float shoulder = v0 + step * 0.45f, middle = (u0 + u1) / 2;
                    Vector3 tip = s.At(middle, v0 - step * 0.1f, t), l = s.At(u0, shoulder, t * 0.8f), r2 = s.At(u1, shoulder, t * 0.8f);
                    m.Triangle(tip, r2, l, worn, colour * 1.05f, colour * 1.05f);
                    m.Quad(l, r2, s.At(u1, v1, 0.02f), s.At(u0, v1, 0.02f), colour, dark);
                    m.Quad(s.At(u0, shoulder, 0), s.At(middle, v0 - step * 0.1f, 0), tip, l, dark, colour * 0.9f);
                    m.Quad(s.At(middle, v0 - step * 0.1f, 0), s.At(u1, shoulder, 0), r2, tip, dark, colour * 0.9f);
                }
            }
        }
    }

    /// <summary>Upright boards of uneven width, with a dark joint between them.</summary>
    public static void Boards(this Model m, Surface s, float board, Vector3[] colours, float depth = 0.05f, Opening? open = null)
    {
        m.Plain(s, colours[0] * 0.3f, 1.2f, open: open);
        int count = Math.Max(1, (int)MathF.Round(s.Bottom / board));
        float gap = 0.08f / count;
        for (int i = 0; i < count; i++)
        {
            float u0 = (float)i / count + gap, u1 = (i + 1f) / count - gap, d = depth * m.Uneven(0.5f);
            var colour = m.Pick(colours);
            int pieces = Math.Max(1, (int)(s.Height / 0.8f));
            for (int p = 0; p < pieces; p++)
            {
                float v0 = (float)p / pieces, v1 = (p + 1f) / pieces;
                if (open?.Invoke((u0 + u1) / 2, (v0 + v1) / 2) == true) continue;
                Vector3 a = s.At(u0, v0, d), b = s.At(u1, v0, d), c = s.At(u1, v1, d), e = s.At(u0, v1, d);
                Vector3 low = colour * (0.85f + 0.2f * v0), high = colour * (0.85f + 0.2f * v1);
                m.Quad(a, b, c, e, low, high);
                m.Quad(b, s.At(u1, v0, 0), s.At(u1, v1, 0), c, low * 0.7f, high * 0.7f);
                m.Quad(s.At(u0, v0, 0), a, e, s.At(u0, v1, 0), low * 0.7f, high * 0.7f);
            }
        }
    }

    /// <summary>Plaster or joint: a plain skin, cut small enough to hold baked shadows, dirty at the foot.</summary>
    public static void Plain(this Model m, Surface s, Vector3 colour, float cell = 0.7f, float dirt = 0, float uneven = 0, Opening? open = null)
    {
        int columns = Math.Max(1, (int)MathF.Ceiling(s.Bottom / cell)), rows = Math.Max(1, (int)MathF.Ceiling(s.Height / cell));
        var points = new Vector3[columns + 1, rows + 1];
        var tints = new Vector3[columns + 1, rows + 1];
        for (int i = 0; i <= columns; i++)
            for (int j = 0; j <= rows; j++)
            {
                float v = (float)j / rows;
                points[i, j] = s.At((float)i / columns, v, i > 0 && i < columns ? m.Between(-uneven, uneven) : 0);
                tints[i, j] = colour * m.Uneven(uneven > 0 ? 0.07f : 0) * (1 - dirt * MathF.Pow(1 - v, 3));
            }
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
                if (open?.Invoke((i + 0.5f) / columns, (j + 0.5f) / rows) != true)
                    m.Quad(points[i, j], points[i + 1, j], points[i + 1, j + 1], points[i, j + 1], tints[i, j], tints[i + 1, j], tints[i + 1, j + 1], tints[i, j + 1]);
    }

    /// <summary>A timber lying on the surface between two spots.</summary>
    public static void Timber(this Model m, Surface s, float u0, float v0, float u1, float v1, float width, Vector3 colour, float depth = 0.11f)
    {
        // Square to its own way, measured in metres on the surface.
        var way = Vector2.Normalize(new Vector2((u1 - u0) * s.Bottom, (v1 - v0) * s.Height));
        float su = -way.Y * width / 2 / s.Bottom, sv = way.X * width / 2 / s.Height;
        colour *= m.Uneven(0.12f);
        int pieces = Math.Max(1, (int)(new Vector2((u1 - u0) * s.Bottom, (v1 - v0) * s.Height).Length() / 1.1f));
        Vector3 Spot(float t, float side, float o) => s.At(u0 + (u1 - u0) * t + su * side, v0 + (v1 - v0) * t + sv * side, o);
        var bends = Enumerable.Range(0, pieces + 1).Select(_ => m.Between(-0.12f, 0.12f)).ToArray();
        for (int i = 0; i < pieces; i++)
        {
            float t0 = (float)i / pieces, t1 = (i + 1f) / pieces, b0 = bends[i], b1 = bends[i + 1];
            Vector3 a = Spot(t0, -1 + b0, depth), b = Spot(t1, -1 + b1, depth), c = Spot(t1, 1 + b1, depth), d = Spot(t0, 1 + b0, depth);
            m.Quad(a, b, c, d, colour * 0.88f, colour * 1.12f);
            m.Quad(Spot(t0, -1 + b0, 0), Spot(t1, -1 + b1, 0), b, a, colour * 0.5f, colour * 0.7f);
            m.Quad(d, c, Spot(t1, 1 + b1, 0), Spot(t0, 1 + b0, 0), colour * 1.2f, colour * 0.9f);
        }
        m.Quad(Spot(0, 1, 0), Spot(0, -1, 0), Spot(0, -1, depth), Spot(0, 1, depth), colour * 0.6f, colour * 0.9f);
        m.Quad(Spot(1, -1, 0), Spot(1, 1, 0), Spot(1, 1, depth), Spot(1, -1, depth), colour * 0.6f, colour * 0.9f);
    }
}
