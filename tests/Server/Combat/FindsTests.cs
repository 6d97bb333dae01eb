/*
 * Checks how finds are shared when two friends fight side by side: over 40 fights each of them
 * must bring home his own part of the iron.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class FindsTests
{
    private const int Corporal = 33, Iron = 1111, Fights = 40;

    /// <summary>Else a friend at one's side would take away what only one of them carries.</summary>
    [Fact]
    public void Friends_search_one_of_each_kind()
    {
        var ring = new Ring();
        Visitor[] friends = [new(ring.World), new(ring.World, "Moth")];
        for (var i = 0; i < Fights; i++)
        {
            foreach (var friend in friends) friend.Told.Clear();
            ring.Begin(friends, Ring.Sentry, Corporal);
            FightsPart.In(friends[0].Hero.Player!, static (fight, _) =>
            {
                // With no life left in the monsters, the win doesn't hang on the dice.
                foreach (var monster in fight.Rules.Fighters.Where(static fighter => fighter.Monster is not null)) monster.Life = 0;
            });
            ring.Duel(friends[0]).Fight();
        }
        // Over 40 fights that is 10 to 30 pieces for each friend.
        Assert.All(friends, friend => Assert.InRange(ring.Ends.Where(end => end.Hero == friend.Hero).Sum(static end => end.End.Things.Count(static thing => thing == Iron)), Fights / 4, Fights * 3 / 4));
    }
}
