using System.Xml.Linq;

namespace Ostrel.Server;

/// <summary>Writes a travel map as clients read it: its places, the ways between them, and who keeps watch.</summary>
public static class LandWriter
{
    /// <summary>Shown nowhere: how long a journey takes is said when it begins.</summary>
    private const int SecondsOnTheWay = 1;

    /// <param name="now">The present time. Guards who still rest are on the map, but hidden until they are back.</param>
    /// <param name="roads">Those that the hero sees.</param>
    public static string Write(Land land, Func<TableRow, Camp> campOf, DateTimeOffset now, IEnumerable<(TableRow From, TableRow To)> roads)
    {
        var roadsFrom = roads.ToLookup(static road => road.From, static road => road.To);
        // The large map shows the same land.
        var map = MapWriter.Element("Map", ("id", land.Map.Id), ("mapType", MapTypes.GLOBAL_MAP), ("size", land.Places.Count), ("globalMap", $"{land.Map.Key}.assetbundle"));
        map.Add(MapWriter.Element("tarvoElement", ("ver", 2), ("path", land.Map.Key)));
        foreach (var place in land.Places)
        {
            var vertex = Vertex(place);
            foreach (var other in roadsFrom[place]) vertex.Add(MapWriter.Element("e", ("tv", Land.VertexOf(other)), ("t", SecondsOnTheWay), ("tt", 1)));
            if (Land.IsCamp(place) && campOf(place) is var camp)
                foreach (var guard in camp.Guards)
                    vertex.Add(MapWriter.Element("r", ("id", guard.Race), ("mn", guard.Count), ("hidden", camp.IsEmptyAt(now) ? 1 : 0), ("p", 1), ("back", camp.SecondsOfRest(now))));
            map.Add(vertex);
        }
        return map.ToString(SaveOptions.DisableFormatting);
    }

    private static XElement Vertex(TableRow place)
    {
        var id = ("nid", (object)Land.VertexOf(place));
        return place["kind"] switch
        {
            "stop" => MapWriter.Element("sp", id, ("lid", place.Int("leads_to")), ("rootVertex", Land.VertexOf(place) == 0 ? 1 : 0)),
            "camp" => MapWriter.Element("c", id, ("lid", place.Id)),
            _ => MapWriter.Element("rd", id),
        };
    }
}
