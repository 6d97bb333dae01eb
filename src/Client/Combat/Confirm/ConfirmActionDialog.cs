
namespace Ostrel.Client.Combat;

/// <summary>
/// Shows an action before it is done: effect, cost and target, what becomes of the target, and why it can't be done if it can't. It takes the
/// place of the commands if it can be done. Enlarged, it lets the player choose blows and blocks.
/// </summary>
public sealed class ConfirmActionDialog : Component
{
    private const float Width = 900, AttackWidth = 980, ButtonWidth = 184;

    private readonly Dictionary<EActionParamIconType, Label> _actionParams = [];
    private Label _actionNameText = null!, _actionDescriptionText = null!, _validatorMessageText = null!, _confirmText = null!;
    private InteractiveIcon _dialogImage = null!;
    private SceneObject _action = null!, _actionParamsContainer = null!, _validatorMessageWrapper = null!;
    private AttackDescription? _attack;

    public Button ConfirmButton { get; private set; } = null!;
    public Button CancelButton { get; private set; } = null!;

    /// <summary>What will become of the target.</summary>
    public OutcomePreview Outcome { get; private set; } = null!;

    /// <summary>Where blows and blocks are chosen. It is made when it is first needed, and kept.</summary>
    public AttackDescription AttackDescription => _attack ??= AddAttack();

    /// <summary>The commands below it can be clicked.</summary>
    public bool IsAboveCommands
    {
        get;
        set
        {
            field = value;
            this.Rect().AnchoredPosition = new(0, this.Skin().Space + (value ? BaseCommandButton.Height + this.Skin().Gap : 0));
        }
    }

    public bool IsAttackDialog => _attack is { Object.Active: true };

