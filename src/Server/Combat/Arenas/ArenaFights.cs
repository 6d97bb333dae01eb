namespace Ostrel.Server;

/// <summary>What is fought in the arenas, and what it brings: the Heap, Us and Them, Helping Hands.</summary>
public sealed class ArenaFights : IWorldPart
{
    private const int Heap = 14, UsAndThem = 19, HelpingHands = 130, OnASide = 3, Party = 4, AlwaysWanted = 2, ChampionsBelt = 323, Grudge = 4, TownGate = 100200;
    private static readonly TimeSpan LengthOfCurse = TimeSpan.FromHours(4);

    private readonly World _world;
    private readonly NoticeBoards _boards;

    /// <summary>The champion's belt is given once.</summary>
    [Saved("champion")]
    private sealed class Champion
    {
        public bool HasBelt { get; set; }
    }

    public ArenaFights(World world, NoticeBoards boards)
    {
        (_world, _boards) = (world, boards);
        boards.Read += HangWhatIsMissing;
        boards.Begun += Begin;
        boards.Joined += TellFoes;
    }

    public void Answer(RequestTable requests)
    {
        requests.On<ChaoticAnnounceRequestMessage>(CHAOTIC_ANNOUNCE_REQUEST, (player, wish, _) =>
        {
            var notice = new Notice(wish.Elite ? ENotice.EliteChaotic : ENotice.Chaotic, Place(Heap), BenchOf(Heap), sides: 1)
            {
                Id = _boards.NewId(), MostOnASide = Math.Clamp(wish.FighterCount, 2, 8), Level = player.Hero.Level, Host = new(player.Hero),
                Phase = TimeSpan.FromSeconds(Math.Clamp(wish.Timeout, 15, 60)), Begins = _world.Now + TimeSpan.FromSeconds(Math.Clamp(wish.Time, 60, 1260)),
            };
            _boards.Announce(notice, player.Hero);
        }).NotInFights().Refused((_, _, why, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage(why)));
        requests.On<EmptyMessage>(QUEST_COMBAT_ANNOUNCE_REQUEST, (player, _, _) =>
        {
            var notice = new Notice(ENotice.Help, Place(HelpingHands), BenchOf(HelpingHands), sides: 1)
            {
                Id = _boards.NewId(), MostOnASide = Party, Level = player.Hero.Level, Host = new(player.Hero), Camp = CampFor(player.Hero),
            };
            _boards.Announce(notice, player.Hero);
        }).NotInFights().Refused((_, _, why, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage(why)));
    }

    /// <summary>A camp with monsters that a quest of the hero wants beaten.</summary>
    private TableRow CampFor(Hero hero)
    {
        var quests = _world.Part<QuestsPart>();
        TableRow[] camps = [.. quests.TakenBy(hero).Where(quest => quest is { Task: "beat", IsFight: false } && !quests.IsDone(hero, quest)).Select(quest => Place(quest.Place))];
        if (camps.Length == 0) throw new Refusal("help_no_quest");
        return Array.Find(camps, camp => _world.Part<TravelPart>().CanReach(hero, camp)) ?? throw new Refusal("way_closed");
    }

    /// <summary>Sees to it that a fight of teams always hangs there, and two calls for help, at the reader's level.</summary>
    private void HangWhatIsMissing(Player player, TableRow arena)
    {
        var level = player.Hero.Level;
        _boards.TakeDown(notice => !notice.Suits(level)
            || notice.Fighters.Exists(fighter => _world.Part<CrowdPart>().IsBusy(fighter.Who)) // the local hero is busy elsewhere
            || notice.Kind == ENotice.Team && notice.Fighters.Exists(fighter => IsOfHisClan(fighter.Who))); // a member of the reader's clan can still come to his side
        var fitting = _boards.Notices.Count(notice => notice.Arena == arena && notice.Suits(level));
        var free = new Queue<Person>(_boards.Free().OrderBy(_ => _world.Dice.Next()));
        if (arena.Id == UsAndThem && fitting == 0 && free.Count > 1)
        {
            free = new(free.OrderBy(IsOfHisClan));
            var notice = new Notice(ENotice.Team, arena, BenchOf(arena.Id), sides: 2) { Id = _boards.NewId(), MostOnASide = OnASide, Level = level };
            notice.Fighters.AddRange([(free.Dequeue(), 0), (free.Dequeue(), 1)]);
            _boards.Hang(notice);
        }
        for (; arena.Id == HelpingHands && fitting < AlwaysWanted && free.Count > 0; fitting++)
        {
            var camps = _world.Tables["places"].Rows.Where(place => place["kind"] == "camp").OrderBy(place => Math.Abs(place.Int("level") - level)).ToArray();
            var host = free.Dequeue();
            var notice = new Notice(ENotice.Help, arena, BenchOf(arena.Id), sides: 1) { Id = _boards.NewId(), MostOnASide = Party, Level = level, Host = host, Camp = camps[fitting] };
            notice.Fighters.Add((host, 0));
            _boards.Hang(notice);
        }

        bool IsOfHisClan(Person local) => _world.Get<Clans>().AreTogether(player.UserId, local.Id);
    }

