using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>Six-cornered cells in rows, a corner pointing away from the player; every second row is shifted by half a cell.</summary>
public sealed class HexField
{
    public const float Radius = 0.98f;
    public static readonly float Wide = MathF.Sqrt(3) * Radius;

    public List<Cell> Cells { get; } = [];

    /// <summary>
    /// The view that shows a whole square field, with room for scenery behind it. From there the camera may come down
    /// to three men's height, over any part of the field.
    /// </summary>
    public static Eye View(int side) => new(new(0, 1.3f * side, 2.16f * side), new(0, 0, -0.42f * side), 36,
        new(6.5f, 1.3f * side, new(-0.6f * side, 0.35f * side), new(0.6f * side, 1.2f * side), new(-0.2f * side, 1.75f * side), new(0.2f * side, 2.17f * side), 23, 40));

    public HexField(int columns, int rows, Func<float, float, float> height, Func<int, int, bool> blocked)
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns - row % 2; column++)
            {
                if (blocked(column, row)) continue;
                var at = Spot(column, row, columns, rows);
                Cells.Add(new Cell(column, row, new(at.X, height(at.X, at.Y) + 0.035f, at.Y)));
            }
    }

    public static Vector2 Spot(int column, int row, int columns, int rows) =>
        new((column - (columns - 1) / 2f + row % 2 * 0.5f) * Wide, (row - (rows - 1) / 2f) * Radius * 1.5f);
}