    public static ConfirmActionDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("plate-dense");
        on.Rect().Lower(skin.Space, Width, 0);
        var row = on.Add<Row>();
        (row.Padding, row.Spacing) = (new(skin.Space), skin.Space);
        on.Add<SizeFitter>().Height = Fit.Preferred;
        var dialog = on.Add<ConfirmActionDialog>();
        dialog.AddAction(on);
        dialog.AddButtons(on);
        AnswerButtons.AddTo(on, dialog.CancelButton, dialog.ConfirmButton);
        return dialog;
    }

    public void OpenDialog(string actionName, Sprite? actionImage)
    {
        Object.Active = true;
        Clear();
        _dialogImage.SetIcon(actionImage);
        _actionNameText.Text = actionName;
    }

    public void SetActionDescription(string value) => _actionDescriptionText.Text = value;

    /// <summary>Adds what is known, or changes it. The order stays that in which they were first told.</summary>
    /// <param name="isLacking">True if the hero has too little of it.</param>
    public void SetConfirmDialogParam(EActionParamIconType type, string value, bool isLacking = false)
    {
        _actionParamsContainer.Active = true;
        if (!_actionParams.TryGetValue(type, out var text)) _actionParams[type] = text = AddParam(type);
        text.Text = value;
        text.Style = text.Style.In(isLacking ? this.Skin().Bad : this.Skin().Ivory);
    }

    public void RemoveConfirmDialogParam(EActionParamIconType type)
    {
        if (!_actionParams.Remove(type, out var text)) return;
        text.Object.Parent!.Active = false;
        text.Object.Parent.Destroy();
    }

    /// <summary>Why it can't be done, in words; null when it can.</summary>
    public void ShowRefusal(string? reason)
    {
        _validatorMessageWrapper.Active = reason is not null;
        _validatorMessageText.Text = reason ?? "";
        ConfirmButton.Usable = reason is null;
    }

    /// <summary>Blows at this enemy, blocks for the hero. <see cref="AttackDescription"/> wants to be told the rest.</summary>
    public AttackDescription OpenAttackDialog()
    {
        Object.Active = true;
        Clear();
        _action.Active = false;
        AttackDescription.Object.Active = true;
        _confirmText.Text = this.Text("combat.gui.combatbutton.attack");
        this.Rect().Width = AttackWidth;
        return AttackDescription;
    }

    public void Close()
    {
        Clear();
        Object.Active = false;
    }

    protected override void OnCreated() => CancelButton.Clicked += Close;

    private void Clear()
    {
        foreach (var type in _actionParams.Keys.ToArray()) RemoveConfirmDialogParam(type);
        _actionParamsContainer.Active = Outcome.Object.Active = false;
        _actionDescriptionText.Text = "";
        if (_attack is not null) _attack.Object.Active = false;
        _action.Active = true;
        _confirmText.Text = this.Text("combat.gui.confirm.use");
        this.Rect().Width = Width;
        ShowRefusal(null);
    }

    private void AddAction(SceneObject on)
    {
        const float icon = 88, words = 250;
        var skin = on.Skin();
        _action = on.Add("Action");
        _action.Add<LayoutItem>().ShareOfWidth = 1;
        var row = _action.Add<Row>();
        (row.Spacing, row.StretchesAcross) = (skin.Space, false);
        _dialogImage = _action.Cell("DialogImage");
        var size = _dialogImage.Object.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.PreferredHeight) = (icon, icon, icon);

        var column = _action.Add("Words");
        column.Add<Column>().Spacing = 6;
        (column.Add<LayoutItem>().ShareOfWidth, column.Get<LayoutItem>()!.PreferredWidth) = (1, words);
        _actionNameText = column.Write("", skin.Title.At(23), name: "ActionNameText");
        _actionDescriptionText = column.WriteLong("", skin.Body, name: "ActionDescriptionText");
        _actionParamsContainer = column.Add("ActionParamsContainer");
        var parameters = _actionParamsContainer.Add<Row>();
        (parameters.Spacing, parameters.AlignY) = (skin.Gap, AlignY.Middle);
        _validatorMessageWrapper = column.Add("ValidatorMessageWrapper");
        var refusal = _validatorMessageWrapper.Add<Row>();
        (refusal.Spacing, refusal.StretchesAcross) = (6, false);
        var sign = _validatorMessageWrapper.Show(skin.Icon("no")).Object.Add<LayoutItem>();
        (sign.PreferredWidth, sign.PreferredHeight) = (20, 24);
        _validatorMessageText = _validatorMessageWrapper.WriteLong("", skin.Strong.In(skin.Bad), name: "ValidatorMessageText");
        _validatorMessageText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        Outcome = _action.Build("Outcome", OutcomePreview.Build);
    }

    private void AddButtons(SceneObject on)
    {
        var skin = on.Skin();
        var buttons = on.Add("Buttons");
        var column = buttons.Add<Column>();
        (column.Spacing, column.AlignY) = (skin.Gap, AlignY.Middle);
        buttons.FixWidth(ButtonWidth);
        ConfirmButton = buttons.BigButton(on.Stage.Text("combat.gui.confirm.use"), name: "ConfirmButton");
        _confirmText = ConfirmButton.Caption();
        ConfirmButton.Object.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight;
        CancelButton = buttons.Button(on.Stage.Text("dialog.button.cancel"), name: "CancelButton");
        CancelButton.Object.Add<LayoutItem>().PreferredHeight = skin.RowHeight;
    }

    private AttackDescription AddAttack()
    {
        var attack = Object.Build(nameof(AttackDescription), AttackDescription.Build);
        attack.Object.Index = _action.Index + 1;
        attack.Object.Need<LayoutItem>().ShareOfWidth = 1;
        attack.Changed += isAny => ConfirmButton.Usable = isAny; // or the whole phase would be gone for nothing
        return attack;
    }

    /// <summary>A chip with a picture and a value; its hint says what it is.</summary>
    private Label AddParam(EActionParamIconType type)
    {
        const int hintOfAction = 0;
        var chip = _actionParamsContainer.Surface("well", $"{type}");
        chip.Add<LayoutItem>().PreferredHeight = 28;
        var row = chip.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(9, 0), 5, AlignY.Middle);
        chip.Show(this.Resolve<AtlasUtils>().GetActionParamIcon(type), "ActionParamIcon").Object.Add<LayoutItem>().PreferredWidth = 20;
        HintManager.InitHint(chip, EHintType.ACTION_PARAM, (int)type, hintOfAction).Platform = EPlatform.Standalone;
        return chip.Write("", this.Skin().Letters("number"), name: "ActionParamText");
    }
}
