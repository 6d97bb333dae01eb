using System.Xml.Linq;

namespace Ostrel.Server;

/// <summary>
/// Writes the map of a town or room as clients read it: the scene, who and what is there, and the ways out. All of it stands in the
/// tables of places and people.
/// </summary>
public sealed class MapWriter(Tables tables)
{
    /// <summary>The map of the whole country, Ostrel.</summary>
    private const int Country = 1002;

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

    /// <summary>The client's numbers of the hints that it doesn't choose by itself.</summary>
    private const int HintOfLetters = 20, HintOfHerald = 21, HintOfWayOut = 27;

    private IEnumerable<TableRow> Places => tables["places"].Rows;
    private IEnumerable<TableRow> People => tables["people"].Rows;

    /// <param name="scene">The package that shows the place.</param>
    /// <param name="heroes">The heroes of the world who are there now. Townsfolk always are.</param>
    public string Write(TableRow place, string scene, params IEnumerable<int> heroes)
    {
        var map = Element("Map", ("id", place.Id), ("mapType", MapTypes.STATIC));
        map.Add(Element("tarvoElement", ("ver", 2), ("path", scene)));
        map.Add(Things(place, [.. heroes]));
        return map.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The places to which one can travel from here, by their maps' ids.</summary>
    public IEnumerable<TableRow> ExitsOf(TableRow place) => Places.Where(stop => stop["kind"] == "stop" && stop.Int("leads_to") == place.Id);

    /// <summary>The places beside this one, first the one to which it leads out. Benches are entered only by joining a fight.</summary>
    public static List<TableRow> WaysFrom(Tables tables, TableRow place)
    {
        List<TableRow> ways = [.. place.Numbers("neighbours").Select(id => tables["places"].Find(id)!).Where(way => way["kind"] != "wait")];
        if (place["kind"] == "arena" && ways[0]["kind"] == "arena") ways.Insert(0, WaysFrom(tables, ways[0])[0]); // from each board one steps out onto the square
        return ways;
    }

    private IEnumerable<XElement> Things(TableRow place, HashSet<int> heroes)
    {
        foreach (var offer in place.List("offers"))
        {
            var (name, thing) = offer.Split('@') is [var what, var where] ? (what, where) : (offer, null);
            if (People.FirstOrDefault(who => who.Key == name) is { } person)
                yield return thing is null ? Button(EObjectType.Npc, EBottomPanelAtlas.Npc, $"npc_{person.Id}", NameOf(person), person.Id)
                    : Thing(EObjectType.Npc, thing, $"lc.{thing}", person.Id); // a click on the thing speaks to the person
            else if (thing is null) yield return Button(Feature(name), EBottomPanelAtlas.BottomPanel, name, $"bottompanel.{name.Replace('_', '.')}");
            else yield return Thing(Feature(name), thing, $"lc.{name}");
        }
        // The client draws only those for whom the scene has a spot.
        foreach (var person in People.Where(who => Person.IsLocal(who.Id) ? heroes.Contains(who.Id) : LivesAt(who, place)))
            yield return Thing(EObjectType.Npc, person.Key, NameOf(person), person.Id);

        // From everywhere but a town the first way leads back.
        if (place["kind"] == "wait") yield break; // a waiting room has a button of its own for the way back
        var (ways, exits) = (WaysFrom(tables, place), ExitsOf(place).ToArray());
        var leadsBack = place["kind"] != "town" && ways.Count > 0;
        var isOnlyWay = exits.Count(stop => stop["door"] == "") + (leadsBack ? 1 : 0) < 2;
        if (leadsBack)
        {
            yield return WayOut(EObjectType.Link, ways[0].Id, isOnlyWay ? "bottompanel.exit" : $"lc.{ways[0].Key}");
            ways.RemoveAt(0);
        }
        foreach (var way in ways)
        {
            if (way["door"] != "") yield return Thing(EObjectType.Link, way["door"], $"lc.{way.Key}", way.Id);
            if (way["door"] == "" || way["kind"] == "arena") // the ring in town lies at the edge of the picture, where it is easily missed, so it has a button, too
                yield return Button(EObjectType.Link, EBottomPanelAtlas.BottomPanel, way.Key, $"lc.{way.Key}", way.Id);
        }
        foreach (var stop in exits)
            yield return stop["door"] == "" ? WayOut(EObjectType.LeaveTown, stop.Int("map"), isOnlyWay ? "bottompanel.exit" : NameOfMap(stop), picture: isOnlyWay ? "exit" : "BottomPanelAtlas_2")
                : Thing(EObjectType.LeaveTown, stop["door"], $"lc.{stop.Key}", stop.Int("map"));
    }

    /// <summary>Townsfolk stand in their place, and some before their own door, next to it.</summary>
    public static bool LivesAt(TableRow person, TableRow place) => person.Int("place") == place.Id || place.List("neighbours").Contains(person["place"]);

    private static EObjectType Feature(string name) => Features.TryGetValue(name, out var does) ? does
        : throw new InvalidDataException($"places.tsv offers \"{name}\", which is nobody of people.tsv, and no feature of MapWriter");

    private static string NameOf(TableRow person) => $"npc.{person.Id}.name";

    private static XElement Thing(EObjectType does, string thing, string text, int id = 0) => Element("SceneObject",
        ("objectName", thing), ("it", (int)EInteractionType.Collider), ("ot", (int)does), ("id", id), ("text", text));

    private static XElement Button(EObjectType does, EBottomPanelAtlas atlas, string picture, string text, int id = 0)
    {
        var button = Element("SceneObject", ("it", (int)EInteractionType.BottomPanelButton), ("ot", (int)does), ("id", id), ("a", (int)atlas), ("sn", picture), ("text", text));
        if (does is EObjectType.Mail or EObjectType.GlobalMessage) button.Add(new XAttribute("hintId", does == EObjectType.Mail ? HintOfLetters : HintOfHerald));
        return button;
    }

    /// <summary>The name of the land that a way out leads to, for places with several. From the country itself it is just "outdoors".</summary>
    private string NameOfMap(TableRow stop) => stop.Int("map") == Country ? "bottompanel.outdoors" : $"lc.{tables["places"].Find(stop.Int("map"))!.Key}";

    private static XElement WayOut(EObjectType does, int id, string text, string picture = "exit") => Element("SceneObject",
        ("it", (int)EInteractionType.BottomPanelReturnButton), ("ot", (int)does), ("id", id), ("a", (int)EBottomPanelAtlas.BottomPanel), ("sn", picture), ("text", text), ("hintId", HintOfWayOut));

    internal static XElement Element(string name, params (string Name, object Value)[] attributes) =>
        new(name, attributes.Select(attribute => new XAttribute(attribute.Name, attribute.Value)));
}
