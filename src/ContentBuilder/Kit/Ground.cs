namespace Ostrel.ContentBuilder.Kit;

/// <summary>What a spot of ground looks like: its colour, and how much sky it mirrors (water).</summary>
public readonly record struct Soil(Vector3 Colour, float Mirror = 0);

/// <summary>
/// The ground is a coarse mesh under a fine painting. Shadows are baked into the painting,
/// which gives them sharp edges at no cost in triangles.
/// </summary>
public sealed class Ground
{
    /// <summary>Cells of the grid are gathered into blocks of so many by so many. A nearly flat block becomes a fan of few triangles.</summary>
    const int Block = 4;

    float[] _heights = [];
    bool[] _flat = [];

    public required Vector2 From { get; init; }
    public required Vector2 To { get; init; }
    public required Func<float, float, float> Height { get; init; }
    public required Func<float, float, Soil> Paint { get; init; }
    public float Cell { get; init; } = 0.8f;
    public int PaintSize { get; init; } = 2048;
    public int LightSize { get; init; } = 768;

    /// <summary>How much finer than on average mesh, painting and light are at the origin. They grow coarser towards the rim, which no camera comes near.</summary>
    public float Fineness { get; init; } = 1;

    /// <summary>How far ground may stand out from a plain and still be drawn as one.</summary>
    public float Rough { get; init; } = 0.03f;

    int Columns => (int)((To.X - From.X) / Cell) / Block * Block;
    int Rows => (int)((To.Y - From.Y) / Cell) / Block * Block;

    public Vector3 At(float x, float z, float above = 0) => new(x, Height(x, z) + above, z);

    public Vector3 Normal(float x, float z, float step = 0.15f) => Vector3.Normalize(new(
        Height(x - step, z) - Height(x + step, z), 2 * step, Height(x, z - step) - Height(x, z + step)));

    /// <summary>The spot that belongs to a share of the painting: 0 to 1 across, 0 to 1 from back to front.</summary>
    internal Vector2 Spot(Vector2 share) => new(Spread(share.X, From.X, To.X), Spread(share.Y, From.Y, To.Y));

    float Spread(float share, float from, float to)
    {
        if (Fineness <= 1) return from + (to - from) * share;
        float left = MathF.Sqrt(-from), middle = left / (left + MathF.Sqrt(to)), off = share - middle;
        float room = off < 0 ? middle : 1 - middle, whole = off < 0 ? -from : to, t = MathF.Abs(off) / room, near = (to - from) / Fineness * room;
        return MathF.Sign(off) * (near * t + (whole - near) * t * t * t * t * t);
    }

    /// <summary>The height of the mesh itself, which is coarser than the true one. Light must start from here, or it starts below ground.</summary>
    internal float MeshHeight(Vector2 share)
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

    /// <summary>The plain between the four corners of a block.</summary>
    float Plain(int i, int j, float x, float y)
    {
        int wide = Columns + 1, at = j * Block * wide + i * Block, below = at + Block * wide;
        return (_heights[at] + (_heights[at + Block] - _heights[at]) * x) * (1 - y) + (_heights[below] + (_heights[below + Block] - _heights[below]) * x) * y;
    }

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
        var light = new GroundLight(this, baker, view);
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
                var colour = soil.Colour * light.At(share) + day.Horizon * soil.Mirror;
                var shown = Baker.Tone(colour, day.Exposure) * 255;
                int at = (row * PaintSize + column) * 4;
                pixels[at] = (byte)shown.X; pixels[at + 1] = (byte)shown.Y; pixels[at + 2] = (byte)shown.Z;
                pixels[at + 3] = (byte)(soil.Mirror >= 0.05f ? 255 : 0);
            }
        });
        return pixels;
    }
}
