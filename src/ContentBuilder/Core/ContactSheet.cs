/*
 * Lays out the sprites and textures of a package on shelves, each with its name below, and writes
 * the page as a PNG. TryWrite decodes every picture file once at its largest scale, then runs Draw
 * twice: first on a canvas that draws nothing, to learn the height, then on a surface of that
 * height. Without any pictures it writes no file and returns false.
 */
using Ostrel.ContentBuilder.Letters;

namespace Ostrel.ContentBuilder.Core;

/// <summary>Shows all pictures of a package with their names, on one page for people to look at.</summary>
static class ContactSheet
{
    private const int PageWidth = 1600, Margin = 20, Tallest = 200, NameHeight = 18;

    private static readonly SKTypeface Face = SKTypeface.FromData(SKData.CreateCopy(TypefaceFiles.All["text"]));

    public static bool TryWrite(Package package, string path)
    {
        var sprites = package.Assets.Where(asset => asset is { Type: AssetType.Sprite or AssetType.Texture, Scales: not null }).ToArray();
        if (sprites.Length == 0)
            return false;
        // Several sprites may be cut from one file, and ToDictionary would throw on the second of
        // them.
        var pages = sprites.DistinctBy(sprite => sprite.File).ToDictionary(sprite => sprite.File, sprite => Picture(package.Bytes(sprite, sprite.Scales!.Max())));

        using var nothing = new SKNoDrawCanvas(PageWidth, 1);
        var height = Draw(nothing, sprites, pages);
        using var surface = SKSurface.Create(new SKImageInfo(PageWidth, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.Clear(SKColor.Parse("28323F"));
        Draw(surface.Canvas, sprites, pages);
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, png.ToArray());
        return true;
    }

    private static int Draw(SKCanvas canvas, Asset[] sprites, Dictionary<string, SKImage> pages)
    {
        using var font = new SKFont(Face, 11);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        float x = Margin, y = Margin, shelf = 0;
        foreach (var sprite in sprites)
        {
            var (page, scale) = (pages[sprite.File], sprite.Scales!.Max());
            var part = sprite.Rect is { } rect
                ? SKRect.Create(rect[0] * scale, rect[1] * scale, rect[2] * scale, rect[3] * scale)
                : SKRect.Create(page.Width, page.Height);
            // Undoes the scale, and shrinks further what is still too big. A part 90 high at scale
            // 3 has 270 pixels and is drawn at 1/3, 90 high again; one of 400 has 1200 and is
            // drawn at 1/6, 200 high. A picture without a rectangle is held to the page's width
            // instead.
            var shrink = MathF.Min(1 / scale, sprite.Rect == null ? (PageWidth - 2 * Margin) / part.Width : Tallest / part.Height);
            var (width, height) = (part.Width * shrink, part.Height * shrink);
            var cell = MathF.Max(width, font.MeasureText(sprite.Name)) + 12;
            // The next shelf begins below the tallest picture of this one and its name.
            if (x + cell > PageWidth - Margin) (x, y, shelf) = (Margin, y + shelf + NameHeight + 8, 0);
            canvas.DrawImage(page, part, SKRect.Create(x, y, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), null);
            canvas.DrawText(sprite.Name, x, y + height + 12, SKTextAlign.Left, font, ink);
            (x, shelf) = (x + cell, MathF.Max(shelf, height));
        }
        return (int)(y + shelf + NameHeight + Margin);
    }

    private static SKImage Picture(byte[] file)
    {
        var (width, height) = PictureFile.SizeOf(file);
        return SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), PictureFile.Read(file), width * 4);
    }
}
