namespace Ostrel.ContentBuilder.Figures;

/// <summary>One cross-section of a loft: an oval whose front and back halves may differ in depth.</summary>
public readonly record struct Section(
    Vector3 Centre, Vector3 Right, Vector3 Front, float Side, float FrontDepth, float BackDepth, float Square = 2f)
{
    public Vector3 At(float angle)
    {
        float x = Corner(MathF.Cos(angle)) * Side;
        float z = Corner(MathF.Sin(angle));
        return Centre + Right * x + Front * (z * (z > 0 ? FrontDepth : BackDepth));
    }

    // Powers above 2 square the oval, below 2 they sharpen it.
    private float Corner(float value) =>
        Square == 2f ? value : MathF.Sign(value) * MathF.Pow(MathF.Abs(value), 2f / Square);
}

public struct Vertex
{
    public Vector3 Position, Normal;
    public Paint Paint;
    public BoneBlend Bones;
    public float Light; // baked: 1 open sky, 0 deep fold

    /// <summary>Fists open: their inside must not keep the shade of the closed hand. What glows needs no light.</summary>
    public readonly float LeastLight => Paint.Surface == Surface.Glow ? 1 : 0.72f * MathF.Min(1, 2 * Fingers) + 0.60f * Palm;

    /// <summary>Never counts as hidden under clothes: eyes, hands, whatever glows.</summary>
    public readonly bool AlwaysShown => Paint.Surface is Surface.Glow or Surface.Eye || Fingers + Palm > 0.5f;

    private readonly float Fingers => Bones.ShareOf(Bone.LeftFingers) + Bones.ShareOf(Bone.RightFingers);
    private readonly float Palm => Bones.ShareOf(Bone.LeftHand) + Bones.ShareOf(Bone.RightHand);
}

/// <summary>A mesh under construction: lofts, mirrors, paints and joins with others.</summary>
public sealed class Shape(Detail detail)
{
    public Detail Detail => detail;
    public List<Vertex> Vertices { get; } = [];
    public List<int> Indices { get; } = [];

    /// <summary>Skins a closed row of sections. The paint is asked with (place along 0..1, angle).</summary>
    public Shape Loft(IReadOnlyList<Section> sections, int sides, Func<float, float, Paint> paint, bool closeStart = true, bool closeEnd = true) =>
        Rings(sections, detail.Fewer(sides, 8), paint, closeStart, closeEnd);

    private Shape Rings(IReadOnlyList<Section> sections, int sides, Func<float, float, Paint> paint, bool closeStart, bool closeEnd)
    {
        int first = Vertices.Count;
        for (int row = 0; row < sections.Count; row++)
            for (int i = 0; i < sides; i++)
            {
                float angle = i * MathF.Tau / sides;
                Add(sections[row].At(angle), paint(row / (sections.Count - 1f), angle));
            }
        Stitch(first, sections.Count, sides);
        if (closeStart) Cap(first, sides, sections[0].Centre, paint(0, 0), true);
        if (closeEnd) Cap(first + (sections.Count - 1) * sides, sides, sections[^1].Centre, paint(1, 0), false);
        return this;
    }

    public Shape Loft(IReadOnlyList<Section> sections, int sides, Paint paint, bool closeStart = true, bool closeEnd = true) =>
        Loft(sections, sides, (_, _) => paint, closeStart, closeEnd);

    /// <summary>A tube along a smooth path. Width and thickness are asked with the place along it.</summary>
    public Shape Tube(IReadOnlyList<Vector3> path, int steps, int sides, Vector3 front, Func<float, float> width, Func<float, float> thickness, Func<float,
        float, Paint> paint, float square = 2f)
    {
        (steps, sides) = (detail.Fewer(steps, 2), detail.Fewer(sides, 4));
        var sections = new Section[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            var along = Vector3.Normalize(Curve.Through(path, MathF.Min(t + 0.02f, 1)) - Curve.Through(path, MathF.Max(t - 0.02f, 0)));
            var right = Vector3.Normalize(Vector3.Cross(along, front));
            var facing = Vector3.Cross(right, along);
            sections[i] = new Section(Curve.Through(path, t), right, facing, width(t), thickness(t), thickness(t), square);
        }
        return Rings(sections, sides, paint, true, true);
    }

    public Shape Tube(IReadOnlyList<Vector3> path, int steps, int sides, Vector3 front, float width, float thickness, Paint paint, float square = 2f) =>
        Tube(path, steps, sides, front, _ => width, _ => thickness, (_, _) => paint, square);

