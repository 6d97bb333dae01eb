using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// How the cells of a place lie under the fight's own grid. Places were built with larger cells than the grid reckons with, and
/// count their rows toward the player; the grid counts them away from him.
/// </summary>
public readonly record struct FieldMeasure(Vector3 Origin, float Scale)
{
    private const float Column = MathConsts.Sqrt3 * MathConsts.HEX_SIZE, Row = 1.5f * MathConsts.HEX_SIZE;

    public static FieldMeasure Of(IReadOnlyList<Engine.Space.Cell> cells)
    {
        var row = cells.GroupBy(cell => cell.Row).First(row => row.Count() > 1).OrderBy(cell => cell.Column).ToArray();
        var scale = (row[1].Centre.X - row[0].Centre.X) / (row[1].Column - row[0].Column) / Column;
        var (left, nearest) = (cells.MinBy(cell => cell.Centre.X), cells.Max(cell => cell.Centre.Z));
        // Odd rows of the grid lie half a cell farther to the right.
        var isOdd = (int)MathF.Round((nearest - left.Centre.Z) / (Row * scale)) % 2 != 0;
        return new(new(left.Centre.X - (isOdd ? Column * scale / 2 : 0), left.Centre.Y, nearest), scale);
    }

    /// <summary>The cell of the grid that lies on a cell of the place.</summary>
    public OffsetCoord CoordOf(Vector3 centre) => HexUtils.pixelToOffset((centre - Origin) / Scale);
}
