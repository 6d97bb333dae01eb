/*
 * Builds a bending mine tunnel with rock walls, timber frames, rails, a loaded cart, a gold vein,
 * glowing crystals and a small camp. Middle gives the tunnel's centre and Half its half width at
 * each depth z; the floor, vault, boulders and frames are shaped from both, and the rails follow
 * Middle. The cart, vein, crystals and camp stand at fixed coordinates, so a change to either
 * function leaves them behind. Build creates the place first, because each step adds its own
 * model, and some of them lights, to it.
 */
using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The Enough Mine: warm lamps along the rails, cold crystals where the lamps end.</summary>
public static class MineScene
{
    /// <summary>
    /// The floor spans these two depths, while the vault runs one unit past Near, to z 9.5, which
    /// puts the eye at z 7.6 inside the tube.
    /// </summary>
    const float Near = 8.5f, Far = -21;

    /// <summary>The tunnel bends away to the left, so that one wants to look round the corner.</summary>
    static float Middle(float z) => z > 0 ? 0 : -0.021f * z * z;
    /// <summary>
    /// Narrows from about 4.5 to 3 between z -2 and -9, with a ripple of 0.35 either way so the
    /// walls are not straight.
    /// </summary>
    static float Half(float z) => 4.5f - 1.5f * Noise.Step(-2, -9, z) + 0.35f * MathF.Sin(z * 0.9f);

    public static Place Build()
    {
        // The sun colour is black, so the light comes from the faint ambient and the lamps. The
        // floor rises by 0.9 between 72% and 105% of the half width, which curls it up into the
        // foot of the walls.
        var place = new Place
        {
            Day = Daylight.Indoors with { Sun = Vector3.UnitY, SunColour = default, Zenith = default,
                Horizon = new(0.04f, 0.05f, 0.08f), Ambient = 0.05f, Fog = Palette.Hex(0x1d2b38), FogStart = 12, FogEnd = 34, Glow = 0.6f },
            Ground = new Ground { From = new(-12, Far), To = new(6.5f, Near),
                Height = (x, z) => 0.12f * Noise.Cloudy(x, z, 3, 3) + 0.9f * Noise.Step(Half(z) * 0.72f, Half(z) * 1.05f, MathF.Abs(x - Middle(z))),
                Paint = Floor, Cell = 0.45f, PaintSize = 2048, LightSize = 560 },
            Eye = new Eye(new(0.5f, 2.5f, 7.6f), new(-0.15f, 1.75f, 0), 49),
        };
        Rock(place);
        Frames(place);
        Rails(place);
        Cart(place);
        Ore(place);
        Crystals(place);
        Camp(place);
        // A lamp without a lantern, right beside the eye, so the foreground is lit although the
        // nearest frame lantern hangs at z 2.6.
        place.Lamps.Add(new Lamp(new(-0.5f, 3.2f, 7.4f), new Vector3(0.74f, 0.68f, 0.7f) * 5.5f, 20, true, 0));
        place.Stand("knoll", -1.9f, 2.4f, 20, 1.1f);
        place.Stand("scree", 2.0f, 2.2f, -18, 1.1f);
        return place;
    }

    static Soil Floor(float x, float z)
    {
        var (edge, cell, to) = Noise.Cells(x * 3.2f, z * 3.6f, 35);
        var c = Vector3.Lerp(Palette.EarthDark, Palette.Hex(0x6a5a52), Noise.Cloudy(x * 0.7f, z * 0.7f, 4, 31))
            * (0.72f + 0.3f * Noise.Cells(x * 1.4f, z * 2.6f, 37).Cell);
        // The cell's own value also picks the stone: 0.6 * 37 is 22, and 22 % 4 gives tone 2. The
        // edge test leaves a seam of earth between neighbouring stones.
        if (cell > 0.55f && edge > 0.13f) c = Vector3.Lerp(c, Palette.DarkStone[(int)(cell * 37) % 4], 0.8f) * (1.05f - 0.5f * to.Y);
        // A little gold was lost on the way out.
        return new(cell > 0.992f && edge > 0.2f ? Palette.Amber * 1.4f : c);
    }

