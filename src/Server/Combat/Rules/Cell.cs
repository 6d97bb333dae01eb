namespace Ostrel.Server;

/// <summary>A cell of a fighting ground by its column and row, counted from one as in the messages. Even rows lie half a cell farther along.</summary>
public readonly record struct Cell(int X, int Y)
{
    private static readonly (int Q, int R)[] Steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, -1), (-1, 1)];

    /// <summary>The same cell on two axes at 60 degrees, where steps are plain sums.</summary>
    private (int Q, int R) Axes => (X - 1 - ((Y - 1) >> 1), Y - 1);

    public IEnumerable<Cell> Neighbours
    {
        get
        {
            var (q, r) = Axes;
            return Steps.Select(step => Of(q + step.Q, r + step.R));
        }
    }

    /// <summary>Steps from one cell to the other, if nothing stood in the way.</summary>
    public int DistanceTo(Cell other)
    {
        var ((q, r), (otherQ, otherR)) = (Axes, other.Axes);
        return Math.Max(Math.Abs(q - otherQ), Math.Max(Math.Abs(r - otherR), Math.Abs(q + r - otherQ - otherR)));
    }

    /// <summary>As the tables write it: "5:13".</summary>
    public static Cell Read(string text) => text.Split(':') is [var x, var y] && int.TryParse(x, out var column) && int.TryParse(y, out var row)
        ? new(column, row) : throw new FormatException($"\"{text}\" is no cell");

    private static Cell Of(int q, int r) => new(q + (r >> 1) + 1, r + 1);
}
