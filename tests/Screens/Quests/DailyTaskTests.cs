using Ostrel.Client.Quests;
using Ostrel.Engine.Input;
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
        Assert.Null(_journey.Stage.Find<DailyTasksWindow>());
        Open();

        void Open() => _journey.Push(Key.T).Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(20);
    }

    [Fact]
    public void All_tasks_that_one_deed_brings_on_are_read()
    {
        foreach (var task in (int[])[3, 4])
            _journey.Hero.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = task, Counter = 1, MaxCounter = 3 }] });
        _journey.Until(() => _journey.Stage.Find<DailyTasksProgressWidgetManager>() is { Count: 2 });
    }
}
