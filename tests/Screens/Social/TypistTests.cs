using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>Somebody writes without looking up, whatever comes meanwhile and however slow the frames are: every line is said whole, and no key does anything else.</summary>
public sealed class TypistTests : IDisposable
{
    private const int Sentry = 31, Cellars = 1000, Smithy = 13;

    private readonly TwoInTown _town = new();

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
            () => Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = "Anna" }),
            () => _town.Whisper("Where are you?"),
            () => Enter(Cellars),
            () => Send(SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(Sentry, 1)] }),
            () => Send(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 1, Invitator = "Anna" }),
            () => _town.Tell("The mine is yours"),
            _town.BeginFight,
            () => Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "News", Message = "News" }),
            () => Hero.Player!.FellFoes(),
            () => Journey.Until(() => Journey.Stage.Find<CombatResultDialog>() is not null),
            () => Journey.Stage.Find<CombatResultDialog>()!.Close(),
            () => Enter(Smithy),
            () => World.Post(() => Hero.Learn(100)),
            () => Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = 3, Counter = 3, MaxCounter = 3 }] }),
            () => Send(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 1, RegistratorLogin = "Anna" }),
            () => Enter(Cellars),
        ];
        List<string> said = [], meant = [];
        World.Part<ChatPart>().Said += speech =>
        {
            if (speech.Speaker.Hero == Hero) said.Add(speech.Text);
        };
        _town.Open();
        Write("hello\n");
        meant.Add("hello");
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
            meant.AddRange(["the bag at my place", "maybe quickly"]);
            Journey.Until(() => said.Count >= meant.Count && !Journey.IsLoading, seconds: 1 / 30.0).Turn(5);
            Assert.Equal(meant, said);
        }
        foreach (var answer in (string[])[nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST), nameof(JOIN_MERCENARY_INVITATION_REQUEST), nameof(TOURNAMENT_CONFIRM_REQUEST),
            nameof(GLOBALMAP_COMBAT_REQUEST), nameof(USER_LEVEL_UP_DEFAULT_LEVELUP), nameof(TARVO3D_GET_DAILY_TASKS_REQUEST), nameof(END_TURN_REQUEST), nameof(COMBAT_REQUEST)])
            Assert.Equal(0, Journey.Asked(answer));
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

    private void Send(short id, object message) => Hero.Player!.Send(id, message);
    private void Enter(int place) => World.Post(() => World.Part<PlacesPart>().Enter(Hero, place));
}
