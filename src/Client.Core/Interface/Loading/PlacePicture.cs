using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A place of the world as a still picture, for screens under which the world changes. It is taken once, beside the game;
/// until then, and without the place, there is none.
/// </summary>
public sealed class PlacePicture : Component
{
    /// <summary>The place's key.</summary>
    public string Name { get; set; } = "";

    public Sprite? Sprite { get; private set; }

    protected override void OnStarted() => Run(Take());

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
        (camera.IsMain, camera.Layers, camera.Picture) = (false, 1u << Camera.PortraitLayer, picture);
        camera.Look(place.Eye);
        studio.SetLayerInTree(Camera.PortraitLayer);
        yield return Wait.Until(() => drawer.IsReady);
        studio.Destroy();
        Sprite = picture.Sprite;
    }
}
