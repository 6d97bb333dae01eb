using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>
/// The hero on a map, much larger than life, like a figure on a board. He follows the roads; the way before him and its end are
/// marked. With a mount he rides.
/// </summary>
public sealed class Traveller : Component
{
    private const float AboveRider = 2.75f;

    private PathWalker _mover = null!;
    private RoadMarks _marks = null!;
    private SceneObject? _mount;
    private Vector3[] _way = [];

    /// <summary>Raised when the hero sets out.</summary>
    public event Action? Departed;

    /// <summary>Raised when the hero has walked to the end of the way.</summary>
    public event Action? Arrived;

    /// <summary>Raised at each bend of the way.</summary>
    public event Action? Moved;

    /// <summary>Marks the end of the way.</summary>
    public WayPointSelection WayPointSelection { get; private set; } = null!;

    public PlayerCharacter? Character { get; private set; }
    public bool IsTravelling => _mover.IsWalking;

    private TravelMap Map => Object.GetAbove<TravelMap>()!;

    public static Traveller Build(TravelMap map)
    {
        var on = map.Object.Add("CharacterContainer");
        var traveller = on.Add<Traveller>();
        traveller._mover = on.Add<PathWalker>();
        traveller._mover.Arrived += traveller.Arrive;
        traveller._mover.Reached += _ => traveller.Moved?.Invoke();
        traveller._marks = map.Object.Add("Way").Add<RoadMarks>();
        (traveller._marks.Walker, traveller._marks.Size) = (on, map.Size);
        traveller.WayPointSelection = map.Object.Add("WayPointSelection").Add<WayPointSelection>();
        traveller.WayPointSelection.Size = map.Size;
        traveller.WayPointSelection.Object.Active = false;
        on.Add<HeroArrow>();
        return traveller;
    }

    /// <summary>Takes the hero's character. Its model comes when the wear engine has made it.</summary>
    public void Take(PlayerCharacter character)
    {
        Character = character;
        character.PointerClickEvent += (_, _) => Object.Get<ColliderNotifyObject>()?.NotifyEvent?.Invoke(); // the model covers the collider of this object
        character.SetParent(Object, worldPositionStays: false);
        Transform.LocalScale = new(Map.FigureSize);
    }

    /// <summary>Puts the hero at a place and ends his way.</summary>
    public void PutAt(int vertex)
    {
        Stop();
        if (Map.Roads.StopAt(vertex) is { } stop) (Transform.Position, Transform.Degrees) = (stop, default);
        HideWay();
    }

    /// <summary>Walks from place to place, and is at the last one after so many seconds.</summary>
    public void Travel(IReadOnlyList<int> vertices, float seconds)
    {
        var way = Map.Roads.Through(vertices);
        if (way.Length == 0) return;
        _way = way = Roads.GoOn(_way, way, Transform.Position);
        _marks.Show(way);
        WayPointSelection.Transform.Position = way[^1];
        WayPointSelection.Object.Active = true;
        _mover.Walk(way, seconds);
        Departed?.Invoke();
        ToggleAnimation(true);
    }

    /// <summary>Lets the hero wait where he is. His way stays marked.</summary>
    public void Stop()
    {
        _mover.Stop();
        ToggleAnimation(false);
    }

    /// <summary>Puts the hero into the saddle.</summary>
    /// <param name="mount">With a bone named "saddle".</param>
    public void Mount(SceneObject mount)
    {
        _mount = mount;
        Object.Get<HeroArrow>()!.Above = AboveRider;
        mount.SetParent(Object, keepWorldPlace: false);
        if (Character is null || mount.FindInTree("saddle") is not { } saddle) return;
        Character.SetParent(saddle, worldPositionStays: false);
        Character.localRotation = Angles.FromDegrees(new(0, -90, 0));
        Character.SetAnimationTrigger("is_saddle", true);
    }

    /// <summary>Lets the hero's model and mount run while he travels, and stand otherwise.</summary>
    public void ShowMovement()
    {
        if (_mount.IsAlive()) Character?.SetAnimationTrigger("is_saddle", true);
        ToggleAnimation(IsTravelling);
    }

    private void Arrive()
    {
        HideWay();
        ToggleAnimation(false);
        Arrived.Tell();
    }

    private void HideWay()
    {
        _way = [];
        _marks.Clear();
        WayPointSelection.Object.Active = false;
    }

    private void ToggleAnimation(bool runs)
    {
        if (_mount.OrNull()?.Get<Animator>() is { } mount) mount.Set("run", runs);
        else if (Character is { Initialized: true }) Character.SetAnimationTrigger("run", runs);
    }
}
