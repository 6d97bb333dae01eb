namespace Ostrel.Server;

/// <summary>A worn thing, as far as it counts.</summary>
/// <param name="IsShabby">It does half of what it should.</param>
public readonly record struct Garment(ThingKind Kind, bool IsShabby = false)
{
    public int Part(int number) => IsShabby ? number / 2 : number;
}

/// <summary>What a hero is made of at this moment: race, class and level, what he wears and has learned, and what else works on him.</summary>
/// <param name="skills">Abilities and their levels.</param>
/// <param name="effects">By the words of the table of effects.</param>
public sealed class HeroSheet(World world, ERaces race, ERPGClass rpgClass, int level, IReadOnlyList<Garment> worn,
    IReadOnlyDictionary<int, int> skills, IReadOnlyList<(string Word, int Number)> effects)
{
    private const int AtFirst = 5;

    private readonly TableRow _race = world.Tables["races"].Find((int)race)!, _class = world.Tables["classes"].Find((int)rpgClass)!;

    /// <summary>All that he has of a trait, or of anything else that things give: "strength", "luck", "stamina"...</summary>
    public int Trait(string word) => Own(word) + Given(word) + effects.Where(effect => effect.Word == word).Sum(effect => effect.Number);

    /// <summary>A trait without things and effects.</summary>
    public int Own(string word) => (Traits.Names.Contains(word) ? AtFirst : 0) + Born(_race, word) + Born(_class, word)
        + (_class.List("grows").Contains(word) ? level : 0) + (_class.List("grows_even").Contains(word) ? level / 2 : 0);

    /// <summary>What all learned skills together do, by their word: "hit", "trade", "evade"...</summary>
    public int Skill(string word) => skills.Select(skill => (Row: world.Tables["abilities"].Find(skill.Key)!, Level: skill.Value))
        .Where(skill => skill.Row["does"] == word).Sum(skill => skill.Row.Numbers("values")[skill.Level - 1]);

    public Condition Most => new(
        (30 + 6 * level + 3 * Trait("constitution") + Given("life")) * More("life"),
        (Trait("wisdom") + Trait("intelligence") + level + Given("mana")) * More("mana"),
        10 + Trait("constitution") + Trait("stamina") + Skill("stamina"));

    /// <summary>Of everything that he wears.</summary>
    public int Armour => (int)(worn.Sum(one => one.Part(one.Kind.AllArmour)) * More("armour"));

    /// <summary>How much less harm the spells of a school do, of 100.</summary>
    public int Ward(ESpellSide school) => Skill("ward") + Given("ward") + Given(school switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => "ward_white", ESpellSide.SPELL_SCHOOL_BLACK => "ward_black", _ => "ward_astral",
    });

    /// <summary>The sum of the traits, and of the levels of what he wears.</summary>
    public int Rank => Traits.Names.Sum(Trait) + worn.Sum(one => one.Kind.Level);

    private int Given(string word) => worn.Sum(one => one.Part(one.Kind.Gives.GetValueOrDefault(word)));

    private float More(string skill) => 1 + Skill(skill) / 100f;

    private static int Born(TableRow row, string trait) => row.Pairs("traits").Where(pair => pair.Word == trait).Sum(pair => pair.Number);
}
