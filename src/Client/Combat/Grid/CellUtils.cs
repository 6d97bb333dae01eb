using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Questions to the cells of a field. A place without a cell is null.</summary>
public static class CellUtils
{
    private const int Directions = 6;

    /// <summary>True for a cell that exists and is free. A fallen fighter doesn't block his cell.</summary>
    public static bool isPassableCoord(Cell?[,] cells, OffsetCoord coord, bool includeOccupied) =>
        Find(cells, coord) is { } cell && (includeOccupied || cell.occupiedBy is null or { IsDown: true });

    /// <summary>The cell there; null when there is none, or the place lies beyond the field.</summary>
    public static Cell? Find(Cell?[,] cells, OffsetCoord coord) =>
        coord.clientX >= 0 && coord.clientY >= 0 && coord.clientX < cells.GetLength(0) && coord.clientY < cells.GetLength(1) ? cells[coord.clientX, coord.clientY] : null;

    /// <summary>All free cells so near, whatever stands between.</summary>
    public static List<Cell> getSimpleRoundRange(Cell?[,] cells, OffsetCoord centerCoord, int radius) =>
    [
        .. HexUtils.getRoundRange(centerCoord, Math.Min(radius, cells.GetLength(0) + cells.GetLength(1))).Where(coord => !coord.Equals(centerCoord) && isPassableCoord(cells, coord, includeOccupied: false))
            .Select(coord => cells[coord.clientX, coord.clientY]!),
    ];

    /// <summary>All cells that can be reached in so many steps, around whatever stands in the way.</summary>
    public static List<Cell> getRoundRange(Cell?[,] cells, OffsetCoord centerCoord, int radius, bool includeOccupied, bool includeCenter)
    {
        var reached = new List<OffsetCoord>();
        var known = new HashSet<OffsetCoord>();
        if (includeCenter && (radius > 0 || isPassableCoord(cells, centerCoord, includeOccupied))) Reach(centerCoord);
        List<OffsetCoord> frontier = [centerCoord];
        for (var step = 0; step < radius && frontier.Count > 0; step++)
            frontier =
            [
                .. frontier.SelectMany(coord => Enumerable.Range(0, Directions).Select(direction => HexUtils.getNeighbor(coord, direction)))
                    .Where(next => isPassableCoord(cells, next, includeOccupied) && Reach(next)),
            ];
        return [.. reached.Where(coord => includeCenter || !coord.Equals(centerCoord)).Select(coord => Find(cells, coord)).OfType<Cell>()];

        bool Reach(OffsetCoord coord)
        {
            if (!known.Add(coord)) return false;
            reached.Add(coord);
            return true;
        }
    }
}