    private void Begin(Notice notice)
    {
        foreach (var local in notice.Fighters.Select(fighter => fighter.Who).Where(who => who.Hero is null)) _world.Part<CrowdPart>().LeaveForFight(local, notice.Arena.Id);
        if (notice.Kind == ENotice.Help) BeginHelp(notice);
        else if (notice.Kind == ENotice.Team) BeginTeams(notice);
        else BeginHeap(notice);
    }

    private void BeginTeams(Notice notice) => _world.Part<FightsPart>().Begin(new(Place(UsAndThem).Int("leads_to"), [SideOf(notice, 0), SideOf(notice, 1)])
    {
        After = (hero, end) => Reward(hero, end, UsAndThem),
    });

    private void BeginHeap(Notice notice) => _world.Part<FightsPart>().Begin(new(Place(Heap).Int("leads_to"), [.. notice.Fighters.Select(fighter => SideOf(fighter.Who))])
    {
        Phase = notice.Phase, AllowsThings = notice.Kind != ENotice.EliteChaotic, AllowsHelp = false,
        After = (hero, end) =>
        {
            Reward(hero, end, Heap);
            if (end.HasWon) RewardLastStanding(hero, end);
        },
    });

    /// <summary>The last one standing gets a trophy, the first time a belt, and now and then a curse.</summary>
    private void RewardLastStanding(Hero hero, FightEnd end)
    {
        end.Earnings += new Price(Trophies: 1);
        hero.Get<Deeds>().Heaps++;
        if (!hero.Get<Champion>().HasBelt) end.Things.Add(ChampionsBelt);
        hero.Get<Champion>().HasBelt = true;
        // One of the beaten may lay a curse on the winner. Beginners are spared: they couldn't get to the altar that lifts it.
        if (hero.Level >= _world.Tables["places"].Find(TownGate)!.Int("level") && _world.Dice.Next(Grudge) == 0 && !Effects.Of(hero).Any(effect => effect.Group == EffectsPart.Cleansed))
            _world.Part<EffectsPart>().LayCurse(new(hero), LengthOfCurse);
    }

    /// <summary>The monsters at the camp of a call for help, against so many heroes.</summary>
    private Side FoesOf(Notice notice, int heroes) =>
        Side.OfGuards(_world.Tables, Guard.Monsters(_world.Tables, Camps.Of(notice.Players.First(), notice.Camp!).Guards), heroes);

    /// <summary>Tells a helper which monsters wait and what they are worth, while he can still leave.</summary>
    private void TellFoes(Notice notice, Hero hero)
    {
        if (notice.Kind != ENotice.Help) return;
        var foes = FoesOf(notice, notice.Most);
        var (experience, earnings) = Spoils.Worth(hero, foes.Monsters, notice.Most);
        var kinds = foes.Monsters.GroupBy(static foe => (foe.Id, foe.Level)).Select(alike =>
            _world.Words("help_foe", ("foe", alike.First().Row.Said("name")), ("count", alike.Count()), ("level", alike.Key.Level)));
        _world.Part<ChatPart>().Tell(hero, _world.Words("help_foes", ("place", notice.Camp!.Said("name")), ("foes", Wording.List(kinds)), ("experience", experience), ("silver", Price.Say(earnings.Silver))), lasts: TimeSpan.FromMinutes(1));
    }

    /// <summary>A party's fight at a camp, and back.</summary>
    private void BeginHelp(Notice notice)
    {
        _world.Part<FightsPart>().Begin(new(notice.Camp!.Int("leads_to"), [SideOf(notice, 0), FoesOf(notice, notice.Fighters.Count)])
        {
            After = (hero, end) =>
            {
                end.Place = WayBack(hero, notice.Arena.Id);
                if (!end.HasWon) return;
                Camps.Beat(hero, notice.Camp);
                _world.Part<QuestsPart>().CountVictory(hero, notice.Camp.Id, end.Monsters);
            },
        });
    }

    private void Reward(Hero hero, FightEnd end, int arena)
    {
        end.Place = WayBack(hero, arena);
        if (arena == Heap || end.HasWon) Spoils.RewardForHeroes(hero, end);
    }

    /// <summary>Those from the bench go back to the board. Whom the horn has called from elsewhere goes back there.</summary>
    private int WayBack(Hero hero, int arena) => _world.Part<PlacesPart>().PlaceOf(hero) is var place && place == BenchOf(arena) ? arena : place.Id;

    private static Side SideOf(Notice notice, int side)
    {
        var fighters = notice.Fighters.Where(fighter => fighter.Side == side).Select(fighter => fighter.Who).ToArray();
        return new() { Heroes = [.. fighters.Select(who => who.Hero).OfType<Hero>()], Locals = [.. fighters.Select(who => who.Local).OfType<TableRow>()] };
    }

    private static Side SideOf(Person who) => who.Hero is { } hero ? Side.Of(hero) : new() { Locals = [who.Local!] };

    private TableRow Place(int id) => _world.Tables["places"].Find(id)!;

    /// <summary>The bench is the place behind an arena that can only be waited in.</summary>
    private TableRow BenchOf(int arena) => Place(arena).Numbers("neighbours").Select(Place).First(place => place["kind"] == "wait");
}
