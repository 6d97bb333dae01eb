using System.Globalization;

namespace Ostrel.Server;

/// <summary>How heroes of the world come to a fight.</summary>
/// <param name="Level">The first player's.</param>
/// <param name="IsAmongHeroes">True when no monsters take part, so that heroes fight each other.</param>
public readonly record struct Footing(int Level, bool IsAmongHeroes = false);

/// <summary>Heroes of the world as they fight: at the player's level, and in what its people wear then.</summary>
public static class LocalSheets
{
    private const int FirstGeneral = 1, SecondGeneral = 3, BeforeSkillsOfClass = 7, PiecesOfASuit = 6, PiecesALevel = 2;

    /// <param name="effects">The hero's curses and injuries.</param>
    public static HeroSheet Of(Lore lore, ERaces race, ERPGClass trade, bool isWoman, Footing footing, params IReadOnlyList<LongEffect> effects)
    {
        var (tables, level) = (lore.Tables, footing.Level);
        var role = tables["classes"].Find((int)trade)!;
        return new(tables, race, trade, level)
        {
            Worn = [.. Dress(OutfitOf(tables, trade, isWoman, level, footing.IsAmongHeroes))],
            Skills = SkillsOf(tables, race, trade, level),
            Spells = [.. lore.Spells.Values.Where(spell => role["main"] == "intelligence" ? spell.IsHarmful && spell.Level <= level : role.Numbers("spells").Contains(spell.Id))
                .Select(spell => spell.Id)],
            Effects = [.. Traits.Names.Select(trait => (trait, Effects.Sum(effects, trait)))],
            Injuries = part => Effects.Sum(effects, "armour", Effects.InjuryOf(part)),
        };
    }

    /// <summary>What is usually worn at a level, weapons first.</summary>
    /// <param name="pieceByPiece">A new suit isn't bought at once, but like a player's: two pieces of it at each level.</param>
    public static IEnumerable<ThingKind> OutfitOf(Tables tables, ERPGClass trade, bool isWoman, int level, bool pieceByPiece = false)
    {
        var clothes = At(level).Numbers("wears").Select((thing, i) => pieceByPiece && i < PiecesOfASuit ? At(level - i / PiecesALevel).Numbers("wears")[i] : thing);
        return At(level).Numbers(isWoman ? "wears_woman" : "wears_man").Concat(clothes).Select(thing => ThingKind.Read(tables["things"].Find(thing)!));

        TableRow At(int level) => tables["outfits"].Rows.Last(row => row.Int("class") == (int)trade && row.Int("level") <= Math.Max(1, level));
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
