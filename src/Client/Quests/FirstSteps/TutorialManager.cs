using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// The first steps: Iskra's greeting, the led first fight, two errands, the amulet, the cellars and back, and the first move. Which
/// lesson it is follows from what the world says of the hero and his quests, so it is the right one after whatever has happened;
/// the stored number only chooses among those that belong to the same quest.
/// </summary>
public sealed class TutorialManager : TutorialManagerBase
{
    public const int BoneFlour = 1000, LoveArrowsQuestId = 1001, ByTheBook = 1002;
    public const int VuzeroviLocationId = 2, BlackSmithLocationId = 13, MagicTowerLocationId = 16, UndergroundLocationId = 1000, BoneEnemyCombatLocation = 131;
    public const int SceletWarrior = 31, SkeletonVertexId = 1, UndergroundExitVertexId = 0;

    public const int End = 16;
    private const int FirstErrand = 6, LevelUp = 5;
    private const double SecondsBeforeFight = 0.5;

    private MessageListeners? _fight;
    private bool _isPlaceSeen, _areQuestsKnown, _hasLost;

    protected override string TutorialStateKeyPref => "TutorialStateIndex";
    protected override int HighestLevel => 4;

    public override void OnInjected()
    {
        base.OnInjected();
        var listeners = new MessageListeners(Connection);
        listeners.After<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE, _ => OnQuestsTold());
        listeners.On<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE, fight =>
            _hasLost = fight.Participants.Find(fighter => fighter.Id == UserId) is { } hero && hero.Team != fight.WinnerTeam);
    }

    public override void Start()
    {
        if (Level > 0 && !_areQuestsKnown) return; // it will be in a moment
        SetDirectCurrentStateIndex(Level == 0 ? FirstFightLesson() : LessonOfQuests());
        base.Start();
    }

    public override void Clear()
    {
        _fight?.Dispose();
        (_fight, _isPlaceSeen, _areQuestsKnown, _hasLost) = (null, false, false, false);
        base.Clear();
    }

    /// <summary>A new hero has everything to learn, whatever this device remembers of another one.</summary>
    protected override bool NeedStartTutorial() => true;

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
        _isPlaceSeen = true;
        if (UserData.InCombat) AwaitFight();
        else Continue();
    }

    private int Level => UserData.UserInfo?.Level ?? 0;

    private void Continue()
    {
        var (index, isFighting) = (CurrentStateIndex, UserData.InCombat);
        if (!IsStarted) Start();
        else if (index == 0 && isFighting) Turn(FirstFightLesson());
        else if (index < LevelUp && !isFighting && (index > 0 || Level > 0)) Turn(Level == 0 ? 0 : LevelUp); // the fight was over before the lessons were, or is undone
        else if (!Follow()) ShowAgain();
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

    private void OnQuestsTold()
    {
        _areQuestsKnown = true;
        if (!_isPlaceSeen || SceneLoader.IsBeingRendered || UserData.InCombat) return;
        if (IsStarted) Follow();
        else Start();
    }

    /// <summary>Goes on with another lesson when the quests have. False when the present one still fits.</summary>
    private bool Follow()
    {
        if (CurrentStateIndex < FirstErrand || CurrentState is null || LessonsOfQuests().Contains(CurrentStateIndex)) return false;
        Turn(LessonsOfQuests()[0]);
        return true;
    }

    private int LessonOfQuests() => LessonsOfQuests().Contains(CurrentStateIndex) ? CurrentStateIndex : LessonsOfQuests()[0];

    /// <summary>In their order.</summary>
    private int[] LessonsOfQuests()
    {
        var faces = UserData.NpcFaces.Content.Select(face => face.FaceMessage).ToArray();
        if (Find(LoveArrowsQuestId) is { } kettle) return IsTaken(kettle) ? [7, 8] : [6];
        if (Find(BoneFlour) is { } tongs) return !IsTaken(tongs) ? [9, 10, 11] : tongs.Sid is null ? [12] : [13, 15];
        return [Find(ByTheBook) is null ? End : 14];

        NpcFaceMessage? Find(int quest) => Array.Find(faces, face => face.QuestId == quest);
        static bool IsTaken(NpcFaceMessage face) => face.Status != (int)EQuestStatus.QUEST_NOT_FOUND;
    }

    /// <summary>Whoever was in the middle of the first fight goes on there.</summary>
    private int FirstFightLesson() => UserData.Combat() is not { } fight ? 0 : fight.RoundType switch
    {
        RoundType.WALK_ROUND => fight.HasArrived(UserData.UserInfo!) ? 3 : 1,
        RoundType.COMBAT_ROUND => 4,
        _ => 1,
    };
}
