/*
 * Turns a ground position into a colour by layering noise: a blend of palette colours first, then
 * cells that lighten or darken single dabs. The methods work from their arguments and the palette
 * and keep no state of their own. Cobbles also serves as the base of the smithy's floor.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Ground coverings, painted in dabs. All take metres.</summary>
public static class Soils
{
    public static Vector3 Meadow(float x, float z)
    {
        float patch = Noise.Cloudy(x * 0.09f, z * 0.09f, 3, 11), dry = Noise.Cloudy(x * 0.2f, z * 0.2f, 3, 17);
        var c = Vector3.Lerp(Palette.GrassDeep, Palette.Grass, Noise.Step(0.32f, 0.6f, patch));
        c = Vector3.Lerp(c, Palette.GrassDry, Noise.Step(0.52f, 0.75f, dry) * 0.75f);
        // Two layers of dabs, drawn out like short strokes.
        float bend = Noise.Value(x * 0.4f, z * 0.4f, 5) * 2;
        // Cells are squeezed more in z than in x, so dabs come out longer than deep: about 0.91 by
        // 0.48 for the large ones.
        float large = Noise.Cells(x * 1.1f + bend, z * 2.1f, 21).Cell, small = Noise.Cells(x * 4.4f + bend, z * 6.2f, 25).Cell;
        return c * (0.82f + 0.2f * large + 0.2f * small);
    }

    public static Vector3 Track(float x, float z)
    {
        float wear = Noise.Cloudy(x * 0.35f, z * 0.35f, 4, 31);
        var c = Vector3.Lerp(Palette.EarthDark, Palette.Earth, Noise.Step(0.25f, 0.65f, wear));
        var (edge, cell, to) = Noise.Cells(x * 2.6f, z * 2.9f, 35);
        // Only some cells are pebbles; the rest stay earth.
        if (cell > 0.74f && edge > 0.16f) c = Vector3.Lerp(c, Palette.PaleStone[0], 0.65f) * (0.95f - 0.35f * to.Y);
        return c * (0.92f + 0.16f * Noise.Cells(x * 1.4f, z * 2.6f, 37).Cell);
    }

    public static Vector3 Cobbles(float x, float z, float size = 0.62f)
    {
        float bx = x + 0.16f * Noise.Value(x * 0.7f, z * 0.7f, 41), bz = z + 0.16f * Noise.Value(x * 0.7f, z * 0.7f, 43);
        var (edge, cell, to) = Noise.Cells(bx / size, bz / (size * 0.85f), 45);
        // The choices of colour and brightness come from cell, so one stone looks the same
        // throughout. The first index runs from 0 to 4 and the second from 0 to 3: a cell of 0.5
        // takes Stone[2] and PaleStone[2].
        var stone = Vector3.Lerp(Palette.Stone[(int)(cell * 4.99f)], Palette.PaleStone[(int)(cell * 37) % 4], 0.5f) * (0.9f + 0.25f * Noise.Hash((uint)(cell * 9999)));
        stone *= 0.98f - 0.28f * to.Y - 0.12f * to.X;
        return Vector3.Lerp(Palette.EarthDark * 0.75f, stone, Noise.Step(0.04f, 0.17f, edge));
    }

    public static Soil Stream(float across, float along, float width)
    {
        // Long strokes along the flow; a few of them catch the sky.
        float bend = Noise.Value(along * 0.5f, across, 3) * 0.7f, foam = Noise.Cloudy(along * 0.9f, across * 2.5f, 3, 55);
        float stroke = Noise.Cells(along * 0.55f, across * 3.1f + bend, 51).Cell, fine = Noise.Cells(along * 1.2f, across * 6 + bend, 53).Cell;
        // width is the distance from midstream to bank and must not be zero: edge is 0 in the
        // middle and 1 where across equals width. Water lightens and foam sets in towards 1.
        float edge = Math.Abs(across) / width;
        var c = Vector3.Lerp(Palette.Water * 0.5f, Palette.Water * 1.15f, Noise.Step(0.1f, 1, edge)) * (0.8f + 0.3f * stroke + 0.14f * fine);
        float glint = Noise.Step(0.86f, 0.97f, stroke) * 0.35f + Noise.Step(0.93f, 0.99f, fine) * 0.3f + Noise.Step(0.8f, 0.93f, edge + (foam - 0.5f) * 0.4f) * 0.5f;
        return new(Vector3.Lerp(c, Palette.Cream, glint * 0.6f), 0.1f + glint * 0.16f);
    }
}
