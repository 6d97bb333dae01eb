using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>Works out what can be done at each place of a travel map.</summary>
public static class VertexStates
{
    private const int BitsInWord = 64;

    /// <summary>
    /// Of all places to which roads lead from the hero's, crossings and completed ones are completed. The hero's own place and the neighbours
    /// of completed ones are available. All others are closed.
    /// </summary>
    public static void Assign(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, BitArray completed, int from)
    {
        foreach (var vertex in vertices) vertex?.State = EGlobalMapVertexState.Closed;
        var reached = new HashSet<int>();
        for (var open = new Stack<int>([from]); open.TryPop(out var at);)
            if (at >= 0 && at < vertices.Count && vertices[at] is not null && reached.Add(at))
                foreach (var next in NeighboursOf(at)) open.Push(next);
        foreach (var at in reached)
            vertices[at]!.State = IsPassed(at) ? EGlobalMapVertexState.Completed
                : at == from || NeighboursOf(at).Any(IsPassed) ? EGlobalMapVertexState.Available : EGlobalMapVertexState.Closed;

        IEnumerable<int> NeighboursOf(int at) => Enumerable.Range(0, vertices.Count).Where(next => (edges[at, next] ?? edges[next, at]) is not null);

        // The server may have told of fewer places than the map has.
        bool IsPassed(int at) => vertices[at]?.VertexType == EGlobalMapVertexType.Road || at / BitsInWord < completed.Data.Length && completed.IsSet(at);
    }
}
