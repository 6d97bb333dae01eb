namespace Ostrel.Server;

/// <summary>How strong somebody is outside fights, at his own level and in what he wears.</summary>
public sealed class Measure(World world)
{
    private readonly Lore _lore = new(world.Tables);

    public HeroSheet SheetOf(Person who) => who.Hero?.Sheet ?? LocalSheets.Of(_lore, who.Race, who.Class, who.Gender == EGender.FEMALE, who.Level);

    /// <summary>As he would come to a fight: with armour for each part of the body.</summary>
    public Fighter FighterOf(Person who) => new Muster(_lore).Hero(SheetOf(who), who.Id, team: 1);
}
