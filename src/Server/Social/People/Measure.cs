namespace Ostrel.Server;

/// <summary>How strong somebody is outside fights, at his own level and in what he wears.</summary>
public sealed class Measure(World world)
{
    private readonly Lore _lore = new(world.Tables);

    /// <summary>Local heroes neither learn nor change their clothes; only curses and injuries come and go.</summary>
    private readonly Dictionary<int, HeroSheet> _locals = [];

    public HeroSheet SheetOf(Person who)
    {
        if (who.Hero is { } hero) return hero.Sheet;
        if (EffectsOnLocals.Of(world, who.Id) is { Length: > 0 } effects) return LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, who.Level, effects);
        if (!_locals.TryGetValue(who.Id, out var sheet)) _locals[who.Id] = sheet = LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, who.Level);
        return sheet;
    }

    /// <summary>As he would come to a fight: with armour for each part of the body.</summary>
    public Fighter FighterOf(Person who) => new Muster(_lore).Hero(SheetOf(who), who.Id, team: 1);
}
