namespace Ostrel.Engine.Space;

/// <summary>
/// Looks at the world along its object's forward way. The first enabled main camera fills the window; a camera with a
/// <see cref="Picture"/> draws into that instead.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Objects on this layer are seen only by cameras that ask for it: figures that stand in a window of the interface.</summary>
    public const int PortraitLayer = 31;

    /// <summary>The same for places of which only a picture is taken. A portrait would else show their sky.</summary>
    public const int PlacePictureLayer = 30;

    public bool IsMain { get; set; } = true;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 36;

    /// <summary>Without perspective: things far away are as large as near ones.</summary>
    public bool IsOrthographic { get; set; }

    /// <summary>Half of the height that an orthographic camera sees.</summary>
    public float HalfHeight { get; set; } = 5;

    public float Near { get; set; } = 1;
    public float Far { get; set; } = 900;

    /// <summary>A bit for each layer that it sees.</summary>
    public uint Layers { get; set; } = ~(1u << PortraitLayer | 1u << PlacePictureLayer);

    /// <summary>What it draws into instead of the window, to be shown by a canvas.</summary>
    public CameraPicture? Picture { get; set; }

    /// <summary>Lights all bodies alike. Without it they stand in the light of their place, or of a studio where there is no place.</summary>
    public FigureLight? Light { get; set; }

    /// <summary>How far out of focus a place is, in pixels.</summary>
    public float Blur { get; set; }

    /// <summary>What the drawing side keeps for this camera from frame to frame.</summary>
    [field: NotCopied] internal View? View { get; set; }

    /// <summary>The camera through which the player sees the world.</summary>
    public static Camera? Main(Stage stage) => SpaceSystem.Of(stage).MainCamera;

    public Vector2 Size => Picture?.Size ?? SpaceSystem.Of(Stage).WindowSize;

    public Lens Lens => LensFor(IsOrthographic);

    /// <summary>Pixels from the lower left corner, and the distance in front of the camera as z.</summary>
    /// <param name="asOrthographic">Counts as if the camera were switched to the other projection for this question.</param>
    public Vector3 ToScreen(Vector3 point, bool? asOrthographic = null) => LensFor(asOrthographic ?? IsOrthographic).ToScreen(point);

    public Ray ToRay(Vector2 pixel) => Lens.ToRay(pixel);

    public bool Sees(SceneObject thing) => (Layers >> thing.Layer & 1) != 0;

    /// <summary>Takes the point of view for which a place was built.</summary>
    public void Look(Eye eye)
    {
        Transform.Position = eye.Position;
        Transform.LookAt(eye.Target);
        (FieldOfView, IsOrthographic) = (eye.FieldOfView, false);
    }

    protected internal override void OnCreated() => SpaceSystem.Of(Stage).Cameras.Add(this);

    protected internal override void OnDestroyed()
    {
        SpaceSystem.Of(Stage).Cameras.Remove(this);
        View?.Dispose();
    }

    private Lens LensFor(bool orthographic) => orthographic
        ? Lens.Orthographic(Transform.Position, Transform.Turn, HalfHeight, Size, Near, Far)
        : Lens.Perspective(Transform.Position, Transform.Turn, FieldOfView, Size, Near, Far);
}
