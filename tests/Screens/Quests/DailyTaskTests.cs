/*
 * Plays the daily tasks, the dialog of a new level and the chest of the day on a whole Journey,
 * with a client and a world that answers it. Tests act through keys and clicks, or let the Hero
 * send a message as the server would, and then wait with Until for a state of the scene, since
 * answers and windows take some frames. Asked counts the requests of a name, which shows what the
 * client has really sent. Several tests end with such a wait instead of an assertion.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Quests;

public sealed class DailyTaskTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void The_tasks_can_be_read_again_after_a_journey_that_began_while_they_were_open()
    {
        const int fair = 18;
        Open();
        _journey.Beside.World.Part<PlacesPart>().Enter(_journey.Hero.Hero, fair);
        _journey.Until(() => _journey.Arrivals == 2).Turn(20);
        // The window must be gone after the journey, or the second Open would find the old one and
        // prove nothing.
        Assert.Null(_journey.Stage.Find<DailyTasksWindow>());
        Open();

        void Open() => _journey.Push(Key.T).Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(20);
    }

    [Theory]
    [InlineData(Key.T)]
    [InlineData(Key.B)]
    public void A_new_level_that_comes_while_a_large_window_is_open_is_read_after_it(Key opens)
    {
        _journey.Push(opens).Until(() => !_journey.Get<ModalDialogList>().IsEmpty()).Turn(30);
        _journey.Hero.Hero.Learn(100);
        _journey.Get<INetworkConnection>().SendRequest(new UserLevelUpGetDialogRequest()); // asked for just before the window opened
        // Waits for the request to be seen and gives its answer 60 more turns. Otherwise the
        // dialog could be missing below merely because nothing had arrived yet.
        _journey.Until(() => _journey.Asked(nameof(USER_LEVEL_UP_GET_DIALOG)) > 0).Turn(60);
        Assert.Null(_journey.Stage.Find<LevelupDialog>());
        // Both must hold together: the list of dialogs is empty and the dialog of the new level
        // has come, without being asked for again.
        _journey.Push(Key.Escape).Until(() => _journey.Get<ModalDialogList>().IsEmpty() && _journey.Stage.Find<LevelupDialog>() is not null);
    }

    /// <summary>"OK" would only say that a skill has to be chosen first.</summary>
    [Fact]
    public void Return_leads_to_the_skills_of_a_new_level_first()
    {
        var level = _journey.Stage.Dialogs().ByPlayerBefore.Show<LevelupDialog, UserLevelUpGetDialogResponseMessage>(new() { Level = 2, DialogType = 2, SelectableMasteries = [new() { MasteryId = 1, SkillId = 1, SkillLevel = 1 }] });
        // After both presses the only skill on offer must be chosen and the focus be on the button
        // that confirms it.
        _journey.Turn(90).Push(Key.Enter).Push(Key.Enter).Turn(5);
        Assert.Equal((1, level.ConfirmButton.Object), (level.SelectedMastery, _journey.Client.Pointer.Keys.Focused));
    }

    [Fact]
    public void A_click_on_the_reward_closes_the_tasks_like_any_other()
    {
        _journey.Get<DailyTasksWindowController>().OpenByButton();
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(120);
        _journey.Click(_journey.Stage.Find<DailyTasksWindow>()!.Scrolls[0].RewardImage.Object).Until(() => _journey.Stage.Find<DailyTasksWindow>() is null);
    }

    /// <summary>Its button goes, and the second click would fall on the ground behind the tasks.</summary>
    [Fact]
    public void Whoever_asks_for_another_task_with_two_clicks_can_read_it()
    {
        _journey.SignInAgain(static hero => hero.Level = 2);
        _journey.Get<DailyTasksWindowController>().OpenByButton();
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(120);
        var window = _journey.Stage.Find<DailyTasksWindow>()!;
        // Both are taken before the first click: the object because the window may drop its
        // button, and the count because only the difference matters.
        var (button, asked) = (window.Scrolls[0].RefuseTaskButton.Object, _journey.Asked("TARVO3D_REFUSE_DAILY_TASK_REQUEST"));
        _journey.Click(button);
        // Twelve more clicks follow the first, two turns apart, so some fall before the answer and
        // some may fall after the button has gone. Only one request may result, and none of the
        // clicks may close the window.
        for (var i = 0; i < 12; i++) _journey.Click(button).Turn(2);
        Assert.Equal(asked + 1, _journey.Asked("TARVO3D_REFUSE_DAILY_TASK_REQUEST"));
        Assert.False(window.Object.IsDestroyed);
    }

    [Fact]
    public void All_tasks_that_one_deed_brings_on_are_read()
    {
        // The two messages go out with no turn between them, so the second must add a card and not
        // replace the first.
        foreach (var task in (int[])[3, 4])
            _journey.Hero.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = task, Counter = 1, MaxCounter = 3 }] });
        _journey.Until(() => _journey.Stage.Find<DailyTasksProgressWidgetManager>() is { Count: 2 });
    }

    [Fact]
    public void Cards_of_tasks_leave_the_chest_free_and_wait_until_nobody_speaks()
    {
        _journey.Click("veda").Until(() => _journey.Stage.Find<QuestDialog>() is not null);
        foreach (var task in (int[])[1, 3, 4])
            _journey.Hero.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = task, Counter = 1, MaxCounter = 3 }] });
        _journey.Turn(60);
        // 60 turns have passed since the three messages, so the cards are being held back by the
        // open conversation and are not just late.
        Assert.Null(Cards);
        // Of three tasks only two get a card at the same time, and 60 turns later there are still
        // two. The count falls to 1 only afterwards.
        _journey.Push(Key.Escape).Until(() => Cards is { Count: 2 }).Turn(60);
        Assert.Equal(2, Cards!.Count);
        _journey.Until(() => Cards is { Count: 1 });
    }

    [Fact]
    public void Whoever_hurries_on_still_sees_the_chest_of_the_day()
    {
        var (stage, loader) = (_journey.Stage, _journey.Get<AssetLoader>());
        _journey.Until(() => stage.Find<DailyBonusChest>() is not null);
        const int longQueue = 2000; // the chest is still to come when the player hurries on
        // These orders stand in the loader's queue ahead of the chest, which therefore cannot be
        // ready when the queue is cleared.
        for (var others = 0; others < longQueue; others++) loader.LoadAssets([new("database/database.assetbundle", EAssetType.Asset)], null);
        // Makes the client take the old chest away and order a new one. The wait for its absence
        // keeps the last check from finding the old one.
        _journey.Hero.Send(LOGON_CONTINUOS_DAY_RESPONSE, new SingleIntMessage(1));
        _journey.Until(() => stage.Find<DailyBonusChest>() is null).Turn(2);
        loader.Clear(); // as each change of place does
        // The chest must come although Clear has emptied the queue in which its order was waiting.
        _journey.Until(() => stage.Find<DailyBonusChest>() is not null);
    }

    [Fact]
    public void Tab_and_Return_take_what_the_chest_of_the_day_holds()
    {
        var stage = _journey.Stage;
        _journey.Until(() => stage.Find<OpenDailyChestButton>() is not null).Stage.Find<OpenDailyChestButton>()!.OpenChest();
        // Each key is pushed only when its step is ready: Return after ReadyForStep2, then Tab and
        // Return once the container has a button. Pressed earlier, they could miss what they are
        // meant for.
        _journey.Turn(30).Click(stage.Find<OpenDailyChestButton>()!).Until(() => stage.Find<DailyBonusWindow>() is { ReadyForStep2: true }).Turn(30).Push(Key.Enter)
            .Until(() => stage.Find("GetThingsButtonContainer")?.GetInTree<Button>() is not null).Turn(60).Push(Key.Tab).Push(Key.Enter)
            .Until(() => stage.Find<DailyBonusWindow>() is null);
    }

    /// <summary>
    /// Looked up anew at each use, so a wait sees the present state. It is null as long as no
    /// manager is in the scene.
    /// </summary>
    private DailyTasksProgressWidgetManager? Cards => _journey.Stage.Find<DailyTasksProgressWidgetManager>();
}
