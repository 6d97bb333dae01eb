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

/// <summary>Leads the player from place to place, as the server says.</summary>
public interface ISceneLoader
{
    /// <summary>Called by every new scene when its controllers are there.</summary>
    void SceneLoaded();

    /// <summary>A place's packages are on their way.</summary>
    bool IsBeingRendered => false;

    /// <summary>True if a place stands, but may not be seen yet, and <see cref="OnComplete"/> hasn't been told.</summary>
    bool IsAppearing => false;

    /// <summary>Raised when a place begins to load.</summary>
    event Action? OnStart { add { } remove { } }

    /// <summary>Raised when a place stands, and the server knows it.</summary>
    event Action? OnComplete { add { } remove { } }

    /// <summary>The result of a fight has been read: the place that waits behind it may come.</summary>
    void LoadDelayedLocation() { }

    /// <summary>Covers the window until the server sends a place.</summary>
    /// <param name="gaveUp">Nothing came for a long time, and the window is free again.</param>
    /// <param name="refused">Called when the server has refused with a reason that the player reads. Without it a refusal doesn't end the waiting.</param>
    void AwaitLocation(Action gaveUp, Action? refused = null) { }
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
    /// <summary>The same without fights.</summary>
    NonCombatLocation,
}

/// <summary>
/// Controllers that live in every scene of a kind, or in one scene. Their features add them while they register:
/// <code>container.RegisterController&lt;ChatWindowController&gt;(ESceneKind.PlayerLogged, order: 2);</code>
/// </summary>
public sealed class ControllerLists : INotes
{
    private readonly List<(Enum Scenes, int Order, Func<Container, IController> Resolve)> _all = [];

    internal void Add(Enum scenes, int order, Func<Container, IController> resolve) => _all.Add((scenes, order, resolve));

    /// <param name="scenes">An <see cref="ESceneKind"/> or an <see cref="ETarvoScene"/>.</param>
    public IEnumerable<Func<Container, IController>> Of(Enum scenes) =>
        _all.Where(entry => entry.Scenes.Equals(scenes)).OrderBy(entry => entry.Order).Select(entry => entry.Resolve);
}

public static class ControllerRegistration
{
    /// <summary>Registers a controller type and lets every scene of this kind have one; lower orders are made first.</summary>
    public static Container RegisterController<T>(this Container container, ESceneKind kind, int order) where T : class, IController, new() =>
        container.Register<T>(kind, order);

    /// <summary>The same for one scene.</summary>
    public static Container RegisterController<T>(this Container container, ETarvoScene scene, int order = 0) where T : class, IController, new() =>
        container.Register<T>(scene, order);

    private static Container Register<T>(this Container container, Enum scenes, int order) where T : class, IController, new()
    {
        container.Resolve<ControllerLists>().Add(scenes, order, static container => container.Resolve<T>());
        return container.RegisterType<T>();
    }
}
