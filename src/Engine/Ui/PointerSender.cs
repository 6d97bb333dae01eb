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

    /// <summary>Whom a click would reach.</summary>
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

    public static bool IsLeaving(SceneObject thing)
    {
        for (var at = thing; at != null; at = at.Parent)
            if (at.IsEnding || at.IsDestroyed) return true;
        return false;
    }
}
