using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

// Where heroes walk: over the steps of a passage, and to a spot in each room that can be seen over its rim.
public static partial class CellarMapScene
{
    const float Tread = 0.23f;

    static void Roads(Place place)
    {
        foreach (var (i, (a, b)) in Ways.Index())
        {
            Spot from = Spots[a], to = Spots[b];
            var open = Lines[i].Where(p => ToRoom(from, p.X, p.Y) > 0 && ToRoom(to, p.X, p.Y) > 0).Select(p => new Vector3(p.X, Floor(p.X, p.Y) + Tread, p.Y));
            place.Roads.Add(new(from.Name, to.Name, [Stop(from), .. open, Stop(to)]));
        }
    }

    static Vector3 Stop(Spot s) => new(s.X - s.Half * 0.4f, 0, s.Z + s.Deep * 0.1f);
}
