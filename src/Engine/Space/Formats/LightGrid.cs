namespace Ostrel.Engine.Space;

/// <summary>
/// The light at breast height all over the ground of a place, gathered when the place was baked. Figures take theirs from here,
/// so that they stand in the same sun and shade as the walls around them.
/// </summary>
/// <param name="From">Corner of the ground (x, z) that the first spot lies on.</param>
/// <param name="Light">Row by row, for each spot from four sides: <see cref="Sides"/>.</param>
public sealed record LightGrid(Vector2 From, Vector2 To, int Columns, int Rows, Vector3[] Light)
{
    public const int Sides = 4;

    public static readonly LightGrid Even = new(new(-1), new(1), 1, 1, [Vector3.One, Vector3.One, Vector3.One, Vector3.One]);

    /// <summary>What reaches a surface that looks toward the player, to the left, to the right and up.</summary>
    public (Vector3 Front, Vector3 Left, Vector3 Right, Vector3 Top) At(Vector3 spot)
    {
        var share = (new Vector2(spot.X, spot.Z) - From) / (To - From);
        float x = Math.Clamp(share.X, 0, 1) * (Columns - 1), z = Math.Clamp(share.Y, 0, 1) * (Rows - 1);
        int column = Math.Min((int)x, Math.Max(Columns - 2, 0)), row = Math.Min((int)z, Math.Max(Rows - 2, 0));
        int here = row * Columns + column, aside = Columns > 1 ? 1 : 0, below = Rows > 1 ? Columns : 0;
        (x, z) = (x - column, z - row);
        Vector3 Side(int side) => Vector3.Lerp(
            Vector3.Lerp(Light[here * Sides + side], Light[(here + aside) * Sides + side], x),
            Vector3.Lerp(Light[(here + below) * Sides + side], Light[(here + below + aside) * Sides + side], x), z);
        return (Side(0), Side(1), Side(2), Side(3));
    }
}
