using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>All that stands in the world of a stage, and the step of a frame that draws it: before the canvases, so that they lie over it.</summary>
public sealed class SpaceSystem : IFramePart
{
    private readonly Stage _stage;
    private Lens? _lastSeen;

    private SpaceSystem(Stage stage)
    {
        _stage = stage;
        stage.Provide(this);
        stage.Provide<IPointerWorld>(new PointerWorld(this));
        stage.Parts.Insert(0, this);
    }

    /// <summary>The system of a stage; made at the first call.</summary>
    public static SpaceSystem Of(Stage stage) => stage.Optional<SpaceSystem>() ?? new SpaceSystem(stage);

    /// <summary>Colours the light of the sky and ground on all bodies; places have theirs in their own colours.</summary>
    public Colour Ambient { get; set; } = Colour.White;

    public Vector2 WindowSize => _stage.Optional<IScreen>()?.Size ?? new(1280, 720);

    /// <summary>The first enabled camera that is marked as main and shows the window.</summary>
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in Cameras)
                if (camera is { Running: true, IsMain: true, Picture: null }) return camera;
            return null;
        }
    }

    /// <summary>From where the player hears: the main camera, or where it last was while a window hides the place. Null before there was one.</summary>
    internal Lens? Ear => MainCamera?.Lens ?? _lastSeen;

    internal List<Camera> Cameras { get; } = [];
    internal List<PlaceDrawer> Places { get; } = [];
    internal List<Body> Bodies { get; } = [];
    internal List<SoftShadow> Shadows { get; } = [];
    internal List<SpacePainting> Paintings { get; } = [];

    /// <summary>How far the picture trembles in this frame, in thousandths of its height.</summary>
    internal float Shake { get; set; }

    /// <summary>Ten blows at once are no earthquake.</summary>
    private const float MostShake = 14;

    private readonly Flare[] _flares = new Flare[Flare.Most];

    /// <summary>Lights the figures around for this frame.</summary>
    internal void Shine(Flare flare) => Flare.Add(_flares, flare);

    /// <summary>Asks what a line through the world meets.</summary>
    public Rays Rays { get; } = new();

    void IFramePart.Draw()
    {
        _lastSeen = Ear;
        if (_stage.Optional<ISpace>() is not { } space) return;
        foreach (var camera in Cameras)
        {
            if (camera is not { Running: true, Picture: { } picture }) continue;
            picture.Begin();
            Draw(camera, space);
            picture.End();
        }
        if (MainCamera is { } main) Draw(main, space);
        Shake = 0;
        Array.Clear(_flares);
    }

    private void Draw(Camera camera, ISpace space)
    {
        var view = Fill(camera.View ??= new(camera));
        var drawn = space.Draw(view);
        if (view.Place is { } place) place.IsReady = drawn;
    }

    private View Fill(View view)
    {
        var camera = view.Camera;
        (view.Lens, view.Time, view.Place, view.Ambient) = (camera.Lens, (float)(_stage.Time.Now % 3600), null, new(Ambient.Red, Ambient.Green, Ambient.Blue));
        foreach (var place in Places)
            if (camera.Sees(place.Object)) view.Place = place;
        (view.Shake, view.Flares) = (camera.Picture is null ? MathF.Min(Shake, MostShake) : 0, _flares);
        view.Bodies.Clear();
        foreach (var body in Bodies)
        {
            if (!camera.Sees(body.Object)) continue;
            body.Measure(view.Lens);
            if (Flare.Reaches(_flares, body.Middle)) body.Redraw();
            if (!body.Area.IsEmpty) view.Bodies.Add(body);
        }
        view.Shadows.Clear();
        foreach (var shadow in Shadows)
            if (camera.Sees(shadow.Object)) view.Shadows.Add(shadow);
        view.Paintings.Clear();
        view.StillPaintings.Clear();
        foreach (var painting in Paintings)
            if (camera.Sees(painting.Object)) Insert(painting.IsStill ? view.StillPaintings : view.Paintings, painting);
        return view;
    }

    /// <summary>Behind its equals, so that the later one lies on top.</summary>
    private static void Insert(List<SpacePainting> sorted, SpacePainting painting)
    {
        var at = sorted.Count;
        while (at > 0 && (sorted[at - 1].Layer, sorted[at - 1].Order).CompareTo((painting.Layer, painting.Order)) > 0) at--;
        sorted.Insert(at, painting);
    }
}
