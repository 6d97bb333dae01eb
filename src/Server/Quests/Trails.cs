namespace Ostrel.Server;

/// <summary>Where a quest goes on, seen from the travel map on which the hero is.</summary>
public sealed class Trails(World world, Carts carts)
{
    private Table Places => world.Tables["places"];

    /// <summary>
    /// The id of the camp, or of the place behind the stop that leads there; null if the hero isn't on a map. Outdoors the way to it is open
    /// if possible; in the cellars the nearest counts, since the way is fought free there.
    /// </summary>
    public int? SpotOf(Hero hero, Quest quest, bool isTaken)
    {
        if (world.Part<TravelPart>().LandOf(hero) is not { } land) return null;
        var spots = SpotsOn(land, carts.GoalsOf(hero, quest, isTaken)).ToArray();
        var spot = spots.FirstOrDefault(spot => land.Map.Id == PlacesPart.Cellars || Ways.Find(hero, land, spot) is not null) ?? spots.FirstOrDefault();
        return spot is null ? null : Land.IsCamp(spot) ? spot.Id : spot.Int("leads_to");
    }

    /// <summary>Where one comes to these places from a land, those beside them first.</summary>
    private IEnumerable<TableRow> SpotsOn(Land land, IEnumerable<TableRow> goals)
    {
        var known = new HashSet<TableRow>(goals);
        for (var open = new Queue<TableRow>(known); open.TryDequeue(out var at);)
        {
            if (land.Places.Contains(at) && (Land.IsCamp(at) || Land.IsStop(at))) yield return at;
            else
                foreach (var next in Places.Rows.Where(next => AreJoined(at, next) || AreJoined(next, at)))
                    if (known.Add(next)) open.Enqueue(next);
        }
    }

    private static bool AreJoined(TableRow one, TableRow other) =>
        one.Numbers("neighbours").Contains(other.Id) || Land.IsStop(one) && one.Int("leads_to") == other.Id;
}