    static void Rock(Place place)
    {
        var m = place.Add("rock", 2);
        // From the left foot over the vault to the right foot; v runs towards the player.
        var vault = new Surface((u, v, o) =>
        {
            // The angle runs from 1.08 to -0.08 of a half turn, so both feet end about a unit
            // below zero and no gap opens along the floor. A positive o shrinks the radius, which
            // moves the point into the tunnel.
            float z = Far + (Near + 1 - Far) * v, a = MathF.PI * (1.08f - 1.16f * u), half = Half(z) * 1.12f - o;
            float lumps = 0.75f * (Noise.Cloudy(u * 7, z * 0.42f, 3, 5) - 0.5f);
            return new(Middle(z) + MathF.Cos(a) * (half + lumps), MathF.Sin(a) * (4.9f - o + lumps) * (0.8f + 0.2f * MathF.Abs(MathF.Sin(a))), z);
        }, 13, 13, Near + 1 - Far);
        const int columns = 34, rows = 58;
        // The corners are computed once and shared by neighbouring triangles; jittering them per
        // triangle would tear cracks in the wall. The shift of at most 0.3 of a cell stays under
        // half, so neighbours cannot change places.
        var points = new Vector3[columns + 1, rows + 1];
        for (int i = 0; i <= columns; i++) for (int j = 0; j <= rows; j++) points[i,
            j] = vault.At((i + m.Between(-0.3f, 0.3f)) / columns, (j + m.Between(-0.3f, 0.3f)) / rows, m.Between(-0.22f, 0.22f));
        Vector3[] tones = [Palette.Hex(0x6f6a70), Palette.Hex(0x7d746c), Palette.Hex(0x62646e), Palette.Hex(0x85786a)];
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
            {
                var c = m.Pick(tones);
                m.Triangle(points[i, j], points[i + 1, j], points[i + 1, j + 1], c, c * 1.1f, c * 0.95f);
                c *= m.Uneven(0.12f);
                // Goes round its corners in the same direction as the first triangle, so both
                // halves face the same side. The slightly different tone makes each half read as
                // its own facet.
                m.Triangle(points[i, j], points[i + 1, j + 1], points[i, j + 1], c, c * 0.95f, c * 1.08f);
            }
        // Closes the far end of the tube, centred on Middle(-21), which is about -9.3.
        m.Box(new(Middle(Far), 2, Far - 0.2f), new(12, 9, 0.2f), Palette.Iron * 0.4f, 0);
        for (int i = 0; i < 46; i++)
        {
            // The draw of 0 or 1 becomes side -1 or 1. Keeping to the outer 84 to 100% of the half
            // width leaves the way and the rails clear.
            float z = m.Between(Far + 3, 6.5f), side = m.Dice.Next(2) * 2 - 1, s = m.Between(0.2f, 0.7f);
            using (m.At(Middle(z) + side * Half(z) * m.Between(0.84f, 1.0f), 0.25f, z)) m.Lump(default, new(s, s * 0.75f, s), m.Pick(tones), 0.2f, 1);
        }
    }

    static void Frames(Place place)
    {
        var m = place.Add("timber", 3);
        for (int i = 0; i < 7; i++)
        {
            // Seven frames from z 2.6 back to -16. The first two stand square because the tunnel
            // is still almost straight there; the later ones turn with the bend, up to 18 degrees.
            float z = 2.6f - i * 3.1f, x = Middle(z), half = Half(z) * 0.86f, turn = i < 2 ? 0 : 3.0f * i;
            // Holds until the end of this loop pass, so what follows is measured from the frame's
            // own foot and the next frame starts afresh.
            using var _ = m.At(x, 0, z, turn);
            var wood = m.Pick(Palette.Wood) * 0.95f;
            foreach (int s in (int[])[-1, 1])
            {
                m.Beam(new(s * half, 0, 0), new(s * half * 0.9f, 3.75f, 0), 0.4f, 0.4f, wood, 0.04f);
                m.Beam(new(s * half * 0.9f, 2.75f, 0), new(s * half * 0.55f, 3.72f, 0), 0.24f, 0.24f, wood * 0.95f, 0.02f);
                m.Box(new(s * half * 0.905f, 3.35f, 0), new(0.46f, 0.1f, 0.46f), Palette.Iron * 1.5f, 0);
            }
            m.Beam(new(-half - 0.3f, 3.9f, 0), new(half + 0.3f, 3.95f, 0), 0.46f, 0.44f, wood * 1.08f, 0.04f);
            // Each board is 3.2 long while the frames stand 3.1 apart, so the boards of one frame
            // reach those of the next.
            for (int k = 0; k < 5; k++) m.Beam(new(-half * 0.8f + k * half * 0.4f, 4.18f, -1.7f),
                new(-half * 0.8f + k * half * 0.4f + m.Between(-0.1f, 0.1f), 4.2f, 1.5f), 0.32f, 0.09f, m.Pick(Palette.GreyWood), 0.02f);
            // Lanterns hang on frames 0, 1, 2, 4 and 6. Even frames carry theirs on the right,
            // which makes frame 1 the one with a lantern on the left.
            if (i % 2 == 0 || i < 2)
            {
                float at = i % 2 == 0 ? half * 0.62f : -half * 0.62f;
                m.Chain(new(at, 3.7f, 0), 3); m.Lantern(place, new(at, 3.35f, 0), 1.25f, i < 3 ? 7.5f : 6.5f);
            }
        }
    }

