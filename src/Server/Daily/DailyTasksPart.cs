/*
 * Keeps a hero's tasks of the day in his saved notes and draws them from the daily table when they
 * are first asked for on a new day. Deeds come in through Count and CountFight, while visits are
 * looked up at the end of each turn. Both find the unfinished tasks with Open and move them on
 * with Advance, which pays the reward and tells the client. Requests only show the list or
 * exchange a task.
 */
namespace Ostrel.Server;

/// <summary>Three small tasks for each day, one of which may be exchanged. The reward comes as soon as a task is done.</summary>
public sealed class DailyTasksPart(World world) : IWorldPart
{
    private const int TasksOfADay = 3;

    private readonly TableRow[] _all = [.. world.Tables["daily"].Rows.Where(static row => row["kind"] == "task")];

    [Saved("tasks of the day")]
    private sealed class Tasks
    {
        /// <summary>
        /// The day for which the tasks were drawn; when it is no longer today, TasksOf draws anew.
        /// </summary>
        public DateOnly Day { get; set; }
        public List<Task> Today { get; init; } = [];
        public bool HasExchanged { get; set; }
    }

    private sealed class Task
    {
        public int Id { get; init; }
        public int Counter { get; set; }

        /// <summary>Places where the hero has been already.</summary>
        public List<int> Seen { get; init; } = [];
    }

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(TARVO3D_GET_DAILY_TASKS_REQUEST, (player, _, _) =>
        {
            var tasks = TasksOf(player.Hero);
            player.Send(TARVO3D_DAILY_TASK_LIST_RESPONSE, new DailyTaskListResponseMessage(CanExchange(player.Hero), requestByButton: true)
            {
                DailyTasks = [.. tasks.Today.Select(task => MessageOf(task))],
            });
        });
        requests.On<SingleIntMessage>(TARVO3D_REFUSE_DAILY_TASK_REQUEST, Exchange)
            .Refused((player, _, why, reply) =>
            {
                player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "gui.dailytasks.window.header", Message = why });
                // The box gives the reason; the empty message still answers the request.
                reply(TARVO3D_REFUSE_DAILY_TASK_RESPONSE, new DailyTaskMessage());
            });
    }

    /// <summary>Counts something that a hero has done for his tasks: the word for it as the table has it, and to whom or with what.</summary>
    public void Count(Hero hero, string deed, int target = 0, int times = 1)
    {
        // A target of 0 in the table takes anything: a "beat" task with 0 counts every monster,
        // one with 7 only monster 7.
        foreach (var task in Open(hero, deed))
            if (RowOf(task).Int("target") is var wanted && (wanted == 0 || wanted == target)) Advance(hero, task, times);
    }

    /// <summary>
    /// Counts a fight for the tasks. Victories have to come in a row: a defeat begins them anew. Of the things only those found in the fight
    /// count, since others could be handed round.
    /// </summary>
    public void CountFight(Hero hero, FightEnd end)
    {
        if (end.IsUndone) return;
        if (end.HasWon) Count(hero, "win");
        else foreach (var task in Open(hero, "win")) task.Counter = 0;
        // Equal moves are counted in one step, so three of a kind advance a task by 3 and send one
        // message.
        foreach (var moves in end.Moves.GroupBy(static move => move)) Count(hero, "dodge", moves.Key, moves.Count());
        foreach (var found in end.Things.CountBy(static thing => thing)) Count(hero, "gather", found.Key, found.Value);
        foreach (var monsters in end.Monsters.GroupBy(static monster => monster.Id)) Count(hero, "beat", monsters.Key, monsters.Count());
    }

    /// <summary>Counts visits of places, which no other part reports.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players)
        {
            var hero = player.Hero;
            foreach (var task in Open(hero, "visit")) Visit(hero, task, world.Part<PlacesPart>().PlaceOf(hero).Id);
        }
    }

    private void Visit(Hero hero, Task task, int place)
    {
        // This runs after each turn, so a hero who stays where he is must not be counted again.
        if (task.Seen.Contains(place)) return;
        task.Seen.Add(place);
        Advance(hero, task, 1);
    }

    /// <summary>
    /// Expects an unfinished task, as Open gives it: a finished one would be paid a second time.
    /// </summary>
    private void Advance(Hero hero, Task task, int times)
    {
        var row = RowOf(task);
        // Stops at the goal: with 4 of 5 done, 3 more give 5, not 7.
        task.Counter = Math.Min(task.Counter + times, row.Int("count"));
        if (IsDone(task)) new DailyGift(row).GiveTo(hero);
        hero.Player?.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [MessageOf(task)] });
    }

    private void Exchange(Player player, SingleIntMessage id, Reply reply)
    {
        var tasks = TasksOf(player.Hero);
        var at = tasks.Today.FindIndex(task => task.Id == id.Value && !IsDone(task));
        if (at < 0 || !CanExchange(player.Hero)) throw new Refusal("task_exchanged");
        // The old task is still in the list while the new one is drawn, so it can't come back at
        // once.
        tasks.Today[at] = Draw(player.Hero, tasks.Today);
        tasks.HasExchanged = true;
        reply(TARVO3D_REFUSE_DAILY_TASK_RESPONSE, MessageOf(tasks.Today[at], isNew: true));
    }

    /// <summary>
    /// Besides the unused exchange there must be a fitting task that isn't in today's list, or Draw
    /// would have nothing to choose from.
    /// </summary>
    private bool CanExchange(Hero hero) => TasksOf(hero) is { HasExchanged: false } tasks && FitFor(hero, tasks.Today).Length > 0;

    private Tasks TasksOf(Hero hero)
    {
        var tasks = hero.Get<Tasks>();
        if (tasks.Day == world.Today && tasks.Today.Count > 0) return tasks;
        // When no task fits the hero, his notes stay as they are, and the next call tries again.
        if (FitFor(hero, []).Length == 0) return tasks;
        (tasks.Day, tasks.HasExchanged) = (world.Today, false);
        // The list is filled with different tasks and stays shorter if too few fit: with two
        // fitting rows the hero gets two.
        tasks.Today.Clear();
        while (tasks.Today.Count < TasksOfADay && FitFor(hero, tasks.Today).Length > 0) tasks.Today.Add(Draw(hero, tasks.Today));
        return tasks;
    }

    /// <summary>
    /// At least one task must fit beyond those in the list; callers check this with FitFor first.
    /// </summary>
    private Task Draw(Hero hero, List<Task> but)
    {
        var fit = FitFor(hero, but);
        return new() { Id = fit[world.Dice.Next(fit.Length)].Id };
    }

    /// <summary>
    /// A hero below level 1 is treated as level 1, so that he gets the first tasks too.
    /// </summary>
    private TableRow[] FitFor(Hero hero, List<Task> but) => [.. _all.Where(row => row.Int("level") <= Math.Max(1, hero.Level) && but.TrueForAll(task => task.Id != row.Id))];

    /// <summary>
    /// A finished task is left out, which is why its reward comes only once. The result is an
    /// array, so counters may change while it is walked through.
    /// </summary>
    private Task[] Open(Hero hero, string deed) => [.. TasksOf(hero).Today.Where(task => RowOf(task)["task"] == deed && !IsDone(task))];
    private TableRow RowOf(Task task) => world.Tables["daily"].Find(task.Id)!;
    private bool IsDone(Task task) => task.Counter >= RowOf(task).Int("count");

    private DailyTaskMessage MessageOf(Task task, bool isNew = false)
    {
        // Only the first thing of the reward is shown, though GiveTo hands out all of them.
        var (row, gift) = (RowOf(task), new DailyGift(RowOf(task)));
        return new()
        {
            TaskId = task.Id, Counter = task.Counter, MaxCounter = row.Int("count"), NewTask = isNew ? true : null,
            CurrencyReward = gift.Currency is { } currency ? new((int)currency, gift.Amount) : null,
            ThingReward = gift.Things.Count == 0 ? null
                : new() { ThingId = gift.Things[0].Thing, Image = world.Tables["things"].Find(gift.Things[0].Thing)!.Key, Quantity = gift.Things[0].Count },
        };
    }
}
