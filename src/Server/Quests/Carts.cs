namespace Ostrel.Server;

/// <summary>
/// Where a quest goes on, and what a cart there costs: first to its giver, then to the stop from which one gets to the task, and then to the
/// person who waits for the result.
/// </summary>
public sealed class Carts(World world, QuestsPart quests)
{
    private Table Places => world.Tables["places"];

    /// <summary>What a cart costs that brings a hero to this place; null when none of his quests goes on there.</summary>
    public Price? PriceOf(Hero hero, int place) =>
        quests.OfferedTo(hero).Select(quest => (quest, IsTaken: false)).Concat(quests.TakenBy(hero).Select(quest => (quest, IsTaken: true)))
            .Where(each => GoalOf(hero, each.quest, each.IsTaken) == place)
            .Select(each => (Price?)new Price(Silver: each.quest.Travel)).OrderBy(price => price!.Value.Silver).FirstOrDefault();

    /// <summary>The place or the stop to which a cart goes for a quest; null if the hero is near it.</summary>
    public int? GoalOf(Hero hero, Quest quest, bool isTaken)
    {
        if (quest.Travel == 0) return null;
        if (isTaken && !quests.IsDone(hero, quest)) return StopBeside(hero, quest);
        var waits = world.Tables["people"].Find(quest.Waiting(isTaken))!.Int("place");
        return IsNear(hero, waits) ? null : waits;
    }

    /// <summary>The places where the quest goes on: camps, the best for the hero first, or the place of a person, or another one.</summary>
    public IReadOnlyList<TableRow> GoalsOf(Hero hero, Quest quest, bool isTaken)
    {
        if (isTaken && !quests.IsDone(hero, quest))
        {
            if (CampsFor(hero, quest) is [var best, .. var others]) return [best, .. others.Where(camp => camp.Int("level") <= hero.Level)]; // camps above the hero's level aren't marked
            if (!quest.IsFight && Places.Find(quest.Place) is { } place) return [place];
        }
        return [Places.Find(world.Tables["people"].Find(quest.Waiting(isTaken))!.Int("place"))!];
    }

    /// <summary>The nearest stop to the best camp for the hero; null if he is near one.</summary>
    private int? StopBeside(Hero hero, Quest quest)
    {
        var stops = CampsFor(hero, quest)
            .Select(camp => world.Part<TravelPart>().StopsBeside(hero, camp)).FirstOrDefault(found => found.Count > 0) ?? [];
        return stops.Count == 0 || stops.Any(stop => IsNear(hero, stop.Int("leads_to"))) ? null : stops[0].Id;
    }

    private TableRow[] CampsFor(Hero hero, Quest quest)
    {
        int[] wanted = quest.Task switch
        {
            "bring" => [quest.Target],
            "craft" => [.. quest.HandsOver.SelectMany(given => world.Kinds[given.Thing].Recipe?.Needs ?? []).Where(need => hero.Things.Count(need.Thing) < need.Count).Select(need => need.Thing)],
            _ => [],
        };
        return [.. Places.Rows.Where(place => Land.IsCamp(place) && (quest.Task == "beat" ? place.Id == quest.Place : OddsAt(place, wanted) > 0))
            .OrderBy(camp => camp.Int("level") > hero.Level).ThenByDescending(camp => OddsAt(camp, wanted)).ThenBy(camp => camp.Int("level"))];
    }

    /// <summary>How often one of these things is found in a camp, by the table's numbers; 0 where it never is.</summary>
    private int OddsAt(TableRow camp, int[] wanted) =>
        camp.Pairs("monsters").Where(guard => guard.Word[0] != '?').SelectMany(guard => new MonsterKind(world.Tables["monsters"].Find(int.Parse(guard.Word))!).Loot)
            .Where(find => wanted.Contains(find.Thing)).Select(find => find.Odds).DefaultIfEmpty().Max();

    /// <summary>The same place, or another house of the same town.</summary>
    private bool IsNear(Hero hero, int place)
    {
        var known = new HashSet<int> { world.Part<PlacesPart>().PlaceOf(hero).Id };
        for (var open = new Queue<int>(known); open.TryDequeue(out var at);)
            foreach (var next in Places.Find(at)!.Numbers("neighbours"))
                if (Places.Find(at)!["map"] == "" && known.Add(next)) open.Enqueue(next);
        return known.Contains(place);
    }
}
