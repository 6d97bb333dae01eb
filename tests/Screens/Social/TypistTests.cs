/*
 * Types chat sentences into the client letter by letter while invitations, whispers, fights,
 * journeys and message boxes arrive from the world, and checks that the sentences are said
 * unbroken and press nothing. Write sends the letters, the world's ChatPart raises Said, and the
 * handler set in the constructor gathers this hero's speeches in _said. The first test compares
 * that list with what was meant after each arrival, so a letter lost anywhere shows at once. The
 * small methods at the end cause the arrivals, by messages to the player or by work posted to the
 * world.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>A player writes in the chat's line while all sorts of things open: each sentence is said whole, and no key does anything else.</summary>
public sealed class TypistTests : IDisposable
{
    private const int Sentry = 31, Cellars = 1000, Smithy = 13;

    /// <summary>
    /// Requests that a stray letter, space or Return could send by pressing a button of something
    /// that has just opened. The count of each must still be zero at the end.
    /// </summary>
    private static readonly string[] Answers =
    [
        nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST), nameof(JOIN_MERCENARY_INVITATION_REQUEST), nameof(TOURNAMENT_CONFIRM_REQUEST), nameof(GLOBALMAP_COMBAT_REQUEST),
        nameof(USER_LEVEL_UP_DEFAULT_LEVELUP), nameof(TARVO3D_GET_DAILY_TASKS_REQUEST), nameof(END_TURN_REQUEST), nameof(COMBAT_REQUEST),
    ];

    private readonly TwoInTown _town = new();
    private readonly List<string> _said = [];

    /// <summary>
    /// Only this hero's own speeches are kept, so what others say can't upset the comparison with
    /// the typed sentences.
    /// </summary>
    public TypistTests() => World.Part<ChatPart>().Said += speech =>
    {
        if (speech.Speaker.Hero == Hero) _said.Add(speech.Text);
    };

    private Journey Journey => _town.Journey;
    private World World => Journey.Beside.World;
    private Hero Hero => World.HeroOf(_town.Me)!;

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Nothing_that_comes_takes_the_cursor_from_the_line()
    {
        // The order matters: foes can be felled only after BeginFight, and the result dialog must
        // have appeared before the next entry closes it.
        Action[] arrivals =
        [
            Invite, Whisper, () => Enter(Cellars), Scout, Hire, ShowNews, _town.BeginFight, ShowBox, () => Hero.Player!.FellFoes(),
            () => Journey.Until(() => Journey.Stage.Find<CombatResultDialog>() is not null), () => Journey.Stage.Find<CombatResultDialog>()!.Close(),
            () => Enter(Smithy), LevelUp, EndTask, CallToTournament, () => Enter(Cellars),
        ];
        var meant = new List<string>();
        foreach (var arrive in arrivals)
        {
            // C is pressed only while no field is being written in.
            if (Journey.Client.Pointer.Keys.Writing is null) Journey.Push(Key.C);
            Write("the bag"); // T opens the tasks, B the bag, and a space ends a phase
            arrive();
            // The second half of the sentence is typed only when the arrival has had time to open
            // and any loading is over, so a cursor taken away would cut the sentence in two.
            Journey.Turn(40).Until(() => !Journey.IsLoading).Turn(10);
            Write(" at my place\n");
            meant.Add("the bag at my place");
            // The further turns let a sentence that was said twice arrive before the lists are
            // compared.
            Journey.Until(() => _said.Count >= meant.Count).Turn(5);
            Assert.Equal(meant, _said);
        }
        foreach (var answer in Answers) Assert.Equal(0, Journey.Asked(answer));
    }

    [Fact]
    public void Words_without_a_cursor_reach_nobody()
    {
        // C isn't pressed first, so there is no line to write in. The sentence still holds spaces
        // and a T, which would act as keys.
        Write("my word is lost\n");
        Journey.Turn(60);
        Assert.Equal((0, null), (Journey.Asked(nameof(CHAT_REQUEST)), _town.Window));
    }

    private void Write(string words)
    {
        foreach (var letter in words)
        {
            // Turns pass between letters, so that a window may open or take the cursor between any
            // two of them.
            Journey.Client.Hand!.Write($"{letter}");
            Journey.Turn(2);
        }
    }

    private void Invite() => Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = "Anna" });
    private void Whisper() => _town.Whisper("Where are you?");
    private void Scout() => Send(SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(Sentry, 1)] });
    private void Hire() => Send(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 1, Invitator = "Anna" });
    private void ShowNews() => _town.Tell("The mine is yours");
    private void ShowBox() => Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "News", Message = "News" });
    private void LevelUp() => World.Post(() => Hero.Learn(100));
    /// <summary>
    /// Three of three makes the task complete.
    /// </summary>
    private void EndTask() => Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = 3, Counter = 3, MaxCounter = 3 }] });
    private void CallToTournament() => Send(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 1, RegistratorLogin = "Anna" });
    private void Send(short id, object message) => Hero.Player!.Send(id, message);
    private void Enter(int place) => World.Post(() => World.Part<PlacesPart>().Enter(Hero, place));
}
