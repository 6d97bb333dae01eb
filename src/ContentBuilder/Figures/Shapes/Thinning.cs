/*
 * Reduces a mesh by moving one point at a time onto a neighbour. The constructor joins vertices at
 * one place into points, groups connected points into pieces, sums a squared-error formula per
 * point and queues both directions of each edge by price. Run takes the cheapest step, drops it
 * when it is out of date or would fold a face, and otherwise merges the two points and offers new
 * steps around the target. Surviving faces are then copied into a new shape whose corners are all
 * vertices of the source.
 */
using System.Runtime.InteropServices;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Takes triangles away until only the wanted number is left: for figures seen from afar. Corners move onto
/// their neighbours, cheapest first. What a step costs is how far it moves the surface, its colours and its
/// bones, so joints keep their rings, eyes their whites, and flat or tiny pieces go first. The light and the
/// normals of the full mesh stay, which is why the loss hardly shows.
/// </summary>
public sealed class Thinning
{
    // What a corner looks like beside its place: three of colour, tint, surface, three that tell how it bends.
    private const int Channels = 8;
    /// <summary>
    /// Looks are multiplied by their weights before squaring, so they are priced like distances:
    /// one tint step costs as much as a shift of 0.05, and Cloth to Hair, 0 to 4, as much as 0.2.
    /// Renumbering Surface would therefore change the prices.
    /// </summary>
    private const double ColourWeight = 0.06, KindWeight = 0.05, BendWeight = 0.10, FaceWeight = 8, FeatureWeight = 60, RimWeight = 4, LossWeight = 0.0009;
    private static readonly Skeleton Joints = new Body(new Build(), Detail.Far).Skeleton;

    /// <summary>The squared error of a point as a formula: summed over the faces that it has swallowed.</summary>
    private struct Cost
    {
        /// <summary>
        /// For planes n·p + d these are weighted sums of the products of n and d, so two costs
        /// merge by plain addition. Every field must consist of doubles, because Add treats the
        /// struct as one run of them.
        /// </summary>
        public double Area, XX, XY, XZ, YY, YZ, ZZ, X, Y, Z, One;
        public Looks<double> LookX, LookY, LookZ, LookOne;
    }

    [System.Runtime.CompilerServices.InlineArray(Channels)]
    private struct Looks<T> { private T _first; }

    private readonly Shape _shape;
    private readonly int[] _corners;                 // vertex of each corner of each face; -1 marks a face that is gone
    private readonly int[] _point;                   // vertices at one place are one point
    private readonly List<int>[] _faces, _members;   // by point
    private readonly Cost[] _costs;
    private readonly Looks<double>[] _looks;         // by vertex
    /// <summary>
    /// Counts the merges into a point. It only grows, so the sum of two ages equals a queued one
    /// just when neither point has changed since.
    /// </summary>
    private readonly int[] _age;
    private readonly int[] _piece;                   // by point: a lock, a buckle, a brow; named after one of its points
    private readonly int[] _pieceFaces, _leastFaces;
    private readonly double[] _pieceArea;
    /// <summary>
    /// Rest skips the faces listed here; their entries in _corners keep their last vertices.
    /// </summary>
    private readonly HashSet<int> _gone = [];
    private readonly PriorityQueue<(int From, int To, int Age, bool Loss), double> _steps = new();
    private int _left;

    public static Shape To(Shape shape, int triangles) => shape.Indices.Count / 3 <= triangles ? shape : new Thinning(shape).Run(triangles);

    private Thinning(Shape shape)
    {
        _shape = shape;
        _corners = [.. shape.Indices];
        _left = _corners.Length / 3;
        int count = shape.Vertices.Count;
        _point = new int[count];
        _looks = new Looks<double>[count];
        var known = new Dictionary<Vector3, int>(count);
        for (int i = 0; i < count; i++)
        {
            var vertex = shape.Vertices[i];
            // Count is read before the new entry goes in, so points are numbered 0, 1, 2 in the
            // order they are met. Only places that are exactly equal become one point.
            if (!known.TryGetValue(vertex.Position, out _point[i])) known[vertex.Position] = _point[i] = known.Count;
            _looks[i] = LooksOf(vertex);
        }
        (_faces, _members, _costs, _age) = (new List<int>[known.Count], new List<int>[known.Count], new Cost[known.Count], new int[known.Count]);
        for (int i = 0; i < known.Count; i++) (_faces[i], _members[i]) = (new(8), new(2));
        for (int i = 0; i < count; i++) _members[_point[i]].Add(i);
        _piece = [.. Enumerable.Range(0, known.Count)];
        (_pieceFaces, _leastFaces, _pieceArea) = (new int[known.Count], [.. Enumerable.Repeat(6, known.Count)], new double[known.Count]);
        // Links the corners of each face into one piece. This must be complete before AddFace,
        // which books faces and area under the piece's final name.
        for (int face = 0; face < _left; face++) (_piece[PieceOf(Point(face, 0))], _piece[PieceOf(Point(face, 1))]) = (PieceOf(Point(face, 2)), PieceOf(Point(face, 2)));
        for (int face = 0; face < _left; face++) AddFace(face);
        AddRims();
        for (int i = 0; i < known.Count; i++) Offer(i);
    }

