namespace Ostrel.Server;

/// <summary>Something worn: its row, its number if it is somebody's own, and what is left of it.</summary>
/// <param name="Share">Worn out things do half.</param>
public sealed record Worn(TableRow Row, SlotType Slot, int Piece = 0, double Share = 1)
{
    private static readonly Dictionary<EThingSubType, SlotType[]> Slots = new()
    {
        [EThingSubType.HELMET] = [SlotType.HELMETSLOT], [EThingSubType.NECKLACE] = [SlotType.NECKLACESLOT], [EThingSubType.ARMOR] = [SlotType.ARMORSLOT],
        [EThingSubType.GLOVE] = [SlotType.GLOVESLOT], [EThingSubType.OVERSLEEVE] = [SlotType.OVERSLEEVESLOT], [EThingSubType.BELT] = [SlotType.BELTSLOT],
        [EThingSubType.RING] = [SlotType.RINGSLOT1, SlotType.RINGSLOT2, SlotType.RINGSLOT3, SlotType.RINGSLOT4], [EThingSubType.KNEECAPS] = [SlotType.KNEECAPSSLOT],
        [EThingSubType.BOOT] = [SlotType.BOOTSLOT], [EThingSubType.EARING] = [SlotType.EARINGSLOT1, SlotType.EARINGSLOT2], [EThingSubType.SHIELD] = [SlotType.LEFTHANDSLOT],
        [EThingSubType.RELIQUIAE] = [SlotType.RELICSLOT1, SlotType.RELICSLOT2, SlotType.RELICSLOT3, SlotType.RELICSLOT4],
    };

    /// <summary>Puts everything where it belongs. The first weapon comes into the right hand.</summary>
    public static IEnumerable<Worn> Dress(IEnumerable<TableRow> things)
    {
        var taken = new HashSet<SlotType>();
        foreach (var thing in things)
        {
            var slots = Slots.GetValueOrDefault((EThingSubType)thing.Int("subtype"), [SlotType.RIGHTHANDSLOT, SlotType.LEFTHANDSLOT]);
            if (slots.FirstOrDefault(taken.Add) is not 0 and var slot) yield return new(thing, slot);
        }
    }
}

/// <summary>All of a hero that counts in a fight.</summary>
public sealed record Sheet(TableRow Race, TableRow Class, bool IsWoman, int Level)
{
    /// <summary>What long effects add to a trait, or in 100 to the armour of a part of the body.</summary>
    public Func<string, int, int> Felt { get; init; } = (_, _) => 0;

    private static readonly string[] Traits = ["strength", "dexterity", "constitution", "luck", "reaction", "intelligence", "wisdom"];

    public IReadOnlyList<Worn> Things { get; init; } = [];

    /// <summary>By their ids, with their levels from 1 to 5.</summary>
    public IReadOnlyDictionary<int, int> Skills { get; init; } = new Dictionary<int, int>();
    public IReadOnlyList<Spell> Spells { get; init; } = [];

    /// <summary>What others see of his strength.</summary>
    public int Rank => Traits.Sum(trait => AllTraits()[trait]) + Things.Sum(thing => thing.Row.Int("level"));

    /// <summary>How a hero of the world comes to a fight: at the player's level, and in what its people wear then.</summary>
    public static Sheet OfLocal(Lore lore, int race, int trade, bool isWoman, int level)
    {
        var (tables, role) = (lore.Tables, lore.Tables["classes"].Find(trade)!);
        var outfit = tables["outfits"].Rows.Last(row => row.Int("class") == trade && row.Int("level") <= Math.Max(1, level));
        string[] things = [.. outfit.List(isWoman ? "wears_woman" : "wears_man"), .. outfit.List("wears")];
        return new(tables["races"].Find(race)!, role, isWoman, level)
        {
            Things = [.. Worn.Dress(things.Select(thing => tables["things"].Find(int.Parse(thing, System.Globalization.CultureInfo.InvariantCulture))!))],
            Skills = SkillsOfLocal(tables, tables["races"].Find(race)!, trade, level),
            Spells = role["main"] == "intelligence" ? [.. lore.Spells.Values.Where(spell => spell.IsHarmful && spell.Level <= level)]
                : [.. lore.Spells.Values.Where(spell => role.List("spells").Contains($"{spell.Id}"))],
        };
    }

    /// <summary>What he has of every trait: what he was born with, his levels, and what he wears.</summary>
    public Dictionary<string, int> AllTraits()
    {
        var all = Traits.ToDictionary(trait => trait, _ => 5);
        foreach (var (word, number) in Lore.Given(Race, "traits").Concat(Lore.Given(Class, "traits")).Concat(Things.SelectMany(thing => Lore.Given(thing.Row))))
            all[word] = all.GetValueOrDefault(word) + number;
        foreach (var trait in Class.List("grows")) all[trait] += Level;
        foreach (var trait in Class.List("grows_even")) all[trait] += Level / 2;
        return all;
    }

    /// <summary>The race's grows at levels 3, 6, 9 and 12; even levels bring general ones, those from 8 on two of the class.</summary>
    private static Dictionary<int, int> SkillsOfLocal(Tables tables, TableRow race, int trade, int level)
    {
        var skills = new Dictionary<int, int> { [race.Int("ability")] = Math.Min(5, 1 + level / 3) };
        foreach (var general in new[] { 1, 3, 1, 3, 1, 3 }.Take(level / 2)) skills[general] = skills.GetValueOrDefault(general) + 1;
        var path = tables["abilities"].Rows.Where(row => row["kind"] == "class" && row.Int("class") == trade && row["tree"] is "both" or "left" && row.Int("class") == trade);
        foreach (var skill in path.Take(Math.Max(0, 2 * (level - 7)))) skills[skill.Id] = 1;
        return skills;
    }
}
