using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>
/// Works out what can be done at each place of a travel map. The hero walks on past roads and completed places; others end his way,
/// and what lies behind them is closed, from whichever side he looks at it.
/// </summary>
public sealed class VertexStates(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, BitArray completed)
{
    private const int BitsInWord = 64;

    public static void Assign(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, BitArray completed, int from)
    {
        foreach (var vertex in vertices) vertex?.State = EGlobalMapVertexState.Closed;
        new VertexStates(vertices, edges, completed).Open(from);
    }

    /// <summary>Who bars the way to a closed place: of those whom the hero can reach, the one who stands nearest to it.</summary>
    public static GlobalMapVertex? FindGuard(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, GlobalMapVertex closed)
    {
        var places = new VertexStates(vertices, edges, new());
        return places.Walk(closed.Id, static (_, _) => true).FirstOrDefault(place => place.State == EGlobalMapVertexState.Available);
    }

    /// <summary>Who bars the shortest way between two places; null when nobody does.</summary>
    /// <param name="steps">So long is the way that the hero takes: hardly a longer one than the shortest is no detour.</param>
    public static GlobalMapVertex? FindDetour(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, int from, int to, int steps)
    {
        var before = new Dictionary<int, int>();
        if (new VertexStates(vertices, edges, new()).Walk(from, static (_, _) => true, before).All(place => place.Id != to)) return null;
        List<GlobalMapVertex> between = [];
        for (var at = before[to]; at != from; at = before[at]) between.Add(vertices[at]!);
        return steps > between.Count + 2 ? between.Find(static place => place.State != EGlobalMapVertexState.Completed) : null;
    }

    private void Open(int from)
    {
        // From a place that isn't completed there are only ways back.
        foreach (var place in Walk(from, (at, next) => IsPassed(at) || at == from && IsPassed(next)))
            place.State = IsPassed(place.Id) ? EGlobalMapVertexState.Completed : EGlobalMapVertexState.Available;
    }

    /// <summary>All places to which one gets, the nearest first.</summary>
    /// <param name="before">Gets for each of them the place before it.</param>
    private IEnumerable<GlobalMapVertex> Walk(int from, Func<int, int, bool> leadsOn, Dictionary<int, int>? before = null)
    {
        before ??= [];
        before[from] = from;
        for (var open = new Queue<int>([from]); open.TryDequeue(out var at);)
        {
            if (at < 0 || at >= vertices.Count || vertices[at] is not { } place) continue;
            yield return place;
            for (var next = 0; next < vertices.Count; next++)
                if ((edges[at, next] ?? edges[next, at]) is not null && leadsOn(at, next) && before.TryAdd(next, at)) open.Enqueue(next);
        }
    }

    /// <summary>The server may have told of fewer places than the map has.</summary>
    private bool IsPassed(int at) => vertices[at]?.VertexType == EGlobalMapVertexType.Road || at / BitsInWord < completed.Data.Length && completed.IsSet(at);
}
