using Ostrel.Client;
using Ostrel.Server;

// What docs/protocol.md shows, and what docs/fights.md, docs/travel.md and docs/things.md show of the world. DocsTests hold both together.
namespace Ostrel.Tests.Docs;

#region protocol.md
public sealed class ClanListRequest() : BaseRequest(CLAN_LIST_REQUEST);

public sealed class PriceRequest(int key)
    : BaseRequest<SystemPriceResponseMessage>(SYSTEM_PRICE_REQUEST, SYSTEM_PRICE_RESPONSE, new SingleIntMessage(key));
#endregion

public sealed class ClansController : Controller
{
    protected override void OnStarted()
    {
        const int key = 1;
        #region protocol.md
        On<ClanListResponseMessage>(CLAN_LIST_RESPONCE, list => Show(list.Clans));
        Send(new ClanListRequest());

        Ask(new PriceRequest(key), price => Show(price));
        #endregion
    }

    private static void Show(object what) => _ = what;
}

#region protocol.md
public sealed class ClansPart(World world) : IWorldPart
{
    public void Answer(RequestTable requests) =>
        requests.On<EmptyMessage>(CLAN_LIST_REQUEST, (player, _, reply) => reply(CLAN_LIST_RESPONCE, new ClanListResponseMessage()));

    public void Arrived(Player player) => player.Send(CLAN_RIGHTS_RESPONCE, RightsOf(player.Hero));
#endregion

    public World World => world;
    private static ClanRightsResponseMessage RightsOf(Hero hero) => new() { };
}

public static class ClansGame
{
    public static void Play()
    {
        #region protocol.md
        using var game = new Together(world => new ClansPart(world));
        game.Connect();
        game.World.Trouble.Refuse(CLAN_LIST_REQUEST, CLAN_LIST_RESPONCE, null);   // or Delay, Ignore, Cut, Damage
        game.Connection.SendRequest(new ClanListRequest());
        game.Run();                                                                // until neither side has anything to do
        game.Pass(TimeSpan.FromMinutes(5));                                        // in the world
        #endregion
    }
}

public static class RuleExamples
{
    public static void Fight(World world, Hero hero, TableRow row)
    {
        #region fights.md
        world.Part<FightsPart>().Begin(new(9002, [Side.Of(hero), Side.Of(new MonsterKind(row), new MonsterKind(row))])
        {
            After = (hero, end) => { if (end.HasWon) end.Experience += 50; end.Place = 2; },
        });
        #endregion
    }

    public static void Travel(World world, Hero hero)
    {
        #region travel.md
        world.Part<PlacesPart>().Enter(hero, 1000);             // brings him to a map: he stands where it touches the place that he has left
        world.Part<PlacesPart>().Lead("arena", Show);           // a part that shows the places of a kind in its own way
        #endregion
    }

    public static void Trade(World world)
    {
        #region things.md
        world.Part<ThingWindowsPart>().Add(EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX, new PutIntoStorehouse(), at: "storage_put"); // only where this is offered
        world.Part<ThingWindowsPart>().AddToPlaces("shop", new ShopWindow(world));      // the window of every place that offers a "shop"
        #endregion
    }

    private static void Show(Player player, TableRow place) => _ = place;
}

#region things.md
public sealed class PutIntoStorehouse : OwnThingsWindow
{
    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind) => EThingActionButton.PUT_TO_BOX;
    public override void Act(ThingAction action) => action.Hero.Things.Move(action.Id, StorehouseWindow.Of(action.Hero), action.Quantity);
}
#endregion
