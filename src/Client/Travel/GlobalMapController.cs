using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>Asked before the hero sets out. The first steps let him go only where they lead.</summary>
public sealed class MoveValidationData(int target)
{
    /// <summary>The place that was clicked.</summary>
    public int Target => target;
    public bool IsValid { get; set; }
}

/// <summary>
/// The hero's journeys over a travel map: a click asks the server for a way, the way is walked, and at its end the hero does what can
/// be done there.
/// </summary>
public sealed class GlobalMapController : Controller
{
    private const double SecondsToAppear = 10;
    private const float Delay = 0.3f;

    private readonly BitArray _completedVertices = new();
    private GlobalMapLocationView _view = null!;
    private TravelMap? _map;
    private GlobalMapVertex? _target;
    private int? _wanted; // the way there may end earlier
    private int _currentPosition;
    private bool _mapInitialized, _characterMoving, _isAsked, _attacks;
    private Routine? _opening; // waits until the map can be seen

    /// <summary>True from an arrival until the player has been shown who is there, which may take until the guards are back.</summary>
    private bool _isCurious = true;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public TravellerFigure Figure { get; init; } = null!;
    [Dependency] public ModalDialogList Dialogs { get; init; } = null!;

    /// <summary>By their ids, with gaps.</summary>
    public IReadOnlyList<GlobalMapVertex?> Vertices { get; set; } = [];
    public Edge?[,] Edges { get; set; } = new Edge?[0, 0];

    /// <summary>The hero's place; on the way the one that he comes from.</summary>
    public int Position => _currentPosition;

    public event Action<MoveValidationData>? MoveValidationEvent;

    protected override void OnStarted()
    {
        _view = Stage.Location<GlobalMapLocationView>()!;
        On<GlobalPositionResponseMessage>(GLOBAL_POSITION_RESPONSE, OnGlobalPosition);
        On<BeginMoveResponseMessage>(BEGIN_MOVE_RESPONSE, OnBeginMove);
        On<ScoutingResponseMessage>(SCOUTING_RESPONSE, OnScouting);
        On<MinesInfoResponseMessage>(MINES_INFO_RESPONCE, OnMinesInfo);
        On<SpyGlassResponseMessage>(SPYGLASS_RESPONCE, users => Stage.Dialogs().Show<SpyglassDialog, SpyGlassResponseMessage>(users));
        Figure.Ready += ShowMap;
    }

    protected override void OnDestroyed() => Figure.Leave();

    /// <summary>The map stands, with all its places: from now on they answer.</summary>
    public void Init(TravelMap map)
    {
        _map = map;
        _view.Watch(map);
        map.Traveller.Arrived += () => OnAction(isAsked: false);
        foreach (var vertex in Vertices)
        {
            if (vertex is null) continue;
            if (vertex.VertexGameObject?.Get<ColliderNotifyObject>() is not { } thing)
            {
                Stage.Log.Error($"Location {UserData.CurrentLocationId} in Tarvo3D does not have vertex {vertex.Id}");
                continue;
            }
            thing.NotifyEvent += () => Choose(vertex);
            if (vertex is not CombatVertex camp) continue;
            thing.LongTapEvent += () => OnLongTap(camp);
            if (camp.BackIn is > 0 and var seconds) _view.Run(ShowWhenBack(camp, seconds));
        }
        // The hero covers the place where he stands, so a click on him counts as one on the place.
        map.Traveller.Object.Need<ColliderNotifyObject>().NotifyEvent = () =>
        {
            if (!_characterMoving && Find(_currentPosition) is { } here) Choose(here);
        };
        Figure.ComeTo(map);
    }

    public GlobalMapVertex? FindVertexByLocationId(int locationId) => Vertices.FirstOrDefault(vertex => vertex?.LocationId == locationId);

    /// <summary>Goes to a place that was clicked on either map, or says that it is closed.</summary>
    public void Choose(GlobalMapVertex vertex)
    {
        if (vertex.State != EGlobalMapVertexState.Closed) OnMoveTargetSelected(vertex.Id);
        else Stage.ShowInformationNotification("messages.globalmap.closed");
    }

