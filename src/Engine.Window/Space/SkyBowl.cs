using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// The inside of a bowl around the eye, for the painted sky. Its first row goes on from the upper edge of the picture to the top of the
/// sky, which is seen in high windows.
/// </summary>
internal static class SkyBowl
{
    private const int Columns = 24, Rows = 11;
    private const float Radius = 500, Rad = MathF.PI / 180;

    public static MeshData For(Eye eye)
    {
        var facing = MathF.Atan2(eye.Ahead.X, -eye.Ahead.Z);
        var vertices = new MeshVertex[(Columns + 1) * (Rows + 1)];
        var triangles = new List<ushort>();
        for (var row = 0; row <= Rows; row++)
        {
            var down = Math.Max(0, row - 1f) / (Rows - 1);
            var up = (row == 0 ? 90 : PlaceData.SkyHighest + (PlaceData.SkyLowest - PlaceData.SkyHighest) * down) * Rad;
            for (var column = 0; column <= Columns; column++)
            {
                var side = facing + ((float)column / Columns * 2 - 1) * PlaceData.SkyHalfAngle * Rad;
                var a = row * (Columns + 1) + column;
                vertices[a] = new()
                {
                    Position = new Vector3(MathF.Sin(side) * MathF.Cos(up), MathF.Sin(up), -MathF.Cos(side) * MathF.Cos(up)) * Radius,
                    Paint = Share((float)column / Columns) | Share(down) << 16,
                    Colour = 0x80FFFFFF,
                };
                if (column == Columns || row == Rows) continue;
                var b = a + Columns + 1;
                triangles.AddRange([(ushort)a, (ushort)b, (ushort)(b + 1), (ushort)a, (ushort)(b + 1), (ushort)(a + 1)]);
            }
        }
        return new("sky", vertices, [.. triangles]);
    }

    private static uint Share(float share) => BitConverter.HalfToUInt16Bits((Half)share);
}
