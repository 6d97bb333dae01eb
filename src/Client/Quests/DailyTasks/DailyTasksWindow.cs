/*
 * Build lays out the empty window, and InitializeDialog then fills it with up to four scrolls from
 * a task list. A click on a scroll's refuse button rolls that scroll up and raises
 * OnRefuseButtonClick; DailyTasksWindowController sends the request and hands the answer to
 * Refuse, which unrolls the scroll again. Between the two, _waitForNewRefusedTask keeps clicks and
 * keys from closing the window, and GiveUp ends the wait if it lasts too long.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <param name="IsFinished">True if the player has just done the only task of the list.</param>
public sealed record DailyTasksWindowParams(DailyTaskListResponseMessage List, bool IsFinished = false);

/// <summary>
/// The tasks of the day, each on a scroll that unrolls. While the server allows it, one of them can be exchanged. A click anywhere
/// closes the window.
/// </summary>
public sealed class DailyTasksWindow : BaseModalDialog<DailyTasksWindowParams>
{
    private const string Package = "scenes/daily_tasks/daily_tasks_scene.assetbundle";
    private const int MostScrolls = 4;
    private const float Between = 20, BetweenStarts = 0.18f, WaitForRefuseTimeout = 20, SecondsToNotice = 0.5f;

    private readonly List<DailyTaskScroll> _scrolls = [];
    private AssetBundle? _pictures;
    private Label _headerText = null!, _until = null!;
    private SceneObject _row = null!, _light = null!;
    /// <summary>
    /// Stage time at which the window was shown or an exchanged scroll last began to unroll. Clicks
    /// on the area count only after SecondsToNotice: shown at 10.0, a click at 10.4 is ignored and
    /// one at 10.6 closes. CloseByKey and ConfirmByKey don't look at it.
    /// </summary>
    private double _shownAt;
    /// <summary>
    /// Holds back CloseByClick only; Close itself works during the wait, which GiveUp and the
    /// controller rely on.
    /// </summary>
    private bool _waitForNewRefusedTask;

    /// <summary>Raised when the player wants another task, with the task's id and the number of its scroll.</summary>
    public event Action<int, int>? OnRefuseButtonClick;

    /// <summary>
    /// The controller answers by showing the next finished task or the progress cards, one frame
    /// later.
    /// </summary>
    public event Action? OnClose;

    public IReadOnlyList<DailyTaskScroll> Scrolls => _scrolls;

    public static DailyTasksWindow Build(SceneObject on)
    {
        var (window, skin) = (on.Add<DailyTasksWindow>(), on.Skin());
        on.Rect().Fill();
        var area = on.Add("Area").Add<Picture>();
        area.Colour = Colour.Clear;
        area.Rect().Fill();
        area.Object.Add<Button>().OnKey(EHotkeyActions.DailyTasks).Clicked += () =>
        {
            // It may come by itself, just when the player clicks on something else.
            if (on.Stage.Time.Watched > window._shownAt + SecondsToNotice) window.CloseByClick();
        };
        var light = area.Object.Spread("glow", "Light");
        light.Colour = skin.Tone("sunlight").Fade(0.75f);
        light.Rect().Middle(1100, 900);
        window._light = light.Object;
        window._row = area.Object.Add("Scrolls");
        window._row.Rect().Upper(120, 0, DailyTaskScroll.Length);
        window._headerText = on.Write("", skin.Display.At(40), AlignX.Middle, "HeaderText");
        window._headerText.Rect().AlongTop(50, 26);
        on.Ornament().Rect().Upper(80, 520, 16);
        window._until = on.Write(on.Stage.Text("gui.dailytasks.window.until"), skin.Body, AlignX.Middle, "UntilText");
        window._until.Rect().AlongBottom(24, 68);
        on.Write(on.Stage.Text("gui.dailytasks.window.close"), skin.Body.In(skin.Soft), AlignX.Middle, "CloseText").Rect().AlongBottom(24, 34);
        return window;
    }

    /// <summary>The new task has come.</summary>
    public void Refuse(int index, DailyTaskMessage task)
    {
        // With no such scroll nothing will roll up to end the wait, so it has to end here.
        if (_scrolls.ElementAtOrDefault(index) is not { } scroll)
        {
            _waitForNewRefusedTask = false;
            return;
        }
        scroll.WhenRolledUp(() =>
        {
            (_waitForNewRefusedTask, _shownAt) = (false, Stage.Time.Watched); // the button is gone: a second click on it would close the window
            // With an id of 0 or less the scroll keeps its former task and unrolls with that.
            if (task.TaskId > 0) scroll.Fill(task, canRefuse: false);
            scroll.Unroll(after: 0);
        });
    }

    public override void Close()
    {
        // Keeps a second call from raising OnClose again for a window that is already ending.
        if (Object.IsEnding) return;
        base.Close();
        OnClose?.Invoke();
    }

    protected override bool IsNeedBackgroundScreenshotMaker() => true;
    protected override void DoBeforeShowDialogModification(Canvas canvas) => _shownAt = Stage.Time.Watched;

    protected override void InitializeDialog(DailyTasksWindowParams dialogParams)
    {
        // Tasks beyond the fourth are dropped without a sign.
        var tasks = dialogParams.List.DailyTasks.Take(MostScrolls).ToArray();
        _headerText.Text = this.Text(dialogParams.IsFinished ? "gui.dailytasks.window.taskcomplete" : "gui.dailytasks.window.header");
        _light.Active = dialogParams.IsFinished;
        _until.Object.Active = !dialogParams.IsFinished && tasks.Length > 0;
        _pictures = AssetBundle.Load(this.Resolve<IAssetBundleReader>(), Stage.Log, Package);
        if (_pictures is null) return;
        // An empty list still gets one scroll, which carries the message. Three tasks make a row
        // of three widths and two gaps, 40 units more than the scrolls alone.
        var scrolls = Math.Max(tasks.Length, 1);
        _row.Rect().Width = scrolls * DailyTaskScroll.Width + (scrolls - 1) * Between;
        for (var i = 0; i < scrolls; i++) AddScroll(i);
        foreach (var (i, task) in tasks.Index()) Fill(i, task, dialogParams.List.CanRefuse);
        if (tasks.Length > 0) Stage.PlaySceneSound("dailyquests");
        else _scrolls[0].Fill(this.Text("gui.dailytasks.window.emptytaskslistmessage"), this.Skin().Icon("tea cup"));
        // Each starts 0.18 seconds after its left neighbour, so the third waits 0.36.
        foreach (var (i, scroll) in _scrolls.Index()) scroll.Unroll(i * BetweenStarts);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The scrolls draw sprites of this bundle, so it must live as long as they do.
        _pictures?.Dispose();
    }

    private void AddScroll(int index)
    {
        // InitializeDialog calls this only once the bundle has loaded.
        var scroll = _row.Build($"Scroll{index + 1}", on => DailyTaskScroll.Build(on, _pictures!.Sprites));
        scroll.Rect().UpperLeft(index * (DailyTaskScroll.Width + Between), 0, DailyTaskScroll.Width, DailyTaskScroll.Length);
        _scrolls.Add(scroll);
    }

    private void Fill(int index, DailyTaskMessage task, bool canRefuse)
    {
        _scrolls[index].Fill(task, canRefuse);
        _scrolls[index].RefuseTaskButton.Clicked += () => AskForAnother(index, task.TaskId);
    }

    private void AskForAnother(int index, int taskId)
    {
        foreach (var scroll in _scrolls) scroll.RefuseTaskButton.Object.Active = false;
        _scrolls[index].RollUp();
        // Set before the event is raised, because a listener that called Refuse at once could
        // otherwise have its reset overwritten.
        _waitForNewRefusedTask = true;
        Run(GiveUp());
        OnRefuseButtonClick?.Invoke(taskId, index);
    }

    private IEnumerator<Wait> GiveUp()
    {
        yield return Wait.Seconds(WaitForRefuseTimeout);
        // Calls Close directly, since CloseByClick would do nothing during the wait.
        if (_waitForNewRefusedTask) Close();
    }

    private void CloseByClick()
    {
        if (!_waitForNewRefusedTask) Close();
    }

    protected override void CloseByKey() => CloseByClick();

    protected override bool ConfirmByKey()
    {
        CloseByClick();
        return true;
    }
}
