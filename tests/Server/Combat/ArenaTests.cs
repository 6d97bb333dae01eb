/*
 * Plays visits to the fighting places through simulated clients, and checks who gets onto a bench,
 * when a fight starts, who stands on which side and where everybody ends up. Each test lets heroes
 * in with Come, sends requests with Say, moves the game's time with Pass, and then reads either
 * the messages a client has heard or the state of the world's parts. World and clock are shared
 * within a test, so nothing that depends on waiting happens until Pass has run. The usual order is
 * to enter, report the map as loaded, join or announce, and report the bench as loaded too.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class ArenaTests
{
    /// <summary>
    /// Ids of places: they go to Enter and are compared with PlaceOf. A heap's fighters wait on
    /// HeapBench, and those who answer a call at HelpingHands wait on MeetingStump.
    /// </summary>
    private const int Heap = 14, HeapBench = 15, UsAndThem = 19, HelpingHands = 130, MeetingStump = 129;

    private readonly HandClock _clock = new();
    private readonly World _world;

    /// <summary>
    /// xUnit builds a new instance for each test case, so each row of a theory starts with its own
    /// world and a clock nobody has moved. The dice must be LoadedDice, because one test casts them
    /// back to load its own values.
    /// </summary>
    public ArenaTests()
    {
        _world = new(_clock, _ => { }, dice: new LoadedDice());
        _world.AddAll();
    }

    [Theory]
    [InlineData(Heap), InlineData(UsAndThem), InlineData(HelpingHands)]
    public void From_each_board_one_steps_out_onto_the_square(int arena)
    {
        const int back = 0;
        var hero = Come("Ratibor", arena);
        hero.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(back, 0));
        Assert.Equal(PlacesPart.Windford, PlaceOf(hero));
    }

    [Fact]
    public void Whoever_announces_a_heap_is_joined_fights_everybody_and_comes_back()
    {
        var hero = Come("Ratibor", Heap);
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        Assert.Equal(HeapBench, PlaceOf(hero));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(39));
        // Heaps are asked for with six fighters here. After 39 seconds four locals have shown up,
        // which with the hero makes five; the sixth must come within the next two seconds, when
        // the fight is expected to run. Distinct is needed because one fighter can be reported
        // several times.
        Assert.Equal(4, hero.Heard<GamersUpdateResponseMessage>(GAMERS_UPDATE).Where(update => update.Type == 1).Select(update => update.UserId).Distinct().Count(id => id > 9000));
        // The announcement asks for a wait in seconds, while Timeout is in milliseconds: 300
        // seconds give an upper bound of 300,000.
        Assert.InRange(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Timeout, 1, 300_000);
        Pass(TimeSpan.FromSeconds(2));
        Assert.True(FightsPart.IsFighting(hero.Hero));

        var duel = new Duellist(hero, _clock, _world);
        duel.Fight();
        // In a heap everybody fights for himself, so six fighters mean six different teams.
        Assert.Equal(6, duel.Ledger.Fighters.Values.Select(fighter => fighter.Team).Distinct().Count());
        Assert.Equal(Heap, PlaceOf(hero));
    }

    [Fact]
    public void Whoever_stands_on_the_bench_already_is_in_the_fight()
    {
        const int hazard = 9012;
        Pass(TimeSpan.FromMinutes(15)); // by day the local hero waits there for any opponent
        Assert.Equal(HeapBench, _world.Part<CrowdPart>().PlaceOf(_world.Part<CrowdPart>().Find(hazard)!));
        var hero = Come("Ratibor", Heap);
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 2, false));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(10));
        // A heap for two is complete with the hero and the local already on the bench, so ten
        // seconds are enough although the announced wait is 300. Comparing the whole list also
        // proves that nobody else came in.
        Assert.Equal([hazard], FightsPart.FoesOf(hero.Hero).Select(who => who.Fighter.Id));
    }

    [Theory]
    [InlineData(5, false), InlineData(6, true)]
    public void A_victory_brings_a_curse_only_to_whoever_gets_to_the_altar_that_lifts_it(int level, bool isCursed)
    {
        Pass(TimeSpan.FromMinutes(15));
        var hero = Come("Ratibor", Heap);
        // Set after Come, which gives experience, and before the announcement, so that the fight
        // is already made for this level.
        hero.Hero.Level = level;
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 2, false));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(10));
        // The first report was for the bench; this one is for the fight, which has begun in the
        // meantime.
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(3));
        ((LoadedDice)_world.Dice).Load(new double[1000]);
        hero.Hero.Player!.FellFoes();
        // Gives the fight at most 60 steps of two seconds, so a fight that never ends can't hang
        // the test.
        for (var i = 0; i < 60 && FightsPart.IsFighting(hero.Hero); i++) Pass(TimeSpan.FromSeconds(2));
        // The trophy is expected at both levels, which shows that the victory counted; the curse
        // alone depends on the level, absent at 5 and present at 6.
        Assert.Equal((1, isCursed), (hero.Hero.Money.Trophy, Effects.Of(hero.Hero).Any(static effect => effect.Group == EffectsPart.Curse)));
    }

    /// <summary>Each local hero but four belongs to his clan.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void Nobody_of_his_clan_stands_on_the_other_side(int side)
    {
        var hero = Come("Ratibor", Heap);
        var clan = _world.Get<Clans>().All[0];
        clan.Members.Clear();
        // The first four locals stay outside the clan, enough to fill the three places of the
        // other side. The hero is added by hand, and everybody gets the clan's first role.
        foreach (var id in _world.Part<CrowdPart>().Locals.Skip(4).Select(static local => local.Id).Append(hero.Hero.UserId)) clan.Members[id] = clan.Roles[0].Id;
        // He enters only after the clan is made up, so the sides are filled with its members
        // already known.
        _world.Part<PlacesPart>().Enter(hero.Hero, UsAndThem);
        hero.Say(MAP_LOADED_REQUEST);
        // Entering brought one announcement per side; the last two are taken so that anything
        // heard earlier in the heap doesn't count.
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).TakeLast(2).ElementAt(side).Id));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromMinutes(1));
        // Three times false checks two things at once: the other side is full with three, and none
        // of them is of the clan.
        Assert.Equal([false, false, false], FightsPart.FoesOf(hero.Hero).Select(foe => clan.Has(foe.Fighter.Id)));
    }

    [Fact]
    public void A_fight_of_teams_always_waits_for_somebody()
    {
        var hero = Come("Ratibor", UsAndThem);
        var sides = hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).ToArray();
        Assert.Equal(2, sides.Length);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(sides[1].Id));
        hero.Say(MAP_LOADED_REQUEST);
        // The wait here is 40 seconds, so 41 go just past it.
        Pass(TimeSpan.FromSeconds(41));
        var duel = new Duellist(hero, _clock, _world);
        duel.Fight();
        Assert.Equal([3, 3], duel.Ledger.Fighters.Values.GroupBy(fighter => fighter.Team).Select(team => team.Count()));
        // The second announcement stands for the second side: whoever joins sides[1] fights in
        // team 2.
        Assert.Equal(2, duel.Ledger.Fighters[hero.Hero.UserId].Team);
    }

    [Fact]
    public void A_companion_who_stands_on_the_bench_fights_beside_his_hero()
    {
        const int pip = 9003;
        var hero = Come("Ratibor", UsAndThem);
        // The companion has to agree before the hero joins, since he is to be taken along to the
        // bench. The check on the answer keeps a refusal from showing up later as a puzzling wrong
        // team.
        Assert.Equal("yes", _world.Part<TroopsPart>().Ask(_world.Part<CrowdPart>().Find(pip)!, hero.Hero, "yes", isFaceToFace: true).Occasion);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).ToArray()[1].Id));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(41));
        var duel = new Duellist(hero, _clock, _world);
        duel.Fight();
        Assert.Equal(2, duel.Ledger.Fighters[pip].Team);
        Assert.Equal([3, 3], duel.Ledger.Fighters.Values.GroupBy(fighter => fighter.Team).Select(team => team.Count()));
    }

    [Fact]
    public void Only_those_who_fight_stand_on_the_bench()
    {
        var (hero, crowd) = (Come("Ratibor", UsAndThem), _world.Part<CrowdPart>());
        // A side holds three, so a hero with three companions is one too many and at least one of
        // them must be left out.
        var pals = _world.Part<NoticeBoards>().Free().Take(3).ToArray();
        foreach (var pal in pals) Assert.Equal("yes", _world.Part<TroopsPart>().Ask(pal, hero.Hero, "yes", isFaceToFace: true).Occasion);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id));
        hero.Say(MAP_LOADED_REQUEST);
        var notice = _world.Part<NoticeBoards>().Notices.Single(notice => notice.Has(hero.Hero.UserId));
        Assert.Contains(pals, pal => !notice.Has(pal.Id));
        // A companion on the notice must have moved to its bench, and one who found no room must
        // still stand where the hero came from.
        Assert.All(pals, pal => Assert.Equal(notice.Has(pal.Id) ? notice.Bench.Id : UsAndThem, crowd.PlaceOf(pal)));
    }

    [Fact]
    public void Whoever_brings_all_fighters_of_a_heap_waits_for_nobody()
    {
        const int pip = 9003;
        var hero = Come("Ratibor", Heap);
        Assert.Equal("yes", _world.Part<TroopsPart>().Ask(_world.Part<CrowdPart>().Find(pip)!, hero.Hero, "yes", isFaceToFace: true).Occasion);
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 2, false));
        hero.Say(MAP_LOADED_REQUEST);
        // No time passes before this check: hero and companion are the two fighters asked for, so
        // the fight begins at once. In a heap even a companion is a foe.
        Assert.Equal([pip], FightsPart.FoesOf(hero.Hero).Select(who => who.Fighter.Id));
    }

    [Fact]
    public void Two_always_want_help()
    {
        var hero = Come("Ratibor", HelpingHands);
        var calls = hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).ToArray();
        Assert.Equal(2, calls.Length);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(calls[0].Id));
        Assert.Equal(MeetingStump, PlaceOf(hero));
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Contains(hero.Heard<ChatResponseMessage>(CHAT_RESPONCE), static line => line.Text!.Contains("×4, level", StringComparison.Ordinal));
        // Calls for help wait 30 seconds, ten less than fights of teams.
        Pass(TimeSpan.FromSeconds(31));
        var duel = new Duellist(hero, _clock, _world);
        duel.Fight();
        Assert.Equal([4, 4], duel.Ledger.Fighters.Values.GroupBy(fighter => fighter.Team).Select(team => team.Count()));
        Assert.Equal(HelpingHands, PlaceOf(hero));
    }

    /// <summary>The bench begins it: its host is no player, and gives no sign.</summary>
    [Fact]
    public void Help_for_a_hero_of_the_world_begins_when_all_are_there()
    {
        var hero = Come("Ratibor", HelpingHands);
        // Host, hero and two companions make the four of a side, so the fight may begin within two
        // seconds instead of after the full 30.
        Bring(hero, companions: 2);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(2));
        Assert.True(FightsPart.IsFighting(hero.Hero));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(2));
        var promised = hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().RoundTimeout;
        // RoundTimeout is in seconds and Time in milliseconds. Up to three seconds may already be
        // gone: a promise of 30 would allow 27,000 to 30,000.
        Assert.InRange(hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).First().Time, 1000 * promised - 3000, 1000 * promised);
    }

    /// <summary>By then local heroes have filled the bench, and the clock there has told how long a friend can still come.</summary>
    [Theory]
    [InlineData(UsAndThem, 0, 40), InlineData(UsAndThem, 2, 40), InlineData(HelpingHands, 0, 30), InlineData(HelpingHands, 2, 30)]
    public void A_local_hero_makes_room_for_a_friend(int arena, int companions, int seconds)
    {
        var (hero, friend) = Friends(arena);
        Bring(hero, companions);
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id));
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Equal(1000 * seconds, hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Timeout);
        // Stops two seconds before the wait is over, the latest moment at which the friend's
        // arrival is still tested; the ten seconds further down then run past the end.
        Pass(TimeSpan.FromSeconds(seconds - 2));
        Assert.False(FightsPart.IsFighting(hero.Hero));
        friend.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(friend.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id));
        friend.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(10));
        Assert.Contains(friend.Hero.UserId, FightsPart.SideOf(hero.Hero).Select(who => who.Fighter.Id));
        // The chat line is expected only where the hero's own companions fill the side: hero and
        // two of three, or host, hero and two of four.
        Assert.Equal(companions == 2, hero.Heard<ChatResponseMessage>(CHAT_RESPONCE).Any(static line => line.Text!.Contains("beside you", StringComparison.OrdinalIgnoreCase)));
    }

    /// <summary>The rank beside a name on the bench is that of the fight. A player who comes too late finds another fight.</summary>
    [Fact]
    public void The_bench_shows_how_strong_somebody_will_be()
    {
        var (hero, late) = (Come("Mila", UsAndThem), Come("Yaroslav", UsAndThem));
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(41));
        hero.Say(MAP_LOADED_REQUEST);
        // A fighter may be reported more than once, so all his ranks are kept by id and the last
        // one is compared with the fight's.
        var ranks = hero.Heard<GamersUpdateResponseMessage>(GAMERS_UPDATE).Where(static update => update.Type == 1).ToLookup(static update => update.UserId, static update => update.UserInfo!.Rank);
        foreach (var fighter in hero.Heard<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE).Last().Players.Where(fighter => fighter.UserId != hero.Hero.UserId))
            Assert.Equal(fighter.Rank, ranks[fighter.UserId].Last());
        // Counts back from the newest announcement while the type is 1, the type of a notice that
        // hangs. Exactly two means that both sides of a new fight are up and that something of
        // another type came before them.
        Assert.Equal(2, late.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Reverse().TakeWhile(static notice => notice.Type == 1).Count());
    }

    [Fact]
    public void Whoever_waits_for_another_fight_isnt_seen_on_the_bench()
    {
        var (hero, other) = (Come("Mila", HelpingHands), Come("Yaroslav", HelpingHands));
        foreach (var (who, call) in new[] { (hero, 0), (other, 1) })
        {
            // Both ids are read from the first hero's announcements, so that 0 and 1 surely name
            // two different calls.
            who.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).ElementAt(call).Id));
            who.Say(MAP_LOADED_REQUEST);
        }
        Pass(TimeSpan.FromSeconds(10));
        foreach (var who in new[] { hero, other })
        {
            var notice = _world.Part<NoticeBoards>().Notices.Single(notice => notice.Has(who.Hero.UserId));
            // The two met on the square before, so updates from that time would spoil the result.
            // Skipping to the first update about the notice's own host leaves what was heard on
            // the bench.
            var seen = who.Heard<GamersUpdateResponseMessage>(GAMERS_UPDATE).SkipWhile(update => update.UserId != notice.Host!.Id).Where(static update => update.Type == 1);
            Assert.Equal(notice.Fighters.Select(fighter => fighter.Who.Id).Where(id => id != who.Hero.UserId).Order(), seen.Select(update => update.UserId).Distinct().Order());
        }
    }

    [Fact]
    public void Without_its_host_a_fight_is_off()
    {
        var (host, guest) = (Come("Mila", Heap), Come("Yaroslav", Heap));
        host.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        // The host's announcement is the newest one the guest has heard, hence Last.
        guest.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(guest.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Id));
        Assert.Equal(HeapBench, PlaceOf(guest));
        host.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(0, 0));
        host.Say(MAP_LOADED_REQUEST);
        // The guest has asked for nothing, yet he must be back in the heap too: the host's leaving
        // clears the whole bench.
        Assert.Equal((Heap, Heap), (PlaceOf(host), PlaceOf(guest)));
        Assert.Contains("host has left", guest.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message);
        // Locals who were already bound to the fight must be free again, or they would be missing
        // for later ones.
        Assert.DoesNotContain(_world.Part<CrowdPart>().Locals, _world.Part<CrowdPart>().IsBusy);
    }

    /// <summary>A player who calls for help gives the sign himself, and waits on with all who have come. His call hangs there while a player finds a place.</summary>
    [Fact]
    public void A_place_that_somebody_leaves_is_taken_again()
    {
        // The reader joins nothing and only listens. She has to be there before the call is
        // announced, because Hangs reads what she has heard.
        var reader = Come("Anna", HelpingHands);
        var (host, guest, boards, places) = (Come("Mila", HelpingHands), Come("Yaroslav", HelpingHands), _world.Part<NoticeBoards>(), _world.Tables["places"]);
        // Built by hand, because here a player is the host. One side of at most four is filled;
        // host and guest leave two places for locals.
        var notice = new Notice(ENotice.Help, places.Find(HelpingHands)!, places.Find(MeetingStump)!, sides: 1)
        {
            Id = boards.NewId(), MostOnASide = 4, Level = host.Hero.Level, Host = new(host.Hero), Camp = places.Rows.First(static place => place["kind"] == "camp"),
        };
        boards.Announce(notice, host.Hero);
        guest.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(notice.Id));
        Assert.Equal((false, true), (notice.IsFull, Hangs()));
        Pass(TimeSpan.FromSeconds(30));
        Assert.Equal((true, true), (notice.IsFull, Hangs()));
        // The guest walks off without a request to leave; this alone must free his place, which a
        // local then takes within ten seconds.
        _world.Part<PlacesPart>().Enter(guest.Hero, HelpingHands);
        guest.Say(MAP_LOADED_REQUEST);
        Assert.Equal((false, true), (notice.IsFull, Hangs()));
        Pass(TimeSpan.FromSeconds(10));
        Assert.Equal((true, true), (notice.IsFull, Hangs()));

        // The last message about this notice decides: type 1 means it hangs. Last throws if the
        // reader has never heard of it.
        bool Hangs() => reader.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last(call => call.Id == notice.Id).Type == 1;
    }

    [Fact]
    public void Nobody_joins_who_is_too_strong()
    {
        // The host keeps the 1,100 experience that Come gives by default, so 20,000 puts the guest
        // far above the levels allowed.
        var (host, guest) = (Come("Mila", Heap), Come("Yaroslav", Heap, experience: 20_000));
        host.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        var answer = guest.Ask<TextMessage>(FIGHT_JOIN_REQUEST, new SingleIntMessage(guest.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Id), FIGHT_JOIN_RESPONCE);
        Assert.Contains("levels 3 to", answer.Value);
    }

    [Fact]
    public void A_double_click_joins_once()
    {
        var hero = Come("Ratibor", UsAndThem);
        var side = new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).First().Id);
        hero.Say(FIGHT_JOIN_REQUEST, side);
        // The repeated request must neither take a second place nor undo the first, or the fight
        // would not begin on time.
        hero.Say(FIGHT_JOIN_REQUEST, side);
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(41));
        Assert.True(FightsPart.IsFighting(hero.Hero));
    }

    /// <summary>The host's sign is only for calls for help: in a heap he would win at once.</summary>
    [Fact]
    public void Nobody_wins_a_heap_alone()
    {
        var hero = Come("Ratibor", Heap);
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        hero.Say(START_TEAMCOMBAT_REQUEST);
        Assert.False(FightsPart.IsFighting(hero.Hero));
    }

    [Theory]
    [InlineData(0, Heap)] // too young for it
    [InlineData(1100, 33)] // too far away
    public void Whoever_may_not_fight_announces_nothing(int experience, int place)
    {
        var hero = Come("Ratibor", place, experience);
        hero.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        // A refused announcement must not move him to the bench either.
        Assert.Equal(place, PlaceOf(hero));
        Assert.Empty(_world.Part<NoticeBoards>().Notices);
    }

    [Fact]
    public void Whoever_is_fetched_from_the_bench_leaves_the_others_their_fight()
    {
        var (host, guest) = (Come("Mila", Heap), Come("Yaroslav", Heap));
        host.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 60, 6, false));
        guest.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(guest.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Id));
        // The guest is drawn into another fight while his name is still on the host's notice. The
        // host's wait is 60 seconds, and after 61 his fight must run without him.
        _world.Part<FightsPart>().Begin(new(9002, [Side.Of(guest.Hero), Side.Of(new MonsterKind(_world.Tables["monsters"].Find(31)!))]));
        Pass(TimeSpan.FromSeconds(61));
        Assert.True(FightsPart.IsFighting(host.Hero));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whoever_was_called_to_help_is_back_where_he_was(bool hasWon)
    {
        const int halt = 32;
        var (hero, friend) = (Come("Mila", UsAndThem), Come("Yaroslav", halt));
        hero.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(hero.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last().Id));
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(41));
        hero.Say(MAP_LOADED_REQUEST);
        _world.Part<FightsPart>().JoinCompanion(friend.Hero, hero.Hero); // as the horn does
        // Both endings are tested, as each must send the friend home: the hero's side wins, or the
        // friend alone gives up.
        if (hasWon) hero.Hero.Player!.FellFoes();
        else FightsPart.GiveUp(friend.Hero.Player!);
        for (var i = 0; i < 60 && FightsPart.IsFighting(friend.Hero); i++) Pass(TimeSpan.FromSeconds(2));
        // He must return to the place he was called from, not to the one where the hero had
        // joined.
        Assert.Equal((false, halt), (FightsPart.IsFighting(friend.Hero), PlaceOf(friend)));
    }

    /// <summary>
    /// Makes two players one troop: the invitation must come before the acceptance, and each
    /// message names the other player.
    /// </summary>
    private (Visitor Hero, Visitor Friend) Friends(int place)
    {
        var (hero, friend) = (Come("Mila", place), Come("Yaroslav", place));
        hero.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId));
        friend.Say(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(hero.Hero.UserId));
        return (hero, friend);
    }

    private void Bring(Visitor hero, int companions)
    {
        // The list is copied first, because whoever agrees may no longer count as free while the
        // loop still runs.
        foreach (var pal in _world.Part<NoticeBoards>().Free().Take(companions).ToArray())
            Assert.Equal("yes", _world.Part<TroopsPart>().Ask(pal, hero.Hero, "yes", isFaceToFace: true).Occasion);
    }

    /// <summary>
    /// Experience comes before the entry, so the place sees the hero at his final level. The
    /// default is enough to take part in these fights, while 0 is too little for a heap. The loaded
    /// report at the end belongs to the entry; callers read the announcements heard by then.
    /// </summary>
    private Visitor Come(string name, int place, int experience = 1100)
    {
        var hero = new Visitor(_world, name);
        hero.Hero.Learn(experience);
        _world.Part<PlacesPart>().Enter(hero.Hero, place);
        hero.Say(MAP_LOADED_REQUEST);
        return hero;
    }

    private int PlaceOf(Visitor who) => _world.Part<PlacesPart>().PlaceOf(who.Hero).Id;

    private void Pass(TimeSpan time)
    {
        // Goes second by second and lets the world finish all its steps each time, so that what
        // falls due is handled in its own second and not in one heap at the end. A part of a
        // second counts as a whole one: 1.5 seconds give two rounds, zero gives none.
        for (var second = 0; second < time.TotalSeconds; second++)
        {
            _clock.Pass(TimeSpan.FromSeconds(1));
            while (_world.Step()) { }
        }
    }
}
