using Ostrel.Client;
using Ostrel.Client.World;
using Ostrel.Engine;

// What docs/client.md and docs/places.md show. DocsTests hold both together.
namespace Ostrel.Tests.Docs;

#region client.md
public sealed class TravelFeature : IFeature
{
    // Once, in the boot scene: declare scenes, and make what lives for the whole run.
    public void Boot(Stage stage) => stage.AddScene(ETarvoScene.GlobalMapLocation, TravelScene.Build);

    // Once for each step, while the container is built.
    public void Register(Container container, Step step)
    {
        if (step != Step.GlobalMap) return;
        container.RegisterSingleton<Routes>();                                            // one for the whole run
        container.RegisterType<TravelController>();                                       // a new one each time
        container.RegisterController<CompassController>(ESceneKind.PlayerLogged, 11);     // one in each scene of a kind; those with lower numbers are made first
        container.RegisterSceneObject<TravelView>("Canvas/Travel");                       // whatever the present scene has there
        container.Resolve<CleanUps>().ApplicationState.Add<Routes>(routes => routes.Clear());
    }
}
#endregion

#region client.md
public sealed class TravelController : Controller           // brings Stage and Connection
{
    [Dependency] public ITroop Troop { get; init; } = null!;

    protected override void OnStarted()                     // all dependencies are there
    {
        On<TwoIntMessage>(LOCATIONID_RESPONCE, place => Arrive(place.Value1));              // listens
        Send(new LeaveTownRequest(1));                                                      // asks; all who listen get the answer
        SendAndWait(new ChangeMapRequest(13), MAP_RESPONCE);                                // after a click: not twice, and silence is told
        Ask(new SystemPriceRequest(EPriceKey.RepairWearedThings), price => Show(price));    // the answer comes here, once
        Run(Blink());                                                                       // a routine
        Troop.MembersChangedEvent += Count;
        AtEnd(() => Troop.MembersChangedEvent -= Count);                                    // for whatever outlives the scene
    }
    #endregion

    public void Open() { }
    private static void Arrive(int place) => _ = place;
    private static void Show(SystemPriceResponseMessage price) => _ = price;
    private static void Count(int before) => _ = before;
    private static IEnumerator<Wait> Blink() { yield break; }
}

public static class Places
{
    public static void Lead(Container container)
    {
        #region places.md
        container.RegisterType<TravelController>();
        container.Resolve<Doors>().Lead<TravelController>(EObjectType.Shop, travel => travel.Open());    // a house, or a button of the bottom panel
        container.Resolve<Doors>().Lead<TravelController>(EMenuButton.Chat, travel => travel.Open());    // a button in the lower left corner
        #endregion
    }
}

public sealed class Looks : Component
{
    public void Find(Stage stage)
    {
        #region client.md
        var settings = this.Resolve<GameSettings>();                    // in a component
        var travel = stage.ResolveController<TravelController>();       // the present scene's, or null
        #endregion
        _ = (settings, travel);
    }
}

public sealed class Hud
{
    #region client.md
    [Dependency] public IUserData User { get; init; } = null!;

    public void Show()
    {
        var level = User.UserInfo!.Level;               // who it is; LevelChangedEvent... tell of changes. Null before the world is entered
        var life = User.Indicators.CurrentLife;         // life, mana, stamina, expower: they grow by themselves between two messages
        var gold = User.Cash.Gold;                      // the wallet
        var routes = User.Get<Routes>();                // what a feature of its own keeps of the player until the session ends
        User.GlobalEnchantments.OnChange += Show;       // lists tell when they have changed
    #endregion
        _ = (level, life, gold, routes);
    }
}

public static class TravelScene
{
    public static void Build(Stage stage) => stage.Create("Canvas");
}

public sealed class Routes
{
    public void Clear() { }
}

public sealed class CompassController : Controller;

public sealed class TravelView : Component;