    private static Looks<double> LooksOf(in Vertex vertex)
    {
        var colour = vertex.Paint.Color * (0.4f + 0.6f * vertex.Light) * (float)ColourWeight;
        var bend = vertex.Bones.Middle(Joints) * (float)BendWeight;
        var looks = new Looks<double>();
        (looks[0], looks[1], looks[2]) = (colour.X, colour.Y, colour.Z);
        (looks[3], looks[4]) = (vertex.Paint.Tint * KindWeight, (int)vertex.Paint.Surface * KindWeight);
        (looks[5], looks[6], looks[7]) = (bend.X, bend.Y, bend.Z);
        return looks;
    }

    private Vector3 At(int vertex) => _shape.Vertices[vertex].Position;
    private int Point(int face, int corner) => _point[_corners[face * 3 + corner]];

    private void AddFace(int face)
    {
        int a = _corners[face * 3], b = _corners[face * 3 + 1], c = _corners[face * 3 + 2];
        for (int corner = 0; corner < 3; corner++) _faces[Point(face, corner)].Add(face);
        Vector3 from = At(a), first = At(b) - from, second = At(c) - from, across = Vector3.Cross(first, second);
        double area = across.Length() / 2;
        int piece = PieceOf(_point[a]);
        _pieceFaces[piece]++;
        _pieceArea[piece] += area;
        // A sliver gives no reliable direction. It stays in the lists and counts but adds no cost.
        if (area < 1e-10) return;
        var normal = Vector3.Normalize(across);
        area *= Interest(_shape.Vertices[a]);
        var cost = new Cost();
        AddPlane(ref cost, normal, -Vector3.Dot(normal, from), area);
        cost.Area = area;
        // How each look changes across the face: a slope along its plane and a start.
        Vector3 slopeFirst = Vector3.Cross(second, normal), slopeSecond = Vector3.Cross(normal, first);
        // After the division slopeFirst yields 1 along first and 0 along second. If first is 2
        // long and at a right angle to second, its length is 0.5, so a look that rises by 0.4
        // along first gets a slope of 0.2.
        slopeFirst /= Vector3.Dot(slopeFirst, first);
        slopeSecond /= Vector3.Dot(slopeSecond, second);
        for (int i = 0; i < Channels; i++)
        {
            double start = _looks[a][i];
            var slope = slopeFirst * (float)(_looks[b][i] - start) + slopeSecond * (float)(_looks[c][i] - start);
            double begin = start - Vector3.Dot(slope, from);
            // The error of a look is (slope·p + begin - look)² times area. AddPlane takes the part
            // without the look, the Look fields take the mixed part, and Area serves the look's
            // own square.
            AddPlane(ref cost, slope, begin, area);
            (cost.LookX[i], cost.LookY[i], cost.LookZ[i], cost.LookOne[i]) = (-slope.X * area, -slope.Y * area, -slope.Z * area, -begin * area);
        }
        for (int corner = 0; corner < 3; corner++) Add(ref _costs[Point(face, corner)], cost);
    }

    /// <summary>People look at faces, and there at eyes and brows.</summary>
    private static double Interest(in Vertex vertex)
    {
        var bones = vertex.Bones;
        if (vertex.Paint.Surface is Surface.Eye or Surface.Glow && bones.ShareOf(Bone.Head) > 0.5f
            || bones.ShareOf(Bone.LeftBrow) + bones.ShareOf(Bone.RightBrow) > 0.5f) return FeatureWeight;
        // Hair on the head is priced like the body. Skin that blends into the neck, with a share
        // of 0.8 for instance, gets 1 as well.
        return vertex.Paint.Surface != Surface.Hair && bones.ShareOf(Bone.Head) + bones.ShareOf(Bone.Jaw) + bones.ShareOf(Bone.Lids) > 0.9f ? FaceWeight : 1;
    }

