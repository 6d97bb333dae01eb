using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Hair as a cap that rises out of the scalp, with thick locks combed over it. Places are given as
/// degrees from the nose toward the left ear, and height on the skull from 0 (throat) to 1 (crown).
/// </summary>
public sealed partial class Hair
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
            case HairStyle.HighBun: Back(0.79f); Bun(new(0, 1.07f, -0.06f), 0.215f, new(0, -0.12f, 0)); break;
            case HairStyle.Ponytail: Back(0.79f); Ponytail(); break;
            case HairStyle.Wreath: Wreath(); break;
            case HairStyle.Braid: Parted(); LongBack(-0.30f, 0.9f); Plait(new(-0.30f, 0.10f, -0.18f), new(-0.47f, -0.28f, 0.24f), new(-0.42f, -0.70f, 0.62f),
                new(-0.40f, -1.05f, 0.64f)); break;
            case HairStyle.LongStraight: Parted(); LongBack(-1.35f, 1f); FrontStrands(-0.80f); break;
            case HairStyle.LongBound: Back(0.80f); LongBack(-1.15f, 1f); FrontStrands(-0.55f); break;
            case HairStyle.Curtain: Parted(); LongBack(-1.35f, 1.05f); FrontStrands(-0.95f); Curtain(); break;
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

    /// <summary>Hair wound into a knot, held by a ribbon.</summary>
    private void Bun(Vector3 place, float size, Vector3? ribbon = null)
    {
        for (int ring = 0; ring < 3; ring++)
            _shape.Ball(place + new Vector3(0, 0.035f, -0.05f) * ring, new(size - ring * 0.035f, 0, 0),
                new(0, size * 0.85f - ring * 0.03f, 0), new(0, 0, size * 0.8f - ring * 0.03f),
                new Paint(Vector3.Lerp(_dark, _light, 0.3f + ring * 0.22f), 0, Surface.Hair), 14, 9);
        var root = place + (ribbon ?? new Vector3(0, -0.02f, 0.09f));
        _shape.Ball(root, new(size * 0.93f, 0, 0), new(0, size * 0.86f, 0), new(0, 0, 0.05f), Band, 14, 7);
    }

    private Paint Band => Paint.Of(_look.HairBand ?? "#8C3B2A");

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
}
