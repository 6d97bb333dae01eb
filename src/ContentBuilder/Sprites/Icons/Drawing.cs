namespace Ostrel.ContentBuilder.Sprites;

/// <summary>
/// An icon is a handful of solid pieces, drawn from back to front, in a square of about 64 units.
/// Light, shade and outline are added by the painter, so that all icons match whoever draws them.
/// The painter also moves and scales the drawing until it fills its square: the numbers need not be exact.
/// </summary>
sealed record Drawing(params Piece[] Pieces)
{
    /// <summary>Degrees by which the whole drawing leans.</summary>
    public float Turn { get; init; }

    /// <summary>How much of its square the drawing fills; less than 1 for small things.</summary>
    public float Scale { get; init; } = 1;
}

enum Kind { Solid, Shade, Light, Seam, Mark }

/// <summary>
/// A piece of one material. Solid pieces get an outline. Shade, Light, Seam (a dark line) and Mark (a stripe of another colour)
/// are laid on the solid piece before them and stay inside it.
/// </summary>
sealed record Piece(Ramp Material, SKPath Path, Kind Kind = Kind.Solid);

/// <summary>Materials and short words for writing down pieces.</summary>
static class Pieces
{
    public static readonly Ramp Metal = new("EEF3F6", "A3B1BF", "4C596B");
    public static readonly Ramp Iron = new("9AA7B6", "5A6778", "272F3C");
    public static readonly Ramp Gold = new("FFEBA0", "F0AE3B", "9A551A");
    public static readonly Ramp Bronze = new("F2C589", "B27B44", "5F3A22");
    public static readonly Ramp Copper = new("FFC39C", "C9713F", "6A2F22");
    public static readonly Ramp Wood = new("D39C66", "94603A", "4C2C20");
    public static readonly Ramp Hide = new("C98D5E", "8A5437", "452722");
    public static readonly Ramp Fur = new("D8B88E", "97754F", "4E3629");
    public static readonly Ramp Rope = new("F3DCA8", "C69E60", "73502D");
    public static readonly Ramp Paper = new("FFF6DE", "E8D1A0", "A57F50");
    public static readonly Ramp Cloth = new("FFFFFF", "DEE5EA", "8A99AC");
    public static readonly Ramp Bone = new("FFFDF0", "E4DCC4", "998B7A");
    public static readonly Ramp Flesh = new("FFDCB4", "E0A577", "90553B");
    public static readonly Ramp Pink = new("FFD0C8", "E58C90", "8E3F5A");
    public static readonly Ramp Red = new("FF9C80", "CF4440", "6E1D2D");
    public static readonly Ramp Teal = new("9BF0DE", "35A49B", "13505A");
    public static readonly Ramp Blue = new("A9DEFF", "418FD8", "1E427F");
    public static readonly Ramp Purple = new("E0BEFF", "9A66CC", "482A72");
    public static readonly Ramp Plum = new("C995D6", "7C4190", "3B1B4F");
    public static readonly Ramp Green = new("CDEB91", "6BAB4C", "275437");
    public static readonly Ramp Stone = new("CBD0D2", "8B939B", "464D5A");
    public static readonly Ramp Fire = new("FFE58A", "F58A33", "B23A26");
    public static readonly Ramp Glow = new("FFFBD8", "FFD95E", "F09A30");
    public static readonly Ramp Glass = new("E6F3F6", "90ABB9", "4F6577");
    public static readonly Ramp Dark = new("3A3D4C", "232733", "14161F");
    public static readonly Ramp Black = new("A8A6C8", "5B597B", "282740");

    public static Piece Of(Ramp material, string path) => new(material, SKPath.ParseSvgPathData(path));

    /// <summary>The path and its mirror image to the right of the middle.</summary>
    public static Piece Pair(Ramp material, string path)
    {
        var left = SKPath.ParseSvgPathData(path);
        using var right = new SKPath(left);
        right.Transform(new SKMatrix(-1, 0, 64, 0, 1, 0, 0, 0, 1));
        return new Piece(material, left.Op(right, SKPathOp.Union));
    }

    public static Piece Rod(Ramp material, string path, float width) => new(material, Thick(path, width));

