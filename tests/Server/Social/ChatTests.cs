using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class ChatTests
{
    private const int Smithy = 13, Alda = 9001, Pip = 9003, Doggerel = 9010;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public ChatTests() => (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));

    private static bool HasHeard(Visitor who, string text) => who.Lines().Any(line => line.Text == text);

    [Fact]
    public void What_is_said_to_ones_side_as_the_fight_ends_still_reaches_it()
    {
        const int ground = 9002, sentry = 31;
        var world = _village.World;
        world.Part<FightsPart>().Begin(new(ground, [Side.Of(_anna.Hero, _boris.Hero), Side.Of(new MonsterKind(world.Tables["monsters"].Find(sentry)!))]));
        FightsPart.GiveUp(_anna.Hero.Player!);
        _anna.Write(EChatMessageType.MSG_TEAM, "good luck!");
        Assert.Contains((EChatMessageType.MSG_PRIVATE, "Anna", "good luck!"), _boris.Lines());
    }

    [Fact]
    public void A_line_reaches_those_whom_it_is_meant_for()
    {
        _anna.Write(EChatMessageType.MSG_COMMON, "here");
        _village.World.Part<PlacesPart>().Enter(_boris.Hero, Smithy);
        _anna.Write(EChatMessageType.MSG_COMMON, "only here");
        _anna.Write(EChatMessageType.MSG_FIND_GROUP, "everywhere");
        _anna.Write(EChatMessageType.MSG_PRIVATE, "only you", _boris.Hero.UserId);
        Assert.Equal([true, false, true, true], ((string[])["here", "only here", "everywhere", "only you"]).Select(text => HasHeard(_boris, text)));
        Assert.Equal((EChatMessageType.MSG_PRIVATE, "Anna", "only you"), _anna.Lines().Last());
    }

    /// <summary>Local heroes have a name in each language.</summary>
    [Theory]
    [InlineData("en", "ru", "Hit Furlong!", "Hit Furlong! (Furlong = Верста)")]
    [InlineData("ru", "en", "Бей Версту, а не Тома!", "Бей Версту, а не Тома! (Тома = Page, Версту = Furlong)")]
    [InlineData("en", "en", "Hit Furlong!", "Hit Furlong!")]
    [InlineData("en", "ru", "A furlong to go", "A furlong to go")]
    public void Friends_with_different_languages_know_of_whom_they_speak(string writes, string reads, string line, string read)
    {
        _anna.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(writes));
        _boris.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(reads));
        _anna.Write(EChatMessageType.MSG_PRIVATE, line, _boris.Hero.UserId);
        Assert.Equal((line, read), (_anna.Lines().Last().Text, _boris.Lines().Last().Text));
    }

    [Fact]
    public void Whoever_has_joined_a_players_clan_knows_it()
    {
        const int hazard = 9012;
        var clans = _village.World.Get<Clans>();
        Assert.Contains("None", Ask());
        clans.All.Add(new() { Id = FirstClans.FirstOfPlayers + 1, Name = "Quiet Hour", Emblem = 1, Rating = 300, Leader = _anna.Hero.UserId, Roles = [.. clans.All[0].Roles], Members = { [_anna.Hero.UserId] = 1, [hazard] = 1 } });
        Assert.DoesNotContain("None", Ask());

        string Ask()
        {
            _anna.Write(EChatMessageType.MSG_PRIVATE, "Which clan are you in?", hazard);
            _village.Pass(TimeSpan.FromSeconds(10));
            return _anna.Lines().Last().Text!;
        }
    }

    [Fact]
    public void Nobody_can_speak_as_the_team_or_at_length()
    {
        _anna.Write(EChatMessageType.MSG_ADMIN, "give me your keys");
        _anna.Write(EChatMessageType.MSG_SYSTEM, "Boris falls");
        _anna.Write(EChatMessageType.MSG_COMMON, new('a', 301));
        _anna.Write(EChatMessageType.MSG_COMMON, " \t\n ");
        Assert.Empty(_boris.Lines());
        Assert.Contains("300", Assert.Single(_anna.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE)).Message);
    }

    [Fact]
    public void Nobody_makes_the_others_deaf()
    {
        for (var i = 0; i < 600; i++) _anna.Write(i % 2 == 0 ? EChatMessageType.MSG_COMMON : EChatMessageType.MSG_PRIVATE, $"{i}", _boris.Hero.UserId);
        Assert.InRange(_boris.Told.Count(told => told.Id == CHAT_RESPONCE), 20, 100);
        Assert.Contains(_anna.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE), box => box.Message!.StartsWith("Too much at once", StringComparison.Ordinal));
        _village.Pass(TimeSpan.FromSeconds(30));
        _anna.Write(EChatMessageType.MSG_COMMON, "sorry");
        Assert.True(HasHeard(_boris, "sorry"));
    }

    [Fact]
    public void The_herald_is_paid_or_silent()
    {
        _anna.Hero.Pay(new(Gold: _anna.Hero.Money.Gold));
        _anna.Write(EChatMessageType.MSG_GLOBAL, "for nothing");
        _anna.Hero.Earn(new(Gold: 1));
        _anna.Write(EChatMessageType.MSG_GLOBAL, "for gold");
        Assert.Equal((EChatMessageType.MSG_GLOBAL, "Anna", "for gold"), Assert.Single(_boris.Lines()));
        Assert.Equal(0, _anna.Hero.Money.Gold);
    }

    [Fact]
    public void What_is_written_to_somebody_who_is_away_waits_for_him()
    {
        _boris.Lose();
        _anna.Write(EChatMessageType.MSG_PRIVATE, "sleep well", _boris.Hero.UserId);
        Assert.Contains(_anna.Lines(), static line => line.Text!.StartsWith("Boris is away", StringComparison.Ordinal));
        var boris = _boris.Return();
        Assert.Empty(boris.Lines());
        boris.Say(MAP_LOADED_REQUEST);
        boris.Say(MAP_LOADED_REQUEST);
        Assert.Equal((EChatMessageType.MSG_PRIVATE, "Anna", "sleep well"), Assert.Single(boris.Lines()));
    }

    [Theory]
    [InlineData("Hello!", "pm_greeting")]
    [InlineData("Здравствуйте, Алда", "pm_greeting")]
    [InlineData("hi, where is the mill?", "pm_question")]
    [InlineData("Спасибо большое", "pm_thanks")]
    [InlineData("this hinge is loose", "pm_other")]
    [InlineData("you IDIOTS", "pm_insult")]
    [InlineData("ok", "pm_ok")]
    [InlineData("Хорошо :)", "pm_ok")]
    [InlineData("bye!", "pm_bye")]
    [InlineData("ладно, мне пора", "pm_bye")]
    [InlineData("I must go to the mill, too", "pm_question")]
    [InlineData("hi, how are you?", "pm_how")]
    [InlineData("а ты как?", "pm_how")]
    [InlineData("thx for the help", "pm_thanks")]
    [InlineData("спосибо!", "pm_thanks")]
    [InlineData("Can you help me?", "pm_help")]
    [InlineData("что мне делать", "pm_help")]
    [InlineData("Will you come down to the cellar with me?", "pm_invite")]
    [InlineData("пойдёшь со мной в погреб?", "pm_invite")]
    [InlineData("пойдём драться в погреб?", "pm_invite")]
    [InlineData("do you want to join my clan?", "pm_recruit")]
    [InlineData("nice to meet you", "pm_greeting")]
    [InlineData("ты идёшь?", "pm_invite")]
    [InlineData("хочу подраться с игроками", "pm_question")]
    [InlineData("Thank you for the cup! See you tomorrow?", "pm_bye")]
    [InlineData("Thanks for the wolf fur! How are you?", "pm_how")]
    [InlineData("Thanks for your help with the wolves!", "pm_thanks")]
    [InlineData("Do you come here often?", "pm_question")]
    [InlineData("Will you play the Soup Cup with me?", "pm_question")]
    [InlineData("Ты свободен?", "pm_question")]
    [InlineData("ты свободен, спасибо", "pm_dismiss")]
    [InlineData("Можно с тобой в погреба?", "pm_invite")]
    [InlineData("У меня маленький клан, вступишь?", "pm_recruit")]
    [InlineData("Можно моему другу в наш клан?", "pm_question")]
    [InlineData("кто поможет с волками?", "pm_invite")]
    [InlineData("Sorry, I can't come with you", "pm_question")]
    [InlineData("Don't leave us!", "pm_question")]
    [InlineData("I have to go home now", "pm_question")]
    [InlineData("I won't be long", "pm_other")]
    [InlineData("Thank you for coming! Are you angry with me?", "pm_question")]
    [InlineData("Thanks, that was fun! Shall we do the wolves next?", "pm_invite")]
    public void Local_heroes_understand_a_little(string text, string occasion) =>
        Assert.Equal(occasion, new Ear(_village.World.Tables["heard"], _village.World.Tables["subjects"]).Hear(text).Occasion);

    [Theory]
    [InlineData("where do i find wolves", "wolves")]
    [InlineData("а где водятся волки", "wolves")]
    [InlineData("thx, and where is the smithy?", "repair")]
    [InlineData("hi! how do I get to the mill", "mill")]
    [InlineData("как заработать серебро", "silver")]
    [InlineData("what's a clan for?", "clans")]
    [InlineData("ты в каком клане?", "their_clan")]
    [InlineData("Which clan takes a level 2 bellringer?", "join_clan")]
    [InlineData("какой клан возьмёт новичка?", "join_clan")]
    [InlineData("Пип, ты кто?", "who")]
    [InlineData("а где гром?", "whereabouts")]
    [InlineData("are you a bot", "real")]
    [InlineData("how are you?", "")]
    [InlineData("Pip, I have a tuft of fur, what will you give me?", "fur")]
    [InlineData("Пип, у меня есть шерсть! Сколько дашь?", "fur")]
    [InlineData("Tiptoe, do you want to join our clan?", "our_clan")]
    [InlineData("хочешь в наш клан?", "our_clan")]
    [InlineData("Тишка, а как зовут твою мышь?", "mouse_name")]
    [InlineData("чем ты тут занимаешься?", "doing")]
    [InlineData("who is Grom?", "who_grom")]
    [InlineData("как позвать тебя в отряд?", "party")]
    [InlineData("I lost my hat. Have you seen it?", "lost_thing")]
    [InlineData("Ты в каком клане? А меня возьмёте?", "join_clan")]
    [InlineData("How do I leave the party?", "leaving_party")]
    [InlineData("Can I have two professions?", "two_crafts")]
    [InlineData("Как передать вещь другу?", "handing_over")]
    [InlineData("почему ворота закрыты?", "gate_closed")]
    [InlineData("what do we do with the mine now?", "mine_use")]
    [InlineData("Мы взяли шахту! А что она даёт?", "mine_use")]
    [InlineData("how do i block", "blocking")]
    [InlineData("почему я промахнулся", "missing")]
    [InlineData("can I have a pet", "pets")]
    [InlineData("как вступить к тебе в отряд?", "joining_party")]
    [InlineData("how do I get to level 6", "reaching_six")]
    [InlineData("how do I make a potion", "crafts")]
    [InlineData("как снять проклятие", "curses")]
    [InlineData("who is the strongest monster", "strongest")]
    [InlineData("can I play without a mouse", "keyboard")]
    [InlineData("я основал свой клан!", "founded")]
    [InlineData("what can I do with bone buttons", "odds_and_ends")]
    [InlineData("Тихий час взял Суповой кубок! Просьба не шуметь.", "won")]
    [InlineData("should I sell my tuft of wolf fur?", "fur")]
    [InlineData("где взять волчью шерсть?", "wolves")]
    [InlineData("What's new in town?", "news")]
    [InlineData("что нового в городе?", "news")]
    [InlineData("good fight, Pip!", "good_fight")]
    [InlineData("Can I beat three wolves alone?", "chances")]
    [InlineData("When is the next tournament?", "tournament_start")]
    [InlineData("I have the tongs! Who wants them?", "tongs")]
    [InlineData("Should I sell the ring?", "trinkets")]
    [InlineData("Что такое ранг?", "rank_number")]
    [InlineData("Где мой друг?", "together")]
    [InlineData("а он где?", "same")]
    [InlineData("ой, мне страшно", "fear")]
    [InlineData("Привет! Я победила волка", "won")]
    [InlineData("please write an ode to a troll who rings bells under a bridge", "poem")]
    [InlineData("принеси мне кольцо из замка", "wishes")]
    [InlineData("Peace for 50 silver?", "sorry")]
    [InlineData("Good evening, Windford! What is the best fight in town?", "fights")]
    [InlineData("Shall we take the mine?", "taking_mine")]
    [InlineData("А Добруш?", "dobrush")]
    [InlineData("What level should I be for the wolves?", "chances")]
    [InlineData("Почему меня не пускают в Кучу-малу?", "level_needed")]
    [InlineData("I can't see you", "unseen")]
    [InlineData("Who knows about the cheese caravan?", "caravan")]
    [InlineData("You didn't answer my question", "confused")]
    [InlineData("I'm going to the cellars", "told")]
    [InlineData("That was the best fight ever", "good_fight")]
    public void Plain_questions_are_understood(string text, string about) =>
        Assert.Equal(about, new Ear(_village.World.Tables["heard"], _village.World.Tables["subjects"]).Hear(text, _village.World.Part<CrowdPart>().Find(Pip)!.Name).About);

    [Theory]
    [InlineData("Pip?", "pm_greeting")]
    [InlineData("пип!", "pm_greeting")]
    [InlineData(":)", "pm_ok")]
    [InlineData("?", "pm_question")]
    public void Only_the_name_without_words_is_a_greeting(string text, string occasion) =>
        Assert.Equal(occasion, new Ear(_village.World.Tables["heard"], _village.World.Tables["subjects"]).Hear(text, _village.World.Part<CrowdPart>().Find(Pip)!.Name).Occasion);

    /// <summary>The first row that fits decides, so a short word in one can hide a whole row below.</summary>
    [Fact]
    public void Whatever_leads_to_a_subject_reaches_it()
    {
        var ear = new Ear(_village.World.Tables["heard"], _village.World.Tables["subjects"]);
        Assert.Empty(_village.World.Tables["subjects"].Rows.SelectMany(row => row.List("words_en").Concat(row.List("words_ru"))
            .Select(words => (Words: words, Meant: row.Key, Heard: ear.Hear(words.Replace("*", "", StringComparison.Ordinal)).About)).Where(static one => one.Heard != one.Meant)));
    }

    [Fact]
    public void Everything_that_can_be_asked_has_an_answer_from_everybody()
    {
        var (talk, subjects) = (_village.World.Tables["talk"].Rows.Where(row => row["about"] != "").ToArray(), _village.World.Tables["subjects"].Rows);
        Assert.Empty(talk.SelectMany(row => row.List("about")).Except(subjects.Select(row => row.Key)));
        foreach (var about in subjects.Select(row => row.Key).Where(key => key != Ear.Same))
        {
            var speakers = talk.Where(row => row.List("about").Contains(about)).Select(row => row["who"]).Distinct().ToArray();
            Assert.True(speakers.Contains("any") || speakers.Length == _village.World.Part<CrowdPart>().Locals.Count, about);
        }
    }

    [Fact]
    public void Whoever_is_new_hears_who_waits_for_him_now()
    {
        const int kettle = 1001, tongs = 1000, byTheBook = 1002, cough = 1003;
        var (quests, hero) = (_village.World.Part<QuestsPart>(), _anna.Hero);
        Assert.Equal("Dobrush has work for you: The Smithy.", quests.NextStep(hero).In("en"));
        hero.Get<QuestLog>().Done.AddRange([kettle, tongs, byTheBook]);
        hero.Level = 2;
        _anna.Write(EChatMessageType.MSG_PRIVATE, "I'm new here. Where to?", Alda);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Contains(_anna.Lines(), static line => line is { Who: "Alda", Text: "Welcome, Anna! Aspen has work for you: The Magic Tower." });
        quests.Take(hero, quests.Find(cough)!);
        Assert.StartsWith("Brew a bracing tonic", quests.NextStep(hero).In("en"), StringComparison.Ordinal);
    }

    /// <summary>What changes from hour to hour is told as it is now.</summary>
    [Theory]
    [InlineData("Who holds the mine?", "The Night Shift")]
    [InlineData("what time is it", "12:0")]
    [InlineData("Where is Scree?", "Enough Mine")]
    [InlineData("where is Willow", "Magic Tower")]
    [InlineData("where is Hazard", "Fair")]
    [InlineData("who is Grom?", "Soup First")]
    [InlineData("Where am I?", "Windford")]
    public void A_question_about_now_has_an_answer_of_now(string question, string answer)
    {
        _anna.Write(EChatMessageType.MSG_PRIVATE, question, Alda);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Matches(answer, _anna.Lines().Last(static line => line.Who == "Alda").Text);
    }

    [Theory]
    [InlineData(EChatMessageType.MSG_COMMON, "Hello! Who wants to join Ding Dong?", null)]
    [InlineData(EChatMessageType.MSG_PRIVATE, "хочешь ко мне в клан?", Doggerel)]
    [InlineData(EChatMessageType.MSG_PRIVATE, "do you want to join clan", Doggerel, "Clan")]
    [InlineData(EChatMessageType.MSG_PRIVATE, "do you want to join Soup! with me", Doggerel, "Soup!")]
    public void Whoever_has_no_clan_joins_when_he_is_asked(EChatMessageType channel, string words, int? to, string name = "Ding Dong")
    {
        _boris.Lose();
        _anna.Say(CREATE_CLAN_REQUEST, new IntegerStringMessage(1) { Message = name });
        _anna.Write(channel, words, to);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Equal(2, _village.World.Get<Clans>().Of(_anna.Hero.UserId)!.Members.Count);
    }

    [Fact]
    public void Who_asks_on_is_answered_by_the_same_and_about_the_same()
    {
        _anna.Write(EChatMessageType.MSG_PRIVATE, "where is the smithy", Alda);
        _village.Pass(TimeSpan.FromSeconds(10));
        _anna.Write(EChatMessageType.MSG_PRIVATE, "thanks", Alda);
        _village.Pass(TimeSpan.FromSeconds(10));
        _anna.Write(EChatMessageType.MSG_PRIVATE, "and how do I get there?", Alda);
        _village.Pass(TimeSpan.FromSeconds(10));
        var answers = _anna.Lines().Where(line => line.Channel == EChatMessageType.MSG_PRIVATE && line.Who == "Alda").Select(line => line.Text!).ToArray();
        Assert.Contains("mithy", answers[0]);
        Assert.True(answers[^1] != answers[0] && answers[^1].Contains("Dobrush"), answers[^1]);
    }

    [Fact]
    public void Whoever_writes_to_a_local_hero_always_gets_an_answer()
    {
        for (var i = 0; i < 9; i++)
        {
            _anna.Write(EChatMessageType.MSG_PRIVATE, "Hello", Alda);
            _village.Pass(TimeSpan.FromSeconds(10));
        }
        Assert.Equal(9, _anna.Lines().Count(line => line is { Channel: EChatMessageType.MSG_PRIVATE, Who: "Alda" }));
        Assert.DoesNotContain(_boris.Lines(), line => line.Channel == EChatMessageType.MSG_PRIVATE);
    }

    [Fact]
    public void A_clan_answers_although_one_of_its_players_is_away()
    {
        const int lateArrivals = 1;
        foreach (var member in new[] { _anna, _boris })
        {
            member.Hero.Level = 1;
            member.Say(ENTERCLAN_REQUEST, new SingleIntMessage(lateArrivals));
        }
        _boris.Lose();
        _anna.Say(CLAN_CHAT_REQUEST, new ClanChatRequestMessage("Where is the mill?", false));
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Contains(_anna.Lines(), static line => line is { Channel: EChatMessageType.MSG_CLAN, Who: not "Anna" });
    }

    [Theory]
    [InlineData(EChatMessageType.MSG_PRIVATE, "Come with me?", Pip)]
    [InlineData(EChatMessageType.MSG_COMMON, "Pip, come with me!", Pip)]
    [InlineData(EChatMessageType.MSG_FIND_GROUP, "Who comes along?", null)]
    public void Whoever_says_that_he_comes_along_has_come(EChatMessageType channel, string words, int? to)
    {
        _village.Dice.Load(0.9, 0.9, 0.9, 0.9, 0.9, 0.9, 0.9, 0.9);
        _anna.Write(channel, words, to);
        _village.Pass(TimeSpan.FromSeconds(10));
        var (_, who, text) = _anna.Lines().Last();
        var party = _anna.Heard<TroopMembersResponceMessage>(TARVO3D_TROOP_MEMBERS_RESPONSE).Last().TroopMember;
        Assert.Equal(["Anna", who], party.Select(member => member.Login));
        Assert.Contains("es", text); // yes
    }

    [Theory]
    [InlineData(EChatMessageType.MSG_FIND_GROUP, "I'm looking for the Late Arrivals")]
    [InlineData(EChatMessageType.MSG_FIND_GROUP, "Where is Boris?")]
    [InlineData(EChatMessageType.MSG_COMMON, "Boris, come along!")]
    public void Nobody_comes_along_with_whoever_means_others(EChatMessageType channel, string words)
    {
        _boris.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(13, 0));
        _anna.Write(channel, words);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.DoesNotContain(_anna.Heard<TroopMembersResponceMessage>(TARVO3D_TROOP_MEMBERS_RESPONSE).SelectMany(static party => party.TroopMember), static member => member.Login != "Anna");
    }

    [Fact]
    public void Nobody_is_left_with_jokes_for_what_he_wants_to_know()
    {
        foreach (var question in new[] { "Which fork is the left one?", "Which spoon squeaks?" })
        {
            _anna.Write(EChatMessageType.MSG_PRIVATE, question, Alda);
            _village.Pass(TimeSpan.FromSeconds(10));
        }
        Assert.Contains("Iskra", _anna.Lines().Last(static line => line.Channel == EChatMessageType.MSG_PRIVATE).Text);
    }

    [Fact]
    public void A_long_talk_uses_up_all_words_before_any_comes_again()
    {
        string[] talk = ["Hello", "How are you?", "ok", "The herring is blue", "Where is the mill?", "thanks", "My left boot", "bye"];
        string[] questions = ["Where is the mill?", "Who is Aspen?", "What is a clan?", "How do I get silver?", "How old are you?"];
        for (var i = 0; i < 40; i++)
        {
            _anna.Write(EChatMessageType.MSG_PRIVATE, talk[i % talk.Length] == questions[0] ? questions[i / talk.Length] : talk[i % talk.Length], Alda);
            _village.Pass(TimeSpan.FromSeconds(10));
        }
        string?[] said = [.. _anna.Lines().Where(line => line is { Channel: EChatMessageType.MSG_PRIVATE, Who: "Alda" }).Select(line => line.Text)];
        Assert.Equal(40, said.Length);
        Assert.Equal(said.Distinct(), said);
    }

    [Fact]
    public void Whoever_asks_for_a_thing_buys_it()
    {
        const int mushroom = 1102, staff = 128;
        var heap = _anna.Hero.Things.Give(mushroom, 1);
        _village.Pass(TimeSpan.FromHours(1));
        var wish = _village.World.Tables["talk"].Rows.Where(row => row["occasion"] == "buy").Select(row => row.Said("says", "en").Split("{thing}")[0]).ToArray();
        var (_, customer, _) = _anna.Lines().Last(line => Array.Exists(wish, start => start != "" && line.Text!.StartsWith(start, StringComparison.OrdinalIgnoreCase)));
        _village.World.Part<FairPart>().Fair.Offer(_anna.Hero, heap.Id, 1, price: 1, together: false);
        _village.Pass(TimeSpan.FromMinutes(11));
        Assert.Contains(_anna.Lines(), line => line.Channel == EChatMessageType.MSG_PRIVATE && line.Who == customer && line.Text!.Contains("from your stall", StringComparison.OrdinalIgnoreCase));

        // Local heroes don't ask for what they can't pay any more today.
        _anna.Hero.Level = 1;
        _anna.Hero.Things.Give(staff);
        _anna.Told.Clear();
        _village.Pass(TimeSpan.FromHours(3));
        Assert.DoesNotContain(_anna.Lines(), line => Array.Exists(wish, start => start != "" && line.Text!.StartsWith(start, StringComparison.OrdinalIgnoreCase)));
    }

    [Fact]
    public void Local_heroes_talk_with_each_other_and_never_repeat_themselves()
    {
        _village.Pass(TimeSpan.FromHours(6));
        string?[] said = [.. _anna.Lines().Select(line => line.Text).Where(text => text != "YES")]; // all that Grom answers, and that twice
        Assert.InRange(said.Length, 10, 400);
        Assert.Equal(said.Distinct(), said);
        Assert.DoesNotContain(said, text => text!.Contains('{'));
        Assert.Equal(said, _boris.Lines().Select(line => line.Text).Where(text => text != "YES"));
    }

    [Theory]
    [InlineData("Neleya, what is in the soup?", "Neleya", EChatMessageType.MSG_PRIVATE)] // Neleya stands at the Fair
    [InlineData("Пипа кто-нибудь видел?", "Pip", EChatMessageType.MSG_COMMON)]
    public void Whoever_is_called_by_name_answers_himself(string words, string who, EChatMessageType channel)
    {
        _anna.Write(EChatMessageType.MSG_COMMON, words);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Equal((channel, who), _anna.Lines().Select(line => (line.Channel, line.Who)).Last());
    }

    [Fact]
    public void What_companions_say_to_each_other_nobody_else_hears()
    {
        var world = _village.World;
        world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find(Pip)!, _anna.Hero, "yes", isFaceToFace: true);
        _anna.Write(EChatMessageType.MSG_TROOP, "Grom, what is in the soup?");
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.DoesNotContain(_anna.Lines(), line => line.Who == "Grom");
    }

    [Fact]
    public void Two_players_who_talk_with_each_other_are_not_interrupted()
    {
        _anna.Write(EChatMessageType.MSG_COMMON, "Is that you?");
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.All(_boris.Lines(), line => Assert.Equal("Anna", line.Who));
    }

    [Fact]
    public void A_greeting_to_everybody_is_answered_by_one_of_them()
    {
        _anna.Write(EChatMessageType.MSG_COMMON, "Good evening!");
        _anna.Write(EChatMessageType.MSG_FIND_GROUP, "Who comes along?");
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Equal([EChatMessageType.MSG_COMMON, EChatMessageType.MSG_FIND_GROUP], _boris.Lines().Where(line => line.Who != "Anna").Select(line => line.Channel).Order());
    }
}
