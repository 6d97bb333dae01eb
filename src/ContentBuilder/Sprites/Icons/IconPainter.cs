namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Three ways to paint the same drawing: in full colour, as a one-coloured stamp, or carved into slate.</summary>
static class IconPainter
{
    private static readonly SKColor Outline = SKColor.Parse("171722");

    public static void Icon(this SKCanvas canvas, Drawing drawing, SKRect box, bool grey = false)
    {
        canvas.Save();
        canvas.Into(box);
        if (grey) canvas.SaveLayer(GreyLayer);
        // Large pictures want a finer line; up to about 100 units the full one reads best.
        canvas.Paint(drawing.Posed(), MathF.Min(1, 104 / box.Width));
        if (grey) canvas.Restore();
        canvas.Restore();
    }

    /// <summary>Only the shape, with gaps where pieces meet; the game gives it a colour.</summary>
    public static void Stamp(this SKCanvas canvas, Drawing drawing, SKRect box, SKColor color, float gap = 4.4f)
    {
        canvas.Save();
        canvas.Into(box);
        using var layer = new SKPaint { Color = color };
        canvas.SaveLayer(layer); // a see-through colour must not show where pieces overlap
        foreach (var piece in drawing.Posed())
        {
            if (piece.Kind is Kind.Shade or Kind.Light) continue;
            var hole = piece.Kind != Kind.Solid || piece.Material == Pieces.Dark;
            using (var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut, IsAntialias = true, IsStroke = !hole, StrokeWidth = gap, StrokeJoin = SKStrokeJoin.Round })
                canvas.DrawPath(piece.Path, eraser);
            if (!hole) canvas.Fill(piece.Path, color.WithAlpha(255));
        }
        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>Carved into slate, for slots that wait for a thing: its upper edge in shadow, its lower edge lit.</summary>
    public static void Carve(this SKCanvas canvas, Drawing drawing, SKRect box)
    {
        var step = box.Height * 0.02f;
        canvas.Stamp(drawing, box.Move(0, -step), SKColor.Parse("080B11").Fade(0.85f), 5);
        canvas.Stamp(drawing, box.Move(0, step), SKColor.Parse("93A2B6").Fade(0.75f), 5);
        canvas.Stamp(drawing, box, SKColor.Parse("46546A"), 5);
    }

    private static readonly SKPaint GreyLayer = new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix([0.24f, 0.3f, 0.1f, 0, 0.1f, 0.24f, 0.31f, 0.1f, 0, 0.11f, 0.24f, 0.3f, 0.13f, 0, 0.13f, 0, 0, 0, 0.75f, 0]),
    };

    private static void Into(this SKCanvas canvas, SKRect box)
    {
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / 64, box.Height / 64);
    }

    private static void Paint(this SKCanvas canvas, Piece[] pieces, float line)
    {
        // One dark line around the whole silhouette keeps the icon readable on any ground.
        foreach (var piece in pieces.Where(piece => piece.Kind == Kind.Solid)) canvas.Stroke(piece.Path, Outline, 6.4f * line, round: true);

        SKPath? solid = null;
        foreach (var piece in pieces)
        {
            if (piece.Kind == Kind.Solid) { canvas.Solid(piece, line); solid = piece.Path; }
            else canvas.Inside(piece, solid!);
        }
    }

    private static void Solid(this SKCanvas canvas, Piece piece, float line)
    {
        var (path, material) = (piece.Path, piece.Material);
        canvas.Stroke(path, Outline, 3 * line, round: true);
        canvas.Gradient(path, material);

        // The light comes from the upper left: bright edges there, dark ones opposite.
        canvas.Crescent(path, -2.2f, -2.6f, material.Dark.Fade(0.62f));
        canvas.Crescent(path, 1.8f, 2.2f, material.Light.Fade(0.85f));
    }

    private static void Gradient(this SKCanvas canvas, SKPath path, Ramp material)
    {
        var bounds = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(bounds.Left, bounds.Top), new(bounds.Left + bounds.Width * 0.55f, bounds.Bottom),
            [material.At(0.5f), material.Mid, material.At(-0.4f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    /// <summary>What is left of the shape when a shifted copy is cut out of it.</summary>
    private static void Crescent(this SKCanvas canvas, SKPath path, float dx, float dy, SKColor color)
    {
        using var moved = path.Translated(dx, dy);
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        canvas.ClipPath(moved, SKClipOperation.Difference, true);
        canvas.Fill(path, color);
        canvas.Restore();
    }

    private static void Inside(this SKCanvas canvas, Piece piece, SKPath solid)
    {
        canvas.Save();
        canvas.ClipPath(solid, SKClipOperation.Intersect, true);
        if (piece.Kind == Kind.Mark) canvas.Gradient(piece.Path, piece.Material);
        else canvas.Fill(piece.Path, piece.Kind switch
        {
            Kind.Shade => SKColor.Parse("1C1B33").Fade(0.34f),
            Kind.Seam => SKColor.Parse("1C1B33").Fade(0.52f),
            _ => SKColors.White.Fade(0.42f),
        });
        canvas.Restore();
    }
}
