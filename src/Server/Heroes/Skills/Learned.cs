namespace Ostrel.Server;

/// <summary>What a hero has chosen to learn. The skill of the race grows by itself.</summary>
[Saved("skills")]
public sealed class Learned
{
    /// <summary>For each level that the player has been shown: the general skill chosen there, or 0 where there was no choice.</summary>
    public SortedDictionary<int, int> Taken { get; init; } = [];

    /// <summary>Skills of the class, with their levels.</summary>
    public SortedDictionary<int, int> OfClass { get; init; } = [];

    /// <summary>All of them, with their levels from 1 to 5.</summary>
    internal static IReadOnlyDictionary<int, int> Of(Hero hero)
    {
        var (learned, all) = (hero.Get<Learned>(), new SortedDictionary<int, int>());
        foreach (var skill in learned.Taken.Values.Where(skill => skill > 0)) all[skill] = Math.Min(SkillTree.Best, all.GetValueOrDefault(skill) + 1);
        all[RaceSkill(hero)] = RaceLevel(hero.Level);
        foreach (var (skill, level) in learned.OfClass) all[skill] = level;
        return all;
    }

    internal static int RaceSkill(Hero hero) => hero.World.Tables["races"].Find((int)hero.Race)!.Int("ability");

    /// <summary>The level of the race's skill, which grows at levels 3, 6, 9 and 12.</summary>
    internal static int RaceLevel(int level) => Math.Min(SkillTree.Best, 1 + level / 3);
}
