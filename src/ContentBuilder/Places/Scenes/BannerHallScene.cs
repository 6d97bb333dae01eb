/*
 * Builds an indoor place: a stone hall with sunlit windows on the left, a hearth on the right,
 * three clan banners at the back and a long table before them. Build creates the Place with its
 * light, floor and eye, then hands it to one method for each part, which adds a named model and,
 * where needed, lamps, haze or smoke. Hall gives the shared measures and Sun the direction of both
 * the light and the visible shafts. Models are drawn in nested frames that end with their using,
 * while haze, smoke and lamps added straight to the place need world positions. ClanBanner takes
 * its emblem as a method that draws around its own origin.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Hall of Banners: three great cloths over a table that has heard every quarrel twice.</summary>
public static class BannerHallScene
{
    static readonly Room Hall = new(-6.6f, 6.6f, -7.4f, 9.4f, 6.6f);
    /// <summary>
    /// Points from the hall towards the sun, so the shafts of light in Walls run along minus Sun.
    /// </summary>
    static readonly Vector3 Sun = Vector3.Normalize(new(-0.78f, 0.6f, -0.1f));

    public static Place Build()
    {
        var place = new Place
        {
            Day = Daylight.Indoors with { Sun = Sun, SunColour = new Vector3(1.0f, 0.86f, 0.62f) * 5.5f, Ambient = 0.02f, Glow = 0.45f },
            Ground = Hall.Floor(Floor),
            Eye = new Eye(new(0, 3.3f, 8.6f), new(0, 2.65f, -1), 47),
        };
        Walls(place);
        Roof(place);
        Hearth(place);
        // The emblem is passed as a method and called once the cloth hangs, in a frame on the
        // cloth.
        ClanBanner(place, "Late Arrivals", -3.1f, Palette.Hex(0x2c3f78), Palette.Hex(0x6f9ad0), Hourglass);
        ClanBanner(place, "Soup First", 0, Palette.Hex(0x77803c), Palette.Cream, Pot);
        ClanBanner(place, "Night Shift", 3.1f, Palette.Hex(0x24222e), Palette.Hex(0xd98a9a), Moon);
        Table(place);
        FoundingBook(place);
        place.Stand("tally", -1.0f, 1.0f, 8, 1.3f);
        // This lamp has no model: it brightens the end of the hall near the eye.
        place.Lamps.Add(new Lamp(new(0, 5.0f, 7.8f), new Vector3(0.8f, 0.74f, 0.72f) * 4.5f, 18, true, 0));
        return place;
    }

    /// <summary>
    /// Colours one spot of the floor: first slabs, then the carpet over them within 1.5 of the
    /// middle.
    /// </summary>
    static Soil Floor(float x, float z)
    {
        // Slabs are 1.25 by 0.95, and odd rows are shifted by half a slab. Floor and the test
        // against 0 also work below zero: z = -0.5 is row -1, whose remainder is -1, so it is
        // shifted. fx and fz are the place within the slab, from 0 to 1.
        float row = MathF.Floor(z / 0.95f), sx = x / 1.25f + (row % 2 == 0 ? 0 : 0.5f), fx = sx - MathF.Floor(sx), fz = z / 0.95f - row;
        // Distance to the nearest edge, scaled back from slab fractions to real lengths so that
        // joints are equally wide both ways; the noise frays them.
        float joint = MathF.Min(MathF.Min(fx, 1 - fx) * 1.25f, MathF.Min(fz, 1 - fz) * 0.95f) + (Noise.Cloudy(x * 3, z * 3, 3, 9) - 0.5f) * 0.05f;
        // Hashed from the slab's column and row, so a slab has one tone throughout.
        float tone = Noise.Hash((int)MathF.Floor(sx), (int)row, 4);
        var c = Vector3.Lerp(Palette.Stone[3], Palette.PaleStone[1], tone * 0.7f) * (0.62f + 0.2f * Noise.Cloudy(x * 1.7f, z * 1.7f, 4, 11));
        // Darkens to 0.4 at the joint and reaches the full colour 0.04 away from it.
        c = Vector3.Lerp(c * 0.4f, c, Noise.Step(0.012f, 0.04f, joint));
        // A long carpet, worn pale in the middle by three hundred years of boots.
        float side = MathF.Abs(x), weave = 0.86f + 0.14f * MathF.Sin(z * 34) * MathF.Sin(x * 34);
        if (side > 1.5f) return new(c);
        // The limits are given high to low, so the faded colour is strongest in the middle and
        // gone towards the sides.
        var cloth = Vector3.Lerp(Palette.Crimson * 1.15f, Palette.Hex(0xb8645a), Noise.Step(0.6f, 0.1f, side + (Noise.Cloudy(x, z, 3, 13) - 0.5f)) * 0.5f);
        // Diamonds repeat every 1.25 along z, centred 1.2 from the middle, between the two stripes
        // tested below.
        float diamond = MathF.Abs((z * 0.8f - MathF.Floor(z * 0.8f)) - 0.5f) * 1.1f + MathF.Abs(side - 1.2f) * 4;
        if (side is > 1.34f and < 1.42f or > 1.0f and < 1.04f || diamond < 0.3f) cloth = Palette.Amber * 0.95f;
        return new(cloth * weave);
    }

    /// <summary>
    /// Tells Stones where the left wall is open. u runs from the front of the hall to the back and
    /// v from floor to ceiling: v = 0.5 is y = 3.3, which is open within 0.72 of a window's middle.
    /// The three middles are repeated in Walls and must stay the same there, or bars and light
    /// shafts miss the holes.
    /// </summary>
    static bool IsWindow(float u, float v)
    {
        float z = Hall.Front + (Hall.Back - Hall.Front) * u, y = v * Hall.High;
        // The top is half an ellipse that rises from 4.8 to 5.55; 0.52 is about 0.72 squared, so
        // it comes down at the window's edges.
        foreach (float middle in (float[])[-5.0f, -1.3f, 2.4f])
            if (MathF.Abs(z - middle) < 0.72f && y > 2.9f && y < 4.8f + 0.75f * MathF.Sqrt(MathF.Max(0, 1 - (z - middle) * (z - middle) / 0.52f))) return true;
        return false;
    }

    static void Walls(Place place)
    {
        var m = place.Add("walls", 2);
        m.Stones(Hall.BackWall, 0.85f, 0.46f, Palette.Stone, Palette.Joint * 0.7f, 0.07f);
        m.Stones(Hall.LeftWall, 0.7f, 0.42f, Palette.Stone, Palette.Joint * 0.7f, 0.07f, IsWindow);
        m.Stones(Hall.RightWall, 0.85f, 0.46f, Palette.Stone, Palette.Joint * 0.7f, 0.07f);
        m.Plain(Hall.FrontWall, Palette.Timber, 1.5f);
        foreach (float z in (float[])[-5.0f, -1.3f, 2.4f])
        {
            // The lowest of the three is the stone sill, the others are iron bars.
            foreach (float y in (float[])[2.9f, 3.9f, 4.8f]) m.Beam(new(Hall.Left, y, z - 0.8f),
                new(Hall.Left, y, z + 0.8f), 0.16f, y < 3 ? 0.22f : 0.06f, y < 3 ? Palette.PaleStone[0] : Palette.Iron * 1.5f, 0);
            m.Beam(new(Hall.Left, 2.9f, z), new(Hall.Left, 5.5f, z), 0.08f, 0.06f, Palette.Iron * 1.5f, 0);
            // Puffs 0.24 apart follow the light into the room and fade from 0.05 to about 0.012,
            // so the shaft has no hard end.
            for (int i = 0; i < 24; i++) place.Haze.Add(new Haze(new Vector3(Hall.Left, 4.2f, z) - Sun * (i * 0.24f),
                1.7f, new Vector3(1, 0.88f, 0.62f), 0.05f * (1 - i / 30f)));
            // Small specks of dust strewn about the same shaft.
            for (int i = 0; i < 22; i++) place.Haze.Add(new Haze(new Vector3(Hall.Left, 4.2f, z) - Sun * m.Between(0.3f, 6) + m.Jitter(0.6f),
                0.04f, new Vector3(1, 0.95f, 0.8f), m.Between(0.2f, 0.7f)));
            // Bluish light just inside the window, beside the warm light of the sun.
            place.Lamps.Add(new Lamp(new(Hall.Left + 0.7f, 4.1f, z), new Vector3(0.75f, 0.85f, 1.0f) * 1.7f, 8, true, 0));
        }
        // The view behind the windows, 1.0 outside the wall. It runs 2 further than the back wall,
        // because the eye looks that way through the windows at a slant.
        Outside.Bands(place, (u, v) => new(Hall.Left - 1.0f, 2 + 4.5f * v, Hall.Front - (Hall.Front - Hall.Back + 2) * u),
            Palette.Hex(0xd0e0d8), Palette.Hex(0xc8e0ee), Palette.Hex(0x9ac6e6));
        // Small cloths of clans that have dissolved, merged or gone to lunch.
        Vector3[] dyes = [Palette.Teal, Palette.Amber * 0.85f, Palette.Hex(0x6a4f86), Palette.Crimson, Palette.Hex(0x3f5478), Palette.Cream * 0.8f];
        for (int i = 0; i < 4; i++)
        {
            float z = -6.0f + i * 3.65f;
            // The second cloth on the right is left out, since the chimney stands there. The
            // remainders by 6 rely on six dyes.
            if (i != 1) using (m.At(Hall.Right - 0.9f, 5.9f, z + 0.6f, -24)) m.Banner(default, 1.0f, 2.1f, dyes[i], dyes[(i + 2) % 6] * 1.2f);
            using (m.At(Hall.Left + 0.9f, 5.9f, z + 1.0f, 24)) m.Banner(default, 1.0f, 1.5f, dyes[(i + 3) % 6], dyes[(i + 5) % 6] * 1.2f);
        }
    }

    static void Roof(Place place)
    {
        var m = place.Add("roof", 3);
        m.Boards(Hall.Ceiling, 0.55f, Palette.Wood);
        var wood = Palette.Timber * 1.7f;
        for (int i = 0; i < 4; i++)
        {
            float z = -6.6f + i * 3.7f;
            m.Beam(new(Hall.Left, Hall.High - 0.3f, z), new(Hall.Right, Hall.High - 0.28f, z), 0.4f, 0.5f, wood, 0.03f);
            foreach (int s in (int[])[-1, 1])
            {
                m.Beam(new(s * 6.35f, 0, z), new(s * 6.35f, Hall.High, z), 0.42f, 0.42f, wood, 0.02f);
                // Four steps of 0.39 come to 1.56, almost a quarter turn, so the brace bends from
                // (6.2, 4.3) on the post to about (3.9, 6.3) under the beam.
                for (int k = 0; k < 4; k++)
                {
                    // A bent brace in four pieces.
                    float a = k * 0.39f, b = (k + 1) * 0.39f;
                    m.Beam(new(s * (6.2f - 2.3f * (1 - MathF.Cos(a))), 4.3f + 2.0f * MathF.Sin(a), z),
                        new(s * (6.2f - 2.3f * (1 - MathF.Cos(b))), 4.3f + 2.0f * MathF.Sin(b), z), 0.26f, 0.28f, wood, 0.01f);
                }
            }
        }
        Chandelier(place, m, new(0, 5.2f, 0.9f));
    }

    /// <summary>
    /// Draws the ring around the given point. The candles take the place as well as the model.
    /// </summary>
    static void Chandelier(Place place, Model m, Vector3 at)
    {
        using var _ = m.At(at);
        const int sides = 12; const float r = 1.15f;
        for (int i = 0; i < sides; i++)
        {
            float a = MathF.Tau * i / sides, b = MathF.Tau * (i + 1) / sides;
            Vector3 p = new(MathF.Sin(a) * r, 0, MathF.Cos(a) * r), q = new(MathF.Sin(b) * r, 0, MathF.Cos(b) * r);
            m.Beam(p, q, 0.1f, 0.16f, Palette.Timber * 1.9f, 0);
            // Of the twelve corners, every third has a spoke and a chain, four in all, and the
            // chains meet 1.2 above the middle.
            if (i % 3 == 0) { m.Beam(default, p, 0.08f, 0.1f, Palette.Timber * 1.7f, 0); m.Beam(p, new(0, 1.2f, 0), 0.025f, 0.025f, Palette.Iron * 1.5f, 0); }
            // Six corners carry candles, but just three of them get 0.75; the rest get 0.01.
            if (i % 2 == 0) m.Candle(place, p + new Vector3(0, 0.08f, 0), 0.17f, i % 4 == 0 ? 0.75f : 0.01f, 7);
        }
    }

    /// <summary>
    /// Hangs one cloth from a rod, with y = 0 at the rod and the cloth going down. The frame, and
    /// the one for the emblem, last until the method returns.
    /// </summary>
    static void ClanBanner(Place place, string clan, float x, Vector3 field, Vector3 rim, Action<Model> emblem)
    {
        // The name's length serves as the number that other models give by hand: 13, 10 and 11 for
        // the three clans, so they differ.
        var m = place.Add(clan, clan.Length, clickable: true);
        using var _ = m.At(x, 6.0f, Hall.Back + 0.35f);
        const float half = 1.18f, length = 3.5f; const int rows = 7;
        m.Beam(new(-half - 0.3f, 0, 0), new(half + 0.3f, 0, 0), 0.11f, 0.11f, Palette.Bronze * 1.3f, 0);
        foreach (int s in (int[])[-1, 1]) m.Lump(new(s * (half + 0.34f), 0, 0), new(0.12f), Palette.Bronze * 1.6f, 0, 1);
        // Depth of the folds, between 0 and 0.1. Adding x shifts the wave, so the three banners
        // don't hang alike.
        float Fold(float y) => 0.05f + 0.05f * MathF.Sin(y * 2.4f + x);
        for (int i = 0; i < rows; i++)
        {
            // Sway grows from 0.06 in the top row to 0.42 in the lowest, as the cloth is held by
            // the rod.
            m.Sway = 0.06f * (i + 1);
            float y0 = -length * (i + 1) / rows, y1 = -length * i / rows;
            // The rim is a full cloth and the field a narrower one 0.012 in front; at equal depth
            // the two would fight for the same pixels.
            foreach (var (a, b, c, lift) in ((float, float, Vector3, float)[])[(-half, half, rim, 0), (-half + 0.16f, half - 0.16f, field, 0.012f)])
                m.Quad(new(a, y0, Fold(y0) + lift), new(b, y0, Fold(y0) + lift), new(b, y1, Fold(y1) + lift),
                    new(a, y1, Fold(y1) + lift), c * (1.12f - 0.03f * i), c * (1.18f - 0.03f * i));
        }
        // The pointed end starts at the fold of the last row, so no gap opens between them.
        float foot = Fold(-length);
        m.Triangle(new(-half, -length, foot), new(0, -length - 0.85f, foot), new(half, -length, foot), rim, rim * 0.85f, rim);
        m.Triangle(new(-half + 0.2f, -length, foot + 0.012f), new(0, -length - 0.68f, foot + 0.012f),
            new(half - 0.2f, -length, foot + 0.012f), field, field * 0.85f, field);
        m.Sway = 0.25f;
        // At 0.17 the emblem is clear of the deepest fold, 0.1 plus 0.012.
        using var mark = m.At(0, -length * 0.54f, 0.17f);
        emblem(m);
        m.Sway = 0;
    }

    /// <summary>
    /// Fills an outline as a fan from its first point: six points give four triangles, and fewer
    /// than three give none. The outline must be convex, or at least wholly visible from that
    /// point, and run counter-clockwise seen from the front, as the emblems here do.
    /// </summary>
    static void Flat(Model m, Vector3 colour, params (float X, float Y)[] rim)
    {
        for (int i = 1; i + 1 < rim.Length; i++) m.Triangle(new(rim[0].X, rim[0].Y, 0),
            new(rim[i].X, rim[i].Y, 0), new(rim[i + 1].X, rim[i + 1].Y, 0), colour * 1.1f, colour, colour);
    }

    static void Hourglass(Model m)
    {
        var gold = Palette.Amber * 1.35f;
        foreach (float y in (float[])[-0.85f, 0.85f]) m.Box(new(0, y, 0), new(1.2f, 0.16f, 0.05f), gold, 0);
        // Two triangles that meet at the waist, the lower one reaching 0.02 past it so that no gap
        // shows.
        Flat(m, gold, (-0.48f, 0.75f), (0, 0), (0.48f, 0.75f)); Flat(m, gold, (-0.48f, -0.75f), (0.48f, -0.75f), (0, 0.02f));
        foreach (int s in (int[])[-1, 1]) m.Box(new(s * 0.53f, 0, 0), new(0.07f, 1.6f, 0.04f), gold * 0.85f, 0);
    }

    static void Pot(Model m)
    {
        var red = Palette.Crimson * 1.7f;
        Flat(m, red, (-0.62f, 0.25f), (-0.58f, -0.35f), (-0.3f, -0.68f), (0.3f, -0.68f), (0.58f, -0.35f), (0.62f, 0.25f));
        m.Box(new(0, 0.32f, 0), new(1.5f, 0.14f, 0.05f), red * 1.1f, 0);
        // Three wisps of steam. The offset changes sign from piece to piece, so each begins where
        // the last one ended.
        foreach (float x in (float[])[-0.28f, 0, 0.28f]) for (int i = 0; i < 3; i++) m.Beam(new(x + (i % 2 == 0 ? 0.05f : -0.05f),
            0.46f + i * 0.16f, 0), new(x + (i % 2 == 0 ? -0.05f : 0.05f), 0.62f + i * 0.16f, 0), 0.06f, 0.03f, Palette.Cream, 0);
    }

    static void Moon(Model m)
    {
        var white = new Vector3(0.9f, 0.88f, 0.82f);
        const int pieces = 12;
        // The crescent lies between two curves with shifted middles: at t = 0 it spans x from
        // -0.68 to -0.26, and it narrows towards both horns.
        for (int i = 0; i < pieces; i++)
        {
            float a = -1.9f + 3.8f * i / pieces, b = -1.9f + 3.8f * (i + 1) / pieces;
            Vector3 Outer(float t) => new(-MathF.Cos(t) * 0.8f + 0.12f, MathF.Sin(t) * 0.8f, 0);
            Vector3 Inner(float t) => new(-MathF.Cos(t) * 0.62f + 0.36f, MathF.Sin(t) * 0.72f, 0);
            m.Quad(Outer(b), Outer(a), Inner(a), Inner(b), white, white * 0.9f);
        }
        // A small diamond as a star between the horns.
        Flat(m, white, (0.42f, 0.1f), (0.34f, 0), (0.42f, -0.1f), (0.5f, 0));
    }

    static void Hearth(Place place)
    {
        var m = place.Add("hearth", 4);
        // Turned by -90, so that local z points from the right wall into the room.
        using var _ = m.At(Hall.Right - 0.55f, 0, -2.6f, -90);
        foreach (int s in (int[])[-1, 1]) foreach (var wall in Surface.Walls(0.5f, 1.1f, 0, 2.0f)) using (m.At(s * 1.35f, 0, 0)) m.Stones(wall,
            0.5f, 0.32f, Palette.PaleStone, Palette.Joint, 0.05f);
        m.Box(new(0, 2.15f, 0.1f), new(3.6f, 0.32f, 1.4f), Palette.PaleStone[0], 0.02f);
        foreach (var wall in Surface.Walls(2.9f, 1.1f, 2.3f, 6.4f, 0.5f)) m.Stones(wall, 0.6f, 0.36f, Palette.Stone, Palette.Joint * 0.7f, 0.05f);
        m.Box(new(0, 1.0f, -0.4f), new(2.3f, 2.0f, 0.1f), Palette.Iron * 0.25f, 0);
        // Odd logs lie higher and roll the other way, so they cross over the even ones.
        for (int i = 0; i < 5; i++) using (m.At(-0.45f + i * 0.22f, 0.2f + i % 2 * 0.14f, 0, 0, 1, i % 2 * 20 - 10, 80)) m.Turned(new(0, -0.4f, 0),
            7, [Palette.Wood[3], Palette.Wood[3], Palette.Wood[2] * 1.5f], 0.01f, (0.11f, 0), (0.12f, 0.5f), (0.11f, 0.85f));
        m.Flames(new(0, 0.35f, 0.05f), 0.36f, 1.1f); m.Flames(new(-0.45f, 0.3f, 0.1f), 0.24f, 0.7f); m.Flames(new(0.45f, 0.3f, 0.1f), 0.24f, 0.75f);
        // Two lights at different heights in front of the fire; the upper one passes 0 where the
        // lower one passes 1.3.
        foreach (float y in (float[])[0.9f, 1.5f]) place.Light(m, new(0, y, 0.9f), new Vector3(1, 0.42f, 0.12f) * 2.6f, 10, true, y < 1 ? 1.3f : 0);
    }

    static void Table(Place place)
    {
        var m = place.Add("long table", 5, clickable: true);
        // From here on z = 0 is the middle of the table, 3.9 behind the middle of the hall.
        using var _ = m.At(0, 0, -3.9f);
        m.Box(new(0, 0.14f, -1.1f), new(9.4f, 0.28f, 4.4f), Palette.Stone[2], 0.02f);
        m.Box(new(0, 1.18f, 0), new(6.6f, 0.13f, 1.2f), Palette.Wood[0] * 1.15f, 0.01f);
        m.Box(new(0, 0.72f, 0.3f), new(6.3f, 0.82f, 0.08f), Palette.Timber * 0.7f, 0);
        // Boards are 0.532 wide at a spacing of 0.536, which leaves a fine dark joint.
        for (int i = 0; i < 12; i++) m.Box(new(-2.95f + i * 0.536f, 0.72f, 0.42f), new(0.532f, 0.82f, 0.07f), m.Pick(Palette.Wood) * 0.9f, 0.006f);
        // The middle chair is a quarter larger. Comparing with 0 is exact here, as x comes
        // straight from the list.
        foreach (float x in (float[])[-2.4f, 0, 2.4f]) Chair(m, x, x == 0 ? 1.25f : 1);
        // Soup for whoever comes first.
        m.Turned(new(0, 1.24f, 0.05f), 14, [Palette.Iron, Palette.Iron * 1.5f, Palette.Iron * 1.8f, Palette.Hex(0xc07a30)],
            0, (0.2f, 0), (0.31f, 0.14f), (0.3f, 0.3f), (0.26f, 0.28f));
        // Smoke is kept by the place and not by the model, so the point has to be taken out of the
        // table's frame first.
        place.Smokes.Add(new Smoke(m.ToWorld(new(0, 1.6f, 0.05f)), new(0.1f, 1, 0), 0.24f, 0.3f));
        for (int i = 0; i < 6; i++)
        {
            float x = -2.75f + i * 1.1f;
            // The table top is at 1.18 + 0.065 = 1.245, where the dishes and candles stand.
            m.Turned(new(x, 1.245f, 0.3f), 12, [Palette.Cream * 0.8f, Palette.Cream], 0, (0.14f, 0), (0.19f, 0.03f));
            m.Turned(new(x + 0.3f, 1.245f, 0.15f), 9, [Palette.Bronze, Palette.Bronze * 1.3f, Palette.Bronze * 1.5f, Palette.Timber],
                0, (0.07f, 0), (0.06f, 0.08f), (0.085f, 0.2f), (0.07f, 0.19f));
        }
        foreach (float x in (float[])[-1.7f, 1.7f]) m.Candle(place, new(x, 1.245f, 0), 0.3f, 1.5f, 5.5f);
        // The height grows with the square of i, from 0 to 0.32, and the lumps get thicker, so the
        // row curls up like a horn.
        using (m.At(2.9f, 1.35f, 0.1f, 30)) for (int i = 0; i < 5; i++) m.Lump(new(-0.2f + i * 0.09f, 0.02f * i * i, 0),
            new(0.05f + i * 0.012f), Palette.Cream * 0.9f, 0, 1);
    }

    static void Chair(Model m, float x, float size)
    {
        // The chair stands at 0.28, the top of the stone step under the table, and size scales it
        // as a whole.
        using var _ = m.At(x, 0.28f, -0.95f, 0, size);
        m.Box(new(0, 0.5f, 0), new(0.8f, 0.14f, 0.7f), Palette.Crimson, 0.005f);
        m.Box(new(0, 1.1f, -0.32f), new(0.86f, 1.3f, 0.12f), Palette.Wood[1], 0.005f, 0.85f);
        m.Box(new(0, 1.1f, -0.24f), new(0.6f, 0.9f, 0.06f), Palette.Crimson * 1.2f, 0.004f, 0.88f);
        foreach (int s in (int[])[-1, 1]) m.Lump(new(s * 0.37f, 1.8f, -0.32f), new(0.09f), Palette.Bronze * 1.5f, 0, 1);
    }

    /// <summary>New clans are written down here. The pen is on a chain, since the Soup First once took it along.</summary>
    static void FoundingBook(Place place)
    {
        var m = place.Add("founding book", 6, clickable: true);
        // The stand and all on it share this frame, turned and enlarged by 1.15.
        using var _ = m.At(-2.55f, 0, 2.7f, 26, 1.15f);
        m.Turned(default, 8, [Palette.Timber * 1.3f, Palette.Timber * 1.7f, Palette.Timber * 1.6f, Palette.Timber * 1.8f],
            0, (0.42f, 0), (0.16f, 0.12f), (0.11f, 0.9f), (0.2f, 1.05f));
        using (m.At(0, 1.2f, 0, 0, 1, 0, 28))
        {
            m.Box(default, new(1.1f, 0.06f, 0.8f), Palette.Wood[1], 0.004f); m.Box(new(0, 0.05f, 0), new(0.98f, 0.05f, 0.68f), Palette.Crimson, 0.003f);
            // The halves tilt 6 degrees in opposite directions, as in an open book.
            foreach (int s in (int[])[-1, 1])
                using (m.At(s * 0.235f, 0.11f, 0, 0, 1, s * 6))
                {
                    m.Box(default, new(0.46f, 0.07f, 0.62f), Palette.Cream * 1.05f, 0.003f);
                    // Lines of writing in three lengths, 0.32, 0.27 and 0.22. They sit at 0.037,
                    // just above the page's surface at 0.035, or the paper would hide them.
                    for (int i = 0; i < 6; i++) m.Box(new(0, 0.037f, -0.2f + i * 0.08f), new(0.32f - i % 3 * 0.05f, 0.004f, 0.014f), Palette.Timber, 0);
                }
        }
        m.Candle(place, new(0.72f, 1.24f, -0.25f), 0.2f, 1.1f, 4);
        m.Beam(new(0.72f, 0, -0.25f), new(0.72f, 1.22f, -0.25f), 0.05f, 0.05f, Palette.Iron * 1.5f, 0);
    }
}
