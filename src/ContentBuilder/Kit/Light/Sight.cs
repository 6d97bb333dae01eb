using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// A place is looked at from one spot, give or take a step, or from the range of a free camera. Triangles that cannot be seen
/// from there are left out before baking: more than half of a town. They still cast shadows, since the rays use the full models.
/// </summary>
public static class Sight
{
    const float Sway = 1.2f;

    public static Model Keep(Model model, RayScene scene, Eye eye)
    {
        Noise.Axes(Vector3.Normalize(eye.Position - eye.Target), out var side, out var up);
        Vector3[] eyes = eye.Free ? eye.Stands() : [eye.Position, eye.Position + side * Sway, eye.Position - side * Sway, eye.Position + up * Sway * 0.6f];
        var view = new Outlook(eye);
        int count = model.Triangles.Count / 3;
        var seen = new bool[count];
        Parallel.For(0, count, t => seen[t] = Seen(model, t * 3, scene, eyes, view));

        // What shares a corner with a seen triangle stays too, or edges would fray.
        var touched = new HashSet<int>();
        for (int i = 0; i < count * 3; i++) if (seen[i / 3]) touched.Add(model.Triangles[i]);
        var kept = new Model(model.Name) { Clickable = model.Clickable, TwoSided = model.TwoSided };
        var numbers = new Dictionary<int, int>();
        for (int t = 0; t < count; t++)
        {
            if (!seen[t] && !touched.Contains(model.Triangles[t * 3]) && !touched.Contains(model.Triangles[t * 3 + 1])
                && !touched.Contains(model.Triangles[t * 3 + 2])) continue;
            for (int k = 0; k < 3; k++)
            {
                int corner = model.Triangles[t * 3 + k];
                if (!numbers.TryGetValue(corner, out int number)) { number = numbers[corner] = kept.Corners.Count; kept.Corners.Add(model.Corners[corner]); }
                kept.Triangles.Add(number);
            }
        }
        return kept;
    }

    static bool Seen(Model model, int t, RayScene scene, Vector3[] eyes, Outlook view)
    {
        Vector3 a = model.Corners[model.Triangles[t]].Position, b = model.Corners[model.Triangles[t + 1]].Position, c = model.Corners[model.Triangles[t + 2]].Position;
        var centre = (a + b + c) / 3;
        if (!view.Holds(centre, (a - centre).Length() + 0.5f)) return false;
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        Span<Vector3> spots = [centre, Vector3.Lerp(a, centre, 0.12f), Vector3.Lerp(b, centre, 0.12f), Vector3.Lerp(c, centre, 0.12f),
            Vector3.Lerp((a + b) / 2, centre, 0.1f), Vector3.Lerp((b + c) / 2, centre, 0.1f), Vector3.Lerp((a + c) / 2, centre, 0.1f)];
        for (int i = 0; i < eyes.Length; i++)
            foreach (var spot in spots)
                if (Sees(eyes[i], spot)) return true;
        // Of a large piece often only slits are seen: mortar between stones, a slope between peaks. More spots, strewn evenly, each from a few eyes.
        float size = Vector3.Cross(b - a, c - a).Length() / 2;
        int more = (int)MathF.Min(64, size / (view.Fine * view.Fine));
        for (int i = 1; i <= more; i++)
        {
            float u = i * 0.7548777f % 1, v = i * 0.5698403f % 1;
            if (u + v > 1) (u, v) = (1 - u, 1 - v);
            for (int k = i % 2; k < eyes.Length; k += 2) if (Sees(eyes[k], a + (b - a) * u + (c - a) * v)) return true;
        }
        return false;

        bool Sees(Vector3 eye, Vector3 spot)
        {
            float facing = Vector3.Dot(eye - centre, normal);
            if (!model.TwoSided && facing <= 0) return false;
            var way = eye - spot;
            float distance = way.Length();
            return !scene.Blocked(spot + normal * (facing > 0 ? 0.008f : -0.008f), way / distance, distance);
        }
    }
}

/// <summary>What of the world falls on the screen, with a margin. For a free camera: on the screen from anywhere in its range.</summary>
public readonly struct Outlook
{
    readonly Matrix4x4 _look;
    readonly float _high, _wide;
    readonly (float Height, Vector2 From, Vector2 To)[] _levels = [];
    readonly Vector2 _upper, _lower;

    /// <summary>0 looks along the ground, 1 straight down.</summary>
    public float Steepness { get; }

    /// <summary>How large a thing must be, in metres, to be worth looking at closely.</summary>
    public float Fine { get; } = 0.1f;

    public Outlook(Eye eye)
    {
        const float rad = MathF.PI / 180;
        _look = Matrix4x4.CreateLookAt(eye.Position, eye.Target, Vector3.UnitY);
        _high = MathF.Tan(eye.FieldOfView * rad / 2) * 1.06f;
        _wide = _high * 16 / 9;
        Steepness = -eye.Ahead.Y;
        if (!eye.Free) return;
        var roam = eye.Roam;
        Fine = 0.1f * roam.Scale;
        // The usual slant; at the steepest one the painting is only a little soft.
        Steepness = MathF.Sin((roam.Flattest + roam.Steepest) / 2 * rad);
        _levels = [.. from i in Enumerable.Range(0, 4) let height = roam.Lowest + (roam.Highest - roam.Lowest)
            * i / 3 let floor = roam.At(height) select (height, floor.From, floor.To)];
        float half = MathF.Atan(_high), up = roam.Flattest * rad - half, down = roam.Steepest * rad + half;
        (_upper, _lower) = (new(MathF.Cos(up), MathF.Sin(up)), new(MathF.Cos(down), MathF.Sin(down)));
    }

    public bool Holds(Vector3 spot, float size)
    {
        if (_levels.Length > 0) return Roams(spot, size);
        var p = Vector3.Transform(spot, _look);
        float away = -p.Z + size;
        return away > 0 && MathF.Abs(p.X) - size * 1.3f < away * _wide && MathF.Abs(p.Y) - size * 1.1f < away * _high;
    }

    /// <summary>The camera steps sideways as near to the spot as it may; then only a slice of the world, seen from the side, is left to look at.</summary>
    bool Roams(Vector3 spot, float size)
    {
        foreach (var (height, from, to) in _levels)
        {
            float aside = MathF.Abs(spot.X - Math.Clamp(spot.X, from.X, to.X)) - size * 1.3f, down = height - spot.Y;
            for (int i = 0; i < 3; i++)
            {
                float ahead = from.Y + (to.Y - from.Y) * i / 2 - spot.Z;
                if (_upper.X * down - _upper.Y * ahead > -size && ahead * _lower.Y - down * _lower.X > -size
                    && aside < MathF.Sqrt(ahead * ahead + down * down) * _wide) return true;
            }
        }
        return false;
    }
}
