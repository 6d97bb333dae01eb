using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Hair as a cap that rises out of the scalp, with thick locks combed over it. Places are given as
/// degrees from the nose toward the left ear, and height on the skull from 0 (throat) to 1 (crown).
/// </summary>
public sealed class Hair
{
    private readonly Skull _skull;
    private readonly HeadLook _look;
    private readonly Shape _shape;
    private readonly Random _random = new(7);
    private readonly Vector3 _light, _dark;

    public Hair(Skull skull)
    {
        (_skull, _look, _shape) = (skull, skull.Look, new Shape(skull.Detail));
        var tone = Paint.Hex(_look.Hair);
        _light = Vector3.Lerp(tone, new Vector3(1f, 0.86f, 0.66f), 0.20f);
        _dark = tone * 0.62f;
    }

    public Shape Make()
    {
        switch (_look.Style)
        {
            case HairStyle.None: break;
            case HairStyle.Swept: Swept(); break;
            case HairStyle.Cropped: Cap(0.034f, Hairline(0.80f, 0.72f, 0.46f)); Cropped(); break;
            case HairStyle.Curls: Cap(0.050f, Hairline(0.79f, 0.71f, 0.48f)); Curls(); break;
            case HairStyle.Bun: Back(0.79f); Bun(new(0, 0.86f, -0.50f), 0.185f); break;
            case HairStyle.Ponytail: Back(0.79f); Ponytail(); break;
            case HairStyle.Wreath: Wreath(); break;
            case HairStyle.Braid: Parted(); LongBack(-0.30f, 0.9f); Plait(new(-0.30f, 0.10f, -0.18f), new(-0.47f, -0.28f, 0.24f), new(-0.42f, -0.70f, 0.62f),
                new(-0.40f, -1.05f, 0.64f)); break;
            case HairStyle.LongStraight: Parted(); LongBack(-1.35f, 1f); FrontStrands(-0.80f); break;
            case HairStyle.LongBound: Back(0.80f); LongBack(-1.15f, 1f); FrontStrands(-0.55f); break;
            case HairStyle.SideTufts: SideTufts(); break;
            case HairStyle.Buns: Parted(); Buns(); break;
            case HairStyle.TopKnot: TopKnot(-0.25f); break;
            case HairStyle.WarBraids: Back(0.82f); TopKnot(-0.9f); Sidelocks(); break;
            case HairStyle.Ridge: RidgeCrest(); break;
            case HairStyle.Mane: Mane(0.14f, -0.42f); Sidelocks(); break;
            case HairStyle.SlickBack: Back(0.76f); Peak(); Collarlength(); break;
            case HairStyle.RavenLong: Back(0.78f); Peak(); LongBack(-1.45f, 1.12f); FrontStrands(-1.0f); break;
        }
        Beard();
        return _shape.Shaded(60);
    }

    private Vector3 On(float degrees, float place, float lift)
    {
        var skin = _skull.At(place, MathF.PI / 2 - degrees * MathF.PI / 180);
        return skin + _skull.Outward(skin) * lift;
    }

    /// <summary>A cap over the skull; at the hairline it dives under the skin, which cuts a clean edge, and soon after it ends.</summary>
    private void Cap(float thickness, Profile hairline)
    {
        var buried = new List<bool>(); // in the order in which the sheet makes its vertices
        var cap = new Shape(_skull.Detail).Sheet(56, 36, (u, v) =>
        {
            float angle = MathF.PI * (u * 2 - 0.5f), place = 0.25f + 0.75f * v;
            float fromNose = MathF.Abs(MathF.IEEERemainder(angle - MathF.PI / 2, MathF.Tau)) * 180 / MathF.PI;
            var skin = _skull.At(place, angle);
            float inside = place - hairline.At(fromNose, 1);
            buried.Add(inside < -0.03f);
            return skin + _skull.Outward(skin) * (thickness * Smooth(-0.01f, 0.10f, inside) - 0.016f * Smooth(0.02f, -0.03f, inside));
        }, (_, v) => new Paint(Vector3.Lerp(_dark, _light, 0.25f + 0.35f * v), 0, Surface.Hair));
        int[] seen = [.. cap.Indices.Chunk(3).Where(face => !face.All(corner => buried[corner])).SelectMany(face => face)];
        cap.Indices.Clear();
        cap.Indices.AddRange(seen);
        _shape.Add(cap);
    }

