/*
 * Checks path finding and range search on small square fields written as text, where a gap is a
 * null cell; Coords parses the cells and Field builds the grid that the tests hand to Wave and
 * CellUtils.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Tests.Combat;

public sealed class WaveTests
{
    [Theory]
    [InlineData("2,2 3,2 4,2", "")]
    [InlineData("2,2 1,3 2,4", "")]
    [InlineData("0,0 1,0 2,0 3,0 4,0 4,1 5,2 5,3 6,4 6,5 7,6 7,7", "")]
    [InlineData("2,2 2,3 3,3 4,2", "3,2")]
    public void A_fighter_goes_the_shortest_way_around_gaps(string way, string gaps)
    {
        OffsetCoord[] cells = [.. Coords(way)];
        // Equal also pins which of several equally short ways is taken: 2,2 to 2,4 could go by 2,3
        // as well, yet 1,3 is expected.
        Assert.Equal(cells, Wave.getPoints(cells[0], cells[^1], Field(8, gaps)));
    }

    [Theory]
    [InlineData("5,5", "5,5", "")]
    [InlineData("5,5", "0,0", "1,0 0,1")]
    public void Who_cannot_get_there_stays(string from, string to, string gaps)
    {
        var start = Coords(from).Single();
        Assert.Equal([start], Wave.getPoints(start, Coords(to).Single(), Field(8, gaps)));
    }

    [Fact]
    public void What_lies_behind_a_gap_is_farther()
    {
        // The gap at 3,2 puts 4,2 three steps away, by 2,3 and 3,3, and so beyond the radius of 2.
        var cells = Field(8, "3,2");
        var reached = CellUtils.getRoundRange(cells, new(2, 2), 2, includeOccupied: false, includeCenter: false);
        Assert.DoesNotContain(cells[4, 2], reached);
        Assert.Contains(cells[4, 2], CellUtils.getSimpleRoundRange(cells, new(2, 2), 2));
        // 64 places less the gap and the centre leave 62.
        Assert.Equal(8 * 8 - 2, CellUtils.getSimpleRoundRange(cells, new(2, 2), int.MaxValue).Count);
    }

    private static Cell?[,] Field(int side, string gaps)
    {
        var (cells, missing) = (new Cell?[side, side], Coords(gaps).ToHashSet());
        for (var x = 0; x < side; x++)
            for (var y = 0; y < side; y++)
                if (!missing.Contains(new(x, y))) cells[x, y] = new(new(x, y), default);
        return cells;
    }

    private static IEnumerable<OffsetCoord> Coords(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => cell.Split(',')).Select(cell => new OffsetCoord(int.Parse(cell[0]), int.Parse(cell[1])));
}
