namespace Ostrel.ContentBuilder.Brushes;

/// <summary>
/// Puts many pictures side by side on one page and draws the page at several scales. Everything is laid out in even canvas
/// units, so that each picture begins and ends on a whole pixel at every scale.
/// </summary>
sealed class PicturePage
{
    private const int Gap = 2;

    /// <summary>For the inputs of whatever draws pages.</summary>
    public static readonly string[] Sources = ["src/ContentBuilder/Brushes", "src/Engine/Packages/PictureFile.cs"];

    private sealed record Entry(string Name, int Width, int Height, Action<SKCanvas, SKRect> Draw)
    {
        public SKRectI Place { get; set; }
    }

    private readonly List<Entry> _entries = [];

    /// <summary>The size of the page in canvas units, once it is arranged.</summary>
    public SKSizeI Size { get; private set; }

    public void Add(string name, int width, int height, Action<SKCanvas, SKRect> draw) => _entries.Add(new Entry(name, width, height, draw));

    /// <summary>Shelves: the tallest first, one beside the other, then a new shelf below.</summary>
    public IReadOnlyDictionary<string, SKRectI> Arrange()
    {
        var area = _entries.Sum(entry => (entry.Width + Gap) * (entry.Height + Gap));
        var width = Math.Max(_entries.Max(entry => Even(entry.Width)) + 2 * Gap, (int)MathF.Pow(2, MathF.Ceiling(MathF.Log2(MathF.Sqrt(area)))));
        int x = Gap, y = Gap, shelf = 0;
        foreach (var entry in _entries.OrderByDescending(entry => entry.Height).ThenByDescending(entry => entry.Width).ThenBy(entry => entry.Name, StringComparer.Ordinal))
        {
            if (x + entry.Width + Gap > width) (x, y, shelf) = (Gap, y + shelf + Gap, 0);
            entry.Place = SKRectI.Create(x, y, entry.Width, entry.Height);
            (x, shelf) = (x + Even(entry.Width) + Gap, Math.Max(shelf, Even(entry.Height)));
        }
        Size = new SKSizeI(Even(width), y + shelf + Gap);
        return _entries.ToDictionary(entry => entry.Name, entry => entry.Place);
    }

    private static int Even(int length) => length + (length & 1);

    /// <summary>The whole page as a picture file.</summary>
    public byte[] Draw(float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Size.Width * scale), (int)(Size.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Scale(scale);
        foreach (var entry in _entries)
        {
            canvas.Save();
            canvas.ClipRect(entry.Place); // a neighbour must not get any light or shadow of this one
            entry.Draw(canvas, entry.Place);
            canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return PictureFile.Write(pixels.Width, pixels.Height, pixels.GetPixelSpan());
    }

    /// <summary>Draws the page at all scales and adds the files to the package.</summary>
    public void Save(PackageWriter to, string file, float[] scales)
    {
        var page = new Asset(file, AssetType.Texture, file);
        var pictures = new byte[scales.Length][];
        Parallel.For(0, scales.Length, i => pictures[i] = Draw(scales[i]));
        for (var i = 0; i < scales.Length; i++)
            to.AddFile(page.FileAt(scales[i]), pictures[i]);
    }
}
