namespace Ostrel.Server;

/// <summary>Where a fight takes place: a square of cells, some of which are blocked.</summary>
public sealed class Ground(int size, IEnumerable<Cell> blocked)
{
    private readonly HashSet<Cell> _blocked = [.. blocked];

    /// <param name="place">A row of places with a side length.</param>
    public Ground(TableRow place) : this(place.Int("size"), place.List("blocked").Select(Cell.Read))
    {
        Sides = [[.. place.List("side_1").Select(Cell.Read)], [.. place.List("side_2").Select(Cell.Read)]];
        Ring = [.. place.List("ring").Select(Cell.Read)];
    }

    public int Size => size;

    /// <summary>Where the fighters of either side begin, one after the other.</summary>
    public IReadOnlyList<Cell>[] Sides { get; } = [[], []];

    /// <summary>Where they begin when each fights against each.</summary>
    public IReadOnlyList<Cell> Ring { get; } = [];

    public IEnumerable<Cell> Cells =>
        from y in Enumerable.Range(1, size) from x in Enumerable.Range(1, size) let cell = new Cell(x, y) where IsOpen(cell) select cell;

    /// <summary>Odd rows begin half a cell farther in, with their second column.</summary>
    public bool IsOpen(Cell cell) => cell.Y >= 1 && cell.X >= 1 + cell.Y % 2 && cell.X <= size && cell.Y <= size && !_blocked.Contains(cell);

    /// <summary>How many steps it is from a cell to each that can be reached, around whatever <paramref name="isTaken"/> names.</summary>
    public Dictionary<Cell, int> StepsFrom(Cell start, Func<Cell, bool> isTaken, int most = int.MaxValue)
    {
        var steps = new Dictionary<Cell, int> { [start] = 0 };
        var next = new Queue<Cell>([start]);
        while (next.TryDequeue(out var cell))
            foreach (var beside in cell.Neighbours)
                if (steps[cell] < most && IsOpen(beside) && !isTaken(beside) && steps.TryAdd(beside, steps[cell] + 1)) next.Enqueue(beside);
        return steps;
    }
}
