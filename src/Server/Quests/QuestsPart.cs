namespace Ostrel.Server;

/// <summary>
/// Knows who has which quest, and how far it is done. Parts in which something is done for a quest say so: <see cref="CountVictory"/>,
/// <see cref="Made"/>. What a hero carries is looked up in his bag.
/// </summary>
public sealed class QuestsPart(World world) : IWorldPart
{
    private const int FirstErrand = 1000;

    private readonly Dictionary<int, Quest> _quests =
        world.Tables["quests"].Rows.Select(row => new Quest(row, world)).ToDictionary(quest => quest.Id);

    /// <summary>In the order of the story.</summary>
    public IEnumerable<Quest> All => _quests.Values;

    public Quest? Find(int id) => _quests.GetValueOrDefault(id);

    public IEnumerable<Quest> OfferedTo(Hero hero) => OpenTo(hero).Where(quest => quest.Level <= hero.Level);

    /// <summary>The quests for which the hero's level is still too low, the nearest first.</summary>
    public IEnumerable<Quest> AwaitingGrowthOf(Hero hero) => OpenTo(hero).Where(quest => quest.Level > hero.Level).OrderBy(quest => quest.Level);

    public IEnumerable<Quest> TakenBy(Hero hero) => hero.Get<QuestLog>().Taken.Keys.Select(Find).OfType<Quest>();

    /// <summary>Advice on what to do now: to fetch a reward, to go on with a quest, or to see a person who has one.</summary>
    public Wording NextStep(Hero hero)
    {
        if (TakenBy(hero).FirstOrDefault(quest => quest.Task != "talk" && IsDone(hero, quest)) is { } done) return WordOf(done, done.Taker, "errand_news");
        if (TakenBy(hero).FirstOrDefault() is { } taken) return world.Words("errand_taken", ("goal", Wording.Of(taken.Goal)));
        return OfferedTo(hero).FirstOrDefault() is { } offered ? WordOf(offered, offered.Giver, "errand_wanted") : world.Words("errand_none");
    }

    /// <summary>Says who waits for the hero, and where.</summary>
    public Wording WordOf(Quest quest, int person, string key)
    {
        var who = world.Tables["people"].Find(person)!;
        return world.Words(key, ("quest", Wording.Of(quest.Name)), ("who", who.Said("name")), ("place", world.Tables["places"].Find(who.Int("place"))!.Said("name")));
    }

    /// <summary>"Your reward: 60 experience, 10 silver, Whistle Amulet"</summary>
    public string GainsOf(Quest quest, string language)
    {
        string[] gains =
        [
            .. new[] { ("experience", (decimal)quest.Experience), ("silver", quest.Money.Silver), ("gold", quest.Money.Gold) }
                .Where(static amount => amount.Item2 > 0).Select(amount => world.Words(language, $"errand_{amount.Item1}", ("count", amount.Item2))),
            .. quest.Things.Select(given => world.Kinds[given.Thing].Name(language) + (given.Count > 1 ? $" ×{given.Count}" : "")),
        ];
        return world.Words(language, "errand_gives", ("gains", string.Join(", ", gains)));
    }

    /// <summary>Whether all is done but the way back.</summary>
    public bool IsDone(Hero hero, Quest quest) => Progress(hero, quest) >= quest.Count;

    /// <summary>How many of <see cref="Quest.Count"/> there are.</summary>
    public int Progress(Hero hero, Quest quest) => quest.Task switch
    {
        "talk" => quest.Count,
        "clan" => world.Get<Clans>().Of(hero.UserId) is null ? 0 : 1,
        "bring" => Math.Min(quest.Count, hero.Things.Count(quest.Target)),
        "beat" when quest.Proof > 0 && hero.Things.Count(quest.Proof) > 0 => quest.Count,
        _ => Math.Min(quest.Count, hero.Get<QuestLog>().Taken.GetValueOrDefault(quest.Id)),
    };

    /// <summary>Counts the monsters of a won fight for the hero's quests.</summary>
    /// <param name="place">The camp, or the ground when there is none.</param>
    /// <param name="monsters">An entry for each monster that was beaten.</param>
    public void CountVictory(Hero hero, int place, IEnumerable<MonsterKind> monsters)
    {
        foreach (var kind in monsters) Advance(hero, quest => quest.Task == "beat" && quest.Target == kind.Id && quest.Place == place);
    }

    /// <summary>Opens the fight of which a quest consists. It has no clock, and can be lost as often as one likes.</summary>
    public void Fight(Hero hero, Quest quest)
    {
        var opponent = new MonsterKind(world.Tables["monsters"].Find(quest.Target)!);
        world.Part<FightsPart>().Begin(new(quest.Place, [Side.Of(hero), Side.Of(opponent)])
        {
            IsPatient = true, AllowsHelp = false,
            After = (_, end) =>
            {
                if (end.HasWon) CountVictory(hero, quest.Place, end.Monsters);
            },
        });
    }

