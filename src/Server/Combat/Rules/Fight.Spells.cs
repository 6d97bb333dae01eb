namespace Ostrel.Server;

public sealed partial class Fight
{
    private const int SpellEffect = 8, UnitsOfSpell = 4;

    public static int ManaFor(Fighter fighter, Spell spell) =>
        fighter.Monster is null ? (int)Math.Round(spell.Mana * (1 - fighter.Skill("cheap") / 100.0)) : 0;

    /// <summary>The spell's odds in 100. After a walk a harmful one succeeds half as often.</summary>
    public static int OddsOf(Fighter fighter, Spell spell) => spell.IsHarmful && fighter.Walked > 0 ? spell.Chance / 2 : spell.Chance;

    /// <summary>The spell's strength on average: life, harm, or a part of something in 100.</summary>
    public static double PowerOf(Fighter fighter, Spell spell) => spell.Grows == "" ? spell.Power
        : (spell.Power + fighter.TraitOf(spell.Grows)) * (1 + fighter.Skill(spell.Does == "heal" ? "heal" : "spell") / 100.0);

    /// <summary>The life that a harmful spell takes from an enemy on average.</summary>
    public static double HarmOf(Fighter fighter, Spell spell, Fighter enemy) => Burnt(spell, enemy, enemy.Armour[Body], PowerOf(fighter, spell));

    /// <summary>The same as things stand now: behind a coat of stone, or with the next spell made stronger.</summary>
    public double HarmNow(Fighter fighter, Spell spell, Fighter enemy) =>
        HarmNow(spell, enemy, PowerOf(fighter, spell) * (1 + Strength(fighter, ELasting.NextSpell) / 100.0));

    private double HarmNow(Spell spell, Fighter enemy, double power) => Burnt(spell, enemy, ArmourOf(enemy, Body), power);

    /// <summary>Armour stops spells half as well as blows.</summary>
    private static double Burnt(Spell spell, Fighter enemy, double armour, double power) => Behind(armour / 2, power) * (1 - enemy.Ward(spell.Side) / 100.0);

    /// <summary>Takes its price and its time, and then it succeeds or not. Tells whether it could be paid.</summary>
    public bool Cast(Fighter fighter, Spell spell, Fighter target, bool whileWalking = false)
    {
        var mana = ManaFor(fighter, spell);
        if (fighter.IsDown || fighter.Mana < mana || !CanCast(fighter) || whileWalking && spell.IsHarmful) return false;
        if (whileWalking && fighter.WalkingUnits >= UnitsOfSpell) fighter.WalkingUnits -= UnitsOfSpell;
        else if (fighter.ActingUnits >= UnitsOfSpell) fighter.ActingUnits -= UnitsOfSpell;
        else return false;
        fighter.Mana -= mana;
        if (IsDistracted(fighter)) return true;

        var succeeds = Happens(OddsOf(fighter, spell));
        var shown = Script.Begin(1, fighter, target, succeeds ? spell.Animation : "cast", succeeds ? SpellEffect : null, succeeds ? spell.Id : null, succeeds ? mana : 0);
        if (!succeeds)
        {
            shown.Number(fighter, fighter, "mana", -mana, isQuiet: true).Say(fighter, "fizzle");
            return true;
        }
        if (target.Team != fighter.Team && target.Spend(ELasting.Warded, Round) is not null)
        {
            shown.Say(target, "warded");
            return true;
        }
        // What is so many in a hundred stays as it is.
        var power = spell.Grows == "" ? spell.Power : PowerOf(fighter, spell) * (0.8 + 0.4 * dice.NextDouble()) * (1 + (fighter.Spend(ELasting.NextSpell, Round) ?? 0) / 100.0);
        if (spell.IsHarmful) Burn(shown, fighter, spell, target, power);
        else if (spell.Does == "heal") Heal(shown, fighter, target, power);
        else target.Lay(new(LastingOf(spell), Round, Round + spell.Turns - 1, (int)Math.Round(power), EStateType.Enchantment, spell.Id, fighter.Id));
        return true;
    }

    private void Burn(Script.Shown shown, Fighter fighter, Spell spell, Fighter target, double power)
    {
        var near = spell.Does == "hurt_around" ? EnemiesOf(fighter).Where(enemy => enemy != target && enemy.Cell.DistanceTo(target.Cell) == 1).ToArray() : [];
        var before = target.Life;
        Scorch(target, power);
        foreach (var enemy in near) Scorch(enemy, power / 2);
        if (spell.Does == "drain") Heal(shown, fighter, fighter, (before - target.Life) / 2.0);
        if (spell.Does is "hurt_armour" or "hurt_daze")
            target.Lay(new(LastingOf(spell), Round + 1, Round + spell.Turns, 1, EStateType.Enchantment, spell.Id, fighter.Id));

        void Scorch(Fighter enemy, double harm) => Wound(shown.Answer(fighter, enemy, "wound"), fighter, enemy, HarmNow(spell, enemy, harm));
    }

    private static ELasting LastingOf(Spell spell) => spell.Does switch
    {
        "armour" => ELasting.StoneCoat, "hurt_armour" => ELasting.Soured, "shield" => ELasting.Umbrella, "rage" => ELasting.Raging,
        "silence" => ELasting.Silenced, "hurt_daze" => ELasting.Dazed, _ => throw new ArgumentException($"Nobody knows how to cast \"{spell.Does}\""),
    };
}
