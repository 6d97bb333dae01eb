/*
 * Thins a mesh towards a wanted number of triangles by edge collapse with quadric errors. Of hands
 * back a mesh that is already small enough; otherwise the constructor joins corners that share a
 * place, sums areas and planes for each, and queues priced steps both ways along the edges. Shrink
 * takes steps from the queue, and Move folds one vertex into another and queues new steps around
 * it. Outdated steps stay queued: ages and emptied face lists tell which still hold.
 */
namespace Ostrel.Engine.Space;

/// <summary>
/// A figure with fewer triangles and no colours, to throw its shadow. Corners move onto their neighbours, cheapest first; what a step costs
/// is how far it moves the surface and its bones.
/// </summary>
internal sealed class ShadowMesh
{
    /// <summary>How much a corner's bones count beside its place, when corners are compared.</summary>
    private const float Bends = 0.1f;

    /// <summary>Open edges are hems of cloaks and skirts, which have no other side to hold their place.</summary>
    private const float Hem = 4;

    private readonly MeshVertex[] _vertices; // one for each place
    private readonly Vector3[] _bends;
    private readonly int[] _corners; // three vertices for each face; -1 marks a face that is gone
    private readonly List<int>[] _faces; // of each vertex
    /// <summary>
    /// A third of each adjoining face's area, plus what was taken over from vertices moved onto
    /// this one.
    /// </summary>
    private readonly float[] _areas;
    private readonly Planes[] _planes;
    /// <summary>
    /// Goes up when another vertex moves onto this one, since that changes its planes and area and
    /// so its prices.
    /// </summary>
    private readonly int[] _ages;
    private readonly PriorityQueue<(int From, int To, int Age), float> _steps = new();
    private int _left;

    /// <summary>Takes some hundredths of a second: call it beside the game.</summary>
    /// <param name="rest">Where each bone lies.</param>
    public static MeshData Of(MeshData mesh, Vector3[] rest, int triangles) =>
        mesh.Triangles.Length / 3 <= triangles ? mesh : new ShadowMesh(mesh, rest).Shrink(mesh, triangles);

    private ShadowMesh(MeshData mesh, Vector3[] rest)
    {
        var places = new Dictionary<Vector3, int>(mesh.Vertices.Length);
        foreach (var vertex in mesh.Vertices) places.TryAdd(vertex.Position, places.Count);
        // Keeps the first corner at each place, in the order in which the dictionary numbered
        // them, so that both agree on the indices. Bones and weights of later corners there are
        // dropped.
        _vertices = [.. mesh.Vertices.DistinctBy(static vertex => vertex.Position)];
        _bends = Array.ConvertAll(_vertices, vertex => BendOf(vertex, rest));
        // Faces that lost a corner by the joining are left out: Move counts on three different
        // corners.
        _corners = [.. mesh.Triangles.Select(corner => places[mesh.Vertices[corner].Position]).Chunk(3).Where(static face => face.Distinct().Count() == 3).SelectMany(static face => face)];
        _left = _corners.Length / 3;
        (_faces, _areas, _planes, _ages) = ([.. _vertices.Select(static _ => new List<int>(8))], new float[_vertices.Length], new Planes[_vertices.Length], new int[_vertices.Length]);
        for (var face = 0; face < _left; face++) AddFace(face);
        AddHems();
        // Price reads planes and areas, so all faces and hems must be in before the first offer.
        for (var i = 0; i < _vertices.Length; i++) Offer(i);
    }

    private static Vector3 BendOf(in MeshVertex vertex, Vector3[] rest)
    {
        // A weight of 255 is a full share. Weights of 204 and 51 on bones resting at heights 1 and
        // 0.5 give 0.8 + 0.1 = 0.9, and times Bends 0.09.
        var bend = Vector3.Zero;
        for (var shift = 0; shift < 32; shift += 8) bend += rest[vertex.Bones >> shift & 255] * ((vertex.Weights >> shift & 255) * (Bends / 255));
        return bend;
    }

    private Vector3 At(int vertex) => _vertices[vertex].Position;

    private Vector3 Across(int a, int b, int c) => Vector3.Cross(At(b) - At(a), At(c) - At(a));

    private ReadOnlySpan<int> Face(int face) => _corners.AsSpan(face * 3, 3);

    private void AddFace(int face)
    {
        var corners = Face(face);
        var across = Across(corners[0], corners[1], corners[2]);
        var area = across.Length() / 2;
        foreach (var corner in corners)
        {
            _faces[corner].Add(face);
            _areas[corner] += area / 3;
            if (area > 1e-10f) _planes[corner].Add(across / (area * 2), At(corner), area);
        }
    }

