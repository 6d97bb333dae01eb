/*
 * Paints sprites from three families of atlases into single JPEG and PNG files. Write goes through
 * the sprite table in parallel and picks folder, size and format by the atlas's name, while Save
 * paints each picture on a surface of its own. While the images folder is newer than the table,
 * nothing is painted.
 */
using Ostrel.ContentBuilder.Sprites;

namespace Ostrel.ContentBuilder.Web;

/// <summary>
/// The pictures that the game fetches one by one from the web site when its atlases lack them: portraits, things, presents.
/// </summary>
static class SitePictures
{
    private const int Edge = 100, PresentEdge = 50;

    public static void Write(string web)
    {
        var images = Path.Combine(web, "site", "images");
        if (Directory.Exists(images) && Directory.GetLastWriteTimeUtc(images) > File.GetLastWriteTimeUtc(Repository.PathOf(SpriteRow.Table)))
            return;
        Parallel.ForEach(SpriteRow.ReadAll(), row =>
        {
            if (row.Atlas.StartsWith("races_default_avatars-", StringComparison.Ordinal))
                Save(row, Edge, $"{images}/avatars/{row.Name}.jpg", SKEncodedImageFormat.Jpeg);
            if (row.Atlas.StartsWith("race_round_avatars-", StringComparison.Ordinal))
                Save(row, Edge, $"{images}/avatars/png/{row.Name}.png", SKEncodedImageFormat.Png);
            if (!row.Atlas.StartsWith("thing_atlas-", StringComparison.Ordinal))
                return;
            Save(row, Edge, $"{images}/things100x100/{row.Name}.png", SKEncodedImageFormat.Png);
            Save(row, PresentEdge, $"{images}/presents50x50/{row.Name}.png", SKEncodedImageFormat.Png);
        });
        // Files written into subfolders needn't touch this folder's own time, so it is set by hand
        // once the rows are done; otherwise the next run could paint them all again.
        Directory.SetLastWriteTimeUtc(images, DateTime.UtcNow);
    }

    private static void Save(SpriteRow row, int edge, string path, SKEncodedImageFormat format)
    {
        using var surface = SKSurface.Create(new SKImageInfo(edge, edge, SKColorType.Rgba8888, SKAlphaType.Premul));
        // JPEG holds no transparency, so the picture needs a ground colour under it.
        if (format == SKEncodedImageFormat.Jpeg)
            surface.Canvas.Clear(Style.Night);
        Composer.Paint(surface.Canvas, row, SKRect.Create(edge, edge));
        using var picture = surface.Snapshot().Encode(format, 92);
        SafeWrite.Bytes(path, picture.AsSpan());
    }
}
