using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>Everything a picture needs: named models, lamps, smoke, ground, sky and a point of view.</summary>
public sealed class Place
{
    public List<Model> Models { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<Smoke> Smokes { get; } = [];
    public List<Haze> Haze { get; } = [];
    /// <summary>Where names stand, and the people who belong here.</summary>
    public List<Caption> Captions { get; } = [];
    public List<Stand> Stands { get; } = [];
    public List<Road> Roads { get; } = [];
    public HexField? Field { get; init; }
    public Ground? Ground { get; set; }
    public SkyPainter? Sky { get; set; }
    public required Eye Eye { get; init; }
    public required Daylight Day { get; init; }

    public Model Add(string name, int seed, bool clickable = false, bool twoSided = false, bool airy = false)
    {
        var model = new Model(name, seed) { Clickable = clickable, TwoSided = twoSided, Airy = airy };
        Models.Add(model);
        return model;
    }

    /// <summary>Keeps a spot on the ground for one of the people, by the key of their table. An empty key: for any hero who waits here.</summary>
    public void Stand(string who, float x, float z, float heading, float size = 1) =>
        Stands.Add(new(who, Ground?.At(x, z) ?? new(x, 0, z), heading, size));

    /// <summary>Writes a name across the middle of a finished model.</summary>
    public void Captioned(Model m, string key)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in m.Corners) (low, high) = (Vector3.Min(low, corner.Position), Vector3.Max(high, corner.Position));
        Captions.Add(new(key, m.Name, new((low.X + high.X) / 2, low.Y + (high.Y - low.Y) * 0.5f, high.Z)));
    }

    /// <summary>A light at a spot given in the model's present frame.</summary>
    public void Light(Model m, Vector3 at, Vector3 colour, float reach = 8, bool fire = false, float halo = 1.1f) =>
        Lamps.Add(new Lamp(m.ToWorld(at), colour, reach, fire, halo));

    public void Smoking(Model m, Vector3 at, float size, float strength = 0.5f) =>
        Smokes.Add(new Smoke(m.ToWorld(at), new Vector3(0.55f, 1.5f, -0.2f), size, strength));

    /// <summary>The same place the other way round, as in a mirror.</summary>
    public Place Mirrored()
    {
        static Vector3 Flip(Vector3 v) => v with { X = -v.X };
        var g = Ground;
        var other = new Place
        {
            Day = Day with { Sun = Flip(Day.Sun) }, Sky = Sky, Field = Field, Eye = new(Flip(Eye.Position), Flip(Eye.Target), Eye.FieldOfView),
            Ground = g == null ? null : new Ground { From = new(-g.To.X, g.From.Y), To = new(-g.From.X, g.To.Y), Height = (x, z) => g.Height(-x, z),
                Paint = (x, z) => g.Paint(-x, z), Cell = g.Cell, PaintSize = g.PaintSize,
                LightSize = g.LightSize, Fineness = g.Fineness, Rough = g.Rough },
        };
        foreach (var m in Models)
        {
            var copy = new Model(m.Name) { Clickable = m.Clickable, TwoSided = m.TwoSided, Airy = m.Airy };
            copy.Corners.AddRange(m.Corners.Select(c => c with { Position = Flip(c.Position), Normal = Flip(c.Normal) }));
            // A mirror turns every triangle inside out; two corners change places to turn it back.
            for (int t = 0; t < m.Triangles.Count; t += 3) copy.Triangles.AddRange([m.Triangles[t], m.Triangles[t + 2], m.Triangles[t + 1]]);
            other.Models.Add(copy);
        }
        other.Lamps.AddRange(Lamps.Select(l => l with { Position = Flip(l.Position) }));
        other.Smokes.AddRange(Smokes.Select(s => s with { From = Flip(s.From), Drift = Flip(s.Drift) }));
        other.Captions.AddRange(Captions.Select(c => c with { At = Flip(c.At) }));
        other.Stands.AddRange(Stands.Select(s => s with { At = Flip(s.At), Heading = -s.Heading }));
        other.Haze.AddRange(Haze.Select(h => h with { At = Flip(h.At) }));
        return other;
    }
}
