namespace Ostrel.ContentBuilder.Sprites;

/// <summary>
/// The sign on a clan's emblem: a stamp that the game dyes. A dark line runs around it, which no dye changes, so that it can
/// be told from any pattern, also at the size of a letter.
/// </summary>
static class ClanSigns
{
    private const float Share = 0.84f, Line = 7.5f, Around = 0.82f, Within = 0.64f;
    private static readonly SKColor Outline = SKColor.Parse("10121C");

    public static void Emblem(this SKCanvas canvas, Drawing drawing, SKRect room)
    {
        var box = room.Middle(room.Width * Share, room.Height * Share);
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / 64, box.Height / 64);
        // Inside it is lighter than around: a black sign still shows its seams.
        canvas.Shadow(drawing, Line, Around);
        canvas.Shadow(drawing, 0, Within);
        canvas.Restore();
        canvas.Stamp(drawing, box, SKColors.White, gap: 3.6f);
    }

    /// <summary>The silhouette in one dark tone. It replaces what is below it.</summary>
    private static void Shadow(this SKCanvas canvas, Drawing drawing, float line, float strength)
    {
        using var paint = new SKPaint { Color = Outline.Fade(strength), IsAntialias = true, BlendMode = SKBlendMode.Src, StrokeWidth = line, StrokeJoin = SKStrokeJoin.Round };
        paint.Style = line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        foreach (var piece in drawing.Posed().Where(piece => piece.Kind == Kind.Solid)) canvas.DrawPath(piece.Path, paint);
    }
}
