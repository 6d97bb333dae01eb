namespace Ostrel.Client;

/// <summary>Makes or finds an object for the container.</summary>
public interface IObjectProvider<out T> where T : class
{
    T GetObject(Container container);
}

internal sealed class ActivatorObjectProvider<T> : IObjectProvider<T> where T : class, new()
{
    public T GetObject(Container container)
    {
        var made = new T();
        container.BuildUp(made);
        return made;
    }
}

/// <summary>
/// The object is known before its dependencies are filled, so two singletons may depend on each other: the inner one then
/// meets the outer one half filled.
/// </summary>
internal sealed class SingletonProvider<T> : IObjectProvider<T> where T : class, new()
{
    private T? _instance;

    public T GetObject(Container container)
    {
        if (_instance is not null) return _instance;
        _instance = new T();
        container.BuildUp(_instance);
        return _instance;
    }
}

internal sealed class InstanceProvider<T>(T instance) : IObjectProvider<T> where T : class
{
    public T GetObject(Container container) => instance;
}

internal sealed class ScenePathProvider<T>(string path) : IObjectProvider<T> where T : class
{
    public T GetObject(Container container)
    {
        var found = new MaskFinder(container.Stage).Find(path);
        return found as T ?? found.Transform as T ?? found.Get<T>() ??
            throw new ContainerException($"Can't find component \"{typeof(T).FullName}\" of game object \"{path}\"");
    }
}
