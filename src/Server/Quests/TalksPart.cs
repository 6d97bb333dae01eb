namespace Ostrel.Server;

/// <summary>
/// Talks with the people of the world. What they say, and what can be answered, stands in the table of steps. A person with several quests
/// begins with one that is done, then comes an offered one, then a running one; the others follow as answers. A person without one says from
/// which level on, and Iskra always has advice for the evening.
/// </summary>
public sealed class TalksPart(World world, QuestsPart quests) : IWorldPart
{
    private const int Goodbye = -1, ComeAlong = -2;

    private readonly ILookup<int, TableRow> _steps = world.Tables["quest_steps"].Rows.ToLookup(step => step.Int("quest"));

    public void Answer(RequestTable requests) => requests.On<QuestDialogRequestMessage>(QUEST_DIALOG_REQUEST, (player, answer, _) =>
    {
        var person = world.Tables["people"].Find(answer.NpcId);
        if (person is null || !IsNear(player.Hero, person)) End(player, answer.NpcId);
        else if (answer.Fid == 0) Greet(player, person);
        else Continue(player, person, answer);
    });

    private void Continue(Player player, TableRow person, QuestDialogRequestMessage answer)
    {
        var type = (EForwardType)answer.ForwardType;
        var quest = type == EForwardType.FORWARD_DIALOG ? answer.QuestId : answer.Fid;
        if (answer.Fid == ComeAlong && world.Part<CrowdPart>().Find(person.Id) is { } local) AskAlong(player, person, local);
        else if (type == EForwardType.FORWARD_DIALOG && SmallTalkOf(person).FirstOrDefault(step => step.Id == answer.Fid) is { } chat) Chat(player, person, chat);
        else if (SubjectsOf(player.Hero, person).FirstOrDefault(about => about.Quest.Id == quest) is not { } subject) End(player, person.Id);
        else if (type == EForwardType.FORWARD_QUEST_SELECTOR) Say(player, person, subject, subject.Step);
        else if (type == EForwardType.FORWARD_QUEST) Decide(player, person, subject);
        else if (_steps[quest].FirstOrDefault(step => step.Id == answer.Fid) is { } next) Say(player, person, subject, next);
        else End(player, person.Id);
    }

    /// <summary>Asks a local hero to come along. If he does, the last answer isn't a goodbye.</summary>
    private void AskAlong(Player player, TableRow person, Person local)
    {
        var words = world.Part<TalkPart>().AskAlong(local, player.Hero).In(player.Language);
        Say(player, person, words, [world.Part<TroopsPart>().AreTogether(local.Id, player.UserId)
            ? Answer(Goodbye, EForwardType.FORWARD_DIALOG, world.Words(player.Language, "talk_lets_go"))
            : GoodbyeIn(player.Language)]);
    }

    /// <summary>What there is to talk about, and where that talk begins.</summary>
    private sealed record Subject(Quest Quest, TableRow Step);

    /// <summary>True if the hero can speak to this person where he is.</summary>
    private bool IsNear(Hero hero, TableRow person)
    {
        var place = world.Part<PlacesPart>().PlaceOf(hero);
        if (Person.IsLocal(person.Id)) return world.Part<CrowdPart>().LocalsIn(place.Id).Any(local => local.Id == person.Id);
        return MapWriter.LivesAt(person, place) || place.List("offers").Contains(person.Key);
    }

    private IEnumerable<Subject> SubjectsOf(Hero hero, TableRow person)
    {
        var taken = quests.TakenBy(hero).ToLookup(quest => quests.IsDone(hero, quest));
        var offered = quests.OfferedTo(hero).Where(quest => quest.Giver == person.Id)
            .ToLookup(quest => _steps[quest.Id].Any(static step => step["when"] == "already") && quests.IsDone(hero, quest));
        return Steps(taken[true].Where(quest => quest.Taker == person.Id), "done")
            .Concat(Steps(offered[true], "already")).Concat(Steps(offered[false], "offer"))
            .Concat(Steps(taken[true].Where(quest => quest.Taker != person.Id), "sent"))
            .Concat(Steps(taken[false].Concat(taken[true].Where(quest => quest.Task == "talk" && quest.Taker != person.Id)), "active"));

        IEnumerable<Subject> Steps(IEnumerable<Quest> about, string when) =>
            from quest in about from step in _steps[quest.Id] where step["when"] == when && step.Int("person") == person.Id select new Subject(quest, step);
    }

    /// <summary>What is talked about without any quest. The first step begins it.</summary>
    private IEnumerable<TableRow> SmallTalkOf(TableRow person) => _steps[0].Where(step => step.Int("person") == person.Id);

    private void Greet(Player player, TableRow person)
    {
        var next = quests.AwaitingGrowthOf(player.Hero).FirstOrDefault(quest => quest.Giver == person.Id && IsAnnounced(quest));
        if (SubjectsOf(player.Hero, person).FirstOrDefault() is { } subject) Say(player, person, subject, subject.Step);
        else if (next is not null) Say(player, person, Announce(player.Hero, next), AnswersTo(null, AnnouncementOf(next)!, player.Language));
        else if (SmallTalkOf(person).FirstOrDefault() is { } chat) Chat(player, person, chat);
        else Say(player, person, person.Said("says", player.Language), person["kind"] == "player"
            ? [Answer(ComeAlong, EForwardType.FORWARD_DIALOG, world.Words(player.Language, "talk_come_along")), GoodbyeIn(player.Language)] : [GoodbyeIn(player.Language)]);
    }