    private static Profile Hairline(float front, float temple, float burn = 0.44f, float nape = 0.26f) =>
        new([0, front], [38, front + 0.01f], [58, temple], [74, burn], [88, burn + 0.04f], [104, 0.52f], [125, 0.34f], [180, nape]);

    /// <summary>A thick tapered strand through points; a random breath of shade keeps neighbours apart.</summary>
    private void Lock(float width, float thick, params Vector3[] path)
    {
        float shade = 0.86f + 0.26f * _random.NextSingle();
        Vector3 middle = path[path.Length / 2], facing = _skull.Outward(middle with { Y = MathF.Max(middle.Y, 0.2f) });
        static float Taper(float t) => MathF.Pow(1 - MathF.Pow(t, 5), 0.7f);
        _shape.Tube(path, 4 + path.Length * 2, 8, facing,
            t => width * (0.10f + 0.90f * MathF.Sin(MathF.Min(t * 2.3f, 1) * MathF.PI / 2)) * Taper(t) + 0.002f,
            t => thick * Taper(t) + 0.002f, (t, angle) => Strand(t, angle, shade), 1.8f);
    }

    // Dark at the root, a band of sheen on the bend, a little darker again at the tip.
    private Paint Strand(float t, float angle, float shade)
    {
        float sheen = Bump(t, 0.45f, 0.30f) * (0.65f + 0.35f * MathF.Sin(angle));
        return new Paint(Vector3.Clamp(Vector3.Lerp(_dark, _light, 0.28f + 0.62f * sheen) * shade, Vector3.Zero, Vector3.One), 0, Surface.Hair);
    }

    /// <summary>A lock that lies on the head from one place to another; the arch leads it over the crown.</summary>
    private void Comb(float fromDegrees, float fromPlace, float toDegrees, float toPlace, float lift, float width, float arch = 0.25f)
    {
        var from = Vector3.Normalize(On(fromDegrees, fromPlace, 0) - Skull.Middle);
        var to = Vector3.Normalize(On(toDegrees, toPlace, 0) - Skull.Middle);
        Lock(width, 0.034f, [.. Enumerable.Range(0, 7).Select(i => i / 6f).Select(t =>
        {
            var way = Vector3.Normalize(Vector3.Lerp(from, to, t) + new Vector3(0, arch * MathF.Sin(t * MathF.PI), 0));
            return _skull.Toward(way) + way * (0.010f + lift * MathF.Sin(MathF.Min(t * 1.5f, 1) * MathF.PI / 2));
        })]);
    }

    /// <summary>Short and combed back, with more height on top and a few strands that have come loose.</summary>
    private void Swept()
    {
        Back(0.800f);
        for (int i = 0; i < 7; i++)
        {
            float degrees = -40 + i * 14.5f;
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
                Comb(16 - i * 2, 0.80f + i * 0.027f, side * (84 + i * 15), 0.47f - i * 0.022f, 0.056f + 0.005f * i, 0.092f, 0.34f);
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
            float place = line + 0.004f - 0.12f * Smooth(34, 84, away);
            Comb(degrees, place, 180 - degrees * 0.72f, 0.44f - 0.06f * away / 84, 0.048f, 0.070f, 0.55f * (1 - away / 100));
        }
    }

    private void Cropped()
    {
        for (int i = 0; i < 9; i++) Comb(-56 + i * 14, 0.80f - 0.05f * MathF.Abs(i - 4) / 4, 180 - (-56 + i * 14) * 0.6f, 0.80f, 0.034f, 0.074f, 0.5f);
    }

