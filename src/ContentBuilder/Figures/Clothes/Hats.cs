using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Everything worn on the head but plate helmets. Drawn in head heights over the scalp.</summary>
public sealed partial class Wardrobe
{
    // A place over the scalp: turn from the nose, angle of height, distance from the skin.
    private Vector3 Scalp(float turn, float height, float grow)
    {
        var way = new Vector3(MathF.Sin(turn) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(turn) * MathF.Cos(height));
        return skull.Toward(way) + way * grow;
    }

    private Shape Dome(Func<float, float> brim, float thick, Func<float, float, Paint> paint, float crown = 0.03f) =>
        new Shape(body.Detail)
            .Sheet(40, 12, (u, v) =>
            {
                float turn = (1 - u * 2) * MathF.PI;
                return Scalp(turn, Lerp(brim(turn), MathF.PI / 2 - 0.01f, v), thick + crown * v * v);
            }, paint);

    private static Vector3[] Around(int steps, Func<float, Vector3> at) => [.. Enumerable.Range(0, steps + 1).Select(i => at((i / (float)steps * 2 - 1) * MathF.PI))];

    /// <summary>A hood; its point falls back a little. Its cowl belongs to the coat.</summary>
    public Shape Hood(Paint cloth, Paint lining)
    {
        float Open(float turn) => 0.50f - 1.55f * Smooth(0.62f, 1.05f, MathF.Abs(turn));
        Vector3 At(float u, float v, float grow)
        {
            float turn = (1 - u * 2) * MathF.PI, away = MathF.Abs(turn), height = Lerp(Open(turn), MathF.PI / 2 - 0.01f, v);
            var p = Scalp(turn, height, 0.085f + grow + 0.015f * MathF.Sin(v * 9 + away * 2));
            float peak = Smooth(0.9f, 2.6f, away) * Bump(height, 0.85f, 0.55f);
            return p + new Vector3(0, 0.10f, -0.22f) * peak;
        }
        var shape = new Shape(body.Detail).Sheet(44, 16, (u, v) => At(u, v, 0), (u, v) => cloth.Darker(0.93f + 0.07f * MathF.Sin(v * 9)));
        var rim = Enumerable.Range(0, 25).Select(i => (i / 12f - 1) * 1.16f).Select(turn => Scalp(turn, Open(turn), 0.086f)).ToArray();
        shape.Tube(rim, 40, 6, Vector3.UnitZ, 0.026f, 0.030f, lining);
        return OnHead(shape.Shaded(70));
    }

    /// <summary>Loose cloth around neck and shoulders.</summary>
    public Shape Cowl(Paint cloth, Paint trim, float low = 0.80f)
    {
        var cowl = Over(body.TorsoAt, low, 1.05f, 8, place => (0.034f + 0.020f * Bump(place, 1.0f, 0.05f) + 0.012f * Smooth(0.92f, low, place)) * S, (_, _) => cloth, 32)
            .Add(Over(body.TorsoAt, low - 0.012f, low + 0.018f, 2, 0.048f, trim, 32));
        return cowl.Skin(_weights.Torso).Shaded(60);
    }

