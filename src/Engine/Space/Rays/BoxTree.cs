/*
 * Builds a binary tree of bounding boxes over a list of triangles, all within the constructor;
 * RayTree then reads it to form its wider nodes. Split measures a node's range of Order, has
 * BestSplit rearrange that range about a cut, and goes on into both parts. Corners stay where they
 * are: nodes refer to ranges of Order, which holds triangle numbers.
 */
namespace Ostrel.Engine.Space;

/// <summary>Triangles sorted into boxes within boxes, two by two. Large halves are sorted at the same time.</summary>
sealed class BoxTree
{
    public struct Node
    {
        public Vector3 Min, Max;
        /// <summary>With a count: the first triangle. Without: the first of two child nodes.</summary>
        public int First, Count;
        public readonly float Surface { get { var d = Max - Min; return d.X * d.Y + d.Y * d.Z + d.Z * d.X; } }
    }

    /// <summary>
    /// RayTree copies at most eight triangles from a leaf, so a larger Leaf would lose the rest
    /// there.
    /// </summary>
    const int Leaf = 8, Bins = 12;

    public Vector3[] Corners { get; }
    public int[] Order { get; }
    public Node[] Nodes { get; }
    readonly Vector3[] _centres;

    /// <param name="corners">Three for each triangle.</param>
    public BoxTree(Vector3[] corners)
    {
        var centres = new Vector3[corners.Length / 3];
        for (int i = 0; i < centres.Length; i++) centres[i] = (corners[i * 3] + corners[i * 3 + 1] + corners[i * 3 + 2]) / 3;
        (Corners, _centres) = (corners, centres);
        Order = [.. Enumerable.Range(0, centres.Length)];
        // Cuts lie between 1 and n - 1, so the last pair of children ends at 2n - 1 at most; the
        // root has place 0.
        Nodes = new Node[centres.Length * 2 + 2];
        Nodes[0].Count = centres.Length;
        Split(0);
    }

    void Split(int index)
    {
        ref var node = ref Nodes[index];
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), low = min, high = max;
        foreach (int t in Order.AsSpan(node.First, node.Count))
        {
            Grow(ref min, ref max, t);
            low = Vector3.Min(low, _centres[t]); high = Vector3.Max(high, _centres[t]);
        }
        (node.Min, node.Max) = (min, max);
        if (node.Count <= Leaf) return;
        int first = node.First, count = node.Count, left = BestSplit(first, count, low, high);
        // Neither half may be empty: a count of 0 marks an inner node, and a half that kept
        // everything could be split without end.
        if (left == 0 || left == count) left = count / 2;
        // No two boxes are cut at the same spot, so this pair of places is free, in whatever order the threads come.
        int child = (first + left) * 2;
        Nodes[child] = new Node { First = first, Count = left };
        Nodes[child + 1] = new Node { First = first + left, Count = count - left };
        (node.First, node.Count) = (child, 0);
        // The halves own separate ranges of Order and separate nodes, so they need no lock. Invoke
        // returns when both are done, so the constructor leaves a finished tree.
        if (count > 8000) Parallel.Invoke(() => Split(child), () => Split(child + 1));
        else { Split(child); Split(child + 1); }
    }

    void Grow(ref Vector3 min, ref Vector3 max, int t)
    {
        Vector3 a = Corners[t * 3], b = Corners[t * 3 + 1], c = Corners[t * 3 + 2];
        min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c))); max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c)));
    }

    /// <summary>Puts the triangles into bins along the longest side and cuts where the two halves have least surface.</summary>
    int BestSplit(int first, int count, Vector3 low, Vector3 high)
    {
        var size = high - low;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        if (size[axis] < 1e-6f) return 0;
        Span<int> counts = stackalloc int[Bins];
        Span<Vector3> mins = stackalloc Vector3[Bins], maxs = stackalloc Vector3[Bins];
        mins.Fill(new(float.MaxValue)); maxs.Fill(new(float.MinValue));
        // The factor keeps the farthest centre in the last bin: 12 * 0.9999 = 11.9988 becomes 11,
        // while 12 would lie outside the spans.
        float scale = Bins / size[axis] * 0.9999f, start = low[axis];
        foreach (int t in Order.AsSpan(first, count))
        {
            int b = (int)((_centres[t][axis] - start) * scale);
            counts[b]++;
            Grow(ref mins[b], ref maxs[b], t);
        }
        float best = float.MaxValue; int cut = 0;
        for (int i = 1; i < Bins; i++)
        {
            float cost = Cost(counts[..i], mins[..i], maxs[..i]) + Cost(counts[i..], mins[i..], maxs[i..]);
            if (cost < best) { best = cost; cut = i; }
        }
        int left = first, right = first + count - 1;
        // Repeats the formula of the bins, so that the halves match the costs. After a swap left
        // stays, as the triangle brought there is still untested.
        while (left <= right)
            if ((int)((_centres[Order[left]][axis] - start) * scale) < cut) left++;
            else { (Order[left], Order[right]) = (Order[right], Order[left]); right--; }
        return left - first;
    }

    static float Cost(Span<int> counts, Span<Vector3> mins, Span<Vector3> maxs)
    {
        var all = new Node { Min = new(float.MaxValue), Max = new(float.MinValue) };
        for (int i = 0; i < counts.Length; i++) { all.Count += counts[i]; all.Min = Vector3.Min(all.Min, mins[i]); all.Max = Vector3.Max(all.Max, maxs[i]); }
        // An empty side still has inverted bounds, whose surface overflows to infinity; times 0
        // that would be NaN.
        return all.Count == 0 ? 0 : all.Count * all.Surface;
    }
}
