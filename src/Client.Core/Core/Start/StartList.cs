namespace Ostrel.Client;

/// <summary>
/// Services that have to listen before the first message comes. Features add theirs while they register:
/// <code>container.Resolve&lt;StartList&gt;().Add&lt;ChatController&gt;(order: 4);</code>
/// </summary>
public sealed class StartList : INotes
{
    private readonly List<(int Order, Action<Container> Resolve)> _all = [];

    [Dependency] public Container Container { get; init; } = null!;

    public void Add<T>(int order = 0) where T : class => _all.Add((order, container => container.Resolve<T>()));

    public void ResolveAll()
    {
        foreach (var (_, resolve) in _all.OrderBy(entry => entry.Order))
        {
            try { resolve(Container); }
            catch (Exception error) { Container.Stage.Log.Exception(error, "Starting a service"); }
        }
    }
}
