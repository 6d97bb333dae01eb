using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Leads the player from control to control by keys, and into a window that has opened by itself. He comes there only when he has had the
/// time to see it: a key that he was about to press anyway isn't meant for it.
/// </summary>
internal sealed class KeyMoves(Keyboard keys, KeyListeners listeners, Stage stage)
{
    /// <summary>After so long he has noticed a new window, presses nothing any more that he was about to press before, and has read what he is asked.</summary>
    private const double SecondsToNotice = 1, SecondsToStop = 2, SecondsToRead = 3;

    /// <summary>Between a Return that has led to a button and one that presses it: he may have pressed both for something else.</summary>
    private const double SecondsToDoubt = 0.7;

    private double _busyAt = double.MinValue, _wentAt = double.MinValue, _ledAt = double.MinValue;
    private bool _hasMissed;

    private double Now => stage.Time.Watched;
    private CanvasSystem Canvases => stage.Service<CanvasSystem>();

    /// <summary>The newest window that has opened by itself. Below another one it can't be meant.</summary>
    private Newcomer? Waiting =>
        listeners.Waiting is { } newest && Canvases.IsSeen(newest.Window) ? newest : null;

    /// <summary>A control has taken a key: the player looks there, and nowhere else.</summary>
    public void Stay() => _busyAt = Now;

    /// <summary>A window has taken a key. It may have closed by that, and he is on his way.</summary>
    public void Leave() => _busyAt = _wentAt = Now;

    /// <summary>He uses the pointer now.</summary>
    public void Forget() => _hasMissed = false;

    /// <summary>Tab was for a window that wasn't there any more, or not yet. The Return behind it doesn't mean what is selected instead.</summary>
    public bool HasMissed(InputEvent e)
    {
        if (e.IsReturn && Now < _ledAt + SecondsToDoubt && IsStanding) return true;
        if (!_hasMissed || e is not KeyPressed) return false;
        _hasMissed = false;
        return e.IsReturn || e.IsFresh(Key.Space);
    }

    /// <summary>
    /// Tab: to the next control, or with Shift to the one before. What has opened by itself comes behind the last one, or at once for whoever
    /// stands on none.
    /// </summary>
    public bool GoOn()
    {
        var next = IsStanding ? Next(goesRound: false) : null;
        if (next is null)
        {
            var (isNew, isOnHisWay) = (Now < Math.Max(Waiting?.Since ?? double.MinValue, listeners.GoneAt) + SecondsToNotice, Now < _wentAt + SecondsToNotice);
            if (isNew && !isOnHisWay) return _hasMissed = true;
            if (!isNew && (IsStanding || !isOnHisWay) && Enter()) return true;
            next = Beside ?? Next(goesRound: true);
        }
        if (next is null) return false;
        _wentAt = Now;
        GoTo(next);
        return true;
    }

    /// <summary>The next Tab leads to what has opened by itself, if there is anything.</summary>
    public bool LeadsOut => !IsStanding || Next(goesRound: false) is null;

    /// <summary>He writes, and this is what Return would mean in his own window beside the line.</summary>
    public SceneObject? Beside => keys.Writing is { Object: var line } && listeners.MainBeside(line) is { ActiveInTree: true } main && Canvases.IsSeen(main) ? main : null;

    /// <summary>What lies over the line in which he writes.</summary>
    public SceneObject? Cover => keys.Writing?.Object is { Transform: CanvasTransform } line
        && Canvases.FindOver(line) is { } top && !top.IsWithin(line) ? top : null;

    /// <summary>He has come to a control by keys, and doesn't write there.</summary>
    private bool IsStanding => keys.Focused is not null && keys.Writing is null;

    private SceneObject? Next(bool goesRound) =>
        TabOrder.Next(Canvases, keys.Selected, keys.Modifiers.HasFlag(Modifiers.Shift) ? -1 : 1, listeners.IsWaiting, goesRound);

    /// <summary>An arrow: to what lies beside a control. Of a long list only what is in view exists, so it may have to be scrolled first.</summary>
    public bool GoBeside(SceneObject from, Vector2 way)
    {
        if (from.Transform is not CanvasTransform) return false;
        if (from.Get<Control>() is null) return GoOn();
        var next = TabOrder.Beside(Canvases, from, way);
        if (next is null && from.GetAbove<ScrollArea>() is { } area)
        {
            area.Reveal(from.Rect());
            area.Offset = Vector2.Clamp(area.Offset + way * new Vector2(1, -1) * from.Rect().Size, Vector2.Zero, area.Room);
            next = TabOrder.Beside(Canvases, from, way);
        }
        if (next is not null) GoTo(next);
        return next is not null;
    }

    /// <summary>Return or Esc: into the window that waits, if he has seen it and isn't just leaving another one.</summary>
    /// <param name="sendsAway">That is an answer already, and needs more time. Less of it where nothing else is seen that he could mean.</param>
    public bool EnterWhatIsSeen(bool sendsAway)
    {
        if (Waiting is not { } newest) return false;
        var seconds = !sendsAway ? SecondsToNotice : IsCovered ? SecondsToStop : SecondsToRead;
        var hasNothingElse = sendsAway && IsCovered && keys.Writing?.Text == ""; // he has said what he wrote
        if (Now < Math.Max(newest.Since + seconds, hasNothingElse ? 0 : _busyAt + SecondsToNotice) || !Enter()) return false;
        if (!sendsAway) _ledAt = Now;
        return true;
    }

    /// <summary>A window that has opened by itself lies over the line that the player writes, or over the window in which he was.</summary>
    public bool IsCovered => (keys.Writing?.Object ?? listeners.Window) is { Transform: CanvasTransform } before && Waiting is { Window: var newest }
        && Canvases.FindOver(before)?.IsWithin(newest.Parent ?? newest) == true;

    /// <summary>A frame shows that the keyboard is there now.</summary>
    private bool Enter()
    {
        if (Waiting is not { } newest) return false;
        keys.Listen(newest.Listener, before: keys.Place);
        keys.Focus(newest.Main is { ActiveInTree: true } main ? main : newest.Window);
        return true;
    }

    private void GoTo(SceneObject next)
    {
        next.GetAbove<ScrollArea>()?.Reveal(next.Rect());
        keys.Focus(next);
    }
}
