/*
 * Works out the backdrop pixel by pixel: each pixel becomes a direction, and that direction gets a
 * colour. Picture rolls the cloud puffs once, then runs the rows in parallel, and Colour stacks
 * the layers from far to near: sky gradient, glow, clouds, two mountain ridges, two hill ridges.
 * The threads share the puffs and the readonly colours, which none of them writes, and the pixel
 * array, in which each row has bytes of its own.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// Paints sky, clouds, far mountains and hills into one picture by direction (degrees to the side, degrees up).
/// It is drawn on a bowl around the player, so the far land costs no triangles.
/// </summary>
public sealed class SkyPainter(Daylight day, int seed = 5)
{
    const int Width = 2048, Height = 768;
    const float HalfAngle = PlaceData.SkyHalfAngle, Lowest = PlaceData.SkyLowest, Highest = PlaceData.SkyHighest;

    /// <summary>How high mountains and hills stand, in degrees.</summary>
    public float Mountains { get; init; } = 6.5f;
    public float Hills { get; init; } = 2.6f;
    /// <summary>How fast the land sinks into the haze below its edge.</summary>
    public float Mist { get; init; } = 0.12f;

    /// <summary>Colours of sky and land as the screen shows them.</summary>
    readonly Vector3 _fog = Screen(day.Fog), _high = Tone(day, 0x2f3560, 0x4f8fc0), _middle = Tone(day, 0x7d5f8f, 0x93c0d6), _low = Tone(day, 0xf0a070, 0xe9e6cf),
        _rockShade = Tone(day, 0x5b4a78, 0x7c9cb5), _rockSun = Tone(day, 0xc47a78, 0xb9c3c0), _forest = Tone(day, 0x4a4a62, 0x6f9a86),
        _field = Tone(day, 0x7a6272, 0xa9bd83), _cloudShade = Tone(day, 0x7a628c, 0xa9c3d6), _snowShade = Tone(day, 0x9a86b0, 0xb9d0e0),
        _cloudSun = Evening(day) ? Screen(Palette.Hex(0xf6b58a)) : new(1, 0.985f, 0.94f),
        _snowSun = Evening(day) ? Screen(Palette.Hex(0xf5b89a)) : new(0.98f, 0.96f, 0.9f),
        _glow = Evening(day) ? new(0.3f, 0.14f, 0.0f) : new(0.1f, 0.08f, 0.02f);

    readonly record struct Puff(float X, float Y, float R, float Far);

    public Painting Picture()
    {
        // Rolled before the loop starts, because one Random can't serve several threads and every
        // row must see the same clouds.
        var puffs = Clouds();
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, row =>
        {
            for (int column = 0; column < Width; column++)
            {
                // Measured at pixel centres, hence the halves. Column 0 looks to -HalfAngle and
                // row 0 to Highest, so the picture is stored from the top down.
                float side = ((column + 0.5f) / Width * 2 - 1) * HalfAngle, up = Highest + (Lowest - Highest) * (row + 0.5f) / Height;
                // The glow can lift a channel above 1, and 1.1 * 255 = 280 would not fit into a
                // byte.
                var c = Vector3.Clamp(Colour(side, up, puffs), Vector3.Zero, Vector3.One) * 255;
                int at = (row * Width + column) * 4;
                pixels[at] = (byte)c.X; pixels[at + 1] = (byte)c.Y; pixels[at + 2] = (byte)c.Z; pixels[at + 3] = 255;
            }
        });
        return new(Width, Height, pixels);
    }

    /// <summary>
    /// Gamma of 2.2: linear 0.5 becomes about 0.73. All mixing happens after this step, so Picture
    /// writes the result without another conversion.
    /// </summary>
    static Vector3 Screen(Vector3 linear) => new(MathF.Pow(linear.X, 1 / 2.2f), MathF.Pow(linear.Y, 1 / 2.2f), MathF.Pow(linear.Z, 1 / 2.2f));

    static bool Evening(Daylight day) => day.LampStrength > 0.5f;

    static Vector3 Tone(Daylight day, int evening, int noon) => Screen(Palette.Hex(Evening(day) ? evening : noon));

    Vector3 Colour(float side, float up, Puff[] puffs)
    {
        float brush = (Noise.Cloudy(side * 0.25f, up * 0.9f, 3, 40) - 0.5f) * 3.5f;
        // Noise shifts the height and makes the bands ragged. Without it the two blends meet in
        // _middle at t = 0.35, which is 9.1 degrees up, and _high is reached at 26.
        float t = Math.Clamp((up + brush) / 26, 0, 1);
        var c = t < 0.35f ? Vector3.Lerp(_low, _middle, Noise.Step(0, 0.35f, t)) : Vector3.Lerp(_middle, _high, Noise.Step(0.35f, 1, t));
        // Centred 32 degrees to the left. Max holds it steady below the horizon, where the
        // exponent would otherwise make it grow.
        float glow = MathF.Exp(-(side + 32) * (side + 32) / 700) * MathF.Exp(-MathF.Max(0, up) / 9);
        c += _glow * glow;
        c = WithClouds(c, side, up, puffs);

        // Ridge 0 is the farthest and each later one covers those before it, so the order matters.
        for (int ridge = 0; ridge < 4; ridge++) c = WithRidge(c, side, up, ridge);
        return c;
    }

    Vector3 WithRidge(Vector3 c, float side, float up, int ridge)
    {
        uint salt = (uint)(seed * 31 + ridge * 7);
        bool rocky = ridge < 2;
        float wide = rocky ? 0.085f + ridge * 0.03f : 0.045f + ridge * 0.02f;
        float n = Noise.Cloudy(side * wide + 40, ridge * 9.1f, rocky ? 6 : 3, salt);
        // Folding the noise gives sharp crests: n = 0.5 yields 1, while n = 0 or 1 yields -0.6 and
        // sinks the ridge below the horizon.
        float sharp = rocky ? 1 - MathF.Abs(n * 2 - 1) * 1.6f : n;
        // With the default heights, ridge 0 peaks at 6.5 * 1.05 * 1.15 = 7.8 degrees and ridge 1
        // at 5.3. Nearer ridges are lower, so the farther ones show above them.
        float top = rocky ? Mountains * (1.05f - ridge * 0.34f) * (0.15f + sharp) : Hills * (1.5f - (ridge - 2) * 0.75f) * (0.45f + n);
        if (!rocky) top += 0.16f * MathF.Abs(MathF.Sin(side * (7 + ridge) + 5 * Noise.Value(side * 3, 0, salt))) * Noise.Value(side * 2, 3, salt);
        float cover = Noise.Step(top + 0.05f, top - 0.05f, up);
        if (cover <= 0) return c;
        float below = top - up;
        Vector3 colour;
        if (rocky)
        {
            // Slanting strokes split each mountain into a sunny and a shaded face.
            float face = Noise.Cloudy(side * 0.55f + below * 0.55f, below * 0.22f + side * 0.1f, 4, salt + 3);
            float lit = Noise.Step(0.42f, 0.6f, face);
            colour = Vector3.Lerp(_rockShade, _rockSun, lit);
            // Snow needs two things at once: to lie close under the crest, and to be high up, from
            // 3.6 degrees and fully from 5.9 with the default Mountains. A larger face value,
            // which means more sun, thins it.
            float snow = Noise.Step(1.1f, 0.2f, below + (face - 0.5f) * 3) * Noise.Step(Mountains * 0.55f, Mountains * 0.9f, up);
            colour = Vector3.Lerp(colour, Vector3.Lerp(_snowShade, _snowSun, lit), snow);
            colour = Vector3.Lerp(colour, _fog, Math.Clamp(0.22f - ridge * 0.05f + below / Mountains * 0.75f, 0, 1));
        }
        else
        {
            float dab = Noise.Cells(side * 4.5f, up * 7, salt).Cell, patch = Noise.Cloudy(side * 0.3f, up * 1.2f, 3, salt + 9);
            colour = Vector3.Lerp(_forest, _field, Noise.Step(0.48f, 0.6f, patch)) * (0.94f + 0.12f * dab);
            // The farther hill ridge starts with 0.45 haze at its edge, the nearer with 0.2; by
            // default the farther one is all fog 0.55 / 0.12 = 4.6 degrees below its edge.
            colour = Vector3.Lerp(colour, _fog, Math.Clamp(0.45f - (ridge - 2) * 0.25f + below * Mist, 0, 1));
        }
        return Vector3.Lerp(c, colour, cover);
    }

    Puff[] Clouds()
    {
        // The same seed gives the same clouds, as long as the number and order of the draws below
        // stay as they are.
        var dice = new Random(seed);
        var puffs = new List<Puff>();
        for (int cloud = 0; cloud < 11; cloud++)
        {
            float x = -52 + cloud * 10.5f + dice.NextSingle() * 6, y = 6.5f + dice.NextSingle() * 15, size = 0.7f + y * 0.075f;
            for (int i = 0; i < 16; i++)
            {
                // hump is 1 in the middle of a cloud and 0 at its ends, so puffs rise higher and
                // grow larger there, over a level base.
                float along = dice.NextSingle() * 2 - 1, hump = 1 - along * along;
                puffs.Add(new(x + along * 5.2f * size, y + dice.NextSingle() * hump * 1.7f * size, (0.35f + hump * 0.75f * dice.NextSingle() + 0.15f) * size, y));
            }
        }
        // Higher puffs first: the lower ones lie before them and show their lit tops.
        return [.. puffs.OrderByDescending(p => p.Y)];
    }

    Vector3 WithClouds(Vector3 c, float side, float up, Puff[] puffs)
    {
        // Bending the direction with noise frays the edges of the puffs, which would otherwise be
        // clean circles.
        float wx = side + (Noise.Cloudy(side * 1.3f, up * 1.3f, 3, 70) - 0.5f) * 1.1f, wy = up + (Noise.Cloudy(side * 1.3f, up * 1.3f, 3, 80) - 0.5f) * 0.9f;
        foreach (var p in puffs)
        {
            float dx = (wx - p.X) / p.R, dy = (wy - p.Y) / p.R;
            // Stretching the lower half squeezes the puff from below and gives it a flatter
            // underside.
            if (dy < 0) dy *= 1.7f;
            float d = dx * dx + dy * dy;
            if (d > 1) continue;
            // Light comes from above and from the left, the side on which Colour sets its glow.
            float light = Noise.Step(-0.75f, 0.75f, dy * 0.8f - dx * 0.45f);
            c = Vector3.Lerp(c, Vector3.Lerp(_cloudShade, _cloudSun, light), Noise.Step(1, 0.45f, d) * 0.8f);
        }
        return c;
    }
}
