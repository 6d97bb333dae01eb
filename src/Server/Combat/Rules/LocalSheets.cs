using System.Globalization;

namespace Ostrel.Server;

/// <summary>How heroes of the world come to a fight: at the player's level, and in what its people wear then.</summary>
public static class LocalSheets
{
    private const int FirstGeneral = 1, SecondGeneral = 3, BeforeSkillsOfClass = 7;

    /// <param name="effects">Curses and injuries that he brings along.</param>
    public static HeroSheet Of(Lore lore, ERaces race, ERPGClass trade, bool isWoman, int level, params IReadOnlyList<LongEffect> effects)
    {
        var tables = lore.Tables;
        var role = tables["classes"].Find((int)trade)!;
        return new(tables, race, trade, level)
        {
            Worn = [.. Dress(OutfitOf(tables, trade, isWoman, level))],
            Skills = SkillsOf(tables, race, trade, level),
            Spells = [.. lore.Spells.Values.Where(spell => role["main"] == "intelligence" ? spell.IsHarmful && spell.Level <= level : role.Numbers("spells").Contains(spell.Id))
                .Select(spell => spell.Id)],
            Effects = [.. Traits.Names.Select(trait => (trait, Effects.Sum(effects, trait)))],
            Injuries = part => Effects.Sum(effects, "armour", Effects.InjuryOf(part)),
        };
    }

    /// <summary>What is usually worn at a level, weapons first.</summary>
    public static IEnumerable<ThingKind> OutfitOf(Tables tables, ERPGClass trade, bool isWoman, int level)
    {
        var outfit = tables["outfits"].Rows.Last(row => row.Int("class") == (int)trade && row.Int("level") <= Math.Max(1, level));
        return outfit.Numbers(isWoman ? "wears_woman" : "wears_man").Concat(outfit.Numbers("wears")).Select(thing => ThingKind.Read(tables["things"].Find(thing)!));
    }

    /// <summary>Puts everything where it belongs. The first weapon comes into the right hand.</summary>
    private static IEnumerable<Garment> Dress(IEnumerable<ThingKind> things)
    {
        var taken = new HashSet<SlotType>();
        foreach (var thing in things)
            if (Body.SlotsFor(thing.Subtype).FirstOrDefault(taken.Add) is not 0 and var slot) yield return new(thing, slot);
    }

    /// <summary>The race's grows at levels 3, 6, 9 and 12; even levels bring general ones, those from 8 on two of the class.</summary>
    private static Dictionary<int, int> SkillsOf(Tables tables, ERaces race, ERPGClass trade, int level)
    {
        var skills = new Dictionary<int, int> { [tables["races"].Find((int)race)!.Int("ability")] = Learned.RaceLevel(level) };
        for (var even = 1; even <= Math.Min(6, level / 2); even++)
        {
            var general = even % 2 == 1 ? FirstGeneral : SecondGeneral;
            skills[general] = skills.GetValueOrDefault(general) + 1;
        }
        var path = tables["abilities"].Rows.Where(row => row["kind"] == "class" && row.Int("class") == (int)trade && row["tree"] is "both" or "left");
        foreach (var skill in path.Take(Math.Max(0, 2 * (level - BeforeSkillsOfClass)))) skills[skill.Id] = 1;
        return skills;
    }
}
