using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>The components that hear the keys which the selected object leaves over, the newest first.</summary>
internal sealed class KeyListeners(PointerSender sender)
{
    private readonly List<(Component Listener, SceneObject Window, SceneObject? Before)> _all = [];

    /// <param name="window">All that the listener answers for.</param>
    /// <param name="before">Where the keyboard was.</param>
    public void Add(Component listener, SceneObject window, SceneObject? before)
    {
        Remove(listener);
        _all.Add((listener, window, before));
    }

    public void Remove(Component listener) => _all.RemoveAll(known => known.Listener == listener);

    /// <summary>Where the keyboard was when the listener came; null if a newer one listens.</summary>
    public SceneObject? BeforeOf(Component listener) =>
        _all.FindLast(other => other.Listener == listener || other.Listener.Running) is var newest && newest.Listener == listener ? newest.Before : null;

    /// <summary>Forgets a place that the player has left himself, so that no listener leads back to it.</summary>
    /// <param name="goesTo">What was clicked instead, except for the listener in whose window it lies; null if the place was left by Esc.</param>
    public void Forget(SceneObject place, SceneObject? goesTo = null)
    {
        for (var i = 0; i < _all.Count; i++)
            if (_all[i].Before == place && goesTo?.IsWithin(_all[i].Window) != true) _all[i] = _all[i] with { Before = null };
    }

    /// <summary>Drops listeners that are gone, or they would keep their whole scene in memory. Hidden ones may come back.</summary>
    public void Tidy() => _all.RemoveAll(static one => one.Listener.IsDestroyed);

    /// <summary>Whether a listener takes the key.</summary>
    /// <param name="within">Only those are asked whose window holds this field; all of them without one.</param>
    public bool Ask(InputEvent e, SceneObject? within)
    {
        foreach (var (listener, window, _) in _all.ToArray().Reverse())
            if (within?.IsWithin(window) != false && listener.Running && !PointerSender.IsLeaving(listener.Object) && sender.Ask((IKeyHandler)listener, e, listener)) return true;
        return false;
    }
}
