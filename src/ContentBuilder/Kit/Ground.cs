using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>What a spot of ground looks like: its colour, and how much sky it mirrors (water).</summary>
public readonly record struct Soil(Vector3 Colour, float Mirror = 0);

/// <summary>
/// The ground is a coarse mesh under a fine painting. Shadows are baked into the painting,
/// which gives them sharp edges at no cost in triangles.
/// </summary>
public sealed class Ground
{
    public required Vector2 From { get; init; }
    public required Vector2 To { get; init; }
    public required Func<float, float, float> Height { get; init; }
    public required Func<float, float, Soil> Paint { get; init; }
    public float Cell { get; init; } = 0.8f;
    public int PaintSize { get; init; } = 2048;
    public int LightSize { get; init; } = 768;

    /// <summary>How much finer than on average mesh, painting and light are at the origin. They grow coarser towards the rim, which no camera comes near.</summary>
    public float Fineness { get; init; } = 1;

    public Vector3 At(float x, float z, float above = 0) => new(x, Height(x, z) + above, z);

    public Vector3 Normal(float x, float z, float step = 0.15f) => Vector3.Normalize(new(
        Height(x - step, z) - Height(x + step, z), 2 * step, Height(x, z - step) - Height(x, z + step)));

    /// <summary>The spot that belongs to a share of the painting: 0 to 1 across, 0 to 1 from back to front.</summary>
    Vector2 Spot(Vector2 share) => new(Spread(share.X, From.X, To.X), Spread(share.Y, From.Y, To.Y));

    float Spread(float share, float from, float to)
    {
        if (Fineness <= 1) return from + (to - from) * share;
        float left = MathF.Sqrt(-from), middle = left / (left + MathF.Sqrt(to)), off = share - middle;
        float room = off < 0 ? middle : 1 - middle, whole = off < 0 ? -from : to, t = MathF.Abs(off) / room, near = (to - from) / Fineness * room;
        return MathF.Sign(off) * (near * t + (whole - near) * t * t * t * t * t);
    }

    /// <summary>How far ground may stand out from a plain and still be drawn as one.</summary>
    public float Rough { get; init; } = 0.03f;

    int Columns => (int)((To.X - From.X) / Cell) / Block * Block;
    int Rows => (int)((To.Y - From.Y) / Cell) / Block * Block;

    /// <summary>The height of the mesh itself, which is coarser than the true one. Light must start from here, or it starts below ground.</summary>
    float MeshHeight(Vector2 share)
    {
        int columns = Columns, rows = Rows, wide = columns + 1;
        float x = Math.Clamp(share.X, 0, 0.9999f) * columns, y = Math.Clamp(share.Y, 0, 0.9999f) * rows;
        int i = (int)x, j = (int)y;
        float fx = x - i, fy = y - j;
        float a = _heights[j * wide + i], b = _heights[j * wide + i + 1], c = _heights[(j + 1) * wide + i], d = _heights[(j + 1) * wide + i + 1];
        float fine = fx > fy ? a + (b - a) * fx + (d - b) * fy : a + (d - c) * fx + (c - a) * fy;
        // A fan lies somewhere between the fine grid and the plain of its corners.
        return _flat[j / Block * (columns / Block) + i / Block] ? MathF.Max(fine, Plain(i / Block, j / Block, x / Block - i / Block, y / Block - j / Block)) : fine;
    }

    float[] _heights = [];
    bool[] _flat = [];

    /// <summary>The plain between the four corners of a block.</summary>
    float Plain(int i, int j, float x, float y)
    {
        int wide = Columns + 1, at = j * Block * wide + i * Block, below = at + Block * wide;
        return (_heights[at] + (_heights[at + Block] - _heights[at]) * x) * (1 - y) + (_heights[below] + (_heights[below + Block] - _heights[below]) * x) * y;
    }

    /// <summary>Cells of the grid are gathered into blocks of so many by so many. A nearly flat block becomes a fan of few triangles.</summary>
    const int Block = 4;

