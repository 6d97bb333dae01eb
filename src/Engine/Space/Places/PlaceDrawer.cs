namespace Ostrel.Engine.Space;

/// <summary>
/// Shows a baked place: its light, leaves and water that move, smoke, fire and glow. A camera sees one place at a time.
/// </summary>
public sealed class PlaceDrawer : Component
{
    public PlaceData? Data { get; set; }

    /// <summary>The name of the piece that has a golden rim around it.</summary>
    public string? Pointed { get; set; }

    /// <summary>False while the place is still on its way to the screen.</summary>
    [field: NotCopied] public bool IsReady { get; internal set; }

    /// <summary>What the drawing side keeps of the place: it goes with this component.</summary>
    [field: NotCopied] public IDisposable? DrawingData { get; set; }

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Places.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Places.Remove(this);

    protected internal override void OnDestroyed()
    {
        DrawingData?.Dispose();
        DrawingData = null;
    }
}
