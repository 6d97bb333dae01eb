namespace Ostrel.Server;

/// <summary>Tells a player that his clan has lost the mine. Whoever fights or is away reads it as soon as he is back.</summary>
public static class MineNews
{
    [Saved("lost mine")]
    private sealed class Unread
    {
        public bool IsLost { get; set; }
    }

    public static void Tell(Hero hero)
    {
        hero.Get<Unread>().IsLost = true;
        if (hero.Player is { } player && PlacesPart.SeesPlace(player)) Show(player);
    }

    /// <summary>By then the mine may be theirs again.</summary>
    public static void Show(Player player)
    {
        var (hero, clans) = (player.Hero, player.World.Get<Clans>());
        if (FightsPart.IsFighting(hero) || !hero.Get<Unread>().IsLost) return;
        hero.Get<Unread>().IsLost = false;
        if (clans.Of(hero.UserId)?.Id == clans.MineHolder || clans.Find(clans.MineHolder) is not { } holder) return;
        player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage
        {
            Caption = $"lc.{player.World.Tables["places"].Find(MinePart.Place)!.Key}", Message = player.World.Words(player.Language, "mine_lost", ("clan", holder.Name.In(player.Language))),
        });
    }
}
