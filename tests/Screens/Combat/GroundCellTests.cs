/*
 * Compares, for the places whose "blocked" column isn't empty, the cells that the server makes
 * from its table with those in the client's asset bundle. The client's cells are known by their
 * centres, so FieldMeasure first turns these into server coordinates.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Engine.Space;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Combat;

public sealed class GroundCellTests
{
    private static readonly Tables Tables = Tables.Read();

    public static TheoryData<int> Grounds => [.. from place in Tables["places"].Rows where place["blocked"] != "" select place.Id];

    /// <summary>A monster on a cell that the client doesn't have couldn't be struck.</summary>
    [Theory]
    [MemberData(nameof(Grounds))]
    public void World_and_client_know_the_same_cells(int ground)
    {
        var place = Tables["places"].Find(ground)!;
        using var package = AssetBundle.Open(new Gallery.Content(), $"locations/{place.Key}.assetbundle")!;
        var cells = ((PlaceData)package.MainAsset!).Cells;
        var measure = FieldMeasure.Of(cells);
        // Both lists are sorted, so the order of the cells doesn't matter, but a missing, extra or
        // doubled cell fails the test.
        Assert.Equal(new Ostrel.Server.Ground(place).Cells.Select(cell => (cell.X, cell.Y)).Order(),
            cells.Select(cell => measure.CoordOf(cell.Centre)).Select(coord => (coord.serverX, coord.serverY)).Order());
    }
}
