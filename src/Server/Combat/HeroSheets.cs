namespace Ostrel.Server;

/// <summary>What a player's hero brings to a fight: what he wears, has learnt and can cast.</summary>
public static class HeroSheets
{
    public static Sheet Of(Lore lore, Hero hero)
    {
        var (race, role, isWoman) = (lore.Tables["races"].Find((int)hero.Race)!, lore.Tables["classes"].Find((int)hero.Class)!, hero.Gender == EGender.FEMALE);
        return new(race, role, isWoman, hero.Level)
        {
            Things = [.. hero.Body.Worn.Select(piece => new Worn(hero.World.Kinds.RowOf(piece.Thing), (SlotType)piece.Slot, piece.Id, hero.Body.IsShabby(piece) ? 0.5 : 1))],
            Skills = hero.Skills,
            Spells = [.. hero.Spells.Select(spell => lore.Spells[spell])],
        };
    }
}
