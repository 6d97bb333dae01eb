/*
 * Checks what people say to a hero and how his quests are offered, taken, counted and rewarded by
 * it. Each test gets a full World with a clock moved by hand and loaded dice, and one Visitor who
 * greets people and picks answers. To get quickly to the point in question, tests write into the
 * hero's QuestLog, give him things or experience, and use Go and Win in place of journeys and
 * fights. Work that is posted to the world is done when Step is called, so such tests step until
 * nothing is left before they look.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Quests;

public sealed class TalkTests
{
    private const int Smithy = 13, Cellars = 1000, Tower = 16, Storehouse = 17, Dobrush = 502, Aspen = 503, Hummock = 505, Iskra = 507, Ribb = 508, Tuppence = 504,
        Tongs = 1000, Kettle = 1001, ByTheBook = 1002, Socks = 1007, KettleThing = 701, Amulet = 301, Fur = 1101, Sentry = 31, PostOne = 100001;

    private readonly HandClock _clock = new();
    private readonly World _world;
    private readonly Visitor _visitor;

    public TalkTests()
    {
        // The dice are loaded so that chance can't change a result, and the log is thrown away.
        // The visitor comes in after AddAll, when the parts that receive him are there.
        _world = new(_clock, _ => { }, dice: new LoadedDice());
        _world.AddAll();
        _visitor = new(_world);
    }

    private QuestsPart Quests => _world.Part<QuestsPart>();
    private Hero Hero => _visitor.Hero;

    /// <summary>
    /// Puts the hero there without a journey. People answer by place, so a test has to call this
    /// before it greets somebody elsewhere.
    /// </summary>
    private void Go(int place) => _world.Part<PlacesPart>().Enter(Hero, place);

    /// <summary>
    /// Reports a victory over one such monster as if it had been fought at that place; no fight
    /// takes place and the hero loses no life.
    /// </summary>
    private void Win(int place, int monster) => Quests.CountVictory(Hero, place, [new(_world.Tables["monsters"].Find(monster)!)]);

    [Fact]
    public void An_errand_goes_from_face_to_face_and_pays_once()
    {
        // Each face is a quest and its state: 0 while it is offered, 1 once it is taken. Here the
        // pair goes from (Kettle, 0) to (Kettle, 1), and when the reward is paid, (Tongs, 0) takes
        // its place.
        Assert.Equal([(Kettle, 0)], _visitor.Faces());
        Go(Smithy);
        var words = _visitor.Greet(Dobrush);
        Assert.EndsWith("<br>Your reward: 60 experience, 10 silver, Whistle Amulet", words.NpcPhrase);
        Assert.Equal((int)EForwardType.FORWARD_QUEST, words.Forwards[0].ForwardType);
        // Accepting ends the talk, which shows as an answer without a phrase.
        Assert.Null(_visitor.Answer(words, words.Forwards[0]).NpcPhrase);
        Assert.Equal([(Kettle, 1)], _visitor.Faces());
        Assert.Equal(1, Hero.Things.Count(KettleThing));

        Hero.Things.TakeKind(KettleThing, 1); // a lost thing is given again
        _visitor.Greet(Dobrush);
        Assert.Equal(1, Hero.Things.Count(KettleThing));

        Go(Tower);
        words = _visitor.Greet(Aspen);
        _visitor.Answer(words, words.Forwards[0]);
        _visitor.Answer(words, words.Forwards[0]); // as if pressed twice
        // Single is the point: the second press must not pay again. The figures are those that
        // Dobrush promised, 60 experience, 10 silver and the amulet, and the kettle is gone from
        // the hero's things.
        var reward = Assert.Single(_visitor.Heard<QuestRewardResponseMessage>(QUEST_REWARD_RESPONSE));
        Assert.Equal((60, 10f, Amulet), (reward.Experience, reward.Cash!.Talls, Assert.Single(reward.Items).Id));
        Assert.Equal((0, 1, 60), (Hero.Things.Count(KettleThing), Hero.Things.Count(Amulet), Hero.Experience));
        Assert.Equal([(Tongs, 0)], _visitor.Faces());
    }

    [Fact]
    public void Whom_Iskra_recommends_for_a_clan_has_none_by_now()
    {
        const int banner = 1006;
        Hero.Level = 5;
        Hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs, ByTheBook, 1003, 1004, 1005, banner]);
        Assert.Contains("Hazard", Advice());
        var clan = _world.Get<Clans>().All[0];
        // Puts the locals into one clan, in its last role; TryAdd leaves those who are members
        // already as they are. With nobody left without a clan, the advice has to change its
        // ending and name no one.
        foreach (var local in _world.Part<CrowdPart>().Locals) clan.Members.TryAdd(local.Id, clan.Roles[^1].Id);
        Assert.EndsWith("your clan.", Advice());

        // Greets anew each time, so that the advice is made from the clans as they are now.
        string Advice()
        {
            var words = _visitor.Greet(Iskra);
            return _visitor.Answer(words, words.Forwards[0]).NpcPhrase!;
        }
    }

    [Fact]
    public void Whoever_brings_good_news_to_the_giver_hears_who_has_the_reward()
    {
        const int mill = 31, grist = 509, stones = 1005, field = 100212, cobble = 51;
        // Taken without a talk, since the test is about what the giver says later. He names Veda
        // after the second victory, when the reward is waiting with her.
        Quests.Take(Hero, Quests.Find(stones)!);
        Go(mill);
        Assert.DoesNotContain("Veda", _visitor.Greet(grist).NpcPhrase);
        for (var i = 0; i < 2; i++) Win(field, cobble);
        Assert.Contains("Elder Veda in Windford", _visitor.Greet(grist).NpcPhrase);
    }

    [Fact]
    public void Whoever_stands_before_the_one_who_waits_begins_to_talk_by_his_face()
    {
        Go(Smithy);
        _visitor.TalkThrough(Dobrush);
        Assert.Equal(EQuestStatus.QUEST_ACTIVE, Status());
        Go(Tower);
        Assert.Equal(EQuestStatus.QUEST_NOT_FOUND, Status());

        // The state follows the hero's place and not just his log. The kettle is on its way in
        // both cases: with Dobrush it is active, but before Aspen, who waits for it, it is
        // reported as not found, so that his face opens the talk.
        EQuestStatus Status() => (EQuestStatus)_visitor.Ask<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_REQUEST, new SingleIntMessage(Kettle), DETAIL_INFO_FACE_RESPONSE).Status;
    }

    [Fact]
    public void Victories_count_from_the_moment_a_quest_is_taken_and_where_it_asks_for_them()
    {
        Hero.Get<QuestLog>().Done.Add(Kettle);
        // Won too early: the quest is not taken yet. The victory further down is won in the wrong
        // place, so the counter still stands at 0.
        Win(PostOne, Sentry);
        Go(Smithy);
        _visitor.TalkThrough(Dobrush);
        Assert.Equal([(Tongs, 1)], _visitor.Faces());
        Win(place: 100004, Sentry);
        Assert.Equal(0, Details(Tongs).Counters[0].Counter);

        // Posted this time, so that the victory is counted in the world's own turn. The next
        // loaded map then brings the news of the reward, once.
        _world.Post(() => Win(PostOne, Sentry));
        while (_world.Step()) { }
        _visitor.Say(MAP_LOADED_REQUEST);
        Assert.Single(_visitor.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.Contains("has your reward"));
        _visitor.TalkThrough(Dobrush);
        Assert.Equal([Kettle, Tongs], Hero.Get<QuestLog>().Done);
    }

    [Fact]
    public void Whoever_leaves_a_town_reads_what_he_has_promised_and_where()
    {
        // Taken without a talk. The hero enters the same map twice and reports it loaded twice,
        // yet the promise is told to him a single time.
        Hero.Get<QuestLog>().Taken[Tongs] = 0;
        Go(Cellars);
        _visitor.Say(MAP_LOADED_REQUEST);
        Go(Cellars); // as after a fight
        _visitor.Say(MAP_LOADED_REQUEST);
        Assert.Single(_visitor.Heard<ChatResponseMessage>(CHAT_RESPONCE), static line => line.Text == "You have promised: The Confiscated Tongs (Post One).");
    }

    [Fact]
    public void Things_may_have_been_there_before_and_are_handed_in()
    {
        // Enough experience for the quest, whose predecessors are then marked as done.
        Hero.Learn(600);
        Hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs, ByTheBook]);
        // Five furs from before the quest count at once, which makes 5 of 6. Three more make
        // eight; six are handed in and two stay.
        Hero.Things.Give(Fur, 5);
        Go(Storehouse);
        _visitor.TalkThrough(Hummock);
        Assert.Equal((5, 6), (Details(Socks).Counters[0].Counter, Details(Socks).Counters[0].Max));
        Hero.Things.Give(Fur, 3);
        Assert.Contains("reward waits", Details(Socks).Goal);
        _visitor.TalkThrough(Hummock);
        Assert.Equal(2, Hero.Things.Count(Fur));
        Assert.Contains(Socks, Hero.Get<QuestLog>().Done);
    }

    [Fact]
    public void Whoever_has_a_banner_already_is_not_asked_why_he_has_none()
    {
        const int banner = 1006, hall = 83, horn = 20000;
        Hero.Learn(600);
        Hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs, ByTheBook]);
        Assert.StartsWith("Still without a clan?", _visitor.Greet(Iskra).NpcPhrase);
        Go(hall);
        // The clan with the lowest level in the table. Iskra's words must turn on whether the hero
        // has a clan at the moment he greets her, and so the quest can be finished in one talk.
        _visitor.Say(ENTERCLAN_REQUEST, new SingleIntMessage(_world.Tables["clans"].Rows.MinBy(clan => clan.Int("level"))!.Id));
        Go(2);
        Assert.StartsWith("You have a banner", _visitor.Greet(Iskra).NpcPhrase);
        _visitor.TalkThrough(Iskra);
        Assert.Contains(banner, Hero.Get<QuestLog>().Done);
        Assert.Equal(1, Hero.Things.Count(horn));
    }

    [Theory]
    [InlineData(705, 1011, 1012, 513, null)] // the captain's key is handed to the person who asks for it
    [InlineData(704, 1012, 1013, 513, 501)]  // the seal goes on to another person
    public void Whoever_has_the_thing_already_is_not_sent_to_win_it_again(int thing, int before, int quest, int giver, int? taker)
    {
        _world.Post(() =>
        {
            Hero.Level = 10;
            // Leans on the ids growing along the story: whatever has a number up to the
            // predecessor's counts as done.
            Hero.Get<QuestLog>().Done.AddRange(Quests.All.Select(other => other.Id).Where(id => id <= before));
            // Two pieces, and none may be left at the end: the quest must not leave a spare key or
            // seal behind.
            Hero.Things.Give(thing, 2);
        });
        while (_world.Step()) { }
        Go(_world.Tables["people"].Find(giver)!.Int("place"));
        Assert.DoesNotContain("chair free", _visitor.Greet(giver).NpcPhrase);
        _visitor.TalkThrough(giver);
        // Without a taker the giver has kept the thing and the quest is already done. With one,
        // the count stands at 1 from the start, and the hero goes straight on to him.
        if (taker is { } other)
        {
            Assert.Equal(1, Details(quest).Counters[0].Counter);
            Go(_world.Tables["people"].Find(other)!.Int("place"));
            _visitor.TalkThrough(other);
        }
        Assert.Contains(quest, Hero.Get<QuestLog>().Done);
        Assert.Equal(0, Hero.Things.Count(thing));
    }

    /// <summary>A hero whose level is too low for the next quest is told so before he goes there.</summary>
    [Fact]
    public void Whoever_sends_the_hero_on_says_from_which_level_he_is_awaited()
    {
        const int firstHour = 3; // until then the story itself brings what it wants
        var steps = _world.Tables["quest_steps"];
        // Looks for quests that want a higher level than the one before them. Where there is no
        // predecessor, Find gives null and the pattern drops the quest.
        foreach (var next in Quests.All.Where(next => next.Level > firstHour && Quests.Find(next.After) is { } before && before.Level < next.Level))
        {
            var before = Quests.Find(next.After)!;
            // The last word of the name, so that "Elder Veda" is also found where somebody just
            // says "Veda".
            var giver = _world.Tables["people"].Find(next.Giver)!.Said("name", "en").Split(' ')[^1];
            var last = steps.Rows.Where(step => step.Int("quest") == before.Id && step.Int("person") == before.Taker && step["when"] is "done" or "already" or "more");
            // A line matters if it names the next giver and is said by somebody else. The English
            // text picks the lines, but the level has to stand in both languages.
            foreach (var step in last.Where(step => step.Said("says", "en").Contains(giver) && before.Taker != next.Giver))
                Assert.All(["en", "ru"], language => Assert.Contains($"{next.Level}", step.Said("says", language)));
        }
    }

    /// <summary>A camp up to the hero's level, without an unbeaten one before it.</summary>
    [Theory]
    [InlineData(2, "", 100003)]
    [InlineData(5, "", 100003)]
    [InlineData(5, "100001", 100004)]
    [InlineData(6, "", 100213)]
    [InlineData(7, "", 100214)]
    [InlineData(5, "100001|100004", 100006)]
    [InlineData(2, "", 100004, 5)] // out of the mine, with nothing easier behind its door
    public void Whoever_has_to_grow_is_sent_where_he_learns_most_now(int level, string beaten, int camp, int from = 0)
    {
        Hero.Level = level;
        // Where the hero stands in the cellars; 0 is used when a case names no position. It
        // matters: at level 2 the answer is 100003 from there, but 100004 from position 5.
        Hero.Get<Travels>().Positions[Cellars] = from;
        // An empty text gives no camp at all, as empty pieces are removed, and "100001|100004"
        // gives two. At level 5, beating 100001 moves the answer from 100003 to 100004, and
        // beating both moves it to 100006.
        foreach (var id in beaten.Split('|', StringSplitOptions.RemoveEmptyEntries)) Camps.Beat(Hero, _world.Tables["places"].Find(int.Parse(id))!);
        Assert.Equal(camp, _world.Part<TravelPart>().BestCampFor(Hero).Id);
    }

    [Fact]
    public void A_hero_who_stands_there_can_be_asked_along()
    {
        const int pip = 9003;
        _visitor.Greet(pip);
        // Built by hand instead of taken from the greeting, so the test depends on the id of the
        // question and not on its position among the answers.
        var yes = _visitor.Answer(new() { NpcId = pip }, new() { ForwardId = -2, ForwardType = (int)EForwardType.FORWARD_DIALOG });
        Assert.StartsWith("Yes", yes.NpcPhrase);
        Assert.Equal("Let's go.", Assert.Single(yes.Forwards).ForwardText);
        Assert.True(_world.Part<TroopsPart>().Of(Hero.UserId)!.Has(pip));
    }

    [Fact]
    public void Nobody_talks_across_the_country_or_about_quests_of_others()
    {
        Assert.Null(_visitor.Greet(514).NpcPhrase); // she is at her lake, far from here
        Go(Tower);
        // A client may send any id. The answers here name a quest that the hero isn't offered,
        // once as the choice and once as the quest talked about; both get no words, and nothing is
        // taken.
        Assert.Null(_visitor.Answer(new() { NpcId = Aspen }, new() { ForwardId = 1013, ForwardType = (int)EForwardType.FORWARD_QUEST }).NpcPhrase);
        Assert.Null(_visitor.Answer(new() { NpcId = Aspen, QuestId = 1013 }, new() { ForwardId = 50, ForwardType = (int)EForwardType.FORWARD_DIALOG }).NpcPhrase);
        Assert.Empty(Hero.Get<QuestLog>().Taken);
        // Shows that Aspen does talk to this hero, so the silence before was meant for the quest.
        Assert.NotNull(_visitor.Greet(Aspen).NpcPhrase);
    }

    [Fact]
    public void The_sergeant_opens_his_yard_as_often_as_it_takes()
    {
        Hero.Learn(100);
        Hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs]);
        // The talk itself opens the fight. It is then abandoned, and after eleven minutes it must
        // be over without the player, or he could never try again.
        _visitor.TalkThrough(Ribb);
        Assert.True(FightsPart.IsFighting(Hero));
        _visitor.Lose(); // the player doesn't come back to it
        Pass(TimeSpan.FromMinutes(11));
        var returned = _visitor.Return();
        Assert.False(FightsPart.IsFighting(Hero));

        returned.TalkThrough(Ribb);
        new Duellist(returned, _clock, _world).Fight();
        // The victory is counted when the fight ends, but the quest isn't done until the hero
        // talks to Ribb again.
        Assert.Equal(1, Hero.Get<QuestLog>().Taken[ByTheBook]);
        returned.TalkThrough(Ribb);
        Assert.Contains(ByTheBook, Hero.Get<QuestLog>().Done);
        Assert.False(FightsPart.IsFighting(Hero));
    }

    [Fact]
    public void The_sentry_sits_down_rather_than_let_a_newcomer_fall()
    {
        Hero.Learn(100);
        Hero.Get<QuestLog>().Done.Add(Kettle);
        Hero.Get<QuestLog>().Taken[Tongs] = 0;
        Go(Cellars);
        _visitor.Say(MAP_LOADED_REQUEST);
        // Walks to the first post as a client would: begin the move, let ten seconds pass to
        // arrive, act there and then ask for the fight.
        _visitor.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(1));
        Pass(TimeSpan.FromSeconds(10));
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        // One point of life, so that the next blow would fell him. The victory must count all the
        // same and leave him on the map of the cellars.
        Hero.Condition = Hero.Condition with { Life = 1 };
        _visitor.Say(GLOBALMAP_COMBAT_REQUEST);
        new Duellist(_visitor, _clock, _world).Fight();
        Assert.Equal((1, Cellars), (Hero.Get<QuestLog>().Taken[Tongs], _world.Part<PlacesPart>().PlaceOf(Hero).Id));
    }

    [Fact]
    public void Whoever_will_need_the_hero_later_says_from_which_level_on()
    {
        _world.Post(() =>
        {
            Hero.Learn(600);
            // With everything up to level 5 done and too little experience for level 6, a single
            // face remains, that of the quest to come.
            Hero.Get<QuestLog>().Done.AddRange(Quests.All.Where(quest => quest.Level <= 5).Select(quest => quest.Id));
        });
        while (_world.Step()) { }
        var (bridge, _) = Assert.Single(_visitor.Faces());
        Assert.Contains("level 6", Details(bridge).Desc);
        // Level 6 begins at 2100 experience, and the hero is told what is still missing; with 600
        // that would be 1500. No cart is offered yet, as there is nothing to do there.
        Assert.Contains($"Experience to go: {2100 - Hero.Experience}", Details(bridge).Desc);
        Assert.Null(Details(bridge).TransferCost);
        Assert.Contains("level 6", _visitor.Greet(Tuppence).NpcPhrase);
        Assert.DoesNotContain(_visitor.Greet(Tuppence).Forwards, answer => answer.ForwardType == (int)EForwardType.FORWARD_QUEST);

        // Until then Iskra knows what an evening is good for, and one can go on asking.
        var words = _visitor.Greet(Iskra);
        // The last answer is left out. Each other one must lead to words with at least one further
        // answer, and the first of these must bring back the opening phrase; words without an
        // answer give null and fail.
        foreach (var answer in words.Forwards.SkipLast(1))
            Assert.Equal(words.NpcPhrase, _visitor.Answer(words, answer) is { Forwards: [var more, ..] } told ? _visitor.Answer(told, more).NpcPhrase : null);
    }

    /// <summary>Aspen hands over a recipe of 10 silver and a bottle, and teaches what a lesson of 20 does.</summary>
    [Fact]
    public void Whoever_has_bought_what_an_errand_brings_gets_his_silver_back()
    {
        const int cough = 1003, spyglass = 424, bottle = 1110, alchemist = 8;
        Hero.Learn(300);
        Hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs, ByTheBook]);
        Hero.Things.Give(501);
        Hero.Things.Give(bottle);
        // The hero already has the recipe and the first level of the craft, so he gets their price
        // instead: 10 + 20 = 30 silver. The bottle is given all the same, and he has two of them
        // afterwards.
        Hero.Professions.Levels[alchemist] = 1;
        var silver = Hero.Money.Talls;
        Go(Tower);
        var words = _visitor.Greet(Aspen);
        Assert.Contains("take 30 silver", _visitor.Answer(words, words.Forwards[0]).NpcPhrase);
        Assert.Equal((silver + 30, 1, 2), (Hero.Money.Talls, Hero.Things.Count(501), Hero.Things.Count(bottle)));
        Assert.True(Hero.Get<QuestLog>().Taken.ContainsKey(cough));

        Hero.Things.Give(spyglass);
        // Rewarded without having been taken, since only the payment matters here. The hero has a
        // spyglass, so he gets 60 silver on top of the 120 and no second one, and the list of
        // things is empty.
        Quests.Reward(Hero, Quests.Find(1009)!);
        var reward = _visitor.Heard<QuestRewardResponseMessage>(QUEST_REWARD_RESPONSE).Last();
        Assert.Equal((120 + 60, 0, 1), (reward.Cash!.Talls, reward.Items.Count, Hero.Things.Count(spyglass)));
    }

    [Fact]
    public void Up_to_level_three_the_story_brings_what_it_wants_without_a_fight_on_the_way()
    {
        Hero.Learn(100); // the first fight
        // Quests with a successor, by rising level. The sort is stable, so within a level they
        // keep the order in which they are listed, and that order has to fit what each one
        // requires.
        foreach (var quest in Quests.All.Where(quest => quest.Level <= 3 && Quests.All.Any(next => next.After == quest.Id)).OrderBy(quest => quest.Level))
        {
            Assert.True(Quests.OfferedTo(Hero).Contains(quest), $"{quest.Name("en")} has to wait with {Hero.Experience} experience");
            // Adds the experience of the monsters that the quest itself makes him beat; 1005 is
            // left out. If rewards and these fights don't suffice for the next quest, the check
            // above fails and names it.
            if (quest.Task == "beat" && quest.Id != 1005) Hero.Learn(_world.Tables["monsters"].Find(quest.Target)!.Int("exp") * quest.Count);
            Quests.Take(Hero, quest);
            Quests.Reward(Hero, quest);
        }
    }

    /// <summary>
    /// Moving the clock does nothing by itself; the steps after it do what has become due, until
    /// none is left.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        _clock.Pass(time);
        while (_world.Step()) { }
    }

    private NpcFaceDetailResponseMessage Details(int quest) =>
        _visitor.Ask<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_REQUEST, new SingleIntMessage(quest), DETAIL_INFO_FACE_RESPONSE);
}
