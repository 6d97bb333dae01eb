using Ostrel.Client.Travel;

namespace Ostrel.Client.Quests;

/// <summary>
/// Leads down into the cellars, to the sentry who has taken the tongs. It ends with the fight against the sentry: the next lesson leads back.
/// </summary>
public sealed class TutorialState13(Stage stage) : TutorialStateBase(stage)
{
    private bool _hasBeenBelow = stage.Resolve<IUserData>().InCombat; // a hero who signs in during the fight is there already

    public override void Init() => On<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE, _ =>
    {
        if (_hasBeenBelow) FireOncompleteEvent();
    });

    protected override Advice? Look()
    {
        if (UserData.InCombat) return null;
        _hasBeenBelow |= UserData.CurrentLocationId == TutorialManager.UndergroundLocationId;
        if (Stage.Find<ScoutingDialog>() is not null) return new(EHelperArrowType.ScoutingDialogAttackButton);
        if (IsCovered || IsTravelling) return null;
        return UserData.CurrentLocationId switch
        {
            TutorialManager.VuzeroviLocationId => new(EHelperArrowType.UndergroundGate_3D, "tutorial_state_13_1"),
            TutorialManager.UndergroundLocationId => new(EHelperArrowType.UndergroundSkeleton_3D, "tutorial_state_13_2"),
            _ => new(EHelperArrowType.LocationExitButton),
        };
    }

    protected override void Lock(Advice advice, string instead)
    {
        if (advice.Arrow == EHelperArrowType.UndergroundGate_3D) KeepTo(TutorialManager.UndergroundLocationId, instead);
        else if (advice.Arrow == EHelperArrowType.UndergroundSkeleton_3D) KeepToVertex(TutorialManager.SkeletonVertexId, instead);
    }
}
