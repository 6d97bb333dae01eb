using Ostrel.ContentBuilder.Core;
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>Takes the stills in content/views, which stand behind the first screens until the places themselves have been read.</summary>
public static class ViewCamera
{
    private const int Quality = 90;

    public static void Take()
    {
        foreach (var scene in AllScenes.Find(["place-windford_dusk", "place-half_price_halt", "place-market"]))
        {
            Pictures.Take(scene);
            using var photo = SKImage.FromEncodedData(Repository.PathOf($"artifacts/screens/{scene.Name}.png"));
            using var file = File.Create(Repository.PathOf($"content/views/{scene.Name["place-".Length..]}.jpg"));
            photo.Encode(SKEncodedImageFormat.Jpeg, Quality).SaveTo(file);
        }
    }
}
