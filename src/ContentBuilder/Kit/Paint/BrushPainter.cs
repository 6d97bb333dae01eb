/*
 * Paints 2600 soft strokes over an even grey and returns the result as an opaque picture. Each
 * stroke pulls the values beneath it towards its own tone, so later strokes partly cover earlier
 * ones. The fixed seed makes the strokes repeatable, but one more or one fewer draw from the dice
 * changes all that follow.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>A grey tile of crossing brush strokes. Laid faintly over every wall and roof it makes flat colours look painted.</summary>
public static class BrushPainter
{
    const int Size = 512;

    public static Painting Picture()
    {
        var value = new float[Size * Size];
        Array.Fill(value, 0.5f);
        var dice = new Random(3);
        for (int stroke = 0; stroke < 2600; stroke++)
        {
            float x = dice.NextSingle() * Size, y = dice.NextSingle() * Size, angle = (dice.NextSingle() - 0.5f) * 0.9f + (dice.Next(4) == 0 ? 1.4f : 0);
            float length = 18 + dice.NextSingle() * 50, width = 3 + dice.NextSingle() * 8, tone = dice.NextSingle(), strength = 0.16f + dice.NextSingle() * 0.3f;
            float cos = MathF.Cos(angle), sin = MathF.Sin(angle);
            int reach = (int)length + 2;
            for (int j = -reach; j <= reach; j++)
                for (int i = -reach; i <= reach; i++)
                {
                    float along = (i * cos + j * sin) / length, across = (j * cos - i * sin) / width;
                    // The fourth power keeps a stroke full along its length and blunt at its ends;
                    // d reaches 1 at the rim, where the paint fades to nothing.
                    float d = along * along * along * along + across * across;
                    if (d >= 1) continue;
                    // Bristles: thin lines along the stroke.
                    float bristle = 0.75f + 0.25f * MathF.Sin(across * 9 + stroke);
                    // Strokes that leave one edge come in at the opposite one, so the tile repeats
                    // without a seam. Adding twice the size keeps the remainder from going
                    // negative.
                    int at = (((int)y + j + Size * 2) % Size) * Size + ((int)x + i + Size * 2) % Size;
                    value[at] += (tone - value[at]) * strength * (1 - d) * bristle;
                }
        }
        var pixels = new byte[Size * Size * 4];
        for (int i = 0; i < value.Length; i++)
        {
            // Contrast shrinks around the middle: 0 becomes 0.29, 1 becomes 0.71, and 0.5 stays.
            byte v = (byte)(Math.Clamp(0.5f + (value[i] - 0.5f) * 0.42f, 0, 1) * 255);
            pixels[i * 4] = pixels[i * 4 + 1] = pixels[i * 4 + 2] = v; pixels[i * 4 + 3] = 255;
        }
        return new(Size, Size, pixels);
    }
}
