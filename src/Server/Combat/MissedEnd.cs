namespace Ostrel.Server;

/// <summary>How a fight ended while its hero was away. He hears of it when he comes back.</summary>
public sealed class MissedEnd
{
    public FightEnd? End { get; set; }

    /// <summary>Things that have worn out and were taken off.</summary>
    public IReadOnlyList<ThingKind> Broken { get; set; } = [];

    /// <summary>Tells it at once if the player is back already, and only doesn't see the ground yet.</summary>
    public static void Keep(Hero hero, FightEnd end, IReadOnlyList<ThingKind> broken)
    {
        var missed = hero.Now<MissedEnd>();
        (missed.End, missed.Broken) = (end, broken);
        if (hero.Player is { } player) Tell(player);
    }

    public static void Tell(Player player)
    {
        if (player.Hero.Now<MissedEnd>() is not { End: { } end, Broken: var broken }) return;
        player.Hero.Forget<MissedEnd>();
        var key = end.IsUndone ? "fight_undone" : end.HasWon ? "fight_won_away" : "fight_lost_away";
        var words = player.World.Words(player.Language, key, ("experience", end.Experience), ("silver", end.Earnings.Silver));
        if (broken.Count > 0) words += "\n" + player.World.Words(player.Language, "fight_broken_away", ("things", string.Join(", ", broken.Select(thing => thing.Name(player.Language)))));
        player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "combat.result.caption", Message = words });
    }
}
