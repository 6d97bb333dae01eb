namespace Ostrel.Client.World;

public enum ELevelUpDialogType { SELECT_CLASS = 1, CONFIRM_LEVELUP, DEFAULT }

/// <summary>The hero has a new level: what has grown, what he has learned, and what he may choose. It is closed by its owner.</summary>
public sealed class LevelupDialog : BaseModalDialogWithCloseButton<UserLevelUpGetDialogResponseMessage>
{
    private const float SecondsToNotice = 0.6f;

    private LevelupLayout _layout = null!;
    private QuestionQueue? _questions;

    public event Action? ConfirmEvent;

    /// <summary>The optional skill that is lit: at first none, for the player chooses for good.</summary>
    public int? SelectedMastery => _layout.OptionalSkills.SelectedWidget?.Id;

    public Button ConfirmButton => _layout.ConfirmButton;

    public static LevelupDialog Build(SceneObject on)
    {
        var dialog = on.Add<LevelupDialog>();
        dialog._layout = new(on);
        (dialog.CloseButton, dialog.DialogWindow) = (dialog._layout.Frame.Close, dialog._layout.Frame.Object);
        dialog.ConfirmButton.Clicked += () => dialog.ConfirmEvent?.Invoke();
        return dialog;
    }

    protected override void InitializeDialog(UserLevelUpGetDialogResponseMessage dialogParams)
    {
        _questions = new(this.Resolve<INetworkConnection>());
        _layout.LevelText.Text = this.Text("gui.levelup.leveltext", dialogParams.Level);
        _layout.MakeRoomFor(dialogParams.SelectableMasteries.Count);
        ShowAdvice(dialogParams);
        ShowStats(dialogParams);
        foreach (var mastery in dialogParams.ForceMasteries) Explain(mastery, _layout.MandatorySkills.Add(DataOf(mastery, mastery.SkillId)));
        _layout.MandatorySkills.Object.Active = dialogParams.ForceMasteries.Count > 0;
        _layout.OptionalSkillText.Object.Active = _layout.OptionalSkills.Object.Active = dialogParams.SelectableMasteries.Count > 0;
        foreach (var mastery in dialogParams.SelectableMasteries) Explain(mastery, _layout.OptionalSkills.Add(DataOf(mastery, mastery.MasteryId)));
        _layout.OptionalSkills.SelectedWidget = null;
        _layout.OptionalSkills.WidgetSelectedEvent += chosen =>
        {
            Describe(dialogParams.SelectableMasteries.Find(mastery => mastery.MasteryId == chosen)!);
            // After a choice by keys, Return confirms it.
            if (Stage.Optional<PointerSystem>()?.Keys is { Focused: not null } keys) keys.Focus(ConfirmButton.Object);
        };
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _questions?.Dispose();
    }

    protected override bool IsAutoCloseDialog() => false;

    protected override void OnAnimationComplite() => Run(LetChoose());

    /// <summary>
    /// Lets the skills take clicks only after a moment: levels follow each other, and a second click on the last one's button would choose a
    /// skill.
    /// </summary>
    private IEnumerator<Wait> LetChoose()
    {
        var choices = _layout.OptionalSkills.Object.Need<Group>();
        choices.TakesInput = false;
        yield return Wait.Seconds(SecondsToNotice);
        choices.TakesInput = true;
    }

    /// <summary>Behind a large window it waits until that is gone. It alone: the window may lie on the same canvas.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas)
    {
        base.DoBeforeShowDialogModification(canvas);
        BackgroundScreenshotMaker.AddCanvasOrCanvasGroupToDisable(Object);
    }

    /// <summary>Keeps the dialog open when all others are closed at once.</summary>
    protected override void AddCloseDelegateToList() { }
    protected override void RemoveCloseDelegateFromList() { }

    protected override Button? MainButton => ConfirmButton;

    private bool HasChosen => _layout.OptionalSkills is not { Count: > 0, SelectedWidget: null };
    private SceneObject FirstSkill => _layout.OptionalSkills.Widgets[0].SelectableButton.Object;

    /// <summary>Without a chosen skill the key doesn't confirm: a notice says so, and the first skill gets the cursor.</summary>
    protected override bool ConfirmByKey()
    {
        var hasChosen = HasChosen;
        base.ConfirmByKey();
        if (!hasChosen) Stage.Service<PointerSystem>().Keys.Focus(FirstSkill);
        return true;
    }

    private void ShowAdvice(UserLevelUpGetDialogResponseMessage message)
    {
        var isConfirmed = message.DialogType == (int)ELevelUpDialogType.CONFIRM_LEVELUP;
        var key = isConfirmed ? $"gui.levelup.advice.level.{message.Level}" : "gui.levelup.advice.autolevelupdisabled";
        _layout.AdviceText.Object.Active = this.Resolve<ResourceStrings>().IsKeyPresent(key);
        _layout.AdviceText.Text = this.Text(key);
    }

    private void ShowStats(UserLevelUpGetDialogResponseMessage message)
    {
        (ECharacterParamType Type, int? Change)[] changes =
        [
            (ECharacterParamType.CONSTITUTION, message.DConstitution), (ECharacterParamType.DEXTERITY, message.DDexterity),
            (ECharacterParamType.INTELLIGENCE, message.DIntelligence), (ECharacterParamType.LUCK, message.DLuck), (ECharacterParamType.REACTION, message.DReaction),
            (ECharacterParamType.STRENGTH, message.DStrength), (ECharacterParamType.WISDOM, message.DWisdom),
        ];
        var shown = 0;
        foreach (var (type, change) in changes)
        {
            if (change is not { } more) continue;
            var row = _layout.StatsPanel.Build($"{type}", CharacterParamRow.Build);
            row.Initialize(ECharacterParamRowType.ColoredParamWithSign, type, more, index: shown++ / _layout.StatsInRow + 1);
        }
        _layout.StatsPanel.Active = shown > 0;
    }

    /// <summary>Lets a click on the picture of a skill tell what it does.</summary>
    private static void Explain(UserMasteryMessage mastery, CounteredIconWithDescription widget) =>
        HintManager.InitHint(widget.InteractiveIcon.Object, EHintType.SKILL, mastery.SkillId, mastery.SkillLevel);

    /// <summary>Says above the list what the chosen skill does. An answer may come when another one is chosen already.</summary>
    private void Describe(UserMasteryMessage mastery) => Stage.DescribeGrowth(_questions!, mastery.SkillId, mastery.SkillLevel, words =>
    {
        if (SelectedMastery == mastery.MasteryId) _layout.OptionalSkillText.Text = words;
    });

    private IconWithDescriptionData DataOf(UserMasteryMessage mastery, int id)
    {
        var texts = this.Resolve<ResourceStrings>();
        return new(id, this.Resolve<AtlasUtils>().GetSquareSkillIcon(mastery.SkillId), mastery.SkillLevel, ForceShowCounter: true,
            $"{texts.GetSkillName(mastery.SkillId)}\n<size=82%>({texts.GetMasteryLevelName(mastery.SkillLevel)})</size>");
    }
}
