namespace Ostrel.Server;

/// <summary>A hero's professions: <c>hero.Professions.Practise(8)</c>. Their levels come from lessons and practice.</summary>
[Saved("professions")]
public sealed class Professions
{
    private const int Pathfinder = 4, LightFingers = 5, OldHand = 6, Wanderer = 12;

    /// <summary>From 1 to 3; who has never learned one isn't there.</summary>
    public SortedDictionary<int, int> Levels { get; init; } = [];

    /// <summary>What practice has brought.</summary>
    public SortedDictionary<int, decimal> Points { get; init; } = [];

    /// <summary>Places that the hero has seen. They are the practice of a wanderer.</summary>
    public SortedSet<int> Seen { get; init; } = [];

    /// <summary>Crafts that have worked once: the first work of each always succeeds.</summary>
    public SortedSet<int> Begun { get; init; } = [];

    public int LevelOf(int profession) => Levels.GetValueOrDefault(profession);

    /// <summary>How much more a profession brings, in 100.</summary>
    internal int GainOf(World world, int profession) =>
        LevelOf(profession) is > 0 and var level ? world.Tables["professions"].Find(profession)!.Numbers("values")[level - 1] : 0;

    /// <summary>The same by what it helps with, in the words of long effects.</summary>
    internal int Helps(World world, string with) => with switch
    {
        "pace" => GainOf(world, Pathfinder), "silver" => GainOf(world, LightFingers), "recovery" => GainOf(world, OldHand), _ => 0,
    };

    /// <summary>Adds practice to a profession, if the hero has learned it.</summary>
    public void Practise(int profession, decimal points = 1)
    {
        if (Levels.ContainsKey(profession)) Points[profession] = Points.GetValueOrDefault(profession) + points;
    }

    /// <summary>Notes a place that the hero has come to. A wanderer's levels follow from that, without lessons.</summary>
    internal void See(World world, int place)
    {
        if (!Seen.Add(place)) return;
        Points[Wanderer] = Seen.Count;
        Levels[Wanderer] = world.Tables["professions"].Find(Wanderer)!.Numbers("steps").Count(step => step <= Seen.Count);
    }
}
