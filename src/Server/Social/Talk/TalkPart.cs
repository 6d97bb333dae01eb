namespace Ostrel.Server;

/// <summary>
/// Lets local heroes talk: with each other where players can hear it, about what players do, and with players who speak to them. They take
/// their time, as if they were typing, and wait for players who fight.
/// </summary>
public sealed class TalkPart : IWorldPart
{
    private static readonly TimeSpan NewsGrowOld = TimeSpan.FromMinutes(10), UntilHeIsDone = TimeSpan.FromSeconds(10);

    private readonly World _world;
    private readonly CrowdPart _crowd;
    private readonly ChatPart _chat;
    private readonly Phrasebook _phrases;
    private readonly SmallTalk _smallTalk;
    private readonly PlayerTalk _playerTalk;

    /// <summary>An event about a hero that no local hero has talked about yet.</summary>
    private sealed class News
    {
        public string? Occasion { get; set; }
        public Topic Topic { get; set; } = new();

        /// <summary>The local hero who has to say it; null for any.</summary>
        public Person? By { get; set; }
        public DateTimeOffset At { get; set; }
        public int? Level { get; set; }
        public int? QuestsDone { get; set; }
    }

    public TalkPart(World world)
    {
        (_world, _crowd, _chat, _phrases) = (world, world.Part<CrowdPart>(), world.Part<ChatPart>(), new(world));
        (_smallTalk, _playerTalk) = (new(world, _crowd, _chat, _phrases), new(world, _crowd, this, _phrases));
        _chat.Said += _playerTalk.Answer;
        _crowd.Moved += SayGoodbyeAndHello;
    }

    /// <summary>Called when a player sees his place. The local heroes there may talk about him, and soon with each other.</summary>
    public void Settled(Player player)
    {
        var hero = player.Hero;
        _world.Later(_phrases.TimeFor(""), () => TalkAbout(hero));
        _smallTalk.Expect(_crowd.PlaceOf(_crowd.Of(player.Hero)));
    }

    /// <summary>Notes an event that local heroes may talk about, now or when the hero is among them again.</summary>
    /// <param name="occasion">As the table of talk calls it: "level", "quest_done", "rare_find"...</param>
    public void Note(Hero hero, string occasion, int thing = 0, int quest = 0, Person? by = null)
    {
        var news = hero.Now<News>();
        (news.Occasion, news.Topic, news.By, news.At) = (occasion, new(hero, thing, quest), by, _world.Now);
        _world.Later(_phrases.TimeFor(""), () => TalkAbout(hero));
    }

    /// <summary>
    /// Notes the end of a fight for local heroes to talk about: the first victory, a rare find, a defeat. Opponents speak for themselves.
    /// </summary>
    public void HearOf(Hero hero, FightEnd end)
    {
        const int rare = 3;
        if (end.IsUndone) return;
        var find = end.Things.Find(thing => _world.Tables["things"].Find(thing)?.Int("rarity") >= rare);
        if (end.HasWon && hero.Get<Deeds>().Victories++ == 0) Note(hero, "first_victory");
        else if (find != 0) Note(hero, "rare_find", find);
        else if (Locals(end.HasWon ? end.Heroes : end.Victors) is [var opponent, ..]) Note(hero, end.HasWon ? "arena_lost" : "arena_won", by: opponent);
        else if (!end.HasWon) Note(hero, "defeat");
    }

    /// <summary>Those of them who are local heroes, in no certain order.</summary>
    private Person[] Locals(IEnumerable<int> heroes)
    {
        Person[] locals = [.. heroes.Select(_crowd.Find).OfType<Person>().Where(person => person.Hero is null)];
        _world.Dice.Shuffle(locals);
        return locals;
    }

    /// <summary>A new level and a quest that is done are news, too, wherever they came from.</summary>
    public void TurnEnds()
    {
        foreach (var hero in _world.Players.Select(player => player.Hero))
        {
            var (news, quests) = (hero.Now<News>(), hero.Get<QuestLog>().Done);
            if (news.Level < hero.Level)
            {
                Note(hero, "level");
                _world.Part<PlacesPart>().Renew(hero.Player!);
            }
            else if (news.QuestsDone < quests.Count) Note(hero, "quest_done", quest: quests[^1]);
            (news.Level, news.QuestsDone) = (hero.Level, quests.Count);
        }
    }

