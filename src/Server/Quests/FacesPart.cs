namespace Ostrel.Server;

/// <summary>
/// Tells players which faces belong in the corner of the window: people who have a quest for the hero, or wait for him with one. A click on a
/// face tells more. Without a new quest, the next one to come has a face without a sign, so there is always something to look forward to.
/// </summary>
public sealed class FacesPart(World world, QuestsPart quests, TalksPart talks, Carts carts, Trails trails) : IWorldPart
{
    /// <summary>The status for a face without a sign: the client shows none for a quest that is neither new nor running.</summary>
    private const EQuestStatus NoSign = EQuestStatus.QUEST_SUCCESS;

    /// <summary>The faces that a player has been told of.</summary>
    private sealed class Told
    {
        public List<(Quest Quest, EQuestStatus Status, bool IsDone)>? Faces { get; set; }
    }

    public void Answer(RequestTable requests)
    {
        world.Part<PlacesPart>().Settled += Remind;
        requests.On<SingleIntMessage>(DETAIL_INFO_FACE_REQUEST, (player, id, reply) =>
        {
            if (quests.TakenBy(player.Hero).FirstOrDefault(quest => quest.Id == id.Value) is { } taken) reply(DETAIL_INFO_FACE_RESPONSE, DescribeTaken(player, taken));
            else if (quests.OfferedTo(player.Hero).FirstOrDefault(quest => quest.Id == id.Value) is { } offered) reply(DETAIL_INFO_FACE_RESPONSE, DescribeOffered(player, offered));
            else if (ComesNext(player.Hero) is { } next && next.Id == id.Value) reply(DETAIL_INFO_FACE_RESPONSE, DescribeNext(player, next));
        });
    }

    public void Arrived(Player player) => player.Hero.Forget<Told>();

