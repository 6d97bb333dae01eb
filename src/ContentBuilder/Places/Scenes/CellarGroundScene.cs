/*
 * Builds the Place for a fight on a flat 12 by 12 hex floor in front of a vaulted back wall. Build
 * sets up daylight, ground, camera and field, then passes the Place to Vaults, SideWalls and
 * Obstacles, which each add a model and set shapes in m.At frames that end with their using scope.
 * Ground calls Paint back for the colour of a floor point. Blocked is shared: the field closes its
 * cells and Obstacles puts things on them, so what is seen and what is barred stay in step.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>A fight in the Royal Cellars: vaults full of jam behind, torchlight on the floor.</summary>
public static class CellarGroundScene
{
    const int Side = 12;
    const float Back = -12.4f;

    /// <summary>
    /// Obstacles picks these by index, so their order decides what stands where. Entry 1 has no
    /// call of its own: the barrels laid out from entry 0 reach 1.75 to the right and fill the cell
    /// beside it. A new entry closes a cell but shows nothing until Obstacles draws for it.
    /// </summary>
    static readonly (int Column, int Row)[] Blocked = [(2, 2), (3, 2), (8, 3), (5, 6), (9, 8), (6, 0)];

    static Soil Paint(float x, float z)
    {
        // Slabs measure 1.45 by 1.15 and odd rows shift by half a slab. The test is against 0
        // because row % 2 gives -1, not 1, for odd rows below zero.
        float row = MathF.Floor(z / 1.15f), sx = x / 1.45f + (row % 2 == 0 ? 0 : 0.5f), fx = sx - MathF.Floor(sx), fz = z / 1.15f - row;
        // Distance to the nearest slab edge in world units, roughened by noise. At x = 0.29, z =
        // 0.23 both fractions are 0.2, so the edges lie 0.29 and 0.23 away and joint starts from
        // 0.23, well past the 0.055 where the dark seam ends.
        float joint = MathF.Min(MathF.Min(fx, 1 - fx) * 1.45f, MathF.Min(fz, 1 - fz) * 1.15f) + (Noise.Cloudy(x * 3, z * 3, 3, 9) - 0.5f) * 0.08f,
            tone = Noise.Hash((int)MathF.Floor(sx), (int)row, 4);
        var c = Vector3.Lerp(Palette.Stone[2], Palette.Hex(0x99948e), tone)
            * (0.72f + 0.16f * Noise.Cloudy(x * 1.7f, z * 1.7f, 4, 11)) * (0.94f + 0.12f * Noise.Cells(x * 3, z * 4.5f, 13).Cell);
        c = Vector3.Lerp(c * 0.42f, c, Noise.Step(0.015f, 0.055f, joint));
        // A jar that nobody reported, and damp patches that mirror the torches.
        float jam = Noise.Step(0.62f, 0.5f, Vector2.Distance(new(x, z * 1.15f), new(-7.9f, -5.4f)) * 0.55f + (Noise.Cloudy(x * 2, z * 2, 3, 21) - 0.5f) * 0.5f);
        // The distance was measured with z stretched by 1.15, so the puddle's middle is at z =
        // -5.4 / 1.15, about -4.7. SideWalls scatters the broken jars around that same spot; move
        // both together.
        c = Vector3.Lerp(c, Palette.Crimson * 0.9f, jam * 0.9f);
        float damp = Noise.Step(0.61f, 0.65f, Noise.Cloudy(x * 0.3f, z * 0.42f, 3, 15));
        // The tint fades in with damp, but Soil's second value switches at 0.5.
        return new(Vector3.Lerp(c, c * new Vector3(0.62f, 0.72f, 0.8f), damp), damp > 0.5f ? 0.012f : 0);
    }

    public static Place Build()
    {
        // Ground and HexField both get a height of 0, which lets the other methods stand things at
        // y = 0. The ground starts 4 behind the wall, enough to lie under niches 2.6 deep.
        var place = new Place
        {
            Day = Daylight.Indoors with { Sun = Vector3.Normalize(new(-0.35f, 0.85f, 0.4f)),
                SunColour = new Vector3(0.6f, 0.72f, 1.0f) * 0.55f, Zenith = new Vector3(0.3f, 0.38f, 0.6f) * 0.42f,
                Horizon = new Vector3(0.3f, 0.36f, 0.5f) * 0.4f, Ambient = 0.12f, Fog = Palette.Hex(0x232a38), FogStart = 30, FogEnd = 75 },
            Ground = new Ground { From = new(-25, Back - 4), To = new(25, 19), Height = (_, _) => 0,
                Paint = Paint, Cell = 1.5f, Fineness = 1.3f, PaintSize = 3584, LightSize = 1000 },
            Eye = HexField.View(Side),
            Field = new HexField(Side, Side, (_, _) => 0, (c, r) => Blocked.Contains((c, r))),
        };
        Vaults(place);
        SideWalls(place);
        Obstacles(place);
        // Warm light over the middle, as from a lamp out of sight: fighters must be seen in every corner.
        place.Lamps.Add(new Lamp(new(0, 10.5f, 2), new Vector3(1.0f, 0.84f, 0.66f) * 11.5f, 32, true, 0));
        return place;
    }

    /// <summary>Five deep arches. Each keeps its own kind of treasure, and one the way out.</summary>
    const float Span = 5.5f, HalfArch = 2.0f, Spring = 2.5f;

    static void Vaults(Place place)
    {
        var m = place.Add("vaults", 2);
        // The callback gets fractions of the wall, so they are turned back into world x and y
        // before IsOpen is asked: u = 0.5, v = 0.25 is x = 0, y = 3.2. Stones are left out where
        // it says true.
        m.Stones(Surface.Wall(new(-24, 0, Back), new(48, 0, 0), 12.8f), 0.7f, 0.42f, Palette.Stone, Palette.Joint * 0.7f, 0.09f,
            (u, v) => IsOpen(-24 + 48 * u, v * 12.8f));
        // Seven bays, centred from x = -16.5 to 16.5. IsOpen works out the same centres from Span,
        // so the holes in the wall and the niches match only while both use it.
        for (int i = -3; i <= 3; i++)
        {
            using var _ = m.At(i * Span, 0, Back);
            var back = Niche(m);
            if (i == 0) WayOut(place, m);
            else
            {
                // The last case serves bays -3 and 2; bay 0 never gets here.
                Filling[] goods = i switch { -2 or 3 => [Stores.Jars, Stores.Jars, Stores.Cheeses],
                    -1 => [Stores.Jars], 1 => [Stores.Jars, Stores.Flasks], _ => [Stores.Cheeses, Stores.Jars] };
                m.Shelves(back, 0.04f, 0, 0.96f, 0.82f, 5, 0.62f, Palette.Wood[0], goods);
                place.Light(m, new(0, 2.6f, -0.7f), new Vector3(1, 0.62f, 0.3f) * 2.1f, 5, true, 0);
            }
            // Torch and plinth belong to the pillar on the right of a bay, and the last bay has no
            // neighbour there. That gives six pillars, the same ones the banners hang over.
            if (i == 3) continue;
            using (m.At(Span / 2, 3.1f, 0.12f, 0, 1.5f)) m.Torch(place, 1.15f, 10);
            m.Box(new(Span / 2, 0.5f, 0.25f), new(1.1f, 1.0f, 0.7f), Palette.PaleStone[1], 0.04f, 0.9f);
        }
        // Royal cloth over the pillars. It was washed once, by mistake.
        m.Beam(new(-24, 6.05f, Back + 0.1f), new(24, 6.05f, Back + 0.1f), 0.5f, 0.4f, Palette.PaleStone[1], 0.03f);
        for (int i = -3; i < 3; i++) using (m.At((i + 0.5f) * Span, 10.6f, Back + 0.25f)) m.Banner(default,
            1.7f, 3.2f, i % 2 == 0 ? Palette.Crimson : Palette.Hex(0x35508a), Palette.Amber * 1.2f);
        // Outside the loop, hence in world coordinates. It leans into bay -1: the top is 0.6 off
        // that centre at y = 4.2, just below the arch, which is about 4.41 high there.
        m.Ladder(new(-4.4f, 0, Back + 1.1f), new(-4.9f, 4.2f, Back - 1.4f), 0.6f);
    }

    /// <summary>Whether a spot of the wall lies under one of its seven arches.</summary>
    static bool IsOpen(float x, float y)
    {
        // Folds x onto the nearest bay centre; 99 rules out arches past the outer bays. For x = 7
        // the bay is 1 and off is 1.5, so the wall is open below 2.5 + sqrt(4 - 2.25), about 3.82.
        float off = MathF.Abs(x) > Span * 3.5f ? 99 : x - MathF.Round(x / Span) * Span;
        return MathF.Abs(off) < HalfArch && y < Spring + MathF.Sqrt(MathF.Max(0, HalfArch * HalfArch - off * off));
    }

    /// <summary>The room under an arch. Returns its back.</summary>
    static Surface Niche(Model m)
    {
        for (int k = 0; k < 11; k++)
        {
            // The middle angle of each stone. k = 5 gives 90 degrees, the top, where the roll
            // below is 0 and the larger keystone goes.
            float a = MathF.PI * (k + 0.5f) / 11;
            using var stone = m.At(MathF.Cos(a) * (HalfArch + 0.2f), Spring + MathF.Sin(a) * (HalfArch + 0.2f), 0.1f, 0, 1, a * 180 / MathF.PI - 90);
            m.Box(default, new(0.66f, k == 5 ? 0.85f : 0.62f, k == 5 ? 0.7f : 0.5f), m.Pick(Palette.PaleStone), 0.03f, 1.1f);
        }
        // Side walls and a bent ceiling in one.
        m.Plain(new Surface((u, v, o) =>
        {
            float a = MathF.PI * (1 - u);
            // Only the exact ends u = 0 and u = 1 drop to the floor, which turns the outermost
            // strips of the vault into side walls. Raising o narrows the radius, so relief grows
            // into the room.
            return new(MathF.Cos(a) * (HalfArch - o), u is 0 or 1 ? 0 : Spring + MathF.Sin(a) * (HalfArch - o), -2.6f + 2.6f * v);
        }, 9, 9, 2.6f), Palette.Stone[1] * 0.8f, 0.7f, uneven: 0.03f);
        // Its height of 4.5 is Spring + HalfArch, the crown of the vault. It stands at -2.2 while
        // the vault runs on to -2.6, so no gap shows between them.
        var back = Surface.Wall(new(-HalfArch, 0, -2.2f), new(HalfArch * 2, 0, 0), 4.5f);
        m.Stones(back, 0.6f, 0.36f, Palette.Stone, Palette.Joint * 0.6f, 0.06f);
        return back;
    }

    /// <summary>Steps, and light that grows brighter towards its middle.</summary>
    static void WayOut(Place place, Model m)
    {
        for (int k = 0; k < 6; k++) m.Box(new(0, 0.2f + k * 0.36f, -0.2f - k * 0.36f), new(3.7f, 0.4f + k * 0.02f, 0.42f), Palette.PaleStone[k % 4] * 0.95f, 0.02f);
        for (int k = 0; k < 5; k++)
        {
            // Each smaller pane sits 0.012 further forward, or the larger one would cover it. Fire
            // stays set on the model, so it must be cleared after the loop or later shapes would
            // glow too.
            m.Fire = Palette.Rune * (0.07f + k * 0.07f);
            m.Box(new(0, 2.9f + k * 0.05f, -2.12f + k * 0.012f), new((1.5f - k * 0.26f) * 2, 2.4f - k * 0.34f, 0.02f), Palette.Teal * 0.5f, 0, 0.72f);
        }
        m.Fire = default;
        place.Light(m, new(0, 3.1f, -0.8f), new Vector3(0.16f, 0.8f, 0.76f) * 2.0f, 8, true, 2.0f);
    }

    static void SideWalls(Place place)
    {
        var m = place.Add("pillars", 3);
        foreach (int s in (int[])[-1, 1])
            foreach (float z in (float[])[-8.2f, -1.0f, 6.2f])
            {
                using var _ = m.At(s * (13.6f), 0, z);
                m.Box(new(0, 0.3f, 0), new(1.7f, 0.6f, 1.7f), Palette.PaleStone[1], 0.04f);
                // Drums of 0.85 stacked from the top of the 0.6 base, ending at 6.55.
                for (int i = 0; i < 7; i++) m.Turned(new(0, 0.6f + i * 0.85f, 0), 10,
                    [m.Pick(Palette.PaleStone) * 0.85f, m.Pick(Palette.PaleStone), m.Pick(Palette.PaleStone) * 0.85f],
                    0.02f, (0.66f, 0), (0.7f, 0.08f), (0.66f, 0.85f));
                if (z < 0) using (m.At(0, 2.7f, 0.66f, s * -25, 1.35f)) m.Torch(place, 0.9f, 9);
            }
        // The third barrel, at y = 1.45, rests on the first two, with its z between theirs.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-12.8f, 0, -3.4f, 1.5f), (-13.0f, 0, -1.7f, 1.5f),
            (-12.9f, 1.45f, -2.5f, 1.45f), (13.0f, 0, -3.5f, 1.5f), (12.9f, 0, 3.4f, 1.4f),
            (13.9f, 0, 4.7f, 1.4f), (-14.3f, 0, 3.2f, 1.5f)]) m.Barrel(x, y, z, size);
        // Large things in the near corners frame the floor.
        m.Barrel(-12.4f, 0, 8.9f, 1.8f); m.Sack(-11.0f, 0, 9.9f, 1.6f); m.Crate(12.5f, 0, 8.8f, 1.8f, 18); m.Sack(11.0f, 0, 9.9f, 1.5f);
        m.Crate(12.9f, 0, -1.8f, 1.5f, 12); m.Crate(12.7f, 1.2f, -1.9f, 1.1f, -8);
        m.Crate(-13.4f, 0, 4.9f, 1.4f, 20); m.Sack(-12.4f, 0, 5.9f, 1.3f); m.Sack(12.1f, 0, 6.4f, 1.3f);
        // Goods that nobody has put away yet: seen only when the camera stands high.
        m.Crate(-8.6f, 0, 14.2f, 1.5f, 24); m.Barrel(-6.9f, 0, 14.8f, 1.4f); m.Sack(-9.8f, 0, 15.4f, 1.4f); m.Barrel(8.4f, 0, 14.5f, 1.5f);
        m.Barrel(9.9f, 0, 14.1f, 1.4f); m.Sack(7.2f, 0, 15.2f, 1.3f); m.Crate(1.2f, 0, 16.6f, 1.4f, -12, Palette.Crimson * 1.5f, 1);
        // Broken jars beside the puddle.
        for (int i = 0; i < 9; i++) m.Lump(new(-7.9f + m.Between(-0.9f, 0.9f), 0.05f, -4.7f + m.Between(-0.6f, 0.6f)),
            new(0.13f, 0.05f, 0.1f), i % 3 == 0 ? Palette.Cream : Palette.Crimson * 1.6f, 0.3f, 0);
    }

    static void Obstacles(Place place)
    {
        var m = place.Add("obstacles", 6);
        // Spot's Y is the world's z.
        Vector3 At(int i) { var p = HexField.Spot(Blocked[i].Column, Blocked[i].Row, Side, Side); return new(p.X, 0, p.Y); }
        // The frame's origin is the middle of cell (2, 2), and the group stretches right over (3,
        // 2).
        using (m.At(At(0))) { m.Barrel(-0.1f, 0, 0, 1.0f); using (m.At(0.85f, 0.38f, 0.1f, 12, 1, 0, 90)) m.Barrel(0, -0.45f, 0, 0.9f); m.Barrel(1.75f, 0, 0.05f, 1.0f); }
        using (m.At(At(2), 20)) { Stores.Cheese(m, 0.82f); using (m.At(0, 0.62f, 0, 50)) Stores.Cheese(m, 0.5f, true); }
        // Whatever stands in the middle or in front is low: it would hide who fights behind it.
        using (m.At(At(3))) m.Crate(0, 0, 0, 1.05f, 14, Palette.Crimson * 1.5f, 1);
        using (m.At(At(4), 40, 0.65f)) FightingGroundScene.Column(m, 1.0f, false);
        using (m.At(At(5), 10)) m.Barrel(0, 0, 0, 1.5f, true);
    }
}
