using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>The whole land at a glance, for the large map: without people, and from higher up.</summary>
public sealed class OverviewMap : Component
{
    /// <summary>Marks where the hero is.</summary>
    public const string Pointer = "point_character";

    private const float FieldOfView = 58, FieldOfCellars = 46, Room = 0.2f;

    private VertexSigns _signs = null!;

    /// <summary>Builds the map, hidden.</summary>
    /// <param name="map">The number of the map that shows the same land.</param>
    /// <param name="stands">The scene shows this land already, and only has to be seen from higher up.</param>
    public static OverviewMap Build(Stage stage, PlaceData data, int map, bool stands = false)
    {
        var place = stands ? stage.Create($"{data.Name}_overview") : PlaceBuilder.Build(stage, data);
        if (stands) place.Add("MainCamera").Add<Camera>().Look(data.Eye);
        var (camera, isCellar) = (place.Child("MainCamera")!, TravelMap.SizeOf(data) < 1);
        camera.Add<CameraControl>().SetConstraint(Narrowed(CameraConstraint.Of(data.Eye)!, isCellar));
        camera.Get<Camera>()!.FieldOfView = isCellar ? FieldOfCellars : FieldOfView; // they end sooner than a land
        var overview = place.Add<OverviewMap>();
        overview._signs = VertexSigns.Build(stage);
        foreach (var road in data.Roads)
            foreach (var (name, at) in new[] { (road.From, road.Points[0]), (road.To, road.Points[^1]) })
                if (place.Child($"{map}_{name}") is null) place.Add($"{map}_{name}").Transform.Position = at;
        place.Add(Pointer).Add<WayPointSelection>();
        place.Active = false;
        return overview;
    }

    /// <summary>Writes the name of a place on the map. The hero can be sent there from here, too.</summary>
    public void Name(string place, string name, EGlobalMapVertexIcon icon, EGlobalMapVertexState state, Action? chosen = null)
    {
        if (Object.Child(place) is not { } spot) return;
        var sign = _signs.Add(spot, name, spot.Transform.Position);
        sign.ShowState(icon, state);
        spot.Need<ColliderNotifyObject>().NotifyEvent = chosen;
    }

    /// <summary>Keeps the camera, which sees more here, farther from the land's end. Above a cellar it stays in the middle, from where all can be seen.</summary>
    private static CameraConstraint Narrowed(CameraConstraint room, bool isCellar)
    {
        if (isCellar) return room with { MinPos = new(0, room.MinPos.Y, room.MaxPos.Z), MaxPos = room.MaxPos with { X = 0 } };
        var less = new Vector3(Room, 1, 1);
        return room with { MinPos = room.MinPos * less, MaxPos = room.MaxPos * less, LowerMinPos = room.LowerMinPos * less, LowerMaxPos = room.LowerMaxPos * less };
    }

    protected override void OnEnabled() => _signs?.Object.Active = true;

    protected override void OnDisabled()
    {
        if (_signs.IsAlive()) _signs.Object.Active = false;
    }
}
