using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// Works out at build time how much light falls on a spot: sun with soft edges, sky through every gap,
/// one bounce from coloured neighbours, and lamps. The result is kept in vertex colours, so drawing costs nothing.
/// </summary>
public sealed class Baker(RayScene scene, Daylight day, IReadOnlyList<Lamp> lamps)
{
    public int Rays { get; init; } = 72;
    public float SunSoftness { get; init; } = 0.025f;

    readonly Vector3[] _given = new Vector3[scene.Colours.Length * 2];
    readonly bool[] _known = new bool[scene.Colours.Length * 2];

    /// <summary>Light from the sky and from neighbours. Returns false where the spot lies buried inside another piece, so that its light means nothing.</summary>
    public bool Soft(Vector3 spot, Vector3 normal, uint seed, out Vector3 light)
    {
        light = default;
        Noise.Axes(normal, out var side, out var up);
        float turn = Noise.Hash(seed) * MathF.Tau;
        int buried = 0, behind = 0;
        var sky = Vector3.Zero;
        for (int i = 0; i < Rays; i++)
        {
            // Evenly spread over the half-sphere, denser towards the normal: every ray then counts the same.
            float r = MathF.Sqrt((i + 0.5f) / Rays), a = turn + i * 2.399963f, z = MathF.Sqrt(1 - r * r);
            var way = side * (r * MathF.Cos(a)) + up * (r * MathF.Sin(a)) + normal * z;
            if (!scene.Trace(spot, way, 60, out var hit)) { sky += day.Sky(way); continue; }
            if (hit.Behind) behind++;
            if (hit.Behind && hit.Distance < 0.22f) { buried++; continue; }
            sky += Given(hit);
        }
        // Back faces all around: the spot is inside a solid, however roomy.
        if (buried > Rays * 0.55f || behind > Rays * 0.82f) return false;
        light = sky / (Rays - buried);
        return true;
    }

    /// <summary>Sun and lamps, with their shadows.</summary>
    public Vector3 Hard(Vector3 spot, Vector3 normal, uint seed) => SunOn(spot, normal, seed) + LampsOn(spot, normal);

    public bool Gather(Vector3 spot, Vector3 normal, uint seed, out Vector3 light)
    {
        if (!Soft(spot, normal, seed, out light)) return false;
        light += Hard(spot, normal, seed);
        return true;
    }

    /// <summary>What a triangle passes on to its neighbours: worked out when the first ray meets it, then only looked up.</summary>
    Vector3 Given(RayHit hit)
    {
        int at = hit.Triangle * 2 + (hit.Behind ? 1 : 0);
        if (Volatile.Read(ref _known[at])) return _given[at];
        var normal = hit.Behind ? -scene.Normals[hit.Triangle] : scene.Normals[hit.Triangle];
        var spot = scene.Centres[hit.Triangle] + normal * 0.03f;
        var light = day.Sky(normal) * day.Ambient;
        float facing = Vector3.Dot(normal, day.Sun);
        if (facing > 0 && !scene.Blocked(spot, day.Sun, 80)) light += day.SunColour * facing;
        if (day.LampBounce) light += LampsOn(spot, normal) * 0.8f;
        _given[at] = scene.Colours[hit.Triangle] * light + (hit.Behind ? Vector3.Zero : scene.Glows[hit.Triangle]);
        Volatile.Write(ref _known[at], true);
        return _given[at];
    }

    Vector3 SunOn(Vector3 spot, Vector3 normal, uint seed)
    {
        float facing = Vector3.Dot(normal, day.Sun);
        if (facing <= 0) return default;
        const int rays = 6;
        int free = 0;
        Noise.Axes(day.Sun, out var side, out var up);
        for (int i = 0; i < rays; i++)
        {
            float a = (i * 2 + i / 3 + Noise.Hash(seed + 77)) * MathF.Tau / rays;
            var way = day.Sun + (side * MathF.Cos(a) + up * MathF.Sin(a)) * SunSoftness * (i < 3 ? 1 : 0.4f);
            if (!scene.Blocked(spot, Vector3.Normalize(way), 120)) free++;
            // Three rays that agree need no second opinion: only the soft edge of a shadow takes all six.
            if (i == 2 && free is 0 or 3) { free *= 2; break; }
        }
        return day.SunColour * (facing * free / rays);
    }

