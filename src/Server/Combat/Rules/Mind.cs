namespace Ostrel.Server;

/// <summary>Decides for fighters without a player: monsters fight by their habits, heroes with the attack button and their spells.</summary>
public sealed class Mind(Fight fight, Random dice)
{
    /// <summary>A helpful spell has to be worth so much, in lives.</summary>
    private const double WorthIt = 0.08;

    /// <summary>The enemy whom a fighter attacks: one with much life who is near.</summary>
    public Fighter? EnemyOf(Fighter fighter) => fight.EnemiesOf(fighter).MaxBy(enemy => enemy.Life / (1.0 + fighter.Cell.DistanceTo(enemy.Cell)));

    /// <summary>Plays a fighter's walking phase: he comes within reach, or casts what helps.</summary>
    /// <returns>True if the fighter has left his cell.</returns>
    public bool Walk(Fighter fighter)
    {
        if (fighter.IsDown || EnemyOf(fighter) is not { } enemy) return false;
        var (distance, reach) = (fighter.Cell.DistanceTo(enemy.Cell), fighter.Right.Reach);
        if (enemy.Has(ELasting.Rooted, fight.Round) && reach > 3 && distance == 1) return Approach(fighter, enemy, 3);
        if (distance > reach && !ShouldStandStill(fighter, enemy)) return Approach(fighter, enemy, Math.Min(reach, 2));
        if (fighter.Monster is null) Help(fighter, enemy);
        return false;
    }

    /// <summary>Plays a fighter's phase of blows.</summary>
    public void Act(Fighter fighter)
    {
        if (fighter.IsDown || fighter.Has(ELasting.Dazed, fight.Round) || EnemyOf(fighter) is not { } enemy) return;
        if (fighter.Monster is { } monster)
        {
            if (NextSpell(fighter) is { } spell) fight.Cast(fighter, spell, spell.Target == ETarget.Enemy ? enemy : fighter);
            else fight.Strike(fighter, fighter.Right, enemy, dice.NextDouble() < 0.5 ? monster.Aims : dice.Next(1, 6));
            return;
        }
        var best = CastableSpells(fighter, harmful: true).MaxBy(spell => Expected(fighter, spell, enemy));
        if (best is not null && Expected(fighter, best, enemy) > Expected(fighter, enemy, fighter.Cell.DistanceTo(enemy.Cell))) fight.Cast(fighter, best, enemy);
        else foreach (var hand in fighter.Hands) if (!enemy.IsDown) fight.Strike(fighter, hand, enemy, Fight.Head);
    }

    /// <summary>Fights to the end at once, when no player looks on any more.</summary>
    public void FightOn()
    {
        while (!fight.IsOver)
        {
            fight.BeginRound();
            foreach (var fighter in fight.Standing.ToArray()) Walk(fighter);
            foreach (var fighter in fight.Standing.OrderBy(fighter => fighter.Monster is not null).ToArray()) Act(fighter);
        }
        _ = fight.Script.Take(isEndOfPhase: true);
    }

    /// <summary>The harm of a round's blows on average.</summary>
    public static double Expected(Fighter fighter, Fighter enemy, int distance) => Fight.Behind(enemy.Armour[Fight.Body], fighter.Hands.Sum(hand => Fight.HarmOf(fighter, hand, distance)))
        * (1 - enemy.Dodge / 100.0) * (1 - enemy.Guards / 5.0);

    private static double Expected(Fighter fighter, Spell spell, Fighter enemy) => Fight.HarmOf(fighter, spell, enemy) * Fight.OddsOf(fighter, spell) / 100;

    /// <summary>In every third round a monster casts the next of its spells.</summary>
    private Spell? NextSpell(Fighter fighter) => fighter.Spells.Count > 0 && fight.Round % 3 == 0 && !fighter.Has(ELasting.Silenced, fight.Round)
        ? fighter.Spells[(fight.Round / 3 - 1) % fighter.Spells.Count] : null;

    private IEnumerable<Spell> CastableSpells(Fighter fighter, bool harmful) => !fight.CanCast(fighter) ? []
        : fighter.Spells.Where(spell => spell.IsHarmful == harmful && Fight.ManaFor(fighter, spell) <= fighter.Mana);

    /// <summary>True if the fighter should stand still: he can burn from afar, and no enemy shoots.</summary>
    private bool ShouldStandStill(Fighter fighter, Fighter enemy) => fighter.Monster is null && enemy.Monster is not { IsFar: true }
        && CastableSpells(fighter, harmful: true).Any(spell => Expected(fighter, spell, enemy) > Expected(fighter, enemy, 1));

    /// <summary>Goes as near to the enemy as the steps allow, around obstacles.</summary>
    public bool Approach(Fighter fighter, Fighter enemy, int wish)
    {
        if (!fight.CanWalk(fighter)) return false;
        var far = fight.Ground.StepsFrom(enemy.Cell, _ => false);
        var ways = fight.Ground.StepsFrom(fighter.Cell, cell => fight.At(cell) is not null, fighter.WalkingUnits / Fighter.UnitsPerStep);
        var best = ways.MinBy(way => (Math.Abs(far.GetValueOrDefault(way.Key, int.MaxValue / 2) - wish), way.Value)).Key;
        return fight.Walk(fighter, best);
    }

    /// <summary>Casts the most useful spell instead of walking, on the fighter himself or on his enemy.</summary>
    private void Help(Fighter fighter, Fighter enemy)
    {
        var (own, threat) = (Expected(fighter, enemy, 1), Expected(enemy, fighter, 1));
        var best = CastableSpells(fighter, harmful: false).MaxBy(Worth);
        if (best is not null && Worth(best) > WorthIt) fight.Cast(fighter, best, best.Target == ETarget.Enemy ? enemy : fighter, whileWalking: true);

        double Worth(Spell spell) => spell.Does switch
        {
            "heal" => Math.Min(Fight.PowerOf(fighter, spell), fighter.MostLife - fighter.Life) / fighter.Life,
            "rage" => own * 0.7 / enemy.Life,
            "silence" => enemy.Spells.Any(spell => spell.IsHarmful) && fight.Round % 3 == 2 ? threat / fighter.Life : 0,
            "shield" => fighter.Has(ELasting.Umbrella, fight.Round) ? 0 : Math.Min(Fight.PowerOf(fighter, spell), threat * 2) / fighter.Life,
            "armour" => fighter.Has(ELasting.StoneCoat, fight.Round) ? 0 : threat * fighter.Armour[Fight.Body] / 20 / fighter.Life,
            _ => 0,
        };
    }
}
