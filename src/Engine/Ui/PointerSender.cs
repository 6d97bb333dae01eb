using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>Hands events to the components that handle them. An error in one of them keeps nothing from the others.</summary>
internal sealed class PointerSender(Log log)
{
    public Modifiers Modifiers { get; set; }

    /// <summary>The object itself or the nearest above it with a working component of this kind.</summary>
    public SceneObject? Nearest<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            for (var i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is T && at.Components[i].Running) return at;
        return null;
    }

    /// <summary>The object that a click would reach: itself or the nearest above it that takes clicks; null for none.</summary>
    public SceneObject? NearestClicked(SceneObject? from)
    {
        for (var at = from; at != null; at = at.Parent)
            for (var i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is IClickHandler { WantsClick: true } && at.Components[i].Running) return at;
        return null;
    }

    /// <summary>What goes at the end of the frame hears nothing more: the second click on "Close" closes nothing else.</summary>
    public void Send<T>(SceneObject? to, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (to is null || IsLeaving(to)) return;
        for (int i = 0, count = to.Components.Count; i < count; i++)
        {
            var component = to.Components[i];
            if (component is not T handler || !component.Running) continue;
            try { call(handler, e); }
            catch (Exception error) { log.Exception(error, $"{component.GetType().Name} on \"{to}\", {typeof(T).Name}"); }
        }
    }

    /// <summary>The same for what happens to an object without the pointer.</summary>
    public void Tell<T>(SceneObject on, Action<T> call) where T : class
    {
        for (int i = 0, count = on.Components.Count; i < count; i++)
        {
            if (on.Components[i] is not T handler || !on.Components[i].Running) continue;
            try { call(handler); }
            catch (Exception error) { log.Exception(error, $"{on.Components[i].GetType().Name} on \"{on}\", {typeof(T).Name}"); }
        }
    }

    /// <summary>Whether something on the object takes the key.</summary>
    public bool Ask(SceneObject on, InputEvent e)
    {
        for (int i = 0, count = on.Components.Count; i < count; i++)
            if (on.Components[i] is IKeyHandler handler && on.Components[i].Running && Ask(handler, e, on.Components[i])) return true;
        return false;
    }

    public bool Ask(IKeyHandler handler, InputEvent e, Component on)
    {
        try { return handler.OnKey(e); }
        catch (Exception error)
        {
            log.Exception(error, $"{on.GetType().Name} on \"{on.Object}\", hearing a key");
            return true;
        }
    }

    public static bool IsLeaving(SceneObject thing)
    {
        for (var at = thing; at != null; at = at.Parent)
            if (at.IsEnding || at.IsDestroyed) return true;
        return false;
    }
}