    /// <summary>A round fur cap with ear flaps and the ears of its first owner.</summary>
    public Shape FurCap(Paint leather, Paint fur, Paint lining)
    {
        float Brim(float turn) => 0.42f - 0.20f * Smooth(0.9f, 1.5f, MathF.Abs(turn)) - 0.2f * Smooth(1.7f, 2.6f, MathF.Abs(turn));
        var shape = Dome(Brim, 0.085f, (_, v) => leather.Darker(0.9f + 0.1f * v), 0.05f);
        for (int row = 0; row < 2; row++) Lumps(shape, Around(26, turn => Scalp(turn, Brim(turn) + row * 0.13f, 0.100f)), 0.072f, fur);
        foreach (int side in new[] { 1, -1 })
        {
            for (int i = 0; i < 5; i++) Lumps(shape, [Scalp(side * (1.35f + i % 2 * 0.26f), 0.05f - i * 0.17f, 0.075f)], 0.082f - i * 0.004f, fur);
            var root = Scalp(side * 0.95f, 0.92f, 0.09f);
            var tip = root + new Vector3(side * 0.12f, 0.25f, -0.06f);
            shape.Tube([root, Vector3.Lerp(root, tip, 0.5f) + new Vector3(side * 0.02f, 0, 0), tip], 6, 8, Vector3.UnitZ,
                t => 0.095f * MathF.Sin((0.35f + 0.64f * t) * MathF.PI) + 0.003f, t => 0.035f * (1 - t) + 0.004f,
                (_, _) => fur.Darker(0.9f));
            shape.Tube([root + new Vector3(0, 0.03f, 0.03f), tip - new Vector3(0, 0.07f, -0.02f)],
                3, 6, Vector3.UnitZ, t => 0.050f * (1 - t) + 0.003f, _ => 0.012f, (_, _) => lining);
        }
        return OnHead(shape.Shaded(65));
    }

    // Fleece from afar: balls of uneven size, close together.
    private static void Lumps(Shape shape, IReadOnlyList<Vector3> places, float size, Paint fur)
    {
        for (int i = 0; i < places.Count; i++)
        {
            float girth = size * (0.85f + 0.3f * MathF.Abs(MathF.Sin(i * 12.9f + places[i].Y * 40)));
            shape.Ball(places[i], new(girth, girth * 0.2f, 0), new(-girth * 0.2f, girth, 0),
                new(0, 0, girth), fur.Darker(0.82f + 0.25f * MathF.Abs(MathF.Sin(i * 7.3f))), 8, 6);
        }
    }

    /// <summary>A tall soft cap with a golden band and a small bell on top.</summary>
    public Shape BellCap(Paint cloth, Paint band, Paint bell)
    {
        float Brim(float turn) => 0.44f - 0.26f * Smooth(1.0f, 2.2f, MathF.Abs(turn));
        var shape = new Shape(body.Detail).Sheet(36, 14, (u, v) =>
        {
            float turn = (1 - u * 2) * MathF.PI;
            var p = Scalp(turn, Lerp(Brim(turn), MathF.PI / 2 - 0.01f, v), 0.070f + 0.05f * MathF.Sin(v * 3.1f));
            return p + new Vector3(0, 0.24f * Smooth(0.15f, 1, v), -0.07f * v * v);
        }, (u, v) => cloth.Darker(0.90f + 0.10f * MathF.Cos(u * MathF.Tau * 8)));
        shape.Tube(Around(36, turn => Scalp(turn, Brim(turn) + 0.03f, 0.082f)), 48, 6, Vector3.UnitY, 0.022f, 0.052f, band);
        var top = Scalp(0, MathF.PI / 2 - 0.01f, 0.09f) + new Vector3(0, 0.235f, -0.07f);
        shape.Ball(top + new Vector3(0, 0.035f, 0), new(0.060f, 0, 0), new(0, 0.060f, 0), new(0, 0, 0.060f), bell, 12, 8);
        return OnHead(shape.Shaded(60));
    }

