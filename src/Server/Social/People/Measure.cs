namespace Ostrel.Server;

/// <summary>The strength of a person outside fights, with what he wears.</summary>
public sealed class Measure(World world)
{
    private readonly Lore _lore = new(world.Tables);

    /// <summary>The sheets of local heroes without curses and injuries, which never change.</summary>
    private readonly Dictionary<(int Id, Footing Footing), HeroSheet> _locals = [];

    /// <param name="footing">How a local hero will fight; without it he is as usual, at his own level.</param>
    public HeroSheet SheetOf(Person who, Footing? footing = null)
    {
        if (who.Hero is { } hero) return hero.Sheet;
        var (fights, effects) = (footing ?? new(who.Level), EffectsOnLocals.Of(world, who.Id));
        if (effects.Length > 0) return Make();
        return _locals.TryGetValue((who.Id, fights), out var known) ? known : _locals[(who.Id, fights)] = Make();

        HeroSheet Make() => LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, fights, effects);
    }

    /// <summary>The person as a fighter, with armour for each part of the body.</summary>
    public Fighter FighterOf(Person who) => new Muster(_lore).Hero(SheetOf(who), who.Id, team: 1);
}
