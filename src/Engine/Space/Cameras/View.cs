namespace Ostrel.Engine.Space;

/// <summary>What one camera sees in one frame. It is kept with the camera and filled anew each time.</summary>
public sealed class View(Camera camera) : IDisposable
{
    public Camera Camera { get; } = camera;
    public Lens Lens { get; internal set; }

    /// <summary>Seconds of game time, for all that moves by itself.</summary>
    public float Time { get; internal set; }

    public PlaceDrawer? Place { get; internal set; }
    internal Vector3 Ambient { get; set; }
    /// <summary>Those that are on the picture.</summary>
    public List<Body> Bodies { get; } = [];
    public List<SoftShadow> Shadows { get; } = [];
    /// <summary>The lowest first.</summary>
    public List<SpacePainting> Paintings { get; } = [];
    /// <summary>Those below, which never change.</summary>
    public List<SpacePainting> StillPaintings { get; } = [];

    /// <summary>Effects that light the figures in this frame; black ones where there are fewer.</summary>
    public Flare[] Flares { get; internal set; } = [];

    /// <summary>How far the picture trembles, in thousandths of its height.</summary>
    public float Shake { get; internal set; }

    /// <summary>What the drawing side keeps for this camera: it goes with the camera.</summary>
    public IDisposable? DrawingData { get; set; }

    /// <summary>What lights a body that stands there.</summary>
    public FigureLight LightAt(Vector3 feet)
    {
        if (Camera.Light is { } own) return own;
        if (Place?.Data is not { } place) return FigureLight.Studio;
        var light = FigureLight.In(place, feet);
        return light with { Sky = light.Sky * Ambient, Ground = light.Ground * Ambient };
    }

    public void Dispose()
    {
        DrawingData?.Dispose();
        DrawingData = null;
    }
}
