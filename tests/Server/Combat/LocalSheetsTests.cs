using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class LocalSheetsTests
{
    private static readonly Lore Lore = new(Tables.Read());

    /// <summary>
    /// With a new level the same opponents get a little stronger: not all of them wear a new suit that the player has still to buy.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Opponents_grow_step_by_step(int trade)
    {
        const int most = 24, grown = 10;
        var ranks = Enumerable.Range(1, grown).Select(level => RankAt(level, isAmongHeroes: true)).ToArray();
        Assert.All(ranks.Zip(ranks.Skip(1)), step => Assert.InRange(step.Second - step.First, 1, most));
        Assert.Equal(RankAt(grown, isAmongHeroes: false), ranks[^1]);

        int RankAt(int level, bool isAmongHeroes) => LocalSheets.Of(Lore, ERaces.RACE_HUMAN, (ERPGClass)trade, isWoman: false, new(level, isAmongHeroes)).Rank;
    }
}
