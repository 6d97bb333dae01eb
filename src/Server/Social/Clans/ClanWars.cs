namespace Ostrel.Server;

/// <summary>What a battle between two clans changes: ratings, the mine, and what they want from each other.</summary>
public sealed class ClanWars(World world)
{
    private const int PrizeShare = 10, MostBattles = 200;

    private readonly ClanHall _hall = new(world);

    private Clans Clans => world.Get<Clans>();

    /// <summary>Raised with the clan that holds the mine from now on.</summary>
    public event Action<Clan>? MineTaken;

    /// <summary>The winner takes a tenth of the loser's rating, and the mine if it was his.</summary>
    public void End(Clan attacker, Clan defender, bool attackerWins)
    {
        if (!Clans.All.Contains(attacker) || !Clans.All.Contains(defender)) return; // one of them was given up during the fight
        var (winner, loser) = attackerWins ? (attacker, defender) : (defender, attacker);
        var (prize, winnersTitle, losersTitle) = (loser.Rating / PrizeShare, TitleOf(winner), TitleOf(loser));
        (winner.Rating, loser.Rating) = (winner.Rating + prize, loser.Rating - prize);
        Clans.Battles.Add(new(attacker.Id, defender.Id, winner.Id, world.Now));
        if (Clans.Battles.Count > MostBattles) Clans.Battles.RemoveAt(0);
        _hall.Tell(winner, "attack_won", loser, words: ("count", winner.Rating));
        _hall.Tell(loser, "attack_lost", winner, words: ("count", loser.Rating));
        TellTitle(winner, before: winnersTitle);
        TellTitle(loser, before: losersTitle);
        OfferPeace(loser, winner);
        if (Clans.MineHolder == loser.Id) TakeMine(winner, loser);
        _hall.Changed();
    }

    /// <summary>Gives the mine to the winner, and calls off his announced attacks on the loser.</summary>
    private void TakeMine(Clan winner, Clan loser)
    {
        (Clans.MineHolder, Clans.MineSince) = (winner.Id, world.Now);
        _hall.Tell(winner, "mine_taken", winner);
        _hall.Tell(loser, "mine_lost", winner);
        if (Clans.Attacks.RemoveAll(attack => attack.Attacker == winner.Id && attack.Defender == loser.Id) > 0)
            foreach (var clan in new[] { winner, loser }) _hall.Tell(clan, "attack_off", winner);
        MineTaken?.Invoke(winner);
    }

    private TableRow TitleOf(Clan clan) => world.Tables["titles"].Rows.LastOrDefault(title => title.Int("above") < clan.Rating) ?? world.Tables["titles"].Rows[0];

    /// <summary>Tells a clan its new title, if its rating has changed that.</summary>
    private void TellTitle(Clan clan, TableRow before)
    {
        if (TitleOf(clan) is var now && now != before) _hall.Tell(clan, "clan_title", clan, words: ("title", now.Said("name")));
    }

    /// <summary>A local clan that has lost twice running has had enough.</summary>
    private void OfferPeace(Clan loser, Clan winner)
    {
        if (!loser.IsLocal || winner.IsLocal || Clans.Between(loser.Id, winner.Id) <= ClanRelationKind.Neutrality) return;
        var last = Clans.Battles.Where(battle => battle.IsBetween(loser.Id, winner.Id)).TakeLast(2).ToArray();
        if (last.Length < 2 || last.Any(battle => battle.Loser != loser.Id) || Clans.Offers.Exists(offer => offer.From == loser.Id && offer.To == winner.Id)) return;
        Clans.Offers.Add(new(world.Saves.NewId(), loser.Id, winner.Id, ClanRelationKind.Neutrality));
        _hall.Tell(winner, "relation_offer_3", loser);
    }
}