    static void Rails(Place place)
    {
        var m = place.Add("rails", 4);
        // The track runs 0.75 to the right of the middle; the cart's x of 0.75 relies on this, as
        // Middle is 0 at its depth.
        Vector3 At(float z, float side) => new(Middle(z) + 0.75f + side, 0.16f, z);
        for (int i = 0; i < 46; i++)
        {
            float z = 8 - i * 0.6f;
            m.Beam(At(z, -0.85f) - new Vector3(0, 0.06f, 0), At(z, 0.85f) - new Vector3(0, 0.06f, 0), 0.22f, 0.1f, m.Pick(Palette.Wood) * 0.85f, 0.02f);
            // The rails are laid in short pieces to follow the bend. Each is 0.62 long on a
            // spacing of 0.6, and the small overlap hides the joints.
            foreach (float s in (float[])[-0.52f, 0.52f]) m.Beam(At(z, s) + new Vector3(0, 0.04f, 0),
                At(z - 0.62f, s) + new Vector3(0, 0.04f, 0), 0.07f, 0.1f, Palette.Steel * 0.62f, 0);
        }
    }

    static void Cart(Place place)
    {
        var m = place.Add("cart", 5, clickable: true);
        using var _ = m.At(0.75f, 0.2f, 1.6f, 3);
        m.Box(new(0, 0.42f, 0), new(1.15f, 0.14f, 1.7f), Palette.Iron * 1.3f, 0.005f);
        Vector3[] planks = [Palette.Wood[1] * 1.1f, Palette.Wood[0], Palette.Wood[2]];
        foreach (int s in (int[])[-1, 1])
        {
            for (int i = 0; i < 3; i++)
            {
                // Each plank sits 0.26 higher and 0.05 further out, which is the slope of the 11
                // degree tilt, so the three form one flat leaning side. Change the step and the
                // angle together.
                using (m.At(s * (0.62f + i * 0.05f), 0.62f + i * 0.26f, 0, 0, 1, -s * 11)) m.Box(default, new(0.08f, 0.25f, 1.75f + i * 0.08f), planks[i], 0.008f);
                using (m.At(0, 0.62f + i * 0.26f, s * (0.86f + i * 0.05f), 0, 1, 0, s * 11)) m.Box(default,
                    new(1.28f + i * 0.1f, 0.25f, 0.08f), planks[(i + 1) % 3], 0.008f);
            }
            foreach (float z in (float[])[-0.62f, 0, 0.62f]) using (m.At(s * 0.72f, 0.88f, z, 0, 1, -s * 11)) m.Box(default,
                new(0.06f, 0.86f, 0.1f), Palette.Iron * 1.6f, 0);
            foreach (float x in (float[])[-0.5f, 0.5f]) using (m.At(x, 0.88f, s * 0.96f, 0, 1, 0, s * 11)) m.Box(default,
                new(0.1f, 0.86f, 0.06f), Palette.Iron * 1.6f, 0);
            // The wheel is turned around an upright axis, so it is tipped by 90 degrees to stand;
            // the sign of s points its hub outwards on both sides.
            foreach (float z in (float[])[-0.55f, 0.55f]) using (m.At(s * 0.6f, 0.24f, z, 0, 1, s * 90)) m.Turned(new(0, -0.05f, 0),
                14, [Palette.Iron * 1.6f, Palette.Iron * 1.6f, Palette.Steel * 0.6f], 0, (0.25f, 0), (0.25f, 0.09f), (0.07f, 0.12f));
        }
        // Three of every five lumps are gold, 32 of the 52, and the rest are dark stone.
        for (int i = 0; i < 52; i++) Nugget(m, new(m.Between(-0.55f, 0.55f), 1.18f + m.Between(0, 0.26f), m.Between(-0.75f, 0.75f)), m.Between(0.12f, 0.22f), i % 5 < 3);
        place.Light(m, new(0, 1.9f, 0.4f), new Vector3(1, 0.72f, 0.3f) * 0.9f, 2.6f, true, 0);
    }

