/*
 * Plays through curses, cleansings and complaints, mostly as requests from one player, and checks
 * both the words that come back and what the effects do to purses, armour and fights. Each test
 * gets its own Country, because the test class is built anew for each of them. Curse, Cleanse and
 * Complain wrap a request and its answer into a pair of success and words. State that no request
 * can bring about quickly is set through Change, so that it happens within a turn of the world.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>What heroes can do to each other without a weapon: altars and complaints.</summary>
public sealed class GrudgeTests : IDisposable
{
    private const int ComplaintsWindow = 79, CastleBackSoon = 33;

    private readonly Country _country = new();

    public void Dispose() => _country.Dispose();

    private (bool, string?) Curse(string name) => _country.Ask(OFFENCE_REQUEST, new TextMessage(name), TARVO3D_ALTAR_OF_DESTRUCTION_OFFENCE_RESPONSE);
    private (bool, string?) Cleanse(string name) => _country.Ask(HEALING_REQUEST, new TextMessage(name), TARVO3D_ALTAR_OF_LIFE_CLEANING_RESPONSE);
    /// <summary>
    /// Grom is always the target. With asksPrice the answer names the price and no silver is taken;
    /// without it the same request pays.
    /// </summary>
    private (bool, string?) Complain(bool asksPrice, int hours, params List<int> parts) =>
        _country.Ask(CREATE_ASSASSINATION_REQUEST, new CreateAssassinationRequestMessage("Grom", asksPrice, hours) { Injury = parts }, STANDARD_RESPONCE);

    /// <summary>
    /// The steps build on each other: the place is refused first, then the missing valour, then the
    /// name, and each later refusal needs the curse or cleansing before it.
    /// </summary>
    [Fact]
    public void Altars_take_valour_and_say_why_they_refuse()
    {
        Assert.Equal((false, "This can't be done from here"), Curse("grom"));
        _country.GoTo(CastleBackSoon);
        Assert.Equal((false, "This takes 2 valour. It is given for fights with other heroes."), Curse("grom"));
        _country.Change(() => _country.Hero.Earn(new(Valour: 5)));
        Assert.Equal((false, "There is no hero of that name. Check the spelling."), Curse("Gromm"));
        Assert.Equal((false, "Grom has neither curse nor injury"), Cleanse("Grom"));
        Assert.Equal((true, "Grom is cursed: less luck and quickness for some hours"), Curse("Grom"));
        Assert.Equal((false, "Grom is cursed already"), Curse("Grom"));
        Assert.Equal((true, "Grom is free of curses and injuries, and new curses don't work for a while"), Cleanse("Grom"));
        Assert.Equal((false, "Grom has just been cleansed. Curses don't work for a while."), Curse("Grom"));
        // Of the 5 valour earned the curse takes 2 and the cleansing 1; the refusals take nothing.
        Assert.Equal(2, _country.Hero.Money.Warrior);
    }

    [Fact]
    public void A_complaint_is_priced_paid_read_out_and_answered_next_morning()
    {
        _country.GoTo(ComplaintsWindow);
        _country.Change(() => _country.Hero.Earn(new(Silver: 100)));
        // Read after the gift of 100, so that the comparisons below see just the price of the
        // complaint.
        var silver = _country.Hero.Money.Talls;
        Assert.Equal((true, "Price: 60 silver. Read out within ten minutes. Grom may complain back."), Complain(true, 6, 1, 3));
        Assert.Equal(silver, _country.Hero.Money.Talls);
        Assert.Equal((true, ""), Complain(false, 6, 1, 3));
        Assert.Equal(silver - 60, _country.Hero.Money.Talls);
        // The complaint is read out at some moment within ten minutes, so the whole span has to
        // pass before its effect on Grom can be relied on.
        _country.Game.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal((false, "Grom still feels the last complaint. Try again later."), Complain(true, 6, 1));
        Assert.Contains(_country.Hero.Get<WaitingLines>().Lines, static line => line.Words.In("en").Contains("For 6 hours Grom has half the armour", StringComparison.Ordinal));

        // Grom's own complaint comes overnight; from here on the injury is the hero's, not Grom's.
        _country.WaitForMorning();
        Assert.Contains(_country.Visitor.Heard<RefreshEnchantmentsPanelResponseMessage>(REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE).SelectMany(panel => panel.Enchantments),
            effect => effect is { Id: EffectsPart.Injury, Add: true });
        var hint = _country.Visitor.Ask<EnchantmentHintByGroupResponseMessage>(USER_ENCHANTMENTS_HINT_BY_GROUP_REQUEST, new TwoIntMessage(_country.Hero.UserId, EffectsPart.Injury), USER_ENCHANTMENTS_HINT_BY_GROUP_RESPONSE);
        // The value is a percentage: -50 is the same half of the armour that the line about Grom
        // speaks of. Both calls of Single also demand one item with one action.
        Assert.Equal(-50, Assert.Single(Assert.Single(hint.Items).Actions).Value);
    }

    [Fact]
    public void Whoever_is_cursed_reads_what_helps()
    {
        _country.Change(() => _country.World.Part<EffectsPart>().LayCurse(new(_country.Hero)));
        Assert.Contains(_country.Hero.Get<WaitingLines>().Lines, static line => line.Words.In("en").Contains("altar of life", StringComparison.Ordinal));
    }

    [Fact]
    public void Curses_and_injuries_are_felt_in_fights()
    {
        // Fighter() builds a new fighter from the hero as he is at that moment, so it has to be
        // called once before the effects are laid and once after.
        var before = Fighter();
        _country.Change(() =>
        {
            var effects = _country.World.Part<EffectsPart>();
            effects.Lay(_country.Hero, EffectsPart.Curse);
            effects.Lay(new Person(_country.Hero), EffectsPart.Injury, TimeSpan.FromHours(2), part: 2);
        });
        var after = Fighter();
        Assert.Equal(15, before.Luck - after.Luck);
        // A part without armour beforehand is written as 0, since 0 / 0 would give NaN and never
        // match. Part 2 carries the injury and keeps half; part 5 has armour too and keeps it all.
        Assert.Equal([0, 0.5, 0, 0, 1], Enumerable.Range(1, 5).Select(part => before.Armour[part] == 0 ? 0 : after.Armour[part] / before.Armour[part]));

        Fighter Fighter()
        {
            var lore = new Lore(_country.World.Tables);
            return new Gathering(lore, new(new(_country.World.Tables["places"].Find(9002)!), _country.World.Dice), _ => []).Make(_country.Hero, 1).Fighter;
        }
    }

    [Fact]
    public void Heroes_of_the_world_feel_them_too()
    {
        // 9002 is looked up among the people here, while the fight of the test above looks up 9002
        // among the places; the tables number their rows separately.
        const int grom = 9002, ground = 9004, body = 2;
        var before = Armour();
        _country.Change(() => _country.World.Part<EffectsPart>().Lay(_country.World.Part<CrowdPart>().Find(grom)!, EffectsPart.Injury, TimeSpan.FromHours(2), part: body));
        // Page is a whole number, so half of an odd value is rounded down here: 15 would become 7.
        // The fight's armour is a double and is halved exactly.
        Assert.Equal(before.Page / 2, Armour().Page);
        Assert.Equal(before.Fight / 2, Armour().Fight);

        (int Page, double Fight) Armour()
        {
            var page = _country.Visitor.Ask<Tarvo3DUserInfoResponseMessage>(TARVO3D_USER_INFO_REQUEST, new IntegerStringMessage(grom), TARVO3D_USER_INFO_RESPONSE);
            var (fights, local) = (_country.World.Part<FightsPart>(), _country.World.Tables["people"].Find(grom)!);
            var armour = 0.0;
            _country.Change(() =>
            {
                // Look has to be hooked before Begin and reads the armour while the fight is being
                // announced; it is unhooked in the same turn, so the second call of Armour()
                // doesn't run it twice. Giving up frees the hero for that second fight.
                fights.Begun += Look;
                fights.Begin(new(ground, [Side.Of(_country.Hero), new Side { Locals = [local] }]));
                fights.Begun -= Look;
                FightsPart.GiveUp(_country.Hero.Player!);
            });
            return (page.BodyArmor, armour);

            void Look(RunningFight fight) => armour = fight.Rules.Find(grom)!.Armour[body];
        }
    }

    [Fact]
    public void Whoever_reads_a_complaint_out_has_to_fight_for_it()
    {
        _country.GoTo(ComplaintsWindow);
        var list = _country.Visitor.Ask<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_REQUEST, null, ASSASSINATIONS_LIST_RESPONCE).Assassinations;
        Assert.Equal([20, 30, 40], list.Select(one => one.Cost));
        Assert.True(_country.Ask(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(list[0].Id), TARVO3D_CHECK_ASSASSINATION_RESPONSE).Success);
        // The first request has been answered with success but starts no fight, and a repeat at
        // the same moment doesn't either. The same request three seconds later does.
        _country.Visitor.Say(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(list[0].Id)); // a double click
        Assert.False(FightsPart.IsFighting(_country.Hero));
        _country.Game.Pass(TimeSpan.FromSeconds(3));
        _country.Visitor.Say(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(list[0].Id));
        Assert.True(FightsPart.IsFighting(_country.Hero));

        // Taken before the fight, because the reward is reckoned from the level that he had when
        // it began.
        var (level, experience, silver) = (_country.Hero.Level, _country.Hero.Experience, _country.Hero.Money.Talls);
        _country.Visitor.Say(MAP_LOADED_REQUEST);
        _country.Game.Pass(TimeSpan.FromSeconds(3));
        _country.Hero.Player!.FellFoes();
        // Waits in steps of two seconds, for two minutes of game time at most, and stops as soon
        // as the fight is over.
        for (var i = 0; i < 60 && FightsPart.IsFighting(_country.Hero); i++) _country.Game.Pass(TimeSpan.FromSeconds(2));
        // The 20 is the cost of the first complaint on the list; the rest is half of a full
        // reward, rounded down. At level 1 that is 27 / 2 = 13 experience and 8 / 2 = 4 silver, so
        // 24 silver in all.
        Assert.Equal((experience + (15 + 12 * level) / 2, silver + 20 + (4 + 4 * level) / 2), (_country.Hero.Experience, _country.Hero.Money.Talls)); // as after any other hero
    }

    [Fact]
    public void Nobody_is_told_to_read_out_a_complaint_about_a_player()
    {
        const int grom = 9002;
        var about = new Visitor(_country.World, "Dobrawa").Hero.UserId;
        _country.GoTo(ComplaintsWindow);
        // Hung up directly, with Grom as the one who complains and a player as the target. Its id,
        // 1, is what the request below sends.
        _country.Change(() => _country.World.Get<Complaints>().Hanging.Add(new(1, grom, about, 4, [1], null)));
        Assert.Equal((false, "This one is read out without you, within ten minutes."), _country.Ask(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(1), TARVO3D_CHECK_ASSASSINATION_RESPONSE));
    }
}