    /// <summary>Wide brim, tall bent cone, a band with a star: everybody knows what this is.</summary>
    public Shape TowerHat(Paint cloth, Paint band, Paint star)
    {
        var shape = new Shape(body.Detail);
        // The brim lies askew and waves a little; long ears turn it up at the sides.
        float ears = MathF.Max(0, skull.Look.EarTip.Y - 0.33f) * 1.25f;
        Vector3 Brim(float u, float v)
        {
            float a = u * MathF.Tau, r = Lerp(0.36f, 0.74f, v);
            return new Vector3(MathF.Cos(a) * r,
                0.815f + 0.05f * v * MathF.Sin(a * 3 + 1) - 0.075f * v * v + 0.02f * MathF.Sin(a) * r
                + ears * Smooth(0, 0.7f, v) * MathF.Pow(MathF.Cos(a), 2), -0.05f + MathF.Sin(a) * r * 1.06f);
        }
        shape.Sheet(36, 4, (u, v) => Brim(1 - u, v), (_, v) => cloth.Darker(1 - 0.1f * v))
            .Sheet(36, 4, (u, v) => Brim(u, v) - new Vector3(0, 0.022f, 0), (_, _) => cloth.Darker(0.72f));
        shape.Tube([.. Enumerable.Range(0, 33).Select(i => Brim(i / 32f, 1))], 48, 6, Vector3.UnitY, 0.014f, 0.020f, band);
        Vector3[] path = [new(0, 0.76f, -0.05f), new(0, 1.02f, -0.08f), new(-0.02f, 1.30f, -0.14f), new(-0.09f, 1.52f, -0.27f), new(-0.22f, 1.62f, -0.42f)];
        float Cone(float t) => 0.415f * MathF.Pow(1 - t, 0.85f) * (1 + 0.05f * MathF.Sin(t * 24)) + 0.012f;
        shape.Tube(path, 20, 20, Vector3.UnitZ, Cone, t => Cone(t) * 1.10f, (t, _) => cloth.Darker(0.92f + 0.10f * MathF.Sin(t * 24)));
        shape.Loft([.. new[] { 0.80f, 0.81f, 0.90f, 0.91f }.Select((y, i) =>
            new Section(new(0, y, -0.058f), Vector3.UnitX, Vector3.UnitZ, 0.434f - (y - 0.8f) * 0.35f + (i % 3 == 0 ? 0 : 0.016f),
            0.476f - (y - 0.8f) * 0.35f + (i % 3 == 0 ? 0 : 0.016f), 0.476f - (y - 0.8f) * 0.3f + (i % 3 == 0 ? 0 : 0.016f)))], 24, band, false, false);
        shape.Ball(new(0, 0.865f, 0.437f), new(0.062f, 0, 0), new(0, 0.062f, 0), new(0, 0, 0.028f), star, 4, 4);
        return OnHead(shape.Shaded(55));
    }

    /// <summary>What a wizard's hat looks like when it is young: hardly a brim, and the point still hangs.</summary>
    public Shape PupilHat(Paint cloth, Paint band, Paint star)
    {
        var shape = new Shape(body.Detail);
        float ears = MathF.Max(0, skull.Look.EarTip.Y - 0.33f) * 0.5f;
        Vector3 Brim(float u, float v)
        {
            float a = u * MathF.Tau, r = Lerp(0.36f, 0.58f, v);
            return new Vector3(MathF.Cos(a) * r, 0.775f - 0.05f * v * v + 0.02f * v * MathF.Sin(a * 2 + 1) + ears * v * MathF.Pow(MathF.Cos(a), 2),
                -0.05f + MathF.Sin(a) * r * 1.08f);
        }
        shape.Sheet(32, 3, (u, v) => Brim(1 - u, v), (_, v) => cloth.Darker(1 - 0.1f * v))
            .Sheet(32, 3, (u, v) => Brim(u, v) - new Vector3(0, 0.022f, 0), (_, _) => cloth.Darker(0.72f));
        shape.Tube([.. Enumerable.Range(0, 33).Select(i => Brim(i / 32f, 1))], 40, 6, Vector3.UnitY, 0.014f, 0.020f, band);
        Vector3[] path = [new(0, 0.72f, -0.05f), new(0.01f, 0.96f, -0.07f), new(0.05f, 1.20f, -0.10f), new(0.17f, 1.34f, -0.15f), new(0.33f, 1.30f, -0.20f)];
        float Cone(float t) => 0.415f * MathF.Pow(1 - t, 0.75f) * (1 + 0.04f * MathF.Sin(t * 20)) + 0.014f;
        shape.Tube(path, 18, 20, Vector3.UnitZ, Cone, t => Cone(t) * 1.10f, (t, _) => cloth.Darker(0.93f + 0.09f * MathF.Sin(t * 20)));
        shape.Loft([.. new[] { 0.765f, 0.775f, 0.860f, 0.870f }.Select((y, i) =>
            new Section(new(0, y, -0.056f), Vector3.UnitX, Vector3.UnitZ, i % 3 == 0 ? 0.425f : 0.462f, i % 3 == 0 ? 0.466f : 0.503f, i % 3 == 0 ? 0.466f : 0.503f))],
            24, band, false, false);
        shape.Ball(path[^1], new(0.050f, 0, 0), new(0, 0.050f, 0), new(0, 0, 0.050f), star, 8, 6);
        return OnHead(shape.Shaded(55));
    }

