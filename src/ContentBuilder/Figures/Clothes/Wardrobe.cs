/*
 * Builds clothes as shells around a body: a method reads cross-sections of torso, arm or leg at
 * places along them, a small distance outside the body, and joins them into a Shape. Places are
 * shares, with 0 at the hip and 1 at the knee on a leg, and the distance decides which garment
 * lies on top. Over and Band make the fitted pieces, Hang shapes the falling cloth and OnHead
 * seats what is worn on the head. Pieces that follow different bones get their weights before they
 * are merged, and limb pieces are made for one side and then mirrored.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Soft clothes. Each method makes one thing, fitted to the given body and ready to be merged.</summary>
public sealed partial class Wardrobe(Body body, Skull skull)
{
    private static readonly Paint DarkLeather = Paint.Of("#3E2A1E");
    private static readonly Paint Gold = Paint.Of("#C89B48", Surface.Metal);

    private readonly Weights _weights = new(body);
    private readonly Limbs _limbs = new(body, Paint.Of("#FFFFFF"));
    /// <summary>
    /// Distances from the body are written for scale 1 and multiplied by this, so cloth stays in
    /// proportion on any hero; places along a limb are shares and stay unscaled.
    /// </summary>
    private float S => body.Scale;

    /// <summary>A garment part over a profile, with a turned-in lip at both ends so that cloth looks thick.</summary>
    private Shape Over(Func<float, float, Section> at, float from, float to, int steps, Func<float, float> grow, Func<float, float, Paint> paint,
        int sides = 28, float lip = 0.014f)
    {
        steps = body.Detail.Fewer(steps, 2);
        // The first and last places are laid twice, the end copy nearer the body by lip. With a
        // shirt's 0.012 and a lip of 0.014 the edge ends 0.002 under the skin, so nobody looks
        // into a gap. What grow returns must already contain S; only lip is scaled here.
        var sections = new List<Section> { at(from, grow(from) - lip * S) };
        for (int i = 0; i <= steps; i++)
        {
            float place = Lerp(from, to, i / (float)steps);
            sections.Add(at(place, grow(place)));
        }
        sections.Add(at(to, grow(to) - lip * S));
        return new Shape(body.Detail).Loft(sections, sides, paint, false, false);
    }

    /// <summary>
    /// Here grow is a bare number and gets its S inside, unlike the function that the longer Over
    /// takes; scaling it beforehand would count S twice.
    /// </summary>
    private Shape Over(Func<float, float, Section> at, float from, float to, int steps, float grow, Paint paint, int sides = 28) =>
        Over(at, from, to, steps, _ => grow * S, (_, _) => paint, sides);

    /// <summary>A narrow raised strip around torso, arm or leg: belts, hems, trims.</summary>
    private Shape Band(Func<float, float, Section> at, float middle, float height, float grow, Paint paint, int sides = 28) =>
        Over(at, middle - height / 2, middle + height / 2, 2, place => (grow + 0.003f * (1 - MathF.Abs(place - middle) / height * 2)) * S, (_, _) => paint, sides);

    /// <summary>
    /// A sleeve of 0.78 ends short of the bend near 0.98. The trunk goes round the whole body in
    /// one piece, so the sleeves are mirrored before they join it; mirroring the sum would double
    /// the trunk.
    /// </summary>
    public Shape Shirt(Paint cloth, float sleeve = 0.78f, float neck = 1.045f)
    {
        var trunk = Over(body.TorsoAt, 0.05f, neck, 22, place => (0.012f + 0.006f * Bump(place, 0.36f, 0.12f)) * S,
            (t, angle) => cloth.Darker(0.96f + 0.06f * MathF.Sin(angle * 5 + t * 9))).Skin(_weights.Torso).Shaded(60);
        // Cloth bunches a little where the arm bends.
        var arms = Over(body.ArmAt, -0.34f, sleeve, 34, place => (0.014f + 0.009f * Smooth(0.2f, sleeve,
            place) + (0.0015f + 0.0045f * Bump(place, 0.98f, 0.22f) + 0.004f * Bump(place, sleeve, 0.25f)) * MathF.Sin(place * 44)) * S, (_, _) => cloth,
            18).Skin(_weights.Arm).Shaded(60).WithMirror();
        return trunk.Add(arms);
    }

    public Shape Trousers(Paint cloth)
    {
        var legs = Over(body.LegAt, -0.18f, 1.80f, 22, place => (0.013f + 0.004f * Bump(place, 1.35f, 0.2f) + 0.0016f * MathF.Sin(place * 26) * Smooth(0.6f,
            1.2f, place)) * S, (_, _) => cloth, 20).Skin(_weights.Leg).Shaded(60).WithMirror();
        // The seat joins both legs and reaches up to 0.24, under the shirt that starts at 0.05.
        // With 0.011 it stays inside the shirt's 0.012 or more, so the shirt hangs over it.
        return legs.Add(Over(body.TorsoAt, -0.17f, 0.24f, 9, 0.011f, cloth).Skin(_weights.Torso).Shaded(60));
    }

    public Shape Collar(Paint cloth, float place = 1.0f) => Band(body.TorsoAt, place, 0.045f, 0.016f, cloth).Skin(_weights.Torso).Shaded(50);

    // Laces and stitches are worth their triangles in character creation only.
    private bool Close => body.Detail.Close;

    /// <param name="buckle">None where an apron hangs over it.</param>
    public Shape Belt(Paint strap, Paint? buckle, float place = 0.235f, float height = 0.060f)
    {
        var belt = Band(body.TorsoAt, place, height, 0.024f, strap).Skin(_weights.Torso).Shaded(50);
        var front = body.TorsoAt(place, 0.032f * S).At(MathF.PI / 2);
        // The buckle reaches 0.62 of the strap's height up and as much down, so it stands out past
        // each edge by 0.12 of that height.
        float size = height * body.Trunk * 0.62f;
        var plate = new Shape(body.Detail);
        if (buckle is { } metal)
            plate.Ball(front, new(size * 1.25f, 0, 0), new(0, size, 0), new(0, 0, 0.012f * S), metal, 14, 8)
                .Ball(front + new Vector3(0, 0, 0.007f * S), new(size * 0.62f, 0, 0), new(0, size * 0.5f, 0), new(0, 0, 0.011f * S), strap.Darker(0.6f), 10, 6);
        // Here i counts steps of 15 degrees from the front: 2 to 21 puts stitches from 30 to 315
        // degrees and leaves the buckle's place free. They lie at 0.0268 with a radius of 0.0022,
        // so they just sink into the strap, which is at about 0.0248 there.
        if (Close)
            for (int i = 2; i < 22; i++)
            {
                // Two rows of stitches, only for near looks.
                float angle = MathF.PI / 2 + i / 24f * MathF.Tau;
                foreach (float edge in new[] { 0.36f, -0.36f })
                {
                    var stitch = body.TorsoAt(place + height * edge, 0.0268f * S).At(angle);
                    var next = body.TorsoAt(place + height * edge, 0.0268f * S).At(angle + 0.15f);
                    plate.Tube([stitch, next], 1, 4, Vector3.UnitY, 0.0022f * S, 0.0022f * S, strap.Darker(1.7f));
                }
            }
        return belt.Add(plate.Skin(_weights.Torso).Shaded(50));
    }

    public Shape Pouch(float degrees, Paint leather)
    {
        var place = body.TorsoAt(0.12f, 0.050f * S).At(degrees * MathF.PI / 180);
        var outward = Vector3.Normalize((place - body.Spine(0.12f)) with { Y = 0 });
        var side = Vector3.Cross(Vector3.UnitY, outward);
        return new Shape(body.Detail).Ball(place, side * 0.046f * S, Vector3.UnitY * 0.054f * S, outward * 0.030f * S, leather, 12, 8)
            .Ball(place + new Vector3(0, 0.022f * S, 0) + outward * 0.006f * S, side * 0.050f * S, Vector3.UnitY * 0.030f * S, outward * 0.030f * S,
                leather.Darker(0.75f), 12, 8)
            .Ball(place + outward * 0.034f * S, side * 0.009f * S, Vector3.UnitY * 0.009f * S, outward * 0.008f * S, Gold, 8, 6).Skin(_weights.Torso).Shaded(60);
    }

    /// <summary>
    /// The fall of cloth from the belt. Skirt, robe, coat and the strips worn over them read the same
    /// drape, so they never cut through each other. Length is a share of the leg.
    /// </summary>
    public readonly record struct Drape(float Length, float Flare = 0.35f, int Folds = 9, float Depth = 0.05f, float Top = 0.22f, float Ragged = 0);

    /// <summary>
    /// Going down from the belt, v runs from 0 to 1 at the hem, and over is extra distance for
    /// cloth that lies on other cloth. The hem's height is hip * (1 - Length), so a Length of 0.92
    /// ends at 0.08 of the hip's height.
    /// </summary>
    private Vector3 Hang(Drape drape, float angle, float v, float over)
    {
        // Torn cloth ends at a different height on every strip.
        if (drape.Ragged > 0) v *= 1 - drape.Ragged * (0.5f + 0.5f * MathF.Sin(angle * 9) * MathF.Sin(angle * 23 + 1));
        float hip = body.Spine(0).Y, y = Lerp(body.Spine(drape.Top).Y, hip * (1 - drape.Length), v);
        var section = AroundHips((y - hip) / body.Trunk, y, 0.022f + over);
        // From 0 just above the hip, below grows towards 1 at the ground. The clamp matters for
        // the next line as well: a negative number to the power of 0.8 is NaN and would spoil the
        // mesh.
        float below = Math.Clamp((hip + 0.03f - y) / hip, 0, 1), fold = MathF.Sin(angle * drape.Folds);
        // The folds fade in over the first 0.3 of the fall, so the cloth is smooth where the belt
        // holds it. Folds is a whole number because the wave must meet itself after a full turn,
        // or a closed skirt would tear in front.
        float grow = 1 + drape.Flare * MathF.Pow(below, 0.8f) + drape.Depth * Smooth(0, 0.3f, v) * fold * (0.6f + 0.4f * MathF.Sin(angle * 2 + 1));
        var p = section.At(angle) - section.Centre;
        return new Vector3(p.X * grow, y + 0.012f * fold * v * S, p.Z * (grow + 0.10f * below) + section.Centre.Z);
    }

    /// <summary>Skirt, robe or, with an opening in front (degrees to each side), a coat.</summary>
    public Shape Skirt(Paint cloth, Paint trim, Drape drape, float opening = 0, float over = 0)
    {
        // Runs backwards round the body: with an opening of 14, u = 0 is at 436 degrees, the same
        // as 76, u = 0.5 at 270, the back, and u = 1 at 104. The direction settles which way the
        // cloth faces, so it has to agree with Tabard and Cape.
        float Angle(float u) => MathF.PI / 2 + (opening + (360 - 2 * opening) * (1 - u)) * MathF.PI / 180;
        Paint Tone(float u, float v) => cloth.Darker(0.88f + 0.12f * MathF.Sin(Angle(u) * drape.Folds) * v);
        // The hem's colour starts on its own row, so it stays a crisp line.
        return new Shape(body.Detail).Sheet(72, 10, (u, v) => Hang(drape, Angle(u), v * 0.93f, over), (u, v) => Tone(u, v * 0.93f))
            .Sheet(72, 1, (u, v) => Hang(drape, Angle(u), 0.93f + 0.07f * v, over), (_, _) => trim).Skin(_weights.Skirt).Shaded(75);
    }

    /// <summary>A cloth strip in front and behind, over whatever falls with the same drape.</summary>
    public Shape Tabard(Paint cloth, Paint trim, Drape drape, float degrees = 30, float share = 1)
    {
        var shape = new Shape(body.Detail);
        foreach (float middle in new[] { 90f, 270f })
        {
            // The strip narrows by a quarter on its way down, from 30 degrees to each side to
            // 22.5, and its corners end 0.05 higher than its middle, which gives a blunt point.
            // The extra 0.012 holds it outside a skirt of the same drape.
            Vector3 Place(float u, float v) => Hang(drape, (middle + (1 - u * 2) * degrees * (1 - 0.25f * v)) * MathF.PI / 180,
                v * share - 0.05f * v * MathF.Abs(u * 2 - 1), 0.012f);
            shape.Sheet(12, 12, (u, v) => Place(0.10f + 0.80f * u, v * 0.93f), (_, v) => cloth.Darker(1 - 0.1f * v));
            foreach (float edge in new[] { 0f, 0.9f }) shape.Sheet(1, 12, (u, v) => Place(edge + 0.1f * u, v), (_, _) => trim);
            shape.Sheet(12, 1, (u, v) => Place(0.10f + 0.80f * u, 0.93f + 0.07f * v), (_, _) => trim);
        }
        // These are the weights Skirt uses, so strip and skirt move alike and keep their distance
        // when the legs swing.
        return shape.Skin(_weights.Skirt).Shaded(70);
    }

    /// <summary>An oval that holds the trunk and both thighs: what hangs from the belt must clear them all.</summary>
    private Section AroundHips(float place, float y, float grow)
    {
        var trunk = body.TorsoAt(MathF.Max(place, 0.01f), grow * S);
        float hip = body.Skeleton[Bone.LeftThigh].Y, knee = body.Skeleton[Bone.LeftShin].Y;
        if (y > hip + 0.05f * S) return trunk;
        var leg = body.LegAt(Math.Clamp((hip - y) / (hip - knee), 0.05f, 0.9f), (grow + 0.012f) * S);
        // The edges are given from high to low: blend is 0 at 0.05 above the hip joint and 1 at
        // 0.05 below it. It therefore starts without a step where the early return ends.
        float blend = Smooth(hip + 0.05f * S, hip - 0.05f * S, y);
        // Only the left leg is measured, with its outer edge at centre plus half width; the oval
        // is even on both sides, so the right leg fits too. Max lets the legs widen the trunk's
        // oval but not narrow it.
        return trunk with
        {
            Side = MathF.Max(trunk.Side, Lerp(trunk.Side, leg.Centre.X + leg.Side, blend)),
            FrontDepth = MathF.Max(trunk.FrontDepth, Lerp(trunk.FrontDepth, leg.Centre.Z + leg.FrontDepth + 0.01f * S, blend)),
            BackDepth = MathF.Max(trunk.BackDepth, Lerp(trunk.BackDepth, leg.BackDepth - leg.Centre.Z + 0.01f * S, blend)),
        };
    }

    public Shape Cape(Paint cloth, Paint trim, float length = 0.88f, float wide = 1f)
    {
        float top = body.Spine(0.99f).Y, end = body.Skeleton[Bone.LeftThigh].Y * (1 - length);
        Vector3 Place(float u, float v)
        {
            float turn = u * 2 - 1;                                        // left to right around the back
            float angle = -MathF.PI / 2 + turn * Lerp(2.05f, 1.45f, Smooth(0, 0.25f, v));
            // Only X and Z of this point are used, the height comes from top and end. The place
            // stops at 0.88, so the cape falls from the shoulders and doesn't follow the waist.
            var collar = body.TorsoAt(Lerp(1.0f, 0.88f, Smooth(0, 0.16f, v)), (0.026f + 0.02f * v) * S).At(angle);
            float fold = MathF.Sin(turn * 13) * 0.028f * Smooth(0.1f, 0.7f, v) * S;
            float drop = Smooth(0.08f, 1, v);
            return new Vector3(collar.X * (1 + wide * 0.40f * drop), Lerp(top, end, v) - 0.02f * S * MathF.Abs(turn) * (1 - v),
                collar.Z + fold - (0.05f + 0.11f * drop) * S * drop * (1 - 0.5f * turn * turn));
        }
        Paint Tone(float u, float v) => cloth.Darker(0.88f + 0.14f * MathF.Sin((u * 2 - 1) * 13) * Smooth(0.1f, 0.7f, v));
        var cape = new Shape(body.Detail).Sheet(44, 18, (u, v) => Place(1 - u, v * 0.955f), (u, v) => Tone(1 - u, v)).Sheet(44, 1,
            (u, v) => Place(1 - u, 0.955f + 0.045f * v), (_, _) => trim);
        // The clasps carry torso weights and join after the cape has its own, or they would swing
        // with the cloth.
        return cape.Skin(_weights.Cape).Shaded(75).Add(Clasps());
    }

    private Shape Clasps()
    {
        var place = body.TorsoAt(0.965f, 0.030f * S).At(1.02f);
        return new Shape(body.Detail).Ball(place, new(0.022f * S, 0, 0), new(0, 0.022f * S, 0), new(0, 0, 0.012f * S), Gold, 12, 8)
            .Skin(_weights.Torso).Shaded(60).WithMirror();
    }

    /// <summary>A stiff collar that stands behind the head.</summary>
    public Shape HighCollar(Paint outside, Paint inside, float height = 0.24f)
    {
        Vector3 Place(float u, float v, float grow)
        {
            float turn = u * 2 - 1, angle = -MathF.PI / 2 + turn * 2.35f;
            var foot = body.TorsoAt(Lerp(0.98f, 1.0f, v), (0.014f + grow) * S).At(angle);
            var outward = Vector3.Normalize((foot - body.Spine(1)) with { Y = 0 });
            float away = MathF.Abs(turn), tall = height * S * (0.80f + 0.45f * Bump(away, 0.62f, 0.20f) - 0.72f * Smooth(0.66f, 1, away));
            return foot + new Vector3(0, tall * v, 0) + outward * ((0.060f * v * (0.5f + v) + grow * v) * S);
        }
        // The inner face is the same sheet with u reversed, 0.014 nearer the neck at its foot and
        // 0.028 at its top. Points above 0.97 of the spine are weighed as if they were at that
        // height, so the collar moves with the upper trunk and doesn't bend with the neck.
        return new Shape(body.Detail).Sheet(36, 8, (u, v) => Place(u, v, 0.014f), (_, _) => outside).Sheet(36, 8, (u, v) => Place(1 - u, v, 0),
            (_, _) => inside).Skin(p => _weights.Torso(p with { Y = MathF.Min(p.Y, body.Spine(0.97f).Y) })).Shaded(70);
    }

    /// <summary>Shaggy fur around the shoulders.</summary>
    public Shape Fur(Paint fur, float size = 1f)
    {
        var shape = new Shape(body.Detail);
        // The fixed seed makes the same fur in each build. A strand takes three numbers in turn,
        // for angle, length and tone; one draw more or less changes every strand after it.
        var random = new Random(3);
        int strands = body.Detail.Fewer(34, 20); // fewer and broader from afar
        // Keeps the covered area alike: with 20 strands the size grows by the root of 34 / 20,
        // about 1.30, and 20 * 1.30 * 1.30 is again about 34.
        size *= MathF.Pow(34f / strands, 0.5f);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < strands; i++)
            {
                float angle = (i + row * 0.5f + 0.4f * random.NextSingle()) * MathF.Tau / strands;
                var root = body.TorsoAt(1.00f - row * 0.045f, 0.012f * S).At(angle);
                var outward = Vector3.Normalize((root - body.Spine(0.9f)) with { Y = 0 });
                float length = (0.062f + 0.045f * random.NextSingle()) * S * size;
                var tone = fur.Darker(0.72f + 0.42f * random.NextSingle());
                shape.Tube([root, root + outward * length * 0.75f + new Vector3(0, 0.02f * S, 0), root + outward * length * 1.05f + new Vector3(0, -length * 0.95f, 0)],
                    5, 5, Vector3.UnitY,
                    t => 0.021f * S * size * (1 - t * t) + 0.001f, t => 0.016f * S * size * (1 - t * t) + 0.001f, (t, _) => tone.Darker(0.75f + 0.4f * t));
            }
        return shape.Skin(_weights.Torso).Shaded(70);
    }

    /// <summary>A leather strap from one shoulder to the other hip.</summary>
    public Shape Baldric(Paint leather, float over = 0.026f)
    {
        // The place swings between 0.24 at the hip and 0.96 at the shoulder, where it is cut to
        // 0.955. A t above 1 is fine, since cosine and angle repeat; the strap's direction is read
        // from u + 0.01.
        Vector3 Around(float t)
        {
            float angle = t * MathF.Tau, place = 0.60f + 0.36f * MathF.Cos(angle - 0.05f);
            return body.TorsoAt(MathF.Min(place, 0.955f), over * S).At(angle + 0.10f);
        }
        return new Shape(body.Detail).Sheet(72, 3, (u, v) =>
        {
            var at = Around(u);
            var outward = Vector3.Normalize((at - body.Spine(0.6f)) with { Y = 0 });
            var across = Vector3.Normalize(Vector3.Cross(Around(u + 0.01f) - at, outward));
            return at + (across * (v * 2 - 1) * 0.020f + outward * (v is 0 or 1 ? -0.010f : 0.006f)) * S; // its edges reach down to what it lies on
        }, (_, _) => leather).Skin(_weights.Torso).Shaded(50);
    }

    public Shape Boots(Paint leather, Paint cuff, float top = 1.30f)
    {
        var shaft = Over(body.LegAt, top, 2.05f, 12, place => (0.021f + 0.009f * Smooth(1.85f, top, place) + 0.0015f * MathF.Sin(place * 40)) * S,
            (_, _) => leather, 20).Skin(_weights.Leg).Shaded(60);
        // The cuff stands at about 0.034 where the shaft is at 0.030, so it lies over it, and it
        // reaches from 0.02 above the top to 0.17 below.
        var fold = Over(body.LegAt, top - 0.02f, top + 0.17f, 3, place => (0.034f - 0.02f * (place - top)) * S, (_, _) => cuff, 20).Skin(_weights.Leg).Shaded(50);
        var foot = _limbs.Foot(leather, 0.011f * S, 1.0f);
        var sole = _limbs.Foot(leather.Darker(0.42f), 0.0135f * S, 0.10f);
        var strap = Band(body.LegAt, 1.90f, 0.07f, 0.024f, cuff.Darker(0.8f), 20).Skin(_weights.Leg).Shaded(50);
        var boots = new Shape(body.Detail).Add(shaft).Add(fold).Add(foot).Add(sole).Add(strap);
        // Laces start at 1.50. The cuff of a boot with the usual top of 1.30 ends at 1.47, just
        // above them; from 1.4 on it would end at 1.57 or lower and cover the first crossing. They
        // must join before the mirror to reach both boots.
        if (Close && top < 1.4f) boots.Add(Laces(cuff));
        return boots.WithMirror();
    }

    private Shape Laces(Paint cord)
    {
        var shape = new Shape(body.Detail);
        Vector3 Front(float place, float angle) => body.LegAt(place, 0.0285f * S).At(MathF.PI / 2 + angle);
        for (int i = 0; i < 4; i++)
            foreach (int side in new[] { 1, -1 })
            {
                float place = 1.50f + i * 0.085f;
                shape.Tube([Front(place, 0.32f * side), Front(place + 0.04f, 0), Front(place + 0.085f, -0.32f * side)],
                    6, 5, Vector3.UnitZ, 0.0042f * S, 0.0042f * S, cord);
                var eyelet = Front(place, 0.34f * side);
                shape.Ball(eyelet, new(0.0065f * S, 0, 0), new(0, 0.0065f * S, 0), new(0, 0, 0.005f * S), Gold, 8, 5);
            }
        return shape.Skin(_weights.Leg).Shaded(60);
    }

    public Shape Gloves(Paint leather, Paint cuff)
    {
        var flare = Over(body.ArmAt, 1.50f, 2.06f, 6, place => (0.010f + 0.022f * Smooth(1.95f, 1.5f, place)) * S, (_, _) => leather, 18).Skin(_weights.Arm).Shaded(50);
        var rim = Band(body.ArmAt, 1.52f, 0.07f, 0.034f, cuff, 18).Skin(_weights.Arm).Shaded(50);
        // Hands already makes the pair, so it is added after the mirror; the flared cuff and its
        // rim exist for one arm until then.
        return flare.Add(rim).WithMirror().Add(_limbs.Hands(leather, 0.0022f * S));
    }

    public Shape Bracers(Paint leather, Paint trim)
    {
        var cuff = Over(body.ArmAt, 1.28f, 1.86f, 6, 0.012f, leather, 18).Skin(_weights.Arm).Shaded(50);
        cuff.Add(Band(body.ArmAt, 1.31f, 0.06f, 0.015f, trim, 18).Skin(_weights.Arm).Shaded(50)).Add(Band(body.ArmAt, 1.83f, 0.06f, 0.015f, trim,
            18).Skin(_weights.Arm).Shaded(50));
        return cuff.WithMirror();
    }

    /// <summary>A soft pointed cap that flops to one side.</summary>
    public Shape PointedCap(Paint felt, Paint brim)
    {
        Vector3[] path = [new(0, 0.72f, -0.03f), new(0, 0.98f, -0.06f), new(0.03f, 1.28f, -0.14f), new(0.13f, 1.52f, -0.30f), new(0.30f, 1.55f, -0.44f)];
        var shape = new Shape(body.Detail).Tube(path, 22, 22, Vector3.UnitZ, t => 0.435f * MathF.Pow(1 - t, 0.72f) * (1 + 0.05f * MathF.Sin(t * 30)) + 0.01f,
            t => 0.475f * MathF.Pow(1 - t, 0.72f) * (1 + 0.05f * MathF.Sin(t * 30)) + 0.01f, (_, _) => felt);
        // The centre line of the brim is a small circle swept round the head: at a = 0 it is
        // widest, 0.475 at height 0.715, a quarter turn later 0.425 at 0.770. The ninth section
        // repeats the first and closes the ring.
        shape.Loft([.. Enumerable.Range(0, 9).Select(i => i * MathF.PI / 4).Select(a => new Section(new Vector3(0, 0.715f + 0.055f * MathF.Sin(a), -0.035f),
            Vector3.UnitX, Vector3.UnitZ, 0.425f + 0.05f * MathF.Cos(a), 0.455f + 0.05f * MathF.Cos(a), 0.50f + 0.05f * MathF.Cos(a)))], 26, brim, false, false);
        return OnHead(shape.Shaded(60));
    }

    public Shape Circlet(Paint metal, Paint stone)
    {
        var path = Enumerable.Range(0, 33).Select(i => i * 360f / 32).Select(d => d * MathF.PI / 180).Select(a =>
        {
            // The band dips from 0.50 to 0.38 at the forehead, and 30 degrees aside only to about
            // 0.48. Max cuts off the back half, because an even power would make the same dip
            // there.
            var way = new Vector3(MathF.Sin(a), 0.50f - 0.12f * MathF.Pow(MathF.Max(0, MathF.Cos(a)), 12), MathF.Cos(a));
            return skull.Toward(way) + Vector3.Normalize(way) * 0.066f;
        }).ToArray();
        var shape = new Shape(body.Detail).Tube(path, 64, 6, Vector3.UnitY, 0.014f, 0.018f, metal);
        // The first point has a = 0, which is straight ahead, so the stone sits in the dip of the
        // band.
        return OnHead(shape.Ball(path[0] + new Vector3(0, -0.01f, 0.012f), new(0.030f, 0, 0), new(0, 0.042f, 0), new(0, 0, 0.020f), stone, 8, 6).Shaded(40));
    }

    private Shape OnHead(Shape shape)
    {
        var head = body.Skeleton[Bone.Head];
        // Headwear is built around a head of size 1 at the origin, without S. Here it is scaled by
        // the hero's head and carried to the head bone, which alone moves it.
        return shape.Move(p => head + p * body.Build.Head).Skin(Bone.Head);
    }
}
