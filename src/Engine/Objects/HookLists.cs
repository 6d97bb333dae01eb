/*
 * Components wait in _new until Start calls OnStarted and puts them in the step lists that their
 * Hooks flags name. One that has already started goes back into those lists directly when it is
 * added again. The step methods share Call, which lets hooks add and remove components during a
 * pass because no list shrinks before its loop is over.
 */
namespace Ostrel.Engine;

/// <summary>The components to call in each step of a frame. They may come and go while the lists are read.</summary>
internal sealed class HookLists(Log log)
{
    private readonly List<Component?> _fixedStep = [], _update = [], _lateUpdate = [];
    private List<Component> _new = [], _starting = [];

    public void Add(Component component)
    {
        if (component.Started) Join(component);
        else _new.Add(component);
    }

    public void Remove(Component component)
    {
        _new.Remove(component);
        // An empty slot keeps the later indexes in place, so a running Call skips nobody.
        foreach (var list in (ReadOnlySpan<List<Component?>>)[_fixedStep, _update, _lateUpdate])
            if (list.IndexOf(component) is >= 0 and var i) list[i] = null;
    }

    /// <summary>First-frame hooks, also of what is made by them.</summary>
    public void Start()
    {
        while (_new.Count > 0)
        {
            (_starting, _new) = (_new, _starting);
            foreach (var component in _starting)
            {
                if (!component.Running || component.Started) continue;
                component.Started = true;
                // Joins before the hook, so a component that disables itself in OnStarted is found
                // and taken out by Remove.
                Join(component);
                try { component.OnStarted(); }
                catch (Exception error) { Report(component, error, "starting"); }
            }
            _starting.Clear();
        }
    }

    public void FixedStep() => Call(_fixedStep, Hooks.FixedStep);
    public void Update() => Call(_update, Hooks.Update);
    public void LateUpdate() => Call(_lateUpdate, Hooks.LateUpdate);

    private void Join(Component component)
    {
        if (component.Hooks.HasFlag(Hooks.FixedStep)) _fixedStep.Add(component);
        if (component.Hooks.HasFlag(Hooks.Update)) _update.Add(component);
        if (component.Hooks.HasFlag(Hooks.LateUpdate)) _lateUpdate.Add(component);
    }

    private void Call(List<Component?> list, Hooks hook)
    {
        var holes = false;
        // The count is fixed up front: with 3 entries, one that joins during the pass gets index 3
        // and waits for the next.
        for (int i = 0, count = list.Count; i < count; i++)
        {
            if (list[i] is not { } component) { holes = true; continue; }
            try
            {
                if (hook == Hooks.Update) component.OnUpdate();
                else if (hook == Hooks.LateUpdate) component.OnLateUpdate();
                else component.OnFixedStep();
            }
            catch (Exception error) { Report(component, error, "updating"); }
        }
        if (holes) list.RemoveAll(static component => component is null);
    }

    private void Report(Component component, Exception error, string during) =>
        log.Exception(error, $"{component.GetType().Name} on \"{component.Object}\", {during}");
}
