namespace Ostrel.Server;

/// <summary>Tells a player what his fight in a tournament has brought: the cup, the prize, the final. He reads it as soon as he is back from it.</summary>
public sealed class TournamentNews
{
    private sealed class Unread
    {
        public ShowMessageBoxMessage? Box { get; set; }
    }

    private readonly World _world;

    public TournamentNews(World world)
    {
        _world = world;
        world.Part<PlacesPart>().Settled += Show;
    }

    /// <param name="valour">What he has won. Then he also reads what it buys.</param>
    public void Tell(Hero hero, TableRow tournament, string news, int valour = 0)
    {
        if (hero.Player is not { } player) return;
        var message = _world.Words(player.Language, news, ("count", valour));
        if (valour > 0) message += "\n" + _world.Words(player.Language, "tournament_valour");
        hero.Now<Unread>().Box = new() { Caption = tournament.Said("name", player.Language), Message = message };
        if (PlacesPart.SeesPlace(player)) Show(player);
    }

    private static void Show(Player player)
    {
        if (FightsPart.IsFighting(player.Hero) || player.Hero.Now<Unread>().Box is not { } box) return;
        player.Hero.Forget<Unread>();
        player.Send(SHOW_MESSAGE_BOX_RESPONSE, box);
    }
}
