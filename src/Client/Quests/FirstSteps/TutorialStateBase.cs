using Ostrel.Client.Travel;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// A lesson looks at what the player sees, says what to do now, and looks again: so it is never out of step, whatever he opens, closes
/// or leaves meanwhile. What it locks is locked only as long as the arrow points at something that can be touched.
/// </summary>
public abstract class TutorialStateBase(Stage stage) : ITutorialState
{
    /// <summary>The order of the canvas on which Iskra speaks: below all windows, or above them.</summary>
    public enum ETutorialSortOrderPriority { Low, High = 555 }

    private const double SecondsBetweenLooks = 0.1, SecondsAfterFault = 1;

    private readonly Stack<Action> _hides = [], _ends = [];
    private Routine? _looking;
    private Advice? _shown;

    public event Action? OnComplete;

    protected Stage Stage => stage;
    protected IUserData UserData => stage.Resolve<IUserData>();
    protected bool IsComplete { get; private set; }

    public virtual bool IsPersistent => true;
    public virtual int GetNextStateIndex() => -1;

    /// <summary>Low unless something has to be explained within a window.</summary>
    protected virtual ETutorialSortOrderPriority SortPriority => ETutorialSortOrderPriority.Low;

    /// <summary>True while the hero walks over a travel map: another click would only send him back.</summary>
    protected bool IsTravelling => stage.Find<JourneyPanel>() is not null;

    /// <summary>Friends wait for him: he is shown the way, but may go along with them.</summary>
    private bool HasCompanions => stage.Resolve<ITroop>().Members is { Count: > 1 };

    /// <summary>Some window lies over the place. Most lessons wait until it is closed.</summary>
    protected bool IsCovered => !stage.Resolve<ModalDialogList>().IsEmpty() || stage.Find<LevelupDialog>() is not null;

    public virtual void Init() { }
    public virtual void AfterSceneLoadCompleteInit() { }

    public virtual void Show()
    {
        Hide();
        _looking = stage.Prefabs().Run(KeepLooking());
    }

    public virtual void Hide()
    {
        _looking?.Stop();
        _looking = null;
        Withdraw();
    }

    public virtual void Destroy()
    {
        IsComplete = true;
        Hide();
        while (_ends.TryPop(out var end)) end();
    }

    /// <summary>What to do here and now; null for nothing.</summary>
    protected abstract Advice? Look();

    /// <summary>Keeps what has to wait from being touched. Whatever it does is undone with <see cref="AtHide"/>.</summary>
    /// <param name="instead">The text that a click on a locked thing shows.</param>
    protected virtual void Lock(Advice advice, string instead) { }

    protected void FireOncompleteEvent()
    {
        if (IsComplete) return;
        IsComplete = true;
        OnComplete.Tell();
    }

    /// <summary>As soon as the present advice is over.</summary>
    protected void AtHide(Action action) => _hides.Push(action);

    /// <summary>Listens until the lesson is over.</summary>
    protected void On<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new()
    {
        var listeners = new MessageListeners(stage.Resolve<INetworkConnection>());
        listeners.After(responseId, handler);
        _ends.Push(listeners.Dispose);
    }

    /// <summary>Lets the player leave for one place only, unless he has companions.</summary>
    protected void KeepTo(int place, string instead)
    {
        if (stage.ResolveController<StaticLocationLoadController>() is not { } ways) return;
        ways.ChangeLocationEvent += Ask;
        AtHide(() => ways.ChangeLocationEvent -= Ask);

        void Ask(ChangeLocationValidationData way)
        {
            if (way.LocationId == place || HasCompanions) return;
            way.IsValid = false;
            stage.Resolve<HelperArrows>().Insist(instead);
        }
    }

    /// <summary>The same on a travel map.</summary>
    protected void KeepToVertex(int vertex, string instead)
    {
        if (stage.ResolveController<GlobalMapController>() is not { } map) return;
        map.MoveValidationEvent += Ask;
        AtHide(() => map.MoveValidationEvent -= Ask);

        void Ask(MoveValidationData way)
        {
            way.IsValid = way.Target == vertex || HasCompanions;
            if (!way.IsValid) stage.Resolve<HelperArrows>().Insist(instead);
        }
    }

    /// <summary>Locks the buttons of the place, but for one, and the way out.</summary>
    protected void LockPanel(EObjectType? but, string instead)
    {
        if (but is { } one) stage.GetBottomPanelButton(one, instead);
        else stage.EnableBottomPanelButtons(false, instead);
        stage.EnableReturnButton(false, instead);
        AtHide(() =>
        {
            stage.EnableBottomPanelButtons(true);
            stage.EnableReturnButton(true);
        });
    }

    private IEnumerator<Wait> KeepLooking()
    {
        for (_shown = null; !IsComplete;)
        {
            var wait = SecondsBetweenLooks;
            try { Follow(Look()); }
            catch (Exception fault)
            {
                stage.Log.Exception(fault, $"{GetType().Name}, looking what to do");
                (_shown, wait) = (null, SecondsAfterFault);
                Withdraw(); // or all would stay locked without an arrow
            }
            yield return Wait.Seconds(wait);
        }
    }

    private void Follow(Advice? advice)
    {
        if (IsComplete || advice == _shown && (advice?.Arrow is null || stage.Resolve<HelperArrows>().IsShown)) return;
        Withdraw();
        _shown = advice is null || Give(advice) ? advice : null;
    }

    /// <summary>False when what it speaks of isn't there yet.</summary>
    private bool Give(Advice advice)
    {
        var arrows = stage.Resolve<HelperArrows>();
        if (advice.Arrow is { } arrow && !arrows.Show(arrow)) return false;
        var text = advice.Text is null ? "" : stage.Text($"tutorial.{advice.Text}");
        if (text != "")
        {
            var helper = stage.Resolve<HelperFactory>().ShowSmallHelper(new(text));
            helper.Canvas!.Order = (int)SortPriority;
            if (SortPriority == ETutorialSortOrderPriority.High) arrows.StayAbove(helper.Canvas);
            if (arrows.Target is { } thing) helper.Spotlight.LightUp(thing);
        }
        Lock(advice, stage.Text(UserData.InCombat ? "tutorial.follow_arrow" : "tutorial.errands_first")); // a click on a locked thing shows this, since Iskra's own words are on the screen already
        return true;
    }

    private void Withdraw()
    {
        while (_hides.TryPop(out var hide)) hide();
        stage.Resolve<HelperFactory>().Hide();
        stage.Resolve<HelperArrows>().Hide();
    }
}
