/*
 * Tests whole fights against a running world, from the first map request to spoils, chat and the
 * place where the hero ends up. xUnit makes a new instance for a test case, so each starts with
 * its own ring. Fights begin through the ring or, where sides or callbacks are special, through
 * FightsPart; then a duel plays them, or the test speaks for the hero itself and moves the clock
 * with Pass. FightsPart.In gives access to the fight's rules to set a state directly, and finished
 * fights are collected in Ends.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class FightTests
{
    private const int Windford = 2;

    private readonly Ring _ring = new();

    private World World => _ring.World;

    [Fact]
    public void Whoever_wins_gets_what_the_monster_brings_and_stands_where_he_was()
    {
        var hero = new Visitor(World);
        hero.Hero.Learn(600);
        _ring.Begin([hero], Ring.Sentry);
        _ring.Duel(hero).Fight();
        var end = Assert.Single(_ring.Ends).End;
        Assert.True(end.HasWon);
        Assert.Equal([Ring.Sentry], end.Monsters.Select(kind => kind.Id));
        // The Sentry brings 27 experience on top of the 600, and the purse must hold 38 for the
        // difference to be 8.
        Assert.Equal((600 + 27, 8m), (hero.Hero.Experience, hero.Hero.Money.Talls - 30));
        Assert.False(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void What_a_scroll_promised_holds_although_it_runs_out_during_the_fight()
    {
        var hero = new Visitor(World);
        // One second is over after two steps of the duel, so the effect is there when the fight
        // begins and gone before it ends.
        World.Part<EffectsPart>().Lay(hero.Hero, 423, TimeSpan.FromSeconds(1), "experience+25%");
        // The worth has to be asked while the effect still lasts, as it is the promise that the
        // outcome is compared with.
        var (promised, _) = Spoils.Worth(hero.Hero, [new MonsterKind(World.Tables["monsters"].Find(Ring.Sentry)!)]);
        _ring.Begin([hero], Ring.Sentry);
        _ring.Duel(hero).Fight();
        Assert.Empty(Effects.Of(hero.Hero));
        // 27 and a quarter more is 33.75, which rounds to 34.
        Assert.Equal((34, 34), (promised, hero.Hero.Experience));
    }

    /// <summary>Every fight teaches more, and not only those with monsters.</summary>
    [Fact]
    public void A_scroll_also_helps_against_heroes()
    {
        var hero = new Visitor(World);
        World.Part<EffectsPart>().Lay(hero.Hero, 423, TimeSpan.FromHours(1), "experience+25%");
        World.Part<FightsPart>().Begin(new(Ring.Cellar, [Side.Of(hero.Hero), new() { Locals = [World.Part<CrowdPart>().Locals[0].Local!] }])
        {
            After = (who, end) =>
            {
                // The reward comes before the entry in Ends, as the loop below stops at the first
                // entry and the experience is checked right after it.
                Spoils.RewardForHeroes(who, end);
                _ring.Ends.Add((who, end));
            },
        });
        hero.Say(MAP_LOADED_REQUEST);
        FightsPart.In(hero.Hero.Player!, (fight, _) =>
        {
            // The last fighter is the one of the second side, so he is beaten from the start and
            // the hero needs no orders to win.
            fight.Rules.Fighters[^1].Life = 0;
            fight.Rules.Fallen.Add(fight.Rules.Fighters[^1]);
        });
        for (var i = 0; i < 400 && _ring.Ends.Count == 0; i++) _ring.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(9, hero.Hero.Experience); // half of a monster's 15, and a quarter more
    }

    [Fact]
    public void Whoever_falls_wakes_in_town_with_a_tenth_of_his_life()
    {
        var hero = new Visitor(World);
        _ring.Begin([hero], 36);
        _ring.Duel(hero).Fight();
        Assert.False(Assert.Single(_ring.Ends).End.HasWon);
        Assert.Equal(0, hero.Hero.Experience);
        // The tenth gets a little room above: of 100 life, 1 to 11 would pass.
        Assert.InRange(hero.Hero.Condition.Life, 1, hero.Hero.Most.Life * 0.11f);
        Assert.NotEqual(1, hero.Heard<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE).Single().WinnerTeam);
    }

    /// <summary>The player needn't watch it, but the fight goes on.</summary>
    [Theory]
    [InlineData(Ring.Sentry, 1, "for who stood to the end"), InlineData(36, 2, "fell soon after")]
    public void Friends_fight_on_when_the_player_has_fallen_and_he_hears_how(int monster, int winner, string news)
    {
        var hero = new Visitor(World);
        int? decided = null;
        World.Part<FightsPart>().Begin(new(Ring.Cellar, [new() { Heroes = [hero.Hero], Locals = [World.Part<CrowdPart>().Locals[0].Local!] }, Side.Of(new MonsterKind(World.Tables["monsters"].Find(monster)!))])
        {
            After = (who, end) => _ring.Ends.Add((who, end)), Decided = side => decided = side,
        });
        hero.Say(MAP_LOADED_REQUEST);
        FightsPart.In(hero.Hero.Player!, (fight, who) => // the hero falls in the first round, and no other
        {
            who.Fighter.Life = 0;
            fight.Rules.Fallen.Add(who.Fighter);
            // The monster stands last, as its side is the second; dazed, it can't strike down the
            // friend in the same round.
            fight.Rules.Fighters[^1].Lay(new(ELasting.Dazed, 1, 1, 1, EStateType.Enchantment, 0, 0));
        });
        for (var i = 0; i < 400 && _ring.Ends.Count == 0; i++) _ring.Pass(TimeSpan.FromSeconds(1));
        hero.Say(MAP_LOADED_REQUEST);
        // Whoever fell has not won, even where his side has: with the Sentry side 1 is the winner
        // and HasWon is still false.
        Assert.False(Assert.Single(_ring.Ends).End.HasWon);
        Assert.Equal(winner, decided);
        Assert.Contains(hero.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.Contains(news));
    }

    /// <summary>A trick has its price even where it changes nothing, so it is refused there.</summary>
    [Theory]
    [InlineData(51, 8, "Hardly anybody"), InlineData(41, 8, null), InlineData(41, 3, "Nobody here casts"), InlineData(34, 3, null), InlineData(41, 5, "all your life")]
    public void Nobody_pays_for_a_trick_that_would_change_nothing(int monster, int trick, string? why)
    {
        var hero = new Visitor(World);
        hero.Hero.Level = 9;
        // Full life is what makes trick 5 pointless in the last case. The level is set first, so
        // that Most is read for level 9.
        hero.Hero.Condition = hero.Hero.Most;
        _ring.Begin([hero], monster);
        hero.Say(MAP_LOADED_REQUEST);
        // A refused trick still stands in the list and carries the reason; Single would fail if it
        // were left out. The last list is the one in force.
        var button = hero.Heard<UpdateButtonsResponseMessage>(DODGES_LIST_RESPONSE).Last().Buttons.Single(button => button.Id == trick);
        if (why is null) Assert.Null(button.DisableCause);
        else Assert.Contains(why, button.DisableCause);
    }

    [Fact]
    public void No_trick_for_a_blow_is_wasted_on_thin_air()
    {
        const int cobble = 51, fromTheShoulder = 1;
        var hero = new Visitor(World, trade: ERPGClass.PRIEST);
        hero.Hero.Level = 2;
        _ring.Begin([hero], cobble);
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Null(WhyNot()); // the hero may still walk there
        // The hero ends the walk where he stands, so the striking phase finds the enemy still out
        // of reach and the newest list says so.
        hero.Say(END_TURN_REQUEST, new SingleIntMessage(1));
        for (var i = 0; i < 5; i++) _ring.Pass(TimeSpan.FromSeconds(1));
        Assert.Contains("within your reach", WhyNot());
        string? WhyNot() => hero.Heard<UpdateButtonsResponseMessage>(DODGES_LIST_RESPONSE).Last().Buttons.Single(static button => button.Id == fromTheShoulder).DisableCause;
    }

    [Fact]
    public void Nobody_leaves_a_fight_by_a_door()
    {
        const int smithy = 13;
        var hero = new Visitor(World);
        _ring.Begin([hero], Ring.Sentry);
        // Both requests come in the middle of the fight, and neither may take him to another place
        // or end his fighting.
        hero.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(smithy, 0));
        hero.Say(FIRST_COMBAT_REQUEST);
        Assert.Equal((Windford, Rest.Fighting), (World.Part<PlacesPart>().PlaceOf(hero.Hero).Id, hero.Hero.Rest));
    }

    [Theory]
    [InlineData(5, 1, 60)]
    [InlineData(6, 1, 30)]
    [InlineData(5, 2, 30)]
    public void Beginners_have_more_time_when_nobody_waits_for_them(int level, int heroes, int seconds)
    {
        Visitor[] all = [.. Enumerable.Range(0, heroes).Select(i => new Visitor(World, $"Hero {i}"))];
        foreach (var hero in all) hero.Hero.Level = level;
        _ring.Begin(all, Ring.Sentry);
        foreach (var hero in all) hero.Say(MAP_LOADED_REQUEST);
        // The message gives milliseconds, so 60 seconds are 60000. Level 5 gets them alone; level
        // 6 or a second hero brings it down to 30000.
        Assert.Equal(seconds * 1000, all[0].Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().Time);
    }

    /// <summary>His game may even stand still: then no pictures are seen, either.</summary>
    [Theory]
    [InlineData(false, 6), InlineData(true, 10)]
    public void Friends_soon_go_on_without_whoever_has_left_his_screen(bool standsStill, int phases)
    {
        Visitor[] all = [new(World, "Mila"), new(World, "Yaroslav")];
        foreach (var hero in all) hero.Hero.Learn(3000);
        _ring.Begin(all, Ring.Sentry);
        foreach (var hero in all) hero.Say(MAP_LOADED_REQUEST);
        int[] seconds = [.. Enumerable.Range(0, phases).Select(_ => Wait())];
        // The waits were taken one after another, so index 0 is the first phase. It lasts long
        // because the second hero ends no turn; by the fifth the wait must have shrunk to under 10
        // seconds, and the last must be as short.
        Assert.True(seconds[0] >= 30 && seconds[4] < 10 && seconds[^1] < 10, string.Join(", ", seconds));

        int Wait()
        {
            var (phase, passed) = (Phase(), 0);
            all[0].Say(END_TURN_REQUEST, new SingleIntMessage(phase));
            for (; Phase() == phase && passed < 90; passed++)
            {
                _ring.Pass(TimeSpan.FromSeconds(1));
                // When the game stands still, the end of the pictures is reported by the first
                // hero alone, so the world has to go on without the other's word there as well.
                foreach (var hero in standsStill ? all[..1] : all) hero.Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(phase));
            }
            return passed;
        }

        int Phase() => all[0].Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum;
    }

    [Fact]
    public void Whoever_comes_while_the_pictures_are_shown_is_waited_for()
    {
        Visitor hero = new(World, "Mila"), friend = new(World, "Yaroslav");
        foreach (var one in new[] { hero, friend }) one.Hero.Learn(3000);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        while (hero.Heard<AnimationResponseMessage>(ANIMATION_RESPONCE).All(static script => script.Groups.Count == 0)) EndPhase();
        // The friend joins while the pictures run and the hero has not yet reported their end.
        World.Part<FightsPart>().JoinCompanion(friend.Hero, hero.Hero);
        var phase = Phase();
        _ring.Pass(TimeSpan.FromSeconds(1));
        hero.Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(phase));
        // The hero is ready, but the friend has not loaded the map, and the phase must wait for
        // him; his request then starts the next one without any time passing.
        Assert.Equal(phase, Phase());
        friend.Say(MAP_LOADED_REQUEST);
        Assert.Equal(phase + 1, Phase());

        int Phase() => hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum;

        void EndPhase()
        {
            hero.Say(END_TURN_REQUEST, new SingleIntMessage(Phase()));
            _ring.Pass(TimeSpan.FromSeconds(0.6));
        }
    }

    /// <summary>Not as much as before the enemy had put on a thick coat of stone.</summary>
    [Fact]
    public void A_spell_hurts_as_much_as_it_says()
    {
        const int councillor = 53, remark = 10;
        var hurt = 0;
        var hero = new Visitor(World, trade: ERPGClass.MAGE);
        _ring.Begin([hero], councillor);
        FightsPart.In(hero.Hero.Player!, (fight, who) =>
        {
            var (rules, enemy) = (fight.Rules, fight.Rules.Fighters[^1]);
            // The coat is laid before Explain is asked, so the range it says must already count
            // the coat in.
            enemy.Lay(new(ELasting.StoneCoat, 0, 9, 900, EStateType.Enchantment, 52, 0));
            var said = fight.Buttons.Explain(who, new() { ButtonType = (int)EQuickButtonType.SPELL, ButtonId = remark, TargetId = enemy.Id }).ActionEffectMessage!.ActionEffectItems[0];
            // Life, mana and units are refilled before each cast, so it can be paid and the damage
            // is measured from full life.
            for (var casts = 0; casts < 30; casts++)
            {
                (enemy.Life, who.Fighter.Mana, who.Fighter.ActingUnits) = (enemy.MostLife, 99, 4);
                // Cast returns true for a spell that fails, too; such a one leaves the enemy's
                // life at its most.
                Assert.True(rules.Cast(who.Fighter, new Lore(World.Tables).Spells[remark], enemy));
                if (enemy.Life == enemy.MostLife) continue; // it has failed
                hurt++;
                Assert.InRange(enemy.MostLife - enemy.Life, said.MinEffect, said.MaxEffect);
            }
        });
        // Without this the test would pass if all 30 casts had failed.
        Assert.NotEqual(0, hurt);
    }

    /// <summary>The player reads it before he chooses a spell, not by losing his phase.</summary>
    [Theory]
    [InlineData(ELasting.Silenced, 4)]
    [InlineData(ELasting.Dazed, 0)]
    public void Whoever_can_cast_nothing_is_told_so(ELasting what, int units)
    {
        var hero = new Visitor(World, trade: ERPGClass.MAGE);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        // The book must offer something at first, or the zeros at the end would prove nothing.
        Assert.Contains(Book(), spell => spell.Probability > 0);
        FightsPart.In(hero.Hero.Player!, (_, who) => who.Fighter.Lay(new(what, 2, 2, 1, EStateType.Enchantment, 52, 0)));
        for (var phases = 0; phases < 3; phases++)
        {
            hero.Say(END_TURN_REQUEST, new SingleIntMessage(hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum));
            _ring.Pass(TimeSpan.FromSeconds(3));
            hero.Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(2));
            _ring.Pass(TimeSpan.FromSeconds(1));
        }
        Assert.All(Book(), spell => Assert.Equal(0, spell.Probability));
        // Silence leaves him the 4 acting units, while a daze takes them too.
        Assert.Equal(units, hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().ActionTimeUnits);

        List<RefreshSpellbookResponseItem> Book() => hero.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).Last().Items;
    }

    /// <summary>Between players it happens in the middle of a phase, and a spell that was chosen already fails.</summary>
    [Fact]
    public void Whoever_is_silenced_by_another_player_sees_it_at_once()
    {
        const int hush = 52, remark = 10;
        var (one, other) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        one.Hero.Level = 6;
        one.Hero.Condition = one.Hero.Most;
        one.Hero.SpellBook.Learned.Add(hush);
        World.Part<FightsPart>().Begin(new(Ring.Cellar, [Side.Of(one.Hero), Side.Of(other.Hero)]));
        foreach (var hero in new[] { one, other }) hero.Say(MAP_LOADED_REQUEST);
        ((LoadedDice)World.Dice).Load(0);
        // Cast in phase 1 with no turn ended after it, so the other's book has to change at once.
        one.Say(CASTSPELL_REQUEST, new CastSpellRequestMessage(hush, 1) { Targets = [new(1) { UserId = other.Hero.UserId }] });
        Assert.All(other.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).Last().Items, spell => Assert.Equal(0, spell.Probability));
        FightsPart.In(other.Hero.Player!, (fight, who) =>
        {
            // Takes out what the script holds so far, so that the group taken below is that of the
            // fizzled spell alone.
            _ = fight.Rules.Script.Take(isEndOfPhase: false);
            // The order goes to the rules directly, like one that was chosen before the silence
            // came.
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
        // The fixed seed gives the same races, levels and monsters on each run.
        var (dice, used) = (new Random(7), 0);
        var (monsters, races, trades) = (World.Tables["monsters"].Rows, World.Tables["races"].Rows, Enum.GetValues<ERPGClass>());
        for (var i = 0; i < heroes; i++)
        {
            var trade = trades[i % trades.Length];
            var folk = races.Where(race => race.List("classes").Contains($"{(int)trade}")).ToArray();
            var hero = new Visitor(World, $"Hero {i}", trade, (ERaces)folk[dice.Next(folk.Length)].Id);
            Equip(hero.Hero, level: dice.Next(1, 13));
            for (var fight = 0; fight < fightsOfEach; fight++)
            {
                foreach (var thing in flasks) hero.Hero.Things.Give(thing);
                // Counted after the gift, as unused flasks pile up from fight to fight: those
                // still in the bag and those the ledger saw used must add up to this.
                var before = flasks.Select(hero.Hero.Things.Count).ToArray();
                hero.Hero.Condition = hero.Hero.Most;
                // A new duel starts to read at the first message, so those of the last fight must
                // be gone, or it would play them over.
                hero.Told.Clear();
                _ring.Begin([hero], monsters[dice.Next(monsters.Count)].Id);
                var duel = _ring.Duel(hero);
                duel.Fight();
                Assert.NotNull(duel.Result);
                Assert.Empty(duel.Ledger.Faults);
                Assert.Equal(before, flasks.Select(thing => hero.Hero.Things.Count(thing) + duel.Ledger.UsesOf(thing)));
                used += hero.Heard<UseButtonResponseMessage>(USE_BUTTON_RESPONCE).Count();
            }
            hero.Lose();
        }
        // Over 1000 fights that is 3000 to 20000 uses, 3 to 20 a fight on average, which shows
        // that buttons are really pressed.
        Assert.InRange(used, 3 * _ring.Ends.Count, 20 * _ring.Ends.Count);
        Assert.Equal(heroes * fightsOfEach, _ring.Ends.Count);
    }

    /// <summary>As heroes of the world are at that level, and with all spells that there are.</summary>
    private void Equip(Hero hero, int level)
    {
        hero.Level = level;
        // Last picks the best outfit up to the level if the rows stand in rising order of level:
        // at level 7 one for level 5 beats one for 3.
        var outfit = World.Tables["outfits"].Rows.Last(row => row.Int("class") == (int)hero.Class && row.Int("level") <= level);
        foreach (var thing in outfit.Numbers("wears_man").Concat(outfit.Numbers("wears"))) hero.Body.PutOn(hero.Things.Give(thing).Id);
        hero.SpellBook.Learned.AddRange(World.Tables["spells"].Rows.Where(spell => spell.Int("level") <= level).Select(spell => spell.Id));
    }

    /// <summary>It is no row of the table of things.</summary>
    [Fact]
    public void An_artefact_in_the_bag_is_in_nobodys_way()
    {
        var hero = new Visitor(World);
        var ring = World.Kinds[311] with { Id = 1_000_001 };
        // The kind is entered among the artefacts before the ring is given, since no table knows
        // its id.
        World.Get<Artefacts>().Kinds[ring.Id] = ring;
        hero.Hero.Things.Give(ring.Id);
        _ring.Begin([hero], Ring.Sentry);
        _ring.Duel(hero).Fight();
        Assert.Single(_ring.Ends);
    }

    [Fact]
    public void Whoever_flees_has_lost_and_stands_in_town()
    {
        var hero = new Visitor(World);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        // No time passes after the request, so the end and the map have to come at once.
        hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        Assert.False(Assert.Single(_ring.Ends).End.HasWon);
        Assert.False(hero.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().Delayed);
        Assert.False(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void Nobody_is_in_two_fights()
    {
        var hero = new Visitor(World);
        _ring.Begin([hero], Ring.Sentry);
        // The first fight is still open, so the same hero is refused for a second.
        Assert.Throws<Refusal>(() => _ring.Begin([hero], Ring.Sentry));
    }
}
