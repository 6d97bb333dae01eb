namespace Ostrel.ContentBuilder.Brushes;

/// <summary>Small drawing verbs on a canvas.</summary>
static class Brush
{
    public static void Fill(this SKCanvas canvas, SKPath path, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath path, SKColor top, SKColor bottom)
    {
        var bounds = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(0, bounds.Top), new(0, bounds.Bottom), [top, bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    public static void Stroke(this SKCanvas canvas, SKPath path, SKColor color, float width, bool round = false)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = true, StrokeWidth = width };
        if (round) (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
        canvas.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas canvas, float x0, float y0, float x1, float y1, SKColor color, float width = 1)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = true, StrokeWidth = width };
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>A soft copy of the shape: a shadow when dark and moved down, a glow when bright and in place.</summary>
    public static void Blur(this SKCanvas canvas, SKPath path, SKColor color, float radius, float down = 0)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius);
        using var paint = new SKPaint { Color = color, IsAntialias = true, MaskFilter = filter };
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>Darkness (or light) that creeps in from the edges of the shape.</summary>
    public static void InnerBlur(this SKCanvas canvas, SKPath path, SKColor color, float radius, float down = 0)
    {
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        using var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        builder.AddRect(path.Bounds.Shrink(-radius * 4), SKPathDirection.Clockwise);
        builder.AddPath(path, SKPathAddMode.Append);
        using var outside = builder.Detach();
        canvas.Blur(outside, color, radius, down);
        canvas.Restore();
    }

    /// <summary>A light spot that fades to nothing.</summary>
    public static void Spot(this SKCanvas canvas, float x, float y, float radius, SKColor color, float squash = 1, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var shader = SKShader.CreateRadialGradient(new(0, 0), radius, [color, color.Fade(color.Alpha / 255f * 0.45f), color.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode, IsDither = true };
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(1, squash);
        canvas.DrawCircle(0, 0, radius, paint);
        canvas.Restore();
    }

    /// <summary>Uneven strokes of light and dark, as of a broad brush; keeps large surfaces from looking like plastic.</summary>
    public static void Grain(this SKCanvas canvas, SKPath path, float strength)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(0.009f, 0.02f, 5, 7);
        // One channel of the noise becomes grey; the blend mode leaves middle grey alone.
        using var grey = SKColorFilter.CreateColorMatrix([2.4f, 0, 0, 0, -0.7f, 2.4f, 0, 0, 0, -0.7f, 2.4f, 0, 0, 0, -0.7f, 0, 0, 0, 0, strength]);
        using var paint = new SKPaint { Shader = noise, ColorFilter = grey, BlendMode = SKBlendMode.Overlay, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    public static SKPath Translated(this SKPath path, float dx, float dy)
    {
        var copy = new SKPath(path);
        copy.Offset(dx, dy);
        return copy;
    }
}
