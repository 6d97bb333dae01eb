using Ostrel.Client;
using Ostrel.Server;

// What docs/protocol.md shows. DocsTests hold both together.
namespace Ostrel.Tests.Docs;

#region protocol.md
public sealed class ClanListRequest() : BaseRequest(CLAN_LIST_REQUEST);

public sealed class PriceRequest(int key) : BaseRequest<SystemPriceResponseMessage>(SYSTEM_PRICE_REQUEST, SYSTEM_PRICE_RESPONSE)
{
    public override object GenerateMessage() => new SingleIntMessage(key);
}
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