    /// <summary>Compares the faces with those told before: levels, victories and things change them, by requests of any part.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players)
        {
            var (hero, told) = (player.Hero, player.Hero.Now<Told>());
            var faces = quests.TakenBy(hero).Select(quest => (quest, EQuestStatus.QUEST_ACTIVE, quests.IsDone(hero, quest)))
                .Concat(quests.OfferedTo(hero).Select(quest => (quest, EQuestStatus.QUEST_NOT_FOUND, false))).ToList();
            if (faces.All(face => face.Item2 != EQuestStatus.QUEST_NOT_FOUND) && ComesNext(hero) is { } next) faces.Add((next, NoSign, false));
            if (told.Faces is { } before)
            {
                if (before.SequenceEqual(faces)) continue;
                foreach (var (quest, _, _) in faces.Where(face => face.Item3 && before.Contains((face.quest, EQuestStatus.QUEST_ACTIVE, false)))) TellWhoWaits(hero, quest);
            }
            told.Faces = faces;
            player.Send(NPC_FACES_LIST_RESPONSE, new NpcFacesResponseMessage { Faces = [.. faces.Select(FaceOf)] });
        }
    }

    /// <summary>
    /// A hero who has come from a town to a travel map, where there are no faces, reads in the chat what he has promised, and where on this
    /// map it goes on.
    /// </summary>
    private void Remind(Player player)
    {
        if (FightsPart.IsFighting(player.Hero) || world.Part<TravelPart>().LandOf(player.Hero) is not { } land || world.Part<PlacesPart>().CameFrom(player.Hero) == land.Map) return;
        Wording[] promises = [.. quests.TakenBy(player.Hero).Select(quest => Wording.Of(language =>
            $"{quest.Name(language)} ({PlaceOf(trails.SpotOf(player.Hero, quest, isTaken: true) ?? quest.Place).Said("name", language)})"))];
        if (promises.Length > 0) world.Part<ChatPart>().Tell(player.Hero, world.Words("errand_list", ("errands", Wording.List(promises))));
    }

    private TableRow PlaceOf(int id) => world.Tables["places"].Find(id)!;

    /// <summary>Tells in the chat that a quest is done, and where to go: on travel maps the faces are hidden.</summary>
    private void TellWhoWaits(Hero hero, Quest quest) => world.Part<ChatPart>().Tell(hero, quests.WordOf(quest, quest.Taker, "errand_news"));

    private Quest? ComesNext(Hero hero) => quests.AwaitingGrowthOf(hero).FirstOrDefault(talks.IsAnnounced);

    private static NpcFaceMessage FaceOf((Quest Quest, EQuestStatus Status, bool IsDone) face)
    {
        var person = face.Quest.Waiting(face.Status == EQuestStatus.QUEST_ACTIVE);
        return new()
        {
            QuestId = face.Quest.Id, Status = (int)face.Status, Image = $"npc_{person}", NpcId = person, Level = face.Quest.Level,
        };
    }

    private NpcFaceDetailResponseMessage DescribeOffered(Player player, Quest quest)
    {
        var giver = world.Tables["people"].Find(quest.Giver)!;
        var details = Describe(player, quest, giver, EQuestStatus.QUEST_NOT_FOUND);
        details.Desc = world.Words(player.Language, "errand_offer",
            ("about", giver.Said("about", player.Language)), ("quest", quest.Name(player.Language)), ("place", PlaceOf(giver.Int("place")).Said("name", player.Language)))
            + $"<br>{quests.GainsOf(quest, player.Language)}";
        return details;
    }

    private NpcFaceDetailResponseMessage DescribeNext(Player player, Quest quest)
    {
        var details = Describe(player, quest, world.Tables["people"].Find(quest.Giver)!, EQuestStatus.QUEST_NOT_FOUND);
        (details.Desc, details.TransferCost) = (talks.Announce(player.Hero, quest), null);
        return details;
    }

    private NpcFaceDetailResponseMessage DescribeTaken(Player player, Quest quest)
    {
        var taker = world.Tables["people"].Find(quest.Taker)!;
        var details = Describe(player, quest, taker, EQuestStatus.QUEST_ACTIVE);
        details.Desc = $"{taker.Said("about", player.Language)}<br>{quests.GainsOf(quest, player.Language)}";
        details.QuestName = quest.Name(player.Language);
        var isDone = quest.Task != "talk" && quests.IsDone(player.Hero, quest);
        details.Goal = isDone ? world.Words(player.Language, "errand_done", ("place", PlaceOf(taker.Int("place")).Said("name", player.Language))) : quest.Goal(player.Language);
        if (quest.Task != "talk") details.Counters = [new() { Name = CounterOf(quest, player.Language), Counter = quests.Progress(player.Hero, quest), Max = quest.Count }];
        if (quests.IsDone(player.Hero, quest) && taker.Int("place") == world.Part<PlacesPart>().PlaceOf(player.Hero).Id)
            (details.Status, details.NpcId, details.NpcLocation) = ((int)EQuestStatus.QUEST_NOT_FOUND, taker.Id, taker.Int("place")); // as with a new quest, a click lets him speak at once
        return details;
    }

    /// <summary>Describes a face. Without a person's id if a cart goes to the task, where no person waits.</summary>
    private NpcFaceDetailResponseMessage Describe(Player player, Quest quest, TableRow person, EQuestStatus status)
    {
        var goal = carts.GoalOf(player.Hero, quest, isTaken: status == EQuestStatus.QUEST_ACTIVE);
        var place = goal ?? person.Int("place");
        return new()
        {
            QuestId = quest.Id, Status = (int)status, Name = person.Said("name", player.Language), Avatar = $"npc_{person.Id}",
            NpcId = place == person.Int("place") ? person.Id : null, NpcLocation = place, TransferCost = goal is null ? null : quest.Travel,
        };
    }

    private string CounterOf(Quest quest, string language) => quest.Task switch
    {
        "beat" => world.Tables["monsters"].Find(quest.Target)!.Said("name", language),
        "clan" => world.Tables["places"].Find(quest.Place)!.Said("name", language),
        _ => world.Tables["things"].Find(quest.Target)!.Said("name", language),
    };
}