    private int PieceOf(int point)
    {
        while (_piece[point] != point) point = _piece[point] = _piece[_piece[point]];
        return point;
    }

    private static void AddPlane(ref Cost cost, Vector3 n, double d, double weight)
    {
        (double x, double y, double z) = (n.X, n.Y, n.Z);
        cost.XX += x * x * weight; cost.XY += x * y * weight; cost.XZ += x * z * weight;
        cost.YY += y * y * weight; cost.YZ += y * z * weight; cost.ZZ += z * z * weight;
        cost.X += x * d * weight; cost.Y += y * d * weight; cost.Z += z * d * weight; cost.One += d * d * weight;
    }

    private static void Add(ref Cost to, in Cost other)
    {
        var sum = MemoryMarshal.Cast<Cost, double>(new Span<Cost>(ref to));
        var more = MemoryMarshal.Cast<Cost, double>(new ReadOnlySpan<Cost>(in other));
        for (int i = 0; i < sum.Length; i++) sum[i] += more[i];
    }

    /// <summary>Open edges are hems of cloaks and skirts: moving them inward would show at once.</summary>
    private void AddRims()
    {
        // An edge used by one face keeps its corner number; a second use turns it into -1. Edges
        // are keyed by points, smaller first, so a seam between doubled vertices is not taken for
        // a rim.
        var edges = new Dictionary<(int, int), int>();
        for (int face = 0; face < _left; face++)
            for (int corner = 0; corner < 3; corner++)
            {
                int a = Point(face, corner), b = Point(face, (corner + 1) % 3);
                var edge = (Math.Min(a, b), Math.Max(a, b));
                edges[edge] = edges.TryGetValue(edge, out _) ? -1 : face * 3 + corner;
            }
        foreach (int corner in edges.Values)
        {
            if (corner < 0) continue;
            int face = corner / 3, a = _corners[corner], b = _corners[face * 3 + (corner + 1) % 3], c = _corners[face * 3 + (corner + 2) % 3];
            var along = At(b) - At(a);
            // Lies in the face at a right angle to the edge and points away from c. The plane
            // through the edge with this normal prices sideways moves, while sliding along the
            // edge adds nothing. An edge 0.1 long gets the weight 0.01 * 4 = 0.04.
            var outward = Vector3.Cross(along, Vector3.Cross(along, At(c) - At(a)));
            if (outward.LengthSquared() < 1e-20f) continue;
            outward = Vector3.Normalize(outward);
            var cost = new Cost();
            AddPlane(ref cost, outward, -Vector3.Dot(outward, At(a)), along.LengthSquared() * RimWeight);
            Add(ref _costs[_point[a]], cost);
            Add(ref _costs[_point[b]], cost);
            // A piece with an open rim may go down to 2 faces before the loss charge applies,
            // instead of 6.
            _leastFaces[PieceOf(_point[a])] = 2;
        }
    }

    private void Offer(int point)
    {
        foreach (int face in _faces[point])
            for (int corner = 0; corner < 3; corner++)
            {
                int other = Point(face, corner);
                if (other == point) continue;
                _steps.Enqueue((point, other, _age[point] + _age[other], false), Price(point, other));
                _steps.Enqueue((other, point, _age[point] + _age[other], false), Price(other, point));
            }
    }

    private double Price(int from, int to)
    {
        int vertex = _members[to][0];
        return Error(_costs[from], vertex) + Error(_costs[to], vertex);
    }

    private double Error(in Cost cost, int vertex)
    {
        var p = At(vertex);
        (double x, double y, double z) = (p.X, p.Y, p.Z);
        double error = cost.XX * x * x + cost.YY * y * y + cost.ZZ * z * z + 2
            * (cost.XY * x * y + cost.XZ * x * z + cost.YZ * y * z + cost.X * x + cost.Y * y + cost.Z * z) + cost.One;
        // Example for one look: the face expects 0.5, the vertex has 0.3 and the area is 2.
        // AddPlane gave 0.5, this loop adds 0.3 * (0.6 - 2) = -0.42, and 0.08 remains, which is 2
        // * 0.2².
        for (int i = 0; i < Channels; i++)
        {
            double look = _looks[vertex][i];
            error += look * (cost.Area * look + 2 * (cost.LookX[i] * x + cost.LookY[i] * y + cost.LookZ[i] * z + cost.LookOne[i]));
        }
        return Math.Max(error, 0);
    }

