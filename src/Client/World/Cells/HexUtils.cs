namespace Ostrel.Client.World;

/// <summary>Where cells lie, how far apart they are, and which way one faces the next. Cells stand on a corner.</summary>
public static class HexUtils
{
    /// <summary>One step in each direction, and the heading in degrees that leads there: 0 is along z, 90 along x.</summary>
    private static readonly (CubeCoord Step, int Angle)[] Neighbours =
        [(new(1, -1, 0), 90), (new(1, 0, -1), 30), (new(0, 1, -1), 330), (new(-1, 1, 0), 270), (new(-1, 0, 1), 210), (new(0, -1, 1), 150)];

    /// <summary>The middle of a cell, in the ground's own measures.</summary>
    public static Vector3 offsetToPixelInLocalSpace(OffsetCoord coord) =>
        new(MathConsts.HEX_SIZE * MathConsts.Sqrt3 * (coord.clientX + (coord.clientY & 1) * 0.5f), 0, -1.5f * MathConsts.HEX_SIZE * coord.clientY);

    public static Vector3 offsetToPixelInWordSpace(Transform grid, OffsetCoord coord) => grid.ToWorld(offsetToPixelInLocalSpace(coord));

    /// <summary>The cell under a point of the ground. It may lie beyond the edges.</summary>
    public static OffsetCoord pixelToOffset(Vector3 point)
    {
        var q = (point.X * (MathConsts.Sqrt3 / 3) + point.Z / 3) / MathConsts.HEX_SIZE;
        var r = point.Z * (-2 / 3f) / MathConsts.HEX_SIZE;
        return CoordConvertation.ToOffsetCoord(CoordConvertation.HexRound(q, -q - r, r));
    }

    /// <summary>Steps from one cell to another, if nothing stood in the way.</summary>
    public static int range(OffsetCoord from, OffsetCoord to)
    {
        var (a, b) = (CoordConvertation.ToCubeCoord(from), CoordConvertation.ToCubeCoord(to));
        return Math.Max(Math.Abs(a.x - b.x), Math.Max(Math.Abs(a.y - b.y), Math.Abs(a.z - b.z)));
    }

    /// <summary>All cells so near, the middle included. Some may lie beyond the edges.</summary>
    public static List<OffsetCoord> getRoundRange(OffsetCoord center, int radius)
    {
        var (middle, cells) = (CoordConvertation.ToCubeCoord(center), new List<OffsetCoord>());
        for (var x = -radius; x <= radius; x++)
            for (var y = Math.Max(-radius, -radius - x); y <= Math.Min(radius, radius - x); y++)
                cells.Add(CoordConvertation.ToOffsetCoord(new(middle.x + x, middle.y + y, middle.z - x - y)));
        return cells;
    }

    /// <param name="direction">From 0 to 5, in the order of the steps above.</param>
    public static OffsetCoord getNeighbor(OffsetCoord coord, int direction)
    {
        var (cube, step) = (CoordConvertation.ToCubeCoord(coord), Neighbours[direction].Step);
        return CoordConvertation.ToOffsetCoord(new(cube.x + step.x, cube.y + step.y, cube.z + step.z));
    }

    /// <summary>The heading from a cell to one beside it; 0 for any other.</summary>
    public static int getRotationAngleToCoord(OffsetCoord current, OffsetCoord target)
    {
        var (a, b) = (CoordConvertation.ToCubeCoord(current), CoordConvertation.ToCubeCoord(target));
        var step = new CubeCoord(b.x - a.x, b.y - a.y, b.z - a.z);
        return Array.Find(Neighbours, neighbor => neighbor.Step == step).Angle;
    }
}
