namespace Ostrel.Server;

/// <summary>What race, class, level, worn things, skills and effects make of a hero.</summary>
public sealed class Traits(World world)
{
    public const int HighestLevel = 25;

    /// <summary>In the words of the tables.</summary>
    public static readonly IReadOnlyList<string> Names = ["strength", "dexterity", "constitution", "intelligence", "wisdom", "luck", "reaction"];

    private readonly List<Func<Hero, IEnumerable<(string Word, int Number)>>> _effects = [];

    /// <summary>Lets something else work on heroes: a curse, a kept castle. The words are those of the table of effects.</summary>
    public void Add(Func<Hero, IEnumerable<(string Word, int Number)>> effects) => _effects.Add(effects);

    /// <summary>All that a hero can do at this moment.</summary>
    public HeroSheet SheetOf(Hero hero) => new(world.Tables, hero.Race, hero.Class, hero.Level)
    {
        Worn = hero.Body.Garments, Skills = hero.Skills, Spells = hero.Spells, Effects = [.. _effects.SelectMany(effects => effects(hero))],
        Injuries = part => Effects.On(hero, "armour", Effects.InjuryOf(part)),
    };

    public static int LevelOf(long experience)
    {
        var level = 0;
        while (level < HighestLevel && ExperienceFor(level + 1) <= experience) level++;
        return level;
    }

    /// <summary>All the experience that a level takes.</summary>
    public static long ExperienceFor(int level) => 50L * level * (level + 1);
}
