/*
 * Works out what a blow does, from its raw harm to the life it takes. Strike rolls the harm with
 * HarmOf, then asks in a fixed order whether the blow is distracted, evaded, blocked or dodged.
 * What gets through is raised by skills and effects, lowered by armour and passed to Land, which
 * adds thorns and other consequences. Wound takes the life for blows, thorns and thrown things
 * alike, and records the fallen. OddsOf foretells the chance from the same rules, but rolls
 * nothing and spends no effect.
 */
namespace Ostrel.Server;

public sealed partial class Fight
{
    private const int BlockEffect = 4, ShieldEffect = 5, EvadeEffect = 2, LuckyEffect = 1;
    private const double LuckyHarm = 1.5, HeavyHarm = 1.5, LeapHarm = 1.25, RageHarm = 1.25, HalvingArmour = 50;

    /// <summary>A blow before armour; 0 when it doesn't reach.</summary>
    /// <param name="roll">From 0, the weapon's least, to 1.</param>
    public static double HarmOf(Fighter fighter, Hand hand, int distance, double roll = 0.5)
    {
        if (distance > fighter.ReachOf(hand)) return 0;
        // With Low 4, High 8, Bonus 2 and Share 1, the middle roll gives (4 + 2 + 2) * 1 = 8.
        var harm = (hand.Low + roll * (hand.High - hand.Low) + hand.Bonus) * hand.Share;
        if (hand.Reach >= Hand.ReachOfBows && distance == 1) harm *= 1 - Hand.PercentLostUpClose / 100.0;
        if (fighter.Monster is not { } monster) return harm;
        // These factors multiply each other: 10 harm in a heavy blow during a rage becomes 10 *
        // 1.5 * 1.25 = 18.75.
        if (IsNextHeavy(fighter)) harm *= HeavyHarm;
        if (monster.Leaps && fighter.Walked > 1) harm *= LeapHarm;
        if (monster.HasRage && IsHalfDead(fighter)) harm *= RageHarm;
        return harm;
    }

    /// <summary>Every third blow of some monsters is heavy.</summary>
    public static bool IsNextHeavy(Fighter fighter) => fighter.Monster is { IsHeavy: true } && fighter.Blows % 3 == 2;

    private static bool IsHalfDead(Fighter fighter) => fighter.Life < fighter.MostLife / 2.0;

    /// <summary>Shows that a monster is about to hurt more: by a heavy blow, or in a rage.</summary>
    private void Announce(Fighter fighter)
    {
        if (fighter.Monster is not { } monster) return;
        if (IsNextHeavy(fighter)) Script.Begin(NoHand, fighter, fighter, LiftsArms).Say(fighter, "heavy");
        // The rage is shown once, while its extra harm is checked anew for each blow and stops if
        // the monster is healed to half its life.
        if (!monster.HasRage || fighter.HasShownRage || !IsHalfDead(fighter)) return;
        fighter.HasShownRage = true;
        Script.Begin(NoHand, fighter, fighter, "", SpellAtWork, BadMood).Say(fighter, "rage");
    }

    /// <summary>How often a blow at an enemy lands, in 100, if his cover isn't known.</summary>
    public int OddsOf(Fighter fighter, Fighter enemy)
    {
        if (enemy.Has(ELasting.Elsewhere, Round)) return 0;
        var dodges = CanDodge(fighter, enemy) ? Math.Clamp(enemy.Dodge - fighter.Skill("aim"), 0, 100) : 0;
        // The guard skill counts as one more covered part at most. With five parts, two guards and
        // no such skill, 0.4 is covered; at 20 dodge the odds are 80 * 0.6 = 48.
        var covered = fighter.Has(ELasting.Piercing, Round) ? 0 : (enemy.GuardsNow + Math.Min(1, enemy.Skill("guard") / 100.0)) / Parts.Length;
        return (int)Math.Round((100 - dodges) * (1 - covered));
    }

    private bool CanDodge(Fighter fighter, Fighter enemy) => !fighter.Has(ELasting.Aiming, Round) && !enemy.Has(ELasting.Rooted, Round);

    /// <summary>What is left of harm behind armour: half behind 50.</summary>
    public static double Behind(double armour, double harm) => harm * HalvingArmour / (HalvingArmour + armour);

