/*
 * Takes players' requests about tournaments, keeps the teams that sign up and hands each
 * tournament to TournamentRounds to be played. A sign-up goes through Find, which refuses a
 * tournament that has begun, then through the checks and PayFee, and only then changes a team, so
 * a refusal by those checks leaves the lists as they were. Expect closes both ways of signing up:
 * the first one sets the hour and starts the rounds, which work on the same Tournament object.
 * When they raise Ended, a new empty one takes its place.
 */
namespace Ostrel.Server;

/// <summary>Lists for tournaments, one of each kind: who signs up, alone or with others, and when it begins.</summary>
public sealed class TournamentsPart : IWorldPart
{
    /// <summary>As clients know the list of tournaments.</summary>
    private const string LeadsToList = "TUORNAMENT";
    /// <summary>
    /// Must stay longer than the first notice in TournamentRounds, 20 seconds, because that is
    /// subtracted from it to time the announcements. ListFor also counts back by it from the start
    /// to find when signing up began.
    /// </summary>
    private static readonly TimeSpan UntilStart = TimeSpan.FromMinutes(1);

    private readonly World _world;
    private readonly TournamentRounds _rounds;
    /// <summary>
    /// By the id of the table row. A tournament stays here while it is being fought, so looking
    /// through the values also finds heroes in running ones; HasBegun tells the two apart.
    /// </summary>
    private readonly Dictionary<int, Tournament> _open = [];

    /// <summary>Gold that was paid for tournaments that are not over, by who has paid it.</summary>
    [Saved("tournament fees")]
    private sealed class Fees
    {
        public Dictionary<int, decimal> Of { get; init; } = [];
    }

    /// <summary>
    /// Looks up CrowdPart at once, and PlacesPart by way of TournamentRounds and its
    /// TournamentNews, so the world must be able to give both by now. _world is set first because
    /// Crowd reads it.
    /// </summary>
    public TournamentsPart(World world)
    {
        (_world, _rounds) = (world, new(world));
        foreach (var row in world.Tables["tournaments"].Rows) _open[row.Id] = new(row);
        // Raised after the final, or before it if neither finalist has a player. The new
        // Tournament has no teams and no hour, so the next sign-up starts a countdown of its own.
        _rounds.Ended += tournament =>
        {
            _open[tournament.Row.Id] = new(tournament.Row);
            foreach (var team in tournament.Teams) world.Get<Fees>().Of.Remove(team.Founder);
        };
        // True if the local hero is in a team, reserve included, in which the given hero has no
        // place. Without a hero any team counts. For a local in a team with hero 7 it is false
        // when asked for 7, true for 8 and true for null.
        Crowd.Promises.Add((local, hero) => _open.Values.Any(tournament => tournament.Teams.Exists(team => team.Has(local.Id) && !(hero is not null && team.Has(hero.UserId)))));
        world.Post(GiveBack);
    }

