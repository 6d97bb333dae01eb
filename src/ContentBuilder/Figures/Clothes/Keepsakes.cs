using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Things that only one person wears, by which one knows him from afar. What sits on a head is measured in head heights.</summary>
public sealed partial class Wardrobe
{
    private static readonly Paint Ivory = Paint.Of("#EDE6D6"), Pink = Paint.Of("#E08E8A"), Ink = Paint.Of("#1C1614", Surface.Eye);

    /// <summary>A flat board or sheet with square corners.</summary>
    private static Shape Board(Shape on, Vector3 centre, Vector3 right, Vector3 up, float wide, float high, float thick, Paint paint)
    {
        var front = Vector3.Cross(right, up);
        return on.Loft([new(centre - up * high, right, front, wide, thick, thick, 9), new(centre + up * high, right, front, wide, thick, thick, 9)], 16, paint);
    }

    private static Vector3[] Circle(Vector3 centre, float radius, float sway = 0) => [.. Enumerable.Range(0, 17).Select(i => i * MathF.Tau / 16)
        .Select(a => centre + new Vector3(MathF.Cos(a) * radius, MathF.Sin(a) * radius, -MathF.Max(0, MathF.Cos(a)) * radius * sway))];

    /// <summary>Round glasses.</summary>
    public Shape Spectacles(Paint frame)
    {
        var eye = skull.Face(skull.Look.EyeGap, 0.455f) with { Z = skull.Face(0.10f, 0.455f).Z + 0.055f };
        var (side, nose) = (0.365f * skull.Look.Width, skull.Face(0, 0.47f, 0.016f));
        var shape = new Shape(body.Detail).Tube(Circle(eye, 0.122f, 0.45f), 28, 6, Vector3.UnitZ, 0.0135f, 0.0135f, frame)
            .Tube([eye + new Vector3(-0.118f, 0.02f, 0), nose + new Vector3(0.02f, 0.015f, 0), nose + new Vector3(0, 0.02f, 0)], 5, 6, Vector3.UnitZ, 0.012f,
            0.012f, frame)
            .Tube([eye + new Vector3(0.120f, 0.03f, -0.05f), new(side + 0.012f, 0.50f, 0.14f), new(side + 0.012f, 0.49f, -0.04f)],
                8, 6, Vector3.UnitY, 0.010f, 0.010f, frame);
        return OnHead(shape.WithMirror().Shaded(50));
    }

    /// <summary>A plaster across the nose.</summary>
    public Shape Plaster()
    {
        Vector3[] way = [.. Enumerable.Range(-6, 13).Select(i => skull.Face(i * 0.021f, 0.415f + 0.004f * i, 0.007f))];
        return OnHead(new Shape(body.Detail).Tube(way, 18, 8, Vector3.UnitZ, 0.040f, 0.010f, Ivory, 4).Shaded(50));
    }

    /// <summary>A tear on the left cheek.</summary>
    public Shape Tear()
    {
        var place = skull.Face(skull.Look.EyeGap + 0.02f, 0.335f, 0.006f);
        var water = Paint.Of("#A8E0FF", Surface.Eye);
        return OnHead(new Shape(body.Detail).Ball(place, new(0.030f, 0, 0), new(0, 0.034f, 0), new(0, 0, 0.020f), water, 10, 8)
            .Tube([place, place + new Vector3(-0.004f, 0.075f, 0.008f)], 3, 8, Vector3.UnitZ, t => 0.026f * (1 - t) + 0.002f, t => 0.016f * (1 - t) + 0.002f,
            (_, _) => water).Shaded(70));
    }

