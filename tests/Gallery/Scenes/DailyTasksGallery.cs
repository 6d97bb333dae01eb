using Ostrel.Client.Quests;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Three tasks for today. One is new, one is half done, and one has earned its seal.</summary>
public class DailyTasksGallery : DialogGallery
{
    private static readonly Table Daily = Tables.Read()["daily"];

    public override string Name => "daily";
    public override bool AlsoLarge => true;
    protected virtual DailyTasksWindowParams Tasks => new(new(canRefuse: true, requestByButton: true) { DailyTasks = [Task(1, 1), Task(4, 0, isNew: true), Task(6, 2)] });

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Dialogs().Show<DailyTasksWindow, DailyTasksWindowParams>(Tasks);
        yield return Wait.Seconds(2);
        for (var more = Do(on, window); more.MoveNext();) yield return more.Current;
    }

    protected virtual IEnumerator<Wait> Do(GalleryStage on, DailyTasksWindow window)
    {
        yield break;
    }

    /// <summary>A task of the world's table, as the server tells of it.</summary>
    internal static DailyTaskMessage Task(int id, int counter, bool isNew = false)
    {
        var row = Daily.Find(id)!;
        var task = new DailyTaskMessage { TaskId = id, Counter = counter, MaxCounter = row.Int("count"), NewTask = isNew };
        if (row["currency"] != "") task.CurrencyReward = new(row.Int("currency"), row.Int("amount"));
        else if (row.List("things")[0].Split('*') is [var thing, var count])
            task.ThingReward = new() { ThingId = int.Parse(thing), Image = ThingSamples.Row(int.Parse(thing)).Key, Quantity = int.Parse(count) };
        return task;
    }
}

/// <summary>As many as find room, with the longest texts. Nothing can be exchanged any more.</summary>
public sealed class ManyTasksGallery : DailyTasksGallery
{
    public override string Name => "daily-many";
    public override bool AlsoLarge => false;
    protected override DailyTasksWindowParams Tasks => new(new() { DailyTasks = [Task(8, 1), Task(9, 0), Task(10, 2), Task(2, 3)] });
}

/// <summary>The second scroll is rolled up until the new task has come.</summary>
public sealed class RefusedTaskGallery : DailyTasksGallery
{
    public override string Name => "daily-refused";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Do(GalleryStage on, DailyTasksWindow window)
    {
        window.Scrolls[1].RefuseTaskButton.Click();
        yield return Wait.Seconds(1);
    }
}

/// <summary>A task has just been done.</summary>
public sealed class FinishedTaskGallery : DailyTasksGallery
{
    public override string Name => "daily-done";
    public override bool AlsoLarge => false;
    protected override DailyTasksWindowParams Tasks => new(new() { DailyTasks = [Task(9, 2)] }, IsFinished: true);
}

public sealed class NoTasksGallery : DailyTasksGallery
{
    public override string Name => "daily-none";
    public override bool AlsoLarge => false;
    protected override DailyTasksWindowParams Tasks => new(new());
}

/// <summary>A task has moved on, and there was gold on the way.</summary>
public sealed class TaskProgressGallery : JourneyGallery
{
    public override string Name => "daily-progress";

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        DailyTasksProgressWidgetManager.Show(on.Stage, [DailyTasksGallery.Task(1, 2), new() { TaskId = -999, Counter = 7, MaxCounter = 10 }]);
        yield return Wait.Seconds(1.5);
    }
}
