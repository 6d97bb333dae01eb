using System.Runtime.Intrinsics;

namespace Ostrel.Engine.Space;

/// <param name="Triangle">Its number among the corners that the tree was made from.</param>
/// <param name="Behind">The ray came from the side where the corners run clockwise.</param>
public readonly record struct RayHit(float Distance, int Triangle, bool Behind);

/// <summary>
/// Triangles in a tree of boxes, to be asked what a ray meets. A node holds eight boxes and a leaf eight triangles, side by side,
/// so that the processor tests all eight at once.
/// </summary>
public sealed class RayTree
{
    const int Wide = 8;

    readonly float[] _boxes, _faces;
    readonly int[] _children, _numbers;

    /// <summary>Hits nearer than this are not counted: they are the surface that the ray left.</summary>
    public float Least { get; init; }

    /// <param name="corners">Three for each triangle.</param>
    public RayTree(Vector3[] corners)
    {
        var growth = new Growth(new BoxTree(corners));
        (_boxes, _faces, _children, _numbers) = ([.. growth.Boxes], [.. growth.Faces], [.. growth.Children], [.. growth.Numbers]);
    }

    public bool Blocked(Vector3 origin, Vector3 way, float reach) => Trace(origin, way, reach, true, out _);

    public bool Trace(Vector3 origin, Vector3 way, float reach, bool any, out RayHit hit)
    {
        hit = default;
        bool found = false;
        const float tiny = 1e-12f;
        Vector3 inverse = new(1 / (way.X == 0 ? tiny : way.X), 1 / (way.Y == 0 ? tiny : way.Y), 1 / (way.Z == 0 ? tiny : way.Z));
        Vector256<float> ox = Vector256.Create(origin.X * inverse.X), oy = Vector256.Create(origin.Y * inverse.Y), oz = Vector256.Create(origin.Z * inverse.Z);
        Vector256<float> ix = Vector256.Create(inverse.X), iy = Vector256.Create(inverse.Y), iz = Vector256.Create(inverse.Z);
        // Which side of a box is met first depends on the way alone.
        int nearX = way.X < 0 ? 24 : 0, nearY = way.Y < 0 ? 32 : 8, nearZ = way.Z < 0 ? 40 : 16, farX = 24 - nearX, farY = 40 - nearY, farZ = 56 - nearZ;
        ref float boxes = ref _boxes[0];
        Span<int> stack = stackalloc int[160];
        Span<float> entries = stackalloc float[160];
        int depth = 1;
        stack[0] = 0; entries[0] = 0;
        while (depth > 0)
        {
            int index = stack[--depth];
            if (entries[depth] > reach) continue;
            if (index < 0)
            {
                if (!Meet(~index, origin, way, ref reach, ref hit)) continue;
                found = true;
                if (any) return true;
                continue;
            }
            nuint at = (nuint)(index * 6 * Wide);
            var enter = Vector256.Max(Vector256.Max(Load(ref boxes, at, nearX) * ix - ox, Load(ref boxes, at, nearY) * iy - oy),
                Vector256.Max(Load(ref boxes, at, nearZ) * iz - oz, Vector256<float>.Zero));
            var leave = Vector256.Min(Vector256.Min(Load(ref boxes, at, farX) * ix - ox, Load(ref boxes, at, farY) * iy - oy),
                Vector256.Min(Load(ref boxes, at, farZ) * iz - oz, Vector256.Create(reach)));
            uint met = Vector256.LessThanOrEqual(enter, leave).ExtractMostSignificantBits();
            int from = depth;
            for (; met != 0; met &= met - 1)
            {
                int i = BitOperations.TrailingZeroCount(met);
                float entry = enter[i]; int child = _children[index * Wide + i], slot = depth++;
                // The nearest box is looked at first: its hits cut the reach short.
                if (!any) for (; slot > from && entries[slot - 1] < entry; slot--) (stack[slot], entries[slot]) = (stack[slot - 1], entries[slot - 1]);
                (stack[slot], entries[slot]) = (child, entry);
            }
        }
        return found;
    }

    static Vector256<float> Load(ref float from, nuint at, int row) => Vector256.LoadUnsafe(ref from, at + (nuint)row);

