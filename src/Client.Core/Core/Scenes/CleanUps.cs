namespace Ostrel.Client;

/// <summary>
/// What has to be forgotten, and when. Features add themselves while they register:
/// <code>container.Resolve&lt;CleanUps&gt;().AfterScene.Add&lt;CombatSoundManager&gt;(sounds => sounds.Clear());</code>
/// </summary>
public sealed class CleanUps : INotes
{
    [Dependency] public Container Container { get; init; } = null!;

    /// <summary>A scene was asked for, even if it is the fatal-error scene that is shown already.</summary>
    public CleanUpList BeforeScene => field ??= new(Container);

    /// <summary>Another scene is going to be loaded.</summary>
    public CleanUpList BeforeOtherScene => field ??= new(Container);

    /// <summary>Another scene than the boot scene stands; its objects have not started yet.</summary>
    public CleanUpList AfterScene => field ??= new(Container);

    /// <summary>The session is over: everything that belongs to the player is forgotten.</summary>
    public CleanUpList ApplicationState => field ??= new(Container);
}

public sealed class CleanUpList(Container container)
{
    private readonly List<(int Order, Action Run)> _all = [];

    /// <summary>Clears a service of the container. Lower orders come first; equal ones in the order in which they were added.</summary>
    public void Add<T>(Action<T> clear, int order = 0) where T : class =>
        _all.Insert(_all.FindLastIndex(other => other.Order <= order) + 1, (order, () => clear(container.Resolve<T>())));

    /// <summary>Runs all of them; one that fails is logged and keeps no other from its turn.</summary>
    internal void Run()
    {
        foreach (var (_, run) in _all.ToArray())
        {
            try { run(); }
            catch (Exception error) { container.Stage.Log.Exception(error, "Cleaning up"); }
        }
    }
}
