namespace Ostrel.Client.Combat;

/// <summary>What the player reads of an action before he does it: what it costs, how likely it is, and what would become of whom he has chosen.</summary>
internal sealed class ActionFacts(ConfirmActionDialog dialog, CombatData combat, Spellbook spellbook, DynamicHintHelper numbers)
{
    /// <summary>Effects that reach from a least to a greatest number.</summary>
    private const int Varies = 3;

    /// <summary>What is known at once.</summary>
    public void Show(IQuickButton button)
    {
        var now = combat.MyCharacter?.Indicators;
        Add(EActionParamIconType.MANA_COST, button.ManaCost, now?.CurrentMana);
        if (button is Spell spell)
        {
            ShowChance(spell);
            var (steps, actions) = combat.TimeUnitsManager.CostOfSpell(spell.CanCastByMovementPoints, combat.RoundType);
            Add(EActionParamIconType.STEPS, steps, combat.TimeUnitsManager.MovementTimeUnits);
            Add(EActionParamIconType.ACTION_POINTS, actions, combat.TimeUnitsManager.ActionTimeUnits);
        }
        Add(EActionParamIconType.EXPOWER_COST, button.ExpowerCost, now?.CurrentExpower);
        Add(EActionParamIconType.STAMINA_COST, button.StaminaCost, now?.CurrentStamina);
        if (DynamicHintHelper.RechargeToString(button.Recharge) is { } rest) dialog.SetConfirmDialogParam(EActionParamIconType.RECHARGE, rest);
        if (!button.ParameterizedDescription) dialog.SetActionDescription(button.Description);

        void Add(EActionParamIconType type, int cost, int? there)
        {
            if (cost > 0) dialog.SetConfirmDialogParam(type, $"{cost}", isLacking: cost > there);
        }
    }

    /// <summary>What the world says of it. An answer for an earlier target means nothing any more.</summary>
    public void ShowEffect(IQuickButton button, GetActionEffectDescriptionResponseMessage answer)
    {
        if ((answer.ButtonType, answer.ButtonId, answer.TargetId) != ((int)button.QuickButtonType, button.Id, button.GetTarget(combat))) return;
        if (DynamicHintHelper.DurationToString(answer.ActionEffectMessage?.Duration) is { } duration) dialog.SetConfirmDialogParam(EActionParamIconType.DURATION, duration);
        ShowProtection(EActionParamIconType.WHITE_MAGIC_PROTECTION, answer.TargetWhiteMagicProtection);
        ShowProtection(EActionParamIconType.BLACK_MAGIC_PROTECTION, answer.TargetBlackMagicProtection);
        ShowProtection(EActionParamIconType.ASTRAL_MAGIC_PROTECTION, answer.TargetAstralMagicProtection);
        if (button.ParameterizedDescription) dialog.SetActionDescription(numbers.PrepareActionDescription(button.Description, answer.ActionEffectMessage));
        if (answer.ActionEffectMessage is { ActionEffectItems: [var first, ..] } effect && ChangesLife(button, effect, first)) ShowOutcome(button, answer.TargetId, first);
    }

    /// <summary>Shows the chance to succeed, with a note when it is less than in the spell book because the hero has walked.</summary>
    private void ShowChance(Spell spell)
    {
        var isLess = spell.Probability > 0 && spellbook.Spells.Any(known => known.Id == spell.Id && known.Probability > spell.Probability);
        dialog.SetConfirmDialogParam(EActionParamIconType.PROBABILITY, isLess ? $"{spell.Probability}% {dialog.Text("combat.gui.confirm.after_steps")}" : $"{spell.Probability}%", isLess);
    }

    private void ShowProtection(EActionParamIconType school, int? protection)
    {
        if (protection is { } value) dialog.SetConfirmDialogParam(school, $"{value}");
        else dialog.RemoveConfirmDialogParam(school);
    }

    /// <summary>Harm always comes at once. What lasts on a friend is a blessing, and what is certain is so many in a hundred, but for what is thrown.</summary>
    private static bool ChangesLife(IQuickButton button, ActionEffectDescriptionMessage effect, ActionEffectDescriptionMessageItem first) => button.QuickButtonType == EQuickButtonType.QUICK_SLOT
        ? first.EffectType == Varies || button.Target is ETargetType.TARGET_ENEMY or ETargetType.TARGET_ALLY
        : first.EffectType == Varies && (button.Target == ETargetType.TARGET_ENEMY || effect.Duration is null or 0);

    /// <summary>Shows what becomes of the target, unless the action isn't for his side.</summary>
    private void ShowOutcome(IQuickButton button, int targetId, ActionEffectDescriptionMessageItem change)
    {
        if (combat.GetCharacter(targetId) is not { } target) return;
        var isFriend = combat.IsAlly(target);
        if (button.Target == (isFriend ? ETargetType.TARGET_ENEMY : ETargetType.TARGET_ALLY)) return;
        var sign = isFriend ? 1 : -1;
        dialog.Outcome.Show(target, isFriend, sign * change.MinEffect, sign * change.MaxEffect);
    }
}
