namespace Ostrel.Server;

/// <summary>The places of one travel map, and the ways between them.</summary>
public sealed class Land
{
    private readonly Dictionary<int, TableRow> _byVertex;
    private readonly Dictionary<int, TableRow[]> _neighbours;

    public Land(Tables tables, TableRow map)
    {
        Map = map;
        Places = [.. tables["places"].Rows.Where(place => place["map"] == map["id"])];
        _byVertex = Places.ToDictionary(VertexOf);
        _neighbours = Places.ToDictionary(VertexOf, place => Places.Where(other => place.List("neighbours").Contains(other["id"])).ToArray());
    }

    public TableRow Map { get; }
    public IReadOnlyList<TableRow> Places { get; }

    public TableRow? At(int vertex) => _byVertex.GetValueOrDefault(vertex);

    public IReadOnlyList<TableRow> NeighboursOf(TableRow place) => _neighbours[VertexOf(place)];

    /// <summary>The shortest way, both ends included; of two equal ones that which passes fewer camps. Null when there is none.</summary>
    /// <param name="isOpen">Whether one can walk on past a place.</param>
    /// <param name="first">The only place to which one gets from where the way begins; null when all roads are free.</param>
    public IReadOnlyList<TableRow>? FindWay(TableRow from, TableRow to, Func<TableRow, bool> isOpen, TableRow? first = null)
    {
        var open = new PriorityQueue<TableRow[], (int Ways, int Camps)>([([from], (0, 0))]);
        HashSet<TableRow> known = [];
        while (open.TryDequeue(out var way, out _))
        {
            var last = way[^1];
            if (last == to) return way;
            if (!known.Add(last)) continue;
            if (last != from && !isOpen(last)) continue;
            foreach (var next in NeighboursOf(last))
                if (last != from || first is null || next == first) open.Enqueue([.. way, next], (way.Length, way.Count(IsCamp)));
        }
        return null;
    }

    public static int VertexOf(TableRow place) => place.Int("vertex");
    public static bool IsCamp(TableRow place) => place["kind"] == "camp";
    public static bool IsStop(TableRow place) => place["kind"] == "stop";
}
