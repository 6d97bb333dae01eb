namespace Ostrel.Server;

/// <summary>Where a hero can walk on a land: past roads, stops that he has reached and camps that bar nothing, and back whence he came.</summary>
public static class Ways
{
    /// <summary>True if the hero can walk on past a place.</summary>
    public static bool IsOpen(Hero hero, Land land, TableRow place) => place["kind"] switch
    {
        "camp" => Camps.Of(hero, place).WasBeaten || land.Map.Id != PlacesPart.Cellars && place.Int("level") <= hero.Level,
        "stop" => land.Map.Id != PlacesPart.Cellars || hero.Get<Travels>().Reached.Contains(place.Id),
        _ => true,
    };

    /// <summary>The way from the hero's place; null if it is barred. If his own place bars it, only the way back is open.</summary>
    public static IReadOnlyList<TableRow>? Find(Hero hero, Land land, TableRow to) =>
        land.FindWay(TravelPart.PositionOf(hero, land), to, place => IsOpen(hero, land, place), OnlyWayOf(hero, land));

    /// <summary>
    /// The roads that a hero sees on his map: those that begin or end at a place past which he can walk from where he is. So clients, which
    /// follow all roads, find neither more nor fewer places open than there are.
    /// </summary>
    public static IEnumerable<(TableRow From, TableRow To)> RoadsOf(Hero hero, Land land)
    {
        var passed = land.Places.Where(place => IsOpen(hero, land, place) && Find(hero, land, place) is not null).ToHashSet();
        return from place in land.Places from next in land.NeighboursOf(place) where passed.Contains(place) || passed.Contains(next) select (place, next);
    }

    /// <summary>Notes that a hero has come to a place.</summary>
    public static void Reach(Hero hero, Land land, TableRow place)
    {
        var (travels, before) = (hero.Get<Travels>(), Land.VertexOf(TravelPart.PositionOf(hero, land)));
        if (before != Land.VertexOf(place)) travels.CameFrom[land.Map.Id] = before;
        travels.Positions[land.Map.Id] = Land.VertexOf(place);
        if (Land.IsStop(place)) travels.Reached.Add(place.Id);
    }

    /// <summary>The town where a beaten hero wakes up: the nearest that he could reach without passing the place where he fell.</summary>
    public static int TownBehind(Hero hero, Land land) => land.Places
        .Where(stop => Land.IsStop(stop) && hero.World.Tables["places"].Find(stop.Int("leads_to"))!["kind"] == "town")
        .Select(stop => (Town: stop.Int("leads_to"), Way: land.FindWay(TravelPart.PositionOf(hero, land), stop, place => IsOpen(hero, land, place), BackOf(hero, land))))
        .Where(town => town.Way is not null).OrderBy(town => town.Way!.Count).Select(town => town.Town).FirstOrDefault(PlacesPart.Windford);

    private static TableRow? OnlyWayOf(Hero hero, Land land) => IsOpen(hero, land, TravelPart.PositionOf(hero, land)) ? null : BackOf(hero, land);

    /// <summary>The place from which the hero came. Old saves don't have it: then it is the first neighbour that he could pass.</summary>
    private static TableRow BackOf(Hero hero, Land land)
    {
        var beside = land.NeighboursOf(TravelPart.PositionOf(hero, land));
        return beside.FirstOrDefault(place => hero.Get<Travels>().CameFrom.TryGetValue(land.Map.Id, out var from) && from == Land.VertexOf(place))
            ?? beside.FirstOrDefault(place => IsOpen(hero, land, place)) ?? beside[0];
    }
}