    private void AddHems()
    {
        var edges = new Dictionary<(int, int), int>(_corners.Length); // the corner that begins it, or -1 when two faces share it
        for (var i = 0; i < _corners.Length; i++)
        {
            int a = _corners[i], b = _corners[Next(i)];
            var edge = (Math.Min(a, b), Math.Max(a, b));
            edges[edge] = edges.ContainsKey(edge) ? -1 : i;
        }
        foreach (var i in edges.Values)
        {
            if (i < 0) continue;
            int a = _corners[i], b = _corners[Next(i)];
            var along = At(b) - At(a);
            // Square to the edge and within the face, so the added plane stands upright on the
            // face: sliding along the hem costs nothing here, leaving it does.
            var outward = Vector3.Cross(along, Across(a, b, _corners[Next(Next(i))]));
            if (outward.LengthSquared() < 1e-20f) continue;
            foreach (var end in (ReadOnlySpan<int>)[a, b]) _planes[end].Add(Vector3.Normalize(outward), At(a), along.LengthSquared() * Hem);
        }

        static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;
    }

    /// <summary>All steps from a vertex and onto it.</summary>
    private void Offer(int vertex)
    {
        foreach (var face in _faces[vertex])
            foreach (var other in Face(face))
            {
                if (other == vertex) continue;
                _steps.Enqueue((vertex, other, _ages[vertex] + _ages[other]), Price(vertex, other));
                _steps.Enqueue((other, vertex, _ages[vertex] + _ages[other]), Price(other, vertex));
            }
    }

    /// <summary>
    /// The vertex that moves takes on the other's place and bones, so the two directions of one
    /// edge can differ in price.
    /// </summary>
    private float Price(int from, int to) =>
        _planes[from].Away(At(to)) + _planes[to].Away(At(to)) + _areas[from] * Vector3.DistanceSquared(_bends[from], _bends[to]);

    private MeshData Shrink(MeshData mesh, int triangles)
    {
        // Ages only grow, so an equal sum means that neither end has changed since the step was
        // priced. A step refused by Folds is gone until a move onto one of its ends offers it
        // again. If the queue runs dry first, more triangles remain than were asked for.
        while (_left > triangles && _steps.TryDequeue(out var step, out _))
            if (step.Age == _ages[step.From] + _ages[step.To] && _faces[step.From].Count > 0 && _faces[step.To].Count > 0 && !Folds(step.From, step.To)) Move(step.From, step.To);
        return mesh with { Vertices = _vertices, Triangles = [.. _corners.Where(static corner => corner >= 0).Select(static corner => (ushort)corner)] };
    }

    /// <summary>Whether a face would turn over.</summary>
    private bool Folds(int from, int to)
    {
        foreach (var face in _faces[from])
        {
            var corners = Face(face);
            if (corners.Contains(to)) continue;
            int a = corners[0], b = corners[1], c = corners[2];
            // The cross products before and after the step point in opposite directions when the
            // face turns over.
            if (Vector3.Dot(Across(a, b, c), Across(a == from ? to : a, b == from ? to : b, c == from ? to : c)) < 0) return true;
        }
        return false;
    }

    private void Move(int from, int to)
    {
        foreach (var face in _faces[from])
        {
            var corners = _corners.AsSpan(face * 3, 3);
            if (corners.Contains(to))
            {
                // The list of the moving vertex is being walked here, so it must not change; it is
                // cleared after the loop.
                foreach (var corner in corners)
                    if (corner != from) _faces[corner].Remove(face);
                corners.Fill(-1);
                _left--;
                continue;
            }
            corners.Replace(from, to);
            _faces[to].Add(face);
        }
        _faces[from].Clear();
        _areas[to] += _areas[from];
        _planes[to].Add(_planes[from]);
        _ages[to]++;
        Offer(to);
    }

    /// <summary>The squared distance of a point from many planes, as one formula.</summary>
    private struct Planes
    {
        private double _xx, _xy, _xz, _yy, _yz, _zz, _x, _y, _z, _one;

        public void Add(Vector3 way, Vector3 at, float worth)
        {
            double x = way.X, y = way.Y, z = way.Z, d = -Vector3.Dot(way, at), w = worth;
            Add(new() { _xx = x * x * w, _xy = x * y * w, _xz = x * z * w, _yy = y * y * w, _yz = y * z * w, _zz = z * z * w, _x = x * d * w, _y = y * d * w, _z = z * d * w, _one = d * d * w });
        }

        public void Add(in Planes more)
        {
            (_xx, _xy, _xz, _yy, _yz) = (_xx + more._xx, _xy + more._xy, _xz + more._xz, _yy + more._yy, _yz + more._yz);
            (_zz, _x, _y, _z, _one) = (_zz + more._zz, _x + more._x, _y + more._y, _z + more._z, _one + more._one);
        }

        public readonly float Away(Vector3 at)
        {
            double x = at.X, y = at.Y, z = at.Z;
            // Expands worth * (way · at + d)² summed over the planes. For the plane y = 2 with
            // worth 3 and a point at y = 5: 3 * 25 + 12 - 2 * 30 = 27, which is 3 * 3². Rounding
            // could bring the sum just below zero, hence the Max.
            return (float)Math.Max(0, _xx * x * x + _yy * y * y + _zz * z * z + _one + 2 * (_xy * x * y + _xz * x * z + _yz * y * z + _x * x + _y * y + _z * z));
        }
    }
}
