/*
 * Decides whether an action may be used, as a chain of checks in which the first failure is the
 * answer. Validate looks at the chosen fighter and cell and then hands over to ValidateLater,
 * which checks the hero, the server's word and the phase, and ends in InternalValidate for the
 * costs. Spells replace only that last step. The extension methods at the end turn a result into a
 * yes or no and into a text for the player.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Whether an action can be done now, and if not, why. The numbers are those that the server knows, too.</summary>
public enum EQuickButtonValidationResult
{
    /// <summary>
    /// The values count up from 0 by position, so NotEnoughStamina is 5 and NoChance is 19. A new
    /// entry anywhere but at the end would shift those after it away from the server's numbers.
    /// </summary>
    Success, YouAreDead, DisableByServer, InvalidRound, Recharge, NotEnoughStamina,
    /// <summary>The pluck that is missing can be bought, so the action is possible.</summary>
    NotEnoughExpowerCanBuy,
    NotEnoughExpower, NotEnoughMana, AlreadyCastSpell, NotEnoughActionPoints,
    TargetNotSelected, TargetMustBeAlive, TargetMustBeDead, TargetMustBeEnemy, TargetMustBeAlly, TargetMustBeNotYou, TargetCellMustBeSet,
    /// <summary>The pluck that is missing is being bought.</summary>
    BuyExpowerRequest,
    /// <summary>The server says that it can't succeed.</summary>
    NoChance,
}

/// <summary>Spares the player what the server would refuse. The first thing that is wrong is told.</summary>
public class QuickButtonUsageValidator
{
    /// <summary>
    /// The least level that may buy: 13 is refused, 14 is not.
    /// </summary>
    private const int MIN_LEVEL_FOR_BUY_EXPOWER = 14;

    /// <param name="cell">Where to, if a cell was chosen.</param>
    public EQuickButtonValidationResult Validate(IUserData user, IQuickButton button, OffsetCoord? cell = null)
    {
        // Outside a fight, or before the hero is in it, there is nothing to check against, so the
        // action passes.
        if (user.Combat() is not { MyCharacter: { } hero } combat) return EQuickButtonValidationResult.Success;
        // The target comes before everything else, so a missing target is reported even when the
        // hero is dead or the action is still recharging.
        var result = CheckTarget(combat, hero, button);
        // A cell is looked at only for actions that need one, and only once the fighter is right.
        // No cell and a cell that can't be entered give the same answer.
        if (result == EQuickButtonValidationResult.Success && button.IsActionHasCellTarget() && (cell is null || !CellUtils.isPassableCoord(combat.Cells, cell, includeOccupied: false)))
            result = EQuickButtonValidationResult.TargetCellMustBeSet;
        return result == EQuickButtonValidationResult.Success ? ValidateLater(user, button) : result;
    }

    /// <summary>Whether the action could be used now on any target, before one is chosen.</summary>
    public EQuickButtonValidationResult ValidateLater(IUserData user, IQuickButton button)
    {
        if (user.Combat() is not { MyCharacter: { } hero } combat) return EQuickButtonValidationResult.Success;
        if (hero.Dead) return EQuickButtonValidationResult.YouAreDead;
        if (!button.Enabled) return EQuickButtonValidationResult.DisableByServer;
        // The phase is tested before any cost, so an action of another phase is reported as such
        // even if the hero couldn't pay for it.
        if (!button.CheckRoundType(combat.RoundType)) return EQuickButtonValidationResult.InvalidRound;
        return InternalValidate(user, combat, button);
    }

    /// <summary>
    /// ValidateLater calls this after it has found a hero in the fight, which is why MyCharacter is
    /// used without a check. An override replaces all the checks here, including recharge and
    /// stamina.
    /// </summary>
    protected virtual EQuickButtonValidationResult InternalValidate(IUserData user, CombatData combat, IQuickButton button)
    {
        var now = combat.MyCharacter!.Indicators;
        if (!button.CanActivate) return EQuickButtonValidationResult.Recharge;
        // A cost equal to what is left can still be paid.
        if (button.StaminaCost > now.CurrentStamina) return EQuickButtonValidationResult.NotEnoughStamina;
        if (button.ExpowerCost <= now.CurrentExpower) return EQuickButtonValidationResult.Success;
        // Reached only when pluck is short. With a cost of 5 and 3 left, level 13 gives
        // NotEnoughExpower and level 14 NotEnoughExpowerCanBuy. An unknown level compares as false
        // and so counts as able to buy.
        return user.UserInfo?.Level < MIN_LEVEL_FOR_BUY_EXPOWER ? EQuickButtonValidationResult.NotEnoughExpower : EQuickButtonValidationResult.NotEnoughExpowerCanBuy;
    }

    private static EQuickButtonValidationResult CheckTarget(CombatData combat, PlayerCharacter hero, IQuickButton button)
    {
        // Actions that don't need a chosen fighter pass here, whoever is selected.
        if (!button.NeedsChosenFighter()) return EQuickButtonValidationResult.Success;
        if (combat.SelectedCharacter is not { } target) return EQuickButtonValidationResult.TargetNotSelected;
        var isAlly = target.Team == hero.Team;
        // The fighter's condition is judged before his side. An ally spell for the dead, aimed at
        // a living enemy, therefore gives TargetMustBeDead. TARGET_ALLY_EXCEPT_SOURCE stands in
        // two arms: the first turns away other teams, the second the hero himself, who is on his
        // own team and would otherwise pass.
        return button.TargetCondition switch
        {
            ETargetCondition.CONDITION_ALIVE when target.IsDown => EQuickButtonValidationResult.TargetMustBeAlive,
            ETargetCondition.CONDITION_DEAD when !target.Dead => EQuickButtonValidationResult.TargetMustBeDead,
            _ => button.Target switch
            {
                ETargetType.TARGET_ENEMY or ETargetType.TARGET_ENEMY_CELL when isAlly => EQuickButtonValidationResult.TargetMustBeEnemy,
                ETargetType.TARGET_ALLY or ETargetType.TARGET_ALLY_EXCEPT_SOURCE or ETargetType.TARGET_ALLY_CELL when !isAlly => EQuickButtonValidationResult.TargetMustBeAlly,
                ETargetType.TARGET_ALLY_EXCEPT_SOURCE when target == hero => EQuickButtonValidationResult.TargetMustBeNotYou,
                _ => EQuickButtonValidationResult.Success,
            },
        };
    }
}

/// <summary>Spells take mana, and the strength of a whole phase.</summary>
public sealed class SpellButtonUsageValidator : QuickButtonUsageValidator
{
    /// <summary>Off while the hero casts for nothing.</summary>
    public bool NeedVerifyManaInCombat { get; set; } = true;

    /// <summary>
    /// The button must be a Spell, or the casts below throw. Spellbook, which owns such a
    /// validator, hands out nothing else.
    /// </summary>
    protected override EQuickButtonValidationResult InternalValidate(IUserData user, CombatData combat, IQuickButton button)
    {
        // The chance counts only from round 1 on; while RoundNum is 0 a spell with Probability 0
        // isn't refused for it.
        if (combat.RoundNum > 0 && ((Spell)button).Probability <= 0) return EQuickButtonValidationResult.NoChance;
        if (NeedVerifyManaInCombat && button.ManaCost > combat.MyCharacter!.Indicators.CurrentMana) return EQuickButtonValidationResult.NotEnoughMana;
        // What is left, such as whether the phase still allows a cast, is answered by the fight's
        // TimeUnitsManager, and its result is returned unchanged.
        return combat.TimeUnitsManager.CanCastSpell(((Spell)button).CanCastByMovementPoints, combat.RoundType);
    }
}

/// <summary>
/// Success and BuyExpowerRequest have no text and give null. NotEnoughExpowerCanBuy has one
/// although IsUsable lets it through, so callers should ask IsUsable first if they want to show
/// refusals only.
/// </summary>
public static class QuickButtonValidationResultExtension
{
    private const string Causes = "combat.gui.combatbutton.disablecause.";

    /// <summary>Whether the player may go on.</summary>
    public static bool IsUsable(this EQuickButtonValidationResult result) => result is EQuickButtonValidationResult.Success or EQuickButtonValidationResult.NotEnoughExpowerCanBuy;

    /// <summary>The key of a text, or the server's own words; null when there is nothing to say.</summary>
    public static string? GetValidationMessage(this IQuickButton button, EQuickButtonValidationResult result) => result switch
    {
        EQuickButtonValidationResult.YouAreDead => Causes + "you_are_died",
        EQuickButtonValidationResult.DisableByServer => button.DisableCause,
        EQuickButtonValidationResult.InvalidRound => Causes + "invalid_phase",
        EQuickButtonValidationResult.Recharge => Causes + "recharge",
        EQuickButtonValidationResult.NotEnoughStamina => Causes + "not_enough_stamina",
        EQuickButtonValidationResult.NotEnoughExpowerCanBuy or EQuickButtonValidationResult.NotEnoughExpower => Causes + "not_enough_expower",
        EQuickButtonValidationResult.NotEnoughMana => Causes + "not_enough_mana",
        EQuickButtonValidationResult.AlreadyCastSpell => Causes + "already_cast_spell",
        EQuickButtonValidationResult.NotEnoughActionPoints => "combat.error.not_enough_action_points",
        EQuickButtonValidationResult.TargetNotSelected => Causes + "target_not_selected",
        EQuickButtonValidationResult.TargetMustBeAlive => Causes + "target_must_be_alive",
        EQuickButtonValidationResult.TargetMustBeDead => Causes + "target_must_be_dead",
        EQuickButtonValidationResult.TargetMustBeEnemy => Causes + "target_must_be_enemy",
        EQuickButtonValidationResult.TargetMustBeAlly => Causes + "target_must_be_ally",
        EQuickButtonValidationResult.TargetMustBeNotYou => Causes + "target_must_be_not_you",
        EQuickButtonValidationResult.TargetCellMustBeSet => Causes + "target_cell_must_be_set",
        EQuickButtonValidationResult.NoChance => Causes + "no_chance",
        _ => null,
    };
}
