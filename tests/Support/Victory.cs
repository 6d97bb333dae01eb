using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>For tests of what comes behind a fight.</summary>
public static class Victory
{
    /// <summary>Lets all enemies of a player fall: he wins as soon as the fight goes on.</summary>
    public static void FellFoes(this Player player) => FightsPart.In(player, static (fight, who) =>
    {
        foreach (var foe in fight.Rules.Fighters.Where(fighter => fighter.Team != who.Fighter.Team))
        {
            foe.Life = 0;
            fight.Rules.Fallen.Add(foe);
        }
    });
}
