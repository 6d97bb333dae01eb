/*
 * Builds an outdoor place with a windmill on a hill, a cottage, a barn, a pond and sown fields.
 * Build makes one Ground from Height and Paint, then hands it to Yards and Green, which ask it for
 * the point on the terrain where each thing stands. Path, Side and Field are shared: Paint colours
 * tracks and crops from them, and Green uses them to decide where grass, rye or nothing grows. The
 * yard and pond circles are written out as numbers in both Paint and Green, so moving one means
 * changing both.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Crooked Mill leans left, the miller's house leans right, and the rye stands straight between them.</summary>
public static class MillScene
{
    static readonly Daylight Summer = Daylight.Noon with { Sun = Vector3.Normalize(new(-0.66f, 0.62f, 0.44f)), SunColour = new Vector3(1.0f, 0.8f, 0.52f) * 1.9f };

    static readonly Vector2[] Path = Noise.Smooth(new(6, 26), new(3.5f, 15), new(1, 8), new(-2.5f, 2), new(-7, -4.5f));
    /// <summary>
    /// Starts at (1, 8), which is also a point of Path, so the two tracks meet there.
    /// </summary>
    static readonly Vector2[] Side = Noise.Smooth(new(1, 8), new(7, 5), new(13, 2.5f));

    static float Height(float x, float z)
    {
        // The edges run from high to low, so the hill is full within 4 units of (-8, -9) and gone
        // beyond 17. At the mill itself the other two terms are 0, which leaves 4.6.
        float hill = 4.6f * Noise.Step(17, 4, Vector2.Distance(new(x, z), new(-8, -9)));
        // Bumps fade in only where |x| plus the depth behind z -14 passes 12, so the middle stays
        // smooth. At x 10, z -30 the sum is 10 + 16 = 26, almost full bumps.
        return hill + 4.5f * Noise.Step(-12, -46, z) + (Noise.Cloudy(x * 0.07f, z * 0.07f, 3, 3) - 0.5f) * 2 * Noise.Step(12, 28, MathF.Abs(x) + MathF.Max(0, -z - 14));
    }

    /// <summary>Striped fields to the right and behind; 0 where nothing is sown.</summary>
    static float Field(float x, float z) => Noise.Step(0, 0.6f, MathF.Min(MathF.Min(x - 17 - 0.25f * z, 44 - x), MathF.Min(z + 34, 9 - z)))
        + Noise.Step(0, 0.6f, MathF.Min(MathF.Min(-x - 22, x + 46), MathF.Min(z + 38, 6 - z)));

    static Soil Paint(float x, float z)
    {
        var p = new Vector2(x, z); float ragged = (Noise.Cloudy(x * 1.1f, z * 1.1f, 3, 61) - 0.5f) * 1.4f;
        var c = Soils.Meadow(x, z);
        int strip = (int)MathF.Floor((x * 0.75f + z * 0.55f) / 4.2f);
        Vector3[] crops = [Palette.Hex(0xd7b04f), Palette.Hex(0x98a64a), Palette.Hex(0xc9a045), Palette.Hex(0xa57f4e)];
        // The remainder keeps the sign of strip, so it is lifted before it indexes: strip -3 gives
        // -3, then 1, then crops[1].
        c = Vector3.Lerp(c, crops[(strip % 4 + 4) % 4] * (0.82f + 0.26f * MathF.Abs(MathF.Sin((x * 0.75f + z * 0.55f) * 3.4f))), MathF.Min(1, Field(x, z)) * 0.92f);
        float way = MathF.Min(Noise.ToLine(p, Path), Noise.ToLine(p, Side)) - 1.15f + ragged * 0.6f;
        // The value is a signed distance, negative on the track; taking the minimum joins the two
        // round yards to the paths as one shape.
        way = MathF.Min(way, MathF.Min(Vector2.Distance(p, new(-8, -7.5f)) - 5.6f, Vector2.Distance(p, new(13, -1.5f)) - 5.0f) + ragged);
        // Darkens a rim around the track. It has to come before the track colour, which then
        // covers the inner part.
        c *= 1 - 0.2f * Noise.Step(0.8f, 0.1f, way);
        c = Vector3.Lerp(c, Soils.Track(x, z), Noise.Step(0.12f, -0.12f, way));
        // Shrinking x by 0.62 stretches a circle of radius 3 into a pond reaching about 4.8 to
        // each side in x and 3 in z.
        float pond = Vector2.Distance(p * new Vector2(0.62f, 1), new(-8.5f * 0.62f, 12.2f)) - 3.0f + ragged * 0.4f;
        if (pond < 0) return new(Vector3.Lerp(Palette.Hex(0x5f9a94), Palette.Hex(0x3a7480), Noise.Step(0, -2, pond))
            * (0.85f + 0.25f * Noise.Cells(x * 0.7f, z * 2.6f, 81).Cell) + Palette.Cream * (0.25f * Noise.Step(-0.3f, 0, pond)), 0.12f);
        return new(Vector3.Lerp(c, Palette.EarthDark * 0.7f, Noise.Step(0.5f, 0.05f, pond) * 0.8f));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-50, -60), To = new(50, 22), Height = Height, Paint = Paint, Cell = 0.95f, PaintSize = 3584, LightSize = 960 };
        var place = new Place { Day = Summer, Ground = ground, Sky = new SkyPainter(Summer, 52), Eye = new Eye(new(0.5f, 11.2f, 35), new(0.3f, 7.6f, -2), 39) };
        var mill = place.Add("mill", 2, clickable: true);
        using (mill.At(ground.At(-8, -9, -0.1f), 14, 1, 8.5f)) Windmill.Build(place, mill);
        var house = place.Add("miller's house", 3, clickable: true);
        using (house.At(ground.At(13, -4.5f, -0.3f), -16, 1.15f, -7.5f)) Cottage.Build(place, house, Palette.StrawRoof, Palette.Plaster, Palette.Teal, 7);
        var barn = place.Add("barn", 4, clickable: true);
        using (barn.At(ground.At(25.5f, -13), -30, 0.95f, 2.5f)) Storehouse.Build(place, barn);
        Yards(place, ground);
        Green(place, ground);
        place.Stand("grist", 1.4f, 1.2f, -5, 1.5f);
        place.Stand("velline", -2.6f, 2.8f, 12, 1.5f);
        return place;
    }

    static void Yards(Place place, Ground ground)
    {
        var m = place.Add("yard", 5);
        foreach (var (x, z, s) in ((float, float, float)[])[(-17.5f, 0.5f, 1.15f), (-20.5f, -2.5f, 1.0f),
            (19.5f, 4.0f, 1.2f), (5.5f, -12, 0.95f)]) using (m.At(ground.At(x, z), x * 30, s)) Yard.Haystack(m);
        using (m.At(ground.At(4.6f, 1.2f), 28)) Yard.HayCart(m);
        foreach (var (x, z) in ((float, float)[])[(-3.5f, -3.4f), (-2.7f, -3.0f), (-3.0f, -4.2f), (-4.3f, -2.8f)])
        {
            var at = ground.At(x, z);
            m.Sack(at.X, at.Y, at.Z, 1.25f);
        }
        using (m.At(ground.At(-12.5f, -2.6f), 24)) m.Barrel(0, 0, 0, 1.2f);
        // The second and third fence share the point (16, 9.4), so they join in a corner; move
        // both ends together.
        m.Fence(Height, new(-27, 7.5f), new(-15.5f, 9.2f)); m.Fence(Height, new(7.5f, 10.5f), new(16, 9.4f)); m.Fence(Height, new(16, 9.4f), new(27, 10.4f));
        // Millstones that have retired.
        using (m.At(ground.At(0.4f, -2.6f, 0.85f), 30, 1, 0, 78)) m.Turned(new(0, -0.15f, 0), 18,
            [Palette.PaleStone[1], Palette.PaleStone[2], Palette.PaleStone[0], Palette.Joint * 0.5f],
            0.01f, (0.95f, 0), (1.0f, 0.08f), (0.96f, 0.32f), (0.2f, 0.33f));
        // Ducks: they know what is milled here, and when.
        foreach (var (x, z, turn) in ((float, float, float)[])[(-9.5f, 12.4f, 30), (-7.6f, 11.6f, 80), (-10.8f, 11.2f, -20), (-4.2f, 9.6f, 140)])
            using (m.At(ground.At(x, z, 0.05f), turn, 1.3f))
            {
                // The duck is modelled looking along its own +x, so the turn in the list sets
                // where it faces.
                m.Lump(new(0, 0.16f, 0), new(0.34f, 0.18f, 0.2f), Palette.Cream * 1.1f, 0.03f, 1);
                m.Lump(new(0.3f, 0.42f, 0), new(0.12f), Palette.Cream * 1.15f, 0, 1);
                m.Beam(new(0.22f, 0.2f, 0), new(0.3f, 0.42f, 0), 0.1f, 0.1f, Palette.Cream * 1.1f, 0);
                m.Box(new(0.46f, 0.4f, 0), new(0.14f, 0.05f, 0.1f), Palette.Amber * 1.3f, 0);
            }
    }

    static void Green(Place place, Ground ground)
    {
        var m = place.Add("trees", 6, twoSided: true);
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-24.5f, 3.5f, 7.5f, 0),
            (24.5f, 6.5f, 6.6f, 1), (3.8f, -17, 7, 0), (-19, -14, 7.5f, 0), (19.5f, -20, 8, 0),
            (-28, -9, 8, 1)]) using (m.At(ground.At(x, z), x * 17)) m.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves);
        for (int i = 0; i < 130; i++)
        {
            float x = m.Between(-48, 48), z = m.Between(-58, -36);
            using (m.At(ground.At(x, z), m.Between(0, 360))) if (m.Dice.Next(3) > 0) m.Fir(m.Between(6, 10), 5);
            else m.Broadleaf(m.Between(6, 8), Palette.Leaves, 120);
        }
        var grass = place.Add("grass", 7, twoSided: true);
        Vector3[] petals = [Palette.Cream * 1.1f, Palette.Crimson * 1.6f, Palette.Hex(0x6a8ad8), Palette.Amber * 1.3f];
        for (int i = 0; i < 11000; i++)
        {
            // The power above 1 crowds tufts towards the front: a draw of 0.5 becomes 0.435 and
            // lands at z -2.4, not -5. Nothing grows behind z -25, so the fields beyond that are
            // paint alone.
            float z = 15 - 40 * MathF.Pow(grass.Between(0, 1), 1.2f), x = grass.Between(-32, 32); var p = new Vector2(x, z);
            // These are the shapes from Paint with a small margin, such as 6 against 5.6 for the
            // mill yard, so no tuft stands on a worn edge. Of the survivors, rye keeps all and
            // grass only the even i.
            if (MathF.Min(Noise.ToLine(p, Path), Noise.ToLine(p, Side)) < 1.5f || Vector2.Distance(p, new(-8, -7.5f)) < 6
                || Vector2.Distance(p, new(13, -1.5f)) < 5.4f || Vector2.Distance(p * new Vector2(0.62f, 1), new(-5.3f, 12.2f)) < 3.2f) continue;
            // In the fields it is rye, tall and golden.
            if (Field(x, z) > 0.5f) grass.Tuft(ground, x, z, grass.Between(0.9f, 1.3f), green: Palette.Hex(0xc9a045) * grass.Between(0.85f, 1.15f));
            else if (i % 2 == 0) grass.Tuft(ground, x, z, grass.Between(0.3f, 0.6f), grass.Dice.Next(6) == 0 ? petals[grass.Dice.Next(4)] : null);
        }
    }
}
