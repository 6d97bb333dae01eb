using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// The last lesson, on the sergeant's yard: a trick that goes through any block, as soon as the opponent is within reach. Until then an
/// arrow shows where the sergeant stands, and the way out of the smithy, whose master has spoken of him. It ends with the first trick, or
/// with a victory on the yard.
/// </summary>
public sealed class TutorialState14(Stage stage) : TutorialStateBase(stage)
{
    /// <summary>True from the fight on the yard until its result is closed. The map's number is that of the next place by then.</summary>
    private bool _isOnYard;

    /// <summary>The lessons end with this one.</summary>
    public override int GetNextStateIndex() => TutorialManager.End;

    protected override ETutorialSortOrderPriority SortPriority => ETutorialSortOrderPriority.High;

    public override void Init()
    {
        On<UseButtonResponseMessage>(USE_BUTTON_RESPONCE, used =>
        {
            if (used.QuickButtonType == (int)EQuickButtonType.DODGE) FireOncompleteEvent();
        });
        On<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE, fight =>
        {
            if (_isOnYard && !fight.IsLostBy(UserData.UserInfo!.UserId)) FireOncompleteEvent();
        });
    }

    protected override Advice? Look()
    {
        _isOnYard = UserData.InCombat && (_isOnYard || UserData.MapId == TutorialManager.BoneEnemyCombatLocation);
        if (!UserData.InCombat) return LookForSergeant();
        if (!_isOnYard || Stage.Fight() is not { RoundType: RoundType.COMBAT_ROUND } fight) return null;
        if (Stage.FightView() is not { } view || !CheckSceletWarriorIsNear(fight)) return null;
        if (view.ConfirmActionDialog.Object.ActiveInTree) return Stage.IsBreakDodgeAsked() ? new(EHelperArrowType.ConfirmDialogButtonConfirm) : null; // no advice for another action that the player has chosen
        return view.CombatCommandPanel.DodgesButton.Activated ? new(EHelperArrowType.BreakDodge, "tutorial_state_14_2") : new(EHelperArrowType.DodgesButton, "tutorial_state_14_1");
    }

    private Advice? LookForSergeant() => IsCovered ? null : UserData.CurrentLocationId switch
    {
        TutorialManager.VuzeroviLocationId => new(EHelperArrowType.Sergeant_3D),
        TutorialManager.BlackSmithLocationId => new(EHelperArrowType.LocationExitButton),
        _ => null,
    };

    private static bool CheckSceletWarriorIsNear(CombatData fight) => fight.MyCharacter is { HexGridPosition: { } own } hero && fight.Characters.Any(other =>
        other is { Dead: false, HexGridPosition: { } at } && (int)other.Race == TutorialManager.SceletWarrior && HexUtils.range(own, at) <= hero.StrikeRange);
}
