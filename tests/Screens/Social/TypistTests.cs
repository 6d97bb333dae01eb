using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>Somebody writes without looking up, whatever comes meanwhile and however slow the frames are: every line is said whole, and no key does anything else.</summary>
public sealed class TypistTests : IDisposable
{
    private const int Sentry = 31, Cellars = 1000, Smithy = 13;

    private static readonly string[] Answers =
    [
        nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST), nameof(JOIN_MERCENARY_INVITATION_REQUEST), nameof(TOURNAMENT_CONFIRM_REQUEST), nameof(GLOBALMAP_COMBAT_REQUEST),
        nameof(USER_LEVEL_UP_DEFAULT_LEVELUP), nameof(TARVO3D_GET_DAILY_TASKS_REQUEST), nameof(END_TURN_REQUEST), nameof(COMBAT_REQUEST),
    ];

    private readonly TwoInTown _town = new();
    private readonly List<string> _said = [], _meant = [];

    public TypistTests() => World.Part<ChatPart>().Said += speech =>
    {
        if (speech.Speaker.Hero == Hero) _said.Add(speech.Text);
    };

    private Journey Journey => _town.Journey;
    private World World => Journey.Beside.World;
    private Hero Hero => World.HeroOf(_town.Me)!;

    public void Dispose() => _town.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // he has clicked into the world before each line
    public void Nothing_that_comes_takes_a_key_of_whoever_writes(bool isInLine)
    {
        Action[] arrivals =
        [
            Invite, Whisper, () => Enter(Cellars), Scout, Hire, ShowNews, _town.BeginFight, ShowBox, () => Hero.Player!.FellFoes(),
            () => Journey.Until(() => Journey.Stage.Find<CombatResultDialog>() is not null), () => Journey.Stage.Find<CombatResultDialog>()!.Close(),
            () => Enter(Smithy), LevelUp, EndTask, CallToTournament, () => Enter(Cellars),
        ];
        _town.Open();
        Write("hello\n");
        _meant.Add("hello");
        foreach (var arrive in arrivals)
        {
            if (!isInLine) Journey.Client.Pointer.Keys.Select(null);
            Write("the bag"); // T opens the tasks, B the bag, and a space ends a phase
            arrive();
            Write(" at");
            Journey.Turn(seconds: 3);
            Write(" my place\nmaybe");
            Journey.Turn(10);
            Write(" quick");
            Journey.Turn(seconds: 1);
            Write("ly\n");
            _meant.AddRange(["the bag at my place", "maybe quickly"]);
            Journey.Until(() => _said.Count >= _meant.Count && !Journey.IsLoading, seconds: 1 / 30.0).Turn(5);
            Assert.Equal(_meant, _said);
        }
        foreach (var answer in Answers) Assert.Equal(0, Journey.Asked(answer));
    }

    /// <summary>He does this and that between his sentences, by keys too, and writes them wherever he is then.</summary>
    [Theory]
    [InlineData(22)]
    [InlineData(146)]
    [InlineData(208)]
    [InlineData(270)]
    public void Whoever_plays_and_writes_for_a_quarter_of_an_hour_is_never_misunderstood(int seed)
    {
        const int sentences = 40;
        var random = new Random(seed);
        var hand = new TypingHand(Journey, random, isRussian: random.Next(2) == 0);
        (Action Arrive, bool IsForPeace)[] arrivals =
        [
            (Invite, false), (Whisper, false), (ShowNews, false), (ShowBox, false), (EndTask, false), (() => Hero.Player?.FellFoes(), false), (Scout, true), (Hire, true),
            (LevelUp, true), (CallToTournament, true), (_town.BeginFight, true), (() => Enter(Cellars), true), (() => Enter(Smithy), true), (() => Enter(PlacesPart.Windford), true),
        ];
        _town.Open();
        while (_meant.Count < sentences)
        {
            for (var deeds = random.Next(3); deeds > 0; deeds--)
            {
                hand.DoSomething();
                hand.Wait(0.7, 3.7);
            }
            var asked = Answers.Sum(Journey.Asked);
            var coming = arrivals.Where(one => !one.IsForPeace || !Journey.Get<IUserData>().InCombat).ToArray();
            _meant.Add(hand.Write(random.Next(3) == 0 ? null : coming[random.Next(coming.Length)].Arrive));
            hand.Wait(0.5, random.Next(8) == 0 ? 150 : 4); // after a while he talks no longer
            Journey.Until(() => _said.Count >= _meant.Count || hand.TakeBack(_meant), seconds: 1 / 30.0);
            Assert.Equal(_meant, _said);
            Assert.Equal(asked, Answers.Sum(Journey.Asked));
        }
    }

    /// <summary>Short pieces letter by letter, and long ones within one frame.</summary>
    private void Write(string words)
    {
        foreach (var letter in words)
        {
            Journey.Client.Hand!.Write($"{letter}");
            if (words.Length < 8) Journey.Turn(3);
        }
    }

    private void Invite() => Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = "Anna" });
    private void Whisper() => _town.Whisper("Where are you?");
    private void Scout() => Send(SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(Sentry, 1)] });
    private void Hire() => Send(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 1, Invitator = "Anna" });
    private void ShowNews() => _town.Tell("The mine is yours");
    private void ShowBox() => Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "News", Message = "News" });
    private void LevelUp() => World.Post(() => Hero.Learn(100));
    private void EndTask() => Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = 3, Counter = 3, MaxCounter = 3 }] });
    private void CallToTournament() => Send(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 1, RegistratorLogin = "Anna" });
    private void Send(short id, object message) => Hero.Player!.Send(id, message);
    private void Enter(int place) => World.Post(() => World.Part<PlacesPart>().Enter(Hero, place));
}
