using Ostrel.Engine.Ui;

namespace Ostrel.Engine;

/// <summary>
/// Everything that is there: the objects of the present scene and those that outlive it, and the order in which a frame goes (see <see
/// cref="Turn"/>). It needs no window; the caller of <see cref="Turn"/> decides how fast time passes.
/// </summary>
public sealed class Stage
{
    private readonly Dictionary<Type, object> _services = [];
    private readonly Dictionary<string, Action<Stage>> _scenes = [];
    private readonly HookLists _hooks;
    private readonly RoutineList _routines;
    private readonly DestroyQueue _dying;
    private double _sinceFixedStep;
    private string? _nextScene;

    public Stage(Log log, DateTime? start = null)
    {
        Log = log;
        Time = new Clock(start ?? DateTime.UtcNow);
        _hooks = new(log);
        _routines = new(this);
        _dying = new(this);
        Layouts = new(log);
    }

    public Log Log { get; }
    public Clock Time { get; }

    /// <summary>Counts the frames; what is worked out once a frame can be stamped with it.</summary>
    public long FrameNumber { get; private set; }

    /// <summary>What takes part in a frame besides the objects: pointer, canvases, space. Drawn in this order.</summary>
    public List<IFramePart> Parts { get; } = [];

    public string SceneName { get; private set; } = "";

    /// <summary>After a new scene's objects were made, before their first-frame hooks.</summary>
    public event Action<string>? SceneLoaded;

    public IReadOnlyList<SceneObject> Roots => RootList;
    internal List<SceneObject> RootList { get; } = [];
    internal LayoutQueue Layouts { get; }

    /// <summary>Makes one frame, this many seconds after the last one.</summary>
    public void Turn(double seconds)
    {
        FrameNumber++;
        Time.Turn(seconds);
        foreach (var part in Parts) Guard(part, static part => part.TakeInput(), "input");
        _hooks.Start();
        TakeFixedSteps();
        _hooks.Update();
        _routines.StepWaiting();
        _hooks.LateUpdate();
        _hooks.Start();
        foreach (var part in Parts) Guard(part, static part => part.Arrange(), "layout");
        foreach (var part in Parts) Guard(part, static part => part.Draw(), "drawing");
        _routines.StepEndOfFrame();
        _dying.Empty();
        ChangeScene();
    }

    private void TakeFixedSteps()
    {
        const int most = 10; // after a long pause the world goes on instead of catching up
        _sinceFixedStep = Math.Min(_sinceFixedStep + Time.Frame, Time.FixedStep * most);
        for (; _sinceFixedStep >= Time.FixedStep; _sinceFixedStep -= Time.FixedStep)
        {
            _hooks.FixedStep();
            _routines.StepFixed();
        }
    }

    // Objects

    /// <summary>Makes an object. Below a canvas it is a rectangle, elsewhere a point in space.</summary>
    public SceneObject Create(string name, SceneObject? parent = null) =>
        Create(name, parent, parent?.Transform is CanvasTransform ? new CanvasTransform() : new Transform());

    /// <summary>Makes an object that belongs on a canvas before it has one: a dialog is filled first and shown later.</summary>
    public SceneObject CreateFlat(string name) => Create(name, null, new CanvasTransform());

    internal SceneObject Create(string name, SceneObject? parent, Transform transform)
    {
        var made = new SceneObject(this, name, transform);
        made.AttachCopy(parent);
        return made;
    }

    /// <summary>The first active object with this name, depth first.</summary>
    public SceneObject? Find(string name) => First(at => at.Name == name);

    public SceneObject? FindByTag(string tag) => First(at => at.Tag == tag);

