namespace Ostrel.Server;

/// <summary>
/// Tells where parts for crafts are to be had: on which monsters, in which shops, and at the Fair. Of recipes and things to wear it tells
/// who gives them as a reward, so that they aren't bought before.
/// </summary>
public static class Sources
{
    private const int Most = 3;

    /// <summary>Null for a kind without sources.</summary>
    public static string? Of(Hero hero, ThingKind kind)
    {
        var (world, language) = (hero.World, hero.Language);
        if (ThingsHelper.CanThingBeWorn(kind.Subtype) || kind.Recipe is not null) return GiftFor(hero, kind);
        if (kind.Tab != EThingTabType.COMPONENTS_TAB || kind.IsErrand) return null;
        var owners = OwnersOf(hero, kind);
        string[] found = [.. owners.Take(Most).Select(owner => owner.Monster.Said("name", language) + Where(hero, owner.Camp, owner.Profession))];
        string[] sold = [.. kind.SoldAt.Select(place => world.Tables["places"].Find(place)!.Said("name", language))];
        string?[] all = [NeedOf(hero, kind), found.Length == 0 ? null : Say(owners.Length > Most ? "thing_found_more" : "thing_found", "who", found),
            sold.Length == 0 ? null : Say("thing_sold", "where", sold), AtTheFair(hero, kind)];
        return all.Any(one => one is not null) ? string.Join('\n', all.OfType<string>()) : null;

        string Say(string key, string word, string[] names) => world.Words(language, key, (word, string.Join(", ", names)));
    }

    /// <summary>Which quest will ask for some, or for what is made of them, so that they aren't sold before.</summary>
    private static string? NeedOf(Hero hero, ThingKind kind)
    {
        var (world, done) = (hero.World, hero.Get<QuestLog>().Done);
        foreach (var quest in world.Part<QuestsPart>().All.Where(quest => !done.Contains(quest.Id) && quest.HandsOver.All(given => given.Thing != kind.Id)))
        {
            var count = quest.Task switch
            {
                "bring" when quest.Target == kind.Id => quest.Count,
                "craft" => world.Kinds.Written.Select(static one => one.Recipe).OfType<Recipe>().Where(recipe => recipe.Makes.Thing == quest.Target)
                    .SelectMany(static recipe => recipe.Needs).Where(need => need.Thing == kind.Id).Sum(static need => need.Count),
                _ => 0,
            };
            if (count > 0) return world.Words(hero.Language, "thing_needed", ("who", world.Tables["people"].Find(quest.Taker)!.Said("name", hero.Language)), ("count", count));
        }
        return null;
    }

    private static string? AtTheFair(Hero hero, ThingKind kind)
    {
        var isThere = hero.World.Part<FairPart>().Fair.Offers.Any(offer => offer.Piece.Thing == kind.Id && offer.Seller != hero.UserId);
        return isThere ? hero.World.Words(hero.Language, "thing_at_fair") : FairTrade.IsBrought(kind) ? hero.World.Words(hero.Language, "thing_at_fair_sometimes") : null;
    }

    /// <summary>Which person still gives one as a reward.</summary>
    private static string? GiftFor(Hero hero, ThingKind kind)
    {
        var log = hero.Get<QuestLog>();
        var quest = hero.World.Part<QuestsPart>().All.FirstOrDefault(quest => !log.Done.Contains(quest.Id)
            && (log.Taken.ContainsKey(quest.Id) ? quest.Things : quest.Things.Concat(quest.HandsOver)).Any(given => given.Thing == kind.Id));
        if (quest is null) return null;
        var who = log.Taken.ContainsKey(quest.Id) ? quest.Taker : quest.Giver; // the reward waits where the task ends
        return hero.World.Words(hero.Language, "thing_reward", ("who", hero.World.Tables["people"].Find(who)!.Said("name", hero.Language)));
    }

    /// <summary>
    /// Monsters that carry a thing, each with its camp: first those that the hero can beat now, then those that have it most often.
    /// </summary>
    private static (TableRow Monster, TableRow Camp, int Profession)[] OwnersOf(Hero hero, ThingKind kind) => [.. from monster in hero.World.Tables["monsters"].Rows
        from find in new MonsterKind(monster).Loot
        where find.Thing == kind.Id
        from camp in CampsOf(hero.World, monster).Take(1)
        orderby monster.Int("level") <= hero.Level descending, find.Odds descending
        select (monster, camp, find.Profession)];

    private static IEnumerable<TableRow> CampsOf(World world, TableRow monster) => world.Tables["places"].Rows
        .Where(place => place["kind"] == "camp" && place.Pairs("monsters").Any(guard => guard.Word.TrimStart('?') == $"{monster.Id}"));

    /// <summary>The camp of a monster, in brackets, and the profession that the hero still lacks to find the thing there.</summary>
    private static string Where(Hero hero, TableRow camp, int profession)
    {
        var (world, language) = (hero.World, hero.Language);
        var place = camp.Said("name", language);
        return profession == 0 || hero.Professions.LevelOf(profession) > 0 ? $" ({place})"
            : $" ({world.Words(language, "thing_found_by", ("place", place), ("profession", world.Tables["professions"].Find(profession)!.Said("name", language)))})";
    }
}
