namespace Ostrel.Server;

/// <summary>Tells a player what his fight in a tournament has brought: the cup, the prize, the final. He reads it as soon as he is back from it.</summary>
public sealed class TournamentNews
{
    private sealed class Unread
    {
        public (short Id, object Message)? Window { get; set; }
    }

    private readonly World _world;

    public TournamentNews(World world)
    {
        _world = world;
        world.Part<PlacesPart>().Settled += Show;
    }

    /// <param name="hasWon">True for the winner: he gets his valour as quests give their rewards, and reads in the chat what it is good for.</param>
    public void Tell(Player player, TableRow tournament, bool hasWon, int valour)
    {
        var name = tournament.Said("name", player.Language);
        var second = $"{_world.Words(player.Language, "tournament_second", ("count", valour))}\n{_world.Words(player.Language, "tournament_valour")}";
        player.Hero.Now<Unread>().Window = hasWon
            ? (QUEST_REWARD_RESPONSE, new QuestRewardResponseMessage { Name = name, Cash = new() { Warrior = valour } })
            : (SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = name, Message = second });
        if (hasWon) _world.Part<ChatPart>().Tell(player.Hero, _world.Words("tournament_ladle"));
        if (PlacesPart.SeesPlace(player)) Show(player);
    }

    private static void Show(Player player)
    {
        if (FightsPart.IsFighting(player.Hero) || player.Hero.Now<Unread>().Window is not { } window) return;
        player.Hero.Forget<Unread>();
        player.Send(window.Id, window.Message);
    }
}