    static void Nugget(Model m, Vector3 at, float size, bool gold)
    {
        // Fire stays set on the model and applies to what is added next, so it is cleared after
        // the lump or later shapes would glow too. A caller's own Fire is cleared as well.
        if (gold) m.Fire = Palette.Amber * 0.05f;
        m.Lump(at, new Vector3(size, size * 0.85f, size), gold ? Palette.Hex(0xe2a032) * m.Uneven(0.2f) : Palette.DarkStone[0], 0.24f, 0);
        m.Fire = default;
    }

    /// <summary>A vein of gold in the right wall, with the pickaxe still in it.</summary>
    static void Ore(Place place)
    {
        var m = place.Add("gold vein", 6, clickable: true);
        using var _ = m.At(3.95f, 0, 1.1f);
        for (int i = 0; i < 7; i++) m.Lump(new(0.25f + m.Between(-0.2f, 0.2f), 0.3f + i * 0.42f, m.Between(-0.9f, 0.9f)),
            new(0.75f, 0.6f, 0.85f), Palette.Hex(0x7d746c) * m.Uneven(0.1f), 0.2f, 1);
        for (int i = 0; i < 44; i++)
        {
            float t = m.Between(0, 1);
            // One t drives both height and depth, so the vein climbs slantwise from y 0.4, z -0.85
            // to y 2.9, z 0.65. It stands out furthest at half height, where the middle term is 0.
            Nugget(m, new(-0.42f + 0.25f * MathF.Abs(t - 0.5f) + m.Between(-0.1f, 0.12f),
                0.4f + t * 2.5f, -0.85f + t * 1.5f + m.Between(-0.28f, 0.28f)), m.Between(0.09f, 0.2f), true);
        }
        using (m.At(-0.95f, 1.55f, 0.75f, 20, 1, -24)) Pickaxe(m);
        place.Light(m, new(-1.4f, 2.2f, 0.9f), new Vector3(1, 0.7f, 0.3f) * 1.3f, 4, true, 0);
    }

    /// <summary>
    /// Modelled around its head, with the handle hanging down from the origin, so the caller places
    /// the point where it sticks in the rock.
    /// </summary>
    static void Pickaxe(Model m)
    {
        m.Beam(new(0, -1.0f, 0), new(0, 0.12f, 0), 0.07f, 0.07f, Palette.Wood[2] * 1.3f, 0);
        foreach (int s in (int[])[-1, 1])
        {
            m.Beam(new(0, 0.06f, 0), new(s * 0.28f, 0.03f, 0), 0.09f, 0.1f, Palette.Steel * 0.6f, 0);
            m.Beam(new(s * 0.26f, 0.035f, 0), new(s * 0.52f, -0.1f, 0), 0.05f, 0.06f, Palette.Steel * 0.85f, 0);
        }
    }

