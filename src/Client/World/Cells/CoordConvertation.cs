namespace Ostrel.Client.World;

/// <summary>A cell by three axes at 60 degrees, whose numbers add up to 0: steps and distances are plain sums here.</summary>
public readonly record struct CubeCoord(int x, int y, int z);

/// <summary>Two of the three axes.</summary>
public readonly record struct AxialCoord(int x, int y);

public static class CoordConvertation
{
    public static CubeCoord ToCubeCoord(OffsetCoord coord) => ToCubeCoord(coord.clientX, coord.clientY);

    public static CubeCoord ToCubeCoord(int x, int y)
    {
        var column = x - (y >> 1);
        return new(column, -column - y, y);
    }

    public static OffsetCoord ToOffsetCoord(CubeCoord cube) => new(cube.x + (cube.z >> 1), cube.z);

    public static CubeCoord AxialToCubeCoord(int q, int r) => new(q, -q - r, r);

    /// <summary>The cell in which a point lies. The axis that was rounded most follows from the others.</summary>
    public static CubeCoord HexRound(float x, float y, float z)
    {
        var (roundX, roundY, roundZ) = (MathF.Round(x), MathF.Round(y), MathF.Round(z));
        var (errorX, errorY, errorZ) = (MathF.Abs(roundX - x), MathF.Abs(roundY - y), MathF.Abs(roundZ - z));
        if (errorX > errorY && errorX > errorZ) roundX = -roundY - roundZ;
        else if (errorY > errorZ) roundY = -roundX - roundZ;
        else roundZ = -roundX - roundY;
        return new((int)roundX, (int)roundY, (int)roundZ);
    }
}
