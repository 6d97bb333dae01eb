using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// The first steps: Iskra's greeting, the led first fight, two errands, the amulet, the cellars and back, and the first trick. Each
/// sign-in goes on with the lesson that this device has stored. A lesson whose errand was done without it is left out.
/// </summary>
public sealed class TutorialManager : TutorialManagerBase
{
    public const int BoneFlour = 1000, LoveArrowsQuestId = 1001;
    public const int VuzeroviLocationId = 2, BlackSmithLocationId = 13, MagicTowerLocationId = 16, UndergroundLocationId = 1000, BoneEnemyCombatLocation = 131;
    public const int SceletWarrior = 31, SkeletonVertexId = 1, UndergroundExitVertexId = 0;

    public const int End = 16;
    private const int LevelUp = 5;
    private const double SecondsBeforeFight = 0.5;

    private MessageListeners? _fight;
    private bool _areQuestsKnown, _hasLost;

    protected override string TutorialStateKeyPref => "TutorialStateIndex";
    protected override int HighestLevel => 4;

    public override void OnInjected()
    {
        base.OnInjected();
        var listeners = new MessageListeners(Connection);
        listeners.After<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE, _ =>
        {
            _areQuestsKnown = true;
            if (IsStarted && !SceneLoader.IsBeingRendered) LeaveOutWhatIsDone();
        });
        listeners.On<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE, fight =>
        {
            _hasLost = fight.IsLostBy(UserId);
            if (IsStarted && CurrentStateIndex is > 0 and < LevelUp) Turn(LevelUp); // the first fight was over before its lessons were
        });
    }

    /// <summary>A hero beyond the first fight without a stored lesson was taught on another device, and gets none here.</summary>
    public override void Start()
    {
        if (Level > 0 && CurrentStateIndex < LevelUp)
        {
            Clear();
            return;
        }
        if (Level == 0) SetDirectCurrentStateIndex(FirstFightLesson());
        base.Start();
    }

    public override void Clear()
    {
        _fight?.Dispose();
        (_fight, _areQuestsKnown, _hasLost) = (null, false, false);
        base.Clear();
    }

    protected override void RegisterStates()
    {
        AddState(0, () => new TutorialState0(Stage, skipped: DisableTutorial));
        AddState(1, () => new TutorialState1(Stage));
        AddState(2, () => new TutorialState2(Stage));
        AddState(3, () => new TutorialState3(Stage));
        AddState(4, () => new TutorialState4(Stage));
        AddState(LevelUp, () => new TutorialState5(Stage));
        AddState(6, () => new TutorialState7(Stage, hello: _hasLost ? "tutorial_state_6_1_lost" : "tutorial_state_6_1"));
        AddState(7, () => new TutorialState8(Stage));
        AddState(8, () => new TutorialState9(Stage));
        AddState(9, () => new TutorialState10(Stage));
        AddState(10, () => new TutorialState11(Stage));
        AddState(11, () => new TutorialState12(Stage));
        AddState(12, () => new TutorialState13(Stage));
        AddState(13, () => new TutorialState6(Stage));
        AddState(14, () => new TutorialState14(Stage));
        AddState(15, () => new TutorialState61(Stage));
    }

    protected override void SceneLoaderOnComplete()
    {
        if (UserData.InCombat) AwaitFight();
        else Continue();
    }

    private int Level => UserData.UserInfo?.Level ?? 0;

    private void Continue()
    {
        var isFighting = UserData.InCombat;
        if (!IsStarted) Start();
        else if (CurrentStateIndex == 0 && isFighting) Turn(FirstFightLesson());
        else if (CurrentStateIndex is > 0 and < LevelUp && !isFighting) Turn(Level == 0 ? 0 : LevelUp); // it has never happened, or has ended meanwhile
        else ShowAgain();
        LeaveOutWhatIsDone();
    }

    /// <summary>The fighters have come, and are seen a moment later.</summary>
    private void AwaitFight()
    {
        _fight?.Dispose();
        _fight = new(Connection);
        _fight.After<EmptyMessage>(COMBAT_INITIALIZED_RESPONSE, _ => Stage.Location()?.ExecuteCoroutine(Wait()));

        IEnumerator<Wait> Wait()
        {
            _fight?.Dispose();
            yield return Engine.Wait.Seconds(SecondsBeforeFight);
            Continue();
        }
    }

    private void LeaveOutWhatIsDone()
    {
        while (_areQuestsKnown && !UserData.InCombat && IsDoneWithoutLesson(CurrentStateIndex)) EndLesson();
    }

    /// <summary>
    /// True if the errand of a lesson is done or runs already. The list of quests names all that run: one that is missing there is done.
    /// </summary>
    private bool IsDoneWithoutLesson(int lesson) => lesson switch
    {
        6 => IsRunning(LoveArrowsQuestId),
        7 or 8 => StatusOf(LoveArrowsQuestId) is null,
        10 => StatusOf(BoneFlour) is not EQuestStatus.QUEST_NOT_FOUND,
        11 => IsRunning(BoneFlour),
        12 or 13 or 15 => StatusOf(BoneFlour) is null,
        _ => false,
    };

    private bool IsRunning(int quest) => StatusOf(quest) == EQuestStatus.QUEST_ACTIVE;

    private EQuestStatus? StatusOf(int quest) => (EQuestStatus?)UserData.NpcFaces.Content.FirstOrDefault(face => face.FaceMessage.QuestId == quest)?.FaceMessage.Status;

    /// <summary>The lesson that fits the present moment of the first fight; 0, the greeting, without a fight.</summary>
    private int FirstFightLesson() => UserData.Combat() is not { } fight ? 0 : fight.RoundType switch
    {
        RoundType.WALK_ROUND => fight.HasArrived(UserData.UserInfo!) ? 3 : 1,
        RoundType.COMBAT_ROUND => 4,
        _ => 1,
    };
}
