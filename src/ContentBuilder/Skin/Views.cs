namespace Ostrel.ContentBuilder.Skin;

/// <summary>
/// Stills of places, for the first screens: they stand there at once, and the places themselves come when they have been read.
/// The gallery takes them, see tests/Gallery.
/// </summary>
static class Views
{
    public const string Folder = "content/views";

    public static void AddTo(PackageWriter package)
    {
        foreach (var file in Directory.GetFiles(Repository.PathOf(Folder), "*.jpg").Order(StringComparer.Ordinal))
        {
            var (name, page) = ("view-" + Path.GetFileNameWithoutExtension(file), new PicturePage());
            using var photo = SKImage.FromEncodedData(file);
            page.Add(name, photo.Width, photo.Height, (canvas, place) => canvas.DrawImage(photo, place, new SKSamplingOptions(SKFilterMode.Linear)));
            var at = page.Arrange()[name];
            package.Add(new Asset(name, AssetType.Sprite, name) { Scales = [1], Rect = [at.Left, at.Top, at.Width, at.Height] });
            page.Save(package, name, [1]);
        }
    }
}
