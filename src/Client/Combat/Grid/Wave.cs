using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Finds the way of a fighter to a cell: a wave runs from there until it touches him, and he follows its numbers back. Others are
/// walls. The field lies in the middle of the matrix, so that its edge is a wall, too.
/// </summary>
public static class Wave
{
    private const int Start = 253, Free = 254, Wall = 255, Longest = 60;

    /// <summary>Beside an even and an odd row. The wave asks them in this order.</summary>
    private static readonly (int X, int Y)[][] Spreading =
        [[(-1, -1), (-1, 1), (1, 0), (-1, 0), (0, 1), (0, -1)], [(1, -1), (1, 1), (1, 0), (-1, 0), (0, 1), (0, -1)]];

    /// <summary>Of equally good steps the first one is taken.</summary>
    private static readonly (int X, int Y)[][] Stepping =
        [[(-1, 0), (1, 0), (-1, -1), (-1, 1), (0, 1), (0, -1)], [(-1, 0), (1, 0), (1, -1), (1, 1), (0, 1), (0, -1)]];

    /// <summary>All cells on the way, the first and the last included. The first alone when there is no way.</summary>
    public static List<OffsetCoord> getPoints(OffsetCoord start, OffsetCoord finish, Cell?[,] groundsMatrix)
    {
        List<OffsetCoord> path = [start];
        var work = Prepare(groundsMatrix);
        work[finish.serverX, finish.serverY] = 0;
        work[start.serverX, start.serverY] = Start;
        if (!scanArray(work)) return path;
        var (x, y) = (start.serverX, start.serverY);
        while (work[x, y] != 0)
        {
            var (stepX, stepY) = Stepping[(y - 1) & 1].MinBy(step => work[x + step.X, y + step.Y]);
            (x, y) = (x + stepX, y + stepY);
            path.Add(OffsetCoord.createByServerCoords(x, y));
        }
        return path;
    }

    /// <summary>Numbers the cells by their distance from the end. True when the fighter was reached.</summary>
    public static bool scanArray(int[,] work)
    {
        var side = work.GetLength(0) - 2;
        for (var layer = 0; layer < Longest; layer++)
            for (var x = 1; x <= side; x++)
                for (var y = 1; y <= side; y++)
                {
                    if (work[x, y] != layer) continue;
                    foreach (var (stepX, stepY) in Spreading[(y - 1) & 1])
                    {
                        ref var next = ref work[x + stepX, y + stepY];
                        if (next == Start) return true;
                        if (next == Free) next = layer + 1;
                    }
                }
        return false;
    }

    private static int[,] Prepare(Cell?[,] cells)
    {
        var side = cells.GetLength(0);
        var work = new int[side + 2, side + 2];
        for (var x = 0; x < side + 2; x++)
            for (var y = 0; y < side + 2; y++)
                work[x, y] = CellUtils.isPassableCoord(cells, new(x - 1, y - 1), includeOccupied: false) ? Free : Wall;
        return work;
    }
}