    /// <summary>Work has succeeded.</summary>
    public void Made(Hero hero, int thing) => Advance(hero, quest => quest.Task == "craft" && quest.Target == thing);

    /// <summary>Whether a newcomer has been sent to this camp. There he can't fall.</summary>
    public bool IsFirstErrand(Hero hero, int camp) => TakenBy(hero).Any(quest => quest.Id == FirstErrand && quest.Place == camp);

    /// <summary>Takes a quest. The hero gets what he needs for it, or its price for what he has already.</summary>
    /// <returns>The silver in place of those things.</returns>
    public decimal Take(Hero hero, Quest quest)
    {
        var (_, worth) = GiveNew(hero, quest.HandsOver);
        foreach (var craft in quest.HandsOver.Select(given => world.Kinds[given.Thing].Recipe?.Profession).OfType<int>().Distinct()) worth += Teach(hero, craft);
        hero.Earn(new(Silver: worth));
        hero.Get<QuestLog>().Taken[quest.Id] = 0;
        return worth;
    }

    /// <summary>Gives the hero again what he was handed for the quest and has lost.</summary>
    public static void HandOver(Hero hero, Quest quest)
    {
        foreach (var (thing, count) in quest.HandsOver)
            if (hero.World.Things.CountOf(hero.UserId, thing) is var there && there < count) hero.Things.Give(thing, count - there);
    }

    /// <summary>Ends a quest that is done: takes what was asked for, and gives the reward.</summary>
    public void Reward(Hero hero, Quest quest)
    {
        if (quest.Task == "bring") hero.Things.TakeKind(quest.Target, quest.Count);
        foreach (var thing in quest.HandsOver.Select(static given => given.Thing).Append(quest.Proof))
            if (thing > 0 && world.Kinds[thing].IsErrand && hero.Things.Count(thing) is > 0 and var count) hero.Things.TakeKind(thing, count);
        var (things, worth) = GiveNew(hero, quest.Things);
        var money = quest.Money + new Price(Silver: worth);
        hero.Earn(money);
        hero.Learn(quest.Experience);
        hero.Get<QuestLog>().Taken.Remove(quest.Id);
        hero.Get<QuestLog>().Done.Add(quest.Id);
        hero.Player?.Send(QUEST_REWARD_RESPONSE, MessageOf(quest, things, money, hero.Player.Language));
    }

    /// <returns>The things that the hero didn't have yet, and the price of the others, if one of them is enough.</returns>
    private ((int Thing, int Count)[] Things, decimal Worth) GiveNew(Hero hero, IEnumerable<(int Thing, int Count)> things)
    {
        var given = things.ToLookup(given => ShopWindow.OneIsEnough(world.Kinds[given.Thing]) && world.Things.CountOf(hero.UserId, given.Thing) > 0);
        foreach (var (thing, count) in given[false]) hero.Things.Give(thing, count);
        return ([.. given[false]], given[true].Sum(one => world.Kinds[one.Thing].Price.Silver));
    }

    /// <summary>Teaches a craft, unless the hero follows one that excludes it: then he is only helped with this work.</summary>
    /// <returns>The price of the lesson if the hero knows the profession already; else 0.</returns>
    private decimal Teach(Hero hero, int profession)
    {
        var row = world.Tables["professions"].Find(profession)!;
        if (hero.Professions.LevelOf(profession) > 0) return row.Numbers("silver")[0];
        if (!row.Numbers("only_one_of").Any(other => hero.Professions.LevelOf(other) > 0)) hero.Professions.Levels.Add(profession, 1);
        return 0;
    }

    private IEnumerable<Quest> OpenTo(Hero hero)
    {
        var log = hero.Get<QuestLog>();
        return All.Where(quest => !log.Taken.ContainsKey(quest.Id) && !log.Done.Contains(quest.Id) && (quest.After == 0 || log.Done.Contains(quest.After)));
    }

    private void Advance(Hero hero, Func<Quest, bool> isFor)
    {
        foreach (var quest in TakenBy(hero).Where(isFor).ToArray()) hero.Get<QuestLog>().Taken[quest.Id]++;
    }

    private QuestRewardResponseMessage MessageOf(Quest quest, IEnumerable<(int Thing, int Count)> things, Price money, string language) => new()
    {
        QuestId = quest.Id, Name = quest.Name(language), Experience = quest.Experience,
        Cash = new() { Talls = money.Silver > 0 ? (float)money.Silver : null, Gold = money.Gold > 0 ? (float)money.Gold : null },
        Items = [.. things.Select(given => ThingCards.Line(world.Kinds[given.Thing], given.Count))],
    };
}