    /// <summary>A local hero says something, if he has words for it. Gives whether he had.</summary>
    /// <param name="to">The person who waits for an answer; null for none.</param>
    /// <param name="listeners">By default those in the same place.</param>
    public bool Speak(Person local, string occasion, Topic topic, EChatMessageType channel = EChatMessageType.MSG_COMMON, Person? to = null, IEnumerable<Person>? listeners = null)
    {
        var place = _crowd.PlaceOf(local);
        topic = topic with { Place = topic.Place > 0 ? topic.Place : place };
        if (WordsFor(local, occasion, topic, isDue: to is not null) is not { } words) return false;
        _chat.Say(channel, local, words, listeners ?? _crowd.In(place), to);
        return true;
    }

    /// <summary>A local hero writes to a player alone, after a moment. There is always an answer.</summary>
    public void Reply(Person local, Hero to, string occasion, int thing = 0, int level = 0) => _world.Later(_phrases.TimeFor(""), () => Whisper(local, new(to, thing, Level: level), occasion));

    /// <summary>Answers what a player has written to a local hero alone.</summary>
    public void Answer(Person local, Hero to, string text) => _playerTalk.Answer(local, to, text);

    /// <summary>Writes to a player alone, who waits for it.</summary>
    internal void Whisper(Person local, Topic topic, string occasion) => _chat.Whisper(local, topic.Player!, Due(local, topic, occasion));

    /// <summary>Asks a local hero face to face to come along, and gives his answer. If it is yes, he has joined already.</summary>
    public Wording AskAlong(Person local, Hero hero)
    {
        var (occasion, level) = _world.Part<TroopsPart>().Ask(local, hero, Ear.Invitation, isFaceToFace: true);
        return Due(local, new(hero, Level: level), occasion);
    }

    /// <summary>Gives words for an answer. There are always some, even if they were said before.</summary>
    private Wording Due(Person local, Topic topic, string occasion)
    {
        topic = topic with { Place = topic.Place > 0 ? topic.Place : _crowd.PlaceOf(local) };
        return WordsFor(local, occasion, topic, isDue: true)!.Value;
    }

    /// <summary>Finds a line and words it; null if there is none. A local hero who says that he sleeps stays asleep.</summary>
    private Wording? WordsFor(Person local, string occasion, Topic topic, bool isDue)
    {
        if (occasion.StartsWith("asleep", StringComparison.Ordinal)) _crowd.LetSleep(local);
        return _phrases.Find(local, occasion, topic, isDue) is { } line ? _phrases.Say(local, line, topic) : default(Wording?);
    }

    private void SayGoodbyeAndHello(Person local, int from, int to)
    {
        if (_crowd.IsBusy(local) || _world.Tables["places"].Find(from)?["kind"] == "ground") return; // no arrival after a fight: he was here before
        foreach (var (place, occasion) in new[] { (from, "leave"), (to, "arrive") })
        {
            if (_crowd.PlayersIn(place).FirstOrDefault(IsListening) is not { } player) continue;
            var topic = new Topic(player.Hero, Place: place);
            if (_phrases.Find(local, occasion, topic) is { } line) _chat.Say(EChatMessageType.MSG_COMMON, local, _phrases.Say(local, line, topic), _crowd.In(place));
        }
    }

    private void TalkAbout(Hero hero)
    {
        var news = hero.Now<News>();
        if (news.Occasion is not { } occasion || hero.Player is not { } player || !IsListening(player)) return;
        if (_world.Now - news.At > NewsGrowOld) news.Occasion = null;
        else if (news.By is { } fighter && _world.Part<FightsPart>().IsFighting(fighter)) _world.Later(UntilHeIsDone, () => TalkAbout(hero)); // the speaker fights on
        else if (news.By is { } by)
        {
            if (IsBeside(by, hero)) Speak(by, occasion, news.Topic);
            news.Occasion = null;
        }
        else if (Somebody(player, local => Speak(local, occasion, news.Topic))) news.Occasion = null;
    }

    /// <summary>True if the local hero stands in the same place as the player's.</summary>
    internal bool IsBeside(Person local, Hero hero) => _crowd.PlaceOf(local) == _crowd.PlaceOf(_crowd.Of(hero));

    /// <summary>Asks those who are in the same place, in no certain order, until one does it.</summary>
    private bool Somebody(Player player, Func<Person, bool> does)
    {
        var locals = _crowd.LocalsIn(_crowd.PlaceOf(_crowd.Of(player.Hero))).ToArray();
        _world.Dice.Shuffle(locals);
        return locals.Any(does);
    }

    internal static bool IsListening(Player player) => player.Hero.Rest != Rest.Fighting;
}
