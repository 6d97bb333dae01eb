using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>Finds the way along the roads of a map. Not all neighbours have a road of their own: then it leads through others.</summary>
public sealed class Roads(IReadOnlyList<Road> roads)
{
    private const float OnTheSpot = 0.01f;

    /// <summary>Where a hero stops at a place; null where no road leads.</summary>
    public Vector3? StopAt(int place) => LeavingFrom($"{place}").Select(static road => (Vector3?)road.Points[0]).FirstOrDefault();

    /// <summary>From the first place to the last, past all between them.</summary>
    public Vector3[] Through(IReadOnlyList<int> places)
    {
        List<Vector3> way = [];
        for (var i = 1; i < places.Count; i++) way.AddRange(Between($"{places[i - 1]}", $"{places[i]}").Skip(way.Count > 0 ? 1 : 0));
        return [.. way];
    }

    /// <summary>
    /// The way for a hero who takes another one before the end of the old: straight on if the new way leads past <paramref name="here"/>,
    /// else back along the old one to where the new one begins.
    /// </summary>
    public static Vector3[] GoOn(Vector3[] old, Vector3[] way, Vector3 here)
    {
        if (way.Length < 2 || old.Length < 2) return way;
        if (NextOn(way, here) is { } ahead) return [here, .. way[ahead..]];
        if (NextOn(old, here) is not { } next) return way;
        var begins = Array.FindIndex(old, point => Vector3.Distance(point, way[0]) < OnTheSpot);
        if (begins < 0) return way;
        return [here, .. begins < next ? old[begins..next].Reverse() : old[next..(begins + 1)], .. way[1..]];
    }

    /// <summary>The index of the next point of a way; null if <paramref name="here"/> doesn't lie on it.</summary>
    private static int? NextOn(Vector3[] way, Vector3 here)
    {
        for (var i = 1; i < way.Length; i++)
            if (Vector3.Distance(way[i - 1], here) + Vector3.Distance(here, way[i]) - Vector3.Distance(way[i - 1], way[i]) < OnTheSpot) return i;
        return null;
    }

    /// <summary>The shortest way. Nothing when there is none.</summary>
    private Vector3[] Between(string from, string to)
    {
        var open = new PriorityQueue<(string Place, Vector3[] Way), float>([((from, []), 0f)]);
        HashSet<string> known = [];
        while (open.TryDequeue(out var reached, out var length))
        {
            if (reached.Place == to) return reached.Way;
            if (!known.Add(reached.Place)) continue;
            foreach (var road in LeavingFrom(reached.Place)) open.Enqueue((road.To, [.. reached.Way, .. road.Points.Skip(reached.Way.Length > 0 ? 1 : 0)]), length + LengthOf(road.Points));
        }
        return [];
    }

    private IEnumerable<Road> LeavingFrom(string place)
    {
        foreach (var road in roads)
        {
            if (road.From == place) yield return road;
            if (road.To == place) yield return new(road.To, road.From, [.. road.Points.Reverse()]);
        }
    }

    private static float LengthOf(Vector3[] way) => way.Zip(way.Skip(1), Vector3.Distance).Sum();
}
