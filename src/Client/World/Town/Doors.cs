namespace Ostrel.Client.World;

/// <summary>
/// Where the buildings, people and buttons of a place lead. A feature attaches itself while it registers:
/// <code>container.Resolve&lt;Doors&gt;().Lead&lt;ShopController&gt;(EObjectType.Shop, shop => shop.Open());</code> A door without a feature
/// is closed, and says so.
/// </summary>
public sealed class Doors : INotes
{
    private readonly Dictionary<Enum, Func<Action>> _ways = [];

    [Dependency] public Container Container { get; init; } = null!;

    /// <param name="door">An <see cref="EObjectType"/> of a place's map, or an <see cref="EMenuButton"/>.</param>
    /// <param name="enter">What a click does.</param>
    /// <typeparam name="T">A service, or a controller: the scene's own, or else one that is made for it and ends with it.</typeparam>
    public void Lead<T>(Enum door, Action<T> enter) where T : class => _ways[door] = () =>
    {
        var feature = Find<T>();
        return () => enter(feature);
    };

    /// <summary>What a click on a door does. Its feature is made now, while the place is still being built.</summary>
    public Action Open(Enum door) => _ways.TryGetValue(door, out var way) ? way() : SayClosed;

    /// <summary>For what can't be entered yet.</summary>
    public void SayClosed() => Container.Stage.ShowInformationNotification("messages.place.closed");

    private T Find<T>() where T : class
    {
        var stage = Container.Stage;
        if (stage.ResolveController<T>() is { } present) return present;
        var made = Container.Resolve<T>();
        if (made is IController controller) stage.Find<BaseControllerInitializer>()?.AddController(controller);
        return made;
    }
}
