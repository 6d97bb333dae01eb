/*
 * Polls the pointer in an endless loop and hands the time units of the step or blow under it to
 * the timer bar, with zeros when there is nothing to preview.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Fades the stones that the step or blow under the pointer would cost.</summary>
public sealed class CostPreviewController : FightController
{
    private const double SecondsBetweenLooks = 0.1;

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(KeepLooking());
    }

    private IEnumerator<Wait> KeepLooking()
    {
        while (true)
        {
            var (steps, actions) = CostUnderPointer();
            View.Interface.TimerBar.TimeUnits.Preview(steps, actions);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    private (int Steps, int Actions) CostUnderPointer()
    {
        // The default pair is (0, 0), and the loop sends it on like any other cost, so the preview
        // is told when the phase ends or the pointer leaves.
        if (Combat.IsPhaseOver || Stage.Optional<PointerSystem>() is not { } pointer) return default;
        if (Combat.RoundType == RoundType.COMBAT_ROUND)
            return pointer.Over?.IsWithin(View.Interface.CombatCommandPanel.AttackButton.Object) == true
                ? (0, HeroAttack.HandsFor(Combat, Combat.SelectedCharacter).Count() * TimeUnitsManager.KickCost(Combat.MyCharacter?.RightHandWeapon)) : default;
        if (View.Field?.Grid.Pointed is not { } cell || !Combat.IsCellInActionSelection(cell.Coord)) return default;
        // One point is taken off the path: 4 points are charged as 3 moves.
        return ((Wave.getPoints(Combat.MyCharacter!.HexGridPosition!, cell.Coord, Combat.Cells).Count - 1) * TimeUnitConsts.MOVEMENT_TIMEUNITS_MOVE_PER_CELL, 0);
    }
}
