/*
 * Holds the danger rating of scouting against real fights. The first test lets a lone hero fight
 * the listed monsters through Battles and compares the share of wins with the range given for that
 * ratio of strength. The second pins what Danger.RatingOf returns as life, guards and company
 * change, and alters the live hero inside turns.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>What scouting promises, held against fights.</summary>
public sealed class DangerTests
{
    /// <summary>The client has a word for each of these shares of their strength; a fight with the attack button alone is won so often in 100.</summary>
    [Theory]
    [InlineData(0.2, 0.5, 0, 25), InlineData(0.5, 0.7, 25, 60), InlineData(0.7, 0.85, 50, 85), InlineData(0.85, 1.15, 75, 97), InlineData(1.15, 1.3, 88, 100), InlineData(1.3, 2.2, 95, 100)]
    public void Each_word_about_danger_means_what_happens(double from, double to, int least, int most)
    {
        using var country = new Country();
        var (battles, lore, muster) = (new Battles(), new Lore(country.World.Tables), new Muster(new Lore(country.World.Tables)));
        var (won, fought) = (0, 0);
        foreach (var level in Enumerable.Range(1, 10))
            foreach (var life in new[] { 1, 0.75, 0.5 })
                foreach (var kind in new[] { 31, 42, 41, 32, 61, 33, 43, 52, 34, 53 }.Select(id => new MonsterKind(country.World.Tables["monsters"].Find(id)!)))
                {
                    // The ratio is level times share of life over the monster's level: level 4
                    // with 0.75 life against level 5 gives 3 / 5 = 0.6, which belongs to the row
                    // 0.5 to 0.7. The upper bound is excluded, so neighbouring rows share no
                    // pairing.
                    if (100 * level * life / (100 * kind.Level) is var ratio && (ratio < from || ratio >= to)) continue;
                    for (var trade = 1; trade <= 6; trade++)
                    {
                        var hero = muster.Hero(LocalSheets.Of(lore, ERaces.RACE_HUMAN, (ERPGClass)trade, isWoman: false, new(level)), 1, 1);
                        hero.Life = (int)(hero.MostLife * life);
                        won += battles.Fight([hero], [muster.Monster(kind, -1, 2)]).Winner == 1 ? 1 : 0;
                        fought++;
                    }
                }
        // Integer division drops the fraction first, so 25.9 wins in 100 count as 25; both limits
        // are included.
        Assert.InRange(100 * won / fought, least, most);
    }

    [Fact]
    public void It_counts_what_he_wears_the_life_that_he_has_and_who_comes_along()
    {
        using var country = new Country();
        country.Change(() => country.Hero.Level = 7);
        var wolf = new Guard(41, 1);
        country.Change(() => country.Hero.Condition = country.Hero.Most);
        Assert.Equal(490, Danger.RatingOf(country.Hero, wolf, Side.Of(country.Hero))); // a beginner's clothes
        // Four entries of equal strength double the rating, they don't multiply it by four.
        Assert.Equal(980, Danger.RatingOf(country.Hero, wolf, Side.Of(country.Hero, country.Hero, country.Hero, country.Hero)));
        Assert.Equal(294, Danger.RatingOf(country.Hero, wolf with { IsOld = true }, Side.Of(country.Hero)));
        country.Change(() => country.Hero.Condition = country.Hero.Most with { Life = country.Hero.Most.Life / 10 });
        Assert.Equal(49, Danger.RatingOf(country.Hero, wolf, Side.Of(country.Hero)));

        var beginner = new Visitor(country.World, "Mila").Hero;
        country.Change(() => (country.Hero.Level, beginner.Level) = (8, 1));
        country.Change(() => country.Hero.Condition = country.Hero.Most);
        // The cast keeps the fraction of the quotient. A companion of level 1 may move the rating
        // of a hero of level 8 by 2 in 100 at most.
        Assert.Equal(1, (double)Danger.RatingOf(country.Hero, wolf, Side.Of(country.Hero, beginner)) / Danger.RatingOf(country.Hero, wolf, Side.Of(country.Hero)), 0.02);
    }
}
