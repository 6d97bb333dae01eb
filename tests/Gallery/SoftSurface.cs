/*
 * Keeps pages of pixels in memory and paints textured quads from one page onto another with Skia.
 * Page 0 is the screen: Begin clears it, Size and Read speak of it, and TakeStill copies it. Other
 * pages come from AddPage, are filled by Write or by drawing after DrawInto, and serve as sources
 * for Draw.
 */
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>Draws canvases in memory, without a window or a graphics card: for the pictures that tests leave.</summary>
public sealed class SoftSurface : ISurface, IDisposable
{
    /// <summary>
    /// The index is the page's number. A removed page leaves null behind, so the others keep their
    /// numbers and none is given out twice.
    /// </summary>
    private readonly List<SKBitmap?> _pages = [];
    private SKBitmap _target;

    public SoftSurface(int width, int height)
    {
        _target = NewPage(width, height);
        _pages.Add(_target);
    }

    public Vector2 Size => new(_pages[0]!.Width, _pages[0]!.Height);

    public void Begin() => _pages[0]!.Erase(SKColors.Black);

    public int AddPage(int width, int height)
    {
        _pages.Add(NewPage(width, height));
        return _pages.Count - 1;
    }

    public void RemovePage(int page)
    {
        _pages[page]!.Dispose();
        _pages[page] = null;
    }

    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var to = _pages[page]!;
        // Row by row, because the given pixels lie close together, 4 bytes each, while a row of
        // the page may be longer than its pixels.
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width * 4, width * 4).CopyTo(to.GetPixelSpan()[((y + row) * to.RowBytes + x * 4)..]);
    }

    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip)
    {
        var source = _pages[page]!;
        var size = new Vector2(source.Width, source.Height);
        var count = quads.Length / 4 * 6;
        var (places, paints, tints) = (new SKPoint[count], new SKPoint[count], new SKColor[count]);
        for (var i = 0; i < count; i++)
        {
            // Four corners become two triangles, 0 1 2 and 0 2 3. For i = 11 that is quad 1 and
            // corner 3, so vertex 7.
            var corner = quads[i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 }];
            places[i] = new(corner.Place.X, corner.Place.Y);
            // The shader counts in pixels, so fractions of the page are multiplied by its size.
            paints[i] = new(corner.Paint.X * size.X, corner.Paint.Y * size.Y);
            tints[i] = ColourOf(corner.Tint);
        }
        using var canvas = new SKCanvas(_target);
        canvas.ClipRect(new(Math.Max(clip.Left, 0), Math.Max(clip.Top, 0), Math.Min(clip.Right, _target.Width), Math.Min(clip.Bottom, _target.Height)));
        using var image = SKImage.FromPixels(source.PeekPixels());
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        using var paint = new SKPaint { Shader = shader };
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, places, paints, tints);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    public void DrawInto(int? page)
    {
        _target = _pages[page ?? 0]!;
        // Null means the screen, which keeps what is on it; a page given by number starts out
        // transparent.
        if (page != null) _target.Erase(SKColors.Transparent);
    }

    /// <summary>
    /// The copy is a new page, which the caller has to remove. Without a blur above 0 it is exact.
    /// </summary>
    public int TakeStill(float blur)
    {
        var page = AddPage(_pages[0]!.Width, _pages[0]!.Height);
        using var canvas = new SKCanvas(_pages[page]!);
        using var paint = new SKPaint { ImageFilter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp) : null };
        canvas.DrawBitmap(_pages[0]!, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        return page;
    }

    public byte[] Read(out int width, out int height)
    {
        (width, height) = (_pages[0]!.Width, _pages[0]!.Height);
        return _pages[0]!.GetPixelSpan().ToArray();
    }

    public void Dispose()
    {
        foreach (var page in _pages) page?.Dispose();
    }

    private static SKBitmap NewPage(int width, int height)
    {
        var page = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        page.Erase(SKColors.Transparent);
        return page;
    }

    private static SKColor ColourOf(uint tint)
    {
        var opacity = tint >> 24;
        if (opacity == 0) return SKColors.Transparent;
        // Skia wants colours that aren't yet multiplied by opacity, so this divides it out,
        // rounded: 64 at opacity 128 gives 128. Opacity 0 has returned above, as it can't divide.
        byte Part(int shift) => (byte)Math.Min(255, ((tint >> shift & 255) * 255 + opacity / 2) / opacity);
        return new(Part(0), Part(8), Part(16), (byte)opacity);
    }
}
