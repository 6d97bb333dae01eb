using System.Globalization;

namespace Ostrel.Server;

/// <summary>Something that works on a hero outside of fights, too, for hours or days.</summary>
/// <param name="Group">A row of the table of effects; from 100 on the kind of thing that was used.</param>
/// <param name="Gives">As the tables write it: "luck-5|reaction-5", "pace+33%".</param>
/// <param name="Part">What is injured: 1 the head, 2 the body, 3 the hands, 4 the legs; 0 for the whole hero.</param>
public sealed record LongEffect(int Group, string Gives, DateTimeOffset Until, int Part = 0)
{
    /// <summary>What it changes, by how much, and whether that is in 100.</summary>
    public IEnumerable<(string Word, int Value, bool IsPercent)> Changes()
    {
        foreach (var entry in Gives.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            var sign = entry.IndexOfAny(['+', '-']);
            yield return (entry[..sign], int.Parse(entry[sign..].TrimEnd('%'), CultureInfo.InvariantCulture), entry.EndsWith('%'));
        }
    }
}

/// <summary>All long effects on a hero: <c>Effects.On(hero, "pace")</c> is how much they and his professions change something.</summary>
[Saved("effects")]
public sealed class Effects
{
    public List<LongEffect> All { get; init; } = [];

    /// <summary>Fights count five parts of the body: each arm is one.</summary>
    public static int InjuryOf(int bodyPart) => bodyPart > 3 ? bodyPart - 1 : bodyPart;

    /// <summary>Those that still last.</summary>
    public static IEnumerable<LongEffect> Of(Hero hero) => hero.Get<Effects>().All.Where(effect => effect.Until > hero.World.Now);

    /// <param name="part">A part of the body, to count also what works on this part alone.</param>
    public static int On(Hero hero, string word, int part = 0) => Sum(Of(hero), word, part) + hero.Professions.Helps(hero.World, word);

    internal static int Sum(IEnumerable<LongEffect> effects, string word, int part = 0) => effects.Where(effect => effect.Part == 0 || effect.Part == part)
        .SelectMany(effect => effect.Changes()).Where(change => change.Word == word).Sum(change => change.Value);
}

/// <summary>The same for the heroes of the world, by their ids.</summary>
[Saved("effects on locals")]
public sealed class EffectsOnLocals
{
    public Dictionary<int, List<LongEffect>> All { get; init; } = [];

    /// <summary>Those that still last.</summary>
    public static LongEffect[] Of(World world, int local) =>
        [.. world.Get<EffectsOnLocals>().All.GetValueOrDefault(local)?.Where(effect => effect.Until > world.Now) ?? []];
}
