namespace Ostrel.Server;

/// <summary>How strong somebody is outside fights, at his own level and in what he wears.</summary>
public sealed class Measure(World world)
{
    private readonly Lore _lore = new(world.Tables);

    /// <summary>Local heroes neither learn nor change their clothes; only curses and injuries come and go.</summary>
    private readonly Dictionary<(int Id, int Level), HeroSheet> _locals = [];

    /// <param name="fightsAt">The level at which a local hero will fight; without one it is his own.</param>
    public HeroSheet SheetOf(Person who, int? fightsAt = null)
    {
        if (who.Hero is { } hero) return hero.Sheet;
        var level = fightsAt ?? who.Level;
        if (EffectsOnLocals.Of(world, who.Id) is { Length: > 0 } effects) return LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, level, effects);
        if (!_locals.TryGetValue((who.Id, level), out var sheet)) _locals[(who.Id, level)] = sheet = LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, level);
        return sheet;
    }

    /// <summary>As he would come to a fight: with armour for each part of the body.</summary>
    public Fighter FighterOf(Person who) => new Muster(_lore).Hero(SheetOf(who), who.Id, team: 1);
}
