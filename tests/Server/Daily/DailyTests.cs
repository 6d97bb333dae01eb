/*
 * Checks the daily chests and the daily tasks through a signed-in Visitor whose days are moved on
 * by the game's clock. The constructor builds a world from the entry and the three parts that are
 * needed, and then lets the visitor in. ComeBackAfter ends a visit, passes the days and replaces
 * _visitor, so what was heard before is gone while the hero's things and series live on. Chests
 * and task lists are asked for by request, but victories and fights are reported straight to
 * DailyTasksPart.
 */
using Ostrel.Server;
using Transport.Messages.Responses.Gui.Dailytasks;
using Transport.Messages.Responses.Gui.Logon.Chests;

namespace Ostrel.Tests.Daily;

public sealed class DailyTests : IDisposable
{
    private const int Sentry = 31, Fur = 1101, Tonic = 401, Horseshoe = 341;

    private readonly Together _game = new();
    private readonly DailyTasksPart _tasks;
    /// <summary>
    /// Not readonly, since each return gives a new Visitor; a reference kept from before
    /// ComeBackAfter belongs to the visit that has ended.
    /// </summary>
    private Visitor _visitor;

    public DailyTests()
    {
        _game.World.AddEntry();
        _game.World.Add(new PlacesPart(_game.World));
        _game.World.Add(new ChestsPart(_game.World));
        _game.World.Add(_tasks = new(_game.World));
        _visitor = new(_game.World);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The last day announced during this visit. It is 0 when nothing was announced, as after a
    /// second visit on the same day, so 0 doesn't mean that the series is lost.
    /// </summary>
    private int DayOfSeries => _visitor.Heard<SingleIntMessage>(LOGON_CONTINUOS_DAY_RESPONSE).Select(day => day.Value).LastOrDefault();

    private BooleanStringMessage OpenChest() => _visitor.Ask<BooleanStringMessage>(TARVO3D_GET_DAILY_REWARD_REQUEST, null, TARVO3D_SHOW_DAILY_REWARD_SCENE_RESPONSE);

    private DailyTaskListResponseMessage TasksOfToday() =>
        _visitor.Ask<DailyTaskListResponseMessage>(TARVO3D_GET_DAILY_TASKS_REQUEST, null, TARVO3D_DAILY_TASK_LIST_RESPONSE);

    /// <summary>
    /// The order matters: the visitor has to be gone while the days pass, or they would count as a
    /// night spent signed in, which the tests treat differently.
    /// </summary>
    private void ComeBackAfter(int days)
    {
        _visitor.Lose();
        _game.Pass(TimeSpan.FromDays(days));
        _visitor = _visitor.Return();
    }

    [Fact]
    public void A_chest_is_emptied_once_a_day_and_the_next_one_is_richer()
    {
        // Tuple elements are evaluated from left to right, so the first OpenChest gets the chest
        // and the second finds it empty.
        Assert.Equal((1, true, false), (DayOfSeries, OpenChest().Success, OpenChest().Success));
        Assert.Equal((2, 50m), (_visitor.Hero.Things.Count(Tonic), _visitor.Hero.Money.Talls));
        ComeBackAfter(days: 0);
        Assert.Equal(0, DayOfSeries);

        ComeBackAfter(days: 1);
        Assert.Equal((2, true), (DayOfSeries, OpenChest().Success));
        var shown = _visitor.Heard<GetDailyRewardResponseMessage>(TARVO3D_GET_DAILY_REWARD_RESPONSE).Single();
        Assert.Equal((5, 423, 406), (shown.PreviewItems.Count, shown.PreviewItems[1].Value1, shown.CurrentChestItems.Single().Value1));
        _game.Pass(TimeSpan.FromDays(1)); // the player stays signed in through the night
        _visitor.Say(KEEP_ALIVE_REQUEST);
        Assert.Equal(3, DayOfSeries);
        OpenChest();
        Assert.Equal(1, _visitor.Hero.Things.Count(Horseshoe));
        // Days 4 and 5 are reached without opening a chest, so coming back is enough to keep the
        // series going. After day 5 it begins again at 1.
        for (var day = 4; day <= 5; day++) ComeBackAfter(days: 1);
        Assert.Equal(5, DayOfSeries);
        ComeBackAfter(days: 1);
        Assert.Equal(1, DayOfSeries);
        // This visit makes it day 2. The next one comes two days later, so a day is missed and the
        // series falls back to 1.
        ComeBackAfter(days: 1);
        ComeBackAfter(days: 2);
        Assert.Equal(1, DayOfSeries);
    }

    /// <summary>Another message would begin its count anew.</summary>
    [Fact]
    public void A_chest_that_is_waited_for_in_the_morning_stays()
    {
        _game.Pass(TimeSpan.FromDays(1));
        _visitor.Say(KEEP_ALIVE_REQUEST);
        // One announcement in all: the morning brought no second one, because the chest of day 1
        // was still closed. It opens once, and the day after counts as 2, not 3.
        Assert.Equal((1, true, false), (_visitor.Heard<SingleIntMessage>(LOGON_CONTINUOS_DAY_RESPONSE).Count(), OpenChest().Success, OpenChest().Success));
        ComeBackAfter(days: 1);
        Assert.Equal(2, DayOfSeries);
    }

    /// <summary>So it is promised on the first day.</summary>
    [Fact]
    public void Each_chest_is_worth_more_than_the_last()
    {
        // Worth in silver: the value of each thing times its count, plus the currency, where one
        // gold makes 100 silver and no currency makes 0. A chest with 2 gold and a thing of value
        // 30 would be worth 230.
        decimal[] worth = [.. _game.World.Tables["daily"].Rows.Where(row => row["kind"] == "chest").OrderBy(row => row.Int("count")).Select(row => new DailyGift(row)).Select(gift =>
            gift.Things.Sum(thing => _game.World.Kinds[thing.Thing].Value * thing.Count) + gift.Currency switch { null => 0, ECurrencyType.Gold => 100 * gift.Amount, _ => gift.Amount })];
        // Pairs each chest with the one after it. The comparison is strict, so two chests of equal
        // worth fail as well.
        Assert.All(worth.Zip(worth.Skip(1)), pair => Assert.True(pair.First < pair.Second));
    }

    [Fact]
    public void One_task_may_be_exchanged_and_a_done_one_pays_at_once()
    {
        _visitor.Hero.Level = 1;
        Assert.Equal((3, false), (TasksOfToday().DailyTasks.Count, TasksOfToday().CanRefuse)); // there are only three for beginners
        _visitor.Hero.Level = 2;
        Assert.True(TasksOfToday().CanRefuse);
        // Task 1 is passed over, so that the exchange can't take it off the list.
        var unwanted = TasksOfToday().DailyTasks.First(task => task.TaskId != 1).TaskId;
        var another = _visitor.Ask<DailyTaskMessage>(TARVO3D_REFUSE_DAILY_TASK_REQUEST, new SingleIntMessage(unwanted), TARVO3D_REFUSE_DAILY_TASK_RESPONSE);
        Assert.Contains(TasksOfToday().DailyTasks, task => task.TaskId == another.TaskId);
        Assert.False(TasksOfToday().CanRefuse);
        // The exchange of the day is used up, and the refusal comes as a task with id 0.
        Assert.Equal(0, _visitor.Ask<DailyTaskMessage>(TARVO3D_REFUSE_DAILY_TASK_REQUEST, new SingleIntMessage(another.TaskId), TARVO3D_REFUSE_DAILY_TASK_RESPONSE).TaskId);

        // One victory over another monster and two over the sentry make three, and the first 30
        // silver are there without a visit to anybody. Three more over the sentry bring the second
        // 30.
        _tasks.Count(_visitor.Hero, "beat", target: 42);
        _tasks.Count(_visitor.Hero, "beat", Sentry, times: 2);
        Assert.Equal(30, _visitor.Hero.Money.Talls);
        _tasks.Count(_visitor.Hero, "beat", Sentry, times: 2);
        _tasks.Count(_visitor.Hero, "beat", Sentry);
        Assert.Equal(60, _visitor.Hero.Money.Talls);
    }

    /// <summary>Neither things that were put away before count, nor gifts of a friend.</summary>
    [Fact]
    public void Only_what_was_found_in_a_fight_has_been_brought_home()
    {
        _visitor.Hero.Level = 2;
        // Given before the task is on the list. The loop below then comes back day after day until
        // task 2 is among those of the day.
        _visitor.Hero.Things.Give(Fur, 2);
        while (!TasksOfToday().DailyTasks.Exists(task => task.TaskId == 2)) ComeBackAfter(days: 1);
        // The three new furs join the two old ones, so that five can be moved to the treasury and
        // back. A request follows each move, to give a wrong count its chance to show.
        var (heap, treasury) = (_visitor.Hero.Things.Give(Fur, 3), _game.World.Things.Shelf("treasury", 1));
        var there = _visitor.Hero.Things.Move(heap.Id, treasury, 5);
        _visitor.Say(KEEP_ALIVE_REQUEST);
        treasury.Move(there.Id, _visitor.Hero.Things, 5);
        _visitor.Say(KEEP_ALIVE_REQUEST);
        // Three furs and a tonic from a won fight. The counter must be exactly 3: the tonic
        // doesn't count, and neither do the five furs that were carried about.
        _tasks.CountFight(_visitor.Hero, new() { HasWon = true, Things = [Fur, Tonic, Fur, Fur] });
        Assert.Equal(3, TasksOfToday().DailyTasks.Find(task => task.TaskId == 2)!.Counter);
    }
}