    private CrowdPart Crowd => _world.Part<CrowdPart>();

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(TARVO3D_TOURNAMENT_LIST_REQUEST, (player, _, reply) =>
        {
            // The list goes out before the invitations are repeated, so they are sent to a client
            // that has already been sent the tournaments they name.
            reply(TARVO3D_TOURNAMENT_LIST_RESPONSE, ListFor(player));
            AskAgain(player);
        });
        requests.Do<SingleIntMessage>(TARVO3D_TOURNAMENT_REGISTRATION_REQUEST, TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE, (player, id) => SignUp(player.Hero, Find(id.Value)));
        // Repeated ids are dropped within each list, not between the two. For a clan team of
        // three, the ids 5, 5, 7 become two members and fail the size check in SignUp.
        requests.Do<TournamentTeamRegistrationRequestMessage>(TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST, TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE, (player, team) =>
            SignUp(player.Hero, Find(team.TournamentId), [.. team.Main.Select(Crowd.Need).DistinctBy(person => person.Id)], [.. team.Reserve.Select(Crowd.Need).DistinctBy(person => person.Id)]));
        // The values are the tournament's id, the founder's id and the answer, where 1 is yes and
        // any other number is no.
        requests.On<ThreeIntMessage>(TOURNAMENT_CONFIRM_REQUEST, (player, answer, _) =>
            AnswerCall(Crowd.Of(player.Hero), Find(answer.Value1), answer.Value2, isComing: answer.Value3 == 1));
    }

    /// <summary>Pays back the fees of tournaments that a restart of the world has undone.</summary>
    private void GiveBack()
    {
        var fees = _world.Get<Fees>().Of;
        foreach (var (id, gold) in fees)
        {
            if (_world.HeroOf(id) is not { } hero) continue;
            hero.Earn(new(Gold: gold));
            _world.Part<ChatPart>().Tell(hero, _world.Words("tournament_undone", ("count", gold)));
        }
        // Cleared once paid, or the next start of the world would pay the same fees again.
        fees.Clear();
    }

    /// <summary>The list of a tournament that hasn't begun.</summary>
    private Tournament Find(int id) => _open.GetValueOrDefault(id) is { HasBegun: false } open ? open : throw new Refusal("tournament_begun");

    /// <summary>Signs up a hero alone. The others of the team are drawn.</summary>
    private void SignUp(Hero hero, Tournament tournament)
    {
        if (!tournament.IsByLot) throw new Refusal("clan_no_right");
        var who = Crowd.Of(hero);
        CheckList(tournament, [who], hero);
        var free = tournament.Teams.Where(team => team.Members.Count < tournament.TeamSize).ToArray();
        // Full only when there are four teams and none has a place; with fewer teams a new one can
        // still be opened.
        if (free.Length == 0 && tournament.Teams.Count >= Tournament.TeamCount) throw new Refusal("tournament_full");
        PayFee(hero, tournament);
        // A team with someone of his clan or party comes first, so that friends who sign up one by
        // one end up together while there is room.
        var team = Array.Find(free, team => _rounds.GoesWith(team, who));
        // With two teams, one of them with room but no friend in it, he opens a third half of the
        // time and otherwise takes the free place. Once there are four teams he always takes a
        // free place. Founder stays 0 in a team made here.
        if (team is null && (free.Length == 0 || tournament.Teams.Count < Tournament.TeamCount && _world.Dice.Next(2) == 0)) tournament.Teams.Add(team = new());
        team ??= free[0];
        team.Members.Add(who);
        Expect(tournament, hero);
    }

    /// <summary>Signs up a team. Players are asked; local heroes join or say why not. Members missing at the start are replaced.</summary>
    private void SignUp(Hero hero, Tournament tournament, Person[] members, Person[] reserve)
    {
        if (tournament.IsOfClans)
        {
            var clan = _world.Get<Clans>().Need(hero.UserId, ClanRight.Tournaments);
            // A clan team must have its exact size at once and may bring a reserve, and nobody may
            // stand on both lists. The founder needn't be in it. Other teams may be smaller, have
            // no reserve and must include the founder, which also rules out an empty list.
            var isWhole = members.Length == tournament.TeamSize && reserve.Length <= tournament.Row.Int("reserve") && !members.Concat(reserve).GroupBy(member => member.Id).Any(same => same.Count() > 1);
            if (!isWhole || !members.Concat(reserve).All(member => clan.Has(member.Id))) throw new Refusal("clan_no_right");
        }
        else if (tournament.IsByLot || members.Length > tournament.TeamSize || members.All(member => member.Id != hero.UserId) || reserve.Length > 0) throw new Refusal("clan_no_right");
        // CheckList looks only at those on the lists, so it wouldn't notice a founder who has
        // signed up a clan team without himself.
        if (tournament.Teams.Exists(team => team.Founder == hero.UserId)) throw ListedAlready(tournament);
        CheckList(tournament, members.Concat(reserve), hero);
        if (tournament.Teams.Count >= Tournament.TeamCount) throw new Refusal("tournament_full");
        PayFee(hero, tournament);
        var team = new Tournament.Team { Founder = hero.UserId };
        tournament.Teams.Add(team);
        // Everyone is called before Expect runs, because CallOthers leaves out the players it
        // finds in Asked.
        foreach (var member in members) Call(member, team.Members);
        foreach (var member in reserve) Call(member, team.Reserve);
        Expect(tournament, hero);

        // The founder and the local heroes of a clan team are listed without being asked. Other
        // locals answer at once, and players who are connected get an invitation. A hero whose
        // player is away is neither listed nor asked.
        void Call(Person member, List<Person> list)
        {
            if (member.Id == hero.UserId || member.Hero is null && tournament.IsOfClans) list.Add(member);
            else if (member.Hero is null) AnswerInvitation(member, hero, team);
            else if (member.Hero.Player is { } player)
            {
                team.Asked[member.Id] = list;
                Ask(player, tournament, hero);
            }
        }
    }

    private static void Ask(Player player, Tournament tournament, Hero founder) => player.Send(TOURNAMENT_CONFIRM_RESPONSE,
        new TournamentConfirmResponseMessage { TournamentId = tournament.Row.Id, RegistratorId = founder.UserId, RegistratorLogin = founder.Login });

    /// <summary>Asks a player again who has declined a team: it may have been a slip, and there is time until the tournament begins.</summary>
    private void AskAgain(Player player)
    {
        // Someone on any list can't accept another place, as CheckList would refuse him. Those who
        // decline stay in Asked, so a later yes is still taken.
        if (_open.Values.Any(tournament => tournament.Lists(player.UserId))) return;
        foreach (var tournament in _open.Values.Where(static tournament => !tournament.HasBegun))
            foreach (var team in tournament.Teams)
                if (team.Declined.Contains(player.UserId) && _world.HeroOf(team.Founder) is { } founder) Ask(player, tournament, founder);
    }

    private void PayFee(Hero hero, Tournament tournament)
    {
        // A price of zero or less costs nothing and leaves no note. Otherwise the fee is noted
        // after Pay, so if Pay throws, no gold is noted that was never taken.
        if (tournament.Row.Int("gold") is not (> 0 and var gold)) return;
        hero.Pay(new(Gold: gold));
        _world.Get<Fees>().Of[hero.UserId] = gold;
    }

    private void CheckList(Tournament tournament, IEnumerable<Person> members, Hero by)
    {
        var (from, to, language) = (tournament.Row.Int("from"), tournament.Row.Int("to"), by.Language);
        foreach (var member in members)
        {
            // Both limits are included: from 3 to 7, levels 3 and 7 pass and 8 is refused. Local
            // heroes have no Hero and may be of any level.
            if (member.Hero is not null && (member.Level < from || member.Level > to)) throw new Refusal("tournament_level", ("from", from), ("to", to));
            if (_open.Values.FirstOrDefault(other => other.Lists(member.Id)) is not { } listed) continue;
            // Only the one who signs up, and only before the start, is told the seconds left. In
            // all other cases, his own place in a running tournament included, the refusal names
            // the hero who is listed.
            if (member.Id == by.UserId && !listed.HasBegun) throw ListedAlready(listed);
            throw new Refusal("tournament_listed", ("hero", member.Name.In(language)));
        }
    }

    /// <summary>
    /// Answers for a local hero. If he agrees, he is on the list before he says it, since the tournament may begin at any moment. Companions
    /// and clan mates always agree.
    /// </summary>
    private void AnswerInvitation(Person local, Hero hero, Tournament.Team team)
    {
        var reason = _rounds.GoesWith(hero, local) ? null : new Willingness(_world).ReasonAgainst(local, hero);
        if (reason is null) team.Members.Add(local);
        _world.Part<TalkPart>().Reply(local, hero, reason?.Occasion ?? "join_troop", level: reason?.Level ?? 0);
    }

    /// <summary>Takes a player's answer to an invitation, and tells the one who has invited him.</summary>
    private void AnswerCall(Person who, Tournament tournament, int founder, bool isComing)
    {
        // An answer without an open invitation is ignored, such as a second yes, since the first
        // one has removed him from Asked.
        if (tournament.Teams.Find(team => team.Founder == founder && team.Asked.ContainsKey(who.Id)) is not { } team) return;
        var list = team.Asked[who.Id];
        if (isComing && list == team.Members && list.Count >= tournament.TeamSize) throw new Refusal("tournament_full");
        if (isComing)
        {
            // Checked again because his level may have changed or he may have joined another
            // tournament since he was asked. It comes before the changes, so a refusal leaves the
            // invitation open.
            CheckList(tournament, [who], who.Hero!);
            team.Asked.Remove(who.Id);
            team.Declined.Remove(who.Id);
            list.Add(who);
            TellListed(who.Hero!, tournament);
        }
        else if (team.Declined.Add(who.Id)) Tell(who.Hero!, tournament, "tournament_declined", leadsTo: LeadsToList);
        else return; // a second no isn't told again
        if (_world.HeroOf(founder) is { } hero)
            _world.Part<ChatPart>().Tell(hero, _world.Words(isComing ? "tournament_comes" : "tournament_declines", ("hero", who.Name)), lasts: UntilStart);
    }

    /// <summary>The first on a list sets the hour, and others hear that there is room.</summary>
    private void Expect(Tournament tournament, Hero first)
    {
        // Later sign-ups don't move the hour. Starts is set before anyone is told, since Tell
        // takes from it how long a message lasts.
        if (tournament.Starts is null)
        {
            tournament.Starts = _world.Now + UntilStart;
            _rounds.Begin(tournament, UntilStart);
            CallOthers(tournament, first);
        }
        if (tournament.Lists(first.UserId)) TellListed(first, tournament);
    }

    private void TellListed(Hero hero, Tournament tournament) => Tell(hero, tournament, "tournament_in");

    /// <summary>Only those who could come, and have not been asked for a team.</summary>
    private void CallOthers(Tournament tournament, Hero first)
    {
        if (tournament.IsOfClans) return;
        foreach (var hero in _world.Players.Select(player => player.Hero))
            if (hero != first && hero.Level >= tournament.Row.Int("from") && hero.Level <= tournament.Row.Int("to") && !FightsPart.IsFighting(hero)
                && !tournament.Teams.Exists(team => team.Asked.ContainsKey(hero.UserId)))
                Tell(hero, tournament, "tournament_open", first.Login, LeadsToList);
    }

    /// <summary>
    /// The subtraction comes before the ??: with 25 seconds left the message lasts 25 seconds, and
    /// with no hour set it lasts the whole minute.
    /// </summary>
    private void Tell(Hero hero, Tournament tournament, string key, string by = "", string? leadsTo = null) => _world.Part<ChatPart>().Tell(hero,
        _world.Words(key, ("tournament", tournament.Row.Said("name")), ("count", ChatPart.SecondsLeft), ("hero", by)), lasts: tournament.Starts - _world.Now ?? UntilStart, leadsTo: leadsTo);

    /// <summary>
    /// Rounded up and never below 0: 12.3 seconds are told as 13, and a start that is past or not
    /// set as 0.
    /// </summary>
    private Refusal ListedAlready(Tournament tournament) =>
        new("tournament_listed_you", ("count", (int)Math.Ceiling(Math.Max(0, ((tournament.Starts ?? _world.Now) - _world.Now).TotalSeconds))));

    /// <summary>
    /// The dates follow from Starts: signing up opens one minute before it and closes with it. The
    /// start shown is that of the final for a player whose team has reached it, otherwise that of
    /// the first fights.
    /// </summary>
    private TournamentListResponseMessage ListFor(Player player)
    {
        var clan = _world.Get<Clans>().Of(player.UserId);
        return new()
        {
            CanRegisterForClan = clan?.May(player.UserId, ClanRight.Tournaments) ?? false,
            Tournaments = [.. _open.Values.Select(tournament => new TournamentInfoMessage
            {
                Id = tournament.Row.Id, Name = tournament.Row.Said("name", player.Language), Type = (int)tournament.Type, Teamsize = tournament.TeamSize, Reserveteamsize = tournament.Row.Int("reserve"),
                Minlevel = tournament.Row.Int("from"), Maxlevel = tournament.Row.Int("to"), Regprice = tournament.Row.Int("gold"), Quick = true, Usearts = 1, Useenchantments = 1,
                Regbdate = Milliseconds(tournament.Starts - UntilStart), Regedate = Milliseconds(tournament.Starts), Startdate = Milliseconds(tournament.Teams.Find(team => team.Has(player.UserId))?.Final ?? tournament.Starts),
                Ratingkoef = tournament.IsOfClans ? 0 : null, // clans win or lose rating at the mine alone
                Bonuspercent = TournamentRounds.PaysDouble(_world) ? 100 : 0, TournamentRewardCurrency = (int)ECurrencyType.Warrior,
            })],
        };

        // 0 until the hour is known.
        static long Milliseconds(DateTimeOffset? time) => time?.ToUnixTimeMilliseconds() ?? 0;
    }
}
