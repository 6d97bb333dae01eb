using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class FightTests
{
    private const int Cellar = 9002, Sentry = 31, Windford = 2, Tonic = 401;
    private static readonly TimeSpan TenMinutes = TimeSpan.FromMinutes(10);

    private readonly HandClock _clock = new();
    private readonly World _world;
    private readonly List<(Hero Hero, FightEnd End)> _ends = [];

    public FightTests()
    {
        _world = new(_clock, _ => { }, dice: new LoadedDice());
        _world.AddAll();
    }

    [Fact]
    public void Whoever_wins_gets_what_the_monster_brings_and_stands_where_he_was()
    {
        var hero = new Visitor(_world);
        hero.Hero.Learn(600);
        Begin([hero], Sentry);
        Duel(hero).Fight();
        var end = Assert.Single(_ends).End;
        Assert.True(end.HasWon);
        Assert.Equal([Sentry], end.Monsters.Select(kind => kind.Id));
        Assert.Equal((600 + 27, 8m), (hero.Hero.Experience, hero.Hero.Money.Talls - 30));
        Assert.False(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void Whoever_falls_wakes_in_town_with_a_tenth_of_his_life()
    {
        var hero = new Visitor(_world);
        Begin([hero], 36);
        Duel(hero).Fight();
        Assert.False(Assert.Single(_ends).End.HasWon);
        Assert.Equal(0, hero.Hero.Experience);
        Assert.InRange(hero.Hero.Condition.Life, 1, hero.Hero.Most.Life * 0.11f);
        Assert.NotEqual(1, hero.Heard<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE).Single().WinnerTeam);
    }

    /// <summary>Nobody has to watch, but the fight is no less theirs.</summary>
    [Theory]
    [InlineData(Sentry, 1, "have won"), InlineData(36, 2, "fell soon after")]
    public void Friends_fight_on_when_the_player_has_fallen_and_he_hears_how(int monster, int winner, string news)
    {
        var hero = new Visitor(_world);
        int? decided = null;
        _world.Part<FightsPart>().Begin(new(Cellar, [new() { Heroes = [hero.Hero], Locals = [_world.Part<CrowdPart>().Locals[0].Local!] }, Side.Of(new MonsterKind(_world.Tables["monsters"].Find(monster)!))])
        {
            After = (who, end) => _ends.Add((who, end)), Decided = side => decided = side,
        });
        hero.Say(MAP_LOADED_REQUEST);
        FightsPart.In(hero.Hero.Player!, (fight, who) => // he falls in the first round, and nobody else does
        {
            who.Fighter.Life = 0;
            fight.Rules.Fallen.Add(who.Fighter);
            fight.Rules.Fighters[^1].Lay(new(ELasting.Dazed, 1, 1, 1, EStateType.Enchantment, 0, 0));
        });
        for (var i = 0; i < 400 && _ends.Count == 0; i++) Pass(TimeSpan.FromSeconds(1));
        hero.Say(MAP_LOADED_REQUEST);
        Assert.False(Assert.Single(_ends).End.HasWon);
        Assert.Equal(winner, decided);
        Assert.Contains(hero.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.Contains(news));
    }

    /// <summary>A trick has its price even where it changes nothing, so it is refused there.</summary>
    [Theory]
    [InlineData(51, 8, "Hardly anybody"), InlineData(41, 8, null), InlineData(41, 3, "Nobody here casts"), InlineData(34, 3, null), InlineData(41, 5, "all your life")]
    public void Nobody_pays_for_a_trick_that_would_change_nothing(int monster, int trick, string? why)
    {
        var hero = new Visitor(_world);
        hero.Hero.Level = 9;
        hero.Hero.Condition = hero.Hero.Most;
        Begin([hero], monster);
        hero.Say(MAP_LOADED_REQUEST);
        var button = hero.Heard<UpdateButtonsResponseMessage>(DODGES_LIST_RESPONSE).Last().Buttons.Single(button => button.Id == trick);
        if (why is null) Assert.Null(button.DisableCause);
        else Assert.Contains(why, button.DisableCause);
    }

    [Fact]
    public void Without_anybody_the_clock_stands_still_and_whoever_returns_goes_on()
    {
        var hero = new Visitor(_world);
        Begin([hero], Sentry);
        var duel = Duel(hero);
        hero.Say(MAP_LOADED_REQUEST);
        duel.Pass(TimeSpan.FromSeconds(0));
        hero.Lose();
        Pass(TimeSpan.FromMinutes(9));
        var returned = hero.Return();
        returned.Say(MAP_LOADED_REQUEST);
        Assert.Equal(Cellar, returned.Heard<TwoIntMessage>(LOCATIONID_RESPONCE).Last().Value1);
        Assert.InRange(returned.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().Time, 1, 30_000);
        Duel(returned).Fight();
        Assert.Single(_ends);
    }

    [Fact]
    public void A_fight_waits_for_a_slow_machine()
    {
        var hero = new Visitor(_world);
        Begin([hero], Sentry);
        Pass(TimeSpan.FromMinutes(5));
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Equal(1, hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().RoundNum);
    }

    [Fact]
    public void A_fight_without_anybody_has_never_happened()
    {
        var hero = new Visitor(_world);
        var before = (hero.Hero.Condition, hero.Hero.Money.Talls);
        Begin([hero], Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        hero.Lose();
        Pass(TenMinutes);
        Assert.True(Assert.Single(_ends).End.IsUndone);
        Assert.Equal(before, (hero.Hero.Condition, hero.Hero.Money.Talls));
        var returned = hero.Return();
        Assert.Equal(Windford, returned.Heard<TwoIntMessage>(LOCATIONID_RESPONCE).Last().Value1);
        Assert.Contains("called off", returned.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message);
    }

    /// <summary>Each lost line would call the fight off after ten minutes, if nobody came back.</summary>
    [Fact]
    public void Whoever_loses_his_line_twice_and_returns_keeps_his_fight()
    {
        var hero = new Visitor(_world);
        hero.Say(FIRST_COMBAT_REQUEST); // there is no hurry in it
        hero.Say(MAP_LOADED_REQUEST);
        for (var i = 0; i < 2; i++)
        {
            hero.Lose();
            Pass(TimeSpan.FromMinutes(1));
            hero = hero.Return();
        }
        hero.Say(MAP_LOADED_REQUEST);
        Pass(TenMinutes);
        Assert.True(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void A_fight_begins_for_whoever_returns_first()
    {
        var (one, other) = (new Visitor(_world, "Mila"), new Visitor(_world, "Yaroslav"));
        Begin([one, other], Sentry);
        one.Lose();
        other.Lose();
        one = one.Return();
        one.Say(MAP_LOADED_REQUEST);
        Pass(TimeSpan.FromSeconds(21));
        Assert.Single(one.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE));
    }

    [Fact]
    public void Nobody_leaves_a_fight_by_a_door()
    {
        const int smithy = 13;
        var hero = new Visitor(_world);
        Begin([hero], Sentry);
        hero.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(smithy, 0));
        hero.Say(FIRST_COMBAT_REQUEST);
        Assert.Equal((Windford, Rest.Fighting), (_world.Part<PlacesPart>().PlaceOf(hero.Hero).Id, hero.Hero.Rest));
    }

    [Fact]
    public void A_call_for_help_ends_with_its_fight()
    {
        var (hero, friend) = (new Visitor(_world, "Mila"), new Visitor(_world, "Yaroslav"));
        hero.Hero.Level = HornPart.ChoosesFrom;
        hero.Hero.Things.Give(HornPart.Horn, 2);
        foreach (var member in new[] { hero, friend }) _world.Get<Clans>().All[0].Members[member.Hero.UserId] = 1;
        Begin([hero], Sentry);
        hero.Say(MERCENARY_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId));
        hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        Begin([hero], Sentry);
        hero.Say(CANCEL_MERCENARY_INVITATION_REQUEST);
        FightsPart.In(hero.Hero.Player!, (_, who) => Assert.Equal(0, who.Fighter.ThingsUsed));
        Assert.Equal(1, hero.Hero.Things.Count(HornPart.Horn));
    }

    [Fact]
    public void Two_friends_fight_together_and_one_goes_on_when_the_other_is_away()
    {
        var (one, other) = (new Visitor(_world, "Mila"), new Visitor(_world, "Yaroslav"));
        one.Hero.Learn(3000);
        other.Hero.Learn(3000);
        var staff = other.Hero.Body.At(SlotType.RIGHTHANDSLOT)!;
        _world.Things.Put(staff with { Wear = 1 });
        Begin([one, other], Sentry, Sentry);
        other.Say(MAP_LOADED_REQUEST);
        other.Lose();
        Duel(one).Fight();
        Assert.Equal(2, _ends.Count);
        Assert.All(_ends, end => Assert.True(end.End.HasWon));
        var news = other.Return().Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message;
        Assert.Contains("without you", news);
        Assert.Contains($"in your bag now: {_world.Kinds[staff.Thing].Name("en")}", news);
    }

    /// <summary>There is room for one notice at a time.</summary>
    [Fact]
    public void Nothing_covers_the_answer_to_the_horn()
    {
        var hero = new Visitor(_world);
        _world.Get<Clans>().All[0].Members[hero.Hero.UserId] = 1;
        hero.Hero.Level = 2;
        hero.Hero.Things.Give(HornPart.Horn);
        Begin([hero], Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(HornPart.Horn, 1));
        Assert.Contains("on the way", hero.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Last().Message);
        Assert.Single(_world.Part<CrowdPart>().Locals, _world.Part<CrowdPart>().IsBusy); // nobody else gets him meanwhile
    }

    [Fact]
    public void The_horn_calls_somebody_of_the_clan()
    {
        var hero = new Visitor(_world);
        _world.Get<Clans>().All[0].Members[hero.Hero.UserId] = 1;
        hero.Hero.Learn(100);
        hero.Hero.Things.Give(HornPart.Horn);
        Begin([hero], Sentry);
        Duel(hero).Fight();
        Assert.False(hero.Heard<SummonCreatureResponseMessage>(SUMMON_CREATURE_RESPONCE).Single().Bot);
        Assert.Equal(0, hero.Hero.Things.Count(HornPart.Horn));
        Assert.DoesNotContain(_world.Part<CrowdPart>().Locals, _world.Part<CrowdPart>().IsBusy);
    }

    /// <summary>Whoever leads a clan of one, or has used something else already, reads why nobody comes.</summary>
    [Theory]
    [InlineData(2, false, "Nobody of your clan")]
    [InlineData(2, true, "One thing a round")]
    [InlineData(HornPart.ChoosesFrom, true, "One thing a round")]
    public void A_horn_that_calls_nobody_says_why(int level, bool hasDrunk, string why)
    {
        var (hero, friend) = (new Visitor(_world, "Mila"), new Visitor(_world, "Yaroslav"));
        hero.Hero.Level = level;
        hero.Hero.Things.Give(HornPart.Horn);
        hero.Hero.Things.Give(Tonic);
        hero.Hero.Condition = hero.Hero.Most with { Life = 10 };
        var clan = new Clan { Id = 99, Name = Wording.Of(_ => "Socks"), Emblem = 1, Rating = 300, Leader = hero.Hero.UserId, Members = { [hero.Hero.UserId] = 1 } };
        if (hasDrunk) clan.Members[friend.Hero.UserId] = 1;
        _world.Get<Clans>().All.Add(clan);
        Begin([hero], Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        if (hasDrunk) hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(Tonic, 1));
        var button = hero.Heard<UpdateButtonsResponseMessage>(QUICK_SLOTS_RESPONSE).Last().Buttons.Single(button => button.Id is HornPart.Horn or HornPart.Button);
        Assert.Contains(why, button.DisableCause);
        if (level < HornPart.ChoosesFrom)
        {
            hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(HornPart.Horn, 1));
            Assert.Contains(why, hero.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Last().Message);
        }
        else Assert.Contains(why, hero.Ask<BooleanStringMessage>(MERCENARY_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId), MERCENARY_RESPONCE).Message);
        Assert.Equal(1, hero.Hero.Things.Count(HornPart.Horn));
    }

    [Theory]
    [InlineData(5, 1, 60)]
    [InlineData(6, 1, 30)]
    [InlineData(5, 2, 30)]
    public void Beginners_have_more_time_when_nobody_waits_for_them(int level, int heroes, int seconds)
    {
        Visitor[] all = [.. Enumerable.Range(0, heroes).Select(i => new Visitor(_world, $"Hero {i}"))];
        foreach (var hero in all) hero.Hero.Level = level;
        Begin(all, Sentry);
        foreach (var hero in all) hero.Say(MAP_LOADED_REQUEST);
        Assert.Equal(seconds * 1000, all[0].Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().Time);
    }

    /// <summary>He learns it before he has chosen a spell, not by losing his phase.</summary>
    [Theory]
    [InlineData(ELasting.Silenced, 4)]
    [InlineData(ELasting.Dazed, 0)]
    public void Whoever_can_cast_nothing_is_told_so(ELasting what, int units)
    {
        var hero = new Visitor(_world, trade: ERPGClass.MAGE);
        Begin([hero], Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Contains(Book(), spell => spell.Probability > 0);
        FightsPart.In(hero.Hero.Player!, (_, who) => who.Fighter.Lay(new(what, 2, 2, 1, EStateType.Enchantment, 52, 0)));
        for (var phases = 0; phases < 3; phases++)
        {
            hero.Say(END_TURN_REQUEST, new SingleIntMessage(hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum));
            Pass(TimeSpan.FromSeconds(3));
            hero.Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(2));
            Pass(TimeSpan.FromSeconds(1));
        }
        Assert.All(Book(), spell => Assert.Equal(0, spell.Probability));
        Assert.Equal(units, hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().ActionTimeUnits);

        List<RefreshSpellbookResponseItem> Book() => hero.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).Last().Items;
    }

    /// <summary>Between players it happens in the middle of a phase: whoever has chosen a spell already sees that it fails.</summary>
    [Fact]
    public void Whoever_is_silenced_by_another_player_sees_it_at_once()
    {
        const int hush = 52, remark = 10;
        var (one, other) = (new Visitor(_world, "Mila"), new Visitor(_world, "Yaroslav"));
        one.Hero.Level = 6;
        one.Hero.Condition = one.Hero.Most;
        one.Hero.SpellBook.Learned.Add(hush);
        _world.Part<FightsPart>().Begin(new(Cellar, [Side.Of(one.Hero), Side.Of(other.Hero)]));
        foreach (var hero in new[] { one, other }) hero.Say(MAP_LOADED_REQUEST);
        ((LoadedDice)_world.Dice).Load(0);
        one.Say(CASTSPELL_REQUEST, new CastSpellRequestMessage(hush, 1) { Targets = [new(1) { UserId = other.Hero.UserId }] });
        Assert.All(other.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).Last().Items, spell => Assert.Equal(0, spell.Probability));
        FightsPart.In(other.Hero.Player!, (fight, who) =>
        {
            _ = fight.Rules.Script.Take(isEndOfPhase: false);
            Orders.Carry(fight.Rules, who.Fighter, new(1) { Kicks = [new(1, one.Hero.UserId) { SpellId = remark }] });
            Assert.Equal("fizzle", Script.WordOf(Assert.Single(fight.Rules.Script.Take(isEndOfPhase: false).Groups).Items[0]));
        });
    }

    /// <summary>Heroes of every class and level against every monster, with moves, flasks and whatever else is allowed.</summary>
    [Fact]
    public void A_thousand_fights_end_and_what_players_are_told_adds_up()
    {
        const int heroes = 40, fightsOfEach = 25;
        int[] flasks = [403, 405, 406, 408]; // no day's task gives them
        var (dice, used) = (new Random(7), 0);
        var (monsters, races, trades) = (_world.Tables["monsters"].Rows, _world.Tables["races"].Rows, Enum.GetValues<ERPGClass>());
        for (var i = 0; i < heroes; i++)
        {
            var trade = trades[i % trades.Length];
            var folk = races.Where(race => race.List("classes").Contains($"{(int)trade}")).ToArray();
            var hero = new Visitor(_world, $"Hero {i}", trade, (ERaces)folk[dice.Next(folk.Length)].Id);
            Equip(hero.Hero, level: dice.Next(1, 13));
            for (var fight = 0; fight < fightsOfEach; fight++)
            {
                foreach (var thing in flasks) hero.Hero.Things.Give(thing);
                var before = flasks.Select(hero.Hero.Things.Count).ToArray();
                hero.Hero.Condition = hero.Hero.Most;
                hero.Told.Clear();
                Begin([hero], monsters[dice.Next(monsters.Count)].Id);
                var duel = Duel(hero);
                duel.Fight();
                Assert.NotNull(duel.Result);
                Assert.Empty(duel.Ledger.Faults);
                Assert.Equal(before, flasks.Select(thing => hero.Hero.Things.Count(thing) + duel.Ledger.UsesOf(thing)));
                used += hero.Heard<UseButtonResponseMessage>(USE_BUTTON_RESPONCE).Count();
            }
            hero.Lose();
        }
        Assert.InRange(used, 3 * _ends.Count, 20 * _ends.Count);
        Assert.Equal(heroes * fightsOfEach, _ends.Count);
    }

    /// <summary>As heroes of the world are at that level, and with all spells that there are.</summary>
    private void Equip(Hero hero, int level)
    {
        hero.Level = level;
        var outfit = _world.Tables["outfits"].Rows.Last(row => row.Int("class") == (int)hero.Class && row.Int("level") <= level);
        foreach (var thing in outfit.Numbers("wears_man").Concat(outfit.Numbers("wears"))) hero.Body.PutOn(hero.Things.Give(thing).Id);
        hero.SpellBook.Learned.UnionWith(_world.Tables["spells"].Rows.Where(spell => spell.Int("level") <= level).Select(spell => spell.Id));
    }

    /// <summary>It is no row of the table of things.</summary>
    [Fact]
    public void An_artefact_in_the_bag_is_in_nobodys_way()
    {
        var hero = new Visitor(_world);
        var ring = _world.Kinds[311] with { Id = 1_000_001 };
        _world.Get<Artefacts>().Kinds[ring.Id] = ring;
        hero.Hero.Things.Give(ring.Id);
        Begin([hero], Sentry);
        Duel(hero).Fight();
        Assert.Single(_ends);
    }

    [Fact]
    public void Whoever_flees_has_lost_and_stands_in_town()
    {
        var hero = new Visitor(_world);
        Begin([hero], Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        Assert.False(Assert.Single(_ends).End.HasWon);
        Assert.False(hero.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().Delayed);
        Assert.False(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void Nobody_is_in_two_fights()
    {
        var hero = new Visitor(_world);
        Begin([hero], Sentry);
        Assert.Throws<Refusal>(() => Begin([hero], Sentry));
    }

    private void Begin(Visitor[] heroes, params int[] monsters) => _world.Part<FightsPart>().Begin(
        new(Cellar, [Side.Of([.. heroes.Select(hero => hero.Hero)]), Side.Of([.. monsters.Select(kind => new MonsterKind(_world.Tables["monsters"].Find(kind)!))])])
        {
            After = (hero, end) => _ends.Add((hero, end)),
        });

    private Duellist Duel(Visitor hero) => new(hero, _clock, _world);

    private void Pass(TimeSpan time)
    {
        _clock.Pass(time);
        while (_world.Step()) { }
    }
}
