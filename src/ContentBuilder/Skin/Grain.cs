namespace Ostrel.ContentBuilder.Skin;

/// <summary>
/// Broad strokes of a soft brush, in white: large surfaces take a little of it, so that they don't look like plastic. It can be
/// repeated without a seam.
/// </summary>
internal static class Grain
{
    public const int Size = 256;

    private const int Octaves = 4, Seed = 7;

    public static void Draw(SKCanvas canvas, SKRect r)
    {
        using var strokes = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++) strokes.SetPixel(x, y, SKColors.White.WithAlpha((byte)(255 * Strength(x, y))));
        using var image = SKImage.FromBitmap(strokes);
        using var shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateTranslation(r.Left, r.Top));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(r.Shrink(-2), paint);
    }

    /// <summary>Strokes are wider than high. Half of the surface stays free.</summary>
    private static float Strength(int x, int y)
    {
        var (sum, weight) = (0f, 1f);
        for (var octave = 0; octave < Octaves; octave++, weight /= 2) sum += weight * Noise(x, y, 3 << octave, 5 << octave, octave);
        return Math.Clamp(sum * 2.2f / 1.875f - 1, 0, 1);
    }

    /// <summary>Smooth noise with so many cells on each side, which meet at the edges.</summary>
    private static float Noise(int x, int y, int columns, int rows, int octave)
    {
        var (u, v) = (x * (float)columns / Size, y * (float)rows / Size);
        var (column, row) = ((int)u, (int)v);
        var (right, down) = (Smooth(u - column), Smooth(v - row));
        return Mix(Mix(At(column, row), At(column + 1, row), right), Mix(At(column, row + 1), At(column + 1, row + 1), right), down);

        float At(int i, int j)
        {
            var hash = (uint)((i % columns) * 374761393 + (j % rows) * 668265263 + (octave * 31 + Seed) * 1274126177);
            hash = (hash ^ hash >> 13) * 1274126177;
            return (hash ^ hash >> 16) % 1000 / 999f;
        }
    }

    private static float Smooth(float t) => t * t * (3 - 2 * t);
    private static float Mix(float one, float other, float share) => one + (other - one) * share;
}
