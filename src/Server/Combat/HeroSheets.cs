namespace Ostrel.Server;

/// <summary>What a player's hero brings to a fight: what he wears, has learnt and can cast.</summary>
public static class HeroSheets
{
    public static Sheet Of(Lore lore, Hero hero)
    {
        var (race, role, isWoman) = (lore.Tables["races"].Find((int)hero.Race)!, lore.Tables["classes"].Find((int)hero.Class)!, hero.Gender == EGender.FEMALE);
        return new(race, role, isWoman, hero.Level)
        {
            Things = [.. Worn.Dress(role.List(isWoman ? "wears_woman" : "wears_man").Concat(role.List("wears")).Select(thing => lore.Tables["things"].Find(int.Parse(thing))!))],
            Skills = new Dictionary<int, int> { [race.Int("ability")] = Math.Min(5, 1 + hero.Level / 3) },
            Spells = [.. lore.Spells.Values.Where(spell => role.List("spells").Contains($"{spell.Id}"))],
        };
    }
}
