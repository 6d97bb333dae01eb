using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>A land or cellar seen from above, with its places and roads, and the figures on them.</summary>
public sealed class TravelMap : Component
{
    private const float LandScale = 3, SignBefore = 0.35f, Rim = 2.8f, SecondsToGlide = 1, Calm = 0.3f, Edge = 0.08f, AboveButtons = 0.3f;
    private static readonly Vector3 BesideHero = new(2.9f, 0, -0.15f);

    internal VertexSigns Signs { get; private set; } = null!;
    private bool _follows, _isGliding;

    public Roads Roads { get; private set; } = null!;
    public Traveller Traveller { get; private set; } = null!;
    public CameraControl CameraControl { get; private set; } = null!;

    /// <summary>1 for a land; cellars are built larger, so that all on them is smaller.</summary>
    public float Size { get; private set; }

    /// <summary>How much larger than life people are.</summary>
    public float FigureSize => 2.6f * Size;

    public static TravelMap Build(Stage stage, PlaceData data)
    {
        var place = PlaceBuilder.Build(stage, data);
        var map = place.Add<TravelMap>();
        (map.Roads, map.Size) = (new(data.Roads), SizeOf(data));
        map.CameraControl = place.Child("MainCamera")!.Add<CameraControl>();
        map.CameraControl.SetConstraint(CameraConstraint.Of(data.Eye));
        map.Signs = VertexSigns.Build(stage);
        map.Traveller = Traveller.Build(map);
        map.Signs.Hero = map.Traveller.Object;
        return map;
    }

    internal static float SizeOf(PlaceData data) => data.Eye.Roam.Scale / LandScale;

    /// <summary>Gives a vertex its thing in the world, with a sign before it. False when the map has no such thing.</summary>
    public bool Add(GlobalMapVertex vertex, string name)
    {
        vertex.VertexGameObject = Object.Child($"{vertex.Id}");
        if (vertex.VertexGameObject is not { } thing) return false;
        var (low, high) = thing.Get<MeshCollider>()!.Bounds;
        var stop = Roads.StopAt(vertex.Id) ?? (low + high) / 2;
        var sign = OnGround((low.X + high.X) / 2, MathF.Max(high.Z, stop.Z) + SignBefore * Size);
        if (Size < 1) sign.Z -= Rim; // before a room of the cellars lies the next one
        Signs.Add(thing, name, sign);
        thing.Need<ColliderNotifyObject>();
        var container = thing.Add("monster_container");
        container.Transform.Position = stop + BesideHero * Size;
        container.Transform.LocalScale = new(FigureSize);
        return true;
    }

    /// <summary>Lets a monster keep watch at its camp.</summary>
    public static SceneObject Guard(GlobalMapVertex camp, FigureData monster)
    {
        var container = camp.VertexGameObject!.Child("monster_container")!;
        var guard = FigureBuilder.Build(container.Stage, monster, container);
        guard.Add<SoftShadow>();
        camp.VertexGameObject.Get<VertexSign>()!.Guard = guard;
        return guard;
    }

    /// <summary>The highest point of the land there.</summary>
    private Vector3 OnGround(float x, float z)
    {
        const float sky = 100;
        var down = Object.Child("floor")!.Get<MeshCollider>()!.Meet(new(new(x, sky, z), -Vector3.UnitY), sky * 2);
        return new(x, sky - down ?? 0, z);
    }

    /// <summary>Shows a spot in the middle of the window, or as near to it as the camera may go.</summary>
    public void LookAt(Vector3 spot) => MoveCamera(ViewOf(spot));

    /// <summary>The same without a jump.</summary>
    public void GlideTo(Vector3 spot)
    {
        var (from, to) = (CameraControl.Transform.Position, ViewOf(spot));
        _isGliding = true;
        Object.Count(0, 1, SecondsToGlide, share => MoveCamera(Vector3.Lerp(from, to, share))).With(Ease.InOut).Then(() => _isGliding = false);
    }

    /// <summary>Moves the camera when a place lies outside the window or below the buttons.</summary>
    public void Reveal(SceneObject place)
    {
        if (!place.IsWithin(Object) || place.Get<MeshCollider>() is not { Bounds: var (low, high) } || Camera.Main(Stage) is not { } camera) return;
        var (middle, size) = ((low + high) / 2, camera.Size);
        var at = camera.ToScreen(middle);
        if (at.X > size.X * Edge && at.X < size.X * (1 - Edge) && at.Y > size.Y * AboveButtons && at.Y < size.Y * (1 - Edge)) return;
        _follows = false;
        GlideTo(middle);
    }

    protected override void OnStarted()
    {
        CameraControl.CameraPositionChangedEvent += () => _follows = false;
        Traveller.Departed += () => _follows = true;
    }

    /// <summary>The camera rests while the hero walks over the middle of the window: a moving one is costly. Then it catches up.</summary>
    protected override void OnLateUpdate()
    {
        if (!_follows || _isGliding || Camera.Main(Stage) is not { } camera) return;
        _follows = Traveller.IsTravelling;
        var at = camera.ToScreen(Traveller.Transform.Position);
        var share = Vector2.Abs(new Vector2(at.X, at.Y) / camera.Size - new Vector2(0.5f));
        if (MathF.Max(share.X, share.Y) > Calm) GlideTo(Traveller.Transform.Position);
    }

    private void MoveCamera(Vector3 to)
    {
        to = CameraConstraint.Flip(to);
        CameraControl.SetCameraPosition(to.X, to.Y, to.Z);
    }

    /// <summary>From the height and angle that the player has chosen.</summary>
    private Vector3 ViewOf(Vector3 spot)
    {
        var (eye, ahead) = (CameraControl.Transform.Position, CameraControl.Transform.Forward);
        return spot - ahead * ((spot.Y - eye.Y) / ahead.Y);
    }
}
