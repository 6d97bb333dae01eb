namespace Ostrel.Server;

public sealed partial class Fight
{
    private const int NoHand = 4, DodgeEffect = 3, SkillEffect = 11, DrinkEffect = 9, ThrowEffect = 10;
    public const int MostThings = 3;

    /// <summary>Uses a move or an active skill. They take no time, but a round has room for one. Tells whether it could be used.</summary>
    public bool Use(Fighter fighter, Move move, Fighter target)
    {
        if (fighter.IsDown || fighter.HasMoved || fighter.Pluck < move.Pluck || fighter.Energy < move.Energy) return false;
        if (!fighter.Moves.TryGetValue(move, out var ready) || ready > Round || !Suits(fighter, target, move.Target)) return false;
        fighter.HasMoved = true;
        fighter.Pluck -= move.Pluck;
        fighter.Energy -= move.Energy;
        fighter.Moves[move] = Round + move.Recharge;
        var shown = Script.Begin(NoHand, fighter, target, move.Animation, move.Kind == EStateType.ActiveDodge ? DodgeEffect : SkillEffect, move.Id);
        if (move.Does is "heal" or "do_heal") Heal(shown, fighter, target, target.MostLife * move.Power / 100.0);
        else target.Lay(LastingOf(fighter, move));
        return true;
    }

    /// <summary>Uses a thing: throws it, or drinks it. Tells whether it could be used.</summary>
    /// <param name="does">What it gives, as the table of things says it.</param>
    /// <param name="liquid">What the flask looks like.</param>
    public bool Use(Fighter fighter, (string Word, int Number) does, int liquid, Fighter target)
    {
        if (fighter.IsDown || fighter.HasUsedThing || fighter.ThingsUsed >= MostThings) return false;
        var isThrown = does.Word is "hurt" or "heal";
        if (!isThrown) target = fighter;
        else if (!Suits(fighter, target, does.Word == "hurt" ? ETarget.Enemy : ETarget.Friend)) return false;
        fighter.HasUsedThing = true;
        fighter.ThingsUsed++;
        var shown = Script.Begin(1, fighter, target, isThrown ? "throw_flask" : "drink", isThrown ? ThrowEffect : DrinkEffect, liquid);
        switch (does.Word)
        {
            case "hurt": Wound(shown.Answer(fighter, target, "wound"), fighter, target, does.Number); break;
            case "heal" or "life": Heal(shown, fighter, target, does.Number); break;
            case "mana":
                shown.Number(fighter, fighter, "mana", Math.Min(does.Number, fighter.MostMana - fighter.Mana));
                fighter.Mana = Math.Min(fighter.MostMana, fighter.Mana + does.Number);
                break;
            case "pluck":
                shown.Number(fighter, fighter, "expower", Math.Min(does.Number, Fighter.MostPluck - fighter.Pluck));
                fighter.Pluck = Math.Min(Fighter.MostPluck, fighter.Pluck + does.Number);
                break;
        }
        return true;
    }

    /// <summary>True if a move or spell with this kind of target may be used on a fighter.</summary>
    public static bool Suits(Fighter fighter, Fighter target, ETarget wanted) => !target.IsDown && wanted switch
    {
        ETarget.Enemy => target.Team != fighter.Team,
        ETarget.Friend => target.Team == fighter.Team,
        ETarget.Self => target == fighter,
        _ => true,
    };

    private Lasting LastingOf(Fighter fighter, Move move)
    {
        var what = move.Does switch
        {
            "pierce_block" => ELasting.Piercing, "evade" => ELasting.Elsewhere, "hit" => ELasting.Hitting, "ward" => ELasting.Warded,
            "distract" => ELasting.Distracted, "armour" or "do_guard" => ELasting.ThickSkin, "thorns" => ELasting.Thorns, "aim" => ELasting.Aiming,
            "root" => ELasting.Rooted, "do_hit" => ELasting.NextBlow, "do_spell" => ELasting.NextSpell,
            _ => throw new ArgumentException($"Nobody knows how to do \"{move.Does}\""),
        };
        // A bound fighter has walked already in this round, so it counts from the next one.
        var first = Round + (what == ELasting.Rooted ? 1 : 0);
        return new(what, first, first + move.Turns - 1, move.Power, move.Kind, move.Id, fighter.Id);
    }
}
