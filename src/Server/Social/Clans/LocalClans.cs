namespace Ostrel.Server;

/// <summary>What local clans do without having been asked.</summary>
/// <param name="announce">Lets both clans know of an attack that lies ahead.</param>
internal sealed class LocalClans(World world, Action<Clan, Clan, DateTimeOffset> announce)
{
    private static readonly TimeSpan AWeek = TimeSpan.FromDays(7);

    private Clans Clans => world.Get<Clans>();

    /// <summary>
    /// Every evening one of the local clans has its turn. An enemy is attacked at once, a rival learns of it a day before. Without players in
    /// the world it is an evening like any other.
    /// </summary>
    public void Attack()
    {
        if (world.Players.Count == 0) return;
        Clan[] locals = [.. Clans.All.Where(clan => clan.Id < FirstClans.FirstOfPlayers)];
        var attacker = locals[world.LocalNow.DayOfYear % locals.Length];
        if (!attacker.IsLocal) return;
        MakeRival();
        Clan[] hostile = [.. Clans.All.Where(clan => clan != attacker && Clans.Between(clan.Id, attacker.Id) > ClanRelationKind.Neutrality).OrderByDescending(clan => clan.Rating)];
        var grudge = Clans.Battles.FindLast(battle => battle.Defender == attacker.Id)?.Attacker;
        if ((hostile.FirstOrDefault(clan => clan.Id == grudge) ?? hostile.FirstOrDefault()) is not { } defender) return;
        var isEnemy = Clans.Between(attacker.Id, defender.Id) == ClanRelationKind.War;
        var at = world.LocalNow - TimeSpan.FromTicks(world.LocalNow.TimeOfDay.Ticks % TimeSpan.TicksPerHour);
        if (isEnemy) Clans.Attacks.Add(new(attacker.Id, defender.Id, at)); // both are called at once
        else announce(attacker, defender, at.AddDays(1));
    }

    /// <summary>Every morning local members put something into the treasury of a player's clan.</summary>
    public void FillTreasuries()
    {
        const int silverPerLevel = 5;
        foreach (var clan in Clans.All.Where(clan => !clan.IsLocal))
            clan.Earn(world, silver: world.Part<CrowdPart>().Locals.Where(local => clan.Has(local.Id)).Sum(local => local.Level * silverPerLevel), fromLocals: true);
    }

    /// <summary>Makes a neutral local clan the rival of players who have held the mine for a week.</summary>
    private void MakeRival()
    {
        if (Clans.Find(Clans.MineHolder) is not { IsLocal: false } holders || world.Now - Clans.MineSince < AWeek) return;
        var neutral = Clans.All.Where(clan => clan.IsLocal && Clans.Between(clan.Id, holders.Id) == ClanRelationKind.Neutrality).MaxBy(clan => clan.Rating);
        if (neutral is not null) world.Part<ClanRelationsPart>().Relate(neutral, holders, ClanRelationKind.Rivalry);
    }
}