    private Shape Run(int wanted)
    {
        while (_left > wanted && _steps.TryDequeue(out var step, out double price))
        {
            var (from, to, age, loss) = step;
            // Outdated steps stay in the queue until they surface here. An edge between two faces
            // is also queued more than once; after one copy has run, its from has no faces left
            // and the others are dropped.
            if (age != _age[from] + _age[to] || _faces[from].Count == 0 || _faces[to].Count == 0) continue;
            // A small piece may flatten and vanish, but then its whole area is lost to the eye.
            int piece = PieceOf(from);
            // A step inside a closed surface usually takes two faces. A piece of 8 may drop to 6
            // at the plain price; one of 7 would reach 5, so its step goes back with the charge
            // added and competes again. The second time loss is true and only Folds can stop it.
            // The area is that of the full mesh, since nothing lowers it.
            if (!loss && _pieceFaces[piece] - 2 < _leastFaces[piece]) _steps.Enqueue((from, to, age, true),
                price + _pieceArea[piece] * LossWeight * Interest(_shape.Vertices[_members[from][0]]));
            else if (!Folds(from, to)) Collapse(from, to);
        }
        return Rest();
    }

    /// <summary>Would a face turn over?</summary>
    private bool Folds(int from, int to)
    {
        var target = At(_members[to][0]);
        Span<Vector3> before = stackalloc Vector3[3], after = stackalloc Vector3[3];
        foreach (int face in _faces[from])
        {
            bool dies = false;
            for (int corner = 0; corner < 3; corner++)
            {
                int point = Point(face, corner);
                dies |= point == to;
                before[corner] = At(_corners[face * 3 + corner]);
                after[corner] = point == from ? target : before[corner];
            }
            if (dies) continue;
            Vector3 old = Vector3.Cross(before[1] - before[0], before[2] - before[0]), now = Vector3.Cross(after[1] - after[0], after[2] - after[0]);
            // The limit is a turn of about 75 degrees, well before a face flips. It is measured
            // against the face as it stands now, so smaller turns can add up over several steps. A
            // face that loses its area gives 0 < 0 and does not stop the step.
            if (Vector3.Dot(old, now) < 0.25f * old.Length() * now.Length()) return true;
        }
        return false;
    }

    private void Collapse(int from, int to)
    {
        foreach (int face in _faces[from])
        {
            // A face that holds both points would shrink to a line, so it goes; the others only
            // get a new corner.
            if (Enumerable.Range(0, 3).Any(corner => Point(face, corner) == to)) { Remove(face, from); continue; }
            for (int corner = 0; corner < 3; corner++)
                if (Point(face, corner) == from) _corners[face * 3 + corner] = Alike(_corners[face * 3 + corner], to);
            _faces[to].Add(face);
        }
        _faces[from].Clear();
        Add(ref _costs[to], _costs[from]);
        // Voids the queued steps that touch the target, whose cost has just changed. Offer has to
        // follow, or its new steps would be void as well.
        _age[to]++;
        Offer(to);
    }

    private void Remove(int face, int except)
    {
        // Collapse is walking the list of except, so that list must not change here; it is cleared
        // after the walk.
        for (int corner = 0; corner < 3; corner++) if (Point(face, corner) is var point && point != except) _faces[point].Remove(face);
        _left--;
        _pieceFaces[PieceOf(except)]--;
        _gone.Add(face);
    }

    /// <summary>At a sharp edge one place has several normals; the face keeps the one that is most like its own.</summary>
    private int Alike(int vertex, int point)
    {
        var normal = _shape.Vertices[vertex].Normal;
        int best = _members[point][0];
        // On a tie the earlier member wins. The face takes over that vertex's paint, bones and
        // light too.
        foreach (int other in _members[point]) if (Vector3.Dot(_shape.Vertices[other].Normal, normal) > Vector3.Dot(_shape.Vertices[best].Normal, normal)) best = other;
        return best;
    }

    private Shape Rest()
    {
        var rest = new Shape(_shape.Detail);
        var place = new int[_shape.Vertices.Count];
        Array.Fill(place, -1);
        for (int i = 0; i < _corners.Length; i++)
        {
            if (_gone.Contains(i / 3)) continue;
            int old = _corners[i];
            // Vertices are copied at their first use, so unused ones drop out while the faces keep
            // their order.
            if (place[old] < 0)
            {
                place[old] = rest.Vertices.Count;
                rest.Vertices.Add(_shape.Vertices[old]);
            }
            rest.Indices.Add(place[old]);
        }
        return rest;
    }
}