    /// <summary>Empty for a place that the texts don't know.</summary>
    public string NameOf(GlobalMapVertex vertex) => $"map.{UserData.MapId}.{vertex.Id}" is var name && Texts.IsKeyPresent(name) ? Texts.GetString(name) : "";

    /// <summary>Ends the loading screen when the land has its first picture, or takes too long for it.</summary>
    private void ShowMap()
    {
        if (Preloader.IsShown) _view.ExecuteCoroutine(Wait());

        IEnumerator<Wait> Wait()
        {
            var limit = Stage.Time.RealNow + SecondsToAppear;
            while (Stage.Optional<ISpace>() is not null && Stage.Find<PlaceDrawer>() is { IsReady: false } && Stage.Time.RealNow < limit) yield return Engine.Wait.Frame;
            Preloader.Close();
        }
    }

    private void OnGlobalPosition(GlobalPositionResponseMessage message)
    {
        _currentPosition = message.Position;
        if (_target?.Id != _currentPosition) _target = null;
        _characterMoving = false;
        _view.Journey.End();
        _map?.Traveller.PutAt(_currentPosition);
        _completedVertices.Data = [.. message.Completed];
        if (_mapInitialized) return;
        _mapInitialized = true;
        VertexStates.Assign(Vertices, Edges, _completedVertices, _currentPosition);
        foreach (var vertex in Vertices)
        {
            VertexSign.ShowStateOf(vertex);
            VertexSign.Of(vertex)?.Explain(vertex!.State switch
            {
                EGlobalMapVertexState.Closed => "messages.globalmap.closed",
                _ when vertex is not CombatVertex => null,
                EGlobalMapVertexState.Completed => "messages.globalmap.camp.open",
                _ => "messages.globalmap.camp",
            });
        }
        _map?.LookAt(_map.Traveller.Transform.Position);
    }

    /// <summary>Sends the hero to a place that isn't closed, or acts there if he is there.</summary>
    private void OnMoveTargetSelected(int selectedTarget)
    {
        _view.Commands.CloseMenu();
        Stage.Find<GlobalMapDialog>()?.Close(); // the large map would hide the hero
        if (selectedTarget == _wanted && _map!.Traveller.IsTravelling) return; // the hero is on his way there already
        _map!.Traveller.Stop();
        if (!_characterMoving && selectedTarget == _currentPosition)
        {
            OnAction(isAsked: true);
            return;
        }
        if (MoveValidationEvent is { } ask)
        {
            var question = new MoveValidationData(selectedTarget);
            ask(question);
            if (!question.IsValid) return;
        }
        _wanted = selectedTarget;
        Send(new BeginMoveRequest(selectedTarget));
    }

    private void OnBeginMove(BeginMoveResponseMessage message)
    {
        if (_map is null || message.Transitions is not [var first, ..] way || way.Any(step => Find(step.Source) is null || Find(step.Target) is null)) return;
        if (first.Source == first.Target)
        {
            (_currentPosition, _characterMoving, _target) = (first.Source, false, null);
            _map.Traveller.PutAt(first.Source);
            _view.Journey.End();
            if (_wanted == first.Source) OnAction(isAsked: true); // the player has turned back at once
            return;
        }
        (_target, _characterMoving) = (Find(way[^1].Target), true);
        var seconds = way.Sum(step => step.Time) + Delay;
        _view.Journey.Begin(NameOf(_wanted is { } wanted ? Find(wanted)! : _target!), seconds);
        _map.Traveller.Travel([first.Source, .. way.Select(step => step.Target)], seconds);
    }

    /// <summary>Acts at the hero's place, when he has come there or the player has clicked on it.</summary>
    private void OnAction(bool isAsked)
    {
        (_isAsked, _attacks) = (isAsked, false);
        Stage.Find<GlobalMapDialog>()?.Close(); // the large map would lie over what opens now
        (_characterMoving, _wanted) = (false, null);
        if (_target is not null) _currentPosition = _target.Id;
        if ((_target ?? Find(_currentPosition)) is not SavePointVertex stop)
        {
            Act();
            return;
        }
        var (text, place) = (WhereTo(stop), NameOf(stop)) switch
        {
            ({ } behind, _) => ("messages.confirms.globalmap.leave", behind),
            (null, "") => (null, ""),
            (null, var name) => ("messages.confirms.globalmap.exit", name),
        };
        Open(dialogs => dialogs.ShowConfirmMessageBox("messages.confirms.globalmap.exitcaption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Act();
        }, text, place));

