using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// Leads to a person with a quest: through the town, into the house, to the person's button, and to the answer that matters. It ends with the
/// talk, unless that answer was not given. This one fetches the kettle at the smithy.
/// </summary>
/// <param name="hello">What is said on the way to the smithy.</param>
public class TutorialState7(Stage stage, string? hello = null) : TutorialStateBase(stage)
{
    /// <summary>True when the end of the talk ends the lesson: the answer that matters was given, or there was none to give.</summary>
    private bool _isSaid;

    protected virtual int House => TutorialManager.BlackSmithLocationId;
    protected virtual EHelperArrowType Way => EHelperArrowType.BlackSmith_3D;
    protected virtual string? TextInTown => hello;
    protected virtual string? TextInHouse => "tutorial_state_12";

    /// <summary>Where the way out is needs to be said once; then the arrow is enough.</summary>
    protected virtual string? TextAtExit => null;

    public override void Init() => On<QuestDialogResponseMessage>(QUEST_DIALOG_RESPONCE, phrase =>
    {
        if (phrase.NpcPhrase is null || UserData.CurrentLocationId != House) return;
        _isSaid = !phrase.Forwards.Exists(Matters) && !IsAwaitedByAnother(phrase.NpcId);
        Stage.ResolveController<QuestController>()?.QuestDialog?.GetActiveQuestForwardWidgetManager()?.ForwardClickEvent += answer => _isSaid |= Matters(answer);
    });

    /// <summary>A word with whoever else is in the house isn't the talk that is meant.</summary>
    private bool IsAwaitedByAnother(int person) => UserData.NpcFaces.Content.FirstOrDefault(static face =>
        face.FaceMessage.QuestId is TutorialManager.LoveArrowsQuestId or TutorialManager.BoneFlour)?.FaceMessage.NpcId is { } awaited && awaited != person;

    private static bool Matters(QuestForward answer) => answer.ForwardType == (int)EForwardType.FORWARD_QUEST;

    protected override Advice? Look()
    {
        if (Stage.ResolveController<QuestController>()?.QuestDialog is { } dialog)
            return dialog.GetQuestForwardButton() is null ? null : new(EHelperArrowType.LoveArrowsForwardButton);
        if (IsCovered || IsTravelling || UserData.InCombat) return null;
        if (UserData.CurrentLocationId == House)
        {
            if (_isSaid) FireOncompleteEvent();
            return new(EHelperArrowType.Npc, TextInHouse);
        }
        return UserData.CurrentLocationId switch
        {
            TutorialManager.VuzeroviLocationId => new(Way, TextInTown),
            TutorialManager.UndergroundLocationId => new(EHelperArrowType.UndergroundExit_3D, "tutorial_state_13_3"),
            _ => new(EHelperArrowType.LocationExitButton, TextAtExit),
        };
    }

    protected override void Lock(Advice advice, string instead)
    {
        if (advice.Arrow == EHelperArrowType.Npc) LockPanel(EObjectType.Npc, instead);
        else if (advice.Arrow == Way) KeepTo(House, instead);
        else if (advice.Arrow == EHelperArrowType.UndergroundExit_3D) KeepToVertex(TutorialManager.UndergroundExitVertexId, instead);
    }
}

/// <summary>The kettle goes to the tower.</summary>
public sealed class TutorialState9(Stage stage) : TutorialState7(stage)
{
    protected override int House => TutorialManager.MagicTowerLocationId;
    protected override EHelperArrowType Way => EHelperArrowType.MagicTower_3D;
    protected override string? TextInTown => "tutorial_state_9";
    protected override string? TextInHouse => null;
    protected override string? TextAtExit => "tutorial_state_9_1";
}

/// <summary>The smith has lost his tongs. By now an arrow is enough.</summary>
public sealed class TutorialState12(Stage stage) : TutorialState7(stage)
{
    protected override string? TextInTown => null;
    protected override string? TextInHouse => null;
}

/// <summary>The tongs go back to the smithy.</summary>
public sealed class TutorialState6(Stage stage) : TutorialState7(stage)
{
    private const int Talk = 15;

    public override int GetNextStateIndex() => Talk;
    protected override string? TextInTown => "tutorial_state_5_1";

    protected override Advice? Look()
    {
        if (UserData.CurrentLocationId == House) FireOncompleteEvent();
        return base.Look();
    }
}

/// <summary>And the smith gets them.</summary>
public sealed class TutorialState61(Stage stage) : TutorialState7(stage)
{
    private const int FirstTrick = 14;

    public override int GetNextStateIndex() => FirstTrick;
    protected override string? TextInTown => "tutorial_state_5_1";
    protected override string? TextInHouse => "tutorial_state_6_1_1";
}
