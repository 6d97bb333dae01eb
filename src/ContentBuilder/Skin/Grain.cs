namespace Ostrel.ContentBuilder.Skin;

/// <summary>
/// Broad strokes of a soft brush, in white: large surfaces take a little of it, so that they don't look like plastic. It can be
/// repeated without a seam.
/// </summary>
internal static class Grain
{
    public const int Size = 256;

    public static void Draw(SKCanvas canvas, SKRect r)
    {
        using var strokes = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var tile = new SKCanvas(strokes))
        {
            // Strokes are wider than high.
            using var noise = SKShader.CreatePerlinNoiseFractalNoise(0.008f, 0.02f, 5, 7, new SKSizeI(Size, Size));
            // One channel of the noise becomes the opacity. Half of the surface stays free.
            using var white = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 4, 0, 0, 0, -1.9f]);
            using var brush = new SKPaint { Shader = noise, ColorFilter = white };
            tile.DrawPaint(brush);
        }
        using var image = SKImage.FromBitmap(strokes);
        using var shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateTranslation(r.Left, r.Top));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(r.Shrink(-2), paint);
    }
}
