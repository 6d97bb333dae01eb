namespace Ostrel.Client.Quests;

/// <summary>Every errand has a face: a click shows what was promised. This is the kettle's.</summary>
public class TutorialState8(Stage stage) : TutorialStateBase(stage)
{
    private bool _isRead;

    protected virtual int GetQuestId() => TutorialManager.LoveArrowsQuestId;
    protected virtual string GetText() => "tutorial_state_8";
    protected virtual EHelperArrowType GetArrowType() => EHelperArrowType.ZairaFace;

    public override void Init() => On<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_RESPONSE, details =>
    {
        _isRead = details.QuestId == GetQuestId();
        if (_isRead) Stage.ResolveController<QuestController>()?.QuestDialog?.HideTravelButton(); // a newcomer walks
    });

    protected override Advice? Look()
    {
        if (IsCovered || UserData.InCombat) return null;
        if (_isRead) FireOncompleteEvent(); // and closed
        return new(GetArrowType(), GetText());
    }

    protected override void Lock(Advice advice, string instead) => LockPanel(but: null, instead);
}

/// <summary>The smith waves. Where he stands himself, a click on his face lets him speak at once.</summary>
public sealed class TutorialState11(Stage stage) : TutorialState8(stage)
{
    protected override int GetQuestId() => TutorialManager.BoneFlour;
    protected override string GetText() => "tutorial_state_11";
    protected override EHelperArrowType GetArrowType() => EHelperArrowType.TorvaldFace;
}
