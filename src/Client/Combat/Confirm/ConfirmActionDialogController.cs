using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Shows an action before it is done, and lets it pass only when it is possible. Meanwhile the player may choose another target, and a
/// cell if the action wants one.
/// </summary>
public sealed class ConfirmActionDialogController : FightController
{
    /// <summary>Effects that reach from a least to a greatest number.</summary>
    private const int Varies = 3;

    private IQuickButtonStateHolder _holder = null!;
    private IQuickButton? _button;
    private Action<BlocksMessage, KickMessage?, KickMessage?>? _attack;
    private OffsetCoord? _cell;
    private GridSelection? _cellSelection;
    private AbstractCharacter? _meantBefore;
    private bool _isBuying;

    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public DynamicHintHelper Numbers { get; init; } = null!;

    /// <summary>The player means it, and it is possible. The cell is null when none was wanted.</summary>
    public event Action<IQuickButton, OffsetCoord?>? ActionConfirmed;

    public event Action? Closed;

    public bool Opened => _button is not null || _attack is not null;

    private ConfirmActionDialog Dialog => View.Interface.ConfirmActionDialog;

    protected override void OnStarted()
    {
        base.OnStarted();
        Dialog.ConfirmButton.Clicked += Confirm;
        Dialog.CancelButton.Clicked += Close;
        View.Interface.PhaseTimer.EndPhaseEvent += Close;
        View.HexClickEvent += OnHexClick;
        Combat.CharacterSelectionEvent += _ => Renew();
        Combat.NewRoundEvent += _ => Close();
        On<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, OnEffectDescription);
        After<BuyExpowerResponseMessage>(BUY_EXPOWER_RESPONSE, OnBuyExpowerResponse); // the hero has it by then
    }

    public void OpenDialog(IQuickButtonStateHolder holder, int buttonId)
    {
        Close();
        if (holder.GetButton(buttonId) is not { } button) return;
        if (button.Target == ETargetType.TARGET_ALLY) MeanFriend();
        (_holder, _button) = (holder, button);
        TakeRoom(true);
        Dialog.OpenDialog(button.Name, Atlases.GetQuickButtonSprite(button.QuickButtonType, button.Id, button.Tarvo3DCombatIconAtlasId));
        ShowPrice(button);
        if (!button.ParameterizedDescription) Dialog.SetActionDescription(button.Description);
        Renew();
    }

    /// <summary>Lets the player choose where to strike and what to cover.</summary>
    /// <param name="confirmed">Gets the blocks, and a blow for each hand that strikes: first the left one.</param>
    public AttackDescription OpenAttackDialog(HandTerms terms, Action<BlocksMessage, KickMessage?, KickMessage?> confirmed)
    {
        Close();
        _attack = confirmed;
        TakeRoom(true);
        var attack = Dialog.OpenAttackDialog();
        attack.SetTimeUnits(terms);
        return attack;
    }

    public void Close()
    {
        if (!Opened) return;
        (_button, _attack, _isBuying) = (null, null, false);
        ChooseCell(null);
        Dialog.Close();
        TakeRoom(false);
        if (_meantBefore is { IsDown: false } enemy && Combat.SelectedCharacter == Combat.MyCharacter) Combat.SelectedCharacter = enemy;
        _meantBefore = null;
        Closed?.Invoke();
    }

    /// <summary>What helps is for the hero himself, until the player says otherwise. Afterwards he means his enemy again.</summary>
    private void MeanFriend()
    {
        if (Combat.SelectedCharacter is { } chosen && Combat.IsAlly(chosen)) return;
        _meantBefore = Combat.SelectedCharacter;
        Combat.SelectedCharacter = Combat.MyCharacter;
    }

    /// <summary>A friend has been helped. The next blow is for an enemy again.</summary>
    private void LeaveFriend(IQuickButton used)
    {
        if (used.Target != ETargetType.TARGET_ALLY || Combat.SelectedCharacter is not { } friend || !Combat.IsAlly(friend)) return;
        Combat.SelectedCharacter = null;
        Combat.SelectNearestEnemy();
    }

    /// <summary>The commands make room, and the ground shows only what is chosen now. For blows it goes on showing who is in reach.</summary>
    private void TakeRoom(bool takes)
    {
        (View.Interface.Visible, Combat.IsActionSelectionHidden) = (!takes, takes && _attack is null);
        if (takes) View.HideLeftMenu();
        else View.ShowLeftMenu();
    }

    private void ShowPrice(IQuickButton button)
    {
        var now = Combat.MyCharacter?.Indicators;
        Show(EActionParamIconType.MANA_COST, button.ManaCost, now?.CurrentMana);
        if (button is Spell spell)
        {
            ShowChance(spell);
            var (steps, actions) = Combat.TimeUnitsManager.CostOfSpell(spell.CanCastByMovementPoints, Combat.RoundType);
            Show(EActionParamIconType.STEPS, steps, Combat.TimeUnitsManager.MovementTimeUnits);
            Show(EActionParamIconType.ACTION_POINTS, actions, Combat.TimeUnitsManager.ActionTimeUnits);
        }
        Show(EActionParamIconType.EXPOWER_COST, button.ExpowerCost, now?.CurrentExpower);
        Show(EActionParamIconType.STAMINA_COST, button.StaminaCost, now?.CurrentStamina);
        if (DynamicHintHelper.RechargeToString(button.Recharge) is { } rest) Dialog.SetConfirmDialogParam(EActionParamIconType.RECHARGE, rest);

        void Show(EActionParamIconType type, int cost, int? there)
        {
            if (cost > 0) Dialog.SetConfirmDialogParam(type, $"{cost}", isLacking: cost > there);
        }
    }

    /// <summary>Whoever has walked reads why it is less than in his spellbook.</summary>
    private void ShowChance(Spell spell)
    {
        var isLess = spell.Probability > 0 && UserData.Get<Spellbook>().Spells.Any(known => known.Id == spell.Id && known.Probability > spell.Probability);
        Dialog.SetConfirmDialogParam(EActionParamIconType.PROBABILITY, isLess ? $"{spell.Probability}% {Stage.Text("combat.gui.confirm.after_steps")}" : $"{spell.Probability}%", isLess);
    }

    /// <summary>Another target, or the same: whether it is possible, and what it would do to him.</summary>
    private void Renew()
    {
        if (_button is null) return;
        Dialog.Outcome.Object.Active = false;
        Validate();
        if (_button is { Id: > 0 and < DodgesButtonStateHolder.HantingOffButtonId } asked && asked.GetTarget(Combat) is { } target)
            Send(new GetActionEffectDescriptionRequest(asked, target));
    }

    private EQuickButtonValidationResult Check() => _holder.Validator.Validate(UserData, _button!, _cell);

    private void Validate()
    {
        if (_button is null || _isBuying) return;
        var result = Check();
        if (result.IsUsable() && !Settings.ShowConfirmation) Confirm();
        else ShowResult(result);
    }

    private void ShowResult(EQuickButtonValidationResult result) =>
        Dialog.ShowRefusal(result.IsUsable() ? null : Stage.Text(_button!.GetValidationMessage(result) ?? ""));

    private void Confirm()
    {
        if (_attack is { } attack)
        {
            var choices = Dialog.AttackDescription;
            attack(choices.GetBlocks(), choices.GetLeftHandKick(), choices.GetRightHandKick());
            Close();
        }
        else if (_button is { } button && !_isBuying)
        {
            var result = Check();
            if (result == EQuickButtonValidationResult.NotEnoughExpowerCanBuy) OfferExpower();
            else if (result != EQuickButtonValidationResult.Success) ShowResult(result);
            else
            {
                ActionConfirmed?.Invoke(button, _cell);
                Close();
                LeaveFriend(button);
            }
        }
    }

    private void OfferExpower()
    {
        _isBuying = true;
        Stage.Dialogs().ShowPriceConfirmMessageBox("messages.confirmsprice.buyexpowerincombat.caption", null, answer =>
        {
            if (!_isBuying) return;
            if (answer != EMessageBoxResult.MB_OK) Close();
            else
            {
                Dialog.ConfirmButton.Usable = false;
                Send(new BuyExpowerInCombatRequest());
            }
        }, EPriceKey.ExpowerMax, "messages.confirmsprice.buyexpowerincombat.buyexpower");
    }

    private void OnBuyExpowerResponse(BuyExpowerResponseMessage message)
    {
        if (!_isBuying) return;
        _isBuying = false;
        if (message.Value <= 0) Close();
        else Validate();
    }

    private void OnHexClick(HexClickInfo click)
    {
        if (_button?.IsActionHasCellTarget() != true) return;
        ChooseCell(click.Coord);
        click.Handled = true;
        Validate();
    }

    private void ChooseCell(OffsetCoord? cell)
    {
        _cellSelection?.Lift();
        _cell = cell;
        _cellSelection = cell is not null && CellUtils.Find(Combat.Cells, cell) is { } chosen ? new([chosen], CellTones.Chosen) : null;
        _cellSelection?.Lay();
    }

    /// <summary>An answer for an earlier target means nothing any more.</summary>
    private void OnEffectDescription(GetActionEffectDescriptionResponseMessage answer)
    {
        if (_button is not { } button || (answer.ButtonType, answer.ButtonId, answer.TargetId) != ((int)button.QuickButtonType, button.Id, button.GetTarget(Combat))) return;
        if (DynamicHintHelper.DurationToString(answer.ActionEffectMessage?.Duration) is { } duration) Dialog.SetConfirmDialogParam(EActionParamIconType.DURATION, duration);
        ShowProtection(EActionParamIconType.WHITE_MAGIC_PROTECTION, answer.TargetWhiteMagicProtection);
        ShowProtection(EActionParamIconType.BLACK_MAGIC_PROTECTION, answer.TargetBlackMagicProtection);
        ShowProtection(EActionParamIconType.ASTRAL_MAGIC_PROTECTION, answer.TargetAstralMagicProtection);
        if (button.ParameterizedDescription) Dialog.SetActionDescription(Numbers.PrepareActionDescription(button.Description, answer.ActionEffectMessage));
        if (answer.ActionEffectMessage is { ActionEffectItems: [var first, ..] } effect && ChangesLife(button, effect, first)) ShowOutcome(button, answer.TargetId, first);
    }

    private void ShowProtection(EActionParamIconType school, int? protection)
    {
        if (protection is { } value) Dialog.SetConfirmDialogParam(school, $"{value}");
        else Dialog.RemoveConfirmDialogParam(school);
    }

    /// <summary>Harm always comes at once. What lasts on a friend is a blessing, and what is certain is so many in a hundred, but for what is thrown.</summary>
    private static bool ChangesLife(IQuickButton button, ActionEffectDescriptionMessage effect, ActionEffectDescriptionMessageItem first) => button.QuickButtonType == EQuickButtonType.QUICK_SLOT
        ? first.EffectType == Varies || button.Target is ETargetType.TARGET_ENEMY or ETargetType.TARGET_ALLY
        : first.EffectType == Varies && (button.Target == ETargetType.TARGET_ENEMY || effect.Duration is null or 0);

    /// <summary>Nothing becomes of somebody whom the action isn't for.</summary>
    private void ShowOutcome(IQuickButton button, int targetId, ActionEffectDescriptionMessageItem change)
    {
        if (Combat.GetCharacter(targetId) is not { } target) return;
        var isFriend = Combat.IsAlly(target);
        if (button.Target == (isFriend ? ETargetType.TARGET_ENEMY : ETargetType.TARGET_ALLY)) return;
        var sign = isFriend ? 1 : -1;
        Dialog.Outcome.Show(target, isFriend, sign * change.MinEffect, sign * change.MaxEffect);
    }
}
