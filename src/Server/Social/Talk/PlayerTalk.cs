using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>Finds out which local hero answers what a player has said, and on which occasion.</summary>
internal sealed class PlayerTalk(World world, CrowdPart crowd, TalkPart talk, Phrasebook phrases)
{
    private static readonly TimeSpan BreaksOff = TimeSpan.FromMinutes(2);

    private readonly Ear _ear = new(world.Tables["heard"], world.Tables["subjects"]);

    /// <summary>The local hero with whom a player talks, and about what.</summary>
    private sealed class Company
    {
        public int With { get; set; }
        public string About { get; set; } = "";

        /// <summary>True after an answer that was only a joke.</summary>
        public bool WasJoke { get; set; }
        public DateTimeOffset At { get; set; }
    }

    private Clans Clans => world.Get<Clans>();

    /// <summary>Answers a player who has written to a local hero alone.</summary>
    public void Answer(Person local, Hero to, string text) => Reply(local, to, SayOurClan(to, text));

    private void Reply(Person local, Hero to, string text) => world.Later(phrases.TimeFor(""), () =>
    {
        var (occasion, topic) = Consider(local, to, text);
        talk.Whisper(local, topic, occasion);
    });

    /// <summary>Answers what a player has said in a channel.</summary>
    public void Answer(ChatPart.Speech speech)
    {
        var (hero, receiver) = (speech.Speaker.Hero, speech.Receiver);
        speech = speech with { Text = SayOurClan(hero, speech.Text) };
        if (speech.Channel == EChatMessageType.MSG_PRIVATE)
        {
            if (receiver is { Hero: null }) Reply(receiver, hero, speech.Text);
        }
        else if (receiver is null && speech.Channel is EChatMessageType.MSG_COMMON or EChatMessageType.MSG_FIND_GROUP or EChatMessageType.MSG_GLOBAL
            && crowd.Locals.FirstOrDefault(person => Ear.IsCalled(person.Name, speech.Text)) is { } named && !speech.Listeners.Contains(named))
            Reply(named, hero, speech.Text); // a local hero who is elsewhere answers in private; what a party or a clan says stays among them
        else if (receiver is null && IsForAnybody(speech)) world.Later(phrases.TimeFor(speech.Text), () => Join(speech));
        else if (WhoAnswers(speech) is { } speaker) world.Later(phrases.TimeFor(speech.Text), () =>
        {
            var (occasion, topic) = Consider(speaker, hero, speech.Text);
            var isLost = speech.Channel == EChatMessageType.MSG_COMMON && FightsPart.IsFighting(hero); // what is said in a place is forgotten on the way into a fight
            if (isLost) talk.Whisper(speaker, topic, occasion);
            else talk.Speak(speaker, occasion, topic, speech.Channel, crowd.Of(hero), speech.Listeners);
        });
    }