    /// <summary>One ray against the eight triangles of a leaf.</summary>
    bool Meet(int leaf, Vector3 origin, Vector3 way, ref float reach, ref RayHit hit)
    {
        ref float faces = ref _faces[leaf * 9 * Wide];
        Vector256<float> wx = Vector256.Create(way.X), wy = Vector256.Create(way.Y), wz = Vector256.Create(way.Z);
        Vector256<float> ax = Load(ref faces, 0, 24), ay = Load(ref faces, 0, 32), az = Load(ref faces, 0, 40),
            bx = Load(ref faces, 0, 48), by = Load(ref faces, 0, 56), bz = Load(ref faces, 0, 64);
        Vector256<float> px = wy * bz - wz * by, py = wz * bx - wx * bz, pz = wx * by - wy * bx;
        var det = ax * px + ay * py + az * pz;
        var inverse = Vector256<float>.One / det;
        Vector256<float> sx = Vector256.Create(origin.X) - Load(ref faces, 0, 0),
            sy = Vector256.Create(origin.Y) - Load(ref faces, 0, 8), sz = Vector256.Create(origin.Z) - Load(ref faces, 0, 16);
        var u = (sx * px + sy * py + sz * pz) * inverse;
        Vector256<float> qx = sy * az - sz * ay, qy = sz * ax - sx * az, qz = sx * ay - sy * ax;
        var v = (wx * qx + wy * qy + wz * qz) * inverse;
        var distance = (bx * qx + by * qy + bz * qz) * inverse;
        var zero = Vector256<float>.Zero;
        var good = Vector256.GreaterThan(Vector256.Abs(det), Vector256.Create(1e-9f)) & Vector256.GreaterThanOrEqual(u, zero) & Vector256.GreaterThanOrEqual(v, zero)
            & Vector256.LessThanOrEqual(u + v, Vector256<float>.One) & Vector256.GreaterThan(distance,
                Vector256.Create(Least)) & Vector256.LessThan(distance, Vector256.Create(reach));
        uint met = good.ExtractMostSignificantBits();
        if (met == 0) return false;
        for (; met != 0; met &= met - 1)
        {
            int i = BitOperations.TrailingZeroCount(met);
            if (distance[i] >= reach) continue;
            reach = distance[i];
            hit = new RayHit(reach, _numbers[leaf * Wide + i], det[i] < 0);
        }
        return true;
    }

    /// <summary>
    /// Turns boxes in pairs into boxes in eights. Six rows of eight floats make a node (lowest x, y, z, highest x, y, z),
    /// nine make a leaf (a corner and two edges).
    /// </summary>
    sealed class Growth
    {
        public List<float> Boxes { get; } = [];
        public List<float> Faces { get; } = [];
        public List<int> Children { get; } = [];
        public List<int> Numbers { get; } = [];
        readonly BoxTree _tree;

        public Growth(BoxTree tree)
        {
            _tree = tree;
            Widen(0);
        }

        /// <summary>Opens the largest boxes of a tree of pairs until a node has eight children.</summary>
        int Widen(int root)
        {
            var kept = new List<int> { root };
            while (kept.Count < Wide)
            {
                int largest = -1; float most = 0;
                for (int i = 0; i < kept.Count; i++)
                    if (_tree.Nodes[kept[i]].Count == 0 && _tree.Nodes[kept[i]].Surface > most) (largest, most) = (i, _tree.Nodes[kept[i]].Surface);
                if (largest < 0) break;
                int first = _tree.Nodes[kept[largest]].First;
                kept[largest] = first; kept.Add(first + 1);
            }
            int node = Children.Count / Wide;
            for (int row = 0; row < 6; row++)
                for (int i = 0; i < Wide; i++)
                    // Missing children get a box that no ray can meet.
                    Boxes.Add(i >= kept.Count ? row < 3 ? 1e30f : -1e30f : row < 3 ? _tree.Nodes[kept[i]].Min[row] : _tree.Nodes[kept[i]].Max[row - 3]);
            Children.AddRange(new int[Wide]);
            for (int i = 0; i < kept.Count; i++)
            {
                var child = _tree.Nodes[kept[i]];
                Children[node * Wide + i] = child.Count == 0 ? Widen(kept[i]) : ~Leaf(child);
            }
            return node;
        }

        int Leaf(BoxTree.Node node)
        {
            int leaf = Numbers.Count / Wide;
            for (int row = 0; row < 9; row++)
                for (int i = 0; i < Wide; i++)
                {
                    if (i >= node.Count) { Faces.Add(0); continue; }
                    int t = _tree.Order[node.First + i] * 3;
                    Vector3 a = _tree.Corners[t], part = row < 3 ? a : row < 6 ? _tree.Corners[t + 1] - a : _tree.Corners[t + 2] - a;
                    Faces.Add(part[row % 3]);
                }
            for (int i = 0; i < Wide; i++) Numbers.Add(i < node.Count ? _tree.Order[node.First + i] : -1);
            return leaf;
        }
    }
}
