namespace Ostrel.Engine;

/// <summary>
/// What makes an object do something. Override only the hooks that you need: the others cost nothing.
/// An error in a hook is logged and ends that hook only.
/// </summary>
public abstract class Component : Living
{
    private bool _enabled = true;

    public SceneObject Object { get; internal set; } = null!;
    public Stage Stage => Object.Stage;
    public Transform Transform => Object.Transform;

    internal Hooks Hooks { get; }
    internal bool Created, Running, Started;
    internal List<Routine>? Routines;

    protected Component() => Hooks = HookTable.Of(GetType());

    /// <summary>Whether it works while its object is active.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Object != null) Stage.Settle(this);
        }
    }

    /// <summary>
    /// Starts a routine: it runs up to its first wait inside this call, and ends with this component. It goes on while the component is
    /// switched off: a window that covers the scene must not stop what the scene has begun.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => Stage.Start(this, steps);

    public void StopRoutines() => Stage.Stop(this);

    /// <summary>Takes it off its object at the end of the frame, or after some seconds of game time.</summary>
    public void Destroy(float after = 0) => Stage.Destroy(this, after);

    /// <summary>Calls all handlers; an error in one of them keeps nothing from the others.</summary>
    protected void Tell(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try { handler(); }
            catch (Exception error) { Report(error); }
    }

    protected void Tell<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try { handler(value); }
            catch (Exception error) { Report(error); }
    }

    private void Report(Exception error) => Stage.Log.Exception(error, $"A handler of {GetType().Name} on \"{Object}\"");

    /// <summary>Called once, inside the call that adds or copies the component, or when its object is first active.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Whenever it begins to work: enabled, on an active object.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the first update; everything that was made together with the component exists by then.</summary>
    protected internal virtual void OnStarted() { }

    /// <summary>Every <see cref="Clock.FixedStep"/> seconds of game time, none or several times a frame.</summary>
    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnUpdate() { }

    /// <summary>After the updates and routines of all others.</summary>
    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// Called once, at the end of the frame, while the object is still under its parent. Not called if the component was never created.
    /// </summary>
    protected internal virtual void OnDestroyed() { }
}

[Flags]
internal enum Hooks { None, FixedStep = 1, Update = 2, LateUpdate = 4 }

/// <summary>Which hooks a type overrides, so that nothing is called in vain.</summary>
internal static class HookTable
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static type =>
        Overrides(type, nameof(Component.OnFixedStep), Hooks.FixedStep) |
        Overrides(type, nameof(Component.OnUpdate), Hooks.Update) |
        Overrides(type, nameof(Component.OnLateUpdate), Hooks.LateUpdate));

    private static Hooks Overrides(Type type, string name, Hooks hook)
    {
        var method = type.GetMethod(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic, []);
        return method!.DeclaringType == typeof(Component) ? Hooks.None : hook;
    }
}