    Vector3 LampsOn(Vector3 spot, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var lamp in lamps)
        {
            float strength = lamp.Fire ? 1 : day.LampStrength;
            if (strength <= 0) continue;
            var to = lamp.Position - spot;
            float distance = to.Length();
            if (distance > lamp.Reach || distance < 0.01f) continue;
            // Half of the light wraps around edges: softer than a true point light.
            float facing = (Vector3.Dot(normal, to) / distance + 0.35f) / 1.35f;
            if (facing <= 0) continue;
            float fade = 1 - distance / lamp.Reach;
            if (distance > 0.6f && scene.Blocked(spot, to / distance, distance - 0.5f)) continue;
            sum += lamp.Colour * (strength * facing * fade * fade / (0.5f + 0.16f * distance * distance));
        }
        return sum;
    }

    /// <summary>Pieces smaller than this take their soft light from one spot in their middle.</summary>
    const float SmallPiece = 0.42f;

    /// <summary>The finished colours of a model's corners, ready for the screen.</summary>
    public Vector3[] Colours(Model model)
    {
        var lit = new Vector3[model.Corners.Count];
        var good = new bool[lit.Length];
        var centres = FaceCentres(model);
        int[] asks = WhoAsks(model, centres);
        Parallel.For(0, lit.Length, i =>
        {
            if (asks[i] != i) return;
            var corner = model.Corners[i];
            bool small = Vector3.Distance(corner.Position, centres[i]) < SmallPiece;
            // A step towards the middle of the face keeps the spot out of the neighbour it touches.
            // A corner that still lies buried borrows its light from further in.
            foreach (float inwards in small ? (ReadOnlySpan<float>)[1, 0.4f] : [0.14f, 0.55f, 1])
            {
                var spot = Vector3.Lerp(corner.Position, centres[i], inwards) + corner.Normal * corner.Lift;
                if (good[i] = Soft(spot, corner.Normal, (uint)i * 9781u + 13, out lit[i])) break;
            }
        });
        for (int i = 0; i < lit.Length; i++) { lit[i] = lit[asks[i]]; good[i] = good[asks[i]]; }
        // Pieces whose middle is hidden may still show an edge.
        Parallel.For(0, lit.Length, i =>
        {
            var corner = model.Corners[i];
            if (!good[i]) good[i] = Soft(Vector3.Lerp(corner.Position, centres[i], 0.12f) + corner.Normal * corner.Lift, corner.Normal, (uint)i * 9781u + 13, out lit[i]);
        });
        Parallel.For(0, lit.Length, i =>
        {
            if (!good[i]) return;
            var corner = model.Corners[i];
            Vector3 near = Vector3.Lerp(corner.Position, centres[i], 0.14f) + corner.Normal * corner.Lift,
                inner = Vector3.Lerp(corner.Position, centres[i], 0.6f) + corner.Normal * corner.Lift;
            lit[i] += Hard(Buried(near, corner.Normal) ? inner : near, corner.Normal, (uint)i * 9781u + 13);
        });
        MendBuried(model, lit, good);
        for (int i = 0; i < lit.Length; i++)
        {
            var corner = model.Corners[i];
            lit[i] = Tone(corner.Colour * lit[i] + corner.Fire + corner.Lamp * day.LampStrength, day.Exposure);
        }
        return lit;
    }

    /// <summary>A quick look around: walls seen from behind on most sides mean that the spot lies inside another piece.</summary>
    bool Buried(Vector3 spot, Vector3 normal)
    {
        Noise.Axes(normal, out var side, out var up);
        int behind = 0;
        foreach (var way in (ReadOnlySpan<Vector3>)[normal, normal + side, normal - side, normal + up, normal - up])
            if (scene.Trace(spot, Vector3.Normalize(way), 0.4f, out var hit) && hit.Behind) behind++;
        return behind > 2;
    }

    /// <summary>For each corner the one that gathers soft light for it: of its own small piece, or at the same spot of a neighbour that faces the same way.</summary>
    static int[] WhoAsks(Model model, Vector3[] centres)
    {
        var asks = new int[centres.Length];
        for (int i = 0; i < asks.Length; i++) asks[i] = i;
        for (int t = 0; t < model.Triangles.Count; t += 3)
            for (int k = 1; k < 3; k++)
            {
                int first = model.Triangles[t], i = model.Triangles[t + k];
                var (a, b) = (model.Corners[first], model.Corners[i]);
                if (Vector3.Distance(b.Position, centres[i]) < SmallPiece && Vector3.Distance(a.Position, centres[first]) < SmallPiece
                    && Vector3.Dot(a.Normal, b.Normal) > 0.999f) asks[i] = asks[first];
            }
        var met = new Dictionary<(int, int, int, int), int>();
        for (int i = 0; i < asks.Length; i++)
        {
            var c = model.Corners[i];
            if (asks[i] != i) continue;
            var p = c.Position * 50; var n = c.Normal * 12;
            var key = ((int)MathF.Round(p.X), (int)MathF.Round(p.Y), (int)MathF.Round(p.Z),
                (int)MathF.Round(n.X) * 10000 + (int)MathF.Round(n.Y) * 100 + (int)MathF.Round(n.Z));
            if (!met.TryAdd(key, i)) asks[i] = met[key];
        }
        return asks;
    }

    static Vector3[] FaceCentres(Model model)
    {
        var sum = new Vector3[model.Corners.Count];
        var count = new int[sum.Length];
        for (int t = 0; t < model.Triangles.Count; t += 3)
        {
            int a = model.Triangles[t], b = model.Triangles[t + 1], c = model.Triangles[t + 2];
            var centre = (model.Corners[a].Position + model.Corners[b].Position + model.Corners[c].Position) / 3;
            foreach (int i in (ReadOnlySpan<int>)[a, b, c]) { sum[i] += centre; count[i]++; }
        }
        for (int i = 0; i < sum.Length; i++) sum[i] = count[i] > 0 ? sum[i] / count[i] : model.Corners[i].Position;
        return sum;
    }

    static void MendBuried(Model model, Vector3[] lit, bool[] good)
    {
        for (int t = 0; t < model.Triangles.Count; t += 3)
        {
            var sum = Vector3.Zero; int count = 0;
            for (int k = 0; k < 3; k++) if (good[model.Triangles[t + k]]) { sum += lit[model.Triangles[t + k]]; count++; }
            if (count is 0 or 3) continue;
            for (int k = 0; k < 3; k++) { int i = model.Triangles[t + k]; if (!good[i]) lit[i] = sum / count * 0.8f; }
        }
    }

    /// <summary>Straight up to the middle tones, then a soft shoulder: palette colours stay as chosen, highlights do not burn out.</summary>
    public static Vector3 Tone(Vector3 light, float exposure)
    {
        static float One(float x)
        {
            const float knee = 0.42f;
            x = x < knee ? x : knee + (1 - knee) * (1 - MathF.Exp(-(x - knee) / (1 - knee)));
            return MathF.Pow(Math.Clamp(x, 0, 1), 1 / 2.2f);
        }
        light *= exposure;
        return new(One(light.X), One(light.Y), One(light.Z));
    }
}
