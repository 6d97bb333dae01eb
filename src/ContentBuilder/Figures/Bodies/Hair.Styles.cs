/*
 * Shapes the hairstyles, and the pieces from which fuller ones can be put together. Each method
 * places its hair through Cap(), Comb(), Lock() and Plait(), or adds balls straight to the shared
 * _shape. Roots are mostly given as degrees around the head, 0 at the face and 180 at the back,
 * with a height up to 1 at the crown; ends that leave the head are free points in head space. The
 * wilder styles draw from the shared _random, so the order of calls and of draws affects how they
 * look.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

// The ways to wear it. Most lay a cap first and comb locks over it.
public sealed partial class Hair
{
    /// <summary>Short and combed back, with more height on top and a few strands that have come loose.</summary>
    private void Swept()
    {
        Back(0.800f);
        for (int i = 0; i < 7; i++)
        {
            float degrees = -40 + i * 14.5f;
            // The height is greatest between the third and fourth strand, near the middle of the
            // forehead. These strands lie over those of Back(), which supplies the cap.
            Comb(degrees, 0.812f, 196 - degrees * 0.8f, 0.74f, 0.082f + 0.028f * Bump(i, 2.5f, 2.2f), 0.066f, 0.42f);
        }
        Lock(0.034f, 0.020f, On(14, 0.86f, 0.06f), On(6, 0.825f, 0.092f), On(-12, 0.770f, 0.060f), On(-25, 0.715f, 0.026f));
        Lock(0.028f, 0.018f, On(22, 0.86f, 0.06f), On(22, 0.820f, 0.085f), On(14, 0.770f, 0.050f), On(2, 0.730f, 0.024f));
        Lock(0.030f, 0.018f, On(-30, 0.85f, 0.06f), On(-42, 0.800f, 0.075f), On(-54, 0.735f, 0.042f), On(-60, 0.665f, 0.018f));
    }

    private void Parted()
    {
        Cap(0.052f, Hairline(0.79f, 0.70f, 0.50f));
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 7; i++)
            {
                // Both sides start from the same line, at 16 degrees near the forehead and 4 near
                // the crown, so the parting sits off the middle. From there the strands go to 84
                // degrees on each side, and further back with each step.
                Comb(16 - i * 2, 0.80f + i * 0.027f, side * (84 + i * 15), 0.47f - i * 0.022f, 0.056f + 0.005f * i, 0.092f, 0.34f);
                // Three more on each side cover the back of the head from near the crown down to
                // 0.34.
                if (i < 3) Comb(side * (100 + i * 32), 0.93f, side * (122 + i * 24), 0.34f, 0.060f, 0.110f, 0.05f);
            }
    }

    /// <summary>Everything combed straight back from the forehead.</summary>
    private void Back(float line)
    {
        Cap(0.036f, Hairline(line, line - 0.04f, 0.47f));
        for (int i = 0; i < 15; i++)
        {
            float degrees = -84 + i * 12, away = MathF.Abs(degrees);
            // The start follows the hairline down toward the temples: up to 34 degrees from the
            // middle it stays level, at 84 it is 0.12 lower.
            float place = line + 0.004f - 0.12f * Smooth(34, 84, away);
            // The target angle keeps each strand on its own side: 84 degrees ends near 120, -84
            // near 240, and the middle one runs straight to 180.
            Comb(degrees, place, 180 - degrees * 0.72f, 0.44f - 0.06f * away / 84, 0.048f, 0.070f, 0.55f * (1 - away / 100));
        }
    }

    private void Cropped()
    {
        // Nine flat strands from -56 to 56 degrees, starting 0.05 lower at the outer ends than in
        // the middle.
        for (int i = 0; i < 9; i++) Comb(-56 + i * 14, 0.80f - 0.05f * MathF.Abs(i - 4) / 4, 180 - (-56 + i * 14) * 0.6f, 0.80f, 0.034f, 0.074f, 0.5f);
    }

    private void Curls()
    {
        for (int row = 0; row < 7; row++)
            for (int i = 0; i < 15; i++)
            {
                // Odd rows are turned by half a step. The remainder measures the way from the face
                // on either side, so 348 degrees counts as 12.
                float degrees = i * 24 + row % 2 * 12, away = MathF.Abs(MathF.IEEERemainder(degrees, 360)), place = 0.42f + row * 0.088f;
                // The hairline: 0.80 over the face, 0.55 at the sides, 0.38 behind. A curl that is
                // left out draws no random numbers, so moving these limits also changes the size
                // and tone of those that follow.
                if (place < (away < 62 ? 0.80f : away < 92 ? 0.55f : 0.38f)) continue;
                float size = 0.092f + 0.034f * _random.NextSingle();
                var tone = new Paint(Vector3.Lerp(_dark, _light, 0.25f + 0.5f * _random.NextSingle()), 0, Surface.Hair);
                _shape.Ball(On(degrees, place, 0.045f), new(size, 0, 0), new(0, size, 0), new(0, 0, size), tone, 9, 7);
            }
        // Six balls in a ring at 0.975 and a seventh on the very top.
        for (int i = 0; i < 7; i++) // the crown is too small for a row
            _shape.Ball(On(i * 60, i == 6 ? 1 : 0.975f, 0.050f), new(0.095f, 0, 0), new(0, 0.085f, 0), new(0, 0, 0.095f),
                new Paint(Vector3.Lerp(_dark, _light, 0.3f + 0.07f * i), 0, Surface.Hair), 9, 7);
    }

    private void Ponytail()
    {
        var knot = new Vector3(0, 0.74f, -0.50f);
        _shape.Ball(knot, new(0.085f, 0, 0), new(0, 0.085f, 0), new(0, 0, 0.075f), Band, 12, 8);
        for (int i = 0; i < 7; i++)
        {
            float turn = i * MathF.Tau / 7;
            // An oval, flatter from front to back. The strands start together in the knot, spread
            // along it and draw in again at the tips.
            var aside = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn) * 0.6f) * 0.10f;
            // The tips end at three different lengths, 0.06 apart, so the tail is not cut
            // straight.
            Lock(0.070f, 0.055f, knot, knot + new Vector3(0, 0.04f, -0.15f) + aside * 0.5f,
                knot + new Vector3(0, -0.28f, -0.22f) + aside, knot + new Vector3(0, -0.62f, -0.15f) + aside * 0.9f,
                knot + new Vector3(0, -0.88f - 0.06f * (i % 3), -0.10f) + aside * 0.4f);
        }
    }

    /// <summary>What is left around a bald crown.</summary>
    private void Wreath()
    {
        // Pairs of degrees and height. The values above 1 at the front lie beyond the crown, so no
        // hair begins there.
        Cap(0.040f, new Profile([0, 1.2f], [50, 1.1f], [72, 0.74f], [95, 0.66f], [104, 0.55f], [125, 0.36f], [180, 0.30f]));
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 8; i++)
            {
                float degrees = side * (78 + i * 13.5f);
                var root = On(degrees, 0.74f - i * 0.004f, 0.02f);
                var outward = _skull.Outward(root) with { Y = 0 };
                Lock(0.085f, 0.046f, root, On(degrees, 0.62f, 0.055f), On(degrees, 0.50f, 0.060f), On(degrees, i < 1 ? 0.47f : 0.38f, 0.05f) + outward * 0.045f);
            }
    }

    /// <summary>
    /// Three locks start up to 14 degrees apart from the middle and close to 2 at the tips, which
    /// makes a point on the forehead.
    /// </summary>
    private void Peak()
    {
        for (int i = -1; i <= 1; i++) Lock(0.060f, 0.024f, On(i * 14, 0.94f, 0.045f), On(i * 12, 0.86f, 0.040f), On(i * 8, 0.785f, 0.016f),
            On(i * 2, 0.700f - 0.012f * MathF.Abs(i), 0.001f));
    }

    private void Collarlength()
    {
        for (int i = 0; i < 7; i++)
        {
            float degrees = 105 + i * 25f;
            var root = On(degrees, 0.50f, 0.03f);
            var outward = _skull.Outward(root) with { Y = 0 };
            // The lower half is measured from the root and not from the skull, so the hair hangs
            // straight past the nape and then turns outward at the ends.
            Lock(0.100f, 0.045f, root, On(degrees, 0.34f, 0.045f), root + new Vector3(0, -0.34f, 0) + outward * 0.02f, root + new Vector3(0, -0.46f, 0) + outward * 0.13f);
        }
    }

    /// <summary>
    /// Two layers from the crown down the back. The first two points follow the skull and the rest
    /// hang free, down to about bottom, while wide stretches only the free part.
    /// </summary>
    private void LongBack(float bottom, float wide)
    {
        for (int layer = 0; layer < 2; layer++)
            for (int i = 0; i < 9; i++)
            {
                float across = (i - 4 + layer * 0.5f) / 4f, degrees = 180 - across * (80 - layer * 12);
                // The second layer ends 0.16 higher and lies further out, so both can be seen. The
                // square of across lifts the outer ends and brings them forward; the random part
                // makes the edge uneven.
                float end = bottom + 0.10f * across * across + 0.07f * _random.NextSingle() + layer * 0.16f, back = -0.46f - layer * 0.045f + 0.12f * across * across;
                Lock(0.128f, 0.070f, On(degrees, 0.84f - layer * 0.04f, 0.02f), On(degrees, 0.58f, 0.060f + layer * 0.02f),
                    new Vector3(across * 0.39f * wide, 0.14f, back), new Vector3(across * 0.41f * wide, end * 0.45f, back - 0.07f),
                        new Vector3(across * 0.37f * wide, end, back - 0.02f));
            }
    }

    /// <summary>
    /// Three locks on each side pass the temples and come forward again at the ends. The foremost
    /// reaches down to bottom, each one behind it ends 0.10 higher.
    /// </summary>
    private void FrontStrands(float bottom)
    {
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 3; i++)
                Lock(0.070f, 0.044f, On(side * (58 + i * 14), 0.76f, 0.03f), On(side * (76 + i * 10), 0.54f, 0.055f),
                    new Vector3(side * (0.385f + i * 0.025f), 0.10f, 0.05f - i * 0.09f),
                    new Vector3(side * (0.41f + i * 0.03f), bottom * 0.45f, 0.21f - i * 0.10f),
                        new Vector3(side * (0.35f + i * 0.04f), bottom + i * 0.10f, 0.40f - i * 0.10f));
    }

    /// <summary>Hangs before the right eye like the boughs of a willow.</summary>
    private void Curtain()
    {
        for (int i = 0; i < 6; i++)
        {
            float x = -0.06f - i * 0.052f;
            // The third point stands 0.085 off the face, so the hair passes in front of the eye
            // instead of through it. The tips end in steps of 0.09.
            Lock(0.082f, 0.034f, On(8 - i * 9, 0.93f, 0.050f), On(-8 - i * 11, 0.80f, 0.090f), _skull.Face(x, 0.52f, 0.085f) with { X = x },
                new(x - 0.05f, 0.14f, 0.40f - i * 0.030f), new(x - 0.07f, -0.42f - 0.09f * (i % 3), 0.42f - i * 0.035f));
        }
    }

    private void SideTufts()
    {
        Cap(0.035f, new Profile([0, 1.2f], [50, 1.1f], [78, 0.66f], [95, 0.62f], [104, 0.55f], [125, 0.36f], [180, 0.30f]));
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 7; i++)
            {
                float degrees = side * (84 + i * 13);
                // Roots alternate between 0.66 and 0.56, so neighbouring tufts do not form one
                // straight row.
                var root = On(degrees, 0.66f - i % 2 * 0.10f, 0.01f);
                // A small fixed rise instead of the slope of the skull, so the tufts stick out
                // sideways and slightly up.
                var outward = _skull.Outward(root) with { Y = 0.05f };
                Lock(0.085f, 0.052f, root, root + outward * 0.12f + new Vector3(0, 0.05f, 0), root + outward * 0.23f + new Vector3(0, 0.02f, -0.02f),
                    root + outward * 0.31f + new Vector3(0, 0.09f, -0.03f));
            }
    }

    private void Buns()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var place = On(side * 112, 0.88f, 0.14f);
            // Three balls, each smaller, lighter and 0.055 further out. The radii shrink by only
            // 0.035, so each one still shows about 0.02 beyond the one before it and the bun looks
            // coiled.
            for (int ring = 0; ring < 3; ring++)
                _shape.Ball(place + _skull.Outward(place) * (ring * 0.055f), new Vector3(0.175f - ring * 0.035f, 0, 0),
                    new Vector3(0, 0.165f - ring * 0.035f, 0), new Vector3(0, 0, 0.175f - ring * 0.035f),
                    new Paint(Vector3.Lerp(_dark, _light, 0.3f + ring * 0.22f), 0, Surface.Hair), 14, 9);
        }
    }

    /// <summary>
    /// The length is added to the height of the knot, so a negative one hangs down: -0.6 puts the
    /// tips 0.6, 0.7 or 0.8 below it.
    /// </summary>
    private void TopKnot(float length)
    {
        Cap(0.022f, new Profile([0, 0.84f], [40, 0.86f], [80, 0.84f], [180, 0.78f]));
        var knot = On(180, 0.985f, 0.07f);
        // Nine strands run straight up from all around the head, each at its own angle, and meet
        // below the knot.
        for (int i = 0; i < 9; i++) Comb(i * 40, 0.85f, i * 40, 0.985f, 0.020f, 0.075f);
        _shape.Ball(knot, new(0.088f, 0, 0), new(0, 0.070f, 0), new(0, 0, 0.088f), Band, 12, 8);
        for (int i = 0; i < 7; i++)
        {
            float turn = i * MathF.Tau / 7, spread = 0.13f;
            var aside = new Vector3(MathF.Cos(turn) * spread, 0, MathF.Sin(turn) * spread * 0.6f);
            Lock(0.070f, 0.055f, knot, knot + new Vector3(0, 0.16f, -0.06f) + aside * 0.4f, knot + new Vector3(0, 0.15f, -0.25f) + aside,
                knot + new Vector3(0, -0.10f, -0.38f) + aside, knot + new Vector3(0, length - 0.1f * (i % 3), -0.36f) + aside * 0.7f);
        }
    }

    private void Sidelocks()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // Their tips end above the shoulders: lower down a raised arm would push them through a robe.
            Plait(On(side * 72, 0.62f, 0.04f), new Vector3(side * 0.43f, 0.12f, 0.06f), new Vector3(side * 0.42f, -0.02f, 0.12f));
        }
    }

    /// <summary>Wild hair combed back in broad tufts, longer toward the neck.</summary>
    private void Mane(float rise, float bottom)
    {
        Cap(0.050f, Hairline(0.80f, 0.74f, 0.60f, 0.24f));
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 14; i++)
            {
                // From 94 to about 272 degrees, so ears and face stay free; odd rows are shifted
                // by half a step.
                var root = On(94 + i * 13.2f + row % 2 * 6.6f, 0.34f + row * 0.135f, 0.01f);
                var outward = _skull.Outward(root);
                // The lowest row falls by bottom and the highest by 0.20, with the rows between in
                // even steps; chance makes it 0.75 to 1.15 times that.
                var fall = new Vector3(0, Lerp(bottom, -0.20f, row / 4f) * (0.75f + 0.4f * _random.NextSingle()), -0.05f);
                Lock(0.085f, 0.050f, root, root + outward * rise * (0.6f + 0.5f * _random.NextSingle()) + fall * 0.15f, root + outward * rise + fall * 0.55f,
                    root + outward * rise * 0.95f + fall);
            }
        for (int i = 0; i < 10; i++)
        {
            float degrees = -74 + i * 16.4f;
            // The front goes back over the tufts, starting lower at the temples. Every second
            // strand is 0.03 higher, which breaks up the surface.
            Comb(degrees, 0.795f - 0.08f * Smooth(45, 70, MathF.Abs(degrees)), 180 - degrees * 0.75f, 0.66f, 0.090f + 0.03f * (i % 2), 0.120f, 0.5f);
        }
    }

    /// <summary>A ragged ridge from the forehead to the nape, with bare sides.</summary>
    private void RidgeCrest()
    {
        for (int i = 0; i < 15; i++)
            for (int across = -1; across <= 1; across++)
            {
                // Side locks sit half a step behind the middle ones and fill the gaps between
                // them. The angle goes from 0.72 over the crown to 3.35, a little below the level
                // of the back.
                float along = (i + 0.5f * MathF.Abs(across)) / 14f, turn = Lerp(0.72f, 3.35f, along); // around the head from above the brows
                var way = Vector3.Normalize(new Vector3(across * 0.20f, MathF.Sin(turn), MathF.Cos(turn)));
                // The root is sunk by 0.01, so no gap shows at the skin.
                var root = _skull.Toward(way) - way * 0.01f;
                // The ridge is tallest a little past the middle, at 0.54 before chance takes it to
                // between 0.75 and 1.2 times that; the side locks reach 72%.
                float tall = (0.34f + 0.20f * MathF.Sin(along * 2.7f)) * (0.75f + 0.45f * _random.NextSingle()) * (across == 0 ? 1 : 0.72f);
                var back = new Vector3(across * 0.35f, -0.25f - 0.5f * along, -0.75f);
                Lock(0.060f, 0.046f, root, root + way * tall * 0.55f + back * tall * 0.10f, root + way * tall * 0.95f + back * tall * 0.45f,
                    root + way * tall * 1.05f + back * tall * 1.0f);
            }
    }
}