    /// <summary>
    /// An open or closed sheet given by a function of two places 0..1. Its outer side, where light is baked,
    /// is the one from which the second place grows upward while the first grows to the left.
    /// </summary>
    public Shape Sheet(int columns, int rows, Func<float, float, Vector3> place, Func<float, float, Paint> paint)
    {
        (columns, rows) = (detail.Fewer(columns, 6), detail.Fewer(rows, 3));
        int first = Vertices.Count;
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
                Add(place(column / (float)columns, row / (float)rows), paint(column / (float)columns, row / (float)rows));
        int wide = columns + 1;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int a = first + row * wide + column;
                Quad(a, a + 1, a + wide, a + wide + 1);
            }
        return this;
    }

    /// <summary>A ball squeezed along three axes.</summary>
    public Shape Ball(Vector3 centre, Vector3 right, Vector3 up, Vector3 front, Paint paint, int sides = 12, int rows = 8)
    {
        (sides, rows) = (detail.Fewer(sides, 4), detail.Fewer(rows, 4));
        var sections = new Section[rows + 1];
        for (int row = 0; row <= rows; row++)
        {
            float angle = MathF.PI * (row / (float)rows - 0.5f);
            float girth = MathF.Max(MathF.Cos(angle), 0.001f);
            sections[row] = new Section(centre + up * MathF.Sin(angle), Vector3.Normalize(right), Vector3.Normalize(front),
                right.Length() * girth, front.Length() * girth, front.Length() * girth);
        }
        return Rings(sections, sides, (_, _) => paint, false, false);
    }

    /// <summary>One tuft of fur: four triangles with a ridge, pointed at both ends.</summary>
    public Shape Leaf(Vector3 root, Vector3 tip, Vector3 ridge, float wide, Paint dark, Paint light)
    {
        int first = Vertices.Count;
        var side = Vector3.Normalize(Vector3.Cross(ridge - root, tip - root)) * wide;
        var middle = Vector3.Lerp(root, tip, 0.38f);
        Add(root, dark);
        Add(middle - side, dark);
        Add(ridge, light);
        Add(middle + side, dark);
        Add(tip, light);
        Indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3, first + 1, first + 4, first + 2, first + 2, first + 4, first + 3]);
        return this;
    }

    public Shape Add(Shape other)
    {
        int first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        foreach (int index in other.Indices) Indices.Add(first + index);
        return this;
    }

    /// <summary>The same shape on the other side of the body, bones swapped left for right.</summary>
    public Shape Mirrored()
    {
        var twin = new Shape(detail);
        foreach (var vertex in Vertices)
            twin.Vertices.Add(vertex with
            {
                Position = vertex.Position with { X = -vertex.Position.X },
                Normal = vertex.Normal with { X = -vertex.Normal.X },
                Bones = vertex.Bones.Mirrored(),
            });
        for (int i = 0; i < Indices.Count; i += 3) twin.Indices.AddRange([Indices[i], Indices[i + 2], Indices[i + 1]]);
        return twin;
    }

    public Shape WithMirror() => Add(Mirrored());

    /// <summary>The faces whose three corners are wanted, asked for in their order.</summary>
    public Shape Only(Func<int, int, int, bool> wanted)
    {
        var (part, places) = (new Shape(detail), new Dictionary<int, int>());
        for (int face = 0; face < Indices.Count; face += 3)
        {
            if (!wanted(Indices[face], Indices[face + 1], Indices[face + 2])) continue;
            for (int corner = face; corner < face + 3; corner++)
            {
                if (places.TryAdd(Indices[corner], part.Vertices.Count)) part.Vertices.Add(Vertices[Indices[corner]]);
                part.Indices.Add(places[Indices[corner]]);
            }
        }
        return part;
    }

    /// <summary>Dyed for good. Tints are linear, paint is as the screen shows it.</summary>
    public Shape Dyed(Vector3[] tints) => Repaint((_, paint) => paint with
    {
        Tint = 0, Color = paint.Color * new Vector3(MathF.Pow(tints[paint.Tint].X, 1 / 2.2f),
            MathF.Pow(tints[paint.Tint].Y, 1 / 2.2f), MathF.Pow(tints[paint.Tint].Z, 1 / 2.2f)),
    });

    /// <summary>With fewer triangles, for towns and fights, where figures are at most 150 pixels tall. Build at <see cref="Detail.Far"/> and merge first.</summary>
    public Shape Thinned(int triangles = 4000) => Thinning.To(this, triangles);

    public Shape Skin(Func<Vector3, BoneBlend> bones) => Change((ref Vertex v) => v.Bones = bones(v.Position));
    public Shape Skin(Bone bone) => Change((ref Vertex v) => v.Bones = bone);
    public Shape Move(Func<Vector3, Vector3> move) => Change((ref Vertex v) => v.Position = move(v.Position));
    public Shape Pull(Func<Vertex, Vector3> by) => Change((ref Vertex v) => v.Position += by(v));
    public Shape Repaint(Func<Vector3, Paint, Paint> paint) => Change((ref Vertex v) => v.Paint = paint(v.Position, v.Paint));

    private delegate void VertexChange(ref Vertex vertex);

    private Shape Change(VertexChange change)
    {
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Vertices)) change(ref vertex);
        return this;
    }

    private void Add(Vector3 position, Paint paint) =>
        Vertices.Add(new Vertex { Position = position, Paint = paint, Light = 1 });

    private void Stitch(int first, int rows, int sides)
    {
        for (int row = 0; row < rows - 1; row++)
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides, a = first + row * sides;
                Quad(a + i, a + next, a + sides + i, a + sides + next);
            }
    }

    private void Quad(int a, int b, int above, int aboveB) => Indices.AddRange([a, above, b, b, above, aboveB]);

    private void Cap(int ring, int sides, Vector3 centre, Paint paint, bool start)
    {
        int middle = Vertices.Count;
        Add(centre, paint);
        for (int i = 0; i < sides; i++)
        {
            int a = ring + i, b = ring + (i + 1) % sides;
            Indices.AddRange(start ? [a, b, middle] : [b, a, middle]);
        }
    }
}
