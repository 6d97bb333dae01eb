namespace Ostrel.Server;

/// <summary>A worn thing, as it counts for the hero's qualities.</summary>
/// <param name="Piece">The number of the thing in the world; 0 for what a local hero wears.</param>
/// <param name="IsShabby">True if it is so worn that it only does half.</param>
public sealed record Garment(ThingKind Kind, SlotType Slot, int Piece = 0, bool IsShabby = false)
{
    public double Share => IsShabby ? 0.5 : 1;
}

/// <summary>A hero's qualities at this moment, from race, class, level, worn things, skills and effects.</summary>
public sealed class HeroSheet(Tables tables, ERaces race, ERPGClass rpgClass, int level)
{
    private const int AtFirst = 5;

    private readonly TableRow _race = tables["races"].Find((int)race)!, _class = tables["classes"].Find((int)rpgClass)!;

    public ERaces Race => race;
    public int Level => level;

    /// <summary>The trait that strengthens blows, as the tables name it.</summary>
    public string MainTrait => _class["main"];

    /// <summary>The right hand comes before the left one.</summary>
    public IReadOnlyList<Garment> Worn { get; init; } = [];

    /// <summary>The levels of all learned skills, from 1 to 5, by the skills' ids.</summary>
    public IReadOnlyDictionary<int, int> Skills { get; init; } = new Dictionary<int, int>();

    /// <summary>The ids of all known spells.</summary>
    public IReadOnlyList<int> Spells { get; init; } = [];

    /// <summary>Effects of potions, curses and injuries, by the words of the table of effects.</summary>
    public IReadOnlyList<(string Word, int Number)> Effects { get; init; } = [];

    /// <summary>Percent by which the armour of a part of the body changes: an injury takes some away.</summary>
    public Func<int, int> Injuries { get; init; } = static _ => 0;

    /// <summary>The sum of a trait, or of anything else that things give: "strength", "luck", "stamina"...</summary>
    public int Trait(string word) => Own(word) + Given(word) + Effects.Where(effect => effect.Word == word).Sum(effect => effect.Number);

    /// <summary>A trait without things and effects.</summary>
    public int Own(string word) => (Traits.Names.Contains(word) ? AtFirst : 0) + Born(_race, word) + Born(_class, word)
        + (_class.List("grows").Contains(word) ? level : 0) + (_class.List("grows_even").Contains(word) ? level / 2 : 0);

    /// <summary>What all learned skills with this word do together: "hit", "trade", "evade"...</summary>
    public int Skill(string word) => SkillsByWord.GetValueOrDefault(word);

    public IReadOnlyDictionary<string, int> SkillsByWord => field ??= Skills.Select(skill => (Row: tables["abilities"].Find(skill.Key)!, Level: skill.Value))
        .GroupBy(skill => skill.Row["does"]).ToDictionary(skills => skills.Key, skills => skills.Sum(skill => skill.Row.Numbers("values")[skill.Level - 1]));

    /// <summary>The most life, mana and energy, in whole points, so that all windows and fights show the same.</summary>
    public Condition Most => new(
        (float)Math.Round((30 + 6 * level + 3 * Trait("constitution") + Given("life")) * More("life")),
        (float)Math.Round((Trait("wisdom") + Trait("intelligence") + level + Given("mana")) * More("mana")),
        10 + Trait("constitution") + Trait("stamina") + Skill("stamina"));

    /// <summary>The armour of all worn things.</summary>
    public int Armour => (int)Math.Round(Worn.Sum(one => (int)(one.Kind.AllArmour * one.Share)) * More("armour"));

    /// <summary>Percent by which the spells of a school harm the hero less.</summary>
    public int Ward(ESpellSide school) => Skill("ward") + Given("ward") + Given(school switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => "ward_white", ESpellSide.SPELL_SCHOOL_BLACK => "ward_black", _ => "ward_astral",
    });

    /// <summary>The sum of all traits and of the levels of all worn things.</summary>
    public int Rank => Traits.Names.Sum(Trait) + Worn.Sum(one => one.Kind.Level);

    private int Given(string word) => Worn.Sum(one => (int)(one.Kind.Gives.GetValueOrDefault(word) * one.Share));

    private double More(string skill) => 1 + Skill(skill) / 100.0;

    private static int Born(TableRow row, string trait) => row.Pairs("traits").Where(pair => pair.Word == trait).Sum(pair => pair.Number);
}
