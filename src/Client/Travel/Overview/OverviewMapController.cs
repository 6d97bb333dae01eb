/*
 * Opens the large map and keeps it for later visits. Take stores the land and activates the map
 * button, whose event leads to Show. Show builds the map on first use, then hands it to the dialog
 * with the hero's position and view direction. Take has to come first, since both Show and Build
 * read the stored land.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>Opens the large map. It is built when the player first looks at it.</summary>
public sealed class OverviewMapController : Controller
{
    private GlobalMapLocationView _view = null!;
    private PlaceData _land = null!;
    private bool _stands;
    private OverviewMap? _map;

    [Dependency] public IUserData UserData { get; init; } = null!;

    private GlobalMapController Travels => Stage.ResolveController<GlobalMapController>()!;

    protected override void OnStarted()
    {
        _view = Stage.Location<GlobalMapLocationView>()!;
        _view.ShowGlobalMapEvent += Show;
    }

    protected override void OnDestroyed() => _view.ShowGlobalMapEvent -= Show;

    /// <summary>The land that it shows has been read.</summary>
    /// <param name="stands">True if it is the land on which the hero travels.</param>
    public void Take(PlaceData land, bool stands)
    {
        (_land, _stands) = (stands ? land.WithoutPictures() : land, stands);
        _view.ActivateGlobalMapButton();
    }

    private void Show()
    {
        _map ??= Build();
        var figure = _stands ? Stage.Find<Traveller>()?.Object : null;
        Stage.Dialogs().Show<GlobalMapDialog, GlobalMapDialogData>(new(_map.Object, UserData.MapId, Travels.Position, _land.Eye.Position - _land.Eye.Target, figure));
    }

    private OverviewMap Build()
    {
        var map = OverviewMap.Build(Stage, _land, UserData.MapId, _stands);
        // From here on the land serves for its eye and its size, so the field lets go of the
        // pictures.
        _land = _land.WithoutPictures();
        foreach (var vertex in Travels.Vertices)
        {
            // In a land of size 1 or more, save points alone get a name; below that, as in a
            // cellar, any vertex that isn't null does.
            if (vertex is null || vertex is not SavePointVertex && TravelMap.SizeOf(_land) >= 1) continue;
            map.Name($"{UserData.MapId}_{vertex.Id}", Travels.NameOf(vertex), vertex.Icon, vertex.State, () => Travels.Choose(vertex));
        }
        return map;
    }
}
