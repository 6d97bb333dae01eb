using Ostrel.Client.Things;

namespace Ostrel.Client.Quests;

/// <summary>At level 8 the paths of a class open: one short lesson shows where they are. Skipping all lessons skips this one, too.</summary>
public sealed class UseClassSkillsTutorial : TutorialManagerBase
{
    private const int StartTutorialLevel = 8, LastLesson = 1;

    private bool _isAwaited;

    protected override string TutorialStateKeyPref => "UseClassSkillTutorialStateIndex";

    public override void OnInjected()
    {
        base.OnInjected();
        new MessageListeners(Connection).After<UserPanelResponceMessage>(USER_PANEL_RESPONSE, _ => OnLevelTold());
    }

    public override void Clear()
    {
        base.Clear();
        _isAwaited = false;
    }

    protected override bool NeedStartTutorial() => CurrentStateIndex is >= 0 and <= LastLesson;

    protected override void AddTutorialListeners() => _isAwaited = true;

    protected override void RegisterStates()
    {
        AddState(0, () => new UseClassSkillState1(Stage));
        AddState(LastLesson, () => new UseClassSkillState2(Stage));
    }

    /// <summary>Begins the lesson in the present place when the hero has its level.</summary>
    private void OnLevelTold()
    {
        if (!_isAwaited || UserData.UserInfo?.Level != StartTutorialLevel) return;
        _isAwaited = false;
        base.AddTutorialListeners();
        Start();
    }
}

/// <summary>The level is looked at first.</summary>
public sealed class UseClassSkillState1(Stage stage) : TutorialStateBase(stage)
{
    public override void Init() => On<BooleanStringMessage>(USER_LEVEL_UP_DEFAULT_LEVELUP_RESPONSE, _ => FireOncompleteEvent());

    /// <summary>Ends the lesson as soon as the player is free: the paths may have been looked at in an earlier session.</summary>
    protected override Advice? Look()
    {
        if (!UserData.InCombat && !UserData.Levelup && !IsCovered) FireOncompleteEvent();
        return null;
    }
}

/// <summary>From the bag's button to the skills, and to one of the two paths.</summary>
public sealed class UseClassSkillState2(Stage stage) : TutorialStateBase(stage)
{
    private const double SecondsToRead = 7;

    private double? _tutorialComplete;

    protected override ETutorialSortOrderPriority SortPriority =>
        UserMenuPanelContentWindow.Instance is null ? ETutorialSortOrderPriority.Low : ETutorialSortOrderPriority.High;

    protected override Advice? Look()
    {
        if (UserData.InCombat) return null;
        if (UserMenuPanelContentWindow.Instance is null)
        {
            if (_tutorialComplete is not null) FireOncompleteEvent();
            return IsCovered ? null : new(EHelperArrowType.Inventory, "use_class_skill_state_2_1");
        }
        if (Stage.Find<UserMenuSkillPanelContent>() is { SelectedTab: ESkillTab.LeftClass or ESkillTab.RightClass }) _tutorialComplete ??= Stage.Time.Now;
        if (Stage.Time.Now - _tutorialComplete > SecondsToRead) FireOncompleteEvent();
        if (_tutorialComplete is not null) return new(null, "use_class_skill_state_2_3");
        return Stage.Find<UserMenuSkillPanelContent>() is null
            ? new(EHelperArrowType.SkillsTabButton, "use_class_skill_state_2_4") : new(EHelperArrowType.ClassSkills, "use_class_skill_state_2_2");
    }
}
