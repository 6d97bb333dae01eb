/*
 * Keeps the command buttons of a fight in step with round, reach and the lists from the server,
 * and turns the player's choices into requests. Server messages change the holders through Change,
 * which then calls ShowButtons to recompute each command. A click in a fan goes through Choose to
 * the confirm dialog, and comes back as OnActionConfirmed, which sends the request that fits the
 * kind of action. Attack takes its own way through HeroAttack. OnStarted has to fetch the panel
 * and the dialog before Prepare, which hooks into both.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Leads from the commands of a fight to what the server is asked for. What can't be done now stands grey in its fan, with the reason.
/// </summary>
public sealed class CombatButtonsController : FightController
{
    private CombatCommandPanel _commands = null!;
    private ConfirmActionDialogController _confirm = null!;
    /// <summary>
    /// True at first, so that all commands stay disabled until the first new round arrives.
    /// </summary>
    private bool _isPhaseOver = true;

    [Dependency] public QuickButtonViews Views { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;

    /// <summary>Raised when the player has taken the horn, and has to say whom it is for.</summary>
    public event Action? SummonRequested;

    private ButtonManager Buttons => Combat.ButtonManager;
    private Spellbook Spells => UserData.Get<Spellbook>();

    /// <summary>
    /// Pairs each command with the holder that fills it. Prepare and ShowButtons both walk this
    /// list, so a new fan needs an entry only here.
    /// </summary>
    private IEnumerable<(SimpleSectorButtonSelector Command, IQuickButtonStateHolder Holder)> Fans =>
        [(_commands.DodgesButton, Buttons.Dodges), (_commands.MasteriesButton, Buttons.Skills), (_commands.SpellsButton, Spells), (_commands.UsedThingsButton, Buttons.QuickSlots)];

    protected override void OnStarted()
    {
        base.OnStarted();
        _commands = View.Interface.CombatCommandPanel;
        _confirm = Stage.ResolveController<ConfirmActionDialogController>()!;
        _confirm.ActionConfirmed += OnActionConfirmed;
        On<UpdateButtonsResponseMessage>(DODGES_LIST_RESPONSE, list => Change(() => Buttons.Dodges.Take(list.Buttons)));
        On<UpdateButtonsResponseMessage>(ACTIVE_ABILITY_LIST_RESPONSE, list => Change(() => Buttons.Skills.Take(list.Buttons)));
        On<UpdateButtonsResponseMessage>(QUICK_SLOTS_RESPONSE, list => Change(() => Buttons.QuickSlots.Take(list.Buttons)));
        On<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE, list => Change(() => Spells.Refresh(list.Items)));
        On<SingleBoolMessage>(SPELL_ICON_DISABLE_BY_MANA, needed => Spells.NeedDisableSpellsByMana = needed.Value);
        On<UseButtonResponseMessage>(USE_BUTTON_RESPONCE, use => Change(() => OnUsed(use)));
        On<BooleanStringMessage>(PLAYER_HAUNTING_RESPONCE, answer => Buttons.Dodges.HantingEnabled = answer.Success);
        On<SingleIntMessage>(INVITATION_STATUS_RESPONCE, state => Change(() => SetSummonState((ESummonState)state.Value)));
        On<BooleanStringMessage>(MERCENARY_RESPONCE, OnMercenaryAnswer);
        On<AnimationResponseMessage>(ANIMATION_RESPONCE, script => { if (script.EndBattlePhase) View.Interface.PhaseTimer.StopPhase(); });
        Combat.NewRoundEvent += _ => OnNewRound();
        Combat.ReachChangedEvent += ShowButtons;
        View.Interface.PhaseTimer.EndPhaseEvent += OnEndPhase;
        Prepare();
    }

    private void Prepare()
    {
        _commands.AttackButton.ClickCallback += Attack;
        Combat.CharacterSelectionEvent += chosen =>
        {
            if (View.Interface.ConfirmActionDialog is { Object.Active: true, IsAttackDialog: true } && chosen is { IsDown: false } && !Combat.IsAlly(chosen)) Attack(); // another enemy, another plan
        };
        // The Attack button stays open as long as its dialog does, so closing the dialog by any
        // way folds it too.
        _confirm.Closed += () => { if (_commands.AttackButton.Activated) _commands.AttackButton.CloseMenu(); };
        foreach (var (command, holder) in Fans)
        {
            // The holder is asked only when the command wants its list, so the views fit the phase
            // of that moment.
            command.BuildSubButtonsList = () => ViewsOf(holder);
            command.Object.Active = false; // until there is something in it
        }
        _commands.SpellsButton.BuildComplexButtonSelectorViews = Views.BySchool;
        ShowButtons();
    }

    /// <summary>
    /// The change comes first, because ShowButtons reads the holders as they are then.
    /// </summary>
    private void Change(Action change)
    {
        change();
        ShowButtons();
    }

    private void OnNewRound()
    {
        _commands.CloseMenu();
        // Has to be set before ShowButtons: Enable disables every command while the phase is over.
        _isPhaseOver = false;
        ShowButtons();
    }

    private void OnEndPhase()
    {
        _commands.CloseMenu();
        _isPhaseOver = true;
        ShowButtons();
    }

    /// <summary>Hides commands with nothing in them. Those of which nothing can be used in this phase are grey, with the reason if all share one.</summary>
    private void ShowButtons()
    {
        // Once the hero is done in this phase, a command is judged by ValidateLater instead of by
        // what its buttons allow now.
        var isDone = Combat.TimeUnitsManager.IsDone(Combat.RoundType);
        ShowAttack();
        foreach (var (command, holder) in Fans)
        {
            command.Object.Active |= holder.GetButtonCount() > 0; // it stays after the last thing is used: otherwise the others would move away under the pointer
            var buttons = holder.GetButtonsByRoundType(Combat.RoundType);
            // A reason is shown on the command only if every button is disabled for the same one.
            // Three spells that all lack mana give that cause; if one of them is enabled or has
            // another cause, or the list is empty, there is none.
            command.Refusal = buttons is [{ DisableCause: var cause }, ..] && buttons.All(button => !button.Enabled && button.DisableCause == cause) ? cause : null;
            // Two disabled buttons with different causes leave Refusal null, so the fan still
            // opens and each can show its own reason.
            Enable(command, isDone ? buttons.Any(button => holder.Validator.ValidateLater(UserData, button).IsUsable()) : buttons.Count > 0 && command.Refusal is null);
        }
    }

    /// <summary>
    /// With blows chosen by hand, Attack also opens out of reach, because the hero can still block. It looks disabled, since no blow would
    /// hit.
    /// </summary>
    private void ShowAttack()
    {
        // Too far means that in the phase of blows not one fighter can be struck, whoever is
        // chosen at the moment.
        var (attack, isTooFar) = (_commands.AttackButton, Combat.RoundType == RoundType.COMBAT_ROUND && !Combat.Characters.Any(Combat.CanStrike));
        attack.Refusal = !isTooFar ? null : Stage.Text(Settings.ShowAttackDialog ? "combat.gui.attack.only_cover" : "combat.error.invalid.distance");
        // Changes only the look; whether the button can be pressed is decided by Enable below.
        attack.Button.Posed = isTooFar ? ControlState.Disabled : null;
        // Out of reach, the button works only with the attack dialog switched on. Without it a
        // click could do nothing but fail.
        Enable(attack, Combat.RoundType == RoundType.COMBAT_ROUND && CanKick() && (Settings.ShowAttackDialog || !isTooFar));
    }

    /// <summary>
    /// Calls Enable or Disable only when the state really changes. A disabled command that is
    /// possible in a running phase is enabled, an enabled one that is impossible or past the phase
    /// is disabled, and the other cases are left alone.
    /// </summary>
    private void Enable(BaseCommandButton command, bool isPossible)
    {
        // In an unknown round the command keeps its last look.
        if (Combat.RoundType != RoundType.UNKNOWN_ROUND) command.ChangeButtonViewByRoundType(Combat.RoundType);
        if (command.Disabled != (_isPhaseOver || !isPossible) && command.Disabled) command.Enable();
        else if (!command.Disabled && (_isPhaseOver || !isPossible)) command.Disable();
    }

    /// <summary>
    /// False while there is no hero. Both checks take the right hand's weapon, the one for the left
    /// hand too.
    /// </summary>
    private bool CanKick() => Combat is { MyCharacter: { RightHandWeapon: var right }, TimeUnitsManager: { } units } && (units.CanLeftHandKick(right) || units.CanRightHandKick(right));

    private IReadOnlyList<SubButtonView> ViewsOf(IQuickButtonStateHolder holder)
    {
        _confirm.Close(); // the card of what can't be done has been read
        return [.. holder.GetButtonsByRoundType(Combat.RoundType).Select(button => ViewOf(holder, button))];
    }

    private SubButtonView ViewOf(IQuickButtonStateHolder holder, IQuickButton button)
    {
        var view = Views.Of(holder, button);
        view.ClickCallback += id => Choose(holder, id);
        return view;
    }

    private void Choose(IQuickButtonStateHolder holder, int id)
    {
        _commands.CloseMenu();
        // The holder is compared as well as the id, because another kind may use the same number.
        // Calling for help skips the dialog, since the player first has to say whom it is for.
        if (holder == Buttons.QuickSlots && id == QuickSlotsButtonStateHolder.SummonEnabledButtonId) SummonRequested?.Invoke();
        else _confirm.OpenDialog(holder, id);
    }

    private void OnActionConfirmed(IQuickButton button, OffsetCoord? cell)
    {
        // Null means that the action needs a chosen fighter and there is none, so nothing is sent.
        // An unknown type of target gives 0 and goes on.
        if (button.GetTarget(Combat) is not { } target) return;
        // The special buttons stand before the general case of their kind: the first case that
        // fits is taken, and they must not be sent as ordinary uses.
        switch (button.QuickButtonType)
        {
            case EQuickButtonType.DODGE when button.Id is DodgesButtonStateHolder.HantingOnButtonId or DodgesButtonStateHolder.HantingOffButtonId:
                // Read before it is flipped below: if the hero already runs after someone, 0 is
                // sent to stop it, otherwise the target's id.
                Send(new HauntingRequest(Buttons.Dodges.HantingEnabled ? 0 : target));
                Buttons.Dodges.HantingEnabled = !Buttons.Dodges.HantingEnabled; // the server may still say otherwise
                break;
            case EQuickButtonType.SPELL: Cast((Spell)button, target, cell); break;
            case EQuickButtonType.QUICK_SLOT when button.Id == QuickSlotsButtonStateHolder.SummonEnabledButtonId:
                if (Buttons.QuickSlots.Called is { } called) Send(new MercenaryInvitationRequest(called));
                break;
            case EQuickButtonType.QUICK_SLOT when button.Id == QuickSlotsButtonStateHolder.SummonRequestPresentButtonId:
                Send(new CancelMercenaryInvitationRequest());
                // Set at once, without waiting for an answer.
                SetSummonState(ESummonState.ENABLE);
                Stage.ShowSuccessNotification("combat.gui.summon.messages.summon_request_cancel");
                break;
            case EQuickButtonType.DODGE: Use(USE_DODGE_REQUEST); break;
            case EQuickButtonType.SKILL: Use(USE_SKILL_REQUEST); break;
            case EQuickButtonType.QUICK_SLOT: Use(USE_QUICK_SLOT_REQUEST); break;
        }

        void Use(short request) => Send(new UseQuickButtonRequest(request, button.Id, Combat.RoundNum, target, cell));
    }

    private void Cast(Spell spell, int target, OffsetCoord? cell)
    {
        // Only in the walk does a spell have a request of its own. Otherwise it travels in a
        // CombatRequest, as blows do.
        if (Combat.RoundType == RoundType.WALK_ROUND) Send(new CastSpellRequest(spell.Id, Combat.RoundNum, target, cell));
        else
        {
            var request = new CombatRequest(Combat.RoundNum);
            request.AddSpell(target, spell.Id);
            Send(request);
        }
        // Both ways spend the time units here, right after sending.
        Combat.TimeUnitsManager.CastSpell(spell.CanCastByMovementPoints, Combat.RoundType);
    }

    /// <summary>Takes off the costs of an accepted action: the server tells the new indicators only later.</summary>
    private void OnUsed(UseButtonResponseMessage use)
    {
        // Costs are taken only for the current round: an answer for round 4 that comes in round 5
        // is dropped, as is one of a kind without a holder.
        if (!use.RefreshIndicators || use.RoundNum != Combat.RoundNum || Buttons.Find((EQuickButtonType)use.QuickButtonType) is not { } holder) return;
        if (holder.GetButton(use.ButtonId) is not QuickButton button) return;
        // Only stamina and pluck go down: with 50 stamina and a cost of 10, 40 are left. Life and
        // mana are passed on unchanged.
        if (Combat.MyCharacter?.Indicators is { } now)
            now.UpdateCurrentValues(now.CurrentLife, now.CurrentMana, now.CurrentStamina - button.StaminaCost, now.CurrentExpower - button.ExpowerCost);
        button.Activate();
        // The kind has to be checked, since an action without a count reports 0 too, and a trick
        // would vanish after its first use.
        if (button is { QuickButtonType: EQuickButtonType.QUICK_SLOT, Count: <= 0 }) holder.RemoveButton(button);
    }

    /// <summary>
    /// Without user info the level counts as 0.
    /// </summary>
    private void SetSummonState(ESummonState state) => Buttons.QuickSlots.SetSummonState(UserData.UserInfo?.Level ?? 0, state);

    private void OnMercenaryAnswer(BooleanStringMessage answer)
    {
        // A refusal leaves the state as it was and only shows the server's message.
        if (answer.Success) Change(() => SetSummonState(ESummonState.PRESENT_REQUEST));
        if (answer.Success) Stage.ShowSuccessNotification("combat.gui.summon.messages.summon_request_sended");
        else Stage.ShowErrorNotification(answer.Message);
    }

    private void Attack()
    {
        if (_confirm.Asked is not null) _confirm.Close();
        // Null stands for success, for an opened dialog and for cases that need no words, so only
        // a real reason is shown.
        if (new HeroAttack(Combat, Connection, Stage, _confirm).Begin() is { } refusal) Stage.ShowErrorNotification(refusal);
        // When no dialog has opened, because the blow fell at once or was refused, no Closed event
        // will fold the button, so it is done here.
        if (_commands.AttackButton.Activated && !_confirm.Opened) _commands.AttackButton.CloseMenu();
    }
}
