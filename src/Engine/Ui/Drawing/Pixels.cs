namespace Ostrel.Engine.Ui;

/// <summary>A small picture on its way to a page: RGBA from the top, colours multiplied by their opacity.</summary>
internal readonly record struct Pixels(int Width, int Height, byte[] Rgba)
{
    /// <summary>Nothing wide when the texture has no pixels of its own.</summary>
    public static Pixels CutFrom(in SpritePart part)
    {
        var (texture, row) = (part.Texture, part.Width * 4);
        if (part.Height == 0 || texture.Row(part.Y).IsEmpty) return default;
        var cut = new byte[row * part.Height];
        for (var y = 0; y < part.Height; y++) texture.Row(part.Y + y).Slice(part.X * 4, row).CopyTo(cut.AsSpan(y * row));
        return new(part.Width, part.Height, cut);
    }

    /// <summary>Half as large, each pixel the mean of four.</summary>
    public Pixels Halve()
    {
        var (width, height) = ((Width + 1) / 2, (Height + 1) / 2);
        var half = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var (left, right) = (x * 2 * 4, Math.Min(x * 2 + 1, Width - 1) * 4);
                var (top, bottom) = (y * 2 * Width * 4, Math.Min(y * 2 + 1, Height - 1) * Width * 4);
                for (var channel = 0; channel < 4; channel++)
                    half[(y * width + x) * 4 + channel] = (byte)((Rgba[top + left + channel] + Rgba[top + right + channel] + Rgba[bottom + left + channel] + Rgba[bottom + right + channel] + 2) / 4);
            }
        return new(width, height, half);
    }
}
