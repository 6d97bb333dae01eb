/*
 * Checks whom a Mind picks as the enemy. The fights are built straight from Muster and Fight,
 * without a World or messages, and with seeded dice, so that each run gives the same result. One
 * test sets life and distance by hand; the other plays many fights and compares how often the
 * first hero is chosen with his fair share.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class MindTests
{
    private static readonly Lore Lore = new(Tables.Read());

    /// <summary>One hero stands next to the wolf, the other three cells away.</summary>
    [Theory]
    [InlineData(100, 100, "near"), InlineData(60, 100, "near"), InlineData(40, 100, "far"), InlineData(0, 10, "far")]
    public void A_monster_goes_for_who_has_much_life_and_is_near(int near, int far, string goesFor)
    {
        var fight = new Fight(new(9, []), new Random(1));
        var wolf = new Muster(Lore).Monster(new(Lore.Tables["monsters"].Find(41)!), -1, 2);
        fight.Add(wolf, [new(4, 4)]);
        fight.Add(HeroWith(near, id: 1), [new(5, 4)]);
        fight.Add(HeroWith(far, id: 2), [new(7, 4)]);
        // Being near outweighs 60 life against 100, but not 40 against 100. A near hero without
        // life is no target, even if the other has only 10.
        Assert.Equal(goesFor == "near" ? 1 : 2, new Mind(fight, new Random(1)).EnemyOf(wolf)!.Id);
    }

    /// <summary>In a heap the host is no more of a target than the others.</summary>
    [Theory]
    [InlineData(4), InlineData(6)]
    public void Everybody_against_everybody_is_against_nobody_in_particular(int heroes)
    {
        const int heaps = 200, court = 9004, host = 1;
        // Ids begin at 1 and serve as the index, so place 0 stays empty.
        var (dice, chosen) = (new Random(1), new int[heroes + 1]);
        for (var heap = 0; heap < heaps; heap++)
        {
            var fight = new Fight(new(Lore.Tables["places"].Find(court)!), dice);
            var mind = new Mind(fight, dice);
            for (var id = host; id <= heroes; id++)
                fight.Add(new Muster(Lore).Hero(LocalSheets.Of(Lore, ERaces.RACE_HUMAN, (ERPGClass)dice.Next(1, 7), isWoman: dice.Next(2) == 0, new(Level: 5)), id, team: id), fight.Ground.Ring);
            while (!fight.IsOver)
            {
                fight.BeginRound();
                foreach (var fighter in fight.Standing.ToArray()) mind.Walk(fighter);
                // Choices are counted after everybody has walked, and just before each one acts.
                // The copy is needed because fighters may fall during the loop.
                foreach (var fighter in fight.Standing.ToArray())
                {
                    if (mind.EnemyOf(fighter) is { } enemy) chosen[enemy.Id]++;
                    mind.Act(fighter);
                }
            }
        }
        // 1.0 is the fair share. If 4 heroes are chosen 1000 times in all, the host may have 213
        // to 275 of them.
        Assert.InRange(chosen[host] * heroes / (double)chosen.Sum(), 0.85, 1.1);
    }

    private static Fighter HeroWith(int life, int id)
    {
        var hero = new Muster(Lore).Hero(LocalSheets.Of(Lore, ERaces.RACE_HUMAN, ERPGClass.RANGER, isWoman: false, new(Level: 4)), id, 1);
        hero.Life = life;
        return hero;
    }
}
