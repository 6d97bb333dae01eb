using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// Shows the tasks of the day when the player asks for them or has done one, and a small card whenever one has moved on. During a
/// fight all of that waits.
/// </summary>
public sealed class DailyTasksWindowController : IDependent
{
    private static readonly ETarvoScene[] Scenes =
        [ETarvoScene.StaticLocation, ETarvoScene.GlobalMapLocation, ETarvoScene.ChaoticAnnounceLocation, ETarvoScene.QuestAnnounceLocation];

    private const double SecondsForPlace = 0.3;

    private readonly Queue<DailyTaskMessage> _complitedProgressTasks = [];
    private readonly List<DailyTaskMessage> _nonComplitedProgressTasks = [];
    private DailyTaskListResponseMessage? _waitingList;
    private DailyTasksWindow? _dailyTasksWindow;
    private bool _isAsked, _showsCards;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public ISceneLoader SceneLoader { get; init; } = null!;
    [Dependency] public SceneWorkFlow Flow { get; init; } = null!;

    [Dependency] public Preloader Preloader { get; init; } = null!;

    private bool IsPlaceShown => Scenes.Any(Flow.IsCurrentScene) && !Preloader.IsShown;

    /// <summary>The window takes the whole screen, and the chat with it.</summary>
    private bool IsWriting => Stage.Optional<PointerSystem>()?.Keys.Writing is not null;

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<DailyTaskListResponseMessage>(TARVO3D_DAILY_TASK_LIST_RESPONSE, OnList);
        listeners.On<DailyTasksProgressResponseMessage>(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, OnProgress);
        SceneLoader.OnComplete += () => Stage.Prefabs().Run(ShowSoon()); // the chat has its cursor back by then, if the player was writing
    }

    public void OpenByButton()
    {
        if (_isAsked || _dailyTasksWindow.IsAlive()) return;
        _isAsked = true;
        Connection.SendRequest(new GetDailyTasksRequest());
    }

    /// <summary>Closes the window and forgets all tasks when the player has left.</summary>
    public void Clear()
    {
        if (_dailyTasksWindow.IsAlive()) _dailyTasksWindow.Close();
        _complitedProgressTasks.Clear();
        _nonComplitedProgressTasks.Clear();
        (_waitingList, _dailyTasksWindow, _isAsked) = (null, null, false);
    }

    private void OnList(DailyTaskListResponseMessage list)
    {
        _waitingList = list;
        if (!list.RequestByButton) return;
        _isAsked = false;
        ShowList();
    }

    private void OnProgress(DailyTasksProgressResponseMessage progress)
    {
        foreach (var task in progress.ProgressTasks)
        {
            if (task.Counter == task.MaxCounter && task.TaskId > 0) _complitedProgressTasks.Enqueue(task);
            else
            {
                _nonComplitedProgressTasks.RemoveAll(waiting => waiting.TaskId == task.TaskId);
                _nonComplitedProgressTasks.Add(task);
            }
        }
        Stage.Prefabs().Run(ShowSoon());
    }

    /// <summary>What has moved a task on may have been the first step into another place, which comes right behind.</summary>
    private IEnumerator<Wait> ShowSoon()
    {
        yield return Wait.Seconds(SecondsForPlace);
        yield return Wait.Until(() => !IsWriting);
        if (!IsPlaceShown) yield break;
        ShowList();
        ShowProgress();
    }

    private void ShowList()
    {
        if (_waitingList is not { } list || !list.RequestByButton && !IsPlaceShown) return;
        _waitingList = null;
        Show(new(list));
    }

    /// <summary>What is done comes first, one after the other; the cards follow when nothing is in their way.</summary>
    private void ShowProgress()
    {
        if (_dailyTasksWindow.IsAlive() || _waitingList is not null) return;
        if (_complitedProgressTasks.Count > 0)
        {
            if (!IsPlaceShown) return;
            var task = _complitedProgressTasks.Dequeue();
            task.NewTask = true;
            Show(new(new() { DailyTasks = [task] }, IsFinished: true));
        }
        else if (!_showsCards) Stage.Prefabs().Run(ShowCards());
    }

    /// <summary>
    /// Shows a card for each task that has moved on, one after the other. The cards wait until nothing else is read, because they would lie
    /// over the words.
    /// </summary>
    private IEnumerator<Wait> ShowCards()
    {
        _showsCards = true;
        yield return Wait.Seconds(0.1);
        while (_nonComplitedProgressTasks.Count > 0)
        {
            yield return Wait.Until(() => IsPlaceShown && !DailyTasksProgressWidgetManager.IsReading(Stage) && Stage.Find<DailyTasksProgressWidgetManager>() is null);
            DailyTasksProgressWidgetManager.Show(Stage, [.. _nonComplitedProgressTasks.Take(DailyTasksProgressWidgetManager.Most)]);
            _nonComplitedProgressTasks.RemoveRange(0, Math.Min(DailyTasksProgressWidgetManager.Most, _nonComplitedProgressTasks.Count));
        }
        _showsCards = false;
    }

    private void Show(DailyTasksWindowParams tasks)
    {
        if (_dailyTasksWindow.IsAlive()) _dailyTasksWindow.Close();
        var dialogs = tasks.IsFinished ? Stage.Dialogs().ByPlayerBefore : Stage.Dialogs();
        var window = _dailyTasksWindow = dialogs.Show<DailyTasksWindow, DailyTasksWindowParams>(tasks);
        window.OnRefuseButtonClick += (task, scroll) => new ResponseCallbackContext(Connection).Ask(new RefuseDailyTaskRequest(task), another =>
        {
            if (window.IsAlive()) window.Refuse(scroll, another);
        }, disableTwiceSendValue: 0);
        window.OnClose += () => Stage.Prefabs().Run(GoOn(window));
    }

    private IEnumerator<Wait> GoOn(DailyTasksWindow closed)
    {
        if (_dailyTasksWindow == closed) _dailyTasksWindow = null;
        yield return Wait.Frame;
        ShowProgress();
    }
}

public sealed class GetDailyTasksRequest() : BaseRequest(TARVO3D_GET_DAILY_TASKS_REQUEST);

/// <summary>Exchanges a task for another one.</summary>
public sealed class RefuseDailyTaskRequest(int taskId)
    : BaseRequest<DailyTaskMessage>(TARVO3D_REFUSE_DAILY_TASK_REQUEST, TARVO3D_REFUSE_DAILY_TASK_RESPONSE, new SingleIntMessage(taskId));