        void Act()
        {
            _isCurious = true;
            Send(new GlobalMapActionRequest());
        }
    }

    /// <summary>What lies behind a stop with another name: stairs, a hatch, a door.</summary>
    private string? WhereTo(SavePointVertex stop)
    {
        var name = $"location.caption.{stop.LocationId}";
        return Texts.IsKeyPresent(name) && Texts.GetString(name) is var place && place != NameOf(stop) ? place : null;
    }

    private static IEnumerator<Wait> ShowWhenBack(CombatVertex camp, int seconds)
    {
        yield return Wait.RealSeconds(seconds);
        foreach (var monsters in camp.Monsters) monsters.Hiden = false;
        if (VertexSign.Of(camp)?.Guard is { } guard) guard.Active = true;
    }

    private void OnLongTap(CombatVertex camp)
    {
        _isAsked = true;
        int[] races = [.. camp.Monsters.Where(monsters => !monsters.Hiden).Select(monsters => monsters.Race).Distinct()];
        if (races.Length == 0) Stage.Dialogs().ShowMessageBox(NameOf(camp), null, null, "messages.globalmap.nobody");
        else ShowScouting(new(ScoutingDialogParams.ShowDialogType.View) { Monsters = [.. races.Select(race => new RaceInfo(race, 0))] }, null);
    }

    /// <summary>Shows who is there to a player who has come or asked, or still looks at the window when a companion comes or goes. No other news opens it.</summary>
    private void OnScouting(ScoutingResponseMessage message)
    {
        var isLooking = _opening is { IsRunning: true } || ScoutingDialog.CurrentInstance is { IsOnTheSpot: true };
        if (!_isCurious && !_attacks && !isLooking) return;
        _isCurious = false;
        if (_attacks) Stage.ShowInformationNotification("messages.globalmap.changed"); // before the player attacks again
        _isAsked |= _attacks;
        _attacks = false;
        ShowScouting(ScoutingDialogParams.Of(message, Figure.Character), () =>
        {
            _attacks = true;
            SendAndWait(new GlobalMapCombatRequest(), MAP_RESPONCE, SCOUTING_RESPONSE);
        });
    }

    private void ShowScouting(ScoutingDialogParams who, Action? attack)
    {
        ScoutingDialog.CurrentInstance?.Close(); // a second click asks a second time
        Open(dialogs => dialogs.ShowScoutingDialog(who, ShowFace, attack));
        _isAsked = false; // the guards may come back at any time
    }

    /// <summary>Opens a window at once after a click, and at the end of a journey as soon as no other window covers the map.</summary>
    private void Open(Action<DialogFactory> open)
    {
        _opening?.Stop();
        if (_isAsked) open(Stage.Dialogs());
        else _opening = _view.Run(WhenMapIsSeen());

        IEnumerator<Wait> WhenMapIsSeen()
        {
            while (Dialogs.HidesScene) yield return Wait.Frame;
            open(Stage.Dialogs().ByPlayerBefore);
        }
    }

    private void ShowFace(bool isPlayer, int id)
    {
        if (isPlayer) Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(id);
        else Stage.ResolveController<MonsterInfoWindowController>()?.ShowMonsterInfoDialog(id);
    }

    private void OnMinesInfo(MinesInfoResponseMessage message)
    {
        foreach (var mine in message.Mines)
            VertexSign.Of(FindVertexByLocationId(mine.LocationId))?.ShowOwner(mine.OwnerIcon, mine.OwnerIconCode);
    }

    private GlobalMapVertex? Find(int id) => id >= 0 && id < Vertices.Count ? Vertices[id] : null;
}
