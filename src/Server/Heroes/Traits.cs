namespace Ostrel.Server;

/// <summary>What race, class and level make of a hero. Worn things come on top.</summary>
public sealed class Traits(World world)
{
    public const int HighestLevel = 25;
    private const int AtFirst = 5;

    /// <param name="trait">As the tables name it: "strength", "wisdom"...</param>
    public int Of(Hero hero, string trait)
    {
        var (race, trade) = (world.Tables["races"].Find((int)hero.Race)!, world.Tables["classes"].Find((int)hero.Class)!);
        return AtFirst + Given(race) + Given(trade)
            + (trade.List("grows").Contains(trait) ? hero.Level : 0)
            + (trade.List("grows_even").Contains(trait) ? hero.Level / 2 : 0);

        int Given(TableRow row) => row.List("traits").Select(entry => entry.Split('+')).Where(entry => entry[0] == trait)
            .Sum(entry => int.Parse(entry[1], System.Globalization.CultureInfo.InvariantCulture));
    }

    public Condition MostOf(Hero hero)
    {
        var constitution = Of(hero, "constitution");
        return new(30 + 6 * hero.Level + 3 * constitution, Of(hero, "wisdom") + Of(hero, "intelligence") + hero.Level, 10 + constitution);
    }

    /// <summary>All the experience that a level takes.</summary>
    public static long ExperienceFor(int level) => 50L * level * (level + 1);
}
