/*
 * Builds an evening camp of tents round a fire where two roads meet. It has no battle field, so
 * Build sets the eye directly and adds two stands at the end. Height shapes the land, while Paint
 * and the planting both measure their distance to the same roads, so that tracks stay free of
 * trees and grass. The helpers take the finished ground to find heights, and each adds its own
 * models to the place, many of them clickable.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Half-Price Halt in the evening: striped tents around a fire, and a signpost that agrees with everybody.</summary>
public static class HaltScene
{
    static readonly Daylight Evening = Daylight.Dusk with { Sun = Vector3.Normalize(new(-0.8f, 0.42f, 0.3f)),
        SunColour = new Vector3(1.0f, 0.5f, 0.28f) * 0.95f,
        Zenith = new Vector3(0.2f, 0.26f, 0.56f) * 0.7f, Horizon = new Vector3(0.62f, 0.42f, 0.55f) * 0.5f };

    /// <summary>
    /// Points are x and z. Both lines pass through (0, 4), which is where the roads cross near the
    /// fire.
    /// </summary>
    static readonly Vector2[][] Roads = [Noise.Smooth(new(4, 26), new(2, 14), new(0, 4), new(2, -8), new(9, -22), new(12, -50)),
        Noise.Smooth(new(-44, 2), new(-22, 5), new(0, 4), new(20, 1), new(44, 6))];

    /// <summary>
    /// Three parts: a hill behind z = -8, flanks beyond 20 to either side that fade out towards the
    /// front, and bumps beyond 14. Where z is above -8 and x within 14 all three are zero, so the
    /// middle of the camp is level.
    /// </summary>
    static float Height(float x, float z) => 3.6f * Noise.Step(-8, -34, z) + 3 * Noise.Step(20, 42, MathF.Abs(x))
        * Noise.Step(8, -10, z) + (Noise.Cloudy(x * 0.08f, z * 0.08f, 3, 3) - 0.5f) * 1.6f * Noise.Step(14, 26, MathF.Abs(x));

    /// <summary>
    /// Distance to the edge of the nearest road, negative on the road itself. A point 3 from the
    /// centre line gives 1.3.
    /// </summary>
    static float ToRoad(Vector2 p) => Roads.Min(r => Noise.ToLine(p, r)) - 1.7f;

    static Soil Paint(float x, float z)
    {
        var p = new Vector2(x, z); float ragged = (Noise.Cloudy(x * 1.0f, z * 1.0f, 3, 61) - 0.5f) * 1.8f;
        // The smaller distance wins, which joins roads and camp yard into one shape. The yard is
        // an ellipse about (0, 1.5), 7.5 deep and 7.5 / 0.62, or about 12.1, wide to either side.
        // Green repeats these numbers, so change them there too.
        float earth = MathF.Min(ToRoad(p), Vector2.Distance(p * new Vector2(0.62f, 1), new(0, 1.5f)) - 7.5f) + ragged;
        var c = Soils.Meadow(x, z) * (1 - 0.22f * Noise.Step(0.9f, 0.1f, earth));
        // The limits run downwards, so the track grows as the distance falls and is full at -0.12.
        // The line above darkens the grass just outside it.
        return new(Vector3.Lerp(c, Soils.Track(x, z), Noise.Step(0.12f, -0.12f, earth)));
    }

    public static Place Build()
    {
        var ground = new Ground { From = new(-46, -56), To = new(46, 20), Height = Height, Paint = Paint, Cell = 1.0f, PaintSize = 3328, LightSize = 900 };
        var place = new Place { Day = Evening, Ground = ground, Sky = new SkyPainter(Evening, 61), Eye = new Eye(new(0.4f, 9.6f, 30), new(0.2f, 4.9f, -2), 39) };
        Tents(place, ground);
        Fire(place, ground);
        Signpost(place, ground);
        Carts(place, ground);
        Green(place, ground);
        place.Stand("discount", 3.2f, 5.5f, -15, 1.5f);
        place.Stand("furlong", -3.6f, 6.6f, 15, 1.5f);
        return place;
    }

    /// <summary>A round tent: striped walls, a pointed roof with scallops, an open front.</summary>
    static void Pavilion(Place place, Model m, float r, Vector3 a, Vector3 b)
    {
        // All sizes follow from r: 3.6 gives walls of 3.06 and a peak at 7.74. An even number of
        // sides keeps the stripes alternating where the ring closes.
        const int sides = 14; float wall = r * 0.85f, top = r * 2.15f;
        // A point on the ring by side number, which may be a fraction or negative. Side 0 faces
        // local +z, the front of the tent.
        Vector3 On(float i, float radius, float y) { float t = MathF.Tau * i / sides; return new(MathF.Sin(t) * radius, y, MathF.Cos(t) * radius); }
        for (int i = 0; i < sides; i++)
        {
            // The first and last panels meet at side 0, so leaving both out makes one doorway,
            // about 51 degrees wide and centred on the front.
            var c = i % 2 == 0 ? a : b; bool open = i is 0 or sides - 1;
            if (!open) m.Quad(On(i, r, -0.2f), On(i + 1, r, -0.2f), On(i + 1, r * 0.93f, wall), On(i, r * 0.93f, wall), c * 0.8f, c);
            for (int k = 0; k < 3; k++)
            {
                // The power above 1 draws the roof inwards, so it sags like cloth: a third of the
                // way up, the radius term is about 0.58 of its start, not 0.67. The added 0.04
                // keeps the tip from shrinking to a point.
                float t0 = k / 3f, t1 = (k + 1) / 3f; float R(float t) => r * 1.14f * MathF.Pow(1 - t, 1.35f) + 0.04f;
                m.Quad(On(i, R(t0), wall + (top - wall) * t0), On(i + 1, R(t0), wall + (top - wall) * t0),
                    On(i + 1, R(t1), wall + (top - wall) * t1), On(i, R(t1), wall + (top - wall) * t1), c * 1.05f, c * 0.95f);
            }
            // Sway stays set on the model until changed, so it is put back to 0 after the scallop.
            // Otherwise the next wall and roof would move too.
            m.Sway = 0.5f;
            m.Triangle(On(i, r * 1.18f, wall), On(i + 0.5f, r * 1.19f, wall - 0.4f), On(i + 1, r * 1.18f, wall), c * 0.95f, c * 0.8f, c * 0.95f);
            m.Sway = 0;
        }
        // Cloth drawn aside, and a lamp within.
        foreach (int s in (int[])[-1, 1]) m.Quad(On(s, r, -0.1f), On(s * 0.62f, r * 1.02f, -0.1f), On(s * 0.1f, r * 0.94f, wall), On(s, r * 0.93f, wall), b * 0.85f, b);
        // Fire works the same way and is cleared after the one glowing panel, which stands inside
        // the tent and is seen through the doorway.
        m.Fire = Palette.WindowLight * 0.3f;
        m.Quad(new(-r * 0.5f, -0.1f, r * 0.35f), new(r * 0.5f, -0.1f, r * 0.35f),
            new(r * 0.45f, wall, r * 0.35f), new(-r * 0.45f, wall, r * 0.35f), a * 0.7f, a * 0.5f);
        m.Fire = default;
        place.Light(m, new(0, wall * 0.6f, r * 0.85f), new Vector3(1, 0.6f, 0.25f) * 2.0f, 6, true, 0.9f);
        m.Flag(0, top - 0.1f, 0, a * 1.3f, 0.95f);
    }

    static void Tents(Place place, Ground ground)
    {
        (string Name, float X, float Z, float R, Vector3 A)[] tents = [("half-price shop", -10.5f, -3.5f, 3.6f, Palette.Crimson * 1.15f),
            ("tea tent", 9.8f, -5.0f, 3.3f, Palette.Teal * 1.1f), ("beds", -19.5f, -9.5f, 3.0f, Palette.Amber),
            ("fortunes", 0.2f, -12.5f, 2.9f, Palette.Hex(0x6a4f96)), ("stable tent", 20.5f, -10.5f, 3.4f, Palette.Crimson)];
        int seed = 3;
        // Seeds count up from 3 in list order, so a tent put in the middle shifts the seeds of
        // those after it.
        foreach (var (name, x, z, r, a) in tents)
        {
            var m = place.Add(name, seed++, clickable: true);
            // Turns the doorway towards the front of the scene and partly to its middle. For the
            // shop at (-10.5, -3.5) this is atan2(6.3, 17.5), about 20 degrees.
            using (m.At(ground.At(x, z), MathF.Atan2(-x * 0.6f, 14 - z) * 180 / MathF.PI)) Pavilion(place, m, r, a, Palette.Cream);
        }
    }

    static void Fire(Place place, Ground ground)
    {
        var m = place.Add("campfire", 12, clickable: true);
        using (m.At(ground.At(-1.6f, 4.2f), 0, 2.1f)) m.Campfire(place, 0, 0);
        // Lamps take a world position, so this stands outside the transform of the campfire.
        place.Lamps.Add(new Lamp(ground.At(-1.6f, 4.2f, 2.2f), new Vector3(1, 0.48f, 0.16f) * 7, 15, true, 1.6f));
        foreach (var (x, z, turn) in ((float, float, float)[])[(-5.0f, 4.6f, 80), (1.8f, 4.9f, 100), (-1.9f, 1.4f, 4), (-3.8f, 6.9f, 35)])
            using (m.At(ground.At(x, z, 0.32f), turn, 1, 90)) m.Turned(new(0, -1.3f, 0), 9,
                [Palette.Wood[2] * 1.5f, Palette.Wood[3], Palette.Wood[3] * 1.1f, Palette.Wood[2] * 1.5f],
                0.02f, (0.3f, 0), (0.34f, 0.03f), (0.33f, 2.6f), (0.28f, 2.64f));
        // Lanterns on a line between two poles.
        Vector3 a = ground.At(-13.5f, 1.5f, 4.4f), b = ground.At(12.5f, 0.5f, 4.6f);
        foreach (var p in (Vector3[])[a, b]) m.Beam(p with { Y = 0 }, p + new Vector3(0, 0.2f, 0), 0.17f, 0.17f, Palette.Wood[0], 0.02f);
        for (int i = 0; i < 16; i++)
        {
            // The rope hangs below the straight line by nothing at its ends and by 4.4 * 0.25 =
            // 1.1 in the middle.
            Vector3 At(float t) => Vector3.Lerp(a, b, t) - new Vector3(0, 4.4f * t * (1 - t), 0);
            m.Beam(At(i / 16f), At((i + 1) / 16f), 0.03f, 0.03f, Palette.Timber, 0);
            // Picks segments 1, 4, 7, 10 and 13, so five lanterns hang, each at the middle of its
            // segment.
            if (i % 3 == 1) m.Lantern(place, At((i + 0.5f) / 16f), 0.95f, 5.5f);
        }
    }

    /// <summary>Every arm says "Half-Price Halt". They were painted here.</summary>
    static void Signpost(Place place, Ground ground)
    {
        var m = place.Add("signpost", 13, clickable: true);
        using var _ = m.At(ground.At(5.6f, 5.6f), 0, 1.15f);
        m.Beam(new(0, 0, 0), new(0.08f, 4.3f, 0), 0.24f, 0.24f, Palette.Wood[1], 0.02f); m.Box(new(0, 0.15f, 0), new(0.8f, 0.4f, 0.8f), Palette.Stone[2], 0.05f, 0.8f);
        foreach (var (y, turn, c) in ((float, float, Vector3)[])[(3.8f, 12, Palette.Cream),
            (3.25f, 165, Palette.Amber), (2.7f, -24, Palette.Cream), (2.2f, 200, Palette.Teal * 1.2f)])
            using (m.At(0.04f, y, 0, turn))
            {
                m.Box(new(0.75f, 0, 0.1f), new(1.5f, 0.4f, 0.09f), c * 0.9f, 0.015f);
                m.Triangle(new(1.5f, -0.2f, 0.15f), new(1.85f, 0, 0.15f), new(1.5f, 0.2f, 0.15f), c, c, c);
                // The back of the arrow tip lists its corners the other way round, so that it
                // faces away from the front one.
                m.Triangle(new(1.5f, 0.2f, 0.05f), new(1.85f, 0, 0.05f), new(1.5f, -0.2f, 0.05f), c, c, c);
                foreach (float z in (float[])[0.15f, 0.05f]) m.Box(new(0.72f, 0.02f, z), new(1.0f, 0.07f, 0.015f), Palette.Timber, 0);
            }
        // Half of a gold coin for a coat of arms.
        using (m.At(0.08f, 4.75f, 0, 0, 1, 0, 90)) m.Lump(default, new(0.42f, 0.06f, 0.42f), Palette.Amber * 1.4f, 0, 2);
    }

    static void Carts(Place place, Ground ground)
    {
        var m = place.Add("carts", 14, clickable: true);
        using (m.At(ground.At(13.8f, 3.4f), -24, 1.1f)) Yard.HayCart(m); using (m.At(ground.At(-15.8f, 5.0f), 32, 1.1f)) Yard.HayCart(m);
        foreach (var (x, z, s) in ((float, float, float)[])[(-7.0f, 0.8f, 1.1f), (-6.0f, 0.2f, 1.0f),
            (7.4f, -0.6f, 1.1f), (17.0f, 5.4f, 1.1f)]) { var p = ground.At(x, z); m.Barrel(p.X, p.Y, p.Z, s); }
        foreach (var (x, z, c) in ((float, float, Vector3)[])[(-13.2f, 1.0f, Palette.Crimson * 1.5f), (-12.0f, 1.6f, Palette.Amber * 1.2f),
            (11.2f, 0.4f, Palette.Hex(0x8fa83c)), (-14.0f, 7.4f, Palette.Amber)])
        {
            // Crates take world coordinates one by one, so the ground's height is looked up first.
            // Barrels and sacks here do the same.
            var p = ground.At(x, z);
            m.Crate(p.X, p.Y, p.Z, 1.1f, x * 9, c, 1);
        }
        foreach (var (x, z) in ((float, float)[])[(12.6f, 5.6f), (11.8f, 5.0f), (-17.6f, 7.0f)]) { var p = ground.At(x, z); m.Sack(p.X, p.Y, p.Z, 1.2f); }
    }

    static void Green(Place place, Ground ground)
    {
        var m = place.Add("trees", 15, twoSided: true);
        foreach (var (x, z, h, kind) in ((float, float, float, int)[])[(-24.5f, 1.5f, 8, 1), (25.5f, 0.5f, 8, 0), (-27, -12, 10, 2),
            (-10, -17, 8.5f, 0), (8.5f, -18, 8, 1), (28, -14, 10, 2), (-16, -22, 10, 2), (18, -22, 9, 0)]) using (m.At(ground.At(x, z),
            x * 17)) if (kind == 2) m.Fir(h); else m.Broadleaf(h, kind == 0 ? Palette.Leaves : Palette.AutumnLeaves, 600);
        for (int i = 0; i < 110; i++)
        {
            float x = m.Between(-44, 44), z = m.Between(-54, -26);
            // Only spots more than 2 from the road's edge get a tree. The else belongs to the
            // inner if, so it chooses the kind of tree and does nothing for rejected spots.
            if (ToRoad(new(x, z)) > 2) using (m.At(ground.At(x, z), m.Between(0, 360))) if (m.Dice.Next(3) > 0) m.Fir(m.Between(7, 11), 5);
            else m.Broadleaf(m.Between(6, 9), m.Dice.Next(2) == 0 ? Palette.AutumnLeaves : Palette.Leaves, 130);
        }
        for (int i = 0; i < 5200; i++)
        {
            // Runs from z = 13 at the front to -15 at the back. The power above 1 favours the
            // front: a roll of 0.5 gives about 0.4 rather than -1.
            float x = m.Between(-27, 27), z = 13 - 28 * MathF.Pow(m.Between(0, 1), 1.15f); var p = new Vector2(x, z);
            // The same ellipse as in Paint, but 7.8 instead of 7.5, so tufts keep a little off the
            // bare yard.
            if (ToRoad(p) > 0.3f && Vector2.Distance(p * new Vector2(0.62f, 1), new(0, 1.5f)) > 7.8f) m.Tuft(ground,
                x, z, m.Between(0.28f, 0.6f), m.Dice.Next(12) == 0 ? Palette.Cream : null);
        }
    }
}
