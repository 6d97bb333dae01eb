using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A place of the world as a still picture, for screens under which the world changes. It is taken beside the game, and anew when
/// the window has grown; until then, and without the place, there is none.
/// </summary>
public sealed class PlacePicture : Component
{
    private const double SecondsToSettle = 0.5;

    private CameraPicture? _picture, _next;

    /// <summary>The place's key.</summary>
    public string Name { get; set; } = "";

    /// <summary>How far out of focus it is, in pixels.</summary>
    public float Blur { get; set; }

    /// <summary>Another one in a larger window. The one before can be shown for one more frame.</summary>
    public Sprite? Sprite => _picture?.Sprite;

    protected override void OnStarted()
    {
        if (Stage.Optional<ISpace>() is not null) Run(Take());
    }

    protected override void OnDestroyed()
    {
        _picture?.Dispose();
        _next?.Dispose();
    }

    private IEnumerator<Wait> Take()
    {
        var reading = new PlaceReading(Stage, Name);
        yield return reading;
        if (reading.Take() is not { } place) yield break;

        var surface = Stage.Service<ISurface>();
        var size = surface.Size;
        _next = new(surface, (int)size.X, (int)size.Y, size.X / Canvas.Width);
        var studio = Stage.Create("Studio"); // below a canvas the camera would move when the window is resized
        studio.Persistent = true;
        var drawer = studio.Add<PlaceDrawer>();
        drawer.Data = place;
        var camera = studio.Add("Camera").Add<Camera>();
        (camera.IsMain, camera.Layers, camera.Picture, camera.Blur) = (false, 1u << Camera.PlacePictureLayer, _next, Blur);
        camera.Look(place.Eye);
        studio.SetLayerInTree(Camera.PlacePictureLayer);
        try { yield return Wait.Until(() => drawer.IsReady); }
        finally { studio.Destroy(); }
        (_picture, _next) = (_next, _picture);
        yield return Wait.Frame;
        _next?.Dispose();
        _next = null;

        if (Blur > 0) yield break; // what is out of focus may be enlarged
        yield return Wait.Until(() => surface.Size.X > size.X || surface.Size.Y > size.Y);
        yield return Wait.RealSeconds(SecondsToSettle); // the player may still be pulling at the window
        Run(Take());
    }
}
