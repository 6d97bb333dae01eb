/*
 * Turns a fight plan into combatants and puts them on their starting cells. Gather goes through
 * the sides in order, makes each fighter with the help of the muster and adds it both to the fight
 * and to its own list. That list also supplies the ids of monsters, so one instance gathers one
 * plan. The Make methods only build a combatant; whoever joins a running fight calls them directly
 * and places the fighter himself.
 */
namespace Ostrel.Server;

/// <summary>Brings all sides of a planned fight onto its ground.</summary>
/// <param name="effectsOn">The curses and injuries of a hero of the world.</param>
public sealed class Gathering(Lore lore, Fight fight, Func<int, IReadOnlyList<LongEffect>> effectsOn)
{
    private readonly Muster _muster = new(lore);
    private readonly List<Combatant> _all = [];

    public List<Combatant> Gather(FightPlan plan)
    {
        for (var i = 0; i < plan.Sides.Count; i++)
        {
            var (side, team) = (plan.Sides[i], i + 1);
            // More than two sides share one ring of cells. Otherwise each side has its own, found
            // by the side's index, which is the team number less one.
            var cells = plan.Sides.Count > 2 ? fight.Ground.Ring : fight.Ground.Sides[i];
            // Turns the list so that the side begins at its chosen cell and none is lost: cells a,
            // b, c with FirstCell 1 become b, c, a.
            cells = [.. cells.Skip(side.FirstCell), .. cells.Take(side.FirstCell)];
            foreach (var hero in side.Heroes) Add(Make(hero, team), cells);
            foreach (var local in side.Locals) Add(Make(local, team, plan.Footing), cells);
            // Monsters get negative ids from the count of those gathered so far, so none repeats:
            // after two heroes the first is -3, the next -4.
            foreach (var monster in side.Monsters) Add(new() { Fighter = _muster.Monster(monster, -1 - _all.Count, team), Row = monster.Row }, cells);
        }
        return _all;
    }

    /// <summary>A hero of the world.</summary>
    public Combatant Make(TableRow person, int team, Footing footing, bool hasCome = false)
    {
        var sheet = LocalSheets.Of(lore, (ERaces)person.Int("race"), (ERPGClass)person.Int("class"), person.Int("gender") == (int)EGender.FEMALE, footing, effectsOn(person.Id));
        return new() { Fighter = _muster.Hero(sheet, person.Id, team), Row = person, Sheet = sheet, HasCome = hasCome };
    }

    /// <summary>A player's hero comes as he is: hurt and tired, if he didn't rest.</summary>
    public Combatant Make(Hero hero, int team, bool hasCome = false)
    {
        var sheet = hero.Sheet;
        var (fighter, now, most) = (_muster.Hero(sheet, hero.UserId, team), hero.Condition, hero.Most);
        // Life keeps its share, not its number: 40 of 80 becomes 60 where the fight allows 120. At
        // least 1 is left, so that nobody enters already fallen.
        fighter.Life = Math.Max(1, Part(now.Life, most.Life, fighter.MostLife));
        fighter.Mana = Part(now.Mana, most.Mana, fighter.MostMana);
        fighter.Energy = Part(now.Energy, most.Energy, fighter.MostEnergy);
        foreach (var move in lore.Moves.Values.Where(move => move.Level <= hero.Level)) fighter.Moves.Add(move, 0);
        // Skill levels count from one, hence the index less one. Ready round 0 lets a move be used
        // from the start.
        foreach (var (skill, level) in sheet.Skills)
            if (lore.Skills[skill] is { Button: { } button, Values: var values }) fighter.Moves.Add(button with { Power = values[level - 1] }, 0);
        return new() { Fighter = fighter, Hero = hero, Sheet = sheet, HasCome = hasCome, Bonus = Spoils.BonusOf(hero) };

        static int Part(float now, float most, int all) => most <= 0 ? all : (int)Math.Round(all * Math.Min(1, now / most));
    }

    private void Add(Combatant who, IReadOnlyList<Cell> cells)
    {
        fight.Add(who.Fighter, cells);
        _all.Add(who);
    }
}
