/*
 * Draws coils, beams, lightning, tails and domes. Paint hands over the place, share and faded ink
 * that a shape needs; the shape opens a band with NewBand and feeds it points in order through To,
 * each with its width and ink. Nothing is remembered here: shapes follow from the part, the
 * effect's age and the repeatable numbers of Dice, the tail also from the recorded way. The dome
 * lays its cloth straight through the brush and uses bands for its ribs.
 */
namespace Ostrel.Engine.Space;

// Bands of light, and what is made of them.
internal readonly ref partial struct EffectPainter
{
    private const int Steps = 28;

    /// <summary>Winds up around the middle, and fades to both of its ends unless it is a closed hoop.</summary>
    private void PaintCoil(in EffectPart part, Vector3 middle, float share, in Ink ink)
    {
        // Turn counts whole turns here, not radians, and zero means one.
        var turns = part.Turn == 0 ? 1 : part.Turn;
        // At an even pace the coil has its full length at once; otherwise angle and climb grow
        // with the share. With Turn 3 and share 0.5 it has wound one and a half turns and climbed
        // half of Rise.
        var (far, width, isHoop, grown) = (Between(part.Far, share), Between(part.Size, share), part.Rise == 0, part.Pace == EffectPace.Even ? 1 : share);
        for (var c = 0; c < part.Count; c++)
        {
            var band = NewBand(part.Picture, part.Repeat);
            for (var i = 0; i <= Steps; i++)
            {
                var t = (float)i / Steps;
                var (sin, cos) = MathF.SinCos(part.Seed + (t * turns * grown + (float)c / part.Count + part.Whirl * Since(part)) * MathF.Tau);
                var fade = isHoop || part.Repeat > 0 ? 1 : MathF.Sin(t * MathF.PI);
                band.To(middle + new Vector3(cos * far, part.Rise * t * grown, sin * far), width, ink * fade);
            }
        }
    }

    private void PaintBeams(in EffectPart part, Vector3 middle, float share, in Ink ink)
    {
        // Far doesn't change with time here: X is the distance from the middle where a beam
        // starts, Y where it ends.
        var (width, far) = (Between(part.Size, share), part.Far);
        for (var i = 0; i < part.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(((float)i / part.Count + part.Whirl * Since(part)) * MathF.Tau);
            var around = new Vector3(cos, 0, sin);
            var band = NewBand(part.Picture, 0);
            band.To(middle + around * far.X, width, ink);
            band.To(middle + part.Way + around * far.Y, width, ink * part.Last.Strength);
        }
    }

    private void PaintBolts(in EffectPart part, Vector3 from, in Ink ink)
    {
        // The seed changes twenty times a second and holds in between, so the jagged shape jumps
        // instead of flowing: 0.12 seconds gives step 2, 0.16 gives step 3.
        var now = (int)(Since(part) * 20) * 97 + part.Seed * 31;
        for (var i = 0; i < part.Count; i++)
        {
            // A single bolt strikes where Way leads; several take only its length and scatter in
            // directions of their own.
            var to = from + (part.Count == 1 ? part.Way : Dice.Way(now + i * 7) * part.Way.Length());
            PaintBolt(part.Picture, from, to, part.Size.X, ink, now + i * 13, branches: part.Count == 1 ? 3 : 0);
        }
    }

    /// <summary>A white core in a broad glow; branches leave it where it bends.</summary>
    private void PaintBolt(int picture, Vector3 from, Vector3 to, float width, in Ink ink, int seed, int branches)
    {
        const int bends = 10;
        var length = Vector3.Distance(from, to);
        for (var layer = 0; layer < 2; layer++)
        {
            var band = NewBand(picture, 0);
            for (var i = 0; i <= bends; i++)
                band.To(Bend(i), width * (layer == 0 ? 3.4f : 1) * (1.2f - 0.05f * i), layer == 0 ? ink * 0.75f : new(Vector3.One, ink.Strength, 1));
        }
        for (var i = 0; i < branches; i++)
        {
            // Branches start at bends 2, 5 and 8. A fourth would ask for bend 11, beyond the last
            // one.
            var root = Bend(2 + i * 3);
            var aside = (Vector3.Normalize(to - from) + Dice.Way(seed + i * 31) * 0.9f) * (length * 0.28f);
            PaintBolt(picture, root, root + aside, width * 0.55f, ink, seed + i + 1, 0);
        }

        // Both layers and the roots of the branches use the same seed, so they meet at the same
        // points. The shift is zero at both ends, 0.6 of its full size beside them and full
        // further in, which pins the bolt to its two ends.
        Vector3 Bend(int i) => Vector3.Lerp(from, to, (float)i / bends) + Dice.Way(seed + i) * (length * 0.075f * MathF.Min(1, MathF.Min(i, bends - i) * 0.6f));
    }

    /// <summary>The way of the last moments, thinner toward its end. With a sway it is jagged, as lightning is.</summary>
    private void PaintTail(in EffectPart part, in Ink ink)
    {
        var band = NewBand(part.Picture, 0);
        var now = (int)(Since(part) * 20) * 97;
        for (var i = 0; i < way.Count; i++)
        {
            var (at, time) = way[i];
            var left = 1 - (effect.Age - time) / part.Life;
            // Stopping here relies on the way running from the newest place to the oldest.
            if (left <= 0) break;
            var aside = part.Sway.X > 0 && i > 0 ? Dice.Way(now + i) * part.Sway.X : Vector3.Zero;
            band.To(at + part.Offset + aside, part.Size.X * left + 0.01f, ink * left);
        }
    }

    /// <summary>Panels between ribs, with a scalloped hem.</summary>
    private void PaintDome(in EffectPart part, Vector3 top, float share, in Ink ink)
    {
        const int ribs = 10, rows = 5;
        // The corners of a panel share one point in the middle of the cell, so the cloth has a
        // plain colour.
        var (far, cloth) = (Between(part.Far, share), sheet.CornerOf(part.Picture) + sheet.Cell / 2);
        for (var i = 0; i < ribs * 2; i++)
            for (var row = 0; row < rows; row++)
            {
                var tint = ((i / 2 % 2 == 0 ? part.First : part.Last) * (ink.Strength * (0.5f + 0.08f * row))).Tint;
                brush.Corners(new(Spot(i, row), cloth, tint), new(Spot(i + 1, row), cloth, tint), new(Spot(i + 1, row + 1), cloth, tint), new(Spot(i, row + 1), cloth, tint));
            }
        for (var i = 0; i < ribs; i++)
        {
            // The ribs need their picture directly after that of the cloth on the sheet.
            var rib = NewBand(part.Picture + 1, 0);
            for (var row = 0; row <= rows; row++) rib.To(Spot(i * 2, row), 0.09f, new(Vector3.One, ink.Strength, 0.55f));
        }

        Vector3 Spot(int half, int row)
        {
            var (sin, cos) = MathF.SinCos(half * MathF.PI / ribs);
            var down = row * 1.45f / rows;
            var out_ = far * MathF.Sin(down);
            // Odd halves lie between two ribs; lifting them by 0.13 in the last row makes the
            // scallops.
            return top + new Vector3(cos * out_, -1.2f * far * (1 - MathF.Cos(down)) + (row == rows ? 0.13f * (half % 2) : 0), sin * out_);
        }
    }

    private Band NewBand(int picture, float repeat) => new(brush, sheet.CornerOf(picture), sheet.Cell, repeat / Steps);
}
