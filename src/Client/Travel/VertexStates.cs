using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>
/// Works out what can be done at each place of a travel map: a walk from the hero's own place along all roads, neighbours in the
/// order of their numbers. Each place is judged once, by the one from which it was reached.
/// </summary>
public sealed class VertexStates(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, BitArray completed)
{
    private const int BitsInWord = 64;

    private readonly bool[] _visited = new bool[vertices.Count];

    public static void Assign(IReadOnlyList<GlobalMapVertex?> vertices, Edge?[,] edges, BitArray completed, int from)
    {
        foreach (var vertex in vertices) vertex?.State = EGlobalMapVertexState.Closed;
        if (from >= 0 && from < vertices.Count) new VertexStates(vertices, edges, completed).CheckVertex(from, isPreviousCompleted: true);
    }

    private void CheckVertex(int at, bool isPreviousCompleted)
    {
        _visited[at] = true;
        if (vertices[at] is not { } vertex) return;
        if (vertex.VertexType == EGlobalMapVertexType.Road || IsCompleted(at)) vertex.State = EGlobalMapVertexState.Completed;
        else if (isPreviousCompleted) vertex.State = EGlobalMapVertexState.Available;
        for (var next = 0; next < vertices.Count; next++)
            if (!_visited[next] && (edges[at, next] ?? edges[next, at]) is not null) CheckVertex(next, vertex.State == EGlobalMapVertexState.Completed);
    }

    /// <summary>The server may have told of fewer places than the map has.</summary>
    private bool IsCompleted(int at) => at / BitsInWord < completed.Data.Length && completed.IsSet(at);
}
