/*
 * Gathers rectangles of the screen as squares of a grid, to be drawn together. Mark adds four
 * corners for each square not yet marked, and Draw streams them all but leaves the marks standing,
 * so Clear has to come before a new set of areas.
 */
using System.Runtime.InteropServices;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>Small squares of the screen. Where many things lie over one another, each square is still drawn only once.</summary>
internal sealed class Tiles : IDisposable
{
    private const int Side = 24;

    private readonly Mesh<Vector2> _mesh;
    private readonly Vector2 _size;
    private readonly bool[,] _marked;
    private readonly List<Vector2> _corners = [];

    public Tiles(GL gl, Vector2 size)
    {
        (_size, _marked) = (size, new bool[(int)MathF.Ceiling(size.Y / Side), (int)MathF.Ceiling(size.X / Side)]);
        _mesh = new(gl, VertexInput.Floats(2));
        _mesh.SetTriangles(Shapes.Quads);
    }

    public void Clear()
    {
        // Both go together: a mark left without its corners would keep its square from being
        // drawn.
        Array.Clear(_marked);
        _corners.Clear();
    }

    public void Mark(ScreenArea area)
    {
        // The indices below fit the grid only for an area inside the screen.
        area = area.Within(_size);
        if (area.IsEmpty) return;
        // Rows count from the bottom, areas from the top: at height 100, an area from Y 10 to 30
        // marks rows 2 and 3.
        for (var y = (int)((_size.Y - area.Max.Y) / Side); y * Side < _size.Y - area.Min.Y; y++)
            for (var x = (int)(area.Min.X / Side); x * Side < area.Max.X; x++)
            {
                if (_marked[y, x]) continue;
                _marked[y, x] = true;
                // Corners run from 0 to 1 across the screen; the last square is cut at 1 where the
                // size is no multiple of Side.
                Vector2 from = new Vector2(x, y) * Side / _size, to = Vector2.Min(from + new Vector2(Side) / _size, Vector2.One);
                _corners.AddRange([from, new(to.X, from.Y), to, new(from.X, to.Y)]);
            }
    }

    /// <summary>For shaders that go with "tiles".</summary>
    public void Draw()
    {
        if (_corners.Count == 0) return;
        _mesh.StreamVertices(CollectionsMarshal.AsSpan(_corners));
        _mesh.DrawQuads(_corners.Count / 4);
    }

    public void Dispose() => _mesh.Dispose();
}
