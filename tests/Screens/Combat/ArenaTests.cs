/*
 * Sends a hero of level 4 to an arena and works its board, its bench and the start of its fight
 * through the client's own buttons and keys. Enter comes first in the tests: it moves the hero in
 * the world and waits until the client has arrived there. A test that goes on to a fight then
 * calls FightersOfTheFight, which follows the bench into the first phase and reads the teams.
 * Client and world belong to one Journey, which Dispose ends.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Combat;

/// <summary>From the board of an arena over its bench into the fight.</summary>
public sealed class ArenaTests : IDisposable
{
    private const int Heap = 14, UsAndThem = 19, HelpingHands = 130;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void An_announced_fight_fills_its_bench_and_begins()
    {
        Enter(Heap);
        var board = _journey.Stage.Find<ChaoticEnterfightView>()!;
        Push(board.CreateButton!);
        Push(board.CreateAnnouncePanel.Object.FindInTree("OkButton")!.Get<Button>()!);
        _journey.Until(() => _journey.Stage.Find<WaitingRoomView>() is not null && !_journey.IsLoading);
        // Enter has raised the hero's level, so this dialog comes over the bench. It has to be
        // closed before B is pushed, or the key would meet the dialog first.
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Stage.Find<LevelupDialog>()!.Close();
        _journey.Turn(2).Push(Key.B).Until(() => _journey.Stage.Find<WaitingRoomView>() is null); // the bag takes the whole screen
        _journey.Until(() => _journey.Stage.Find<WaitCombatCharacterLabel>() is { LoginText.Text.Length: > 0 });
        _journey.Push(Key.Escape).Until(() => _journey.Stage.Find<WaitingRoomView>() is not null).Turn(2);
        // Equal rotations mean that the name lies parallel to the picture and can be read, even
        // after the waiting room has gone and come back.
        Assert.Equal(Camera.Main(_journey.Stage)!.Transform.Turn, _journey.Stage.Find<WaitCombatCharacterLabel>()!.Object.Parent!.Transform.Turn);
        // The array holds team numbers, not fighters: six different ones mean six sides, where a
        // fight of two sides would leave 2.
        Assert.Equal(6, FightersOfTheFight().Distinct().Count());
    }

    /// <summary>People with errands look down on it from above, and can wait.</summary>
    [Fact]
    public void Keys_come_to_the_board_first()
    {
        Enter(Heap);
        _journey.Until(() => _journey.Stage.Resolve<IUserData>().NpcFaces.Count > 0 && _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        while (_journey.Stage.Find<LevelupDialog>() is not null) _journey.Push(Key.Enter).Turn(30);
        _journey.Turn(70).Push(Key.Tab).Turn(2);
        Assert.Equal(_journey.Stage.Find<ChaoticEnterfightView>()!.CreateButton!.Object, _journey.Client.Pointer.Keys.Focused);
    }

    [Fact]
    public void A_side_is_chosen_and_filled()
    {
        Enter(UsAndThem);
        var board = _journey.Stage.Find<TeamEnterfightView>()!;
        // The widgets of the two sides come after the board itself, and index 1 exists only when
        // both are there.
        _journey.Until(() => board.Widgets.Count == 2);
        Push(board.Widgets[1].EnterButton);
        var teams = FightersOfTheFight();
        // Teams such as 1, 1, 1, 2, 2, 2 make two groups of three, whatever the numbers are.
        Assert.Equal([3, 3], teams.GroupBy(team => team).Select(team => team.Count()));
    }

    [Fact]
    public void Whoever_is_refused_reads_why_and_can_go_on()
    {
        Enter(HelpingHands);
        Push(_journey.Stage.Find<QuestEnterFightView>()!.CreateButton!);
        var news = _journey.Until(() => _journey.Stage.Find<HelperBig>() is not null).Stage.Find<HelperBig>()!;
        Assert.Contains("None of your quests", news.Text.Text);
        _journey.Turn(90).Push(Key.Escape).Push(Key.Escape); // a new level lies above, and can be seen by now
        _journey.Until(() => _journey.Stage.Find<HelperBig>() is null);
    }

    private void Enter(int arena)
    {
        // Arrivals is read before the hero is sent off, as the wait below looks for a greater
        // number.
        var (hero, places) = (_journey.Hero.Hero, _journey.Arrivals);
        hero.Level = 4;
        _journey.Until(() => _journey.Get<IUserData>().UserInfo!.Level == hero.Level);
        _journey.Beside.World.Part<PlacesPart>().Enter(hero, arena);
        _journey.Until(() => _journey.Arrivals > places && !_journey.IsLoading);
        _journey.Turn(5);
    }

    /// <summary>The team of each fighter, as soon as the first phase has begun.</summary>
    private int[] FightersOfTheFight()
    {
        // Time hurries on the bench only: models take real time to load, and the fight must not be over before they stand.
        _journey.Until(() => _journey.Stage.Find<WaitingRoomView>() is not null && !_journey.IsLoading);
        // Ends as soon as the room is gone or loading begins, whichever is first, so that the long
        // steps don't reach into the loading.
        _journey.Until(() => _journey.Stage.Find<WaitingRoomView>() is null || _journey.IsLoading, seconds: 0.1);
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading, seconds: 0.005);
        return [.. _journey.Get<IUserData>().Combat()!.Characters.Select(fighter => fighter.Team)];
    }

    private void Push(Button button)
    {
        button.Click();
        _journey.Turn(5);
    }
}
