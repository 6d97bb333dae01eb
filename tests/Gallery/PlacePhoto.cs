/*
 * Gives scenes without a window a photo of a place to lie behind them, and defines the scenes from
 * which such photos are taken. Of asks Take for the path, and Take starts a helper program on the
 * scene "place-" plus the name if the file is missing or older than the place. Unpack then turns
 * the PNG into a texture. Paths and textures are kept in static dictionaries as long as the
 * program runs, so a place that changes meanwhile is not noticed.
 */
using System.Collections.Concurrent;
using Ostrel.ContentBuilder.Core;
using Ostrel.Engine.Ui;
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// What a player sees behind a dialog, for pictures that are drawn without a window. Each photo is taken once, by a program of
/// its own, and anew when its place has changed.
/// </summary>
internal static class PlacePhoto
{
    /// <summary>
    /// Scenes are drawn in parallel, and GetOrAdd may call its factory more than once for the same
    /// key. Only the Lazy that was stored is asked for its value, so one helper starts per place. A
    /// failure is kept as well and thrown again for later callers.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Lazy<string>> Taken = new();
    private static readonly ConcurrentDictionary<string, Lazy<Texture>> Read = new();

    /// <param name="isLarge">For pictures at 1920x1080.</param>
    public static Sprite Of(string place, bool isLarge)
    {
        // One taking leaves both sizes, so the place alone is the key here, while textures are
        // kept per file: "smithy" leads to place-smithy.png or place-smithy-1080.png.
        var file = Taken.GetOrAdd(place, static place => new(() => Take(place))).Value + (isLarge ? "-1080.png" : ".png");
        return Engine.Ui.Sprite.Of(Read.GetOrAdd(file, static file => new(() => Unpack(file))).Value);
    }

    private static string Take(string place)
    {
        var scene = "place-" + place;
        var photo = Repository.PathOf("artifacts/screens/" + scene);
        // The large picture is saved last, so its time stands for both. A missing file counts as
        // written in 1601, which is older than any place, and so is taken.
        if (File.GetLastWriteTimeUtc(photo + "-1080.png") < File.GetLastWriteTimeUtc(Content.PathOf("locations/" + place)!))
            using (var helper = Helpers.Start([scene])) helper.WaitForExit();
        return photo;
    }

    private static Texture Unpack(string file)
    {
        // Decoding may yield another order of colours, depending on the platform, so the pixels
        // are copied into RGBA first.
        using var picture = SKBitmap.Decode(file);
        using var pixels = picture.Copy(SKColorType.Rgba8888);
        return new(pixels.Width, pixels.Height, pixels.Bytes);
    }
}

/// <summary>A place alone.</summary>
public abstract class PlaceScene(string place) : GalleryScene
{
    /// <summary>
    /// Must stay the same as the name that Take puts together, or the helper finds no scene.
    /// </summary>
    public override string Name => "place-" + place;
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;
    /// <summary>
    /// Together with AlsoLarge this makes exactly two pictures, the plain one and the one at 1080,
    /// which are the two that Of can ask for.
    /// </summary>
    public override bool HasWords => false;
    public override bool OnlyWhenNamed => true;
    public override void Build(GalleryStage on) => on.AddPlace(place);
}

/// <summary>What stands behind a hero who is being made: a place out of focus.</summary>
public sealed class MarketPhoto() : PlaceScene("market")
{
    private const float Blur = 3;

    public override void Build(GalleryStage on)
    {
        // The picture stays hidden until Steps has something to put into it.
        var shown = on.AddCanvas().Show(null, "Market");
        (shown.FillsInShape, shown.Object.Active) = (true, false);
        shown.Rect().Fill();
        // Sits on the canvas, not on the hidden child. Steps starts from here and finds the child
        // by its name, "Market".
        var town = shown.Object.Parent!.Add<PlacePicture>();
        (town.Name, town.Blur) = ("windford", Blur);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        var town = on.Stage.Find<PlacePicture>()!;
        yield return Wait.Until(() => town.Sprite is not null);
        var shown = town.Object.Child("Market")!;
        (shown.Get<Picture>()!.Sprite, shown.Active) = (town.Sprite, true);
        yield return Wait.Seconds(0.2);
    }
}

/// <summary>
/// The argument is both the place to show and, after "place-", the name of the scene. A place that
/// PlacePhoto is to show needs a scene of this kind.
/// </summary>
public sealed class DuskPhoto() : PlaceScene("windford_dusk");
public sealed class HaltPhoto() : PlaceScene("half_price_halt");
public sealed class WindfordPhoto() : PlaceScene("windford");
public sealed class SmithyPhoto() : PlaceScene("smithy");
public sealed class MagicTowerPhoto() : PlaceScene("magic_tower");
public sealed class HallPhoto() : PlaceScene("hall_of_banners");
public sealed class MinePhoto() : PlaceScene("mine_enough");
public sealed class RuinedCourtPhoto() : PlaceScene("ruined_court");
public sealed class PicklesPhoto() : PlaceScene("pickle_ground");
public sealed class CheesesPhoto() : PlaceScene("cheese_ground");
public sealed class JamsPhoto() : PlaceScene("jam_ground");
