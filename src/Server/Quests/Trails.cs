namespace Ostrel.Server;

/// <summary>Where a quest goes on, seen from the travel map on which the hero is.</summary>
public sealed class Trails(World world, Carts carts)
{
    private Table Places => world.Tables["places"];

    /// <summary>The camp, or what lies behind the stop that leads there. Null for whoever isn't on a map.</summary>
    public int? SpotOf(Hero hero, Quest quest, bool isTaken)
    {
        if (world.Part<TravelPart>().LandOf(hero) is not { } land) return null;
        var known = new HashSet<TableRow>(carts.GoalsOf(hero, quest, isTaken));
        for (var open = new Queue<TableRow>(known); open.TryDequeue(out var at);)
        {
            if (land.Places.Contains(at) && (Land.IsCamp(at) || Land.IsStop(at))) return Land.IsCamp(at) ? at.Id : at.Int("leads_to");
            foreach (var next in Places.Rows.Where(next => AreJoined(at, next) || AreJoined(next, at)))
                if (known.Add(next)) open.Enqueue(next);
        }
        return null;
    }

    private static bool AreJoined(TableRow one, TableRow other) =>
        one.Numbers("neighbours").Contains(other.Id) || Land.IsStop(one) && one.Int("leads_to") == other.Id;
}
