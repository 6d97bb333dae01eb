using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Explains its object: where it was clicked, or beside the pointer that rests on it when the hint is meant for the desktop or
/// the click for something else, such as the row around a price. A few words come either way. It shows one hint at a time.
/// Where a pointer would have to rest, the keyboard does, too; why something can't be used is then said at once.
/// </summary>
public sealed class HintHolder : Component, IClickHandler, IPressHandler, IHoverHandler, IFocusHandler, IExplanation
{
    /// <summary>How long a pointer rests before a hint that comes soon.</summary>
    private const float SecondsToWonder = 0.25f;

    private SceneObject? _currentHint;
    private Routine? _rest;
    private bool _hasComeByResting, _wasRefused;

    public EHintType HintType { get; set; }
    public int Id { get; set; }
    public int SubId { get; set; }
    public EPlatform Platform { get; set; }

    /// <summary>True if the hint comes after a shorter rest of the pointer, as where a clock runs.</summary>
    public bool ComesSoon { get; set; }

    /// <summary>What the hint is not to cover. Without it, a hint that comes by resting leaves its own object free.</summary>
    public SceneObject? KeepsFree { get; set; }

    /// <summary>Shows the hint in place of the provider of its type.</summary>
    public Func<HintHolder, Vector2, SceneObject?>? DynamicHintShowCallback { get; set; }

    /// <param name="position">A point of the window.</param>
    public void ShowHint(Vector2 position)
    {
        Hide();
        if (DynamicHintShowCallback is { } show) _currentHint = show(this, position);
        else if (this.Resolve<HintManager>().GetHintProvider(HintType) is { } provider)
            _currentHint = provider.ShowHint(HintType, Id, SubId, position, Object);
        if (_currentHint.IsAlive() && _currentHint.Get<HintPositioner>() is { } place)
            place.KeepsFree = KeepsFree ?? (ComesByResting || _hasComeByResting ? Object : null);
    }

    bool IClickHandler.WantsClick => !ComesByResting;

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && (!ComesByResting || _wasRefused)) ShowHint(e.PressedAt);
    }

    /// <summary>Whether the object is a control that can't be used. A press on it says at once why.</summary>
    private bool IsRefused => Object.Get<Control>() is { IsUsable: false };

    /// <summary>A click on something within a row, a button or a cell is meant for that.</summary>
    private bool ComesByResting
    {
        get
        {
            if (Platform == EPlatform.Standalone) return true;
            for (var above = Object.Parent; above is not null; above = above.Parent)
                if (above.Components.Any(static part => part is Control or IItemRenderer<object> && part is IClickHandler { WantsClick: true })) return true;
            return false;
        }
    }

    /// <summary>Words don't get in the way, as the card of a thing would.</summary>
    private bool ComesAfterRest => ComesByResting || DynamicHintShowCallback is null && this.Resolve<HintManager>().GetHintProvider(HintType) is SimpleTextHintProvider;

    void IHoverHandler.OnEnter(PointerEvent e)
    {
        if (ComesAfterRest) _rest = Run(ShowWhenAtRest());
    }

    bool IExplanation.HasWords => ComesByResting;

    void IFocusHandler.OnFocus()
    {
        StopResting();
        if (!ComesAfterRest) return;
        this.Resolve<HintManager>().RestsOn = this; // what the mouse has been resting on is of no interest any more
        _rest = Run(ShowToKeys());
    }

    void IFocusHandler.OnFocusLost() => StopResting();

    void IHoverHandler.OnLeave(PointerEvent e) => StopResting();

    void IPressHandler.OnPress(PointerEvent e)
    {
        _wasRefused = IsRefused; // one that the click itself switches off has done what was wanted
        StopResting();
    }

    protected override void OnDisabled() => StopResting();

    private IEnumerator<Wait> ShowToKeys()
    {
        if (!IsRefused) yield return Wait.Seconds(SystemConsts.STANDALONE_HINT_DELAY);
        ShowAfterRest(this.Rect().ToWorld(this.Rect().Size / 2));
    }

    private IEnumerator<Wait> ShowWhenAtRest()
    {
        while (true)
        {
            yield return Wait.Until(() => IsInnermost);
            var rested = Stage.Time.RealNow + SecondsToRest;
            yield return Wait.Until(() => !IsInnermost || Stage.Time.RealNow >= rested);
            if (!IsInnermost) continue;
            ShowAfterRest(Stage.Service<PointerSystem>().At);
            yield return Wait.Until(() => !IsInnermost);
            Hide();
        }
    }

    /// <summary>What is grey is asked for its reason.</summary>
    private float SecondsToRest => IsRefused || ComesSoon ? SecondsToWonder : SystemConsts.STANDALONE_HINT_DELAY;

    /// <summary>Of several that lie within each other only one speaks: the one at which the pointer points.</summary>
    private bool IsInnermost
    {
        get
        {
            for (var at = Stage.Service<PointerSystem>().Over; at is not null; at = at.Parent)
                if (at.Get<HintHolder>() is { Enabled: true, ComesAfterRest: true } holder) return holder == this;
            return true;
        }
    }

    /// <summary>Shows a hint without a click. Clicks and keys go on to what lies below it.</summary>
    private void ShowAfterRest(Vector2 at)
    {
        _hasComeByResting = true;
        this.Resolve<HintManager>().RestsOn = this;
        ShowHint(at);
        if (_currentHint.IsAlive()) _currentHint.Need<Group>().TakesInput = false;
    }

    private void StopResting()
    {
        _rest?.Stop();
        if (ComesByResting || _hasComeByResting) Hide();
        if (_hasComeByResting && this.Resolve<HintManager>() is var hints && hints.RestsOn == this) hints.RestsOn = null;
        _hasComeByResting = false;
    }

    internal void Hide()
    {
        if (_currentHint.IsAlive()) _currentHint.Destroy();
        _currentHint = null;
    }
}
