using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>The first step of the first fight, to the one cell that is marked.</summary>
public sealed class TutorialState1(Stage stage) : FightLesson(stage)
{
    protected override Advice? Look(CombatData fight, CombatInterfaceView view)
    {
        // A phase also ends with a step: then it is time for blows.
        if (fight.RoundType == RoundType.COMBAT_ROUND || fight.HasArrived(UserData.UserInfo!)) FireOncompleteEvent();
        return fight.GetTargetCell(UserData.UserInfo!) is null ? null : new(EHelperArrowType.TargetCell, "tutorial_state_1");
    }

    protected override void Lock(Advice advice, string instead)
    {
        base.Lock(advice, instead);
        if (Stage.GetTargetCell() is not { } goal) return;
        var light = new GridSelection([goal], CellTones.Own);
        light.Lay();
        AtHide(light.Lift);
    }
}

/// <summary>The first blow: the player chooses the wolf, then strikes. Out of reach, the lesson leads to the wolf first.</summary>
public class TutorialState2(Stage stage) : FightLesson(stage)
{
    private bool _isAsked;

    protected virtual string NeedClickAttackButtonText => "tutorial_state_2_2";
    protected virtual string NeedSelectCharacterText => "tutorial_state_2_1";

    /// <summary>Whether the lesson begins with choosing the enemy, who then stays chosen.</summary>
    protected virtual bool TeachesToChoose => true;

    protected override Advice? Look(CombatData fight, CombatInterfaceView view)
    {
        if (fight.RoundType != RoundType.COMBAT_ROUND)
            return fight.ReachesThief() || fight.GetTargetCell(UserData.UserInfo!) is null ? null : new(EHelperArrowType.TargetCell, "tutorial_state_1");
        if (!fight.ReachesThief()) return new(EHelperArrowType.EndPhaseButton, "tutorial_state_2_3");
        if (!_isAsked && TeachesToChoose) fight.SelectedCharacter = fight.MyCharacter; // others may have chosen the wolf for him
        _isAsked = true;
        return fight.SelectedCharacter is { } chosen && chosen == fight.GetTargetCharacter()
            ? new(EHelperArrowType.AttackButton, NeedClickAttackButtonText) : new(EHelperArrowType.TargetFighter, NeedSelectCharacterText);
    }

    protected override void Lock(Advice advice, string instead)
    {
        base.Lock(advice, instead);
        if (advice.Arrow != EHelperArrowType.AttackButton || Stage.FightView()?.CombatCommandPanel.AttackButton is not { } attack) return;
        attack.ClickCallback += FireOncompleteEvent;
        AtHide(() => attack.ClickCallback -= FireOncompleteEvent);
    }
}

/// <summary>Teaches to end the phase of walking.</summary>
public sealed class TutorialState3(Stage stage) : FightLesson(stage)
{
    protected override Advice? Look(CombatData fight, CombatInterfaceView view) =>
        fight.RoundType == RoundType.WALK_ROUND ? new(EHelperArrowType.EndPhaseButton, "tutorial_state_3") : null;

    protected override void Lock(Advice advice, string instead)
    {
        base.Lock(advice, instead);
        if (Stage.FightView()?.EndPhaseButton is not { } end) return;
        end.EndPhasePressedCallback += FireOncompleteEvent;
        AtHide(() => end.EndPhasePressedCallback -= FireOncompleteEvent);
    }
}

/// <summary>The next blows, for as long as the wolf stands.</summary>
public sealed class TutorialState4(Stage stage) : TutorialState2(stage)
{
    protected override bool TeachesToChoose => false;
    public override bool IsPersistent => true;
    protected override string NeedClickAttackButtonText => "tutorial_state_4_1";
    protected override string NeedSelectCharacterText => "tutorial_state_4_2";
}

/// <summary>After a blow: if the wolf still stands, it goes on; if not, the newcomer looks at his first level.</summary>
public sealed class TutorialState5(Stage stage) : TutorialStateBase(stage)
{
    private const int EndPhase = 3;
    private const double SecondsToAppear = 1.5;

    private double? _since;
    private bool _goesOn;

    public override int GetNextStateIndex() => _goesOn ? EndPhase : base.GetNextStateIndex();

    public override void Init() => On<NewRoundResponseMessage>(NEW_ROUND_RESPONCE, _ =>
    {
        _goesOn = true;
        FireOncompleteEvent();
    });

    /// <summary>Ends the lesson a moment after the fight, also when the choice of a skill was put off.</summary>
    protected override Advice? Look()
    {
        if (UserData.InCombat) return null;
        _since = IsCovered ? null : _since ?? Stage.Time.Now;
        if (Stage.Time.Now - _since > SecondsToAppear) FireOncompleteEvent();
        return null;
    }
}
