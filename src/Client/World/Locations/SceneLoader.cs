namespace Ostrel.Client.World;

/// <summary>
/// Turns each place that the server sends into a scene. Meanwhile all other messages wait, so that none meets half a place.
/// A place that can't be shown ends in the fatal-error scene, whose button leads back to the town.
/// </summary>
public sealed class SceneLoader : ISceneLoader, IDependent
{
    private const float InchToCm = 2.54f, CentimetresToDrag = 0.6f, LeastDrag = 10;
    private const double SecondsOfSilence = 20, SecondsToAppear = 10;

    private ETarvoScene? _currentScene;
    private LocationMap? _currentLocationMap;
    private LocationResponseMessage? _delayedMessage;
    private Routine? _silence, _appearing;
    private Action? _refused;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public SessionController Session { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public PlayerLists Players { get; init; } = null!;
    [Dependency] public SceneWorkFlow Scenes { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;

    public event Action? OnStart, OnComplete;

    public bool IsBeingRendered { get; private set; }
    public bool IsAppearing => _appearing is { IsRunning: true };

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<LocationResponseMessage>(MAP_RESPONCE, OnMapResponse);
        listeners.On<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE, _ => OnRefused());
        listeners.On<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE, _ => OnRefused());
        Stage.SceneLoaded += OnAnySceneLoaded;
        Connection.ConnectEvent += (_, _) => Preloader.Prepare();
        Session.BecameOnline += () => AwaitLocation(gaveUp: () => Session.GiveUp("The server sends no place."));
    }

    public void LoadDelayedLocation()
    {
        if (_delayedMessage is { } message) Load(message);
    }

    public void AwaitLocation(Action gaveUp, Action? refused = null)
    {
        Preloader.Show(isNewScene: false, initialProgress: 0);
        _silence?.Stop();
        (_silence, _refused) = (Stage.Prefabs().Run(GiveUp(gaveUp)), refused);
    }

    public void SceneLoaded()
    {
        var (scene, map) = (_currentScene, _currentLocationMap);
        (_currentScene, _currentLocationMap) = (null, null);
        if (scene is { } expected && map is not null && Scenes.IsCurrentScene(expected)) Guard(() => LoadPackages(expected, map));
        if (Stage.Optional<PointerSystem>() is { } pointer)
            pointer.DragThreshold = MathF.Max(LeastDrag, MathF.Truncate(Stage.Service<Engine.Input.IScreen>().Density * CentimetresToDrag / InchToCm));
    }

    /// <summary>Ends the loading of a place when another scene comes instead, such as the one that tells of a lost connection.</summary>
    private void OnAnySceneLoaded(string name)
    {
        if (_currentScene is { } expected && Scenes.IsCurrentScene(expected)) return;
        (_currentScene, _currentLocationMap, IsBeingRendered) = (null, null, false);
        StopWaiting();
        Preloader.Close();
    }

    private void OnRefused()
    {
        if (_refused is not { } refused) return;
        StopWaiting();
        Preloader.Close();
        refused();
    }

    private void StopWaiting()
    {
        _silence?.Stop();
        _appearing?.Stop();
        (_silence, _appearing, _refused) = (null, null, null); // they know the place that was left
    }

    private void OnMapResponse(LocationResponseMessage message)
    {
        Players.PlayersOnLocation.Clear();
        if (message.Delayed) _delayedMessage = message;
        else Load(message);
    }

    private void Load(LocationResponseMessage message)
    {
        _delayedMessage = null;
        StopWaiting();
        Guard(() => LoadMap(LocationMapBuilder.Build(message.LocationXml, Stage.Log)));
    }

    private void LoadMap(LocationMap map)
    {
        Preloader.Show(isNewScene: false, initialProgress: 0);
        var scene = SceneOfMap.Find(map.MapType, map.MapId);
        if (!Scenes.HasScene(scene)) throw new InvalidMapException($"There is no scene for map {map.MapId}");
        Connection.DispatchingEnabled = false;
        if (scene == ETarvoScene.CombatLocation) UserData.PrepareToNewCombat();
        (_currentScene, _currentLocationMap) = (scene, map);
        Scenes.LoadScene(scene);
    }

    private void LoadPackages(ETarvoScene scene, LocationMap map)
    {
        // These share the scene of all towns, and bring a feature of their own.
        if (scene is ETarvoScene.ClanList or ETarvoScene.Mine or ETarvoScene.ArtWorkshop or ETarvoScene.Assassinations)
            Stage.Find<BaseControllerInitializer>()!.AddControllers(Stage.Container(), scene);
        IsBeingRendered = true;
        OnStart.Tell();
        Preloader.Show(isNewScene: true, initialProgress: 0);
        Stage.Resolve<AssetLoader>().LoadAssets(
            Place.GetAssetDataToLoad(map), Preloader.UpdateMainIndicator, results => Guard(() => OnAssetsLoaded(results)), EPriority.NORMAL);
    }

    private void OnAssetsLoaded(AssetLoadResults results)
    {
        Place.AssetDataLoaded(results);
        LocalizeCaptions();
        Connection.DispatchingEnabled = true;
        if (results.IsEmpty()) throw new InvalidMapException("Nothing of the place could be loaded");
        Connection.SendRequest(new MapLoadedRequest());
        Preloader.Wait();
        _appearing = Stage.Prefabs().Run(Place.AfterLocationLoaded() ? ShowPlace(Place) : AwaitPlace());
    }

    private IEnumerator<Wait> ShowPlace(ILocationLoadController place)
    {
        var limit = Stage.Time.RealNow + SecondsToAppear;
        while (!place.IsSeen && Stage.Time.RealNow < limit) yield return Wait.Frame;
        Preloader.Close();
        IsBeingRendered = false;
        OnComplete.Tell();
    }

    /// <summary>
    /// The place closes the loading screen itself, and no window that has waited for it is to lie over that. A fight has no such windows,
    /// and its lessons begin before it can be seen.
    /// </summary>
    private IEnumerator<Wait> AwaitPlace()
    {
        IsBeingRendered = false;
        while (Preloader.IsShown && !UserData.InCombat) yield return Wait.Frame;
        OnComplete.Tell();
    }

    private ILocationLoadController Place =>
        Stage.ResolveController<ILocationLoadController>() ?? throw new InvalidMapException($"Nobody builds places in {Stage.SceneName}");

    /// <summary>Names that stand in the scene: each is an object under a canvas of this name, and is called like its text.</summary>
    private void LocalizeCaptions()
    {
        const string canvas = "cityTextCanvas";
        while (Stage.Find(canvas) is { } captions)
        {
            foreach (var caption in captions.Children)
                if (Texts.IsKeyPresent($"lc.{caption.Name}") && caption.GetInTree<Label>(alsoInactive: true) is { } label) label.Text = Texts.GetString($"lc.{caption.Name}");
            captions.Name = $"{canvas}_translated";
        }
    }

    private IEnumerator<Wait> GiveUp(Action gaveUp)
    {
        yield return Wait.RealSeconds(SecondsOfSilence);
        _refused = null;
        Preloader.Close();
        Stage.Log.Warning($"No place has come for {SecondsOfSilence} seconds. If it still does, the player follows");
        gaveUp();
    }

    private void Guard(Action step)
    {
        try { step(); }
        catch (Exception error)
        {
            Stage.Log.Exception(error, "Loading a place");
            (IsBeingRendered, Connection.DispatchingEnabled) = (false, true);
            Preloader.Close();
            // For a missing package the error's scene may be on its way already, with a better message.
            if (!Scenes.IsSceneLoadingInProcess) FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.SceneNotLoaded, null);
        }
    }
}
