using System.Globalization;
using System.Xml.Linq;

namespace Ostrel.Server;

/// <summary>
/// Writes the map of a place as clients read it: the scene, who and what is there, and the ways out. All of it stands in the
/// tables of places and people.
/// </summary>
public sealed class MapWriter(Tables tables)
{
    /// <summary>Shown nowhere: how long a journey takes is said when it begins.</summary>
    private const int SecondsOnTheWay = 1;

    /// <summary>What a place can offer, by the names in its table. A feature's picture and text have the same name.</summary>
    private static readonly Dictionary<string, EObjectType> Features = new()
    {
        ["shop"] = EObjectType.Shop, ["magic"] = EObjectType.MagicBuy, ["repartition"] = EObjectType.TallsRepartition,
        ["repair_all"] = EObjectType.RepairAllThings, ["repair_worn"] = EObjectType.RepairWornThings,
        ["market_buy"] = EObjectType.MarketBuy, ["market_sell"] = EObjectType.MarketSell, ["ours"] = EObjectType.MarketOwnOffers,
        ["storage_get"] = EObjectType.PersonalStorageGet, ["storage_put"] = EObjectType.PersonalStoragePut,
        ["treasury_list"] = EObjectType.ClanTreasuryList, ["treasury_put"] = EObjectType.ClanTreasuryPut,
        ["mail"] = EObjectType.Mail, ["globalmessage"] = EObjectType.GlobalMessage, ["tournament"] = EObjectType.TournamentRegistration,
        ["altar_life"] = EObjectType.AltarOfLifeCleaning, ["altar_destruction"] = EObjectType.AltarOfDeathOffence,
    };

    private IEnumerable<TableRow> Places => tables["places"].Rows;
    private IEnumerable<TableRow> People => tables["people"].Rows;

    /// <param name="scene">The package that shows the place.</param>
    public string Write(TableRow place, string scene)
    {
        var isMap = place["kind"] == "map";
        var stops = isMap ? Places.Where(stop => stop["map"] == place["id"]).ToArray() : [];
        var map = Element("Map", ("id", place.Id), ("mapType", isMap ? MapTypes.GLOBAL_MAP : MapTypes.STATIC), ("size", stops.Length));
        map.Add(Element("tarvoElement", ("ver", 2), ("path", scene)));
        map.Add(isMap ? stops.Select(stop => Vertex(stop, stops)) : Things(place));
        return map.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The places to which one can travel from here, by their maps' ids.</summary>
    public IEnumerable<TableRow> ExitsOf(TableRow place) => Places.Where(stop => stop["kind"] == "stop" && stop.Int("leads_to") == place.Id);

    private IEnumerable<XElement> Things(TableRow place)
    {
        foreach (var offer in place.List("offers"))
        {
            var (name, thing) = offer.Split('@') is [var what, var where] ? (what, where) : (offer, null);
            if (People.FirstOrDefault(who => who.Key == name) is { } person)
                yield return Button(EObjectType.Npc, EBottomPanelAtlas.Npc, $"npc_{person.Id}", NameOf(person), person.Id);
            else if (thing is null) yield return Button(Features[name], EBottomPanelAtlas.BottomPanel, name, $"bottompanel.{name.Replace('_', '.')}");
            else yield return Thing(Features[name], thing, $"lc.{name}");
        }
        // Some stand before their own door, next to here. Whoever is not in the scene is left out by the client.
        foreach (var person in People.Where(who => who.Int("place") == place.Id || place.List("neighbours").Contains(who["place"])))
            yield return Thing(EObjectType.Npc, person.Key, NameOf(person), person.Id);

        // From everywhere but a town the first way leads back.
        var ways = place.List("neighbours").Select(id => tables["places"].Find(int.Parse(id, CultureInfo.InvariantCulture))!).ToList();
        if (place["kind"] != "town" && ways.Count > 0)
        {
            yield return WayOut(EObjectType.Link, ways[0].Id);
            ways.RemoveAt(0);
        }
        foreach (var way in ways.Where(way => way["door"] != "")) yield return Thing(EObjectType.Link, way["door"], $"lc.{way.Key}", way.Id);
        foreach (var stop in ExitsOf(place))
            yield return stop["door"] == "" ? WayOut(EObjectType.LeaveTown, stop.Int("map")) : Thing(EObjectType.LeaveTown, stop["door"], $"lc.{stop.Key}", stop.Int("map"));
    }

    private static string NameOf(TableRow person) => $"npc.{person.Id}.name";

    private static XElement Thing(EObjectType does, string thing, string text, int id = 0) => Element("SceneObject",
        ("objectName", thing), ("it", (int)EInteractionType.Collider), ("ot", (int)does), ("id", id), ("text", text));

    private static XElement Button(EObjectType does, EBottomPanelAtlas atlas, string picture, string text, int id = 0) => Element("SceneObject",
        ("it", (int)EInteractionType.BottomPanelButton), ("ot", (int)does), ("id", id), ("a", (int)atlas), ("sn", picture), ("text", text));

    private static XElement WayOut(EObjectType does, int id) => Element("SceneObject",
        ("it", (int)EInteractionType.BottomPanelReturnButton), ("ot", (int)does), ("id", id), ("a", (int)EBottomPanelAtlas.BottomPanel), ("sn", "exit"), ("text", "bottompanel.exit"));

    private static XElement Vertex(TableRow stop, TableRow[] all)
    {
        var vertex = stop["kind"] switch
        {
            "stop" => Element("sp", ("nid", stop.Int("vertex")), ("lid", stop.Int("leads_to")), ("rootVertex", stop.Int("vertex") == 0 ? 1 : 0)),
            "camp" => Element("c", ("nid", stop.Int("vertex")), ("lid", stop.Id)),
            _ => Element("rd", ("nid", stop.Int("vertex"))),
        };
        foreach (var other in all.Where(other => stop.List("neighbours").Contains(other["id"])))
            vertex.Add(Element("e", ("tv", other.Int("vertex")), ("t", SecondsOnTheWay), ("tt", 1)));
        foreach (var monsters in stop.List("monsters")) vertex.Add(Monsters(monsters));
        return vertex;
    }

    /// <summary>"31*2" are two of them; "?61*1" comes along in one fight of four.</summary>
    private static XElement Monsters(string entry)
    {
        var (race, count) = entry.TrimStart('?').Split('*') is [var which, var many] ? (which, many) : (entry, "1");
        return Element("r", ("id", race), ("mn", count), ("hidden", 0), ("p", entry.StartsWith('?') ? "0.25" : "1"));
    }

    private static XElement Element(string name, params (string Name, object Value)[] attributes) =>
        new(name, attributes.Select(attribute => new XAttribute(attribute.Name, attribute.Value)));
}
