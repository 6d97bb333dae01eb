using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Who hears the keys that the selected object leaves over, the last one first. Windows that have opened by themselves wait here until
/// the player comes to them.
/// </summary>
internal sealed class KeyListeners(PointerSender sender)
{
    private readonly List<(Component Listener, SceneObject Window, SceneObject? Before)> _all = [];
    private readonly List<Newcomer> _waiting = [];

    /// <summary>The newest window that has opened by itself.</summary>
    public Newcomer? Waiting => _waiting.FindLast(static one => IsThere(one.Listener));

    /// <summary>The newest one in which the player is; null when there is none.</summary>
    public SceneObject? Window => _all.FindLast(static one => IsThere(one.Listener)).Window;

    /// <summary>What Return means in the newest one that says so, for whoever is at something beside it.</summary>
    public SceneObject? MainBeside(SceneObject place) =>
        _all.FindLast(static one => IsThere(one.Listener) && one.Listener is IMainControl) is { Listener: IMainControl listener, Window: var window } && !place.IsWithin(window) ? listener.Main : null;

    /// <summary>When a window has last gone by itself, without the player having come to it.</summary>
    public double GoneAt { get; private set; } = double.MinValue;

    /// <param name="before">Where the keyboard was, for <see cref="BeforeOf"/>.</param>
    public void Add(Component listener, SceneObject window, SceneObject? before)
    {
        _waiting.RemoveAll(one => one.Listener == listener);
        Remove(listener);
        _all.Add((listener, window, before));
    }

    public void AddLast(Component listener) => _all.Insert(0, (listener, listener.Object, null));
    public void AddWaiting(Newcomer newcomer) => _waiting.Add(newcomer);
    public SceneObject? BeforeOf(Component listener) => _all.Find(known => known.Listener == listener).Before;
    public void Remove(Component listener) => _all.RemoveAll(known => known.Listener == listener);
    public bool Has(Component listener) => _all.Exists(known => known.Listener == listener);

    /// <summary>Nobody who works is asked before it.</summary>
    public bool IsNewest(Component listener) => _all.FindLast(other => other.Listener == listener || other.Listener.Running).Listener == listener;

    /// <summary>The player has clicked here: whoever waits for that hears keys from now on.</summary>
    public void EnterAt(SceneObject? pressed, SceneObject? before)
    {
        foreach (var one in _waiting.ToArray())
            if (pressed?.IsWithin(one.Window) == true) Add(one.Listener, one.Listener.Object, before);
    }

    /// <summary>The control belongs to a window that still waits for the player.</summary>
    public bool IsWaiting(SceneObject control) => _waiting.Exists(one => control.IsWithin(one.Window));

    /// <summary>Once a frame: whoever has listened and is gone would else keep his whole scene in memory. Whoever is only hidden comes back.</summary>
    public void Tidy(double now)
    {
        if (_waiting.RemoveAll(static one => PointerSender.IsLeaving(one.Listener.Object)) > 0) GoneAt = now;
        _all.RemoveAll(static one => one.Listener.IsDestroyed);
    }

    /// <summary>Whether somebody takes the key.</summary>
    /// <param name="within">The field whose window alone is asked; everybody without one.</param>
    public bool Ask(InputEvent e, SceneObject? within)
    {
        foreach (var (listener, window, _) in _all.ToArray().Reverse())
            if (within?.IsWithin(window) != false && IsThere(listener) && sender.Ask((IKeyHandler)listener, e, listener)) return true;
        return false;
    }

    /// <summary>The same for whoever listens for the window in which something lies.</summary>
    public bool AskAt(SceneObject place, InputEvent e)
    {
        foreach (var (listener, window, _) in _all.ToArray().Reverse())
            if (place.IsWithin(window.Parent ?? window) && IsThere(listener) && sender.Ask((IKeyHandler)listener, e, listener)) return true;
        return false;
    }

    private static bool IsThere(Component listener) => listener.Running && !PointerSender.IsLeaving(listener.Object);
}

/// <summary>A window that has opened by itself, and hears no keys before the player has come to it.</summary>
/// <param name="Main">What Return will press there.</param>
/// <param name="Since">By <see cref="Clock.Watched"/>.</param>
internal sealed record Newcomer(Component Listener, SceneObject Window, SceneObject? Main, double Since);
