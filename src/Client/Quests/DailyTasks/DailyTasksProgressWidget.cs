using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>A small card that tells how far a task of the day has come.</summary>
public sealed class DailyTasksProgressWidget : Component, IWidget<DailyTaskMessage>
{
    public const float Width = 300, Height = 66;

    /// <summary>No task: gold ore that was found on the way.</summary>
    private const int GoldOreProgressTaskId = -999;

    private const float SecondsToCome = 0.3f;

    public int Id { get; private set; }
    public Picture TaskIcon { get; private set; } = null!;
    public Label TaskHeaderText { get; private set; } = null!;
    public ProgressBar Indicator { get; private set; } = null!;
    public Label CounterText => Indicator.Words!;

    public static DailyTasksProgressWidget Build(SceneObject on)
    {
        const float icon = 44, left = 66, right = 14;
        var (card, skin) = (on.Add<DailyTasksProgressWidget>(), on.Skin());
        var size = on.Add<LayoutItem>();
        size.PreferredHeight = Height;
        var plate = on.Show(skin["plate"], "Plate");
        plate.Rect().Fill();
        card.TaskIcon = plate.Object.Show(null, "TaskIcon");
        card.TaskIcon.KeepsShape = true;
        card.TaskIcon.Rect().At(new(0, 0.5f), new(12, 0), icon, icon);
        card.TaskHeaderText = plate.Object.Write("", skin.Heading, name: "TaskHeaderText");
        card.TaskHeaderText.Rect().AlongTop(24, 8, left, right);
        card.Indicator = plate.Object.Bar(Liquid.Amber);
        card.Indicator.Rect().AlongBottom(20, 10, left, right);
        return card;
    }

    public void Initialize(DailyTaskMessage data)
    {
        Id = data.TaskId;
        Indicator.Show(data.Counter, data.MaxCounter, $"{data.Counter} / {data.MaxCounter}");
        var (atlases, isOre) = (this.Resolve<AtlasUtils>(), data.TaskId == GoldOreProgressTaskId);
        TaskHeaderText.Text = this.Text(isOre ? "server.rewardpopup.tarvoads.name" : $"dailytasks.dailytask{Id}.name");
        TaskIcon.Sprite = isOre ? atlases.GetDailyQuestProgressAvatar("gold_avatar") : atlases.RewardPicture(data);
    }

    /// <summary>Slides in from the edge of the window.</summary>
    protected override void OnStarted()
    {
        var plate = Object.Child("Plate")!;
        plate.Rect().AnchoredPosition = new(Width, 0);
        plate.MoveTo(Vector2.Zero, SecondsToCome);
    }
}

/// <summary>The cards of tasks that have moved on, the newest on top. They go by themselves.</summary>
public sealed class DailyTasksProgressWidgetManager : WidgetManager<DailyTasksProgressWidget, DailyTaskMessage>
{
    /// <summary>How many cards are shown at once. More would hide the place.</summary>
    public const int Most = 2;

    private const float SecondsToRead = 6.5f, SecondsToFade = 0.5f, BetweenCards = 0.1f;

    private SceneObject _canvasGameObject = null!;
    private float _seen;

    public static DailyTasksProgressWidgetManager Build(SceneObject on)
    {
        var manager = on.Add<DailyTasksProgressWidgetManager>();
        on.Add<Column>().Spacing = on.Skin().Gap;
        on.Add<SizeFitter>().Height = Fit.Preferred;
        manager.WidgetPrefab = DailyTasksProgressWidget.Build;
        return manager;
    }

    /// <summary>The player reads something else, over which the cards would lie, or listens to Iskra.</summary>
    public static bool IsReading(Stage stage) =>
        !stage.Resolve<ModalDialogList>().IsEmpty() || stage.Find<LevelupDialog>() is not null || stage.Resolve<HelperFactory>().IsGuiding;

    /// <summary>Shows them in place of what was told before.</summary>
    public static void Show(Stage stage, IReadOnlyList<DailyTaskMessage> tasks)
    {
        stage.Find<DailyTasksProgressWidgetManager>()?.Object.Destroy();
        stage.Prefabs().Make<DailyTasksProgressWidgetManager>().AddItems([.. tasks], addedPerFrame: 1, BetweenCards);
    }

    protected override void OnCreated()
    {
        _canvasGameObject = Stage.Canvases().GenerateCanvas(ECanvasType.MessageBox).Object;
        Object.SetParent(_canvasGameObject);
        this.Rect().UpperRight(this.Skin().Space + TroopPanelView.Width + this.Skin().Gap, RightEdge.ChestTop(this.Skin()), DailyTasksProgressWidget.Width, 0); // beside the party
        Object.Need<Group>().TakesInput = false;
    }

    /// <summary>A window that opens meanwhile is read first: until it closes their time stands still.</summary>
    protected override void OnUpdate()
    {
        var isSeen = !IsReading(Stage);
        if (isSeen) _seen += Stage.Time.Frame;
        Object.Get<Group>()!.Opacity = isSeen ? Math.Clamp((SecondsToRead + SecondsToFade - _seen) / SecondsToFade, 0, 1) : 0;
        if (_seen > SecondsToRead + SecondsToFade) Object.Destroy();
    }

    protected override void OnDestroyed() => Stage.Canvases().ReleaseCanvas(_canvasGameObject);

    protected override void InitializeWidget(DailyTasksProgressWidget widget) => widget.Object.Index = 0;
}