    public Model Mesh()
    {
        var m = new Model("ground");
        int columns = Columns, rows = Rows;
        var corners = new Corner[(columns + 1) * (rows + 1)];
        Parallel.For(0, rows + 1, j =>
        {
            for (int i = 0; i <= columns; i++)
            {
                var share = new Vector2((float)i / columns, (float)j / rows);
                var spot = Spot(share);
                corners[j * (columns + 1) + i] = new Corner
                {
                    Position = At(spot.X, spot.Y), Normal = Normal(spot.X, spot.Y), Brush = share, Colour = Paint(spot.X, spot.Y).Colour, Lift = 0.05f,
                };
            }
        });
        m.Corners.AddRange(corners);
        _heights = [.. corners.Select(c => c.Position.Y)];
        _flat = [.. from j in Enumerable.Range(0, rows / Block) from i in Enumerable.Range(0, columns / Block) select IsFlat(i, j)];
        for (int j = 0; j < rows / Block; j++)
            for (int i = 0; i < columns / Block; i++)
                if (Flat(i, j)) Fan(m, i, j);
                else
                    for (int y = j * Block; y < (j + 1) * Block; y++)
                        for (int x = i * Block; x < (i + 1) * Block; x++)
                        {
                            int a = y * (columns + 1) + x, b = a + columns + 1;
                            m.Triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
                        }
        return m;
    }

    /// <summary>Whether nothing in a block stands out from its plain.</summary>
    bool IsFlat(int i, int j)
    {
        for (int y = 0; y <= Block; y++)
            for (int x = 0; x <= Block; x++)
                if (MathF.Abs(_heights[(j * Block + y) * (Columns + 1) + i * Block + x] - Plain(i, j, (float)x / Block, (float)y / Block)) > Rough) return false;
        return true;
    }

    bool Flat(int i, int j) => i < 0 || j < 0 || i >= Columns / Block || j >= Rows / Block || _flat[j * (Columns / Block) + i];

    /// <summary>A side towards a block of full detail keeps all its corners, or one could look through the seam.</summary>
    void Fan(Model m, int i, int j)
    {
        int wide = Columns + 1;
        int Number(int x, int y) => (j * Block + y) * wide + i * Block + x;
        var rim = new List<int>();
        foreach (var (x, y, dx, dy, plain) in ((int, int, int, int, bool)[])[(0, 0, 0, 1, Flat(i - 1, j)),
            (0, Block, 1, 0, Flat(i, j + 1)), (Block, Block, 0, -1, Flat(i + 1, j)), (Block, 0, -1, 0, Flat(i, j - 1))])
            for (int k = 0; k < Block; k += plain ? Block : 1) rim.Add(Number(x + dx * k, y + dy * k));
        int middle = Number(Block / 2, Block / 2);
        for (int k = 0; k < rim.Count; k++) m.Triangles.AddRange([middle, rim[k], rim[(k + 1) % rim.Count]]);
    }

    /// <summary>Ground is seen at a slant, so it needs fewer rows than columns. More would only be blurred away.</summary>
    public int PaintRows(Outlook view) => (int)(PaintSize * (To.Y - From.Y) / (To.X - From.X) * Math.Clamp(view.Steepness * 1.6f, 0.4f, 1)) / 4 * 4;

    /// <summary>The finished painting, light included. What the player cannot see stays plain.</summary>
    public byte[] Painting(Baker baker, Daylight day, Outlook view)
    {
        var light = LightMap(baker, view);
        int rows = PaintRows(view);
        var pixels = new byte[PaintSize * rows * 4];
        Parallel.For(0, rows, row =>
        {
            for (int column = 0; column < PaintSize; column++)
            {
                var share = new Vector2((column + 0.5f) / PaintSize, (row + 0.5f) / rows);
                var spot = Spot(share);
                if (!view.Holds(new(spot.X, MeshHeight(share), spot.Y), 1.5f)) continue;
                var soil = Paint(spot.X, spot.Y);
                var colour = soil.Colour * Blend(light, share) + day.Horizon * soil.Mirror;
                var shown = Baker.Tone(colour, day.Exposure) * 255;
                int at = (row * PaintSize + column) * 4;
                pixels[at] = (byte)shown.X; pixels[at + 1] = (byte)shown.Y; pixels[at + 2] = (byte)shown.Z;
                pixels[at + 3] = (byte)(soil.Mirror >= 0.05f ? 255 : 0);
            }
        });
        return pixels;
    }