    /// <summary>An iron hat with a brim against falling stones; Knoll's has a scratch for each.</summary>
    public Shape KettleHat(Paint plate, Paint trim)
    {
        float Brim(float turn) => 0.50f - 0.20f * Smooth(1.2f, 2.4f, MathF.Abs(turn));
        var shape = Dome(Brim, 0.070f, (_, v) => plate.Darker(0.9f + 0.1f * v), 0.07f);
        Vector3 Edge(float turn, float v) => Scalp(turn, Brim(turn), 0.065f) + new Vector3(MathF.Sin(turn), -0.42f, MathF.Cos(turn)) * 0.22f * v;
        shape.Sheet(40, 2, (u, v) => Edge((u * 2 - 1) * MathF.PI, v), (_, _) => plate)
            .Tube(Around(36, turn => Edge(turn, 1)), 48, 6, Vector3.UnitY, 0.014f, 0.014f, trim);
        shape.Tube(Around(36, turn => Scalp(turn, Brim(turn) + 0.05f, 0.078f)), 48, 6, Vector3.UnitY, 0.010f, 0.024f, trim);
        return OnHead(shape.Shaded(45));
    }

    /// <summary>A crown of nine points: the seal is real, the crown is brass.</summary>
    public Shape Crown(Paint gold, Paint stone)
    {
        float Low(float turn) => 0.50f - 0.10f * Smooth(1f, 2.5f, MathF.Abs(turn));
        Vector3 At(float u, float v)
        {
            float turn = (1 - u * 2) * MathF.PI, point = MathF.Abs(1 - u * 9 % 1f * 2);
            var foot = Scalp(turn, Low(turn), 0.085f);
            return foot + new Vector3(MathF.Sin(turn) * 0.06f, 0.12f + 0.19f * point, MathF.Cos(turn) * 0.06f) * v;
        }
        var shape = new Shape(body.Detail).Sheet(72, 3, At, (_, v) => gold.Darker(0.85f + 0.15f * v))
            .Tube(Around(36, turn => Scalp(turn, Low(turn), 0.090f)), 48, 6, Vector3.UnitY, 0.016f, 0.026f, gold);
        for (int i = 0; i < 9; i++)
        {
            var tip = At(i / 9f, 1);
            shape.Ball(tip, new(0.024f, 0, 0), new(0, 0.024f, 0), new(0, 0, 0.024f), i % 2 == 0 ? stone : gold, 8, 6);
        }
        return OnHead(shape.Shaded(40));
    }

    /// <summary>A flat cloth cap; the second one is worn over the first.</summary>
    public Shape FlatCap(Paint cloth, Paint band, float lift = 0)
    {
        var shape = new Shape(body.Detail);
        var middle = new Vector3(0, 0.86f + lift, -0.05f);
        Section Ring(float y, float r) => new(middle + new Vector3(0, y, -0.01f), Vector3.UnitX, Vector3.UnitZ, r, r * 1.12f, r * 1.12f);
        shape.Loft([Ring(-0.08f, 0.385f), Ring(-0.03f, 0.40f), Ring(0.02f, 0.47f), Ring(0.09f, 0.46f), Ring(0.14f, 0.30f), Ring(0.15f, 0.02f)],
            26, (_, a) => cloth.Darker(0.9f + 0.1f * MathF.Sin(a * 6)), false);
        shape.Loft([Ring(-0.10f, 0.385f), Ring(-0.09f, 0.405f), Ring(-0.03f, 0.410f), Ring(-0.02f, 0.39f)], 26, band, false, false);
        return OnHead(shape.Shaded(60));
    }
}
