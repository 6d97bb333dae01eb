using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <param name="Avatar">The speaker's face: "npc_502".</param>
/// <param name="Goal">The speaker's phrase, or what a quest asks.</param>
public sealed record QuestDialogData(string? Avatar, string? Caption, string Goal);

/// <summary>
/// Shows what a person says, and the player's answers. The same dialog shows what a taken quest asks, how far it is done, and the way there.
/// It stays open from one phrase to the next.
/// </summary>
public sealed class QuestDialog : BaseModalDialogWithCloseButton<QuestDialogData>
{
    private const int MAX_GOAL_LENGTH = 450, MAX_FORWARDS_ELEMENT_HEIGHT = 200, FORWARD_LINE_HEIGHT = 26, FORWARD_LINE_PADDING = 20,
        FORWARD_SYMBOLS_IN_LINE = 40, GAP_BETWEEN_FORWARDS = 5;

    private const float HighestText = 262;

    private enum ActiveForwardManagerType { NONE, FEW, MANY }

    private ActiveForwardManagerType _activeForwardManagerType;

    public Speaker Speaker { get; set; } = null!;
    public Label CaptionText { get; set; } = null!;
    public SceneObject SmallGoalTextWrapper { get; set; } = null!;
    public Label SmallGoalText { get; set; } = null!;
    public SceneObject LargeGoalTextWrapper { get; set; } = null!;
    public Label LargeGoalText { get; set; } = null!;
    public SceneObject ResponsesPanel { get; set; } = null!;
    public SceneObject FewForwardsWidgetManagerWrapper { get; set; } = null!;
    public QuestForwardWidgetManager FewForwardsWidgetManager { get; set; } = null!;
    public SceneObject ManyForwardsWidgetManagerWrapper { get; set; } = null!;
    public QuestForwardWidgetManager ManyForwardsWidgetManager { get; set; } = null!;
    public SceneObject TravelButtonWrapper { get; set; } = null!;
    public Button TravelButton { get; set; } = null!;
    public Label TravelButtonText { get; set; } = null!;
    public DialogPrice TravelPrice { get; set; } = null!;
    public QuestCounterWidgetManager QuestCounterWidgetManager { get; set; } = null!;

    /// <summary>Long lists of answers scroll.</summary>
    public static bool NeedsScrolling(IEnumerable<QuestForward> forwards) => MAX_FORWARDS_ELEMENT_HEIGHT <= -GAP_BETWEEN_FORWARDS + forwards.Sum(static forward =>
        (int)MathF.Ceiling((forward.ForwardText?.Length ?? 0) * (float)FORWARD_LINE_HEIGHT / FORWARD_SYMBOLS_IN_LINE + GAP_BETWEEN_FORWARDS) + FORWARD_LINE_PADDING);

    /// <summary>The list that shows the present answers; null when there are none.</summary>
    public QuestForwardWidgetManager? GetActiveQuestForwardWidgetManager() => _activeForwardManagerType switch
    {
        ActiveForwardManagerType.FEW => FewForwardsWidgetManager,
        ActiveForwardManagerType.MANY => ManyForwardsWidgetManager,
        _ => null,
    };

    public void SetGoalText(string text)
    {
        var isLong = text.Length >= MAX_GOAL_LENGTH;
        (SmallGoalTextWrapper.Active, LargeGoalTextWrapper.Active) = (!isLong, isLong);
        (isLong ? LargeGoalText : SmallGoalText).Text = text;
        if (isLong) LargeGoalTextWrapper.Get<LayoutItem>()!.PreferredHeight = MathF.Min(HighestText, LargeGoalText.HeightAt(QuestDialogLayout.LongTextWidth));
    }

    public void SetForwards(IReadOnlyList<QuestForward> forwards, Action<QuestForward> click)
    {
        ClearForwards();
        if (forwards.Count == 0) return;
        _activeForwardManagerType = NeedsScrolling(forwards) ? ActiveForwardManagerType.MANY : ActiveForwardManagerType.FEW;
        ManyForwardsWidgetManagerWrapper.Active = _activeForwardManagerType == ActiveForwardManagerType.MANY;
        FewForwardsWidgetManagerWrapper.Active = !ManyForwardsWidgetManagerWrapper.Active;
        ResponsesPanel.Active = true;
        var answers = GetActiveQuestForwardWidgetManager()!;
        answers.ForwardClickEvent += click;
        answers.AddItems(forwards);
    }

    public void AddQuestCounters(IReadOnlyList<MonsterCounterMessage> counters)
    {
        QuestCounterWidgetManager.AddItems(counters);
        QuestCounterWidgetManager.Object.Active = counters.Count > 0;
    }

    /// <param name="cost">In silver; 0 is free.</param>
    public void ActivateTravelButton(Action travel, int cost)
    {
        TravelButton.Clicked = () =>
        {
            TravelButton.Usable = false;
            travel();
        };
        TravelButtonText.Text = this.Text("gui.quest.travel");
        TravelPrice.Initialize(ECurrencyType.Talls, cost, addHint: false);
        TravelPrice.Object.Active = cost > 0;
        TravelButtonWrapper.Active = TravelButton.Usable = true;
    }

    public void HideTravelButton()
    {
        TravelButtonWrapper.Active = false;
        TravelButton.Clicked = null;
    }

    /// <summary>Takes away all but the words.</summary>
    public void Reset()
    {
        QuestCounterWidgetManager.Clear();
        QuestCounterWidgetManager.Object.Active = false;
        ClearForwards();
        HideTravelButton();
    }

    protected override bool IsAutoCloseDialog() => true;

    /// <summary>The speaker's hands stay behind his words.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas) => DialogWindow!.Get<Canvas>()!.Order = canvas.Order + 1;

    protected override void InitializeDialog(QuestDialogData data)
    {
        CaptionText.Text = data.Caption ?? "";
        SetGoalText(data.Goal);
        Speaker.Show(data.Avatar);
        Speaker.Say(data.Goal);
    }

    /// <summary>The only answer that is about a quest, or without one the first; none where several are.</summary>
    protected override Button? MainButton => GetActiveQuestForwardWidgetManager()?.Widgets is not [var first, ..] answers ? null
        : answers.Where(static answer => answer.IsAboutQuest).ToArray() switch { [] => first.Button, [var main] => main.Button, _ => null };

    /// <summary>Where nothing has to be answered, Return sets out, if there is a way, or closes what has been read.</summary>
    protected override bool ConfirmByKey()
    {
        if (GetActiveQuestForwardWidgetManager() is { Count: > 0 }) return base.ConfirmByKey();
        (TravelButton.Object.ActiveInTree ? TravelButton : CloseButton!).Click();
        return true;
    }

    protected override IEnumerable<SceneObject> Choices => GetActiveQuestForwardWidgetManager()?.Widgets.Select(static answer => answer.Button.Object) ?? [];

    private void ClearForwards()
    {
        FewForwardsWidgetManager.Clear();
        ManyForwardsWidgetManager.Clear();
        ResponsesPanel.Active = FewForwardsWidgetManagerWrapper.Active = ManyForwardsWidgetManagerWrapper.Active = false;
        _activeForwardManagerType = ActiveForwardManagerType.NONE;
    }
}