    /// <summary>"Who wants to join Ding Dong?" becomes "Who wants to join our clan?": the tables know no names that players have given.</summary>
    private string SayOurClan(Hero hero, string text) => Clans.Of(hero.UserId) is not { } clan ? text
        : Regex.Replace(text, $@"(?<!\w)(?:{Regex.Escape(clan.Name.English)}|{Regex.Escape(clan.Name.Russian)})(?!\w)", hero.Language == "ru" ? "наш клан" : "our clan", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>
    /// What a local hero does when he is asked to come along or to leave: the occasion for his answer, and the level that he would want. One
    /// who fights beside the hero only answers.
    /// </summary>
    private (string Occasion, int Level) Decide(Person local, Hero hero, string occasion) => occasion switch
    {
        Ear.Dismissal => (world.Part<TroopsPart>().LetGo(local, hero), 0),
        Ear.Invitation when !FightsPart.SideOf(hero).Any(who => who.Fighter.Id == local.Id) => world.Part<TroopsPart>().Ask(local, hero, occasion),
        _ => (occasion, 0),
    };

    /// <summary>
    /// True for a line that looks for company without a name in it. In the tab for that, every line does except thanks and the like.
    /// </summary>
    private bool IsForAnybody(ChatPart.Speech speech)
    {
        var occasion = _ear.Hear(speech.Text).Occasion;
        return (speech.Channel == EChatMessageType.MSG_FIND_GROUP
            ? occasion is Ear.Invitation or Ear.Question or Ear.Help or Ear.Nothing
            : occasion == Ear.Invitation && speech.Channel != EChatMessageType.MSG_TROOP && !IsAmongPlayers(speech) && !speech.Listeners.Any(person => Ear.IsCalled(person.Name, speech.Text)))
            && !IsForSomebody(speech);
    }

    /// <summary>True for a line that names a clan or another player.</summary>
    private bool IsForSomebody(ChatPart.Speech speech) => Clans.All.Select(static clan => clan.Name)
        .Concat(world.Players.Where(player => player.Hero != speech.Speaker.Hero).Select(player => crowd.Of(player.Hero).Name)).Any(name => Ear.Mentions(speech.Text, name));

    private static bool IsAmongPlayers(ChatPart.Speech speech) => speech.Listeners.Any(person => person.Hero is { Player: not null } other && other != speech.Speaker.Hero);

    /// <summary>Lets the first local hero who is willing join the party. If none is, one of them says why not.</summary>
    private void Join(ChatPart.Speech speech)
    {
        var hero = speech.Speaker.Hero;
        (Person Local, string Occasion, int Level)? answer = null;
        foreach (var local in LocalsAwake(speech))
        {
            var (occasion, level) = Decide(local, hero, Ear.Invitation);
            answer = (local, occasion, level);
            if (occasion == Ear.Invitation) break;
        }
        if (answer is not var (speaker, why, least)) return;
        Remember(hero, speaker, "");
        talk.Speak(speaker, why, new(hero, Level: least), speech.Channel, crowd.Of(hero), speech.Listeners);
    }

    /// <summary>
    /// The local hero who answers: the one named, or the last one to answer this player. One of those present answers a greeting or a
    /// question to all; in a party's tab, any line.
    /// </summary>
    private Person? WhoAnswers(ChatPart.Speech speech)
    {
        if (speech.Receiver is not null) return speech.Receiver.Hero is null ? speech.Receiver : null;
        var locals = LocalsAwake(speech);
        if (Array.Find(locals, local => Ear.IsCalled(local.Name, speech.Text)) is { } named) return named;
        var occasion = _ear.Hear(speech.Text).Occasion;
        if (occasion == Ear.Invitation && IsForSomebody(speech)) return null;
        if (occasion == Ear.Recruitment && Array.Find(locals, local => Clans.Of(local.Id) is null && Willingness.TooFarApart(local, speech.Speaker.Hero) is null) is { } free) return free;
        if (IsAmongPlayers(speech) && occasion != Ear.Greeting) return null; // they talk with each other
        var company = speech.Speaker.Hero.Now<Company>();
        if (world.Now - company.At < BreaksOff && Array.Find(locals, local => local.Id == company.With) is { } same) return same;
        return locals.Length > 0 && (occasion != Ear.Nothing || speech.Channel == EChatMessageType.MSG_TROOP) ? locals[0] : null;
    }

    /// <summary>The local heroes who have heard it, in no certain order.</summary>
    private Person[] LocalsAwake(ChatPart.Speech speech)
    {
        Person[] locals = [.. speech.Listeners.Where(person => person.Hero is null && !crowd.IsAsleep(person))];
        world.Dice.Shuffle(locals);
        return locals;
    }

    /// <summary>What a local hero makes of a player's words: the occasion for his answer, and what that is about.</summary>
    private (string Occasion, Topic Topic) Consider(Person local, Hero hero, string text)
    {
        var (company, (occasion, about), place) = (hero.Now<Company>(), _ear.Hear(text, local.Name), 0);
        if (occasion == Ear.Recruitment)
        {
            if (Recruit(local, hero) is var (answer, least)) return (answer, new(hero, Level: least));
            (occasion, about) = (Ear.Question, Clans.Of(hero.UserId) is null ? "own_clan" : about);
        }
        if (crowd.IsAsleep(local)) return ("asleep", new(hero));
        var last = company.With == local.Id && world.Now - company.At < BreaksOff ? company.About : "";
        if (about == Ear.Same) about = last;
        if (about == Ear.Whereabouts) (about, place) = LookFor(text, local);
        if (about == Ear.Here && crowd.PlaceOf(crowd.Of(hero)) is > 0 and var here) (about, place) = (Ear.Whereabouts, here);
        if (about == Ear.TheirClan && Clans.Of(local.Id) is { Id: >= FirstClans.FirstOfPlayers }) about = Ear.NewClan;
        if (about == Ear.MineHolder && Clans.Of(hero.UserId)?.Id == Clans.MineHolder) about = Ear.OurMine;
        var isAtLoss = occasion == Ear.Question && about == "";
        if (isAtLoss && company.WasJoke) about = Ear.Nowhere; // never two jokes running
        company.WasJoke = isAtLoss;
        Remember(hero, local, about == "" ? last : about);
        (occasion, var level) = Decide(local, hero, occasion);
        return (occasion, new(hero, Place: place, Level: level, About: about));
    }

    /// <summary>Invites a local hero into the player's clan. Null if the player can't invite him.</summary>
    private (string Occasion, int Level)? Recruit(Person local, Hero hero) =>
        Clans.Of(hero.UserId) is { } own && own.May(hero.UserId, ClanRight.Invite) && !own.Has(local.Id) ? world.Part<ClansPart>().Ask(local, hero, own) : null;

    /// <summary>Where a person is who is named in a question.</summary>
    private (string About, int Place) LookFor(string text, Person asked)
    {
        var others = crowd.Locals.Where(local => local.Id != asked.Id).Concat(world.Players.Select(player => crowd.Of(player.Hero)));
        return others.FirstOrDefault(other => Ear.Mentions(text, other.Name)) is not { } sought ? (Ear.Nowhere, 0)
            : crowd.PlaceOf(sought) is > 0 and var place ? (Ear.Whereabouts, place) : (Ear.InBed, 0);
    }

    private void Remember(Hero hero, Person local, string about)
    {
        var company = hero.Now<Company>();
        (company.With, company.About, company.At) = (local.Id, about, world.Now);
    }
}