    /// <summary>Strikes a part of the enemy's body, with all that can come of it.</summary>
    public void Strike(Fighter fighter, Hand hand, Fighter enemy, int part)
    {
        var harm = HarmOf(fighter, hand, fighter.Cell.DistanceTo(enemy.Cell), dice.NextDouble());
        // A blow out of reach or by a dazed fighter ends before it is counted, so it doesn't bring
        // a heavy one nearer. A distracted blow does count.
        if (harm == 0 || fighter.Has(ELasting.Dazed, Round)) return;
        fighter.Blows++;
        if (IsDistracted(fighter)) return;
        var shown = Script.Begin(hand == fighter.Left ? 3 : 2, fighter, enemy, hand.Movement);
        if (enemy.Spend(ELasting.Elsewhere, Round) is not null)
        {
            shown.Answer(fighter, enemy, "evade", EvadeEffect);
            return;
        }
        // Piercing is spent first, whether the part is covered or not, so it goes with the first
        // blow that gets this far. A blow evaded above leaves it for later.
        if (fighter.Spend(ELasting.Piercing, Round) is null && enemy.Covered.Contains(part))
        {
            shown.Answer(fighter, enemy, "block", enemy.Guards > 1 ? ShieldEffect : BlockEffect);
            return;
        }
        if (CanDodge(fighter, enemy) && Happens(enemy.Dodge - fighter.Skill("aim")))
        {
            shown.Answer(fighter, enemy, "evade", EvadeEffect);
            return;
        }
        var isLucky = Happens(fighter.Luck);
        // The percents are added up before they multiply: 10, 20 and 50 make 1.8. NextBlow is
        // spent only here, so a blocked or dodged blow doesn't use it up.
        harm *= 1 + (fighter.Skill("hit") + Strength(fighter, ELasting.Hitting) + Strength(fighter, ELasting.Raging)
            + (fighter.Spend(ELasting.NextBlow, Round) ?? 0)) / 100.0;
        // Luck raises harm before armour lowers it. Harm of 18 becomes 27 by luck; armour 50 with
        // 20 pierce counts as 40, which leaves 27 * 50 / 90 = 15.
        harm = Behind(ArmourOf(enemy, part) * (1 - fighter.Skill("pierce") / 100.0), isLucky ? harm * LuckyHarm : harm);
        Land(shown.Answer(fighter, enemy, "wound", isLucky ? LuckyEffect : null), fighter, enemy, harm * (1 - Strength(enemy, ELasting.ThickSkin) / 100.0));
    }

    /// <summary>True if the fighter is distracted: his blow or spell is lost, and the next one isn't.</summary>
    private bool IsDistracted(Fighter fighter)
    {
        if (fighter.Spend(ELasting.Distracted, Round) is null) return false;
        Script.Say(fighter, "distracted");
        return true;
    }

    /// <summary>
    /// Thorns go straight to Wound and not through here, so they can't set off the other's thorns
    /// in turn. They are a percent of the harm before an umbrella or the life left limits it.
    /// </summary>
    private void Land(Script.Shown shown, Fighter fighter, Fighter enemy, double harm)
    {
        Wound(shown, fighter, enemy, harm);
        var back = (enemy.Spend(ELasting.Thorns, Round) ?? 0) + enemy.Skill("thorns");
        if (back > 0) Wound(shown, enemy, fighter, harm * back / 100);
        if (fighter.Monster is { Taxes: true } && enemy.Pluck > 0)
        {
            enemy.Pluck--;
            shown.Number(fighter, enemy, "expower", -1);
        }
        // The daze covers just the next round.
        if (!enemy.IsDown && Happens(fighter.Skill("daze"))) enemy.Lay(new(ELasting.Dazed, Round + 1, Round + 1, 1, EStateType.AbilityEffect, 0, fighter.Id));
    }

    /// <summary>Takes life, unless an umbrella catches it. Some fighters live on it.</summary>
    private void Wound(Script.Shown shown, Fighter fighter, Fighter enemy, double harm)
    {
        if (enemy.Effects.FirstOrDefault(lasting => lasting.What == ELasting.Umbrella && lasting.Last >= Round) is { } umbrella)
        {
            var caught = Math.Min(umbrella.Power, harm);
            harm -= caught;
            // An umbrella of 10 against harm of 25 catches 10 and ends, and 15 goes on. Against
            // 4.2 it catches all and loses 5, as its power is a whole number.
            enemy.Lay(umbrella with { Power = umbrella.Power - (int)Math.Ceiling(caught), Last = caught < umbrella.Power ? umbrella.Last : 0 });
        }
        var life = Math.Min(enemy.Life, (int)Math.Round(harm));
        // Such a monster doesn't finish its enemy: if the blow would take all 30 life it takes 29,
        // and the monster falls itself.
        if (life == enemy.Life && fighter.Monster is { GivesUp: true })
        {
            life--;
            shown.Number(enemy, fighter, "life", -fighter.Life);
            fighter.Life = 0;
            Fallen.Add(fighter);
        }
        enemy.Life -= life;
        // Asking for life taken keeps one who was down already from being listed as fallen twice.
        if (enemy.IsDown && life > 0) Fallen.Add(enemy);
        shown.Number(fighter, enemy, "life", -life);
        // Drain counts life really taken and saves up fractions: 7 life at 25 percent is 1.75, so
        // 1 is healed now and 0.75 waits for the next wound.
        fighter.PartOfHealedPoint += life * fighter.Skill("drain") / 100.0;
        Heal(shown, fighter, fighter, Math.Floor(fighter.PartOfHealedPoint));
        fighter.PartOfHealedPoint -= Math.Floor(fighter.PartOfHealedPoint);
    }

    /// <summary>
    /// Shows the life really gained, which is 0 for a fallen friend, since healing doesn't raise
    /// him.
    /// </summary>
    private static void Heal(Script.Shown shown, Fighter fighter, Fighter friend, double much)
    {
        var before = friend.Life;
        if (!friend.IsDown) friend.Heal(much);
        shown.Number(fighter, friend, "life", friend.Life - before);
    }

    /// <summary>
    /// The stone coat adds its percent first, then souring halves the result: 40 armour with 50
    /// percent more is 60, soured 30.
    /// </summary>
    private double ArmourOf(Fighter fighter, int part) =>
        fighter.Armour[part] * (1 + Strength(fighter, ELasting.StoneCoat) / 100.0) * (fighter.Has(ELasting.Soured, Round) ? 0.5 : 1);

    private int Strength(Fighter fighter, ELasting what) => fighter.StrengthOf(what, Round) ?? 0;
}
