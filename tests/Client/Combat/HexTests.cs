/*
 * Pins down the hexagonal grid: how cells convert between server and client numbers, how they map
 * to points on the ground and back, and how distances, rings and facing angles are counted. The
 * large test walks all six directions from many cells, so the conversions are checked against one
 * another and not only against fixed numbers.
 */
using Ostrel.Client.World;

namespace Ostrel.Tests.Combat;

public sealed class HexTests
{
    [Fact]
    public void The_server_counts_cells_from_one()
    {
        // The client numbers are one lower, so setting serverY to 7 makes clientY 6. The set then
        // holds two cells, not three: equal coordinates count as one cell, swapped ones do not.
        var cell = OffsetCoord.createByServerCoords(5, 1);
        Assert.Equal((4, 0, 5, 1), (cell.clientX, cell.clientY, cell.serverX, cell.serverY));
        cell.serverY = 7;
        Assert.Equal(new OffsetCoord(4, 6), cell);
        Assert.Equal(2, new HashSet<OffsetCoord> { cell, new(4, 6), new(6, 4) }.Count);
    }

    [Fact]
    public void Every_point_of_a_cell_leads_to_it_and_every_step_to_its_neighbour()
    {
        foreach (var cell in HexUtils.getRoundRange(new(3, 3), 5))
        {
            var middle = HexUtils.offsetToPixelInLocalSpace(cell);
            for (var direction = 0; direction < 6; direction++)
            {
                var next = HexUtils.getNeighbor(cell, direction);
                var way = HexUtils.offsetToPixelInLocalSpace(next) - middle;
                Assert.Equal((1, 1), (HexUtils.range(cell, next), HexUtils.range(next, cell)));
                // The border lies halfway between two middles, so 0.49 of the way must still be
                // this cell and 0.51 the next.
                Assert.Equal(cell, HexUtils.pixelToOffset(middle + way * 0.49f));
                Assert.Equal(next, HexUtils.pixelToOffset(middle + way * 0.51f));
                // The angle is measured from the Z axis towards X. The remainder brings it into
                // the range of Atan2, so that 270 and -90 count as the same.
                Assert.Equal(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, MathF.IEEERemainder(HexUtils.getRotationAngleToCoord(cell, next), 360), 0.01);
            }
        }
    }

    [Theory]
    [InlineData(0, 0, 0, 1, 1)]
    [InlineData(0, 0, 1, 1, 2)]
    [InlineData(0, 0, 0, 2, 2)]
    [InlineData(0, 0, 5, 0, 5)]
    [InlineData(2, 2, 2, 2, 0)]
    public void Distances_are_counted_in_steps(int x, int y, int toX, int toY, int steps) => Assert.Equal(steps, HexUtils.range(new(x, y), new(toX, toY)));

    /// <summary>
    /// A full ring of radius r adds 6r cells: 1 + 6 + 12 = 19 for radius 2, and a negative radius
    /// gives none. The centre lies in column 0, so the count also shows that cells with negative
    /// coordinates are kept.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 7)]
    [InlineData(2, 19)]
    public void Cells_around_a_cell_are_counted_once(int radius, int count)
    {
        var cells = HexUtils.getRoundRange(new(0, 3), radius);
        Assert.Equal((count, count), (cells.Count, cells.Distinct().Count()));
    }

    [Fact]
    public void Only_a_neighbour_can_be_faced() =>
        Assert.Equal((0, 0, 150), (HexUtils.getRotationAngleToCoord(new(2, 2), new(4, 2)), HexUtils.getRotationAngleToCoord(new(2, 2), new(2, 2)), HexUtils.getRotationAngleToCoord(new(2, 2), new(2, 3))));
}
