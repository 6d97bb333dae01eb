namespace Ostrel.Server;

/// <summary>Plays a tournament: two fights, then one between their victors. Where no player fights, a coin decides.</summary>
public sealed class TournamentRounds(World world)
{
    private const int Ground = 9004;
    private static readonly TimeSpan Notice = TimeSpan.FromSeconds(20), LastNotice = TimeSpan.FromSeconds(5), Pause = TimeSpan.FromMinutes(1), UntilCheers = TimeSpan.FromSeconds(1.5);

    private readonly TournamentNews _news = new(world);

    private CrowdPart Crowd => world.Part<CrowdPart>();

    public event Action<Tournament>? Ended;

    /// <summary>On Saturdays it brings twice as much.</summary>
    public static bool PaysDouble(World world) => world.LocalNow.DayOfWeek == DayOfWeek.Saturday;

    /// <summary>Begins the tournament after a while; until then more teams can sign up.</summary>
    public void Begin(Tournament tournament, TimeSpan after)
    {
        Announce(tournament, after, () => tournament.Teams);
        world.Later(after - Notice, () => ExcuseTheOthers(tournament));
        world.Later(after, () =>
        {
            tournament.HasBegun = true;
            Fill(tournament);
            var victors = new List<Tournament.Team>();
            string WhenIsFinal() => victors.Count == Tournament.TeamCount / 2 ? "tournament_final" : "tournament_final_waits";
            for (var i = 0; i < Tournament.TeamCount / 2; i++) Fight(tournament.Teams[i], tournament.Teams[i + Tournament.TeamCount / 2], (winner, loser) =>
            {
                victors.Add(winner);
                foreach (var team in victors.Count < Tournament.TeamCount / 2 ? [winner] : victors) Tell(team, WhenIsFinal(), lasts: Pause);
                Tell(loser, "tournament_out");
                if (victors.Count == Tournament.TeamCount / 2) Finish(tournament, victors);
            }, next: () => world.Words(WhenIsFinal(), ("count", (int)Pause.TotalSeconds)));
        });
    }

    private void Finish(Tournament tournament, List<Tournament.Team> finalists)
    {
        if (!finalists.Exists(team => team.HasPlayers))
        {
            Ended?.Invoke(tournament);
            return;
        }
        foreach (var team in finalists) team.Final = world.Now + Pause;
        Announce(tournament, Pause, () => finalists);
        world.Later(Pause, () => Fight(finalists[0], finalists[1], (winner, loser) =>
        {
            Reward(tournament.Row, winner, hasWon: true);
            Reward(tournament.Row, loser, hasWon: false);
            Ended?.Invoke(tournament);
        }, next: () => world.Words("tournament_cup", ("tournament", tournament.Row.Said("name")))));
    }

    /// <summary>Tells the players twice that their fight is near, and who will be beside them.</summary>
    private void Announce(Tournament tournament, TimeSpan until, Func<IEnumerable<Tournament.Team>> teams)
    {
        foreach (var before in (TimeSpan[])[Notice, LastNotice]) world.Later(until - before, () => TellOfStart(tournament, teams(), before));
    }

    private void TellOfStart(Tournament tournament, IEnumerable<Tournament.Team> teams, TimeSpan before)
    {
        foreach (var team in teams)
        {
            Person[] fighters = [.. team.Members, .. ComingWith(team, tournament)];
            foreach (var hero in ListenersOf(team)) TellOfStart(hero, [.. fighters.Where(one => one.Id != hero.UserId)], before);
        }
    }

    private void TellOfStart(Hero hero, Person[] beside, TimeSpan before)
    {
        var news = world.Words(beside.Length == 0 ? "tournament_soon" : "tournament_soon_beside",
            ("count", ChatPart.SecondsLeft), ("heroes", Wording.List(beside.Select(one => one.Name))));
        world.Part<ChatPart>().Tell(hero, news, lasts: before);
    }

    private void Tell(Tournament.Team team, string news, TimeSpan? lasts = null)
    {
        foreach (var hero in ListenersOf(team)) world.Part<ChatPart>().Tell(hero, world.Words(news, ("count", ChatPart.SecondsLeft)), lasts: lasts);
    }

    private void Tell(Hero hero, string news, int count = 0) => world.Part<ChatPart>().Tell(hero, world.Words(news, ("count", count)));

    /// <summary>The reserve hears all news, too: any of them may be called.</summary>
    private static IEnumerable<Hero> ListenersOf(Tournament.Team team) => team.Members.Concat(team.Reserve).Select(member => member.Hero).OfType<Hero>();

    /// <summary>
    /// Fills the free places with local heroes: first companions of the team's players, then members of their clan. None of them fights
    /// against a player with whom he goes.
    /// </summary>
    private void Fill(Tournament tournament)
    {
        while (tournament.Teams.Count < Tournament.TeamCount) tournament.Teams.Add(new());
        foreach (var team in tournament.Teams)
        {
            team.CallReserve(tournament.TeamSize);
            team.Members.AddRange(ComingWith(team, tournament).ToArray());
        }
        var free = new List<Person>(Crowd.Locals.Where(local => !tournament.Lists(local.Id)).OrderByDescending(Crowd.CanBeCalled).ThenBy(Crowd.IsAsleep).ThenBy(_ => world.Dice.Next()));
        foreach (var team in tournament.Teams)
            while (team.Members.Count < tournament.TeamSize && free.Count > 0)
            {
                var local = free.Find(one => IsOfClan(team, one)) ?? free.Find(one => !tournament.Teams.Exists(other => GoesWith(other, one))) ?? free[0];
                free.Remove(local);
                team.Members.Add(local);
            }
    }

