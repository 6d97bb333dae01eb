namespace Ostrel.Client;

/// <summary>
/// Knows how the client's objects are made, and fills the properties of theirs that carry <see cref="DependencyAttribute"/>.
/// A later registration of the same type and name replaces the earlier one.
/// </summary>
public sealed class Container(Stage stage)
{
    private readonly Dictionary<ContainerKey, IObjectProvider<object>> _providers = [];

    public Stage Stage => stage;

    /// <summary>A new object for each resolve.</summary>
    public Container RegisterType<T>(string? name = null) where T : class, new() => RegisterType<T, T>(name);

    public Container RegisterType<TBase, TDerived>(string? name = null) where TBase : class where TDerived : class, TBase, new() =>
        RegisterProvider<TBase>(new ActivatorObjectProvider<TDerived>(), name);

    /// <summary>Registers one object for the whole run, made when it is first asked for.</summary>
    public Container RegisterSingleton<T>(string? name = null) where T : class, new() => RegisterSingleton<T, T>(name);

    public Container RegisterSingleton<TBase, TDerived>(string? name = null) where TBase : class where TDerived : class, TBase, new() =>
        RegisterProvider<TBase>(new SingletonProvider<TDerived>(), name);

    /// <summary>An object that exists already. Its own dependencies are not filled.</summary>
    public Container RegisterInstance<T>(T instance, string? name = null) where T : class =>
        RegisterProvider(new InstanceProvider<T>(instance), name);

    /// <summary>
    /// What the present scene has at this path, looked up anew each time: a component, the <see cref="SceneObject"/> itself
    /// or its <see cref="Transform"/>. <see cref="MaskFinder"/> tells how paths are read.
    /// </summary>
    public Container RegisterSceneObject<T>(string path, string? name = null) where T : class =>
        RegisterProvider(new ScenePathProvider<T>(path), name);

    public Container RegisterProvider<T>(IObjectProvider<T> provider, string? name = null) where T : class
    {
        _providers[new(typeof(T), name)] = provider;
        return this;
    }

    public T Resolve<T>(string? name = null) where T : class => (T)Resolve(typeof(T), name);

    public object Resolve(Type type, string? name = null)
    {
        if (_providers.TryGetValue(new(type, name), out var provider)) return provider.GetObject(this);
        if (name is null && typeof(INotes).IsAssignableFrom(type) && !type.IsAbstract) return Begin(type);
        throw new ContainerException($"Can't resolve type {type.FullName}{(name is null ? "" : $" registered with name \"{name}\"")}");
    }

    /// <summary>
    /// Fills the marked properties of an object that was made elsewhere, then tells it when it is <see cref="IDependent"/>.
    /// </summary>
    public void BuildUp(object target)
    {
        foreach (var (property, name) in Dependencies.Of(target.GetType()))
            property.SetValue(target, ResolveFor(target, property, name));
        (target as IDependent)?.OnInjected();
    }

    private object Begin(Type notes)
    {
        var made = Activator.CreateInstance(notes)!;
        _providers[new(notes, null)] = new InstanceProvider<object>(made);
        BuildUp(made);
        return made;
    }

    private object ResolveFor(object target, System.Reflection.PropertyInfo property, string? name)
    {
        try { return Resolve(property.PropertyType, name); }
        catch (ContainerException error)
        {
            throw new ContainerException($"Can't resolve property \"{property.Name}\" of class \"{target.GetType().FullName}\"", error);
        }
    }
}

internal readonly record struct ContainerKey(Type Type, string? Name);

public sealed class ContainerException(string message, Exception? cause = null) : Exception(message, cause);
