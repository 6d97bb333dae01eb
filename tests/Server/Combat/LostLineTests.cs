/*
 * Breaks and restores connections around a fight, and moves the Ring's clock by hand to see what
 * the fight does meanwhile. Lose() cuts a visitor off, and Return() gives a new Visitor for the
 * same hero, who has to speak from then on. The ends of fights are collected in _ring.Ends, one
 * for each hero. The limits tested are ten minutes without anybody and a short wait for one who is
 * away while another is ready.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A fight waits for players who are slow or away, but not for ever.</summary>
public sealed class LostLineTests
{
    private const int Windford = 2;
    private static readonly TimeSpan TenMinutes = TimeSpan.FromMinutes(10);

    private readonly Ring _ring = new();

    private World World => _ring.World;

    [Fact]
    public void Without_anybody_the_clock_stands_still_and_whoever_returns_goes_on()
    {
        var hero = new Visitor(World);
        _ring.Begin([hero], Ring.Sentry);
        var duel = _ring.Duel(hero);
        hero.Say(MAP_LOADED_REQUEST);
        duel.Pass(TimeSpan.FromSeconds(0));
        hero.Lose();
        // Nine minutes stay below the ten after which the fight is called off, but are far more
        // than a round lasts. Had they counted, no time would be left in the round below.
        _ring.Pass(TimeSpan.FromMinutes(9));
        var returned = hero.Return();
        returned.Say(MAP_LOADED_REQUEST);
        Assert.Equal(Ring.Cellar, returned.Heard<TwoIntMessage>(LOCATIONID_RESPONCE).Last().Value1);
        Assert.InRange(returned.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().Time, 1, 30_000);
        _ring.Duel(returned).Fight();
        Assert.Single(_ring.Ends);
    }

    [Fact]
    public void A_fight_waits_for_a_slow_machine()
    {
        var hero = new Visitor(World);
        _ring.Begin([hero], Ring.Sentry);
        // The hero is connected but hasn't loaded his map, and so the first round must not have
        // begun without him.
        _ring.Pass(TimeSpan.FromMinutes(5));
        hero.Say(MAP_LOADED_REQUEST);
        Assert.Equal(1, hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Single().RoundNum);
    }

    [Fact]
    public void A_fight_without_anybody_has_never_happened()
    {
        var hero = new Visitor(World);
        // Taken before the fight, to show that calling it off leaves neither wounds nor a change
        // of money.
        var before = (hero.Hero.Condition, hero.Hero.Money.Talls);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        hero.Lose();
        _ring.Pass(TenMinutes);
        Assert.True(Assert.Single(_ring.Ends).End.IsUndone);
        Assert.Equal(before, (hero.Hero.Condition, hero.Hero.Money.Talls));
        var returned = hero.Return();
        Assert.Equal(Windford, returned.Heard<TwoIntMessage>(LOCATIONID_RESPONCE).Last().Value1);
        Assert.Contains("called off", returned.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message);
    }

    /// <summary>Each lost connection would call the fight off after ten minutes without a return.</summary>
    [Fact]
    public void Whoever_loses_his_line_twice_and_returns_keeps_his_fight()
    {
        var hero = new Visitor(World);
        hero.Say(FIRST_COMBAT_REQUEST); // there is no hurry in it
        hero.Say(MAP_LOADED_REQUEST);
        // Lines are lost at minutes 0 and 1, and the clock ends at minute 12. A countdown that
        // survived its hero's return would run out at minute 10 or 11 and end the fight.
        for (var i = 0; i < 2; i++)
        {
            hero.Lose();
            _ring.Pass(TimeSpan.FromMinutes(1));
            hero = hero.Return();
        }
        hero.Say(MAP_LOADED_REQUEST);
        _ring.Pass(TenMinutes);
        Assert.True(FightsPart.IsFighting(hero.Hero));
    }

    [Fact]
    public void A_fight_begins_for_whoever_returns_first()
    {
        var (one, other) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        _ring.Begin([one, other], Ring.Sentry);
        one.Lose();
        other.Lose();
        one = one.Return();
        one.Say(MAP_LOADED_REQUEST);
        // Yaroslav stays away, and 21 seconds are enough for the round to begin without him.
        _ring.Pass(TimeSpan.FromSeconds(21));
        Assert.Single(one.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE));
    }

    [Fact]
    public void Two_friends_fight_together_and_one_goes_on_when_the_other_is_away()
    {
        var (one, other) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        one.Hero.Learn(3000);
        other.Hero.Learn(3000);
        var staff = other.Hero.Body.At(SlotType.RIGHTHANDSLOT)!;
        // The staff is so worn that this fight takes it out of the hand, which the absent owner
        // must read in his news.
        World.Things.Put(staff with { Wear = 1 });
        _ring.Begin([one, other], Ring.Sentry, Ring.Sentry);
        other.Say(MAP_LOADED_REQUEST);
        other.Lose();
        _ring.Duel(one).Fight();
        // Each friend gets an end of his own, and the absent one wins too.
        Assert.Equal(2, _ring.Ends.Count);
        Assert.All(_ring.Ends, end => Assert.True(end.End.HasWon));
        var news = other.Return().Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message;
        Assert.Contains("without you", news);
        Assert.Contains($"in your bag now: {World.Kinds[staff.Thing].Name("en")}", news);
    }
}
