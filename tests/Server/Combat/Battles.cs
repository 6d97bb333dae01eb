using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>Plays many fights without a world, between fighters without players.</summary>
public sealed class Battles
{
    /// <summary>The fights of each level, one after the other: the ids of the monsters; 0 for none, below 0 for an old one.</summary>
    public static readonly IReadOnlyDictionary<int, int[][]> Met = new Dictionary<int, int[][]>
    {
        [1] = [[31]], [2] = [[42]], [3] = [[41], [51]], [4] = [[32], [61]], [5] = [[32], [61], [-41]],
        [6] = [[33], [43], [71]], [7] = [[52]], [8] = [[34], [53]], [9] = [[34], [53], [33, 31]], [10] = [[-34], [-53]],
    };

    /// <summary>A man's and a woman's race, by class.</summary>
    private static readonly (int Man, int Woman)[] Folk = [(0, 0), (12, 10), (8, 10), (13, 11), (8, 9), (13, 12), (13, 11)];

    private readonly Random _dice = new(1);
    private readonly Lore _lore = new(Tables.Read());
    private readonly Muster _muster;

    public Battles() => _muster = new(_lore);

    /// <returns>Victories in 100, and the rounds of a fight.</returns>
    /// <param name="thinks">As a player does who has learnt how, instead of pressing the attack button.</param>
    public (double Wins, double Rounds) Play(int trade, int level, int times, bool thinks = false)
    {
        var (wins, rounds) = (0, 0);
        for (var i = 0; i < times; i++)
        {
            var isWoman = i % 2 == 1;
            var sheet = LocalSheets.Of(_lore, (ERaces)(isWoman ? Folk[trade].Woman : Folk[trade].Man), (ERPGClass)trade, isWoman, new(level));
            var foes = Met[level][i / 2 % Met[level].Length];
            var hero = _muster.Hero(sheet, 1, 1);
            foreach (var move in _lore.Moves.Values.Where(move => thinks && move.Level <= level)) hero.Moves.Add(move, 0);
            var fight = Fight([hero], [.. foes.Select((kind, n) => Monster(kind, -1 - n))]);
            wins += fight.Winner == 1 ? 1 : 0;
            rounds += fight.Round;
        }
        return (100.0 * wins / times, (double)rounds / times);
    }

    public Fight Fight(Fighter[] heroes, Fighter[] monsters)
    {
        var fight = new Fight(new Ground(_lore.Tables["places"].Find(9002)!), _dice);
        var mind = new Mind(fight, _dice);
        var thinker = new Thinker(fight, mind);
        foreach (var hero in heroes) fight.Add(hero, fight.Ground.Sides[0]);
        foreach (var monster in monsters) fight.Add(monster, fight.Ground.Sides[1]);
        while (!fight.IsOver)
        {
            fight.BeginRound();
            foreach (var fighter in fight.Standing.ToArray())
            {
                if (fighter.Moves.Count > 0) thinker.Walk(fighter);
                else mind.Walk(fighter);
            }
            foreach (var fighter in fight.Standing.ToArray())
            {
                if (fighter.Moves.Count > 0) thinker.Act(fighter);
                else mind.Act(fighter);
            }
        }
        return fight;
    }

    private Fighter Monster(int kind, int id) => _muster.Monster(new(_lore.Tables["monsters"].Find(Math.Abs(kind))!, kind < 0), id, 2);
}
