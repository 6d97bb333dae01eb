/*
 * Look() yields nothing until the hero, the fight and its view exist; then it halts the phase
 * timer and asks the subclass's Look(fight, view) for advice. For that advice, Lock blocks the
 * other buttons and refuses steps to other cells, handing each undo to AtHide.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>A lesson within a fight. It stops the clock of the phase, and locks everything but what the lesson speaks of.</summary>
public abstract class FightLesson(Stage stage) : TutorialStateBase(stage)
{
    public override bool IsPersistent => false;

    protected sealed override Advice? Look()
    {
        if (IsCovered || Stage.Fight() is not { MyCharacter: not null } fight || Stage.FightView() is not { } view) return null;
        view.PhaseTimer.DisableTimer();
        // The round number makes advice with the same arrow and text differ from one round to the
        // next.
        return Look(fight, view) is { } advice ? advice with { Phase = fight.RoundNum } : null;
    }

    protected abstract Advice? Look(CombatData fight, CombatInterfaceView view);

    /// <summary>Locks all buttons of the fight but that of the arrow.</summary>
    protected override void Lock(Advice advice, string instead)
    {
        if (Stage.FightView() is not { } view) return;
        var (menu, free) = (Stage.Location()?.LeftBottomMenuScript, Stage.GetArrowTarget(advice.Arrow ?? default));
        Button?[] buttons = [.. view.CombatCommandPanel.All.Select(command => command.Button), view.EndPhaseButton.EndButton, menu?.ChatMenuButton, menu?.InventoryMenuButton, menu?.DailyQuestsButton];
        foreach (var button in buttons)
        {
            // A button that is already unusable is skipped, because StepLock.Unlock sets Usable to
            // true and would later enable it wrongly.
            if (button is null || button.Object == free || !button.Usable) continue;
            StepLock.Lock(button, instead);
            AtHide(() => StepLock.Unlock(button));
        }
        KeepToCell(advice.Arrow == EHelperArrowType.TargetCell ? Stage.GetTargetCell()?.Coord : null, instead);
    }

    /// <summary>
    /// With a null cell no step matches, so each one is refused; a matching step keeps the Valid it
    /// came with.
    /// </summary>
    private void KeepToCell(OffsetCoord? cell, string instead)
    {
        if (Stage.ResolveController<CombatController>() is not { } fight) return;
        fight.CellToMoveValidationEvent += Ask;
        AtHide(() => fight.CellToMoveValidationEvent -= Ask);

        void Ask(CellToMoveValidationData step)
        {
            if (step.Cell.Equals(cell)) return;
            step.Valid = false;
            Stage.Resolve<HelperArrows>().Insist(instead);
        }
    }
}
