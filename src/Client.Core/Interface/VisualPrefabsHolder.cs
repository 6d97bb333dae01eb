namespace Ostrel.Client.Interface;

/// <summary>
/// Knows how windows and their pieces are built. Each feature adds its own, in <see cref="IFeature.Boot"/>:
/// <code>stage.Prefabs().Add&lt;LevelupDialog&gt;(LevelupLayout.Build);</code>
/// It lives for the whole run, so routines that must outlive a window can run on it.
/// </summary>
public sealed class VisualPrefabsHolder : Component
{
    private readonly Dictionary<(Type Type, string Name), Func<SceneObject, Component>> _builders = [];

    /// <summary>
    /// Tells how something is built. The builder gets an empty object and gives back the component that is asked for. Hooks of
    /// all components run when it has finished, so they find every control in its place.
    /// </summary>
    /// <param name="name">Only needed when several things have the same component.</param>
    public void Add<T>(Func<SceneObject, T> build, string? name = null) where T : Component => _builders[(typeof(T), name ?? typeof(T).Name)] = build;

    /// <summary>Builds a new one: a root object without a canvas, or a child of <paramref name="parent"/>.</summary>
    public T Make<T>(string? name = null, SceneObject? parent = null) where T : Component
    {
        name ??= typeof(T).Name;
        if (!_builders.TryGetValue((typeof(T), name), out var build)) throw new InvalidOperationException($"Nobody has added a {typeof(T).Name} named \"{name}\".");
        return (T)Build(parent is null ? Stage.CreateFlat(name) : parent.Add(name), build);
    }

    internal static T Build<T>(SceneObject on, Func<SceneObject, T> build) where T : Component
    {
        on.Active = false;
        try
        {
            var component = build(on);
            on.Active = true;
            return component;
        }
        catch
        {
            on.Destroy();
            throw;
        }
    }

    protected override void OnCreated() => Stage.Provide(this);
}

public static class PrefabAccess
{
    public static VisualPrefabsHolder Prefabs(this Stage stage) => stage.Optional<VisualPrefabsHolder>().OrNull() ?? stage.AddPersistent<VisualPrefabsHolder>();

    /// <summary>
    /// Makes a child with a builder function. Hooks of its components run when the function has finished, so they find every
    /// control in its place.
    /// </summary>
    public static T Build<T>(this SceneObject parent, string name, Func<SceneObject, T> build) where T : Component =>
        VisualPrefabsHolder.Build(parent.Add(name), build);
}
