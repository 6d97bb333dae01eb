using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Shows an action before it is done, and lets it pass only when it is possible. Meanwhile the player may choose another target, and a
/// cell if the action wants one.
/// </summary>
public sealed class ConfirmActionDialogController : FightController
{
    private ActionFacts _facts = null!;
    private IQuickButtonStateHolder _holder = null!;
    private IQuickButton? _button;
    private Action<BlocksMessage, KickMessage?, KickMessage?>? _attack;
    private OffsetCoord? _cell;
    private GridSelection? _cellSelection;
    private bool _isBuying;

    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public DynamicHintHelper Numbers { get; init; } = null!;
    [Dependency] public CharacterWearEngine Wardrobe { get; init; } = null!;

    /// <summary>The player means it, and it is possible. The cell is null when none was wanted.</summary>
    public event Action<IQuickButton, OffsetCoord?>? ActionConfirmed;

    public event Action? Closed;

    /// <summary>The action that waits for a yes; null for none, and for blows.</summary>
    public IQuickButton? Asked => _button;

    public bool Opened => _button is not null || _attack is not null;

    private ConfirmActionDialog Dialog => View.Interface.ConfirmActionDialog;

    protected override void OnStarted()
    {
        base.OnStarted();
        _facts = new(Dialog, Combat, UserData.Get<Spellbook>(), Numbers);
        Dialog.ConfirmButton.Clicked += Confirm;
        Dialog.CancelButton.Clicked += Close;
        View.Interface.PhaseTimer.EndPhaseEvent += Close;
        View.HexClickEvent += OnHexClick;
        Combat.CharacterSelectionEvent += _ => Renew();
        Combat.NewRoundEvent += _ => Close();
        On<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, OnEffectDescription);
        After<BuyExpowerResponseMessage>(BUY_EXPOWER_RESPONSE, OnBuyExpowerResponse); // the hero has it by then
        Run(DressHeroes());
    }

    public void OpenDialog(IQuickButtonStateHolder holder, int buttonId)
    {
        Close();
        if (holder.GetButton(buttonId) is not { } button) return;
        (_holder, _button) = (holder, button);
        TakeRoom(true);
        Dialog.OpenDialog(button.Name, Atlases.GetQuickButtonSprite(button.QuickButtonType, button.Id, button.Tarvo3DCombatIconAtlasId));
        _facts.Show(button);
        Renew();
    }

    /// <summary>With blows chosen by hand, loads the figures for the attack panel in the walking phase, so that the panel opens at once.</summary>
    private IEnumerator<Wait> DressHeroes()
    {
        yield return Wait.Until(() => Combat.RoundNum > 0 && Settings.ShowAttackDialog);
        foreach (var hero in Combat.Characters.OfType<PlayerCharacter>().Where(hero => hero == Combat.MyCharacter || !Combat.IsAlly(hero)).OrderBy(hero => hero != Combat.MyCharacter).ToArray())
        {
            var close = (PlayerCharacter)hero.MakeDouble(Stage);
            close.Wear(hero.Wear());
            for (var preparing = Wardrobe.Prepare(close, EPriority.LOW); preparing.MoveNext();) yield return preparing.Current;
        }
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
        Closed?.Invoke();
    }

    /// <summary>
    /// Hides the commands, and lights only the cells that belong to the action. For blows the cells in reach stay lit. For an action that
    /// can't be used on any target the commands stay: the player needs them to choose another one.
    /// </summary>
    private void TakeRoom(bool takes)
    {
        Dialog.IsAboveCommands = _button is { } button && !_holder.Validator.ValidateLater(UserData, button).IsUsable();
        (View.Interface.Visible, Combat.IsActionSelectionHidden) = (!takes || Dialog.IsAboveCommands, takes && _attack is null);
        View.Interface.EndPhaseButton.Object.Active = !takes;
        if (takes) View.HideLeftMenu();
        else View.ShowLeftMenu();
        if (Combat.MyCharacter?.Indicators is not { } now) return;
        now.IndicatorsChangedEvent -= ShowWhetherHeCan;
        if (takes) now.IndicatorsChangedEvent += ShowWhetherHeCan;
    }

    /// <summary>Checks again when the hero's indicators change: a drink may have brought what was lacking.</summary>
    private void ShowWhetherHeCan()
    {
        if (_button is null || _isBuying) return;
        _facts.Show(_button);
        ShowResult(Check());
    }

    /// <summary>Another target, or the same: whether it is possible, and what it would do to him.</summary>
    private void Renew()
    {
        if (_button is null) return;
        Dialog.Outcome.Object.Active = false;
        Validate();
        if (_button is { } asked && !_holder.IsBuiltIn(asked.Id) && asked.GetTarget(Combat) is { } target) Send(new GetActionEffectDescriptionRequest(asked, target));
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

    private void OnEffectDescription(GetActionEffectDescriptionResponseMessage answer)
    {
        if (_button is { } button) _facts.ShowEffect(button, answer);
    }
}