    /// <summary>A mouse that sits on the head and looks where its owner is going.</summary>
    public Shape Mouse(Paint fur)
    {
        var (seat, shape) = (Scalp(0.05f, 1.12f, 0.07f), new Shape(body.Detail));
        Vector3 At(float x, float y, float z) => seat + new Vector3(x, y, z);
        shape.Ball(At(0, 0.05f, -0.06f), new(0.135f, 0, 0), new(0, 0.125f, 0.03f), new(0, -0.03f, 0.17f), fur, 14, 10)
            .Ball(At(0, 0.145f, 0.095f), new(0.092f, 0, 0), new(0, 0.088f, 0), new(0, 0, 0.115f), fur.Darker(1.05f), 12, 9)
            .Ball(At(0, 0.120f, 0.215f), new(0.024f, 0, 0), new(0, 0.022f, 0), new(0, 0, 0.022f), Pink, 8, 6);
        var half = new Shape(body.Detail).Ball(At(0.085f, 0.240f, 0.055f), new(0.070f, 0, 0.02f), new(0, 0.076f, 0), new(-0.005f, 0, 0.018f), fur.Darker(0.9f), 12, 8)
            .Ball(At(0.086f, 0.238f, 0.070f), new(0.050f, 0, 0.014f), new(0, 0.056f, 0), new(-0.004f, 0, 0.016f), Pink, 10, 7)
            .Ball(At(0.050f, 0.165f, 0.180f), new(0.019f, 0, 0), new(0, 0.021f, 0), new(0, 0, 0.016f), Ink, 8, 6)
            .Ball(At(0.075f, -0.030f, 0.090f), new(0.036f, 0, 0), new(0, 0.026f, 0), new(0, 0, 0.050f), Pink, 8, 6);
        shape.Add(half.WithMirror());
        shape.Tube([At(0, 0, -0.20f), At(0.10f, 0.02f, -0.34f), At(0.24f, 0.10f, -0.34f), At(0.32f, 0.24f, -0.26f)], 12, 6, Vector3.UnitY, 0.014f, 0.014f, Pink);
        return OnHead(shape.Shaded(70));
    }

    /// <summary>A soft cap that leans to one side, with a feather.</summary>
    public Shape Beret(Paint felt, Paint feather)
    {
        var lean = Vector3.Normalize(new Vector3(1, -0.20f, 0));
        Section Ring(float y, float r, float aside) => new(new Vector3(aside, 0.86f + y, -0.05f), lean, Vector3.UnitZ, r, r * 1.10f, r * 1.10f);
        var shape = new Shape(body.Detail).Loft([Ring(-0.10f, 0.385f, 0), Ring(-0.03f, 0.405f, 0.01f), Ring(0.01f, 0.53f, 0.08f), Ring(0.08f, 0.55f, 0.10f),
            Ring(0.15f, 0.42f, 0.08f), Ring(0.175f, 0.16f, 0.06f), Ring(0.18f, 0.01f, 0.06f)], 30, (_, a) => felt.Darker(0.93f + 0.07f * MathF.Sin(a * 7)), false);
        shape.Ball(new(0.06f, 1.05f, -0.05f), new(0.035f, 0, 0), new(0, 0.035f, 0), new(0, 0, 0.035f), felt.Darker(0.8f), 8, 6);
        return OnHead(Quill(shape, new(0.36f, 0.86f, 0.16f), new(0.60f, 1.14f, 0.04f), new(0.70f, 1.46f, -0.22f), feather).Shaded(60));
    }

    private static Shape Quill(Shape on, Vector3 from, Vector3 bend, Vector3 tip, Paint feather) => on
        .Tube([from, bend, tip], 14, 8, Vector3.UnitZ, t => 0.010f + 0.095f * MathF.Pow(MathF.Sin(Smooth(0.16f, 1.06f, t) * MathF.PI), 0.7f), _ => 0.010f,
            (t, _) => feather.Darker(0.88f + 0.12f * MathF.Sin(t * 40)));

