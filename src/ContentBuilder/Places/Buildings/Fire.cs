/*
 * Makes a fire out of seven separate tongues. Flames chooses the place, size and bend of each, and
 * Tongue builds it as a tube of five rings, then goes back over the new corners to give them glow
 * and sway.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

public static class Fire
{
    /// <summary>
    /// One colour for each ring of Tongue, from root to tip; the two lists must stay equally long.
    /// </summary>
    static readonly Vector3[] Heat = [Palette.WindowLight * 1.25f, Palette.WindowLight * 1.1f,
        Palette.Ember * 1.15f, Palette.Hex(0xf05a18) * 1.0f, Palette.Hex(0xc8320f) * 0.85f];

    /// <summary>Bent tongues: yellow at the root, red at the tip. The tallest stands in the middle.</summary>
    public static void Flames(this Model m, Vector3 at, float radius, float height)
    {
        for (int i = 0; i < 7; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, scatter the outer tongues around the
            // middle one without lining them up.
            float a = i * 2.4f, off = i == 0 ? 0 : radius * m.Between(0.45f, 0.8f),
                h = height * (i == 0 ? 1 : m.Between(0.4f, 0.78f)), w = radius * (i == 0 ? 0.62f : 0.42f);
            Tongue(m, at + new Vector3(MathF.Sin(a) * off, 0, MathF.Cos(a) * off * 0.7f), w, h, m.Between(-0.5f, 0.5f) + (i == 0 ? 0 : MathF.Sin(a) * 0.5f));
        }
    }

    static void Tongue(Model m, Vector3 foot, float width, float height, float bend)
    {
        (float R, float Y)[] rings = [(0.55f, 0), (1, 0.2f), (0.78f, 0.45f), (0.38f, 0.72f), (0.02f, 1)];
        const int sides = 7;
        Vector3 On(int ring, int side)
        {
            var (r, y) = rings[ring]; float a = MathF.Tau * side / sides;
            // The bend is zero at the foot, strongest about halfway up and swings back a little at
            // the tip, since the sine of 3.4 is negative.
            return foot + new Vector3(MathF.Sin(a) * r * width + bend * width * MathF.Sin(y * 3.4f) * y * 1.3f, y * height, MathF.Cos(a) * r * width);
        }
        for (int r = 0; r + 1 < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                int first = m.Corners.Count;
                // The plain colours are black, so what shows is the Fire set below.
                m.Quad(On(r, s), On(r, s + 1), On(r + 1, s + 1), On(r + 1, s), Vector3.Zero, Vector3.Zero);
                // Relies on Quad adding corners in the order given: the first two belong to ring
                // r, the others to r + 1. Neighbouring bands thus agree on colour and sway where
                // they meet.
                for (int k = first; k < m.Corners.Count; k++)
                    m.Corners[k] = m.Corners[k] with { Fire = Heat[k - first < 2 ? r : r + 1], Sway = -0.25f - 0.18f * (k - first < 2 ? r : r + 1) };
            }
    }
}
