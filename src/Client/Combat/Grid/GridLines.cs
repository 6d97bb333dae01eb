using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The edges between the cells of a field, each drawn once: two lines side by side would look like a fence.</summary>
public sealed class GridLines : SpacePainting
{
    private const int Corners = 6;
    private const float Width = 0.085f;

    private static readonly Ink Quiet = new(new(0.96f, 0.92f, 0.81f), 0.26f, 0.8f);

    private readonly List<(Vector3 From, Vector3 To, Vector3 Aside)> _lines = [];
    private EffectSheet? _sheet;

    public override bool IsStill => true;
    public override Texture? Texture => _sheet?.Texture;

    /// <param name="size">From the middle of a cell to each corner, in the world.</param>
    public void Show(Cell?[,] cells, float size, EffectSheet sheet)
    {
        _sheet = sheet;
        _lines.Clear();
        foreach (var cell in cells)
        {
            if (cell is null) continue;
            for (var side = 0; side < Corners; side++)
            {
                // The first three edges belong to this cell; the others only where there is no neighbour to draw them.
                if (side >= Corners / 2 && CellUtils.Find(cells, HexUtils.getNeighbor(cell.Coord, side)) is not null) continue;
                var (from, to) = (CornerOf(cell.Middle, size, side), CornerOf(cell.Middle, size, side + 1));
                _lines.Add((from, to, Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * (Width / 2)));
            }
        }
    }

    public override void Paint(SpaceBrush brush)
    {
        if (_sheet is not { } sheet) return;
        var (upper, high, tint) = (sheet.CornerOf(sheet.Find("band")) + sheet.Cell * new Vector2(0.5f, 0.02f), sheet.Cell * new Vector2(0, 0.96f), Quiet.Tint);
        foreach (var (from, to, aside) in _lines)
            brush.Corners(new(from + aside, upper, tint), new(to + aside, upper, tint), new(to - aside, upper + high, tint), new(from - aside, upper + high, tint));
    }

    /// <summary>The edge that follows each corner faces the neighbour of the same number.</summary>
    private static Vector3 CornerOf(Vector3 middle, float size, int corner)
    {
        var (sin, cos) = MathF.SinCos((corner * 60 - 30) * MathF.PI / 180);
        return middle + new Vector3(cos, 0, sin) * size;
    }
}