    /// <summary>
    /// Shadows of sun and lamps are sharp and worked out for every spot. Soft light is first gathered on a coarse grid;
    /// finer spots in between ask again only where their neighbours differ.
    /// </summary>
    Vector3[] LightMap(Baker baker, Outlook view)
    {
        const int coarsest = 8;
        var light = new Vector3[LightSize * LightSize];
        var known = new bool[light.Length];
        (Vector3 Spot, Vector3 Normal) At(int column, int row)
        {
            var share = new Vector2((column + 0.5f) / LightSize, (row + 0.5f) / LightSize);
            var spot = Spot(share);
            return (new(spot.X, MeshHeight(share) + 0.05f + Rough * 0.2f, spot.Y), Normal(spot.X, spot.Y, 0.4f));
        }
        for (int step = coarsest; step > 0; step /= 2)
        {
            // How much four neighbours may differ before the spot between them asks for itself.
            float alike = step == 4 ? 0.08f : step == 2 ? 0.2f : 0.6f;
            int wide = step * 2, count = (LightSize + step - 1) / step;
            Parallel.For(0, count, line =>
            {
                for (int column = 0; column < LightSize; column += step)
                {
                    int row = line * step, at = row * LightSize + column;
                    if (step < coarsest)
                    {
                        if (row % wide == 0 && column % wide == 0) continue;
                        int c0 = column / wide * wide, r0 = row / wide * wide, c1 = c0 + wide < LightSize ? c0 + wide : c0, r1 = r0 + wide < LightSize ? r0 + wide : r0;
                        int a = r0 * LightSize + c0, b = r0 * LightSize + c1, c = r1 * LightSize + c0, d = r1 * LightSize + c1;
                        if (known[a] && known[b] && known[c] && known[d] && Differ(light[a], light[b], light[c], light[d]) < alike)
                        {
                            float x = (column - c0) / (float)wide, y = (row - r0) / (float)wide;
                            light[at] = Vector3.Lerp(Vector3.Lerp(light[a], light[b], x), Vector3.Lerp(light[c], light[d], x), y);
                            known[at] = true;
                            continue;
                        }
                    }
                    var (spot, normal) = At(column, row);
                    if (view.Holds(spot, 2.5f)) known[at] = baker.Soft(spot, normal, (uint)at * 7919u, out light[at]);
                }
            });
        }
        var whole = new Vector3[light.Length];
        Parallel.For(0, LightSize, row =>
        {
            for (int column = 0; column < LightSize; column++)
            {
                int at = row * LightSize + column;
                var (spot, normal) = At(column, row);
                if (known[at] && view.Holds(spot, 2)) whole[at] = light[at] + baker.Hard(spot, normal, (uint)at * 7919u);
            }
        });
        return Smooth(whole, known);
    }

    static float Differ(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        float p = a.X + a.Y + a.Z, q = b.X + b.Y + b.Z, r = c.X + c.Y + c.Z, s = d.X + d.Y + d.Z;
        float most = MathF.Max(MathF.Max(p, q), MathF.Max(r, s));
        return most <= 0 ? 0 : 1 - MathF.Min(MathF.Min(p, q), MathF.Min(r, s)) / most;
    }

    /// <summary>A small blur hides the grain of few rays; buried spots borrow from their neighbours.</summary>
    Vector3[] Smooth(Vector3[] light, bool[] good)
    {
        var smooth = new Vector3[light.Length];
        Parallel.For(0, LightSize, row =>
        {
            for (int column = 0; column < LightSize; column++)
            {
                var sum = Vector3.Zero; float weight = 0;
                for (int y = Math.Max(0, row - 1); y <= Math.Min(LightSize - 1, row + 1); y++)
                    for (int x = Math.Max(0, column - 1); x <= Math.Min(LightSize - 1, column + 1); x++)
                    {
                        if (!good[y * LightSize + x]) continue;
                        float w = x == column && y == row ? 3 : 1;
                        sum += light[y * LightSize + x] * w; weight += w;
                    }
                smooth[row * LightSize + column] = weight > 0 ? sum / weight : new Vector3(0.12f);
            }
        });
        return smooth;
    }

    Vector3 Blend(Vector3[] light, Vector2 share)
    {
        float x = Math.Clamp(share.X * LightSize - 0.5f, 0, LightSize - 1.001f), y = Math.Clamp(share.Y * LightSize - 0.5f, 0, LightSize - 1.001f);
        int ix = (int)x, iy = (int)y, at = iy * LightSize + ix;
        return Vector3.Lerp(Vector3.Lerp(light[at], light[at + 1], x - ix), Vector3.Lerp(light[at + LightSize], light[at + LightSize + 1], x - ix), y - iy);
    }
}