    static void Crystals(Place place)
    {
        var m = place.Add("wind crystals", 7, clickable: true);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-2.95f, 0.3f, -2.6f, 1.05f), (-5.1f, 0.3f, -10.5f, 1.15f), (-9.2f, 0.4f, -16.5f, 1.5f)])
        {
            using var _ = m.At(x, y, z, 0, size);
            for (int i = 0; i < 9; i++)
            {
                // The first crystal is the tall one in the centre. The others step round it by 2.4
                // radians, about 137 degrees, which spreads them without lining them up.
                float h = i == 0 ? 1.7f : m.Between(0.5f, 1.2f), r = h * 0.15f, off = i == 0 ? 0 : m.Between(0.25f, 0.6f), a = i * 2.4f;
                using var one = m.At(MathF.Sin(a) * off, -0.1f, MathF.Cos(a) * off, i * 31, 1, -MathF.Sin(a) * off * 48, MathF.Cos(a) * off * 48);
                // Remembers where this crystal's corners begin, so that the loop below changes
                // those alone and leaves the earlier crystals as they are.
                int first = m.Corners.Count;
                m.Turned(default, 6, [Palette.Teal * 0.8f, Palette.Teal * 1.4f, Palette.Cream], 0, (r * 0.8f, 0), (r, h * 0.72f), (0.005f, h));
                for (int k = first; k < m.Corners.Count; k++)
                {
                    var corner = m.Corners[k];
                    // Corner positions are already in the place's coordinates, so the cluster's
                    // height and size are taken out again. In the cluster at y 0.4 with size 1.5,
                    // the tall tip lies at 2.8 and gives 2.4 / 1.5 / 1.7 = 0.94, while the base
                    // stays near 0 and hardly glows.
                    float tip = (corner.Position.Y - y) / size / 1.7f;
                    m.Corners[k] = corner with { Fire = Palette.Rune * (0.05f + 0.42f * tip) * (1 + 0.45f * MathF.Sin(corner.Normal.X * 4 + corner.Normal.Z * 3)) };
                }
            }
            place.Light(m, new(0.3f, 1.2f, 0.6f), new Vector3(0.2f, 0.85f, 0.85f) * (z > -5 ? 2.0f : 2.8f), 7, true, 1.2f);
        }
    }

    /// <summary>Tea for the shift, and the king's last order on a board: enough.</summary>
    static void Camp(Place place)
    {
        var m = place.Add("notice", 8, clickable: true);
        m.Barrel(-2.45f, 0.05f, 2.9f, 1.0f); m.Crate(-3.35f, 0.1f, 3.5f, 0.95f, 24); m.Barrel(3.2f, 0.1f, 4.3f, 0.95f); m.Sack(2.75f, 0.1f, 3.5f, 0.9f);
        // Stands on the first barrel, as does the cup below; move all three together.
        m.Turned(new(-2.5f, 1.08f, 2.85f), 12, [Palette.Bronze, Palette.Bronze * 1.3f, Palette.Bronze * 1.5f, Palette.Bronze],
            0, (0.1f, 0), (0.15f, 0.08f), (0.13f, 0.2f), (0.02f, 0.28f));
        m.Turned(new(-2.22f, 1.08f, 3.0f), 9, Palette.Cream, (0.05f, 0), (0.07f, 0.1f), (0.06f, 0.09f));
        using (m.At(-2.55f, 0, 1.1f, 26))
        {
            m.Beam(new(0, 0, 0), new(0.03f, 2.1f, 0), 0.13f, 0.13f, Palette.Wood[1], 0.01f);
            m.Box(new(0, 1.75f, 0.1f), new(1.1f, 0.75f, 0.08f), Palette.Wood[2] * 1.2f, 0.02f);
            m.Box(new(0, 1.76f, 0.15f), new(0.62f, 0.56f, 0.02f), Palette.Cream, 0.01f);
            m.Lump(new(0.14f, 1.58f, 0.17f), new(0.07f, 0.07f, 0.02f), Palette.Crimson * 1.6f, 0, 1);
            // The paper's face lies at 0.16 and these strokes reach 0.1645, so they stand just
            // proud of it. Each is 0.09 shorter than the one above.
            for (int i = 0; i < 3; i++) m.Box(new(-0.03f, 1.93f - i * 0.09f, 0.162f), new(0.4f - i * 0.09f, 0.02f, 0.005f), Palette.Timber, 0);
        }
        using (m.At(2.55f, 0.1f, 4.75f, 50, 1, 14))
        {
            m.Beam(new(0, 0, 0), new(0, 1.15f, 0), 0.06f, 0.06f, Palette.Wood[2] * 1.3f, 0);
            m.Box(new(0, -0.02f, 0), new(0.3f, 0.36f, 0.05f), Palette.Steel * 0.55f, 0, 0.85f);
        }
    }
}