    public static Piece Disc(Ramp material, float x, float y, float radius) => Oval(material, x, y, radius, radius);

    public static Piece Oval(Ramp material, float x, float y, float width, float height) =>
        Of(material, Circle(x, y, width, height, true));

    public static Piece Ring(Ramp material, float x, float y, float radius, float width) =>
        Of(material, Circle(x, y, radius, radius, true) + Circle(x, y, radius - width, radius - width, false));

    public static Piece Star(Ramp material, float x, float y, float radius, float inner = 0.42f, int points = 5) =>
        Of(material, Rays(x, y, radius, radius * inner, points));

    public static Piece Shade(string path) => Of(Dark, path) with { Kind = Kind.Shade };
    public static Piece Light(string path) => Of(Bone, path) with { Kind = Kind.Light };

    /// <summary>A dark line, as between planks, plates or fingers.</summary>
    public static Piece Seam(string path, float width = 2.2f) => new(Dark, Thick(path, width), Kind.Seam);

    /// <summary>A bright line, as on glass.</summary>
    public static Piece Glint(string path, float width = 2.6f) => new(Bone, Thick(path, width), Kind.Light);

    /// <summary>A flat area or line of another colour.</summary>
    public static Piece Mark(Ramp material, string path) => Of(material, path) with { Kind = Kind.Mark };
    public static Piece Line(Ramp material, string path, float width) => new(material, Thick(path, width), Kind.Mark);

    /// <summary>Another drawing as a part of this one: its square is laid on the given middle and size.</summary>
    public static Piece[] Placed(this Drawing drawing, float x, float y, float size, float turn = 0, bool mirrored = false)
    {
        var matrix = SKMatrix.CreateTranslation(-32, -32)
            .PostConcat(SKMatrix.CreateScale(mirrored ? -size / 64 : size / 64, size / 64))
            .PostConcat(SKMatrix.CreateRotationDegrees(turn))
            .PostConcat(SKMatrix.CreateTranslation(x, y));
        return [.. drawing.Posed().Select(piece => piece.Moved(matrix))];
    }

    public static Piece Moved(this Piece piece, SKMatrix matrix)
    {
        var path = new SKPath(piece.Path);
        path.Transform(matrix);
        return piece with { Path = path };
    }

    /// <summary>The pieces where they will be painted: leaned, then fitted into the square with room for the outline.</summary>
    public static Piece[] Posed(this Drawing drawing)
    {
        var turned = drawing.Pieces.Select(piece => piece.Moved(SKMatrix.CreateRotationDegrees(drawing.Turn, 32, 32))).ToArray();
        var bounds = SKRect.Empty;
        foreach (var piece in turned.Where(piece => piece.Kind == Kind.Solid))
            bounds = bounds.IsEmpty ? piece.Path.TightBounds : SKRect.Union(bounds, piece.Path.TightBounds);
        var size = 57.5f * drawing.Scale / MathF.Max(bounds.Width, bounds.Height);
        var fit = SKMatrix.CreateTranslation(-bounds.MidX, -bounds.MidY)
            .PostConcat(SKMatrix.CreateScale(size, size)).PostConcat(SKMatrix.CreateTranslation(32, 32));
        return [.. turned.Select(piece => piece.Moved(fit))];
    }

    private static SKPath Thick(string path, float width)
    {
        using var line = SKPath.ParseSvgPathData(path);
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(line)!;
    }

    private static string Circle(float x, float y, float rx, float ry, bool outer)
    {
        var (sweep, way) = outer ? (1, 1) : (0, 1);
        return FormattableString.Invariant($"M{x - rx} {y} a{rx} {ry} 0 1 {sweep} {2 * rx * way} 0 a{rx} {ry} 0 1 {sweep} {-2 * rx * way} 0 Z ");
    }

    private static string Rays(float x, float y, float radius, float inner, int points) => "M" + string.Join(" L", Enumerable.Range(0, points * 2).Select(i =>
    {
        var (angle, reach) = (i * MathF.PI / points, i % 2 == 0 ? radius : inner);
        return FormattableString.Invariant($"{x + MathF.Sin(angle) * reach:0.00} {y - MathF.Cos(angle) * reach:0.00}");
    })) + " Z";
}