    /// <summary>A headscarf with dots, tied below the chin, and a bell on each ear.</summary>
    public Shape Kerchief(Paint cloth, Paint dots)
    {
        float Brim(float turn) => 0.60f - 1.62f * Smooth(0.62f, 1.12f, MathF.Abs(turn));
        var shape = new Shape(body.Detail).Sheet(48, 16, (u, v) =>
        {
            float turn = (1 - u * 2) * MathF.PI, height = Lerp(Brim(turn), MathF.PI / 2 - 0.01f, v);
            return Scalp(turn, height, 0.074f) + new Vector3(0, 0, -0.09f) * Smooth(1.9f, 2.9f, MathF.Abs(turn)) * Bump(height, -0.2f, 0.6f);
        }, (u, v) => cloth.Darker(0.94f + 0.06f * MathF.Sin(v * 11 + u * 9)));
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 14 - row * 2; i++)
            {
                float turn = (i + row % 2 * 0.5f) / (14 - row * 2) * MathF.Tau - MathF.PI, height = 0.05f + row * 0.28f;
                if (height < Brim(turn) + 0.10f) continue;
                var place = Scalp(turn, height, 0.070f);
                var outward = skull.Outward(place);
                var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
                shape.Ball(place, right * 0.040f, Vector3.Cross(outward, right) * 0.040f, outward * 0.012f, dots, 8, 5);
            }
        var half = new Shape(body.Detail).Tube([Scalp(1.10f, -0.72f, 0.05f), new(0.19f, 0.005f, 0.29f), new(0, -0.050f, 0.36f)], 8, 8, Vector3.UnitZ, 0.058f,
            0.030f, cloth)
            .Tube([new(0.01f, -0.05f, 0.37f), new(0.10f, -0.13f, 0.41f), new(0.15f, -0.26f, 0.39f)], 6, 8, Vector3.UnitZ, t => 0.030f + 0.045f * t, _ => 0.014f,
            (_, _) => cloth);
        shape.Add(half.WithMirror()).Ball(new(0, -0.055f, 0.385f), new(0.055f, 0, 0), new(0, 0.045f, 0), new(0, 0, 0.035f), cloth.Darker(0.85f), 10, 7);
        return OnHead(shape.Shaded(65));
    }

    /// <summary>A tall hat that has lost many bets, with the one button that is left.</summary>
    public Shape TallHat(Paint felt, Paint band, Paint button)
    {
        Section Ring(float y, float r, float aside = 0) => new(new Vector3(aside, y, -0.05f - aside * 0.5f), Vector3.UnitX, Vector3.UnitZ, r, r * 1.10f, r * 1.10f);
        var shape = new Shape(body.Detail).Loft([Ring(0.80f, 0.36f), Ring(0.775f, 0.60f), Ring(0.80f, 0.615f), Ring(0.825f, 0.60f), Ring(0.84f, 0.40f),
            Ring(0.90f, 0.385f),
            Ring(1.10f, 0.365f, 0.01f), Ring(1.22f, 0.385f, 0.05f), Ring(1.42f, 0.43f, 0.09f), Ring(1.44f, 0.40f, 0.09f), Ring(1.41f, 0.01f, 0.09f)], 28, felt, false);
        shape.Loft([Ring(0.845f, 0.40f), Ring(0.85f, 0.412f), Ring(0.96f, 0.400f), Ring(0.965f, 0.38f)], 28, band, false, false);
        var middle = new Vector3(0.10f, 0.965f, 0.385f);
        var front = Vector3.Normalize(new Vector3(0.22f, 0.05f, 1));
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, front));
        var up = Vector3.Cross(front, right);
        shape.Ball(middle, right * 0.155f, up * 0.155f, front * 0.040f, button, 20, 8)
            .Ball(middle + front * 0.018f, right * 0.110f, up * 0.110f, front * 0.030f, button.Darker(0.82f), 18, 8);
        for (int i = 0; i < 4; i++)
            shape.Ball(middle + front * 0.040f + right * (i % 2 * 2 - 1) * 0.036f + up * (i / 2 * 2 - 1) * 0.036f, right * 0.020f, up * 0.020f, front * 0.014f, Ink,
                8, 5);
        return OnHead(shape.Shaded(45));
    }

    /// <summary>A postman's cap. The letter in its band is urgent.</summary>
    public Shape PostCap(Paint cloth, Paint band, Paint seal)
    {
        var shape = new Shape(body.Detail);
        Section Ring(float y, float r) => new(new Vector3(0, 0.86f + y, -0.06f), Vector3.UnitX, Vector3.Normalize(new(0, -0.16f, 1)), r, r * 1.12f, r * 1.12f);
        shape.Loft([Ring(-0.08f, 0.385f), Ring(0.03f, 0.40f), Ring(0.10f, 0.50f), Ring(0.155f, 0.49f), Ring(0.18f, 0.32f), Ring(0.19f, 0.02f)], 28, cloth, false);
        shape.Loft([Ring(-0.09f, 0.39f), Ring(-0.08f, 0.412f), Ring(0.02f, 0.420f), Ring(0.03f, 0.39f)], 28, band, false, false);
        Vector3 Peak(float u, float v, float low)
        {
            float a = MathF.PI / 2 + (u * 2 - 1) * 1.05f, r = 0.41f + 0.20f * v * MathF.Cos((u * 2 - 1) * 1.35f);
            return new(MathF.Cos(a) * r, 0.77f - 0.09f * v - low, -0.06f + MathF.Sin(a) * r * 1.12f);
        }
        shape.Sheet(16, 3, (u, v) => Peak(u, 1 - v, 0), (_, _) => band.Darker(0.55f)).Sheet(16, 3, (u, v) => Peak(1 - u, 1 - v, 0.015f), (_, _) => band.Darker(0.4f));
        var (right, up) = (Vector3.Normalize(new Vector3(0.90f, 0.22f, 0.42f)), Vector3.Normalize(new Vector3(-0.24f, 0.97f, 0)));
        var letter = new Vector3(-0.25f, 1.00f, 0.36f);
        up = Vector3.Normalize(up - right * Vector3.Dot(up, right));
        Board(shape, letter, right, up, 0.185f, 0.125f, 0.012f, Ivory);
        var front = Vector3.Cross(right, up);
        foreach (int side in new[] { 1, -1 })
            shape.Tube([letter + front * 0.014f, letter + front * 0.014f + right * side * 0.175f + up * 0.115f], 2, 5, front, 0.007f, 0.004f, Ivory.Darker(0.68f));
        shape.Ball(letter + front * 0.012f, right * 0.042f, up * 0.042f, front * 0.018f, seal, 10, 6);
        return OnHead(shape.Shaded(45));
    }

    /// <summary>A cook's hat, as white as on the first day.</summary>
    public Shape Toque(Paint linen)
    {
        var cloud = new Profile([0, 0.385f, 0.98f], [0.2f, 0.53f, 1.07f], [0.45f, 0.60f, 1.21f], [0.7f, 0.50f, 1.35f], [0.88f, 0.27f, 1.42f], [1, 0.01f, 1.43f]);
        Vector3 Puff(float u, float v)
        {
            float a = u * MathF.Tau, r = cloud.At(v, 1) * (1 + 0.045f * MathF.Sin(a * 8) * Smooth(0, 0.2f, v));
            return new(MathF.Cos(a) * r + 0.07f * v, cloud.At(v, 2) - 0.05f * MathF.Cos(a) * v, -0.07f - 0.04f * v + MathF.Sin(a) * r * 1.08f);
        }
        var shape = new Shape(body.Detail).Sheet(54, 14, Puff, (u, _) => linen.Darker(0.95f + 0.05f * MathF.Sin(u * MathF.Tau * 8)));
        Section Ring(float y, float r) => new(new Vector3(0, y, -0.06f), Vector3.UnitX, Vector3.UnitZ, r, r * 1.13f, r * 1.13f);
        shape.Loft([Ring(0.78f, 0.385f), Ring(0.79f, 0.40f), Ring(0.99f, 0.405f), Ring(1.0f, 0.37f)], 28, linen.Darker(0.97f), false, false);
        return OnHead(shape.Shaded(70));
    }

    /// <summary>Two pens stuck crosswise through a bun.</summary>
    public Shape Pens(Paint first, Paint second)
    {
        var shape = new Shape(body.Detail);
        Quill(shape, new(-0.34f, 0.97f, 0.06f), new(0.20f, 1.14f, 0), new(0.64f, 1.36f, -0.06f), first);
        Quill(shape, new(0.34f, 0.97f, 0.10f), new(-0.20f, 1.14f, -0.04f), new(-0.64f, 1.36f, -0.10f), second);
        return OnHead(shape.Shaded(60));
    }

    /// <summary>A wreath of oak leaves, with acorns.</summary>
    public Shape OakWreath(Paint leaf, Paint acorn)
    {
        var shape = new Shape(body.Detail);
        for (int i = 0; i < 26; i++)
        {
            float turn = i / 26f * MathF.Tau, low = 0.44f - 0.16f * Smooth(1.2f, 2.8f, MathF.Abs(MathF.IEEERemainder(turn, MathF.Tau)));
            var (root, tip) = (Scalp(turn, low + 0.05f, 0.070f), Scalp(turn + 0.30f, low + 0.02f + 0.22f * (i % 2), 0.120f + 0.03f * (i % 3)));
            shape.Leaf(root, tip, (root + tip) / 2 + skull.Outward(root) * 0.060f, 0.088f, leaf.Darker(0.70f + 0.12f * (i % 3)), leaf.Darker(1 + 0.1f * (i % 2)));
            if (i % 5 != 1) continue;
            var nut = Scalp(turn + 0.1f, low - 0.02f, 0.125f);
            shape.Ball(nut, new(0.036f, 0, 0), new(0, 0.050f, 0), new(0, 0, 0.036f), acorn, 8, 6)
                .Ball(nut + new Vector3(0, 0.030f, 0), new(0.043f, 0, 0), new(0, 0.026f, 0), new(0, 0, 0.043f), acorn.Darker(0.55f), 8, 5);
        }
        shape.Tube(Around(32, turn => Scalp(turn, 0.44f - 0.16f * Smooth(1.2f, 2.8f, MathF.Abs(turn)), 0.062f)), 40, 6, Vector3.UnitY, 0.018f, 0.024f,
            acorn.Darker(0.6f));
        return OnHead(shape.Shaded(60));
    }

    /// <summary>Rings in the ears, as wide as a wrist.</summary>
    public Shape EarRings(Paint gold, float away = 0.47f)
    {
        var shape = new Shape(body.Detail).Tube(Circle(new(away, 0.24f, -0.02f), 0.105f), 24, 6, Vector3.UnitZ, 0.018f, 0.018f, gold);
        return OnHead(shape.WithMirror().Shaded(50));
    }

    /// <summary>Pleated linen around the neck, on which a head lies as on a plate.</summary>
    public Shape Ruff(Paint linen, float width = 0.175f)
    {
        var neck = Vector3.Lerp(body.Spine(1), body.Skeleton[Bone.Head], 0.75f);
        Vector3 Place(float u, float v, float low)
        {
            float a = u * MathF.Tau, r = Lerp(width, 0.045f, v) * S, wave = MathF.Sin(a * 12) * 0.017f * (1 - v);
            return neck + new Vector3(MathF.Cos(a) * r, (wave - low) * S - 0.24f * MathF.Sin(a) * r, MathF.Sin(a) * r + 0.012f * S);
        }
        var shape = new Shape(body.Detail).Sheet(110, 4, (u, v) => Place(u, v, 0), (u, v) => linen.Darker(0.95f + 0.05f * MathF.Sin(u * MathF.Tau * 12) * (1 - v)))
            .Sheet(110, 1, (u, v) => Place(u, 0, 0.028f * (1 - v)), (u, _) => linen.Darker(0.90f + 0.07f * MathF.Sin(u * MathF.Tau * 12)))
            .Sheet(110, 2, (u, v) => Place(1 - u, v, 0.028f), (_, _) => linen.Darker(0.8f));
        return shape.Skin(p => ((BoneBlend)Bone.Chest).Mix(Bone.Neck, 0.5f)).Shaded(75);
    }

    /// <summary>A brass horn that lies around the trunk. Its mouth opens beside the left ear.</summary>
    public Shape BrassHorn(Paint brass)
    {
        Vector3 Around(float t) => body.TorsoAt(MathF.Min(0.62f + 0.36f * MathF.Cos(t * MathF.Tau - 0.05f), 0.975f), 0.055f * S).At(t * MathF.Tau + 0.10f);
        var shape = new Shape(body.Detail).Tube([.. Enumerable.Range(0, 29).Select(i => Around(i / 30f))], 60, 8, Vector3.UnitY, 0.017f * S, 0.017f * S, brass);
        var (root, head, size) = (Around(0.96f), body.Skeleton[Bone.Head], body.Build.Head);
        Vector3 At(float x, float y, float z) => head + new Vector3(x, y, z) * size;
        Vector3[] neck = [root, Vector3.Lerp(root, At(0.68f, 0.40f, -0.60f), 0.6f), At(0.68f, 0.62f, -0.52f), At(0.70f, 0.86f, -0.32f), At(0.72f, 0.90f, 0.02f)];
        float Girth(float t) => (0.060f + 0.08f * t + 0.24f * MathF.Pow(t, 8)) * size;
        shape.Tube(neck, 26, 18, Vector3.UnitX, Girth, Girth, (_, _) => brass);
        var (middle, outward) = (neck[^1], Vector3.Normalize(neck[^1] - neck[^2]));
        shape.Ball(middle, Vector3.UnitX * 0.325f * size, Vector3.Cross(outward, Vector3.UnitX) * 0.325f * size, outward * 0.03f * size, brass.Darker(0.45f), 18, 5);
        return shape.Skin(_weights.Torso).Shaded(60);
    }

    /// <summary>A signpost carried on the back. Both arms point to the left: that is usually right.</summary>
    public Shape Signpost(Paint wood)
    {
        var (low, head, size) = (body.TorsoAt(0.45f, 0.11f * S).At(-MathF.PI / 2 + 0.3f), body.Skeleton[Bone.Head], body.Build.Head);
        var top = new Vector3(0.10f * size, head.Y + 1.46f * size, low.Z - 0.02f);
        var shape = new Shape(body.Detail).Tube([low, (low + top) / 2, top], 6, 8, Vector3.UnitZ, 0.016f * S, 0.016f * S, wood.Darker(0.7f));
        foreach (var (x, y, tilt, tone) in new[] { (-0.30f, 1.27f, 0.09f, 1f), (0.28f, 0.95f, -0.12f, 0.84f) })
        {
            var (middle, along) = (new Vector3(x * size, head.Y + y * size, top.Z + 0.026f * S), Vector3.Normalize(new Vector3(1, tilt, 0)));
            var up = Vector3.Cross(Vector3.UnitZ, along);
            Section Cut(float place, float half) => new(middle + along * place * size, up, Vector3.UnitZ, half * size, 0.012f * S, 0.012f * S, 9);
            shape.Loft([Cut(-0.42f, 0.125f), Cut(0.24f, 0.125f), Cut(0.241f, 0.20f), Cut(0.50f, 0.004f)], 16, wood.Darker(tone));
        }
        return shape.Skin(_weights.Torso).Shaded(40);
    }

    /// <summary>A bag full of letters on the right hip.</summary>
    public Shape Satchel(Paint leather, Paint letters)
    {
        var place = body.TorsoAt(0.02f, 0.085f * S).At(MathF.PI - 0.35f);
        var outward = Vector3.Normalize((place - body.Spine(0.02f)) with { Y = 0 });
        var side = Vector3.Cross(Vector3.UnitY, outward);
        var shape = new Shape(body.Detail);
        Board(shape, place, side, Vector3.UnitY, 0.120f * S, 0.095f * S, 0.045f * S, leather);
        Board(shape, place + outward * 0.010f * S + Vector3.UnitY * 0.055f * S, side, Vector3.UnitY, 0.125f * S, 0.048f * S, 0.046f * S, leather.Darker(0.7f));
        for (int i = 0; i < 3; i++)
        {
            var up = Vector3.Normalize(Vector3.UnitY + side * (i - 1) * 0.22f);
            Board(shape, place + (up * 0.105f + side * (i - 1) * 0.055f + outward * (i - 1) * 0.016f) * S, Vector3.Cross(up, outward), up, 0.052f * S, 0.055f * S,
                0.005f * S, letters);
        }
        shape.Ball(place + (outward * 0.056f + Vector3.UnitY * 0.015f) * S, side * 0.018f * S, Vector3.UnitY * 0.018f * S, outward * 0.010f * S, Gold, 10, 6);
        return shape.Skin(_weights.Torso).Shaded(40);
    }

    /// <summary>Knitted tubes over both knees, each of its own colour.</summary>
    public Shape KneeWarmers(Paint left, Paint right)
    {
        Shape One(Paint wool) => Over(body.LegAt, 0.84f, 1.60f, 12, place => (0.058f + 0.016f * Bump(place, 1.02f, 0.14f) + 0.004f * MathF.Sin(place * 50)) * S,
            (t, _) => wool.Darker(MathF.Sin(t * 25) > 0 ? 1 : 0.70f), 20).Skin(_weights.Leg).Shaded(60);
        return One(left).Add(One(right).Mirrored());
    }
}