    /// <summary>The first component of this type on an active object.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var root in RootList)
            if (root.GetInTree<T>() is { } found) return found;
        return null;
    }

    private SceneObject? First(Predicate<SceneObject> fits)
    {
        foreach (var root in RootList)
            if (Search(root) is { } found) return found;
        return null;

        SceneObject? Search(SceneObject at)
        {
            if (!at.Active || at.IsDestroyed) return null;
            if (fits(at)) return at;
            foreach (var child in at.Children)
                if (Search(child) is { } found) return found;
            return null;
        }
    }

    internal void Destroy(Living thing, float after)
    {
        if (after <= 0) thing.IsEnding = true;
        _dying.Add(thing, after);
    }

    // Scenes

    /// <summary>Tells how a scene is built. The builder runs each time the scene is loaded.</summary>
    public void AddScene(string name, Action<Stage> build) => _scenes[name] = build;

    public bool HasScene(string name) => _scenes.ContainsKey(name);

    /// <summary>
    /// Asks for another scene. It comes at the end of the frame: all that is not persistent is destroyed, then the new
    /// objects are made. Of several requests in one frame the last one counts.
    /// </summary>
    public void LoadScene(string name)
    {
        if (!_scenes.ContainsKey(name)) throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
        _nextScene = name;
    }

    private void ChangeScene()
    {
        if (_nextScene is not { } name) return;
        _nextScene = null;
        Enter(name);
    }

    /// <summary>A method of its own, because what its lambdas hold would otherwise be made in every frame.</summary>
    private void Enter(string name)
    {
        // What old objects make while they go belongs to the old scene, too.
        while (RootList.Exists(static root => !root.Persistent))
        {
            foreach (var root in RootList)
                if (!root.Persistent) _dying.Add(root, 0);
            _dying.Empty();
        }
        SceneName = name;
        Guard(_scenes[name], build => build(this), $"building the scene {name}");
        foreach (var listener in SceneLoaded?.GetInvocationList() ?? [])
            Guard((Action<string>)listener, tell => tell(name), "telling of a new scene");
    }

    /// <summary>
    /// Ends everything, also what outlives scenes, the newest first: what holds a file or connection open closes it in its hook. Afterwards
    /// the stage can be used anew, and no old listener is called.
    /// </summary>
    public void Close()
    {
        foreach (var root in RootList.AsEnumerable().Reverse().ToArray()) _dying.Add(root, 0);
        _dying.Empty();
        SceneLoaded = null;
    }

    // Services

    /// <summary>Offers what components of the engine ask for: the drawing surface, sound, the typefaces...</summary>
    public void Provide<T>(T service) where T : class => _services[typeof(T)] = service;

    public T Service<T>() where T : class =>
        Optional<T>() ?? throw new InvalidOperationException($"Nobody provides {typeof(T).Name} on this stage.");

    public T? Optional<T>() where T : class => (T?)_services.GetValueOrDefault(typeof(T));

    // Life of components

    internal Routine Start(Component owner, IEnumerator<Wait> steps) => _routines.Start(owner, steps);
    internal void Stop(Component owner) => _routines.Stop(owner);

    /// <summary>Brings all components of a tree into the state that their switches ask for.</summary>
    internal void Settle(SceneObject at)
    {
        foreach (var component in at.Components.ToArray()) Settle(component);
        foreach (var child in at.Children.ToArray())
            if (child.Active) Settle(child);
    }

    internal void Settle(Component component)
    {
        if (component.IsDestroyed || component.Object is not { } owner) return;
        if (!component.Created && owner.ActiveInTree)
        {
            component.Created = true;
            Guard(component, static c => c.OnCreated(), "creating");
        }
        // Any hook may have switched the component or its object meanwhile.
        var runs = owner.ActiveInTree && component.Enabled;
        if (runs == component.Running) return;
        component.Running = runs;
        if (runs)
        {
            Guard(component, static c => c.OnEnabled(), "enabling");
            if (!component.Running) return;
            _hooks.Add(component);
            if (component is IResizeHandler && owner.Transform is CanvasTransform transform) Layouts.AskForSize(transform);
        }
        else Rest(component);
    }

    private void Rest(Component component)
    {
        _hooks.Remove(component);
        Guard(component, static c => c.OnDisabled(), "disabling");
    }

    internal void End(Component component)
    {
        if (component.IsDestroyed) return;
        if (component.Running)
        {
            component.Running = false;
            Rest(component);
        }
        _routines.Stop(component);
        if (component.Created) Guard(component, static c => c.OnDestroyed(), "destroying");
        component.IsDestroyed = true;
    }

    private void Guard<T>(T on, Action<T> call, string during) where T : class
    {
        try { call(on); }
        catch (Exception error) { Log.Exception(error, on is Component c ? $"{c.GetType().Name} on \"{c.Object}\", {during}" : during); }
    }
}

/// <summary>A system that takes part in each frame. It is asked for input first, then to lay out, then to draw.</summary>
public interface IFramePart
{
    void TakeInput() { }
    void Arrange() { }
    void Draw() { }
}
