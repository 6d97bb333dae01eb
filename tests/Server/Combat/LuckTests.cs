/*
 * Checks Luck.Comes, which draws at given odds but remembers earlier draws under the same key, so
 * that long bad runs can't happen. The first tests call it directly with seeded dice; the others
 * look at its effect in whole fights. There the two uses differ: luck with spells starts afresh in
 * each fight, while luck with finds goes on from one fight to the next.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>What is promised at 90 in 100 comes nine times in ten, and whoever goes without once doesn't go without twice.</summary>
public sealed class LuckTests
{
    private const int Wolf = 40, Wool = 1101, Corporal = 33, Iron = 1111;

    [Theory]
    [InlineData(0.02, 49), InlineData(0.2, 4), InlineData(0.45, 2), InlineData(0.9, 1), InlineData(1.08, 0)]
    public void Nothing_stays_away_longer_than_its_odds_allow(double odds, int longest)
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var (luck, dice, wait) = (new Luck(), new Random(seed), 0);
            var came = 0;
            for (var i = 0; i < 1000; i++)
            {
                wait = luck.Comes("find", odds, dice) ? 0 : wait + 1;
                came += wait == 0 ? 1 : 0;
                Assert.InRange(wait, 0, longest);
            }
            // Over 1000 draws the count may miss the promise by one at most: 449 to 451 for 0.45.
            // Odds of 1.08 count as 1.
            Assert.InRange(came, Math.Min(1, odds) * 1000 - 1, Math.Min(1, odds) * 1000 + 1);
        }
    }

    [Fact]
    public void Who_tries_once_has_the_odds_that_were_promised() =>
        Assert.InRange(Enumerable.Range(0, 10_000).Count(seed => new Luck().Comes("find", 0.2, new Random(seed))), 1800, 2200);

    [Fact]
    public void What_begins_well_comes_no_more_often()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var (luck, dice) = (new Luck(), new Random(seed));
            Assert.True(luck.Comes("find", 0.9, dice, beginsWell: true));
            // The good beginning is no gift: with it, 8 of the next 9 make 9 of 10, just what 0.9
            // promises.
            Assert.Equal(8, Enumerable.Range(0, 9).Count(_ => luck.Comes("find", 0.9, dice, beginsWell: true)));
        }
    }

    [Fact]
    public void Whoever_has_failed_in_one_fight_may_fail_in_the_next()
    {
        var (ring, failed) = (new Ring(), 0);
        var hero = new Visitor(ring.World);
        for (var i = 0; i < 10; i++)
        {
            hero.Told.Clear();
            hero.Hero.Condition = hero.Hero.Most;
            ring.Begin([hero], Ring.Sentry);
            FightsPart.In(hero.Hero.Player!, (_, who) =>
            {
                // Counts only the first try of each fight. The loop after it stops at a failure,
                // and at odds of 0.5 a success must follow. If that memory reached the next fight,
                // its first try would always succeed and the count would stay at 1 or less.
                failed += Succeeds(who) ? 0 : 1;
                while (Succeeds(who)) { } // then nothing fails for a while
                who.Fighter.Mana = 0;
            });
            ring.Duel(hero).Fight();
        }
        Assert.InRange(failed, 2, 8);

        bool Succeeds(Combatant who) => who.Fighter.SpellLuck.Comes("cast", 0.5, ring.World.Dice);
    }

    [Fact]
    public void Ten_wolves_leave_nine_balls_of_wool()
    {
        var ring = new Ring();
        var hero = new Visitor(ring.World);
        for (var i = 0; i < 10; i++)
        {
            hero.Told.Clear();
            hero.Hero.Condition = hero.Hero.Most;
            ring.Begin([hero], Wolf);
            ring.Duel(hero).Fight();
        }
        Assert.All(ring.Ends, static end => Assert.True(end.End.HasWon));
        // Exactly nine, not about nine: the draws of all ten fights share one memory.
        Assert.Equal(9, ring.Ends.Sum(static end => end.End.Things.Count(static thing => thing == Wool)));
    }

    /// <summary>Else a friend at one's side would take away what only one of them carries.</summary>
    [Fact]
    public void Friends_search_one_of_each_kind()
    {
        var ring = new Ring();
        Visitor[] friends = [new(ring.World), new(ring.World, "Moth")];
        for (var i = 0; i < 6; i++)
        {
            foreach (var friend in friends) friend.Told.Clear();
            ring.Begin(friends, Ring.Sentry, Corporal);
            // With all monsters at no life the fight is won at once, and only the search is left
            // to test.
            FightsPart.In(friends[0].Hero.Player!, static (fight, _) =>
            {
                foreach (var monster in fight.Rules.Fighters.Where(static fighter => fighter.Monster is not null)) monster.Life = 0;
            });
            ring.Duel(friends[0]).Fight();
        }
        // Each friend is counted alone, so one can't take all the iron while the other goes
        // without.
        Assert.All(friends, friend => Assert.InRange(ring.Ends.Where(end => end.Hero == friend.Hero).Sum(static end => end.End.Things.Count(static thing => thing == Iron)), 2, 4));
    }
}
