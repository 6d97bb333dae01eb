/*
 * Plays a hero's part in a fight against monsters, on top of the choices that Mind makes. Walk
 * corrects the hero's cover and leaves the walking to Mind. Act weighs the harm the hero can
 * expect to do against the harm that threatens him, lets Move use at most one move, and then
 * either casts a spell or strikes with each hand. The enemy must have a Monster, since its open
 * part is read without a null check.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>Fights like an experienced player: with moves, at the open part, and with the right cover, but without drinks.</summary>
public sealed class Thinker(Fight fight, Mind mind)
{
    private const double WorthIt = 0.05;

    public void Walk(Fighter hero)
    {
        // One covered part is exchanged for the one the monster aims at, so the number of covered
        // parts stays the same.
        if (mind.EnemyOf(hero) is { Monster: { } monster } && hero.Covered.Count > 0 && !hero.Covered.Contains(monster.Aims))
        {
            hero.Covered.Remove(hero.Covered.First());
            hero.Covered.Add(monster.Aims);
        }
        mind.Walk(hero);
    }

    public void Act(Fighter hero)
    {
        if (mind.EnemyOf(hero) is not { } enemy) return;
        var distance = hero.Cell.DistanceTo(enemy.Cell);
        var own = Expected(hero, enemy, distance);
        Move(hero, enemy, own, fight.EnemiesOf(hero).Sum(other => Mind.Expected(other, hero, other.Cell.DistanceTo(hero.Cell))));
        var spell = hero.Spells.Where(spell => spell.IsHarmful && Fight.ManaFor(hero, spell) <= hero.Mana).MaxBy(Burns);
        if (spell is not null && Burns(spell) > own) fight.Cast(hero, spell, enemy);
        else foreach (var hand in hero.Hands) if (!enemy.IsDown) fight.Strike(hero, hand, enemy, enemy.Monster!.Open);

        double Burns(Spell spell) => Fight.HarmOf(hero, spell, enemy) * Fight.OddsOf(hero, spell) / 100;
    }

    /// <summary>
    /// Harm left after the armour of the open part, times the chances that the enemy neither dodges
    /// nor guards it. Dodge 20 and 2 guards out of 5 leave 0.8 * 0.6 = 0.48 of it.
    /// </summary>
    private static double Expected(Fighter hero, Fighter enemy, int distance) => Fight.Behind(enemy.Armour[enemy.Monster!.Open], hero.Hands.Sum(hand => Fight.HarmOf(hero, hand, distance)))
        * (1 - enemy.Dodge / 100.0) * (1 - enemy.Guards / 5.0);

    /// <summary>The move that saves or does most for its pluck, measured in lives.</summary>
    private void Move(Fighter hero, Fighter enemy, double own, double threat)
    {
        var saved = threat / hero.Life;
        var able = hero.Moves.Where(move => move.Value <= fight.Round && move.Key.Pluck <= hero.Pluck && move.Key.Energy <= hero.Energy && Worth(move.Key) > WorthIt).Select(move => move.Key);
        if (able.MaxBy(move => Worth(move) / move.Pluck) is { } best) fight.Use(hero, best, best.Target == ETarget.Enemy ? enemy : hero);

        // An own blow of 50 against 2 guards and 200 life makes "pierce_block" worth 50 * 2 / 5 /
        // 200 = 0.1, which is above WorthIt. Words not listed are worth 0 and so aren't used.
        double Worth(Move move) => move.Does switch
        {
            "pierce_block" => own * enemy.Guards / 5 / enemy.Life,
            "evade" or "distract" => saved,
            "armour" => saved * 0.8,
            "hit" => own * 0.6 / enemy.Life,
            "heal" => Math.Min(hero.MostLife * 0.2, hero.MostLife - hero.Life) / hero.Life,
            "thorns" => threat * 0.6 / enemy.Life,
            "aim" => own * enemy.Dodge / 50 / enemy.Life,
            "ward" => enemy.Spells.Count > 0 && fight.Round % 3 == 0 ? saved : 0,
            "root" => own * (enemy.Dodge / 50.0 + (hero.Right.Reach > 3 ? 1 : 0)) / enemy.Life,
            _ => 0,
        };
    }
}