    /// <summary>Local heroes who travel with the players of a team and aren't on a list themselves.</summary>
    private IEnumerable<Person> CompanionsOf(Tournament.Team team, Tournament tournament) =>
        HeroesOf(team).SelectMany(world.Part<TroopsPart>().LedBy).Where(local => !tournament.Lists(local.Id));

    /// <summary>Those of them for whom there is a place.</summary>
    private IEnumerable<Person> ComingWith(Tournament.Team team, Tournament tournament) =>
        CompanionsOf(team, tournament).Where(local => !tournament.IsOfClans || IsOfClan(team, local)).Take(tournament.TeamSize - team.Members.Count);

    /// <summary>Companions who have no place in the team say so.</summary>
    private void ExcuseTheOthers(Tournament tournament)
    {
        foreach (var team in tournament.Teams)
            foreach (var local in CompanionsOf(team, tournament).Except(ComingWith(team, tournament)))
                world.Part<TalkPart>().Reply(local, world.Part<TroopsPart>().Of(local.Id)!.Leader.Hero!, TroopsPart.NoPlace);
    }

    private bool IsOfClan(Tournament.Team team, Person local) => world.Get<Clans>().AreTogether(team.Founder, local.Id);

    /// <summary>True if this person is of the clan or the party of a player in the team.</summary>
    public bool GoesWith(Tournament.Team team, Person who) => HeroesOf(team).Any(hero => GoesWith(hero, who));

    public bool GoesWith(Hero hero, Person who) =>
        world.Get<Clans>().AreTogether(hero.UserId, who.Id) || world.Part<TroopsPart>().AreTogether(hero.UserId, who.Id);

    /// <param name="after">Told who has won and who has lost.</param>
    /// <param name="next">What victors read at once, beside their victory.</param>
    private void Fight(Tournament.Team one, Tournament.Team other, Action<Tournament.Team, Tournament.Team> after, Func<Wording>? next = null)
    {
        foreach (var team in new[] { one, other }) team.CallReserve(team.Members.Count);
        foreach (var missing in new[] { one, other }.SelectMany(team => HeroesOf(team).Except(team.Ready)))
            Tell(missing, "tournament_missed");
        var (here, there) = (IsHere(one), IsHere(other));
        if (here != there) End(here);
        else if (!here || !one.HasPlayers && !other.HasPlayers) TossCoin();
        else world.Part<FightsPart>().Begin(new(Ground, [SideOf(one), SideOf(other)])
        {
            AllowsHelp = false,
            After = (hero, end) =>
            {
                if (end.HasWon) Spoils.RewardForHeroes(hero, end, valour: 0);
                else if (!end.IsUndone) hero.Get<Deeds>().Wins += end.Heroes.Count;
                if (next is not null && end.HasWon) world.Later(UntilCheers, () => TellVictor(hero, next()));
            },
            Decided = winner =>
            {
                if (winner is null or 0) TossCoin();
                else End(winner == 1);
            },
        });

        void TossCoin() => End(world.Dice.Next(2) == 0);

        void End(bool firstWins)
        {
            if (firstWins) after(one, other);
            else after(other, one);
        }
    }

    /// <summary>Shows what comes next over the picture of the victory. A player who has closed that reads it in the chat.</summary>
    private static void TellVictor(Hero hero, Wording news)
    {
        if (hero.Player is { } player && !PlacesPart.SeesPlace(player)) FightNotices.Show(player, news.In(player.Language));
    }

    /// <summary>Without any of its players a team doesn't fight.</summary>
    private static bool IsHere(Tournament.Team team) => !team.HasPlayers || team.Ready.Any();

    private static Side SideOf(Tournament.Team team) => new() { Heroes = [.. team.Ready], Locals = [.. team.Members.Select(member => member.Local).OfType<TableRow>()] };

    private static IEnumerable<Hero> HeroesOf(Tournament.Team team) => team.Members.Select(member => member.Hero).OfType<Hero>();

    private void Reward(TableRow tournament, Tournament.Team team, bool hasWon)
    {
        var valour = tournament.Int(hasWon ? "first" : "second") * (PaysDouble(world) ? 2 : 1);
        foreach (var hero in HeroesOf(team))
        {
            if (hero.Player is { } player) _news.Tell(player, tournament, hasWon, valour);
            else Tell(hero, hasWon ? "tournament_first" : "tournament_second", valour); // the hero reads it when he comes back
            var deeds = hero.Get<Deeds>();
            deeds.TournamentValour += valour;
            hero.Earn(new(Valour: valour));
            if (!hasWon) continue;
            deeds.Tournaments++;
            world.Part<TalkPart>().Note(hero, "tournament_won");
        }
    }
}
