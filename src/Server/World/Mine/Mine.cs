namespace Ostrel.Server;

/// <summary>The mine with all that was built there. Both stay when its holders change.</summary>
[Saved("mine")]
public sealed class Mine
{
    /// <summary>Rows of the table of buildings that stand.</summary>
    public HashSet<int> Standing { get; init; } = [];

    /// <summary>What is being built.</summary>
    public Work? Present { get; set; }

    /// <summary>This morning's shares, by the ids of the heroes.</summary>
    public Dictionary<int, int> Shares { get; set; } = [];

    /// <summary>The shares that wait to be fetched, by the ids of the heroes.</summary>
    public Dictionary<int, int> Due { get; init; } = [];

    /// <summary>All that the buildings give of something: "splinters", "guard".</summary>
    public static int Gives(World world, string word) => StandingIn(world).SelectMany(plan => plan.List("gives")).Select(entry => entry.Split('+'))
        .Where(entry => entry[0] == word).Sum(entry => int.Parse(entry[1]));

    /// <summary>How many more in 100 of a hero's crafts succeed: his clan holds the mine.</summary>
    public static int HelpsToCraft(Hero hero) =>
        hero.World.Get<Clans>() is var clans && clans.Of(hero.UserId)?.Id == clans.MineHolder ? StandingIn(hero.World).Sum(plan => plan.Int("trade")) : 0;

    private static IEnumerable<TableRow> StandingIn(World world) => world.Tables["buildings"].Rows.Where(plan => world.Get<Mine>().Standing.Contains(plan.Id));

    public sealed record Work(int Building, DateTimeOffset Since, DateTimeOffset Until);
}
