using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

// Where heroes walk: from the front of one place to the front of the next, around whatever stands there.
public static partial class TravelMapScene
{
    const float Aside = 1.5f, Deck = 0.66f;

    static void Roads(Place place)
    {
        foreach (var way in Ways)
        {
            Spot from = Spots.MinBy(s => ToMiddle(s, way[0]))!, to = Spots.MinBy(s => ToMiddle(s, way[^1]))!;
            Vector2[] open = [.. way.Where(p => ToMiddle(from, p) > Rim(from) && ToMiddle(to, p) > Rim(to))];
            if (open.Length == 0) open = [way[way.Length / 2]];
            Vector2[] line = [.. Around(from, open[0]), .. open, .. Around(to, open[^1]).Reverse()];
            place.Roads.Add(new(from.Name, to.Name, [.. line.Select(p => new Vector3(p.X, MathF.Max(Deck, Land.At(p.X, p.Y)), p.Y))]));
        }
    }

    static float ToMiddle(Spot s, Vector2 p) => Vector2.Distance(p, new(s.X, s.Z));
    static float Rim(Spot s) => MathF.Max(s.Radius, 2) * 1.14f;

    /// <summary>From where a hero stops, a little aside of the front, to where he leaves.</summary>
    static IEnumerable<Vector2> Around(Spot s, Vector2 exit)
    {
        float rim = Rim(s), first = -MathF.Asin(Aside / rim), last = MathF.Atan2(exit.X - s.X, exit.Y - s.Z);
        int steps = 1 + (int)(MathF.Abs(last - first) / 0.3f);
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(first + (last - first) * i / steps);
            yield return new(s.X + sin * rim, s.Z + cos * rim);
        }
    }
}
