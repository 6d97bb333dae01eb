namespace Ostrel.Server;

/// <summary>
/// Tells whoever wants to make something where its parts are to be had: on whom, and in which shops. What can be worn, and a recipe, says who
/// gives it to a helper, so that nobody buys what he gets anyway.
/// </summary>
public static class Sources
{
    private const int Most = 3;

    /// <summary>Null for what nobody has or gives.</summary>
    public static string? Of(Hero hero, ThingKind kind)
    {
        var (world, language) = (hero.World, hero.Language);
        if (ThingsHelper.CanThingBeWorn(kind.Subtype) || kind.Recipe is not null) return GiftFor(hero, kind);
        if (kind.Tab != EThingTabType.COMPONENTS_TAB || kind.IsErrand) return null;
        string[] found = [.. OwnersOf(hero, kind).Select(owner => owner.Monster.Said("name", language) + CampOf(hero, owner.Monster, owner.Profession))];
        string[] sold = [.. kind.SoldAt.Select(place => world.Tables["places"].Find(place)!.Said("name", language))];
        string?[] all = [found.Length == 0 ? null : Say("thing_found", "who", found), sold.Length == 0 ? null : Say("thing_sold", "where", sold)];
        return all.Any(one => one is not null) ? string.Join(' ', all.OfType<string>()) : null;

        string Say(string key, string word, string[] names) => world.Words(language, key, (word, string.Join(", ", names)));
    }

    /// <summary>Who still has one for him.</summary>
    private static string? GiftFor(Hero hero, ThingKind kind)
    {
        var log = hero.Get<QuestLog>();
        var quest = hero.World.Part<QuestsPart>().All.FirstOrDefault(quest => !log.Done.Contains(quest.Id)
            && (log.Taken.ContainsKey(quest.Id) ? quest.Things : quest.Things.Concat(quest.HandsOver)).Any(given => given.Thing == kind.Id));
        if (quest is null) return null;
        var who = log.Taken.ContainsKey(quest.Id) ? quest.Taker : quest.Giver; // the reward waits where the task ends
        return hero.World.Words(hero.Language, "thing_reward", ("who", hero.World.Tables["people"].Find(who)!.Said("name", hero.Language)));
    }

    /// <summary>Whom the hero can take on now comes first, then who has it most often.</summary>
    private static IEnumerable<(TableRow Monster, int Profession)> OwnersOf(Hero hero, ThingKind kind) => hero.World.Tables["monsters"].Rows
        .SelectMany(monster => new MonsterKind(monster).Loot.Where(find => find.Thing == kind.Id).Select(find => (Monster: monster, find.Odds, find.Profession)))
        .OrderByDescending(one => one.Monster.Int("level") <= hero.Level).ThenByDescending(static one => one.Odds).Take(Most).Select(static one => (one.Monster, one.Profession));

    /// <summary>Where he stands, in brackets, and which profession the hero still lacks to find it on him.</summary>
    private static string CampOf(Hero hero, TableRow monster, int profession)
    {
        var (world, language) = (hero.World, hero.Language);
        var camp = world.Tables["places"].Rows.FirstOrDefault(place => place["kind"] == "camp" && place.Pairs("monsters").Any(guard => guard.Word.TrimStart('?') == $"{monster.Id}"));
        if (camp is null) return "";
        var place = camp.Said("name", language);
        return profession == 0 || hero.Professions.LevelOf(profession) > 0 ? $" ({place})"
            : $" ({world.Words(language, "thing_found_by", ("place", place), ("profession", world.Tables["professions"].Find(profession)!.Said("name", language)))})";
    }
}
