namespace Ostrel.Client;

/// <summary>Owns the logic of one feature for as long as its scene stands.</summary>
public interface IController
{
    /// <summary>The scene ends: stop listening.</summary>
    void OnDestroy();
}

/// <summary>The present scene's controllers.</summary>
public interface IControllerContainer
{
    /// <summary>The first controller of this type, in the order in which they were added.</summary>
    T? GetController<T>() where T : class;
}

/// <summary>Is told by every new scene that its controllers are there.</summary>
public interface ISceneLoader
{
    void SceneLoaded();
}

/// <summary>For a client without a world to load.</summary>
internal sealed class NoSceneLoader : ISceneLoader
{
    public void SceneLoaded() { }
}

/// <summary>Scenes that share controllers. <see cref="ControllerLists"/> says which.</summary>
public enum ESceneKind
{
    /// <summary>All scenes of a character in the world.</summary>
    PlayerLogged,
    /// <summary>Those of them where nobody fights.</summary>
    NonCombatLocation,
}

/// <summary>
/// Controllers that live in every scene of a kind. Their features add them while they register:
/// <code>container.RegisterController&lt;ChatWindowController&gt;(ESceneKind.PlayerLogged, order: 2);</code>
/// </summary>
public sealed class ControllerLists
{
    private readonly List<(ESceneKind Kind, int Order, Func<Container, IController> Resolve)> _all = [];

    internal void Add(ESceneKind kind, int order, Func<Container, IController> resolve) => _all.Add((kind, order, resolve));

    internal IEnumerable<Func<Container, IController>> Of(ESceneKind kind) =>
        _all.Where(entry => entry.Kind == kind).OrderBy(entry => entry.Order).Select(entry => entry.Resolve);
}

public static class ControllerRegistration
{
    /// <summary>Registers a controller type and lets every scene of this kind have one; lower orders are made first.</summary>
    public static Container RegisterController<T>(this Container container, ESceneKind kind, int order) where T : class, IController, new()
    {
        container.Resolve<ControllerLists>().Add(kind, order, static container => container.Resolve<T>());
        return container.RegisterType<T>();
    }
}
