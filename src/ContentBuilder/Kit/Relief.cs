/*
 * Samples a height function at every grid point when constructed, and afterwards answers At by
 * blending the four samples around a spot. Slope is built on At, taking the difference between
 * points one cell to either side.
 */
namespace Ostrel.ContentBuilder.Kit;

/// <summary>A costly height formula, worked out once on a fine grid and then looked up.</summary>
public sealed class Relief
{
    readonly float[] _heights;
    readonly Vector2 _from;
    readonly float _cell;
    readonly int _columns, _rows;

    /// <summary>
    /// The rows are filled in parallel, so the height function must bear calls from several threads
    /// at once.
    /// </summary>
    public Relief(Vector2 from, Vector2 to, float cell, Func<float, float, float> height)
    {
        (_from, _cell) = (from, cell);
        // The two extra samples cover the far edge: a span of 10 with cell 0.5 gives 22 columns,
        // reaching 10.5.
        _columns = (int)((to.X - from.X) / cell) + 2; _rows = (int)((to.Y - from.Y) / cell) + 2;
        _heights = new float[_columns * _rows];
        Parallel.For(0, _rows, j => { for (int i = 0; i < _columns; i++) _heights[j * _columns + i] = height(from.X + i * cell, from.Y + j * cell); });
    }

    public float At(float x, float z)
    {
        // Stopping 1.001 short of the count keeps at + 1 and the next row inside the array. Spots
        // outside the grid get the height of its edge.
        float fx = Math.Clamp((x - _from.X) / _cell, 0, _columns - 1.001f), fz = Math.Clamp((z - _from.Y) / _cell, 0, _rows - 1.001f);
        int i = (int)fx, j = (int)fz, at = j * _columns + i;
        fx -= i; fz -= j;
        float a = _heights[at] + (_heights[at + 1] - _heights[at]) * fx, b = _heights[at + _columns] + (_heights[at + _columns + 1] - _heights[at + _columns]) * fx;
        return a + (b - a) * fz;
    }

    /// <summary>Rise per metre along x and z.</summary>
    public Vector2 Slope(float x, float z) => new((At(x + _cell, z) - At(x - _cell, z)) / (2 * _cell), (At(x, z + _cell) - At(x, z - _cell)) / (2 * _cell));
}
