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
        var made = parent is null ? Stage.CreateFlat(name) : parent.Add(name);
        made.Active = false;
        try
        {
            var component = (T)build(made);
            made.Active = true;
            return component;
        }
        catch
        {
            made.Destroy();
            throw;
        }
    }

    protected override void OnCreated() => Stage.Provide(this);
}

public static class PrefabAccess
{
    public static VisualPrefabsHolder Prefabs(this Stage stage) => stage.Optional<VisualPrefabsHolder>() ?? stage.AddPersistent<VisualPrefabsHolder>();
}
