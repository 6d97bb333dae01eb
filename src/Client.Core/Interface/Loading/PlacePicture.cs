using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A place of the world as a still picture, for screens under which the world changes. It is taken once, beside the game;
/// until then, and without the place, there is none.
/// </summary>
public sealed class PlacePicture : Component
{
    private CameraPicture? _picture;

    /// <summary>The place's key.</summary>
    public string Name { get; set; } = "";

    /// <summary>How far out of focus it is, in pixels.</summary>
    public float Blur { get; set; }

    public Sprite? Sprite => _picture?.Sprite;

    protected override void OnStarted() => Run(Take());
    protected override void OnDestroyed() => _picture?.Dispose();

    private IEnumerator<Wait> Take()
    {
        if (Stage.Optional<ISpace>() is null) yield break;
        var reading = new PlaceReading(Stage, Name);
        yield return reading;
        if (reading.Place is not { } place) yield break;

        var size = Stage.Service<ISurface>().Size;
        var picture = new CameraPicture(Stage.Service<ISurface>(), (int)size.X, (int)size.Y, size.X / Canvas.Width);
        var studio = Object.Add("Studio");
        var drawer = studio.Add<PlaceDrawer>();
        drawer.Data = place;
        var camera = studio.Add("Camera").Add<Camera>();
        (camera.IsMain, camera.Layers, camera.Picture, camera.Blur) = (false, 1u << Camera.PlacePictureLayer, picture, Blur);
        camera.Look(place.Eye);
        studio.SetLayerInTree(Camera.PlacePictureLayer);
        yield return Wait.Until(() => drawer.IsReady);
        studio.Destroy();
        _picture = picture;
    }
}
