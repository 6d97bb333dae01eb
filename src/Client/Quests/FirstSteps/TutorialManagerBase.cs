using System.Globalization;

namespace Ostrel.Client.Quests;

/// <summary>
/// Leads through numbered lessons, one at a time. A lesson hides while a place is loaded and shows itself again in the next one. How far
/// the player has come is kept on this device, for each hero by himself; the server can switch the lessons off.
/// </summary>
public abstract class TutorialManagerBase : IDependent
{
    private const int Off = -1;

    private readonly Dictionary<int, Func<ITutorialState>> _states = [];
    private bool _tutorialDisabled;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public ISceneLoader SceneLoader { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    /// <summary>The preferences of this server: on another one the same number is another hero.</summary>
    [Dependency("keys")] public Preferences Preferences { get; init; } = null!;

    /// <summary>Null while nothing is to be taught.</summary>
    public ITutorialState? CurrentState { get; private set; }
    public int CurrentStateIndex { get; private set; } = Off;
    public bool IsStarted { get; protected set; }

    protected int UserId { get; private set; }
    protected abstract string TutorialStateKeyPref { get; }

    /// <summary>Heroes beyond this level get no lessons.</summary>
    protected virtual int HighestLevel => int.MaxValue;

    private string TutorialStateKey => string.Create(CultureInfo.InvariantCulture, $"{TutorialStateKeyPref}_{UserId}");

    public virtual void OnInjected() => new MessageListeners(Connection).On<UserInfoResponceMessage>(USER_INFO_RESPONCE, OnLoggedIn);

    public bool IsActive() => CurrentState is not null;

    /// <summary>Begins, or goes on, with the lesson whose turn it is.</summary>
    public virtual void Start()
    {
        IsStarted = true;
        RegisterStates();
        ShowCurrentState();
    }

    /// <summary>Ends the lessons until the next sign-in.</summary>
    public virtual void Clear()
    {
        CurrentState?.Destroy();
        CurrentState = null;
        SceneLoader.OnStart -= SceneLoaderOnStart;
        SceneLoader.OnComplete -= SceneLoaderOnComplete;
        (CurrentStateIndex, IsStarted) = (Off, false);
        _states.Clear();
    }

    /// <summary>Ends the lessons of this hero for good, on this device.</summary>
    public void DisableTutorial()
    {
        _tutorialDisabled = true;
        Clear();
        Store(Off);
    }

    protected abstract void RegisterStates();

    /// <summary>Whether this player has something to learn.</summary>
    protected virtual bool NeedStartTutorial() => CurrentStateIndex != Off;

    protected virtual void AddTutorialListeners()
    {
        SceneLoader.OnStart += SceneLoaderOnStart;
        SceneLoader.OnComplete += SceneLoaderOnComplete;
    }

    protected virtual void SceneLoaderOnComplete()
    {
        if (!IsStarted) Start();
        else ShowAgain();
    }

    /// <summary>Adds a lesson, which is made when its turn comes. That may happen more than once.</summary>
    protected void AddState(int stateId, Func<ITutorialState> state) => _states[stateId] = state;

    protected void SetDirectCurrentStateIndex(int value) => CurrentStateIndex = value;

    /// <summary>Goes on with another lesson than the next one.</summary>
    protected void Turn(int index)
    {
        CurrentState?.Destroy();
        CurrentState = null;
        CurrentStateIndex = index;
        Store(index);
        ShowCurrentState();
    }

    /// <summary>After the last lesson there is nothing more to do.</summary>
    protected void ShowCurrentState()
    {
        if (!_states.TryGetValue(CurrentStateIndex, out var make))
        {
            Clear();
            return;
        }
        CurrentState = make();
        CurrentState.OnComplete += EndLesson;
        CurrentState.Init();
        if (!SceneLoader.IsBeingRendered) ShowAgain();
    }

    protected void ShowAgain()
    {
        CurrentState?.AfterSceneLoadCompleteInit();
        CurrentState?.Show();
    }

    private void OnLoggedIn(UserInfoResponceMessage user)
    {
        Clear();
        (UserId, _tutorialDisabled) = (user.UserId, user.DisableTutorial ?? false);
        if (_tutorialDisabled || user.Level > HighestLevel)
        {
            DisableTutorial();
            return;
        }
        CurrentStateIndex = Preferences.GetInt(TutorialStateKey);
        if (NeedStartTutorial()) AddTutorialListeners();
    }

    /// <summary>Goes on with the lesson after the present one.</summary>
    protected void EndLesson()
    {
        var done = CurrentState;
        done?.Destroy();
        if (_tutorialDisabled) return;
        CurrentState = null;
        CurrentStateIndex = done?.GetNextStateIndex() is { } next and not -1 ? next : CurrentStateIndex + 1;
        if (done is { IsPersistent: true }) Store(CurrentStateIndex);
        ShowCurrentState();
    }

    private void SceneLoaderOnStart() => CurrentState?.Hide();

    private void Store(int index) => Preferences.Set(TutorialStateKey, index);
}