    private QuestForward GoodbyeIn(string language) => Answer(Goodbye, EForwardType.FORWARD_DIALOG, world.Words(language, "talk_goodbye"));

    /// <summary>Whether the giver speaks of it before the hero is grown enough.</summary>
    public bool IsAnnounced(Quest quest) => AnnouncementOf(quest) is not null;

    /// <summary>What the giver says of a quest to come: from which level on, and for what. Behind it stands how the hero gets there.</summary>
    public string Announce(Hero hero, Quest quest)
    {
        var camp = world.Part<TravelPart>().BestCampFor(hero);
        var words = AnnouncementOf(quest)!.Said("says", hero.Language).Replace("{level}", $"{quest.Level}", StringComparison.Ordinal);
        var way = world.Words(hero.Language, "errand_grow", ("count", Traits.ExperienceFor(quest.Level) - hero.Experience),
            ("place", camp.Said("name")), ("map", world.Tables["places"].Find(camp.Int("map"))!.Said("name")));
        return $"{words}<br>{way}";
    }

    private TableRow? AnnouncementOf(Quest quest) => _steps[quest.Id].FirstOrDefault(static step => step["when"] == "later");

    private void Chat(Player player, TableRow person, TableRow step) => Say(player, person, step.Said("says", player.Language), AnswersTo(null, step, player.Language));

    /// <summary>Sends words with their answers. "{clanless}" becomes advice whom to invite into a clan, or nothing when all have one.</summary>
    private void Say(Player player, TableRow person, string words, IEnumerable<QuestForward> answers, int quest = 0)
    {
        if (words.Contains("{clanless}", StringComparison.Ordinal))
        {
            var advice = world.Part<ClansPart>().WhoIsFree(player.Hero) is { } free ? world.Words(player.Language, "clan_recruits", ("others", free)) : "";
            words = words.Replace("{clanless}", advice, StringComparison.Ordinal).TrimEnd();
        }
        player.Send(QUEST_DIALOG_RESPONCE, new QuestDialogResponseMessage { QuestId = quest, NpcId = person.Id, NpcPhrase = words, Forwards = [.. answers] });
    }

    private void Say(Player player, TableRow person, Subject subject, TableRow step)
    {
        if (step["when"] == "active" && step.Int("person") == subject.Quest.Giver) QuestsPart.HandOver(player.Hero, subject.Quest);
        var others = step["when"] == "more" ? [] : SubjectsOf(player.Hero, person).Where(other => other.Quest != subject.Quest)
            .Select(other => Answer(other.Quest.Id, EForwardType.FORWARD_QUEST_SELECTOR, other.Quest.Name(player.Language)))
            .Concat(SmallTalkOf(person).Take(1).Select(chat => Answer(chat.Id, EForwardType.FORWARD_DIALOG, world.Words(player.Language, $"talk_{chat.Key}"))));
        var words = step.Said("says", player.Language);
        if (step.List("answers_to").Contains("take")) words += $"<br>{quests.GainsOf(subject.Quest, player.Language)}";
        Say(player, person, words,
            AnswersTo(subject.Quest, step, player.Language).Concat(others).OrderBy(answer => answer.ForwardId == Goodbye), subject.Quest.Id);
    }

    private static IEnumerable<QuestForward> AnswersTo(Quest? quest, TableRow step, string language) =>
        step.List($"answers_{language}").Zip(step.List("answers_to"), (text, goal) => AnswerTo(quest, step, text, goal));

    private static QuestForward AnswerTo(Quest? quest, TableRow step, string text, string goal) => goal switch
    {
        "take" => Answer(quest!.Id, EForwardType.FORWARD_QUEST, text, EForwardIcon.NEW_QUEST),
        "reward" => Answer(quest!.Id, EForwardType.FORWARD_QUEST, text, EForwardIcon.ACTIVE_QUEST),
        "bye" when quest is { IsFight: true } && step["when"] == "active" => Answer(quest.Id, EForwardType.FORWARD_QUEST, text, EForwardIcon.ACTIVE_QUEST),
        "bye" => Answer(Goodbye, EForwardType.FORWARD_DIALOG, text),
        _ => Answer(int.Parse(goal, System.Globalization.CultureInfo.InvariantCulture), EForwardType.FORWARD_DIALOG, text),
    };

    private static QuestForward Answer(int id, EForwardType type, string text, EForwardIcon icon = EForwardIcon.NONE) =>
        new() { ForwardId = id, ForwardType = (int)type, ForwardText = text, ForwardIcon = (int)icon };

    /// <summary>The hero takes a quest, hands it in, or goes into the fight that it consists of.</summary>
    private void Decide(Player player, TableRow person, Subject subject)
    {
        var (hero, quest) = (player.Hero, subject.Quest);
        End(player, person.Id);
        switch (subject.Step["when"])
        {
            case "done": quests.Reward(hero, quest); break;
            case "offer": Take(player, person, quest); break;
            case "already": // the task was done before the quest was taken
                Take(player, person, quest);
                if (quest.Taker == person.Id) quests.Reward(hero, quest);
                break;
        }
        if (quest.IsFight && subject.Step["when"] != "done") quests.Fight(hero, quest);
    }

    private void Take(Player player, TableRow person, Quest quest)
    {
        if (quests.Take(player.Hero, quest) is > 0 and var worth) Say(player, person, world.Words(player.Language, "errand_bought", ("silver", worth)), [GoodbyeIn(player.Language)]);
    }

    /// <summary>Without a phrase the talk is over.</summary>
    private static void End(Player player, int person) => player.Send(QUEST_DIALOG_RESPONCE, new QuestDialogResponseMessage { NpcId = person });
}
