/*
 * Two tables pair the name of an occasion with the steps that lead to it, and two theories draw
 * their cases from the keys. The steps act on the test instance handed to them and leave the
 * number of the local hero in question in _asked; the theory then lets 65 seconds pass and looks
 * for that number among the fighters. A new entry therefore has to set _asked, through AskAlong or
 * by hand, or the check looks for number 0.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>Local heroes who say that they come are there when it begins. Those who can't say so before.</summary>
public sealed class KeptWordTests
{
    private const int Fanfare = 9014, Alda = 9001, Pip = 9003, Whisper = 9011; // Whisper is of the clan that holds the mine
    private const int LateArrivals = 1, NightShift = 3, Heap = 14, UsAndThem = 19, HelpingHands = 130;

    /// <summary>
    /// The actions take the test as a parameter because the table is static and shared, while each
    /// case needs the village of its own instance.
    /// </summary>
    private static readonly Dictionary<string, Action<KeptWordTests>> Promises = new()
    {
        ["a camp"] = test =>
        {
            test.AskAlong(Fanfare);
            test.AttackPostOne();
        },
        ["the fight for the mine"] = test =>
        {
            test.AskAlong(Fanfare);
            test.GoToWar();
            for (var press = 0; press < 2; press++) test._anna.Say(ATTACK_RESOURCES_REQUEST); // the first one tells against whom
        },
        ["the Heap"] = test =>
        {
            test.AskAlong(Fanfare);
            test.AnnounceHeap();
        },
        ["the Heap, when its host waits already"] = test =>
        {
            test.AnnounceHeap();
            test.AskAlong(Fanfare);
        },
        ["a fight of teams in which he would stand on the other side"] = test =>
        {
            test.Enter(UsAndThem);
            // Asking the first fighter on the notice and then joining its last side is what puts
            // Anna opposite to the place he has on the notice.
            test.AskAlong(test.World.Part<NoticeBoards>().Notices[0].Fighters[0].Who.Id);
            test.JoinLast();
        },
        ["a fight for which he has asked for help himself"] = test =>
        {
            test.Enter(HelpingHands);
            // The one asked is the notice's own host, so the promise and his own call for help
            // meet in the same fight.
            test.AskAlong(test.World.Part<NoticeBoards>().Notices[0].Host!.Id);
            test.JoinLast();
        },
        ["a tournament with drawn teams"] = test =>
        {
            test.AskAlong(Fanfare);
            test.SignUp();
        },
        ["a tournament to which he was invited"] = test =>
        {
            test._village.Dice.Load(0.5);
            test._anna.Say(TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST, new TournamentTeamRegistrationRequestMessage(3) { Main = ["Anna", "Fanfare"] });
            test._asked = Fanfare;
            // Boris's question shows that the invitation already binds Fanfare, though Anna only
            // put his name on the team.
            Assert.Equal("busy", test.World.Part<TroopsPart>().Ask(test.World.Part<CrowdPart>().Find(Fanfare)!, test._village.Join("Boris").Hero, "yes", isFaceToFace: true).Occasion);
        },
        ["the horn"] = test =>
        {
            test.JoinClan();
            test._anna.Hero.Things.Give(HornPart.Horn);
            test.AttackPostOne();
            test._anna.Say(MAP_LOADED_REQUEST);
            test._anna.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(HornPart.Horn, 1));
            // The horn chooses who comes, so he is found as the one local hero who is busy; Single
            // fails when there are none or several.
            test._asked = test.World.Part<CrowdPart>().Locals.Single(test.World.Part<CrowdPart>().IsBusy).Id;
        },
    };

    /// <summary>
    /// Words is a piece of the text in which the refusal has to reach Anna; Act brings about the
    /// obstacle.
    /// </summary>
    private static readonly Dictionary<string, (string Words, Action<KeptWordTests> Act)> Excuses = new()
    {
        ["the fight has begun"] = ("A fight that has begun", test =>
        {
            test.AttackPostOne();
            // The assignment inside the call sets _asked and passes the same number as the
            // addressee.
            test._anna.Write(EChatMessageType.MSG_PRIVATE, "Come and help me!", test._asked = Fanfare);
        }),
        ["his clan is the enemy"] = ("Not against their own clan: Whisper", test =>
        {
            test.AskAlong(Whisper);
            test.GoToWar();
            test._anna.Say(ATTACK_RESOURCES_REQUEST);
            // The first press must only warn, so that Anna can still draw back; the second one
            // attacks without Whisper.
            Assert.False(FightsPart.IsFighting(test._anna.Hero)); // Anna decides anew
            test._anna.Say(ATTACK_RESOURCES_REQUEST);
        }),
        ["the bench has no place for him"] = ("beside you", test =>
        {
            // AskAlong overwrites _asked, so the last one named, Fanfare, is the one who must be
            // left out.
            foreach (var friend in new[] { Alda, Pip, Fanfare }) test.AskAlong(friend);
            test.Enter(UsAndThem);
            test.JoinLast();
        }),
        ["the team has no place for him"] = ("beside you", test =>
        {
            foreach (var friend in new[] { Alda, Fanfare }) test.AskAlong(friend);
            test.SignUp();
        }),
    };

    private readonly Village _village = new();
    private readonly Visitor _anna;
    private int _asked;

    public KeptWordTests()
    {
        _anna = _village.Join("Anna");
        _anna.Hero.Level = 5;
        _anna.Hero.Earn(new(Gold: 5));
    }

    public static TheoryData<string> Occasions => [.. Promises.Keys];
    public static TheoryData<string> Obstacles => [.. Excuses.Keys];

    private World World => _village.World;

    [Theory]
    [MemberData(nameof(Occasions))]
    public void Whoever_says_that_he_comes_is_there(string occasion)
    {
        Promises[occasion](this);
        _village.Pass(TimeSpan.FromSeconds(65));
        // In the Heap he may stand on either side, so the foes are searched too. Single also fails
        // if he is there twice.
        Assert.Single(FightsPart.SideOf(_anna.Hero).Concat(occasion.Contains("Heap") ? FightsPart.FoesOf(_anna.Hero) : []), who => who.Fighter.Id == _asked);
    }

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void Whoever_cannot_come_says_so_before(string obstacle)
    {
        var (words, act) = Excuses[obstacle];
        act(this);
        _village.Pass(TimeSpan.FromSeconds(65));
        Assert.True(FightsPart.IsFighting(_anna.Hero));
        Assert.DoesNotContain(FightsPart.SideOf(_anna.Hero), who => who.Fighter.Id == _asked);
        // The refusal may come as a chat line or as an answer to a request, so both are searched;
        // entries without text are passed over.
        Assert.Contains(_anna.Lines().Select(line => line.Text).Concat(_anna.Heard<BooleanStringMessage>(STANDARD_RESPONCE).Select(answer => answer.Message)), text => text?.Contains(words) == true);
    }

    private void AskAlong(int local) => Assert.Equal("yes", World.Part<TroopsPart>().Ask(World.Part<CrowdPart>().Find(_asked = local)!, _anna.Hero, "yes", isFaceToFace: true).Occasion);

    private void Enter(int place)
    {
        World.Part<PlacesPart>().Enter(_anna.Hero, place);
        _anna.Say(MAP_LOADED_REQUEST);
    }

    private void AttackPostOne()
    {
        _village.WalkToPostOne(_anna);
        _anna.Say(GLOBALMAP_ACTION_REQUEST);
        _anna.Say(GLOBALMAP_COMBAT_REQUEST);
    }

    private void JoinClan() => _anna.Say(ENTERCLAN_REQUEST, new SingleIntMessage(LateArrivals));

    private void GoToWar()
    {
        JoinClan();
        // The relation is set directly between the two clans. JoinClan comes first so that Anna
        // belongs to one of those at war.
        World.Get<Clans>().Relate(LateArrivals, NightShift, ClanRelationKind.War);
        Enter(MinePart.Place);
    }

    private void AnnounceHeap()
    {
        Enter(Heap);
        _anna.Say(CHAOTIC_ANNOUNCE_REQUEST, new ChaoticAnnounceRequestMessage(20, 300, 6, false));
        _anna.Say(MAP_LOADED_REQUEST);
    }

    /// <summary>The notice that was hung up last, on its last side.</summary>
    private void JoinLast()
    {
        _anna.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(_anna.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last(notice => notice.Type == 1).Id));
        _anna.Say(MAP_LOADED_REQUEST);
    }

    private void SignUp() => _anna.Say(TARVO3D_TOURNAMENT_REGISTRATION_REQUEST, new SingleIntMessage(2));
}