    private void Curls()
    {
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 15; i++)
            {
                float degrees = i * 24 + row % 2 * 12, away = MathF.Abs(MathF.IEEERemainder(degrees, 360)), place = 0.42f + row * 0.105f;
                if (place < (away < 62 ? 0.80f : away < 92 ? 0.55f : 0.38f)) continue;
                float size = 0.078f + 0.022f * _random.NextSingle();
                var tone = new Paint(Vector3.Lerp(_dark, _light, 0.25f + 0.5f * _random.NextSingle()), 0, Surface.Hair);
                _shape.Ball(On(degrees, place, 0.045f), new(size, 0, 0), new(0, size, 0), new(0, 0, size), tone, 9, 7);
            }
    }

    /// <summary>Hair wound into a knot, held by a ribbon.</summary>
    private void Bun(Vector3 place, float size)
    {
        for (int ring = 0; ring < 3; ring++)
            _shape.Ball(place + new Vector3(0, 0.035f, -0.05f) * ring, new(size - ring * 0.035f, 0, 0),
                new(0, size * 0.85f - ring * 0.03f, 0), new(0, 0, size * 0.8f - ring * 0.03f),
                new Paint(Vector3.Lerp(_dark, _light, 0.3f + ring * 0.22f), 0, Surface.Hair), 14, 9);
        var root = place + new Vector3(0, -0.02f, 0.09f);
        _shape.Ball(root, new(size * 0.93f, 0, 0), new(0, size * 0.86f, 0), new(0, 0, 0.05f), Band, 14, 7);
    }

    private Paint Band => Paint.Of(_look.HairBand ?? "#8C3B2A");

    private void Ponytail()
    {
        var knot = new Vector3(0, 0.74f, -0.50f);
        _shape.Ball(knot, new(0.085f, 0, 0), new(0, 0.085f, 0), new(0, 0, 0.075f), Band, 12, 8);
        for (int i = 0; i < 7; i++)
        {
            float turn = i * MathF.Tau / 7;
            var aside = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn) * 0.6f) * 0.10f;
            Lock(0.070f, 0.055f, knot, knot + new Vector3(0, 0.04f, -0.15f) + aside * 0.5f,
                knot + new Vector3(0, -0.28f, -0.22f) + aside, knot + new Vector3(0, -0.62f, -0.15f) + aside * 0.9f,
                knot + new Vector3(0, -0.88f - 0.06f * (i % 3), -0.10f) + aside * 0.4f);
        }
    }

    /// <summary>What is left around a bald crown.</summary>
    private void Wreath()
    {
        Cap(0.040f, new Profile([0, 1.2f], [50, 1.1f], [72, 0.74f], [95, 0.66f], [104, 0.55f], [125, 0.36f], [180, 0.30f]));
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 8; i++)
            {
                float degrees = side * (78 + i * 13.5f);
                var root = On(degrees, 0.74f - i * 0.004f, 0.02f);
                var out_ = _skull.Outward(root) with { Y = 0 };
                Lock(0.085f, 0.046f, root, On(degrees, 0.62f, 0.055f), On(degrees, 0.50f, 0.060f), On(degrees, i < 1 ? 0.47f : 0.38f, 0.05f) + out_ * 0.045f);
            }
    }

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
            var out_ = _skull.Outward(root) with { Y = 0 };
            Lock(0.100f, 0.045f, root, On(degrees, 0.34f, 0.045f), root + new Vector3(0, -0.34f, 0) + out_ * 0.02f, root + new Vector3(0, -0.46f, 0) + out_ * 0.13f);
        }
    }

    private void LongBack(float bottom, float wide)
    {
        for (int layer = 0; layer < 2; layer++)
            for (int i = 0; i < 9; i++)
            {
                float across = (i - 4 + layer * 0.5f) / 4f, degrees = 180 - across * (80 - layer * 12);
                float end = bottom + 0.10f * across * across + 0.07f * _random.NextSingle() + layer * 0.16f, back = -0.46f - layer * 0.045f + 0.12f * across * across;
                Lock(0.128f, 0.070f, On(degrees, 0.84f - layer * 0.04f, 0.02f), On(degrees, 0.58f, 0.060f + layer * 0.02f),
                    new Vector3(across * 0.39f * wide, 0.14f, back), new Vector3(across * 0.41f * wide, end * 0.45f, back - 0.07f),
                        new Vector3(across * 0.37f * wide, end, back - 0.02f));
            }
    }

    private void FrontStrands(float bottom)
    {
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 3; i++)
                Lock(0.070f, 0.044f, On(side * (58 + i * 14), 0.76f, 0.03f), On(side * (76 + i * 10), 0.54f, 0.055f),
                    new Vector3(side * (0.385f + i * 0.025f), 0.10f, 0.05f - i * 0.09f),
                    new Vector3(side * (0.41f + i * 0.03f), bottom * 0.45f, 0.21f - i * 0.10f),
                        new Vector3(side * (0.35f + i * 0.04f), bottom + i * 0.10f, 0.40f - i * 0.10f));
    }

    /// <summary>Balls of hair along a path, each a little turned: reads as a braid at any distance.</summary>
    private void Plait(params Vector3[] path)
    {
        float length = 0;
        for (int i = 1; i < path.Length; i++) length += (path[i] - path[i - 1]).Length();
        int knots = (int)(length / 0.095f) + 2;
        for (int i = 0; i < knots; i++)
        {
            float t = i / (knots - 1f), size = 0.082f * (1 - 0.35f * t);
            var place = Through(path, t) + new Vector3((i % 2 == 0 ? 1 : -1) * size * 0.22f, 0, 0);
            var tone = new Paint(Vector3.Lerp(_dark, _light, i % 2 == 0 ? 0.62f : 0.40f), 0, Surface.Hair);
            float slant = size * (i % 2 == 0 ? 0.55f : -0.55f); // strands cross each other
            _shape.Ball(place, new Vector3(size, slant, 0), new Vector3(-slant * 0.6f, size * 0.80f, 0), new Vector3(0, 0, size * 0.85f), tone, 10, 7);
        }
        var end = path[^1];
        _shape.Ball(end + new Vector3(0, -0.055f, 0), new(0.052f, 0, 0), new(0, 0.022f, 0), new(0, 0, 0.052f), Paint.Of("#B98A3E", Surface.Metal), 10, 6);
        Lock(0.05f, 0.045f, end + new Vector3(0, -0.05f, 0), end + new Vector3(0.01f, -0.14f, 0.01f), end + new Vector3(0, -0.24f, 0));
    }

    private void SideTufts()
    {
        Cap(0.035f, new Profile([0, 1.2f], [50, 1.1f], [78, 0.66f], [95, 0.62f], [104, 0.55f], [125, 0.36f], [180, 0.30f]));
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 7; i++)
            {
                float degrees = side * (84 + i * 13);
                var root = On(degrees, 0.66f - i % 2 * 0.10f, 0.01f);
                var out_ = _skull.Outward(root) with { Y = 0.05f };
                Lock(0.085f, 0.052f, root, root + out_ * 0.12f + new Vector3(0, 0.05f, 0), root + out_ * 0.23f + new Vector3(0, 0.02f, -0.02f),
                    root + out_ * 0.31f + new Vector3(0, 0.09f, -0.03f));
            }
    }

    private void Buns()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var place = On(side * 112, 0.88f, 0.14f);
            for (int ring = 0; ring < 3; ring++)
                _shape.Ball(place + _skull.Outward(place) * (ring * 0.055f), new Vector3(0.175f - ring * 0.035f, 0, 0),
                    new Vector3(0, 0.165f - ring * 0.035f, 0), new Vector3(0, 0, 0.175f - ring * 0.035f),
                    new Paint(Vector3.Lerp(_dark, _light, 0.3f + ring * 0.22f), 0, Surface.Hair), 14, 9);
        }
    }

    private void TopKnot(float length)
    {
        Cap(0.022f, new Profile([0, 0.84f], [40, 0.86f], [80, 0.84f], [180, 0.78f]));
        var knot = On(180, 0.985f, 0.07f);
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
            Plait(On(side * 72, 0.62f, 0.04f), new Vector3(side * 0.43f, 0.05f, 0.10f), new Vector3(side * 0.42f, -0.35f, 0.32f));
        }
    }

    /// <summary>Wild hair combed back in broad tufts, longer toward the neck.</summary>
    private void Mane(float rise, float bottom)
    {
        Cap(0.050f, Hairline(0.80f, 0.74f, 0.60f, 0.24f));
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 14; i++)
            {
                var root = On(94 + i * 13.2f + row % 2 * 6.6f, 0.34f + row * 0.135f, 0.01f);
                var out_ = _skull.Outward(root);
                var fall = new Vector3(0, Lerp(bottom, -0.20f, row / 4f) * (0.75f + 0.4f * _random.NextSingle()), -0.05f);
                Lock(0.085f, 0.050f, root, root + out_ * rise * (0.6f + 0.5f * _random.NextSingle()) + fall * 0.15f, root + out_ * rise + fall * 0.55f,
                    root + out_ * rise * 0.95f + fall);
            }
        for (int i = 0; i < 10; i++)
        {
            float degrees = -74 + i * 16.4f;
            Comb(degrees, 0.795f - 0.08f * Smooth(45, 70, MathF.Abs(degrees)), 180 - degrees * 0.75f, 0.66f, 0.090f + 0.03f * (i % 2), 0.120f, 0.5f);
        }
    }

    /// <summary>A ragged ridge from the forehead to the nape, with bare sides.</summary>
    private void RidgeCrest()
    {
        for (int i = 0; i < 15; i++)
            for (int across = -1; across <= 1; across++)
            {
                float along = (i + 0.5f * MathF.Abs(across)) / 14f, turn = Lerp(0.72f, 3.35f, along); // around the head from above the brows
                var way = Vector3.Normalize(new Vector3(across * 0.20f, MathF.Sin(turn), MathF.Cos(turn)));
                var root = _skull.Toward(way) - way * 0.01f;
                float tall = (0.34f + 0.20f * MathF.Sin(along * 2.7f)) * (0.75f + 0.45f * _random.NextSingle()) * (across == 0 ? 1 : 0.72f);
                var back = new Vector3(across * 0.35f, -0.25f - 0.5f * along, -0.75f);
                Lock(0.060f, 0.046f, root, root + way * tall * 0.55f + back * tall * 0.10f, root + way * tall * 0.95f + back * tall * 0.45f,
                    root + way * tall * 1.05f + back * tall * 1.0f);
            }
    }

    private void Beard()
    {
        if (_look.Beard is BeardStyle.None or BeardStyle.Stubble) return;
        if (_look.Beard == BeardStyle.Goatee) { Goatee(); return; }
        if (_look.Beard == BeardStyle.Moustache) { Moustache(0.24f); return; }
        bool chops = _look.Beard == BeardStyle.Chops;
        float long_ = _look.Beard switch { BeardStyle.Long => 1.0f, BeardStyle.Full => 0.42f, BeardStyle.Forked => 0.34f, _ => 0.20f };
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 13; i++)
            {
                float across = (i - 6 + row % 2 * 0.5f) / 6f, degrees = across * 80;
                if (chops && MathF.Abs(degrees) < 36) continue;
                float place = 0.145f + row * 0.055f + 0.17f * across * across;
                if (MathF.Abs(across) < 0.36f) place = MathF.Min(place, 0.180f);
                var root = On(degrees, place, -0.004f);
                float fall = long_ * (1 - 0.74f * across * across) * (1 - row * 0.16f) + 0.07f;
                var down = new Vector3(-across * 0.20f * long_, -fall, 0.01f);
                var out_ = _skull.Outward(root) with { Y = 0 };
                Lock(0.082f, 0.040f, root, root + down * 0.30f + out_ * 0.034f, root + down * 0.68f + out_ * 0.046f, root + down + out_ * 0.012f);
            }
        if (_look.Beard == BeardStyle.Forked)
            for (int side = -1; side <= 1; side += 2) Plait(new(side * 0.10f, -0.18f, 0.40f), new(side * 0.14f, -0.42f, 0.46f), new(side * 0.13f, -0.66f, 0.46f));
        if (!chops) Moustache(0.17f + 0.07f * long_);
    }

    private void Moustache(float wide)
    {
        bool long_ = _look.Beard == BeardStyle.Long;
        float lift = _look.NoseBulb > 0 ? 0.035f : 0.014f;
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 2; i++)
            {
                Vector3 root = _skull.Face(side * 0.008f, 0.250f - i * 0.012f, lift), bend = _skull.Face(side * 0.085f, 0.225f - i * 0.025f, lift + 0.03f);
                if (long_) Lock(0.056f, 0.040f, root, bend, new Vector3(side * (0.155f - i * 0.04f), 0.08f - i * 0.03f, 0.475f),
                    new Vector3(side * (0.175f - i * 0.05f), -0.10f - i * 0.06f, 0.465f));
                else Lock(0.044f, 0.036f, root, bend, _skull.Face(side * 0.135f, 0.200f - i * 0.03f, lift + 0.010f),
                    _skull.Face(side * wide * (1 - i * 0.15f), 0.135f - i * 0.03f, lift + 0.008f));
            }
    }

    private void Goatee()
    {
        for (int i = -1; i <= 1; i++)
            Lock(0.045f, 0.036f, _skull.Face(i * 0.05f, 0.10f, 0.0f), _skull.Face(i * 0.04f, 0.05f, 0.03f), new Vector3(i * 0.02f, -0.06f, 0.38f),
                new Vector3(0, -0.15f, 0.37f));
        Moustache(0.16f);
    }
}
